#pragma once
#include <string>
#include <utility>

#include "base/ui.h"

// The designers' formation editor: it sends groups and single monsters onto an empty field.
class FormationEditorData {
 public:
  static FormationEditorData* GetInstance();
  void ResetFormationEditorData();  // switches it off, too
  void ShowFERootWnd(bool show);

  bool getEnable() const { return m_bEnable; }
  void setEnable(bool on) { m_bEnable = on; }
  std::string getGroupDef() const { return m_strGroupDef; }  // as maps write groups
  void setGroupDef(std::string group) { m_strGroupDef = std::move(group); }

 private:
  bool m_bEnable = false;
  std::string m_strGroupDef;
  Ui m_oRootWnd;
};
