#pragma once
#include <string>
#include <vector>

#include "effects/primitives/mesh.h"
#include "engine/sprite.h"

namespace Eff {

struct RippleBuffer : engine::Ref {
  std::vector<std::vector<float>> heights;  // by row from the top, then column
};

// A picture on water, with drops falling into an area of it.
class EffRrippleSprite : public engine::Sprite {
 public:
  // Null without the picture. A step that isn't positive takes 8.
  static engine::RefPtr<EffRrippleSprite> createRippleSprite(const std::string& image, float step,
                                                             engine::Rect area, float depth, float radius,
                                                             float interval);
  bool initRippleParam(const std::string& image, float step, engine::Rect area, float depth, float radius,
                       float interval);
  bool init(const std::string& image, float step);
  void setDropArea(engine::Rect area) { area_ = area; }
  void schupdate(float dt);
  void doTouch(engine::Vec2 point, float depth, float radius);
  void updateOnce();
  void update(float dt) override;
  void draw(engine::Renderer& renderer) override;

 private:
  engine::RefPtr<EffMesh> mesh_;
  engine::RefPtr<RippleBuffer> current_, previous_;
  std::vector<V2> base_;
  int rows_ = 0, columns_ = 0;
  float step_ = 8, time_ = 0, depth_ = 512, radius_ = 0;
  engine::Rect area_;
  engine::Vec2 last_;
};

}  // namespace Eff
