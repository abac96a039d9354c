/*
 * Works out what one piece of a plane's equipment adds: from its level and star, and from its
 * refinement. Init() ties it to a worn piece, whose star and refinement are then read from the
 * item, while the level is a copy that SetLevel() can change without touching the item.
 */
#include "model/member_equip.h"

#include "model/player.h"

CGMMemberEquip::CGMMemberEquip(Word item) {
  UseItem(item);
  m_nLevel = 1;
}

void CGMMemberEquip::Init(Word plane, Word slot) {
  const CGMMember* const owned = CGMPlayer::GetInstance()->m_oMemberBag.GetMemberByID(plane);
  if (owned && Bind(owned->m_oVecEquips, slot)) m_nLevel = m_poItem->m_oEquip.m_nLevel;
}

void CGMMemberEquip::SetLevel(Word level) { m_nLevel = g_oTblMemberEquipLevel.Get(level) ? level : 1; }

void CGMMemberEquip::GetPropsVec(PropList& out) const {
  const auto* const equip = g_oTblMemberEquip.Get(m_nItem);
  if (!equip || !m_poItem) return;
  const tagGMDT_MEMBER_EQUIP& state = m_poItem->m_oEquip;
  GetWornEquipProps(equip, g_oTblMemberEquipLevel.Get(m_nLevel),
                    g_oTblMemberEquipStar.Get(equip->StarID, state.m_nStar), out);
  const auto* const refine = g_oTblMemberEquipRefine.Get(equip->EquipPos, state.m_nRefineLevel);
  if (refine) GetRefinePropValues(*refine, out);
}

// All points of the levels below and those made on this one, raised by the level's own percentage.
void CGMMemberEquip::GetRefinePropValues(const CTblMemberEquipRefine::CItem& refine, PropList& out) const {
  // Summed in 64 bits and divided last, dropping the fraction. With values 10, 20 and 30,
  // RefineMax 5 and 4 points made on level 3, it is 120 + 50 + 100 = 270; an AddProp of 1000 makes
  // that 297.
  int64_t sum = m_poItem ? int64_t{refine.SingleProp.Value} * m_poItem->m_oEquip.m_nRefined : 0;
  for (int level = 1; level < refine.Level; ++level) {
    const auto* below = g_oTblMemberEquipRefine.Get(refine.EquipPos, Word(level));
    if (below) sum += int64_t{below->SingleProp.Value} * below->RefineMax;
  }
  out.push_back({refine.SingleProp.PropID, double(sum * (refine.AddProp + 10000) / 10000)});
}
