#pragma once
#include <string>
#include <vector>

#include "effects/primitives/mesh.h"
#include "engine/sprite.h"

namespace Eff {

struct EffFootPrint {
  engine::Vec2 position;
  float life = 1;
};

// A ribbon along the points, 70 wide, round at its turns; alpha follows their life.
engine::RefPtr<EffMesh> generateMesh(const std::vector<EffFootPrint>& points);

// Above 0 to the left of the way from a to b.
float PNDisPointToLine(engine::Vec2 p, engine::Vec2 a, engine::Vec2 b);

// Leaves a fading ribbon where it has been. Its owner switches its update on.
class EffTailSprite : public engine::Sprite {
 public:
  explicit EffTailSprite(engine::RefPtr<engine::Texture> texture);
  void setSpacing(float spacing) { spacing_ = spacing; }
  void update(float dt) override;
  void draw(engine::Renderer& renderer) override;

 private:
  float decay_ = 0.95f, life_ = 1, spacing_ = 14;
  std::vector<EffFootPrint> footprints_;  // the oldest first, in the parent's coordinates
  engine::RefPtr<EffIndexVBO> buffers_ = engine::make<EffIndexVBO>();
};

// Its position is that of the ribbon's head; the node itself stays where it is.
class EffTailNode : public engine::Node {
 public:
  static engine::RefPtr<EffTailNode> createTailNode(float time, const std::string& path);  // time: not used
  bool initEffNode(float time, const std::string& path);
  bool initEffNode(float time, engine::RefPtr<engine::Texture> texture);
  engine::Vec2 getPosition() const override { return head_; }
  using Node::setPosition;
  void setPosition(engine::Vec2 position) override;
  void visit(engine::Renderer& renderer, const engine::Affine& parent, engine::Color tint) override;

 private:
  engine::Vec2 head_;
  engine::RefPtr<EffTailSprite> tail_;
};

}  // namespace Eff
