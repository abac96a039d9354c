/*
 * Runs the skill editor's main window, where a designer enters a monster or member, its skills,
 * their cool-downs and named values, and tries them in battle. Playing checks the unit and then
 * each skill row, copies them into SkillEditorData, marks the last objects dead and spawns new
 * ones a second later. What the pickers choose for a row lies in m_mapChoice under that row's
 * widget, and m_poEdited shares it with the picker that is open.
 */
#include "battle/editor/skill_root_wnd.h"

#include <algorithm>
#include <cstdio>

#include "base/text.h"
#include "battle/battle_data.h"
#include "battle/core/core_object.h"
#include "battle/core/monster_ctrl.h"
#include "battle/core_manager.h"
#include "battle/editor/skill_editor_data.h"
#include "engine/action.h"
#include "engine/director.h"
#include "net/net_ctrl.h"
#include "net/packets/campaign.h"
#include "tables/battle_tables.h"
#include "tables/cells.h"
#include "tables/plane_tables.h"
#include "ui/layout_helpers.h"
#include "ui/message_wnd.h"
#include "ui/scene_manager.h"

using namespace engine;

// The monster that is pushed when a member is tried, and the skill number under which a bare
// pattern runs.
static constexpr uint16_t kTargetMonster = 50, kPatternSkill = 1;

// Returns false so that a check can report and fail in one expression.
static bool Refuse(const std::string& why) {
  MessageWnd::CenterMessage(why);
  return false;
}

static bool IsDigits(const std::string& text) {
  return !text.empty() && text.find_first_not_of("0123456789") == text.npos;
}
static uint16_t IdOf(std::string_view text) { return uint16_t(tables::toInteger(text)); }

void SERootWnd::InitWnd(void*) {
  if (!beginInit()) return;
  LoadJsonFile("Skill_Edit_Root.json");
  if (m_oRoot) {
    m_oRoot.Get()->setOpacity(100);
    m_oRoot.Get()->setCascade(false, true);
  }
  // Two buttons are named Button_Add. The second is looked for inside m_oArgPanel, whose own entry
  // therefore stands above it.
  FindWidgets({{"Panel_Skill_Top", m_oTop},
               {"Panel_Skill_Bottom", m_oBottom, Ui::Hidden},
               {"TextField_PlayerID", m_oUnit},
               {"CheckBox_Checked_Monster", m_oMonster},
               {"Button_Add", &SERootWnd::AddSkillRow},
               {"Panel_Skill_Common", m_oArgPanel},
               {"Panel_Skill_SkillCD", m_oCoolDownPanel},
               {"Button_Add", &SERootWnd::AddArgRow, Ui::In{m_oArgPanel}},
               {"Button_EditSkill", &SERootWnd::ToggleLowerPanel},
               {"Button_Play", &SERootWnd::EnableBtnHandler},
               {"Button_Tips_Cancel", &SERootWnd::Quit},
               {"Button_Bullet_Check_0", &SERootWnd::SlideUpperPanel}});
  // This just raises a flag, which NeedPlay hands out once and clears.
  m_oRoot["Button_Play_4"].Tap([] { SkillEditor().setPlay(true); });
  m_oSkills.Init(m_oRoot["ScrollView_Skill_Edit_List"], "Panel_Skill_Edit_List1");
  m_oArgs.Init(m_oArgPanel["ScrollView_Skill_Common"], "Panel_SkillCD_List1");
  m_oCoolDowns.Init(m_oCoolDownPanel["ScrollView_Skill_Common"], "Panel_SkillCD_List1");
  // ReadSkill puts the role's default in place of the binds that are emptied here.
  ReplaceTextFieldFunction(m_oUnit.Text("").As<TextField>(), guarded(this, [this](const std::string&) {
                             for (const auto& [row, choice] : m_mapChoice)
                               choice->m_oVecBind.clear();  // they were another model's
                           }));
  BindCheckBoxes();
}

void SERootWnd::BindCheckBoxes() {
  Exclude({m_oRoot["CheckBox_Checked_Player"], m_oMonster.Select()}, [this](int) {
    // Overwritten in place, so m_poEdited sees the change if it shares the choice.
    for (const auto& [row, choice] : m_mapChoice) *choice = {};
  });
  // These need no callback, because ApplyRole and ApplyMonster read the boxes when they run.
  // "Static" is what holds when neither of the other two is selected.
  Exclude({m_oRoot["CheckBox_Checked_Move"].Select(false), m_oRoot["CheckBox_Checked_Static"].Select(),
           m_oRoot["CheckBox_Checked_AI"].Select(false)});
  Exclude({m_oRoot["CheckBox_Common"], m_oRoot["CheckBox_SkillCD"]}, [this](int tab) { ShowTab(tab == 1); });
}

// --- Who is tried ---

bool SERootWnd::ApplyRole() {
  // Set before the unit is checked, so the role follows the boxes even when the unit is refused.
  SkillEditor().setRole(IsMonster() ? kRoleMonster : kRoleMember);
  if (!(IsMonster() ? ApplyMonster(TextOf(m_oUnit)) : ApplyMember(TextOf(m_oUnit)))) return false;
  SkillEditor().setAI(m_oRoot["CheckBox_Checked_AI"].IsSelected());
  return true;
}

// "60", or with its place: "60(100, 200)".
bool SERootWnd::ApplyMonster(const std::string& typed) {
  // "60(100, 200)" is split into the number "60" and the place (100, 200). Without a parenthesis
  // the whole text is the number.
  const std::string id = typed.substr(0, typed.find('('));
  // Reset first, so that an earlier place doesn't carry over to an entry without one.
  m_oMonsterPlace.reset();
  if (id.size() < typed.size()) {
    Vec2& place = m_oMonsterPlace.emplace();
    // A blank in the format matches any amount of white space, so "(100,200)" is read as well.
    std::sscanf(typed.c_str() + id.size(), "(%f, %f)", &place.x, &place.y);
  }
  if (!IsDigits(id)) return Refuse("怪物ID输入错误");
  if (!g_oTblBattleMonster.Get(IdOf(id))) return Refuse(GetStr(1000031));
  // The monster and its behaviour are stored once both checks have passed, so a refused entry
  // leaves the former ones.
  SkillEditor().setMonsterID(IdOf(id));
  SkillEditor().setMove(m_oRoot["CheckBox_Checked_Move"].IsSelected());
  const bool enters = m_oRoot["CheckBox_Checked_Initaction"].IsSelected();
  // An unticked box stores the empty text, which clears an action from an earlier try.
  SkillEditor().setInitAction(enters ? TextOf(m_oRoot["TextField_Initaction"]) : "");
  return true;
}

bool SERootWnd::ApplyMember(const std::string& typed) {
  if (!IsDigits(typed)) return Refuse("MemberID输入错误");
  if (!g_oTblMember.Get(IdOf(typed))) return Refuse("该MemberID不存在");
  SkillEditor().setMemberID(IdOf(typed));
  return true;
}

// --- Skills ---

void SERootWnd::AddSkillRow() {
  const Ui row = m_oSkills.Add();
  if (!row) return;
  // Shared, because an open picker goes on using the choice through m_poEdited even when its row
  // is deleted.
  m_mapChoice[row.Get()] = std::make_shared<SEChoice>(SEChoice{.m_oVecBind = {"0"}, .m_nAction = -1});
  ReplaceTextFieldFunction(row["TextField_Skill_Name"].As<TextField>());
  row["Button_Delete"].Tap([this, row] {
    m_mapChoice.erase(row.Get());
    m_oSkills.Remove(row);
  });
  row["Button_Bullet_Check"].Tap([this, row] { OpenPicker(row, &SkillEditorData::ShowSEBulletWnd); });
  row["Button_Confirm"].Tap([this, row] {
    // The list of binds depends on the role and the monster, so both are applied before the picker
    // opens.
    if (ApplyRole()) OpenPicker(row, &SkillEditorData::ShowSEBindWnd);
  });
  row["Button_Action"].Tap([this, row] {
    // For a member, Refuse shows its message and yields false, so the picker stays closed.
    if (ApplyRole() && (IsMonster() || Refuse(GetStr(1000030))))
      OpenPicker(row, &SkillEditorData::ShowSEActionWnd);
  });
  // With the slider at 50 this gives 50 * 200 / 100 = 100, which ReadSkill divides by 100 to a
  // scale of 1.
  row["TextField_Bullet_Max"].Text("200");
  OnChange(row["Slider_Bullet_Num"].Percent(50), [row] { UpdateBulletScaleValue(row); });
  // Called once by hand, so that the label has its number before the slider is moved.
  UpdateBulletScaleValue(row);
}

void SERootWnd::OpenPicker(const Ui& row, void (SkillEditorData::*show)(bool)) {
  // Must come before the showing, which fills the list from m_poEdited at once. Each row got its
  // entry in AddSkillRow; at() would throw without one.
  SkillEditor().m_poEdited = m_mapChoice.at(row.Get());
  (SkillEditor().*show)(true);
}

void SERootWnd::UpdateBulletScaleValue(const Ui& row) {
  // The label is also where ReadSkill finds the scale. The fraction is cut off: 33 percent of 150
  // is 49.5, shown as 49 and read as 0.49.
  row["Label_Bullet_Num"].Text(
      int64_t(Between(row["Slider_Bullet_Num"], 0, float(NumberOf(row["TextField_Bullet_Max"])))));
}

void SERootWnd::UpdateBulletID() {
  // Whatever the fields held before is replaced.
  for (const Ui& row : m_oSkills.Rows()) row["TextField_Bullet_Num"].Text(ChoiceOf(row).m_strBullet);
}

// A skill by its number, or a bare pattern: "#250".
std::optional<STConfigSkill> SERootWnd::ReadSkill(const Ui& row) {
  const std::string name = TextOf(row["TextField_Skill_Name"]);
  const bool pattern = name.starts_with('#');
  // "250" must be a row of the skill table. "#250" skips this check and becomes skill 1 with
  // pattern 250.
  if (!pattern && (!IsDigits(name) || g_oTblBattleSkill.Get(IdOf(name)).empty())) {
    // 1000032 answers a number that the table lacks, 1000033 a text that is no number.
    Refuse(GetStr(IsDigits(name) ? 1000032 : 1000033));
    return {};
  }
  SEChoice& choice = ChoiceOf(row);
  // The default goes into the choice itself, so the bind picker shows it ticked afterwards.
  if (choice.m_oVecBind.empty()) choice.m_oVecBind = {SkillEditor().GetDefaultBind()};
  return STConfigSkill{.m_nSkill = pattern ? kPatternSkill : IdOf(name),
                       .m_nPattern = pattern ? IdOf(name.substr(1)) : uint16_t{0},
                       .m_strBullet = TextOf(row["TextField_Bullet_Num"]),
                       .m_fBulletScale = DecimalOf(row["Label_Bullet_Num"]) / 100,
                       .m_oVecBind = choice.m_oVecBind,
                       .m_nAction = IsMonster() ? choice.m_nAction : int8_t{-1}};
}

void SERootWnd::EnableBtnHandler() {
  if (!ApplyRole()) return;
  // The list is built anew at each try. A refused row ends the try before the objects in battle
  // are touched.
  SkillEditor().ClearConfigSkill();
  for (const Ui& row : m_oSkills.Rows()) {
    const auto skill = ReadSkill(row);
    if (!skill) return;
    SkillEditor().AddConfigSkill(*skill);
  }
  // Comes after the skills are stored, because it writes the intervals into them by index;
  // ReadSkill leaves them at 0.
  UpdateSkillCDPanel();
  for (CoreObject* const last : {SkillEditor().getCOHero(), SkillEditor().getCOMonster()}) {
    // Null when nothing was tried yet or the object has already left.
    if (last) last->setDead(1);
  }
  SkillEditor().setCOHero(nullptr);
  SkillEditor().setCOMonster(nullptr);
  // Spawn reads the role, the monster and the AI switch when it runs, so a change made within this
  // second counts.
  after(
      1, [this] { Spawn(); }, "spawn");
}

void SERootWnd::Spawn() {
  CoreManager& core = *CoreManager::GetInstance();
  if (SkillEditor().getRole() == kRoleMember) {
    core.AddHero(0, {}, 0);
    core.PushEnemy({}, kTargetMonster, 1, LayerType::Default, 0, 0);
    return;
  }
  // A typed place counts just with the AI on, where (320, 757) stands in for a missing one.
  const Vec2 place = SkillEditor().getAI() ? m_oMonsterPlace.value_or(Vec2{320, 757}) : Vec2{};
  // Loaded ahead of the push that puts this monster into battle.
  CoreEnemyFactory::LoadResource(SkillEditor().getMonsterID(), 1);
  core.PushEnemy({place.x, place.y}, SkillEditor().getMonsterID(), 1, LayerType::Default, 0, 0);
}

// --- Panels ---

void SERootWnd::ShowTab(bool coolDowns) {
  // The boxes are set here too, because ToggleLowerPanel calls this without a tap on them.
  m_oRoot["CheckBox_Common"].Select(!coolDowns);
  m_oRoot["CheckBox_SkillCD"].Select(coolDowns);
  m_oArgPanel.Show(!coolDowns);
  m_oCoolDownPanel.Show(coolDowns);
}

void SERootWnd::ToggleLowerPanel() {
  // The second IsShown sees the new state, so a tab is picked on opening and not on closing:
  // cool-downs for a member, named values for a monster.
  if (m_oBottom.Show(!m_oBottom.IsShown()).IsShown()) ShowTab(!IsMonster());
}

void SERootWnd::SlideUpperPanel() {
  m_bSlidOut = !m_bSlidOut;
  const float way = director().getDesignSize().width * 0.8f;
  // The moves are relative, so left and right must take turns, which m_bSlidOut sees to. A design
  // width of 640 gives steps of 640 * 0.8 = 512.
  if (m_oTop) m_oTop.Get()->run(moveBy(0.5f, {m_bSlidOut ? -way : way, 0}));
}

void SERootWnd::Quit() {
  setEnabled(false);
  NetCtrl::GetInstance()->Send(tagGMPKG_CAMP_QUIT_REQ{.m_nMode = 2});
  CoreManager::GetInstance()->QuitBattle();
  BattleData::GetInstance()->ResetBattleData();
  SceneManager::GetInstance()->GotoScene(kSceneHome);
  // Switched off last, so IsEditingBattle stays true during the steps above.
  SkillEditor().setEnable(false);
}

// --- Cool-downs of a plane's skills ---

void SERootWnd::UpdateSkillCDPanel() {
  if (IsMonster()) return;
  const size_t count = m_oSkills.Rows().size();
  // Rows are added here but not removed, which keeps the index that each slider's handler has
  // captured valid.
  for (size_t index = m_oCoolDowns.Rows().size(); index < count; ++index) {
    const Ui row = m_oCoolDowns.Add();
    row["Label_SkillCD_Title"].Text(GetStr(1000034, index));
    OnChange(row["Slider_Skill_Time"], [this, index] { UpdateSkillCDValue(index); });
  }
  for (size_t index = 0; index < m_oCoolDowns.Rows().size(); ++index) {
    // Surplus rows are hidden: after a try with three skills, one with two hides the row at index
    // 2. The rows still shown write their intervals into the new list.
    if (m_oCoolDowns.Rows()[index].Show(index < count).IsShown()) UpdateSkillCDValue(index);
  }
}

void SERootWnd::UpdateSkillCDValue(size_t index) {
  const Ui& row = m_oCoolDowns.Rows()[index];
  // A float holds whole numbers exactly up to 1 << 24, so the limits lose nothing in the
  // conversion.
  const auto limit = [&](const char* name) { return float(std::clamp(NumberOf(row[name]), 0, 1 << 24)); };
  // A slider at 25 between 0 and 2000 gives 500.
  const int ms =
      int(Between(row["Slider_Skill_Time"], limit("TextField_Time_Min"), limit("TextField_Time_Max")));
  row["Label_Skill_Time"].Text(ms);
  SkillEditor().SetInterval(index, ms);
}

// --- Named values for the patterns ---

void SERootWnd::AddArgRow() {
  const Ui row = m_oArgs.Add();
  row["Button_Delete"].Tap([this, row] { m_oArgs.Remove(row); });
  // The panel's fields are copied at this moment, so they can be changed for the next row without
  // touching this one.
  row["Label_Skill_Name"].Text(TextOf(m_oArgPanel["TextField_Skill_Name"]));
  row["Label_Time_Min"].Text(TextOf(m_oArgPanel["TextField_Skill_Value_Min"]));
  row["TextField_Time_Max"].Text(TextOf(m_oArgPanel["TextField_Skill_Value_Max"]));
  OnChange(row["Slider_Skill_Time"].Percent(50), [row] { UpdateArgValue(row); });
  UpdateArgValue(row);
}

void SERootWnd::UpdateArgValue(const Ui& row) {
  const float value = Between(row["Slider_Skill_Time"], DecimalOf(row["Label_Time_Min"]),
                              DecimalOf(row["TextField_Time_Max"]));
  // GetArgValueByName reads this text back, so the value is handed out with three decimals: a
  // third becomes 0.333.
  row["Label_Skill_Time"].Text("%.3f", value);
}

bool SERootWnd::GetArgValueByName(const std::string& key, float& value) const {
  for (const Ui& row : m_oArgs.Rows()) {
    // Of two rows with the same name, the one added first counts. Without a match `value` keeps
    // what the caller put in.
    if (TextOf(row["Label_Skill_Name"]) != key) continue;
    value = DecimalOf(row["Label_Skill_Time"]);
    return true;
  }
  return false;
}
