// What all of a battle's code reaches for.
#pragma once

#include "battle/barrage/mgr.h"
#include "battle/battle_data.h"
#include "battle/core_manager.h"

inline CoreManager& Core() { return *CoreManager::GetInstance(); }
inline BattleData& Data() { return *BattleData::GetInstance(); }
inline BarrageMgr& Barrage() { return *BarrageMgr::Instance(); }
inline float Now() { return Barrage().GetClock(); }
