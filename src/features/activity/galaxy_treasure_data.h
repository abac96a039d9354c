#pragma once
#include "base/base_data.h"
#include "net/wire/fields.h"

// The galaxy treasure.
class GalaxyTreasureData : public client_base::Single<GalaxyTreasureData> {
 public:
  Dword getActid() const { return m_nActid; }
  void setActid(Dword activity) { m_nActid = activity; }

 private:
  Dword m_nActid = 0;
};
