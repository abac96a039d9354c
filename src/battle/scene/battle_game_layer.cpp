/*
 * Passes touches on to the CoreManager from the start of the battle until the layer is destroyed,
 * and carries out the wish to go home in its own update.
 */
#include "battle/scene/battle_game_layer.h"

#include <utility>

#include "battle/core_manager.h"
#include "engine/events.h"
#include "ui/scene_manager.h"

using engine::Touch;

BattleSceneGameLayer::~BattleSceneGameLayer() { engine::events().unlisten(m_nTouches); }

void BattleSceneGameLayer::StartBattle(SceneBase* scene) {
  CoreManager::GetInstance()->StartBattle(scene, this, true);
  _registerTouchHandler();
}

void BattleSceneGameLayer::update(float) {
  // The flag is cleared as it is read, so one wish changes the scene once.
  if (std::exchange(m_bGoHome, false)) SceneManager::GetInstance()->GotoScene(kSceneHome);
}

// After all widgets, also those of a scene that lies over the battle.
void BattleSceneGameLayer::_registerTouchHandler() {
  const auto hand = engine::make<engine::TouchListener>();
  CoreManager* const core = CoreManager::GetInstance();
  hand->began = [core](const Touch& touch) { return core->TouchBegin(touch.position, touch.force); };
  hand->moved = [core](const Touch& touch) { core->TouchMoved(touch.position, touch.force); };
  // A cancelled touch ends like a lifted finger, so the core is not left with a touch that never
  // ends.
  hand->ended = hand->cancelled = [core](const Touch& touch) { core->TouchEnd(touch.position, touch.force); };
  m_nTouches = engine::events().listenTouch(1, hand);
}
