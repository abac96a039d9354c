#pragma once
#include <functional>

#include "engine/node.h"

// A dialogue during a battle. One without lines is done while it is built.
class BattleStory {
 public:
  using Done = std::function<void(BattleStory*)>;
  BattleStory(engine::Node* parent, unsigned short id, Done done);
  ~BattleStory();
  void Show();
  unsigned short GetID() const { return m_nId; }

 private:
  unsigned short m_nId;
};
