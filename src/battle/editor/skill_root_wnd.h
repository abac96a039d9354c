#pragma once
#include <map>
#include <memory>
#include <optional>

#include "battle/editor/editor_wnd.h"
#include "battle/editor/skill_editor_data.h"

// The skill editor: who is tried, with which skills, and the sliders that tune the patterns.
class SERootWnd : public EditorWnd {
 public:
  void InitWnd(void*) override;
  bool GetArgValueByName(const std::string& key, float& value) const;
  bool ApplyRole();  // false: the designer is told what is wrong
  void UpdateBulletID();

 private:
  void BindCheckBoxes();
  bool IsMonster() const { return m_oMonster.IsSelected(); }
  bool ApplyMonster(const std::string& typed);
  bool ApplyMember(const std::string& typed);

  void AddSkillRow();
  SEChoice& ChoiceOf(const Ui& row) { return *m_mapChoice.at(row.Get()); }
  void OpenPicker(const Ui& row, void (SkillEditorData::*show)(bool));
  static void UpdateBulletScaleValue(const Ui& row);
  std::optional<STConfigSkill> ReadSkill(const Ui& row);
  void EnableBtnHandler();
  void Spawn();

  void ShowTab(bool coolDowns);
  void ToggleLowerPanel();
  void SlideUpperPanel();
  void UpdateSkillCDPanel();
  void UpdateSkillCDValue(size_t index);
  void AddArgRow();
  static void UpdateArgValue(const Ui& row);
  void Quit();

  Ui m_oTop, m_oBottom, m_oUnit, m_oMonster, m_oArgPanel, m_oCoolDownPanel;
  List m_oSkills, m_oCoolDowns, m_oArgs;
  std::map<const engine::Node*, std::shared_ptr<SEChoice>> m_mapChoice;  // by the skill's row
  std::optional<engine::Vec2> m_oMonsterPlace;
  bool m_bSlidOut = false;
};
