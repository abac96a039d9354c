#include "features/guild/guild_common.h"

#include <algorithm>
#include <cstdlib>

#include "base/ui_base_wnd.h"
#include "features/common/countdown.h"
#include "features/common/shortcuts.h"
#include "tables/guild_tables.h"
#include "ui/layout_helpers.h"

bool IsGuildMember() { return player().m_oGuildBag.m_nState == 1; }
Byte OwnPosition() { return player().m_oGuildBag.m_nPosition; }

std::string GetRoleString(Byte position) {
  return GetStr(position <= GuildData::kMember ? 1000333u + position : 1000187u);
}

std::string LastSeenText(const tagGMDT_GUILD_LIST_MEMBER& member) {
  if (member.m_nOnlineFlag == 1) return GetStr(1000331);
  const TimeSpan away(int64_t{player().GetCurServerTime()} - member.m_nLastOnlineTime);
  if (away.days >= 365) return GetStr(1000325);
  if (away.days > 0) return GetStr(1000324, std::min<int64_t>(away.days, 30));
  return away.hours > 0 ? GetStr(1000326, away.hours) : GetStr(1000327, away.minutes);
}

std::string GuildLevelIcon(Word level) { return Format("GuildIcon/10%d.png", level); }

std::vector<Byte> ListBossRewards() {
  constexpr int kUnreached = 1, kGoalsShown = 3;
  std::vector<Byte> tiers;
  int goals = 0;
  for (const auto& row : g_oTblGuildBossReward.Rows()) {
    if (guild().getRewardItemStatus(row.ID) != kUnreached || ++goals <= kGoalsShown) tiers.push_back(row.ID);
  }
  std::ranges::stable_sort(tiers, {}, [](Byte tier) {
    return std::pair(guild().getRewardItemStatus(tier), g_oTblGuildBossReward.Get(tier)->DamageReq);
  });
  return tiers;
}

// --- Pages ---

namespace normal_scene_ui {

void PushGuildPage(WidgetManager::Type page) {
  const UIBaseWnd* const top = home().GetTopDialog();
  if (top && top->getDialogType() == kDialogGuild) WidgetManager::GetInstance()->Push(kDialogGuild, page);
}

void OpenGuildBoss() {
  guild().RequestGuildBossBag([] { PushGuildPage(WidgetManager::kGuildBoss); });
}

}  // namespace normal_scene_ui

// --- Applications ---

void GuildAuditPanel::Bind(const Ui& panel, int listTag, int rowTag, LevelTyped onLevel) {
  m_oSwitch = panel["CheckBox_Audit_Switch"];
  m_oLevel = panel["TextField_Advance_Grade"];
  m_oRows.Bind(FindByTag(panel, listTag), FindByTag(panel, rowTag));
  auto* const field = m_oLevel.As<engine::TextField>();
  ReplaceTextFieldFunction(field, [this, onLevel](const std::string& text) {
    const bool number =
        !text.empty() && text.size() <= 9 && text.find_first_not_of("0123456789") == text.npos;
    if (number) {
      onLevel(getLevel());
    } else {
      ResetLevel();
    }
  });
}

// The next applicant, under the finger.
static bool hasMoved() { return IsSettling(GMPKG_GUILD_ACCEPT_REQ) || IsSettling(GMPKG_GUILD_REFUSE_REQ); }

void GuildAuditPanel::Show() {
  const auto& applications = guild().getGuildReqList();
  m_oRows.Show(applications.size(), [&](const Ui& row, size_t i) {
    const std::string name = applications[i].m_strRoleName;
    row["Label_People_Name"].Text(name);
    row["AtlasLabel_Level_Number"].Text(GetStr(4000202, applications[i].m_nLevel));
    row["AtlasLabel_Fighting_Number"].Text(GetStr(4000206, applications[i].m_nCombat));
    row["Button_Tips_Confirm"].Tap([name] {
      if (!hasMoved()) guild().RequestAccpetMember(name, [] { Toast(1000364); });
    });
    row["Button_Tips_Cancel"].Tap([name] {
      if (!hasMoved()) guild().RequestRejectMember(name, [] { Toast(1000365); });
    });
  });
  m_oSwitch.Select(guild().m_oGuildInfo.m_nLimitFlag == 1);
  ResetLevel();
}

void GuildAuditPanel::ResetLevel() const { m_oLevel.Text(guild().m_oGuildInfo.m_nLimitLevel); }

int GuildAuditPanel::getLevel() const {
  const auto* const field = m_oLevel.As<engine::TextField>();
  return field ? std::atoi(field->getString().c_str()) : guild().m_oGuildInfo.m_nLimitLevel;
}

bool GuildAuditPanel::IsLimitChanged(const tagGMDT_GUILD_INFO& info) const {
  return m_oSwitch.IsSelected() != (info.m_nLimitFlag == 1) || getLevel() != info.m_nLimitLevel;
}

void GuildAuditPanel::SendLimit() const {
  guild().RequestLimitSwitch(m_oSwitch.IsSelected(), Byte(getLevel()));
}
