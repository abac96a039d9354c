#include "home/main_ui_layer.h"

#include <algorithm>

#include "dialogs/dialog_ui_layer.h"
#include "dialogs/normal_scene_data.h"
#include "effects/primitives/tweens.h"
#include "engine/layout.h"
#include "features/boss/full_boss_data.h"
#include "features/mine/mine_data.h"
#include "features/welfare/time_treasure_data.h"
#include "model/campaign_data.h"
#include "model/loading_data.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/notification.h"
#include "net/packets/welfare_events.h"
#include "platform/screen_data.h"
#include "tables/shop_tables.h"
#include "ui/showcase.h"

using namespace engine;

NormalSceneMainUILayer::NormalSceneMainUILayer() {
  NetCtrl::GetInstance()->Send(tagGMPKG_FULI_NEW_DATA_REQ());
}

NormalSceneMainUILayer::~NormalSceneMainUILayer() {
  KXNotification::GetInstance()->RemoveAllNotifications(this);
  auto* const data = NormalSceneData::GetInstNoNew();
  if (!data) return;
  data->UnRegisterVipLevelContext(m_oTop["AtlasLabel_Vip_Number"].As<Widget>());
  data->UnRegisterExpLoadingBarContext(m_oTop["ProgressBar_Physical_Power"].As<Widget>());
}

// --- Set-up ---

void NormalSceneMainUILayer::InitLayer() {
  const auto root = loadLayout("MajorCity.json");
  if (!root) return;
  const Size screen = director().getDesignSize();
  root->setAnchor(0.5f, 0.5f);
  root->setPosition(screen.width / 2, screen.height / 2);
  add(root);
  m_oRoot = root.get();
  every(
      0.3f, [this](float dt) { checkPopUpdate(dt); }, "pop");
  every(
      0.5f, [this](float dt) { updateTopData(dt); }, "top");
  every(
      1, [this](float dt) { updateTimeTreasure(dt); }, "treasure");
  setUpdating(true);
  m_bFirstFrame = true;
  if (const auto sky = LoadingData::GetInstance()->GetFshFromCache("Shaders2D/galaxy2.fsh", false)) {
    auto* const image = m_oRoot["Image_Sky"].As<Widget>();
    if (image) {
      image->setMaterial(sky);
      sky->setVec2("iResolution", {image->getContentSize().width, image->getContentSize().height});
    }
  }
  initLayout();
  InitMainUIDisplay();
  InitActivitiesPanel();
  initRedPoint();
  InitSpace();
  playMajorCityEffect();
  playSpaceEffect();
  fitTallScreen();
  updateTopData();
  updateInform();
}

void NormalSceneMainUILayer::initLayout() {
  m_oRoot.Find(this, {
                         {"Panel_Major_City_Top", m_oTop},
                         {"Panel_Items_Top", m_oItemsTop},
                         {"Panel_Items_Bottom", m_oItemsBottom},
                         {"Panel_Major_City_Bottom", m_oBottom},
                         {"Panel_Major_City_Mid_Space", m_oSpace},
                         {"Panel_Major_City_Mid_Land", m_oLand, Ui::Hidden},
                         {"Panel_Tips", m_oTips},
                     });
  m_oSpace.Show();
  m_oItemsTop.Show();
  initTopBar();
}

void NormalSceneMainUILayer::initTopBar() {
  auto* const data = NormalSceneData::GetInstance();
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  m_oTop["Image_Vip_Tag"].Show();
  m_oCombat = m_oTop["AtlasLabel_Power_Num"];
  const Ui vip = m_oTop["AtlasLabel_Vip_Number"].Text(player.m_nVipLevel);
  data->RegisterVipLevelContext(vip.As<Widget>());
  const Ui exp = m_oTop["ProgressBar_Physical_Power"];
  data->RegisterExpLoadingBarContext(exp.As<Widget>());
  data->NotifyExpChanged(player.m_nExp);
}

// The bars move to the edges of a screen that is taller than the layout.
void NormalSceneMainUILayer::fitTallScreen() {
  const float height = director().getDesignSize().height, shift = (height - 960) / 2;
  if (shift <= 0 || !m_oTop || !m_oItemsTop || !m_oBottom || !m_oItemsBottom || !m_oLand) return;
  Node *const top = m_oTop.Get(), *const bottom = m_oBottom.Get(), *const land = m_oLand.Get();
  float up = shift;
  if (height > 1280) {
    const auto filling = make<Sprite>("normalscene/common/common_top_bg.png");
    filling->setAnchor(0, 0);
    filling->setPosition(0, top->getContentSize().height - 10);
    top->add(filling);
    up -= 0.7f * filling->getContentSize().height;
  }
  top->setPositionY(top->getPosition().y + up);
  m_oItemsTop.Get()->setPositionY(top->getPosition().y - m_oItemsTop.Get()->getContentSize().height);
  bottom->setPositionY(-shift);
  m_oItemsBottom.Get()->setPositionY(bottom->getPosition().y + bottom->getContentSize().height);
  land->setPositionY(land->getPosition().y + shift / 2);
}

// --- Every frame, and now and then ---

void NormalSceneMainUILayer::update(float) {
  ScreenData::GetInstance()->onChangeScreenSize();
  m_oAdventureMark.Show(CampaignData::GetInstance()->HasCampaignRedPoint());
  if (!std::exchange(m_bFirstFrame, false)) return;
  ReloadPortrait();
  m_oRoot["Image_Common_Icon"].Tap([] { OpenDialog(kDialogLeaderInfo); });
}

void NormalSceneMainUILayer::ReloadPortrait() {
  m_oRoot["Image_Common_Icon"].Image(
      Format("normalscene/soul/noframe/%u.png", CGMPlayer::GetInstance()->m_nHead));
}

void NormalSceneMainUILayer::checkPopUpdate(float) {
  const auto& mails = CGMPlayer::GetInstance()->m_oVecMail;
  const bool unread =
      std::ranges::any_of(mails, [](const tagGMDT_MAIL& mail) { return mail.m_nReadFlag != 1; });
  mark("Button_Arrows").Show(unread || mark("Button_Friend").IsShown());
  mark("Button_Chat").Hide();
  mark("Button_Mailbox").Show(unread);
}

void NormalSceneMainUILayer::updateTimeTreasure(float) {
  TimeTreasureData::GetInstance()->updateTimeTreasure();
}

static Word staminaLimit(Byte vipLevel) {
  const auto* row = g_oTblSpVip.Get(vipLevel);
  if (!row) row = g_oTblSpVip.Get(0);
  return row ? row->SpLimit : Word(0);
}

void NormalSceneMainUILayer::updateTopData(float) {
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  m_oTop["Label_Name"].Text(player.m_strRoleName);
  const Dword combat = player.GetCombatPoint();
  if (m_oCombat && !NormalSceneData::GetInstance()->GetTopDialog() && combat != m_nShownCombat) {
    m_oCombat.Get()->run(Eff::TextChangeAction::create(0.96f, int(m_nShownCombat), int(combat), ""));
    m_nShownCombat = combat;
  }
  m_oTop["AtlasLabel_Gold"].Text(FormatNumberStrByNumber(player.m_nGold));
  m_oTop["AtlasLabel_Diamond"].Text(FormatNumberStrByNumber(player.m_nDiamond));
  m_oTop["AtlasLabel_39"].Text(player.m_nLevel);
  m_oTop["AtlasLabel_Physical_Power_Number"].Text("%u/%u", player.m_oStaminaBag.m_nStamina,
                                                  staminaLimit(player.m_nVipLevel));
  updateBuildings();
  updateTreasureEntry();
}

void NormalSceneMainUILayer::updateBuildings() {
  CGMBuildingBag& base = CGMPlayer::GetInstance()->m_oBuildingBag;
  m_oTop["AtlasLabel_Iron_Number"].Text(base.m_oValue.m_nIron);
  m_oTop["AtlasLabel_Copper_Number"].Text(base.m_oValue.m_nCopper);
  m_oTop["AtlasLabel_Crystal_Number"].Text(base.m_oValue.m_nCrystal);
  const auto countDown = [this](const char* panel, const std::string& text) {
    m_oLand[panel]["AtlasLabel_Number_daojishi"].Text(text);
  };
  countDown("Panel_Build_Main", base.GetBuildingTimeByType(kBaseBuild));
  countDown("Panel_Build_Resource", base.GetBuildingTimeByType(kResBuild));
  countDown("Panel_Build_Tech", base.GetBuildingTimeByType(kTechBuild));
  countDown("Panel_Build_Equip", base.GetBuildingTimeByType(kEquipBuild));
  countDown("Panel_Build_Mine", MineData::GetInstance()->GetBuildingMineTime());
}

void NormalSceneMainUILayer::updateTreasureEntry() {
  const TimeTreasureData& treasure = *TimeTreasureData::GetInstance();
  const std::string left = treasure.getOnlineTime();
  const bool allUsed = treasure.getTblOnlineTime() == TimeTreasureData::kAllUsed;
  const bool flag = CGMPlayer::GetInstance()->m_oStatFlags.m_nFlag[tagGMDT_STAT_FLAGS::kTimeTreasure] != 0;
  m_oItemsBottom["AtlasLabel_Number_daojishi"].Text(left).Show(!allUsed && !left.empty());
  m_oItemsBottom["Label_Reward_Status"].Hide();
  mark("Button_Time_Treasure").Show(flag || (!allUsed && left.empty()));
}

// --- The middle ---

void NormalSceneMainUILayer::showView(bool base) {
  m_oRoot["Button_Return_Plane"].Show(base);
  m_oSpace.Show(!base);
  m_oLand.Show(base);
  m_oRoot["Button_New_Task"].Show(!base);
  m_oRoot["Button_Boss_Enter"].Show(!base && FullBossData::GetInstance()->IsOpen());
  if (base) {
    CGMPlayer::GetInstance()->m_oBuildingBag.RequestBag();
  } else {
    ShowCenterPlane();
  }
}

void NormalSceneMainUILayer::ShowCenterPlane() {
  if (!m_oSpace.IsShown()) return;
  m_oSpace["Button_Build_Tech"].Show(CheckSystemOpen(kSystemBuilding));
  Node* const panel = m_oSpace["Panel_Zhanji"].Get();
  if (!panel) return;
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  const Word id = player.m_oChuZhanBag.m_oLineUp.m_nPlane;
  const CGMMember* const plane = player.m_oMemberBag.GetMemberByID(id);
  CorePlane shown;
  shown.plane = id;
  shown.first = shown.second = panel->getCenter();
  shown.flightMs = 1;
  if (plane) {
    shown.weapon = plane->m_nWeapon;
    shown.skin = plane->m_nSkin;
  }
  ShowCorePlane(panel, shown);
}
