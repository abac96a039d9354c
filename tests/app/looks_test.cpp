#include "app/shader_effects.h"
#include "base/scene_base.h"
#include "engine/shader.h"
#include "support/game.h"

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

TEST(Messages, ReachTheOneWhoListensNow) {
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
