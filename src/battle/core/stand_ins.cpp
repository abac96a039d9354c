#include "battle/battle_data.h"
#include "battle/battle_net_ctrl.h"
#include "battle/core/buff_ctrl.h"
#include "battle/core/collision.h"
#include "battle/core/core_boss.h"
#include "battle/core/core_bullet.h"
#include "battle/core/core_servo.h"
#include "battle/core/monster_ctrl.h"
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
float CoreManager::TallShift() const { return {}; }
int CoreManager::GetGameResult() const { return {}; }
CoreObject* CoreManager::FindObject(unsigned) const { return {}; }
int CoreManager::FindObject(unsigned, CoreObject*&) const { return {}; }
void CoreManager::HoldObject(unsigned) {}
void CoreManager::DoPutEnemyNode(unsigned) {}
unsigned CoreManager::CoreIDFromSkillID(unsigned) const { return {}; }
unsigned CoreManager::FindSkillsOwner(unsigned) const { return {}; }
unsigned CoreManager::PushEnemy(BS_Vec2, unsigned, unsigned short, unsigned short, LayerType, unsigned, int) {
  return {};
}
void CoreManager::AddHero(unsigned, BS_Vec2, unsigned short) {}
void CoreManager::ClearHeroPointer() {}
bool CoreManager::IsNoMonster() const { return {}; }
engine::RefPtr<engine::Node> CoreManager::DoCreateModel(const std::string&, bool, bool, BulletModel*) {
  return {};
}
std::string CoreManager::GetShadowFile(const std::string&) { return {}; }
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

// core/core_object.h
CoreObject::CoreObject(unsigned id, CoreObjType type, unsigned short configId)
    : m_nId(id), m_eType(type), m_nConfigId(configId) {}
CoreObject::~CoreObject() {}
void CoreObject::setDead(unsigned char) {}
void CoreObject::AddBlood(int) {}
void CoreObject::IncreaseBlood(float) {}
Eff::BaseModelNode* CoreObject::GetBaseModel() const { return {}; }
Eff::BonesNode* CoreObject::GetBonesModel() const { return {}; }
bool CoreObject::GetFakeDead() { return {}; }
void CoreObject::StopMove() {}
bool CoreObject::AppendBodyLines(std::vector<body_line>&) const { return {}; }
BarrageObjPlus* CoreObject::GetUnit() const { return {}; }
BS_Vec2 CoreObject::GetSkyPosition() const { return {}; }
void CoreObject::Link(BarrageObj*, engine::Node*, int) {}
void CoreObject::TakeModelAway() {}
void CoreObject::Unlink() {}
CoreEntity::CoreEntity(unsigned id, CoreObjType type, unsigned short configId, unsigned short level)
    : CoreObject(id, type, configId), m_nEntityLevel(level) {}
CoreEntity::~CoreEntity() {}
void CoreEntity::setDead(unsigned char) {}
void CoreEntity::SetFakeDead(unsigned char) {}
void CoreEntity::SkillFire(const std::string&, unsigned, unsigned, const EffNodeCallback&) {}
void CoreEntity::SkillKeep(const std::string&, unsigned, unsigned) {}
unsigned CoreEntity::SkillPath(const std::string&, unsigned, unsigned) { return {}; }
unsigned CoreEntity::BuffEffect(unsigned, unsigned) { return {}; }
void CoreEntity::StopEffectByIndex(unsigned) {}
void CoreEntity::IncInvincibleCnt() {}
void CoreEntity::DecInvincibleCnt() {}
bool CoreEntity::AddBuffToMyself(unsigned short, unsigned char, unsigned) { return {}; }
void CoreEntity::KillBuff(unsigned) {}
bool CoreEntity::IsBuffReplaced(unsigned) const { return {}; }
engine::Vec2 CoreEntity::GetScreenPosition() const { return {}; }
void CoreEntity::RefreshBloodLimit() {}
float CoreEntity::BloodLimit() const { return {}; }
void CoreEntity::SetShadow(engine::RefPtr<engine::Sprite>) {}
void CoreEntity::SetShadowPosition(engine::Vec2) {}
void CoreEntity::RemoveShadow() {}
void CoreEntity::AppendBind(BarrageScript*, const std::string&, unsigned) {}
bool CoreEntity::DelBind(BarrageScript*, const std::string&) { return {}; }
void CoreEntity::DelBinds(BarrageScript*) {}
const unsigned* CoreEntity::FindBind(const BarrageScript*, const std::string&) const { return {}; }
void CoreEntity::TellDeath() {}

// core/core_enemy.h
bool PtInAnyRect(engine::Vec2, const std::vector<engine::Vec2>&) { return {}; }
CoreEnemy::CoreEnemy(unsigned id, CoreObjType type, unsigned short monsterId, unsigned short level)
    : CoreEntity(id, type, monsterId, level) {}
void CoreEnemy::setDead(unsigned char) {}
void CoreEnemy::update() {}
void CoreEnemy::_initAttr() {}
unsigned CoreEnemy::HitWithDamage(float, int) { return {}; }
void CoreEnemy::SetModel(engine::Node*) {}
void CoreEnemy::CreateBox(const std::string&) {}
int CoreEnemy::CheckPtInBox(engine::Vec2, float) const { return {}; }
bool CoreEnemy::CheckPtInShape(engine::Vec2, const ModelShape&, float) const { return {}; }
void CoreEnemy::OpenAllBoxOfForm(unsigned char) {}
void CoreEnemy::CloseAllBox() {}
void CoreEnemy::OpenBoxById(unsigned char) {}
void CoreEnemy::CloseBoxById(unsigned char) {}
unsigned char CoreEnemy::GetTotalBoxCount() const { return {}; }
unsigned CoreEnemy::GetActiveBoxCount() const { return {}; }
void CoreEnemy::SetBoxInfo(const std::vector<std::vector<int>>&) {}
void CoreEnemy::SetBoxDamageInfo(unsigned char, unsigned char, unsigned) {}
bool CoreEnemy::QueryAnimationExist(const std::string&) const { return {}; }
void CoreEnemy::PlayActionCustom(const std::string&, unsigned short, const std::string&) {}
void CoreEnemy::PlayAction(const std::string&) {}
void CoreEnemy::PlayAction(const std::string&, const MovementCallback&, const std::string&) {}
void CoreEnemy::PlayAction(const std::string&, const MovementCallback&, const std::string&, float,
                           const std::string&, const std::string&) {}
void CoreEnemy::PlayAction(int) {}
void CoreEnemy::PlayAction(int, const MovementCallback&, int) {}
float CoreEnemy::GetBoneRotation(const std::string&) const { return {}; }
void CoreEnemy::RotateBone(const std::string&, float) {}
void CoreEnemy::ShowPopMessage(const std::string&, float, engine::Vec2, float) {}
void CoreEnemy::ProcPopMessage() {}
float CoreEnemy::_HitBox(int, float) { return {}; }
float CoreEnemy::ScaleDamage(float) const { return {}; }
void CoreEnemy::ShowHitEffect(bool) {}
void CoreEnemy::ShowDeath(bool) {}

// core/core_boss.h
CoreEnemyBoss::CoreEnemyBoss(unsigned id, CoreObjType type, unsigned short monsterId, unsigned short level)
    : CoreEnemy(id, type, monsterId, level) {}
unsigned CoreEnemyBoss::HitWithDamage(float, int) { return {}; }
void CoreEnemyBoss::SetBloodCount(unsigned char) {}
void CoreEnemyBoss::SetBloodOfIndex(float, unsigned char) {}
void CoreEnemyBoss::SwitchBlood(float) {}
void CoreEnemyBoss::HideBossInfo() {}
void CoreEnemyBoss::TakeFromBars(float) {}
void CoreEnemyBoss::StartDeath() {}
bool CoreEnemyBoss::IsStrong() const { return {}; }
void CoreCorpsBoss::update() {}
unsigned CoreCorpsBoss::HitWithDamage(float, int) { return {}; }
void CoreCorpsBoss::doCheckDead() {}
CoreTowerBoss::CoreTowerBoss(unsigned id, CoreObjType type, unsigned short monsterId, unsigned short level)
    : CoreEnemyBoss(id, type, monsterId, level) {}
void CoreTowerBoss::update() {}
unsigned CoreTowerBoss::HitWithDamage(float, int) { return {}; }

// core/core_bullet.h
CoreBullet::CoreBullet(unsigned id, CoreObjType type, unsigned short bulletId, unsigned skill)
    : CoreObject(id, type, bulletId), m_nSkillDynamicId(skill) {}
void CoreBullet::_initAttr() {}
unsigned CoreBullet::HitWithDamage(float, int) { return {}; }
void CoreBullet::HitOnBody() {}
void CoreBullet::_sendHitEffMsg() {}
bool CoreBullet::CheckPtInBox(engine::Vec2, float) const { return {}; }

// core/monster_ctrl.h
std::string BattleMonsterCtrl::GetModelFile(unsigned short, unsigned char) { return {}; }
std::string BattleMonsterCtrl::GetClassName(unsigned short, unsigned short) { return {}; }
std::vector<tagSTblBattleAttrValue> BattleMonsterCtrl::GetAttribute(unsigned short, unsigned char) {
  return {};
}
unsigned BattleMonsterCtrl::GetCollisionDamage(unsigned short, unsigned char) { return {}; }
int BattleMonsterCtrl::GetSkillCount(unsigned short, unsigned char) { return {}; }
unsigned short BattleMonsterCtrl::GetSkillID(unsigned short, unsigned char, int) { return {}; }
unsigned char BattleMonsterCtrl::GetSkillLv(unsigned short, unsigned char, int) { return {}; }
std::vector<std::string> BattleMonsterCtrl::GetSkillBind(unsigned short, unsigned char, int) { return {}; }
float BattleMonsterCtrl::GetSkillRate(unsigned short, unsigned char, int) { return {}; }
std::vector<std::string> BattleMonsterCtrl::GetSkillAction(unsigned short, unsigned char) { return {}; }
SkillActionDef BattleMonsterCtrl::GetSkillAction(unsigned short, unsigned char, unsigned char) { return {}; }
int BattleMonsterCtrl::GetMonsterType(unsigned short) { return {}; }
CoreEnemy* CoreEnemyFactory::createEnemy(const std::string&, std::string, BarrageObjPlus*, int) { return {}; }
void CoreEnemyFactory::LoadResource(unsigned short, unsigned char) {}
std::vector<std::string> CoreEnemyFactory::GetBindNames(unsigned short, unsigned char) { return {}; }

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

// core/circle_world.h
void CircleWorld::Add(const Body&) {}
void CircleWorld::Remove(unsigned) {}
void CircleWorld::Step(const std::function<void(unsigned idA, unsigned idB)>&) {}
void CircleWorld::RayCast(engine::Vec2, engine::Vec2, const std::function<bool(const Hit&)>&) const {}

void BattleNetCtrl::update(float) {}
