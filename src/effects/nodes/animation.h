#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "effects/callbacks.h"

namespace engine {
class Armature;
class Display;
}  // namespace engine
class EffContainer;
class Spiner;

// Chains of named animations. `stop` ends the target's actions first, and with them a second pair that waits.
namespace Eff {

void PlayAnimationOnceWithName(engine::Armature* armature, const std::string& name,
                               const MovementCallback& callback, bool stop);
void PlayAnimationLoopWithName(engine::Armature* armature, const std::string& name,
                               const MovementCallback& callback, bool stop);
void PlayDragonboneOnceWithName(engine::Display* display, const std::string& name,
                                const MovementCallback& callback, bool stop);
void PlayDragonboneLoopWithName(engine::Display* display, const std::string& name,
                                const MovementCallback& callback, bool stop);
void PlayEffcontainerAnimationLoopWithName(EffContainer* container, const std::string& name,
                                           const MovementCallback& callback, bool stop);

// The first once, then the next for ever. 1 and 2 call back at each of the next one's ends, the others once,
// when it begins.
void PlayAnimationMixWithNames1(engine::Armature* armature, const std::string& first, const std::string& next,
                                const MovementCallback& callback, bool stop);
void PlayAnimationMixWithNames2(engine::Armature* armature, const std::vector<std::string>& names,
                                const std::string& end, const MovementCallback& callback, bool stop);
void PlayAnimationMixWithNames3(engine::Armature* armature, const std::string& first,
                                const MovementCallback& callback, const std::string& next, bool stop);
void PlayDragonboneMixWithNames1(engine::Display* display, const std::string& first, const std::string& next,
                                 const MovementCallback& callback, bool stop);
void PlaySpineAnimationMixWithNames(Spiner* spiner, const std::string& first,
                                    const MovementCallback& callback, const std::string& next, bool stop);
void PlayEffcontainerAnimationMixWithNames(EffContainer* container, const std::string& first,
                                           const MovementCallback& callback, const std::string& next,
                                           bool stop);

// "start" once, then "loop" for ever; the callback hears of each end of the loop.
void PlayStartAndLoop(engine::Armature* armature, const EffNodeCallback& onLoop);

// One pair now, another one after a delay in milliseconds.
void PlayAnimationMixWithNames4(engine::Armature* armature, const std::string& first,
                                const MovementCallback& callback, const std::string& next, float delay,
                                const std::string& third, const std::string& fourth, bool stop);
void PlayDragonboneMixWithNames4(engine::Display* display, const std::string& first,
                                 const MovementCallback& callback, const std::string& next, float delay,
                                 const std::string& third, const std::string& fourth, bool stop);
void PlaySpineAnimationMixWithNames(Spiner* spiner, const std::string& first,
                                    const MovementCallback& callback, const std::string& next, float delay,
                                    const std::string& third, const std::string& fourth, bool stop);
void PlaySpineAnimationMixWithNames(EffContainer* container, const std::string& first,
                                    const MovementCallback& callback, const std::string& next, float delay,
                                    const std::string& third, const std::string& fourth, bool stop);

// As often as the counter says. It counts down in place and must live as long as the target plays.
void PlayAnimationNamesAndCount(engine::Armature* armature, const std::string& name, uint16_t* count,
                                const std::string& end, bool stop);
void PlayDragonboneNamesAndCount(engine::Display* display, const std::string& name, uint16_t* count,
                                 const std::string& end, bool stop);
void PlaySpineAnimationNamesAndCount(Spiner* spiner, const std::string& name, uint16_t* count,
                                     const std::string& end, bool stop);

// Once, at the next end of any animation.
void ListenSpineAnimation(Spiner* spiner, const std::string& name, const MovementCallback& callback);

// Scatters the bones. Draws from the battle's generator; never calls back.
void BoneBangUp(engine::Armature* armature, float gather, float scatter,
                const std::function<void()>& callback);

}  // namespace Eff
