/*
 * Splits a change into a base that turns its owner's calls into progress and a subclass that turns
 * progress into a node's position. The owner sets a movement and then calls UpdataTimes once per
 * step.
 */
#pragma once
#include "engine/node.h"

namespace Eff {

// Steps of its owner, not seconds.
class ChangeHelper : public engine::Ref {
 public:
  enum class ChangeType { Linear, BackEaseIn };
  virtual void SetChangeHelper(float steps);
  virtual void UpdataTimes();
  virtual void SetChangeType(ChangeType type);
  virtual void DoChange() = 0;
  virtual void StopChange() { running_ = false; }

 protected:
  // progress_ stays within 0 and 1. steps_ is a divisor, so it must be above zero while running_
  // is set.
  float steps_ = 0, progress_ = 0;
  bool running_ = false;
  ChangeType type_ = ChangeType::Linear;
  engine::Weak<engine::Node> target_;
};

class PositionChangeData : public ChangeHelper {
 public:
  static engine::RefPtr<PositionChangeData> create();
  static engine::RefPtr<PositionChangeData> createWithTarget(engine::Node* target);
  void InitWithTarget(engine::Node* target);                              // the first one stays
  void SetMovementData(engine::Vec2 from, engine::Vec2 to, float steps);  // no steps: at once
  void SetMovementData(engine::Vec2 to, float steps);
  void DoChange() override;

 private:
  engine::Vec2 start_, current_, delta_;
};

}  // namespace Eff
