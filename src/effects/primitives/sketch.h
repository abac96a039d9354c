/*
 * Gathers lines and dots in a Drawing that belongs to no parent, so they appear just when draw is
 * called with a transform. Shapes add up from call to call, and draw doesn't remove them.
 */
#pragma once
#include <algorithm>
#include <initializer_list>

#include "engine/sprite.h"

namespace Eff {

// White lines and dots over a node, in its coordinates: to debug.
class Sketch {
 public:
  explicit Sketch(float lineWidth = 1) : width_(std::max(lineWidth, 1.f)) {}  // thinner ones would have gaps
  void line(engine::Vec2 from, engine::Vec2 to) { drawing_->line(from, to, width_, {}); }
  void line(const engine::Vertex& from, const engine::Vertex& to) { line(at(from), at(to)); }
  void dot(engine::Vec2 middle, float size) { drawing_->dot(middle, size / 2, {}); }
  template <class Point>
  void outline(std::initializer_list<Point> corners) {
    // The remainder leads the last corner back to the first: three corners give 0-1, 1-2 and 2-0.
    // An empty list draws nothing.
    for (size_t i = 0; i < corners.size(); ++i)
      line(at(corners.begin()[i]), at(corners.begin()[(i + 1) % corners.size()]));
  }
  void draw(engine::Renderer& renderer, const engine::Affine& transform, float globalZ) {
    drawing_->setGlobalZ(globalZ);
    drawing_->visit(renderer, transform, {});
  }

 private:
  template <class Point>
  static engine::Vec2 at(const Point& point) {
    return {point.x, point.y};
  }
  engine::RefPtr<engine::Drawing> drawing_ = engine::make<engine::Drawing>();
  float width_;
};

}  // namespace Eff
