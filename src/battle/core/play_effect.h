#pragma once
#include <functional>

#include "engine/node.h"

// Shows an effect of the effect-node table on the node, once: it goes when it has ended, and then `done` is
// called. Without such an effect that happens at once, so that nobody waits for ever.
engine::RefPtr<engine::Node> PlayEffOnce(engine::Node* parent, unsigned effId, engine::Vec2 place, int z,
                                         std::function<void()> done = {});
