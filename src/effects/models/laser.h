#pragma once
#include "effects/nodes/keep_nodes.h"

class LaserEffect;

namespace Eff {

// A beam from the effect-node table, upwards from its position, with a hit effect at its end.
class Laser : public BaseEffNode {
 public:
  static engine::RefPtr<Laser> createLaser(uint16_t id);  // null when there is no such effect
  using BaseEffNode::init;
  bool init(uint16_t id);
  void setLength(float length, uint16_t hitId, bool showHit);
  void setTime(float seconds);
  void Stop() override;
  bool isHitShown() const { return m_pHit != nullptr; }

 private:
  uint16_t m_uId = 0;
  engine::RefPtr<engine::Node> m_pEffect, m_pHit;
  LaserEffect* m_pLaser = nullptr;
};

}  // namespace Eff
