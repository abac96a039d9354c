#pragma once
#include <functional>
#include <vector>

#include "base/ui_base_wnd.h"
#include "net/records/item.h"

struct ItemGotViewMessage {
  uint16_t item = 0;
  int count = 0;
};

// Announces what the player has just received. Only at home; elsewhere nothing shows.
class ItemGotView : public UIBaseWnd {
 public:
  static ItemGotView* Get();  // the global one
  // Ten at most. With `closeAtOnce` a tap closes it from the start.
  static void ShowWithItems(const std::vector<tagGMDT_ITEM_COUNT>& items, bool closeAtOnce = false);
  static void ShowWithItems(std::vector<ItemGotViewMessage> items, bool closeAtOnce = false);
  static void ShowWithItems(const std::vector<tagGMDT_ITEM_COUNT>& items, const tagGMDT_ITEM_COUNT& extra,
                            bool closeAtOnce = false);
  static void ShowWithItemsNoAudio(const std::vector<tagGMDT_ITEM_COUNT>& items, bool closeAtOnce = false);

  void InitWnd(void* param) override;
  void purgeWnd();
  void SetTitle(const std::string& title);  // after a showing; the next one is without
  // Before a showing: called when the pop-up hides. It may show the next items.
  void OnClose(std::function<void()> call) { m_pfClose = std::move(call); }

 private:
  std::function<void()> m_pfClose;
};
