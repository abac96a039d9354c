// The home screen: its buttons, what comes and goes on it, and the way in and out.
#include "home/main_ui_layer.h"

#include "dialogs/dialog_ui_layer.h"
#include "engine/sound.h"
#include "features/store/ouqi_data.h"
#include "home/normal_scene.h"
#include "model/new_point_data.h"
#include "net/packets/activity.h"
#include "net/packets/activity_kinds.h"
#include "net/packets/events.h"
#include "net/packets/item.h"
#include "net/packets/notice.h"
#include "net/packets/player.h"
#include "net/packets/task.h"
#include "net/packets/welfare.h"
#include "platform/java.h"
#include "platform/jni_helper.h"
#include "platform/screen_data.h"
#include "platform/settings/build_settings.h"
#include "support/model.h"
#include "tables/base_tables.h"
#include "tables/build_tables.h"
#include "tables/welfare_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_got_view.h"
#include "ui/message_wnd.h"
#include "ui/tip_wnd.h"

using namespace engine;
using testing::Contains;
using testing::Not;

namespace {
struct HomeScreen : ModelTest {
  explicit HomeScreen(Size screen = {640, 960}) : ModelTest(screen) {}
  ~HomeScreen() override { NewPointData::DestroyInstance(); }
  void enter() {
    goHome();
    layer = NormalSceneData::GetInstance()->getMainUILayer();
  }
  Ui at(const char* name) const { return Ui(layer)[name]; }
  static Ui activities() { return TipWnd::Get()->PrepareTipLayout("Common_MajorCity_Activitys_Panel.json"); }
  static Ui mark(const Ui& button) { return button["Image_Common_New_Information"]; }
  void touch(const char* name) { at(name).As<Widget>()->click(); }
  static std::string toast() {
    return Ui(GlobalLogicData::GetInstance()->getMessageWnd())["Label_Wrong_Message_Hint"]
        .As<Text>()
        ->getString();
  }
  // What the server's answer with these activities does.
  void answerActivities(const std::vector<tagGMPKG_AMS_TYPE_ACTID>& activities) {
    EXPECT_TRUE(requests.isAwaited<tagGMPKG_AMS_TYPE_ACTID_REQ>());
    requests.serve(tagGMPKG_AMS_TYPE_ACTID_ACK{0, activities});
  }
  NormalSceneMainUILayer* layer = nullptr;
};

// --- In and out ---

TEST_F(HomeScreen, AfterALoginEverythingIsAskedForOnce) {
  rows(g_oTblSystem, "SystemID OpenLevel", {"29 8", "57 1"});
  player.m_nLevel = 3;
  SceneManager::GetInstance()->DirectGotoScene(kSceneLogin);
  LoginData::GetInstance()->m_bNewLogin = true;
  requests.take();
  SceneManager::GetInstance()->DirectGotoScene(kSceneHome);
  step(0.1f);
  const std::vector<Word> first = requests.take();
  for (const Word id : {GMPKG_GUILD_BUBBLE_REQ, GMPKG_MAIL_GET_LIST_REQ, GMPKG_TIME_TREASURE_DATA_REQ,
                        GMPKG_DARK_BAG_REQ, GMPKG_CLIENT_EVENT_RPT})
    EXPECT_THAT(first, Contains(id));
  EXPECT_EQ(requests.last<tagGMPKG_CLIENT_EVENT_RPT>().m_nKind, 2);
  SceneManager::GetInstance()->DirectGotoScene(kSceneBattle);
  step(1);
  requests.take();
  SceneManager::GetInstance()->DirectGotoScene(kSceneHome);
  step(0.1f);
  const std::vector<Word> second = requests.take();
  EXPECT_THAT(second, Contains(GMPKG_CLIENT_EVENT_RPT));
  EXPECT_THAT(second, Not(Contains(GMPKG_MAIL_GET_LIST_REQ)));
}

TEST_F(HomeScreen, TheBackKeyClosesWhatIsOnTop) {
  int asked = 0;
  java::methods()["showQuitConfirmDialog"] = [&](const auto&) {
    ++asked;
    return "";
  };
  rows(g_oTblSystem, "SystemID OpenLevel", {"14 1"});
  enter();
  OpenDialog(kDialogSetting);
  TipWnd::Get()->ShowTipLayoutFromJsonFile("Tip.json");
  CommonWnd::ShowMessage({.text = "?"});
  ItemGotView::ShowWithItems(std::vector<tagGMDT_ITEM_COUNT>{{1, 1}});
  OnBackKey();
  EXPECT_FALSE(ItemGotView::Get()->isEnabled());
  EXPECT_TRUE(CommonWnd::Get()->isEnabled()) << "it may hold a prize, and lies unseen below the gains";
  OnBackKey();
  EXPECT_FALSE(CommonWnd::Get()->isEnabled());
  EXPECT_TRUE(TipWnd::Get()->isEnabled());
  OnBackKey();
  EXPECT_FALSE(TipWnd::Get()->isEnabled());
  EXPECT_EQ(NormalSceneData::GetInstance()->GetDialogCount(), 1u);
  OnBackKey();
  EXPECT_EQ(NormalSceneData::GetInstance()->GetDialogCount(), 0u);
  EXPECT_EQ(asked, 0);
  OnBackKey();
  EXPECT_EQ(asked, 1);
  SceneManager::GetInstance()->GotoScene(kSceneLogin);
  OnBackKey();
  EXPECT_EQ(asked, 1);
}

TEST_F(HomeScreen, LayoutErrorsAreToldOnce) {
  LoadingData::GetInstance()->AddError("a");
  LoadingData::GetInstance()->AddError("b");
  SceneManager::GetInstance()->DirectGotoScene(kSceneHome);
  step(0.1f);
  EXPECT_EQ(toast(), "a;b;");
  EXPECT_TRUE(LoadingData::GetInstance()->GetErrorList().empty());
}

struct TallScreen : HomeScreen {
  TallScreen() : HomeScreen({640, 1136}) {}
};
TEST_F(TallScreen, TheBarsMoveToItsEdges) {
  writeFile(folder + "MajorCity.json", R"({"size": [640, 960], "children": [
      {"name": "Panel_Major_City_Top", "at": [0, 860], "size": [640, 100]},
      {"name": "Panel_Items_Top", "at": [0, 700], "size": [640, 120]},
      {"name": "Panel_Items_Bottom", "at": [0, 100], "size": [640, 90]},
      {"name": "Panel_Major_City_Bottom", "size": [640, 80]},
      {"name": "Panel_Major_City_Mid_Land", "at": [0, 200], "size": [640, 400]}]})");
  enter();
  EXPECT_FLOAT_EQ(at("Panel_Major_City_Top").Get()->getPosition().y, 948);
  EXPECT_FLOAT_EQ(at("Panel_Items_Top").Get()->getPosition().y, 828);
  EXPECT_FLOAT_EQ(at("Panel_Major_City_Bottom").Get()->getPosition().y, -88);
  EXPECT_FLOAT_EQ(at("Panel_Items_Bottom").Get()->getPosition().y, -8);
  EXPECT_FLOAT_EQ(at("Panel_Major_City_Mid_Land").Get()->getPosition().y, 244);
}

// --- Buttons ---

TEST_F(HomeScreen, ClosedFeaturesSayWhy) {
  rows(g_oTblSystem, "SystemID OpenLevel OpenCond", {"4 1 1", "43 9 1"});
  rows(g_oTblString, "ID StringDesc", {"1000509 %d", "2000036 NoMessages", "2003982 %s!"});
  player.m_nLevel = 1;
  enter();
  touch("Button_Commander");
  EXPECT_EQ(toast(), "9");
  touch("Button_News1");
  EXPECT_EQ(toast(), "NoMessages");
  touch("Button_Equip");
  EXPECT_EQ(toast(), "!");
  EXPECT_TRUE(NewPointData::GetInstance()->Check(4));
  EXPECT_EQ(NormalSceneData::GetInstance()->GetDialogCount(), 0u);
}

TEST_F(HomeScreen, ADoneTaskIsPaidAtOnce) {
  rows(g_oTblNewTask, "ID Var Name", {"7 2 Win"});
  player.m_oNewTaskBag = {.m_nTask = 7, .m_nProgress = 2};
  enter();
  ASSERT_TRUE(DailyData::HasNewTaskRP());
  EXPECT_TRUE(at("Button_New_Task").IsShown());
  EXPECT_EQ(at("Button_New_Task")["Label_Name"].As<Text>()->getString(), "Win");
  requests.take();
  touch("Button_New_Task");
  EXPECT_THAT(requests.take(), Contains(GMPKG_NEW_TASK_GET_REWARD_REQ));
  EXPECT_EQ(requests.last<tagGMPKG_NEW_TASK_GET_REWARD_REQ>().m_nTask, 7);
  touch("Button_Build_Tech");
  EXPECT_TRUE(at("Panel_Major_City_Mid_Land").IsShown());
  EXPECT_FALSE(at("Button_New_Task").IsShown());
  touch("Button_Return_Plane");
  EXPECT_TRUE(at("Panel_Major_City_Mid_Space").IsShown());
  EXPECT_TRUE(at("Button_New_Task").IsShown());
}

TEST_F(HomeScreen, TheArrowOpensAndClosesItsPanel) {
  enter();
  const Ui tips = at("Panel_Tips").Hide();
  const Vec2 place = tips.Get()->getPosition();
  touch("Button_Arrows");
  EXPECT_FALSE(at("Button_Arrows").As<Widget>()->isTouchEnabled());
  step(0.2f);
  EXPECT_TRUE(tips.IsShown());
  EXPECT_FLOAT_EQ(tips.Get()->getScale(), 1);
  EXPECT_FLOAT_EQ(tips.Get()->getPosition().x, place.x);
  EXPECT_TRUE(at("Button_Arrows").As<Widget>()->isTouchEnabled());
  touch("Button_Arrows");
  step(0.2f);
  EXPECT_FALSE(tips.IsShown());
  EXPECT_FLOAT_EQ(tips.Get()->getPosition().y, place.y);
}

TEST_F(HomeScreen, StoresHaveButtonsOfTheirOwn) {
  const auto shown = [&](const char* channel) {
    java::methods()["getOpId"] = [channel](const auto&) { return channel; };
    SceneManager::GetInstance()->GotoScene(kSceneLogin);
    enter();
    return std::string(at("Button_Vivo").IsShown() ? "vivo " : "") +
           (at("Button_BBS").IsShown() ? "forum " : "") +
           at("Button_Festival").As<Button>()->getNormalTexture();
  };
  EXPECT_EQ(shown("1016"), "vivo forum normalscene/majorcity/festival_activity_vivo.png");
  EXPECT_EQ(shown("1008"), "forum normalscene/majorcity/festival_activity_oppo.png");
  EXPECT_EQ(shown("1010"), "normalscene/majorcity/festival_activity_huawei.png");
}

// --- Activities ---

TEST_F(HomeScreen, ActivitiesStandInARow) {
  player.m_nLevel = 10;
  player.m_oStatFlags.m_nFlag[tagGMDT_STAT_FLAGS::kActivity6] = 1;
  enter();
  answerActivities({{6, 9001}, {14, 9002}, {2, 1}, {12, 1}, {3, 1}, {15, 4}});
  EXPECT_EQ(at("Button_Skin_Lottery").Get()->getPosition(), (Vec2{40, -9}));
  EXPECT_EQ(at("Button_Festival").Get()->getPosition(), (Vec2{120, -9}));
  EXPECT_TRUE(mark(at("Button_Festival")).IsShown());
  EXPECT_FALSE(at("Button_Secret_Vault").IsShown());  // from level 20 on
  EXPECT_TRUE(activities()["Button_Limit_Reward"].IsShown());
  layer->updateInform();
  EXPECT_FALSE(at("Button_Skin_Lottery").IsShown());
  player.m_nLevel = 20;
  answerActivities({{2, 1}});
  EXPECT_TRUE(at("Button_Secret_Vault").IsShown());
}

TEST_F(HomeScreen, TheLuckyChestEndsInTime) {
  rows(g_oTblString, "ID StringDesc", {"1001360 Over"});
  enter();
  answerActivities({{11, 77}});
  requests.take();
  EXPECT_EQ(requests.last<tagGMPKG_AMS_OUQI_DATA_REQ>().m_nActivity, 77u);
  touch("Button_OuQi");
  EXPECT_EQ(toast(), "Over");
  tagGMPKG_AMS_OUQI_DATA_ACK answer;
  answer.m_oAct.m_nEndTime = player.GetCurServerTime() + 60;
  requests.serve(answer);
  touch("Button_OuQi");
  EXPECT_TRUE(NormalSceneData::GetInstance()->GetDialogByType(kDialogOuQi));
  normal_scene_ui::OuqiData::DestroyInstance();
}

TEST_F(HomeScreen, TheEventsPanelShowsWhatThereIs) {
  rows(g_oTblSystem, "SystemID OpenLevel OpenCond", {"51 1 1"});
  player.m_nLevel = 5;
  player.SetServerTime(1'000'000);
  LoginData::GetInstance()->setFirstOpenTime(1'000'000 - 604'790);
  enter();
  layer->updateInform();
  EXPECT_TRUE(activities()["Button_Kaifu_rank"].IsShown());
  step(12);
  layer->updateInform();
  EXPECT_FALSE(activities()["Button_Kaifu_rank"].IsShown());
  touch("Button_Time_Activity");
  const Ui panel = activities();
  EXPECT_FALSE(panel["Button_Repo"].IsShown());
  const char* const row[] = {"Button_Register", "Button_Fund", "Button_luxury_fuli", "Button_Celebrity"};
  for (int i = 0; i < 4; ++i)
    EXPECT_EQ(panel[row[i]].Get()->getPosition(), (Vec2{50 + 90.f * float(i), 148}));
  EXPECT_EQ(panel["Button_FuLiNew"].Get()->getPosition(), (Vec2{50, 52}));
}

// --- Red points ---

TEST_F(HomeScreen, MarksWhatWaits) {
  rows(g_oTblSystem, "SystemID OpenLevel OpenCond", {"24 1 1"});
  player.m_nLevel = 1;
  player.m_oExtBag.m_oVecDianZanFlags = {1, 2, 3};
  enter();
  EXPECT_FALSE(mark(at("Button_Bag")).IsShown() || mark(at("Button_Combat")).IsShown() ||
               mark(at("Button_Time_Activity")).IsShown());
  player.m_oVecItems = {{.m_nKind = 49}, {.m_nKind = 53}};
  player.m_oStatFlags.m_nFlag[tagGMDT_STAT_FLAGS::kVipBonus] = 1;  // whose feature is closed
  layer->updateInform();
  EXPECT_FALSE(mark(at("Button_Bag")).IsShown() || mark(at("Button_Time_Activity")).IsShown());
  player.m_oVecItems = {{.m_nKind = 51}};
  player.m_oStatFlags.m_nFlag[tagGMDT_STAT_FLAGS::kEndless] = 1;
  player.m_oExtBag.m_oVecDianZanFlags = {0, 4, 1};
  layer->updateInform();
  EXPECT_TRUE(mark(at("Button_Bag")).IsShown() && mark(at("Button_Combat")).IsShown() &&
              mark(at("Button_Time_Activity")).IsShown());
}

TEST_F(HomeScreen, AnAnswerThatComesAfterTheBackKeyIsMarked) {
  rows(g_oTblSystem, "SystemID OpenLevel", {"14 1"});
  enter();
  player.m_oVecItems = {{.m_nKind = 51}};
  OpenDialog(kDialogSetting);
  NetCtrl::GetInstance()->Send(tagGMPKG_ITEM_USE_REQ{});
  OnBackKey();
  step(1);
  EXPECT_TRUE(mark(at("Button_Bag")).IsShown());
  player.m_oVecItems.clear();
  requests.answer<tagGMPKG_ITEM_USE_REQ>(tagGMPKG_ITEM_USE_ACK{});
  step(0.1f);
  EXPECT_FALSE(mark(at("Button_Bag")).IsShown());
}

TEST_F(HomeScreen, UnreadMailIsMarkedTwice) {
  enter();
  player.m_oVecMail.resize(2);
  player.m_oVecMail[0].m_nReadFlag = 1;
  step(0.4f);
  EXPECT_TRUE(mark(at("Button_Mailbox")).IsShown() && mark(at("Button_Arrows")).IsShown());
  player.m_oVecMail[1].m_nReadFlag = 1;
  step(0.4f);
  EXPECT_FALSE(mark(at("Button_Mailbox")).IsShown() || mark(at("Button_Arrows")).IsShown());
}

TEST_F(HomeScreen, TheWorkshopsRewardsGoByItsLevel) {
  rows(g_oTblBuildEquipReward, "Level ID", {"5 1", "10 2"});
  player.m_oBuildingBag.m_oEquipBuild.m_nLevel = 4;
  EXPECT_FALSE(NormalSceneMainUILayer::CheckEquipFactoryRP());
  player.m_oBuildingBag.m_oEquipBuild.m_nLevel = 7;
  EXPECT_TRUE(NormalSceneMainUILayer::CheckEquipFactoryRP());
}

TEST_F(HomeScreen, TheCombatPointWaitsForAnOpenWindow) {
  enter();
  OpenDialog(kDialogTemplate);
  player.SetCombatPointFromServer(500);
  step(1);
  const auto* const label = at("AtlasLabel_Power_Num").As<TextAtlas>();
  EXPECT_NE(label->getString(), "500");
  NormalSceneData::GetInstance()->PopAllDialog();
  step(1.6f);
  EXPECT_EQ(label->getString(), "500");
}

// --- A phone is folded ---

TEST_F(HomeScreen, FitsAPhoneThatIsFolded) {
  java::methods()["androidLog"] = [](const auto&) { return ""; };
  ScreenData& screen = *ScreenData::GetInstance();
  const auto fold = [&](int width, int height) {
    KXJniHelper::getInstance()->_pfZheDieChangeCallback(width, height);
    screen.onChangeScreenSize();
    return director().getDesignSize();
  };
  screen.setDefaultScreenHeight(960);
  EXPECT_EQ(fold(1768, 2208), (Size{640, 960}));
  EXPECT_TRUE(director().isTablet());
  const Size tall = fold(1080, 2400);
  EXPECT_NEAR(tall.height, 1422.2f, 0.1f);
  EXPECT_FALSE(director().isTablet());
  fold(640, 960);
  EXPECT_EQ(screen.getDefaultScreenHeight(), 1422u);
  screen.setDefaultScreenHeight(960);
  director().setTablet(false);
}

// --- Gift packs ---

struct Gifts : HomeScreen {
  Gifts() {
    rows(g_oTblFuLiGiftLimit, "ID Name Limit Cost VIPLimit Items", {"60 Box 5 1;10|3;20|6;50 3;2 9;1"});
    player.m_nDiamond = 1000;
    enter();
  }
  Ui open(Word bought) {
    dialogs().ShowChooseBuyCountView(9, bought, 0);
    return CommonWnd::Get();
  }
  static NormalSceneDialogUILayer& dialogs() { return *NormalSceneData::GetInstance()->getDialogLayer(); }
};

TEST_F(Gifts, CostMoreWithEachPurchaseOfTheDay) {
  player.m_nVipLevel = 3;
  const Ui wnd = open(1);
  const auto press = [&](const char* name) { wnd[name].As<Widget>()->click(); };
  press("Button_Sold_Minus");
  EXPECT_EQ(dialogs().getChooseCount(), 1);
  press("Button_Sold_Add");
  press("Button_Sold_Add");
  EXPECT_EQ(dialogs().getTotalCost(), 50u);
  press("Button_Sold_Max");
  EXPECT_EQ(dialogs().getChooseCount(), 6);
  requests.take();
  press("Button_Tips_Confirm");
  requests.take();
  const auto bought = requests.last<tagGMPKG_FULI_GIFT_BUY_REQ>();
  EXPECT_EQ(bought.m_nGift, 60);
  EXPECT_EQ(bought.m_nCount, 6);
  EXPECT_FALSE(CommonWnd::Get()->isEnabled()) << "its price is stale now";
}

TEST_F(Gifts, NoneAreLeftAtTheLimit) {
  const Ui wnd = open(5);
  EXPECT_EQ(dialogs().getChooseCount(), 0);
  requests.take();
  wnd["Button_Tips_Confirm"].As<Widget>()->click();
  EXPECT_THAT(requests.take(), Not(Contains(GMPKG_FULI_GIFT_BUY_REQ)));
}

TEST_F(Gifts, MoneyComesInTenThousands) {
  rows(g_oTblString, "ID StringDesc", {"1000182 %s:%d"});
  open(0)["Button_Tips_Confirm"].As<Widget>()->click();
  tagGMPKG_FULI_GIFT_BUY_ACK answer;
  answer.m_nGold = 7;
  answer.m_nDiamond = 8;
  answer.m_oVecItem = {{2, 3}};
  requests.serve(answer);
  EXPECT_EQ(toast(), "255,222,153:30000");
  EXPECT_EQ(player.m_nDiamond, 8);
}

// --- Settings ---

struct SettingsWindow : HomeScreen {
  SettingsWindow() {
    rows(g_oTblSystem, "SystemID OpenLevel", {"14 1"});
    rows(g_oTblString, "ID StringDesc", {"1000263 Long", "2000071 Empty", "2000079 Used"});
    enter();
    wnd = OpenDialog(kDialogSetting);
  }
  ~SettingsWindow() override { homeSettings() = {}; }
  void type(const std::string& code) {
    wnd["TextField_CDkey"].Text(code);
    requests.take();
    wnd["Button_Enter"].As<Widget>()->click();
    sent = requests.take();
  }
  Ui wnd;
  std::vector<Word> sent;
};

TEST_F(SettingsWindow, TakesGiftCodes) {
  type("");
  EXPECT_EQ(toast(), "Empty");
  type(std::string(100, 'x'));
  EXPECT_EQ(toast(), "Long");
  type("gift");
  EXPECT_EQ(requests.last<tagGMPKG_GIFT_CARD_REQ>().m_strCode, "gift");
  tagGMPKG_GIFT_CARD_ACK answer;
  answer.m_oOk.m_nOutcome = 11;
  requests.answer<tagGMPKG_GIFT_CARD_REQ>(answer);
  EXPECT_EQ(toast(), "Used");
}

TEST_F(SettingsWindow, OneCodeOpensTheDebugCommands) {
  type("/add 1 2");
  EXPECT_TRUE(sent.empty());
  homeSettings().debugUnlock = "5ebe2294ecd0e0f08eab7690d2a6ee69";  // of "secret"
  type("secret");
  EXPECT_TRUE(sent.empty());
  EXPECT_TRUE(settings().getBool("DEBUG_CHECK"));
  type("/add 1 2");
  const auto command = requests.last<tagGMPKG_GMCMD_REQ>();
  ASSERT_EQ(command.m_oVecParams.size(), 3u);
  EXPECT_EQ(command.m_oVecParams[0].m_strParam, "add");
  type("secret");
  EXPECT_THAT(sent, Contains(GMPKG_GIFT_CARD_REQ));
}

TEST_F(SettingsWindow, SwitchesSoundOffAndOn) {
  auto* const box = wnd["CheckBox_Sound_Adjust"].As<CheckBox>();
  EXPECT_TRUE(box->isSelected());
  box->click();
  EXPECT_EQ(settings().getInt("EffectSwitch", -1), 0);
  EXPECT_EQ(sound().getEffectVolume(), 0);
  box->click();
  EXPECT_EQ(settings().getInt("EffectSwitch", -1), 1);
  EXPECT_EQ(sound().getEffectVolume(), 1);
}
}  // namespace
