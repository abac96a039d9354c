#include "net/packets/recharge.h"
#include "features/store/customer.h"
#include "net/packets/welfare_events.h"

namespace {
struct RechargeTest : CustomerTest {
  RechargeTest() {
    rows(g_oTblRecharge, "ID Type Label MoneyCost", {"1 2 0 6.0005", "3 1 0 1", "4 3 1 6.5", "5 3 1 30"});
    rows(g_oTblVipRight, "Vip Recharge Item", {"0 0 -", "1 60 1001;3", "2 300 -", "3 900 -"});
    rows(g_oTblParam, "ParamID Value", {"210 3"});
    texts({"2004011:%d", "2004048:%.1f", "2000056:%d"});
    java::methods()["pay"] = [this](const auto& values) {
      paid += values[0];
      return "";
    };
  }
  std::string paid;
};

TEST_F(RechargeTest, ListsProductsAndSellsACardOnlyNearItsEnd) {
  const Ui wnd =
      open(kDialogRecharge,
           tagGMPKG_RCG_BAG_ACK{{.m_oVecTimeCard = {{1, kNow + 9 * 86400}}, .m_oVecRcgRecord = {{4, 1}}}});
  EXPECT_THAT(allTexts(wnd, "Label_List_Price"), ElementsAre("2004048:6.5", "2004011:30"));
  EXPECT_EQ(all(wnd, "Image_First_Double").size(), 1u);
  for (const Ui& button : all(wnd, "Button_Buy")) press(button);
  EXPECT_EQ(toast(), "2000056:3");
  EXPECT_EQ(paid, "4") << "before the platform's window comes";
  step(1.1f);
  press(all(wnd, "Button_Buy").back());
  EXPECT_EQ(paid, "45");
  answer(tagGMPKG_RCG_RESET_FIRST_ACK());
  EXPECT_EQ(all(wnd, "Image_First_Double").size(), 2u);
}

TEST_F(RechargeTest, APurchaseFillsTheBarAndOffersItsVouchers) {
  const Ui wnd = open(kDialogRecharge, tagGMPKG_RCG_BAG_ACK());
  tagGMPKG_RCG_ACK outcome;
  outcome.m_oOk = {.m_nVipLevel = 2, .m_nVipExp = 450, .m_nVoucher = 10};
  answer(outcome);
  step(1);
  EXPECT_NEAR(wnd["ProgressBar_Vip_Level"].As<engine::LoadingBar>()
                  ? wnd["ProgressBar_Vip_Level"].As<engine::LoadingBar>()->getPercent()
                  : -1,
              50, 0.1);
  EXPECT_EQ(text(wnd["AtlasLabel_Process"]), "450/900");
  requests.take();
  const Ui exchange = prompt("Normal_Recharge_Duihuan.json");
  press(exchange["Button_Sold_Minus"]);
  press(exchange["Button_Tips_Confirm"]);
  EXPECT_EQ(sent<tagGMPKG_VOUCHER_EXCHANGE_REQ>().m_nCount, 9);
  answer(tagGMPKG_VOUCHER_EXCHANGE_ACK{.m_nDiamond = 9, .m_nVoucher = 1});
  EXPECT_EQ(text(wnd["Label_4"]), "1");
}

TEST_F(RechargeTest, AnOutcomeThatComesLateReachesTheWindowThatSentThePlayerToPay) {
  open(kDialogSuperFeedback, tagGMPKG_FEEDBACK_DATA_ACK());
  answer(tagGMPKG_RCG_ACK());
  EXPECT_THAT(asked(), ElementsAre(GMPKG_FEEDBACK_DATA_REQ));
  open(kDialogFuliForever, tagGMPKG_FULI_FOREVER_DATA_ACK());
  answer(tagGMPKG_RCG_ACK());
  EXPECT_THAT(asked(), ElementsAre(GMPKG_FULI_FOREVER_DATA_REQ));
}

TEST_F(RechargeTest, BelowTheVipRightsItTakesTheirBagAndOffersNothing) {
  const Ui wnd = OpenDialog(kDialogRecharge);
  const auto doubles = [&] { return all(wnd, "Image_First_Double").size(); };
  open(kDialogVipRights, tagGMPKG_RCG_BAG_ACK{{.m_nVoucher = 5}}, tagGMPKG_RCG_BAG_ACK{{.m_nVoucher = 5}});
  EXPECT_FALSE(prompt("Normal_Recharge_Duihuan.json"));
  requests.reconnect();
  step(0.1f);
  answer(tagGMPKG_RCG_BAG_ACK{{.m_oVecRcgRecord = {{4, 1}}, .m_nVoucher = 5}});
  requests.take();
  NormalSceneData::GetInstance()->PopTopDialogWithNoAnimation();
  EXPECT_EQ(doubles(), 1u);
  EXPECT_TRUE(sentNothing());
}

TEST_F(RechargeTest, TheGiftOfTheShownLevelIsClaimedOnce) {
  const Ui page = open(kDialogVipRights, tagGMPKG_RCG_BAG_ACK{{.m_nVipExp = 300}})["Panel_Recharge_Bottom"],
           claim = page["Button_Tips_Confirm"];
  EXPECT_FALSE(page["Image_Left_Arrow"].IsShown());
  press(page["Image_Right_Arrow"]);
  press(claim);
  EXPECT_EQ(sent<tagGMPKG_VIP_PACKAGE_GET_REQ>().m_nVipLevel, 2);
  tagGMPKG_VIP_PACKAGE_GET_ACK gift;
  gift.m_oOk.m_nVipGifts = 1 << 2;
  answer(gift);
  EXPECT_TRUE(page["Image_Yilingqu"].IsShown());
  press(page["Image_Right_Arrow"]);
  EXPECT_FALSE(claim.IsShown() || page["Image_Yilingqu"].IsShown() || page["Image_Right_Arrow"].IsShown());
}
}  // namespace
