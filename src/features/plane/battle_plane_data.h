#pragma once
#include "base/base_data.h"

// What the windows of the planes share.
class BattlePlaneData : public client_base::Single<BattlePlaneData> {
 public:
  bool getPlaneMainDirty() const { return m_bPlaneMainDirty; }
  void setPlaneMainDirty(bool dirty) { m_bPlaneMainDirty = dirty; }

 private:
  bool m_bPlaneMainDirty = false;
};
