/*
 * Puts a missile marker and particle effects on nodes that the caller supplies, with places,
 * scales and times in seconds already worked out. Both functions leave the later part of their
 * work to an action sequence run on one of those nodes.
 */
#include "battle/barrage/shows.h"

#include "engine/action.h"
#include "engine/particles.h"

void PlaceMissileAlert(engine::Node* display, engine::Node* marker, const MissileAlert& alert) {
  // The callback copies this reference, so the marker still exists when it is removed.
  const engine::RefPtr<engine::Node> kept = marker;
  display->add(marker, 10000);
  marker->setPosition(alert.m_oPosition);
  marker->setRotation(alert.m_fRotation);
  display->run(engine::sequence({engine::wait(alert.m_fSeconds), engine::call([kept] { kept->remove(); })}));
}

void ShowParticlesOn(engine::Node* model, const ParticleShow& show) {
  // The parameters are copied, as they are needed after the delay.
  const auto start = [model, show] {
    const engine::RefPtr<engine::Particles> particles = engine::Particles::load(show.m_strPlist);
    if (!particles) return;
    particles->setPosition(show.m_oOffset);
    particles->setScale(show.m_fScale);
    particles->setRotation(show.m_fRotation);
    model->add(particles, show.m_nZorder, show.m_strPlist);
    if (show.m_fLife > 0)
      particles->run(engine::sequence({engine::wait(show.m_fLife), engine::removeSelf()}));
  };
  model->run(engine::sequence({engine::wait(show.m_fDelay), engine::call(start)}));
}
