// What happens on the cell where the player's piece lands.
#include <algorithm>
#include <array>
#include <memory>

#include "battle/barrage/random.h"
#include "engine/skeleton.h"
#include "features/chess/chess_dialogs.h"
#include "features/common/awaited.h"
#include "features/common/shortcuts.h"
#include "net/packets/flying_chess.h"
#include "tables/base_tables.h"
#include "tables/shop_tables.h"
#include "ui/common_wnd.h"
#include "ui/count_picker.h"
#include "ui/item_got_view.h"
#include "ui/showcase.h"

using namespace engine;

static void showPrizes(const Ui& dialog, const ItemCounts& items, size_t slots, const char* name) {
  for (size_t i = 0; i < slots; ++i) {
    const Ui slot = dialog[Format(name, i + 1)].Show(i < items.size());
    if (i < items.size()) ShowPlainItem(slot, items[i].m_nItem, items[i].m_nCount);
  }
}

static void showResult(ChessEvent event, bool success, const ItemCounts& items) {
  if (items.empty()) return;
  const Ui dialog = CommonWnd::ShowLayout("Normal_FlashLudo_Getitem.json");
  dialog["Image_Victory"].Show(event == kChessBattle && success);
  dialog["Image_Fail"].Show(event == kChessBattle && !success);
  dialog["Image_Bingo"].Show(event == kChessPaper && success);
  dialog["Image_Wrong"].Show(event == kChessPaper && !success);
  dialog["Label_Text"].Show(success);
  dialog["Label_Text_Wrong"].Show(!success);
  showPrizes(dialog, items, 5, "Panel_Icon_Shape_Item%d");
}

// --- A battle: two bars that drain, the loser's faster ---

static constexpr const char* kDrainTimer = "drain";

static void showFighter(const Ui& panel, unsigned picture, int64_t combat) {
  panel["ProgressBar1"].Percent(100);
  panel["Label_Number"].Text(combat);
  PlayArmature(panel["Image_Touxiang"].Image(Format("itemicon/%d.png", picture)).Get(), "eff_feijizhandou2",
               {.loop = true, .additive = false});
}

static void drainBars(const Ui& dialog, bool won, const ItemCounts& items) {
  const auto drain = [dialog, won, items, lives = std::array{100, 100}](float) mutable {
    if (!dialog.IsShown() && CommonWnd::Get()->isEnabled()) return;  // the player has opened something else
    bool over = !CommonWnd::Get()->isEnabled();
    for (size_t side = 0; side < 2 && !over; ++side) {
      lives[side] -= (won == (side == 0) ? 8 : 16) + int(RandValue(8));
      dialog[Format("Panel_Icon%d", side + 1)]["ProgressBar1"].Percent(float(lives[side]));
      over = lives[side] <= 0;
    }
    if (!over) return;
    dialog.Get()->cancel(kDrainTimer);
    if (dialog.IsShown()) CloseChessDialog();
    showResult(kChessBattle, won, items);
  };
  if (dialog) dialog.Get()->every(0.3f, drain, kDrainTimer);
}

void ProcBattleEvent(bool won, const ItemCounts& items, Vec2 effectPlace) {
  constexpr unsigned kFirstOpponent = 410, kOpponents = 18;
  const Ui dialog = CommonWnd::ShowLayout("Normal_FlashLudo_Battle.json");
  if (!dialog) return showResult(kChessBattle, won, items);
  const uint32_t combat = player().GetCombatPoint();
  const unsigned opponent = kFirstOpponent + RandValue(kOpponents),
                 percent = (won ? 80 : 100) + RandValue(20);
  showFighter(dialog["Panel_Icon1"], player().m_nHead, combat);
  showFighter(dialog["Panel_Icon2"], opponent, int64_t(percent / 100.0 * combat));
  const auto begin = [=](Skeleton*, MovementEvent event, const std::string&) {
    if (event != MovementEvent::Start) drainBars(dialog, won, items);
  };
  Skeleton* const clash = PlayArmature(dialog["Image_VS"].Get(), "eff_feijizhandou1",
                                       {.replace = true, .additive = false, .onMovement = begin});
  if (clash) {
    clash->setPosition(effectPlace);
  } else {
    drainBars(dialog, won, items);
  }
}

// --- A question with three answers ---

static void answerPaper(Byte option) {
  Ask(CommonWnd::Get(), tagGMPKG_FLYING_CHESS_PAPER_REQ{option},
      [](const tagGMPKG_FLYING_CHESS_PAPER_ACK& answer) {
        if (answer.m_nResult == 0) showResult(kChessPaper, answer.m_nRightFlag == 1, answer.m_oVecItem);
      });
  CloseChessDialog();
}

void ProcPaperEvent(const ChessCell& cell) {
  const auto* const paper = g_oTblFlyingChessPaper.Get(cell.PaperID);
  if (!paper) return Toast(4000269);
  const Ui dialog = CommonWnd::ShowLayout("Normal_FlashLudo_Answer.json");
  const std::array boxes{dialog["CheckBox_A"], dialog["CheckBox_B"], dialog["CheckBox_C"]};
  const std::array options{paper->OptionA, paper->OptionB, paper->OptionC};
  dialog["Label_Question"].Text(paper->Question);
  for (size_t i = 0; i < boxes.size(); ++i) {
    const auto choose = [boxes, i] {
      for (size_t each = 0; each < boxes.size(); ++each) boxes[each].Select(each == i);
    };
    boxes[i].Select(false)[std::string("Label_") + char('A' + i)].Text(options[i]).Tap(choose);
    if (auto* const box = boxes[i].As<CheckBox>()) box->onChange([choose](CheckBox*, bool) { choose(); });
  }
  dialog["Button_Tips_Confirm"].Tap([boxes] {
    const auto chosen = std::ranges::find_if(boxes, &Ui::IsSelected);
    if (chosen != boxes.end()) answerPaper(Byte(chosen - boxes.begin() + 1));
  });
}

// --- Chests for diamonds ---

static void showChestCount(const Ui& dialog, Word prices, uint32_t count) {
  const int64_t cost = GetBuyChestCost(prices, count);
  dialog["Label_Sold_Num"].Text(count);
  dialog["Image_Cost_Item_Icon_1"].Show(cost > 0);
  dialog["Label_Cost_Item_Num_1"].Text(cost > 0 ? std::to_string(cost) : GetStr(2001913));
}

static void buyChests(Word prices, uint32_t count) {
  if (count == 0) return;
  if (player().m_nDiamond < GetBuyChestCost(prices, count)) return Toast(1000400);
  Ask(CommonWnd::Get(), tagGMPKG_FLYING_CHESS_BUY_REQ{kChessChest, Byte(count)},
      [](const tagGMPKG_FLYING_CHESS_BUY_ACK& answer) {
        CloseChessDialog();  // not before: the phone's back key would close the board
        if (answer.m_nResult == 0) ItemGotView::ShowWithItems(answer.m_oVecItem);
      });
  CommonWnd::Get()->KeepHosted(!IsAwaited(GMPKG_FLYING_CHESS_BUY_REQ));  // it may be paid for
}

void ProcChestEvent(const ChessCell& cell) {
  constexpr Word kValueParam = 285;
  const Ui dialog = CommonWnd::ShowLayout("Normal_FlashLudo_Baoxiang.json");
  CommonWnd::Get()->KeepHosted();
  const ItemCounts items = ToItemCounts(cell.RewardDisplay);
  dialog["AtlasLabel_Text_Num"].Text(GetParamInt32(kValueParam));
  showPrizes(dialog, items, 4, "Panel_Icon_Shape_Item%d");
  for (size_t i = 0; i < std::min<size_t>(items.size(), 4); ++i)
    dialog[Format("Label_Icon_Shape_Item%d", i + 1)].Text(ItemName(items[i].m_nItem));

  const Word prices = cell.RefreshID;
  const auto picked = std::make_shared<PickedCount>();
  picked->Reset(std::min<uint32_t>(RefreshSteps(prices, 1), UINT8_MAX));
  showChestCount(dialog, prices, picked->Get());
  for (const auto& [button, by] :
       {std::pair{"Button_Sold_Minus", -1}, {"Button_Sold_Add", 1}, {"Button_Sold_Max", 0}}) {
    dialog[button].Tap([dialog, prices, picked, by = by] {
      if (by)
        picked->Step(by);
      else
        picked->SetToMost();
      showChestCount(dialog, prices, picked->Get());
    });
  }
  dialog["Button_Tips_Confirm_3"].Tap([prices, picked] { buyChests(prices, picked->Get()); });
  dialog["Button_Tip_Close"].Tap(CloseChessDialog);
}

// --- A wheel of prizes ---

static void spinWheel(const ItemCounts& prizes) {
  const auto show = [prizes](const tagGMPKG_FLYING_CHESS_BUY_ACK& answer) {
    if (answer.m_nResult != 0) return;
    const auto isWon = [&](const tagGMDT_ITEM_COUNT& prize) {
      return prize.m_nItem == answer.m_oVecItem[0].m_nItem && prize.m_nCount == answer.m_oVecItem[0].m_nCount;
    };
    if (answer.m_oVecItem.empty() || std::ranges::none_of(prizes, isWon)) Toast(4000271);
    CloseChessDialog();
    ItemGotView::ShowWithItems(answer.m_oVecItem);
  };
  Ask(CommonWnd::Get(), tagGMPKG_FLYING_CHESS_BUY_REQ{kChessLottery, 1}, show);
}

void ProcLotteryEvent(const ChessCell& cell) {
  const Ui dialog = CommonWnd::ShowLayout("Normal_FlashLudo_Pan.json");
  CommonWnd::Get()->KeepHosted();
  const ItemCounts prizes = ToItemCounts(cell.RewardDisplay);
  dialog["Image_Kuang"].Hide();
  showPrizes(dialog, prizes, 10, "Panel_Icon_Shape_item%d");
  dialog["Button_Tips_Confirm"].Tap([prizes] { spinWheel(prizes); });
}
