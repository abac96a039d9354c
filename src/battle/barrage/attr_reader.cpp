#include "battle/barrage/attr_reader.h"

namespace Barrage_Middleware {

// Anchored, straight down at 300, opaque.
static bool ReadPlain(BarrageObj::ObjAttribute& attr) {
  attr.Anchor = true;
  attr.Position = attr.Speed_acc = attr.Ct_delta = {};
  attr.Angle = attr.Omega = attr.Delta_r = 0;
  attr.Actiontype = 0;
  attr.Speed = {0, -300};
  attr.Alpha = 1;
  return true;
}

bool AttrReader_kestrel_v2(BarrageObj::ObjAttribute& attr, int) { return ReadPlain(attr); }
bool AttrReader_kestrel_plus_v2(BarrageObj::ObjAttribute& attr, int) { return ReadPlain(attr); }

LayerType GetMonsterLayer(unsigned short monsterId) {
  return monsterId >= 60000 ? LayerType::Air : LayerType::Ground;
}
bool GetMonsterModel(unsigned, std::string&) { return false; }
bool GetEndlessBox(int, int&) { return false; }

}  // namespace Barrage_Middleware
