#include "platform/create_char_scene.h"

#include "app/global_logic_data.h"

void CreateCharScene::InitScene() {
  SceneBase::InitScene();
  addLayer(m_poUILayer, engine::make<UIBaseLayer>(), kUIZ);
  GlobalLogicData::GetInstance()->MoveTo(m_poUILayer);
}
