/*
 * Puts two kinds of show on the game node: the boss warning, whose lifetime is handed to the
 * battle context as a hint, and stage effects made by id, which bring their own stop callback.
 */
#include "battle/scenario/stage_shows.h"

#include "battle/core_manager.h"
#include "battle/scenario/stage.h"
#include "effects/nodes/factory.h"
#include "engine/director.h"
#include "engine/skeleton.h"
#include "engine/sound.h"

using namespace engine;

void ShowBossWarning(BattleMapContext& context) {
  constexpr int frames = 210;
  sound().playEffect("audio/battle/effect/boss_come.mp3");
  const RefPtr<Node> warning = make<Node>();
  if (const RefPtr<Armature> armature = Armature::create("gaoneng")) {
    warning->add(armature);
    // The listener belongs to a child of the warning, so it holds the warning weakly; a strong
    // reference would keep both alive in a circle.
    armature->onMovement([warning = Weak<Node>(warning)](MovementEvent event, const std::string& name) {
      if (warning && event != MovementEvent::Start && name == "start") warning->setVisible(false);
    });
    armature->play("start");
  }
  const Size window = director().getDesignSize();
  warning->setPosition(window.width / 2, window.height / 2);
  CoreManager::GetInstance()->GetGameNode()->add(warning, 99999);
  context.ShowHint(warning, frames);
}

void ShowStageEffect(unsigned effId, Vec2 place) {
  const RefPtr<Node> effect = CreateEffNodeByID(effId, [effId](Node* node) { StopEffNodeByID(node, effId); });
  if (!effect) return;
  effect->setPosition(place);
  CoreManager::GetInstance()->GetGameNode()->add(effect, 9999);
}
