#include "features/guild/guild_main.h"

#include "features/common/gestures.h"
#include "features/common/growth.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "net/packets/guild.h"
#include "tables/base_tables.h"
#include "tables/guild_tables.h"
#include "tables/item_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_count.h"
#include "ui/item_object.h"
#include "ui/layout_helpers.h"

using namespace engine;

namespace normal_scene_ui {

namespace {
bool mayAudit() { return OwnPosition() == GuildData::kCaptain || OwnPosition() == GuildData::kOfficer; }
std::string announcementText() {
  return guild().getGuildAnnouncement().empty() ? GetStr(1000342) : guild().getGuildAnnouncement();
}

// The two items that members give.
std::span<const CTblGuildHonorItem::CItem> contributions() {
  const auto rows = g_oTblGuildHonorItem.Rows();
  size_t count = 0;
  while (count < 2 && count < rows.size() && g_oTblItem.Get(rows[count].ItemID)) ++count;
  return rows.first(count);
}

ItemObject* showContribution(const Ui& panel, const char* name, const CTblGuildHonorItem::CItem& option) {
  panel[name].Text(ItemName(option.ItemID));
  panel["Label_Contribution_Number"].Text(GetStr(1000343, option.ContributionValue));
  panel["Label_ArmyCorps_Experience"].Text(GetStr(1000344, option.GuildExp));
  return ShowItem(panel["Panel_Contribution_Icon"], option.ItemID);
}

void OnContributeViewClicked() {
  constexpr int kPanelTags[] = {223190, 223269};
  const Ui layout = CommonWnd::ShowLayout("Normal_ArmyCorps_Officer_Collect.json");
  for (size_t i = 0; const auto& option : contributions())
    showContribution(FindByTag(layout, kPanelTags[i++]), "Label_Contribution_Icon", option);
}

void OnIntroduceClicked() {
  const Ui layout = CommonWnd::ShowLayout("Normal_ArmyCorps_Introduce.json");
  for (const auto& level : g_oTblGuildLevel.Rows()) {
    layout[Format("Image_ArmyCorps_Icon%d", level.Level)].Image(Format("GuildIcon/%d.png", level.IconID));
    layout[Format("Label_ArmyCorps_Grade%d", level.Level)].Text(GetStr(2003531, level.Level));
  }
}

void onBoss() {
  constexpr Word kHighestLevel = 100;
  const auto* const gate = g_oTblSystem.Get(kSystemGuildBoss);
  if (gate && gate->OpenLevel > kHighestLevel) return Toast(2000105);
  OpenGuildBoss();
}

void OnDetachAnnouncement(const std::string& text) {
  if (text == announcementText()) return;
  if (text.size() >= decltype(tagGMDT_GUILD_INFO::m_strAnnouncement)::kLimit) return Toast(1000263);
  Ask(&guild(), tagGMPKG_GUILD_EDIT_ANNOUNCEMENT_REQ{text},
      [](const tagGMPKG_GUILD_EDIT_ANNOUNCEMENT_ACK& answer) {
        if (answer.m_nResult == 0) guild().setGuildAnnouncement(answer.m_strAnnouncement);
      });
}
}  // namespace

bool GuildMain::init() {
  constexpr int kTopTag = 218567, kBodyTag = 218587, kPanelTags[] = {218575, 218646, 218584, 1000648054};
  if (!LoadJsonFile("Normal_ArmyCorps_Administrator.json")) return false;
  m_oTabs.Bind(this, FindByTag(m_oRoot, kTopTag), "CheckBox_Common_Tab%d", 4,
               [this](int tab) { onTab(tab); });
  m_oTabs.HearEveryTap();
  for (int tab = kInfo; tab <= kApplications; ++tab) {
    m_oTabs[tab]["common_new_information"].Hide();
    m_oPanels[tab] = FindByTag(FindByTag(m_oRoot, kBodyTag), kPanelTags[tab]).Show(tab == kInfo);
  }
  BindInfoPanel();
  BindMemberPanel();
  BindMetalPanel();
  BindAuditPanel();
  guild().setGuildMainDirty(true);
  showMedalMark();
  return true;
}

void GuildMain::Leave() {
  StopHold(this);
  BaseWidget::Leave();
}

void GuildMain::onTab(int tab) {
  PlayTabSound();
  if (tab == kApplications && !mayAudit()) {
    m_oTabs.Select(m_oTabs.Previous());
    return Toast(1000340);
  }
  if (tab == kInfo) guild().RequestGuildInfo();
  if (tab == kMembers) guild().RequestGuildMember();
  if (tab == kMedals) guild().setGuildMainDirty(true);
  if (tab == kApplications) {
    guild().RequestGuildReqList();
    guild().setGuildAuditDirty(true);
  }
  ShowOnly(m_oPanels, tab);
}

void GuildMain::update(float) {
  if (guild().getGuildMainDirty()) redraw();
  if (guild().getGuildAuditDirty()) m_oAudit.Show();
  guild().setGuildMainDirty(false);
  guild().setGuildAuditDirty(false);
  const bool challenge = player().m_oStatFlags.m_nFlag[tagGMDT_STAT_FLAGS::kGuild] != 0;
  m_oBossMark.Show(guild().CheckRewardRedPoint() || (challenge && guild().CheckGuildBossAllowTime()));
}

void GuildMain::redraw() {
  m_oTabs[kApplications].Gray(!mayAudit()).Touchable(mayAudit());
  switch (m_oTabs.Current()) {
    case kInfo: return RefreshInfoPanel();
    case kMembers: return RefreshMemberPanel();
    case kMedals: return RefreshMetalPanel();
    default: return m_oAudit.Show();
  }
}

void GuildMain::showMedalMark() {
  guild().UpdateAllActiveType();
  m_oTabs[kMedals]["common_new_information"].Show(guild().GetMetalRPState());
}

// --- The first tab ---

void GuildMain::BindInfoPanel() {
  const Ui& panel = m_oPanels[kInfo];
  m_oContribution =
      panel.Child("Label_Contribution_Number");  // the two options have labels of that name, too
  if (!m_oContribution) m_oContribution = panel["Label_Contribution_Number"];
  panel["ProgressBar_ArmyCorps_Progress"].Percent(0);
  panel["ScrollView_ArmyCorps_Notice_Text"].Tap(this, &GuildMain::OnGuildInfoClick);
  panel["Button_Examine1"].Show().Tap(OnContributeViewClicked);
  panel["Button_Introduce"].Tap(OnIntroduceClicked);
  panel["Button_Red_Packet"].Tap([] { OpenDialog(kDialogGuildRedPocket); });
  m_oBossMark = RedPointOf(panel["Button_Boss"].Tap(onBoss));
  Listen(this, "NC_GUILD_CONTRIBUTE", &GuildMain::OnContributed);
  for (const int option : {0, 1}) {
    const auto give = [this, option](auto...) {
      OnContributeClicked(option);
      return true;
    };
    OnHold(this, panel[Format("Panel_Contribution_List%d", option + 1)]["Button_Contribution"],
           {.interval = 0, .press = give, .repeat = give});
  }
}

void GuildMain::RefreshInfoPanel() {
  constexpr int kIconTag = 218372;
  const Ui& panel = m_oPanels[kInfo];
  const auto* const level = g_oTblGuildLevel.Get(guild().m_oGuildInfo.m_nLevel);
  if (!level) return;
  FindByTag(panel, kIconTag).Image(Format("GuildIcon/%u.png", level->IconID));
  panel["Label_ArmyCorps_Name"].Text(guild().m_oGuildInfo.m_strGuildName);
  panel["Label_ArmyCorps_Number"].Text("%u / %u", guild().getGuildExp(), level->NeedExp);
  m_oContribution.Text(player().m_oGuildBag.m_nContribution).Color({255, 255, 255});
  ShowScrollingText(panel["ScrollView_ArmyCorps_Notice_Text"], panel["Label_ArmyCorps_Notice_Text"],
                    announcementText());
  EaseBarTo(panel["ProgressBar_ArmyCorps_Progress"], PercentOf(guild().getGuildExp(), level->NeedExp), 0.32f);
  for (int number = 1; const auto& option : contributions()) {
    const Ui list = panel[Format("Panel_Contribution_List%d", number++)];
    const uint32_t held = GetItemCountById(option.ItemID);
    if (ItemObject* const icon = showContribution(list, "Label_Contribution_Name", option))
      icon->SetGetwayFlag(true);
    list["Label_Number_Text"].Text(GetStr(1000345, held));
    RedPointOf(list["Button_Contribution"]).Show(held > 0);
  }
  RedPointOf(panel["Button_Red_Packet"]).Show(player().m_oGuildBag.m_nRedPacketDrawn == 0);
}

void GuildMain::OnContributeClicked(int option) {
  if (size_t(option) >= contributions().size()) return;
  SendAndWait(tagGMPKG_GUILD_CONTRIBUTE_REQ{contributions()[size_t(option)].ItemID});
}

void GuildMain::OnContributed(const tagGMPKG_GUILD_CONTRIBUTE_ACK& answer) {
  if (answer.m_nResult != 0) return StopHold(this);
  Toast(1000349);
  guild().setGuildMainDirty(true);
  showMedalMark();
}

void GuildMain::OnGuildInfoClick() {
  if (OwnPosition() != GuildData::kMember)
    AskForText(announcementText(), GetStr(1000358), guarded(this, OnDetachAnnouncement));
}

}  // namespace normal_scene_ui

RefPtr<normal_scene_ui::BaseWidget> makeGuildMain() { return make<normal_scene_ui::GuildMain>(); }
