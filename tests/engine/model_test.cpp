#include "engine/model.h"

#include "tests/support/picture.h"

using namespace engine;

namespace {

struct ModelTest : PictureTest {
  ModelTest() {
    // Two squares back to back; the front one is in the picture's left half, which is red.
    write("card.c3b", R"({
      "bones": [{"name": "root", "keys": [{"time": 0}, {"time": 1, "turn": [0, 180, 0]}]}],
      "corners": [[-20, -20, 1, 0, 1], [20, -20, 1, 0.4, 1], [20, 20, 1, 0.4, 0], [-20, 20, 1, 0, 0],
                  [-20, -20, -1, 0.6, 1], [20, -20, -1, 1, 1], [20, 20, -1, 1, 0], [-20, 20, -1, 0.6, 0]],
      "faces": [[0, 1, 2], [0, 2, 3], [5, 4, 7], [5, 7, 6], [0, 1, 99], "odd"]
    })");
  }
  ~ModelTest() override { Model::purge(); }
};

TEST_F(ModelTest, ShowsTheSideThatIsTurnedToTheViewer) {
  const RefPtr<Model> model = Model::load("card.c3b");
  ASSERT_NE(model, nullptr);
  Image image = filled(10, 2, {255, 0, 0});
  for (size_t i = 0; i < image.pixels.size(); i += 4)
    if (i / 4 % 10 >= 5) {
      image.pixels[i] = 0;
      image.pixels[i + 1] = 255;
    }
  model->setTexture(make<Texture>(image));
  show(model, 50, 50);
  draw();
  EXPECT_EQ(at(50, 50), (Color{255, 0, 0}));
  model->run(playModel("card.c3b", 0.5f, 0.5f, 2));
  director().step(0.25f);
  draw();
  EXPECT_EQ(at(50, 50), (Color{0, 255, 0}));
}

TEST_F(ModelTest, MissingAndBrokenModelsAreNull) {
  write("broken.c3b", "[1, 2");
  for (const char* const path : {"broken.c3b", "missing.c3b"}) {
    lines.clear();
    EXPECT_EQ(Model::load(path), nullptr);
    EXPECT_EQ(playModel(path, 0, 1), nullptr);
    EXPECT_EQ(lines.size(), 1u) << path;
  }
}

}  // namespace
