/*
 * Decides once a frame which events of the current loop happen. _checkExpressions walks the kinds
 * of event in order, and each check evaluates its conditions against kills, distance, variables,
 * finished stories and the host's answers. What fires either changes the stage's own state, such
 * as speed, scale, variables and track flags, or is passed to the host to be shown. Most
 * conditions are erased from the loop's data when they fire, which is what keeps an event from
 * repeating; the extra tracks use flags instead.
 */
#include <algorithm>
#include <limits>

#include "battle/scenario/stage.h"

static int Frames(int seconds) {
  // Multiplied in 64 bits and then clamped: 36,000,000 seconds would be 2,160,000,000 frames, more
  // than an int holds. Anything negative becomes -1, which the countdowns here treat as no time
  // limit or as never.
  return int(std::clamp<int64_t>(int64_t(seconds) * 60, -1, std::numeric_limits<int>::max()));
}

// A variable never set reads as 0, so a condition that asks for 0 holds from the start.
int Stage::GetSceneVar(const std::string& name) const {
  const auto found = m_mapVar.find(name);
  return found == m_mapVar.end() ? 0 : found->second;
}

// --- Conditions ---

bool Stage::_doCalculateExpression__(const LGCondition& condition) {
  const BattleMapContext& c = m_oContext;
  // Widened so that the unsigned count is compared as a signed value.
  const auto killed = [&](int track) { return int64_t(c.m_nGroupsKilled[track]) >= condition.number; };
  switch (condition.kind) {
    case LGCondition::Kill: {
      const auto kills = c.m_mapKill.find(condition.tag);
      return (kills == c.m_mapKill.end() ? 0 : kills->second) >= condition.number;
    }
    case LGCondition::Groups: return killed(0);
    case LGCondition::GroupsExtra: return killed(1);
    case LGCondition::GroupsExtra2: return killed(2);
    case LGCondition::GroupsExtra3: return killed(3);
    case LGCondition::Position: return c.m_fDistance >= condition.distance;
    // Number 3 reads "var3"; a timer must write a name of this form to be noticed here.
    case LGCondition::Var: return GetSceneVar("var" + std::to_string(condition.number)) == condition.value;
    case LGCondition::StoryDone: return m_setStoryDone.contains(uint16_t(condition.number));
    // When the host answers -1, neither this condition nor its opposite holds.
    case LGCondition::InBossRoom: return m_oHost.IsInBossRoom() == 1;
    case LGCondition::OutOfBossRoom: return m_oHost.IsInBossRoom() == 0;
    case LGCondition::HardTriggered: return m_oHost.IsHardTriggered();
  }
  return false;
}

bool Stage::_doCalculateExpression(const LGExpression& expression) {
  // An empty expression never holds. Fires relies on this: clearing a condition retires it.
  if (expression.empty()) return false;
  bool holds = _doCalculateExpression__(expression.conditions[0]);
  // Strictly left to right, without precedence: true Or false And false is (true Or false) And
  // false, hence false. Operator i - 1 joins condition i to the result so far, and a missing one
  // counts as And.
  for (size_t i = 1; i < expression.conditions.size(); ++i) {
    const bool next = _doCalculateExpression__(expression.conditions[i]);
    const bool either = i <= expression.operators.size() && expression.operators[i - 1] == CalculateType::Or;
    holds = either ? holds || next : holds && next;
  }
  return holds;
}

// Events happen once: their condition is used up.
bool Stage::Fires(LGExpression& condition) {
  if (!_doCalculateExpression(condition)) return false;
  condition = {};
  return true;
}

// --- The events of the current loop, in a fixed order ---

void Stage::_checkExpressions() {
  // The order shows in the timers: a variable they set is seen this frame by the extra tracks,
  // stories and pets, but by the checks before them only in the next.
  _checkLoopBreak();
  _checkSpeedChange();
  _checkScaleChange();
  _checkCanUseSkill();
  _checkHint();
  _checkSceneEff();
  _checkGamePass();
  _checkTimer();
  for (int track = 1; track <= 3; ++track) _checkGroupExtra(track);
  _checkStoryDoneEvent();
  _checkSummonPet();
}

void Stage::_checkLoopBreak() {
  if (m_bLoopChange) return;  // this loop is over: the break would end the next one
  if (Fires(Loop().breakCondition)) m_oContext.m_bLoopBreak = true;
}

void Stage::_checkSpeedChange() {
  // Clamped before the cast, since turning a negative or too large float into an unsigned is
  // undefined.
  for (ChangeSpeedDef& change : Loop().changeSpeeds)
    if (Fires(change.condition))
      SetSpeed(change.targetSpeed, unsigned(std::clamp(change.duration, 0.f, 1e9f)), false);
}

void Stage::_checkScaleChange() {
  for (ChangeScaleDef& change : Loop().changeScales)
    if (Fires(change.condition)) SetScale(change.targetScale, unsigned(std::max(change.duration, 0)));
}

void Stage::_checkCanUseSkill() {
  for (UseSkillDef& change : Loop().useSkills)
    if (Fires(change.condition)) m_oHost.AllowSkills(change.can != 0);
}

void Stage::_checkHint() {
  BattleMapContext& c = m_oContext;
  // Cleared before the list is walked, so a waiting hint can follow in the same frame. A count of
  // 3 lasts until the third check.
  if (c.m_poHint && c.m_nHintFrames-- <= 1) c.ClearHint();
  for (HintDef& hint : Loop().hints)
    if (!c.m_poHint && Fires(hint.condition)) m_oHost.ShowHint(hint);
}

void Stage::_checkSceneEff() {
  for (SceneEffDef& effect : Loop().sceneEffs)
    if (!effect.finished) StepEffect(effect);
}

void Stage::StepEffect(SceneEffDef& effect) {
  // Seconds become frames once, at the start. This same call already counts one off, so one second
  // ends on the 60th call; without a positive duration only the end condition stops the effect.
  if (Fires(effect.beginCondition)) {
    effect.effect = m_oHost.PlayEffect(effect.layer, effect.effectName);
    if (effect.duration > 0) effect.duration = Frames(effect.duration);
  }
  if (effect.effect == 0) return;
  const bool ends = Fires(effect.endCondition) || (effect.duration > 0 && --effect.duration == 0);
  if (ends && m_oHost.StopEffect(effect.effect)) effect.finished = 1;
}

void Stage::_checkGamePass() {
  // Fires isn't used here because the condition may be spent only if the host accepts the win.
  if (_doCalculateExpression(Loop().gamePass) && m_oHost.Pass()) Loop().gamePass = {};
}

void Stage::_checkTimer() {
  for (TimerDef& timer : Loop().timers) {
    // The arming call counts nothing off: 2 seconds become 120, and the variable is set on the
    // 120th call after it. A duration of 0 or less never runs out.
    if (timer.armed) {
      if (timer.duration > 0 && --timer.duration == 0) {
        m_mapVar[timer.varName] = timer.varValue;
        timer.armed = 0;
      }
    } else if (Fires(timer.condition)) {
      timer.duration = Frames(timer.duration);
      timer.armed = 1;
    }
  }
}

// A track goes from idle to active to ended and never back within these checks. The end is first
// tested in the call after the start.
void Stage::_checkGroupExtra(int track) {
  BattleMapContext& c = m_oContext;
  const LoopGroupExtraDef& extra = Loop().extra(track);
  if (c.m_bEnded[track] || extra.groups.empty()) return;
  if (!c.m_bActive[track])
    c.m_bActive[track] = _doCalculateExpression(extra.beginCondition);
  else if (_doCalculateExpression(extra.endCondition)) {
    c.m_bActive[track] = false;
    c.m_bEnded[track] = true;
  }
}

void Stage::_checkStoryDoneEvent() {
  // The running story is tested first, so a second one keeps its condition and begins later.
  for (StoryEventDef& story : Loop().stories)
    if (!m_oHost.IsStoryRunning() && Fires(story.condition)) m_oHost.BeginStory(story.storyId);
}

void Stage::_checkSummonPet() {
  for (SummonPetDef& pet : Loop().summonPets) {
    if (!pet.summoned && Fires(pet.beginCondition)) {
      m_oHost.BeginPet(pet);
      // Other pets are begun but not marked, so their end condition is never looked at.
      pet.summoned = pet.memberId0 == 6000;
    } else if (pet.summoned && Fires(pet.endCondition)) {
      m_oHost.EndPet();
    }
  }
}
