// What both towers share, played in each.
#include <array>

#include "features/campaign/screen_test.h"
#include "features/tower/boss_tower_data.h"
#include "features/tower/tower_wnds.h"
#include "features/yuanli/yuan_li_data.h"
#include "net/packets/daily.h"
#include "net/packets/tower.h"
#include "tables/welfare_tables.h"

namespace {

// On floor 2 of three, before a chest; then come monsters. The parameter: the YuanLi tower.
struct Towers : ModeScreenTest, testing::WithParamInterface<bool> {
  const bool yuanLi = GetParam();
  Tower& tower = yuanLi ? static_cast<Tower&>(*YuanLiData::GetInstance()) : *BossTowerData::GetInstance();
  tagGMDT_BOSSTOWER_BAG bag{.m_nBestFloor = 2,
                            .m_nFloor = 2,
                            .m_nPosition = 1,
                            .m_oVecCamps = {{0, 0}, {0, 71}, {0, 72}, {0, 73}, {1, 75}}};

  Towers() {
    for (tables::TableBase* table : std::array<tables::TableBase*, 2>{&g_oTblBossTower, &g_oTblYuanLiTower})
      rows(*table, "FloorID CombatPointReq BuffAttr3 BuffAOEResist BuffCost BuffDesc",
           {"1 0 - - - -", "2 100 5;2.5|6;2.5 0|0|40 10|20 a|b|c$$d|e|f|g", "3 0 - - - -"});
    rows(g_oTblVipRight, "Vip BossTowerReset", {"0 2"});
    rows(g_oTblBossTowerReset, "Times Price", {"2 50"});
    rows(g_oTblYuanLiTowerReset, "Times Price", {"2 50"});
    texts("1000045 1000046:%d 1000132 1000220 1000222 1000223 1000225 1000229 4000156");
    player.SetCombatPointFromServer(100);
  }

  // The YuanLi tower's packets have the same numbers, 2000 higher.
  bool isAsked(Word request) {
    return std::ranges::count(requests.take(), yuanLi ? request + 2000 : request) > 0;
  }
  template <class Boss, class YuanLi>
  void replyEither(const auto& fill, float seconds = 0.1f) {
    const auto send = [&](auto answer) {
      fill(answer);
      reply(answer, seconds);
    };
    yuanLi ? send(YuanLi()) : send(Boss());
  }
  Ui openTower() {
    OpenDialog(tower.GetKind().mainWnd);
    replyEither<tagGMPKG_BOSSTOWER_BAG_ACK, tagGMPKG_YUANLITOWER_BAG_ACK>(
        [&](auto& r) { static_cast<tagGMDT_BOSSTOWER_BAG&>(r.m_oTowerBag) = bag; }, 1.5f);
    return FindWnd(tower.GetKind().mainWnd);
  }
  void found(Byte position) {
    replyEither<tagGMPKG_BOSSTOWER_EXPLORE_ACK, tagGMPKG_YUANLITOWER_EXPLORE_ACK>(
        [&](auto& r) {
          r.m_oOk.m_nPosition = position;
          r.m_oOk.m_nState = 1;
        },
        1.5f);
  }
  void start(Int result) {
    replyEither<tagGMPKG_BOSSTOWER_START_BATTLE_ACK, tagGMPKG_YUANLITOWER_START_BATTLE_ACK>(
        [&](auto& r) {
          r.m_nResult = result;
          r.m_oOk.m_oPropBag.m_oVecProps = {{5, 10}};
        },
        result ? 0.1f : 0);
  }
  void end(Int result) {
    tower.EndBattle();
    replyEither<tagGMPKG_BOSSTOWER_ENDBATTLE_ACK, tagGMPKG_YUANLITOWER_ENDBATTLE_ACK>(
        [&](auto& r) {
          r.m_nResult = result;
          r.m_oOk.m_nPosition = 3;
          r.m_oOk.m_oItemChange = change(9);
        },
        0);
  }
  int quitReason() {
    if (!isAsked(GMPKG_BOSSTOWER_QUITBATTLE_REQ)) return -1;
    return yuanLi ? requests.last<tagGMPKG_YUANLITOWER_QUITBATTLE_REQ>().m_nMode
                  : requests.last<tagGMPKG_BOSSTOWER_QUITBATTLE_REQ>().m_nMode;
  }
};
INSTANTIATE_TEST_SUITE_P(Both, Towers, testing::Bool());

TEST_P(Towers, CampAfterCampIsSearchedAndThenOpenedOrFought) {
  const Ui wnd = openTower(), area = wnd["Panel_Touch"],
           hint = wnd[yuanLi ? "Label_tip" : "Label_Reminder_Message"];
  EXPECT_EQ(text(hint), "1000220");
  EXPECT_TRUE(player.m_oStatFlags.m_nFlag[tower.GetKind().resetFlag]);
  press(area);
  ASSERT_TRUE(isAsked(GMPKG_BOSSTOWER_EXPLORE_REQ));
  found(1);
  EXPECT_EQ(text(hint), "1000222");
  press(area);
  replyEither<tagGMPKG_BOSSTOWER_GETREWARD_ACK, tagGMPKG_YUANLITOWER_GETREWARD_ACK>(
      [](auto& r) {
        r.m_oOk.m_nPosition = 2;
        r.m_oOk.m_oItemChange = change(8);
      },
      2.1f);
  EXPECT_EQ(items(), 8);
  press(area);
  found(2);
  EXPECT_EQ(text(hint), "1000223");
  press(area);
  start(5);
  ASSERT_TRUE(isAsked(GMPKG_BOSSTOWER_START_BATTLE_REQ));
  press(area);
  ASSERT_TRUE(isAsked(GMPKG_BOSSTOWER_START_BATTLE_REQ)) << "after a refusal the player may try again";
  start(0);
  EXPECT_EQ(battle().getCampaignID(), 71);
  EXPECT_EQ(battle().getYuanLiTowerFlag(), yuanLi);
  EXPECT_EQ(battle().getBossTowerFlag(), !yuanLi);
}

TEST_P(Towers, ARefusedBagLeavesNoWindow) {
  OpenDialog(tower.GetKind().mainWnd);
  replyEither<tagGMPKG_BOSSTOWER_BAG_ACK, tagGMPKG_YUANLITOWER_BAG_ACK>([](auto& r) { r.m_nResult = 1; });
  EXPECT_EQ(topType(), 0);
  EXPECT_FALSE(FindWnd(tower.GetKind().mainWnd));
}

TEST_P(Towers, TheBuffGoesIntoTheBattlesProperties) {
  tower.m_oBag = bag;
  tower.m_oBag.m_nBuff = 3;
  tower.StartBattle();
  start(0);
  const auto props = [&] {
    std::map<int, int> values;
    for (const auto [prop, value] : battle().GetPropBag()) values[prop] = value;
    return values;
  };
  const auto buffed = props();
  battle().SetPropBag({{{5, 12}, {6, 2}}});
  EXPECT_EQ(buffed, props());
  EXPECT_EQ(battle().getAOEResistNum(), 40);
}

TEST_P(Towers, TheBattleIsLeftWhateverTheServerSays) {
  end(401);
  EXPECT_EQ(quitReason(), 3);
  end(400);
  EXPECT_EQ(quitReason(), -1);
  EXPECT_FALSE(tower.TakeBattleReward());
  dialog("Common_Window_Yes.json")["Button_Tips_Confirm"].As<engine::Widget>()->click();
  EXPECT_EQ(quitReason(), 0);
  end(0);
  EXPECT_EQ(quitReason(), 0);
  EXPECT_EQ(items(), 9);
  EXPECT_TRUE(tower.TakeBattleReward());
  EXPECT_FALSE(tower.TakeBattleReward());
}

TEST_P(Towers, ASearchThatWasLostCanBeMadeAgain) {
  const Ui area = openTower()["Panel_Touch"];
  for (int search = 0; search < 2; ++search) {
    press(area);
    step(5);
    EXPECT_TRUE(isAsked(GMPKG_BOSSTOWER_EXPLORE_REQ));
    requests.reconnect();
    step(0.1f);
    replyEither<tagGMPKG_BOSSTOWER_BAG_ACK, tagGMPKG_YUANLITOWER_BAG_ACK>(
        [&](auto& r) { static_cast<tagGMDT_BOSSTOWER_BAG&>(r.m_oTowerBag) = bag; });
  }
}

TEST_P(Towers, TheFirstResetIsFreeAndNoneIsMadeOnTheFirstFloor) {
  const Ui reset = openTower()[yuanLi ? "Button_reset" : "Button_Chongzhi"];
  for (const auto& [made, diamonds, goes] : {std::tuple{0, 0, true}, {1, 49, false}, {1, 50, true}}) {
    tower.m_oBag.m_nReset = Byte(made);
    player.m_nDiamond = diamonds;
    press(reset);
    press(question()["Button_Tips_Confirm"]);
    EXPECT_EQ(isAsked(GMPKG_BOSSTOWER_RESET_REQ), goes) << made << " " << diamonds;
    replyEither<tagGMPKG_BOSSTOWER_RESET_ACK, tagGMPKG_YUANLITOWER_RESET_ACK>(
        [](auto& r) { r.m_nResult = 1; });
  }
  tower.m_oBag.m_nFloor = 1;
  press(reset);
  EXPECT_EQ(toast(), "4000156");
  tower.m_oBag.m_nReset = 3;
  press(reset);
  EXPECT_EQ(toast(), "1000225") << "more than allowed, as after a lost VIP level";
}

TEST_P(Towers, TheMarkerSpinsToTheNewBuff) {
  EXPECT_EQ(TowerBossWnd::GetSpinSteps(2, 2), 18);
  EXPECT_EQ(TowerBossWnd::GetSpinSteps(5, 1), 14);
  tower.m_oBag = bag;
  tower.m_oBag.m_nRefreshed = 1;
  player.m_nDiamond = 20;
  const Ui card = open(tower.GetKind().bossWnd);
  press(card["Button_Refresh"]);
  replyEither<tagGMPKG_BOSSTOWER_REFRESH_BUFF_ACK, tagGMPKG_YUANLITOWER_REFRESH_BUFF_ACK>(
      [](auto& r) {
        r.m_oOk.m_nBuff = 3;
        r.m_oOk.m_nRefreshed = 2;
      },
      1);
  press(card["Button_Chuji"], 4);
  EXPECT_FALSE(isAsked(GMPKG_BOSSTOWER_START_BATTLE_REQ)) << "it was still spinning";
  EXPECT_EQ(text(card["Label_State_Desc1"]) + text(card["Label_State_Desc2"]), "cd");
  EXPECT_FALSE(card["Button_Refresh"].As<engine::Widget>()->isEnabled());
  player.SetCombatPointFromServer(99);
  press(card["Button_Chuji"]);
  EXPECT_FALSE(isAsked(GMPKG_BOSSTOWER_START_BATTLE_REQ));
  player.SetCombatPointFromServer(100);
  press(card["Button_Chuji"]);
  EXPECT_TRUE(isAsked(GMPKG_BOSSTOWER_START_BATTLE_REQ));
}

TEST_P(Towers, SweepsOfferChestsAndStopAboveTheBestFloor) {
  rows(g_oTblParam, "ParamID Value", {"283 7", "329 7"});
  rows(g_oTblRefresh, "Type Times Cost1", {"7 0 3;10", "7 1 3;25"});
  press(openTower()[yuanLi ? "Button_Saodang" : "Button_Checkpoint_Button_Saodang"]);
  replyEither<tagGMPKG_BOSSTOWER_SAODANG_ACK, tagGMPKG_YUANLITOWER_SAODANG_ACK>(
      [](auto& r) {
        r.m_oOk.m_nPosition = 6;
        r.m_oOk.m_oVecCamps = {{1}, {2}};
      },
      1);
  ASSERT_EQ(topType(), tower.GetKind().chestWnd);
  const Ui chests = FindWnd(topType());
  EXPECT_EQ(text(chests["Label_Cost_Item_Num_1"]), "10");
  replyEither<tagGMPKG_BOSSTOWER_MTBOX_BUY_ACK, tagGMPKG_YUANLITOWER_MTBOX_BUY_ACK>(
      [](auto& r) { r.m_nBought = 2; });
  press(chests["Button_Tips_Confirm_2"]);
  EXPECT_EQ(text(chests["Label_Cost_Item_Num_1"]) + " " + toast(), "25 1000229");

  press(chests["Button_Tip_Close"], 1);
  press(Ui(FindWnd(tower.GetKind().sweepWnd))["Button_Search"]);
  requests.take();
  replyEither<tagGMPKG_BOSSTOWER_NEXTFLOOR_ACK, tagGMPKG_YUANLITOWER_NEXTFLOOR_ACK>([](auto& r) {
    r.m_oOk.m_nFloor = 3;
    r.m_oOk.m_nPosition = 1;
  });
  EXPECT_EQ(toast(), "1000132");
  EXPECT_FALSE(isAsked(GMPKG_BOSSTOWER_SAODANG_REQ));
  EXPECT_EQ(tower.m_oBag.m_nBought, 2);
  replyEither<tagGMPKG_BOSSTOWER_BAG_ACK, tagGMPKG_YUANLITOWER_BAG_ACK>(
      [](auto& r) { r.m_oTowerBag.m_nBought = 1; });
  EXPECT_EQ(tower.m_oBag.m_nBought, 1);

  tower.m_oBag.m_nBestFloor = 3;
  press(Ui(FindWnd(tower.GetKind().sweepWnd))["Button_Search"]);
  EXPECT_TRUE(isAsked(GMPKG_BOSSTOWER_SAODANG_REQ)) << "this floor isn't cleared yet";
  replyEither<tagGMPKG_BOSSTOWER_SAODANG_ACK, tagGMPKG_YUANLITOWER_SAODANG_ACK>(
      [](auto& r) { r.m_oOk.m_nPosition = 6; }, 1);
  press(Ui(FindWnd(topType()))["Button_Tip_Close"], 1);
  press(Ui(FindWnd(topType()))["Button_Tips_Close"], 1);
  EXPECT_EQ(topType(), tower.GetKind().mainWnd) << "its chests have been offered";
}

TEST_P(Towers, TheNextFloorIsReadyForWhoPressedTheBackKeyMeanwhile) {
  if (yuanLi) return;  // there the window stays closed
  bag.m_nPosition = 6;
  openTower();
  press(Ui(FindWnd(tower.GetKind().chestWnd))["Button_Tips_Next"], 1);
  home().PopTopDialog();
  step(1);
  reply(tagGMPKG_BOSSTOWER_NEXTFLOOR_ACK{{0, {.m_nFloor = 3, .m_nPosition = 1}}}, 0);
  bag.m_nPosition = 1;
  press(openTower()["Panel_Touch"]);
  EXPECT_TRUE(isAsked(GMPKG_BOSSTOWER_EXPLORE_REQ));
}

TEST_P(Towers, AfterALostLineTheNextPriceHolds) {
  rows(g_oTblParam, "ParamID Value", {"283 7", "329 7"});
  rows(g_oTblRefresh, "Type Times Cost1", {"7 0 3;10", "7 1 3;20"});
  openTower();
  for (const auto& [type, label] : {std::pair{tower.GetKind().bossWnd, "AtlasLabel_Treasure_Quantity"},
                                    {tower.GetKind().chestWnd, "Label_Cost_Item_Num_1"}}) {
    const Ui wnd = open(type);
    EXPECT_EQ(text(wnd[label]), "10");
    requests.reconnect();
    step(0.1f);
    replyEither<tagGMPKG_BOSSTOWER_BAG_ACK, tagGMPKG_YUANLITOWER_BAG_ACK>([&](auto& r) {
      static_cast<tagGMDT_BOSSTOWER_BAG&>(r.m_oTowerBag) = bag;
      r.m_oTowerBag.m_nRefreshed = 1;
      r.m_oTowerBag.m_nBought = 1;
    });
    EXPECT_EQ(text(wnd[label]), "20");
    home().PopTopDialog();
    step(1);
    tower.m_oBag = bag;
  }
}

TEST_P(Towers, AchievementsShowTheFirstStepThatIsNotClaimed) {
  const Word id = tower.GetKind().achievement;
  rows(g_oTblAchieve, "SID Name", {Format("%d one", id), "- two"});
  const Ui button = openTower()[yuanLi ? "Button_Reward_ShiLian" : "Button_Treasure_Box"];
  for (const auto& [claimed, reached, name, waits] :
       {std::tuple{0, 2, "one", true}, {1, 1, "two", false}, {2, 2, "", false}}) {
    press(button);
    reply(tagGMPKG_ACHIEVE_DATA_ACK{0, {{id, Word(claimed), reached}}});
    EXPECT_EQ(text(FindWnd(topType())->find("Label_Tag_Object")), name);
    EXPECT_EQ(tower.HasAchievementRedPoint(), waits);
  }
}

}  // namespace
