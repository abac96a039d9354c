/*
 * Fills the skill editor's choosing windows and writes what was ticked into the SEChoice that
 * m_poEdited points to. The base class rebuilds the list at each showing through the subclass's
 * UpdateList, and on confirming it hands the ticked values to the subclass's Confirm. Cancelling
 * closes the window and leaves the choice as it was. The opener has to set m_poEdited before the
 * showing, because filling the list already reads it.
 */
#include "battle/editor/pickers.h"

#include <algorithm>

#include "base/text.h"
#include "battle/core/monster_ctrl.h"
#include "battle/core_manager.h"
#include "battle/editor/skill_editor_data.h"
#include "battle/editor/skill_root_wnd.h"
#include "tables/battle_tables.h"

// Looked up at each use, since m_poEdited moves to another row's choice when a picker is opened
// for it.
static SEChoice& Edited() { return *SkillEditor().m_poEdited; }

void SEPickerWnd::InitWnd(void*) {
  LoadJsonFile(m_oNames.layout);
  m_oList.Init(m_oRoot[m_oNames.list], m_oNames.row);
  m_oRoot["Button_Tips_Confirm"].Tap(this, &SEPickerWnd::OnConfirm);
  m_oRoot["Button_Tips_Cancel"].Tap([this] { setEnabled(false); });
}

void SEPickerWnd::UpdateWnd() {
  EditorWnd::UpdateWnd();
  // The rows, boxes and values are filled together by AddItem, so they must be emptied together,
  // too.
  m_oList.Clear();
  m_oVecBox.clear();
  m_oVecValue.clear();
  UpdateList();
}

Ui SEPickerWnd::AddItem(const std::string& value, const std::string& label, bool selected) {
  const Ui row = m_oList.Add();
  // The box and its value get the same index, by which OnConfirm pairs them.
  m_oVecBox.push_back(row[m_oNames.box].Select(selected).Touchable());
  m_oVecBox.back()[m_oNames.label].Text(label);
  m_oVecValue.push_back(value);
  return row;
}

void SEPickerWnd::OnConfirm() {
  std::vector<std::string> chosen;
  for (size_t i = 0; i < m_oVecBox.size(); ++i) {
    if (m_oVecBox[i].IsSelected()) chosen.push_back(m_oVecValue[i]);
  }
  Confirm(chosen);
  setEnabled(false);
}

// --- Where it is fired from ---

void SEBindWnd::UpdateList() {
  const auto add = [this](const std::string& bind, const std::string& label) {
    AddItem(bind, label, std::ranges::count(Edited().m_oVecBind, bind) > 0);
  };
  if (SkillEditor().getRole() == kRoleMonster) {
    // Places 0 to 4 take the labels 1000021 to 1000025; the bones that follow are listed under
    // their own names.
    for (uint32_t place = 0; place < 5; ++place) add(std::to_string(place), GetStr(1000021 + place));
    for (const std::string& bone : CoreEnemyFactory::GetBindNames(SkillEditor().getMonsterID(), 1))
      add(bone, bone);
  } else {
    add(SkillEditor().GetDefaultBind(), GetStr(1000021));
    add("20", GetStr(1000026));
    add("21", GetStr(1000027));
  }
}

void SEBindWnd::Confirm(const std::vector<std::string>& chosen) {
  Edited().m_oVecBind = chosen;
  // A skill keeps at least one bind: with nothing ticked it falls back to the role's default.
  if (chosen.empty()) Edited().m_oVecBind = {SkillEditor().GetDefaultBind()};
}

// --- What the monster plays ---

void SEActionWnd::UpdateList() {
  std::vector<std::string> labels = BattleMonsterCtrl::GetSkillAction(SkillEditor().getMonsterID(), 1);
  // Taking index 0 for "none" makes the monster's actions count from 1, as m_nAction does.
  labels.insert(labels.begin(), GetStr(1000018));  // none
  for (int index = 0; index < std::ssize(labels); ++index) {
    AddItem(std::to_string(index), labels[size_t(index)], index == Edited().m_nAction);
  }
  Exclude(m_oVecBox);
}

void SEActionWnd::Confirm(const std::vector<std::string>& chosen) {
  // "3" becomes 3, while "0" and an empty choice become -1, for no action. The test for empty
  // comes first because chosen[0] must exist.
  Edited().m_nAction = int8_t(chosen.empty() || chosen[0] == "0" ? -1 : std::stoi(chosen[0]));
}

// --- The bullet ---

void SEBulletWnd::UpdateList() {
  ShowBulletModel("");
  for (const auto& bullet : g_oTblBattleBlt.Rows()) {
    const std::string id = std::to_string(bullet.BulletID), model = bullet.Model;
    const size_t slash = model.rfind('/');
    // The model "a/b/c" is shown as "/c"; a name without a slash is shown whole.
    const Ui row = AddItem(id, Format("ID:%s, :%s", id, model.substr(slash == model.npos ? 0 : slash)),
                           id == Edited().m_strBullet);
    row["Button_Preview"].Tap([this, model] { ShowBulletModel(model); });
  }
  Exclude(m_oVecBox);
}

void SEBulletWnd::ShowBulletModel(const std::string& model) {
  // The old preview goes first, so an empty model simply clears the display.
  if (m_oPreview) m_oPreview.Get()->remove();
  const auto node =
      model.empty() ? nullptr : CoreManager::GetInstance()->DoCreateModel(model, true, false, nullptr);
  m_oPreview = node.get();
  if (!node) return;
  node->setPosition(40, 60);
  add(node, 100);
}

void SEBulletWnd::Confirm(const std::vector<std::string>& chosen) {
  if (!chosen.empty()) Edited().m_strBullet = chosen[0];
  // ReadSkill takes the bullet from the row's text field and not from the choice, so the root
  // window has to copy it there.
  if (SERootWnd* const root = SkillEditor().GetRootWnd()) root->UpdateBulletID();
}
