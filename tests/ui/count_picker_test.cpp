#include "ui/count_picker.h"

#include "support/items.h"

using namespace engine;

namespace {
struct CountPickers : ItemTest {
  CountPickers() { goHome(); }

  void buy(uint32_t most, uint16_t item = kScrews) {
    CommonWnd::Get()->ShowMultiplyWnd({.item = item,
                                       .most = most,
                                       .unitPrice = 33'333,
                                       .onConfirm = [this](uint32_t count) { bought = count; },
                                       .onCancel = [this] { ++cancelled; }});
    layout = CommonWnd::Get()->GetLayoutByJsonName("Normal_Arena_Purchase.json");
    step(1);
  }
  void exchange(int most, const std::vector<tagGMDT_ACT_ITEM>& costs) {
    CommonWnd::Get()->ShowExchangeWnd(kPieces, most, costs, [this](uint32_t count) { bought = count; });
    layout = CommonWnd::Get()->GetLayoutByJsonName("Normal_Arena_Duihuan.json");
    step(1);
  }
  std::string text(const char* name) {
    if (const auto* const digits = layout[name].As<TextAtlas>()) return digits->getString();
    return layout[name].As<Text>()->getString();
  }
  std::string countOfCost(int slot) {
    return Ui(layout[Format("Panel_Icon_Shape_Item_%d", slot)])["Label_Item_Number"].As<Text>()->getString();
  }
  void touch(const char* name, TouchPhase phase) {
    Node* const button = layout[name].Get();
    const Vec2 place = button->worldPoint(button->getCenter());
    events().touch({1, phase, place, place, place});
  }
  void press(const char* name) {
    touch(name, TouchPhase::Began);
    touch(name, TouchPhase::Ended);
  }
  void slide(float share) {
    Node* const slider = layout["Slider_Sold_Num"].Get();
    tap(slider->worldPoint({slider->getContentSize().width * share, 10}));
  }

  Ui layout;
  uint32_t bought = 0;
  int cancelled = 0;
};

TEST_F(CountPickers, TheCountStaysInItsRange) {
  buy(5000);
  EXPECT_EQ(text("Label_Today_Number"), "999");
  press("Button_Sold_Minus");
  EXPECT_EQ(text("Label_Sold_Num"), "1");
  press("Button_Sold_Max");
  press("Button_Sold_Add");
  EXPECT_EQ(text("Label_Sold_Num"), "999");
  EXPECT_EQ(text("AtlasLabel_Diamond_Number"), "33299667");
  press("Button_Tips_Confirm");
  EXPECT_EQ(bought, 999u);
  EXPECT_FALSE(CommonWnd::Get()->isVisible());
}

TEST_F(CountPickers, SlidingPicksAShareOfTheMaximum) {
  PickedCount count;
  for (const auto& [most, percent, picked] : std::initializer_list<std::tuple<uint32_t, int, uint32_t>>{
           {3, 50, 1}, {3, 100, 3}, {1, 0, 1}, {4'000'000'000, 99, 3'960'000'000}}) {
    count.Reset(most);
    count.SetPercent(percent);
    EXPECT_EQ(count.Get(), picked) << percent << "% of " << most;
  }
}

TEST_F(CountPickers, AHeldButtonStepsOnAndStopsWithTheDialog) {
  buy(500);
  touch("Button_Sold_Add", TouchPhase::Began);
  step(1);
  EXPECT_NEAR(std::stoi(text("Label_Sold_Num")), 13, 1);
  touch("Button_Sold_Add", TouchPhase::Ended);
  const int reached = std::stoi(text("Label_Sold_Num"));
  step(1);
  EXPECT_EQ(std::stoi(text("Label_Sold_Num")), reached);
  touch("Button_Sold_Add", TouchPhase::Began);
  layout["Button_Tips_Cancel"].As<Widget>()->click();
  step(1);
  EXPECT_EQ(std::stoi(text("Label_Sold_Num")), reached);
  touch("Button_Sold_Add", TouchPhase::Ended);
  EXPECT_EQ(cancelled, 1);
}

TEST_F(CountPickers, AnEarlyPressLeavesTheDialogWhole) {
  CommonWnd::Get()->ShowMultiplyWnd({.item = kScrews, .most = 9});
  layout = CommonWnd::Get()->GetLayoutByJsonName("Normal_Arena_Purchase.json");
  step(0.05f);
  layout["Button_Sold_Add"].As<Widget>()->click();
  step(2);
  EXPECT_FLOAT_EQ(CommonWnd::Get()->getScale(), 1);
  EXPECT_EQ(text("Label_Sold_Num"), "2");
}

TEST_F(CountPickers, GoldInTenThousandsHasItsUnitUnlessSlid) {
  buy(10, 2);
  EXPECT_EQ(text("AtlasLabel_Diamond_Number"), "33333:;");
  press("Button_Sold_Add");
  EXPECT_EQ(text("AtlasLabel_Diamond_Number"), "66666:;");
  slide(1);
  EXPECT_EQ(text("AtlasLabel_Diamond_Number"), "333330");
}

TEST_F(CountPickers, TheCaptionOfAPricedPurchaseComesBack) {
  using Purchase = CommonWnd::Purchase;
  buy(10);
  const std::string own = text("Label_Today_Text1");
  CommonWnd::Get()->ShowMultiplyWnd({.kind = Purchase::Plain, .item = kScrews, .most = 9});
  EXPECT_NE(text("Label_Today_Text1"), own);
  EXPECT_FALSE(layout["Panel_Icon_Shape_Item"].IsShown());
  buy(10);
  EXPECT_EQ(text("Label_Today_Text1"), own);
  EXPECT_TRUE(layout["Panel_Icon_Shape_Item"].IsShown());
}

TEST_F(CountPickers, AnExchangeIsLimitedByWhatThePlayerHas) {
  own(kScrews, 16);
  const tagGMDT_ACT_ITEM payable{kScrews, 5}, unpayable{kPieces, 1}, free{kScrews, 0};
  EXPECT_EQ(GetExchangeLimit(10, {payable}), 3u);
  EXPECT_EQ(GetExchangeLimit(2, {payable}), 2u);
  EXPECT_EQ(GetExchangeLimit(10, {payable, unpayable}), 10u);
  EXPECT_EQ(GetExchangeLimit(10, {free}), 10u);
}

TEST_F(CountPickers, TheCostsFollowTheCount) {
  exchange(9, {{kScrews, 5}, {kPieces, 500'000'000}});
  EXPECT_EQ(countOfCost(1), "5");
  EXPECT_FALSE(layout["Panel_Icon_Shape_Item_3"].IsShown());
  press("Button_Sold_Add");
  EXPECT_EQ(countOfCost(1), "10");
  slide(1);
  EXPECT_EQ(text("Label_Sold_Num"), "9");
  EXPECT_EQ(countOfCost(1), "10");
  press("Button_Sold_Max");
  EXPECT_EQ(countOfCost(1), "45");
  EXPECT_EQ(countOfCost(2), "450000.0万");
}

TEST_F(CountPickers, NothingOpensWhenThereIsNothingToBuy) {
  CommonWnd::Get()->ShowMultiplyWnd({.item = kScrews});
  CommonWnd::Get()->ShowExchangeWnd(kScrews, 0, {{kScrews, 5}}, {});
  CommonWnd::Get()->ShowExchangeWnd(kScrews, 5, {}, {});
  EXPECT_FALSE(CommonWnd::Get()->isVisible());
}
}  // namespace
