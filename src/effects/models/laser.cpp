/*
 * Shows a beam and, on request, a hit effect at its tip. The beam's length can only change if its
 * effect is a container with an item named "laser"; otherwise setLength() just handles the hit.
 * Stop() ends the beam effect under the id it was made with.
 */
#include "effects/models/laser.h"

#include "effects/nodes/container.h"
#include "effects/nodes/factory.h"
#include "effects/primitives/shader_sprites.h"
#include "engine/action.h"

using namespace engine;

namespace Eff {

RefPtr<Laser> Laser::createLaser(uint16_t id) {
  auto laser = make<Laser>();
  return laser->init(id) ? laser : RefPtr<Laser>();
}

bool Laser::init(uint16_t id) {
  m_uId = id;
  m_pEffect = CreateEffNodeByID(id);
  if (!m_pEffect) return false;
  add(m_pEffect, 10, 404);
  if (auto* const container = dynamic_cast<EffContainer*>(m_pEffect.get()))
    m_pLaser = dynamic_cast<LaserEffect*>(container->GetEffItemByName("laser"));
  return true;
}

void Laser::setLength(float length, uint16_t hitId, bool showHit) {
  if (m_pLaser) m_pLaser->SetLength(length);
  if (!showHit) {
    if (const RefPtr<Node> hit = std::exchange(m_pHit, nullptr)) hit->remove();
    return;
  }
  if (!m_pHit) {
    // The callback may come after the laser is gone, or for a hit that has since been replaced.
    // The weak reference and the comparison with m_pHit let it ignore both.
    const Weak<Laser> weak(this);
    m_pHit = CreateEffNodeByID(hitId, [weak, hitId](Node* ended) {
      const RefPtr<Laser> laser(weak.get());
      if (!laser || laser->m_pHit != ended) return;
      laser->m_pHit = nullptr;
      StopEffNodeByID(ended, hitId);
    });
    if (m_pHit) add(m_pHit, 11);
  }
  if (m_pHit) m_pHit->setPosition(0, length);
}

void Laser::setTime(float seconds) {
  run(sequence({wait(seconds), call([this] { Stop(); })}));
}

void Laser::Stop() {
  // Keeps the laser alive while its effect and its own actions are being stopped.
  const RefPtr<Laser> keep(this);
  m_pLaser = nullptr;
  if (const RefPtr<Node> effect = std::exchange(m_pEffect, nullptr)) StopEffNodeByID(effect, m_uId);
  stopAllActions();
}

}  // namespace Eff
