#include "battle/core_manager.h"

CoreManager* CoreManager::GetInstance() {
  static CoreManager manager;
  return &manager;
}

void CoreManager::StartBattle(SceneBase*, engine::Node*, bool) {}
void CoreManager::QuitBattle() {}
void CoreManager::PauseBattle() {}
void CoreManager::TouchEnd(engine::Vec2, float) {}
void CoreManager::SetYuanLiConfig(bool, bool, unsigned char) {}
