#include "battle/core/play_effect.h"

#include "effects/nodes/factory.h"

engine::RefPtr<engine::Node> PlayEffOnce(engine::Node* parent, unsigned effId, engine::Vec2 place, int z,
                                         std::function<void()> done) {
  const engine::RefPtr<engine::Node> effect = parent ? CreateEffNodeByID(effId,
                                                                         [effId, done](engine::Node* node) {
                                                                           StopEffNodeByID(node, effId);
                                                                           if (done) done();
                                                                         })
                                                     : nullptr;
  if (!effect) {
    if (done) done();
    return nullptr;
  }
  effect->setPosition(place);
  parent->add(effect, z);
  return effect;
}
