#pragma once
#include "features/common/paged_wnd.h"
#include "features/common/tabs.h"
#include "features/guild/guild_common.h"

struct tagGMPKG_GUILD_CONTRIBUTE_ACK;

namespace normal_scene_ui {

// The player's own guild on four tabs.
class GuildMain : public LayoutPage {
 public:
  bool init() override;
  void Leave() override;
  void update(float dt) override;

 private:
  enum Tab { kInfo, kMembers, kMedals, kApplications };

  void onTab(int tab);
  void redraw();
  void showMedalMark();

  void BindInfoPanel();
  void RefreshInfoPanel();
  void OnContributeClicked(int option);
  void OnContributed(const tagGMPKG_GUILD_CONTRIBUTE_ACK& answer);
  void OnGuildInfoClick();

  void BindMemberPanel();
  void RefreshMemberPanel();
  void BindMetalPanel();
  void RefreshMetalPanel();
  void BindAuditPanel();
  void onLimitLevel(int level);
  void OnAuditSwitch();

  Tabs m_oTabs;
  Ui m_oPanels[4], m_oContribution, m_oBossMark, m_oTotalContribution, m_oMedalPoints;
  RowList m_oMembers, m_oMedals;
  GuildAuditPanel m_oAudit;
};

}  // namespace normal_scene_ui
