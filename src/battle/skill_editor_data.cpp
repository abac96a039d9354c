#include "battle/skill_editor_data.h"

SkillEditorData* SkillEditorData::GetInstance() {
  static SkillEditorData data;
  return &data;
}
