#pragma once
#include <functional>

#include "effects/primitives/lightning.h"
#include "effects/primitives/mesh.h"
#include "engine/action.h"

namespace Eff {

// A bolt that is drawn as one mesh. It fades with its opacity.
class LightingBoltSprite : public engine::Sprite, public LightingTree {
 public:
  LightingBoltSprite();                                       // shows nothing without its picture
  void setStartAndEnd(engine::Vec2 start, engine::Vec2 end);  // in the parent's coordinates
  engine::Vec2 getStart() const { return start_; }            // in its own
  engine::Vec2 getEnd() const { return end_; }
  void genLighting();  // a new bolt
  // Consumes the piece; nothing comes of less than one generation.
  LightingSegs genSegesFromBranchSeg(std::unique_ptr<LightingLineSeg> seg, int generations);
  void doJitter();
  void genMesh();
  void setOpacityScale(float scale) { opacityScale_ = scale; }
  void setDebugDrawing(bool on) { debug_ = on; }  // the pieces as lines and dots
  // Both to be called after draw.
  void debugDraw_segLineAndDot(engine::Renderer& renderer, float width, float size) const;
  void debugDraw_segWireFrame(engine::Renderer& renderer, float width) const;
  void draw(engine::Renderer& renderer) override;

 private:
  engine::RefPtr<EffMesh> mesh_ = engine::make<EffMesh>();
  engine::RefPtr<EffIndexVBO> buffers_ = engine::make<EffIndexVBO>();
  float opacityScale_ = 1, shown_ = 1;
  bool debug_ = false;
};

// Two bolts over the same way.
class LightingNode : public engine::Node {
 public:
  LightingNode(engine::Vec2 start, engine::Vec2 end);
  LightingBoltSprite* getFirst() const { return first_; }
  LightingBoltSprite* getSecond() const { return second_; }
  void stopBolts();

 private:
  engine::RefPtr<LightingBoltSprite> first_, second_;
};

// Flashes for ever: jumps to full opacity, fades to `low` over the period, trembling twice, and grows anew.
using JitterBolt = std::function<void(LightingBoltSprite*)>;
engine::RefPtr<engine::Action> flashForever(LightingBoltSprite* bolt, float period, uint8_t low,
                                            const JitterBolt& jitter);
// Both bolts flash, half a period apart.
void flashBoth(LightingNode* node, float period, uint8_t low,
               const JitterBolt& jitter = &LightingBoltSprite::doJitter);

// Makes the bolts of a LightingNode flash. A duration of -1 never ends.
class FlashAction : public engine::Action {
 public:
  static engine::RefPtr<FlashAction> create(float duration, float period);
  FlashAction(float duration, float period) : duration_(duration), period_(period) {}
  ~FlashAction() override;
  void startAnimation(LightingNode* node) const;
  void stopAnimation(LightingNode* node) const { node->stopBolts(); }
  engine::RefPtr<FlashAction> copy() const { return create(duration_, period_); }
  engine::RefPtr<FlashAction> reverse() const { return copy(); }
  void start(engine::Node* target) override;
  float step(float dt) override;
  void end(bool finished) override;

 private:
  float duration_, period_, elapsed_ = 0;
};

}  // namespace Eff
