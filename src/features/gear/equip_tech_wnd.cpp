/*
 * Shows how near the worn pieces bring the selected unit to its next tech level, on one tab each
 * for levels, quality and stars. Redraw empties all the slots, fills those with a piece by way of
 * GetEquipTechProgress, and then compares the properties of the present tech level with those of
 * the next. The current tab is the only state kept here; pieces and tech levels come from the
 * model at each redraw. The tabs for quality and stars open only for a whole set of equipment.
 */
#include "features/gear/equip_tech_wnd.h"

#include <algorithm>

#include "features/common/growth.h"
#include "features/common/prices.h"
#include "features/common/shortcuts.h"

static constexpr uint32_t kTitles[kEquipTechs] = {1000150, 1000153, 1000154};
static constexpr uint32_t kNothingMore = 4000027;

EquipTechProgress GetEquipTechProgress(const EquipPiece& piece, EquipTech tech, int techLevel) {
  const auto now = piece.Kind().TechRow(tech, techLevel), next = piece.Kind().TechRow(tech, techLevel + 1);
  if (tech == kLevelTech) {
    // The next tech level sets the goal, or the present one when there is no next. With neither,
    // the piece's own level is the goal and the bar is full.
    const auto& row = next ? next : now;
    if (!row) return {100, piece.Level(), piece.Level(), GetStr(kNothingMore)};
    return {PercentOf(piece.Level(), row->condition), piece.Level(), row->condition,
            GetStr(4000531, row->condition)};
  }
  if (tech == kQualityTech) {
    constexpr int kFirstQuality = 300;  // shown as 0
    // Progress counts from the present level's condition, or from 300 before the first. With
    // conditions 400 and 500, a quality of 450 fills the bar by 50 of 100 and is shown as 150/200.
    const int from = now ? now->condition : kFirstQuality, quality = piece.Quality();
    return {next ? PercentOf(quality - from, next->condition - from) : 100, quality - kFirstQuality,
            (next ? next->condition : quality) - kFirstQuality, GetStr(4000532)};
  }
  // The goal is the piece's own next step, whatever the tech level: 7 gives 7/8. At the last star
  // the goal equals the star, so the bar is full.
  const int star = piece.Star(),
            goal = star == piece.Kind().LastStar(piece.Row().starTrack) ? star : star + 1;
  const auto row = piece.StarRow();
  // The tip names the next step, split into whole stars and the steps beyond them. It needs a row
  // that still asks for experience.
  return {PercentOf(star, goal), star, goal,
          row && row->needExp > 0 ? GetStr(4000533, (star + 1) / kStepsPerStar, (star + 1) % kStepsPerStar)
                                  : GetStr(kNothingMore)};
}

void EquipTechWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Plane_Equip_Tech.json");
  BindCloseButton();
  if (kind().IsMystery()) m_oRoot["Label_Equip_Tech"].Text(GetStr(2006046));
  m_oTabs.Bind(
      this,
      {m_oRoot["CheckBox_Tech_Upgrade"], m_oRoot["CheckBox_Tech_Jinjie"], m_oRoot["CheckBox_Equip_Qianghua"]},
      [this](int tab) { OnTab(tab); });
  // All three tabs share this panel, which Redraw fills again for the current one.
  m_oBody = m_oRoot["Panel_Equip_Tech_Shengji"];
}

void EquipTechWnd::Enter(bool opened) {
  // On a return from another window the tab stays as it was; sorting and the first tab belong to
  // the opening.
  if (!opened) return Redraw();
  model().SortWorn(model().getSelectUnit());
  m_oTabs.Select(kLevelTech);
  Redraw();
}

void EquipTechWnd::OnTab(int tab) {
  const auto unit = kind().Unit(model().getSelectUnit());
  // A unit that isn't found counts as one without a whole set.
  if (tab == kLevelTech || (unit && IsWholeEquipSet(unit->worn))) return Redraw();
  Toast(1000410);
  m_oTabs.Select(m_oTabs.Previous());
}

void EquipTechWnd::Redraw() {
  const auto tech = EquipTech(m_oTabs.Current());
  m_oBody["Label_Equip_Text"].Text(GetStr(kTitles[tech]));
  m_oBody["Label_Equip_Tech_Attribute"].Text(
      GetStr(kind().IsMystery() && tech == kQualityTech ? 2006046 : kTitles[tech]));
  // GetWorn gives nothing for an empty slot, so without this a piece that was taken off, or a text
  // of the last tab, would stay visible.
  for (EquipType slot = 1; slot <= kEquipSlots; ++slot) {
    const Ui part = m_oBody[Format("Panel_Equip_Part%d", slot)];
    RemoveItem(part["Panel_Icon_Shape_Equip"]);
    for (const char* label : {"Label_Equip_Name", "AtlasLabel_Num1", "Label_Star_Num", "Label_Equip_Level"}) {
      part[label].Text("");
    }
    part["ProgressBar_Qianghua_Level"].Percent(0);
    part["Image_Star"].Hide();
  }
  for (const EquipPiece& piece : model().GetWorn(model().getSelectUnit())) {
    // The slot of a worn piece is its place on the unit, which is also the number of its panel.
    ShowPiece(m_oBody[Format("Panel_Equip_Part%d", piece.Slot())], tech, piece);
  }
  ShowLevels(tech);
}

void EquipTechWnd::ShowPiece(const Ui& part, EquipTech tech, const EquipPiece& piece) {
  const EquipTechProgress progress =
      GetEquipTechProgress(piece, tech, model().GetTechLevel(model().getSelectUnit(), tech));
  ShowEquipIcon(part["Panel_Icon_Shape_Equip"], piece);
  part["Label_Equip_Name"].Text(piece.Row().name);
  part["ProgressBar_Qianghua_Level"].Percent(progress.percent);
  part["AtlasLabel_Num1"].Text("%d/%d", progress.value, progress.goal);
  m_oBody["Label_Equip_Tech_Tips"].Text(progress.tip);
  // This label holds the piece's level on the first tab and its whole stars on the last. On the
  // quality tab it stays empty, as Redraw left it.
  if (tech == kLevelTech) part["Label_Equip_Level"].Text(GetStr(4000202, piece.Level()));
  if (tech != kStarTech) return;
  part["Image_Star"].Show();
  part["Label_Equip_Level"].Text(piece.Star() / kStepsPerStar);
  part["Label_Star_Num"].Text(GetStr(4000377, piece.Star() % kStepsPerStar));
}

void EquipTechWnd::ShowLevels(EquipTech tech) {
  const int level = model().GetTechLevel(model().getSelectUnit(), tech);
  const auto now = kind().TechRow(tech, level), next = kind().TechRow(tech, level + 1);
  // Without a row for the present level there are no properties, and the label count below becomes
  // 0.
  const PropRows props = now ? PropRowsOf(now->props) : PropRows();
  const Ui panel = m_oBody["Panel_Equip_Tech_Attribute"];
  const Ui before = panel["Panel_Upgrade_Before"], after = panel["Panel_Upgrade_After"];
  for (const Ui& column : {before, after}) column["Label_Name"].Text(GetStr(kTitles[tech]));
  before["Label_Level"].Text(GetStr(1000151, level));
  after["Label_Level"].Text(next ? GetStr(1000151, level + 1) : "MAX");
  const PropLabels labels{"Label_Attribute%d_Text", "Label_Attribute%d", std::min<size_t>(props.size(), 3)};
  labels.Show(before, props);
  if (next) return labels.Show(after, PropRowsOf(next->props));
  // At the last level the right column has no row of its own, so it gets the present properties
  // under "MAX".
  labels.ShowMax(after, props);
}
