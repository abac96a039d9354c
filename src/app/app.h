#pragma once
#include "engine/geometry.h"

// The game's life, behind the door.
struct App {
  static bool Launched();  // sets up the game and shows its first scene
  static void SetUp();
  static void EnterBackground();
  static void EnterForeground();
};

// The design area for a screen of that many pixels, 640 wide. A default height that is no longer the usual
// one stays.
struct DesignResolution {
  engine::Size size;
  unsigned defaultHeight;  // of a window
  bool fills;              // the screen, without bars
  bool tablet;
};
DesignResolution designResolution(engine::Size frame, unsigned defaultHeight = 960);

// Fills in what the lower floors ask of the upper ones.
void BindPorts();
