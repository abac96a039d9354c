#include "battle/core/skill_ctrl.h"

float BattleSkillCtrl::GetResultScale(unsigned short, unsigned short, unsigned char) { return {}; }
float BattleSkillCtrl::GetResultValue(unsigned short, unsigned short, unsigned char) { return {}; }
std::string BattleSkillCtrl::GetBulletID(unsigned short, unsigned char) { return {}; }
void BattleSkillCtrl::DoUseRuneSkill(unsigned short, unsigned char) {}
void BattleSkillCtrl::DoUsePassivitySKill(unsigned, unsigned short, unsigned char) {}
void BattleSkillCtrl::DoStopSkill(unsigned) {}
void BattleSkillCtrl::update() {}
void BattleSkillCtrl::SendRESMsg(const SkillRESMsg&) {}
void BattleSkillCtrl::ClearRESMsgQ() {}
unsigned BattleSkillCtrl::FindOwner(unsigned, bool) const { return {}; }
bool BattleSkillCtrl::GetRealBindPosition(BarrageObj*, unsigned, const std::string&, BS_Vec2&) const {
  return {};
}
bool BattleSkillCtrl::DoQuerySkill(unsigned, unsigned short&, unsigned char&) const { return {}; }
unsigned short BattleSkillCtrl::GetSkillIDByDynamicID(unsigned) const { return {}; }
const SkillNode* BattleSkillCtrl::FindNode(unsigned) const { return {}; }
unsigned BattleSkillCtrl::DoUseSkill(BarrageObj*, unsigned, int, unsigned short, unsigned short,
                                     std::vector<std::string>, USESKILLData, unsigned) {
  return m_nNextId++;
}
