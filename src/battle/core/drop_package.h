#pragma once
#include <vector>

class CoreObject;

struct SItemInfo {
  unsigned short m_nItem;
  int m_nCount;
};

struct BattleDropPackage {
  static void DropBattleItems(CoreObject* enemy, std::vector<SItemInfo>& out);
  static bool RandDropPackage(unsigned short package, std::vector<SItemInfo>& out);
};
