/*
 * Sets up the scene with a layer for character creation and a top layer, and takes the shared
 * windows out again before release.
 */
#include "platform/create_char_scene.h"

#include "app/common_wnd.h"
#include "app/global_logic_data.h"
#include "app/message_wnd.h"
#include "app/net_message_wnd.h"
#include "home/screen_data.h"
#include "platform/create_char_ui_layer.h"

void CreateCharScene::InitScene() {
  SceneBase::InitScene();
  addLayer(m_poUILayer, engine::RefPtr<UIBaseLayer>(engine::make<CreateCharUILayer>()), kUIZ);
  addLayer(m_poTopLayer, engine::make<UIBaseLayer>(), kTopZ);
  // Needs the layer made above, so it comes last.
  GlobalLogicData::GetInstance()->MoveTo(m_poUILayer);
}

void CreateCharScene::update(float dt) {
  ScreenData::GetInstance()->onChangeScreenSize();
  SceneBase::update(dt);
}

void CreateCharScene::PreRelease() {
  auto* const global = GlobalLogicData::GetInstance();
  // The windows belong to GlobalLogicData, not to this scene, and each of them may be null.
  for (engine::Node* wnd : std::initializer_list<engine::Node*>{
           global->getCommonWnd(), global->getMessageWnd(), global->getNetMessageWnd()})
    if (wnd) wnd->remove();
}
