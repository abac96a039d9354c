#pragma once
#include <map>

#include "base/base_data.h"
#include "net/wire/fields.h"

class MountData : public client_base::Single<MountData> {
 public:
  static void CheckMountAchieve(std::map<Word, Byte>& counts);  // adds the mounts worn, by their quality
};
