#pragma once
#include <vector>

#include "base/ui_base_wnd.h"
#include "features/common/tabs.h"
#include "net/wire/fields.h"

class KXScrollView;

// The player's items, five in a row, under five tabs.
class ItemBagDialog : public UIBaseWnd {
 public:
  void InitWnd(void*) override;
  void UpdateWnd() override;  // back on the last tab, unless something was sold since the player came
  void UpdateItemWnd() override;
  void Enter(bool opened) override;

  static void Refresh(bool sold = false);  // if it has been made

 private:
  void initBagMainLayout();
  void updateItemPage(bool fromTop);
  void FillRow(const Ui& row, size_t index);
  void OnBack();

  Ui m_oBottom;
  Tabs m_oTabs;
  engine::Weak<KXScrollView> m_oGrid;
  std::vector<Word> m_oVecSlot;
  bool m_bKeepTab = false;
};

// What a tap on an item leads to, in the common dialog. Each takes the item's slot.
void ShowItemTip(Word slot);
void handleMainSellBtTouched(Word slot);
void handleSelectChestLayout(Word slot);
