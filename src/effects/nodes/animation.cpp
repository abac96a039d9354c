/*
 * Plays animations by name on armatures, displays, spiners and effect containers, alone, in a
 * chain or a counted number of times. Most functions start the first animation and set a movement
 * listener that starts the next one when it hears the end of that name. Listeners and delayed
 * switches belong to the target, so a new listener takes the place of the old one, and stopping
 * the target's actions cancels a switch still waiting. The callback hears about ends, or about the
 * change to the second animation, depending on the function.
 */
#include "effects/nodes/animation.h"

#include <cmath>

#include "battle/barrage/random.h"
#include "effects/nodes/container.h"
#include "effects/primitives/spiner.h"
#include "engine/action.h"

using namespace engine;

namespace Eff {
namespace {

// Calls at every end of the animation of that name.
void onEnd(Playable& target, const std::string& name, std::function<void(MovementEvent)> call) {
  // The name is compared so that a late end of some other animation doesn't trigger the call.
  // Start events are dropped.
  target.onMovement([name, call = std::move(call)](MovementEvent event, const std::string& ended) {
    if (event != MovementEvent::Start && ended == name) call(event);
  });
}

void stopFirst(Node* target, bool stop) {
  if (stop) target->stopAllActions();
}

// Armatures name themselves to the callback, the other kinds don't.
Skeleton* teller(Skeleton* target) { return dynamic_cast<Armature*>(target); }

// A count of 0 plays in a loop, and the callback is then called at the end of each round. Without
// a callback no listener is set, and one already there stays unless the caller has cleared it.
void playOne(Skeleton* target, const std::string& name, int times, const MovementCallback& callback,
             bool stop) {
  stopFirst(target, stop);
  target->play(name, times);
  if (callback)
    onEnd(*target, name, [=](MovementEvent event) { fire(callback, teller(target), event, name); });
}

// AtStart tells the callback once, when the second animation takes over. AtEachEnd tells it
// whenever a round of the second one ends.
enum class Tell { AtStart, AtEachEnd };

void playTwo(Skeleton* target, const std::string& first, const std::string& next,
             const MovementCallback& callback, Tell when, bool stop) {
  stopFirst(target, stop);
  target->play(first, 1);
  onEnd(*target, first, [=](MovementEvent event) {
    // Without this, the listener for the first animation would stay while the second loops when
    // there is nothing more to report. With two equal names it would then restart the animation at
    // every round.
    target->onMovement({});
    target->play(next, 0);
    if (!callback) return;
    // The callback gets the event that ended the first animation, but the name of the second.
    if (when == Tell::AtStart) return fire(callback, teller(target), event, next);
    onEnd(*target, next, [=](MovementEvent later) { fire(callback, teller(target), later, next); });
  });
}

// Plays the front name once and passes the rest on to itself at its end. {"A", "B"} plays A, then
// B, then calls the function. The list must not be empty, because the front is taken unchecked.
void playAll(Skeleton* target, std::vector<std::string> names, const std::function<void()>& then) {
  const std::string name = names.front();
  names.erase(names.begin());
  target->play(name, 1);
  onEnd(*target, name, [=](MovementEvent) {
    if (names.empty()) {
      then();
    } else {
      playAll(target, names, then);
    }
  });
}

// The wait runs as an action on the target, so anything that stops the target's actions also drops
// the pending call. The delay is in milliseconds: 1500 waits 1.5 seconds.
void later(Node* target, float milliseconds, std::function<void()> function) {
  target->run(sequence({wait(milliseconds / 1000), call(std::move(function))}));
}

}  // namespace

// --- One animation ---

void PlayAnimationOnceWithName(Armature* armature, const std::string& name, const MovementCallback& callback,
                               bool stop) {
  armature->onMovement({});
  playOne(armature, name, 1, callback, stop);
}

// The old listener goes first, so a loop without a callback leaves none behind from the animation
// before it.
void PlayAnimationLoopWithName(Armature* armature, const std::string& name, const MovementCallback& callback,
                               bool stop) {
  armature->onMovement({});
  playOne(armature, name, 0, callback, stop);
}

// Displays keep their listener when there is no new one.
void PlayDragonboneOnceWithName(Display* display, const std::string& name, const MovementCallback& callback,
                                bool stop) {
  playOne(display, name, -1, callback, stop);
}

void PlayDragonboneLoopWithName(Display* display, const std::string& name, const MovementCallback& callback,
                                bool stop) {
  playOne(display, name, 0, callback, stop);
}

// Containers give no movement event, so the callback is told of completion with a null armature.
void PlayEffcontainerAnimationLoopWithName(EffContainer* container, const std::string& name,
                                           const MovementCallback& callback, bool stop) {
  stopFirst(container, stop);
  container->PlayActionByName(name.c_str(),
                              [=](Node*) { fire(callback, nullptr, MovementEvent::Complete, name); });
}

// --- Two ---

void PlayAnimationMixWithNames1(Armature* armature, const std::string& first, const std::string& next,
                                const MovementCallback& callback, bool stop) {
  playTwo(armature, first, next, callback, Tell::AtEachEnd, stop);
}

void PlayAnimationMixWithNames2(Armature* armature, const std::vector<std::string>& names,
                                const std::string& end, const MovementCallback& callback, bool stop) {
  stopFirst(armature, stop);
  armature->onMovement({});
  // With fewer than two names nothing new is played, though the old listener is already gone.
  if (names.size() < 2) return;
  // Once the listed animations have each played, the end one loops. The listener of the last step
  // is cleared first, since without a callback nothing else would replace it.
  playAll(armature, names, [=] {
    armature->onMovement({});
    playOne(armature, end, 0, callback, false);
  });
}

// Like the first mix, but the callback comes once, at the change to the second animation, and not
// at each of its ends.
void PlayAnimationMixWithNames3(Armature* armature, const std::string& first,
                                const MovementCallback& callback, const std::string& next, bool stop) {
  playTwo(armature, first, next, callback, Tell::AtStart, stop);
}

void PlayDragonboneMixWithNames1(Display* display, const std::string& first, const std::string& next,
                                 const MovementCallback& callback, bool stop) {
  playTwo(display, first, next, callback, Tell::AtEachEnd, stop);
}

void PlaySpineAnimationMixWithNames(Spiner* spiner, const std::string& first,
                                    const MovementCallback& callback, const std::string& next, bool stop) {
  playTwo(spiner, first, next, callback, Tell::AtStart, stop);
}

void PlayEffcontainerAnimationMixWithNames(EffContainer* container, const std::string& first,
                                           const MovementCallback& callback, const std::string& next,
                                           bool stop) {
  stopFirst(container, stop);
  // The second animation starts on the node that reports the end, if that is a container. Here the
  // callback gets the name of the first animation, while the armature and spiner versions give the
  // second.
  container->PlayActionByName(first.c_str(), [=](Node* node) {
    if (auto* const ended = dynamic_cast<EffContainer*>(node)) ended->PlayActionByName(next.c_str());
    fire(callback, nullptr, MovementEvent::Complete, first);
  });
}

// Plays "start" once, then loops "loop" and calls back at each of its ends. Actions already
// running on the armature go on.
void PlayStartAndLoop(Armature* armature, const EffNodeCallback& onLoop) {
  armature->setSpeed(animationSpeed);
  armature->play("start", 1);
  onEnd(*armature, "start", [=](MovementEvent) {
    armature->play("loop", 0);
    onEnd(*armature, "loop", [=](MovementEvent) { fire(onLoop, armature); });
  });
}

// --- Two pairs ---

void PlayAnimationMixWithNames4(Armature* armature, const std::string& first,
                                const MovementCallback& callback, const std::string& next, float delay,
                                const std::string& third, const std::string& fourth, bool) {
  // This call stops the armature's actions, so the wait has to be added after it or it would be
  // cancelled at once. When the delay is over the second pair takes over, wherever the first has
  // got to.
  PlayAnimationMixWithNames3(armature, first, callback, next, true);
  later(armature, delay, [=] { PlayAnimationMixWithNames1(armature, third, fourth, {}, true); });
}

void PlayDragonboneMixWithNames4(Display* display, const std::string& first, const MovementCallback& callback,
                                 const std::string& next, float delay, const std::string& third,
                                 const std::string& fourth, bool) {
  PlayDragonboneMixWithNames1(display, first, next, callback, true);
  later(display, delay, [=] { PlayDragonboneMixWithNames1(display, third, fourth, {}, true); });
}

void PlaySpineAnimationMixWithNames(Spiner* spiner, const std::string& first,
                                    const MovementCallback& callback, const std::string& next, float delay,
                                    const std::string& third, const std::string& fourth, bool) {
  PlaySpineAnimationMixWithNames(spiner, first, callback, next, true);
  later(spiner, delay, [=] { PlaySpineAnimationMixWithNames(spiner, third, {}, fourth, true); });
}

void PlaySpineAnimationMixWithNames(EffContainer* container, const std::string& first,
                                    const MovementCallback& callback, const std::string& next, float delay,
                                    const std::string& third, const std::string& fourth, bool) {
  PlayEffcontainerAnimationMixWithNames(container, first, callback, next, true);
  // The second pair gets no callback; only the end of the first animation is reported.
  later(container, delay, [=] { PlayEffcontainerAnimationMixWithNames(container, third, {}, fourth, true); });
}

// --- Counted ---

// An armature goes on with the same animation when the count has run out, a spiner with the end one.
static void playCounted(Skeleton* target, const std::string& name, uint16_t* count, const std::string& last,
                        const std::string& none, bool stop) {
  stopFirst(target, stop);
  target->onMovement({});
  // Nothing left to play: the fallback runs once and the count stays at 0.
  if (*count == 0) return target->play(none, 1);
  // The caller's count drops as each play starts. With 3 it goes to 2, 1 and 0 over three plays,
  // and the next end starts the last animation in a loop. It is read again at each end, so plays
  // can be added meanwhile, and the pointer must stay valid until then.
  --*count;
  target->play(name, 1);
  onEnd(*target, name, [=](MovementEvent) {
    if (*count > 0) {
      --*count;
      target->play(name, 1);
    } else {
      target->onMovement({});
      target->play(last, 0);
    }
  });
}

void PlayAnimationNamesAndCount(Armature* armature, const std::string& name, uint16_t* count,
                                const std::string& end, bool stop) {
  // The name is passed again as the last animation, so the end one is played only when the count
  // is 0 from the beginning.
  playCounted(armature, name, count, name, end, stop);
}

void PlaySpineAnimationNamesAndCount(Spiner* spiner, const std::string& name, uint16_t* count,
                                     const std::string& end, bool stop) {
  playCounted(spiner, name, count, end, end, stop);
}

void PlayDragonboneNamesAndCount(Display* display, const std::string& name, uint16_t* count,
                                 const std::string& end, bool stop) {
  stopFirst(display, stop);
  // Here the display does the counting itself. The count is read once and not lowered, so changing
  // it later has no effect.
  display->play(name, *count);
  display->onMovement([=](MovementEvent event, const std::string& ended) {
    // Only the completion of the whole run leads on to the end animation, not the end of a single
    // round.
    if (event != MovementEvent::Complete || ended != name) return;
    display->onMovement({});
    display->play(end, 1);
  });
}

// Starts nothing itself. It reports the first end of whichever animation is running, once, with an
// empty name.
void ListenSpineAnimation(Spiner* spiner, const std::string&, const MovementCallback& callback) {
  if (!callback) return;
  spiner->onMovement([=](MovementEvent event, const std::string&) {
    if (event == MovementEvent::Start) return;
    // Cleared before the call, so that a listener set by the callback is kept.
    spiner->onMovement({});
    fire(callback, nullptr, MovementEvent::Complete, std::string());
  });
}

// --- Bones ---

static RefPtr<Action> burst(Bone* bone, Vec2 middle, Vec2 target, float gather, float scatter) {
  // The bone still carries the endless turn from BoneBangUp(), which has to be stopped before it
  // shrinks to nothing.
  const auto shrink = [bone] {
    bone->stopAllActions();
    bone->run(scaleTo(0.1f, 0));
  };
  // The bone first shrinks while moving to the middle, then flies out at that size, and only then
  // vanishes.
  return sequence({together({moveTo(gather, middle), scaleTo(gather, 0.3f)}),
                   together({scaleTo(scatter, 0.3f), moveTo(scatter, target)}), call(shrink)});
}

void BoneBangUp(Armature* armature, float gather, float scatter, const std::function<void()>&) {
  const auto width = unsigned(armature->getContentSize().width);
  // Both values are cut to whole numbers: a width of 120.7 gives 170 - 120 = 50. Bones then land
  // at least the armature's width away from the middle, in a random direction.
  const auto spread = unsigned(armature->getContentSize().width + 50) - width;
  for (Bone* const bone : armature->getBones()) {
    // The starting scale follows the bone's own size: 40 by 10 gives 2 and 0.5. The burst then
    // takes it to 0.3.
    bone->setScale(bone->getContentSize().width / 20, bone->getContentSize().height / 20);
    bone->run(repeat(rotateBy(0.4f, 360)));
    const unsigned distance = width + RandValue(spread);
    const float angle = radians(float(RandValue(360)));
    const Vec2 target = Vec2{std::cos(angle), std::sin(angle)} * float(distance);
    bone->run(burst(bone, armature->getPosition(), target, gather, scatter));
  }
}

}  // namespace Eff
