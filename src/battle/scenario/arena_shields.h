#pragma once
#include "engine/sprite.h"

// The shields of both planes in a duel. They flicker while both stand.
class ArenaShields {
 public:
  enum Set { Top, Bottom };  // the attacker's and the defender's
  explicit ArenaShields(engine::Node* field);
  ~ArenaShields();
  void Break(Set set);

 private:
  enum Part { Outer, Front, Inner };
  void ShieldBlink(unsigned char part);
  engine::RefPtr<engine::Sprite> m_poPart[2][3];
  bool m_bUp[2] = {true, true};
};
