#include "platform/login_scene.h"

#include "app/global_logic_data.h"
#include "app/layout_helpers.h"
#include "engine/widget.h"

void LoginScene::InitScene() {
  SceneBase::InitScene();
  addLayer(m_poUILayer, engine::make<UIBaseLayer>(), kUIZ);
  auto* const global = GlobalLogicData::GetInstance();
  global->MoveTo(m_poUILayer);
  engine::Node* const mask = global->GetDrawNodeWidgetAboveWnd();
  m_poUILayer->add(mask);
  mask->setPosition(m_poUILayer->getCenter());
  HideModalWnd();
}
