// Every common window and widget that the host opens, one after the other.
#include "host/openers.h"
#include "net/net_ctrl.h"
#include "support/game.h"

namespace {
struct All : GameTest {
  All() { engine::files().addSearchPath(SOURCE_DIR "/samples/"); }  // models stay as first read
  ~All() override {
    NetCtrl::GetInstance()->Disconnect();
    endServices();
  }
};

TEST_F(All, OpenPlayAndCloseInTheMiddleOfTheirAnimation) {
  std::vector<Opener> all;
  addGameOpeners(all);
  ASSERT_GT(all.size(), 15u);
  for (const Opener& opener : all) {
    if (opener.kind != "window") continue;
    SCOPED_TRACE(opener.kind + " " + opener.name);
    std::fprintf(stderr, "%s %s\n", opener.kind.c_str(), opener.name.c_str());  // names one that crashes
    goHome();
    const engine::Node* const home = engine::director().getScene();
    opener.open();
    step(2);
    EXPECT_EQ(engine::director().getScene(), home);
    opener.open();
    step(0.6f);
    while (NormalSceneData::GetInstance()->PopTopDialog()) {}
    step(0.05f);
    SceneManager::GetInstance()->GotoScene(kSceneLogin);
    step(0.1f);
    EXPECT_EQ(NormalSceneData::GetInstance()->GetDialogCount(), 0u);
  }
}
}  // namespace
