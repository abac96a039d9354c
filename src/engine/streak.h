#pragma once
#include <vector>

#include "engine/node.h"
#include "engine/renderer.h"

namespace engine {

// A fading ribbon behind its position: it stays in the parent's coordinates where it was laid.
class Streak : public Node {
 public:
  // Seconds until a point has faded, the least distance between two points (-1: a fifth of the width).
  Streak(float fade, float minSegment, float width, Color color, RefPtr<Texture> texture);
  using Node::setPosition;
  void setPosition(Vec2 head) override;
  // without moving the node
  void setHead(Vec2 head) {
    head_ = head;
    started_ = true;
  }
  Vec2 getHead() const { return head_; }
  void tint(Color color);  // the points laid already, too
  void reset();
  size_t getPointCount() const { return points_.size(); }
  void setTexture(RefPtr<Texture> texture) { texture_ = std::move(texture); }
  Texture* getTexture() const { return texture_; }
  void setBlend(Blend blend) { blend_ = blend; }
  Blend getBlend() const { return blend_; }
  void update(float dt) override;
  void draw(Renderer& renderer) override;

 protected:
  void drawRibbon(Renderer& renderer, const Affine& transform);  // from the points' coordinates

 private:
  struct Point {
    Vec2 at, left, right;
    float life = 1;
    Color color;
  };
  void lay();
  void widen(size_t index);
  std::vector<Point> points_;  // oldest first
  std::vector<Vertex> vertices_;
  std::vector<uint16_t> indices_;
  RefPtr<Texture> texture_;
  Blend blend_ = normalBlend;
  Vec2 head_;
  float width_, rate_, least_;
  size_t capacity_;
  bool started_ = false;
};

}  // namespace engine
