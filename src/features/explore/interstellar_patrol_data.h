#pragma once
#include "base/base_data.h"

// The patrols between the stars.
class InterstellarPatrolData : public client_base::Single<InterstellarPatrolData> {
 public:
  void RequestBag() {}
};
