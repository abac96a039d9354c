#include <algorithm>

#include "base/scene_base.h"
#include "engine/shader.h"
#include "support/game.h"
#include "ui/message_obj.h"
#include "ui/shader_effects.h"

using namespace engine;

namespace {
struct Looks : GameTest {
  Looks() {
    files().addSearchPath(std::string(SOURCE_DIR) + "/samples");
    SceneManager::GetInstance()->GetScene()->add(image);
  }
  RefPtr<ImageView> image = make<ImageView>();
};

TEST_F(Looks, OnlyShowWhenThePlayerWantsThem) {
  settings().setInt("EFFECT_SWITCHER", 0);
  RunLiuGuangEffect(image.get(), 45, 0.5f, 1, false, false);
  RunBreathEffect(image.get());
  EXPECT_EQ(image->getMaterial(), nullptr);
  settings().setInt("EFFECT_SWITCHER", 1);
  RunBreathEffect(image.get());
  EXPECT_NE(image->getMaterial(), nullptr);
  RunBreathEffect(Ui());
}

TEST_F(Looks, OneLightSweepsAtATime) {
  settings().setInt("EFFECT_SWITCHER", 1);
  RunLiuGuangEffect(image.get(), 45, 0.5f, 1, true, false);
  RunLiuGuangEffect(image.get(), 45, 0.5f, 1, true, true);
  EXPECT_EQ(image->runningActions(), 1u);
  step(5);
  EXPECT_EQ(image->runningActions(), 1u);
  StopLiuGuangEffect(image.get());
  EXPECT_EQ(image->runningActions(), 0u);
  EXPECT_EQ(image->getMaterial(), nullptr);
}

// Six lines over a node, of which the last one waits for a place.
TEST_F(Looks, LinesRiseFromANodeAndLeaveIt) {
  const auto lines = make<MessageObj>();
  const auto shown = [&] {
    return std::ranges::count_if(lines->getChildren(), [](const auto& line) { return line->isVisible(); });
  };
  for (int i = 0; i < 6; ++i) lines->ShowMessage(image, std::to_string(i));
  EXPECT_EQ(shown(), 1);
  step(0.3f);
  EXPECT_EQ(shown(), 2);
  step(1.3f);
  EXPECT_EQ(shown(), 5);
  EXPECT_GT(lines->getChildren()[0]->getPosition().y, 140);
  step(5);
  EXPECT_EQ(lines->getParent(), nullptr);

  lines->ShowMessage(image, "dropped");
  Node* const scene = SceneManager::GetInstance()->GetScene();
  lines->ShowMessage(scene, "kept");
  EXPECT_EQ(lines->getParent(), scene);
  EXPECT_EQ(shown(), 1);
  step(5);
  EXPECT_EQ(lines->getParent(), nullptr);
}

TEST(MessageCentre, ReachTheOneWhoListensNow) {
  MessageCenter& center = *MessageCenter::GetInstance();
  std::string heard;
  center.PostMessage(2);
  center.Add(2, [&](void*) { heard += "first "; });
  center.Add(2, [&](void* data) {
    heard += *static_cast<std::string*>(data);
    center.Remove(2);
    heard += "still here";
  });
  std::string text = "second ";
  center.PostMessage(2, &text);
  center.PostMessage(2, &text);
  EXPECT_EQ(heard, "second still here");
  MessageCenter::DestroyInstance();
}
}  // namespace
