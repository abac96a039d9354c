/*
 * Leaves a textured ribbon behind a moving sprite. Updates record positions as footprints and fade
 * them, and a draw turns the footprints that are left into a fresh mesh. A wrapping node passes
 * the head's position on to the tail and switches its updates on.
 */
#include "effects/primitives/tail.h"

#include "effects/primitives/unifo_program.h"

using namespace engine;

namespace Eff {

EffTailSprite::EffTailSprite(RefPtr<Texture> texture) : Sprite(std::move(texture)) {
  setBlend(additiveBlend);
  setMaterial(make<Material>(GLProgramWithUnifos::load("shader/tailEffect.fsh", "shader/tailEffect.vsh")));
}

void EffTailSprite::update(float) {
  constexpr float dead = 0.1f;
  const Vec2 here = getPosition();
  if (footprints_.empty() || (here - footprints_.back().position).length() > spacing_)
    footprints_.push_back({here, life_});
  // Fades per call, whatever time has passed. A new print drops below 0.1 at its 45th update, as
  // 0.95 to the power of 45 is about 0.099.
  for (EffFootPrint& print : footprints_) print.life *= decay_;
  std::erase_if(footprints_, [](const EffFootPrint& print) { return print.life < dead; });
}

void EffTailSprite::draw(Renderer& renderer) {
  if (footprints_.empty() || !getTexture()) return;
  std::vector<EffFootPrint> points = footprints_;
  // Closes the gap between the last footprint and the sprite.
  if (!(points.back().position == getPosition())) points.push_back({getPosition(), life_});
  const Affine own = toParent().inverse();
  // Footprints are in the parent's coordinates but the mesh is drawn with the sprite's own
  // transform, so they are converted first.
  for (EffFootPrint& point : points) point.position = own * point.position;
  buffers_->submit(generateMesh(points));
  buffers_->draw(renderer, getTexture(), drawnTransform(), drawnColor(), getBlend(), getMaterial(),
                 getGlobalZ());
}

RefPtr<EffTailNode> EffTailNode::createTailNode(float time, const std::string& path) {
  auto node = make<EffTailNode>();
  return node->initEffNode(time, path) ? node : RefPtr<EffTailNode>();
}

bool EffTailNode::initEffNode(float time, const std::string& path) {
  return initEffNode(time, textures().load(path));
}

bool EffTailNode::initEffNode(float, RefPtr<Texture> texture) {
  constexpr float dense = 1;
  // Without a texture the node still succeeds and just has no ribbon, hence the null check in
  // setPosition.
  if (!texture) return true;
  tail_ = make<EffTailSprite>(std::move(texture));
  tail_->setSpacing(dense);
  add(tail_);
  return true;
}

void EffTailNode::setPosition(Vec2 position) {
  head_ = position;
  if (!tail_) return;
  tail_->setPosition(position);
  tail_->setUpdating(true);  // from the first position on
}

// The ribbon lies where the head has been, not where it is.
void EffTailNode::visit(Renderer& renderer, const Affine& parent, Color tint) {
  Node::visit(renderer, parent * Affine{1, 0, 0, 1, -head_.x, -head_.y}, tint);
}

}  // namespace Eff
