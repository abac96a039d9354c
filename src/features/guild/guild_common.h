#pragma once
#include <string>
#include <vector>

#include "base/ui.h"
#include "dialogs/base_widget.h"
#include "features/common/copies.h"
#include "features/common/row_list.h"
#include "model/guild_data.h"

// What the guild's pages and dialogs share.

constexpr size_t kMostGuildNameBytes = decltype(tagGMDT_GUILD_INFO::m_strGuildName)::kLimit - 1;

inline GuildData& guild() { return *GuildData::GetInstance(); }
bool IsGuildMember();
Byte OwnPosition();  // a GuildData::EGuildRole

std::string GetRoleString(Byte position);
std::string LastSeenText(const tagGMDT_GUILD_LIST_MEMBER& member);
std::string GuildLevelIcon(Word level);

// The boss's damage rewards as they are listed: those to take, the next three goals, those taken.
std::vector<Byte> ListBossRewards();

namespace normal_scene_ui {

void PushGuildPage(WidgetManager::Type page);  // unless another window has come over the guild's
void OpenGuildBoss();                          // once its state has come

}  // namespace normal_scene_ui

// Those who want to join, and the level from which they needn't ask.
class GuildAuditPanel {
 public:
  using LevelTyped = std::function<void(int level)>;
  static constexpr int kHighestLevel = 99;

  void Bind(const Ui& panel, int listTag, int rowTag, LevelTyped onLevel);
  void Show();
  void ResetLevel() const;  // to the guild's
  bool IsLimitChanged(const tagGMDT_GUILD_INFO& info = guild().m_oGuildInfo) const;
  void SendLimit() const;

  Ui m_oSwitch, m_oLevel;

 private:
  int getLevel() const;

  RowList m_oRows;
};
