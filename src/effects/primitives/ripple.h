#pragma once
#include <string>
#include <vector>

#include "effects/primitives/mesh.h"
#include "engine/sprite.h"

namespace Eff {

struct RippleBuffer : engine::Ref {
  std::vector<std::vector<float>> heights;  // by row from the top, then column
};

// A picture on a grid that bends where it is touched.
class RippleSprite : public engine::Sprite {
 public:
  // False without the picture. A step that isn't positive takes 8.
  bool initWithFile(const std::string& image, float step);
  void doTouch(engine::Vec2 point, float depth, float radius);
  void updateOnce();
  void drawWire(engine::Renderer& renderer) const;  // to debug
  void draw(engine::Renderer& renderer) override;

 private:
  engine::RefPtr<EffMesh> mesh_ = engine::make<EffMesh>();
  engine::RefPtr<EffIndexVBO> buffers_ = engine::make<EffIndexVBO>();
  engine::RefPtr<RippleBuffer> current_, previous_;
  std::vector<V2> base_;
  int rows_ = 0, columns_ = 0;
  float step_ = 8;
};

// A picture on water, with drops falling into an area of it.
class EffRrippleSprite : public RippleSprite {
 public:
  static engine::RefPtr<EffRrippleSprite> createRippleSprite(const std::string& image, float step,
                                                             engine::Rect area, float depth, float radius,
                                                             float interval);  // null without the picture
  bool initRippleParam(const std::string& image, float step, engine::Rect area, float depth, float radius,
                       float interval);
  void setDropArea(engine::Rect area) { area_ = area; }
  void schupdate(float dt);
  void update(float dt) override;

 private:
  float time_ = 0, depth_ = 512, radius_ = 0;
  engine::Rect area_;
  engine::Vec2 last_;
};

// A picture whose upper edge is the surface of water.
class EffRippleH : public engine::Sprite {
 public:
  static engine::RefPtr<EffRippleH> create(const std::string& image);  // null without the picture
  bool init(const std::string& image);
  void pressAtX(float x, float depth, float radius);  // in the parent's coordinates
  void update(float) override { updateRipple(); }
  void updateRipple();
  void setWire(bool on) { wire_ = on; }  // to debug
  void draw(engine::Renderer& renderer) override;

 private:
  void updateMesh();
  engine::RefPtr<EffMesh> mesh_ = engine::make<EffMesh>();
  engine::RefPtr<EffIndexVBO> buffers_ = engine::make<EffIndexVBO>();
  std::vector<float> surface_, previous_;  // heights
  float segment_ = 0;
  bool wire_ = false;
};

}  // namespace Eff
