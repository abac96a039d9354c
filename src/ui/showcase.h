#pragma once
#include <string>

#include "effects/callbacks.h"
#include "engine/node.h"

namespace engine {
class Skeleton;
}

// Planes, commanders and rewards, alive on a widget. Null where there is nothing to show.

// A model runs through its movements, over and over.
void PlayPlaneFollowActions(const std::string& model, engine::Node* widget);
// The same beside others, which may be of the same model. An armature stays in its rage.
void PlayPlaneOnPodium(const std::string& model, engine::Node* widget);

// A plane of the battle, on the widget.
struct CorePlane {
  uint16_t plane = 0, mystery = 0, skin = 0, weapon = 0;
  engine::Vec2 first, second;
  float flightMs = 0;
  bool planeOnly = false, showFinal = false;
  bool yuanLiA = false, yuanLiB = false;
  uint8_t yuanLiElement = 0;
};
void ShowCorePlane(engine::Node* widget, const CorePlane& plane);

// From NAME.json and NAME.atlas. Played once, it goes at its end.
engine::Node* PlaySpine(engine::Node* widget, const std::string& name, float scale = 1, bool loop = false,
                        engine::Vec2 offset = {}, const std::string& animation = "animation");

// Under its name on the widget: one that is there plays anew, unless it is to be replaced.
struct ArmatureShow {
  float scale = 1;
  bool loop = false;
  engine::Vec2 offset;
  int index = 0;  // of the movement
  bool replace = false;
  bool additive = true;  // false: it keeps its own blending
  MovementCallback onMovement;
};
engine::Skeleton* PlayArmature(engine::Node* widget, const std::string& name, const ArmatureShow& show = {});

engine::Node* PlayDragonbonesAnimation(const std::string& name, engine::Node* widget,
                                       engine::Vec2 offset = {}, float scale = 1);
