#pragma once
#include "support/played_windows.h"
#include "tables/item_tables.h"
#include "ui/item_got_view.h"
#include "ui/item_object.h"

// Played windows, with words for what the player holds and for what he asks the server.
struct PlayedAccount : PlayedWindows {
  PlayedAccount() { NetCtrl::GetInstance()->Reset(); }

  // The item's number is its slot, too.
  void hold(Word item, Word count, Byte kind = 1) {
    player.UpdateItemBagByGMDT_ITEM_CHANGE(change(item, count, kind));
  }
  static tagGMDT_ITEM_CHANGE change(Word item, Word count, Byte kind = 1) {
    tagGMDT_ITEM_CHANGE items;
    items.m_oVecItems.push_back({item, item, kind, count});
    return items;
  }

  void open(Dialog_Type type, int number = 0) {
    OpenDialogAt(type, number);
    step(0.6f);
  }
  void touch(const Ui& widget, engine::TouchPhase phase) {
    const engine::Vec2 place = widget.Get()->worldPoint(widget.Get()->getCenter());
    engine::events().touch({1, phase, place, place, place});
    engine::events().frame();
  }

  template <class Request>
  int64_t timesSent() {
    return std::ranges::count(requests.take(), Request::kId);
  }
  template <class Request>
  Request sent() {
    EXPECT_EQ(timesSent<Request>(), 1) << "request " << Request::kId;
    return requests.last<Request>();
  }

  // The icons in view below the widget that show an item.
  static std::vector<ItemObject*> icons(const Ui& parent) {
    std::vector<ItemObject*> found;
    for (const Ui& picture : all(parent, "Image_Icon_Png")) {
      auto* const icon = dynamic_cast<ItemObject*>(picture.Get()->getParent());
      if (icon && icon->getItemId() && seen(icon)) found.push_back(icon);
    }
    return found;
  }
  static std::vector<int> items(const Ui& parent) {
    std::vector<int> found;
    for (const ItemObject* icon : icons(parent)) found.push_back(icon->getItemId());
    return found;
  }
  static std::vector<int> gained() { return items(ItemGotView::Get()); }

  // The rows of the long list in view, from the top.
  static std::vector<Ui> listed(const Ui& parent) {
    std::vector<Ui> found;
    for (const Ui& inner : all(parent, "_innerContainer")) {
      for (const auto& row : inner.Get()->getChildren()) {
        if (seen(row.get())) found.emplace_back(row.get());
      }
    }
    std::ranges::sort(found, std::greater(), [](const Ui& row) { return row.Get()->getPosition().y; });
    return found;
  }
};
