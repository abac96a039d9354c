/*
 * Draws a line as a chain of equal picture pieces laid end to end. ChainLineSeq works out the
 * quads of one segment from a base quad; GrowChainLiner owns the segments, and endLine copies
 * their quads into the flat list drawn_, which colouring, playBegin and draw work on. Changes to
 * segments therefore show only after another endLine.
 */
#include "effects/primitives/chain_line.h"

#include <algorithm>
#include <cmath>

#include "effects/primitives/sketch.h"
#include "effects/primitives/tweens.h"

using namespace engine;

// Scales the channels by the alpha, rounding down: {0, 192, 255, 77} becomes {0, 57, 77, 77}.
static constexpr Color premultiplied(Color c) {
  return {uint8_t(c.r * c.a / 255), uint8_t(c.g * c.a / 255), uint8_t(c.b * c.a / 255), c.a};
}

static void setColors(Quad& quad, Color color) {
  quad.topLeft.color = quad.bottomLeft.color = quad.topRight.color = quad.bottomRight.color = color;
}

// --- One segment ---

ChainLineSeq::ChainLineSeq(const Quad& base)
    : length_(std::abs(base.topLeft.y - base.bottomLeft.y)),
      halfWidth_(std::abs(base.topLeft.x - base.topRight.x) / 2),
      base_(base),
      color_{0, 0, 0, 0} {}

void ChainLineSeq::setStartPointAndEndPoint(Vec2 start, Vec2 end) {
  start_ = start;
  end_ = end;
  cookQuadMessage();
}

void ChainLineSeq::cookQuadMessage() {
  constexpr float most = 10000;
  quads_.clear();
  head_ = start_;
  const Vec2 way = end_ - start_;
  // A base quad without height would divide by zero below, so it gives no links.
  if (!(length_ > 0)) return;
  // Only whole links are laid: 70 units with links of 20 give 3, and the last 10 stay bare. The
  // limit keeps a huge distance from filling the memory.
  const auto count = size_t(std::min(way.length() / length_, most));
  // The base picture stands upright, so a line that goes straight up needs no turn.
  const float turn = std::atan2(way.y, way.x) - pi / 2;
  for (size_t i = 0; i < count; ++i) {
    const ChainLineVert points = getVertPointsByStartAndAngle(head_, turn);
    quads_.push_back(copyFromBaseQuad(points));
    // The middle of this link's upper edge is the foot of the next, which keeps the chain closed.
    head_ = (points.rightHead + points.leftHead) * 0.5f;
  }
}

ChainLineVert ChainLineSeq::getVertPointsByStartAndAngle(Vec2 foot, float angle) const {
  const float c = std::cos(angle), s = std::sin(angle);
  const Vec2 side = Vec2{c, s} * halfWidth_, along = Vec2{-s, c} * length_;
  return {foot + side, foot - side, foot + side + along, foot - side + along};
}

Quad ChainLineSeq::copyFromBaseQuad(const ChainLineVert& points) const {
  // Starts from the base quad to keep its texture coordinates; only positions and colours are
  // replaced.
  Quad quad = base_;
  const auto place = [](Vertex& vertex, Vec2 at) {
    vertex.x = at.x;
    vertex.y = at.y;
    vertex.z = 0;
  };
  place(quad.topLeft, points.leftHead);
  place(quad.bottomLeft, points.leftFoot);
  place(quad.topRight, points.rightHead);
  place(quad.bottomRight, points.rightFoot);
  setColors(quad, color_);
  return quad;
}

void ChainLineSeq::SetColor(Color color) {
  color_ = premultiplied(color);
  for (Quad& quad : quads_) setColors(quad, color);
}

// --- The line ---

RefPtr<GrowChainLiner> GrowChainLiner::createWithFilePath(const std::string& path) {
  auto line = make<GrowChainLiner>();
  return line->initWithFilePath(path) ? line : RefPtr<GrowChainLiner>();
}

ChainLineSeq* GrowChainLiner::createAndGetQuadFromSeq(Vec2 start, Vec2 end) {
  const std::vector<Quad>& picture = getQuads();
  segments_.push_back(std::make_unique<ChainLineSeq>(picture.empty() ? Quad() : picture[0]));
  // Owned by segments_ through a unique_ptr, so the pointer survives growth of the vector and
  // becomes invalid in cleanNoUse.
  ChainLineSeq* const segment = segments_.back().get();
  segment->SetColor(color_);
  segment->setStartPointAndEndPoint(start, end);
  return segment;
}

void GrowChainLiner::endLine() {
  drawn_.clear();
  for (const auto& segment : segments_)
    drawn_.insert(drawn_.end(), segment->getQuads().begin(), segment->getQuads().end());
}

void GrowChainLiner::setStartPointAndEndPoint(Vec2 start, Vec2 end) {
  pushLine(start, end);
  endLine();
}

void GrowChainLiner::SetLineColor(Color color) {
  color_ = premultiplied(color);
  for (Quad& quad : drawn_) setColors(quad, color_);
  setOpacity(color.a);
}

void GrowChainLiner::playBegin(std::function<void()> callback) {
  static constexpr Color lit{0, 192, 255, 255}, dark = premultiplied({0, 192, 255, 77});
  constexpr float seconds = 2;
  StopAllMovements();
  const auto light = [this](float progress) {
    // Lights the links from the start of the line: with 40 links and a progress of 0.25 the first
    // 10 are lit.
    const auto count = size_t(progress * float(drawn_.size()));
    for (size_t i = 0; i < drawn_.size(); ++i) setColors(drawn_[i], i < count ? lit : dark);
  };
  run(sequence({Eff::EasyCtrlAction::create(seconds, light), call([callback = std::move(callback)] {
                  if (callback) callback();
                })}));
}

void GrowChainLiner::cleanNoUse() {
  // drawn_ is left as it is, so the line stays visible without its segments.
  segments_.clear();
  StopAllMovements();
}

void GrowChainLiner::DebugDraw(Renderer& renderer) const {
  Eff::Sketch sketch;
  for (const Quad& link : drawn_) {
    sketch.line(link.bottomLeft, link.bottomRight);
    sketch.line(link.bottomLeft, link.topLeft);
  }
  sketch.draw(renderer, drawnTransform(), getGlobalZ());
}

// The renderer multiplies by the alpha itself.
static Color plain(Color c) {
  // Undoes premultiplied, apart from rounding: 57 at alpha 77 gives 188, not 192. Alpha 0 gives 0
  // instead of a division by zero, and a channel above its alpha is held at 255.
  const auto channel = [&c](uint8_t value) { return uint8_t(c.a ? std::min(value * 255 / c.a, 255) : 0); };
  return {channel(c.r), channel(c.g), channel(c.b), c.a};
}

void GrowChainLiner::draw(Renderer& renderer) {
  if (drawn_.empty()) return;
  // Works on a copy because drawn_ must keep its colours for the next frame; converting them in
  // place would change them again with each draw.
  std::vector<Quad> quads = drawn_;
  for (Quad& quad : quads) setColors(quad, plain(quad.topLeft.color));
  renderer.quads(getTexture(), quads.data(), quads.size(), drawnTransform(), getBlend(), getMaterial(),
                 getGlobalZ());
}
