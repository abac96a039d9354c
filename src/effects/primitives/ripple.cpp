/*
 * Makes a picture ripple like water by shifting the texture coordinates of a grid while its points
 * stay in place. Two height fields take turns: doTouch presses a dent into the current one, and
 * updateOnce computes the next from both, derives the coordinates and swaps them. EffRrippleSprite
 * adds random drops on a timer and limits how often the field advances.
 */
#include "effects/primitives/ripple.h"

#include <algorithm>
#include <cmath>

#include "battle/barrage/random.h"

using namespace engine;

namespace Eff {

RefPtr<EffRrippleSprite> EffRrippleSprite::createRippleSprite(const std::string& image, float step, Rect area,
                                                              float depth, float radius, float interval) {
  auto sprite = make<EffRrippleSprite>();
  return sprite->initRippleParam(image, step, area, depth, radius, interval) ? sprite
                                                                             : RefPtr<EffRrippleSprite>();
}

bool EffRrippleSprite::initRippleParam(const std::string& image, float step, Rect area, float depth,
                                       float radius, float interval) {
  if (!initWithFile(image, step)) return false;
  area_ = area;
  depth_ = depth;
  radius_ = radius;
  setUpdating(true);
  every(
      interval, [this](float dt) { schupdate(dt); }, "drops", forever, 0);
  return true;
}

// A grid over the picture. The last row and column may lie beyond it.
bool RippleSprite::initWithFile(const std::string& image, float step) {
  // The triangles use 16-bit indices, so the step doubles until the points fit. A picture of 2048
  // by 2048 with step 4 needs 514 * 514 points, with step 8 still 258 * 258 = 66564, and with step
  // 16 only 130 * 130 = 16900.
  constexpr float most = 65535;
  const RefPtr<Texture> texture = textures().load(image);
  if (!texture) return false;
  setTexture(texture);
  const auto [width, height] = getContentSize();
  step_ = step > 0 ? step : 8;
  while ((std::floor(width / step_) + 2) * (std::floor(height / step_) + 2) > most) step_ *= 2;
  // Counts cells; there is one more line of points. A height of 100 with step 8 gives 13 rows and
  // 14 lines, the last at 104.
  rows_ = int(height / step_) + 1;
  columns_ = int(width / step_) + 1;
  for (int i = 0; i <= rows_; ++i)
    for (int j = 0; j <= columns_; ++j) {
      const float x = float(j) * step_, fromTop = float(i) * step_;
      // The grid counts from the top, while the node's y goes up from the bottom.
      mesh_->positions.push_back({x, height - fromTop});
      mesh_->texCoords.push_back({x / width, fromTop / height});
      // Points on the last line or column have no cell to their lower right.
      if (i == rows_ || j == columns_) continue;
      const auto b = uint16_t(i * (columns_ + 1) + j), below = uint16_t(b + columns_ + 1);
      mesh_->triangles.push_back({b, below, uint16_t(below + 1)});
      mesh_->triangles.push_back({b, uint16_t(below + 1), uint16_t(b + 1)});
    }
  buffers_->submit(mesh_);
  // The coordinates at rest. updateOnce starts from them each time, so the shifts don't add up.
  base_ = mesh_->texCoords;
  current_ = make<RippleBuffer>();
  previous_ = make<RippleBuffer>();
  current_->heights.assign(size_t(rows_ + 1), std::vector<float>(size_t(columns_ + 1)));
  previous_->heights = current_->heights;
  return true;
}

// A drop far from the last one is larger.
void EffRrippleSprite::schupdate(float) {
  constexpr float more = 10;
  const float x = LooseShare(), y = LooseShare();
  const Vec2 point{area_.x + area_.width * x, area_.y + area_.height * y};
  // A zero last_ stands for no drop so far; the first drop then has a distance of 0 and the normal
  // radius.
  if (last_ == Vec2()) last_ = point;
  const float way = (point - last_).length();
  last_ = point;
  const Size size = getContentSize();
  const bool far = way > size.height / 2 || way > size.width / 2;
  doTouch(point, depth_, far ? radius_ + more : radius_);
}

void RippleSprite::doTouch(Vec2 point, float depth, float radius) {
  const float height = getContentSize().height, fromTop = height - point.y;
  // Both bounds leave out the border, whose heights stay 0 and serve updateOnce as neighbours.
  // With step 8, position 40 and radius 20, the points 2 to 7 are visited. A drop wholly outside
  // gives an empty range.
  const auto first = [&](float at) { return int(std::clamp(std::floor((at - radius) / step_), 1.f, 1e6f)); };
  const auto last = [&](float at, int most) {
    return int(std::clamp(std::ceil((at + radius) / step_) - 1, -1.f, float(most - 1)));
  };
  for (int i = first(fromTop); i <= last(fromTop, rows_); ++i)
    for (int j = first(point.x); j <= last(point.x, columns_); ++j) {
      const float away = (Vec2{float(j) * step_, float(i) * step_} - Vec2{point.x, fromTop}).length();
      // Full depth at the centre, half of it at half the radius, and nothing at the rim. With a
      // radius of 0 the test fails, so there is no division by it.
      if (away < radius)
        current_->heights[size_t(i)][size_t(j)] -= depth * (0.5f * std::cos(away * pi / radius) + 0.5f);
    }
}

// u follows the rows and v the columns.
void RippleSprite::updateOnce() {
  constexpr float damping = 8, bend = 1 / 1048.f;
  const auto& now = current_->heights;
  auto& before = previous_->heights;
  for (size_t i = 1; int(i) < rows_; ++i)
    for (size_t j = 1; int(j) < columns_; ++j) {
      const float above = now[i - 1][j], below = now[i + 1][j], left = now[i][j - 1], right = now[i][j + 1];
      // Overwrites the older field in place, which works because a point needs only its own older
      // value and takes its neighbours from the other field. The factor is 0.4375: a point at 0
      // with one neighbour at -16 and the rest at 0 becomes -7.
      before[i][j] = (0.5f - 0.5f / damping) * (above + below + left + right - 2 * before[i][j]);
      const size_t vertex = i * size_t(columns_ + 1) + j;
      // Only a slope shifts the picture: a difference of 10.48 between two opposite neighbours
      // moves it by 0.01 of the texture.
      mesh_->texCoords[vertex] = {base_[vertex].x + (above - below) * bend,
                                  base_[vertex].y + (left - right) * bend};
    }
  // The field just computed becomes the current one, which the next drop changes and the next step
  // reads.
  std::swap(current_, previous_);
  // Positions and triangles never change after loading, so the coordinates are enough.
  buffers_->submit(EffIndexVBO::TexCoords);
}

void EffRrippleSprite::update(float dt) {
  constexpr float interval = 1 / 45.f, rounding = 1e-6f;
  time_ += dt;
  // The tolerance lets frame times that add up to just under the interval still count.
  if (time_ < interval - rounding) return;
  // The excess is dropped, so a slow frame gives one step, not several. At 60 frames a second
  // every second frame makes a step.
  time_ = 0;
  updateOnce();
}

void RippleSprite::drawWire(Renderer& renderer) const {
  mesh_->drawWire(renderer, drawnTransform(), getGlobalZ());
}

void RippleSprite::draw(Renderer& renderer) {
  buffers_->draw(renderer, getTexture(), drawnTransform(), drawnColor(), getBlend(), getMaterial(),
                 getGlobalZ());
}

}  // namespace Eff
