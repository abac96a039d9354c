// The heart of the game as the host plays it: sample rows, layouts, models and server, and a finger.
#include "battle/battle_data.h"
#include "battle/results/choose_card_wnd.h"
#include "battle/results/win_wnd.h"
#include "battle/scenario/scenario.h"
#include "features/common/shortcuts.h"
#include "home/main_ui_layer.h"
#include "host/samples/routes.h"
#include "model/camp_line_data.h"
#include "model/campaign_data.h"
#include "support/pilot.h"
#include "support/sample_game.h"

namespace {
using namespace engine;

struct Road : SampleGame {
  // Whatever lies above it gets the touch instead.
  void touch(const Ui& widget) {
    ASSERT_TRUE(widget);
    events().setDelayedTouches(false);
    tap(widget.Get()->worldPoint(widget.Get()->getCenter()));
    step(1.5f);
  }
  template <class Wnd>
  static Ui overBattle() {
    for (const auto& child : BattleData::GetInstance()->Scene->getChildren()) {
      if (dynamic_cast<Wnd*>(child.get())) return child.get();
    }
    return {};
  }
};

TEST_F(Road, FromHomeThroughAStageAndBack) {
  CampaignData& campaign = *CampaignData::GetInstance();
  touch(Ui(home().getMainUILayer())["Button_Adventure"]);
  const auto map = [] { return Ui(FindWnd(kDialogCampaign))["Panel_Chapter"]; };
  ASSERT_EQ(campaign.getSelectChapter(), 2);
  ASSERT_EQ(campaign.GetLastCheckPoint(CampaignData::kNormal), 4u);
  const auto stars = campaign.GetChapterStars(2, CampaignData::kNormal);
  const auto gold = player().m_nGold;

  tap(map().Get()->worldPoint(CampLineData::GetInstance()->GetPointPosByChapterID(2)[3]));
  step(1.5f);
  touch(Ui(FindWnd(kDialogCampaignPrepare))["Button_Chuji"]);
  ASSERT_TRUE(reaches(kSceneBattle));
  EXPECT_EQ(BattleData::GetInstance()->getCampaignID(), 114);
  Pilot pilot;
  for (int frame = 0; frame < 120 * 60 && !overBattle<BattleWinWnd>(); ++frame) {
    pilot.fly();
    step(1 / 60.f);
  }
  ASSERT_TRUE(overBattle<BattleWinWnd>()) << testing::PrintToString(lines);

  step(1.5f);
  touch(overBattle<BattleWinWnd>()["Image_Text_Click"]);
  const Ui cards = overBattle<ChooseCardWnd>();
  touch(cards["Panel_Icon_Shape_Card1"]);
  touch(cards["Panel_Icon_Shape_Card5"]);
  touch(cards["Button_Tips_Confirm"]);
  ASSERT_TRUE(reaches(kSceneHome));
  step(3);

  EXPECT_EQ(home().GetTopDialog(), FindWnd(kDialogCampaign));
  EXPECT_EQ(map()["Label_Star_Number"].As<Text>()->getString(), Format("%d/30", stars + 3));
  EXPECT_EQ(campaign.GetLastCheckPoint(CampaignData::kNormal), 5u);
  EXPECT_EQ(player().m_oStaminaBag.m_nStamina, 90);
  EXPECT_GT(player().m_nGold, gold);
  EXPECT_EQ(player().m_nGold, services->server->account.m_nGold);
  for (const std::string& line : lines) EXPECT_FALSE(line.starts_with("sample row")) << line;
}

TEST_F(Road, APlaneThatNobodySteersFallsAndIsRevived) {
  FollowRoute({SampleBattles()[0].steps});
  ASSERT_TRUE(reaches(kSceneBattle));
  const auto lost = [] { return Core().IsReal() && Core().GetGameResult() == kLost; };
  for (int second = 0; second < 90 && !lost(); ++second) step(1);
  ASSERT_TRUE(lost());
  step(1);
  const int diamonds = player().m_nDiamond;
  auto* const revive = Ui(director().getScene())["Button_Tips_Confirm"].As<Widget>();
  ASSERT_TRUE(revive);
  revive->click();
  step(3);
  EXPECT_EQ(Core().GetGameResult(), kNoResult);
  ASSERT_TRUE(Core().GetHero());
  EXPECT_GT(Core().GetHero()->GetBlood(), 0);
  EXPECT_EQ(player().m_nDiamond, diamonds - 20);
}
}  // namespace
