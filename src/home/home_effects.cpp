// What moves on the home screen by itself.
#include "battle/barrage/random.h"
#include "effects/primitives/spiner.h"
#include "effects/primitives/tweens.h"
#include "engine/action.h"
#include "engine/widget.h"
#include "home/main_ui_layer.h"
#include "model/player.h"
#include "ui/shader_effects.h"

using namespace engine;

// The tag marks the effect that playOnce has put on a node. A node can thus hold one such effect,
// and a call with another name would replay the first.
static constexpr int kOnceTag = 198751, kStars = 20;

static std::string firstAnimation(const Skeleton& skeleton) {
  const auto names = skeleton.getAnimations();
  return names.empty() ? std::string() : names[0];
}

static RefPtr<Spiner> makeSkeleton(const std::string& name) {
  return Spiner::createWithFile(name + ".json", name + ".atlas", 1);
}

// Made once, at its place from the node's middle; played from the start each time.
static void playOnce(Node* parent, const char* name, int z, Vec2 offset) {
  if (!parent) return;
  auto* skeleton = dynamic_cast<Skeleton*>(parent->childByTag(kOnceTag));
  if (!skeleton) {
    const auto made = makeSkeleton(name);
    parent->add(made.get(), z, kOnceTag);
    made->setPosition(parent->getCenter() + offset);
    skeleton = made;
  }
  skeleton->play(firstAnimation(*skeleton), 0);
}

void NormalSceneMainUILayer::InitSpace() {
  m_oSpace["Button_Build_Tech"].Show(CheckSystemOpen(kSystemBuilding));
  RunPartBoomEffect(m_oSpace["Image_dizuo"], 0.9f);
  RunRoundEffect(m_oSpace["Image_Sky"], 0.6f, 0.2f);
}

void NormalSceneMainUILayer::playMajorCityEffect() {
  playOnce(m_oLand.Get(), "uieffect/major_city/eff_feijizhuchengchangjing", 1, {0, -140});
}

void NormalSceneMainUILayer::playSpaceEffect() {
  // Each star gets its own pause, so that they do not all start together. A draw of 150 makes it
  // 1.5 seconds.
  for (int i = 0; i < kStars; ++i)
    run(sequence({wait(float(RandValue(300)) / 100), call([this] { playShootingStar(); })}));
  playOnce(m_oSpace["Image_dizuo"].Get(), "uieffect/major_city/eff_feijiditufazhen", 5, {0, 5});
  playOnce(m_oSpace["Button_Build_Tech"].Get(), "uieffect/major_city/eff_feijiditutexiao1", 5, {-10, 5});
}

// It falls again and again, each time after another pause.
void NormalSceneMainUILayer::playShootingStar() {
  Node* const space = m_oSpace.Get();
  if (!space) return;
  const auto star = makeSkeleton("uieffect/liuxing/eff_feijiliuxing");
  if (!star->isLoaded()) return;
  // The casts keep the subtraction signed, as the offset may lie on either side of the middle: a
  // draw of 400 gives -150 for x and -10 for y.
  const int x = 250 - int(RandValue(500)), y = 390 - int(RandValue(500));
  space->add(star, 5);
  star->setPosition(space->getCenter() + Vec2{float(x), float(y)});
  // The closure holds a plain pointer. A counted reference inside the star's own callback would
  // keep the star alive for good.
  star->onMovement([star = star.get()](MovementEvent event, const std::string&) {
    // Only the end of a run may queue the next one. Reacting to the start as well would queue a
    // second replay for each fall.
    if (event == MovementEvent::Start) return;
    star->run(sequence(
        {wait(float(RandValue(300)) / 100), call([star] { star->play(firstAnimation(*star), 1); })}));
  });
  star->play(firstAnimation(*star), 1);
}

// The glow around a button, hidden at first.
RefPtr<Armature> NormalSceneMainUILayer::playTeXiaoEffect(Button* button) {
  // Returns null without a button or the upper items. Otherwise the glow is already playing while
  // hidden, so the caller only has to make it visible.
  const auto glow = button && m_oItemsTop ? Armature::create("chongzhiuitexiao") : nullptr;
  if (!glow) return nullptr;
  glow->play("start");
  glow->setPosition(button->getPosition() + Vec2{1, 10});
  glow->setVisible(false);
  glow->setBlend(additiveBlend);
  m_oItemsTop.Get()->add(glow, button->getLocalZ() + 1);
  return glow;
}

void NormalSceneMainUILayer::CheckCombatPointChange() {
  constexpr float step = 0.32f;
  const Dword combat = CGMPlayer::GetInstance()->GetCombatPoint();
  // Without the label the old value stays in m_nShownCombat, so the change is still counted up
  // when a later call finds one.
  if (!m_oCombat || combat == m_nShownCombat) return;
  // The number runs for 3 * 0.32 = 0.96 seconds, just as long as the scaling below with its 0.32
  // up, 0.32 held and 0.32 down.
  m_oCombat.Get()->run(Eff::TextChangeAction::create(3 * step, int(m_nShownCombat), int(combat), ""));
  m_oCombat.Get()->run(sequence({scaleTo(step, 1.2f), wait(step), scaleTo(step, 1)}));
  m_nShownCombat = combat;
}
