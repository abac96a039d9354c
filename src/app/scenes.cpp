#include "app/scene_manager.h"
#include "battle/battle_scene.h"
#include "home/normal_scene.h"
#include "platform/create_char_scene.h"
#include "platform/loading_wnd.h"
#include "platform/login_scene.h"

engine::RefPtr<SceneBase> makeScene(int type) {
  switch (type) {
    case kSceneLogin: return engine::make<LoginScene>();
    case kSceneCreateChar: return engine::make<CreateCharScene>();
    case kSceneHome: return engine::make<NormalScene>();
    case kSceneBattle: return BattleScene::createScene();
    case kSceneLoading: return LoadingWnd::CreateScene();
    default: return nullptr;
  }
}
