#pragma once
#include <vector>

#include "features/gear/equip_model.h"
#include "tables/plane_tables.h"

struct tagGMDT_MEMBER_LEVELUP_OK;

// What the windows of the planes share; the equipment's part is in EquipModel. The windows poll its flags.
class BattlePlaneData : public client_base::Single<BattlePlaneData, EquipModel> {
 public:
  enum ExpBottleType : int { kNoBottle = 0, kSmallBottle = 501, kMiddleBottle = 502, kLargeBottle = 503 };
  static constexpr ExpBottleType kExpBottles[] = {kSmallBottle, kMiddleBottle, kLargeBottle};
  enum Obtain { kOwned = 0, kByPieces = 1, kByGold = 2, kByDiamonds = 3 };
  enum : uint16_t { kTechReformed = 2, kTechReplaced = 3 };  // for the MessageCenter, with the answer

  struct STC_PLANE_LIST_ITEM {
    Word m_nPlane = 0;
    int m_nDriveType = -1;  // as CGMMember's
    Obtain m_eObtain = kOwned;
    int64_t m_nNeed = 0, m_nHave = 0;  // pieces, gold or diamonds, while it isn't owned
    Word m_nPieceItem = 0;
    int m_nCombat = 0;
    Word m_nIcon = 0, m_nQuality = 0;
  };
  using STC_PLANE_EQUIP = EquipSlots;

  bool Init() override { return Reset(); }
  bool Reset() override;
  const EquipKind& Kind() const override { return EquipKind::Plane(); }
  void RefreshUnitPage() override { m_bPlaneAdvanceDirty = true; }

  // --- What the windows work on, and which of them are out of date ---
  Word getSelectPlane() const { return m_nSelectUnit; }
  void setSelectPlane(Word plane);
  ExpBottleType getExpBottleType() const { return m_eExpBottle; }
  void setExpBottleType(ExpBottleType bottle) { m_eExpBottle = bottle; }
  void ChooseFirstBottle(ExpBottleType otherwise);  // that the player has
  bool getPlaneListDirty() const { return m_bPlaneListDirty; }
  void setPlaneListDirty(bool dirty) { m_bPlaneListDirty = dirty; }
  bool getPlaneMainDirty() const { return m_bPlaneMainDirty; }
  void setPlaneMainDirty(bool dirty) { m_bPlaneMainDirty = dirty; }
  bool getPlaneAdvanceDirty() const { return m_bPlaneAdvanceDirty; }
  void setPlaneAdvanceDirty(bool dirty) { m_bPlaneAdvanceDirty = dirty; }

  // --- The hangar's list: the line-up, the other own planes, those within reach, the rest ---
  void UpdatePlaneList();  // if it is dirty
  const std::vector<STC_PLANE_LIST_ITEM>& GetPlaneList() const { return m_oVecPlane; }
  static int GetMaxCombat();  // that any listed plane can reach
  static std::vector<Word> GetDresses(Word plane);
  STC_PLANE_EQUIP getPlaneEquip(Word plane) const { return GetSlots(plane); }

  // --- Red points ---
  bool HasRedPoint() const;
  bool HasRedPoint(Word plane) const;
  bool HasAdvanceRedPoint(Word plane) const;
  bool HasFragmentToQualityUp(const CTblMemberQuality::CItem* row) const;
  bool HasCanUpdateSpecial(Word plane) const;
  bool HasStarUpRP(Word plane) const;
  bool HasPlaneTechRedPoint(Word plane) const;  // 0: any
  bool HasSuperWeapon(Word plane) const;        // one can be had or raised
  bool HasPlaneToMix() const;
  bool HasCanActivateMystery() const;  // or raise one

  // --- Requests; without an id, for the selected plane ---
  void RequestActivePlane(Word plane, Done done);
  void RequestUseExp(Done done);  // nothing without a bottle
  void RequestUpgrade(Done done);
  void RequestMemberCombat();
  bool RequestTechReform(Word plane, Byte kind);  // false: not paid, which the player is told
  void RequestTechReplace(Word plane);

  // --- Answers, after their handlers ---
  void HandleActivePlane(Word plane);
  void HandleUseExp(const tagGMDT_MEMBER_LEVELUP_OK& answer);
  void HandleUpgrade() { call(m_fnUpgradeCallback); }

 private:
  ExpBottleType m_eExpBottle = kNoBottle;
  bool m_bPlaneListDirty = true, m_bPlaneMainDirty = true, m_bPlaneAdvanceDirty = true;
  std::vector<STC_PLANE_LIST_ITEM> m_oVecPlane;
  Done m_fnActiveCallback, m_fnUseExpCallback, m_fnUpgradeCallback;
};
