/*
 * Fills an object's start attributes from dictionaries instead of tables. The three readers share
 * Read and differ only in the dictionary that they look in. Those dictionaries live in one shared
 * instance, which has to be filled through GetAttrDictionaries before a reader can find anything.
 */
#include <cstdio>

#include "battle/barrage/attr_reader.h"

namespace {

// Expects "x,y" with a comma. A part that sscanf can't match keeps the value of a fresh pair.
BS_Vec2 ReadPair(const engine::Value& value) {
  BS_Vec2 pair;
  std::sscanf(value.text().c_str(), "%f,%f", &pair.x, &pair.y);
  return pair;
}

bool Read(const engine::Value::Dictionary& all, BarrageObj::ObjAttribute& attr, int attrId) {
  const auto entry = all.find("ID_" + std::to_string(attrId));
  if (entry == all.end()) return false;
  const engine::Value& start = entry->second;
  // All keys are checked before the first write, so an incomplete entry leaves attr as it was. A
  // key read below belongs in this list too.
  for (const char* key : {"anchor", "position", "angle", "actiontype", "speed", "speed_acc", "ct_delta",
                          "omega", "delta_r", "alpha"})
    if (!start[key]) return false;
  attr.Anchor = start["anchor"].flag();
  attr.Position = ReadPair(start["position"]);
  attr.Angle = float(start["angle"].number());
  attr.Actiontype = start["actiontype"].integer();
  attr.Speed = ReadPair(start["speed"]);
  attr.Speed_acc = ReadPair(start["speed_acc"]);
  attr.Ct_delta = ReadPair(start["ct_delta"]);
  attr.Omega = float(start["omega"].number());
  attr.Delta_r = float(start["delta_r"].number());
  attr.Alpha = float(start["alpha"].number());
  return true;
}

}  // namespace

namespace Barrage_Middleware {

AttrDictionaries& GetAttrDictionaries() {
  // Built on the first call and handed out by reference, so that what one caller stores is seen by
  // the readers.
  static AttrDictionaries dictionaries;
  return dictionaries;
}

bool AttrReader_kestrel(BarrageObj::ObjAttribute& attr, int attrId) {
  return Read(GetAttrDictionaries().bullets, attr, attrId);
}

bool AttrReader_kestrel_plus(BarrageObj::ObjAttribute& attr, int attrId) {
  return Read(GetAttrDictionaries().units, attr, attrId);
}

bool AttrReader_kestrel_hero(BarrageObj::ObjAttribute& attr, int attrId) {
  return Read(GetAttrDictionaries().hero, attr, attrId);
}

}  // namespace Barrage_Middleware
