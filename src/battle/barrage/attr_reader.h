#pragma once
#include <string>

#include "battle/barrage/obj.h"
#include "engine/value.h"

// What the engine takes from the tables. Without a row nothing is written, and a start motion's is logged
// once.
namespace Barrage_Middleware {
bool AttrReader_kestrel_v2(BarrageObj::ObjAttribute& attr, int attrId);       // bullets
bool AttrReader_kestrel_plus_v2(BarrageObj::ObjAttribute& attr, int attrId);  // units and the hero

// The same from dictionaries, one entry "ID_%d" for each start. A missing entry or key writes nothing.
struct AttrDictionaries {
  engine::Value::Dictionary bullets, units, hero;
};
AttrDictionaries& GetAttrDictionaries();
bool AttrReader_kestrel(BarrageObj::ObjAttribute& attr, int attrId);
bool AttrReader_kestrel_plus(BarrageObj::ObjAttribute& attr, int attrId);
bool AttrReader_kestrel_hero(BarrageObj::ObjAttribute& attr, int attrId);

LayerType GetMonsterLayer(unsigned short monsterId);  // pickups are in the air
bool GetMonsterModel(unsigned monsterId, std::string& model);
}  // namespace Barrage_Middleware
