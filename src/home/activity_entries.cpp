// Entries that the server's activities switch on, and the panel with the welfare events.
#include <algorithm>

#include "base/text.h"
#include "dialogs/dialog_ui_layer.h"
#include "dialogs/normal_scene_data.h"
#include "features/activity/activity_state.h"
#include "features/activity/galaxy_treasure_data.h"
#include "features/lottery/skin_lottery_data.h"
#include "features/store/ouqi_data.h"
#include "features/welfare/fuli_new_data.h"
#include "home/main_ui_layer.h"
#include "model/login_data.h"
#include "model/player.h"
#include "net/http.h"
#include "net/net_ctrl.h"
#include "net/notification.h"
#include "net/packets/activity.h"
#include "net/packets/activity_kinds.h"
#include "net/records/rank.h"
#include "platform/sdk_manager.h"
#include "platform/settings/build_settings.h"
#include "tables/base_tables.h"
#include "tables/shop_tables.h"
#include "ui/message_wnd.h"
#include "ui/showcase.h"
#include "ui/tip_wnd.h"

using namespace engine;
using Flags = tagGMDT_STAT_FLAGS;

namespace {
constexpr const char* kPanelFile = "Common_MajorCity_Activitys_Panel.json";
constexpr int kNoFlag = -1;

// The flag lights the red point.
struct ActivityEntry {
  EventKind kind;
  const char* button;
  Dialog_Type type;
  int flag = kNoFlag;
  Word level = 0;
};
constexpr ActivityEntry kEntries[] = {
    {EventKind::SecretGold, "Button_Secret_Vault", kDialogSecretGold, kNoFlag, 20},
    {EventKind::VastTreasure, "Button_Vast_Vault", kDialogVastTreasure, Flags::kActivity4, 20},
    {EventKind::RedPacket, "Button_Redbag", kDialogRedPacket},
    {EventKind::Festival, "Button_Festival", kDialogFestivalActivity, Flags::kActivity6},
    {EventKind::WeekFund, "Button_Zhoujijin", kDialogAmsWeekFund, Flags::kActivity7And8},
    {EventKind::SecondWeekFund, "Button_Zhoujijin", kDialogAmsWeekFund, Flags::kActivity7And8},
    {EventKind::MonthFund, "Button_MonthFund", kDialogAmsMonthFund, Flags::kActivity9And10},
    {EventKind::SecondMonthFund, "Button_MonthFund", kDialogAmsMonthFund, Flags::kActivity9And10},
    {EventKind::OuQi, "Button_OuQi", kDialogOuQi},
    {EventKind::SkinLottery, "Button_Skin_Lottery", kDialogSkinLottery, Flags::kSkinLottery},
    {EventKind::HonorExchange, "Button_Honour_Exchange", kDialogHonorExchange},
    {EventKind::GalaxyTreasure, "Button_GalaxyTreasure", kDialogGalaxyTreasure, Flags::kActivity18},
};

constexpr const char* kEntryButtons[] = {"Button_Skin_Lottery", "Button_Festival",  "Button_GalaxyTreasure",
                                         "Button_MonthFund",    "Button_Zhoujijin", "Button_Vast_Vault",
                                         "Button_Secret_Vault", "Button_OuQi",      "Button_Honour_Exchange"};
constexpr const char* kUpperRow[] = {"Button_Register",  "Button_Fund",       "Button_luxury_fuli",
                                     "Button_Celebrity", "Button_Kaifu_rank", "Button_Limit_Reward",
                                     "Button_Phone_Bind"};
constexpr const char* kLowerRow[] = {"Button_Repo", "Button_FuLiNew"};

constexpr std::pair<const char*, Dialog_Type> kPanelTargets[] = {
    {"Button_Fund", kDialogFund},
    {"Button_Million_fuli", kDialogWelfareMillion},
    {"Button_luxury_fuli", kDialogLuxuryWelfare},
    {"Button_Phone_Bind", kDialogPhoneBind},
    {"Button_Repo", kDialogRepo},
    {"Button_FuLiNew", kDialogFuLiNew},
};

Byte entryFlag(int number) { return CGMPlayer::GetInstance()->m_oStatFlags.m_nFlag[number]; }
Ui markOf(const Ui& button) { return button["Image_Common_New_Information"]; }

// The visible ones, from the left.
void layOut(const std::vector<Ui>& buttons, Vec2 first, float step) {
  for (const Ui& button : buttons) {
    if (!button.IsShown()) continue;
    button.Get()->setPosition(first);
    first.x += step;
  }
}
}  // namespace

// --- The row of entries ---

void NormalSceneMainUILayer::bindActivityEntries() {
  KXNotification::GetInstance()->BindNotification(this, "NC_MAIN_CITY_ACTIVITIES",
                                                  [this](const Notice&) { showActivities(); });
  // Some of them hide until the answer, which may be lost.
  KXNotification::GetInstance()->BindNotification(this, "NETWORK_RECONNECT",
                                                  [this](const Notice&) { updateInform(); });
  m_oVecEntry.clear();
  for (const char* name : kEntryButtons) m_oVecEntry.push_back(m_oItemsTop[name].Hide());
  for (const ActivityEntry& entry : kEntries) {
    m_oRoot[entry.button].Hide().Tap([type = entry.type] { OpenDialog(type); });
    markOf(m_oRoot[entry.button]).Hide();
  }
  m_oRoot["Button_OuQi"].Tap(this, &NormalSceneMainUILayer::handleOuQiTouched);
  m_oRoot["Button_Honour_Exchange"].Tap(this, &NormalSceneMainUILayer::handleHonorExchangeTouched);
}

// Those that stand here hide until the answer; the others stay once they were shown.
void NormalSceneMainUILayer::requestActivities() {
  for (const char* name : {"Button_Redbag", "Button_Vast_Vault", "Button_Secret_Vault", "Button_OuQi",
                           "Button_Honour_Exchange", "Button_Skin_Lottery"})
    m_oRoot[name].Hide();
  m_oActivities["Button_Limit_Reward"].Hide();
  NetCtrl::GetInstance()->Send(tagGMPKG_AMS_TYPE_ACTID_REQ(), NetCtrl::JustWait);
}

void NormalSceneMainUILayer::showActivities() {
  auto* const data = NormalSceneData::GetInstance();
  for (const tagGMPKG_AMS_TYPE_ACTID& activity : data->getVecMainCityActIds()) showActivity(activity);
  layOut(m_oVecEntry, {40, -9}, 80);
  if (!data->getSwitchAnswered()) requestSwitches();
}

// Its end comes from the activity's own data.
static void requestOuQi(Dword activity) {
  tagGMPKG_AMS_OUQI_DATA_REQ request;
  request.m_nActivity = activity;
  NetCtrl::GetInstance()->Send(request, NetCtrl::JustWait);
}

void NormalSceneMainUILayer::showActivity(const tagGMPKG_AMS_TYPE_ACTID& activity) {
  const auto kind = EventKind(activity.m_nKind);
  if (kind == EventKind::LimitReward) m_oActivities["Button_Limit_Reward"].Show();
  const auto* const entry = std::ranges::find(kEntries, kind, &ActivityEntry::kind);
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  if (entry == std::end(kEntries) || player.m_nLevel < entry->level) return;
  if (kind == EventKind::RedPacket && SDKManager::getOpId() == "1014") return;
  if (kind == EventKind::SkinLottery) SkinLotteryData::GetInstance()->setActid(activity.m_nActivity);
  if (kind == EventKind::GalaxyTreasure) GalaxyTreasureData::GetInstance()->setActid(activity.m_nActivity);
  const Ui button = m_oRoot[entry->button].Show();
  if (entry->flag != kNoFlag) markOf(button).Show(entryFlag(entry->flag) != 0);
  if (kind == EventKind::HonorExchange)
    markOf(button).Show(player.m_nHonorExchangeFlag == 1 &&
                        !NormalSceneData::GetInstance()->getHonorExchangeSeen());
  if ((kind == EventKind::MonthFund || kind == EventKind::SecondMonthFund) && button &&
      button.Get()->getChildren().size() <= 1)
    PlaySpine(button.Get(), "uieffect/major_city/eff_feijixunbaoanniu", 1, true, {0, -2});
  if (kind == EventKind::OuQi) requestOuQi(activity.m_nActivity);
}

void NormalSceneMainUILayer::handleOuQiTouched() {
  if (CGMPlayer::GetInstance()->GetCurServerTime() >= normal_scene_ui::OuqiData::GetInstance()->m_nEndTime)
    return MessageWnd::CenterMessage(GetStr(1001360));
  OpenDialog(kDialogOuQi);
}

void NormalSceneMainUILayer::handleHonorExchangeTouched() {
  OpenDialog(kDialogHonorExchange);
  NormalSceneData::GetInstance()->setHonorExchangeSeen(true);
  mark("Button_Honour_Exchange").Hide();
}

// Which features the player is offered; the answer goes to NormalSceneData.
void NormalSceneMainUILayer::requestSwitches() {
  if (homeSettings().switchService.empty()) return;
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  const std::string address =
      Format("%s/json.php?_c=switch&_f=sw&cid=%s&ver=%s&level=%d&combat=%d&cz=%d&vip=%d",
             homeSettings().switchService, net::UrlValue(SDKManager::getOpId()),
             net::UrlValue(LoginData::GetInstance()->getVersion()), player.m_nLevel, player.GetCombatPoint(),
             player.m_nRechargeDiamond, player.m_nVipLevel);
  NetCtrl::GetInstance()->AsyncHttpRequest("NC_HTTP_MINE_BINDPHONE", address);
}

// --- The panel ---

void NormalSceneMainUILayer::InitActivitiesPanel() {
  bindActivityEntries();
  m_oActivities = TipWnd::Get()->PrepareTipLayout(kPanelFile);
  m_oVecUpperRow.clear();
  m_oVecLowerRow.clear();
  for (const char* name : kUpperRow) m_oVecUpperRow.push_back(m_oActivities[name]);
  for (const char* name : kLowerRow) m_oVecLowerRow.push_back(m_oActivities[name]);
  for (const auto& [name, type] : kPanelTargets) {
    m_oActivities[name].Tap([type = type] {
      TipWnd::Close();
      OpenDialog(type);
    });
  }
  m_oActivities["Button_Register"].Tap(this, &NormalSceneMainUILayer::handleSigninButtonTouched);
  m_oActivities["Button_Celebrity"].Tap(this, &NormalSceneMainUILayer::handleRankTouched);
  m_oActivities["Button_Kaifu_rank"].Tap([] {
    TipWnd::Close();
    NormalSceneData::GetInstance()->setRankType(kStrengthRank);
    OpenDialog(kDialogActivitiesRankAward);
  });
  m_oActivities["Button_Limit_Reward"].Tap([] {
    OpenDialog(kDialogLimitReward);
    TipWnd::Close();
  });
  for (const char* name : {"Button_Register", "Button_Fund", "Button_Celebrity"})
    markOf(m_oActivities[name]).Hide();
}

void NormalSceneMainUILayer::handleSigninButtonTouched() {
  const auto* const row = g_oTblSystem.Get(kSystemSignIn);
  if (row && CGMPlayer::GetInstance()->m_nLevel < row->OpenLevel)
    return MessageWnd::CenterMessage(GetStr(1000511, row->OpenLevel));
  TipWnd::Close();
  OpenDialog(kDialogSignIn);
}

void NormalSceneMainUILayer::handleShareBtnTouched() {
  const auto& texts = homeSettings().shareTexts;
  KXJniHelper::sendWechatLink("", texts[0], texts[1], texts[2]);
}

void NormalSceneMainUILayer::handleRankTouched() {
  std::string reason;
  TipWnd::Close();
  if (!CheckSystemOpen(kSystemRank, &reason)) return MessageWnd::CenterMessage(reason);
  NormalSceneData::GetInstance()->setRankType(kStrengthRank);
  OpenDialog(kDialogAllRank);
}

static bool hasRepo() { return !OpenSupplies(CGMPlayer::GetInstance()->m_nLevel).empty(); }

void NormalSceneMainUILayer::handleActivitiesBtTouched() {
  m_oActivities = TipWnd::Get()->ShowTipLayoutFromJsonFile(kPanelFile, 1);
  const Ui button = m_oRoot["Button_Time_Activity"];
  if (m_oActivities && button) m_oActivities.Get()->setPositionY(button.Get()->getPosition().y + 100);
  showActivitiesPanel();
}

void NormalSceneMainUILayer::showActivitiesPanel() {
  const auto markPanel = [this](const char* name, bool on) { markOf(m_oActivities[name]).Show(on); };
  markPanel("Button_Register", entryFlag(Flags::kSignIn) == 1);
  markPanel("Button_Fund", entryFlag(tagGMDT_STAT_FLAGS::kFund) == 1);
  markPanel("Button_Celebrity", CheckAllRankRP());
  markPanel("Button_Repo", entryFlag(Flags::kRepo) == 1);
  m_oActivities["Button_FuLiNew"].Face(FuLiNewData::GetInstance()->IsNewPlayer()
                                           ? "normalscene/fulinew/icon_fuli2.png"
                                           : "normalscene/fulinew/icon_fuli1.png");
  markPanel("Button_FuLiNew", entryFlag(Flags::kNewWelfare) == 1);
  m_oActivities["Button_Phone_Bind"].Show(CheckPhoneBindRP());
  m_oActivities["Button_Repo"].Show(hasRepo());
  markPanel("Button_luxury_fuli", entryFlag(Flags::kVipBonus) != 0 && CheckSystemOpen(kSystemVipWelfare));
  layOut(m_oVecUpperRow, {50, 148}, 90);
  layOut(m_oVecLowerRow, {50, 52}, 90);
}
