#pragma once
#include <string>

#include "base/base_data.h"

// What the player hasn't looked at yet.
class NewPointData : public client_base::Single<NewPointData> {
 public:
  void Load(const std::string& /*account*/) {}
};
