#include "effects/primitives/lightning_actions.h"

#include "battle/barrage/random.h"

using namespace engine;

namespace Eff {

static constexpr int startPoint = 0, endPoint = 1;

static Vec2 somewhere(const Rect& area) {
  const float x = LooseShare(), y = LooseShare();
  return {area.x + area.width * x, area.y + area.height * y};
}

// --- Between two points ---

RefPtr<LightingCtrl> LightingCtrl::create(float duration, float period, Vec2 start, Vec2 end) {
  return make<LightingCtrl>(duration, period, start, end);
}
LightingCtrl::LightingCtrl(float duration, float period, Vec2 start, Vec2 end)
    : Timed(duration), period_(period), start_(start), end_(end) {}
LightingCtrl::~LightingCtrl() { DelNode(); }

RefPtr<LightingCtrl> LightingCtrl::copy() const { return create(getDuration(), period_, start_, end_); }
RefPtr<LightingCtrl> LightingCtrl::reverse() const { return create(getDuration(), period_, end_, start_); }

void LightingCtrl::start(Node* target) {
  constexpr int onTop = 100;
  Timed::start(target);
  if (!node_) {
    node_ = make<LightingNode>(start_, end_);
    target->add(node_, onTop);
  }
  StartAnimation();
}

bool LightingCtrl::StopAnimation() {
  if (!node_) return false;
  node_->stopBolts();
  node_->stopAllActions();
  return true;
}

void LightingCtrl::DelNode() {
  StopAnimation();
  if (node_ && node_->getParent()) node_->remove();
  node_ = nullptr;
}

void LightingCtrl::flash(const JitterBolt& jitter) {
  constexpr uint8_t low = 80;
  flashBoth(node_, period_, low, jitter);
}

void LightingCtrl::StartAnimation() {
  if (!StopAnimation()) return;
  node_->getFirst()->setOpacity(255);
  node_->getSecond()->setOpacity(80);
  flash();
}

// --- Between two areas ---

RefPtr<LightingRange> LightingRange::create(float duration, float period, Rect start, Rect end) {
  return make<LightingRange>(duration, period, start, end);
}
LightingRange::LightingRange(float duration, float period, Rect start, Rect end)
    : LightingCtrl{duration, period, somewhere(start), somewhere(end)},  // braces: drawn in this order
      from_(start),
      to_(end) {}

RefPtr<LightingCtrl> LightingRange::copy() const { return create(getDuration(), period_, from_, to_); }
RefPtr<LightingCtrl> LightingRange::reverse() const { return create(getDuration(), period_, to_, from_); }

void LightingRange::StartAnimation() {
  if (!StopAnimation()) return;
  flash([this](LightingBoltSprite* bolt) {
    start_ = somewhere(from_);
    bolt->setStartAndEnd(start_, end_);
    bolt->doJitter();
  });
}

// --- To a target ---

RefPtr<LightingMoveTo> LightingMoveTo::create(float duration, float period, Vec2 start, Vec2 target) {
  return make<LightingMoveTo>(duration, period, start, target);
}
LightingMoveTo::LightingMoveTo(float duration, float period, Vec2 start, Vec2 target)
    : LightingCtrl(duration, period, start, start), target_(target) {}

RefPtr<LightingCtrl> LightingMoveTo::copy() const { return create(getDuration(), period_, start_, target_); }
RefPtr<LightingCtrl> LightingMoveTo::reverse() const {
  return create(getDuration(), period_, target_, start_);
}

void LightingMoveTo::StartAnimation() {
  if (!StopAnimation()) return;
  flash();
  for (LightingBoltSprite* bolt : {node_->getFirst(), node_->getSecond()})
    bolt->run(LightingPointMoveTo::create(getDuration(), target_, endPoint));
}

// --- About an area ---

RefPtr<LightingRangeMoveTo> LightingRangeMoveTo::create(float duration, float period, Vec2 start, Rect area) {
  return make<LightingRangeMoveTo>(duration, period, start, area);
}
LightingRangeMoveTo::LightingRangeMoveTo(float duration, float period, Vec2 start, Rect area)
    : LightingCtrl(duration, period, start, start), area_(area) {}

RefPtr<LightingCtrl> LightingRangeMoveTo::copy() const {
  return create(getDuration(), period_, start_, area_);
}

void LightingRangeMoveTo::StartAnimation() {
  constexpr float interval = 0.2f;
  if (!StopAnimation()) return;
  flash();
  node_->run(repeat(sequence({call([this] { ResetEndPoint(); }), wait(interval)})));
}

void LightingRangeMoveTo::ResetEndPoint() {
  constexpr float seconds = 0.2f;
  const Vec2 target = somewhere(area_);
  for (LightingBoltSprite* bolt : {node_->getFirst(), node_->getSecond()})
    bolt->run(LightingPointMoveTo::create(seconds, target, endPoint));
}

// --- A flying bolt ---

RefPtr<LightingRay> LightingRay::create(float duration, float period, Vec2 start, Vec2 target) {
  return make<LightingRay>(duration, period, start, target);
}
LightingRay::LightingRay(float duration, float period, Vec2 start, Vec2 target)
    : LightingCtrl(duration, period, start, start), target_(target) {}

RefPtr<LightingCtrl> LightingRay::copy() const { return create(getDuration(), period_, start_, target_); }

void LightingRay::StartAnimation() {
  constexpr float ahead = 3.2f, rate = 0.8f;
  if (!StopAnimation()) return;
  flash();
  for (LightingBoltSprite* bolt : {node_->getFirst(), node_->getSecond()}) {
    const auto move = [&](float seconds, int which) {
      bolt->run(ease(Ease::In, LightingPointMoveTo::create(seconds, target_, which), rate));
    };
    move(getDuration() / ahead, startPoint);
    move(getDuration(), endPoint);
  }
}

// --- The ends of a bolt ---

RefPtr<LightingPointMoveBy> LightingPointMoveBy::create(float duration, Vec2 delta, int which) {
  return make<LightingPointMoveBy>(duration, delta, which);
}
LightingPointMoveBy::LightingPointMoveBy(float duration, Vec2 delta, int which)
    : Timed(duration), delta_(delta), which_(which) {}

RefPtr<LightingPointMoveBy> LightingPointMoveBy::copy() const {
  return create(getDuration(), delta_, which_);
}
RefPtr<LightingPointMoveBy> LightingPointMoveBy::reverse() const {
  return create(getDuration(), -delta_, which_);
}

static Vec2 pointOf(Node* target, int which) {
  const auto* const bolt = dynamic_cast<LightingBoltSprite*>(target);
  return !bolt ? Vec2() : which == startPoint ? bolt->getStart() : bolt->getEnd();
}

void LightingPointMoveBy::start(Node* target) {
  Timed::start(target);
  from_ = previous_ = pointOf(target, which_);
}

void LightingPointMoveBy::update(float progress) {
  auto* const bolt = dynamic_cast<LightingBoltSprite*>(getTarget());
  if (!bolt) return;
  from_ += pointOf(bolt, which_) - previous_;
  const Vec2 next = from_ + delta_ * progress;
  if (which_ == startPoint) {
    bolt->setStartAndEnd(next, bolt->getEnd());
  } else {
    bolt->setStartAndEnd(bolt->getStart(), next);
  }
  previous_ = next;
}

RefPtr<LightingPointMoveTo> LightingPointMoveTo::create(float duration, Vec2 target, int which) {
  return make<LightingPointMoveTo>(duration, target, which);
}
LightingPointMoveTo::LightingPointMoveTo(float duration, Vec2 target, int which)
    : LightingPointMoveBy(duration, target, which), target_(target) {}

RefPtr<LightingPointMoveBy> LightingPointMoveTo::copy() const {
  return create(getDuration(), target_, which_);
}

void LightingPointMoveTo::start(Node* target) {
  LightingPointMoveBy::start(target);
  delta_ = target_ - from_;
}

}  // namespace Eff
