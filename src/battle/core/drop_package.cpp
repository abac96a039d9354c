#include "battle/core/drop_package.h"

void BattleDropPackage::DropBattleItems(CoreObject*, std::vector<SItemInfo>&) {}
bool BattleDropPackage::RandDropPackage(unsigned short, std::vector<SItemInfo>&) { return {}; }
