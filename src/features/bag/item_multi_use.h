#pragma once
#include <string>
#include <vector>

#include "base/base_data.h"
#include "net/records/item.h"

// Several boxes opened at once, and what came out of each.
class ItemMultiUseData : public client_base::Single<ItemMultiUseData> {
 public:
  using Items = std::vector<tagGMDT_ITEM_COUNT>;

  void Open(Word item);  // up to five; the window shows the outcome
  Word GetItem() const { return m_nItem; }
  void UpdateItems(const Items& items) { m_oVecResultItems = items; }
  std::vector<Items> GetSplitItems() const;  // by box

 private:
  Word m_nItem = 0;
  Items m_oVecResultItems;
};

std::string getDayByIndex(size_t count);  // one to five; empty for any other
