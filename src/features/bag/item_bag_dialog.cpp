/*
 * Shows the player's items in a grid under tabs. A chosen tab or an update leads to
 * updateItemPage, which takes the tab's slots from GetBagSlots and sets the number of rows; the
 * scroll view gets its rows from makeRow and has them filled by FillRow. Only slots are kept
 * between updates, so the items themselves are looked up when a row is filled. m_bKeepTab lasts
 * from a sale until the back button and stops UpdateWnd from changing the tab.
 */
#include "features/bag/item_bag_dialog.h"

#include <algorithm>

#include "engine/layout.h"
#include "features/bag/item_rules.h"
#include "features/common/copies.h"
#include "features/common/growth.h"
#include "features/common/screens.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "features/common/tabs.h"
#include "tables/shop_tables.h"
#include "ui/item_count.h"
#include "ui/item_object.h"
#include "ui/kx_scroll_view.h"

using namespace engine;

namespace {
constexpr size_t kColumns = 5, kLeastRows = 5;
constexpr int kGridTag = 113501;

// Its cells are tagged by their column. The layout has the first one, and the place of the second.
RefPtr<Widget> makeRow() {
  const RefPtr<Widget> row = loadLayout("Common_Bag_List_Panel.json");
  const Ui first = Ui(row.get())["Panel_Icon_Shape_Item1"], second = Ui(row.get())["Panel_Icon_Shape_Item2"];
  // Without both samples there is no step to measure. The empty layout still gives the grid a row.
  if (!first || !second) return make<Layout>();
  const float step = StepBetween(first, second).x;
  second.Get()->remove();
  for (size_t column = 0; column < kColumns; ++column)
    PlaceCopy(first, column, {step * float(column), 0}).Get()->setTag(int(column));
  return row;
}

// A cell can be filled again with another item, so the icon is blanked first. An empty cell leaves
// before Tap and stays untouchable.
void showCell(const Ui& cell, const tagGMDT_ITEM* item) {
  ItemObject* const icon = ItemObject::PutInto(cell.Touchable(false));
  if (!icon) return;
  const auto* const row = item ? g_oTblItem.Get(item->m_nItem) : nullptr;
  icon->setTouchEnabled(false);  // the cell takes the tap
  icon->SetIconVisible(row != nullptr);
  icon->SetQualityVisible(row != nullptr);
  icon->SetFragmentVisible(false);
  icon->UpdateItemCount("");
  if (!row) return;
  icon->UpdateItemByGMDT_ITEM(*item);
  icon->UpdateItemCount(item->m_nCount);
  const bool choice = row->Type == kTypeChoiceChest;
  if (choice || IsBox(row->Type)) icon->PlayLiuGuang(true);
  // Captures the slot and not the item pointer, because the bag may have changed by the time of
  // the tap.
  cell.Tap([choice, slot = item->m_nSlot] {
    if (choice) {
      handleSelectChestLayout(slot);
    } else {
      ShowItemTip(slot);
    }
  });
}
}  // namespace

void ItemBagDialog::InitWnd(void*) {
  LoadJsonFile("Normal_Bag_Root.json");
  m_oRoot["Panel_Main_Root_Bottom"]["Button_Fanhui"].Tap(this, &ItemBagDialog::OnBack);
  m_oRoot["Button_Liaoji"].Tap([] { OpenGated(kSystemFurnace, kDialogBattlePlaneSmelter); });
  RedPointOf(m_oRoot["Button_Liaoji"]).Hide();
  initBagMainLayout();
  BindExtraLayout();
  Listen(this, "NC_PLAYER_RENAME", &ItemBagDialog::UpdateWnd);
}

void ItemBagDialog::initBagMainLayout() {
  const Ui main = LoadScreen(m_oRoot["Panel_Main_Root_Mid"], "Normal_Bag_Main.json");
  m_oBottom = main["Panel_Bag_Bottom"];
  std::vector<Ui> boxes;
  for (const char* name : {"Whole", "Equip", "Plane", "Guazai", "Else"})
    boxes.push_back(main["Panel_Bag_Title"][Format("CheckBox_Bg_%s", name)]);
  m_oTabs.Bind(this, boxes, [this](int) {
    PlayTabSound();
    updateItemPage(true);
  });
  RedPointOf(m_oTabs[kBagElse]).Hide();
  m_oGrid = KXScrollView::createFromScrollView(FindByTag(main, kGridTag));
  // The dialog works on without a grid: updateItemPage still writes the counts and then stops at
  // the same check.
  if (!m_oGrid) return;
  m_oGrid->setCreateFunc(makeRow);
  m_oGrid->setUpdateFunc([this](Widget* row, uint64_t index) { FillRow(row, index); });
}

void ItemBagDialog::OnBack() {
  m_bKeepTab = false;
  home().PopTopDialog();
}

void ItemBagDialog::Refresh(bool sold) {
  auto* const bag = FindWnd<ItemBagDialog>(kDialogBag);
  if (!bag) return;
  // Or-ed in, so that a later refresh without a sale doesn't clear the flag.
  bag->m_bKeepTab |= sold;
  bag->UpdateWnd();
}

void ItemBagDialog::Enter(bool opened) {
  setEnabled(true);  // putting a piece on switches it off
  if (!opened) updateItemPage(false);
}

void ItemBagDialog::UpdateWnd() {
  // Already on the last tab, this is false too, and the list is then refreshed in place instead of
  // starting from the top.
  const bool changesTab = !m_bKeepTab && !home().getUpdateFromTipWnd() && m_oTabs.Current() != kBagElse;
  if (changesTab) m_oTabs.Select(kBagElse);
  updateItemPage(changesTab);
}

void ItemBagDialog::UpdateItemWnd() { updateItemPage(false); }

void ItemBagDialog::updateItemPage(bool fromTop) {
  m_oVecSlot = GetBagSlots(m_oTabs.Current());
  const auto* const right = g_oTblVipRight.Get(player().m_nVipLevel);
  // Without a row for the VIP level the room is 0. The count turns red as soon as the bag is full:
  // 100 of 100 is red, 99 is green.
  const size_t used = player().m_oVecItems.size(), room = right ? right->BagSize : 0;
  m_oBottom["Label_Bag_Total_Number"].Text("[%s]%d[%s]/%d", used < room ? kGreenText : kRedText, used,
                                           kBlueText, room);
  m_oBottom["Label_Bag_Volume"].Show().Text(std::ssize(m_oVecSlot));
  if (!m_oGrid) return;
  // Rounds up: 26 items need 6 rows. 3 items need 1, which is raised to 5, and the spare cells are
  // shown empty.
  const uint64_t rows = (m_oVecSlot.size() + kColumns - 1) / kColumns;
  m_oGrid->setItemCount(std::max<uint64_t>(rows, kLeastRows));
  if (fromTop) {
    m_oGrid->reloadData();
  } else {
    m_oGrid->refresh();
  }
}

void ItemBagDialog::FillRow(const Ui& row, size_t index) {
  for (size_t column = 0; column < kColumns; ++column) {
    // Row 2, column 3 is place 13. A place past the last slot gives a null item, which showCell
    // draws as an empty cell.
    const size_t place = index * kColumns + column;
    showCell(row.Tagged(int(column)),
             place < m_oVecSlot.size() ? GetGMDT_ITEMBySlot(m_oVecSlot[place]) : nullptr);
  }
}

RefPtr<UIBaseWnd> makeItemBagDialog() { return make<ItemBagDialog>(); }
