#include "features/building/building_data.h"

#include "model/player.h"

bool BuildingData::isNewBuildUserLevelOk() const { return CGMPlayer::GetInstance()->m_nLevel > 64; }
