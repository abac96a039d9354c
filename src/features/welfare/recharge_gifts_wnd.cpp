// The gift for a first recharge, and bundles that open with the diamonds recharged.
#include <algorithm>

#include "features/common/asking_wnd.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "net/packets/welfare.h"
#include "tables/welfare_tables.h"
#include "ui/item_got_view.h"

namespace {
using Gift = CTblFuLiCZ::CItem;
constexpr Byte kFirstRecharge = 99;

// If not, the player is offered the way there.
bool hasRecharged(int64_t diamonds) {
  const Int recharged = player().m_nRechargeDiamond;
  if (recharged >= 1 && recharged >= diamonds) return true;
  Confirm(GetStr(recharged < 1 ? 1000473 : 1000474), OpenRechargeDialog);
  return false;
}

class FuLiCZWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_Welfare_First.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    CloseOnTap(m_oRoot["Button_Tip_Confirm"]);
    const Ui header = m_oRoot["Panel_Welfare_Up"];
    m_oClaim = header["Button_Tips_Confirm"].Show().Tap(this, &FuLiCZWnd::TouchGetButton);
    if (const Gift* const first = g_oTblFuLiCZ.Get(kFirstRecharge)) {
      header["AtlasLabel_Diamond_Number"].Text(first->Price);
      header["Label_Hint"].Text(first->Desc);
      ShowItems(header, ToItemCounts(first->Items), 6);
    }
    m_oList.Bind(m_oRoot["ScrollView_Gift_List"], m_oRoot["Panel_Gift_List1"]);
  }

  void Enter(bool opened) override {
    if (!opened) AskForData();
  }

  void ReceiveData(void* state) override {
    m_oState = *static_cast<const tagGMPKG_FULI_CZ_DATA_ACK*>(state);
    if (Opens(m_oState)) updateCZWnd();
  }

 private:
  void AskForData() override { SendAndWait(tagGMPKG_FULI_CZ_DATA_REQ()); }
  bool isBought(const Gift& gift) const { return std::ranges::count(m_oState.m_oVecDaily, gift.ID) > 0; }

  void updateCZWnd() {
    if (m_oState.m_nClaimedFlag != 0) m_oClaim.Enable(false).Gray();
    std::vector<const Gift*> gifts;
    for (const Gift& gift : g_oTblFuLiCZ.Rows()) {
      if (gift.ID != kFirstRecharge) gifts.push_back(&gift);
    }
    std::ranges::stable_sort(gifts, {}, [this](const Gift* gift) { return isBought(*gift); });
    m_oList.Show(gifts.size(), [&](const Ui& row, size_t index) { fillRow(row, *gifts[index]); });
  }

  void fillRow(const Ui& row, const Gift& gift) {
    ShowItem(row["Panel_Icon_Shape_Item"], gift.Items.empty() ? 0 : gift.Items[0].ItemID);
    row["Label_Gift_Name"].Text(gift.Name);
    row["Label_Gift_Introduce"].Text(gift.Desc);
    row["AtlasLabel_Special_Price_Num"].Text(gift.Cost);
    row["AtlasLabel_Original_Price_Num"].Text(gift.Price);
    row["Button_Tips_Confirm"].Show(!isBought(gift)).Tap([this, gift] { TouchBuyButton(gift); });
    row["Image_Shop_Purchased"].Show(isBought(gift));
  }

  void TouchGetButton() {
    if (!hasRecharged(1)) return;
    Ask(this, tagGMPKG_FULI_CZ_REQ(), [this](const tagGMPKG_FULI_CZ_ACK& answer) {
      if (!Accepted(answer)) return;
      m_oState.m_nClaimedFlag = 1;
      gain(answer);
    });
  }

  void TouchBuyButton(const Gift& gift) {
    if (!hasRecharged(gift.Condition) || !CheckDiamonds(gift.Cost)) return;
    Ask(this, tagGMPKG_FULI_CZ_BUY_REQ{gift.ID}, [this](const tagGMPKG_FULI_CZ_BUY_ACK& answer) {
      if (!Accepted(answer)) return;
      m_oState.m_oVecDaily = answer.m_oVecDaily;
      gain(answer);
    });
  }

  void gain(const auto& answer) {
    ItemGotView::ShowWithItems(answer.m_oVecItem);
    updateCZWnd();
  }

  Ui m_oClaim;
  RowList m_oList;
  tagGMPKG_FULI_CZ_DATA_ACK m_oState;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeFuLiCZWnd() { return engine::make<FuLiCZWnd>(); }
