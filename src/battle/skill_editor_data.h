#pragma once
#include <string>
#include <vector>

struct STConfigSkill {  // one that the editor tries out
  unsigned m_nSkill = 0;
  std::string m_strName;
  int m_nPattern = 0;
  std::vector<std::string> m_oVecBind;
  unsigned m_nIntervalMs = 0;
  unsigned char m_nFlag = 0;
};

// The designers' skill editor. It is closed, and every question gets the answer that changes nothing.
class SkillEditorData {
 public:
  static SkillEditorData* GetInstance();
  bool getEnable() const { return false; }
  bool getAI() const { return false; }  // monsters behave as in play
  bool getMove() const { return false; }
  std::string getInitAction() const { return {}; }  // of the target; empty: none
  bool NeedPlay() { return false; }                 // once for each time that the skills are tried
  const std::vector<STConfigSkill>& getConfigSkill() const { return m_oVecSkill; }
  std::string GetBulletBySkillID(unsigned short) const { return {}; }
  float GetBulletScaleBySkillID(unsigned short) const { return 1; }
  bool GetArgValueByName(const std::string&, float&) const { return false; }  // true: with the value
  void ResetSkillEditorData() {}

 private:
  std::vector<STConfigSkill> m_oVecSkill;
};
