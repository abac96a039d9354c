// Goods that a rank in the arena unlocks: some for every day, some once as achievements.
#include <algorithm>

#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/arena/arena_data.h"
#include "features/common/asking_wnd.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "features/store/goods.h"
#include "net/packets/arena.h"
#include "net/packets/mode_stores.h"
#include "tables/picks.h"
#include "tables/shop_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_got_view.h"

namespace {
using RankGoods = CTblRankStore::CItem;

const tagGMDT_STORE_RANK_ITEM* purchaseOf(const RankGoods& goods) {
  const auto& bought =
      goods.StoreID == kDailyGoods ? player().getGoodsNetData() : player().getAchieveNetData();
  const auto last =
      std::ranges::find(bought.rbegin(), bought.rend(), goods.ID, &tagGMDT_STORE_RANK_ITEM::m_nGoods);
  return last == bought.rend() ? nullptr : &*last;
}

std::vector<RankGoods> goodsOf(Word store) {
  std::vector<RankGoods> shown;
  for (const RankGoods& goods : g_oTblRankStore.Get(store)) {
    if (goods.Goods.empty() || goods.Price.empty()) continue;
    if (store == kDailyGoods ? goods.LevelLimit <= player().m_nLevel : !purchaseOf(goods))
      shown.push_back(goods);
  }
  return shown;
}

int haveBuyCount(const RankGoods& goods) {
  const auto* const limit =
      tables::lastReached(goods.PurchaseNum, &tagSTblVIPLimit::VIP, player().m_nVipLevel);
  const auto* const bought = purchaseOf(goods);
  return (limit ? limit->Count : 0) - (bought ? bought->m_nBought : 0);
}

// 0: not known before the arena's data has come.
Dword bestRank() {
  const Dword now = arena().m_nRank, best = player().m_oExtBag.m_nBestArenaRank;
  return now && best ? std::min(best, now) : std::max(best, now);
}
bool isUnlocked(const RankGoods& goods) { return bestRank() != 0 && bestRank() <= goods.NeedRank; }

void buy(const RankGoods& goods) {
  const auto send = [store = goods.StoreID, id = goods.ID](uint32_t count) {
    SendAndWait(tagGMPKG_RANK_STORE_BUY_REQ{store, id, Word(count)});
  };
  if (goods.StoreID == kAchievementGoods) return send(1);
  const int left = haveBuyCount(goods);
  if (left <= 0) {
    CommonWnd::Get()->ShowCommonLayoutFromJsonFile("Normal_Arena_Purchase_Tips.json", OpenRechargeDialog);
    return;
  }
  const auto [money, price] = goods.Price.front();
  CommonWnd::Get()->ShowMultiplyWnd(
      {.item = goods.Goods.front().ItemID,
       .most = std::min(uint32_t(left), Affordable(player().m_oArenaBag.m_nPoint, price)),
       .unitPrice = float(price),
       .priceIcon = ItemPicture(money),
       .title = GetStr(2004101),
       .onConfirm = send});
}

void setInfo(const Ui& row, const RankGoods& goods) {
  const auto [item, count] = goods.Goods.front();
  const auto [money, price] = goods.Price.front();
  ShowItem(row["Panel_Icon_Shape_Item"], item, count);
  row["Label_Gift_Name"].Text(ItemName(item));
  row["Image_Cost_Item"].Image(ItemPicture(money));
  row["AtlasLabel_Special_Price_Num"].Text(money == kItemGoldMyriad ? "%d:;" : "%d", price);

  const int left = haveBuyCount(goods);
  const bool daily = goods.StoreID == kDailyGoods, open = isUnlocked(goods) && (daily || left > 0);
  row["Button_Tips_Confirm"].Enable(open).Gray(!open).Tap([goods] { buy(goods); });
  const Ui terms = row["Label_Vip_Number"];
  if (!open) {
    terms.Text(GetStr(4000026, goods.NeedRank)).Color({230, 63, 5});
  } else if (left > 0) {
    terms.Text(daily ? GetStr(4000025, left) : GetStr(4000026, goods.NeedRank)).Color({45, 255, 129});
  } else {
    terms.Text(GetStr(4000098)).Color({204, 215, 220});
  }
}

class ArenaRankStoreWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Arena_Rankstore_Root.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    m_oPoints = m_oRoot["Label_Own_Num"].Text(player().m_oArenaBag.m_nPoint);
    m_oTabs.Bind(this,
                 {m_oRoot["CheckBox_Rankstore_Goods"].Show(), m_oRoot["CheckBox_Rankstore_Achieve"].Show()},
                 [this](int) { OnTab(); });
    RedPointOf(m_oTabs[0]).Hide();
    RedPointOf(m_oTabs[1]).Show(ArenaData::s_rankStoreRpState == ArenaData::kSomethingToBuy);
    m_oList.Bind(m_oRoot["ScrollView_Gift_List"], m_oRoot["Panel_Gift_List1"], KXScrollView::Rise,
                 [this](const Ui& row, size_t index) { setInfo(row, m_oVecGoods[index]); });
    ShowGoods();
    Listen(this, "NC_ARENA_RANK_STORE", &ArenaRankStoreWnd::OnReveBuyTimesCallback);
    Listen(this, "NC_ARENA_RANK_STORE_BUY", &ArenaRankStoreWnd::OnBuyGoodsCallback);
    setUpdating(true);
  }
  void Enter(bool) override {
    AskFor(Store());
    if (bestRank() == 0) AskForRank();
  }
  void OnUpdateDayPassNTF() override { AskFor(kDailyGoods); }
  void update(float) override { m_oPoints.Text(player().m_oArenaBag.m_nPoint); }

 private:
  Word Store() const { return m_oTabs.Current() == 0 ? kDailyGoods : kAchievementGoods; }
  static void AskFor(Word store) { SendAndWait(tagGMPKG_RANK_STORE_DATA_REQ{store}); }

  void AskForRank() {
    Ask(this, tagGMPKG_ARENA_OPEN_REQ{}, [this](const tagGMPKG_ARENA_OPEN_ACK& answer) {
      if (answer.m_nResult != 0) return;
      arena().SetOpenData(answer.m_oOk);
      m_oList.Refresh();
    });
  }

  void OnTab() {
    PlayTabSound();
    m_oRoot["Label_Refresh_Tips"].Show(Store() == kDailyGoods);
    AskFor(Store());
    if (Store() == kDailyGoods) return ShowGoods();
    if (ArenaData::s_rankStoreRpState == ArenaData::kSomethingToBuy)
      ArenaData::s_rankStoreRpState = ArenaData::kSeen;
    RedPointOf(m_oTabs[1]).Hide();
  }

  void ShowGoods() {
    m_oVecGoods = goodsOf(Store());
    m_oRoot["Image_empty"].Show(Store() == kAchievementGoods && m_oVecGoods.empty());
    m_oList.Show(m_oVecGoods.size());
  }

  void OnReveBuyTimesCallback(const tagGMPKG_RANK_STORE_DATA_ACK& answer) {
    if (answer.m_nStore == Store()) {
      if (Store() == kDailyGoods) {
        m_oList.Refresh();
      } else {
        ShowGoods();
      }
    }
  }

  void OnBuyGoodsCallback(const tagGMPKG_RANK_STORE_BUY_ACK& answer) {
    ItemGotView::ShowWithItems(answer.m_oVecItemShow);
    AskFor(Store());
  }

  std::vector<RankGoods> m_oVecGoods;
  Ui m_oPoints;
  Tabs m_oTabs;
  LongList m_oList;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeArenaRankStoreWnd() { return engine::make<ArenaRankStoreWnd>(); }
