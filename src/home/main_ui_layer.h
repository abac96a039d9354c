#pragma once
#include <string>
#include <vector>

#include "base/dialog_type.h"
#include "base/scene_base.h"
#include "base/ui.h"
#include "engine/skeleton.h"
#include "net/wire/fields.h"

namespace engine {
class Button;
}
struct tagGMPKG_AMS_TYPE_ACTID;

// The home screen itself, below its windows: the top bar, the buttons around, and in the middle either the
// player's plane in space or his base.
class NormalSceneMainUILayer : public UIBaseLayer {
 public:
  class SPPanel;

  NormalSceneMainUILayer();
  ~NormalSceneMainUILayer() override;
  void InitLayer() override;
  void update(float dt) override;

  // --- Refreshes ---
  void updateTopData(float = 0);  // the player's values
  void updateInform();            // red points and what comes and goes; nothing while a window is open
  void update1Second(float = 0);  // what friends have sent
  void updateRewardCenter();
  void RefreshBuildingRP();
  void ShowCenterPlane();
  void ReloadPortrait();
  void CheckCombatPointChange();

  // --- What waits for the player ---
  static bool checkEliteBattleRedPoint();
  static bool CheckGuazaiRP();
  static bool CheckAllRankRP();  // likes are left to give
  static bool CheckPhoneBindRP();
  static bool CheckBaseFactoryRP();
  static bool CheckResFactorRP();
  static bool CheckTechFactoryRP();
  static bool CheckEquipFactoryRP();

  // --- The player's stamina in time: made by whoever wants it ---
  void initSPPanel();
  void OnSPClicked();

 private:
  void initLayout();
  void initTopBar();
  void fitTallScreen();
  void checkPopUpdate(float);
  void updateTimeTreasure(float);
  void updateBuildings();
  void updateTreasureEntry();
  void showView(bool base);

  // --- Buttons ---
  void InitMainUIDisplay();
  void bindViews();
  void bindShopMenu();
  void initChannelButtons();
  void handleCampaignBtnTouchEvent();
  void handleChatButtonTouchEvent();
  void handleStrategyTouched();
  void handleMarketTouchEvent();
  void handlePopButtonTouchEvent();
  void handleDepotBtnTouchEvent();
  void handleGuildTouchEvent();
  void handleRoleEquipTouchEvent();
  void handleArrowTouched();
  void handleNewTaskTouched();
  void handleMineTouched();
  void closeStrategy();

  // --- Activities ---
  void InitActivitiesPanel();
  void bindActivityEntries();
  void handleActivitiesBtTouched();
  void handleSigninButtonTouched();
  void handleRankTouched();
  void handleShareBtnTouched();  // no layout has its button
  void handleOuQiTouched();
  void handleHonorExchangeTouched();
  void showActivitiesPanel();
  void requestActivities();
  void showActivities();
  void showActivity(const tagGMPKG_AMS_TYPE_ACTID& activity);
  void requestSwitches();

  // --- Red points ---
  Ui findButton(std::string_view name) const;
  Ui mark(const char* button) const;      // the red point
  Ui reminder(const char* button) const;  // of a feature that is new
  void initRedPoint();
  void markActivities();
  void markEquipment();
  void markFeatures();
  void updateBuildingTask();
  void updateNewTask();
  void updateRankEntry();

  // --- Effects ---
  void InitSpace();
  void playMajorCityEffect();
  void playSpaceEffect();
  void playShootingStar();
  engine::RefPtr<engine::Armature> playTeXiaoEffect(engine::Button* button);

  Ui m_oRoot, m_oTop, m_oItemsTop, m_oItemsBottom, m_oBottom, m_oSpace, m_oLand, m_oTips;
  Ui m_oCombat, m_oAdventureMark;
  Ui m_oShop, m_oActivities;  // layouts that the tip window shows
  Ui m_oStrategy, m_oStrategyMask;
  engine::Weak<SPPanel> m_oSPPanel;
  std::vector<Ui> m_oVecEntry, m_oVecUpperRow, m_oVecLowerRow;
  Dword m_nShownCombat = 0;
  bool m_bFirstFrame = false;
};
