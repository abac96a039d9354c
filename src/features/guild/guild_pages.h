#pragma once
#include "features/common/button_glow.h"
#include "features/common/paged_wnd.h"
#include "features/common/tabs.h"
#include "features/guild/guild_common.h"

struct tagGMPKG_GUILD_BOSS_GET_REWARD_ACK;

namespace normal_scene_ui {

inline tagGMDT_GUILD_BOSS_BAG& bossBag() { return guild().m_oGuildBossBag; }

// Guilds to join: page by page, recommended, or by name.
class GuildSearch : public LayoutPage {
 public:
  bool init() override;
  void update(float dt) override;

 private:
  void searchForWanted();
  void OnSearchClicked();
  void OnRecommendGuildListClicked();

  RowList m_oRows;
};

// The members by their week's score in the endless expedition. A like for one earns a box there.
class GuildRank : public LayoutPage {
 public:
  using BaseWidget::Enter;
  bool init() override;
  void Enter() override;
  void update(float dt) override;

 private:
  void showTop();
  void showRow(const Ui& row, size_t index);
  void DoLikeClick(size_t index, const std::string& name);

  RowList m_oRows;
  Ui m_oTop;
};

class GuildBoss : public LayoutPage {
 public:
  bool init() override;
  void UpdateWidget() override;

 private:
  void showModel();
  void showChallenge();

  RowList m_oEvents;
  Ui m_oChallenge;
  ButtonGlow m_oGlow;
};

// Who has hurt the boss most, players and guilds, and what the player's own damage has earned.
class GuildBossRank : public LayoutPage {
 public:
  bool init() override;
  void UpdateWidget() override;

 private:
  enum Tab { kPlayers, kGuilds, kRewards };

  void showTab(int tab);
  void updatePlayerRankView();
  void updateGuildRankView();
  void updateRewardView();
  void OnGetRewardCallback(const tagGMPKG_GUILD_BOSS_GET_REWARD_ACK& answer);

  Tabs m_oTabs;
  Ui m_oPanels[3];
  RowList m_oLists[3];
};

}  // namespace normal_scene_ui
