#pragma once
#include <map>
#include <string>

#include "battle/core/skill_ctrl.h"

struct BuffRESMsg {
  enum Kind : unsigned char { kSettled = 0, kCrazy = 1, kDead = 2 };
  unsigned wnTargetId = 0;
  unsigned char byKind = kSettled;
  int nTaken = 0, nValue = 0;
};

struct BuffNode {  // a running buff
  unsigned short wnBuffId = 0;
  unsigned char byLevel = 0;
  unsigned wnTargetId = 0, wnSourceId = kNoObject;
  unsigned wnEffectIdx = kNoObject;
  unsigned wnStartTime = 0, wnLastSettle = 0, wnLastTrigger = 0;
  bool bEnd = false, bStarted = false, bTriggered = false;
  int nStartLife = 0;
  unsigned wHitCount = 0;
  int64_t nDamageSum = 0;
  bool bBindPair = false;    // what it fires starts from both sides
  unsigned char bySlot = 0;  // of the hero's skill that gave it
  bool bPassive = false;     // a passive or rune skill did, or another buff of one
};

// Buffs of all entities. Their time is the bullet engine's.
class BattleBuffCtrl {
 public:
  static const CTblBattleBuff::CItem* GetItem(unsigned short buff, unsigned char level) {
    return g_oTblBattleBuff.Get(buff, level);
  }
  static float GetResultScale(unsigned short buff, unsigned char level);
  static float GetResultValue(unsigned short buff, unsigned char level);

  // Answers the new dynamic id; 0 when the holder refuses the buff. Slot: the hero's skill that gave it.
  unsigned DoTriggerBuff(unsigned char slot, unsigned holderId, unsigned short buff, unsigned char level,
                         unsigned sourceId = kNoObject, bool bindPair = false);
  void DoTriggerPassiveBuff(unsigned holderId, unsigned short buff, unsigned char level, bool bindPair);
  void update(const SkillResults& results);
  void DoSendBuffMsg(const BuffRESMsg& message);
  bool DoQueryBuff(unsigned dynamicId, unsigned short& buff, unsigned char& level) const;

 private:
  using Row = CTblBattleBuff::CItem;
  void _doTraverseBuffNode(const SkillResults& results);
  void EndBuff(unsigned id, const BuffNode& node, CoreEntity* holder);
  void StepBuff(unsigned id, BuffNode& node, CoreEntity* holder, const Row& row, const SkillResults& results);
  void Settle(unsigned id, CoreEntity* holder, const BuffNode& node);
  void _doHandleTriggerBuff(BuffNode& node, const CoreEntity& holder, const Row& row,
                            const SkillResults& results);
  bool IsTriggered(const BuffNode& node, const CoreEntity& holder, const Row& row,
                   const SkillResults& results) const;
  bool HasMessage(unsigned holderId, BuffRESMsg::Kind kind) const;
  void _doTriggerBuffOrSkill(const BuffNode& node, const Row& row);
  void _doClearRESMsgQ();

  unsigned m_nNextId = 1;
  std::map<unsigned, BuffNode> m_mapNode;       // by dynamic id
  std::map<unsigned, BuffRESMsg> m_mapMessage;  // of this frame, by holder
};

// A condition such as "4;up;5000": its kind, a word, ten-thousandths.
struct TriggerParam {
  bool flag;        // the word is "up" in kind 4, "reduce" in the others
  float threshold;  // as a share
};
TriggerParam GetTriggerParam(const std::string& condition);
bool _doHanleTriggerOnLife(TriggerParam param, int life, int limit);
bool _doHanleTriggerOnLifeChange(TriggerParam param, int startLife, int life, int limit);
