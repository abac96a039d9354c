#pragma once
#include <string>

#include "base/ui.h"
#include "net/wire/fields.h"

class ItemObject;
class UIBaseWnd;

// What all stores show of their goods.

constexpr Word kItemGold = 1, kItemDiamond = 3;

std::string ItemPicture(Word item);
// With its count; a tap tells about it. Null without a panel.
ItemObject* ShowGoodsIcon(const Ui& panel, Word item, int64_t count = 0);
void ShowGoodsName(const Ui& label, Word item);  // in the item's colour
void TellPurchase(Word item, int64_t count, uint32_t text = 1000198);

// A window whose data the server refused: it closes, or never opens.
void DropWnd(UIBaseWnd& wnd);
