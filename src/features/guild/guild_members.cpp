#include <algorithm>

#include "features/common/rank_rows.h"
#include "features/common/shortcuts.h"
#include "features/guild/guild_main.h"
#include "net/packets/guild.h"
#include "tables/base_tables.h"
#include "tables/guild_tables.h"
#include "ui/common_wnd.h"

namespace normal_scene_ui {

namespace {
using Member = tagGMDT_GUILD_LIST_MEMBER;

bool isCaptain() { return OwnPosition() == GuildData::kCaptain; }
void closeCommonWnd() { CommonWnd::Get()->setEnabled(false); }

// Beyond the end for a name that it doesn't hold: the list may have changed since the dialog opened.
size_t indexOf(const std::string& name) {
  const auto& members = guild().getGuildMemberList();
  return size_t(std::ranges::find_if(members, [&](const Member& m) { return m.m_strRoleName == name; }) -
                members.begin());
}

void showName(const Ui& layout, const std::string& name) {
  layout["Label_People_Name"].Text(name);
  layout["Button_Message_Check"].Tap([name] {
    closeCommonWnd();
    ShowPlayerCard(name);
  });
}

void OnNominateMemberClicked(const Member& member) {
  const auto tell = [](bool done) {
    if (done) Toast(1000356);
  };
  if (member.m_nPosition == GuildData::kOfficer) guild().RequestRelieveMember(member.m_strRoleName, tell);
  if (member.m_nPosition == GuildData::kMember) guild().RequestNominateMember(member.m_strRoleName, tell);
}

void OnFireMemberClicked(const std::string& name) {
  if (!guild().getFireMemberPrompt()) return guild().RequestFireMember(name, {});
  const Ui layout = CommonWnd::ShowLayout("Normal_ArmyCorps_People_Expel.json");
  showName(layout, name);
  layout["Button_Tips_Confirm"].Tap([name] {
    guild().RequestFireMember(name, [](bool done) {
      if (!done) return;
      Toast(1000355);
      closeCommonWnd();
    });
  });
  if (auto* const noMore = layout["CheckBox_Armycorps_Checked"].Select(false).As<engine::CheckBox>())
    noMore->onChange([](engine::CheckBox*, bool selected) { guild().setFireMemberPrompt(!selected); });
}

void handOverTo(const std::string& name) {
  guild().RequestTransfer(int(indexOf(name)), [name](void* answer) {
    if (static_cast<tagGMPKG_GUILD_TRANSFER_CAPTAIN_ACK*>(answer)->m_nResult != 0) return;
    auto& members = guild().GetGuildMemberList();
    if (indexOf(name) < members.size()) members[indexOf(name)].m_nPosition = GuildData::kCaptain;
    Toast(1000352);
  });
}

void OnViewMemberClicked(const Member& member) {
  const std::string name = member.m_strRoleName;
  if (name == player().m_strRoleName) return Toast(1000060);
  const Ui layout = CommonWnd::Get()->ShowCommonLayoutFromJsonFile(
      "Normal_ArmyCorps_People_Promotion.json", [member] { OnNominateMemberClicked(member); },
      [name] { OnFireMemberClicked(name); });
  const bool plain = member.m_nPosition == GuildData::kMember;
  showName(layout, name);
  layout["Label_People"].Text(GetRoleString(member.m_nPosition));
  layout["AtlasLabel_Level_Number"].Text(GetStr(4000202, member.m_nLevel));
  layout["Label_Contribution_Number"].Text(member.m_nWeekContribution);
  layout["Button_Tips_Confirm"].Show(isCaptain()).Text(GetStr(plain ? 1000354 : 1000353));
  layout["Button_Tips_Cancel"].Show(isCaptain() || (OwnPosition() == GuildData::kOfficer && plain));
  layout["Button_Tips_Cancel_0"].Show(isCaptain()).Tap([name] {
    Confirm(GetStr(1000351), [name] { handOverTo(name); });
  });
}

void OnDismissGuildClicked() {
  const auto dismiss = [] {
    if (guild().getGuildMemberList().size() >= 2) return Toast(1000350);
    guild().RequestDismissGuild();
  };
  if (isCaptain()) {
    CommonWnd::Get()->ShowCommonLayoutFromJsonFile("Normal_ArmyCorps_Dissolve.json", dismiss);
  } else {
    CommonWnd::Get()->ShowCommonLayoutFromJsonFile("Normal_ArmyCorps_Quit_Frame.json",
                                                   [] { guild().RequestQuitGuild(); });
  }
}

void showMember(const Ui& row, const Member& member) {
  const std::pair<const char*, std::string> texts[] = {
      {"Label_List_Name", member.m_strRoleName},
      {"Label_List_Post", GetRoleString(member.m_nPosition)},
      {"Label_List_Grade", std::to_string(member.m_nLevel)},
      {"Label_List_Benzhou", std::to_string(member.m_nWeekContribution)},
      {"Label_List_Zaixian", LastSeenText(member)}};
  for (const auto& [label, text] : texts) row[label].Text(text).Gray(member.m_nOnlineFlag != 1);
  row.Tap([member] { OnViewMemberClicked(member); });
}
}  // namespace

void GuildMain::BindMemberPanel() {
  constexpr int kListTag = 218653, kRowTag = 218654;
  const Ui& panel = m_oPanels[kMembers];
  m_oMembers.Bind(FindByTag(panel, kListTag), FindByTag(panel, kRowTag));
  panel["Button_ArmyCorps_Jiesan"].Tap(OnDismissGuildClicked);
  panel["Button_ArmyCorps_Shenshu"].Tap([] { guild().RequestCaptain(); });
  panel["Button_ArmyCorps_Dongtai"].Tap([] {
    guild().RequestGuildNews();
    OpenDialog(kDialogGuildNews);
  });
}

void GuildMain::RefreshMemberPanel() {
  const auto& members = guild().getGuildMemberList();
  m_oMembers.Show(members.size(), [&](const Ui& row, size_t i) { showMember(row, members[i]); });
  m_oMembers.SlideIn(0.1f, 0.36f);
  if (const auto* const level = g_oTblGuildLevel.Get(guild().m_oGuildInfo.m_nLevel))
    m_oPanels[kMembers]["Label_ArmyCorps_Pelple_Number"].Text(
        GetStr(1000346, members.size(), level->Capacity));
  m_oPanels[kMembers]["Button_ArmyCorps_Jiesan"].Text(GetStr(isCaptain() ? 1000347 : 1000348));
}

// --- Applications ---

void GuildMain::BindAuditPanel() {
  constexpr int kListTag = 1000648061, kRowTag = 1000648082;
  m_oAudit.Bind(m_oPanels[kApplications], kListTag, kRowTag, [this](int level) { onLimitLevel(level); });
  if (auto* const box = m_oAudit.m_oSwitch.As<engine::CheckBox>())
    box->onChange([this](engine::CheckBox*, bool) { OnAuditSwitch(); });
}

void GuildMain::onLimitLevel(int level) {
  const auto* const gate = g_oTblSystem.Get(kSystemGuild);
  const int least = gate ? gate->OpenLevel : 25;
  if (least <= level && level <= GuildAuditPanel::kHighestLevel) return OnAuditSwitch();
  if (level < least) {
    Toast(1000524, least);
  } else {
    Toast(1000525);
  }
  m_oAudit.ResetLevel();
}

void GuildMain::OnAuditSwitch() {
  if (!isCaptain()) {
    m_oAudit.Show();
    return Toast(1000341);
  }
  if (!m_oAudit.IsLimitChanged()) return;
  m_oAudit.SendLimit();
  guild().RequestGuildMember();
}

}  // namespace normal_scene_ui
