#include "features/building/building_widgets.h"

#include <cmath>

#include "features/building/building_rules.h"
#include "features/common/awaited.h"
#include "features/common/countdown.h"
#include "features/common/growth.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "net/packets/build.h"
#include "tables/welfare_tables.h"
#include "ui/item_count.h"
#include "ui/quality.h"
#include "ui/shader_effects.h"

// --- Level-ups ---

static void setEffect(const Ui& panel, int number, const std::string& name, const std::string& value) {
  const Ui row = panel[Format("Panel_Build_Up%d", number)];
  row["Label_build_name"].Text(name);
  row["Label_build_level"].Text(value);
}

void ShowEffect(const Ui& panel, int number, const std::string& name, int64_t value) {
  setEffect(panel, number, name, Format("+%d", value));
}

void ClearEffect(const Ui& panel, int number) { setEffect(panel, number, "", ""); }

int ShowBuildingEffects(const Ui& panel, int type) {
  PropMap props;
  if (const auto* building = Buildings().GetBagByType(type)) building->GetProps(props);
  int number = 1;
  for (const auto& [id, prop] : props) {
    if (number <= 3) ShowEffect(panel, number++, GetPropName(id), std::llround(prop.m_nValue));
  }
  for (int empty = number; empty <= 4; ++empty) ClearEffect(panel, empty);
  return number;
}

static void showCost(const Ui& row, const tagSTblItemCount& cost, bool inUnits) {
  const auto amount = [&](int64_t count) { return inUnits ? AutoUnitScale(count) : std::to_string(count); };
  ShowItem(row["Panel_Icon_Shape_Item"], cost.ItemID);
  row["Label_build_Resource"].Text(ItemName(cost.ItemID));
  row["Label_build_Resource_number1"].Text(amount(cost.Count));
  row["Label_build_Resource_number2"]
      .Text(amount(GetItemCountById(cost.ItemID)))
      .Color(EnoughColor(HoldsCost(cost)));
}

void ShowCosts(const Ui& panel, Costs costs, bool inUnits) {
  for (size_t i = 0; i < 3; ++i) {
    const Ui row = panel[Format("Panel_Build_Resource_List%d", i + 1)];
    const bool used = i < costs.size();
    for (const char* name : {"Panel_Icon_Shape_Item", "Label_build_Resource", "Label_build_Resource_number1",
                             "Label_build_Resource_number2"})
      row[name].Show(used);
    row["Image_right"].Show(used && HoldsCost(costs[i]));
    row["Button_Tips_Tianjia"].Show(used && !HoldsCost(costs[i])).Tap([i] {
      OpenDialogAt(kDialogBuildingBuyResource, int(i));
    });
    if (used) showCost(row, costs[i], inUnits);
  }
}

bool CheckBuildCosts(Costs costs) {
  if (FirstShort(costs)) Toast(2000051);
  return !FirstShort(costs);
}

// --- Work ---

// Until the server's clock, too, has reached the end. Its answer redraws what asks here.
static void askForFinishedWork() {
  constexpr int64_t kPause = 900;  // milliseconds
  if (!IsAwaited(GMPKG_BUILD_BAG_REQ) &&
      NetCtrl::GetInstance()->GetMillisecondsSinceAnswer(GMPKG_BUILD_BAG_REQ) >= kPause)
    Buildings().RequestBag();
}

void ShowWorkClock(const Ui& panel, BuildingType kind, Word task, Dword seconds) {
  const Dword end = GetFinishTime(kind, task);
  const int64_t left = SecondsUntil(end);
  panel["ProgressBar_Intensify"].Percent(end ? float(GetWorkPercent(left, seconds)) : 0);
  panel["Label_Time"].Text(ClockText(left));
  if (end && left == 0 && kind != kEquipBuild) askForFinishedWork();  // a product waits to be collected
}

void RunWorkClock(const Ui& row, BuildingType kind, Word task, Dword seconds) {
  if (!row) return;
  ShowWorkClock(row, kind, task, seconds);
  row.Get()->every(
      1, [=](float) { ShowWorkClock(row, kind, task, seconds); }, "clock");
}

void ShowWorkRow(const Ui& row, bool running, Dword seconds) {
  row["Button_Canel"].Show(running);
  row["Image_Information_Bg"].Show(running);
  row["Image_build_time"].Show(!running);
  row["Label_build_time"].Text(ClockText(seconds));
  row["Image_Max"].Hide();
  if (running) ShowWorkButton(row, "timeup");
}

void ShowWorkButton(const Ui& row, const char* picture) {
  StopLiuGuangEffect(row["Button_Lock"]);  // of the state before, or of another entry in this row
  row["Button_Lock"].Show().Face(Format("normalscene/build/build_%s.png", picture));
}

void ShineWorkButton(const Ui& row, bool reverse, float angle) {
  RunLiuGuangEffect(row["Button_Lock"], angle, 0.7f, 1.1f, true, reverse);
}

void OpenSpeedUp(BuildingData::Selection work) {
  const Dword end = GetFinishTime(work.m_eKind, work.m_nTask);
  if (end == 0) return Toast(4000049);
  BuildingData::GetInstance()->setSelection(std::move(work));
  OpenDialogAt(kDialogBuildingAccelerate, int(end));
}

void OpenUpgradeSpeedUp(BuildingType building, BuildingType display) {
  const Word level = Buildings().GetBagByType(building)->GetLevel();
  OpenSpeedUp({GetStr(4000207, GetBuildingName(building), level), kBaseBuild, display, building});
}

void ConfirmCancel(BuildingType kind, Word task) {
  Confirm(GetStr(4000048), [=] {
    if (kind == kBaseBuild) SendAndWait(tagGMPKG_BUILD_CANCEL_REQ{{task}});
    if (kind == kResBuild) SendAndWait(tagGMPKG_BUILD_RES_CANCEL_REQ{{task}});
    if (kind == kTechBuild) SendAndWait(tagGMPKG_BUILD_TECH_CANCEL_REQ{{task}});
  });
}

// --- Lists ---

void ShowPackRow(const Ui& row, Word gift) {
  const auto* const pack = g_oTblFuLiGiftLimit.Get(gift);
  if (!pack) return;
  const uint32_t held = GetItemCountById(pack->Items.ItemID);
  row["Label_Name"].Text(pack->Name);
  row["Label_Discrible"].Text(pack->Desc);
  row["Label_Have_Number"].Text(held);
  SetButtonLook(row["Button_Buy"], held ? "big_blue" : "big_yellow", held ? 2003803 : 3000163);  // use, buy
}

// --- Divine weapons ---

void ShowStoneQuality(const Ui& label, const CTblYuanShi::CItem* stone) {
  if (!label.Show(stone && stone->QualityShow).IsShown()) return;
  label.Text("+%d", stone->QualityShow).Color(GetColorByQuality(stone->Quality));
  label.Get()->setLocalZ(100);
}
