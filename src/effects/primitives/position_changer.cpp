/*
 * Moves a node along a straight line in a number of steps, one for each call of UpdataTimes.
 * SetMovementData stores the start and the distance and arms the change through SetChangeHelper;
 * UpdataTimes then advances the progress and lets DoChange place the node.
 */
#include "effects/primitives/position_changer.h"

#include <algorithm>

#include "engine/action.h"

using namespace engine;

namespace Eff {

void ChangeHelper::SetChangeHelper(float steps) {
  steps_ = steps;
  progress_ = 0;
  running_ = true;
}

void ChangeHelper::UpdataTimes() {
  if (!running_) return;
  // In a linear change of 4 steps the progress goes 0.25, 0.5, 0.75, 1.
  float next = progress_ + 1 / steps_;
  if (type_ == ChangeType::BackEaseIn) next = eased(Ease::BackIn, next);
  progress_ = std::clamp(next, 0.f, 1.f);
  DoChange();
}

void ChangeHelper::SetChangeType(ChangeType type) {
  // A running change can leave Linear, but a running eased one keeps its type.
  if (type_ == ChangeType::Linear || !running_) type_ = type;
}

RefPtr<PositionChangeData> PositionChangeData::create() { return make<PositionChangeData>(); }

RefPtr<PositionChangeData> PositionChangeData::createWithTarget(Node* target) {
  auto changer = create();
  changer->InitWithTarget(target);
  return changer;
}

void PositionChangeData::InitWithTarget(Node* target) {
  if (!target_) target_ = target;
}

void PositionChangeData::SetMovementData(Vec2 from, Vec2 to, float steps) {
  if (steps > 0) start_ = from;
  SetMovementData(to, steps);
}

void PositionChangeData::SetMovementData(Vec2 to, float steps) {
  if (steps > 0) {
    current_ = start_;
    // Start minus end, so DoChange subtracts it. From x = 10 to 30 this is -20, and at progress
    // 0.5 the node is at 10 + 10 = 20.
    delta_ = start_ - to;
    return SetChangeHelper(steps);
  }
  // Zero or negative steps jump to the end here and never reach the division by steps_.
  current_ = to;
  if (target_) target_->setPosition(to);
  StopChange();
}

void PositionChangeData::DoChange() {
  current_ = start_ - delta_ * progress_;
  if (target_) target_->setPosition(current_);
}

}  // namespace Eff
