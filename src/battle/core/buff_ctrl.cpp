#include "battle/core/buff_ctrl.h"

#include <algorithm>
#include <cstdlib>

#include "battle/core/collision.h"
#include "battle/core_manager.h"
#include "battle/shortcuts.h"

// --- What a buff is worth at a level ---

static bool IsOfOneLevel(const CTblBattleBuff::CItem& row) { return row.BuffLv.Low == row.BuffLv.High; }

float BattleBuffCtrl::GetResultScale(unsigned short buff, unsigned char level) {
  const Row* row = GetItem(buff, level);
  if (!row) return 0;
  const tagSTblBattleDouble& formula = row->FormulaPara1Pecent;
  return float(IsOfOneLevel(*row) ? row->AddPercent : level * formula.Value1 + formula.Value2);
}

float BattleBuffCtrl::GetResultValue(unsigned short buff, unsigned char level) {
  const Row* row = GetItem(buff, level);
  if (!row) return 0;
  const tagSTblBattleDouble& formula = row->FormulaPara1Value;
  return float(IsOfOneLevel(*row) ? row->AddValue : level * formula.Value1 + formula.Value2);
}

// What a plane brings along changes its life only if it says so: the hero's limit isn't made by the formula.
static bool ChangesLife(const std::vector<tagSTblBattleAttrValue>& values) {
  return std::any_of(values.begin(), values.end(), [](const tagSTblBattleAttrValue& value) {
    return value.AttrID == kAttrLife || value.AttrID == kAttrLifeBonus;
  });
}

static void _doStatusBuffChange(CoreEntity* holder, const CTblBattleBuff::CItem& row, const BuffNode& node,
                                bool off) {
  std::vector<tagSTblBattleAttrValue> values;
  if (IsOfOneLevel(row)) {
    values = row.BuffAttrValue;
  } else {
    for (const tagSTblBattleTripo& formula : row.FormulaPara2Value)
      values.push_back({formula.ID, node.byLevel * formula.Value1 + formula.Value2});
  }
  Core().DoAttributeApply(holder, values, off, !node.bPassive || ChangesLife(values));
}

// --- Giving one ---

unsigned BattleBuffCtrl::DoTriggerBuff(unsigned char slot, unsigned holderId, unsigned short buff,
                                       unsigned char level, unsigned sourceId, bool bindPair) {
  auto* holder = dynamic_cast<CoreEntity*>(Core().FindObject(holderId));
  if (!holder || !GetItem(buff, level) || !holder->AddBuffToMyself(buff, level, m_nNextId)) return 0;
  m_mapNode[m_nNextId] = {.wnBuffId = buff,
                          .byLevel = level,
                          .wnTargetId = holderId,
                          .wnSourceId = sourceId,
                          .wnStartTime = unsigned(Now()),
                          .nStartLife = ToInt(holder->GetBlood()),
                          .bBindPair = bindPair,
                          .bySlot = slot};
  Core().HoldObject(holderId);
  if (sourceId != kNoObject) Core().HoldObject(sourceId);
  return m_nNextId++;
}

void BattleBuffCtrl::DoTriggerPassiveBuff(unsigned holderId, unsigned short buff, unsigned char level,
                                          bool bindPair) {
  const unsigned id = DoTriggerBuff(0, holderId, buff, level, kNoObject, bindPair);
  if (id != 0) m_mapNode[id].bPassive = true;
}

bool BattleBuffCtrl::DoQueryBuff(unsigned dynamicId, unsigned short& buff, unsigned char& level) const {
  const auto it = m_mapNode.find(dynamicId);
  if (it == m_mapNode.end()) return false;
  buff = it->second.wnBuffId;
  level = it->second.byLevel;
  return true;
}

// --- The frame ---

void BattleBuffCtrl::update(const SkillResults& results) {
  _doTraverseBuffNode(results);
  _doClearRESMsgQ();
}

// Buffs that are given meanwhile come last, so that they have their turn, too.
void BattleBuffCtrl::_doTraverseBuffNode(const SkillResults& results) {
  for (auto it = m_mapNode.begin(); it != m_mapNode.end();) {
    const unsigned id = it->first;
    BuffNode& node = it->second;
    auto* holder = dynamic_cast<CoreEntity*>(Core().FindObject(node.wnTargetId));
    const Row* row = GetItem(node.wnBuffId, node.byLevel);
    if (node.bEnd || !holder || !row || holder->IsBuffReplaced(id)) {
      EndBuff(id, node, holder);
      it = m_mapNode.erase(it);
    } else {
      StepBuff(id, node, holder, *row, results);
      ++it;
    }
  }
}

static bool ChangesAttributes(const CTblBattleBuff::CItem& row) {
  return row.BuffType == 1 || row.BuffType == 5;
}

void BattleBuffCtrl::EndBuff(unsigned id, const BuffNode& node, CoreEntity* holder) {
  const Row* row = GetItem(node.wnBuffId, node.byLevel);
  if (holder && row && node.bStarted && ChangesAttributes(*row))
    _doStatusBuffChange(holder, *row, node, true);
  if (CoreHero* hero = Core().GetHero()) hero->SetSkillBusy(node.bySlot, false);
  if (holder) holder->StopEffectByIndex(node.wnEffectIdx);
  if (node.wnSourceId != kNoObject) Core().DoPutEnemyNode(node.wnSourceId);
  if (holder) holder->KillBuff(id);
  Core().DoPutEnemyNode(node.wnTargetId);
}

// Whether hits have worn it out.
static bool IsBroken(BuffNode& node, const CTblBattleBuff::CItem& row, const SkillResults& results) {
  const auto hits = results.find(node.wnTargetId);
  const unsigned threshold = static_cast<uint16_t>(row.BreakParam.Value2);
  if (hits != results.end()) {
    node.wHitCount += unsigned(hits->second.size());
    for (const SkillRESMsg& hit : hits->second) node.nDamageSum += std::max(hit.nValue, 0);
  }
  return (row.BreakParam.Value1 == 1 && node.wHitCount >= threshold) ||
         (row.BreakParam.Value1 == 2 && node.nDamageSum >= threshold);
}

void BattleBuffCtrl::StepBuff(unsigned id, BuffNode& node, CoreEntity* holder, const Row& row,
                              const SkillResults& results) {
  const float now = Now();
  if (node.bStarted && row.BuffType == 4) _doHandleTriggerBuff(node, *holder, row, results);
  if (now - float(node.wnStartTime) >= float(row.Duration) || holder->GetFakeDead()) {
    node.bEnd = true;
  } else if (node.bStarted) {
    const bool settles = row.BuffType == 2 || row.BuffType == 3;
    if (settles && now - float(node.wnLastSettle) >= float(row.Frequency)) {
      node.wnLastSettle = unsigned(now);
      Settle(id, holder, node);
    }
    node.bEnd = IsBroken(node, row, results);
  } else {
    if (ChangesAttributes(row)) _doStatusBuffChange(holder, row, node, false);
    node.bStarted = true;
    node.wnEffectIdx = holder->BuffEffect(row.BuffEffect, unsigned(row.Duration));
    node.wnLastSettle = node.wnLastTrigger = unsigned(now);
  }
}

void BattleBuffCtrl::Settle(unsigned id, CoreEntity* holder, const BuffNode& node) {
  CoreObject* source = node.wnSourceId == kNoObject ? nullptr : Core().FindObject(node.wnSourceId);
  Core().GetCollision()->BuffSettle(source ? source : holder, holder, id);
}

// --- Buffs that fire something when a condition comes true ---

TriggerParam GetTriggerParam(const std::string& condition) {
  const size_t first = condition.find(';'), last = condition.rfind(';');
  const size_t from = first == condition.npos ? 0 : first + 1;
  const std::string word = condition.substr(from, last > first ? last - from : condition.npos);
  const std::string number = condition.substr(last == condition.npos ? 0 : last + 1);
  return {word == (condition[0] == '4' ? "up" : "reduce"), float(std::atof(number.c_str())) / 10000};
}

// With the flag it fires above the threshold, too.
bool _doHanleTriggerOnLife(TriggerParam param, int life, int limit) {
  const float share = limit > 0 ? float(life) / float(limit) : 0;
  return (param.flag && share > param.threshold) || share < param.threshold;
}

bool _doHanleTriggerOnLifeChange(TriggerParam param, int startLife, int life, int limit) {
  const int loss = startLife - life;
  if (limit <= 0 || (loss > 0 && !param.flag)) return false;
  return loss != 0 && float(std::abs(loss)) / float(limit) > param.threshold;
}

static bool HasHitSomething(unsigned id, const SkillResults& results) {
  for (const auto& [target, hits] : results)
    for (const SkillRESMsg& hit : hits)
      if (hit.wnSourceId == id) return true;
  return false;
}

bool BattleBuffCtrl::HasMessage(unsigned holderId, BuffRESMsg::Kind kind) const {
  const auto it = m_mapMessage.find(holderId);
  return it != m_mapMessage.end() && it->second.byKind == kind;
}

bool BattleBuffCtrl::IsTriggered(const BuffNode& node, const CoreEntity& holder, const Row& row,
                                 const SkillResults& results) const {
  const int life = ToInt(holder.GetBlood()), limit = ToInt(holder.GetLimitBlood());
  switch (row.StrCondition[0]) {
    case '2': return HasHitSomething(node.wnTargetId, results);
    case '3': return results.contains(node.wnTargetId);
    case '4': return _doHanleTriggerOnLife(GetTriggerParam(row.StrCondition), life, limit);
    case '5':
      return _doHanleTriggerOnLifeChange(GetTriggerParam(row.StrCondition), node.nStartLife, life, limit);
    case '6': return HasMessage(node.wnTargetId, BuffRESMsg::kCrazy);
    case '7': return HasMessage(node.wnTargetId, BuffRESMsg::kDead);
    default: return true;  // 1: always; others fire nothing, but wait their time
  }
}

void BattleBuffCtrl::_doHandleTriggerBuff(BuffNode& node, const CoreEntity& holder, const Row& row,
                                          const SkillResults& results) {
  const float now = Now();
  if (node.bTriggered && now - float(node.wnLastTrigger) < float(row.StrCD)) return;
  if (!Succeeds(row.StrRate) || !IsTriggered(node, holder, row, results)) return;
  if (row.StrCondition[0] >= '1' && row.StrCondition[0] <= '7') _doTriggerBuffOrSkill(node, row);
  node.bTriggered = true;
  node.wnLastTrigger = unsigned(now);
}

void BattleBuffCtrl::_doTriggerBuffOrSkill(const BuffNode& node, const Row& row) {
  const tagSTblBattleStrEvent& event = row.StrEvent;
  if (event.Type == 2 && node.bPassive)
    DoTriggerPassiveBuff(node.wnTargetId, event.ID, event.Level, node.bBindPair);
  else if (event.Type == 2)
    DoTriggerBuff(0, node.wnTargetId, event.ID, event.Level, node.wnSourceId, node.bBindPair);
  if (event.Type != 1) return;
  const std::vector<std::string> pair{"20", "21"}, middle{"0"};
  Core().ActiveSkill()->DoUseSkill(nullptr, node.wnTargetId, -1, event.ID, event.Level,
                                   node.bBindPair ? pair : middle, {}, node.wnSourceId);
}

// --- Messages ---

void BattleBuffCtrl::DoSendBuffMsg(const BuffRESMsg& message) {
  const auto it = m_mapMessage.find(message.wnTargetId);
  if (it == m_mapMessage.end()) {
    if (!Core().FindObject(message.wnTargetId)) return;
    Core().HoldObject(message.wnTargetId);
    m_mapMessage[message.wnTargetId] = message;
  } else if (it->second.byKind == BuffRESMsg::kCrazy && message.byKind != BuffRESMsg::kCrazy) {
    it->second.byKind = BuffRESMsg::kDead;
  }
}

void BattleBuffCtrl::_doClearRESMsgQ() {
  const auto messages = std::exchange(m_mapMessage, {});
  for (const auto& [holder, message] : messages) Core().DoPutEnemyNode(holder);
}
