// What the home screen's windows share: the path over a battle, numbers that roll, ways to an item.
#include "dialogs/base_widget.h"
#include "dialogs/dialog_ui_layer.h"
#include "dialogs/dialogs.h"
#include "dialogs/pop_data.h"
#include "home/main_ui_layer.h"
#include "model/new_point_data.h"
#include "net/dispatch.h"
#include "net/notification.h"
#include "net/packets/daily.h"
#include "net/packets/friend.h"
#include "net/packets/player.h"
#include "support/model.h"
#include "tables/base_tables.h"
#include "tables/campaign_tables.h"
#include "tables/item_tables.h"
#include "tables/leader_tables.h"
#include "tables/plane_tables.h"
#include "tables/shop_tables.h"
#include "ui/common_wnd.h"
#include "ui/message_wnd.h"

using namespace engine;

namespace {
struct HomeData : ModelTest {
  HomeData() {
    rows(g_oTblSystem, "SystemID OpenLevel", {"14 1"});
    goHome();
  }
  static NormalSceneData& home() { return *NormalSceneData::GetInstance(); }
  static std::string toast() {
    return Ui(GlobalLogicData::GetInstance()->getMessageWnd())["Label_Wrong_Message_Hint"]
        .As<Text>()
        ->getString();
  }
  static Dialog_Type top() { return home().GetTopDialog() ? home().GetTopDialog()->getDialogType() : 0; }
};

TEST_F(HomeData, WindowsComeBackAfterABattle) {
  OpenDialog(kDialogTemplate);
  OpenDialog(kDialogSetting);
  SceneManager::GetInstance()->GotoScene(kSceneBattle);
  step(1);
  EXPECT_THAT(home().GetDialogPath(), ElementsAre(kDialogTemplate, kDialogSetting));
  BattleData::GetInstance()->setGMDTLvUpDt({true, {.m_nNewLevel = 7}});
  goHome();
  EXPECT_THAT(home().GetDialogPath(), ElementsAre(kDialogTemplate, kDialogSetting, kDialogLevelUp));
  EXPECT_EQ(player.m_nLevel, 7);
  EXPECT_FALSE(BattleData::GetInstance()->getGMDTLvUpDt().m_bPending);
}

TEST_F(HomeData, ALevelUpThatWaitedForHomeBringsNoOldTotalsBack) {
  SceneBase* const scene = SceneManager::GetInstance()->GetScene();
  CoreManager::GetInstance()->StartBattle(scene, scene, true);
  tagGMPKG_EXP_CHANGE_NTF notice;
  notice.m_nLevelUpFlag = 1;
  notice.m_oLevelUp = {.m_nNewLevel = 7, .m_nStamina = 50, .m_nDiamond = 60, .m_nGold = 70};
  ProcGameServerProto(notice.kId, &notice);
  EXPECT_EQ(player.m_nGold, 70);
  player.UpdatePlayerDiamond(10);  // spent
  player.UpdatePlayerGold(900);    // won
  player.m_nLevel = 7;             // told after a lost line
  CoreManager::GetInstance()->QuitBattle();
  goHome();
  EXPECT_EQ(top(), kDialogLevelUp);
  EXPECT_EQ(player.m_nDiamond, 10);
  EXPECT_EQ(player.m_nGold, 900);
  EXPECT_EQ(player.m_oStaminaBag.m_nStamina, 50);
}

TEST_F(HomeData, WhatCannotComeBackIsPassedOver) {
  home().ClearDialogPath();
  for (const Dialog_Type type : {kDialogTemplate, kDialogDaily, kDialogPet, kDialogSetting})
    home().PushDialogPath(type);
  home().RestoreDialog();
  EXPECT_EQ(home().GetDialogCount(), 2u);
  EXPECT_EQ(top(), kDialogSetting);
}

TEST_F(HomeData, WhatWaitsToComeBackGoesWithThePlayer) {
  rows(g_oTblSystem, "SystemID OpenLevel", {"10 1", "14 1"});
  home().ClearDialogPath();
  for (const Dialog_Type type : {kDialogDaily, kDialogSetting}) home().PushDialogPath(type);
  home().RestoreDialog();
  EXPECT_TRUE(home().IsReopening());  // the tasks ask for their data first
  home().ClearDialogPath();
  step(11);
  EXPECT_FALSE(home().IsReopening());
  EXPECT_EQ(home().GetDialogByType(kDialogSetting), nullptr);
}

TEST_F(HomeData, WindowsComeBackOnceTheLineDoes) {
  rows(g_oTblSystem, "SystemID OpenLevel", {"10 1", "14 1"});
  home().ClearDialogPath();
  home().PushDialogPath(kDialogDaily);
  NetCtrl::GetInstance()->Disconnect();
  home().RestoreDialog();
  step(11);
  requests.reconnect();
  step(0.1f);
  requests.serve(tagGMPKG_DAILY_DATA_ACK{});
  step(0.1f);
  EXPECT_EQ(top(), kDialogDaily);
}

TEST_F(HomeData, EveryWindowHasAClassAndANumber) {
  EXPECT_EQ(allDialogs().size(), 235u);
  EXPECT_EQ(findDialog(42), nullptr);
  rows(g_oTblSystem, "SystemID OpenLevel", {"1 1", "2 1"});
  player.m_nLevel = 1;
  EXPECT_NE(OpenDialog(kDialogBattlePlane), nullptr);
}

TEST_F(HomeData, NumbersRollToTheirNewValue) {
  const auto label = make<TextAtlas>("", "digits.png", 20, 28);
  SceneManager::GetInstance()->GetScene()->add(label);
  home().RegisterGoldContext(label);
  player.m_nGold = 999'999;
  home().NotifyGoldChanged(1'200'000);
  step(0.49f);
  EXPECT_GE(std::stoi(label->getString()), 999'999);
  step(0.2f);
  EXPECT_TRUE(label->getString().ends_with(":;")) << label->getString();
  step(0.5f);
  EXPECT_EQ(label->getString(), "120:;");
  player.m_nGold = 2'345'678;
  home().NotifyGoldChanged(2'345'678);
  EXPECT_EQ(label->getString(), "234:;");
  home().UnRegisterGoldContext(label);
  home().NotifyGoldChanged(5);
  step(1.1f);
  EXPECT_EQ(label->getString(), "234:;");
}

TEST_F(HomeData, StaminaShowsItsLimit) {
  rows(g_oTblSpVip, "Vip SpLimit", {"0 120"});
  const auto label = make<Text>("");
  home().RegisterSPContext(label);
  player.m_oStaminaBag.m_nStamina = 40;
  home().NotifyActionChanged();
  EXPECT_EQ(label->getString(), "40/120");
}

TEST_F(HomeData, TheSwitchServiceOpensThePhoneBinding) {
  rows(g_oTblParam, "ParamID Value", {"317 10"});
  const auto answer = [](std::string json) {
    KXNotification::GetInstance()->PostNotification("NC_HTTP_MINE_BINDPHONE", json.data());
  };
  answer(R"({"bind_phone": 1})");
  EXPECT_TRUE(home().getSwitchAnswered());
  EXPECT_FALSE(home().getBindPhone());
  answer(R"({"ret": 0, "bind_phone": 1})");
  player.m_nRechargeDiamond = 99;
  EXPECT_FALSE(NormalSceneMainUILayer::CheckPhoneBindRP());
  player.m_nRechargeDiamond = 100;
  EXPECT_TRUE(NormalSceneMainUILayer::CheckPhoneBindRP());
  player.m_strPhone = "1";
  EXPECT_FALSE(NormalSceneMainUILayer::CheckPhoneBindRP());
  answer("no JSON");
  EXPECT_TRUE(home().getBindPhone());
}

TEST_F(HomeData, ItemsTellWhereTheyComeFrom) {
  rows(g_oTblSystem, "SystemID Name OpenLevel TipsStringID", {"14 Settings 5 14", "22 Campaign 1 22"});
  rows(g_oTblString, "ID StringDesc", {"22 %d-%d:%s", "1000171 TooLow", "2000003 NotPassed"});
  rows(g_oTblChapter, "TypeID ChapterID Campaigns", {"1 1 11|12", "- 2 21|20"});
  rows(g_oTblCampaign, "CampaignID CampaignName", {"11 a", "12 b", "21 c", "20 d"});
  rows(g_oTblItem, "ItemID Name ItemOutput", {"7 Crystal 22;2;2|22;1;1|14;0;0"});
  ASSERT_EQ(g_oTblItem.Get(7)->ItemOutput.size(), 3u);
  home().ShowItemGetwayWnd(7);
  const Ui list = Ui(GlobalLogicData::GetInstance()->getCommonWnd())["ScrollView_Item_Getway_Bottom"];
  ASSERT_EQ(list.As<ScrollView>()->getInner()->getChildren().size(), 3u);
  const Ui row = list.As<ScrollView>()->getInner()->getChildren()[0].get();
  EXPECT_EQ(row["Label_List_Text"].As<Text>()->getString(), "2-10:d");
  player.m_nLevel = 1;
  home().handleGetwayBySysID(14, 0, 0);
  EXPECT_EQ(toast(), "TooLow");
  home().handleGetwayBySysID(22, 2, 9);  // no such campaign: nothing
  EXPECT_EQ(toast(), "TooLow");
  home().handleGetwayBySysID(22, 2, 2);
  EXPECT_EQ(toast(), "NotPassed");
}

TEST_F(HomeData, CommandLinesWaitForTheirItem) {
  rows(g_oTblTongShuai, "Tid Level CostItem", {"1 1 9;5", "- 2 9;50", "2 1 9;5"});
  player.m_nLevel = 3;
  player.m_oVecItems = {{.m_nSlot = 1, .m_nItem = 9, .m_nCount = 5}};
  player.m_oHonorBag.m_oVecTongShuai = {{1, 1}, {2, 1}};  // fifty wanted; the last level
  EXPECT_FALSE(home().HasTongShuaiRedPoint());
  player.m_oHonorBag.m_oVecTongShuai = {{1, 0}};
  EXPECT_TRUE(home().HasTongShuaiRedPoint());
}

// --- What is new ---

TEST_F(HomeData, NewFeaturesAreRememberedForEachAccount) {
  rows(g_oTblSystem, "SystemID OpenLevel", {"25 1", "26 9", "28 1"});
  rows(g_oTblMember, "MemberID GetType", {"3 1", "4 2"});
  rows(g_oTblSpecial, "ID Name", {"1 a"});
  player.m_nLevel = 5;
  NewPointData& fresh = *NewPointData::GetInstance();
  fresh.Load("one");
  EXPECT_TRUE(fresh.Check(25));
  EXPECT_FALSE(fresh.Check(26));  // not open yet
  EXPECT_TRUE(fresh.CheckSpecialFirst(31));
  EXPECT_FALSE(fresh.CheckSpecialFirst(41));
  fresh.Mark(26);
  EXPECT_FALSE(std::filesystem::exists(folder + "one"));
  fresh.Mark(25);
  fresh.Load("two");
  EXPECT_TRUE(fresh.Check(25));
  fresh.Load("one");
  EXPECT_FALSE(fresh.Check(25));
  writeFile(folder + "two", "25=2\n0=1\n-3=0\nhello\n28=0\n1=0=1\n");
  fresh.Load("two");
  EXPECT_TRUE(fresh.Check(25));
  EXPECT_FALSE(fresh.Check(28));
  fresh.Load("../../out");
  fresh.Mark(25);
  EXPECT_TRUE(std::filesystem::exists(folder + "..%2F..%2Fout"));
  NewPointData::DestroyInstance();
}

// --- Messages of other players ---

struct Messages : HomeData {
  ~Messages() override { PopData::DestroyInstance(); }
  static tagGMDT_FRIEND_REQ from(const char* name, Dword key) {
    tagGMDT_FRIEND_REQ request;
    request.m_strPlayerName = std::string(name);
    request.m_nTime = key;
    return request;
  }
  std::vector<std::string> texts() const {
    std::vector<std::string> texts;
    for (const auto& entry : queue.GetQueue()) texts.push_back(entry.m_strText);
    return texts;
  }
  PopData& queue = *PopData::GetInstance();
};

TEST_F(Messages, AreReplacedByWholeListsAndComeOnceForEachName) {
  queue.PushBubbleData({GMDT_POP_DATA::kGuildReq, "Ann", 5});
  queue.UpdateFriendPopData({from("Old", 1)});
  queue.UpdateFriendPopData({from("Bob", 7), from("Cid", 9)});
  EXPECT_THAT(texts(), ElementsAre("Ann", "Bob", "Cid"));
  queue.PushFriendReqData({from("Ann", 1), from("Dan", 1), from("Dan", 2)});
  EXPECT_THAT(texts(), ElementsAre("Ann", "Bob", "Cid", "Dan"));
  queue.UpdateFriendPopData({});
  EXPECT_EQ(texts().size(), 4u);
  queue.ShowPopWnd();
  EXPECT_THAT(texts(), ElementsAre("Cid", "Bob", "Ann", "Dan"));
}

TEST_F(Messages, ANoticeTakesTheRequestsPlace) {
  queue.PushBubbleData({GMDT_POP_DATA::kGuildNotice, "Ann", 1});
  queue.UpdateFriendPopData({from("Ann", 1)});
  queue.PushBubbleData({GMDT_POP_DATA::kFriendAccept, "Ann", 2});
  ASSERT_EQ(queue.GetQueue().size(), 2u);
  EXPECT_EQ(queue.GetQueue()[1].m_nKind, GMDT_POP_DATA::kFriendAccept);
  queue.EraseNoticeData();
  EXPECT_TRUE(queue.GetQueue().empty());
  EXPECT_TRUE(queue.getPopStatus());
}

TEST_F(Messages, TheAnsweredRequestGoes) {
  queue.UpdateFriendPopData({from("Ann", 1), from("Bob", 2)});
  const auto layout = make<Layout>();
  layout->setStandIn(true);
  queue.handleFriendReqTipLayout(layout.get(), &queue.GetQueue()[1]);
  Ui(layout.get())["Button_Tips_Confirm"].As<Widget>()->click();
  EXPECT_THAT(requests.take(), testing::Contains(GMPKG_FRIEND_ACCEPT_REQ));
  EXPECT_EQ(requests.last<tagGMPKG_FRIEND_ACCEPT_REQ>().m_strRoleName, "Bob");
  EXPECT_TRUE(requests.answer<tagGMPKG_FRIEND_ACCEPT_REQ>(tagGMPKG_FRIEND_ACCEPT_ACK{}));
  EXPECT_THAT(texts(), ElementsAre("Ann"));
}

// --- Tab pages ---

struct TracedPage : normal_scene_ui::BaseWidget {
  ~TracedPage() override { trace += "gone "; }
  void Enter() override { trace += "enter "; }
  void Leave() override { trace += "leave "; }
  static inline std::string trace;
};
struct TabbedWnd : UIBaseWnd {
  bool init() override {
    const auto pages = make<Node>();
    add(pages);
    m_oPages = pages.get();
    return UIBaseWnd::init();
  }
  void OnWidgetChanged(int now, int before) override { changes += Format("%d<%d ", now, before); }
  std::string changes;
};

struct Pages : HomeData {
  enum { kFirst = 901, kSecond };  // no pages of the game

  Pages() {
    const auto makePage = []() -> RefPtr<normal_scene_ui::BaseWidget> { return make<TracedPage>(); };
    const normal_scene_ui::Page kinds[] = {{kFirst, makePage}, {kSecond, makePage}};
    pages.AddPages(kinds);
    wnd->init();
    wnd->setDialogType(900);
    home().getDialogLayer()->AddWidgetCustomized(wnd);
    home().PushDialog(wnd);
    TracedPage::trace.clear();
  }
  normal_scene_ui::WidgetManager& pages = *normal_scene_ui::WidgetManager::GetInstance();
  RefPtr<TabbedWnd> wnd = make<TabbedWnd>();
};

TEST_F(Pages, StackInTheirWindow) {
  int closed = 0;
  const auto close = [&] { ++closed; };
  pages.Push(900, kFirst);
  pages.Push(900, kSecond);
  pages.Push(900, kSecond);
  pages.Push(900, 6);  // no such kind
  EXPECT_EQ(wnd->changes, "901<0 902<901 ");
  EXPECT_EQ(TracedPage::trace, "enter leave enter ");
  pages.Pop(900, close);
  EXPECT_EQ(closed, 0);
  EXPECT_EQ(pages.GetWidget(kSecond), nullptr);
  EXPECT_EQ(pages.GetTopBaseWidget(900), pages.GetWidget(kFirst));
  pages.PopWithoutQuit(900, close);
  EXPECT_EQ(closed, 1);
  pages.PopWithoutQuit(900, close);
  EXPECT_EQ(closed, 1);
  pages.Pop(900, close);
  EXPECT_EQ(closed, 2);
}

TEST_F(Pages, GoWithTheirWindow) {
  pages.Push(900, kFirst);
  pages.PopAllWidgetByDialogType(900);
  step(0.1f);
  EXPECT_FALSE(pages.IsExistedWidgetForDialog(900));
  EXPECT_EQ(TracedPage::trace, "enter leave gone ");
}
}  // namespace
