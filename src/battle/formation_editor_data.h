#pragma once
#include <string>

// The designers' formation editor. It is closed.
class FormationEditorData {
 public:
  static FormationEditorData* GetInstance();
  bool getEnable() const { return false; }
  std::string getGroupDef() const { return {}; }  // as maps write groups
  void ResetFormationEditorData() {}
};
