#pragma once
#include <vector>

#include "base/base_data.h"
#include "net/wire/fields.h"

// The boss that the whole server fights.
class FullBossData : public client_base::Single<FullBossData> {
 public:
  void RequestBag() {}
  bool IsOpen() const { return false; }
  Dword getSeed() const { return 0; }
  Dword getStartTime() const { return 0; }
  unsigned long long GetDamage() const { return 0; }  // of this fight
  std::vector<Byte> GetDamageBytes() const { return {}; }
};
