#pragma once
#include "battle/barrage/vec2.h"

// Takes the place of an attribute row's motion values for one shot.
struct ObjSubAttr {
  bool m_bValid = false;
  float Angle = 0;
  int Actiontype = 0;
  BS_Vec2 Speed, Speed_acc, Ct_delta;
  float Omega = 0, Delta_r = 0, Alpha = 0;
  bool m_bZorderPlusOne = false;
};
