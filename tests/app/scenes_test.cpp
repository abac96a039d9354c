#include "base/scene_base.h"
#include "net/net_ctrl.h"
#include "support/game.h"

namespace {
struct Scenes : GameTest {
  SceneManager& scenes = *SceneManager::GetInstance();
};

TEST_F(Scenes, HomeAndBattleAreReachedByWayOfTheLoadingScene) {
  EXPECT_EQ(scenes.GetSceneType(), kSceneLogin);
  step(1);
  scenes.GotoScene(kSceneHome);
  EXPECT_EQ(scenes.GetSceneType(), kSceneLoading);
  step(2);
  EXPECT_EQ(scenes.GetSceneType(), kSceneHome);
  scenes.GotoScene(kSceneBattle);
  step(2);
  EXPECT_EQ(scenes.GetSceneType(), kSceneBattle);
  scenes.GotoScene(kSceneLogin);
  EXPECT_EQ(scenes.GetSceneType(), kSceneLogin);
}

TEST_F(Scenes, AnUnknownSceneChangesNothing) {
  goHome();
  SceneBase* const home = scenes.GetScene();
  for (const int type : {5, -1}) {
    scenes.GotoScene(type);
    scenes.DirectGotoScene(type);
  }
  EXPECT_EQ(scenes.GetScene(), home);
  EXPECT_EQ(scenes.GetSceneType(), kSceneHome);
}

TEST_F(Scenes, TheConnectionIsPumpedOnceAFrameAlsoWhileTheyFade) {
  NetCtrl::GetInstance()->setIsDisconnected(false);  // the last test's
  int pumped = 0;
  net::port().scene = [&] {
    ++pumped;
    return int(kSceneLogin);
  };
  step(0.1f);
  EXPECT_EQ(pumped, 6);
  scenes.GotoScene(kSceneCreateChar);
  step(0.1f);
  EXPECT_TRUE(engine::director().isFading());
  EXPECT_EQ(pumped, 12);
  scenes.GetScene()->ReleaseScene();
  step(0.1f);
  EXPECT_EQ(pumped, 12);
}
}  // namespace
