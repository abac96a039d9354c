#include "features/common/purchase.h"

#include "features/common/shortcuts.h"
#include "platform/jni_helper.h"
#include "tables/shop_tables.h"
#include "ui/common_wnd.h"

void PurchaseProduct(uint16_t recharge, const std::string& customData) {
  const auto* const product = g_oTblRecharge.Get(recharge);
  if (!product) return Toast(4000235);
  constexpr const char* kOrdered = "ordered";
  if (CommonWnd::Get()->isScheduled(kOrdered)) return;  // the platform's own window comes a moment later
  CommonWnd::Get()->after(
      1, [] {}, kOrdered);
  KXJniHelper::pay(std::to_string(recharge), product->Title, Format("%.2f", product->MoneyCost), customData);
}
