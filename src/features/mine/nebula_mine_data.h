#pragma once
#include "base/base_data.h"
#include "net/records/nebula.h"

// Mining in the nebula.
class NebulaMineData : public client_base::Single<NebulaMineData> {
 public:
  void SetEnergy(const tagGMDT_NEBULA_BUYENERGY_OK& bought) { m_oEnergy = bought; }
  const tagGMDT_NEBULA_BUYENERGY_OK& GetEnergy() const { return m_oEnergy; }
  bool getDirty() const { return m_bDirty; }
  void setDirty(bool dirty) { m_bDirty = dirty; }

 private:
  tagGMDT_NEBULA_BUYENERGY_OK m_oEnergy;
  bool m_bDirty = false;
};
