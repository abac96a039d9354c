#pragma once
#include "battle/barrage/port.h"

// Effects at places of the battle field, and flying numbers.
class BattleEffMgr {
 public:
  enum Hint : int { kResist = 0, kMiss = 1, kCritical = 2 };
  void SetSkyLayer(engine::Node* layer) { m_poSky = layer; }
  void SetGroundLayer(engine::Node* layer) { m_poGround = layer; }
  void update() {}
  void DeliverMessage(const EffMgr_MsgHead&) {}
  void FlyDamageText(unsigned /*value*/, engine::Vec2, bool /*critical*/, bool /*skill*/) {}
  void FlyHintText(int /*hint*/, engine::Vec2) {}

 private:
  engine::Node* m_poSky = nullptr;
  engine::Node* m_poGround = nullptr;
};
