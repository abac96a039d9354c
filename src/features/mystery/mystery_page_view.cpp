// What MySteryWidgetMain shows of a mystery.
#include "features/common/growth.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/gear/equip_wnd.h"
#include "features/mystery/mystery_equip_data.h"
#include "features/mystery/mystery_rules.h"
#include "features/mystery/mystery_wnd.h"
#include "tables/base_tables.h"

void MySteryWidgetMain::Redraw() {
  const auto* row = g_oTblMystery.Get(mysteryEquipment().getSelectMystery());
  if (!row) return;
  const CGMMystery* const owned = player().m_oMysteryBag.GetMystery(row->ID);
  CGMMystery mystery;
  mystery.m_nMystery = row->ID;
  mystery.m_nLevel = owned ? owned->m_nLevel : 0;
  const Level* const level = g_oTblMysteryLevel.Get(row->ID, mystery.m_nLevel);
  const bool atEnd = level ? level->UPGoldCost == 0 : owned != nullptr;
  const bool carried = player().m_oChuZhanBag.m_oLineUp.m_nMystery == row->ID;
  m_oRoot["Label_Mystery_Name"].Text(row->Name);
  m_oRoot["Label_Skill_Info"].Text(MysteryDescription(row->ID));
  m_oRoot["AtlasLabel_Battle_Num"].Text(owned ? owned->GetCombatPoint() : 0);
  m_oRoot["Label_Point"].Text(FormatNumberStrByNumber(player().m_oMysteryWarBag.m_nPoint));
  for (const char* name :
       {"Label_Artifact_Ttitle1", "Label_Artifact_Ttitle2", "Image_Gold", "AtlasLabel_Gold_Num"}) {
    m_oRoot[name].Show(owned);
  }
  for (const char* name : {"Image_Active_Get", "Image_Button_Lock", "Panel_weijihuo", "AtlasLabel_Science",
                           "AtlasLabel_vip_level"}) {
    m_oRoot[name].Show(!owned);
  }
  m_oRoot["Button_Fight"].Show(owned && !carried);
  m_oRoot["Image_Text_Battling"].Show(owned && carried);
  m_oRoot["Image_MaxLevel"].Show(owned && atEnd);
  if (owned) {
    ShowOwned(atEnd ? nullptr : level);
  } else {
    ShowConditions(*row);
  }
  ShowLevels(mystery, atEnd);
  const auto* system = g_oTblSystem.Get(kSystemMysteryEquip);
  ShowEquipment(owned && system && player().m_nLevel >= system->OpenLevel);
}

// Without a level: there is no higher one.
void MySteryWidgetMain::ShowOwned(const Level* level) {
  const tagSTblItemCount* const cost = level ? FirstCost(level->UPCost) : nullptr;
  m_oAdvance.Show(level).Text(GetStr(2002415));
  RedPointOf(m_oAdvance).Show(cost && HoldsCost(*cost));
  m_oRoot["Panel_Props_Upgrade"].Show(level);
  m_oRoot["AtlasLabel_Gold_Num"].Text(level ? level->UPGoldCost : 0);
  ShowMaterial(cost);
}

void MySteryWidgetMain::ShowConditions(const CTblMystery::CItem& row) {
  for (const auto& [kind, value] : ConditionsOf(row)) {
    m_oRoot["Panel_Props_Upgrade"].Show(kind == kByItem);
    if (kind == kByItem) m_oRoot["Panel_weijihuo"].Hide();
    if (kind == kByVipLevel) m_oRoot["AtlasLabel_vip_level"].Text(value);
    if (kind == kByMixLevel) m_oRoot["AtlasLabel_Science"].Text(value);
  }
  const auto item = MysteryActivationItem(row);
  ShowMaterial(item ? &*item : nullptr);
  const bool ready = CanActivateMystery(row);
  RedPointOf(m_oAdvance.Show().Text(GetStr(ready ? 4000031 : 1000486))).Show(ready);
}

void MySteryWidgetMain::ShowMaterial(const tagSTblItemCount* cost) {
  const Ui panel = m_oRoot["Panel_Icon_Shape_Material"].Show(cost);
  m_oRoot["Label_Icon_Number"].Show(cost).Text(cost ? CostText(*cost) : "");
  m_oMaterialName.Show(cost).Text(cost ? ItemName(cost->ItemID) : "");
  if (ItemObject* const icon = cost ? KeepItem(panel, cost->ItemID) : nullptr) {
    icon->SetItemInfoTouchEnable(true);
    icon->SetGetwayFlag(true);
  }
}

void MySteryWidgetMain::ShowLevels(const CGMMystery& mystery, bool atEnd) {
  constexpr size_t kLines = 4;
  for (size_t column = 0; column < 2; ++column) {
    CGMMystery then = mystery;
    const bool isMax = column == 1 && atEnd;
    then.m_nLevel = Word(mystery.m_nLevel + (isMax ? 0 : column));
    PropMap props;
    then.GetLevelProps(props);
    const PropRows rows = PropRowsOf(props);
    m_oRoot[Format("Label_Artifact_Level_%d", column + 1)].Text(isMax ? "MAX"
                                                                      : GetStr(4000202, then.m_nLevel));
    for (size_t i = 0; i < kLines; ++i) {
      const size_t number = column * kLines + i + 1;
      const bool filled = i < rows.size();
      m_oRoot[Format("Label_Artifact_Attribute%d", number)].Text(filled ? rows[i].name : "");
      m_oRoot[Format("Label_Artifact_Attribute_Text%d", number)].Text(!filled ? ""
                                                                      : isMax
                                                                          ? "MAX"
                                                                          : std::to_string(rows[i].value));
    }
  }
}

void MySteryWidgetMain::ShowEquipment(bool shown) {
  const Word mystery = mysteryEquipment().getSelectMystery();
  const EquipSlots slots = mysteryEquipment().GetSlots(mystery);
  bool anyLevelUp = false;
  for (size_t i = 0; i < slots.size(); ++i) {
    const Ui& button = m_oSlots[i].Show(shown);
    const auto piece = mysteryEquipment().GetWorn(mystery, EquipType(i + 1));
    if (!piece) RemoveItem(button);
    if (ItemObject* const icon = piece ? ShowEquipIcon(button, *piece) : nullptr) icon->setName("ItemObject");
    const bool levelUp =
        slots[i].state == EquipSlot::LevelUp && piece->CheckLevelUp() == EquipPiece::kCanLevelUp;
    ShowGrowthMark(button["Image_Red_Hot"], levelUp                  ? GrowthMark::Arrow
                                            : slots[i].HasRedPoint() ? GrowthMark::RedPoint
                                                                     : GrowthMark::None);
    anyLevelUp = anyLevelUp || levelUp;
  }
  m_oRoot["Button_Tech"].Show(shown);
  RedPointOf(m_oRoot["Button_Quick_LevelUp"].Show(shown)).Show(anyLevelUp);
}
