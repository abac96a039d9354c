// What the host's command line promises: every window, every kind of battle and the tutorial, on the samples.
#include <gmock/gmock.h>

#include "battle/results/after_battle.h"
#include "battle/scene/battle_ui_layer.h"
#include "dialogs/dialogs.h"
#include "features/boss/full_boss_win_wnd.h"
#include "features/common/shortcuts.h"
#include "features/dark/dark_win_wnd.h"
#include "features/plane/battle_plane_data.h"
#include "handlers/enter_game.h"
#include "host/samples/routes.h"
#include "net/http.h"
#include "net/packets/ids.h"
#include "support/complaints.h"
#include "support/pilot.h"
#include "support/sample_game.h"
#include "support/screen.h"
#include "ui/common_wnd.h"
#include "ui/guide_layer.h"
#include "ui/item_count.h"
#include "ui/layout_helpers.h"

namespace {
struct OnSamples : SampleGame {
  using SampleGame::SampleGame;
  ~OnSamples() override { EXPECT_THAT(complaintsIn(lines), testing::IsEmpty()); }

  void idle(float seconds) {
    for (; seconds > 0; seconds -= 0.1f) {
      engine::clock().advance(100);
      LoadingData::GetInstance()->Wait();
      net::HttpRequest::WaitForAll();
      engine::director().step(0.1f);
    }
  }
  void follow(const Route& route) {
    FollowRoute(route);
    while (IsFollowingRoute()) idle(0.5f);
    idle(1);
  }
  // As if a battle had been fought; the way there ends before it begins.
  void comeBackFromBattle() {
    SceneManager::GetInstance()->GotoScene(kSceneBattle);
    SceneManager::GetInstance()->GotoScene(kSceneHome);
    idle(3);
  }
  void closeAll() {
    CommonWnd::Get()->setEnabled(false);
    home().PopAllDialog();
    idle(1);
  }
  static Dialog_Type front() { return home().GetTopDialog() ? home().GetTopDialog()->getDialogType() : 0; }
  static bool showsResult() {
    const SceneBase* const scene = BattleData::GetInstance()->Scene;
    return scene && std::ranges::any_of(scene->getChildren(), [](const auto& child) {
             return dynamic_cast<AfterBattle*>(child.get()) || dynamic_cast<DarkBattleWinWnd*>(child.get()) ||
                    dynamic_cast<normal_scene_ui::FullBossWinWnd*>(child.get());
           });
  }
};

struct SampleWindow : OnSamples, testing::WithParamInterface<int> {};

// A few in one game, which is slow to start.
constexpr int kGames = 8;
TEST_P(SampleWindow, OpensByItsRoute) {
  for (const Dialog& dialog : allDialogs()) {
    if (!*dialog.wnd || dialog.type % kGames != GetParam()) continue;
    follow(RouteToDialog(dialog.type));
    EXPECT_EQ(front(), dialog.type);
    closeAll();
  }
}

// Neither after a lost line nor after a battle.
TEST_P(SampleWindow, AsksForNoDeedByItself) {
  std::vector<std::string> deeds;
  for (const Dialog& dialog : allDialogs()) {
    if (!*dialog.wnd || dialog.type % kGames != GetParam()) continue;
    follow(RouteToDialog(dialog.type));
    services->server->onRequest = [&](Word id) {
      if (!OnlyReads(id) && id != GMPKG_PING && id != GMPKG_CLIENT_EVENT_RPT)
        deeds.push_back(Format("%d %s", dialog.type, PacketName(id)));
    };
    GoOnAfterLoss();
    idle(1);
    comeBackFromBattle();
    services->server->onRequest = {};
    closeAll();
  }
  EXPECT_THAT(deeds, testing::IsEmpty());
}
INSTANTIATE_TEST_SUITE_P(Share, SampleWindow, testing::Range(0, kGames));

TEST_F(OnSamples, AfterABattleTheSameIsChosen) {
  const struct {
    std::string route, choice;
    std::vector<const char*> label;
  } cases[] = {{"1", "Common_Icon_Shape_Plane#2", {"Label_Plane_Name"}},
               {"4", "Button_Right", {"AtlasLabel_Open_Level"}},
               {"37", "Image_Left_Arrow", {"Label_Recharge_Vip"}},
               {"39", "Panel_Welfare_Day2", {"Label_Target_Text"}},
               {"48 Button_Shenyou", "Panel_Icon_Shape_Plane#3", {"Label_Shenyou_Effect2"}},
               {"85 CheckBox_Shop_Compose", "Image_Icon_Png#2", {"Panel_compose_Item1", "Label_Item_Number"}},
               {"90", "Panel_Activity_List1#2", {"Label_Activity_Desc"}},
               {"91 Button_Ranking", "CheckBox_Rank2", {"Label_Name"}},
               {"139", "Panel_Build_List#2", {"Label_Goal"}},
               {"141 Button_ShenBing", "Button_YuanShi", {"BtnCompound5"}},
               {"189", "Item_ChengHao#3", {"Label_Condition"}},
               {"190 Button_Plunder", "CheckBox_Plunder_Reward", {"Label_Reward_Time"}},
               {"232", "CheckBox_Skin_Selected_2", {"Label_Skin_TitleName"}},
               {"233", "Button_Arrow_Right", {"Label_count"}}};
  for (const auto& [route, choice, label] : cases) {
    SCOPED_TRACE(route + " " + choice);
    const auto shown = [names = label] {
      Ui widget = home().GetTopDialog();
      for (const char* const name : names) widget = widget[name];
      return Screen::text(widget);
    };
    follow({route});
    const std::string first = shown();
    follow({choice});
    const std::string chosen = shown();
    comeBackFromBattle();
    EXPECT_NE(chosen, first);
    EXPECT_EQ(shown(), chosen);
    closeAll();
  }
}

// Both ask for the same, and only one hears the answer.
TEST_F(OnSamples, AfterABattleTheRechargeLiesFilledBelowTheVipRights) {
  follow({"34 Button_Tips_Confirm"});
  ASSERT_EQ(front(), kDialogVipRights);
  comeBackFromBattle();
  ASSERT_EQ(front(), kDialogVipRights);
  home().PopTopDialog();
  idle(1);
  EXPECT_TRUE(Ui(home().GetTopDialog())["ScrollView_Gift_List"]["Label_List_Price"]);
}

struct SampleFight : OnSamples, testing::WithParamInterface<size_t> {};

// Each as soon as it is ready.
void useSkills() {
  for (const Ui& button : {Hud().m_oSkill.m_oButton, Hud().m_oFinalButton, Hud().m_oThunder.m_oButton}) {
    auto* const widget = button.As<engine::Widget>();
    if (widget && widget->isVisible() && widget->isEnabled()) widget->click();
  }
}

// The towers have no such window: they show their gains at home. What has no end is given up.
TEST_P(SampleFight, EndsInItsResult) {
  const SampleBattle& battle = SampleBattles()[GetParam()];
  SCOPED_TRACE(battle.name);
  follow({battle.steps});
  ASSERT_TRUE(reaches(kSceneBattle));
  const bool tower =
      BattleData::GetInstance()->getBossTowerFlag() || BattleData::GetInstance()->getYuanLiTowerFlag();
  if (BattleData::GetInstance()->getInfiniteBattleFlag() ||
      BattleData::GetInstance()->getNuclearCrisisFlag()) {
    step(5);
    useSkills();
    for (const char* button : {"Button_Battle_Pause", "Button_GiveUp"}) {
      step(4);
      auto* const widget =
          dynamic_cast<engine::Widget*>(seekNodeByName(engine::director().getScene(), button));
      ASSERT_TRUE(widget) << button;
      widget->click();
    }
  }
  Pilot pilot;
  for (int frame = 0; frame < 120 * 60 && !showsResult() && !IsHome(); ++frame) {
    pilot.fly();
    useSkills();
    step(1 / 60.f);
  }
  EXPECT_TRUE(tower ? IsHome() : showsResult());
  std::erase(lines, "Warning: No Bind 0 Found.");  // a monster died while it fired
}
INSTANTIATE_TEST_SUITE_P(Kind, SampleFight, testing::Range(size_t{0}, SampleBattles().size()));

TEST_F(OnSamples, WhatIsBoughtOrClaimedChangesTheAccount) {
  const struct {
    const char* steps;
    Word item;
    int by;
  } cases[] = {{"233 Button_Ten Button_Ten Button_Ten", 1001, 20},  // draws for two
               {"31 guide_btn_5", 3, 20},
               {"5 Button_Tips_Confirm", 1, -400},
               {"48 Button_Bag Button_Fenjie Button_Resolve_Diamond", 1003, 6},
               {"73 Button_Contribution", 1001, -1},
               {"101 Button_35", 3, 50},
               {"34 Button_Buy Button_Tips_Confirm", 3, 60},
               {"151 Button_Tips_Confirm", 1007, 1},
               {"211 Button_BaoXiangOpen Button_ScaleGet", 1, 520'000},
               {"207 Button_QiangGou", 1004, 2},
               {"45 Button_Tips_Confirm", 1003, 3},  // for having recharged
               {"41 Button_Tips_Confirm", 1004, 20},
               {"44 Button_Tips_Confirm", 1004, 5},
               {"189 Item_ChengHao#2 Button_Confirm", 1003, 5},
               {"213 Button_get", 1003, 5},
               {"59 Image_Sign_Chests1 Image_Sign_Chests1 Image_Sign_Chests2", 3, 30},  // once
               {"240 Button_Task Button_Receive Button_Receive", 46165, 1},  // the other isn't finished
               {"239 Button_Get", 1007, 0},                                  // for better ranks
               {"195 CheckBox_Plunder_Reward Button_Reward_Confirm", 1007, 1},
               {"118 120 Button_Sold_Add Button_Tips_Confirm", 41001, 1},
               {"17 Image_Point_2 Button_Checkpoint_Button_Saodang", 1, 1000},
               {"118 Button_find_explore - - -", 1, 600},
               {"86 Button_Treasure_Box Button_Tips_Confirm", 3, 20},
               {"128 Button_Buy Button_Tips_Confirm", 30, 2000},  // what the base stores
               {"150 Button_Tips_Confirm1", 1007, 1},             // for sure
               {"30 Button_Tips_Confirm", 1, -2000}};
  for (const auto& [steps, item, by] : cases) {
    const int before = int(GetItemCountById(item));
    follow({steps});
    EXPECT_EQ(int(GetItemCountById(item)) - before, by) << steps;
    EXPECT_EQ(player().m_nGold, services->server->account.m_nGold) << steps;
    closeAll();
  }
}

TEST_F(OnSamples, APurchaseCostsWhatItsWindowShows) {
  const struct {
    const char *window, *panel, *price, *button;
    Word money;
  } cases[] = {
      {"63", "Panel_Diamond_Multi", "AtlasLabel_Diamond_Number", "Button_Lottery_Multi", 3},
      {"91", "Panel_Cost_Money2", "AtlasLabel_Diamond_Number", "Button_Tips_Confirm2", 3},
      {"98", "ScrollView_Gift_List", "AtlasLabel_Special_Price_Num",
       "Button_Tips_Confirm Button_Tips_Confirm", 10},
      {"103", "Panel_Store_Buy", "AtlasLabel_Diamond_Number", "Button_Tips_Confirm", 3},
      {"103", "Panel_Store_Buy", "AtlasLabel_Diamond_Number", "Button_Tips_Confirm", 3},  // a higher one
      {"114", "Panel_Guazai_Compose_2", "Label_Compose_number", "Button_Compose#2", 39},
      {"167", "Panel_ServerBoss_Down", "Label_ServerBoss_Gold_Num", "Button_Gold_Embrave", 1}};
  for (const auto& [window, panel, price, button, money] : cases) {
    follow({window});
    const int shown = std::atoi(Screen::text(Ui(home().GetTopDialog())[panel][price]).c_str());
    const int before = int(GetItemCountById(money));
    follow({button});
    EXPECT_GT(shown, 0) << window;
    EXPECT_EQ(before - int(GetItemCountById(money)), shown) << window;
    closeAll();
  }
}

// They are asked for in one frame.
TEST_F(OnSamples, EachOfSeveralRefiningStepsIsPaidAndGained) {
  constexpr int kStepPrice = 500;
  const auto refined = [] {
    int steps = 0;
    for (const EquipPiece& piece :
         BattlePlaneData::GetInstance()->GetWorn(BattlePlaneData::GetInstance()->getSelectPlane()))
      steps += piece.Record().m_oEquip.m_nRefined;
    return steps;
  };
  follow({"14 CheckBox_Equip_Refine"});
  const int stepsBefore = refined(), goldBefore = player().m_nGold;
  follow({"Button_Up_Five"});
  EXPECT_GT(refined(), stepsBefore);
  EXPECT_EQ((refined() - stepsBefore) * kStepPrice, goldBefore - player().m_nGold);
}

struct SampleTutorial : OnSamples {
  SampleTutorial() : OnSamples(kAsNewcomer) {}
  void tapOn(const engine::Node* node) {
    ASSERT_TRUE(node);
    engine::events().setDelayedTouches(false);
    tap(node->worldPoint(node->getCenter()));
    idle(3);
  }
};

TEST_F(SampleTutorial, LeadsThroughTheHangarIntoTheFirstStage) {
  GuideData& guide = *GuideData::GetInstance();
  tapOn(Ui(guide.GetGuideLayer())["Button_Tips_Confirm"].Get());
  tapOn(SceneManager::GetInstance()->GetScene());  // the new plane's window
  for (int step = 1; step <= int(g_oTblGuide.Rows().size()); ++step) {
    ASSERT_TRUE(guide.isRunning() && guide.GetCurStepID() == step) << "step " << step;
    tapOn(GuideLayer::FindMaskWidget(*guide.GetCurStep()));
  }
  ASSERT_TRUE(reaches(kSceneBattle));
  EXPECT_EQ(BattleData::GetInstance()->getCampaignID(), 1);
}
}  // namespace
