/*
 * Breaks a picture into shrunken triangles and lets them drop. doCrack fills pieces_ and builds
 * two meshes, the pieces and their lit rims; generateDelayTimeForTris works on those pieces, so it
 * has to come after doCrack. FallOffAction turns its progress into time steps for
 * updateBreakAction, which moves the corners and submits the positions. reSet brings back the
 * whole picture.
 */
#include "effects/primitives/shatter.h"

#include <algorithm>

#include "battle/barrage/random.h"
#include "effects/primitives/crack.h"
#include "effects/primitives/unifo_program.h"

using namespace engine;

namespace Eff {

std::vector<Vec2> makeTriangleSmaller(Vec2 a, Vec2 b, Vec2 c, float by) {
  const float ab = (b - a).length(), bc = (c - b).length(), ca = (a - c).length(), around = ab + bc + ca;
  // The square of the inscribed circle's radius: sides 3, 4 and 5 give 6 * 4 * 2 / 48 = 1. A shift
  // that reaches this radius leaves no triangle, and the test also turns away flat ones before
  // anything is divided by a zero length.
  const float radius2 = (around - 2 * ab) * (around - 2 * bc) * (around - 2 * ca) / (4 * around);
  if (!(by * by < radius2)) {
    const Vec2 middle = around > 0 ? (a * bc + b * ca + c * ab) / around : a;
    return {middle, middle, middle};
  }
  const auto moved = [by](Vec2 corner, Vec2 next, Vec2 before) {
    const Vec2 u = (next - corner) / (next - corner).length(),
               v = (before - corner) / (before - corner).length();
    const auto half = float(std::sqrt(std::max((1.0 - u.dot(v)) / 2, 0.0)));  // the sine of half the angle
    // Going by / half along the bisector puts the corner that far from both sides: at a right
    // angle, 1.41 for a shift of 1.
    return corner + (u + v) / (u + v).length() * (by / half);
  };
  return {moved(a, b, c), moved(b, c, a), moved(c, a, b)};
}

RefPtr<BreakSprite> BreakSprite::create(const std::string& file, float cell, float smallest) {
  auto sprite = make<BreakSprite>();
  if (!sprite->load(file)) return {};
  if (cell > 0) sprite->cell_ = cell;
  if (smallest > 0) sprite->smallest_ = smallest;
  sprite->program_ = make<Material>(GLProgramWithUnifos::load(
      "shaders/break_mediumpFloat_outRangeTransp.fsh", "shaders/break_mediumpFloat_outRangeTransp.vsh"));
  return sprite;
}

void BreakSprite::doCrack(Vec2 point) {
  constexpr float gap = 1;
  state_ = Cracked;
  pieces_.clear();
  for (const auto& [at] : crackBox(getContentSize(), toParent().inverse() * point, cell_, smallest_)) {
    const auto small = makeTriangleSmaller(at[0], at[1], at[2], gap);
    pieces_.push_back({{small[0], small[1], small[2]}});
  }
  buildMeshes();
}

// Strong light falls from the upper left, weaker light from the upper right.
static float rimLight(Vec2 from, Vec2 to) {
  constexpr float slant = 0.70710677f;
  const float length = (to - from).length();
  if (!(length > 0)) return 0.5f;
  const Vec2 way = (to - from) / length;
  // To the right of the way, which is outwards when the corners run counter-clockwise. A left side
  // then gets 0.5 + 3 * 0.71 = 2.62, a lower one 0.5.
  const Vec2 out{way.y, -way.x};
  return 0.5f + std::max({3 * out.dot({-slant, slant}), 1.5f * out.dot({slant, slant}), 0.f});
}

void BreakSprite::buildMeshes() {
  const auto place = [size = getContentSize()](Vec2 p) {
    return V2{p.x / size.width, 1 - p.y / size.height};
  };
  mesh_->texCoords.clear();
  mesh_->triangles.clear();
  rims_->texCoords.clear();
  rims_->colors.clear();
  rims_->lines.clear();
  for (const Tri& piece : pieces_) {
    const auto first = uint16_t(mesh_->texCoords.size());
    mesh_->triangles.push_back({first, uint16_t(first + 1), uint16_t(first + 2)});
    for (size_t k = 0; k < 3; ++k) {
      const Vec2 from = piece.corners[k], to = piece.corners[(k + 1) % 3];
      const float light = rimLight(from, to);
      const auto vertex = uint16_t(rims_->texCoords.size());
      // Taken from where the piece lies in the unbroken picture and left alone while it falls, so
      // its part of the picture travels with it.
      mesh_->texCoords.push_back(place(from));
      rims_->texCoords.insert(rims_->texCoords.end(), {place(from), place(to)});
      // Each side has two vertices of its own, which keeps the light even along it.
      rims_->colors.insert(rims_->colors.end(), 2, {light, light, light, 1});
      rims_->lines.push_back({vertex, uint16_t(vertex + 1)});
    }
  }
  updateMeshAndSubmitChange();
  meshBuffers_->submit(mesh_);
  rimBuffers_->submit(rims_);
}

void BreakSprite::updateMeshAndSubmitChange() {
  mesh_->positions.clear();
  rims_->positions.clear();
  // The order has to match buildMeshes, whose indices count on it.
  for (const Tri& piece : pieces_)
    for (size_t k = 0; k < 3; ++k) {
      const Vec2 from = piece.corners[k], to = piece.corners[(k + 1) % 3];
      mesh_->positions.push_back({from.x, from.y});
      rims_->positions.insert(rims_->positions.end(), {{from.x, from.y}, {to.x, to.y}});
    }
  meshBuffers_->submit(EffIndexVBO::Positions);
  rimBuffers_->submit(EffIndexVBO::Positions);
}

void BreakSprite::reSet() {
  state_ = Whole;
  stopAllActions();
  pieces_.clear();
  buildMeshes();
}

void BreakSprite::generateDelayTimeForTris(float first, float last) {
  std::vector<float> sizes;
  for (const auto& [at, delay, speed] : pieces_) {
    const Vec2 a = at[1] - at[0], b = at[2] - at[0];
    const float area = std::abs(a.x * b.y - a.y * b.x) / 2;
    // A share of 0 takes a sixth off the area, a share of 1 adds a sixth. The power then spreads
    // the large sizes: areas 0, 1 and 4 become 0, 1 and 8, so the middle one waits an eighth of
    // the span, not a quarter.
    sizes.push_back(std::pow(area + area * (LooseShare() - 0.5f) / 3, 1.5f));
  }
  if (sizes.empty()) return;
  const auto [low, high] = std::ranges::minmax(sizes);
  // Equal sizes all take first, which avoids a division by zero.
  for (size_t i = 0; i < sizes.size(); ++i)
    pieces_[i].delay = high > low ? first + (last - first) * (sizes[i] - low) / (high - low) : first;
}

void BreakSprite::updateBreakAction(float time, float dt, float acceleration) {
  for (Tri& piece : pieces_) {
    if (!(piece.delay < time)) continue;
    // The speed changes before the place does: with steps of 0.1 and -600 a piece drops 6, then
    // 12.
    piece.speed += dt * acceleration;
    for (Vec2& corner : piece.corners) corner.y += dt * piece.speed;
  }
  updateMeshAndSubmitChange();
}

void BreakSprite::draw(Renderer& renderer) {
  if (state_ == Whole) return Sprite::draw(renderer);
  for (EffIndexVBO* buffers : {meshBuffers_.get(), rimBuffers_.get()})
    buffers->draw(renderer, getTexture(), drawnTransform(), drawnColor(), getBlend(), program_, getGlobalZ());
  if (wire_) mesh_->drawWire(renderer, drawnTransform(), getGlobalZ());
}

RefPtr<FallOffAction> FallOffAction::create(float duration, float acceleration) {
  return make<FallOffAction>(duration, acceleration);
}

void FallOffAction::start(Node* target) {
  Timed::start(target);
  // Without this, a second run would begin with a negative step as long as the first run.
  before_ = 0;
  if (auto* const sprite = dynamic_cast<BreakSprite*>(target)) sprite->startFalling();
}

void FallOffAction::update(float progress) {
  auto* const sprite = dynamic_cast<BreakSprite*>(getTarget());
  const float now = getDuration() * progress;
  if (sprite) sprite->updateBreakAction(now, now - before_, acceleration_);
  before_ = now;
}

}  // namespace Eff
