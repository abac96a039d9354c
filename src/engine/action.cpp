#include "engine/action.h"

#include <cmath>

#include "engine/node.h"

namespace engine {

void Timed::start(Node* target) {
  Action::start(target);
  elapsed_ = 0;
}

float Timed::step(float dt) {
  elapsed_ += dt;
  if (elapsed_ < duration_) {
    update(elapsed_ / duration_);
    return -1;
  }
  const float rest = elapsed_ - duration_;
  elapsed_ = duration_;
  update(1);
  return rest;
}

namespace {

class Wait : public Timed {
 public:
  using Timed::Timed;
  void update(float) override {}
};

class Call : public Action {
 public:
  explicit Call(std::function<void()> function) : function_(std::move(function)) {}
  float step(float dt) override {
    if (const auto function = function_) function();
    return dt;
  }

 private:
  std::function<void()> function_;
};

class Sequence : public Action {
 public:
  explicit Sequence(Actions actions) : actions_(std::move(actions)) {
    std::erase_if(actions_, [](const RefPtr<Action>& action) { return !action; });
  }
  void start(Node* target) override {
    Action::start(target);
    next_ = 0;
    current_ = nullptr;
  }
  float step(float dt) override {
    const RefPtr<Action> self(this);
    while (current_ || next_ < actions_.size()) {
      if (!current_) {
        current_ = actions_[next_++];
        current_->start(getTarget());
      }
      dt = current_->step(dt);
      if (dt < 0 || !getTarget()) return -1;
      const RefPtr<Action> done = std::move(current_);
      current_ = nullptr;
      done->end(true);
      if (!getTarget()) return -1;
    }
    return dt;
  }
  void end(bool finished) override {
    if (const RefPtr<Action> running = std::move(current_)) {
      current_ = nullptr;
      running->end(false);
    }
    Action::end(finished);
  }

 private:
  Actions actions_;
  size_t next_ = 0;
  RefPtr<Action> current_;
};

class Together : public Action {
 public:
  explicit Together(Actions actions) : actions_(std::move(actions)) {
    std::erase_if(actions_, [](const RefPtr<Action>& action) { return !action; });
  }
  void start(Node* target) override {
    Action::start(target);
    running_ = actions_;
    for (const auto& action : actions_) action->start(target);
  }
  float step(float dt) override {
    const RefPtr<Action> self(this);
    bool busy = false;
    float rest = actions_.empty() ? dt : -1;
    for (size_t i = 0; i < running_.size(); ++i) {
      if (!running_[i]) continue;
      const float left = running_[i]->step(dt);
      if (!getTarget()) return -1;
      if (left < 0) {
        busy = true;
        continue;
      }
      rest = rest < 0 ? left : std::min(rest, left);
      const RefPtr<Action> done = std::move(running_[i]);
      running_[i] = nullptr;
      done->end(true);
      if (!getTarget()) return -1;
    }
    return busy ? -1 : std::max(rest, 0.f);
  }
  void end(bool finished) override {
    for (const auto& action : std::exchange(running_, {}))
      if (action) action->end(false);
    Action::end(finished);
  }

 private:
  Actions actions_, running_;
};

// Passes everything on to one other action.
class Wrapper : public Action {
 public:
  explicit Wrapper(RefPtr<Action> inner) : inner_(inner ? std::move(inner) : wait(0)) {}
  void start(Node* target) override {
    Action::start(target);
    inner_->start(target);
  }
  float step(float dt) override { return inner_->step(dt); }
  void end(bool finished) override {
    inner_->end(finished);
    Action::end(finished);
  }

 protected:
  RefPtr<Action> inner_;
};

class Repeat : public Wrapper {
 public:
  Repeat(RefPtr<Action> inner, int times) : Wrapper(std::move(inner)), times_(times) {}
  void start(Node* target) override {
    Action::start(target);
    done_ = 0;
    between_ = true;
  }
  float step(float dt) override {
    const RefPtr<Action> self(this);
    while (times_ < 0 || done_ < times_) {
      if (std::exchange(between_, false)) inner_->start(getTarget());
      const float rest = inner_->step(dt);
      if (rest < 0 || !getTarget()) return -1;
      between_ = true;
      ++done_;
      inner_->end(true);
      if (!getTarget()) return -1;
      if (times_ < 0 && rest >= dt) return -1;  // took no time: once a frame
      dt = rest;
    }
    return dt;
  }
  void end(bool finished) override {
    if (!std::exchange(between_, true)) inner_->end(false);
    Action::end(finished);
  }

 private:
  int times_, done_ = 0;
  bool between_ = true;
};

class WithEnd : public Wrapper {
 public:
  WithEnd(RefPtr<Action> inner, std::function<void(bool)> done)
      : Wrapper(std::move(inner)), done_(std::move(done)) {}
  void end(bool finished) override {
    Wrapper::end(finished);
    if (const auto done = done_) done(finished);
  }

 private:
  std::function<void(bool)> done_;
};

class Eased : public Timed {
 public:
  Eased(Ease kind, TimedPtr inner, float rate)
      : Timed(inner->getDuration()), inner_(std::move(inner)), kind_(kind), rate_(rate) {}
  void start(Node* target) override {
    Timed::start(target);
    inner_->start(target);
  }
  void update(float progress) override { inner_->update(eased(kind_, progress, rate_)); }
  void end(bool finished) override {
    inner_->end(finished);
    Timed::end(finished);
  }

 private:
  TimedPtr inner_;
  Ease kind_;
  float rate_;
};

class Over : public Timed {
 public:
  Over(float seconds, std::function<void(Node*, float)> function)
      : Timed(seconds), function_(std::move(function)) {}
  void update(float progress) override {
    if (const auto function = function_) function(getTarget(), progress);
  }

 private:
  std::function<void(Node*, float)> function_;
};

// From whatever the node has at the start to a goal: Read gives the first value, Write sets one.
template <class T, auto Read, auto Write>
class Tween : public Timed {
 public:
  Tween(float seconds, T goal, bool relative) : Timed(seconds), goal_(goal), relative_(relative) {}
  void start(Node* target) override {
    Timed::start(target);
    from_ = last_ = Read(target);
    to_ = relative_ ? from_ + goal_ : goal_;
  }
  void update(float t) override {
    Node* const node = getTarget();
    const T now = from_ + (to_ - from_) * t;
    // Relative ones add to what others do to the same value meanwhile.
    Write(node, relative_ ? Read(node) + (now - last_) : now);
    last_ = now;
  }

 private:
  T goal_, from_{}, to_{}, last_{};
  bool relative_;
};

Vec2 position(Node* node) { return node->getPosition(); }
void place(Node* node, Vec2 at) { node->setPosition(at); }
Vec2 scale(Node* node) { return {node->getScaleX(), node->getScaleY()}; }
void rescale(Node* node, Vec2 scale) { node->setScale(scale.x, scale.y); }
float rotation(Node* node) { return node->getRotation(); }
void turn(Node* node, float degrees) { node->setRotation(degrees); }

struct Angles : Vec3 {
  Angles(Vec3 v = {}) : Vec3(v) {}
  Angles operator+(Angles o) const { return Vec3{x + o.x, y + o.y, z + o.z}; }
  Angles operator-(Angles o) const { return Vec3{x - o.x, y - o.y, z - o.z}; }
  Angles operator*(float k) const { return Vec3{x * k, y * k, z * k}; }
};
Angles angles(Node* node) { return node->getRotation3D(); }
void turn3D(Node* node, Angles angles) { node->setRotation3D(angles); }

using Move = Tween<Vec2, position, place>;
using Scale = Tween<Vec2, scale, rescale>;
using Turn = Tween<float, rotation, turn>;
using Turn3D = Tween<Angles, angles, turn3D>;

class ScaleBy : public Timed {
 public:
  ScaleBy(float seconds, Vec2 factor) : Timed(seconds), factor_(factor) {}
  void start(Node* target) override {
    Timed::start(target);
    from_ = scale(target);
  }
  void update(float t) override {
    getTarget()->setScale(from_.x * (1 + (factor_.x - 1) * t), from_.y * (1 + (factor_.y - 1) * t));
  }

 private:
  Vec2 factor_, from_;
};

class TurnTo : public Timed {
 public:
  TurnTo(float seconds, float degrees) : Timed(seconds), to_(degrees) {}
  void start(Node* target) override {
    Timed::start(target);
    from_ = target->getRotation();
    way_ = std::remainder(to_ - from_, 360.f);
  }
  void update(float t) override { getTarget()->setRotation(t < 1 ? from_ + way_ * t : to_); }

 private:
  float to_, from_ = 0, way_ = 0;
};

uint8_t mixed(uint8_t from, uint8_t to, float t) {
  return uint8_t(std::lround(from + (to - from) * std::clamp(t, 0.f, 1.f)));
}

class Fade : public Timed {
 public:
  Fade(float seconds, uint8_t to) : Timed(seconds), to_(to) {}
  void start(Node* target) override {
    Timed::start(target);
    from_ = target->getOpacity();
  }
  void update(float t) override { getTarget()->setOpacity(mixed(from_, to_, t)); }

 private:
  uint8_t to_, from_ = 255;
};

class Tint : public Timed {
 public:
  Tint(float seconds, Color to) : Timed(seconds), to_(to) {}
  void start(Node* target) override {
    Timed::start(target);
    from_ = target->getColor();
  }
  void update(float t) override {
    getTarget()->setColor({mixed(from_.r, to_.r, t), mixed(from_.g, to_.g, t), mixed(from_.b, to_.b, t)});
  }

 private:
  Color to_, from_;
};

class Blink : public Timed {
 public:
  Blink(float seconds, int times) : Timed(seconds), times_(times) {}
  void start(Node* target) override {
    Timed::start(target);
    was_ = target->isVisible();
  }
  void update(float t) override {
    const float share = t * times_ - std::floor(t * times_);
    getTarget()->setVisible(t < 1 ? share > 0.5f : was_);
  }
  void end(bool finished) override {
    if (getTarget()) getTarget()->setVisible(was_);
    Timed::end(finished);
  }

 private:
  int times_;
  bool was_ = true;
};

class Bezier : public Timed {
 public:
  Bezier(float seconds, Vec2 control1, Vec2 control2, Vec2 end, bool relative)
      : Timed(seconds), points_{control1, control2, end}, relative_(relative) {}
  void start(Node* target) override {
    Timed::start(target);
    from_ = target->getPosition();
  }
  void update(float t) override {
    const Vec2 base = relative_ ? from_ : Vec2{};
    const float u = 1 - t;
    getTarget()->setPosition(from_ * (u * u * u) + (base + points_[0]) * (3 * t * u * u) +
                             (base + points_[1]) * (3 * t * t * u) + (base + points_[2]) * (t * t * t));
  }

 private:
  Vec2 points_[3], from_;
  bool relative_;
};

float bounceOut(float t) {
  const float k = 7.5625f;
  if (t < 1 / 2.75f) return k * t * t;
  if (t < 2 / 2.75f) {
    t -= 1.5f / 2.75f;
    return k * t * t + 0.75f;
  }
  if (t < 2.5f / 2.75f) {
    t -= 2.25f / 2.75f;
    return k * t * t + 0.9375f;
  }
  t -= 2.625f / 2.75f;
  return k * t * t + 0.984375f;
}
float easedIn(Ease kind, float t, float rate) {  // each family by its way in
  switch (kind) {
    case Ease::In: return std::pow(t, rate);
    case Ease::SineIn: return 1 - std::cos(t * pi / 2);
    case Ease::ExponentialIn: return std::pow(2.f, 10 * (t - 1)) - 0.001f * (1 - t);
    case Ease::BackIn: return t * t * (2.70158f * t - 1.70158f);
    case Ease::BounceIn: return 1 - bounceOut(1 - t);
    default: return -std::pow(2.f, 10 * (t - 1)) * std::sin((t - 1 - 0.075f) * 2 * pi / 0.3f);  // ElasticIn
  }
}

}  // namespace

float eased(Ease kind, float t, float rate) {
  if (t <= 0 || t >= 1) return t <= 0 ? 0 : 1;
  const int family = int(kind) / 3 * 3;
  const Ease in = Ease(family);
  switch (int(kind) - family) {
    case 0: return easedIn(in, t, rate);
    case 1: return in == Ease::In ? std::pow(t, 1 / rate) : 1 - easedIn(in, 1 - t, rate);
    default: return t < 0.5f ? easedIn(in, 2 * t, rate) / 2 : 1 - easedIn(in, 2 - 2 * t, rate) / 2;
  }
}

RefPtr<Action> wait(float seconds) { return make<Wait>(seconds); }
RefPtr<Action> call(std::function<void()> function) { return make<Call>(std::move(function)); }
RefPtr<Action> sequence(Actions actions) { return make<Sequence>(std::move(actions)); }
RefPtr<Action> together(Actions actions) { return make<Together>(std::move(actions)); }
RefPtr<Action> repeat(RefPtr<Action> action, int times) { return make<Repeat>(std::move(action), times); }
RefPtr<Action> removeSelf() {
  return make<Over>(0, [](Node* node, float) { node->remove(); });
}
RefPtr<Action> show(bool visible) {
  return make<Over>(0, [visible](Node* node, float) { node->setVisible(visible); });
}
RefPtr<Action> withEnd(RefPtr<Action> action, std::function<void(bool)> done) {
  return make<WithEnd>(std::move(action), std::move(done));
}

TimedPtr moveTo(float seconds, Vec2 to) { return make<Move>(seconds, to, false); }
TimedPtr moveBy(float seconds, Vec2 by) { return make<Move>(seconds, by, true); }
TimedPtr scaleTo(float seconds, float x, float y) { return make<Scale>(seconds, Vec2{x, y}, false); }
TimedPtr scaleBy(float seconds, float x, float y) { return make<ScaleBy>(seconds, Vec2{x, y}); }
TimedPtr rotateTo(float seconds, float degrees) { return make<TurnTo>(seconds, degrees); }
TimedPtr rotateBy(float seconds, float degrees) { return make<Turn>(seconds, degrees, true); }
TimedPtr rotateBy3D(float seconds, Vec3 degrees) { return make<Turn3D>(seconds, Angles(degrees), true); }
TimedPtr fadeTo(float seconds, uint8_t opacity) { return make<Fade>(seconds, opacity); }
TimedPtr tintTo(float seconds, Color color) { return make<Tint>(seconds, color); }
TimedPtr blink(float seconds, int times) { return make<Blink>(seconds, times); }
TimedPtr bezierTo(float seconds, Vec2 c1, Vec2 c2, Vec2 end) {
  return make<Bezier>(seconds, c1, c2, end, false);
}
TimedPtr over(float seconds, std::function<void(Node*, float)> function) {
  return make<Over>(seconds, std::move(function));
}
TimedPtr floatOver(float seconds, float from, float to, std::function<void(float)> function) {
  return make<Over>(seconds, [=](Node*, float t) { function(t < 1 ? from + (to - from) * t : to); });
}
TimedPtr ease(Ease kind, TimedPtr action, float rate) { return make<Eased>(kind, std::move(action), rate); }

}  // namespace engine
