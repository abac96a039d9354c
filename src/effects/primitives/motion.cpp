#include "effects/primitives/motion.h"

using namespace engine;

namespace Eff {

RefPtr<EffMotion> EffMotion::create(float fade, float minSegment, float stroke, Color color,
                                    const std::string& path, Node* owner) {
  const RefPtr<Texture> texture = textures().load(path);
  return texture ? create(fade, minSegment, stroke, color, texture, owner) : RefPtr<EffMotion>();
}

RefPtr<EffMotion> EffMotion::create(float fade, float minSegment, float stroke, Color color,
                                    RefPtr<Texture> texture, Node* owner) {
  auto motion = make<EffMotion>(fade, minSegment, stroke, color, std::move(texture));
  motion->SetParentNode(owner);
  return motion;
}

void EffMotion::SetParentNode(Node* owner) {
  if (owner) owner_ = owner;
}

// Its position is the head's; the node itself stays at its parent's origin.
void EffMotion::visit(Renderer& renderer, const Affine& parent, Color tint) {
  Streak::visit(renderer, parent * Affine{1, 0, 0, 1, -getHead().x, -getHead().y}, tint);
}

void EffMotion::draw(Renderer& renderer) {
  setHead({drawnTransform().tx, drawnTransform().ty});
  drawRibbon(renderer, {});
}

}  // namespace Eff
