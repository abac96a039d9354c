// Every dialog under a finger that taps whatever it finds. The sanitizers watch.
#include <random>

#include "battle/scenario/battle_loading.h"
#include "dialogs/dialog_ui_layer.h"
#include "dialogs/dialogs.h"
#include "engine/skeleton.h"
#include "engine/widget.h"
#include "home/main_ui_layer.h"
#include "host/samples/pack.h"
#include "host/samples/server.h"
#include "net/dispatch.h"
#include "net/made_up.h"
#include "net/packets/registry.h"
#include "support/game.h"
#include "support/requests.h"
#include "tables/port.h"

namespace {
using namespace engine;

struct Sweep : GameTest, testing::WithParamInterface<Dialog_Type> {
  Sweep() {
    net::port().scene = [] { return SceneManager::GetInstance()->GetSceneType(); };
  }
  ~Sweep() override { NetCtrl::GetInstance()->Disconnect(); }

  void enter() {
    server = make<SampleServer>();
    server->Enter();
    goHome();
  }

  static void findTargets(Node* node, std::vector<RefPtr<Widget>>& found) {
    auto* const widget = dynamic_cast<Widget*>(node);
    if (!node->isVisible() || (widget && !widget->isEnabled())) return;
    if (node == NormalSceneData::GetInstance()->getMainUILayer()) return;
    if (widget && widget->isTouchEnabled()) found.push_back(widget);
    for (const auto& child : node->getChildren()) findTargets(child, found);
  }
  static bool isHome() { return SceneManager::GetInstance()->GetTargetType() == kSceneHome; }

  // A few long frames: most of a test's time would go into waiting.
  void wait() {
    for (int frame = 0; frame < 4; ++frame) {
      engine::clock().advance(150);
      LoadingData::GetInstance()->Wait();
      director().step(0.15f);
      if (everyFrame) everyFrame();
    }
  }
  void tapAround() {
    for (int taps = 0; taps < 60 && isHome(); ++taps) {
      if (taps % 15 == 0) NormalSceneData::GetInstance()->PopAllDialog();
      if (!NormalSceneData::GetInstance()->GetDialogByType(GetParam())) {
        OpenDialog(GetParam());
        wait();
      }
      std::vector<RefPtr<Widget>> targets;
      findTargets(director().getScene(), targets);
      if (!targets.empty()) targets[random() % targets.size()]->click();
      if (taps < 59) wait();
    }
    if (isHome()) neverLoaded = Armature::getNeverAdded();
    SceneManager::GetInstance()->GotoScene(kSceneLogin);  // in the middle of whatever the last tap began
    wait();
    EXPECT_EQ(NormalSceneData::GetInstance()->GetDialogCount(), 0u);
  }

  void answerWithNoise(Word request) {
    for (const auto block : PacketBlocks()) {
      for (const PacketCodec& codec : block()) {
        const auto asker = g_mapReqToAck.find(codec.id);
        if (asker == g_mapReqToAck.end() || asker->second != request) continue;
        const auto dispatch = std::exchange(PacketSink(), [](auto...) {});
        WireBody body = MakeUp(codec, random);
        PacketSink() = dispatch;
        CNetData data;
        data.Prepare(body.data(), int(body.size()), 0);
        codec.decodeProc(&data);
        return;
      }
    }
  }

  RefPtr<SampleServer> server;
  std::function<void()> everyFrame;
  std::vector<std::string> neverLoaded;
  std::mt19937 random{unsigned(GetParam())};
};

TEST_P(Sweep, WithTheSamples) {
  useSamplePack();
  enter();
  tapAround();
  for (const std::string& line : lines) EXPECT_FALSE(line.starts_with("sample row")) << line;

  // The loading scene passes over those of its list that the samples lack.
  for (const ResLoadProtocol& listed : BattleLoading::LoadOutSideResources())
    std::erase_if(neverLoaded,
                  [&](const std::string& name) { return listed.file.find("/" + name) != name.npos; });
  for (const std::string& name : neverLoaded)
    EXPECT_TRUE(name.starts_with("sample_")) << "nobody loads the armature " << name;
}

TEST_P(Sweep, WithoutLayoutsAndNearlyWithoutTables) {
  useSamplePack();
  const auto read = tables::port().readFile;
  tables::port().readFile = [read](const std::string& path) {
    return path == "data/system.tbl" ? read(path) : "";
  };
  enter();
  files().setSearchPaths({folder});
  setStandIns(GetParam() % 2);
  tapAround();
}

TEST_P(Sweep, WithMadeUpAnswers) {
  useSamplePack();
  enter();
  server = nullptr;
  Requests requests;
  everyFrame = [&] {
    NetCtrl::GetInstance()->setLostPingCount(0);
    for (const Word request : requests.take()) answerWithNoise(request);
  };
  tapAround();
}

std::vector<Dialog_Type> dialogTypes() {
  std::vector<Dialog_Type> types;
  for (const Dialog& dialog : allDialogs()) {
    if (dialog.make) types.push_back(dialog.type);
  }
  return types;
}

INSTANTIATE_TEST_SUITE_P(Dialog, Sweep, testing::ValuesIn(dialogTypes()), testing::PrintToStringParamName());
}  // namespace
