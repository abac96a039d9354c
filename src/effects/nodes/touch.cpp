/*
 * Shows a short burst at a touched point, using one particle node again for each touch.
 */
#include "effects/nodes/factory.h"
#include "effects/port.h"
#include "engine/particles.h"

using namespace engine;

// One for every touch, for as long as the program runs.
static Particles* makeClickParticle() {
  // Allocated and not deleted, so no destructor runs at program exit.
  static RefPtr<Particles>& g_poClickEffParticle = *new RefPtr<Particles>;
  g_poClickEffParticle = Particles::load("uieffect/lz_click.plist");
  if (!g_poClickEffParticle) return nullptr;
  g_poClickEffParticle->setBlend(additiveBlend);
  g_poClickEffParticle->setGlobalZ(1000);
  g_poClickEffParticle->onFinish([](Particles* particle) { particle->remove(); });
  return g_poClickEffParticle;
}

void ShowClickEff(Vec2 point) {
  Node* const layer = Eff::port().touchLayer();
  if (!layer) return;
  // Loading is tried once; after a failure later touches show nothing.
  static Particles* const particle = makeClickParticle();
  if (!particle) return;
  // It may still hang in an earlier touch's layer.
  particle->remove();
  particle->start();
  particle->setDuration(0.3f);
  layer->add(particle);
  particle->setPosition(point);
  particle->setVisible(true);
}
