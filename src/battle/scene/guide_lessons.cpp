/*
 * Plays one lesson of the tutorial over a halted battle. InitLayer asks the battle's guider which
 * step is due and builds that lesson's picture and text. Two lessons then wait for a tap anywhere,
 * while the skill lesson waits for its own button. All ways out meet in CloseGuide, which takes
 * the scene away, lets the battle run and tells the guider that the step is over.
 */
#include "battle/scene/guide_lessons.h"

#include "base/text.h"
#include "battle/core/core_servo.h"
#include "battle/core/play_effect.h"
#include "battle/core_manager.h"
#include "battle/scene/battle_pause_layer.h"
#include "battle/scene/battle_ui_layer.h"
#include "battle/scene/guider.h"
#include "battle/shortcuts.h"
#include "effects/models/plane.h"
#include "engine/director.h"
#include "engine/layout.h"
#include "engine/sprite.h"
#include "engine/widget.h"
#include "ui/motions.h"
#include "ui/ui_actions.h"

using namespace engine;

Ui GetGuideJsonWidget(Node* parent, uint32_t text, Vec2 place) {
  const RefPtr<Widget> box = loadLayout("Guide.json");
  // Without the layout the caller gets an empty handle, and the lesson goes on without its text.
  if (!box) return {};
  box->setAnchor(0.5f, 0.5f);
  box->setPosition(place);
  parent->add(box, 1);
  const Ui root = Ui(box.get()).Touchable(false);
  root["Button_Tips_Confirm"].Hide();
  root["Label_Guide_Text"].Text(GetStr(text));
  return root;
}

void BattleGuideLayer::InitLayer() {
  // Without a servo, or with no lesson due, a tap still closes the layer, so the player can't get
  // stuck in it.
  switch (Core().GetServo() ? Core().GetServo()->GetGuider().GetStep() : BattleGuider::kNone) {
    case BattleGuider::kToolsLesson: return ShowGuideTools();
    case BattleGuider::kHitLesson: return ShowGuideHit();
    case BattleGuider::kSkillLesson: return ShowGuideSkill();
    default: return AwaitTap([this] { CloseGuide(); });
  }
}

// Not within the first second, in which the finger is still steering.
void BattleGuideLayer::AwaitTap(std::function<void()> then) {
  after(1, [this, then] {
    const auto prompt = make<Sprite>("common/common_text_click.png");
    prompt->setPosition(getCenter().x, 70);
    add(prompt);
    BlinkForever(prompt.get(), 0.5f);
    const auto screen = make<Layout>();
    screen->setContentSize(getContentSize());
    screen->setTouchEnabled(true);
    screen->setSwallowTouches(false);  // the same finger steers on
    screen->onTouch([then](Widget* touched, TouchPhase phase) {
      if (phase != TouchPhase::Began) return;
      // Hidden before the callback, which may only start a closing motion and leave the layer
      // standing for a while.
      touched->setVisible(false);
      then();
    });
    add(screen, 2);
  });
}

void BattleGuideLayer::CloseGuide() {
  // The first call wins: a second one would pop again and could end a step that has been announced
  // since.
  if (std::exchange(m_bClosed, true)) return;
  BattlePauseLayer::ReturnWindows();
  director().pop(this);
  Core().m_bPaused = false;
  // Sets the step back to kNone. While it stays on a lesson, the guider refuses to announce
  // another.
  if (Core().GetServo()) Core().GetServo()->GetGuider().EndLesson();
}

// --- The lessons ---

void BattleGuideLayer::ShowGuideTools() {
  const auto picture = make<ImageView>("guide/guide_introduce.png");
  picture->setPosition(getCenter() + Vec2{0, 170});
  add(picture);
  RunLineToRectAction(picture);
  GetGuideJsonWidget(this, 3000328, getCenter() - Vec2{0, 100});
  AwaitTap(
      [this, picture = picture.get()] { RunRectToLineAction(picture, [this](Node*) { CloseGuide(); }); });
}

void BattleGuideLayer::ShowGuideHit() {
  if (const auto plane = Eff::PlaneNode::createPlaneWithArmature("z_hongsexiaofeiji", "")) {
    plane->setPosition(getCenter());
    plane->setScale(1.5f);
    add(plane);
  }
  GetGuideJsonWidget(this, 3000329, getCenter());
  AwaitTap([this] { CloseGuide(); });
}

void BattleGuideLayer::ShowGuideSkill() {
  GetGuideJsonWidget(this, 3000330, getCenter());
  // No AwaitTap here: the only way on is the button, which is brought in when the effect has
  // played.
  PlayEffOnce(this, 626, getCenter(), 0, guarded(this, [this] { BringSkillButton(); }));
}

static RefPtr<Action> createHandAction() {
  // Two presses of 0.4 s and a rest of 0.1 make 0.9 s. Played twice between a move down and one up
  // of 0.4 each, a round lasts 2.6 s and ends at the height where it began.
  const auto taps = sequence({repeat(sequence({scaleTo(0.2f, 1), scaleTo(0.2f, 1.2f)}), 2), wait(0.1f)});
  return repeat(sequence(
      {together({scaleTo(0.4f, 1.2f), moveBy(0.4f, {0, -40})}), moveBy(0.4f, {0, 40}), repeat(taps, 2)}));
}

// It flies to where the battle has it.
void BattleGuideLayer::BringSkillButton() {
  constexpr Vec2 place{84, 130};
  const auto button = make<Button>("battleui/skill_set.png");
  const auto icon = make<Sprite>("battleui/skill_set_icon1.png");
  icon->setPosition(button->getCenter());
  button->add(icon);
  button->setPosition(getCenter());
  add(button, 2, "Button_Skill");
  const auto arrive = [this, place, button = Ui(button.get())] {
    // Bound only on arrival, so taps during the second of waiting and the second of flight do
    // nothing.
    button.Tap(this, &BattleGuideLayer::SkillClick);
    const auto hand = make<ImageView>("guide/guide_hand.png");
    hand->setPosition(place - Vec2{0, 40});
    add(hand, 5);
    hand->run(createHandAction());
  };
  button->run(sequence({wait(1), moveTo(1, place), call(arrive)}));
}

void BattleGuideLayer::SkillClick() {
  if (m_bClosed) return;
  // The guider hid the real button when the battle began; here it takes the place of the lesson's
  // copy. The skill is fired before CloseGuide lets the battle go on.
  Hud().m_oSkill.m_oButton.Show();
  Core().ManualSkill();
  CloseGuide();
}
