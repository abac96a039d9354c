#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "effects/callbacks.h"
#include "engine/geometry.h"
#include "engine/node.h"

// Effect nodes by their number in the effect-node table. The callback says when the node's animation has
// ended; which kinds call it stands in docs/effects.md.
engine::RefPtr<engine::Node> CreateEffNodeByID(uint32_t id,
                                               const EffNodeCallback& callback = {});  // null: none
// Lets the node play out, then calls back and, if told so, removes it. The id is the one it was made from.
bool StopEffNodeByID(engine::Node* node, uint32_t id, const EffNodeCallback& callback = {},
                     bool remove = true);
// Puts a node onto a bone; of a container, onto a bone of that item.
void UpdateEffItemDisplay(engine::Node* node, uint32_t id, engine::Node* display, const std::string& bone,
                          uint32_t effId = 0);

// A file that the loading screen reads ahead. Kinds: 0 picture, 2 and 3 picture with the sheet of its name
// and an armature.
struct ResLoadProtocol {
  int32_t kind = 0;
  std::string file, companion;
};
void LoadEffNodeResInAdvanceByID(uint32_t id, std::vector<ResLoadProtocol>& list);
void loadEffContainerResByID(const std::string& name, std::vector<ResLoadProtocol>* list);  // null: reads now

// Sparks where the player touches.
void ShowClickEff(engine::Vec2 point);
