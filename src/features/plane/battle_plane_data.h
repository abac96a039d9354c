#pragma once
#include <vector>

#include "base/base_data.h"
#include "net/wire/fields.h"

// What the windows of the planes share.
class BattlePlaneData : public client_base::Single<BattlePlaneData> {
 public:
  void RequestMemberCombat() {}
  void UpdatePlaneList() {}
  const std::vector<Word>& GetPlaneList() const { return m_oVecPlane; }  // of the hangar
  bool HasSuperWeapon(Word /*plane*/) const { return false; }            // one can be had or raised
  bool HasCanActivateMystery() const { return false; }
  bool HasRedPoint() const { return false; }
  bool getPlaneMainDirty() const { return m_bPlaneMainDirty; }
  void setPlaneMainDirty(bool dirty) { m_bPlaneMainDirty = dirty; }

 private:
  bool m_bPlaneMainDirty = false;
  std::vector<Word> m_oVecPlane;
};
