// The daily lottery: a board of sixteen prizes.
#include <algorithm>
#include <cstdlib>
#include <utility>

#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/common/asking_wnd.h"
#include "features/common/awaited.h"
#include "features/common/countdown.h"
#include "features/common/drop_lists.h"
#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "net/packets/treasure.h"
#include "tables/shop_tables.h"
#include "ui/item_got_view.h"

using namespace engine;

namespace {
constexpr size_t kRingSlots = 16;
constexpr int kFreeDraws = 3, kActiveForFree = 100, kHops = 15, kAskAgain = 620;
enum Draw : Byte { kOnce = 2, kTenTimes = 3 };  // rows of the costs
constexpr Byte kInDiamonds = 2;

void showCost(const Ui& panel, Draw draw) {
  const auto* const cost = g_oTblLotteryCost.Get(draw);
  if (!cost) return;
  panel["Image_Diamond"].Image(cost->Type == kInDiamonds ? "common/common_diamond.png"
                                                         : "common/common_gold.png");
  panel["AtlasLabel_Diamond_Number"].Text(cost->Cost);
}

bool canPay(Draw draw) {
  const auto* const cost = g_oTblLotteryCost.Get(draw);
  if (!cost) return false;
  const bool diamonds = cost->Type == kInDiamonds;
  const bool enough = (diamonds ? player().m_nDiamond : player().m_nGold) >= int64_t{cost->Cost};
  if (!enough) Toast(diamonds ? 1000212 : 1000211);
  return enough;
}

void showWon(const ItemCounts& items, uint32_t title) {
  ItemGotView::ShowWithItems(items);
  ItemGotView::Get()->SetTitle(GetStr(title));
}

class LotteryWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_Lottery.json");
    CloseOnTap(m_oRoot["Button_Tips_Close"]);
    FindWidgets({{"Button_Lottery_Once", m_oOnce}, {"Button_Lottery_Multi", m_oTenTimes}});
    m_oRoot["Button_Active"].Tap([] { OpenDialog(kDialogDaily); });
    m_oOnce.Tap([this] {
      if (isFree() || canPay(kOnce)) sendLotteryReq();
    });
    m_oTenTimes.Tap([this] {
      if (canPay(kTenTimes)) sendLotteryTenReq();
    });
    initLotteryItems();
  }

  void Enter(bool) override {
    if (!IsAwaited(GMPKG_LOTTERY_REQ) && !IsAwaited(GMPKG_LOTTERY_TEN_REQ)) allowDraws(!isScheduled("hop"));
    askForBoard();
  }

 private:
  bool isFree() const { return m_nFreeUsed < kFreeDraws && m_nActive >= kActiveForFree; }

  // The first slot is the pattern; of the others the layout has only the places.
  void initLotteryItems() {
    const Ui board = m_oRoot["Panel_Tech_Lottery_Mid"];
    board.Find(this, {{"Panel_Lottery_Prize_Bg%d", m_oSlots}});
    m_oSlots[0]["Image_Prize_Bg_Selected"].Hide();
    const auto* const pattern = m_oSlots[0].As<Widget>();
    for (size_t i = 1; pattern && i < kRingSlots; ++i) {
      if (!m_oSlots[i]) continue;
      const RefPtr<Widget> slot = pattern->clone();
      Node* const place = std::exchange(m_oSlots[i], slot.get()).Get();
      slot->setName(place->getName());
      slot->setPosition(place->getPosition());
      board.Get()->add(slot);
      place->remove();
    }
  }

  // --- The board ---

  void askForBoard() {
    Ask(this, tagGMPKG_LOTTERY_DATA_REQ(), [this](const tagGMPKG_LOTTERY_DATA_ACK& answer) {
      if (answer.m_nResult == 0) UpdateLayoutData(answer);
    });
  }

  void UpdateLayoutData(const tagGMPKG_LOTTERY_DATA_ACK& board) {
    m_nFreeUsed = board.m_nFreeUsed;
    m_nActive = board.m_nActive;
    m_nSecondsLeft = int64_t{board.m_nEndTime} - board.m_nServerTime;
    m_oVecPrize = DropGroupItems(board.m_nPackage);
    m_oVecPrize.resize(std::min(m_oVecPrize.size(), kRingSlots));
    for (size_t i = 0; i < m_oVecPrize.size(); ++i) setLotteryLayoutData(m_oSlots[i], m_oVecPrize[i]);
    m_oRoot["AtlasLabel_Active_Number"].Text(m_nActive);
    updateLotteryButtonLayout();
    showTimeLeft();
    every(
        1,
        [this](float) {
          if (--m_nSecondsLeft > 0) {
            showTimeLeft();
          } else {
            NetCtrl::GetInstance()->AskQuietly([this] { askForBoard(); });  // each second, until there is one
          }
        },
        "clock");
  }

  void showTimeLeft() { m_oRoot["Label_Lottery_Count_Down"].Text(SpacedClockText(m_nSecondsLeft)); }

  static void setLotteryLayoutData(const Ui& slot, const tagGMDT_ITEM_COUNT& prize) {
    const Ui place = slot["Panel_Icon_Shape_Lottery"], count = slot["Label_Icon_Shape_Text"];
    ShowItem(place, prize.m_nItem);
    count.Show()
        .Color({255, 240, 0})
        .Text(int64_t{prize.m_nCount} * (prize.m_nItem == kItemGoldMyriad ? 10'000 : 1));
    if (place) place.Get()->setLocalZ(3);
    if (count) count.Get()->setLocalZ(4);
  }

  void updateLotteryButtonLayout() {
    const Ui costs = m_oRoot["Panel_Lottery_Cost"];
    costs["Panel_Lottery_Free"].Show(isFree())["Label_Lottery_Number"].Text("%d/%d", kFreeDraws - m_nFreeUsed,
                                                                            kFreeDraws);
    showCost(costs["Panel_Diamond_One"].Show(!isFree()), kOnce);
    showCost(costs["Panel_Diamond_Multi"], kTenTimes);
    m_oOnce.Face(Format("normalscene/lottery/lottery_%s.png", isFree() ? "free" : "one"));
  }

  // --- Drawing lots ---

  void allowDraws(bool on) {
    m_oOnce.Touchable(on);
    m_oTenTimes.Touchable(on);
  }

  void sendLotteryReq() {
    allowDraws(!Ask(this, tagGMPKG_LOTTERY_REQ(), [this](const tagGMPKG_LOTTERY_ACK& answer) {
      if (answer.m_nResult == kAskAgain) return sendLotteryReq();
      if (answer.m_nResult != 0 || answer.m_oVecItem.empty()) return allowDraws(true);
      m_nFreeUsed = answer.m_nFreeUsed;
      updateLotteryTime(kHops, answer.m_oVecItem[0]);
    }));
  }

  void sendLotteryTenReq() {
    allowDraws(!Ask(this, tagGMPKG_LOTTERY_TEN_REQ(), [this](const tagGMPKG_LOTTERY_TEN_ACK& answer) {
      if (answer.m_nResult == kAskAgain) return sendLotteryTenReq();
      allowDraws(true);
      if (answer.m_nResult == 0) showWon(answer.m_oVecItem, 1000399);
    }));
  }

  // The light hops about, and then onto the prize.
  void updateLotteryTime(int hops, tagGMDT_ITEM_COUNT won) {
    after(
        0.05f,
        [this, hops, won] {
          if (hops == 0) return stopOn(won);
          setLotteryItemSelected(size_t(std::rand()) % kRingSlots);
          updateLotteryTime(hops - 1, won);
        },
        "hop");
  }

  void stopOn(const tagGMDT_ITEM_COUNT& won) {
    const auto prize = std::ranges::find_if(m_oVecPrize, [&won](const tagGMDT_ITEM_COUNT& item) {
      return item.m_nItem == won.m_nItem && item.m_nCount == won.m_nCount;
    });
    setLotteryItemSelected(prize == m_oVecPrize.end() ? kRingSlots : size_t(prize - m_oVecPrize.begin()));
    updateLotteryButtonLayout();
    allowDraws(true);
    showWon({won}, 1000398);
  }

  void setLotteryItemSelected(size_t slot) {
    m_oLight.Hide();
    m_oLight = slot < kRingSlots ? m_oSlots[slot]["Image_Prize_Bg_Selected"].Show() : Ui();
    if (m_oLight) m_oLight.Get()->setScale(1.1f);
  }

  Ui m_oSlots[kRingSlots], m_oLight, m_oOnce, m_oTenTimes;
  ItemCounts m_oVecPrize;
  int m_nFreeUsed = 0, m_nActive = 0;
  int64_t m_nSecondsLeft = 0;
};
}  // namespace

RefPtr<UIBaseWnd> makeLotteryWnd() { return make<LotteryWnd>(); }
