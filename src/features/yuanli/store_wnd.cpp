// Sells YuanLi items for the tower's score, and takes them apart again.
#include "features/common/row_list.h"
#include "features/common/tabs.h"
#include "features/common/window_words.h"
#include "features/welfare/gift_offer.h"
#include "features/yuanli/yuan_li_data.h"
#include "net/packets/welfare.h"
#include "net/packets/yuanli.h"
#include "tables/item_tables.h"
#include "tables/welfare_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_count.h"
#include "ui/item_got_view.h"

using namespace engine;

namespace {

using Gift = CTblFuLiGiftLimit::CItem;
constexpr const char* kNumber = "[220,245,255]%d";

YuanLiData& yuanLi() { return *YuanLiData::GetInstance(); }

class YuanLiStoreWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void UpdateWnd() override { changeContent(); }
  void AskAgain() override { Refresh(); }

 private:
  enum Tab { kBuy, kDecompose };
  void RequestGifts() {
    yuanLi().UpdateYuanLiGiftFromSvr(guarded(this, [this] { changeContent(); }));
  }
  void changeContent();
  static void FillOffer(const Ui& row, const Gift& gift);
  void FillOwned(const Ui& row, Word item);
  void Decompose(Word item, uint32_t count);
  void OnBuyItemCallback(const tagGMPKG_FULI_GIFT_BUY_ACK& answer) {
    if (answer.m_nResult == 0) ShowGain(answer.m_oVecItem);
  }
  void ShowGain(const ItemCounts& items);
  void Refresh();

  Tabs m_oTabs;
  RowList m_oLists[2];  // by tab
};

void YuanLiStoreWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Yuanli_Store.json");
  BindCloseButton();
  m_oTabs.Bind(this, {m_oRoot["CheckBox_0"], m_oRoot["CheckBox_1"]}, [this](int) { changeContent(); });
  m_oLists[kBuy].Bind(m_oRoot["ScrollView_Store"], m_oRoot["Panel_Buy_List"]);
  m_oLists[kDecompose].Bind(m_oRoot["ScrollView_Fenjie"], m_oRoot["Panel_Fenjie_List"]);
  Listen(this, "NC_WELFARE_BUY_ITEM", &YuanLiStoreWnd::OnBuyItemCallback);
  RequestGifts();
}

void YuanLiStoreWnd::changeContent() {
  constexpr Byte ofThisStore = 4;
  const bool buying = m_oTabs.Current() == kBuy;
  std::vector<const Gift*> gifts;
  for (const Gift& gift : g_oTblFuLiGiftLimit.Rows()) {
    if (gift.ShowType == ofThisStore && (buying || GetItemCountById(gift.Items.ItemID) > 0))
      gifts.push_back(&gift);
  }
  m_oRoot["Label_Jifen"].Text(kNumber, YuanLiData::GetScore());
  m_oLists[kBuy].View().Show(buying);
  m_oLists[kDecompose].View().Show(!buying);
  m_oLists[m_oTabs.Current()].Show(gifts.size(), [&](const Ui& row, size_t i) {
    row["Label_Name_Text"].Text(ItemName(gifts[i]->Items.ItemID));
    if (buying) {
      FillOffer(row, *gifts[i]);
    } else {
      FillOwned(row, gifts[i]->Items.ItemID);
    }
  });
}

void YuanLiStoreWnd::FillOffer(const Ui& row, const Gift& gift) {
  ShowItem(row["Panel_Item"], gift.Items.ItemID);
  row["Label_price"].Text(kNumber, gift.Cost.empty() ? 0 : gift.Cost[0].Cost);
  row["Label_buycount_today"].Text(
      GetStr(4000025, GiftOffer(gift.ID, yuanLi().GetGiftsBought(gift.ID)).left));
  row["Button_Tips_Buy"].Tap([id = gift.ID] { OpenDialogAt(kDialogWelfareBuyItem, id); });
}

void YuanLiStoreWnd::FillOwned(const Ui& row, Word item) {
  const auto* const info = g_oTblItem.Get(item);
  ShowItem(row["Panel_Item"], item, GetItemCountById(item));
  row["Label_Name_Price"].Text(kNumber, info ? info->Result : 0);
  row["Button_Tips_Fenjie"].Tap([this, item] {
    CommonWnd::Get()->ShowMultiplyWnd(
        {.kind = CommonWnd::Purchase::Unpriced,
         .item = item,
         .most = GetItemCountById(item),
         .title = GetStr(1001452),
         .onConfirm = guarded(this, [this, item](uint32_t count) { Decompose(item, count); })});
  });
}

void YuanLiStoreWnd::Decompose(Word item, uint32_t count) {
  constexpr Word score = 529;
  Ask(this, tagGMPKG_YUANLI_ITEM_DECOMPOSE_REQ{item, Int(count)},
      [this](const tagGMPKG_YUANLI_ITEM_DECOMPOSE_ACK& answer) {
        if (Accepted(answer)) ShowGain({{score, answer.m_nGainCount}});
      });
}

void YuanLiStoreWnd::ShowGain(const ItemCounts& items) {
  ItemGotView::ShowWithItems(items);
  Refresh();
}

void YuanLiStoreWnd::Refresh() {
  yuanLi().GetYuanLiBag(guarded(this, [this] { RequestGifts(); }));
}

}  // namespace

RefPtr<UIBaseWnd> makeYuanLiStoreWnd() { return make<YuanLiStoreWnd>(); }
