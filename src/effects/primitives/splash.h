#pragma once
#include <string>
#include <vector>

#include "engine/sprite.h"

namespace Eff {

struct __Cspot {
  float radius = 0;
  engine::Vec2 position;
  float red = 1, green = 1, blue = 1, highlight = 1;
  engine::Vec2 velocity;
  float angle = 0;
  float decay = 1;  // of the radius, each 60th of a second
  std::string texture;
};

// Its shader is told how bright it is.
class __ChighlightSprite : public engine::Sprite {
 public:
  explicit __ChighlightSprite(engine::RefPtr<engine::Texture> texture,
                              const std::string& shader = "Shaders2D/highlight.fsh");
  void setHighlight(float value) { highlight_ = value; }
  float getHighlight() const { return highlight_; }

 private:
  float highlight_ = 1;
};

// Shows a texture that spots were painted into: where they meet they flow together.
class __CmetaBallSprite : public __ChighlightSprite {
 public:
  explicit __CmetaBallSprite(engine::RefPtr<engine::Texture> texture)
      : __ChighlightSprite(std::move(texture), "Shaders2D/metaBall.fsh") {}
};

// Paints its spots into a texture of the screen's size and shows that.
class __CmultiSpotLightLayer : public engine::Node {
 public:
  __CmultiSpotLightLayer();
  std::vector<__Cspot>& spots() { return spots_; }
  void setClearColor(engine::Color color) { clear_ = color; }
  __CmetaBallSprite* getMetaBall() const { return metaBall_; }
  void draw(engine::Renderer& renderer) override;

 private:
  std::vector<__Cspot> spots_;
  engine::Color clear_{0, 0, 0, 255};
  engine::RefPtr<engine::RenderTarget> target_;
  engine::RefPtr<__CmetaBallSprite> metaBall_;
  std::vector<engine::RefPtr<__ChighlightSprite>> pool_;
  engine::RefPtr<engine::Node> painted_;
};

// Light that bursts out of a point over the whole screen and fades.
class SplashNode : public engine::Node {
 public:
  SplashNode();
  void OnStart(engine::Vec2 point);
  void OnEnd();
  void update(float dt) override;
  __CmultiSpotLightLayer* getLayer() const { return layer_; }

 private:
  engine::RefPtr<__CmultiSpotLightLayer> layer_;
  bool ended_ = true;
};

}  // namespace Eff
