#pragma once
#include "model/leader_equip.h"
#include "net/records/dark.h"
#include "net/records/item.h"

// The player's own character: its equipment, its commanders, dark hunting and the YuanLi skills.
class CGMLeader : public PropSource<CGMLeader> {
 public:
  void Reset() { m_nRoleEquipCombat = 0; }
  void UpdateLeader(const tagGMDT_LEADER& leader);
  void UpdateEquipBag(const tagGMDT_LEADEREQUIP_BAG& bag) { m_oLeaderEquipBag.UpdateEquipBag(bag); }
  void UpdateEquipBagByGMDT_LEADEREQUIP(const tagGMDT_LEADEREQUIP& equip) {
    m_oLeaderEquipBag.UpdateEquipBagByGMDT_LEADEREQUIP(equip);
  }

  // --- Commanders, and the battlefields that they stand on ---
  void UpdateDriverBag(const tagGMDT_COMMANDER_BAG& bag) { m_oCommanderBag = bag; }
  void UpdateDriver(const tagGMDT_COMMANDER& commander);
  void UpdateField(const tagGMDT_BATTLEFIELD& field);
  tagGMDT_COMMANDER* GetDriverByID(Word commander);
  const tagGMDT_COMMANDER* GetDriverByID(Word commander) const;
  tagGMDT_BATTLEFIELD* GetFieldByID(Word commander);
  tagGMDT_BATTLEFIELD* GetFieldByPos(Byte position);
  static void GetDriverLevelProp(const tagGMDT_COMMANDER& commander, PropList& out);
  static void GetDriverStarProp(const tagGMDT_COMMANDER& commander, PropList& out);
  static void GetDriverQualityProp(const tagGMDT_COMMANDER& commander, PropList& out);
  static void GetDriverPropByGMDT_COMMANDER(const tagGMDT_COMMANDER& commander, PropList& out);  // all three
  void GetDriverPropByID(Word commander, PropList& out) const;
  void GetDriverProps(PropList& out) const;
  static uint32_t GetDriverCombatPointByGMDT_COMMANDER(const tagGMDT_COMMANDER& commander);
  uint32_t GetDriverCombatPointByID(Word commander) const;
  uint32_t GetDriversCombatPoint() const;
  const std::vector<tagGMDT_ITEM_COUNT>& GetCommanderReturnItems() const { return m_oVecReturnItem; }
  void RefreshCommanderReturnItems(std::vector<tagGMDT_ITEM_COUNT> items) { m_oVecReturnItem.swap(items); }

  // --- Role equipment: worn on the positions 1 to 8, whose gems and strengthening stay when it changes ---
  void UpdateOnRoleEquip(const tagGMDT_ROLEEQUIP& equip);
  void TakeOffOnRoleEquip(Byte position);
  void UpdateOffRoleEquip(const tagGMDT_ROLEEQUIP& equip);  // without an equipment its place is empty
  void UpdateMutiOffRoleEquip(const std::vector<tagGMDT_ROLEEQUIP>& equips);
  void UpdateRoleEquipGemLevel(Byte position, Byte level);
  void UpdateRoleEquipQhLevel(Byte position, Word level);
  Byte GetRoleEquipGemLevel(Word position) const;
  Word GetRoleEquipQhLevel(Word position) const;
  void UpdateZiZuan(int count) { m_oRoleEquipBag.m_nZiZuan = count; }
  void GetRoleEquipProps(PropList& out) const;
  int GetRoleEquipCombatPoint();

  void GetDarkHuntingProps(PropList& out) const;
  uint32_t GetDarkHuntingCombatPoint() const;

  // --- Equipment and dark hunting, without the commanders ---
  void GetProps(PropList& out) const;
  uint32_t GetCombatPoint();

  Dword m_nValue1 = 0, m_nValue2 = 0;
  Byte m_nValue3 = 0;
  Word m_nHead = 0;
  tagGMDT_COMMANDER_BAG m_oCommanderBag;
  CGMLeaderEquipBag m_oLeaderEquipBag;
  tagGMDT_ROLEEQUIP_BAG m_oRoleEquipBag;
  tagGMDT_DARK_BAG m_oDarkBag;
  tagGMDT_YUANLI_BAG m_oYuanLiBag;
  int m_nRoleEquipCombat = 0;  // as last computed

 private:
  std::vector<tagGMDT_ITEM_COUNT> m_oVecReturnItem;  // of the last rebirth of a commander
};
