#include "features/yuanli/skill_tree.h"

#include <algorithm>

#include "features/yuanli/yuan_li_data.h"

size_t BigSkillTreeItem::CountOf(uint8_t part) {
  return (size_t(std::ranges::count(g_oTblYuanLi.Get(part), 1, &Unit::Trunk)) + 1) / 2;
}

// A branch comes after the unit that it hangs on. The first and the last unit of the trunk show none.
BigSkillTreeItem::BigSkillTreeItem(uint8_t part, size_t index) : last(index + 1 >= CountOf(part)) {
  size_t trunks = 0;
  for (const Unit& unit : g_oTblYuanLi.Get(part)) {
    if (unit.Trunk == 1) {
      if (trunks / 2 == index) trunk[trunks % 2] = &unit;
      ++trunks;
      continue;
    }
    const Unit* const parents[] = {trunk[0], branch[0], trunk[1], branch[2]};
    const auto* const parent = std::ranges::find_if(
        parents, [&unit](const Unit* other) { return other && other->UnitId == unit.PreUnitId; });
    if (parent != std::end(parents)) branch[parent - parents] = &unit;
  }
  if (index == 0) branch[0] = branch[1] = nullptr;
  if (last) branch[2] = branch[3] = nullptr;
}

int GetYuanLiStarLevel(uint8_t part) {
  int level = 0;
  for (const auto& unit : g_oTblYuanLi.Get(part)) {
    if (YuanLiData::getActiveState(part, unit.UnitId)) level = std::max<int>(level, unit.Star);
  }
  return level;
}

// A beginner sees what there is to gain, all at 0.
std::map<uint16_t, int64_t> GetYuanLiTotals() {
  constexpr uint16_t secondValueProp = 23;
  const bool beginner = YuanLiData::GetRecord().m_oVecParts.empty();
  std::map<uint16_t, int64_t> totals;
  for (const auto& unit : g_oTblYuanLi.Rows()) {
    const bool active = YuanLiData::getActiveState(unit.Part, unit.UnitId);
    for (const auto [prop, value] : unit.Prop) {
      if (beginner) totals[prop] = 0;
      if (active && prop != kYuanLiValueProp && prop != secondValueProp) totals[prop] += value;
    }
  }
  if (YuanLiData::GetValue() > 0) totals[kYuanLiValueProp] = YuanLiData::GetValue();
  return totals;
}
