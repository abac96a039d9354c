#include "engine/skeleton.h"

#include <cmath>
#include <random>

#include "engine/layout.h"
#include "engine/streak.h"
#include "tests/support/picture.h"

using namespace engine;

namespace {

// A red square above the origin with a green one on it; "spin" turns the lower one.
const char* const flags = R"({
  "bones": [{"name": "pole", "picture": "red.png", "at": [0, 20]},
            {"name": "flag", "parent": "pole", "picture": "green.png", "at": [0, 20]}],
  "animations": [
    {"name": "spin", "seconds": 1, "keys": {"pole": [{"time": 0}, {"time": 1, "rotation": 90}]}},
    {"name": "rest", "seconds": 0.5, "loop": true}]
})";

struct SkeletonTest : PictureTest {
  SkeletonTest() {
    savePng(filled(10, 10, {255, 0, 0}), folder + "red.png");
    savePng(filled(10, 10, {0, 255, 0}), folder + "green.png");
    write("flags.json", flags);
  }
  ~SkeletonTest() override {
    Skeleton::purge();
    Armature::removeFiles();
    Display::disposeAll();
    setStandIns(false);
  }
  RefPtr<Skeleton> load(const std::string& path = "flags.json") {
    auto skeleton = make<Skeleton>(Skeleton::load(path, ""));
    skeleton->onMovement([this](MovementEvent event, const std::string& name) {
      heard += name + std::to_string(int(event)) + " ";
    });
    return skeleton;
  }
  std::string heard;
};

TEST_F(SkeletonTest, BonesCarryTheirPicturesAndTheirChildren) {
  Skeleton* const skeleton = show(load(), 50, 20);
  draw();
  EXPECT_EQ(at(50, 40), (Color{255, 0, 0}));
  EXPECT_EQ(at(50, 60), (Color{0, 255, 0}));
  skeleton->play("spin");
  director().step(1);
  draw();
  EXPECT_EQ(at(70, 40), (Color{0, 255, 0})) << "a quarter turn clockwise";
  Vec2 flag;
  EXPECT_TRUE(skeleton->getBonePosition("flag", flag));
  EXPECT_NEAR(flag.x, 20, 1e-3);
  EXPECT_TRUE(skeleton->getRestPosition("flag", flag));
  EXPECT_EQ(flag, (Vec2{0, 20}));
}

TEST_F(SkeletonTest, ToldOfEveryEnd) {
  Skeleton* const skeleton = show(load(), 50, 20);
  skeleton->play("spin", 2);
  for (int i = 0; i < 5; ++i) director().step(0.5f);
  EXPECT_EQ(heard, "spin0 spin2 spin1 ");
  heard.clear();
  skeleton->play("rest");  // loops by itself
  for (int i = 0; i < 3; ++i) director().step(0.5f);
  EXPECT_EQ(heard, "rest0 rest2 rest2 rest2 ");
  heard.clear();
  skeleton->play("missing", 0);
  for (int i = 0; i < 3; ++i) director().step(0.5f);
  EXPECT_EQ(heard, "missing0 missing1 ") << "what is missing ends, once";
}

TEST_F(SkeletonTest, ListenerMayPlayOnAndDropTheSkeleton) {
  Skeleton* const skeleton = show(load(), 50, 20);
  int ends = 0;
  skeleton->onMovement([&](MovementEvent first, const std::string&) {
    if (first != MovementEvent::Complete) return;
    skeleton->onMovement([&ends, skeleton](MovementEvent next, const std::string&) {
      if (next != MovementEvent::Start) {
        ++ends;
        skeleton->remove();
      }
    });
    skeleton->play("rest");
  });
  skeleton->play("spin");
  for (int i = 0; i < 9; ++i) director().step(0.5f);
  EXPECT_EQ(ends, 1);
}

TEST_F(SkeletonTest, ANodeOnABoneTakesItsPicturesPlace) {
  Skeleton* const skeleton = show(load(), 50, 20);
  skeleton->getBone("flag")->show(make<ColorLayer>(Color{0, 0, 255}, Size{5, 5}));
  skeleton->getBone("pole")->setPosition(-20, 0);  // on top of the animation
  draw();
  EXPECT_EQ(at(30, 40), (Color{255, 0, 0}));
  EXPECT_EQ(at(32, 62), (Color{0, 0, 255}));
  EXPECT_EQ(at(28, 58), (Color{0, 0, 0}));
}

TEST_F(SkeletonTest, BrokenFilesAreEmptyAndLoggedOnce) {
  write("broken.json", "{\"bones\": [");
  write("boneless.json", "{}");
  write("odd.json", R"({"bones": [{"name": 3, "parent": "later"}], "animations": [{"keys": {"x": 1}}, 7]})");
  for (const char* const path : {"broken.json", "boneless.json", "missing.json"}) {
    lines.clear();
    load(path);
    const RefPtr<Skeleton> skeleton = load(path);
    EXPECT_EQ(lines.size(), 1u) << path;
    EXPECT_FALSE(skeleton->isLoaded());
    show(skeleton, 0, 0)->play("any", 0);
    director().step(1);
    director().step(1);
    draw();
    EXPECT_EQ(heard, "any0 any1 ");
    heard.clear();
  }
  EXPECT_TRUE(load("odd.json")->isLoaded());
}

TEST_F(SkeletonTest, SurvivesDamagedFiles) {
  setLogSink([](const std::string&) {});
  std::mt19937 random(7);
  for (int i = 0; i < 400; ++i) {
    std::string bytes = flags;
    for (int change = 0; change < 3; ++change)
      bytes[random() % bytes.size()] = "0129-.eE{}[]\",: a"[random() % 18];
    write("damaged.json", bytes);
    Skeleton::purge();
    const RefPtr<Skeleton> skeleton = show(load("damaged.json"), 50, 20);
    for (size_t animation = 0; animation < 3; ++animation) {
      skeleton->play(animation, 2);
      director().step(0.7f);
      director().draw();
    }
    skeleton->remove();
  }
}

TEST_F(SkeletonTest, ArmaturesComeByName) {
  write("banner.xml", flags);
  EXPECT_NE(Armature::create("banner"), nullptr);
  write("flags.ExportJson", flags);
  EXPECT_EQ(Armature::create("flags"), nullptr);
  EXPECT_TRUE(Armature::addFiles("flags.png", "flags.plist", "flags.ExportJson"));
  EXPECT_NE(Armature::create("flags"), nullptr);
  const RefPtr<Display> lent = Display::create("flags", true);
  scene->add(lent);
  lent->setVisible(false);
  EXPECT_EQ(Display::create("flags", true), lent);
  EXPECT_EQ(lent->getParent(), nullptr);
  EXPECT_TRUE(lent->isVisible()) << "as new";
  EXPECT_NE(Display::create("flags", false), lent);

  write("set_ske.json", R"({"name": "inner", "bones": [{"name": "body"}]})");
  Armature::addFiles("set_tex.png", "set_tex.json", "set_ske.json");
  EXPECT_NE(Display::create("set", false), nullptr);
  EXPECT_NE(Armature::create("inner"), nullptr);
}

TEST_F(SkeletonTest, StandInsPlayWhateverTheyAreAsked) {
  setStandIns(true);
  const RefPtr<Armature> armature = Armature::create("nobody");
  ASSERT_NE(armature, nullptr);
  EXPECT_TRUE(armature->hasAnimation("end"));
  EXPECT_TRUE(armature->hasBone("gun"));
}

TEST_F(SkeletonTest, AStreakTrailsItsPosition) {
  Streak* const streak = show(make<Streak>(0.5f, 1.f, 6.f, Color{0, 255, 0}, nullptr), 10, 50);
  for (int x = 10; x <= 60; x += 5) {
    streak->setPosition(float(x), 50);
    director().step(1 / 60.f);
  }
  draw();
  EXPECT_GT(at(50, 50).g, 150);
  EXPECT_EQ(at(70, 50), (Color{0, 0, 0}));
  for (int i = 0; i < 60; ++i) director().step(1 / 60.f);
  EXPECT_LE(streak->getPointCount(), 2u) << "all but the resting head has faded";
}

}  // namespace
