#include "features/building/building_shen_bing_data.h"

#include "model/player.h"

Word BuildingShenBingData::getBuildingLevel(int type) {
  const auto* const bag = CGMPlayer::GetInstance()->m_oBuildingBag.GetBagByType(type);
  return bag ? bag->GetLevel() : Word(0);
}
