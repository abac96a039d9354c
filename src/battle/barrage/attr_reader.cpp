/*
 * Fills an object's start attributes from the battle tables and looks up a monster's layer and
 * model. Both attribute readers use the same template, which finds the row by id and turns its
 * text cells into pairs. ReadNumber moves the text pointer past each number it has read, and
 * ReadPair relies on that to find the separator.
 */
#include "battle/barrage/attr_reader.h"

#include <cstdlib>
#include <set>

#include "engine/log.h"
#include "tables/battle_tables.h"

namespace {
// "x;y"; what can't be read is 0. Whole numbers, nearly all there are, need no C library.
bool ReadNumber(const char*& text, float& number) {
  const char* at = text;
  const bool minus = *at == '-';
  int whole = 0, digits = 0;
  // Seven digits at most: 9999999 fits an int and is still exact as a float. An eighth digit is
  // left unread, fails the test below and sends the text to strtof.
  for (at += minus; *at >= '0' && *at <= '9' && digits < 7; ++at, ++digits) whole = whole * 10 + *at - '0';
  // The short way counts only if the number ends here. "-12;5" gives -12 with text left at the
  // semicolon, while "1.5" stops at the point and is read again from its start by strtof.
  if (digits && (*at == ';' || *at == 0)) {
    text = at;
    number = float(minus ? -whole : whole);
    return true;
  }
  char* end = nullptr;
  const float read = std::strtof(text, &end);
  if (end == text) return false;
  text = end;
  number = read;
  return true;
}

BS_Vec2 ReadPair(const std::string& cell) {
  BS_Vec2 pair;
  const char* text = cell.c_str();
  // The second number is tried only after a readable first one and a semicolon, so "5" sets just
  // x.
  if (ReadNumber(text, pair.x) && *text == ';') ReadNumber(++text, pair.y);
  return pair;
}

void LogMissing(const char* table, uint16_t id) {
  static std::set<std::pair<const char*, uint16_t>> logged;
  // insert reports whether the pair is new, so a row that is asked for again and again gives one
  // line in the log.
  if (logged.insert({table, id}).second) engine::log("%s has no row %d.", table, id);
}

template <class AttrTable>
bool Read(AttrTable& table, BarrageObj::ObjAttribute& attr, int attrId) {
  // Only the low 16 bits of attrId select the row.
  const auto id = static_cast<uint16_t>(attrId);
  const auto* row = table.Get(id);
  if (!row) {
    LogMissing(AttrTable::file.path, id);
    return false;
  }
  attr.Anchor = row->Anchor != 0;
  attr.Position = ReadPair(row->Position);
  attr.Angle = row->Angle;
  attr.Actiontype = row->Actiontype;
  attr.Speed = ReadPair(row->Speed);
  attr.Speed_acc = ReadPair(row->Speed_acc);
  attr.Ct_delta = ReadPair(row->Ct_delta);
  attr.Omega = row->Omega;
  attr.Delta_r = row->Delta_r;
  attr.Alpha = float(row->Alpha);
  return true;
}
}  // namespace

namespace Barrage_Middleware {

bool AttrReader_kestrel_v2(BarrageObj::ObjAttribute& attr, int attrId) {
  return Read(g_oTblBattleBltCfg, attr, attrId);
}

bool AttrReader_kestrel_plus_v2(BarrageObj::ObjAttribute& attr, int attrId) {
  return Read(g_oTblBattlePlusCfg, attr, attrId);
}

LayerType GetMonsterLayer(unsigned short monsterId) {
  // Answered before the table is asked. The ids 60000, 60005 and 60006 that the drop functions use
  // fall in this range.
  if (monsterId >= 60000) return LayerType::Air;
  const auto* monster = g_oTblBattleMonster.Get(monsterId);
  return monster && monster->IsAir != 1 ? LayerType::Air : LayerType::Ground;
}

// A monster without a row leaves model untouched and answers false. A row with an empty model list
// still answers true, with an empty name; otherwise the first model is taken.
bool GetMonsterModel(unsigned monsterId, std::string& model) {
  const auto* monster = g_oTblBattleMonster.Get(static_cast<uint16_t>(monsterId));
  if (!monster) return false;
  model = monster->Model.empty() ? std::string() : monster->Model[0];
  return true;
}

}  // namespace Barrage_Middleware
