#pragma once
#include <vector>

#include "engine/node.h"
#include "net/wire/fields.h"

class ItemObject;

// Up to eight item icons in one or two centred rows.
class RewardPanel : public engine::Node {
 public:
  RewardPanel();
  bool AddItem(Word item, Word count);  // false: it is full
  bool AddItem(ItemObject* icon);
  void Reset();
  void update(float dt) override;

  // --- Nothing in the game calls these ---
  Word getRewardCount() const { return Word(m_oVecItem.size()); }
  Word getHorizenSpacing() const { return m_nHorizenSpacing; }
  void setHorizenSpacing(Word spacing) { m_nHorizenSpacing = spacing; }
  Word getVerticalSpacing() const { return m_nVerticalSpacing; }
  void setVerticalSpacing(Word spacing) { m_nVerticalSpacing = spacing; }
  engine::Size getItemSize() const { return m_oItemSize; }
  void setItemSize(engine::Size size) { m_oItemSize = size; }

 private:
  void UpdateLayout();

  Word m_nHorizenSpacing = 125, m_nVerticalSpacing = 125;
  engine::Size m_oItemSize;
  bool m_bLayoutPending = false;
  std::vector<ItemObject*> m_oVecItem;  // its children
};
