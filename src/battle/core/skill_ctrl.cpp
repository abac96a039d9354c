#include "battle/core/skill_ctrl.h"

#include <algorithm>
#include <cstdio>

#include "battle/barrage/object_ops.h"
#include "battle/core/core_enemy.h"
#include "battle/core/core_servo.h"
#include "battle/core/monster_ctrl.h"
#include "battle/core_manager.h"
#include "battle/scene/guider.h"
#include "battle/shortcuts.h"
#include "engine/log.h"

// --- Using a skill ---

unsigned BattleSkillCtrl::DoUseSkill(BarrageObj* barrage, unsigned ownerId, int action, unsigned short skill,
                                     unsigned short level, std::vector<std::string> binds, USESKILLData data,
                                     unsigned secondId) {
  const Row* row = GetItem(skill, static_cast<unsigned char>(level));
  CoreObject* owner = nullptr;
  const int kind = Core().FindObject(ownerId, owner);
  if (!row && m_setUnknown.insert(skill).second)
    engine::log("Skill %u has no row for level %u", unsigned(skill), unsigned(level));
  if (!row || !owner) return 0;
  const unsigned id = m_nNextId++;
  _doTryReplaceLaser(ownerId, *row);
  SkillNode& node = m_mapNode[id];
  node.wnDynamicId = id;
  node.wnSkillId = skill;
  node.byLevel = static_cast<unsigned char>(level);
  node.oUseData = data;
  node.wnOwnerId = ownerId;
  node.wnSecondId = secondId;
  node.vecEffectIdx.assign(binds.size(), kNoObject);
  node.vecBind = std::move(binds);
  node.wnStartTime = unsigned(m_fClock);
  node.wnOwnerObj = barrage ? barrage->m_oAttr.ID : 0;
  Core().HoldObject(ownerId);
  if (secondId != kNoObject) Core().HoldObject(secondId);
  auto* entity = dynamic_cast<CoreEntity*>(owner);
  if (row->FireType == 2 && row->Position == "-1" && entity)
    for (const std::string& bind : node.vecBind) entity->SkillKeep(bind, row->KeepEffect, row->Duration);
  if (kind == kCoreEnemy) StartAction(node, static_cast<CoreEnemy*>(owner), action);
  return id;
}

// A monster plays what belongs to the skill. It may have to come to a certain point before the skill begins.
void BattleSkillCtrl::StartAction(SkillNode& node, CoreEnemy* enemy, int action) {
  Core().GetServo()->GetGuider().NotifyMonsterSkill();
  const int wanted = node.oUseData.nAction;
  if (action <= 0 && wanted <= 0) return;
  const SkillActionDef played =
      BattleMonsterCtrl::GetSkillAction(enemy->m_nConfigId, static_cast<unsigned char>(enemy->m_nEntityLevel),
                                        static_cast<unsigned char>((wanted >= 1 ? wanted : action) - 1));
  if (played.m_strNames.empty()) return;
  if (enemy->m_nCurrentCast != -1) AllowRelease(enemy->m_nId, unsigned(enemy->m_nCurrentCast));
  if (played.m_strFourth.empty()) return enemy->PlayAction(played.m_strNames, {}, played.m_strThird);
  if (!enemy->GetBaseModel()) return;
  node.bReleaseReady = false;
  enemy->m_nCurrentCast = int(node.wnDynamicId);
  enemy->PlayAction(
      played.m_strNames,
      [owner = node.wnOwnerId, id = node.wnDynamicId](engine::Skeleton*, engine::MovementEvent,
                                                      const std::string&) {
        if (BattleSkillCtrl* skills = Core().ActiveSkill()) skills->AllowRelease(owner, id);
      },
      played.m_strThird, played.m_fTime, played.m_strFourth, played.m_strFifth);
}

void BattleSkillCtrl::AllowRelease(unsigned ownerId, unsigned dynamicId) {
  const auto it = m_mapNode.find(dynamicId);
  if (it != m_mapNode.end()) it->second.bReleaseReady = true;
  if (auto* enemy = dynamic_cast<CoreEnemy*>(Core().FindObject(ownerId))) enemy->m_nCurrentCast = -1;
}

// --- Effects on the owner ---

bool _getFirePosition(const std::string& text, BS_Vec2& out) {
  if (text.empty() || text == "-1") return false;
  int x = 0, y = 0;
  const bool absolute = std::count(text.begin(), text.end(), ',') == 1;
  std::sscanf(text.c_str(), absolute ? "%d,%d" : "-1,%d,%d", &x, &y);
  out = BS_Vec2{float(x), float(y)} + (absolute ? BS_Vec2{} : GetHeroPosition());
  return true;
}

void _skillFire(CoreEntity* owner, const SkillNode& node, const CTblBattleSkill::CItem& row,
                const std::function<void()>& done) {
  if (row.FireEffect == 0) {
    if (done) done();
    return;
  }
  if (row.Position != "-1") return;
  const EffNodeCallback call = done ? [done](engine::Node*) { done(); } : EffNodeCallback();
  const std::vector<std::string> binds = node.vecBind;  // the skill may end meanwhile
  for (const std::string& bind : binds) owner->SkillFire(bind, row.FireEffect, 1, call);
}

unsigned _skillPath(CoreEntity* owner, const SkillNode& node, const CTblBattleSkill::CItem& row,
                    const std::string& bind) {
  if (row.PathEffect == 0) return kNoObject;
  BS_Vec2 place;
  if (row.SkillPlan == 4 || !_getFirePosition(row.Position, place)) {
    owner->m_nPathSkill = node.wnSkillId;
    owner->m_nPathSkillLevel = node.byLevel;
    return owner->SkillPath(bind, row.PathEffect, unsigned(row.HoldTime));
  }
  Core().DeliverMessage({.m_oPos = Core().Drawn(place), .m_nEffID = row.PathEffect});
  return kNoObject;
}

// --- The frame ---

void BattleSkillCtrl::update() {
  _doTraverseSkillNode();
  _doCheckBreakSinging();
  _doTriggerSkillOnHit();
  m_fClock += 1000.f / 60;
}

// Skills that are used meanwhile come last, so that they have their turn, too.
void BattleSkillCtrl::_doTraverseSkillNode() {
  for (auto it = m_mapNode.begin(); it != m_mapNode.end();) {
    if (it->second.bStop) {
      EndNode(it->second);
      it = m_mapNode.erase(it);
    } else {
      StepNode(it->second);
      ++it;
    }
  }
}

void BattleSkillCtrl::EndNode(const SkillNode& node) {
  if (auto* owner = dynamic_cast<CoreEntity*>(OwnerOf(node).object))
    for (const unsigned effect : node.vecEffectIdx) owner->StopEffectByIndex(effect);
  Core().DoPutEnemyNode(node.wnOwnerId);
  if (node.wnSecondId != kNoObject) Core().DoPutEnemyNode(node.wnSecondId);
}

BattleSkillCtrl::Owner BattleSkillCtrl::OwnerOf(const SkillNode& node) {
  Owner owner;
  owner.kind = Core().FindObject(node.wnOwnerId, owner.object);
  return owner;
}

static float CastTime(const CTblBattleSkill::CItem& row) { return row.FireType == 1 ? 0 : row.Duration; }

void BattleSkillCtrl::StepNode(SkillNode& node) {
  const Row* row = GetItem(node.wnSkillId, node.byLevel);
  const Owner owner = OwnerOf(node);
  if (!row || !owner.object) {
    node.bStop = true;
    return;
  }
  if (!node.bCasting) return StepActive(node, *row, owner);
  const float late = m_fClock - float(node.wnStartTime) - CastTime(*row);
  if (owner.object->GetFakeDead()) {  // never released; it runs out
    node.bCasting = false;
  } else if (late >= 0 && node.bReleaseReady) {
    node.wnOverrun = unsigned(late);
    Release(node, *row, owner);
    node.bCasting = false;
  }
}

void BattleSkillCtrl::Release(SkillNode& node, const Row& row, const Owner& owner) {
  _doTriggerSkillOnRelease(node, row, owner.object);
  switch (row.SkillPlan) {
    case 1:
    case 2: {
      const bool meant = row.TargetType == 2 || (row.TargetType == 1 && row.TargetNum >= 1);
      if (row.Delay == 0) Settle(node, row, owner);
      auto* entity = dynamic_cast<CoreEntity*>(owner.object);
      if (meant && entity && !node.vecBind.empty())
        node.vecEffectIdx[0] = _skillPath(entity, node, row, node.vecBind[0]);
      break;
    }
    case 3:
    case 5: return _doMountSolutionForBullet(node, row, owner.object);
    case 4:
      _doMountLazerSkill(node, row, owner.object);
      if (row.Delay == 0) _doSettleForLazerSkill(node, row, owner.object, true);
      break;
    case 6: node.bStop = true; break;
  }
}

void BattleSkillCtrl::StepActive(SkillNode& node, const Row& row, const Owner& owner) {
  if (row.SkillPlan == 3 || row.SkillPlan == 5) {  // as long as its bullets fly
    node.bStop = node.bStop || !m_setLiveBullet.contains(static_cast<unsigned short>(node.wnDynamicId));
    return;
  }
  const float elapsed = m_fClock - float(node.wnStartTime);
  const float start = float(row.Delay) + CastTime(row) + float(node.wnOverrun);
  const bool laser = row.SkillPlan == 4;
  if (elapsed >= start + float(row.HoldTime)) {
    node.bStop = true;
  } else if (elapsed >= start && m_fClock - node.fLastSettle >= row.Frequency) {
    if (laser)
      _doSettleForLazerSkill(node, row, owner.object, true);
    else if (row.SkillPlan == 1 || row.SkillPlan == 2)
      Settle(node, row, owner);
  } else if (laser) {
    _doSettleForLazerSkill(node, row, owner.object, false);
  }
}

// --- The frame's results ---

void BattleSkillCtrl::SendRESMsg(const SkillRESMsg& message) {
  CoreObject* target = nullptr;
  const int kind = Core().FindObject(message.wnTargetId, target);
  if (kind != kCoreHero && kind != kCoreEnemy) return;
  Core().HoldObject(message.wnTargetId);
  m_mapResult[message.wnTargetId].push_back(message);
}

void BattleSkillCtrl::ClearRESMsgQ() {
  const SkillResults results = std::exchange(m_mapResult, {});
  for (const auto& [target, messages] : results)
    for (size_t i = 0; i < messages.size(); ++i) Core().DoPutEnemyNode(target);
}

// --- Questions ---

const SkillNode* BattleSkillCtrl::FindNode(unsigned dynamicId) const {
  const auto it = m_mapNode.find(dynamicId);
  return it == m_mapNode.end() ? nullptr : &it->second;
}

void BattleSkillCtrl::DoStopSkill(unsigned dynamicId) {
  const auto it = m_mapNode.find(dynamicId);
  if (it != m_mapNode.end()) it->second.bStop = true;
}

unsigned BattleSkillCtrl::FindOwner(unsigned dynamicId, bool second) const {
  const SkillNode* node = FindNode(dynamicId);
  if (!node) return 0;
  return second && node->wnSecondId != kNoObject ? node->wnSecondId : node->wnOwnerId;
}

bool BattleSkillCtrl::GetRealBindPosition(BarrageObj* script, unsigned dynamicId, const std::string& bind,
                                          BS_Vec2& out) const {
  CoreObject* owner = Core().FindObject(FindOwner(dynamicId, false));
  return owner && Core().GetRealBindPosition(script, owner, bind, out);
}

bool BattleSkillCtrl::DoQuerySkill(unsigned dynamicId, unsigned short& skill, unsigned char& level) const {
  const SkillNode* node = FindNode(dynamicId);
  if (!node) return false;
  skill = node->wnSkillId;
  level = node->byLevel;
  return true;
}

unsigned short BattleSkillCtrl::GetSkillIDByDynamicID(unsigned dynamicId) const {
  const SkillNode* node = FindNode(dynamicId);
  return node ? node->wnSkillId : static_cast<unsigned short>(0);
}

// --- What a skill is worth at a level: a row for one level says it, one for several has a formula ---

template <class Entry>
static const Entry* EntryFor(const std::vector<Entry>& list, unsigned short attr) {
  constexpr unsigned short any = 100;
  const auto it = std::find_if(list.begin(), list.end(), [attr](const Entry& entry) {
    return entry.AttrID == any || entry.AttrID == attr;
  });
  return it == list.end() ? nullptr : &*it;
}

static float ByFormula(const std::vector<tagSTblSkillFormulaPara1>& list, unsigned short attr,
                       unsigned char level) {
  const auto* entry = EntryFor(list, attr);
  return entry ? float(level * entry->Factor + entry->Addend) : 0;
}

float BattleSkillCtrl::GetResultScale(unsigned short attr, unsigned short skill, unsigned char level) {
  const Row* row = GetItem(skill, level);
  if (!row) return 0;
  if (row->SkillLv.Low != row->SkillLv.High) return ByFormula(row->FormulaPara1Pecent, attr, level);
  const auto* entry = EntryFor(row->AddPercent, attr);
  return entry ? float(entry->Percent) : 0;
}

float BattleSkillCtrl::GetResultValue(unsigned short attr, unsigned short skill, unsigned char level) {
  const Row* row = GetItem(skill, level);
  if (!row) return 1;
  if (row->SkillLv.Low != row->SkillLv.High) return ByFormula(row->FormulaPara1Value, attr, level);
  const auto* entry = EntryFor(row->AddValue, attr);
  return entry ? float(uint32_t(entry->Value)) : 0;
}
