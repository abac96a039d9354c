#pragma once
#include <string>

#include "base/ui_base_wnd.h"
#include "features/mine/mine_data.h"

// --- What they share ---
inline MineData& mine() { return *MineData::GetInstance(); }
std::string MineName(Byte mine);
std::string MineServerText(Dword server);
bool CheckMineOpen();  // else the player is told its hours
void OfferMineFight(MineData::Fight fight);
void ShowMineStrip(const Ui& layout, const MineData::Items& items, float middle);  // four at most, centred
