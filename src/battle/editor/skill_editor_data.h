#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "base/ui.h"

class CoreObject;
class SERootWnd;

struct STConfigSkill {  // one that the editor tries out
  uint16_t m_nSkill = 0;
  uint16_t m_nPattern = 0;  // runs in place of skill 1's own
  std::string m_strBullet;  // empty: the skill's own
  float m_fBulletScale = 1;
  std::vector<std::string> m_oVecBind;
  int m_nIntervalMs = 0;
  int8_t m_nAction = -1;  // of the monster's, from 1
};

enum EConfigRole { kRoleNone = 0, kRoleMember = 1, kRoleMonster = 2 };

// What the pickers choose for one skill.
struct SEChoice {
  std::vector<std::string> m_oVecBind;
  std::string m_strBullet;
  int8_t m_nAction = 0;
};

// The designers' skill editor. While it is off, every question gets the answer that changes nothing.
class SkillEditorData {
 public:
  static SkillEditorData* GetInstance();
  void ResetSkillEditorData();  // the switch and the skills stay

  bool GetArgValueByName(const std::string& key, float& value) const;  // true: with the value
  std::string GetBulletBySkillID(uint16_t skill) const;
  float GetBulletScaleBySkillID(uint16_t skill) const;
  bool NeedPlay() { return std::exchange(m_bPlay, false); }  // once for each time that the skills are tried
  const char* GetDefaultBind() const;

  // Each is made on the battle's display when it is first asked for.
  void ShowSERootWnd(bool show);
  void ShowSEBindWnd(bool show);
  void ShowSEActionWnd(bool show);
  void ShowSEBulletWnd(bool show);
  SERootWnd* GetRootWnd() const;

  bool getEnable() const { return m_bEnable; }
  void setEnable(bool on) { m_bEnable = on; }
  const std::vector<STConfigSkill>& getConfigSkill() const { return m_oVecSkill; }
  void setConfigSkill(const std::vector<STConfigSkill>& skills) { m_oVecSkill = skills; }
  void AddConfigSkill(const STConfigSkill& skill) { m_oVecSkill.push_back(skill); }
  void ClearConfigSkill() { m_oVecSkill.clear(); }
  void SetInterval(size_t skill, int ms);
  EConfigRole getRole() const { return m_eRole; }
  void setRole(EConfigRole role) { m_eRole = role; }
  uint16_t getMemberID() const { return m_nMember; }
  void setMemberID(uint16_t plane) { m_nMember = plane; }
  uint16_t getMonsterID() const { return m_nMonster; }
  void setMonsterID(uint16_t monster) { m_nMonster = monster; }
  std::string getInitAction() const { return m_strInitAction; }  // of the target; empty: none
  void setInitAction(std::string action) { m_strInitAction = std::move(action); }
  bool getMove() const { return m_bMove; }
  void setMove(bool move) { m_bMove = move; }
  bool getAI() const { return m_bAI; }  // hero and monsters behave as in play
  void setAI(bool on) { m_bAI = on; }
  bool getPlay() const { return m_bPlay; }
  void setPlay(bool play) { m_bPlay = play; }
  CoreObject* getCOHero() const;  // null once it has left the battle
  void setCOHero(const CoreObject* hero);
  CoreObject* getCOMonster() const;
  void setCOMonster(const CoreObject* monster);

  // Of the row whose picker was opened last; the row may go meanwhile.
  std::shared_ptr<SEChoice> m_poEdited = std::make_shared<SEChoice>();

 private:
  const STConfigSkill* Find(uint16_t skill) const;

  bool m_bEnable = false, m_bMove = false, m_bAI = false, m_bPlay = false;
  EConfigRole m_eRole = kRoleNone;
  uint16_t m_nMember = 0, m_nMonster = 0;
  unsigned m_nHeroId = 0, m_nMonsterId = 0;
  std::string m_strInitAction;
  std::vector<STConfigSkill> m_oVecSkill;
  Ui m_oRootWnd, m_oBindWnd, m_oActionWnd, m_oBulletWnd;
};
inline SkillEditorData& SkillEditor() { return *SkillEditorData::GetInstance(); }

bool IsEditingBattle();  // in this editor or that of formations
