// The hidden treasure and the VIP store: one offer at a time, and a purchase brings the next.
#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/common/asking_wnd.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "net/packets/mode_stores.h"
#include "tables/shop_tables.h"
#include "ui/common_wnd.h"
#include "ui/global_logic_data.h"
#include "ui/item_got_view.h"

namespace {
class OfferWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    BindCloseButton();
    FindWidgets(
        {{"Panel_Item_Sell", m_oSelling}, {"Button_Tips_Confirm", &OfferWnd::OnBuy, Ui::In{m_oSelling}}});
    m_oRoot["Button_Charge"].Tap(OpenRechargeDialog);
  }

 protected:
  virtual void OnBuy() = 0;
  virtual void buyReq() = 0;

  template <class Table>
  const typename Table::CItem* RowIn(Table& table) const {
    const auto rows = table.Get(m_nOffer);
    return m_nOffer == 0 || rows.empty() ? nullptr : &rows.front();
  }

  void TakeOffer(const auto& answer) {
    m_nOffer = answer.m_nOffer;
    ShowItem(m_oSelling["Panel_Icon_Shape_Item"].Show(), answer.m_nItem, answer.m_nCount);
    UpdateWnd();
  }
  void TakeData(const auto& answer, Dword rebate, Int soldOut) {
    if (answer.m_nResult != soldOut && !Accepted(answer)) return Dismiss();
    m_bRebate = rebate != 0;
    TakeOffer(answer);
    ShowOnce();
  }
  void TakePurchase(const auto& answer) {
    ItemGotView::ShowWithItems(answer.m_oVecItemShow);
    TakeOffer(answer);
  }

  // A player without the rebate hears first that recharging would bring it. Answers the tip, if it shows.
  Ui BuyAfterTip(const char* file) {
    if (m_bRebate || !m_bTip) {
      buyReq();
      return {};
    }
    CommonWnd::Get()->RemoveCommonLayoutFromJsonFile(file);  // others write their own captions into it
    const auto then = [this, file](std::function<void()> step) {
      return engine::guarded(this, [this, file, step] {
        m_bTip = !CommonWnd::Get()->GetLayoutByJsonName(file)["CheckBox_Armycorps_Checked"].IsSelected();
        step();
      });
    };
    return CommonWnd::Get()->ShowCommonLayoutFromJsonFile(file, then(OpenRechargeDialog),
                                                          then([this] { buyReq(); }));
  }

  Ui m_oSelling;
  bool m_bRebate = false;

 private:
  Byte m_nOffer = 0;
  bool m_bTip = true;
};

class MiBaoWnd : public OfferWnd {
 public:
  void InitWnd(void* param) override {
    LoadJsonFile("Normal_Hidetreasure_Root.json");
    OfferWnd::InitWnd(param);
  }
  void UpdateWnd() override {
    const auto* const row = RowIn(g_oTblMiBaoStore);
    m_oSelling.Show(row);
    m_oRoot["Image_Tips"].Show(!row);
    if (!row) return;
    m_oSelling["AtlasLabel_Special_Price_Num"].Text(row->Cost);
    m_oSelling["AtlasLabel_Original_Price_Num"].Text(row->Price);
  }
  void Enter(bool opened) override {
    if (opened) return;
    Ask(this, tagGMPKG_MIBAO_STORE_DATA_REQ(), [this](const tagGMPKG_MIBAO_STORE_DATA_ACK& answer) {
      if (answer.m_nResult == 0) {
        TakeData(answer, answer.m_nRebateFlag, kSoldOut);
      } else {
        Dismiss();
      }
    });
  }
  void EnterAgain() override {}  // AskAgain() does, and leaves it open when all is sold

 private:
  static constexpr Int kClosed = 1601, kSoldOut = 1602;

  void AskForData() override {
    Ask(this, tagGMPKG_MIBAO_STORE_DATA_REQ(), [this](const tagGMPKG_MIBAO_STORE_DATA_ACK& answer) {
      TakeData(answer, answer.m_nRebateFlag, kSoldOut);
    });
  }
  void OnBuy() override {
    const auto* const row = RowIn(g_oTblMiBaoStore);
    if (!row) return;
    const int64_t price = int64_t{row->Cost} - (m_bRebate ? row->Rebate : 0);
    if (price < 1) return buyReq();
    if (CheckDiamonds(price)) BuyAfterTip("Normal_Hidetreasure_Tips.json");
  }
  void buyReq() override {
    Ask(this, tagGMPKG_MIBAO_STORE_BUY_REQ(), [this](const tagGMPKG_MIBAO_STORE_BUY_ACK& answer) {
      if (Accepted(answer)) return TakePurchase(answer);
      if (answer.m_nResult == kClosed) Dismiss();
    });
  }
};

class VIPStoreWnd : public OfferWnd {
 public:
  void InitWnd(void* param) override {
    LoadJsonFile("Normal_Viphuikui_Root.json");
    OfferWnd::InitWnd(param);
  }
  void UpdateWnd() override {
    const auto* const row = RowIn(g_oTblVIPStore);
    m_oSelling.Show(row);
    m_oRoot["Panel_Item_Sell_Finish"].Show(!row);
    m_oRoot["Image_Vip_Dangqian"]["AtlasLabel_Vip_Number"].Text(player().m_nVipLevel);
    m_oRoot["Image_Vip_Need"]["AtlasLabel_Vip_Number"].Text(row ? row->VIPLevel : player().m_nVipLevel);
    if (!row) return;
    m_oSelling["AtlasLabel_Sold_Price_Num"].Text(row->Cost);
    m_oSelling["AtlasLabel_Special_Price_Num"].Text(row->Price);
  }
  void Enter(bool opened) override {
    if (opened) return;
    Ask(this, tagGMPKG_VIP_STORE_DATA_REQ(), [this](const tagGMPKG_VIP_STORE_DATA_ACK& answer) {
      if (answer.m_nResult == 0 || answer.m_nResult == kSoldOut)
        TakeData(answer, answer.m_nSkipTipFlag, kSoldOut);
    });
  }

 private:
  static constexpr Int kVipTooLow = 65, kSoldOut = 1604;

  void AskForData() override {
    Ask(this, tagGMPKG_VIP_STORE_DATA_REQ(), [this](const tagGMPKG_VIP_STORE_DATA_ACK& answer) {
      TakeData(answer, answer.m_nSkipTipFlag, kSoldOut);
    });
  }
  void OnBuy() override {
    const auto* const row = RowIn(g_oTblVIPStore);
    if (!row) return;
    if (player().m_nVipLevel < row->VIPLevel) return SHOW_VIP_MESSAGE();
    if (CheckDiamonds(row->Cost))
      BuyAfterTip("Normal_Viphuikui_Tips.json")["AtlasLabel_Gold_Number"].Text(row->Rebate);
  }
  void buyReq() override {
    Ask(this, tagGMPKG_VIP_STORE_BUY_REQ(), [this](const tagGMPKG_VIP_STORE_BUY_ACK& answer) {
      if (answer.m_nResult == kVipTooLow) return SHOW_VIP_MESSAGE();
      if (Accepted(answer)) TakePurchase(answer);
    });
  }
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeMiBaoWnd() { return engine::make<MiBaoWnd>(); }
engine::RefPtr<UIBaseWnd> makeVIPStoreWnd() { return engine::make<VIPStoreWnd>(); }
