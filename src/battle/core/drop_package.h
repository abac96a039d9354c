#pragma once
#include <cstdint>
#include <vector>

class CoreObject;

struct SItemInfo {
  unsigned short m_nItem;
  int m_nCount;
};

struct BattleDropPackage {
  static void DropBattleItems(CoreObject* enemy, std::vector<SItemInfo>& out);
  static bool RandDropPackage(unsigned short package, std::vector<SItemInfo>& out);  // false: there is none
};

struct SRandomProbInfo {
  unsigned short m_nId;
  int64_t m_nWeight;
};
// Draws by weight. The first one takes what it has picked out of the pool, and stops once nothing in there
// has a weight: then it answers 0, else the number of draws.
unsigned short GetRandomProbInfo(std::vector<SRandomProbInfo>& pool, std::vector<unsigned short>& picked,
                                 unsigned short count);
unsigned short GetRandomProbInfoA(std::vector<SRandomProbInfo>& pool, std::vector<unsigned short>& picked,
                                  unsigned short count);
