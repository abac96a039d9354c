// The resource area: a tab of mines for each of the three resources.
#include "dialogs/base_widget.h"
#include "features/building/building_page.h"
#include "features/building/building_rules.h"
#include "features/building/building_widgets.h"
#include "features/common/prices.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "net/packets/build.h"
#include "ui/item_count.h"

namespace {
void OnResDoClick(Word id) {
  const auto* const mine = g_oTblBuildRes.Get(id);
  if (!mine) return;
  const CGMBuildingResourceBag& area = Buildings().m_oResBuild;
  const tagGMDT_BUILD* const built = area.GetGMDT_BUILDByID(id);
  if (!built) {
    if (!IsMineUnlocked(*mine)) return Toast(MineBefore(*mine) ? 4000054 : 4000053, mine->LockLevel);
    SendAndWait(tagGMPKG_BUILD_RES_UNLOCK_REQ{{id}});
  } else if (built->m_nLevel >= area.GetLevel()) {
    Toast(4000152, built->m_nLevel + 1);
  } else if (GetFinishTime(kResBuild, id)) {
    OpenSpeedUp({Format("%s Lv%d", mine->Name, built->m_nLevel), kResBuild, kResBuild, id});
  } else {
    OpenDialogAt(kDialogBuildingResLevelUp, id);
  }
}

void showIdleButton(const Ui& row, const CTblBuildRes::CItem& mine, const tagGMDT_BUILD* built) {
  const bool open = IsMineUnlocked(mine);
  ShowWorkButton(row, !open ? "lock" : built ? "up" : "construct");
  if (open && (built || MineBefore(mine))) ShineWorkButton(row, built != nullptr);
  const bool last = !g_oTblBuildResLevel.Get(mine.Type, Word(built ? built->m_nLevel + 1 : 1));
  row["Image_Max"].Show(last);
  row["Button_Lock"].Show(!last);
}

// As wide as the panel, however high that makes it.
void putAcross(const Ui& panel, const std::string& path) {
  engine::Node* const picture = PutPicture(panel, path).Get();
  const float width = picture ? picture->getContentSize().width : 0;
  if (width > 0) picture->setScale(panel.Get()->getContentSize().width / width);
}

void showMine(const Ui& row, Word id) {
  const auto* const mine = g_oTblBuildRes.Get(id);
  if (!mine) return;
  const tagGMDT_BUILD* const built = Buildings().m_oResBuild.GetGMDT_BUILDByID(id);
  const auto* const level = MineLevelOf(*mine);
  const Dword seconds = level ? level->BuildTime : 0;
  const bool running = GetFinishTime(kResBuild, id) != 0;
  ShowWorkRow(row, running, seconds);
  if (!running) showIdleButton(row, *mine, built);
  row["Button_Lock"].Tap([id] { OnResDoClick(id); });
  row["Button_Canel"].Tap([id] { ConfirmCancel(kResBuild, id); });
  row["Label_build_name"].Text(mine->Name);
  row["Label_build_level"].Text(GetStr(4000202, GetSubLevel(built)));
  row["Label_build_Hour"].Text(GetStr(4000055, GetMineProduction(*mine)));
  putAcross(row["Panel_Icon_Shape_Item"], Format("normalscene/build/%s.png", mine->Icon));
  RunWorkClock(row, kResBuild, id, seconds);
}

class BuildingResWidget : public BuildingPage {
 public:
  BuildingResWidget() : BuildingPage(kResBuild) {}

  bool init() override {
    Load("Normal_Build_Resource.json", {"CheckBox_UP", "CheckBox_Buid", "CheckBox_Shop", "CheckBox_Rank"});
    ShowWhileHeld(m_oBottom["Button_Messgae"], m_oBottom["Image_Bg1"]);
    m_oList.Bind(m_oBottom["ScrollView_Information"], m_oBottom["Panel_List1"].Touchable(),
                 KXScrollView::Rise,
                 [this](const Ui& row, size_t index) { showMine(row, m_oVecMine[index]); });
    Listen(this, "NC_BUILDING_RES_UNLOCK", &BuildingResWidget::Redraw);
    return true;
  }

 private:
  void ShowTab(int resource) override {
    ShowPanel(m_oBottom);
    m_oVecMine.clear();
    for (const auto& mine : g_oTblBuildRes.Rows()) {
      if (mine.ResType == resource) m_oVecMine.push_back(mine.ID);
    }
    m_oList.Show(m_oVecMine.size());
    ShowStock(resource - 1);
  }

  void ShowStock(int index) {
    const CGMBuildingResourceBag& area = Buildings().m_oResBuild;
    const Int production[] = {area.m_nIronPerHour, area.m_nCopperPerHour, area.m_nCrystalPerHour};
    const int64_t held = GetItemCountById(Word(kResIron + index)), limit = Buildings().m_oValue.m_nCapacity;
    m_oBottom["Image_small"].Image(Format("dailyicon/%d.png", kResIron + index));
    m_oBottom["Label_Resource1"].Text(GetStr(uint32_t(3000226 + index)));
    m_oBottom["Label_Resource_number"].Text("%s/%s", AutoUnitScale(held), AutoUnitScale(limit));
    m_oBottom["Panel_Build_Total"]["ProgressBar_Intensify"].Percent(PercentOf(held, limit));
    m_oBottom["Label_tip_1"].Text(GetStr(4000052, production[index]));
    m_oBottom["Label_tip_2"].Text(GetStr(4000051, GetVipProduction(uint32_t(production[index]))));
    m_oBottom["Label_tip_3"].Text(held < limit ? "" : GetStr(3000229));  // the store is full
  }

  LongList m_oList;
  std::vector<Word> m_oVecMine;
};
}  // namespace

engine::RefPtr<normal_scene_ui::BaseWidget> makeBuildingResWidget() {
  return engine::make<BuildingResWidget>();
}
