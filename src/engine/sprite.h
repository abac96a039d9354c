#pragma once
#include <string>
#include <vector>

#include "engine/node.h"
#include "engine/renderer.h"
#include "engine/texture.h"

namespace engine {

// A picture. Its anchor is its middle; its content size follows the picture.
class Sprite : public Node {
 public:
  Sprite();
  explicit Sprite(const std::string& path);  // a frame of a loaded sheet, or else a file
  explicit Sprite(RefPtr<Texture> texture);
  bool load(const std::string& path);  // false, and an empty picture, when there is none
  bool isLoaded() const { return texture_ != nullptr; }
  void setTexture(RefPtr<Texture> texture);
  void setTextureRect(const Rect& rect);  // from the upper left
  const Rect& getTextureRect() const { return rect_; }
  void setFrame(const SpriteFrame* frame);  // null: an empty picture
  Texture* getTexture() const { return texture_; }
  void setFlip(bool x, bool y);
  bool isFlippedX() const { return flipX_; }
  bool isFlippedY() const { return flipY_; }
  void setBlend(Blend blend) { blend_ = blend; }
  Blend getBlend() const { return blend_; }
  // Only the middle stretches, so that the borders keep their thickness. In pixels of the picture, from its
  // upper left; an empty one stretches the whole.
  void setNinePatch(const Rect& middle);
  void setContentSize(Size size) override;  // stretches the picture
  void draw(Renderer& renderer) override;
  const std::vector<Quad>& getQuads();  // in the sprite's coordinates and colour

 private:
  void rebuild();
  void paint(Color color);
  Vec2 textureAt(float x, float y) const;
  std::vector<Quad> quads_;
  RefPtr<Texture> texture_;
  Rect rect_, middle_;
  Vec2 offset_;
  Size whole_;
  Blend blend_ = normalBlend;
  bool rotated_ = false, flipX_ = false, flipY_ = false, dirty_ = true;
};

// One colour over its content size.
class ColorLayer : public Node {
 public:
  explicit ColorLayer(Color color, Size size = {});
  void draw(Renderer& renderer) override;
};

// Lines, polygons and dots.
class Drawing : public Node {
 public:
  void line(Vec2 from, Vec2 to, float width, Color color);
  void polygon(const std::vector<Vec2>& convex, Color fill);
  void dot(Vec2 center, float radius, Color color);
  void clear() {
    vertices_.clear();
    indices_.clear();
  }
  void draw(Renderer& renderer) override;

 private:
  std::vector<Vertex> vertices_;
  std::vector<uint16_t> indices_;
};

// Shows its children only where its stencil node draws (inverted: only elsewhere). The stencil is a child
// too, so that its actions run.
class Clip : public Node {
 public:
  explicit Clip(RefPtr<Node> stencil = {}, bool inverted = false);
  void setStencil(RefPtr<Node> stencil);
  void removeChild(Node* child) override;
  void removeAllChildren() override;  // but the stencil
  void visit(Renderer& renderer, const Affine& parent, Color tint) override;

 private:
  RefPtr<Node> stencil_;
  bool inverted_;
};

}  // namespace engine
