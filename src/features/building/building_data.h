#pragma once
#include "base/base_data.h"

class BuildingData : public client_base::Single<BuildingData> {
 public:
  bool isNewBuildUser() const { return false; }  // plays by the new building rules
  bool isNewBuildUserLevelOk() const;
};
