#pragma once
#include <cstdint>
#include <string>

// Money as items.
enum : uint16_t { kItemGold = 1, kItemGoldMyriad = 2, kItemDiamond = 3, kItemZiZuan = 10 };

// Whether the player has so much. If not, he is offered a way to more.
bool CheckGold(int64_t price);
bool CheckDiamonds(int64_t price);
bool CheckZiZuan(int64_t price);

std::string HeldOfNeeded(int64_t held, int64_t needed);  // 3/5, the first in red or green
float PercentOf(int64_t part, int64_t whole);            // for bars: 0 to 100, full when nothing is needed
