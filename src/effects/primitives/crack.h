#pragma once
#include <vector>

#include "engine/geometry.h"

namespace Eff {

struct Triangle {
  engine::Vec2 corners[3];
};

// Cuts a box into triangles that cover it and a little more, smaller towards the point. The sides of the
// cells they come from lie between the two lengths, which are above 0.
std::vector<Triangle> crackBox(engine::Size box, engine::Vec2 point, float cell, float smallest);

// The first point of a range that lies within the tolerance in x and in y; -1 when there is none.
int getPointInRangeEqualsToTargetPoint(engine::Vec2 target, const std::vector<engine::Vec2>& points,
                                       int first, int last, float tolerance);

}  // namespace Eff
