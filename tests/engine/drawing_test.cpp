#include <gmock/gmock.h>

#include <filesystem>

#include "engine/director.h"
#include "engine/log.h"
#include "engine/sprite.h"
#include "host/headless.h"

namespace engine {
namespace {

constexpr Color black{0, 0, 0, 255}, red{255, 0, 0, 255}, green{0, 255, 0, 255}, blue{0, 0, 255, 255};

Image filled(int width, int height, Color color) {
  Image image{width, height, {}};
  for (int i = 0; i < width * height; ++i)
    image.pixels.insert(image.pixels.end(), {color.r, color.g, color.b, color.a});
  return image;
}

// Red and green above, blue and white below: shows every turn and flip.
Image quarters(int side) {
  Image image = filled(side, side, {});
  for (int y = 0; y < side; ++y)
    for (int x = 0; x < side; ++x) {
      const Color c = y < side / 2 ? (x < side / 2 ? red : green) : (x < side / 2 ? blue : Color());
      std::copy_n(&c.r, 4, &image.pixels[size_t(y * side + x) * 4]);
    }
  return image;
}

struct DrawingTest : testing::Test {
  DrawingTest() {
    director().setDesignSize({100, 100}, Fit::ShowAll);
    director().run(scene);
  }
  ~DrawingTest() override { director().reset(), textures().purge(), setLogSink({}); }

  void draw() {
    director().step(1 / 60.f);
    director().draw();
    picture = renderer().screenshot();
  }
  Color at(int x, int y) const {  // design units, from the lower left
    const uint8_t* p = &picture.pixels[(size_t(99 - y) * 100 + size_t(x)) * 4];
    return {p[0], p[1], p[2], p[3]};
  }
  template <class T>
  T* show(RefPtr<T> node, float x, float y, int z = 0) {
    node->setPosition(x, y);
    scene->add(node, z);
    return node;
  }

  Headless host{100, 100};
  RefPtr<Scene> scene = make<Scene>();
  Image picture;
};

TEST_F(DrawingTest, SpritesLieUprightAndFlipAndTurn) {
  const auto texture = make<Texture>(quarters(20));
  texture->setSmooth(false);
  show(make<Sprite>(texture), 20, 20);
  show(make<Sprite>(texture), 50, 20)->setFlip(true, false);
  show(make<Sprite>(texture), 80, 20)->setFlip(false, true);
  show(make<Sprite>(texture), 20, 60)->setRotation(90);
  draw();
  const auto corners = [&](int x, int y) {
    return std::vector{at(x - 5, y + 5), at(x + 5, y + 5), at(x - 5, y - 5)};
  };
  EXPECT_EQ(corners(20, 20), (std::vector{red, green, blue}));
  EXPECT_EQ(corners(50, 20), (std::vector{green, red, Color()}));
  EXPECT_EQ(corners(80, 20), (std::vector{blue, Color(), red}));
  EXPECT_EQ(corners(20, 60), (std::vector{blue, red, Color()}));
  EXPECT_EQ(at(90, 90), black);
  EXPECT_EQ(renderer().getDrawCalls(), 1u);
}

}  // namespace
}  // namespace engine
