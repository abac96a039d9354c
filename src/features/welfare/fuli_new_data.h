#pragma once
#include "base/base_data.h"
#include "net/wire/fields.h"

// The welfare plans for new players.
class FuLiNewData : public client_base::Single<FuLiNewData> {
 public:
  Dword m_nPlan = 0;
};
