// Every visible object of the bullet engine has an entity here, with its model.
#include <algorithm>
#include <cmath>

#include "battle/barrage/mgr.h"
#include "battle/barrage/object_ops.h"
#include "battle/battle_data.h"
#include "battle/core/buff_ctrl.h"
#include "battle/core/collision.h"
#include "battle/core/core_servo.h"
#include "battle/core/monster_ctrl.h"
#include "battle/core/pickups.h"
#include "battle/core_manager.h"
#include "battle/editor/skill_editor_data.h"
#include "battle/scenario/scenario.h"
#include "battle/shortcuts.h"
#include "effects/models/plane.h"
#include "engine/log.h"

static bool IsArena() { return BattleData::GetInstance()->getArenaBattleFlag(); }
static constexpr int kShadowZ = 2, kLiftedZ = 3, kHeroZ = 6;

// --- Looking them up ---

int CoreManager::FindObject(unsigned id, CoreObject*& out) const {
  if (m_poHero && m_poHero->m_nId == id) {
    out = m_poHero;
    return kCoreHero;
  }
  const std::pair<const Objects*, int> places[] = {{&m_mapEnemy, kCoreEnemy},
                                                   {&m_mapHeroBullet, kCoreHeroBullet},
                                                   {&m_mapMarkedBullet, kCoreEnemyBullet},
                                                   {&m_mapEnemyBullet, kCoreEnemyBullet},
                                                   {&m_mapSpecial, kCorePickup}};
  for (const auto& [objects, kind] : places) {
    const auto it = objects->find(id);
    if (it == objects->end()) continue;
    out = it->second;
    return kind;
  }
  return kNoCore;
}

CoreObject* CoreManager::FindObject(unsigned id) const {
  CoreObject* object = nullptr;
  FindObject(id, object);
  return object;
}

void CoreManager::HoldObject(unsigned id) {
  if (CoreObject* object = FindObject(id)) ++object->m_nReference;
}

void CoreManager::DoPutEnemyNode(unsigned id) {
  CoreObject* object = FindObject(id);
  if (!object || --object->m_nReference > 0) return;
  if (object == m_poHero) m_poHero = nullptr;
  for (Objects* objects :
       {&m_mapEnemy, &m_mapHeroBullet, &m_mapMarkedBullet, &m_mapEnemyBullet, &m_mapSpecial})
    objects->erase(id);
  Discard(object);
}

void CoreManager::Discard(CoreObject* object) {
  object->TakeModelAway();
  object->Unlink();
  m_oVecDiscarded.push_back(object);
}

unsigned CoreManager::CoreIDFromSkillID(unsigned skill) const { return m_poSkill->FindOwner(skill, true); }
unsigned CoreManager::FindSkillsOwner(unsigned skill) const { return m_poSkill->FindOwner(skill, false); }
bool CoreManager::IsNoMonster() const { return Barrage().m_oVecPlus.empty(); }

engine::Node* CoreManager::FieldOf(const CoreObject* object) const {
  const bool turned = object->m_eType == kCoreOpponent && m_poArenaLayer;
  return turned ? m_poArenaLayer : m_poGameNode.get();
}

engine::Vec2 CoreManager::DrawnSky(const BarrageObjPlus& unit) const {
  const BS_Vec2 sky = unit.ConvertToSky();
  const bool fromGround = unit.m_bGround;  // the ground scrolls in the screen's own units
  return fromGround ? engine::Vec2{sky.x, sky.y} : Drawn(sky);
}

// --- Bullets: the bullet engine moves their models itself ---

void CoreManager::updateBarrage() {
  Barrage().TakeDied(m_oVecTaken);
  for (BarrageObj* bullet : m_oVecTaken)
    if (bullet->m_bCoreMade) RemoveBullet(bullet->m_oAttr.ID);
  Barrage().TakeNew(m_oVecTaken);
  for (BarrageObj* bullet : m_oVecTaken)
    if (!bullet->m_bCoreMade && !bullet->m_bDead) newBarrage(bullet);
  TestNearHero(m_mapMarkedBullet);
  TestNearHero(m_mapEnemyBullet);
}

void CoreManager::RemoveBullet(unsigned id) {
  for (Objects* bullets : {&m_mapHeroBullet, &m_mapMarkedBullet, &m_mapEnemyBullet}) {
    const auto it = bullets->find(id);
    if (it == bullets->end()) continue;
    Discard(it->second);
    bullets->erase(it);
    return;
  }
}

void CoreManager::newBarrage(BarrageObj* bullet) {
  const auto* row = g_oTblBattleBlt.Get(static_cast<uint16_t>(bullet->m_nRootId));
  if (!row) return;  // it flies unseen and meets nobody
  const unsigned owner = FindSkillsOwner(bullet->m_nOwner);
  const bool heroes = m_poHero && owner == m_poHero->m_nId;
  auto* body = new CoreBullet(bullet->m_oAttr.ID, heroes ? kCoreHeroBullet : kCoreEnemyBullet, row->BulletID,
                              bullet->m_nOwner);
  const engine::RefPtr<engine::Node> model = DoCreateModel(row->Model, true, heroes, &body->m_eModel);
  body->SetModel(model);
  const CoreObject* shooter = heroes ? nullptr : FindObject(CoreIDFromSkillID(bullet->m_nOwner));
  (shooter ? FieldOf(shooter) : m_poGameNode.get())
      ->add(model, int(bullet->m_bZorderPlusOne) | (heroes ? 4 : 8));
  body->Link(bullet);
  bullet->m_nHp = row->MonsterHP;
  bullet->RefreshCoreObject();
  Objects& place = heroes ? m_mapHeroBullet : row->CanBeAttack == 1 ? m_mapMarkedBullet : m_mapEnemyBullet;
  place.emplace(body->m_nId, body);
  if (!heroes && body->m_bByContact) AddBulletBody(*body);
}

void CoreManager::AddBulletBody(const CoreBullet& bullet) {
  const engine::Size size = bullet.GetBoxSize();
  m_oBodies.Add({.m_nId = bullet.m_nId,
                 .m_poNode = bullet.GetModel(),
                 .m_oOffset = bullet.GetMiddle(),
                 .m_fRadius = std::min(size.width, size.height) / 2,
                 .m_nCategory = 1});
}

// Most bullets are tested only against the hero, and most of them are far from it.
void CoreManager::TestNearHero(Objects& bullets) {
  if (!m_poHero || !m_poHero->GetModel() || IsArena()) return;
  const engine::Vec2 hero = GetHeroPoint();
  for (auto it = bullets.begin(); it != bullets.end();) {
    auto* bullet = static_cast<CoreBullet*>(it->second);
    ++it;
    if (m_poHero && !m_poHero->GetFakeDead() && !bullet->m_bByContact && !bullet->GetFakeDead())
      adjustBarrage(bullet, hero);
    if (bullet->getDead()) RemoveBullet(bullet->m_nId);
  }
}

void CoreManager::adjustBarrage(CoreBullet* bullet, engine::Vec2 hero) {
  BarrageObj* barrage = bullet->m_poBarrage;
  const float scale = bullet->m_fModelScale * std::min(barrage->m_fScaleX, barrage->m_fScaleY);
  const engine::Size size = bullet->GetBoxSize() * scale;
  const int reach = (int(std::max(size.width, size.height)) + 16) / 2;
  const engine::Vec2 way = hero - bullet->GetModel()->getPosition();
  if (std::abs(int(way.x)) > reach || std::abs(int(way.y)) > reach) return;
  if (m_poHero->getInvincible()) {
    if (!m_poHero->getHeroBox() || way.length() >= 200) return;
    m_poCollision->CollisionHeroWithEnemyBullet(m_poHero, bullet, false);
    return SetSelfMurder(barrage, true);
  }
  // The point is in the model's units and the size in the field's: the tables' boxes are tuned to that.
  const engine::Node* model = bullet->GetModel();
  const engine::Vec2 off = model->nodePoint(m_poGameNode->worldPoint(hero)) - bullet->GetMiddle();
  if (std::fabs(off.x) <= 0.3f * size.width + 8 && std::fabs(off.y) <= 0.3f * size.height + 8)
    m_poCollision->CollisionHeroWithEnemyBullet(m_poHero, bullet, true);
}

// --- Units ---

void CoreManager::updateBarragePlus() {
  std::vector<BarrageObjPlus*>& units = Barrage().m_oVecPlus;
  for (size_t i = 0; i < units.size(); ++i) {  // drops come in meanwhile
    BarrageObjPlus* unit = units[i];
    if (unit->m_bDead && unit->m_bCoreMade) {
      HandleUnitDeath(unit);
      continue;
    }
    if (unit->m_bNoBody) continue;
    if (!unit->m_bCoreMade) newBarragePlus(unit);
    CoreObject* object = unit->m_poCore;
    if (!object) {
      EndWithoutEntity(unit);
      continue;
    }
    if (object->GetFakeDead() && object->m_eType != kCorePickup) HandleKill(object);
    adjustBarragePlus(unit, object);
  }
}

void CoreManager::HandleKill(CoreObject* enemy) {
  if (enemy->m_bKillHandled) return;
  enemy->m_bKillHandled = true;
  _doDropBattleItems(enemy);
  m_poScenario->NotifyKill(enemy->m_nId);
  m_poServo->Kill(enemy);
}

static bool CountsAsKill(const BarrageObjPlus& pickup) {
  return pickup.m_nRootId == kMissilePickup || (pickup.m_nRootId == kCoinPickup && pickup.m_nSpawnTag >= 4);
}

void CoreManager::HandleUnitDeath(BarrageObjPlus* unit) {
  const unsigned id = unit->m_oAttr.ID;
  CoreObject* object = unit->m_poCore;
  if (m_mapEnemy.contains(id)) {
    HandleKill(object);
    if (Eff::BonesNode* model = IsArena() ? object->GetBonesModel() : nullptr) model->RecycleDragonbone();
    object->TakeModelAway();
    static_cast<CoreEntity*>(object)->RemoveShadow();
  } else if (CountsAsKill(*unit)) {
    m_poScenario->NotifyKill(id);
  }
  object->Unlink();
  if (unit->m_fnOnDead) unit->m_fnOnDead(unit);
  DoPutEnemyNode(id);
}

// Nobody could kill it, and its wave would wait for ever.
void CoreManager::EndWithoutEntity(BarrageObjPlus* unit) {
  if (Barrage().IsNewMiss("class", int(unit->m_nRootId)))
    engine::log("Monster %u is of no known class.", unit->m_nRootId);
  unit->SetDead();
  m_poScenario->NotifyKill(unit->m_oAttr.ID);
  if (unit->m_fnOnDead) unit->m_fnOnDead(unit);
}

void CoreManager::newBarragePlus(BarrageObjPlus* unit) {
  const auto monster = static_cast<unsigned short>(unit->m_nRootId);
  const unsigned char level = unit->m_nSpawnTag;
  const std::string file = BattleMonsterCtrl::GetModelFile(monster, level);
  const std::string kind = BattleMonsterCtrl::GetClassName(monster, level);
  if (monster >= kCoinPickup && monster != kOpponentMonster) {
    if (CoreObject* pickup = CoreSpecialFactory::createSpecial(kind, file, unit))
      m_mapSpecial.emplace(pickup->m_nId, pickup);
    return;
  }
  CoreEnemy* enemy = CoreEnemyFactory::createEnemy(kind, file, unit, unit->m_nRelativeZorder);
  if (!enemy) return;
  m_mapEnemy.emplace(enemy->m_nId, enemy);
  SkillEditorData::GetInstance()->setCOMonster(enemy);
  if (monster != kOpponentMonster) DoPrepareDropItems(enemy);
  if (!enemy->GetModel() || !m_bReal) return;
  const engine::Size size = enemy->GetModelSize();  // what lasers meet
  m_oBodies.Add({.m_nId = enemy->m_nId,
                 .m_poNode = enemy->GetModel(),
                 .m_fRadius = std::max(20.f, 0.45f * std::min(size.width, size.height)),
                 .m_nCategory = 0x100});
}

// From the ground that scrolls to the battle field.
void CoreManager::TakeOff(BarrageObjPlus* unit, CoreObject* object) {
  unit->m_bLifted = false;
  if (unit->m_bAir) return;
  const BS_Vec2 sky = unit->ConvertToSky();
  unit->m_oAttr.Position = sky;
  unit->m_bAir = true;
  if (engine::Node* model = object->GetModel()) m_poGameNode->add(model, kLiftedZ);
  auto* entity = dynamic_cast<CoreEntity*>(object);
  if (!entity) return;
  entity->m_bAir = true;
  if (entity->GetShadow()) m_poGameNode->add(entity->GetShadow(), kShadowZ);
}

void CoreManager::adjustBarragePlus(BarrageObjPlus* unit, CoreObject* object) {
  if (unit->m_bLifted) TakeOff(unit, object);
  const BS_Vec2 at = unit->m_oAttr.Position;
  const engine::Vec2 place = unit->m_bAir ? DrawnSky(*unit) : engine::Vec2{at.x, at.y + unit->m_fSpawnScroll};
  const float scale = object->m_fModelScale * std::min(unit->m_fScaleX, unit->m_fScaleY);
  const float degrees = ToDegrees(unit->GetAngle());
  if (engine::Node* model = object->GetModel()) {
    model->setPosition(place);
    model->setScale(unit->m_bAir ? scale : scale * unit->m_fLiftScale);
    model->setRotation(degrees);
    model->setOpacity(uint8_t(std::clamp(unit->m_oAttr.Alpha, 0.f, 1.f) * 255));
  }
  auto* entity = object->m_eType == kCorePickup ? nullptr : static_cast<CoreEntity*>(object);
  if (entity && entity->GetShadow()) {
    entity->SetShadowPosition(place);
    entity->GetShadow()->setRotation(degrees);
    entity->GetShadow()->setVisible(m_poScenario->ShowShadow() && (unit->m_bAir || unit->m_bLiftOff) &&
                                    unit->m_bShadow);
  }
  object->update();
}

// --- The hero ---

engine::Vec2 CoreManager::GetHitBone() const {
  auto* plane = m_poHero ? dynamic_cast<Eff::PlaneNode*>(m_poHero->GetModel()) : nullptr;
  return plane ? plane->GetHitBonePos() : engine::Vec2{};
}

// From its object, not from its model, which glides after it at the screen's pace.
engine::Vec2 CoreManager::GetHeroPoint() const {
  const BarrageObjHero* hero = Barrage().m_poHero;
  return hero ? Drawn(hero->m_oAttr.Position) + GetHitBone() : engine::Vec2{};
}

void CoreManager::updateBarrageHero() {
  BarrageObjHero* barrage = Barrage().m_poHero;
  if (!barrage) return;
  if (!barrage->m_bDead) {
    if (!barrage->m_bCoreMade) newBarrageHero(barrage);
    if (m_poHero) adjustBarrageHero(barrage);
  } else if (barrage->m_bCoreMade && m_poHero) {  // it may come back
    m_poHero->TakeModelAway();
    m_poHero->RemoveShadow();
    m_poHero->Unlink();
  }
}

static float ScaleOfPlane(const std::string& model) {
  static constexpr std::pair<const char*, float> large[] = {{"z_huoyanzhanji", 0.7f},
                                                            {"z_xiezizhanji", 0.7f},
                                                            {"z_sungodzhanshen_dragonbone", 0.7f},
                                                            {"z_sungod_dragonbone", 0.8f}};
  for (const auto& [name, scale] : large)
    if (model == name) return scale;
  return 1;
}

void CoreManager::newBarrageHero(BarrageObjHero* barrage) {
  const bool back = m_poHero != nullptr, final = m_bFinalState;
  if (back) {
    m_poHero->Reset();
    m_poBuff->DoTriggerBuff(0, m_poHero->m_nId, 100, 1);
  } else {
    m_poHero = new CoreHero(barrage->m_oAttr.ID, kCoreHero);
    SkillEditorData::GetInstance()->setCOHero(m_poHero);
  }
  m_poHero->m_fModelScale = ScaleOfPlane(m_poHero->m_oPlane.m_strModel);  // sizes its shadow alone
  m_bHeroPresent = true;
  m_poHero->Link(barrage);
  ShowHero(barrage);
  if (!back) return;
  if (final)
    RollBackFinalState();
  else
    m_poScenario->EnterFinalStatus(false);  // its end may have gone with the former model
}

void CoreManager::ShowHero(BarrageObjHero* barrage) {
  const CoreHero::PlaneInf& inf = m_poHero->m_oPlane;
  const auto plane = Eff::PlaneNode::createPlaneWithArmature(inf.m_strModel, inf.m_strPetModel);
  if (!plane) return;
  const BS_Vec2 at = barrage->m_oAttr.Position;
  m_poHero->SetModel(plane);
  plane->setPosition(at.x, at.y);
  Eff::PlaneNode::createYuanLiArmature(plane, m_oYuanLi.m_bExplicit, m_oYuanLi.m_bEnabled,
                                       m_oYuanLi.m_nElement);
  m_poGameNode->add(plane, kHeroZ);
  plane->setIsHero(true);
  if (!inf.m_strFinalModel.empty()) plane->CreateFinalModel(inf.m_strFinalModel);
  if (inf.m_nPlane == 0) return;
  m_oBodies.Add({.m_nId = m_poHero->m_nId,
                 .m_poNode = plane,
                 .m_oOffset = plane->GetHitBonePos(),
                 .m_fRadius = 8,
                 .m_nCategory = 0x10000,
                 .m_nContact = 0x2000007});
  if (!m_bReal) return;
  const auto shadow = engine::make<engine::Sprite>(GetShadowFile(inf.m_strModel));
  m_poGameNode->add(shadow, kShadowZ);
  m_poHero->SetShadow(shadow);
}

void CoreManager::adjustBarrageHero(BarrageObjHero* barrage) {
  const BS_Vec2 at = barrage->m_oAttr.Position;
  if (auto* plane = dynamic_cast<Eff::PlaneNode*>(m_poHero->GetModel())) {
    plane->DoSetPosition(Drawn(at));
    plane->setOpacity(uint8_t(std::clamp(barrage->m_oAttr.Alpha, 0.f, 1.f) * 255));
  }
  if (engine::Sprite* shadow = m_poHero->GetShadow()) {
    shadow->setPosition(at.x, at.y);
    shadow->setVisible(m_poScenario->ShowShadow());
  }
}

// --- Starting units and the hero ---

static unsigned ScriptOf(unsigned short monster, unsigned char level) {
  if (monster == kCoinPickup) return level > 3 ? 9 : 5;
  if (monster == kMissilePickup) return level >= 1 && level <= 6 ? 25 : 26;
  if (monster >= kWeaponPickup && monster <= kShieldPickup) return 6;
  if (monster == kSpiritPickup) return 20;
  if (monster == kTreasurePickup) return 31;
  if (monster == kOpponentMonster) return 10;
  const auto* row = g_oTblBattleMonster.Get(monster);
  return row ? row->AISolution : 0;
}

unsigned CoreManager::PushEnemy(BS_Vec2 pos, unsigned scroll, unsigned short monsterId, unsigned short level,
                                LayerType layer, unsigned script, int zorder) {
  const SkillEditorData& editor = *SkillEditorData::GetInstance();
  if (editor.getEnable() && !editor.getAI())
    script = 2;
  else if (script == 0 || editor.getEnable())
    script = ScriptOf(monsterId, static_cast<unsigned char>(level));
  Barrage().runSolutionPlus(int(script), pos, scroll, monsterId, level, layer, zorder);
  return Barrage().GetLastPlusAllocatedID();
}

void CoreManager::AddHero(unsigned script, BS_Vec2 pos, unsigned short value) {
  const SkillEditorData& editor = *SkillEditorData::GetInstance();
  if (!m_bReal)
    script = 1;
  else if (editor.getEnable() && !editor.getAI())
    script = 2;
  // A revive is offered in the very frame in which the hero bursts: its death may not have been mirrored yet.
  if (Barrage().m_poHero && Barrage().m_poHero->m_bDead) updateBarrageHero();
  Barrage().runSolutionForHero(int(script), pos, value);
}

void CoreManager::ClearHeroPointer() { Barrage().eliminateHeroBullets(); }
