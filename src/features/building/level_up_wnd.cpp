// What one level of a building, a mine or a technology, or one product, brings and costs.
#include <optional>

#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/building/building_rules.h"
#include "features/building/building_widgets.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "net/packets/build.h"
#include "tables/item_tables.h"
#include "ui/item_count.h"

namespace {
// Mines and technologies tell nobody of their answers.
void sendAndRedraw(const auto& request) {
  NetCtrl::GetInstance()->Send(request, [](void*) {
    const UIBaseWnd* const top = home().GetTopDialog();
    auto* const page =
        top ? normal_scene_ui::WidgetManager::GetInstance()->GetTopBaseWidget(top->getDialogType()) : nullptr;
    if (page) page->UpdateWidget();
  });
}

class BuildingLevelUpWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Build_Level_Up.json");
    BindCloseButton();
    FindWidgets({{"Button_Tips_Level_UP", &BuildingLevelUpWnd::OnLevelUpClick}});
    setUpdating(true);
  }

  void Enter(bool) override { m_oVecHeld.reset(); }

  // The stores fill while it is open.
  void update(float) override {
    const std::optional<Costs> costs = GetCosts();
    if (!costs) return;
    std::vector<uint32_t> held;
    for (const auto& cost : *costs) held.push_back(GetItemCountById(cost.ItemID));
    if (held == std::exchange(m_oVecHeld, held)) return;
    for (int row = 1; row <= 4; ++row) ClearEffect(m_oRoot, row);
    m_oRoot["Image_build_icon"].Image(GetBuildingIconName(ShowGain()));
    ShowCosts(m_oRoot, *costs, false);
  }

 protected:
  Word Target() const { return Word(getParamNumber()); }
  static std::optional<Costs> CostsOf(const auto* row) {
    return row ? std::optional<Costs>(row->Cost) : std::nullopt;
  }
  void ShowBoom(int row, uint32_t boom) { ShowEffect(m_oRoot, row, GetStr(3000191), boom); }

  virtual std::optional<Costs> GetCosts() const { return CostsOf(BuildRowOf(Target())); }
  virtual void Request() const { SendAndWait(tagGMPKG_BUILD_UPGRADE_REQ{{Target()}}); }
  // Only called where there are costs. Answers the building whose picture goes with it.
  virtual int ShowGain() {
    ShowBoom(ShowBuildingEffects(m_oRoot, Target()), BuildRowOf(Target())->Boom);
    return Target();
  }

 private:
  void OnLevelUpClick() {
    const std::optional<Costs> costs = GetCosts();
    if (!costs || !CheckBuildCosts(*costs)) return;
    Request();
    home().PopTopSpecifyDialog(getDialogType());
  }

  std::optional<std::vector<uint32_t>> m_oVecHeld;  // as shown
};

class BuildingResLevelUpWnd : public BuildingLevelUpWnd {
  const CTblBuildResLevel::CItem* Level() const {
    const auto* const mine = g_oTblBuildRes.Get(Target());
    return mine && Buildings().m_oResBuild.GetGMDT_BUILDByID(Target()) ? MineLevelOf(*mine) : nullptr;
  }
  std::optional<Costs> GetCosts() const override { return CostsOf(Level()); }
  void Request() const override { sendAndRedraw(tagGMPKG_BUILD_RES_UPGRADE_REQ{{Target()}}); }
  int ShowGain() override {
    ShowEffect(m_oRoot, 1, GetStr(4000059), Level()->Production);
    ShowBoom(2, Level()->Boom);
    return kResBuild;
  }
};

class BuildingTechLevelUpWnd : public BuildingLevelUpWnd {
  std::optional<Costs> GetCosts() const override { return CostsOf(TechRowOf(Target())); }
  void Request() const override { sendAndRedraw(tagGMPKG_BUILD_TECH_UPGRADE_REQ{{Target()}}); }
  int ShowGain() override {
    const CTblBuildTech::CItem& tech = *TechRowOf(Target());
    ShowEffect(m_oRoot, 1, GetPropName(tech.Prop.PropID), tech.Prop.Value);
    ShowBoom(2, tech.Boom);
    return kTechBuild;
  }
};

class BuildingEquipLevelUpWnd : public BuildingLevelUpWnd {
  const CTblItem::CItem* Product() const {
    const auto* const recipe = g_oTblBuildEquip.Get(Target());
    return recipe ? g_oTblItem.Get(recipe->ItemID) : nullptr;
  }
  std::optional<Costs> GetCosts() const override {
    return Product() ? CostsOf(g_oTblBuildEquip.Get(Target())) : std::nullopt;
  }
  void Request() const override { SendAndWait(tagGMPKG_BUILD_EQUIP_MAKE_REQ{Target()}); }
  int ShowGain() override {
    m_oRoot["Label_Rank"].Text(GetStr(4000058));
    m_oRoot["Label_build_Nextlevel"].Text(Product()->Name);
    m_oRoot["Label_build_Discrible"].Show().Text(Product()->ItemDesc);
    return kEquipBuild;
  }
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeBuildingLevelUpWnd() { return engine::make<BuildingLevelUpWnd>(); }
engine::RefPtr<UIBaseWnd> makeBuildingResLevelUpWnd() { return engine::make<BuildingResLevelUpWnd>(); }
engine::RefPtr<UIBaseWnd> makeBuildingTechLevelUpWnd() { return engine::make<BuildingTechLevelUpWnd>(); }
engine::RefPtr<UIBaseWnd> makeBuildingEquipLevelUpWnd() { return engine::make<BuildingEquipLevelUpWnd>(); }
