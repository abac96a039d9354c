#pragma once
#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <string>
#include <vector>

#include "engine/director.h"
#include "engine/files.h"
#include "engine/log.h"
#include "engine/particles.h"
#include "engine/sprite.h"
#include "host/headless.h"

// A scene of 100 x 100 units on as many pixels, a folder for files and the log's lines.
struct PictureTest : testing::Test {
  PictureTest() {
    using namespace engine;
    std::srand(1);
    std::filesystem::create_directories(folder);
    files().setSearchPaths({folder});
    setLogSink([this](const std::string& line) { lines.push_back(line); });
    director().setDesignSize({100, 100}, Fit::ShowAll);
    director().run(scene);
    director().step(0);
  }
  void SetUp() override {
    if (!host) GTEST_SKIP() << "no graphics on this machine";
  }
  ~PictureTest() override {
    using namespace engine;
    director().reset();
    textures().purge();
    Particles::purge();
    purgePrograms();
    files().setSearchPaths({});
    setLogSink({});
    std::filesystem::remove_all(folder);
  }

  void draw() {
    engine::director().draw();
    picture = engine::renderer().screenshot();
  }
  engine::Color at(int x, int y) const {  // design units, from the lower left
    const uint8_t* p = &picture.pixels[(size_t(99 - y) * 100 + size_t(x)) * 4];
    return {p[0], p[1], p[2], p[3]};
  }
  template <class T>
  T* show(engine::RefPtr<T> node, float x, float y, int z = 0) {
    node->setPosition(x, y);
    scene->add(node, z);
    return node;
  }
  void write(const std::string& name, const std::string& bytes) { engine::writeFile(folder + name, bytes); }

  std::string folder = testing::TempDir() + "picture" + std::to_string(getpid()) + "/";
  std::vector<std::string> lines;
  Headless host{100, 100};
  engine::RefPtr<engine::Scene> scene = engine::make<engine::Scene>();
  engine::Image picture;
};

inline engine::Image filled(int width, int height, engine::Color color) {
  engine::Image image{width, height, std::vector<uint8_t>(size_t(width) * size_t(height) * 4)};
  for (size_t i = 0; i < image.pixels.size(); i += 4) std::copy_n(&color.r, 4, &image.pixels[i]);
  return image;
}

// Red and green above, blue and white below: shows every turn and flip.
inline engine::Image quarters(int side) {
  engine::Image image = filled(side, side, {});
  const engine::Color colors[] = {{255, 0, 0}, {0, 255, 0}, {0, 0, 255}, {}};
  for (int i = 0; i < side * side; ++i)
    std::copy_n(&colors[(i / side * 2 / side) * 2 + i % side * 2 / side].r, 4, &image.pixels[size_t(i) * 4]);
  return image;
}
