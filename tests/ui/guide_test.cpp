#include "ui/guide_data.h"

#include "base/scene_base.h"
#include "features/common/awaited.h"
#include "features/lineup/new_get_wnd.h"
#include "home/normal_scene.h"
#include "net/notification.h"
#include "net/packets/guild.h"
#include "support/game.h"
#include "support/requests.h"
#include "tables/base_tables.h"
#include "ui/guide_layer.h"

using namespace engine;

namespace {
// The home scene of a new player with a window "Shop.json", whose button is the target of step 2.
struct Guide : GameTest {
  Guide() {
    setStandIns(false);
    CGMPlayer::GetInstance()->m_nLevel = 1;
    CGMPlayer::GetInstance()->m_strRoleName = "Ann";
    scenes->DirectGotoScene(kSceneHome);
    step(0.5f);
    guide = GuideData::GetInstance();
    layer = guide->GetGuideLayer();
  }

  static constexpr auto header =
      "StepID\tNextStepID\tSceneType\tJsonName\tUniqueWidget\tWidgetPath\tDelayTime\tMaskOpacity\t"
      "ScrollViewName\tScrollPercent\tNeedNetCallbackID\tUseCustomRect\tCustomRectLeft\tCustomRectTop\t"
      "CustomRectWidth\tCustomRectHeight\tIcon\tDesc\tComment\r\n-";
  // Steps 1 to 3 lead from the home screen to the shop and back.
  void steps(const std::string& second) {
    fill(g_oTblGuide,
         std::string(header) +
             "\r\n1\t0\t2\tMajorCity.json\t1\tButton_Shop\t100\t150\t\t0\t0\t0\t0\t0\t0\t0\t1\tHi\t\r\n" +
             second + "\r\n3\t0\t3\tBattle.json\t1\tX\t0\t150\t\t0\t0\t0\t0\t0\t0\t0\t0\tX\t");
  }
  Widget* open(const std::string& file, const std::string& name, Vec2 place) {
    const auto window = make<Layout>();
    window->setContentSize({640, 960});
    window->setLayoutFile(file);
    const auto button = make<Button>();
    button->setContentSize({60, 20});
    button->setPosition(place);
    button->setTouchEnabled(true);
    button->setName(name);
    button->onTap([this] { ++clicks; });
    window->add(button);
    scenes->GetScene()->getUILayer()->add(window);
    built(file);
    return button;
  }
  void built(std::string file) {
    KXNotification::GetInstance()->PostNotification("NC_GUIDE_OPEN_JSON", file.data());
  }
  // Begins the second step, whose delay has passed.
  Widget* openShop(const std::string& row) {
    steps(row);
    settings().setInt("0_Ann", 2);
    guide->LoadLocalStep();
    Widget* const button = open("Shop.json", "Button_Buy", {300, 500});
    step(0.6f);
    return button;
  }

  SceneManager* scenes = SceneManager::GetInstance();
  GuideData* guide = nullptr;
  GuideLayer* layer = nullptr;
  int clicks = 0;
  const std::string tapStep = "2\t0\t2\tShop.json\t1\tButton_Buy\t500\t150\t\t0\t0\t0\t0\t0\t0\t0\t0\tBuy\t",
                    answerStep =
                        "2\t0\t2\tShop.json\t1\tButton_Buy\t500\t150\t\t0\t1040\t0\t0\t0\t0\t0\t0\tBuy\t",
                    placeStep = "2\t0\t2\tShop.json\t1\t\t500\t150\t\t0\t0\t1\t300\t500\t100\t40\t0\tBuy\t";
};

TEST_F(Guide, LeadsFromTheFirstPlaneThroughItsStepsAndEnds) {
  steps(tapStep);
  ASSERT_TRUE(guide->isRunning());
  built("Any.json");  // the introduction
  EXPECT_TRUE(layer->isVisible());
  EXPECT_EQ(guide->GetCurStepID(), 1);

  open("MajorCity.json", "Button_Shop", {100, 100});
  built("ZhuChengYinDaoChuFa");  // the home screen is bare
  tap({100, 100});
  EXPECT_EQ(clicks, 0) << "not before the delay has passed";
  step(0.2f);
  tap({400, 600});
  EXPECT_EQ(clicks, 0) << "only the target can be tapped";
  tap({125, 105});
  EXPECT_EQ(clicks, 1);
  EXPECT_EQ(guide->GetCurStepID(), 2);

  step(0.1f);
  open("Shop.json", "Button_Buy", {300, 500});
  step(0.6f);
  tap({310, 500});
  EXPECT_EQ(clicks, 2);
  EXPECT_FALSE(guide->isRunning()) << "the third step belongs to the battle";
  EXPECT_FALSE(layer->isVisible());
  tap({300, 500});
  EXPECT_EQ(clicks, 3);
  EXPECT_EQ(settings().getInt("0_Ann"), 3);
}

TEST_F(Guide, AStepMayWaitForAnAnswer) {
  openShop(answerStep);
  tap({300, 500});
  tap({300, 500});
  EXPECT_EQ(clicks, 1);
  EXPECT_EQ(guide->GetCurStepID(), 2);
  KXNotification::GetInstance()->PostNotification("NETWORK_RECONNECT");  // the answer is lost
  tap({300, 500});
  EXPECT_EQ(clicks, 2);
  guide->HandleNetCallback(1041);
  EXPECT_EQ(guide->GetCurStepID(), 2);
  guide->HandleNetCallback(1040);
  EXPECT_EQ(guide->GetCurStepID(), 3);
}

TEST_F(Guide, ATapThatSendsNothingShutsNobodyIn) {
  openShop(answerStep);
  tap({300, 500});
  step(1.9f);
  EXPECT_TRUE(layer->isVisible()) << "some windows ask late";
  NetCtrl::GetInstance()->SetAnswered(GMPKG_GUILD_INFO_REQ);
  EXPECT_FALSE(IsSettling(GMPKG_GUILD_INFO_REQ)) << "each tap is asked for";
  step(0.2f);
  EXPECT_FALSE(layer->isVisible());
  EXPECT_TRUE(IsSettling(GMPKG_GUILD_INFO_REQ)) << "a double tap counts once";
  tap({300, 500});
  EXPECT_EQ(clicks, 2) << "the window has the touches again";
  EXPECT_EQ(guide->GetCurStepID(), 2);

  built("Shop.json");
  step(0.6f);
  EXPECT_TRUE(layer->isVisible());
  const Requests requests;
  NetCtrl::GetInstance()->Send(tagGMPKG_GUILD_INFO_REQ{});
  tap({300, 500});
  step(3);
  EXPECT_TRUE(layer->isVisible()) << "the answer is on its way";
}

TEST_F(Guide, ATargetThatHasGoneLocksNobodyIn) {
  Widget* const button = openShop(tapStep);
  open("Other.json", "Button_Other", {300, 500});
  button->getParent()->remove();
  step(0.1f);
  tap({300, 500});
  EXPECT_FALSE(layer->isVisible());
  EXPECT_EQ(guide->GetCurStepID(), 2);
  tap({300, 500});
  EXPECT_EQ(clicks, 1);
}

TEST_F(Guide, AStepThatNamesNoTargetLocksNobodyIn) {
  openShop("2\t0\t2\tShop.json\t0\t\t500\t150\t\t0\t0\t0\t0\t0\t0\t0\t0\tBuy\t");
  EXPECT_FALSE(layer->isVisible());
}

TEST_F(Guide, GoesOnHoweverTheNewsAreClosed) {
  steps(tapStep);
  for (const bool byKey : {true, false}) {
    layer->StopGuide();
    make<NewGetWnd>()->Show();
    step(0.6f);
    EXPECT_FALSE(layer->isVisible());
    byKey ? OnBackKey() : tap({5, 5});
    EXPECT_TRUE(layer->isVisible()) << byKey;
  }
}

TEST_F(Guide, AFixedPlaceLetsTouchesThrough) {
  openShop(placeStep);
  open("Other.json", "Button_Other", {100, 100});
  step(0.6f);
  tap({100, 100});
  EXPECT_EQ(clicks, 1);
  EXPECT_EQ(guide->GetCurStepID(), 2);
  tap({310, 505});
  EXPECT_EQ(clicks, 2);
  EXPECT_EQ(guide->GetCurStepID(), 3);
}

TEST_F(Guide, AFeatureThatOpensBringsItsOwnSteps) {
  const std::string columns =
      "SystemID\tName\tOpenLevel\tOpenVIP\tOpenCond\tLevelUpShow\tIcon\tTipsStringID\tLevelUpStringID\t"
      "DailyShow\tDesc\tGuideStepID\r\n-\r\n";
  fill(g_oTblSystem, columns +
                         "1\tA\t10\t0\t1\t0\t0\t0\t0\t0\t\t0\r\n2\tB\t12\t0\t1\t0\t0\t0\t0\t0\t\t700\r\n"
                         "3\tC\t11\t0\t1\t0\t0\t0\t0\t0\t\t800");
  guide->StopGuide();
  guide->HandleLevelUp(12, 15);
  EXPECT_FALSE(guide->isRunning());
  guide->HandleLevelUp(9, 12);
  EXPECT_TRUE(guide->isRunning());
  EXPECT_EQ(guide->GetCurStepID(), 700);
  CGMPlayer::GetInstance()->m_nLevel = 12;
  guide->StartGuide();
  EXPECT_TRUE(guide->isRunning()) << "coming home ends no tutorial";
  guide->PrepareGuide();
  EXPECT_FALSE(guide->IsShown()) << "before its first step all taps pass";
}
}  // namespace
