#pragma once
#include <functional>
#include <vector>

#include "battle/barrage/port.h"
#include "engine/ref.h"

// Effects at places of the battle field, played once a frame, and flying numbers.
class BattleEffMgr {
 public:
  enum Hint : int { kResist = 0, kMiss = 1, kCritical = 2 };
  void SetSkyLayer(engine::Node* layer) { m_poSky = layer; }
  void SetGroundLayer(engine::Node* layer) { m_poGround = layer; }
  void update();
  void DeliverMessage(const EffMgr_MsgHead& message) { m_oVecMessage.push_back(message); }
  // A composite explosion, 700 to 799, see sequence.h. Only the sixth asks for the z-order.
  static void DoPlayCustomerizedEff(engine::Node* layer, uint16_t id, engine::Vec2 place, int z);

  // Only a sample of the hits of a dense fight shows.
  void FlyDamageText(unsigned value, engine::Vec2 place, bool critical, bool skill);
  void FlyHintText(int hint, engine::Vec2 place);  // on the opponent's half of an arena
  // Drifts off and fades; before that it may pop up.
  static void FlyFadeAction(engine::Node* node, const std::function<void(engine::Node*)>& callback, bool pop,
                            bool big, bool small);

 private:
  void PlayOnTop(const EffMgr_MsgHead& message);
  void PlayBelow(const EffMgr_MsgHead& message);
  engine::RefPtr<engine::Node> CreateDamageText(unsigned value, bool critical);

  std::vector<EffMgr_MsgHead> m_oVecMessage;
  engine::Node* m_poSky = nullptr;
  engine::Node* m_poGround = nullptr;
  uint32_t m_nLastNormal = 0, m_nLastCritical = 0;  // ms of the bullet engine's clock
};
