// Draws windows for real. The pictures stay beside the tests, to be looked at.
#include <gtest/gtest.h>

#include "engine/director.h"
#include "engine/files.h"
#include "engine/layout.h"
#include "host/headless.h"

using namespace engine;

namespace {
struct LookTest : testing::Test {
  Headless screen{640, 960};
  RefPtr<Scene> scene = make<Scene>();
  void SetUp() override {
    if (!screen) GTEST_SKIP() << "no software renderer here";
    files().setSearchPaths({SOURCE_DIR "/samples/"});
    director().setDesignSize({640, 960}, Fit::ShowAll);
    director().run(scene);
  }
  void TearDown() override {
    scene = nullptr;
    setStandIns(false);
    purgeLayouts();
    textures().purge();
    director().reset();
    files().setSearchPaths({});
  }
  Image look(const std::string& name) {
    director().step(1 / 60.f);
    director().draw();
    screen.save(name);
    return renderer().screenshot();
  }
  // Pixels in a box of design units that differ from its lower left one: shows whether something is drawn
  // there.
  static int drawnIn(const Image& image, const Rect& box) {
    const auto at = [&](int x, int y) {
      return &image.pixels[size_t((image.height - 1 - y) * image.width + x) * 4];
    };
    const uint8_t* ground = at(int(box.x), int(box.y));
    int count = 0;
    for (int y = int(box.y); y < int(box.y + box.height); ++y)
      for (int x = int(box.x); x < int(box.x + box.width); ++x)
        count += !std::equal(ground, ground + 3, at(x, y));
    return count;
  }
};

TEST_F(LookTest, AWindowFromALayoutShowsItsChildrenInPlace) {
  const auto window = loadLayout(std::string("layout/window.json"));
  ASSERT_TRUE(window);
  scene->add(window);
  const Image image = look("window.png");
  for (const char* name :
       {"Label_Title", "Image_Hero", "Label_Text", "AtlasLabel_Level", "Label_Row", "Button_Sure"}) {
    const Node* widget = window->find(name);
    ASSERT_TRUE(widget) << name;
    const Size size = widget->getContentSize();
    EXPECT_GT(drawnIn(image, widget->toWorld().box({0, 0, size.width, size.height})), 60) << name;
  }
}

TEST_F(LookTest, TextShowsItsRunsOutlineAndShadow) {
  const auto count = [](const Image& image, auto matches) {
    int found = 0;
    for (size_t i = 0; i < image.pixels.size(); i += 4)
      found += matches(image.pixels[i], image.pixels[i + 1], image.pixels[i + 2]);
    return found;
  };
  TextStyle style;
  style.size = 40;
  style.outline = {0, 0, 255};
  style.outlineWidth = 3;
  style.shadow = {90, 90, 0};
  style.shadowOffset = {6, -6};
  const auto text = make<Text>("机[255,0,0]库[0,255,0]g");
  text->setStyle(style);
  text->setPosition(320, 800);
  scene->add(text);
  const auto red = [](int r, int g, int b) { return r > 200 && g < 60 && b < 60; };
  const auto green = [](int r, int g, int b) { return g > 200 && r < 60 && b < 60; };
  const auto white = [](int r, int g, int b) { return r > 200 && g > 200 && b > 200; };
  const auto blue = [](int r, int g, int b) { return b > 200 && r < 60 && g < 60; };
  const auto dark = [](int r, int g, int b) { return r > 60 && r < 120 && g > 60 && g < 120 && b < 20; };
  const Image image = look("text.png");
  for (const int found :
       {count(image, red), count(image, green), count(image, white), count(image, blue), count(image, dark)})
    EXPECT_GT(found, 30);
  text->setColor({255, 0, 0});  // the base colour alone: the runs keep theirs
  EXPECT_GT(count(look("text_red.png"), green), 30);
  text->setTyping(1);
  EXPECT_EQ(count(look("text_typing.png"), blue), 0) << "nothing typed yet";
  text->setTyping(0);
  text->setGray(true);
  EXPECT_EQ(count(look("text_gray.png"), red), 0);
}

TEST_F(LookTest, BarsShowTheirShare) {
  Image red{1, 1, {255, 0, 0, 255}};
  textures().add("red", red);
  const auto radial = make<RadialBar>("red", 30);
  radial->setContentSize({100, 100});
  radial->setPosition(100, 100);
  const auto bar = make<LoadingBar>("red", 40);
  bar->setContentSize({200, 20});
  bar->setPosition(400, 100);
  bar->setDirection(LoadingBar::From::Right);
  scene->add(radial);
  scene->add(bar);
  const Image image = look("bars.png");
  const auto isRed = [&](int x, int y) { return image.pixels[size_t((959 - y) * 640 + x) * 4] > 200; };
  EXPECT_TRUE(isRed(105, 140) && isRed(140, 105) && isRed(140, 90));
  EXPECT_FALSE(isRed(95, 140) || isRed(60, 100) || isRed(110, 60));
  EXPECT_TRUE(isRed(490, 100) && isRed(425, 100));
  EXPECT_FALSE(isRed(415, 100) || isRed(310, 100));
}

TEST_F(LookTest, AMissingLayoutIsMadeUpFromWhatIsAskedFor) {
  setStandIns(true);
  const auto window = loadLayout(std::string("Normal_Shop.json"));
  ASSERT_TRUE(window);
  for (const char* name : {"Button_Close", "Label_Title", "Image_Icon_1", "CheckBox_Tab_1", "AtlasLabel_Gold",
                           "LoadingBar_Level", "Slider_Count", "TextField_Name"})
    ASSERT_TRUE(window->find(name)) << name;
  auto* panel = window->find<Layout>("Panel_Goods");
  auto* row = window->find<ScrollView>("ScrollView_List")->child<Layout>("Panel_Row");
  for (const char* name : {"Button_Buy", "Image_Goods", "Label_Price"}) {
    ASSERT_TRUE(panel->find(name));
    ASSERT_TRUE(row->find(name));
  }
  scene->add(window);
  scene->add(make<Sprite>("plane/4711.png"));
  const Image image = look("standins.png");
  EXPECT_GT(drawnIn(image, {0, 700, 640, 260}), 5000);
}
}  // namespace
