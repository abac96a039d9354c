#pragma once
#include "battle/barrage/obj.h"

// Start values from the attribute tables. Without a row the block stays as it is, and a line is logged once
// per row.
namespace Barrage_Middleware {
bool AttrReader_kestrel_v2(BarrageObj::ObjAttribute& attr, int attrId);       // bullets
bool AttrReader_kestrel_plus_v2(BarrageObj::ObjAttribute& attr, int attrId);  // units and the hero
LayerType GetMonsterLayer(unsigned short monsterId);                          // a pickup is in the air
bool GetMonsterModel(unsigned monsterId, std::string& model);
bool GetEndlessBox(int rank, int& kind);
}  // namespace Barrage_Middleware
