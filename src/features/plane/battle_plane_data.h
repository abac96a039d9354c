#pragma once
#include <vector>

#include "base/base_data.h"
#include "net/wire/fields.h"

struct tagGMPKG_MEMBER_EQUIP_TECH_NTF;

// What the windows of the planes share.
class BattlePlaneData : public client_base::Single<BattlePlaneData> {
 public:
  void RequestMemberCombat() {}
  void UpdatePlaneList() {}
  void UpdatePlaneTechInfo(Word /*plane*/, int /*level*/, int /*quality*/, int /*star*/) {}

  // --- After an answer's handler: its own lists, and the function that the asking window has left ---
  void HandleActivePlane(void*) {}
  void HandleUpgrade(void*) {}
  void HandleUseExp(void*) {}
  void HandlePlaneRebirth(void*) {}
  void ResetRebirthFunc() {}
  void HandleEquipPut(bool /*on*/, void*) {}
  void HandleEquipQualityUp(void*) {}
  void HandleEquipLevelup(void*) {}
  void HandleEquipStarUp(void*) {}
  void HandleEquipRebirth(void*) {}
  void HandleSplitEquip(void*) {}
  void HandleGuaZaiRebirth(void*) {}
  void HandleSplitGuaZai(void*) {}
  void HandleEquipTechNotify(const tagGMPKG_MEMBER_EQUIP_TECH_NTF&) {}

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
