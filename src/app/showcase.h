#pragma once
#include <functional>
#include <string>

#include "engine/node.h"

class Spiner;

// Planes, commanders and rewards, alive on a widget.
void PlayPlaneFollowActions(const std::string& model, engine::Node* widget);

// A plane of the battle, on the widget.
struct CorePlane {
  uint16_t member = 0, mystery = 0, skin = 0, weaponLevel = 0;
  engine::Vec2 first, second;
  float number = 0;
  bool flagA = false, flagB = false;
  bool yuanLiA = false, yuanLiB = false;
  uint8_t yuanLiElement = 0;
};
void ShowCorePlane(engine::Node* widget, const CorePlane& plane);

engine::Node* PlaySpine(engine::Node* widget, const std::string& name, float scale = 1, bool loop = false,
                        engine::Vec2 offset = {}, const std::string& animation = "animation");
engine::Node* PlayDragonbonesAnimation(const std::string& name, engine::Node* widget,
                                       engine::Vec2 offset = {}, float scale = 1);
