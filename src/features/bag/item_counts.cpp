// The two things for which the player picks a count in the bag: a sale, and chests whose content he chooses.
#include <algorithm>
#include <memory>

#include "features/bag/item_bag_dialog.h"
#include "features/bag/item_rules.h"
#include "features/common/count_choice.h"
#include "features/common/growth.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "net/packets/item.h"
#include "ui/common_wnd.h"
#include "ui/item_count.h"
#include "ui/item_got_view.h"
#include "ui/item_object.h"

using namespace engine;

namespace {
// A new copy each time, so that nothing of the last item is left in it.
Ui openLayout(const char* file, std::function<void()> onConfirm, std::function<void()> onCancel = {},
              bool closeOnButton = true) {
  return CommonWnd::Get()->ShowCommonLayoutFromJsonFile(file, onConfirm, onCancel, closeOnButton, false);
}

// Null for an empty slot as well as for an item without a table row; the callers open nothing
// then.
const CTblItem::CItem* rowAt(Word slot) {
  const tagGMDT_ITEM* const item = GetGMDT_ITEMBySlot(slot);
  return item ? g_oTblItem.Get(item->m_nItem) : nullptr;
}

void showItem(const Ui& layout, const char* panel, const CTblItem::CItem& row) {
  KeepItem(layout[panel], row.ItemID);
  layout["Label_Icon_Name"].Text(row.Name);
}

// --- Selling ---

// The answer has no result: where nothing was sold, nothing has changed.
void onSold(const tagGMPKG_ITEM_SELL_ACK& answer, Int goldBefore) {
  CommonWnd::Get()->setEnabled(false);
  // Gold or a changed item is enough to count as a sale, so a piece sold for nothing is still
  // noticed by its item change.
  if (player().m_nGold == goldBefore && answer.m_oItemChange.m_oVecItems.empty()) return Toast(2000016);
  Toast(2000017);
  PlayEffectSound("gold_reward");
  ItemBagDialog::Refresh(true);
}

// The sale's layout is opened so that its buttons don't close it. It is closed here for a count of
// 0, or by onSold after the answer; the toast for an unsellable item leaves it open.
void sell(tagGMDT_ITEM_SLOT sale, Byte sellType) {
  constexpr Byte kUnsellable = 2, kAskFirst = 3;
  // The sale is copied because Confirm may call this after sell has returned. The gold is noted
  // when the request goes out, not when the question is asked, so what changes in between isn't
  // taken for income.
  const auto send = [sale] {
    Ask(&home(), tagGMPKG_ITEM_SELL_REQ{{sale}},
        [gold = player().m_nGold](const tagGMPKG_ITEM_SELL_ACK& answer) { onSold(answer, gold); });
  };
  if (sale.m_nCount == 0) return CommonWnd::Get()->setEnabled(false);
  if (sellType == kUnsellable) return Toast(2000014);
  if (sellType == kAskFirst) {
    Confirm(GetStr(2000015), send);
  } else {
    send();
  }
}

// --- Chests ---

void openChests(Word slot, Word count, Word choice) {
  if (count == 0) return;
  Ask(&home(), tagGMPKG_ITEM_USE_REQ{slot, count, choice}, [](const tagGMPKG_ITEM_USE_ACK& answer) {
    if (answer.m_nResult != 0) return;
    ItemBagDialog::Refresh();
    ItemGotView::ShowWithItems(answer.m_oVecGetItem);
  });
}

void showUseTreasurePopWnd(Word slot, Word choice) {
  const auto* const row = rowAt(slot);
  if (!row) return;
  // A plain cast would wrap: 70000 chests would become 4464. The limit makes it 65535.
  const Word most = Word(std::min<uint32_t>(GetItemCountById(row->ItemID), UINT16_MAX));
  // With a single chest there is no count to choose, so it is opened at once. With none,
  // openChests gets 0 and sends nothing.
  if (most < 2) return openChests(slot, most, choice);
  // The confirm handler is made before the count is chosen, so both share this value. It starts at
  // 0, and confirming without a choice sends nothing.
  const auto count = std::make_shared<Word>();
  const Ui layout = openLayout("Normal_Select_Treasure_Use.json", [=] { openChests(slot, *count, choice); });
  showItem(layout, "Panel_Icon_Shape", *row);
  layout["Label_Item_Attribute_Label"].Text(GetStr(4000612, most));
  ChooseCount(layout, {.most = most, .start = 0, .least = 0, .show = [count](int64_t chosen) {
                         *count = Word(chosen);
                       }});
}

// Marks the first entry as chosen, which agrees with the 0 that the caller puts into choice. The
// two must stay in step, or the player would confirm something other than what is marked.
void listChoices(const Ui& layout, const std::vector<tagSTblItemCount>& items,
                 const std::shared_ptr<Word>& choice) {
  const Ui view = layout["ScrollView_ItemList"];
  RowList list;
  list.Bind(view, view["Panel_Item"], RowList::Flow::Horizontal);
  // Shared by the touch handlers of all entries. An entry's handler is made before the later marks
  // are added, so it needs the common list and not a copy.
  const auto marks = std::make_shared<std::vector<Ui>>();
  list.Show(items.size(), [&](const Ui& entry, size_t index) {
    if (auto* const icon = KeepItem(entry["Panel_Image_Layout"], items[index].ItemID))
      icon->UpdateItemCount(items[index].Count);
    ShowItemTitle(entry["Label_Item_Name"], items[index].ItemID);
    marks->push_back(entry["Image_Checked"].Show(index == 0));
    // The phase is ignored: choosing the same entry again changes nothing.
    entry.Touchable().As<Widget>()->onTouch(
        [=](Widget*, TouchPhase) { ShowOnly(*marks, *choice = Word(index)); });
  });
}
}  // namespace

void handleMainSellBtTouched(Word slot) {
  const auto* const row = rowAt(slot);
  if (!row) return;
  const tagGMDT_ITEM& item = *GetGMDT_ITEMBySlot(slot);
  // The price of one piece, worked out once for the life of the layout. At a price of 50, a count
  // of 3 shows an income of 150.
  const int64_t price = GetSellPrice(item, *row);
  const auto count = std::make_shared<Word>();
  const auto onConfirm = [=, type = row->SellType] { sell({slot, *count}, type); };
  const Ui tip = openLayout("Normal_Bag_Main_Sold.json", onConfirm, {}, false);
  showItem(tip, "Panel_Icon_Shape_Equip", *row);
  tip["Label_Icon_Type"].Text(item.m_nCount);
  tip["Label_Sold_Price_Num"].Text(price);
  const auto show = [=](int64_t chosen) {
    *count = Word(chosen);
    tip["Label_Sold_Income_Num"].Text(price * chosen);
  };
  // Starts with the whole stack. The count may go down to 0, which sell takes as giving up the
  // sale.
  ChooseCount(tip,
              {.most = item.m_nCount, .start = item.m_nCount, .least = 0, .show = show, .repeats = true});
}

// Needs a row in the chest table under the item's own ID; otherwise no layout is opened.
void handleSelectChestLayout(Word slot) {
  const auto* const row = rowAt(slot);
  const auto* const chest = row ? g_oTblChest.Get(row->ItemID) : nullptr;
  if (!chest) return;
  const auto choice = std::make_shared<Word>(0);
  // The confirm button opens one chest with the marked choice. The cancel button doesn't give up
  // here: it goes on to the choice of a count, and takes along the choice as it stands at that
  // moment.
  const Ui layout = openLayout(
      "Normal_Select_Treasure.json", [=] { openChests(slot, 1, *choice); },
      [=] { showUseTreasurePopWnd(slot, *choice); });
  const auto* const type = g_oTblItemType.Get(row->Type);
  showItem(layout, "Panel_Icon_Shape_Equip", *row);
  layout["Label_Icon_Type"].Text(type ? type->TypeName : "");
  layout["Label_Item_Description"].Text(row->ItemDesc);
  listChoices(layout, chest->Items, choice);
}
