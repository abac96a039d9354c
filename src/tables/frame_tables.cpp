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
