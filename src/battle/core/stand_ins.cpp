#include "battle/battle_data.h"
#include "battle/battle_net_ctrl.h"
#include "battle/core/buff_ctrl.h"
#include "battle/core/collision.h"
#include "battle/core/core_servo.h"
#include "battle/core/skill_ctrl.h"
#include "battle/core_manager.h"
#include "battle/effects/effect_mgr.h"
#include "battle/scenario/battle_story.h"
#include "battle/scenario/modes.h"
#include "battle/scenario/scenario.h"

// core_manager.h
CoreManager* CoreManager::GetInstance() {
  static CoreManager* const manager = new CoreManager;
  return manager;
}
void CoreManager::StartBattle(SceneBase*, engine::Node*, bool) {}
void CoreManager::update(float) {}
void CoreManager::QuitBattle() {}
void CoreManager::PauseBattle() {}
int CoreManager::GetGameResult() const { return {}; }
void CoreManager::DoAttributeApply(CoreObject*, const std::vector<tagSTblBattleAttrValue>&, bool) {}
bool CoreManager::TouchBegin(engine::Vec2, float) { return {}; }
void CoreManager::TouchMoved(engine::Vec2, float) {}
void CoreManager::TouchEnd(engine::Vec2, float) {}
void CoreManager::CheckForceToManualSkill(float) {}
void CoreManager::controlHero(engine::Vec2) {}
void CoreManager::UseSkill(unsigned, unsigned char, float) {}
void CoreManager::ManualSkill() {}
void CoreManager::FinalSkill() {}
void CoreManager::ThunderSkill() {}
void CoreManager::RollBackFinalState() {}
void CoreManager::MP_Increase(unsigned short) {}
void CoreManager::HP_Increas() {}
void CoreManager::SetCanUseSkill(unsigned char, bool) {}
void CoreManager::TriggerSkillScript(unsigned) {}
void CoreManager::StartRush(unsigned, float, unsigned short) {}
bool CoreManager::CheckInRush() const { return {}; }
void CoreManager::StartCountingDown(unsigned) {}
void CoreManager::StartThunderCountingDown(unsigned) {}
void CoreManager::SendRESMsg(const SkillRESMsg&) {}
void CoreManager::DeliverMessage(const EffMgr_MsgHead&) {}
bool CoreManager::GetRealBindPosition(BarrageObj*, CoreObject*, const std::string&, BS_Vec2&) { return {}; }
LazerCollisionResult CoreManager::LazerCollisionPoint(BarrageObj*, CoreObject*, const std::string&,
                                                      unsigned short, int) {
  return {};
}
LazerCollisionResult CoreManager::RazerCollisionPoint(BarrageObj*, CoreObject*, const std::string&,
                                                      unsigned short, bool) {
  return {};
}
void CoreManager::DoPrepareDropItems(CoreEntity*) {}
void CoreManager::_doDropBattleItems(CoreObject*) {}
void CoreManager::_doPopCoins(CoreObject*) {}
void CoreManager::_doPopWeaponUp(CoreObject*, bool) {}
void CoreManager::_doPopMPInc(CoreObject*) {}
void CoreManager::_doPopCure(CoreObject*) {}
void CoreManager::_doPopProtective(CoreObject*) {}
void CoreManager::_doPopGhost(CoreObject*) {}
void CoreManager::PumpToolsOnHeroDie() {}
void CoreManager::DropTreasureBox(BS_Vec2, unsigned char) {}
void CoreManager::SummonPet() {}
void CoreManager::SummonPet(const STC_MOUNT_INFO*) {}
void CoreManager::SummonLittlePet(unsigned short, float) {}
void CoreManager::StoryBegin(unsigned short, std::function<void(BattleStory*)>) {}
void CoreManager::StoryEnd(unsigned short) {}
void CoreManager::ShakeTheScreen(int) {}
void CoreManager::DoRollbackMusic() {}
unsigned short CoreManager::GetLevelMonsterLv() { return {}; }
bool CoreManager::CalcSuppressedCor(unsigned, unsigned char, unsigned char) { return {}; }
void CoreManager::SetYuanLiConfig(bool, bool, unsigned char) {}
void CoreManager::EnableFinalSkillIcon(bool) {}
void CoreManager::EnableSkillIcon(bool) {}
void CoreManager::EnableThunderIcon(bool) {}
CoreManager::CoreManager() {}
CoreManager::~CoreManager() {}

// battle_net_ctrl.h
void BattleNetCtrl::EnterGameNtf() {}
void BattleNetCtrl::Try(Word, std::shared_ptr<const void>, Answer) {}

// battle_data.h
void BattleData::DestroyInstance() {}
void BattleData::ResetBattleData() {}
void BattleData::SendResult(bool) {}
int BattleData::LevelGrade() const { return {}; }
int BattleData::GetCrystalShare() const { return {}; }
void BattleData::SetPropBag(const tagGMDT_PROP_BAG&) {}
std::vector<tagGMDT_PROP> BattleData::GetPropBag() const { return {}; }
void BattleNetCtrl::update(float) {}
