#include "features/building/building_shen_bing_data.h"

#include <algorithm>

#include "model/player.h"
#include "tables/picks.h"
#include "ui/item_count.h"

static CGMBuildingBag& buildings() { return CGMPlayer::GetInstance()->m_oBuildingBag; }

Word BuildingShenBingData::getBuildingLevel(int type) {
  const auto* const bag = buildings().GetBagByType(type);
  return bag ? bag->GetLevel() : Word(0);
}

Word BuildingShenBingData::getBuildingLevel() {
  return getBuildingLevel(buildings().GetBagByType(_shenBingType) ? _shenBingType : Word(kBaseBuild));
}

const tagGMDT_BUILD_SHENBING& BuildingShenBingData::getShenBingDataByType(int type) {
  switch (type) {
    case kResBuild: return buildings().m_oResBuild.m_oShenBing;
    case kTechBuild: return buildings().m_oTechBuild.m_oShenBing;
    case kEquipBuild: return buildings().m_oEquipBuild.m_oShenBing;
    default: return buildings().m_oBaseBuild.m_oShenBing;
  }
}

void BuildingShenBingData::setShenBingItem(const tagGMDT_BUILD_SHENBING& weapon, Word type) {
  buildings().UpdateShengBingByType(weapon, buildings().GetBagByType(type) ? type : _shenBingType);
}

BuildingShenBingData::Props BuildingShenBingData::GetProps(int type) {
  const tagGMDT_BUILD_SHENBING& weapon = getShenBingDataByType(type);
  Props props;
  const auto add = [&](const auto* row) {
    if (!row) return;
    for (const tagSTblProp& prop : row->Prop) props[prop.PropID] += uint32_t(prop.Value);
  };
  add(g_oTblShenBing.Get(Byte(type)));
  if (const auto* level = g_oTblShenBingLevel.Get(Byte(type), weapon.m_nLevel)) {
    for (auto& [id, value] : props)
      value = uint32_t(std::clamp<double>(value * level->Result, 0, UINT32_MAX));
  }
  add(g_oTblShenBingQuality.Get(Byte(type), weapon.m_nQuality));
  for (const auto& socket : weapon.m_oVecYuanShi) add(g_oTblYuanShi.Get(socket.m_nYuanShi));
  return props;
}

// --- Raw stones ---

Word BuildingShenBingData::GetStoneAt(int type, int position) {
  const auto* const socket = tables::firstOf(getShenBingDataByType(type).m_oVecYuanShi,
                                             &tagGMDT_BUILD_YUANSHI::m_nPosition, position);
  return socket ? socket->m_nYuanShi : Word(0);
}

BuildingShenBingData::Stones BuildingShenBingData::GetBagStones() {
  constexpr Byte kRawStone = 71;
  Stones stones;
  for (const tagGMDT_ITEM& item : CGMPlayer::GetInstance()->m_oVecItems) {
    const auto* const stone = item.m_nKind == kRawStone ? g_oTblYuanShi.Get(item.m_nItem) : nullptr;
    if (stone) stones.push_back(stone);
  }
  return stones;
}

// Of two stones of a position, the one with the higher number is the better one.
bool BuildingShenBingData::HasBetterStone(int type, int position) {
  const Word fitted = GetStoneAt(type, position);
  return std::ranges::any_of(GetBagStones(),
                             [&](const auto* stone) { return stone->Pos == position && stone->ID > fitted; });
}

bool BuildingShenBingData::getYuanShiRedPoint(int type) {
  for (int position = 1; position <= kSockets; ++position) {
    if (HasBetterStone(type, position)) return true;
  }
  return false;
}

bool BuildingShenBingData::judgeCommonRedPoint(int type) {
  const auto holds = [](const tagSTblItemCount& cost) { return GetItemCountById(cost.ItemID) >= cost.Count; };
  const tagGMDT_BUILD_SHENBING& weapon = getShenBingDataByType(type);
  if (weapon.m_nActiveFlag == 0) {
    const auto* const row = g_oTblShenBing.Get(Byte(type));
    return row && holds(row->ActiveCost);
  }
  const auto* const quality = g_oTblShenBingQuality.Get(Byte(type), weapon.m_nQuality);
  if (quality && !quality->UpCost.empty() && std::ranges::all_of(quality->UpCost, holds)) return true;
  const auto* const level = g_oTblShenBingLevel.Get(Byte(type), weapon.m_nLevel);
  const bool paid = level && level->UpCostItem.ItemID != 0 && holds(level->UpCostItem) &&
                    holds({kZhjyItem, level->UpCostZhjy});
  return (paid && weapon.m_nLevel < getBuildingLevel(type)) || getYuanShiRedPoint(type);
}
