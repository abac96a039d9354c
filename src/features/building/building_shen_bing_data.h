#pragma once
#include <map>
#include <vector>

#include "base/base_data.h"
#include "model/building_bag.h"
#include "tables/build_tables.h"

// The divine weapons, one for each building, and the raw stones in their sockets. The records themselves
// stand in the player's building bag.
class BuildingShenBingData : public client_base::Single<BuildingShenBingData> {
 public:
  using Stones = std::vector<const CTblYuanShi::CItem*>;
  using Props = std::map<Word, uint32_t>;
  static constexpr int kSockets = 6;        // at the positions 1 to 6
  static constexpr Word kZhjyItem = 19701;  // what every level costs besides its own material

  static inline Word _shenBingType = 0;  // the building whose weapon is looked at

  static Word getBuildingLevel(int type);  // 0 for no such building
  // Any number that names no building stands for the command base in these three.
  static Word getBuildingLevel();
  static const tagGMDT_BUILD_SHENBING& getShenBingData() { return getShenBingDataByType(_shenBingType); }
  static const tagGMDT_BUILD_SHENBING& getShenBingDataByType(int type);
  // Under `_shenBingType`, if the number names no building.
  static void setShenBingItem(const tagGMDT_BUILD_SHENBING& weapon, Word type);

  static Props GetProps(int type);                 // of its level, its quality and its stones
  static Word GetStoneAt(int type, int position);  // 0: the socket is empty
  static Stones GetBagStones();                    // one for each slot of the bag

  // --- Red points ---
  static bool judgeCommonRedPoint(int type);
  static bool getYuanShiRedPoint(int type);
  static bool HasBetterStone(int type, int position);

  // What the weapon's page hands to its pop-ups.
  Props m_mapProp;
  Word m_nViewedStone = 0;
  Byte _yuanshiPosIndex = 0;
};
