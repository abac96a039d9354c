/*
 * Holds the flown plane with its supporters, changes it on the player's wish and computes the
 * bonus that the supporters give. A change is applied locally first and then sent; a refusal takes
 * it back through PutBack. The bonus is worked out anew on each call from the members' combat
 * points and the mix level, and feeds the properties as well as the combat points.
 */
#include "model/line_up.h"

#include <algorithm>

#include "base/screen.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/packets/leader.h"
#include "tables/plane_tables.h"

constexpr int kNearSlots = 6;  // of the support slots, those that count as the plane's drive

void CGMChuZhanBag::Reset() { *this = {}; }

void CGMChuZhanBag::UpdateChuZhanBag(const tagGMDT_CHUZHAN_BAG& bag) {
  m_nMixLevel = bag.m_nLevel;
  UpdateChuZhanConfByGMDT_CHUZHAN_CONF(bag.m_oLineUp);
}

void CGMChuZhanBag::UpdateChuZhanConfByGMDT_CHUZHAN_CONF(const tagGMDT_CHUZHAN_CONF& lineUp) {
  m_oLineUp = lineUp;
  // Has to follow the assignment, since it gets no arguments and the members should go by the new
  // line-up.
  CGMPlayer::GetInstance()->m_oMemberBag.UpdateMemberDriveType();
}

void CGMChuZhanBag::UpdateLevel(Byte level) {
  // Compared before the new level is stored, as the screen is told both. At the start the level is
  // kNoLevel, 255, so a first level of 3 isn't shown as a rise.
  if (m_nMixLevel < level) screen::port().mixLevelUp(m_nMixLevel, level);
  m_nMixLevel = level;
}

// --- Another plane to fly ---

void CGMChuZhanBag::SetChuzhanPlane(Word plane, std::function<void()> onDone) {
  // Nothing is sent for the plane already flown, and onDone isn't called.
  if (plane == m_oLineUp.m_nPlane) return;
  const tagGMDT_CHUZHAN_CONF before = m_oLineUp;
  // A plane can't fly and support at once. If 9 sits in the second support slot and is now to fly,
  // that slot becomes 0; the plane flown until now doesn't move into it.
  const auto supported = std::find(m_oLineUp.m_nSupport, m_oLineUp.m_nSupport + kNearSlots, plane);
  if (supported != m_oLineUp.m_nSupport + kNearSlots) *supported = 0;
  m_oLineUp.m_nPlane = plane;

  const tagGMPKG_SAVE_CHUZHAN_CONF_REQ request{m_oLineUp};
  // The answer comes later, so both line-ups are captured as copies, and the bag is fetched again
  // from the player.
  const auto onAnswer = [before, sent = m_oLineUp, onDone](const tagGMPKG_SAVE_CHUZHAN_CONF_ACK& answer) {
    if (answer.m_nResult) return CGMPlayer::GetInstance()->m_oChuZhanBag.PutBack(before, sent);
    if (onDone) onDone();
  };
  // If the request can't be sent no answer will come, so the old line-up returns at once.
  if (!NetCtrl::GetInstance()->Ask<tagGMPKG_SAVE_CHUZHAN_CONF_ACK>(request, onAnswer)) m_oLineUp = before;
}

void CGMChuZhanBag::PutBack(const tagGMDT_CHUZHAN_CONF& before, const tagGMDT_CHUZHAN_CONF& sent) {
  // Only the line-up that was sent is taken back. If the player chose B and then C before B is
  // refused, the plane is C by now and stays.
  const bool same = m_oLineUp.m_nPlane == sent.m_nPlane && m_oLineUp.m_nMystery == sent.m_nMystery &&
                    std::ranges::equal(m_oLineUp.m_nSupport, sent.m_nSupport);
  if (same) m_oLineUp = before;
}

int CGMChuZhanBag::GetDriveByPlaneID(Word plane) const {
  // A plane of 0 matches the first place that is empty.
  for (int drive = 0; drive <= kNearSlots; ++drive) {
    if (GetPlaneByDrive(Byte(drive)) == plane) return drive;
  }
  return -1;
}

Word CGMChuZhanBag::GetPlaneByDrive(Byte drive) const {
  if (drive == 0) return m_oLineUp.m_nPlane;
  // Drive 1 is the support slot 0. A drive above 6 gives 0, like an empty slot.
  return drive <= kNearSlots ? m_oLineUp.m_nSupport[drive - 1] : Word(0);
}

// --- The bonus ---

void CGMChuZhanBag::GetMixProps(PropList& out, int level) const {
  const Byte mixLevel = level == -1 ? m_nMixLevel : Byte(level);
  const auto* const master = g_oTblMixMaster.Get(mixLevel);
  // The level needs a row in both tables, though only the master row is read further on; otherwise
  // there is no bonus.
  if (!g_oTblMixLevel.Get(mixLevel) || !master) return;
  int64_t combat = 0;
  // All support slots count here, not just the near ones. A slot whose plane isn't among the
  // members adds nothing.
  for (const Word plane : m_oLineUp.m_nSupport) {
    const CGMMember* const support = CGMPlayer::GetInstance()->m_oMemberBag.GetMemberByID(plane);
    if (support) combat += support->m_nCombat;
  }
  for (const auto& row : g_oTblMixProp.Rows()) {
    // With 20000 combat points together, a PropPerCombat of 3 and a CombatConvert of 5000 this
    // gives 20000 / 100 * 3 = 600, times 0.5, so 300.
    out.push_back(
        {row.PropID, (double(combat) / 100.0 * row.PropPerCombat) * (master->CombatConvert / 10000.0)});
  }
}

void CGMChuZhanBag::GetMixPropsMap(PropMap& map, int level) const {
  PropList props;
  GetMixProps(props, level);
  GetBasicPropValuesMap(props, map);
}

uint32_t CGMChuZhanBag::GetMixCombatPoint(int level) const {
  PropList props;
  GetMixProps(props, level);
  return GetCombatPointByProp(props);
}

static const CGMMember* flown(const tagGMDT_CHUZHAN_CONF& lineUp) {
  return CGMPlayer::GetInstance()->m_oMemberBag.GetMemberByID(lineUp.m_nPlane);
}

void CGMChuZhanBag::GetPropsMap(PropMap& map) const {
  GetMixPropsMap(map, -1);
  if (const CGMMember* plane = flown(m_oLineUp)) plane->GetPropsMap(map);
}

uint32_t CGMChuZhanBag::GetCombatPoint() const {
  const CGMMember* const plane = flown(m_oLineUp);
  return (plane ? plane->GetCombatPoint() : 0) + GetMixCombatPoint(-1);
}
