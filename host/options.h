#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/geometry.h"

struct Opener;

// A finger that comes down, moves and leaves by itself. Pixels from the picture's upper left.
struct ScriptedTouch {
  engine::Vec2 from, to;
  int frame = 0;
};

struct Options {
  int width = 0, height = 0;  // 0: what suits the screen
  int frames = 0;             // 0: until the window closes
  std::string picture, font;
  std::vector<std::string> assets;
  bool headless = false, sheet = false, standIns = false, statistics = false;
  std::vector<ScriptedTouch> touches;
  std::vector<const Opener*> open;
};

// Nothing when the program has no more to do: it has shown its help or told what is wrong, and `result` says
// which.
std::optional<Options> parseOptions(int count, char** arguments, int& result);
