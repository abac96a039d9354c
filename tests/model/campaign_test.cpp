/*
 * Feeds CampaignData with the server's messages and checks the progress, rewards and selection
 * that it derives from them. Two small tables define the chapters, and each message is laid over
 * them by position: the n-th entry of a chapter is the n-th campaign in its row. Normal, elite and
 * difficult campaigns are separate lists, so a message for one must leave the others alone.
 * Requests that the code sends are collected, and a test counts, inspects or answers them. The
 * last test checks the layouts of map points, which need no messages.
 */
#include "model/campaign_data.h"

#include "model/camp_line_data.h"
#include "net/notification.h"
#include "support/model.h"
#include "tables/campaign_tables.h"
#include "ui/scene_manager.h"

namespace {
struct Campaign : ModelTest {
  CampaignData& data = *CampaignData::GetInstance();

  Campaign() {
    // A dash repeats the type above it. Chapter 3 opens at level 90, which lets a test offer a
    // chapter that the player can't enter yet.
    rows(g_oTblChapter, "TypeID ChapterID OpenLv Campaigns",
         {"1 1 1 101|102|103", "- 2 5 104|105", "- 3 90 106", "10 1 1 901", "2 1 1 501|502"});
    // The last column lists pairs of VIP level and plays a day, separated by bars.
    rows(g_oTblCampaign, "CampaignID TypeID ChapterID DailyLimit",
         {"101 1 1 0;5|3;8|6;10", "102 1 1 2;5|4;8", "103 1 1 -", "104 1 2 -", "105 1 2 -", "106 1 3 -"});
  }
  // A chapter by the stars of its campaigns.
  static tagGMDT_CHAPTER chapter(int id, const std::vector<int>& stars, std::vector<Byte> drawn = {}) {
    tagGMDT_CHAPTER chapter;
    chapter.m_nChapter = Byte(id);
    chapter.m_oVecRewardDraw = std::move(drawn);
    // The low three bits hold the stars and the bits above them the plays bought: 0x48 is 9 * 8,
    // so each campaign starts with 9 bought. The 4 is the number of plays used.
    for (const int star : stars) chapter.m_oVecCampaign.push_back({Byte(star | 0x48), 4});
    return chapter;
  }
};

TEST_F(Campaign, ListsThatAreBehindAreAskedFor) {
  data.UpdateDifficultCampaignBag({{chapter(1, {3})}});
  // The elite list is never filled, so one request goes out in each case. A second one follows if
  // the normal list is behind: 102 has a star, but 103 isn't there. With 102 still unbeaten, or
  // the chapter complete, nothing is missing.
  const struct {
    std::vector<int> stars;
    bool fresh;
  } cases[] = {{{3, 0}, true}, {{3, 1}, false}, {{3, 3, 3}, true}, {{}, false}};
  for (const auto& [stars, fresh] : cases) {
    data.UpdateCampaignBag({{chapter(1, stars)}});
    data.IsValidData();
    EXPECT_EQ(requests.take().size(), fresh ? 1u : 2u) << stars.size();
    EXPECT_EQ(requests.last<tagGMPKG_CAMP_BAG_REQ>().m_nChapterKind, CampaignData::kElite);
  }
  EXPECT_EQ(lines.back(), "campagin jingying data is dirty, requesting new data");
}

TEST_F(Campaign, AReconnectAsksOnce) {
  KXNotification& center = *KXNotification::GetInstance();
  data.UpdateCampaignBag({{chapter(1, {0})}});
  center.PostNotification("NETWORK_DISCONNECT");
  // The disconnect has emptied the lists. The first reconnect asks for all three, the second for
  // none.
  EXPECT_EQ(data.GetLastChapter(CampaignData::kNormal), 0);
  center.PostNotification("NETWORK_RECONNECT");
  center.PostNotification("NETWORK_RECONNECT");
  EXPECT_EQ(requests.take().size(), 3u);
  // The instance must sign off from the notifications when it ends, or the next one would reach a
  // destroyed object.
  CampaignData::DestroyInstance();
  center.PostNotification("NETWORK_RECONNECT");
  EXPECT_THAT(requests.take(), IsEmpty());
}

TEST_F(Campaign, TheSelectionStaysWithinANewList) {
  data.setSelectChapter(5);
  data.setSelectCheckPoint(3);
  // A difficult list doesn't affect the selection. The normal one below has only two chapters, so
  // chapter 5 and check point 3 both fall back to 1.
  data.UpdateDifficultCampaignBag({{chapter(1, {3})}});
  EXPECT_EQ(data.getSelectChapter(), 5);
  data.UpdateCampaignBag({{chapter(1, {3, 3}), chapter(2, {1})}});
  EXPECT_EQ(data.getSelectChapter(), 1);
  EXPECT_EQ(data.getSelectCheckPoint(), 1);
  EXPECT_TRUE(data.getCampMainWndDirty());
}

TEST_F(Campaign, AWinKeepsTheBestStars) {
  data.UpdateCampaignBag({{chapter(1, {3, 1})}});
  const auto win = [&](int campaign, int stars) {
    tagGMPKG_CAMP_RESULT_ACK answer;
    // The stage carries the campaign's id from the table, not its position in the chapter.
    answer.m_oOk = {.m_nOutcome = 1, .m_nChapterKind = 1, .m_nChapter = 1, .m_nStage = Word(campaign)};
    answer.m_oOk.m_oWin.m_nStar = Byte(stars);
    answer.m_oOk.m_oWin.m_nUsed = 9;
    data.UpdateCampResult(answer);
    return data.getNewStarObtained();
  };
  // 101 already has 3 stars, so a win with 2 gains none and lowers nothing. 102 rises from 1 to 3,
  // a gain of 2.
  EXPECT_EQ(win(101, 2), 0);
  EXPECT_EQ(win(102, 3), 2);
  // Refers into the stored list, so it stays usable only as long as the later wins add no entry
  // there.
  const tagGMDT_CAMPAIGN& second = *data.GetCampaignByID(2, 1, 1);
  EXPECT_EQ(second.GetStar(), 3);
  EXPECT_EQ(second.GetBought(), 9);
  EXPECT_EQ(second.m_nUsed, 9);
  EXPECT_EQ(data.GetChapterStars(1, 1), 6);
  win(103, 3);  // not opened yet
  win(999, 3);  // unknown
  // A new day resets the plays used, but not those bought.
  data.UpdateDayPassNtf();
  EXPECT_EQ(second.m_nUsed, 0);
  EXPECT_EQ(second.GetBought(), 9);
}

TEST_F(Campaign, TenStarsOpenAChest) {
  const std::vector<int> stars30(10, 3);
  std::vector<int> stars29 = stars30;
  stars29.back() = 2;
  // The drawn chests are bits: 3 means the first two, 7 all three. Each chest takes ten more
  // stars, so the third needs 30 and 29 are not enough. With none drawn, 3 + 3 + 3 + 1 = 10 stars
  // are just enough for the first.
  const struct {
    std::vector<int> stars;
    std::vector<Byte> drawn;
    bool waits;
  } cases[] = {{stars29, {3}, false},
               {stars30, {3}, true},
               {stars30, {7}, false},
               {{3, 3, 3, 1}, {}, true},
               {{3}, {}, false}};
  for (const auto& [stars, drawn, waits] : cases) {
    data.UpdateDifficultCampaignBag({{chapter(1, stars, drawn)}});
    EXPECT_EQ(data.HasChestToDraw(1, 10), waits);
    EXPECT_EQ(data.HasCampaignRedPoint(), waits);
    EXPECT_FALSE(data.HasChestToDraw(1, 1));
  }
}

TEST_F(Campaign, ADrawnChestTellsWhoAskedForIt) {
  data.UpdateCampaignBag({{chapter(1, std::vector<int>(10, 3), {3})}});
  int items = 0;
  data.RequestReward(2, [&](const auto& list) {
    items += int(list.size());
    // Replaces the callback while it is running. The second answer then meets an empty one, so the
    // items stay at 2.
    data.RequestReward(3, {});  // in its place
  });
  tagGMPKG_CAMP_CHAPTER_REWARD_ACK answer;
  answer.m_oOk = {1, 1, 2, {{7, 1}, {8, 1}}};
  data.UpdateGMPKG_CAMP_CHAPTER_REWARD_ACK(answer);
  // Chests count from 0 with eight to a byte. Chest 2 turns the stored 3 into 7, and chest 12 is
  // bit 4 of the second byte, 16, so the list has to grow.
  answer.m_oOk.m_nChest = 12;
  data.UpdateGMPKG_CAMP_CHAPTER_REWARD_ACK(answer);
  EXPECT_EQ(items, 2);
  EXPECT_FALSE(data.HasChestToDraw(1, 1));
  EXPECT_THAT(data.GetChapterByTypeAndID(1, 1)->m_oVecRewardDraw, ElementsAre(7, 16));
}

TEST_F(Campaign, BoughtPlaysReplaceTheEntry) {
  data.UpdateCampaignBag({{chapter(1, {3}), chapter(2, {3, 1})}});
  tagGMPKG_CAMP_BUYCOUNT_ACK answer;
  // 0x13 is 2 * 8 + 3, so 2 plays bought and 3 stars. The entry of 105 is replaced as a whole, its
  // neighbours keep their 9.
  answer.m_oOk = {1, 2, 105, {0x13, 1}};
  data.UpdateGMPKG_CAMP_BUYCOUNT_ACK(answer);
  EXPECT_EQ(data.GetCampaignByID(2, 2, 1)->GetBought(), 2);
  EXPECT_EQ(data.GetCampaignByID(1, 2, 1)->GetBought(), 9);
}

TEST_F(Campaign, KnowsHowFarThePlayerIs) {
  data.UpdateCampaignBag({{chapter(1, {3, 3, 3}), chapter(2, {0})}});
  EXPECT_EQ(data.GetLastCampaign(1), 104);
  EXPECT_EQ(data.GetAllStars(1), 9);
  EXPECT_TRUE(data.CheckCampaignIsPassed(103));
  EXPECT_FALSE(data.CheckCampaignIsPassed(104));
  EXPECT_FALSE(data.CheckCampaignIsPassed(105));
  EXPECT_FALSE(data.CheckCampaignIsPassed(777));
  // Open but without a star, 104 can't be jumped to yet. One star is enough to allow it.
  EXPECT_FALSE(data.SetJumpToCampaign(104));
  data.UpdateStarsByType(2, 104, 1, 1);
  EXPECT_TRUE(data.SetJumpToCampaign(104));
  EXPECT_EQ(data.getSelectChapter(), 2);
  EXPECT_EQ(data.GetSelectCampaignID(), 104);
  EXPECT_EQ(data.GetSelectCampainStars(), 1);
  // Type 1 has three chapters in the table, so the fourth has no row to take a campaign from, and
  // the result is 0.
  data.UpdateCampaignBag({std::vector(4, chapter(1, {3}))});  // more than the table has
  EXPECT_EQ(data.GetLastCampaign(1), 0);
}

TEST_F(Campaign, NewChaptersAreSelectedOutsideOfHome) {
  player.m_nLevel = 10;
  data.UpdateChapterByGMPKG_CAMP_CHAPTERACTIVE_NTF({1, chapter(2, {0})});
  EXPECT_EQ(data.getSelectChapter(), 2);
  // The chapter is remembered as newly opened, but at level 10 it isn't selected. Type 5 is
  // unknown and changes neither value.
  data.UpdateChapterByGMPKG_CAMP_CHAPTERACTIVE_NTF({1, chapter(3, {0})});  // for level 90
  data.UpdateChapterByGMPKG_CAMP_CHAPTERACTIVE_NTF({5, chapter(1, {0})});
  EXPECT_EQ(data.getSelectChapter(), 2);
  EXPECT_EQ(data.getNewChapterOpen(), 3);
  data.UpdateCampaignByGMPKG_CAMP_CAMPACTIVE_NTF({1, 2, 105, {0, 0}});
  EXPECT_NE(data.GetCampaignByID(2, 2, 1), nullptr);
  EXPECT_EQ(data.getNewCampOpen(), 105);
}

TEST_F(Campaign, PlaysADayDependOnTheVipLevel) {
  // The last pair whose VIP level is reached counts: 101 gives 5 below level 3, 8 from 3 and 10
  // from 6. Below the first pair, its value still holds, as 102 shows at level 0. A campaign
  // without a limit and a check point that doesn't exist give 0.
  const struct {
    int checkPoint, vip, plays;
  } cases[] = {{1, 2, 5}, {1, 3, 8}, {1, 5, 8}, {1, 15, 10}, {2, 0, 5}, {3, 1, 0}, {9, 1, 0}};
  for (const auto& [checkPoint, vip, plays] : cases) {
    data.setSelectCheckPoint(Word(checkPoint));
    player.m_nVipLevel = Byte(vip);
    EXPECT_EQ(data.CalcSelectPlayCountLimit(), plays) << checkPoint << " " << vip;
  }
}

TEST_F(Campaign, ABattleBeginsWhenTheServerAgrees) {
  SceneManager::GetInstance()->DirectGotoScene(kSceneHome);
  data.setSelectCheckPoint(2);
  // The refusal comes first, because the agreement sets the campaign and the target scene, which
  // would hide a wrong reaction to an error.
  for (const int result : {5, 0}) {
    data.BeginBattle();
    requests.take();
    EXPECT_EQ(requests.last<tagGMPKG_CAMP_BEGIN_REQ>().m_nStage, 102);
    EXPECT_TRUE(requests.answer<tagGMPKG_CAMP_BEGIN_REQ>(tagGMPKG_CAMP_BEGIN_ACK{{.m_nResult = result}}));
    EXPECT_EQ(BattleData::GetInstance()->getCampaignID(), result ? 0 : 102);
    EXPECT_EQ(SceneManager::GetInstance()->GetTargetType() == kSceneBattle, result == 0);
  }
}

TEST_F(Campaign, RemembersCardsAndLadderPoints) {
  data.SetDrawed(5);
  data.SetDrawed(6);
  EXPECT_TRUE(data.GetDrawed(5));
  EXPECT_FALSE(data.GetDrawed(6));
  std::vector<engine::Vec2> points{{1, 1}, {2, 2}, {3, 3}, {4, 4}};
  data.SaveLadderPos(points, 3);
  // Three points were saved and five are asked for: the vector grows to five, and the old fourth
  // point is overwritten with zero.
  data.LoadLadderPos(points, 5);
  ASSERT_EQ(points.size(), 5u);
  EXPECT_EQ(points[2].x, 3);
  EXPECT_EQ(points[3].x, 0);
}

TEST(CampLines, LayoutsTakeTurns) {
  const CampLineData& lines = *CampLineData::GetInstance();
  // Chapters nine apart share a layout, as 1 and 10 do, and 0 is treated like 9. Ladders 0, 3 and
  // 6 share theirs in the same way.
  const std::pair<int, int> chapters[] = {{0, 119}, {1, 90}, {9, 119}, {10, 90}, {18, 119}};
  for (const auto& [chapter, x] : chapters) EXPECT_EQ(lines.GetPointPosByChapterID(Word(chapter))[0].x, x);
  const std::pair<int, int> ladders[] = {{0, 99}, {3, 99}, {4, 529}, {6, 99}};
  for (const auto& [ladder, x] : ladders) EXPECT_EQ(lines.GetPointPosBySkyLadderID(Word(ladder))[0].x, x);
  // Must come last, since lines refers to this instance.
  CampLineData::DestroyInstance();
}
}  // namespace
