#pragma once
#include <string>
#include <vector>

#include "effects/primitives/mesh.h"
#include "engine/action.h"
#include "engine/sprite.h"

namespace Eff {

// The triangle with each side moved inwards; three times its middle when nothing is left.
std::vector<engine::Vec2> makeTriangleSmaller(engine::Vec2 a, engine::Vec2 b, engine::Vec2 c, float by);

// A piece of a broken picture.
struct Tri {
  engine::Vec2 corners[3];
  float delay = 0, speed = 0;
};

// A picture that cracks at a point into pieces, small ones close to it, which then fall.
class BreakSprite : public engine::Sprite {
 public:
  enum State { Whole, Cracked, Falling };
  // Sides of the largest and the smallest pieces. Null without the picture.
  static engine::RefPtr<BreakSprite> create(const std::string& file, float cell = 60, float smallest = 8);
  void doCrack(engine::Vec2 point);  // in the parent's coordinates
  void reSet();
  void startFalling() { state_ = Falling; }
  // The smallest piece falls first.
  void generateDelayTimeForTris(float first, float last);
  void updateBreakAction(float time, float dt, float acceleration);
  const std::vector<Tri>& getPieces() const { return pieces_; }
  void setWire(bool on) { wire_ = on; }  // outlines the pieces, to debug
  void draw(engine::Renderer& renderer) override;

 private:
  void buildMeshes();
  void updateMeshAndSubmitChange();
  engine::RefPtr<engine::Material> program_;
  engine::RefPtr<EffMesh> mesh_ = engine::make<EffMesh>();
  engine::RefPtr<EffMeshWire> rims_ = engine::make<EffMeshWire>();
  engine::RefPtr<EffIndexVBO> meshBuffers_ = engine::make<EffIndexVBO>(),
                              rimBuffers_ = engine::make<EffIndexVBO>();
  std::vector<Tri> pieces_;
  float cell_ = 60, smallest_ = 8;
  State state_ = Whole;
  bool wire_ = false;
};

// Lets the pieces of a BreakSprite fall, each after its delay.
class FallOffAction : public engine::Timed {
 public:
  static engine::RefPtr<FallOffAction> create(float duration, float acceleration = -600);
  FallOffAction(float duration, float acceleration) : Timed(duration), acceleration_(acceleration) {}
  engine::RefPtr<FallOffAction> copy() const { return create(getDuration(), acceleration_); }
  engine::RefPtr<FallOffAction> reverse() const { return copy(); }
  void start(engine::Node* target) override;
  void update(float progress) override;

 private:
  float acceleration_, before_ = 0;
};

}  // namespace Eff
