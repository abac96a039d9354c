// The tech centre: technologies, each of which raises one property.
#include "dialogs/base_widget.h"
#include "features/building/building_page.h"
#include "features/building/building_rules.h"
#include "features/building/building_widgets.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"

namespace {
std::string nameOf(const CTblBuildTech::CItem& tech) {
  return GetStr(4000050, GetPropName(tech.Prop.PropID));
}
bool mayRise(const CTblBuildTech::CItem& tech) { return tech.Level < Buildings().m_oTechBuild.GetLevel(); }

void OnTechDoClick(Word id) {
  const auto* const tech = TechRowOf(id);
  if (!tech) return;
  if (!mayRise(*tech)) return Toast(4000151, tech->Level + 1);
  if (GetFinishTime(kTechBuild, id))
    return OpenSpeedUp({Format("%s Lv%d", nameOf(*tech), tech->Level), kTechBuild, kTechBuild, id});
  OpenDialogAt(kDialogBuildingTechLevelUp, id);
}

void showTech(const Ui& row, size_t index) {
  const Word id = Word(index + 1);
  row["Button_Lock"].Tap([id] { OnTechDoClick(id); });
  row["Button_Canel"].Tap([id] { ConfirmCancel(kTechBuild, id); });
  const auto* const tech = TechRowOf(id);
  if (!tech) return;
  const bool running = GetFinishTime(kTechBuild, id) != 0;
  ShowWorkRow(row, running, tech->BuildTime);
  if (!running) {
    const bool begun = Buildings().m_oTechBuild.GetSubGMDT_BUILDByID(id) != nullptr;
    ShowWorkButton(row, "up");
    if (begun || mayRise(*tech)) ShineWorkButton(row, true);
    row["Image_Max"].Show(begun && !g_oTblBuildTech.Get(id, Word(tech->Level + 1)));
  }
  row["Label_build_name"].Text(nameOf(*tech));
  row["Label_build_level"].Text(GetStr(4000202, tech->Level));
  row["Label_build_Hour"].Text("%s + %d", GetPropName(tech->Prop.PropID), tech->Prop.Value);
  PutPicture(row["Panel_Icon_Shape_Item"], Format("normalscene/build/%s.png", tech->Icon));
  RunWorkClock(row, kTechBuild, id, tech->BuildTime);
}

class BuildingTechWidget : public BuildingPage {
 public:
  BuildingTechWidget() : BuildingPage(kTechBuild) {}

  bool init() override {
    Load("Normal_Build_Tech.json", {"CheckBox_UP", "CheckBox_Buid"});
    m_oList.Bind(m_oBottom["ScrollView_Information"], m_oBottom["Panel_List1"].Touchable(),
                 KXScrollView::Rise, showTech);
    return true;
  }

 private:
  // Technologies are numbered from 1, without gaps.
  void ShowTab(int) override {
    ShowPanel(m_oBottom);
    const auto rows = g_oTblBuildTech.Rows();
    m_oList.Show(rows.empty() ? 0 : rows.back().ID);
  }

  LongList m_oList;
};
}  // namespace

engine::RefPtr<normal_scene_ui::BaseWidget> makeBuildingTechWidget() {
  return engine::make<BuildingTechWidget>();
}
