#include "features/store/goods.h"

#include <memory>

#include "features/common/count_choice.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "tables/item_tables.h"
#include "ui/common_wnd.h"
#include "ui/quality.h"

std::string ItemPicture(Word item) { return Format("dailyicon/%u.png", item); }

void TellPurchase(Word item, int64_t count, uint32_t text) {
  if (const auto* row = g_oTblItem.Get(item))
    Toast(text, GetHtmlColorByQuality(row->Quality), row->Name, count);
}

bool CanPay(Byte kind, int64_t price) {
  switch (kind) {
    case kPaidInGold: return CheckGold(price);
    case kPaidInDiamonds: return CheckDiamonds(price);
    case kPaidInZiZuan: return CheckZiZuan(price);
    default: return true;
  }
}

void ShowSaleDialog(const Sale& sale) {
  const auto chosen = std::make_shared<Int>();
  const Ui layout = CommonWnd::Get()->ShowCommonLayoutFromJsonFile(
      sale.layout, [chosen, confirm = sale.onConfirm] { confirm(*chosen); });
  const Ui income = layout["Panel_Slod_Income_Bg"], price = layout["Panel_Slod_Price_Bg"];
  ShowPlainItem(layout["Panel_Icon_Shape_Equip"], sale.item, sale.countOnIcon ? sale.held : kNoCount);
  layout["Label_Icon_Name"].Text(ItemName(sale.item));
  layout["Label_Icon_Type"].Text(sale.held);
  price["AtlasLabel_Sold_Price_Num"].Text(sale.unitPrice);
  if (!sale.money.empty()) {
    for (const Ui& panel : {income, price}) panel["Image_Gold"].Image(sale.money);
    layout["Label_Sold_Income"].Text(GetStr(sale.incomeCaption));
    layout["Label_Sold_Price"].Text(GetStr(sale.priceCaption));
  }
  const auto show = [chosen, income, unitPrice = sale.unitPrice](int64_t count) {
    *chosen = Int(count);
    income["AtlasLabel_Sold_Income_Num"].Text(count * unitPrice);
  };
  ChooseCount(layout, {.most = sale.held, .start = sale.start, .show = show, .slider = sale.slider});
}

uint32_t Affordable(int64_t held, int64_t unitPrice) {
  return held > 0 && unitPrice > 0 ? uint32_t(held / unitPrice) : 0;
}
