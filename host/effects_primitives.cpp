// Effects that no table names.
#include "effects/primitives/grow_liner_files.h"
#include "effects/primitives/light_sprites.h"
#include "effects/primitives/lightning_actions.h"
#include "effects/primitives/ripple.h"
#include "effects/primitives/shatter.h"
#include "effects/primitives/splash.h"
#include "effects/primitives/sprite3d.h"
#include "effects/primitives/tail.h"
#include "host/effects.h"

using namespace engine;
using namespace Eff;

namespace {

// Offsets from the node, not points of the screen. At the default place of (320, 600) the line
// runs from (100, 760) to (540, 440).
constexpr Vec2 start{-220, 160}, end{220, -160};
const Rect left{-260, -150, 60, 300}, right{200, -150, 60, 300};

// A node that lives as long as the action that plays on it.
RefPtr<Node> playing(RefPtr<Action> action) {
  auto node = make<Node>();
  // The removal is queued behind the action, and it makes the effect scene start the next round.
  // An action without an end would keep its node for good.
  node->run(sequence({std::move(action), removeSelf()}));
  return node;
}

RefPtr<Node> lightning() {
  auto bolt = LightingSprite::createLightingSprite("lightingSeg.png");
  if (!bolt) return {};
  // The order matters: the segments are made between the two points, and the quads from the
  // segments.
  bolt->SetPoint(start, end);
  bolt->GenSeges();
  bolt->GenQuad();
  const auto tremble = [shown = bolt.get()] { shown->DoJitter(); };
  // Nothing here removes the bolt, so the effect scene keeps this one and makes no second.
  bolt->run(repeat(sequence({wait(0.1f), call(tremble)})));
  return bolt;
}

RefPtr<Node> flash() {
  auto node = make<LightingNode>(start, end);
  node->run(FlashAction::create(-1, 0.6f));
  return node;
}

RefPtr<Node> pieces() {
  auto bolt = make<LightingBoltSprite>();
  // The ends, the opacity and the debug drawing are set before genLighting makes the bolt, and the
  // trembling begins only after it.
  bolt->setStartAndEnd(start, end);
  bolt->setOpacityScale(0.3f);
  bolt->setDebugDrawing(true);
  bolt->genLighting();
  bolt->every(0.3f, [shown = bolt.get()](float) { shown->doJitter(); });
  return bolt;
}

RefPtr<Node> outlined() {
  auto model = EffectSprite3D::createFromObjFileAndTexture("effect/twins.c3b", "effect/crystal.png");
  if (!model) return {};
  const auto outline = Effect3DOutline::create();
  outline->setOutlineColor({1, 0.8f, 0.2f});
  outline->setOutlineWidth(0.05f);
  model->addEffect(outline, -1);
  // The animation runs from 0 to the model's own length, so the model has to be loaded before it
  // can be made.
  model->playAnimateByType(CreateAnimation("effect/twins.c3b", 0, model->getLength(), 1), -1);
  return model;
}

RefPtr<Node> shatter() {
  constexpr float scale = 3;
  auto sprite = BreakSprite::create("picture/hero.png", 24, 4);
  if (!sprite) return {};
  sprite->setScale(scale);
  // The position is read when the crack happens, because the effect scene sets it only after this
  // function has returned. With the sprite at (320, 600) the crack starts from (350, 660), off its
  // centre.
  const auto crack = [shown = sprite.get()] {
    shown->doCrack(shown->getPosition() + Vec2{30, 60});
    shown->generateDelayTimeForTris(0, 1);
  };
  // The picture has to be cracked before the fall, which works on the pieces and the delays that
  // crack has given them.
  sprite->run(sequence({wait(0.5f), call(crack), wait(0.5f), FallOffAction::create(2), removeSelf()}));
  return sprite;
}

// A picture that couldn't be made passes through as null, so the callers needn't check.
RefPtr<Node> lit(RefPtr<OpacitySprite> sprite) {
  if (sprite) sprite->setMaterial(make<Material>(loadProgram("Shaders2D/shader_breathlighting.fsh")));
  return sprite;
}

RefPtr<Node> blur() {
  auto sprite = EffectSprite::create("picture/hero.png");
  if (!sprite) return {};
  sprite->setScale(2);
  const auto effect = make<EffectBlur>(0, 5);
  // The lambda shares ownership of the effect but holds the sprite as a bare pointer. The sprite
  // keeps the action that keeps the lambda, so a counted pointer would close a ring and neither
  // would be freed.
  const auto soften = [shown = sprite.get(), effect](float radius) {
    effect->setBlurRadius(radius);
    effect->setTarget(shown);
  };
  sprite->setEffect(effect);
  // The radius climbs from 0 to 10 in one second and falls back in the next, so it is about 5
  // after half a second. Both halves meet at the same value, which avoids a jump.
  sprite->run(repeat(sequence({floatOver(1, 0, 10, soften), floatOver(1, 10, 0, soften)})));
  return sprite;
}

RefPtr<Node> splash() {
  constexpr float seconds = 4.5f;
  auto node = make<SplashNode>();
  // Waits for the first timer, since the effect scene places the node only after this function has
  // returned. The place is read before the node moves to the origin: by default OnStart gets (320,
  // 600), and the light can then be laid out in the coordinates of the whole screen.
  node->after(0, [shown = node.get()] {
    const Vec2 middle = shown->getPosition();
    shown->setPosition(0, 0);
    shown->OnStart(middle);
  });
  node->after(
      seconds, [shown = node.get()] { shown->remove(); }, "end");
  return node;
}

RefPtr<Node> surface() {
  auto water = EffRippleH::create("effect/water.png");
  if (!water) return {};
  // The x is read anew at each press, so the wave starts where the effect scene has put the water,
  // at 320 by default.
  water->every(0.8f, [shown = water.get()](float) { shown->pressAtX(shown->getPosition().x, 12, 40); });
  return water;
}

RefPtr<Node> lines() {
  auto node = make<GrowLiner>();
  // The file fills the node with its groups, so it must be read before one of them can be run by
  // its key.
  GrowLinerDataHelper::GetInstance()->CookGrowLinerByFilePath("effect/lines.xml", "bl", node);
  node->RunGroupMovmentByKey("grow", -1);
  return node;
}

}  // namespace

void addPrimitiveEffects(std::vector<Opener>& all) {
  addEffect(all, "lightning", "a bolt that trembles", lightning);
  addEffect(all, "lightning-flash", "two bolts that flash", flash);
  // The actions here and below are created inside the lambdas, not beforehand, so that each new
  // round gets one of its own.
  addEffect(all, "lightning-points", "from point to point",
            [] { return playing(LightingCtrl::create(3, 0.6f, start, end)); });
  addEffect(all, "lightning-range", "between two areas",
            [] { return playing(LightingRange::create(3, 0.6f, left, right)); });
  addEffect(all, "lightning-growing", "grows to its target",
            [] { return playing(LightingMoveTo::create(2, 0.3f, start, end)); });
  addEffect(all, "lightning-hopping", "its end hops about",
            [] { return playing(LightingRangeMoveTo::create(3, 0.3f, start, right)); });
  addEffect(all, "lightning-ray", "flies to its target",
            [] { return playing(LightingRay::create(2, 0.3f, start, end)); });
  addEffect(all, "lightning-pieces", "a bolt with its debug drawing", pieces);
  addEffect(all, "model-outline", "a model of two bones with an outline", outlined);
  // The ribbon needs a moving node, hence the flag that makes the effect scene lead it round.
  addEffect(all, "tail", "a ribbon behind a moving point",
            [] { return EffTailNode::createTailNode(1, "effect/tail.png"); }, {true});
  addEffect(all, "shatter", "a picture that breaks", shatter);
  addEffect(all, "blur", "softer and sharper", blur);
  addEffect(all, "breath", "a light that breathes",
            [] { return lit(BreathLightSprite::create("effect/glow.png")); });
  addEffect(all, "aim", "a beam that shoots down",
            [] { return lit(AimLightingSprite::create("effect/ray.png")); });
  addEffect(all, "splash", "light over the whole screen", splash);
  addEffect(all, "surface", "waves on water", surface);
  // Only the place is named; moves keeps its default of false.
  addEffect(all, "lines", "growing lines", lines, {.at = {290, 350}});
}
