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
