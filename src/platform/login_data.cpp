#include "platform/login_data.h"

#include "tables/base_tables.h"

std::string LoginData::getVersion() const {
  const auto* row = g_oTblVersion.Get(1);
  return row ? row->Version : std::string();
}
