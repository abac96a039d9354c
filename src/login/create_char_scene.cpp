/*
 * Puts the character creation layer under an empty top layer and lends it the shared windows,
 * which PreRelease takes off again before the scene goes.
 */
#include "login/create_char_scene.h"

#include "login/create_char_ui_layer.h"
#include "platform/screen_data.h"
#include "ui/common_wnd.h"
#include "ui/global_logic_data.h"
#include "ui/message_wnd.h"
#include "ui/net_message_wnd.h"

void CreateCharScene::InitScene() {
  SceneBase::InitScene();
  addLayer(m_poUILayer, engine::RefPtr<UIBaseLayer>(engine::make<CreateCharUILayer>()), kUIZ);
  addLayer(m_poTopLayer, engine::make<UIBaseLayer>(), kTopZ);
  // Needs the UI layer, so it comes after addLayer has filled m_poUILayer.
  GlobalLogicData::GetInstance()->MoveTo(m_poUILayer);
}

void CreateCharScene::update(float dt) {
  ScreenData::GetInstance()->onChangeScreenSize();
  SceneBase::update(dt);
}

void CreateCharScene::PreRelease() {
  auto* const global = GlobalLogicData::GetInstance();
  // A window that was not made is null here and is skipped.
  for (engine::Node* wnd : std::initializer_list<engine::Node*>{
           global->getCommonWnd(), global->getMessageWnd(), global->getNetMessageWnd()})
    if (wnd) wnd->remove();
}
