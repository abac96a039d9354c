#pragma once
#include <string>

#include "effects/callbacks.h"
#include "engine/particles.h"
#include "engine/skeleton.h"

namespace Eff {

// A particle system, or what stands for it. Null when it is missing.
engine::RefPtr<engine::Node> loadParticles(const std::string& path);
// "start" once, then "loop" for ever; the callback hears of each end of the loop.
void playStartAndLoop(engine::Armature* armature, const EffNodeCallback& onLoop);

}  // namespace Eff
