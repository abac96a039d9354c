#include "features/common/prices.h"

#include <algorithm>

#include "base/format.h"
#include "ui/global_logic_data.h"
#include "ui/item_count.h"
#include "ui/text_colors.h"

static bool has(uint16_t money, int64_t price) { return int32_t(GetItemCountById(money)) >= price; }

bool CheckGold(int64_t price) {
  if (!has(kItemGold, price)) SHOW_GOLD_MESSAGE();
  return has(kItemGold, price);
}

bool CheckDiamonds(int64_t price) {
  if (!has(kItemDiamond, price)) SHOW_DIAMOND_MESSAGE();
  return has(kItemDiamond, price);
}

bool CheckZiZuan(int64_t price) {
  if (!has(kItemZiZuan, price)) SHOW_ZIZUAN_MESSAGE();
  return has(kItemZiZuan, price);
}

std::string HeldOfNeeded(int64_t held, int64_t needed) {
  return Format("[%s]%d[%s]/%d", held < needed ? kRedText : kGreenText, held, kPlainText, needed);
}

float PercentOf(int64_t part, int64_t whole) {
  return whole > 0 ? float(std::clamp(100.0 * double(part) / double(whole), 0.0, 100.0)) : 100;
}
