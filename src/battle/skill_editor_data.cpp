/*
 * Function-local statics give each of the two editors one instance, made at first use.
 */
#include "battle/skill_editor_data.h"

#include "battle/formation_editor_data.h"

SkillEditorData* SkillEditorData::GetInstance() {
  static SkillEditorData data;
  return &data;
}

FormationEditorData* FormationEditorData::GetInstance() {
  static FormationEditorData data;
  return &data;
}
