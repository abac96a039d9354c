#pragma once
#include "engine/geometry.h"

// Two segments: 1 when they cross at a point, which is written; 2 when they touch or overlap; else 0.
int segcross(engine::Vec2 a, engine::Vec2 b, engine::Vec2 c, engine::Vec2 d, engine::Vec2& point);
// Below 1 when p lies between a and b, the three being on one line.
int betweenCmp(engine::Vec2 p, engine::Vec2 a, engine::Vec2 b);
