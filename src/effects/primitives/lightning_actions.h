#pragma once
#include "effects/primitives/lightning_bolt.h"

namespace Eff {

// Lightning on a node, from point to point in the node's coordinates, for as long as the action lives. It
// flashes once each period of so many seconds.
class LightingCtrl : public engine::Timed {
 public:
  static engine::RefPtr<LightingCtrl> create(float duration, float period, engine::Vec2 start,
                                             engine::Vec2 end);
  LightingCtrl(float duration, float period, engine::Vec2 start, engine::Vec2 end);
  ~LightingCtrl() override;
  virtual engine::RefPtr<LightingCtrl> copy() const;
  virtual engine::RefPtr<LightingCtrl> reverse() const;
  void start(engine::Node* target) override;
  void update(float) override {}
  virtual void StartAnimation();
  virtual bool StopAnimation();  // false before the first start
  void DelNode();
  LightingNode* getNode() const { return node_; }

 protected:
  void flash(const JitterBolt& jitter = &LightingBoltSprite::doJitter);
  float period_;
  engine::Vec2 start_, end_;
  engine::RefPtr<LightingNode> node_;
};

// From anywhere in one rectangle to a point of the other; each tremble begins elsewhere.
class LightingRange : public LightingCtrl {
 public:
  static engine::RefPtr<LightingRange> create(float duration, float period, engine::Rect start,
                                              engine::Rect end);
  LightingRange(float duration, float period, engine::Rect start, engine::Rect end);
  engine::RefPtr<LightingCtrl> copy() const override;
  engine::RefPtr<LightingCtrl> reverse() const override;
  void StartAnimation() override;

 private:
  engine::Rect from_, to_;
};

// Grows from the start to the target.
class LightingMoveTo : public LightingCtrl {
 public:
  static engine::RefPtr<LightingMoveTo> create(float duration, float period, engine::Vec2 start,
                                               engine::Vec2 target);
  LightingMoveTo(float duration, float period, engine::Vec2 start, engine::Vec2 target);
  engine::RefPtr<LightingCtrl> copy() const override;
  engine::RefPtr<LightingCtrl> reverse() const override;
  void StartAnimation() override;

 private:
  engine::Vec2 target_;
};

// Its end hops about in a rectangle.
class LightingRangeMoveTo : public LightingCtrl {
 public:
  static engine::RefPtr<LightingRangeMoveTo> create(float duration, float period, engine::Vec2 start,
                                                    engine::Rect area);
  LightingRangeMoveTo(float duration, float period, engine::Vec2 start, engine::Rect area);
  engine::RefPtr<LightingCtrl> copy() const override;
  engine::RefPtr<LightingCtrl> reverse() const override { return copy(); }
  void StartAnimation() override;
  void ResetEndPoint();

 private:
  engine::Rect area_;
};

// Shoots off to the target: the start follows the end.
class LightingRay : public LightingCtrl {
 public:
  static engine::RefPtr<LightingRay> create(float duration, float period, engine::Vec2 start,
                                            engine::Vec2 target);
  LightingRay(float duration, float period, engine::Vec2 start, engine::Vec2 target);
  engine::RefPtr<LightingCtrl> copy() const override;
  engine::RefPtr<LightingCtrl> reverse() const override { return copy(); }
  void StartAnimation() override;

 private:
  engine::Vec2 target_;
};

// Moves one end of a LightingBoltSprite: 0 its start, else its end. Several moves of one end add up.
class LightingPointMoveBy : public engine::Timed {
 public:
  static engine::RefPtr<LightingPointMoveBy> create(float duration, engine::Vec2 delta, int which);
  LightingPointMoveBy(float duration, engine::Vec2 delta, int which);
  virtual engine::RefPtr<LightingPointMoveBy> copy() const;
  engine::RefPtr<LightingPointMoveBy> reverse() const;
  void start(engine::Node* target) override;
  void update(float progress) override;

 protected:
  engine::Vec2 delta_, from_, previous_;
  int which_;
};

class LightingPointMoveTo : public LightingPointMoveBy {
 public:
  static engine::RefPtr<LightingPointMoveTo> create(float duration, engine::Vec2 target, int which);
  LightingPointMoveTo(float duration, engine::Vec2 target, int which);
  engine::RefPtr<LightingPointMoveBy> copy() const override;
  void start(engine::Node* target) override;

 private:
  engine::Vec2 target_;
};

}  // namespace Eff
