// The two windows that hold the base's pages.
#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/building/building_data.h"
#include "features/building/building_shen_bing_data.h"
#include "features/common/shortcuts.h"

namespace {
using normal_scene_ui::WidgetManager;

class BuildingRootWnd : public UIBaseWnd {
 protected:
  void Load(const char* file) {
    LoadJsonFile(file);
    m_oPages = m_oRoot["Panel_Root_Edit"];
    BindExtraLayout();
    m_oBottom = m_oRoot["Panel_Main_Root_Bottom"];
    m_oBottom["Button_Fanhui"].Tap(this, &BuildingRootWnd::OnBack);
  }
  // 0 stands for the building that was looked at last.
  int GetBuilding() const {
    return getParamNumber() ? getParamNumber() : BuildingShenBingData::_shenBingType;
  }
  virtual void OnBack() {
    const Dialog_Type type = getDialogType();
    WidgetManager::GetInstance()->PopAllWithoutQuit(type, [type] { home().PopTopSpecifyDialog(type); });
  }

  Ui m_oBottom;
};

// One building; the parameter tells which.
class BuildingWnd : public BuildingRootWnd {
 public:
  void InitWnd(void*) override {
    Load("Normal_Build_Root.json");
    m_oBottom["Button_ShenBing"].Tap(this, &BuildingWnd::OnShenBing);
  }

  void Enter(bool opened) override {
    if (IsBuilding(GetBuilding())) ShowPage(WidgetManager::kBuildingBase + GetBuilding() - 1);
    UIBaseWnd::Enter(opened);
    const int weapon = BuildingShenBingData::_shenBingType;
    m_oBottom["Button_ShenBing"]["common_new_information"].Show(
        IsBuilding(weapon) && BuildingData::MayUseShenBing() &&
        BuildingShenBingData::judgeCommonRedPoint(weapon));
  }

 private:
  // Alone. A second window of the same building takes the page along when it closes; it is made anew then.
  void ShowPage(int page) {
    WidgetManager& pages = *WidgetManager::GetInstance();
    const auto& shown = pages.GetPages(getDialogType());
    if (!shown.empty() && shown.back() == page && pages.GetWidget(page)) return;
    pages.PopAllWidgetByDialogType(getDialogType());
    pages.Push(getDialogType(), page);
  }

  void OnShenBing() {
    if (BuildingData::CheckShenBingGate()) OpenDialogAt(kDialogBuildingShenBing, GetBuilding());
  }
};

// A building's divine weapon, or the page where raw stones are combined. A parameter beyond the buildings
// opens that page alone.
class BuildingShenBingWnd : public BuildingRootWnd {
 public:
  void InitWnd(void*) override {
    Load("Normal_Build_ShenBing_Root.json");
    m_oBottom["Button_YuanShi"].Tap(engine::guarded(this, [this] { ShowPage(true); }));
  }

  void Enter(bool opened) override {
    if (!IsCompoundOnly()) BuildingShenBingData::_shenBingType = Word(GetBuilding());
    const bool another = std::exchange(m_nShownFor, GetBuilding()) != GetBuilding();
    if (opened || another) {  // it may be opened again while it is open
      ShowPage(IsCompoundOnly());
    } else {
      UIBaseWnd::Enter(opened);
    }
  }

 private:
  bool IsCompoundOnly() const { return GetBuilding() > kEquipBuild; }
  void OnBack() override {
    if (m_bCompound && !IsCompoundOnly()) {
      ShowPage(false);
    } else {
      BuildingRootWnd::OnBack();
    }
  }

  void ShowPage(bool compound) {
    if (std::exchange(m_bCompound, compound) != compound)
      m_oRoot["Image_Bulid_Root_Bg"].Image(compound ? "normalscene/arena/arena_bg.jpg"
                                                    : "nebula/nebula_bg.jpg");
    m_oBottom["Button_YuanShi"].Show(!compound);
    WidgetManager& pages = *WidgetManager::GetInstance();
    pages.PopAllWidgetByDialogType(getDialogType());
    pages.Push(getDialogType(), compound ? WidgetManager::kYuanshiCompound : WidgetManager::kShenBingMain);
  }

  int m_nShownFor = 0;
  bool m_bCompound = false;
  OwnChoice m_oPage{this, [this] { return m_bCompound; }, [this](int page) { ShowPage(page != 0); }};
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeBuildingWnd() { return engine::make<BuildingWnd>(); }
engine::RefPtr<UIBaseWnd> makeBuildingShenBingWnd() { return engine::make<BuildingShenBingWnd>(); }
