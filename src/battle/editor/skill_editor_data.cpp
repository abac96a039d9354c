/*
 * Keeps what the skill editor's windows set up, and answers the battle's questions from it: the
 * role, the skills to try and the objects on trial. A question about a skill that isn't on the
 * list gets a neutral answer. The windows are made through EditorWnd::Show and stay in this
 * singleton's handles until ResetSkillEditorData drops them.
 */
#include "battle/editor/skill_editor_data.h"

#include <algorithm>

#include "battle/core/core_object.h"
#include "battle/core_manager.h"
#include "battle/editor/formation_editor_data.h"
#include "battle/editor/pickers.h"
#include "battle/editor/skill_root_wnd.h"

SkillEditorData* SkillEditorData::GetInstance() {
  static SkillEditorData data;
  return &data;
}

bool IsEditingBattle() {
  return SkillEditorData::GetInstance()->getEnable() || FormationEditorData::GetInstance()->getEnable();
}

// The role, the AI switch and the initial action stay as well. With the handles emptied, the next
// showing makes new windows.
void SkillEditorData::ResetSkillEditorData() {
  m_nMember = m_nMonster = 0;
  m_nHeroId = m_nMonsterId = 0;
  m_bMove = m_bPlay = false;
  m_oRootWnd = m_oBindWnd = m_oActionWnd = m_oBulletWnd = {};
}

// --- What the battle asks ---

bool SkillEditorData::GetArgValueByName(const std::string& key, float& value) const {
  return GetRootWnd() && GetRootWnd()->GetArgValueByName(key, value);
}

// With two entries of one number the first wins; bare patterns all go under skill 1. The pointer
// holds until the list changes.
const STConfigSkill* SkillEditorData::Find(uint16_t skill) const {
  const auto found = std::ranges::find(m_oVecSkill, skill, &STConfigSkill::m_nSkill);
  return found == m_oVecSkill.end() ? nullptr : &*found;
}

std::string SkillEditorData::GetBulletBySkillID(uint16_t skill) const {
  return Find(skill) ? Find(skill)->m_strBullet : std::string();
}

float SkillEditorData::GetBulletScaleBySkillID(uint16_t skill) const {
  return Find(skill) ? Find(skill)->m_fBulletScale : 1;
}

// --- What its windows ask ---

const char* SkillEditorData::GetDefaultBind() const {
  return m_eRole == kRoleMonster ? "0" : "bangdian_zhanji_shouji_1";
}

void SkillEditorData::SetInterval(size_t skill, int ms) {
  // The list can be shorter than the row of sliders, as after a try that was refused halfway, so
  // an index beyond it is ignored.
  if (skill < m_oVecSkill.size()) m_oVecSkill[skill].m_nIntervalMs = ms;
}

// Objects are remembered by number and looked up at each use, so no pointer to a removed one is
// held; 0 stands for none.
static CoreObject* objectOf(unsigned id) { return id ? CoreManager::GetInstance()->FindObject(id) : nullptr; }
CoreObject* SkillEditorData::getCOHero() const { return objectOf(m_nHeroId); }
CoreObject* SkillEditorData::getCOMonster() const { return objectOf(m_nMonsterId); }
void SkillEditorData::setCOHero(const CoreObject* hero) { m_nHeroId = hero ? hero->m_nId : 0; }
void SkillEditorData::setCOMonster(const CoreObject* monster) { m_nMonsterId = monster ? monster->m_nId : 0; }

SERootWnd* SkillEditorData::GetRootWnd() const { return m_oRootWnd.As<SERootWnd>(); }
void SkillEditorData::ShowSERootWnd(bool show) { EditorWnd::Show<SERootWnd>(m_oRootWnd, show); }
void SkillEditorData::ShowSEBindWnd(bool show) { EditorWnd::Show<SEBindWnd>(m_oBindWnd, show); }
void SkillEditorData::ShowSEActionWnd(bool show) { EditorWnd::Show<SEActionWnd>(m_oActionWnd, show); }
void SkillEditorData::ShowSEBulletWnd(bool show) { EditorWnd::Show<SEBulletWnd>(m_oBulletWnd, show); }
