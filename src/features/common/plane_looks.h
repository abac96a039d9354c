#pragma once
#include <string>

#include "base/ui.h"

// Planes and commanders on a window's panels.

std::string PlaneTitle(uint16_t plane, uint16_t quality);  // its name and the step of its quality
void ShowPlaneTitle(const Ui& label, uint16_t plane, uint16_t quality);

// Each of these takes the place of what the panel holds.
void EmptyPanel(const Ui& panel);
void ShowModel(const Ui& panel, const std::string& model);
void ShowPlaneModel(const Ui& panel, uint16_t plane);  // in the skin that it wears
// A model of the second runtime stands so much higher, and is drawn at that scale.
engine::Node* ShowCommanderModel(const Ui& panel, const std::string& model, float lift, float scale = 0.75f);
bool IsSecondRuntime(const std::string& model);

// The plane in a battle of its own.
struct PlaneFlight {
  uint16_t plane = 0;
  uint16_t weapon = 0;     // 0: the one that it carries
  float height = 1 / 3.f;  // as a share of the panel's
  bool withMounts = false;

  void Show(const Ui& panel) const;
  void Shift(const Ui& panel, float offset) const;  // sideways from the middle
  static void End();
};

// Two halves of a press that close in on the middle of a widget.
void PlayForgeEffect(const Ui& widget);
