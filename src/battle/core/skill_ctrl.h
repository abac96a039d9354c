#pragma once
#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "battle/barrage/port.h"
#include "battle/barrage/random.h"
#include "tables/battle_tables.h"

class CoreEnemy;
class CoreEntity;

inline constexpr unsigned kNoObject = ~0u;

struct SkillRESMsg {  // one hit of a skill
  unsigned wnSourceId = 0, wnTargetId = 0, wnSkillDynamicId = 0;
  float fDamage = 0;  // taken
  int nValue = 0;     // planned
  unsigned wnTag = 0;
  float fPosX = 0, fPosY = 0;
};
using SkillResults = std::map<unsigned, std::vector<SkillRESMsg>>;  // by target, in order

struct SkillNode {  // a running skill
  unsigned wnDynamicId = 0;
  unsigned short wnSkillId = 0;
  unsigned char byLevel = 0;
  USESKILLData oUseData;
  unsigned wnOwnerId = 0, wnSecondId = kNoObject;  // the latter gets the credit, if there is one
  bool bCasting = true, bStop = false, bReleaseReady = true;
  float fLastSettle = 0;
  unsigned wnBreakDamage = 0;
  std::vector<unsigned> vecEffectIdx;  // one for each bind
  unsigned wnStartTime = 0, wnOverrun = 0;
  std::vector<std::string> vecBind;
  unsigned wnOwnerObj = 0;  // the bullet-engine object that it was used from; 0: none
};

class BattleSkillCtrl {
 public:
  // Levels are searched in the table's order; null when there is no such row.
  static const CTblBattleSkill::CItem* GetItem(unsigned short skill, unsigned char level) {
    return g_oTblBattleSkill.Get(skill, level);
  }
  static float GetResultScale(unsigned short attr, unsigned short skill, unsigned char level);
  static float GetResultValue(unsigned short attr, unsigned short skill, unsigned char level);
  static std::string GetBulletID(unsigned short skill, unsigned char level);

  // Answers the new dynamic id. Action from 1; 0 or -1: none. Second id kNoObject: none.
  unsigned DoUseSkill(BarrageObj* owner, unsigned ownerId, int action, unsigned short skill,
                      unsigned short level, std::vector<std::string> binds, USESKILLData data = {},
                      unsigned secondId = kNoObject);
  void DoUseRuneSkill(unsigned short skill, unsigned char level);
  void DoUsePassivitySKill(unsigned ownerId, unsigned short skill, unsigned char level);
  void DoStopSkill(unsigned dynamicId);

  void update();
  void SendRESMsg(const SkillRESMsg& message);
  void ClearRESMsgQ();
  const SkillResults& GetResults() const { return m_mapResult; }

  unsigned FindOwner(unsigned dynamicId, bool second) const;  // 0: no such skill
  bool GetRealBindPosition(BarrageObj* script, unsigned dynamicId, const std::string& bind,
                           BS_Vec2& out) const;
  bool DoQuerySkill(unsigned dynamicId, unsigned short& skill, unsigned char& level) const;
  unsigned short GetSkillIDByDynamicID(unsigned dynamicId) const;  // 0: none
  const SkillNode* FindNode(unsigned dynamicId) const;

  std::set<unsigned short> m_setLiveBullet;  // skills with bullets in flight, refilled each frame

 private:
  using Row = CTblBattleSkill::CItem;
  struct Owner {  // of a running skill
    CoreObject* object = nullptr;
    int kind = kNoCore;  // where it stands
  };
  static Owner OwnerOf(const SkillNode& node);
  void StartAction(SkillNode& node, CoreEnemy* enemy, int action);
  void AllowRelease(unsigned ownerId, unsigned dynamicId);
  void _doTraverseSkillNode();
  void EndNode(const SkillNode& node);
  void StepNode(SkillNode& node);
  void StepActive(SkillNode& node, const Row& row, const Owner& owner);
  void Release(SkillNode& node, const Row& row, const Owner& owner);

  // skill_release.cpp
  void _doMountSolutionForBullet(const SkillNode& node, const Row& row, CoreObject* owner);
  void _doMountLazerSkill(SkillNode& node, const Row& row, CoreObject* owner);
  void ShowBeams(unsigned dynamicId);
  void _doSettleForLazerSkill(SkillNode& node, const Row& row, CoreObject* owner, bool settle);
  void Settle(SkillNode& node, const Row& row, const Owner& owner);
  void _doSettleForEnemy(SkillNode& node, const Row& row, const Owner& owner);
  void _doSettleForPartner(SkillNode& node, const Row& row, const Owner& owner);
  void _doSettleForSelf(SkillNode& node, CoreObject* owner);

  // skill_triggers.cpp
  void _doTryReplaceLaser(unsigned ownerId, const Row& row);
  void _doTriggerSkillOnRelease(const SkillNode& node, const Row& row, CoreObject* owner);
  void _doTriggerSkillOnHit();
  void TriggerOnHit(const SkillRESMsg& result);
  void _doCheckBreakSinging();
  bool IsBroken(SkillNode& node, const Row& row);

  std::map<unsigned, SkillNode> m_mapNode;
  SkillResults m_mapResult;
  float m_fClock = 0;
  unsigned m_nNextId = 1;
  std::set<unsigned short> m_setUnknown;  // skills that the table lacks, logged once
};

// The effects of a skill on its owner. Without a fire effect `done` is called at once.
unsigned _skillPath(CoreEntity* owner, const SkillNode& node, const CTblBattleSkill::CItem& row,
                    const std::string& bind);
void _skillFire(CoreEntity* owner, const SkillNode& node, const CTblBattleSkill::CItem& row,
                const std::function<void()>& done);
// Where a skill starts that doesn't start at its owner: "x,y", or "-1,x,y" from the hero. False: at its
// owner.
bool _getFirePosition(const std::string& text, BS_Vec2& out);
inline bool Succeeds(unsigned chance) { return RandValue(10000) + 1 <= chance; }  // in ten-thousandths
