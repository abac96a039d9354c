/*
 * Lays points along the way of a moving head and draws them as one fading strip of triangles. The
 * head's first setting starts it; after that, update ages the points, removes the dead ones and
 * lays a new one when the head has gone far enough. Each point keeps the two edge corners that
 * widen works out, so drawing only has to copy them.
 */
#include "engine/streak.h"

#include <cmath>

namespace engine {

static constexpr size_t mostPoints = 10000;

// Zero, negative, infinite and NaN values all give way to the other value, which keeps the
// division and the capacity below finite.
static float positive(float value, float otherwise) {
  return value > 0 && std::isfinite(value) ? value : otherwise;
}

// Room for 60 points per second of fading, plus 2: a fade of 0.5 gives 32 points and a rate of 2
// lives per second. The upper limit of 10002 points needs vertex numbers up to 20003, which fit
// the 16-bit indices.
Streak::Streak(float fade, float minSegment, float width, Color color, RefPtr<Texture> texture)
    : texture_(std::move(texture)),
      width_(width),
      rate_(1 / positive(fade, 1)),
      least_(minSegment == -1 ? width / 5 : minSegment),
      capacity_(size_t(std::min(positive(fade, 1) * 60, float(mostPoints))) + 2) {
  setColor(color);
  points_.reserve(capacity_);
  setUpdating(true);
}

void Streak::setPosition(Vec2 head) {
  Node::setPosition(head);
  setHead(head);
}

void Streak::reset() { points_.clear(); }

void Streak::tint(Color color) {
  setColor(color);
  for (Point& point : points_) point.color = {color.r, color.g, color.b, point.color.a};
}

void Streak::update(float dt) {
  if (!started_) return;
  // The test itself takes the time off each point's life.
  std::erase_if(points_, [&](Point& point) { return (point.life -= rate_ * dt) <= 0; });
  if (points_.size() >= capacity_) return;
  // Compares squares to save the root. With a least distance of 10, the head must be 10 from the
  // last point and about 14.1 from the one before, which holds back points on a sharp turn. A
  // point that doesn't exist is never near, so the first is laid at once.
  const auto near = [&](size_t back, float factor) {
    if (points_.size() < back) return false;
    const Vec2 way = head_ - points_[points_.size() - back].at;
    return way.dot(way) < least_ * least_ * factor;
  };
  if (!near(1, 1) && !near(2, 2)) lay();
}

void Streak::lay() {
  points_.push_back({head_, head_, head_, 1, getDisplayedColor()});
  // The first point has no direction until there is a second, so its edges are set only now.
  if (points_.size() == 2) widen(0);
  if (points_.size() > 1) widen(points_.size() - 1);
}

// Half the width on either side, across the way from the point before to the one after.
void Streak::widen(size_t index) {
  Point& point = points_[index];
  const Vec2 way = index == 0 ? points_[1].at - point.at : point.at - points_[index - 1].at;
  const float length = way.length();
  // With a width of 10, a way of (3, 4) gives a side of (-4, 3). Two points at one place would
  // divide by zero and get an upright side instead.
  const Vec2 side = length > 0 ? Vec2{-way.y, way.x} * (width_ / 2 / length) : Vec2{0, width_ / 2};
  point.left = point.at + side;
  point.right = point.at - side;
}

void Streak::draw(Renderer& renderer) {
  const Vec2 at = getPosition();
  // The points are in the parent's coordinates, so the node's own position is taken out again;
  // otherwise it would count twice.
  drawRibbon(renderer, drawnTransform() * Affine{1, 0, 0, 1, -at.x, -at.y});
}

void Streak::drawRibbon(Renderer& renderer, const Affine& transform) {
  const size_t count = points_.size();
  if (count < 2) return;
  vertices_.clear();
  indices_.clear();
  for (size_t i = 0; i < count; ++i) {
    const Point& point = points_[i];
    Color color = point.color;
    color.a = uint8_t(point.life * float(drawnColor().a));
    const float v = float(i) / float(count);
    vertices_.push_back({point.left.x, point.left.y, 0, color, 0, v});
    vertices_.push_back({point.right.x, point.right.y, 0, color, 1, v});
    if (i == 0) continue;
    // Two triangles join this pair of corners to the one before: for i = 1 they are 0, 1, 2 and 2,
    // 1, 3.
    const auto corner = uint16_t(2 * i);
    for (const int back : {-2, -1, 0, 0, -1, 1}) indices_.push_back(uint16_t(corner + back));
  }
  renderer.triangles(texture_, vertices_.data(), vertices_.size(), indices_.data(), indices_.size(),
                     transform, blend_, getMaterial(), getGlobalZ());
}

}  // namespace engine
