// What the buttons of the home screen do.
#include "base/text.h"
#include "dialogs/dialog_ui_layer.h"
#include "dialogs/normal_scene_data.h"
#include "dialogs/pop_data.h"
#include "engine/action.h"
#include "engine/layout.h"
#include "features/building/building_data.h"
#include "features/building/building_shen_bing_data.h"
#include "features/chat/chat_data.h"
#include "features/leader_equip/equip_data.h"
#include "features/welfare/vivo_center_data.h"
#include "home/main_ui_layer.h"
#include "model/campaign_data.h"
#include "model/daily_data.h"
#include "model/guild_data.h"
#include "model/new_point_data.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/packets/task.h"
#include "platform/sdk_manager.h"
#include "tables/campaign_tables.h"
#include "ui/message_wnd.h"
#include "ui/shader_effects.h"
#include "ui/showcase.h"
#include "ui/tip_wnd.h"

using namespace engine;

namespace {
// Buttons that only open a window.
struct Target {
  const char* button;
  Dialog_Type type;
};
// InitMainUIDisplay binds these in one loop. Two names may lead to the same window, as the gold
// label and its button do. A button that has to do more than open a window gets a handler of its
// own.
constexpr Target kTargets[] = {
    {"Button_Add_Gold", kDialogTreasure},
    {"AtlasLabel_Gold", kDialogTreasure},
    {"AtlasLabel_Physical_Power_Number", kDialogBuySp},
    {"Button_Physical_Power", kDialogBuySp},
    {"Button_Major_Baoxiang", kDialogTreasureTenDrawRoot},
    {"Button_Mailbox", kDialogMailbox},
    {"Button_Friend", kDialogFriends},
    {"Button_Setting", kDialogSetting},
    {"Button_First_Recharge", kDialogFirstRecharge},
    {"Button_Today_Task", kDialogDaily},
    {"Button_Chaozhihuikui", kDialogSuperFeedback},
    {"Button_Zhuanpan", kDialogZhuanpan},
    {"Button_Xianmai", kDialogWelfareStore},
    {"Button_Vault_1", kDialogRewardCenter},
    {"Button_LimitActivity", kDialogAMS},
    {"Button_Mibao", kDialogMiBao},
    {"Button_Gift", kDialogSevenDays},
    {"Button_FuliForever", kDialogFuliForever},
    {"Button_Pet", kDialogPlaneMount},
    {"Button_Plane", kDialogBattlePlane},
    {"Button_Bag", kDialogBag},
    {"Button_Time_Treasure", kDialogTimeTreasure},
    {"Button_Zhanling", kDialogZhanLingMain},
    {"Button_Vivo", kDialogVivoCenterReward},
    {"Button_Combat", kDialogEliteBattle},
    {"Button_Boss_Enter", kDialogFullBoss},
    {"Button_Build_Task", kDialogBuildingTask},
    {"Image_Maintask_bg", kDialogBuildingTask},
};

// These names are looked up in the shop layout, so Button_Plane and Button_Equip are not the ones
// of the home screen. The number goes to OpenDialogAt and is 0 unless an entry gives another.
constexpr struct ShopEntry {
  const char* button;
  Dialog_Type type;
  int number = 0;
} kShopEntries[] = {
    {"Button_Zhucheng", kDialogWelfareStore},   {"Button_Plane", kDialogMemberStore},
    {"Button_Guazai", kDialogGalaxyExplore, 1}, {"Button_Equip", kDialogDevilStoreRoot},
    {"Button_Rank", kDialogArenaRankStore},     {"Button_Duijue", kDialogArena},
    {"Button_Boss", kDialogDarkHuntingStore},   {"Button_Reddiamond_0", kDialogZiZuanStore},
};

constexpr const char* kVivo = "1016";
constexpr int kStrategyMaskTag = 19870402;
}  // namespace

// --- Set-up ---

// Some names stand in the layout more than once.
Ui NormalSceneMainUILayer::findButton(std::string_view name) const {
  // For these names the search starts in the given panel, since one from the root could end at a
  // namesake elsewhere. Other names are searched from the root.
  static constexpr std::pair<std::string_view, const char*> panels[] = {
      {"Button_Pet", "Panel_Activity"},
      {"Button_Equip", "Panel_Equip"},
      {"Button_Plane", "Panel_Plane"},
      {"Button_Commander", "Panel_Commander"},
      {"Button_Combat", "Panel_Major_City_Bottom"}};
  for (const auto& [button, panel] : panels) {
    if (button == name) return m_oRoot[panel][name];
  }
  return m_oRoot[name];
}

void NormalSceneMainUILayer::InitMainUIDisplay() {
  for (const Target& target : kTargets) {
    // The type is copied into the closure, which runs long after the loop has ended.
    findButton(target.button).Tap([type = target.type] {
      TipWnd::Close();
      OpenDialog(type);
    });
  }
  // Button_Vault_1 and Button_Mibao already have their taps from the loop above and are only
  // hidden here.
  m_oRoot.Find(this, {
                         {"Button_Adventure", &NormalSceneMainUILayer::handleCampaignBtnTouchEvent},
                         {"Button_Chat", &NormalSceneMainUILayer::handleChatButtonTouchEvent},
                         {"Button_Strategy", &NormalSceneMainUILayer::handleStrategyTouched},
                         {"Button_New_Task", &NormalSceneMainUILayer::handleNewTaskTouched},
                         {"Button_Shop", &NormalSceneMainUILayer::handleMarketTouchEvent},
                         {"Button_News1", &NormalSceneMainUILayer::handlePopButtonTouchEvent, Ui::Hidden},
                         {"Button_Time_Activity", &NormalSceneMainUILayer::handleActivitiesBtTouched},
                         {"Button_SupplyShip", &NormalSceneMainUILayer::handleGuildTouchEvent},
                         {"Button_Arrows", &NormalSceneMainUILayer::handleArrowTouched},
                         {"Button_Vault_1", Ui::Hidden},
                         {"Button_Mibao", Ui::Hidden},
                     });
  // These two are bound apart from the list because findButton knows the panels their names belong
  // to.
  findButton("Button_Equip").Tap(this, &NormalSceneMainUILayer::handleDepotBtnTouchEvent);
  findButton("Button_Commander").Tap(this, &NormalSceneMainUILayer::handleRoleEquipTouchEvent);
  for (const char* name : {"Button_Today_Task", "Button_LimitActivity", "Button_FuliForever"})
    m_oRoot[name].Show();
  m_oTop["AtlasLabel_Diamond"].Tap(OpenRechargeDialog);
  m_oTop["Panel_Vip_Touch"].Tap(OpenRechargeDialog);
  for (const Ui& panel : {m_oTop, m_oItemsTop}) panel["Button_Recharge"].Tap(OpenRechargeDialog).Show();
  for (const Ui& button :
       {m_oRoot["Button_Add_Gold"], m_oTop["Button_Recharge"], m_oRoot["Button_Physical_Power"]})
    RunBreathEffect(button.Show());
  for (const Ui& chest : {m_oRoot["Button_Major_Baoxiang"], m_oItemsTop["Button_Recharge"]})
    PlaySpine(chest.Get(), "uieffect/major_city/eff_feijixunbaoanniu", 1, true, {0, -2});
  // The glows start hidden and the returned pointers are not kept here. A name that is not a
  // Button gives null and gets no glow.
  for (const char* name : {"Button_Time_Activity", "Button_First_Recharge", "Button_LimitActivity",
                           "Button_Mibao", "Button_Gift", "Button_Secret_Vault"})
    playTeXiaoEffect(m_oRoot[name].As<Button>());
  // Puts the tips at the arrow's y plus its height: an arrow at 100 that is 40 high gives 140.
  if (const Ui arrow = m_oRoot["Button_Arrows"]; arrow && m_oTips)
    m_oTips.Get()->setPositionY(arrow.Get()->getPosition().y + arrow.Get()->getContentSize().height);
  bindViews();
  bindShopMenu();
  initChannelButtons();
}

void NormalSceneMainUILayer::bindViews() {
  // The two buttons lead back and forth: the one in the space view passes true, and the return
  // button, hidden at first, passes false.
  m_oRoot["Button_Return_Plane"].Hide().Tap(guarded(this, [this] { showView(false); }));
  m_oSpace["Button_Build_Tech"].Tap(guarded(this, [this] { showView(true); }));
  PlayArmature(m_oRoot["Button_Boss_Enter"].Get(), "eff_xiaoxuanwo", {.loop = true, .replace = true});
  static constexpr const char* buildings[] = {"Panel_Build_Main", "Panel_Build_Resource", "Panel_Build_Tech",
                                              "Panel_Build_Equip"};
  // Types count from 1 and the array from 0, so type 3 is buildings[2], Panel_Build_Tech.
  for (int type = 1; type <= 4; ++type) {
    m_oLand[buildings[type - 1]].Tap([type] {
      // Set before the window opens, so that code reading it during the opening already finds the
      // tapped type.
      BuildingShenBingData::_shenBingType = type;
      OpenDialogAt(kDialogBuilding, type);
    });
  }
  m_oLand["Panel_Build_Mine"].Tap(this, &NormalSceneMainUILayer::handleMineTouched);
}

void NormalSceneMainUILayer::bindShopMenu() {
  // The taps are set once on the prepared layout, before it is ever shown by
  // handleMarketTouchEvent.
  m_oShop = TipWnd::Get()->PrepareTipLayout("Common_MajorCity_Shop.json");
  for (const ShopEntry& entry : kShopEntries) {
    m_oShop[entry.button].Show().Tap([entry] {
      // The shop menu is a tip layout itself and has to go before the chosen window comes.
      TipWnd::Close();
      // The arena entry also raises a flag on the player. It must be set before the opening, or
      // the window could not find it there.
      if (entry.type == kDialogArena) CGMPlayer::GetInstance()->setIfJumpToArenaStore(true);
      OpenDialogAt(entry.type, entry.number);
    });
  }
}

// What depends on the store that the app came from.
void NormalSceneMainUILayer::initChannelButtons() {
  const std::string channel = SDKManager::getOpId();
  const bool vivo = channel == kVivo;
  // Three channels have a picture of their own, and any other falls through to the plain one.
  m_oItemsTop["Button_Festival"].Face(channel == "1008" ? "normalscene/majorcity/festival_activity_oppo.png"
                                      : vivo            ? "normalscene/majorcity/festival_activity_vivo.png"
                                      : channel == "1010"
                                          ? "normalscene/majorcity/festival_activity_huawei.png"
                                          : "normalscene/majorcity/festival_activity.png");
  m_oRoot["Button_BBS"].Show(vivo || channel == "1008").Tap([] {
    KXJniHelper::androidLog("jumpToBBS");
    KXJniHelper::JumpToBBS();
  });
  m_oRoot["Button_Vivo"].Show(vivo);
  if (!vivo) return;
  // The button is visible until the answer comes; a flag of 1 then hides it, and any other value
  // leaves it shown. The guard is needed because the layer may be gone by that time.
  VivoCenterData::GetInstance()->reqGetFlag(guarded(
      this, [this] { mark("Button_Vivo").Show(VivoCenterData::GetInstance()->m_nClaimedFlag != 1); }));
}

// --- Taps ---

void NormalSceneMainUILayer::handleCampaignBtnTouchEvent() {
  // Set first, so that a chapter type left from another mode does not carry over into the window.
  CampaignData::GetInstance()->setChapterType(CampaignData::kNormal);
  OpenDialog(kDialogCampaign);
}

void NormalSceneMainUILayer::handleChatButtonTouchEvent() {
  ChatData::GetInstance()->setCurChannel(1);
  OpenDialog(kDialogChat);
}

void NormalSceneMainUILayer::handleMarketTouchEvent() {
  // No taps are bound here, so this counts on getting the layout that bindShopMenu prepared under
  // the same file name.
  m_oShop = TipWnd::Get()->ShowTipLayoutFromJsonFile("Common_MajorCity_Shop.json", 1);
}

void NormalSceneMainUILayer::handlePopButtonTouchEvent() {
  // An empty queue gets a message, as there would be nothing to show.
  if (PopData::GetInstance()->GetQueue().empty()) return MessageWnd::CenterMessage(GetStr(2000036));
  PopData::GetInstance()->ShowPopWnd();
}

void NormalSceneMainUILayer::handleDepotBtnTouchEvent() {
  if (EquipData::CheckIfEquipOpen()) {
    NewPointData::GetInstance()->Mark(kSystemLeaderEquip);
    OpenDialog(kDialogLeaderEquip);
    return;
  }
  const auto chapters = g_oTblChapter.Get(CampaignData::kNormal);
  // The message names the third chapter, chapters[2]. With fewer than three in the table the name
  // stays empty.
  MessageWnd::CenterMessage(GetStr(2003982, chapters.size() >= 3 ? chapters[2].ChapterName : std::string()));
}

void NormalSceneMainUILayer::handleGuildTouchEvent() {
  // State 1 counts as being in a guild, as it does for the request after a login. It is read anew
  // at each tap, before the window opens.
  GuildData::GetInstance()->setIsInGuild(CGMPlayer::GetInstance()->m_oGuildBag.m_nState == 1);
  OpenDialog(kDialogGuild);
  NewPointData::GetInstance()->Mark(kSystemGuild);
}

void NormalSceneMainUILayer::handleRoleEquipTouchEvent() {
  std::string reason;
  if (!CheckSystemOpen(kSystemRoleEquip, &reason)) return MessageWnd::CenterMessage(reason);
  OpenDialog(kDialogRoleEquip);
}

void NormalSceneMainUILayer::handleMineTouched() {
  if (BuildingData::CheckBuildGate()) OpenDialog(kDialogMine);
}

// A task that is done is paid at once; any other one is shown.
void NormalSceneMainUILayer::handleNewTaskTouched() {
  if (!DailyData::HasNewTaskRP()) {
    OpenDialogAt(kDialogDaily, 3);
    return;
  }
  tagGMPKG_NEW_TASK_GET_REWARD_REQ request;
  request.m_nTask = CGMPlayer::GetInstance()->m_oNewTaskBag.m_nTask;
  // The marks are refreshed on the reply and not on the tap, and the guard covers a layer that has
  // gone in between.
  NetCtrl::GetInstance()->Send(request, guarded(this, [this](void*) { updateInform(); }));
}

void NormalSceneMainUILayer::handleArrowTouched() {
  constexpr float seconds = 0.15f;
  auto* const arrow = m_oRoot["Button_Arrows"].As<Widget>();
  if (!arrow || !m_oTips) return;
  // Touch stays off during the turn of 0.15 seconds. A second tap in that time would measure the
  // corner from a panel that is still moving.
  arrow->setTouchEnabled(false);
  arrow->run(sequence({rotateBy(seconds, 180), call([arrow] { arrow->setTouchEnabled(true); })}));
  Node* const tips = m_oTips.Get();
  // Read before the panel is made visible below. That happens in both directions, since a closing
  // panel must be seen while it shrinks.
  const bool opens = !tips->isVisible();
  // Without this an opening panel could appear at full size before its first step.
  if (opens) tips->setScale(0);
  tips->setVisible(true);
  // About its lower right corner, wherever its anchor is.
  const Size size = tips->getContentSize();
  // The way from the anchor to the corner. With the anchor at (0.5, 0.5) and a size of 200 by 100
  // it is (100, -50), so a panel at (300, 200) has its corner at (400, 150).
  const Vec2 arm = Vec2{(1 - tips->getAnchor().x) * size.width, -tips->getAnchor().y * size.height};
  const Vec2 corner = tips->getPosition() + arm;
  // At the end the first position is put back. A closed panel would otherwise remain at the
  // corner, and the next opening would measure from there and drift away.
  tips->run(sequence({over(seconds,
                           [opens, arm, corner](Node* node, float t) {
                             const float scale = opens ? t : 1 - t;
                             node->setScale(scale);
                             // Scaling works about the anchor, so the panel is moved along to hold
                             // the corner still. In the example above, scale 0.5 puts it at (350,
                             // 175), and its half-size arm of (50, -25) again ends at (400, 150).
                             node->setPosition(corner - arm * scale);
                           }),
                      show(opens), call([tips, place = corner - arm] { tips->setPosition(place); })}));
}

// --- The strategy panel ---

void NormalSceneMainUILayer::handleStrategyTouched() {
  // Mask and panel are built at the first tap and kept, so later taps only show them again.
  if (!m_oStrategy) {
    const Size screen = director().getDesignSize();
    const auto mask = make<Layout>();
    mask->setContentSize(screen);
    // An alpha of 204 out of 255 covers the screen at 80 percent.
    mask->setBackground({0, 0, 0, 204});
    add(mask.get(), 5, kStrategyMaskTag);
    m_oStrategyMask = mask.get();
    const auto panel = loadLayout("Major_Strategy.json");
    if (panel) {
      panel->setTouchEnabled(false);
      panel->setAnchor(0.5f, 0.5f);
      panel->setPosition(screen.width / 2, screen.height / 2);
      // At 10 the panel lies above the mask, which was added at 5.
      add(panel, 10);
    }
    m_oStrategy = panel.get();
    m_oStrategy["Button_Tips_Close"].Tap(this, &NormalSceneMainUILayer::closeStrategy);
  }
  m_oStrategy.Show();
  // The mask follows the panel: if the layout could not be loaded, it stays hidden and does not
  // darken the screen for nothing.
  m_oStrategyMask.Show(bool(m_oStrategy)).Touchable();
}

void NormalSceneMainUILayer::closeStrategy() {
  m_oStrategy.Hide();
  // Undoes the Touchable() of handleStrategyTouched. Both parts stay in the layer for the next
  // tap.
  m_oStrategyMask.Hide().Touchable(false);
}
