#pragma once
#include <string>

#include "battle/barrage/obj.h"

// What the engine takes from the tables. Without a row nothing is written, and a start motion's is logged
// once.
namespace Barrage_Middleware {
bool AttrReader_kestrel_v2(BarrageObj::ObjAttribute& attr, int attrId);       // bullets
bool AttrReader_kestrel_plus_v2(BarrageObj::ObjAttribute& attr, int attrId);  // units and the hero

LayerType GetMonsterLayer(unsigned short monsterId);  // pickups are in the air
bool GetMonsterModel(unsigned monsterId, std::string& model);
}  // namespace Barrage_Middleware
