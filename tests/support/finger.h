/*
 * Helps tests find what can be touched: one function walks down the tree and gathers the widgets
 * that take touches, the other walks up from a node to see whether its middle is really on the
 * screen.
 */
#pragma once
#include <vector>

#include "engine/director.h"
#include "engine/widget.h"

// What a finger finds on the screen.

inline engine::Vec2 middleOf(const engine::Node* node) { return node->worldPoint(node->getCenter()); }

// A node scrolled out of a clipping list is not in view, even if its middle lies within the
// screen.
inline bool isInView(const engine::Node* node) {
  const engine::Vec2 place = middleOf(node);
  for (; node; node = node->getParent()) {
    const auto* const list = dynamic_cast<const engine::Layout*>(node);
    if (list && list->isClipping() && !list->hits(place)) return false;
  }
  const engine::Size screen = engine::director().getDesignSize();
  return engine::Rect{0, 0, screen.width, screen.height}.contains(place);
}

// In the order of drawing.
inline void findTouchable(engine::Node* node, std::vector<engine::Widget*>& found) {
  // An invisible node hides its whole subtree, while a disabled widget is left out alone and its
  // children are still searched.
  if (!node->isVisible()) return;
  auto* const widget = dynamic_cast<engine::Widget*>(node);
  if (widget && widget->isEnabled() && widget->isTouchEnabled()) found.push_back(widget);
  for (const auto& child : node->getChildren()) findTouchable(child, found);
}
