#include "features/boss/full_boss_data.h"
#include "features/boss/full_boss_win_wnd.h"
#include "features/common/shortcuts.h"
#include "net/notification.h"
#include "support/mode_test.h"
#include "tables/campaign_tables.h"
#include "tables/shop_tables.h"

namespace {
struct WorldBoss : ModeTest {
  WorldBoss() {
    texts({"4000317 %d", "4000320", "1000567"});
    rows(g_oTblParam, "ParamID Value", {"292 1", "298 2", "295 10"});
    rows(g_oTblRefresh, "Type Times Cost1", {"1 0 3;0", "1 1 3;0", "1 2 3;0", "1 3 3;50", "2 0 3;80"});
  }
  void open(tagGMPKG_FULL_BOSS_DATA_ACK bag = {}) {
    OpenDialog(kDialogFullBoss);
    serve(bag);
    requests.take();
  }
  void ranking(const char* notice, std::string json) {
    KXNotification::GetInstance()->PostNotification(notice, json.data());
    step(0.2f);
  }
  FullBossData& boss = *FullBossData::GetInstance();
};

TEST_F(WorldBoss, TheSchedule) {
  const struct {
    int day, hour, minute;
    bool open;
    FullBossData::Phase phase;
    Dword left;
  } cases[] = {{14, 8, 59, false, FullBossData::Sniping, 5 * 3600 + 60},
               {14, 9, 0, true, FullBossData::Sniping, 5 * 3600},
               {15, 14, 0, false, FullBossData::Attack, 8 * 3600},
               {16, 22, 30, true, FullBossData::Attack, 0},
               {16, 23, 30, true, FullBossData::Gone, 0},
               {18, 5, 59, false, FullBossData::Gone, 0}};
  for (const auto& now : cases) {
    setClock(now.day, now.hour, now.minute);
    EXPECT_EQ(std::tuple(boss.IsOpen(), boss.GetPhase(), boss.GetSecondsLeft()),
              std::tuple(now.open, now.phase, now.left))
        << now.day << " " << now.hour;
  }
}

TEST_F(WorldBoss, OneSnipeAtATimeUntilTheBossComes) {
  setClock(14, 13, 59, 55);
  open({.m_nSniped = 1, .m_nSnipeValue = 80});
  EXPECT_EQ(text(top()["Label_ServerBoss_Cishu"]), "4000317 2");
  EXPECT_EQ(text(top()["Panel_ServerBoss_Buzai"]["Label_ServerBoss_Top_Text2"]), "5.0");
  press(top()["Button_Tips_Confirm"]);
  press(top()["Button_Tips_Confirm"]);
  asked({GMPKG_FULL_BOSS_JUJI_REQ});
  refuse<tagGMPKG_FULL_BOSS_JUJI_ACK>();
  press(top()["Button_Tips_Confirm"]);
  asked({GMPKG_FULL_BOSS_JUJI_REQ});
  requests.reconnect();
  step(0.1f);
  requests.take();
  press(top()["Button_Tips_Confirm"]);
  asked({GMPKG_FULL_BOSS_JUJI_REQ});
  serve(tagGMPKG_FULL_BOSS_JUJI_ACK{});
  step(6);
  EXPECT_EQ(text(top()["Image_Diamond"]["Label_ServerBoss_Diamond_Num"]), "80");
}

TEST_F(WorldBoss, AnAttackBeginsWithoutDamage) {
  rows(g_oTblFullBoss, "WDay CampaignID", {"2 700"});
  setClock(14, 15);
  open();
  boss.AddDamage(5);
  press(top()["Button_Tips_Confirm"]);
  serve(tagGMPKG_FULL_BOSS_ATTACK_START_ACK{.m_nDay = 2});
  EXPECT_TRUE(goesToBattle() && battle().getFullBossFlag());
  EXPECT_EQ(battle().getCampaignID(), 700);
  boss.AddDamage(0x102);
  EXPECT_THAT(boss.GetDamageBytes(), ElementsAre(2, 1, 0, 0, 0, 0, 0, 0));
}

TEST_F(WorldBoss, AnAttackBeginsAlsoForWhoHasLeftMeanwhile) {
  rows(g_oTblFullBoss, "WDay CampaignID", {"2 700"});
  setClock(14, 15);
  open();
  press(top()["Button_Tips_Confirm"]);
  home().PopTopDialog();
  step(1);
  serve(tagGMPKG_FULL_BOSS_ATTACK_START_ACK{.m_nDay = 2});
  EXPECT_TRUE(goesToBattle() && battle().getFullBossFlag());
}

TEST_F(WorldBoss, TheRankingKeepsWholeRowsAndOpensItsPage) {
  setClock(14, 15);
  open();
  ranking("NC_HTTP_FULL_BOSS_RANK", R"({"ret":-1,"data":{"list":[]}})");
  ranking("NC_HTTP_FULL_BOSS_RANK", R"({"ret":0,"data":{"list":{}}})");
  EXPECT_TRUE(seen(top()["Button_Active"]));
  ranking("NC_HTTP_FULL_BOSS_RANK", R"({"ret":0,"data":{"my":{"rank":0,"damage":"9"},"list":[
    {"server_id":"1","server_name":"s","role_id":"2","role_name":"Ann","rank":4,"damage":"77"},
    {"server_id":"1","server_name":"s","role_id":"3","rank":5},
    {"server_id":"1","server_name":"s","role_id":"4","role_name":"Bob","rank":-1}]}})");
  EXPECT_FALSE(seen(top()["Button_Active"]));
  EXPECT_THAT(allTexts(top(), "Label_Damage_Num"), ElementsAre("77"));
  EXPECT_THAT(allTexts(top(), "Label_My_Rank_Num"), ElementsAre("1000567"));
  EXPECT_THAT(allTexts(top(), "Label_My_Damage_Num"), ElementsAre("0"));
}

TEST_F(WorldBoss, RewardsComeClaimableLockedTaken) {
  rows(g_oTblFullBossReward, "ID Title DamageReq", {"1 taken 100", "2 locked 2000", "3 due 500"});
  setClock(14, 15);
  open({.m_nTotalDamage = 1000, .m_oVecDamageReward = {1}});
  ranking("NC_HTTP_FULL_BOSS_REWARD", R"({"ret":0,"data":{"list":[]}})");
  EXPECT_EQ(allTexts(top(), "Label_Receive_Conditon").at(0), "due");
  press(all(top(), "Panel_Receive_State2").at(0)["Button_Tips_Confirm"]);
  EXPECT_THAT(sent<tagGMPKG_FULL_BOSS_REWARD_REQ>().m_oVecID, ElementsAre(3));
  serve(tagGMPKG_FULL_BOSS_REWARD_ACK{.m_oVecDamageReward = {1, 3}});
  EXPECT_THAT(boss.GetRewards(FullBossData::Taken), ElementsAre(1, 3));
}

TEST_F(WorldBoss, TheResultSumsItsRewards) {
  boss.GetData().m_nDiamondInspired = 3;
  boss.AddDamage(10000);
  const auto wnd = engine::make<normal_scene_ui::FullBossWinWnd>();
  wnd->InitWnd(nullptr);
  wnd->UpdateByEndAck({.m_nDamage = 12000, .m_oVecTotalRewardItem = {{1, 100}, {9, 9}, {1, 50}}});
  const Ui result = wnd.get();
  EXPECT_EQ(text(result["Panel_Reward"]["AtlasLabel_Attribute3"]), "150");
  EXPECT_EQ(text(result["Panel_Diamond"]["Label_Increase_Num3"]), "+30%");
  EXPECT_EQ(text(result["Label_Damage_Increase"]), "2000");
}
}  // namespace
