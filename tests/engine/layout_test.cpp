#include "engine/layout.h"

#include <gtest/gtest.h>

#include <fstream>
#include <random>
#include <sstream>

#include "engine/director.h"
#include "engine/files.h"
#include "support/folder.h"
#include "support/logged.h"

using namespace engine;

namespace {
struct LayoutTest : testing::Test {
  Folder folder;
  Logged log;
  void SetUp() override {
    director().setDesignSize({640, 960}, Fit::ShowAll);
    files().setSearchPaths({folder.path});
  }
  void TearDown() override {
    setLayoutTextHook({});
    setLayoutBuiltHook({});
    setStandIns(false);
    textures().purge();
    files().setSearchPaths({});
  }
};

TEST_F(LayoutTest, AFileIsParsedOnceAndCopied) {
  folder.write("a.json",
               R"({"size": [100, 50], "children": [{"type": "Text", "name": "t", "text": "[7]"}]})");
  std::vector<std::string> built;
  int texts = 0;
  setLayoutTextHook([&](const std::string& text) {
    ++texts;
    return text + "!";
  });
  setLayoutBuiltHook([&](const std::string& path) { built.push_back(path); });
  const auto first = loadLayout<Layout>("a.json");
  ASSERT_TRUE(first);
  first->find<Text>("t")->setString("changed");
  folder.write("a.json", "gone");
  const auto second = loadLayout(std::string("a.json"));
  ASSERT_TRUE(second);
  EXPECT_EQ(second->find<Text>("t")->getString(), "[7]!");
  EXPECT_EQ(second->getLayoutFile(), "a.json");
  EXPECT_EQ(texts, 1);
  EXPECT_EQ(built, (std::vector<std::string>{"a.json", "a.json"}));
}

TEST_F(LayoutTest, MeasuresMayBeSharesOfTheParent) {
  const auto root = parseLayout(
      R"({"size": [200, 100], "children": [{"name": "x", "size": ["50%", 10], "at": ["25%", "100%"]}]})",
      "x");
  EXPECT_EQ(root->child("x")->getContentSize(), (Size{100, 10}));
  EXPECT_EQ(root->child("x")->getPosition(), (Vec2{50, 100}));
}

TEST_F(LayoutTest, WhatMeansNothingIsNamed) {
  EXPECT_TRUE(parseLayout(R"({"type": "Button", "name": "b", "titel": "x"})", "w.json"));
  EXPECT_TRUE(log.has("w.json: Button \"b\""));
  EXPECT_TRUE(parseLayout(R"({"type": "Bottun"})", "v.json"));
  EXPECT_TRUE(log.has("Bottun"));
}

TEST_F(LayoutTest, CutOffAndHostileFilesDoNoHarm) {
  std::stringstream whole;
  whole << std::ifstream(SOURCE_DIR "/samples/layout/window.json").rdbuf();
  const std::string text = whole.str();
  ASSERT_GT(text.size(), 1000u);
  for (size_t length = 0; length + 3 < text.size(); length += 37)
    EXPECT_FALSE(parseLayout(text.substr(0, length), "cut"));
  std::mt19937 random(3);
  const std::string_view pieces[] = {"null", "-1e300",      "[]",          "{}",         "\"50%\"",
                                     "true", "\"\\u0000\"", "[[1e9,2],3]", "99999999999"};
  for (int round = 0; round < 400; ++round) {  // a value of another kind in place of each one in turn
    std::string changed = text;
    const size_t colon = changed.find(": ", random() % (changed.size() - 200));
    const size_t end = changed.find_first_of(",}]", colon);
    if (colon == changed.npos || end == changed.npos) continue;
    changed.replace(colon + 2, end - colon - 2, pieces[random() % std::size(pieces)]);
    if (const auto built = parseLayout(changed, "changed")) built->clone();
  }
  std::string deep, model;
  for (int i = 0; i < 100000; ++i) {
    deep += R"({"children":[)";
    model += R"({"type":"ListView","model":)";
  }
  parseLayout(deep, "deep");
  for (int i = 0; i < 100000; ++i) {
    deep += "]}";
    model += i ? "}" : "{}}";
  }
  parseLayout(deep, "deep");
  parseLayout(model, "deep");
  EXPECT_TRUE(log.has("nested too deeply"));
}

TEST_F(LayoutTest, AMissingFileIsMissingUnlessStandInsAreOn) {
  EXPECT_FALSE(loadLayout(std::string("no.json")));
  EXPECT_TRUE(log.has("no.json is missing"));
  EXPECT_FALSE(makeStandIn("Boss 7", {100, 100}));
  setStandIns(true);
  const auto made = loadLayout(std::string("no.json"));
  ASSERT_TRUE(made);
  EXPECT_TRUE(made->find<CheckBox>("Tab_1")) << "by the kind that is asked for";
  EXPECT_TRUE(dynamic_cast<Button*>(made->find("Button_Close"))) << "by its name";
  EXPECT_TRUE(dynamic_cast<ScrollView*>(made->find<Layout>("ScrollView_List")));
  EXPECT_EQ(made->find("Tab_1"), made->find("Tab_1"));
  EXPECT_TRUE(made->find("Panel_A")->child<Text>("Label_B"));
  const auto copy = made->clone();
  EXPECT_TRUE(copy->find<Button>("Button_Later"));
  EXPECT_FALSE(made->child("Label_B")->getParent() == made->find("Panel_A"));
  EXPECT_TRUE(makeStandIn("Boss 7", {100, 100}));
  setStandIns(false);
  EXPECT_FALSE(made->find("Button_Other"));
}

TEST_F(LayoutTest, AllWidgetsOfAStandInCanBeSeenAndTapped) {
  setStandIns(true);
  const auto window = loadLayout(std::string("no.json"));
  window->find("ScrollView_List")->child("Panel_Row")->child("Button_Buy");
  for (int i = 0; i < 90; ++i) window->find("Button_" + std::to_string(i));
  const auto& boxes = window->getChildren();
  ASSERT_EQ(boxes.size(), 91u);
  const Size size = window->getContentSize();
  for (size_t i = 0; i < boxes.size(); ++i) {
    const Rect box = boxes[i]->getBoundingBox();
    EXPECT_TRUE(box.x >= 0 && box.y >= 0 && box.x + box.width <= size.width &&
                box.y + box.height <= size.height)
        << i;
    for (size_t other = 0; other < i; ++other)
      EXPECT_FALSE(box.intersects(boxes[other]->getBoundingBox())) << i;
  }
}
}  // namespace
