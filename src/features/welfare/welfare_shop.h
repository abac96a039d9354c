#pragma once
#include <vector>

#include "base/ui.h"
#include "engine/widget.h"

struct tagGMDT_STORE_ITEM;

// The first page of the welfare window: eight goods that change in time, or for a price.
class WelfareShop : public engine::Node {
 public:
  explicit WelfareShop(const Ui& root);
  void Show(bool on);  // asks for the goods each time that it comes up; their handler has the window redraw
  void Redraw();       // while it is shown

 private:
  void shopListUpdate();
  void updateListItems();
  void setListItemData(const Ui& panel, const tagGMDT_STORE_ITEM& goods, size_t index);
  void buy(size_t index);
  void handleRefreshButtonTouched();
  void refreshAction();
  void slideGoods(bool out);
  void updateRefreshTimeLeft();
  void setRefreshTimes();

  Ui m_oContainer, m_oBar;
  engine::RefPtr<engine::Widget> m_poRow;
  engine::Vec2 m_oSecondPlace;  // of the goods in a row
  std::vector<Ui> m_oVecGoods;
};
