#pragma once
#include "base/base_data.h"
#include "net/records/exploration.h"

// The patrols between the stars.
class InterstellarPatrolData : public client_base::Single<InterstellarPatrolData> {
 public:
  void RequestBag() {}
  void UpdateDayPassNtf() { RequestBag(); }
  void UpdateBag(const tagGMDT_PATROL_BAG& bag) { m_oPatrolBag = bag; }
  tagGMDT_PATROL_BAG& GetPatrolBag() { return m_oPatrolBag; }

 private:
  tagGMDT_PATROL_BAG m_oPatrolBag;
};
