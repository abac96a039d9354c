#pragma once
#include <functional>

#include "engine/shader.h"

namespace engine {
class Node;
}

namespace Eff {

// What effects ask of the game around them; filled in at start-up.
struct Port {
  // Where touches show; null in a battle and while loading.
  std::function<engine::Node*()> touchLayer = [] { return nullptr; };
  // A fragment shader from the loader's cache, with values of its own; null when the player has switched
  // effects off, unless forced.
  std::function<engine::RefPtr<engine::Material>(const char* path, bool force)> shader =
      [](const char*, bool) { return engine::RefPtr<engine::Material>(); };
  // One of the battle's effects made by hand, 700 to 799, built into the layer.
  std::function<void(engine::Node* layer, uint16_t id, engine::Vec2 point, int32_t extra)> playCustomized =
      [](engine::Node*, uint16_t, engine::Vec2, int32_t) {};
  // The windows' motions on a node. 1 up to centre, 2 centre to up, 3 left to centre, 4 centre to right, 5
  // centre to left, 6 right to centre, 7 point to rect, 8 rect to point, 9 line to rect, 10 rect to line, 11
  // fading out.
  std::function<void(engine::Node*, int motion)> runMotion = [](engine::Node*, int) {};
  // The node that a battle shown in a window adds its units to; null in the battle scene.
  std::function<engine::Node*()> previewField = [] { return nullptr; };
  // The leader's master level while its effect is switched on, else 0.
  std::function<uint8_t()> yuanLiLevel = [] { return uint8_t(0); };
};
Port& port();

}  // namespace Eff
