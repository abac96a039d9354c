#include "platform/loading_wnd.h"

#include "app/global_logic_data.h"
#include "app/icon_object.h"
#include "app/scene_manager.h"

engine::RefPtr<SceneBase> LoadingWnd::CreateScene() {
  const auto scene = engine::make<SceneBase>();
  const auto window = engine::make<LoadingWnd>();
  window->setUpdating(true);
  scene->add(window);
  return scene;
}

void LoadingWnd::update(float) {
  if (engine::director().isFading()) return;
  setUpdating(false);
  GlobalLogicData::GetInstance()->PurgeWnds();
  normal_scene_ui::IconObject::DestroySpine();
  SceneManager::GetInstance()->DirectGotoScene(SceneManager::GetInstance()->GetTargetType());
}
