// The final skill: the screen goes dark, the hero changes.
#include "battle/core/core_hero.h"
#include "battle/core_manager.h"
#include "battle/scenario/scenario.h"
#include "battle/scenario/stage_field.h"
#include "battle/shortcuts.h"
#include "effects/models/base_model.h"
#include "effects/nodes/animation.h"
#include "effects/nodes/factory.h"
#include "effects/primitives/spiner.h"
#include "engine/director.h"
#include "engine/sound.h"

using engine::Node;
using engine::RefPtr;

void BattleScenarioCtrl::MaskOnSkill(unsigned ms) {
  // Does nothing in previews, which have no field, nor once m_bFinalState is set, so an ordinary
  // skill can't lay its shade over the final skill's darkness.
  if (m_poField && !Core().m_bFinalState) m_poField->ShadeForSkill(ms);
}

// Shines as long as it plays.
static void AddShine(Node* parent, unsigned effId, engine::Vec2 place, float scale,
                     std::function<void()> then = {}) {
  // The callback is handed the node, so it needs no reference of its own; it stops the effect by
  // its id, then runs the follow-up if there is one.
  const RefPtr<Node> shine = CreateEffNodeByID(effId, [effId, then = std::move(then)](Node* node) {
    StopEffNodeByID(node, effId);
    if (then) then();
  });
  if (!shine) return;
  if (auto* skeleton = dynamic_cast<engine::Skeleton*>(shine.get()))
    skeleton->setBlend(engine::additiveBlend);
  if (auto* sprite = dynamic_cast<engine::Sprite*>(shine.get())) sprite->setBlend(engine::additiveBlend);
  shine->setPosition(place);
  shine->setScale(scale);
  parent->add(shine, 10000);
}

// The model's class picks the player. A node of none of these classes is left as it stands.
static void PlayFinalModel(Node* model) {
  if (auto* spiner = dynamic_cast<Spiner*>(model))
    Eff::PlaySpineAnimationMixWithNames(spiner, "start", {}, "loop", true);
  else if (auto* display = dynamic_cast<engine::Display*>(model))
    Eff::PlayDragonboneMixWithNames1(display, "start", "attack", {}, true);
  else if (auto* armature = dynamic_cast<engine::Armature*>(model))
    Eff::PlayAnimationMixWithNames1(armature, "start", "loop", {}, true);
}

void BattleScenarioCtrl::ShowFinalModel() {
  const CoreHero* hero = Core().GetHero();
  const Eff::BaseModelNode* model = hero ? hero->GetBaseModel() : nullptr;
  Node* const final = model ? model->GetFinalModel() : nullptr;
  // Without a hero, a base model or a final model nothing is swapped, but the shine in the middle
  // of the screen is still added.
  if (final) {
    if (model->GetBindModel()) model->GetBindModel()->setVisible(false);
    final->setVisible(true);
    PlayFinalModel(final);
  }
  const engine::Size window = engine::director().getDesignSize();
  // Held weakly, because the model may be gone when the first shine ends; the second one is added
  // to the model itself.
  AddShine(Core().GetGameNode(), 634, {window.width / 2, window.height / 2}, 20,
           [final = engine::Weak<Node>(final)] {
             if (final) AddShine(final.get(), 639, {}, 5);
           });
}

void BattleScenarioCtrl::EnterFinalStatus(bool on) {
  if (!on) {
    if (m_poField) m_poField->EndFinal();
    return;
  }
  // Set before the test for a field, so the state holds without one too.
  Core().m_bFinalState = true;
  if (!m_poField) return;
  m_poField->BeginFinal();
  ShowFinalModel();
  engine::sound().playEffect("audio/battle/effect/final_eff.mp3");
}
