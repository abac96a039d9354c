#include "features/lineup/plane_up_wnd.h"

#include <cmath>
#include <optional>

#include "features/common/asking_wnd.h"
#include "features/common/growth.h"
#include "features/common/prop_rows.h"
#include "features/common/shortcuts.h"
#include "tables/companion_tables.h"
#include "tables/plane_tables.h"

namespace normal_scene_ui {
namespace {

struct State {
  std::string step;
  uint32_t combat = 0;
  PropMap props;
  std::optional<Word> quality;  // colours the step
};

struct Rise {
  const char* title = nullptr;  // null: the layout's own
  State before, after;
};

constexpr const char* kQualityTitle = "normalscene/plane/plane_tips_upgrade.png";

// --- Planes and mysteries: the state before is one step back ---

State qualityState(const CGMMember& plane) {
  const auto* const row = g_oTblMemberQuality.Get(plane.m_nPlane, plane.m_nQuality);
  State state{
      row ? row->QualityDisplay : GetStr(4000169), plane.GetMemberCombatPoint(), {}, plane.m_nQuality};
  plane.GetPropsMap(state.props);
  return state;
}

// A colour may end early: 201 is followed by 300.
Word qualityBefore(const CGMMember& plane) {
  Word last = 0;
  for (const auto& row : g_oTblMemberQuality.Rows()) {
    if (row.MemberID == plane.m_nPlane && row.Quality < plane.m_nQuality) last = std::max(last, row.Quality);
  }
  return last ? last : Word(plane.m_nQuality - 1);
}

Rise qualityRise(const CGMMember& plane) {
  CGMMember before = plane;
  before.UpdateQuality(qualityBefore(plane));
  return {kQualityTitle, qualityState(before), qualityState(plane)};
}

enum Tech { kOfLevels, kOfQualities, kOfStars };

template <class Unit, class Combat>
Rise techRise(Unit unit, int tech, Combat combatOf) {
  static constexpr const char* titles[] = {"normalscene/plane/level_tech_up.png",
                                           "normalscene/plane/quality_level_up.png",
                                           "normalscene/plane/strength_tech_up.png"};
  Byte& level = tech == kOfLevels      ? unit.m_nEquipTechLevel
                : tech == kOfQualities ? unit.m_nEquipTechQuality
                                       : unit.m_nEquipTechStar;
  Rise rise{titles[tech]};
  for (State* state : {&rise.after, &rise.before}) {
    *state = {GetStr(tech == kOfLevels ? 1000152 : 1000155, level), combatOf(unit)};
    unit.GetPropsMap(state->props);
    if (level > 0) --level;
  }
  return rise;
}

std::optional<Rise> planeRise(int type) {
  const CGMMember* const plane = PlaneOf(home().getPlaneUpWndMember());
  if (!plane || !g_oTblMember.Get(plane->m_nPlane)) return {};
  if (type == PlaneUpWnd::kQuality) return qualityRise(*plane);
  return techRise(*plane, type - PlaneUpWnd::kLevelTech, [](const CGMMember& unit) {
    return unit.GetEquipCombatPoint() + unit.GetEquipTechCombatPoint();
  });
}

std::optional<Rise> mysteryRise(int tech) {
  const CGMMystery* const mystery = player().m_oMysteryBag.GetMystery(home().getPlaneUpWndMember());
  if (!mystery || !g_oTblMystery.Get(mystery->m_nMystery)) return {};
  Rise rise = techRise(*mystery, tech, [tech](const CGMMystery& unit) {
    return unit.GetCombatPoint() + (tech == kOfQualities ? 0 : unit.GetEquipTechCombatPoint());
  });
  if (tech == kOfQualities) rise.title = nullptr;
  return rise;
}

// --- The others ---

State stateOf(std::string step, PropMap props) {
  const uint32_t combat = GetCombatPointByProp(props);
  return {std::move(step), combat, std::move(props)};
}

State mixState(Word level) {
  PropMap props;
  player().m_oChuZhanBag.GetMixPropsMap(props, level);
  return stateOf(GetStr(1000544, level), props);
}

State commanderState(const std::string& step, const tagGMDT_COMMANDER* commander) {
  PropList list;
  PropMap props;
  if (commander) CGMLeader::GetDriverPropByGMDT_COMMANDER(*commander, list);
  GetBasicPropValuesMap(list, props);
  return stateOf(step, props);
}

State weaponState(const CGMMember& plane, size_t weapon) {
  const auto& weapons = plane.m_oVecWeapon;
  const auto* const row =
      weapon < weapons.size() ? g_oTblMemberWeaponQuality.Get(weapons[weapon].m_nQuality) : nullptr;
  PropMap props;
  plane.GetWeaponPropsMap(props);
  return stateOf(row ? row->Display : "", props);
}

Rise weaponRise(const CGMMember& before, const CGMMember& after) {
  size_t risen = 0;
  for (size_t i = 0; i < std::min(before.m_oVecWeapon.size(), after.m_oVecWeapon.size()); ++i) {
    if (before.m_oVecWeapon[i].m_nQuality != after.m_oVecWeapon[i].m_nQuality) risen = i;
  }
  return {kQualityTitle, weaponState(before, risen), weaponState(after, risen)};
}

std::optional<Rise> riseOf(int type) {
  if (type >= PlaneUpWnd::kQuality && type <= PlaneUpWnd::kStarTech) return planeRise(type);
  if (type >= PlaneUpWnd::kMysteryLevelTech && type <= PlaneUpWnd::kMysteryStarTech)
    return mysteryRise(type - PlaneUpWnd::kMysteryLevelTech);
  if (type == PlaneUpWnd::kMixLevel)
    return Rise{"normalscene/fit/fit_tips_upgrade.png", mixState(home().getPlaneUpWndFromLevel()),
                mixState(home().getPlaneUpWndToLevel())};
  if (type != PlaneUpWnd::kCommander) return {};
  return Rise{
      kQualityTitle, commanderState(home().getFromDriverQuality(), &home().m_oLastDriver),
      commanderState(home().getToDriverQuality(), player().m_oLeader.GetDriverByID(home().getCurDriverId()))};
}

void show(const State& state, const Ui& step, const Ui& combat) {
  step.Text(state.step);
  if (state.quality) SetQualityPattern(step, *state.quality < 500 ? *state.quality : Word(0));
  combat.Text(state.combat);
}

}  // namespace

void PlaneUpWnd::OpenForWeapon(const CGMMember& before, const CGMMember& after) {
  home().setPlaneUpWndType(kWeapon);
  if (auto* const wnd = dynamic_cast<PlaneUpWnd*>(OpenDialog(kDialogPlaneUp))) {
    wnd->m_oBefore = before;
    wnd->m_oAfter = after;
  }
}

void PlaneUpWnd::InitWnd(void*) {
  LoadJsonFile("Normal_Plane_Grade_Up_Tips.json");
  CloseOnTap(m_oRoot);
  BlinkSlowly(m_oRoot["Image_Text_Click"]);
  const Ui view = m_oRoot["ScrollView_Attribute_Bottom"];
  CloseOnTap(view);  // anywhere
  m_oRows.Bind(view, view["Panel_Attribute_Advance"]);
}

void PlaneUpWnd::Enter(bool) { RedrawSoon(this, &PlaneUpWnd::Redraw); }

void PlaneUpWnd::Redraw() {
  m_oRows.Clear();
  const int type = home().getPlaneUpWndType();
  std::optional<Rise> rise = type == kWeapon ? weaponRise(m_oBefore, m_oAfter) : riseOf(type);
  if (!rise) return;
  if (rise->title) m_oRoot["Image_Tips_Title"].Image(rise->title);
  show(rise->before, m_oRoot["Label_Level_1"], m_oRoot["Label_Curr_Zhan_Number"]);
  show(rise->after, m_oRoot["Label_Level_2"], m_oRoot["Label_Next_Zhan_Number"]);
  for (const PropRow& before : PropRowsOf(rise->before.props)) {
    const int64_t after = std::llround(rise->after.props[before.id].m_nValue);
    if (after == before.value) continue;
    const Ui row = m_oRows.Add();
    row["Label_Attribute_Name"].Text(before.name);
    row["Label_Result_Attribute1"].Text(before.value);
    row["Label_Result_Attribute2"].Text(after);
  }
  m_oRows.Fit();
}

}  // namespace normal_scene_ui

engine::RefPtr<UIBaseWnd> makePlaneUpWnd() { return engine::make<normal_scene_ui::PlaneUpWnd>(); }
