#pragma once
#include <functional>
#include <string>

#include "engine/playable.h"

namespace engine {
class Node;
class Skeleton;
}  // namespace engine

using EffNodeCallback = std::function<void(engine::Node*)>;
// The skeleton is null where it is none that plays armature movements.
using MovementCallback =
    std::function<void(engine::Skeleton*, engine::MovementEvent, const std::string& name)>;

namespace Eff {
constexpr float animationSpeed = 0.4f;  // of most skeletons

// Calls a copy: the slot may change, and the node may go, while it runs.
template <class Function, class... Arguments>
void fire(const Function& slot, Arguments... arguments) {
  if (const Function call = slot) call(arguments...);
}
}  // namespace Eff
