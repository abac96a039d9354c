#pragma once
#include <string>

#include "engine/streak.h"

namespace Eff {

// A ribbon behind its parent, left in the scene where it was laid.
class EffMotion : public engine::Streak {
 public:
  static engine::RefPtr<EffMotion> create(float fade, float minSegment, float stroke, engine::Color color,
                                          const std::string& path, engine::Node* owner);
  static engine::RefPtr<EffMotion> create(float fade, float minSegment, float stroke, engine::Color color,
                                          engine::RefPtr<engine::Texture> texture, engine::Node* owner);
  using Streak::Streak;
  void SetParentNode(engine::Node* owner);  // the ribbon doesn't depend on it
  void tintWithColor(engine::Color color) { tint(color); }
  using Node::setPosition;
  void setPosition(engine::Vec2 head) override { setHead(head); }
  engine::Vec2 getPosition() const override { return getHead(); }
  void setOpacity(uint8_t) override {}  // it fades by itself
  void visit(engine::Renderer& renderer, const engine::Affine& parent, engine::Color tint) override;
  void draw(engine::Renderer& renderer) override;

 private:
  engine::Weak<engine::Node> owner_;
};

}  // namespace Eff
