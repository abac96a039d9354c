#pragma once
#include <map>

#include "battle/core/skill_ctrl.h"

struct BuffRESMsg {
  enum Kind : unsigned char { kSettled = 0, kCrazy = 1, kDead = 2 };
  unsigned wnTargetId = 0;
  unsigned char byKind = kSettled;
  int nTaken = 0, nValue = 0;
};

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
  void update(const SkillResults& results);
  void DoSendBuffMsg(const BuffRESMsg& message);
  bool DoQueryBuff(unsigned dynamicId, unsigned short& buff, unsigned char& level) const;
};
