#pragma once

// The designers' formation editor. It is closed.
class FormationEditorData {
 public:
  static FormationEditorData* GetInstance();
  bool getEnable() const { return false; }
  void ResetFormationEditorData() {}
};
