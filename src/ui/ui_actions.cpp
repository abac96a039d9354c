#include "ui/ui_actions.h"

#include "base/ui_base_wnd.h"
#include "effects/primitives/tweens.h"
#include "engine/director.h"
#include "ui/layout_helpers.h"

using namespace engine;

float g_fTopLayoutPositionY = 0;

static RefPtr<Action> callWith(Node* node, NodeCall done) {
  return done ? engine::call([node, done = std::move(done)] { done(node); }) : nullptr;
}

static void runThen(Node* node, RefPtr<Action> action, NodeCall done) {
  if (node) node->run(sequence({std::move(action), callWith(node, std::move(done))}));
}

// --- Pages ---

namespace {
struct Panels {
  explicit Panels(Node* wnd)
      : top(Ui(wnd)["Panel_Main_Root_Top"].Get()),
        middle(Ui(wnd)["Panel_Main_Root_Mid"].Get()),
        bottom(Ui(wnd)["Panel_Main_Root_Bottom"].Get()) {}
  explicit operator bool() const { return top && middle && bottom; }
  Vec2 topRest() const { return top->getParent()->nodePoint({0, g_fTopLayoutPositionY}); }
  float below() const { return -bottom->getContentSize().height - GetScreenSizeDeltaY(); }
  Node *top, *middle, *bottom;
};
}  // namespace

void RunEnterLayoutAction(Node* wnd, NodeCall done) {
  const Panels panels(wnd);
  if (!panels) {
    if (done) done(wnd);
    return;
  }
  if (!dynamic_cast<UIBaseWnd*>(wnd)) return;
  const Vec2 rest = panels.topRest();
  panels.top->setPositionY(rest.y + panels.top->getContentSize().height);
  panels.middle->setOpacity(0);
  panels.bottom->setPositionY(panels.below());
  panels.top->run(ease(Ease::BackOut, moveTo(0.35f, rest)));
  panels.middle->run(fadeIn(0.35f));
  panels.bottom->run(sequence({ease(Ease::BackOut, moveTo(0.35f, {0, 0})), callWith(wnd, std::move(done))}));
}

void RunLeaveLayoutAction(Node* wnd, NodeCall done) {
  if (!dynamic_cast<UIBaseWnd*>(wnd)) return;
  const Panels panels(wnd);
  if (!panels) return runThen(wnd, wait(0.016f), std::move(done));
  panels.top->run(moveTo(0.15f, {0, panels.top->getContentSize().height + panels.topRest().y}));
  panels.middle->run(fadeOut(0.15f));
  panels.bottom->run(sequence({moveTo(0.15f, {0, panels.below()}), callWith(wnd, std::move(done))}));
}

void RunBottomMoveAction(Node* wnd, NodeCall done) {
  Node* const bottom = Ui(wnd)["Panel_Main_Root_Bottom"].Get();
  if (bottom)
    bottom->run(sequence({ease(Ease::BackOut, moveTo(0.4f, {0, 0})), callWith(wnd, std::move(done))}));
}

// --- Dialogs ---

void RunPointToRectAction(Node* node, NodeCall done) {
  node->setScale(0);
  node->setOpacity(0);
  runThen(node, together({fadeIn(0.1f), ease(Ease::BackOut, scaleTo(0.2f, 1))}), std::move(done));
}

void RunRectToPointAction(Node* node, NodeCall done) {
  node->setScale(1);
  runThen(node, scaleTo(0.1f, 0), std::move(done));
}

void RunLineToRectAction(Node* node, NodeCall done) {
  node->setOpacity(0);
  node->setScale(1, 0.1f);
  runThen(node, together({fadeIn(0.05f), scaleTo(0.1f, 1)}), std::move(done));
}

void RunRectToLineAction(Node* node, NodeCall done) {
  node->setScale(1);
  runThen(node, scaleTo(0.1f, 1, 0), std::move(done));
}

// --- Slides: from and to are offsets in screens from the node's place in the middle ---

static Vec2 slidePlace(Node* node, Vec2 screens) {
  constexpr float high = 1334;  // what a window travels upwards, on every screen
  const Size size = director().getDesignSize();
  if (node->getAnchor() == Vec2{0, 0}) return {screens.x * size.width, screens.y * high};
  return {(0.5f + screens.x) * size.width, screens.y == 0 ? size.height / 2 : 1.5f * high};
}

static void slide(Node* node, Vec2 from, Vec2 to, float seconds, Ease kind, NodeCall done) {
  node->setPosition(slidePlace(node, from));
  runThen(node, ease(kind, moveTo(seconds, slidePlace(node, to))), std::move(done));
}

void RunUpToCenterAction(Node* node, NodeCall done) {
  slide(node, {0, 1}, {0, 0}, 0.4f, Ease::BackOut, std::move(done));
}

void RunCenterToUpAction(Node* node, NodeCall done) {
  if (Node* bottom = Ui(node)["Panel_Main_Root_Bottom"].Get()) {
    bottom->setPositionY(-bottom->getContentSize().height * (node->getAnchor() == Vec2{0, 0} ? 1 : 0.5f));
  }
  slide(node, {0, 0}, {0, 1}, 0.5f, Ease::BackInOut, std::move(done));
}

void RunLeftToCenterAction(Node* node, NodeCall done) {
  slide(node, {-1, 0}, {0, 0}, 0.5f, Ease::BackInOut, std::move(done));
}
void RunCenterToRightAction(Node* node, NodeCall done) {
  slide(node, {0, 0}, {1, 0}, 0.5f, Ease::BackInOut, std::move(done));
}
void RunRightToCenterAction(Node* node, NodeCall done) {
  slide(node, {1, 0}, {0, 0}, 0.5f, Ease::BackInOut, std::move(done));
}
void RunCenterToLeftAction(Node* node, NodeCall done) {
  slide(node, {0, 0}, {-1, 0}, 0.5f, Ease::BackInOut, std::move(done));
}

// --- Small ones ---

void RunButtonTouchBeganAction(Node* node) { node->run(scaleBy(0.2f, 0.8f, 0.8f)); }
void RunButtonTouchEndAction(Node* node) {
  node->run(sequence({scaleTo(0.1f, 1.15f), scaleTo(0.1f, 0.9f), scaleTo(0.1f, 1)}));
}
void RunDisapperAction(Node* node, NodeCall done) { runThen(node, fadeOut(0.8f), std::move(done)); }
void RunMoveToPosition(Node* node, NodeCall done, float x, float y) {
  runThen(node, moveTo(0.5f, {x, y}), std::move(done));
}
void RunMoveToPositionWithEaseForEquip(Node* node, NodeCall done, Vec2 place, float seconds) {
  runThen(node, ease(Ease::BackIn, moveTo(seconds, place)), std::move(done));
}
void RunFadeInAction(Node*, NodeCall) {}
void RunSpriteHitAction(Node* node, NodeCall done) {
  runThen(node, CookSpriteHitAction(node), std::move(done));
}
void RunFontCenterToEdge(Node* node, NodeCall done) {
  node->setScale(0.7f);
  runThen(node, sequence({ease(Ease::BackOut, scaleTo(0.2f, 1)), wait(0.7f), fadeOut(0.3f)}),
          std::move(done));
}

RefPtr<Action> CookNormalHitAction(Node* node) {
  const Vec2 place = node->getPosition();
  const Vec2 scale{node->getScaleX(), node->getScaleY()};
  node->setOpacity(0);
  node->setScale(3);
  const auto shake = [&](float offset, float seconds) {
    return ease(Ease::BackInOut, moveTo(seconds, place + Vec2{offset, offset}));
  };
  return sequence({fadeIn(0.016f), scaleTo(0.16f, scale.x, scale.y), shake(-2, 0.032f), shake(2, 0.064f),
                   shake(0, 0.032f)});
}

RefPtr<Action> CookSpriteHitAction(Node* node) {
  const Vec2 scale{node->getScaleX(), node->getScaleY()};
  node->setOpacity(0);
  return sequence({together({scaleTo(0.2f, scale.x * 1.4f, scale.y * 1.4f), fadeIn(0.2f)}), wait(0.032f),
                   scaleTo(0.2f, scale.x, scale.y)});
}

RefPtr<Action> CookFlyToHitAction(Node* node) {
  const Vec2 place = node->getPosition(), scale{node->getScaleX(), node->getScaleY()};
  const uint8_t opacity = node->getOpacity();
  const Size size = node->getContentSize();
  node->setPosition(place + Vec2{-3 * size.width, 1.5f * size.height});
  node->setScale(0.1f);
  node->setOpacity(0);
  return together({fadeTo(0.09f, opacity), moveTo(0.18f, place), scaleTo(0.18f, scale.x, scale.y)});
}

RefPtr<Action> CookRollNumberAction(int from, int to, const std::string& prefix) {
  return together({Eff::TextChangeAction::create(0.2f, from, to, prefix),
                   sequence({scaleTo(0.1f, 1.3f), scaleTo(0.1f, 1)})});
}

void RunRollNumberAction(Node* node, int from, int to, NodeCall done, const std::string& prefix) {
  if (!node) return;
  node->stopAllActions();
  if (!dynamic_cast<Text*>(node) && !dynamic_cast<TextAtlas*>(node)) return;
  runThen(node, CookRollNumberAction(from, to, prefix), std::move(done));
}

RefPtr<Action> SafeWillDidAction(RefPtr<Action> action, std::function<void()> done) {
  return withEnd(std::move(action), [done = std::move(done)](bool) {
    if (done) done();
  });
}
