#include "battle/battle_scene.h"

#include "app/global_logic_data.h"

engine::RefPtr<SceneBase> BattleScene::createScene() { return engine::make<BattleScene>(); }

void BattleScene::InitScene() {
  SceneBase::InitScene();
  addLayer(m_poGameLayer, engine::make<GameBaseLayer>(), kGameZ);
  addLayer(m_poUILayer, engine::make<UIBaseLayer>(), kUIZ);
  addLayer(m_poTopLayer, engine::make<UIBaseLayer>(), kTopZ);
  const auto waiting = engine::make<engine::Node>();
  add(waiting, 10);
  GlobalLogicData::GetInstance()->MoveTo(m_poTopLayer, waiting);
}
