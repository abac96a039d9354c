#pragma once
#include <functional>

#include "engine/widget.h"

class StoreShelf;

// The arena's store, a page that the arena window shows over its dimmer. It loads its own layout, centred on
// its position, and counts down while it is in the scene.
class ExchangeArenaLayout : public engine::Layout {
 public:
  explicit ExchangeArenaLayout(std::function<void()> onClose);
  void Open();          // hides the old goods and asks for the present ones
  void onUpdateData();  // they have come: from the window's UpdateStoreWnd

 private:
  StoreShelf* m_poShelf = nullptr;  // a child
};
