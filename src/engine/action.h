#pragma once
#include <functional>
#include <initializer_list>
#include <vector>

#include "engine/geometry.h"
#include "engine/ref.h"

namespace engine {

class Node;

// Something that happens to a node over time. One that has ended can be run again; one runs on one node at a
// time.
class Action : public Ref {
 public:
  Node* getTarget() const { return target_; }  // null once the action has ended
  int getTag() const { return tag_; }
  void setTag(int tag) { tag_ = tag; }

  virtual void start(Node* target) { target_ = target; }
  // Moves on by dt seconds. Answers the time left over when it ends, below 0 while it still runs.
  virtual float step(float dt) = 0;
  // The end, reached or (finished false) forced. Runs once for each start.
  virtual void end(bool /*finished*/) { target_ = nullptr; }

 private:
  Node* target_ = nullptr;
  int tag_ = -1;
};

// An action of a known length, told its progress from 0 to 1. Ends exactly at 1.
class Timed : public Action {
 public:
  explicit Timed(float seconds) : duration_(seconds) {}
  float getDuration() const { return duration_; }
  void start(Node* target) override;
  float step(float dt) override;
  virtual void update(float progress) = 0;

 private:
  float duration_, elapsed_ = 0;
};

using Actions = std::vector<RefPtr<Action>>;
using TimedPtr = RefPtr<Timed>;

RefPtr<Action> wait(float seconds);
RefPtr<Action> call(std::function<void()> function);
RefPtr<Action> sequence(Actions actions);  // one after the other; null entries are passed over
RefPtr<Action> together(Actions actions);
RefPtr<Action> repeat(RefPtr<Action> action, int times = -1);  // below 0: for ever
RefPtr<Action> removeSelf();
RefPtr<Action> show(bool visible);
// Runs the action; `done` is called at its end, also when it is stopped early or its node goes.
RefPtr<Action> withEnd(RefPtr<Action> action, std::function<void(bool finished)> done);

TimedPtr moveTo(float seconds, Vec2 position);
TimedPtr moveBy(float seconds, Vec2 offset);
TimedPtr scaleTo(float seconds, float x, float y);
inline TimedPtr scaleTo(float seconds, float scale) { return scaleTo(seconds, scale, scale); }
TimedPtr scaleBy(float seconds, float x, float y);
TimedPtr rotateTo(float seconds, float degrees);  // the shorter way round
TimedPtr rotateBy(float seconds, float degrees);
TimedPtr rotateBy3D(float seconds, Vec3 degrees);
TimedPtr fadeTo(float seconds, uint8_t opacity);
inline TimedPtr fadeIn(float seconds) { return fadeTo(seconds, 255); }
inline TimedPtr fadeOut(float seconds) { return fadeTo(seconds, 0); }
TimedPtr tintTo(float seconds, Color color);
TimedPtr blink(float seconds, int times);
TimedPtr bezierTo(float seconds, Vec2 control1, Vec2 control2, Vec2 end);
TimedPtr over(float seconds, std::function<void(Node*, float progress)> function);
TimedPtr floatOver(float seconds, float from, float to, std::function<void(float)> function);

enum class Ease {
  In,
  Out,
  InOut,  // power curves with a rate
  SineIn,
  SineOut,
  SineInOut,
  ExponentialIn,
  ExponentialOut,
  ExponentialInOut,
  BackIn,
  BackOut,
  BackInOut,
  BounceIn,
  BounceOut,
  BounceInOut,
  ElasticIn,
  ElasticOut,
  ElasticInOut,
};
float eased(Ease kind, float progress, float rate = 2);
TimedPtr ease(Ease kind, TimedPtr action, float rate = 2);

}  // namespace engine
