#include "features/leader_equip/equip_data.h"
#include "net/packets/item.h"
#include "net/packets/leader.h"
#include "net/packets/welfare.h"
#include "support/played_account.h"
#include "tables/shop_tables.h"
#include "ui/tip_wnd.h"

namespace {
using engine::TouchPhase;
constexpr Word kDust = 800, kOre = 801, kModule = 810;

struct LeaderEquipWindows : PlayedAccount {
  LeaderEquipWindows() {
    const std::string modules = " 810 810 810 810 810 810";
    rows(g_oTblLeaderEquip,
         "EquipID Quality Part Name Colour Prop Module1 Module2 Module3 Module4 Module5 Module6",
         {"201 299 1 low 2 1;100" + modules, "201 300 1 even 3 1;100" + modules,
          "201 301 1 good 3 1;100" + modules, "201 400 1 fine 4 1;200" + modules,
          "201 512 1 top 5 1;300" + modules, "202 100 2 next 1 1;1" + modules});
    rows(g_oTblLeaderEquipOpen, "Part Chapter EquipID Quality Desc", {"1 1 201 299 -", "2 7 202 100 later"});
    rows(g_oTblLeaderEquipQH, "Level Part Result Item Gold",
         {"0 1 1 800;2 10", "1 1 1.5 800;2 10", "30 1 2 0;0 0"});
    rows(g_oTblLeaderEquipCom, "ComID Prop", {"810 1;10"});
    rows(g_oTblCompose, "ItemID Material Gold", {"810 801;3 5"});
    rows(g_oTblComposeBuy, "MaterialID Diamond", {"801 4"});
    rows(g_oTblItem, "ItemID Name LevelReq", {"800 dust 0", "801 ore 0", "810 module 30"});
    rows(g_oTblVipRight, "Vip ComposeBuyTimes", {"0 1"});
    texts({"1000402", "4000145", "1000487", "1000213", "1000211", "1000313", "1000541", "1000397"});
    player.m_nGold = 100;
  }
  static tagGMDT_LEADEREQUIP piece(Word quality, Word level = 0, size_t gems = 0) {
    tagGMDT_LEADEREQUIP record{201, quality, level};
    record.m_oVecComs.assign(gems, kModule);
    return record;
  }
  void openWith(const tagGMDT_LEADEREQUIP& record) {
    player.UpdateLeaderEquipByGMDT_LEADEREQUIP(record);
    open(kDialogLeaderEquip);
  }
  static Ui slot(size_t index) { return all(top(), "Panel_Module").at(index + 1); }
};

TEST_F(LeaderEquipWindows, TheRedPoint) {
  EXPECT_FALSE(EquipData::CheckRedPoint());
  const std::tuple<tagGMDT_LEADEREQUIP, Word, Word, bool> cases[] = {
      {piece(301), 2, 0, true}, {piece(301), 1, 2, false},      {piece(300), 2, 0, false},
      {piece(300), 0, 3, true}, {piece(300, 0, 6), 0, 0, true}, {piece(512, 0, 6), 0, 3, false},
      {piece(512), 2, 0, true}, {piece(512, 30), 2, 0, false}};
  for (int i = 0; const auto& [record, dust, ore, shown] : cases) {
    player.UpdateLeaderEquipByGMDT_LEADEREQUIP(record);
    hold(kDust, dust);
    hold(kOre, ore);
    EXPECT_EQ(EquipData::CheckRedPoint(), shown) << i++;
  }
}

TEST_F(LeaderEquipWindows, PagingLeadsToAPartThatIsStillClosed) {
  openWith(piece(300, 1, 2));
  EXPECT_EQ(text(top()["Label_Equip_Attriubete_Value"]), "170");
  EXPECT_FALSE(seen(top()["Image_Arrow_Left"]));
  press(top()["Image_Arrow_Right"]);
  press(top()["Image_Arrow_Right"]);  // while it still turns
  step(1);
  EXPECT_EQ(EquipData::GetInstance()->getCrtEquipPart(), 2);
  EXPECT_EQ(text(top()["Label_EquipName"]), "later");
  EXPECT_EQ(text(top()["AtlasLabel_Text_Number_Cn"]), "7");
  EXPECT_FALSE(seen(top()["Button_Intensify"]));
  for (const auto& [phase, x] :
       {std::pair(TouchPhase::Began, 200.f), {TouchPhase::Moved, 300.f}, {TouchPhase::Ended, 300.f}}) {
    engine::events().touch({1, phase, {x, 700}, {200, 700}, {200, 700}});
    engine::events().frame();
  }
  step(1);
  EXPECT_EQ(text(top()["Label_EquipName"]), "even");
}

TEST_F(LeaderEquipWindows, StrengtheningIsRefusedOrLeadsToTheGiftPack) {
  openWith(piece(299));
  const Ui button = top()["Button_Intensify"];
  press(button);
  EXPECT_EQ(toast(), "4000145");
  player.UpdateLeaderEquipByGMDT_LEADEREQUIP(piece(300));
  press(button);
  sent<tagGMPKG_FULI_GIFT_DATA_REQ>();
  player.m_nGold = 9;
  press(button);
  EXPECT_EQ(toast(), "1000402");
}

TEST_F(LeaderEquipWindows, AHeldButtonStrengthensOneRequestAtATime) {
  hold(kDust, 99);
  openWith(piece(300));
  const Ui button = top()["Button_Intensify"];
  touch(button, TouchPhase::Began);
  step(1.5f);
  EXPECT_EQ(sent<tagGMPKG_LEADEREQUIP_QIANGHUA_REQ>().m_nPart, 1);
  tagGMPKG_LEADEREQUIP_QIANGHUA_ACK answer;
  answer.m_oOk.m_nGold = 90;
  answer.m_oOk.m_oLeaderEquip = piece(300, 1);
  serve(answer);
  step(0.6f);
  sent<tagGMPKG_LEADEREQUIP_QIANGHUA_REQ>();
  EXPECT_EQ(text(top()["Label_Equip_Attriubete_Value"]), "150");
  touch(button, TouchPhase::Cancelled);
  serve(answer);
  step(1);
  EXPECT_EQ(timesSent<tagGMPKG_LEADEREQUIP_QIANGHUA_REQ>(), 0);
}

TEST_F(LeaderEquipWindows, TheLastModuleIsBoughtAndComposedAndThePieceAdvances) {
  hold(kOre, 1);
  player.m_nDiamond = 8;
  openWith(piece(301, 0, 5));
  press(top()["Button_Upgrade"]);
  EXPECT_EQ(toast(), "1000487");
  press(slot(5));
  ASSERT_EQ(topType(), kDialogEquipCompose);
  const Ui compose = top()["Button_Tips_Confirm"];
  press(compose);
  EXPECT_EQ(toast(), "1000213");
  press(top()["Button_Add"]);
  const Ui offer = hosted("Normal_Equip_Advance_Compound_Replace.json");
  EXPECT_EQ(text(offer["AtlasLabel_Diamond_Number"]), "8");
  press(offer["Button_Tips_Confirm"]);
  EXPECT_EQ(sent<tagGMPKG_ITEM_COMPOSE_BUY_REQ>().m_nItem, kModule);
  serve(tagGMPKG_ITEM_COMPOSE_BUY_ACK{{0, {0, 1, {}, change(kOre, 3)}}});
  player.m_nLevel = 29;
  press(compose);
  EXPECT_EQ(toast(), "1000313");
  player.m_nLevel = 30;
  EquipData::GetInstance()->setCrtEquipPart(2);  // it has just opened
  press(compose);
  const auto request = sent<tagGMPKG_LEADEREQUIP_COMPOSE_EMBED_REQ>();
  EXPECT_EQ(Format("%d %d", request.m_nPart, request.m_nPosition), "1 5");
  EquipData::GetInstance()->setCrtEquipPart(1);
  serve(tagGMPKG_LEADEREQUIP_COMPOSE_EMBED_ACK{{0, {1, 5, kModule}}});
  step(3);
  ASSERT_EQ(topType(), kDialogLeaderEquip);

  press(top()["Button_Upgrade"]);
  sent<tagGMPKG_LEADEREQUIP_SHENGJI_REQ>();
  serve(tagGMPKG_LEADEREQUIP_SHENGJI_ACK{0, piece(400)});
  EXPECT_EQ(text(Ui(TipWnd::Get())["Label_Result_Attribute1"]), "160");
  EXPECT_EQ(text(Ui(TipWnd::Get())["Label_Result_Icon_Name2"]), "fine");
  step(3);
  EXPECT_EQ(std::ranges::count(items(top()), kModule), 6);  // those that flew are gone
}

TEST_F(LeaderEquipWindows, AModuleIsPaidForOnce) {
  hold(kOre, 9);
  player.m_nLevel = 30;
  for (const bool answered : {true, false}) {
    openWith(piece(301, 0, 5));
    press(slot(5));
    press(top()["Button_Tips_Confirm"]);
    if (answered) {
      NormalSceneData::GetInstance()->PopTopDialog();  // by the back key
      step(1);
      serve(tagGMPKG_LEADEREQUIP_COMPOSE_EMBED_ACK{{0, {1, 5, kModule}}});
    } else {
      requests.reconnect();
      player.UpdateLeaderEquipByGMDT_LEADEREQUIP(piece(301, 0, 6));
      step(1);
    }
    press(slot(5));
    EXPECT_EQ(topType(), kDialogLeaderEquip) << answered;
  }
}

TEST_F(LeaderEquipWindows, AModuleThatIsMadeClosesNothingAboveIt) {
  hold(kOre, 9);
  player.m_nLevel = 30;
  openWith(piece(301, 0, 5));
  press(slot(5));
  press(top()["Button_Tips_Confirm"]);
  serve(tagGMPKG_LEADEREQUIP_COMPOSE_EMBED_ACK{{0, {1, 5, kModule}}});
  open(kDialogHonorBuy);
  step(3);
  EXPECT_EQ(topType(), kDialogHonorBuy);
  NormalSceneData::GetInstance()->PopTopDialog();
  step(1);
  EXPECT_EQ(topType(), kDialogLeaderEquip);
}

TEST_F(LeaderEquipWindows, TheDaysPurchasesOutliveALogin) {
  hold(kOre, 1);
  player.m_nDiamond = 8;
  player.m_oLeader.UpdateEquipBag({.m_nBought = 1});
  openWith(piece(301, 0, 5));
  press(slot(5));
  press(top()["Button_Add"]);
  press(hosted("Normal_Equip_Advance_Compound_Replace.json")["Button_Tips_Confirm"]);
  EXPECT_THAT(requests.take(), testing::Not(testing::Contains(GMPKG_ITEM_COMPOSE_BUY_REQ)));
}

TEST_F(LeaderEquipWindows, AMaterialListsItsStages) {
  rows(g_oTblItem, "ItemID Name Output", {"801 ore 1203|1210"});
  texts({"1000312"});
  EquipData::GetInstance()->m_wCollectItemID = kOre;
  open(kDialogEquipCollect);
  EXPECT_THAT(allTexts(top(), "Label_Material_Output"), ElementsAre("第0章 第3关", "第0章 第0关"));
  press(top()["Panel_Source"]);
  EXPECT_EQ(toast(), "1000312");
}
}  // namespace
