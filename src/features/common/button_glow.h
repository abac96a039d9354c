#pragma once
#include "base/ui.h"

// The light and the sparks on a button that sends the player off. They stay until they are hidden.
class ButtonGlow {
 public:
  explicit ButtonGlow(const Ui& button = {}, engine::Vec2 lightScale = {2, 2},
                      engine::Vec2 sparkScale = {2, 2}, bool sparksLoop = false);  // else as their file says
  void Show(bool on) const;

 private:
  Ui m_oLight, m_oSparks;
};

void AddClaimGlow(engine::Node& cell);  // a frame of light around a reward that can be claimed
