#pragma once
#include <cstdint>

// The number by which a window of the home screen is asked for, stacked and restored: 1 to 244.
using Dialog_Type = int32_t;

// Those that common code opens.
inline constexpr Dialog_Type kDialogPlaneUp = 10, kDialogCampaign = 15, kDialogLeaderEquip = 27,
                             kDialogRecharge = 34, kDialogBuySp = 36, kDialogTreasure = 46, kDialogGuild = 73,
                             kDialogZiZuanStore = 98, kDialogReward = 137, kDialogLevelUp = 140;
