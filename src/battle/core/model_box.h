#pragma once
#include <string>
#include <vector>

#include "engine/geometry.h"

// Where a model can be hit: forms (one for each phase of a boss) of boxes, a box of shapes.
struct ModelShape {
  enum Kind : int { Polygon = 0, Circle = 1 };
  int m_nKind = Polygon;
  std::vector<engine::Vec2> m_oVecPoint;
  engine::Vec2 m_oCenter;
  float m_fRadius = 0;
};
struct ModelBox {
  std::vector<ModelShape> m_oVecShape;
};
struct ModelForm {
  std::vector<ModelBox> m_oVecBox;
};
