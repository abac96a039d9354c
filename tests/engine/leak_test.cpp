#include <gtest/gtest.h>
#include <malloc.h>

#include "engine/action.h"
#include "engine/director.h"
#include "engine/events.h"
#include "engine/files.h"
#include "engine/label.h"
#include "engine/layout.h"
#include "engine/particles.h"
#include "engine/sound.h"
#include "engine/sprite.h"
#include "host/headless.h"

#ifdef __SANITIZE_ADDRESS__
extern "C" size_t __sanitizer_get_current_allocated_bytes();
static size_t usedMemory() { return __sanitizer_get_current_allocated_bytes(); }
#else
static size_t usedMemory() { return mallinfo2().uordblks; }
#endif

using namespace engine;

// Something of everything, in the middle of its life when the next scene comes.
static RefPtr<Scene> busyScene() {
  const auto scene = make<Scene>();
  const auto sprite = make<Sprite>("picture/hero.png");
  sprite->run(
      repeat(sequence({moveBy(1, {9, 9}), call([sprite = sprite.get()] { sprite->setOpacity(9); })})));
  sprite->every(
      0.01f, [](float) {}, "tick");
  scene->add(sprite);
  scene->add(make<Label>("飞机 plane"));
  if (const auto sparks = Particles::load("particle/explosion.plist")) scene->add(sparks);
  const auto window = loadLayout("layout/sample_window.json");
  if (auto* button = window ? window->find<Button>("Button_Blast") : nullptr) button->onTap([] {});
  if (window) scene->add(window);
  const auto listener = make<TouchListener>();
  listener->began = [](const Touch&) { return true; };
  events().listenTouch(scene, listener);
  director().onMainThread(guarded(scene.get(), [] {}));
  sound().playEffect("audio/tap.wav");
  return scene;
}

TEST(Scenes, AThousandChangesLeaveNothingBehind) {
  files().setSearchPaths({SOURCE_DIR "/samples"});
  const Headless host(64, 96);
  const auto change = [](int times) {
    for (int i = 0; i < times; ++i) {
      const auto scene = busyScene();
      i % 4 ? director().replace(scene, i % 2 ? 0.02f : 0) : director().push(scene);
      events().touch({.id = 1, .position = {300, 500}});
      events().touch({.id = 1, .phase = TouchPhase::Ended});
      for (int frame = 0; frame < 3; ++frame) director().step(1 / 60.f);
      if (i % 20 == 0) {  // the driver keeps what it hasn't drawn yet
        director().draw();
        renderer().screenshot();
      }
      if (i % 4 == 3) director().pop(director().getScene());
    }
  };
  director().run(make<Scene>());
  change(200);
  const size_t before = usedMemory();
  change(1000);
  EXPECT_LT(usedMemory(), before + 100 * 1000) << "more than 100 bytes for each scene";
  director().reset();
  files().setSearchPaths({});
}
