#pragma once

// The game's life, behind the door.
struct App {
  static bool Launched();  // sets up the game and shows its first scene
  static void SetUp();
  static void EnterBackground();
  static void EnterForeground();
};

// Fills in what the lower floors ask of the upper ones.
void BindPorts();
