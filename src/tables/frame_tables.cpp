/*
 * Registers the tables for the tutorial, names, mail senders and messages, and loads the server
 * list from text in memory, since that table has no entry here.
 */
#include "tables/frame_tables.h"

#include "tables/define.h"
#include "tables/registry.h"

std::span<const tables::Entry> tables::frameTables() {
  static const Entry entries[] = {
      {84, g_oTblSender, 4},   {93, g_oTblRoleName, 2},   {103, g_oTblGuide, 19},
      {104, g_oTblAMSRule, 4}, {109, g_oTblErrString, 2}, {184, g_oTblScrollNotice, 3},
  };
  return entries;
}

template const tables::Type& tables::typeOf<CTblServerList>();

bool CTblServerList::LoadFromString(std::string_view utf16) {
  // Copied from type() once, on the first call; only headLines differs, because this text lacks
  // the line of types.
  static const tables::Type text = [this] {
    tables::Type text = type();
    text.headLines = 2;
    return text;
  }();
  if (IsLoaded()) return true;
  auto rows = tables::load(text, text.file, utf16);
  // Read before Swap takes the rows away. Rows of an incomplete text are put in place too, and
  // false tells the caller so.
  const bool whole = rows->whole;
  Swap(std::move(rows));
  return whole;
}
