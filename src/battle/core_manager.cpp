#include "battle/core_manager.h"

#include "battle/skill_editor_data.h"

CoreManager* CoreManager::GetInstance() {
  static CoreManager manager;
  return &manager;
}

void CoreManager::StartBattle(SceneBase*, engine::Node*, bool) {}
void CoreManager::QuitBattle() { SkillEditorData::GetInstance()->ResetSkillEditorData(); }
void CoreManager::PauseBattle() {}
void CoreManager::TouchEnd(engine::Vec2, float) {}
void CoreManager::SetYuanLiConfig(bool, bool, unsigned char) {}
