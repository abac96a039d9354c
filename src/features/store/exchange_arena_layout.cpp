#include "features/store/exchange_arena_layout.h"

#include "engine/layout.h"
#include "features/store/store_shelf.h"
#include "model/player.h"

ExchangeArenaLayout::ExchangeArenaLayout(std::function<void()> onClose) {
  StoreKind kind = PointStore(kStoreArena, "Normal_Arena_Shop.json",
                              [] { return CGMPlayer::GetInstance()->m_oArenaBag.m_nPoint; });
  const auto root = engine::loadLayout(kind.layout);
  if (root) {
    root->setAnchor(0.5f, 0.5f);
    root->setPosition(0, 0);
    add(root);
  }
  Ui(root.get())["Button_Tips_Close"].Tap(std::move(onClose));
  m_poShelf = StoreShelf::AddTo(*this, root.get(), std::move(kind));
}

void ExchangeArenaLayout::Open() {
  m_poShelf->HideGoods();
  m_poShelf->Request();
}

void ExchangeArenaLayout::onUpdateData() { m_poShelf->Redraw(); }
