// Drawn things that the scripts put on the screen themselves.
#include "battle/barrage/battle_ops.h"
#include "engine/action.h"
#include "engine/node.h"
#include "engine/particles.h"

// The sound plays even where there is no display or marker. Edges 0 to 3 are top, right, bottom
// and left; pos runs along the edge, as x for 0 and 2, and as y scaled by the height factor for 1
// and 3.
void PlayMissileAlert(unsigned char edge, int pos, unsigned ms) {
  PlayAudioEffect("audio/battle/effect/missile_come.mp3");
  engine::Node* display = Battle().GetDisplayNode();
  engine::RefPtr<engine::Node> marker = Battle().CreateArmature("yujingquan", "start");
  if (!display || !marker) return;
  const engine::Size window = Battle().GetWindowSize();
  const float height = float(ToInt(float(pos) * Battle().GetHeightFactor()));
  const engine::Vec2 places[] = {
      {float(pos), window.height - 70}, {window.width - 70, height}, {float(pos), 70}, {70, height}};
  display->add(marker, 10000);
  // A higher edge would read past the four places; the marker then keeps its own position but is
  // still removed after ms.
  if (edge < 4) {
    marker->setPosition(places[edge]);
    marker->setRotation(90.f * edge);
  }
  display->run(
      engine::sequence({engine::wait(float(ms) / 1000), engine::call([marker] { marker->remove(); })}));
}

void ShowParticleEffect(BarrageObj* o, const std::string& plist, BS_Vec2 offset, float delayMs, float lifeMs,
                        unsigned short z, float scale, float rotation, bool fixed) {
  engine::Node* model = o->m_poCore ? Body().GetModel(o->m_poCore) : nullptr;
  if (!model) return;
  // Set at once, before the delay, and for the whole object: ShowBullet reads it.
  o->m_bParticleFixed = fixed;
  const auto show = [=] {
    const engine::RefPtr<engine::Particles> particles = engine::Particles::load(plist);
    if (!particles) return;
    particles->setPosition(offset.x, offset.y);
    particles->setScale(scale);
    particles->setRotation(rotation);
    model->add(particles, z, plist);
    // A life of 0 or less schedules no removal; 1500 removes the particles after 1.5 seconds.
    if (lifeMs > 0) particles->run(engine::sequence({engine::wait(lifeMs / 1000), engine::removeSelf()}));
  };
  model->run(engine::sequence({engine::wait(delayMs / 1000), engine::call(show)}));
}
