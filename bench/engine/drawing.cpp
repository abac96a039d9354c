// A screen full of small turned sprites, through the scene and through SDL's own OpenGL ES renderer. Where
// the machine paints in software, that is most of both times: the game's own share ends with the draw list.
#include <GLES2/gl2.h>
#include <SDL.h>
#include <benchmark/benchmark.h>

#include <chrono>

#include "engine/director.h"
#include "engine/sprite.h"
#include "host/headless.h"

namespace {

// 14000 sprites of 16 by 16 cover the screen's area nearly six times over.
constexpr int sprites = 14000, side = 16, width = 640, height = 960;

// A white dot that fades outwards. Coordinates are doubled to stay whole and symmetric, from -15
// to 15 in steps of 2: the four middle pixels get 255 - 1 - 1 = 253, and the corners come to -195,
// which the max turns to 0 before the cast could wrap it.
engine::Image bullet() {
  engine::Image image{side, side, std::vector<uint8_t>(side * side * 4, 255)};
  for (int i = 0; i < side * side; ++i) {
    const int x = i % side * 2 - side + 1, y = i / side * 2 - side + 1;
    image.pixels[size_t(i) * 4 + 3] = uint8_t(std::max(0, 255 - x * x - y * y));
  }
  return image;
}

struct Pose {
  float x, y, angle;
};
// Depends on index and frame alone, so both benchmarks draw the same picture in the same frame.
// Sprite 1 in frame 1 is at (38, 93), turned by 14 degrees.
Pose pose(int i, int frame) {
  return {float((i * 37 + frame) % width), float((i * 91 + frame * 2) % height),
          float((i * 13 + frame) % 360)};
}

void SpritesThroughTheScene(benchmark::State& state) {
  using namespace engine;
  // Declared first and so destroyed last, after the scene and the texture.
  Headless host(width, height);
  director().setDesignSize({width, height}, Fit::ShowAll);
  const auto scene = make<Scene>();
  const auto texture = make<Texture>(bullet());
  // Bare pointers, good only while the scene holds the sprites.
  std::vector<Sprite*> all;
  for (int i = 0; i < sprites; ++i) {
    const auto sprite = make<Sprite>(texture);
    scene->add(sprite);
    all.push_back(sprite);
  }
  director().run(scene);
  int frame = 0;
  const auto play = [&] {
    ++frame;
    for (int i = 0; i < sprites; ++i) {
      const Pose p = pose(i, frame);
      all[size_t(i)]->setPosition(p.x, p.y);
      all[size_t(i)]->setRotation(p.angle);
    }
    director().step(1 / 60.f);
    director().draw();
  };
  for (auto _ : state) {
    play();
    // OpenGL may return before it has painted; waiting here puts the painting into the measured
    // time.
    glFinish();
  }
  constexpr int unpainted = 100;
  // The further frames run after this call and without glFinish, and are timed by hand, to find
  // the game's share without the painting.
  renderer().contextLost();
  const auto start = std::chrono::steady_clock::now();
  for (int i = 0; i < unpainted; ++i) play();
  const std::chrono::duration<double, std::milli> own = std::chrono::steady_clock::now() - start;
  state.counters["ms_own"] = own.count() / unpainted;
  state.counters["draw calls"] = double(renderer().getDrawCalls());
  // The director drops the scene while the host is still there.
  director().reset();
}

void SpritesThroughSdl(benchmark::State& state) {
  // The last 0 keeps a value that is already set in the environment.
  setenv("LIBGL_ALWAYS_SOFTWARE", "1", 0);
  // These hints are read when the renderer is made, so they must come before it.
  SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
  SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
  SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
  SDL_VideoInit("offscreen");
  SDL_Window* window = SDL_CreateWindow("", 0, 0, width, height, SDL_WINDOW_OPENGL);
  SDL_Renderer* renderer = window ? SDL_CreateRenderer(window, -1, 0) : nullptr;
  if (!renderer) return state.SkipWithError(SDL_GetError());
  engine::Image image = bullet();
  // The surface borrows the image's pixels and does not copy them, so the image has to outlive it.
  // A row is 64 bytes.
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(image.pixels.data(), side, side, 32, side * 4,
                                                            SDL_PIXELFORMAT_RGBA32);
  SDL_Texture* texture = SDL_CreateTextureFromSurface(renderer, surface);
  int frame = 0;
  for (auto _ : state) {
    ++frame;
    SDL_RenderClear(renderer);
    for (int i = 0; i < sprites; ++i) {
      const Pose p = pose(i, frame);
      // A pose gives the middle and SDL wants the top left corner. The null centre below makes it
      // turn about the middle, as the scene's sprites do.
      const SDL_FRect place{p.x - side / 2.f, p.y - side / 2.f, side, side};
      SDL_RenderCopyExF(renderer, texture, nullptr, &place, p.angle, nullptr, SDL_FLIP_NONE);
    }
    // With batching on, the copies wait in SDL's queue; without the flush glFinish would find
    // nothing to wait for.
    SDL_RenderFlush(renderer);
    glFinish();
  }
  SDL_FreeSurface(surface);
  // This also frees the texture, which belongs to the renderer.
  SDL_DestroyRenderer(renderer);
  SDL_DestroyWindow(window);
  SDL_VideoQuit();
}

// Real time, because a software painter may work on threads that the main thread's CPU time leaves
// out.
BENCHMARK(SpritesThroughTheScene)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK(SpritesThroughSdl)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
