#include "battle/scene/battle_ui_layer.h"

#include "battle/battle_data.h"

BattleSceneUILayer& Hud() {
  if (BattleSceneUILayer* const hud = BattleData::GetInstance()->UILayer) return *hud;
  static const auto none = engine::make<BattleSceneUILayer>();
  return *none;
}
