/*
 * Draws pictures, plain colours, simple shapes and masked groups of nodes. A sprite's setters only
 * store values and mark it dirty; its quads are rebuilt when they are next needed, and recoloured
 * only when the drawn colour changes. Sheet frames may be trimmed or stored turned, which
 * rebuild() and textureAt() undo. Drawing gathers triangles as it is told and tints a copy of them
 * for each draw. Clip draws its stencil into a mask and then its other children through it.
 */
#include "engine/sprite.h"

#include <algorithm>

namespace engine {

Sprite::Sprite() { setAnchor(0.5f, 0.5f); }
Sprite::Sprite(const std::string& path) : Sprite() { load(path); }
Sprite::Sprite(RefPtr<Texture> texture) : Sprite() { setTexture(std::move(texture)); }

// A frame of a sheet wins over a file of the same name. On failure the former picture is gone too.
bool Sprite::load(const std::string& path) {
  if (const auto frame = textures().frame(path)) {
    setFrame(frame);
    return true;
  }
  setTexture(textures().load(path));
  return isLoaded();
}

// Shows the whole texture. Null leaves an empty rectangle and a content size of 0.
void Sprite::setTexture(RefPtr<Texture> texture) {
  texture_ = std::move(texture);
  const Size size = texture_ ? texture_->getSize() : Size();
  setTextureRect({0, 0, size.width, size.height});
}

// Also forgets the offset, turn and untrimmed size of an earlier frame. Flips and the nine-patch
// stay.
void Sprite::setTextureRect(const Rect& rect) {
  rect_ = rect;
  offset_ = {};
  rotated_ = false;
  whole_ = {rect.width, rect.height};
  setContentSize(whole_);
}

void Sprite::setFrame(const SpriteFrame* frame) {
  if (!frame) return setTexture(nullptr);
  texture_ = frame->texture;
  setTextureRect(frame->rect);
  // These must follow setTextureRect(), which resets them.
  offset_ = frame->offset;
  rotated_ = frame->rotated;
  // The size before trimming; a frame without one counts as untrimmed.
  if (frame->size.width > 0 && frame->size.height > 0) whole_ = frame->size;
  setContentSize(whole_);
}

void Sprite::setFlip(bool x, bool y) {
  flipX_ = x;
  flipY_ = y;
  dirty_ = true;
}
void Sprite::setNinePatch(const Rect& middle) {
  middle_ = middle;
  dirty_ = true;
}

void Sprite::setContentSize(Size size) {
  Node::setContentSize(size);
  dirty_ = true;
}

// Of a point of the upright picture, as shares from its upper left.
Vec2 Sprite::textureAt(float x, float y) const {
  const Size all = texture_->getSize();
  // A turned frame lies a quarter clockwise in the sheet, while rect_ keeps its upright width and
  // height. For 30 x 10 the upright upper left is found at x 10, y 0 of the stored part.
  const Vec2 at =
      rotated_ ? Vec2{(1 - y) * rect_.height, x * rect_.width} : Vec2{x * rect_.width, y * rect_.height};
  return {(rect_.x + at.x) / all.width, (rect_.y + at.y) / all.height};
}

// Where a side of the picture is cut: as a share of the picture and in units of the node.
struct Cut {
  float share, place;
};

// Cuts one side for the nine-patch. A picture of 30 with its middle at 10, 10 long, drawn at 100
// is cut at places 0, 10, 90 and 100, so the borders keep their 10. An empty middle, or one that
// reaches outside the picture, leaves only the two ends.
static std::vector<Cut> cuts(float picture, float from, float length, float size) {
  const float after = picture - from - length;
  if (length <= 0 || from < 0 || after < 0) return {{0, 0}, {1, size}};
  // Drawn at 10, the same borders need 20, so both shrink by half and the middle vanishes. The
  // small minimum avoids dividing by 0 when there are no borders.
  const float squeeze = std::min(1.f, size / std::max(from + after, 1e-3f));  // smaller than its borders
  return {{0, 0}, {from / picture, from * squeeze}, {1 - after / picture, size - after * squeeze}, {1, size}};
}

// With no texture or an empty rectangle there are no quads. That test also keeps whole_ above 0
// for the divisions below.
void Sprite::rebuild() {
  dirty_ = false;
  quads_.clear();
  if (!texture_ || rect_.width <= 0 || rect_.height <= 0) return;
  const Size size = getContentSize();
  const float kx = size.width / whole_.width, ky = size.height / whole_.height;
  const Size part{rect_.width * kx, rect_.height * ky};  // without what was trimmed
  // The trimmed part sits in the middle of the whole, moved by its offset. With a whole of 100, a
  // part of 60, an offset of 10 and a node 200 wide, the scale is 2 and the left edge is (200 -
  // 120) / 2 + 20 = 60.
  const Vec2 upperLeft{(size.width - part.width) / 2 + offset_.x * kx,
                       (size.height + part.height) / 2 + offset_.y * ky};
  // Flipping mirrors the places within the node and leaves the texture coordinates alone, so
  // trimmed margins change sides too.
  const auto corner = [&](const Cut& x, const Cut& y) {
    const Vec2 place{upperLeft.x + x.place, upperLeft.y - y.place}, uv = textureAt(x.share, y.share);
    return Vertex{
        flipX_ ? size.width - place.x : place.x, flipY_ ? size.height - place.y : place.y, 0, {}, uv.x, uv.y};
  };
  const auto columns = cuts(rect_.width, middle_.x, middle_.width, part.width);
  const auto rows = cuts(rect_.height, middle_.y, middle_.height, part.height);
  // Two cuts make one strip and four make three, so there are 1, 3 or 9 quads.
  for (size_t y = 0; y + 1 < rows.size(); ++y)
    for (size_t x = 0; x + 1 < columns.size(); ++x)
      quads_.push_back({corner(columns[x], rows[y]), corner(columns[x], rows[y + 1]),
                        corner(columns[x + 1], rows[y]), corner(columns[x + 1], rows[y + 1])});
}

void Sprite::paint(Color color) {
  if (dirty_) rebuild();
  // All corners share one colour, so the first one speaks for the rest. Rebuilt quads start with
  // the default colour and are compared anew.
  if (quads_.empty() || quads_[0].topLeft.color == color) return;
  for (Quad& q : quads_)
    q.topLeft.color = q.bottomLeft.color = q.topRight.color = q.bottomRight.color = color;
}

// The reference shows the sprite as it is now; a later rebuild changes what it refers to.
const std::vector<Quad>& Sprite::getQuads() {
  paint(drawnColor());
  return quads_;
}

void Sprite::draw(Renderer& renderer) {
  // Tested before paint(), so a sprite out of sight stays dirty and isn't rebuilt.
  if (!texture_ || !renderer.isVisible(drawnTransform(), getContentSize())) return;
  paint(drawnColor());
  renderer.quads(texture_, quads_.data(), quads_.size(), drawnTransform(), blend_, getMaterial(),
                 getGlobalZ());
}

// --- Plain colours ---

ColorLayer::ColorLayer(Color color, Size size) {
  setColor(color);
  setOpacity(color.a);
  setContentSize(size);
}

void ColorLayer::draw(Renderer& renderer) {
  const auto [w, h] = getContentSize();
  const Color c = drawnColor();
  const Quad whole{{0, h, 0, c}, {0, 0, 0, c}, {w, h, 0, c}, {w, 0, 0, c}};
  renderer.quads(nullptr, &whole, 1, drawnTransform(), normalBlend, getMaterial(), getGlobalZ());
}

// Makes a fan around the first corner: four corners give the triangles 0 1 2 and 0 2 3. This
// covers the right area only for convex shapes.
void Drawing::polygon(const std::vector<Vec2>& convex, Color fill) {
  const size_t first = vertices_.size();
  // Indices have 16 bits, so a polygon that would pass 65536 vertices in all is left out whole.
  if (convex.size() < 3 || first + convex.size() > 65536) return;
  for (const Vec2 p : convex) vertices_.push_back({p.x, p.y, 0, fill});
  for (size_t i = 2; i < convex.size(); ++i)
    for (const size_t corner : {size_t(0), i - 1, i}) indices_.push_back(uint16_t(first + corner));
}

void Drawing::line(Vec2 from, Vec2 to, float width, Color color) {
  const Vec2 along = to - from;
  const float length = along.length();
  if (length <= 0) return;
  // Half the width, at a right angle to the line: from 0, 0 to 10, 0 with width 4 it is 0, 2. The
  // length is above 0 here, as it divides.
  const Vec2 side = Vec2{-along.y, along.x} * (width / 2 / length);
  polygon({from + side, from - side, to - side, to + side}, color);
}

void Drawing::dot(Vec2 center, float radius, Color color) {
  std::vector<Vec2> rim;
  // Bigger dots get more corners: radius 3 has 12, 20 has 40, and 50 stops at 64.
  const int corners = std::clamp(int(radius * 2), 12, 64);
  for (int i = 0; i < corners; ++i) {
    const float angle = 2 * pi * float(i) / float(corners);
    rim.push_back(center + Vec2{std::cos(angle), std::sin(angle)} * radius);
  }
  polygon(rim, color);
}

void Drawing::draw(Renderer& renderer) {
  // Tinting the stored vertices would multiply the colour in again at each draw.
  auto tinted = vertices_;
  for (Vertex& vertex : tinted) vertex.color = vertex.color * drawnColor();
  renderer.triangles(nullptr, tinted.data(), tinted.size(), indices_.data(), indices_.size(),
                     drawnTransform(), normalBlend, getMaterial(), getGlobalZ());
}

// --- Clip ---

Clip::Clip(RefPtr<Node> stencil, bool inverted) : inverted_(inverted) { setStencil(std::move(stencil)); }

void Clip::setStencil(RefPtr<Node> stencil) {
  if (stencil_ == stencil) return;
  // removeChild() clears stencil_, so a reference of its own is passed to it.
  if (stencil_) removeChild(RefPtr<Node>(stencil_));
  stencil_ = std::move(stencil);
  if (stencil_) add(stencil_);
}

void Clip::removeChild(Node* child) {
  // Clearing stencil_ may drop a reference, so this one keeps the node alive until the base class
  // is done.
  const RefPtr<Node> kept = child;
  if (child == stencil_) stencil_ = nullptr;
  Node::removeChild(child);
}

void Clip::removeAllChildren() {
  // A copy, because removeChild() changes the list that is being walked.
  const auto children = getChildren();
  for (const auto& child : children)
    if (child != stencil_) removeChild(child);
}

// The order is fixed: the stencil is drawn between beginMask() and endMask(), the children after
// that, and popMask() ends the masking. Without a stencil the children are drawn unmasked.
void Clip::visit(Renderer& renderer, const Affine& parent, Color tint) {
  if (!stencil_) return Node::visit(renderer, parent, tint);
  if (!isVisible()) return;
  const bool shown = stencil_->isVisible();
  renderer.beginMask(inverted_);
  stencil_->visit(renderer, parent * toParent(), {});
  renderer.endMask();
  // The stencil is a child as well, so Node::visit() would draw it as a picture. Its own
  // visibility is put back afterwards.
  stencil_->setVisible(false);
  Node::visit(renderer, parent, tint);
  stencil_->setVisible(shown);
  renderer.popMask();
}

}  // namespace engine
