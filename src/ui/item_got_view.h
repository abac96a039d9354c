#pragma once
#include <functional>
#include <vector>

#include "base/ui_base_wnd.h"
#include "net/records/item.h"

class ItemObject;
class Spiner;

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
  // The extra one, part of the others, shows by itself at the end.
  static void ShowWithItems(const std::vector<tagGMDT_ITEM_COUNT>& items, const tagGMDT_ITEM_COUNT& extra,
                            bool closeAtOnce = false);
  static void ShowWithItemsNoAudio(const std::vector<tagGMDT_ITEM_COUNT>& items, bool closeAtOnce = false);

  bool init() override;
  void InitWnd(void* param) override;
  void setEnabled(bool enabled) override;
  void purgeWnd();
  void SetTitle(const std::string& title);  // after a showing; the next one is without
  // Before a showing: called each time that the pop-up hides. It may show the next items.
  void OnClose(std::function<void()> call) { m_pfClose = std::move(call); }

 private:
  struct Showing {
    std::vector<ItemGotViewMessage> items;
    bool closeAtOnce = false, extra = false, silent = false, closedByMask = false;
  };
  struct IconAndNameItemGot {  // and how its parts rest when nothing moves
    Ui panel, name;
    engine::Weak<ItemObject> icon;
    float iconScale = 1;
    engine::Vec2 namePlace;
  };
  struct Group {
    Ui panel;
    std::vector<IconAndNameItemGot> slots;
  };

  static void open(Showing showing);
  void show(Showing showing);
  void loadRes();
  void makeCelebration();
  void findSlots(Group& group, int count);
  void copySlots();
  static IconAndNameItemGot makeSlot(const Ui& panel, const Ui& name);
  void prepareAnimation();
  void layOut(Group& group);
  void showItem(const IconAndNameItemGot& slot, size_t index);
  void onTap();

  Showing m_oShowing;
  Group m_oLittle, m_oTwo, m_oLarge;  // 1 or 3 items, 2, more
  Ui m_oTitle, m_oPrompt, m_oCelebration;
  int64_t m_nShownAt = 0;  // steady milliseconds
  std::function<void()> m_pfClose;
};
