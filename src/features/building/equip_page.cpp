// The equipment factory: three tabs of recipes, and the rewards of its level.
#include "dialogs/base_widget.h"
#include "features/building/building_page.h"
#include "features/building/building_rules.h"
#include "features/building/building_task_data.h"
#include "features/building/building_widgets.h"
#include "features/common/countdown.h"
#include "features/common/growth.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "net/packets/build.h"
#include "tables/item_tables.h"
#include "tables/shop_tables.h"
#include "ui/item_got_view.h"

namespace {
using EquipRecipe = CTblBuildEquip::CItem;

CGMBuildingEquipBag& factory() { return Buildings().m_oEquipBuild; }
bool isLocked(const EquipRecipe& recipe) { return factory().GetLevel() < recipe.OpenLevel; }

// --- Recipes ---

void HandleEquipProc(const EquipRecipe& recipe) {
  const tagSTblItemCount* const lack = HoldsCost(recipe.Paper) ? FirstShort(recipe.Cost) : &recipe.Paper;
  if (!lack) {
    SendAndWait(tagGMPKG_BUILD_EQUIP_MAKE_REQ{recipe.ID});
  } else if (lack->ItemID >= kResIron && lack->ItemID <= kResOil) {
    OpenDialogAt(kDialogBuildingBuyResource, lack->ItemID - kResIron);
  } else {
    home().ShowItemGetwayWnd(lack->ItemID);
  }
}

void OnDoClick(Word id) {
  const EquipRecipe* const recipe = g_oTblBuildEquip.Get(id);
  if (!recipe) return;
  if (isLocked(*recipe)) return Toast(4000061);
  if (!factory().GetSubGMDT_EQUIPQUEUEByID(id)) return HandleEquipProc(*recipe);
  OpenSpeedUp({ItemName(recipe->ItemID), kEquipBuild, kEquipBuild, id});
}

void showRecipeCosts(const Ui& row, Costs costs) {
  for (size_t i = 0; i < 3; ++i) {
    const Ui image = row[Format("Image_Icon%d", i + 1)].Show(i < costs.size());
    if (i >= costs.size()) continue;
    image.Image(Format("dailyicon/%d.png", costs[i].ItemID));
    image["Label_build_level"].Show().Text(costs[i].Count).Color(EnoughColor(HoldsCost(costs[i])));
  }
}

void showProduct(const Ui& row, const EquipRecipe& recipe, bool finished) {
  const bool locked = !finished && isLocked(recipe);
  const auto* const item = g_oTblItem.Get(recipe.ItemID);
  ShowItem(row["Panel_Icon_Shape_Item"].Show(), recipe.ItemID);
  row["Label_Equip_Name"]
      .Show()
      .Text(locked ? GetStr(4000062, recipe.OpenLevel) : ItemName(recipe.ItemID))
      .Color(locked ? EnoughColor(false) : engine::Color());
  row["Label_Discribe"].Show(finished).Text(item ? item->ItemDesc : "");
  row["Image_Icon"].Show(!finished);
  row["Label_buildNeed"].Show(!finished).Text(ItemName(recipe.Paper.ItemID));
  row["Label_build_level"].Show(!finished).Text(CostText(recipe.Paper));
}

void showRecipe(const Ui& row, Word id) {
  const EquipRecipe* const recipe = g_oTblBuildEquip.Get(id);
  if (!recipe) return;
  const bool idle = !factory().GetSubGMDT_EQUIPQUEUEByID(id);
  const int64_t left = SecondsUntil(GetFinishTime(kEquipBuild, id));
  const bool finished = !idle && left == 0;
  showProduct(row, *recipe, finished);
  showRecipeCosts(row, idle ? Costs(recipe->Cost) : Costs());
  row["Image_build_time"].Show(idle);
  row["Label_build_time"].Show(idle).Text(ClockText(recipe->CostTime));
  row["Label_build_time3"].Show(!idle).Text(GetStr(finished ? 1000279 : 1000273));
  row["Image_Information_Bg"].Show(left > 0);

  const bool locked = idle && isLocked(*recipe);
  ShowWorkButton(row, locked ? "lock" : idle ? "equip" : "timeup");
  if (!locked) ShineWorkButton(row, true, idle ? 45 : 0);
  row["Button_Lock"].Show(!finished).Tap([id] { OnDoClick(id); });
  row["Button_Lingqu"].Show(finished).Tap([id] { SendAndWait(tagGMPKG_BUILD_EQUIP_GET_REQ{id}); });

  row.Get()->cancel("clock");
  if (left == 0) return;
  ShowWorkClock(row, kEquipBuild, id, recipe->CostTime);
  const auto tick = [row, id, seconds = recipe->CostTime](float) {
    ShowWorkClock(row, kEquipBuild, id, seconds);
    if (SecondsUntil(GetFinishTime(kEquipBuild, id)) == 0) showRecipe(row, id);
  };
  row.Get()->every(1, tick, "clock");
}

// --- Rewards ---

void claimReward(Byte stage) { SendAndWait(tagGMPKG_BUILD_EQUIP_REWARD_GET_REQ{stage}); }

int resetsLeft() {
  const auto* const right = g_oTblVipRight.Get(player().m_nVipLevel);
  return (right ? right->BuildEquipTimes : 0) - factory().m_nReset;
}

void OnResetClick() {
  if (resetsLeft() <= 0) return Toast(2003995);
  const auto reset = [] { SendAndWait(tagGMPKG_BUILD_EQUIP_REWARD_RESET_REQ{}); };
  if (factory().IsGetAllReward()) {
    reset();
  } else {
    Confirm(GetStr(4000155), reset);
  }
}

bool CheckEquipFactoryRP() {
  const auto stages = BuildEquipRewardsOf(factory().GetLevel());
  return !stages.empty() && !factory().IsExistedReward(stages.front().ID);
}

class BuildingEquipWidget : public BuildingPage {
 public:
  BuildingEquipWidget() : BuildingPage(kEquipBuild) {}

  bool init() override {
    Load("Normal_Build_Equip.json",
         {"CheckBox_UP", "CheckBox_Equip1", "CheckBox_Equip2", "CheckBox_Equip3", "CheckBox_Rank_Reward"});
    m_oList.Bind(m_oBottom["ScrollView_Information"], m_oBottom["Panel_List1"].Touchable(),
                 KXScrollView::Rise,
                 [this](const Ui& row, size_t index) { showRecipe(row, m_oVecRecipe[index]); });
    m_oRewards = AddPanel("Normal_Build_Equip_Reward.json");
    m_oStages.Bind(m_oRewards["ScrollView_Information"], m_oRewards["Panel_Build_Resource_List1"]);
    m_oRewards["Button_Tips_chongzhi"].Tap(OnResetClick);
    ShowWhileHeld(m_oRewards["Button_Messgae"], m_oRewards["Image_Bg1"]);
    Listen(this, "NC_BUILDING_EQUIP_MAKE", &BuildingEquipWidget::OnEquipMakeCallback);
    Listen(this, "NC_BUILDING_EQUIP_GET", &BuildingEquipWidget::OnGot<tagGMPKG_BUILD_EQUIP_GET_ACK>);
    Listen(this, "NC_BUILDING_EQUIP_REWARD_GET",
           &BuildingEquipWidget::OnGot<tagGMPKG_BUILD_EQUIP_REWARD_GET_ACK>);
    return true;
  }

  void Enter() override {
    BuildingPage::Enter();
    const Word tab = std::exchange(BuildingTaskData::m_EquipType, 0);
    if (tab <= kRewardTab) m_oTabs.Select(tab);
  }

 private:
  static constexpr int kRewardTab = 4;

  void OnEquipMakeCallback() { m_oList.Refresh(); }

  template <class Answer>
  void OnGot(const Answer& answer) {
    ItemGotView::ShowWithItems(answer.m_oVecItem);
    Redraw();
  }

  void ShowMarks() override { m_oTabs[kRewardTab]["Image_new_information"].Show(CheckEquipFactoryRP()); }

  void ShowTab(int tab) override {
    ShowPanel(tab == kRewardTab ? m_oRewards : m_oBottom);
    if (tab == kRewardTab) return UpdateRewardPanel();
    m_oVecRecipe.clear();
    for (const EquipRecipe& recipe : g_oTblBuildEquip.Rows()) {
      if (recipe.Type == tab) m_oVecRecipe.push_back(recipe.ID);
    }
    m_oList.Show(m_oVecRecipe.size());
  }

  // The first stage is free; the further ones cost diamonds.
  void UpdateRewardPanel() {
    const auto stages = BuildEquipRewardsOf(factory().GetLevel());
    if (stages.empty()) return;
    m_oStages.Clear();  // its rows have slots of the same names
    const bool taken = factory().IsExistedReward(stages.front().ID);
    m_oRewards["Image_build_Yilingqu"].Show(taken);
    m_oRewards["Button_Lingqu"].Show(!taken).Tap([id = stages.front().ID] { claimReward(id); });
    ShowItems(m_oRewards, ToItemCounts(stages.front().Item), 5);
    m_oRewards["Label_build_chongzhi_number"].Text(resetsLeft());

    std::vector<const CTblBuildEquipReward::CItem*> further;
    for (const auto& stage : stages.subspan(1)) {
      if (!factory().IsExistedReward(stage.ID)) further.push_back(&stage);
    }
    m_oStages.Show(further.size(), [&](const Ui& row, size_t index) {
      const auto& stage = *further[index];
      row["Label_build_Resource"].Text(stage.Title);
      row["Label_Diamond_number"].Text(stage.CostDiamond);
      ShowItems(row, ToItemCounts(stage.Item), int(stage.Item.size()));
      row["Button_Lingqu_0"].Tap([id = stage.ID] { claimReward(id); });
    });
  }

  Ui m_oRewards;
  LongList m_oList;
  RowList m_oStages;
  std::vector<Word> m_oVecRecipe;
};
}  // namespace

engine::RefPtr<normal_scene_ui::BaseWidget> makeBuildingEquipWidget() {
  return engine::make<BuildingEquipWidget>();
}
