#include "battle/core/buff_ctrl.h"

float BattleBuffCtrl::GetResultScale(unsigned short, unsigned char) { return {}; }
float BattleBuffCtrl::GetResultValue(unsigned short, unsigned char) { return {}; }
unsigned BattleBuffCtrl::DoTriggerBuff(unsigned char, unsigned, unsigned short, unsigned char, unsigned,
                                       bool) {
  return {};
}
void BattleBuffCtrl::update(const SkillResults&) {}
void BattleBuffCtrl::DoSendBuffMsg(const BuffRESMsg&) {}
bool BattleBuffCtrl::DoQueryBuff(unsigned, unsigned short&, unsigned char&) const { return {}; }
