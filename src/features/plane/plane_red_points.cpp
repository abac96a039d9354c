// BattlePlaneData's red points. Nothing is kept: each is worked out when asked.
#include <algorithm>

#include "features/common/growth.h"
#include "features/common/shortcuts.h"
#include "features/mystery/mystery_rules.h"
#include "features/plane/battle_plane_data.h"
#include "tables/base_tables.h"

using Prices = std::vector<tagSTblItemCount>;

static const CGMMember* deployed(Word plane) {
  const CGMMember* const member = PlaneOf(plane);
  return member && member->getDriveType() != CGMMember::kNotDeployed ? member : nullptr;
}

static bool isFirstHeld(const Prices& prices) { return !prices.empty() && HoldsCost(prices.front()); }

bool BattlePlaneData::HasRedPoint() const {
  constexpr int kLastElement = 98;  // beyond it: no planes for players
  return std::ranges::any_of(g_oTblMember.Rows(), [this](const CTblMember::CItem& row) {
    return row.ElemType <= kLastElement && HasRedPoint(row.MemberID);
  });
}

bool BattlePlaneData::HasRedPoint(Word plane) const {
  if (PlaneOf(plane)) return HasAdvanceRedPoint(plane) || HasCanUpdateSpecial(plane) || HasStarUpRP(plane);
  const auto* row = g_oTblMember.Get(plane);
  return row && row->GetType == kByPieces && HoldsCost({row->GetPieceID, row->GetPieceNumber});
}

bool BattlePlaneData::HasAdvanceRedPoint(Word plane) const {
  const CGMMember* const member = deployed(plane);
  if (!member) return false;
  return HasFragmentToQualityUp(g_oTblMemberQuality.Get(plane, member->m_nQuality)) ||
         std::ranges::any_of(GetSlots(plane), &EquipSlot::HasRedPoint);
}

bool BattlePlaneData::HasFragmentToQualityUp(const CTblMemberQuality::CItem* row) const {
  const CGMMember* const member = row ? PlaneOf(row->MemberID) : nullptr;
  const auto* now = member ? g_oTblMemberQuality.Get(row->MemberID, member->m_nQuality) : nullptr;
  return now && now->QualityUpNumber != 0 && HoldsCost({row->QualityUpPiece, now->QualityUpNumber}) &&
         now->QualityUpLevel <= player().m_nLevel;
}

// Of the next level, or of the quality that it needs first. Null at the end of the tables.
static const Prices* nextPrices(const tagGMDT_SPECIAL& special) {
  const auto* now = g_oTblSpecialLevel.Get(special.m_nSpecial, special.m_nLevel);
  const auto* next = g_oTblSpecialLevel.Get(special.m_nSpecial, Word(special.m_nLevel + 1));
  if (!now || !next) return nullptr;
  if (special.m_nQuality == next->QualityID) return &now->Cost;
  const auto* quality = g_oTblSpecialQuality.Get(now->QualityID);
  return quality ? &quality->UPCost : nullptr;
}

static const Prices* nextPrices(const tagGMDT_MEMBER_WEAPON& weapon) {
  static const Prices kNone;
  const auto* next = g_oTblMemberWeaponLevel.Get(weapon.m_nWeapon, Word(weapon.m_nLevel + 1));
  if (!next) return nullptr;
  if (weapon.m_nQuality != next->QualityID) {
    const auto* quality = g_oTblMemberWeaponQuality.Get(weapon.m_nQuality);
    return quality ? &quality->UPCost : &kNone;
  }
  if (!g_oTblMemberWeaponQuality.Get(Word(weapon.m_nQuality + 1))) return nullptr;
  const auto* now = g_oTblMemberWeaponLevel.Get(weapon.m_nWeapon, weapon.m_nLevel);
  return now ? &now->Cost : &kNone;
}

// Looks no further than to the first one that is at its end.
template <class List>
static bool isAnyStepPaid(const List& list) {
  for (const auto& entry : list) {
    const Prices* const prices = nextPrices(entry);
    if (!prices) return false;
    if (isFirstHeld(*prices)) return true;
  }
  return false;
}

bool BattlePlaneData::HasCanUpdateSpecial(Word plane) const {
  const CGMMember* const member = deployed(plane);
  const auto isOpen = [&](const CTblSpecial::CItem& row) { return row.OpenLimit <= member->m_nQuality; };
  if (!member || std::ranges::none_of(g_oTblSpecial.Rows(), isOpen)) return false;
  std::vector<tagGMDT_SPECIAL> specials = member->m_oVecSpecial;
  std::erase_if(specials, [](const auto& special) { return special.m_nLevel >= 2 * player().m_nLevel; });
  return isAnyStepPaid(specials);
}

bool BattlePlaneData::HasSuperWeapon(Word plane) const {
  const CGMMember* const member = PlaneOf(plane);
  if (!member || !CheckSystemOpen(kSystemSuperWeapon)) return false;
  if (!member->m_oVecWeapon.empty()) return isAnyStepPaid(member->m_oVecWeapon);
  return std::ranges::any_of(g_oTblMemberWeapon.Rows(), [=](const CTblMemberWeapon::CItem& row) {
    return row.MemberID == plane && HoldsCost({row.CostID, row.CostCount});
  });
}

bool BattlePlaneData::HasStarUpRP(Word plane) const {
  const CGMMember* const member = deployed(plane);
  const auto* row = g_oTblMember.Get(plane);
  if (!member || !row || row->MemberStar == 0 || !CheckSystemOpen(kSystemStarPages)) return false;
  const auto* star = g_oTblMemberStar.Get(member->m_nStar, member->m_nStarStep);
  return star && !star->Item1.empty() && std::ranges::all_of(star->Item1, HoldsCost) &&
         std::ranges::all_of(star->Item2, HoldsCost);
}

static bool hasRoomForTech(const CGMMember& plane) {
  const auto* const row = MemberTechOf(plane.m_nQuality);
  if (!row || row->MaxTotalProp.empty()) return false;
  const auto& props = plane.m_oTech.m_oVecProps;
  return props.empty() || std::ranges::any_of(row->MaxTotalProp, [&](const tagSTblMemberTechProp& most) {
           const auto* prop = tables::firstOf(props, &tagGMDT_PROP::m_nProp, most.PropID);
           return prop && prop->m_nValue < most.Value;
         });
}

bool BattlePlaneData::HasPlaneTechRedPoint(Word plane) const {
  constexpr tagSTblItemCount kOneReform{600, 10};
  if (!CheckSystemOpen(kSystemPlaneTech) || !HoldsCost(kOneReform)) return false;
  return std::ranges::any_of(player().m_oMemberBag.m_oMembers.GetAll(), [=](const auto& member) {
    return (plane == 0 || member->m_nPlane == plane) && hasRoomForTech(*member);
  });
}

bool BattlePlaneData::HasPlaneToMix() const {
  constexpr int kFrontSlots = 6;
  const auto* system = g_oTblSystem.Get(kSystemLineUp);
  const auto& planes = player().m_oMemberBag.m_oMembers.GetAll();
  if (!system || player().m_nLevel < system->OpenLevel) return false;
  if (std::ranges::all_of(planes, [](const auto& plane) { return deployed(plane->m_nPlane); })) return false;
  const std::span<const Word> support = player().m_oChuZhanBag.m_oLineUp.m_nSupport;
  const bool isFrontFull = std::ranges::count(support.first(kFrontSlots), 0) == 0;
  for (size_t slot = 0; slot < (isFrontFull ? support.size() : kFrontSlots); ++slot) {
    const auto* row = g_oTblMix.Get(Byte(slot + 1));
    if (row && row->LevelReq != kNeverOpens && row->LevelReq <= player().m_nLevel && !support[slot])
      return true;
  }
  return false;
}

bool BattlePlaneData::HasCanActivateMystery() const {
  bool canActivate = false;
  for (const auto& row : g_oTblMystery.Rows()) {
    const CGMMystery* const mystery = player().m_oMysteryBag.GetMystery(row.ID);
    if (!mystery) {
      canActivate = canActivate || CanActivateMystery(row);
    } else if (const auto* level = g_oTblMysteryLevel.Get(row.ID, mystery->m_nLevel)) {
      if (level->UPCost.empty()) return false;
      if (isFirstHeld(level->UPCost)) return true;
    }
  }
  return canActivate;
}
