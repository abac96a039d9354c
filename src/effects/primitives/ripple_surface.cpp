/*
 * Moves the upper edge of a picture as a wave, one step for each update however much time has
 * passed. init lays the picture out as vertical strips, and pressAtX dents the current heights.
 * updateRipple works out the next heights from the current and the previous ones, and updateMesh
 * copies them into the strips.
 */
#include <algorithm>
#include <cmath>

#include "effects/primitives/ripple.h"

using namespace engine;

namespace Eff {

static constexpr size_t sampling = 2;  // every so many points of the surface are drawn

RefPtr<EffRippleH> EffRippleH::create(const std::string& image) {
  auto sprite = make<EffRippleH>();
  if (!sprite->init(image)) return {};
  sprite->setUpdating(true);
  return sprite;
}

bool EffRippleH::init(const std::string& image) {
  constexpr float wanted = 4;
  if (!load(image)) return false;
  const auto [width, height] = getContentSize();
  const auto count = size_t(std::ceil(width / wanted));
  segment_ = width / float(count);
  surface_.assign(count + 1, height);
  previous_ = surface_;
  // Each column adds an upper and a lower vertex, so even indices are the surface, as updateMesh
  // expects. A width of 10 gives 3 segments and draws points 0, 2 and 3: the last step is cut
  // short to reach the right edge.
  for (size_t i = 0;; i = std::min(i + sampling, count)) {
    const float x = float(i) * segment_;
    const auto top = uint16_t(mesh_->positions.size());
    mesh_->positions.insert(mesh_->positions.end(), {{x, height}, {x, 0}});
    mesh_->texCoords.insert(mesh_->texCoords.end(), {{x / width, 0}, {x / width, 1}});
    if (i == count) break;
    const auto corner = [&](int k) { return uint16_t(top + k); };
    mesh_->triangles.push_back({top, corner(1), corner(3)});
    mesh_->triangles.push_back({top, corner(3), corner(2)});
  }
  buffers_->submit(mesh_);
  return true;
}

void EffRippleH::pressAtX(float x, float depth, float radius) {
  const Affine parent = toParent();
  const auto place = [&](size_t i) { return (parent * Vec2{float(i) * segment_, surface_[i]}).x; };
  if (surface_.size() < 2 || !(x > place(0) && x < place(surface_.size() - 1))) return;
  for (size_t i = 1; i + 1 < surface_.size(); ++i) {
    const float away = std::abs(place(i) - x);
    // A cosine bell: full depth at x, half of it at half the radius, nothing at the radius.
    if (away <= radius) surface_[i] -= 0.5f * (std::cos(away / radius * pi) + 1) * depth;
  }
}

// The waves swing, travel to the right and come in again at the left.
void EffRippleH::updateRipple() {
  constexpr float damping = 0.9833333333333333f;
  const size_t count = surface_.size();
  if (count < 2) return;
  const float level = getContentSize().height;
  for (size_t i = 0; i < count; ++i) {
    const float left = surface_[(i + count - 1) % count], right = surface_[(i + 1) % count];
    // Each old height is read just for its own point, so it can be overwritten. Level 100,
    // neighbours 100 and 90 and an old height of 100 give 90.17.
    previous_[i] = level + (left + right - previous_[i] - level) * damping;
  }
  // Both rows shift together, or the next step would pair heights of different points.
  for (auto* heights : {&surface_, &previous_})
    std::rotate(heights->begin(), heights->end() - 1, heights->end());
  std::swap(surface_, previous_);
  updateMesh();
}

void EffRippleH::updateMesh() {
  for (size_t i = 0; i < mesh_->positions.size(); i += 2)
    mesh_->positions[i].y = surface_[std::min(i / 2 * sampling, surface_.size() - 1)];
  buffers_->submit(EffIndexVBO::Positions);
}

void EffRippleH::draw(Renderer& renderer) {
  buffers_->draw(renderer, getTexture(), drawnTransform(), drawnColor(), getBlend(), getMaterial(),
                 getGlobalZ());
  if (wire_) mesh_->drawWire(renderer, drawnTransform(), getGlobalZ());
}

}  // namespace Eff
