#pragma once
#include <string>
#include <vector>

#include "engine/skeleton.h"

// Armatures of the windows, from the files "uieffect/NAME.*", and outlines.
namespace Eff {

std::vector<engine::Vec2> makeRegularPolygon(int radius, int sides);
std::vector<engine::Vec2> makeRectPolygon(float halfWidth, float halfHeight);

// All answer null when there is no such armature.
engine::RefPtr<engine::Armature> CreateArmatureSimple(const std::string& name);  // hidden, not playing
engine::RefPtr<engine::Armature> CreateArmatureWithADD(engine::Node* parent, const std::string& name,
                                                       bool loop, int tag = -1);
engine::RefPtr<engine::Armature> CreateArmatureWithBind(const std::string& name, bool loop);
// Takes the place of the node, which leaves its parent; the caller adds the armature there.
engine::RefPtr<engine::Armature> CreateArmatureWithBind(engine::Node* placeholder, const std::string& name);
engine::RefPtr<engine::Armature> CreateArmatureWithPosition(engine::Vec2 position, const std::string& name);

void SetUIPosition(engine::Node* parent, engine::Node* child);  // the middle; without adding it

}  // namespace Eff
