#pragma once
#include "base/ui_base_wnd.h"
#include "features/common/row_list.h"
#include "tables/shop_tables.h"

struct tagGMPKG_RCG_BAG_ACK;

// Diamonds and time cards for real money, under the player's way to the next VIP level.
class RechargeWnd : public UIBaseWnd {
 public:
  // Asks before an item gives the first purchases their double back.
  class RechargeResetWnd : public UIBaseWnd {
   public:
    void InitWnd(void* param) override;
  };

  void InitWnd(void* param) override;
  void AskAgain() override;          // the player may have paid meanwhile
  void SafeUpdateWnd(bool animate);  // asks for the recharge bag first, unless it is up to date
  void ShowExchangeWnd();            // vouchers for diamonds

 private:
  void OnBag(const tagGMPKG_RCG_BAG_ACK& answer);  // whichever window has asked
  void Redraw();
  void ShowVouchers();
  void UpdateTitleUIMessage();
  void ShowProgress(int levelsGained);
  void ShowDaimondLayout();
  void TouchBuyButton(const CTblRecharge::CItem& product);

  Ui m_oTop;
  Ui m_oProductModel;
  RowList m_oProducts;
  int m_nShownLevel = -1;
  int64_t m_nShownExp = 0;
  bool m_bBagReceived = false, m_bAnimate = false, m_bOffersExchange = false;
};

// The player's way to the next VIP level; at the highest, to that one.
struct VipProgress {
  VipProgress();
  int level = 0, next = 0;
  bool highest = false, known = false;  // known: the next level has its row
  int64_t exp = 0, needed = 0;
};
