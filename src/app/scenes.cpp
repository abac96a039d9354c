#include "battle/battle_scene.h"
#include "home/normal_scene.h"
#include "login/create_char_scene.h"
#include "login/loading_wnd.h"
#include "login/login_scene.h"
#include "ui/scene_manager.h"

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
