// Skills and buffs that follow from others, and casts that are broken off.
#include <cstdlib>
#include <string_view>

#include "battle/core/buff_ctrl.h"
#include "battle/core/collision.h"
#include "battle/core/skill_ctrl.h"
#include "battle/core_manager.h"
#include "battle/editor/skill_editor_data.h"
#include "battle/shortcuts.h"
#include "engine/log.h"

// A weapon has one beam: the new one takes the place of the running one.
void BattleSkillCtrl::_doTryReplaceLaser(unsigned ownerId, const Row& row) {
  const CoreHero* hero = Core().GetHero();
  if (IsEditingBattle() || !hero || hero->m_nId != ownerId || row.SkillPlan != 4) return;
  const BattleCollision& collision = *Core().GetCollision();
  const int weapon = collision.GetWeaponType(row.SkillID);
  if (weapon != 1 && weapon != 3 && weapon != 4) return;
  for (auto& [id, node] : m_mapNode)
    if (node.wnOwnerId == ownerId && collision.GetWeaponType(node.wnSkillId) == weapon) node.bStop = true;
}

// --- Follow-ups ---

void BattleSkillCtrl::_doTriggerSkillOnRelease(const SkillNode& node, const Row& row, CoreObject* owner) {
  if (!Core().IsReal()) return;
  if (row.StrSkillRate != 0 && row.SkillPlan != 6 && row.StrSkill.Value == 0 && Succeeds(row.StrSkillRate))
    DoUseSkill(nullptr, owner->m_nId, -1, row.StrSkill.ID, row.StrSkillLv, {"0"}, {}, node.wnSecondId);
  if (row.StrBuffRate == 0 || !Succeeds(row.StrBuffRate)) return;
  const unsigned char slot = node.oUseData.bySlot;
  const unsigned buff =
      Core().GetBuff()->DoTriggerBuff(slot, owner->m_nId, row.StrBuffID, row.StrBuffLv, node.wnSecondId);
  CoreHero* hero = Core().GetHero();
  if (row.SkillPlan == 6 && buff != 0 && hero) hero->SetSkillBusy(slot, true);
}

void BattleSkillCtrl::_doTriggerSkillOnHit() {
  if (!Core().IsReal()) return;
  for (const auto& [target, results] : m_mapResult)
    for (const SkillRESMsg& result : results) TriggerOnHit(result);
}

static unsigned ChanceOnHit(unsigned rate, const CoreObject& victim, bool sameKind) {
  const CoreAttributes& attr = victim.m_oAttr;
  if (sameKind) return attr.Has(kAttrTriggerChance) ? unsigned(attr[kAttrTriggerChance] / 10000 + 1) : rate;
  const float resisted = attr[kAttrTriggerResistance] / 10000 +
                         attr[static_cast<uint16_t>(kAttrElementResistance + victim.m_nElement)];
  return resisted > 1 ? 0 : unsigned(float(rate) * (1 - resisted));
}

void BattleSkillCtrl::TriggerOnHit(const SkillRESMsg& result) {
  const SkillNode* node = FindNode(result.wnSkillDynamicId);
  const Row* row = node ? GetItem(node->wnSkillId, node->byLevel) : nullptr;
  CoreObject *source = nullptr, *victim = nullptr;
  const int sourceKind = Core().FindObject(result.wnSourceId, source);
  const int victimKind = Core().FindObject(result.wnTargetId, victim);
  if (!row || !source || !victim) return;
  const unsigned chance = ChanceOnHit(row->StrSkillRate, *victim, sourceKind == victimKind);
  if (chance != 0 && row->StrSkill.Value == 1 && Succeeds(chance))
    DoUseSkill(nullptr, victim->m_nId, -1, row->StrSkill.ID, row->StrSkillLv, {"0"}, {}, result.wnSourceId);
}

void BattleSkillCtrl::DoUseRuneSkill(unsigned short skill, unsigned char level) {
  const CoreHero* hero = Core().GetHero();
  const Row* row = GetItem(skill, level);
  if (!hero || !row) return;
  if (row->SkillType == 2) return DoUsePassivitySKill(hero->m_nId, skill, level);
  if (row->SkillType == 1 && row->StrBuffRate != 0 && Succeeds(row->StrBuffRate))
    Core().GetBuff()->DoTriggerPassiveBuff(hero->m_nId, row->StrBuffID, row->StrBuffLv, true);
}

void BattleSkillCtrl::DoUsePassivitySKill(unsigned ownerId, unsigned short skill, unsigned char level) {
  const Row* row = GetItem(skill, level);
  if (row && Core().FindObject(ownerId) && row->StrBuffRate != 0 && Succeeds(row->StrBuffRate))
    Core().GetBuff()->DoTriggerPassiveBuff(ownerId, row->StrBuffID, row->StrBuffLv, false);
}

// --- Broken casts ---

// Numbers between semicolons.
static bool ListHolds(std::string_view list, unsigned number, bool allowAll) {
  for (;;) {
    if (allowAll && list == "ALL") return true;
    const std::string text(list.substr(0, list.find(';')));
    char* end = nullptr;
    const long listed = std::strtol(text.c_str(), &end, 10);
    if (end != text.c_str() && unsigned(listed) == number) return true;
    const size_t next = list.find(';');
    if (next == list.npos) return false;
    list.remove_prefix(next + 1);
  }
}

bool BattleSkillCtrl::IsBroken(SkillNode& node, const Row& row) {
  const auto results = m_mapResult.find(node.wnOwnerId);
  if (results == m_mapResult.end()) return false;
  for (const SkillRESMsg& result : results->second) {
    const SkillNode* hitting = FindNode(result.wnSkillDynamicId);
    if (!hitting) {
      engine::log("No skill node found by m_ResMsg.wnSkillDynamicId.");
      continue;
    }
    if (row.BreakType == 2 && ListHolds(row.BreakParam, hitting->wnSkillId, true)) return true;
    if (row.BreakType == 4 && ListHolds(row.BreakParam, result.wnTag, false)) return true;
    if (row.BreakType == 3 && result.fDamage > 0) node.wnBreakDamage += unsigned(result.fDamage);
  }
  return row.BreakType == 3 && node.wnBreakDamage >= unsigned(std::atoi(row.BreakParam.c_str()));
}

void BattleSkillCtrl::_doCheckBreakSinging() {
  if (m_mapResult.empty()) return;
  for (auto& [id, node] : m_mapNode) {
    const Row* row = node.bCasting ? GetItem(node.wnSkillId, node.byLevel) : nullptr;
    if (row && row->FireType != 1 && IsBroken(node, *row)) node.bStop = true;
  }
}
