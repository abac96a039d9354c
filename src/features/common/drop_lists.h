#pragma once
#include "features/common/rewards.h"

// What drop packages can give, for windows that show it beforehand. A missing row gives nothing.

Word PackageOfParam(uint16_t param);
ItemCounts DropGroupItems(Word group);
ItemCounts FirstGroupItems(Word package);
ItemCounts AllGroupItems(Word package);  // whatever its drop type
ItemCounts PackageItems(Word package);   // by its drop type: the groups' own items, or those of their tags
