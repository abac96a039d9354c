#pragma once
#include "features/common/rewards.h"
#include "features/common/row_list.h"

// What a hunt has brought, by battle or by sweep: a row for each draw, and the price of the next.
class DarkDrawList {
 public:
  static constexpr const char* kLayout = "Normal_Hunting_Saodang.json";
  static bool CheckMayDraw();  // else the player is told

  void Bind(const Ui& layout);
  void Clear() { m_oRows.Clear(); }
  void Add(const ItemCounts& items, bool animated);
  void ShowPrice() const;

 private:
  Ui m_oLayout;
  RowList m_oRows;
};
