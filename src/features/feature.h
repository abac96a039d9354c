#pragma once
#include <span>

#include "dialogs/base_widget.h"
#include "dialogs/dialogs.h"

// What a folder of src/features offers the game; its feature.cpp says so.
struct Feature {
  std::span<const DialogWnd> dialogs;
  std::span<const normal_scene_ui::Page> pages;
  void (*forget)() = nullptr;  // destroys the models that hold one account's data
};

template <class... Model>
void destroyModels() {
  (Model::DestroyInstance(), ...);
}

std::span<const Feature> allFeatures();
void ForgetFeatures();
