#include "app/item_got_view.h"

#include "app/global_logic_data.h"

ItemGotView* ItemGotView::Get() { return GlobalLogicData::GetInstance()->getItemGotView(); }
void ItemGotView::ShowWithItems(const std::vector<tagGMDT_ITEM_COUNT>&, bool) {}
void ItemGotView::ShowWithItems(std::vector<ItemGotViewMessage>, bool) {}
void ItemGotView::ShowWithItems(const std::vector<tagGMDT_ITEM_COUNT>&, const tagGMDT_ITEM_COUNT&, bool) {}
void ItemGotView::ShowWithItemsNoAudio(const std::vector<tagGMDT_ITEM_COUNT>&, bool) {}
void ItemGotView::InitWnd(void*) {}
void ItemGotView::purgeWnd() {}
void ItemGotView::SetTitle(const std::string&) {}
