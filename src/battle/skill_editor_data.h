#pragma once
#include <string>

// The designers' skill editor. It is closed, and every question gets the answer that changes nothing.
class SkillEditorData {
 public:
  static SkillEditorData* GetInstance();
  bool getEnable() const { return false; }
  bool getAI() const { return false; }  // monsters behave as in play
  float GetBulletScaleBySkillID(unsigned short) const { return 1; }
  bool GetArgValueByName(const std::string&, float&) const { return false; }  // true: with the value
  void ResetSkillEditorData() {}
};
