#pragma once
#include "base/base_data.h"

// The exploration of the galaxy.
class GalaxyExploreData : public client_base::Single<GalaxyExploreData> {
 public:
  void RequestData() {}
};
