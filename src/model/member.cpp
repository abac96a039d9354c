/*
 * Keeps the player's planes up to date from the server's records and works out each one's place in
 * the line-up. Records replace the data of a plane as a whole through UpdateMember(), which leaves
 * the drive type alone. That comes from the line-up instead, so UpdateMemberDriveType() has to run
 * after planes or line-up have changed.
 */
#include "model/member.h"

#include "features/plane/battle_plane_data.h"
#include "model/player.h"
#include "model/worn_equip.h"
#include "tables/plane_tables.h"

void CGMMember::InitWithID(Word plane) {
  if (const CGMMember* owned = CGMPlayer::GetInstance()->m_oMemberBag.GetMemberByID(plane)) {
    return UpdateMember(*owned);
  }
  const auto* row = g_oTblMember.Get(plane);
  // Fields not named here get their defaults, so nothing of an earlier plane remains. A plane
  // without a table row gets quality 1.
  UpdateMember({.m_nPlane = plane, .m_nLevel = 1, .m_nQuality = row ? row->Quality : Word(1)});
}

void CGMMember::UpdateEquipByGMDT_ITEM(const tagGMDT_ITEM& item) { ReplaceWornItem(m_oVecEquips, item); }

int CGMMember::GetWeaponSkillID(Word plane, Word weapon, const CGMMember* member) {
  const auto* row = g_oTblMember.Get(plane);
  if (!row) return 0;
  const auto* shot = g_oTblMemberWeapon.Get(weapon);
  if (!shot && member) shot = g_oTblMemberWeapon.Get(member->m_nWeapon);
  return shot ? int(shot->SkillID) : row->SkillCommon;
}

// --- CGMMemberBag ---

void CGMMemberBag::UpdateMemberBag(const tagGMDT_MEMBER_BAG& bag) {
  // Pointers got from GetMemberByID() must not be kept beyond this.
  m_oMembers.Clear();
  for (const tagGMDT_MEMBER& plane : bag.m_oVecMembers) AddNewMemberByGMDT_MEMBER(plane);
}

void CGMMemberBag::UpdateMemberByGMDT_MEMBER(const tagGMDT_MEMBER& plane) {
  if (CGMMember* const owned = GetMemberByID(plane.m_nPlane)) return owned->UpdateMember(plane);
  AddNewMemberByGMDT_MEMBER(plane);
}

void CGMMemberBag::AddNewMemberByGMDT_MEMBER(const tagGMDT_MEMBER& plane) {
  m_oMembers.Add(plane.m_nPlane).UpdateMember(plane);
}

void CGMMemberBag::UpdateMemberDriveType() {
  const tagGMDT_CHUZHAN_CONF& lineUp = CGMPlayer::GetInstance()->m_oChuZhanBag.m_oLineUp;
  for (const auto& plane : m_oMembers.GetAll()) {
    const auto slot = std::ranges::find(lineUp.m_nSupport, plane->m_nPlane);
    // Being flown goes before a support slot. Slots count from 1 here, as 0 means flown: index 4
    // of m_nSupport gives 5.
    plane->setDriveType(plane->m_nPlane == lineUp.m_nPlane    ? 0
                        : slot == std::end(lineUp.m_nSupport) ? CGMMember::kNotDeployed
                                                              : int(slot - lineUp.m_nSupport) + 1);
  }
}

void CGMMemberBag::UpdateCombat(const std::vector<tagGMDT_MEMBER_COMBAT>& combats) {
  for (const tagGMDT_MEMBER_COMBAT& combat : combats) {
    // Values for planes the player doesn't have are skipped.
    if (CGMMember* const plane = GetMemberByID(combat.m_nPlane)) plane->m_nCombat = combat.m_nCombat;
  }
  BattlePlaneData::GetInstance()->setPlaneMainDirty(true);
}
