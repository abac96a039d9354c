#pragma once
#include <functional>
#include <span>
#include <string>
#include <vector>

#include "base/dialog_type.h"
#include "engine/widget.h"

// A way from the home screen through the real windows, on the sample account.
struct Route {
  // A number opens that dialog, a name taps that widget, "Name#2" the second of them, and "-" waits.
  std::string steps;
  std::function<void()> then;  // for what no tap leads to
};
Route RouteToDialog(Dialog_Type type);

struct SampleBattle {
  const char *name, *help, *steps;
};
std::span<const SampleBattle> SampleBattles();  // one of every kind

// Step by step, while the frames go on. A widget that doesn't appear ends it, and is logged.
void FollowRoute(const Route& route);
bool IsFollowingRoute();

// Those of the window in front. One without a name has that of the widget above it.
struct Tappable {
  std::string name;
  engine::RefPtr<engine::Widget> widget;
};
std::vector<Tappable> TappableWidgets();
engine::Widget* FindTappable(const std::string& step);  // null: not now
