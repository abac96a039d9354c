// A building's divine weapon: activated, raised in level and quality, and fitted with raw stones.
#include <array>

#include "dialogs/base_widget.h"
#include "features/building/building_shen_bing_data.h"
#include "features/building/building_widgets.h"
#include "features/common/growth.h"
#include "features/common/plane_looks.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/screens.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "net/packets/build.h"
#include "tables/base_tables.h"
#include "tables/picks.h"
#include "ui/item_count.h"
#include "ui/item_object.h"
#include "ui/quality.h"

namespace {
using Weapons = BuildingShenBingData;
constexpr float kEffectAlone = -160, kEffectAboveNext = -145;  // where the effect's line stands

// Shows the way to the first thing that is short.
bool checkMaterials(Costs costs) {
  const tagSTblItemCount* const lack = FirstShort(costs);
  if (!lack) return true;
  Toast(1001020);
  home().ShowItemGetwayWnd(lack->ItemID);
  return false;
}

void yuanshiClick(Byte position) {
  Weapons::GetInstance()->_yuanshiPosIndex = position;
  if (Weapons::HasBetterStone(Weapons::_shenBingType, position)) {
    OpenDialog(kDialogBattleShenBingEquipSelect);
  } else if (const auto* first = tables::firstOf(g_oTblYuanShi.Rows(), &CTblYuanShi::CItem::Pos, position)) {
    home().ShowItemGetwayWnd(first->ID);
  }
}

void yuanshiInfoClick(Word stone, bool hasBetter) {
  Weapons::GetInstance()->m_nViewedStone = stone;
  OpenDialogAt(kDialogYuanshiInfo, hasBetter);
}

class BuildingShenBingMainWidget : public normal_scene_ui::BaseWidget {
  using Self = BuildingShenBingMainWidget;

 public:
  bool init() override {
    m_nType = Byte(Weapons::_shenBingType);
    m_oRoot = LoadScreen(this, "Normal_ShenBing_MainTop.json");
    if (m_oRoot) m_oRoot.Get()->setPositionX(7);
    m_oRoot.Find(this, {{"Panel_EquipAdvance_Header", m_oHeader},
                        {"Button_Yuanshi", Ui::Hidden, Ui::In{m_oHeader}},
                        {"Panel_ZuanYan", m_oLevel},
                        {"Panel_ShengJie", m_oQuality},
                        {"Panel_Equip", m_oSockets},
                        {"Image_Artifact_Icon", m_oIcon},
                        {"Label_Attriubete_Value", m_oEffect},
                        {"Label_Attriubete_Value_Next", m_oNextEffect},
                        {"Button_active", &Self::activeClick},
                        {"Button_zuanyan", &Self::upLevelClick, Ui::In{m_oLevel}},
                        {"Button_ShengJie", &Self::upJieClick, Ui::In{m_oQuality}}});
    m_oHeader["Button_PropExtra"].Tap([] { OpenDialog(kDialogShenBingProp); });
    m_oIcon.Image(Format("equipicon/%d.png", 50100 + 100 * m_nType));
    if (m_oIcon) m_oIcon.Get()->setPositionY(200);
    FloatForEver(m_oIcon);
    Listen(this, "NC_BUILDING_LEVELUP", &Self::OnRisen<1001018>);
    Listen(this, "NC_BUILDING_QUALITYUP", &Self::OnRisen<1001019>);
    Listen(this, "NC_BUILDING_YUANSHIPUT", &Self::OnYuanShiPutCallback);
    return true;
  }

  void Enter() override {}
  void Leave() override { KXNotification::GetInstance()->RemoveAllNotifications(this); }

  void UpdateWidget() override {
    const auto* const row = g_oTblShenBing.Get(m_nType);
    if (!row)
      return after(
          0, [] { home().PopTopSpecifyDialog(kDialogBuildingShenBing); }, "close");
    const bool active = Weapon().m_nActiveFlag != 0;
    m_oHeader["Label_EquipName"].Text(row->Desc).Color(GetColorByColor(1));
    for (const Ui& part : {m_oRoot["Panel_Active"], m_oHeader["Label_Active_Tip"]}) part.Show(!active);
    for (const Ui& part : {m_oLevel, m_oQuality, m_oSockets, m_oRoot["Image_Grey_Bg"],
                           m_oHeader["Label_ShenBing_LevelValue"], m_oHeader["Button_PropExtra"]})
      part.Show(active);
    m_oIcon.Color(active ? engine::Color() : engine::Color{150, 150, 150});
    if (!active) return initNoActivePart(*row);
    refreshAfterShengJi();
    refreshAfterShengJie();
    refreshYuanShi();
    ShowProps(Weapons::GetInstance()->m_mapProp = Weapons::GetProps(m_nType));
  }

 private:
  const tagGMDT_BUILD_SHENBING& Weapon() const { return Weapons::getShenBingDataByType(m_nType); }
  const CTblShenBingLevel::CItem* LevelRow() const {
    return g_oTblShenBingLevel.Get(m_nType, Weapon().m_nLevel);
  }
  const CTblShenBingQuality::CItem* QualityRow() const {
    return g_oTblShenBingQuality.Get(m_nType, Weapon().m_nQuality);
  }
  bool IsBelowBuilding() const { return Weapon().m_nLevel < Weapons::getBuildingLevel(m_nType); }
  static std::array<tagSTblItemCount, 2> CostsOf(const CTblShenBingLevel::CItem& level) {
    return {level.UpCostItem, {Weapons::kZhjyItem, level.UpCostZhjy}};
  }

  // --- Drawing ---

  void ShowProps(const Weapons::Props& props) {
    auto prop = props.begin();
    for (const char* name : {"Label_life_Value", "Label_attack_Value", "Label_attackAdd_Value"}) {
      if (prop == props.end()) return;
      m_oRoot[name].Text(PropText(prop->first, prop->second));
      ++prop;
    }
  }

  void PlaceEffect(float y) {
    if (m_oEffect) m_oEffect.Get()->setPositionY(y);
  }

  void initNoActivePart(const CTblShenBing::CItem& row) {
    Weapons::Props none;
    for (const tagSTblProp& prop : row.Prop) none[prop.PropID] = 0;
    ShowProps(none);
    const tagSTblItemCount& cost = row.ActiveCost;
    ShowMaterial(m_oRoot["active_daoju_Item"], cost.ItemID);
    m_oRoot["Label_Active_Name"].Text(ItemName(cost.ItemID));
    m_oRoot["Label_Cailiao_Num"].Text(cost.Count ? CostText(cost)
                                                 : Format("[%s]%s", kGreenText, GetStr(1001016)));
    RedPointOf(m_oRoot["Button_active"]).Show(HoldsCost(cost));
    m_oEffect.Text(row.EffectDesc);
    m_oNextEffect.Hide();
    PlaceEffect(kEffectAlone);
  }

  void refreshAfterShengJi() {
    m_oHeader["Label_ShenBing_LevelValue"].Text(GetStr(1001108, kBlueText, kPlainText, Weapon().m_nLevel));
    const auto* const level = LevelRow();
    if (!level) return;
    const bool last =
        level->UpCostItem.ItemID == 0 || !g_oTblShenBingLevel.Get(m_nType, Word(level->Level + 1));
    const auto* const next = last ? nullptr : NextShenBingEffect(m_nType, level->Level);
    m_oEffect.Text("[%s]%s [%s]%s", kBlueText, GetStr(1001003), kPlainText, level->EffectDesc);
    PlaceEffect(last ? kEffectAlone : kEffectAboveNext);
    m_oNextEffect.Show(next != nullptr);
    if (next)
      m_oNextEffect.Text(GetStr(1001004, kBlueText, kGreenText, next->Level, kPlainText, next->EffectDesc));
    m_oLevel["img_bestzuanyan"].Show(last);
    for (const char* name : {"Button_zuanyan", "upLevelWgt", "Label_UpItemName", "Label_UpItemCost",
                             "ProgressBar_CaiLiao", "Label_UpLevel_Progress", "Image_Equip_Advance_Bg"})
      m_oLevel[name].Show(!last);
    for (const char* name : {"Image_Advance_Cost_Money", "AtlasLabel_Cost"})
      m_oLevel[name].Show(!last && level->UpCostZhjy != 0);
    if (!last) ShowLevelCosts(CostsOf(*level));
  }

  void ShowLevelCosts(const std::array<tagSTblItemCount, 2>& costs) {
    const auto [item, count] = costs[0];
    const uint32_t held = GetItemCountById(item);
    ShowMaterial(m_oLevel["upLevelWgt"], item);
    m_oLevel["Label_UpItemName"].Text(ItemName(item));
    m_oLevel["Label_UpItemCost"].Text(HeldOfNeeded(held, count));
    m_oLevel["ProgressBar_CaiLiao"].Percent(float(int(PercentOf(held, count))));
    m_oLevel["Label_UpLevel_Progress"].Text("%d/%d", held, count);
    m_oLevel["AtlasLabel_Cost"].Text(CostText(costs[1]));
    RedPointOf(m_oLevel["Button_zuanyan"]).Show(!FirstShort(costs) && IsBelowBuilding());
  }

  void refreshAfterShengJie() {
    if (Weapon().m_nQuality > 0) AddArtifactGlow(m_oIcon);
    const auto* const system = g_oTblSystem.Get(kSystemShenBing);
    const bool closed = system && player().m_nLevel < system->OpenLevel;
    const auto* const quality = closed ? nullptr : QualityRow();
    m_oQuality["image_levelLimit"].Show(closed);
    m_oQuality["image_bestjie"].Show(quality && quality->UpCost.empty());
    const Ui button = m_oQuality["Button_ShengJie"].Show(quality && !quality->UpCost.empty());
    if (!quality) return;
    m_oHeader["Label_EquipName"].Text(quality->Name).Color(GetColorByColor(quality->Colour));
    int met = 0;
    for (size_t i = 0; i < 3; ++i) {
      const Ui slot = m_oQuality[Format("Panel_Icon_Shape_Item_%d", i)];
      EmptyPanel(slot);
      if (i >= quality->UpCost.size()) continue;
      const tagSTblItemCount& cost = quality->UpCost[i];
      if (auto* const icon = ShowMaterial(slot, cost.ItemID)) icon->UpdateItemCount(CostText(cost));
      met += HoldsCost(cost);
    }
    RedPointOf(button).Show(met == 3);
  }

  void refreshYuanShi() {
    for (Byte position = 1; position <= Weapons::kSockets; ++position) {
      const Ui socket = m_oSockets[Format("yuanshi_Item_%d", position - 1)],
               holder = socket["yuanshiWgt"].Show();
      const Word stone = Weapons::GetStoneAt(m_nType, position);
      const bool better = Weapons::HasBetterStone(m_nType, position);
      socket["redPoint"].Show(better);
      socket["touchPart"].Show(stone == 0).Tap([position] { yuanshiClick(position); });
      ShowStoneQuality(socket["Label_QualityShow"], g_oTblYuanShi.Get(stone));
      EmptyPanel(holder);
      if (auto* const icon = stone ? ItemObject::PutInto(holder) : nullptr) {
        icon->UpdateItemByItemId(stone);
        icon->OnTap([stone, better] { yuanshiInfoClick(stone, better); });
      }
    }
  }

  // --- Buttons and answers ---

  void activeClick() {
    const auto* const row = g_oTblShenBing.Get(m_nType);
    if (!row || !checkMaterials({&row->ActiveCost, 1})) return;
    Ask(this, tagGMPKG_BUILD_SHENBING_ACTIVE_REQ{{m_nType}},
        [this](const tagGMPKG_BUILD_SHENBING_ACTIVE_ACK&) { UpdateWidget(); });
  }

  void upLevelClick() {
    if (!IsBelowBuilding()) return Toast(1001006);
    if (LevelRow() && checkMaterials(CostsOf(*LevelRow())))
      Send(tagGMPKG_BUILD_SHENBING_LEVELUP_REQ{{m_nType}});
  }

  void upJieClick() {
    if (QualityRow() && checkMaterials(QualityRow()->UpCost))
      Send(tagGMPKG_BUILD_SHENBING_QUALITYUP_REQ{{m_nType}});
  }

  template <uint32_t kText>
  void OnRisen() {
    Toast(kText);
    UpdateWidget();
  }

  void OnYuanShiPutCallback() {
    home().CloseDialog(kDialogBattleShenBingEquipSelect);
    UpdateWidget();
  }

  Byte m_nType = 0;
  Ui m_oHeader, m_oLevel, m_oQuality, m_oSockets, m_oIcon, m_oEffect, m_oNextEffect;
};
}  // namespace

engine::RefPtr<normal_scene_ui::BaseWidget> makeBuildingShenBingMainWidget() {
  return engine::make<BuildingShenBingMainWidget>();
}
