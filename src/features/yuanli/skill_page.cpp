// The tree of one part, whose units the player activates.
#include <algorithm>

#include "features/common/paged_wnd.h"
#include "features/common/row_list.h"
#include "features/common/tabs.h"
#include "features/common/window_words.h"
#include "features/yuanli/skill_tree.h"
#include "features/yuanli/yuan_li_data.h"
#include "features/yuanli/yuan_li_wnds.h"
#include "ui/global_logic_data.h"
#include "ui/item_count.h"
#include "ui/kx_scroll_view.h"
#include "ui/message_wnd.h"
#include "ui/showcase.h"

using namespace engine;

namespace {

using Unit = BigSkillTreeItem::Unit;
constexpr Word kCommonItem = 530;  // each part's own follows it

Byte ShownPart() {
  return Byte(std::clamp<int>(YuanLiData::GetInstance()->getYuanLiState(), 1, YuanLiData::kParts));
}
bool IsActive(const Unit* unit) { return unit && YuanLiData::getActiveState(unit->Part, unit->UnitId); }
std::string IconOf(Word item) { return Format("dailyicon/%d.png", item); }

// One less than its level, in the middle below the unit.
void ShowStars(const Ui& panel, const Unit& unit) {
  for (int i = 0; i < 5; ++i)
    panel[Format("Img_star_%d", i)].Show(i < unit.Star - 1)["Img_star"].Show(IsActive(&unit));
  if (panel && unit.Star >= 2 && unit.Star <= 6) panel.Get()->setPositionX(float(6 - unit.Star) * 7.75f);
}

class YuanLiSysSkill : public LayoutPage {
 public:
  bool init() override;
  void UpdateWidget() override {
    refreshItems();
    Select(m_nSelected);
  }

 private:
  void initContent();
  void refreshItems();
  void FillTreeRow(const Ui& row, size_t index);
  void InitSkillItem(const Ui& panel, const Unit* unit);
  void Select(Word unit);
  void refreshProp();
  void activeYuanLi();

  Ui m_oTop, m_oDetails;
  Tabs m_oTabs;
  LongList m_oTree;
  Word m_nSelected = 0, m_nActivated = 0;  // units; the latter until its effect is shown
};

bool YuanLiSysSkill::init() {
  if (!LoadJsonFile("Normal_Yuanli_System_Skill.json")) return false;
  m_oRoot.Find(this, {{"Panel_Top", m_oTop},
                      {"Panel_Bottom", m_oDetails},
                      {"Button_active", Ui::In{m_oDetails}, &YuanLiSysSkill::activeYuanLi}});
  const Ui middle = m_oRoot["Panel_Middle"];
  m_oTree.Bind(middle["ScrollView_Dongli_List"], middle["Item_big_skill"],
               [this](const Ui& row, size_t index) { FillTreeRow(row, index); });
  if (auto* list = m_oTree.View().As<KXScrollView>()) list->setMoveFunc([this] { m_oDetails.Hide(); });
  m_oTabs.Bind(this, {m_oTop["CheckBox_0"], m_oTop["CheckBox_1"], m_oTop["CheckBox_2"], m_oTop["CheckBox_3"]},
               [this](int tab) {
                 YuanLiData::GetInstance()->setYuanLiState(E_YUNLI_STATE(tab + 1));
                 initContent();
               });
  m_oTabs.Select(ShownPart() - 1);
  initContent();
  return true;
}

// It opens on the row of the last active unit of the trunk.
void YuanLiSysSkill::initContent() {
  m_nSelected = m_nActivated = 0;
  m_oDetails.Hide();
  if (auto* list = m_oTree.View().As<KXScrollView>())
    list->move2Index(uint64_t(std::max(YuanLiData::getActiveTrunkCount(ShownPart()) - 1, 0) / 2));
  m_oTree.Show(BigSkillTreeItem::CountOf(ShownPart()));
  refreshItems();
}

void YuanLiSysSkill::refreshItems() {
  for (int number = 1; const Word item : {kCommonItem, Word(kCommonItem + ShownPart())}) {
    m_oTop[Format("Image_cailiao%d", number)].Image(IconOf(item));
    m_oTop[Format("Label_num%d", number++)].Text(GetItemCountById(item));
  }
  for (int tab = 0; tab < YuanLiData::kParts; ++tab)
    RedPointOf(m_oTabs[tab]).Show(YuanLiData::CanActive(tab + 1));
}

// --- The tree ---

// A line is lit once the unit that it leads to is active.
void YuanLiSysSkill::FillTreeRow(const Ui& row, size_t index) {
  const BigSkillTreeItem tree(ShownPart(), index);
  const Unit* const second = tree.trunk[1];
  for (size_t i = 0; i < std::size(tree.trunk); ++i)
    InitSkillItem(row[Format("Panel_big_skill_%d", i)], tree.trunk[i]);
  row["Img_line_zhuxian_0"].Show(second)["Img_line_zhuxian_light"].Show(IsActive(second));
  row["Img_line_zhuxian_1"].Show(!tree.last)["Img_line_zhuxian_light"].Show(
      second && YuanLiData::IsNextTrunkActive(second->Part, second->UnitId));
  for (size_t i = 0; i < std::size(tree.branch); ++i) {
    InitSkillItem(row[Format("Panel_small_skill_%d", i)], tree.branch[i]);
    row[Format("Img_line_fenzhi_%d", i)].Show(tree.branch[i])["Img_line_light"].Show(
        IsActive(tree.branch[i]));
  }
}

void YuanLiSysSkill::InitSkillItem(const Ui& panel, const Unit* unit) {
  const std::string folder = "normalscene/yuanli/yuanli_skill/";
  if (!panel.Show(unit) || !unit) return;
  const bool active = IsActive(unit), trunk = unit->Trunk == 1, big = trunk || !unit->Skill.empty();
  panel.Tap(guarded(this, [this, id = unit->UnitId] { Select(id); }));
  panel["Img_select"].Show(unit->UnitId == m_nSelected);
  panel["Image_active_tag"].Show(YuanLiData::IsUnitCanActive(unit->Part, unit->UnitId, true));
  panel["Img_word"].Image(folder +
                          Format(active ? "yuanli_word_%d_light.png" : "yuanli_word_%d.png", unit->UnitIcon));
  panel["Img_bg"].Image(folder +
                        Format("yuanli_%s_%sbg.png", active ? "active" : "activeno", big ? "big" : "small"));
  panel["Img_bg_light"].Show(active && !big);
  if (trunk) ShowStars(panel["Panel_star"], *unit);
  if (unit->UnitId != m_nActivated) return;
  m_nActivated = 0;
  PlayArmature(panel.Get(), "eff_feijiyuanlitexiao2", {.scale = trunk ? 1 : 0.78f});
}

// --- The selected unit ---

void YuanLiSysSkill::Select(Word unit) {
  m_nSelected = unit;
  m_oTree.Refresh();
  refreshProp();
}

void YuanLiSysSkill::refreshProp() {
  const Unit* const unit = YuanLiUnitOf(ShownPart(), m_nSelected);
  if (!m_oDetails.Show(unit) || !unit) return;
  for (size_t i = 0; i < 2; ++i) {
    const Ui line = m_oDetails[Format("Label_prop%d", i + 1)].Show(i < unit->Prop.size());
    if (line.IsShown())
      line.Text(YuanLiLine(GetPropName(unit->Prop[i].PropID), Format("+%d", unit->Prop[i].Value)));
  }
  const auto* const trick = unit->Skill.empty() ? nullptr : YuanLiTrickOf(unit->Part, unit->Skill[0].TrickID);
  m_oDetails["Label_desc"].Show(trick).Text(trick ? YuanLiLine(GetStr(4000525), trick->Desc) : "");
  const bool offered =
      !unit->ActiveItems.empty() && YuanLiData::IsUnitCanActive(unit->Part, unit->UnitId, false);
  m_oDetails["Panel_active_part"].Show(offered);
  if (!offered) return;
  m_oDetails["Image_Active"].Show().Image(IconOf(unit->ActiveItems[0].ItemID));
  m_oDetails["Label_active_num1"].Text(unit->ActiveItems[0].Count);
}

void YuanLiSysSkill::activeYuanLi() {
  const Unit* const unit = YuanLiUnitOf(ShownPart(), m_nSelected);
  if (!unit || unit->ActiveItems.empty() || IsActive(unit)) return;
  if (!YuanLiData::IsPreActive(unit->Part, unit->UnitId)) return Toast(4000520);
  const auto [item, count] = unit->ActiveItems[0];
  if (GetItemCountById(item) < count) return home().ShowItemGetwayWnd(item);
  const auto show = [this, id = unit->UnitId](bool newMasterLevel) {
    m_nActivated = id;
    Select(m_nSelected);
    refreshItems();
    if (newMasterLevel) {
      OpenDialog(kDialogYuanLiMasterUp);
    } else {
      GlobalLogicData::GetInstance()->getMessageWnd()->ShowTextMessage({}, MessageWnd::Active);
    }
  };
  YuanLiData::GetInstance()->Activate(unit->Part, unit->UnitId, guarded(this, show));
}

}  // namespace

RefPtr<normal_scene_ui::BaseWidget> makeYuanLiSysSkill() { return make<YuanLiSysSkill>(); }
