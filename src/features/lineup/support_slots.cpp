#include "features/lineup/support_slots.h"

#include <algorithm>
#include <tuple>

#include "features/common/shortcuts.h"

static const tagGMDT_CHUZHAN_CONF& saved() { return player().m_oChuZhanBag.m_oLineUp; }

bool SupportSlots::IsOpen(int slot) {
  const auto* const row = g_oTblMix.Get(Byte(slot + 1));
  return row && player().m_nLevel >= row->LevelReq;
}

bool SupportSlots::IsShown(int slot) {
  constexpr Word kLate = 100;
  const auto* const row = g_oTblMix.Get(Byte(slot + 1));
  return !row || (row->LevelReq != kNeverOpens && (row->LevelReq < kLate || IsOpen(slot)));
}

void SupportSlots::Revert() { std::ranges::copy(saved().m_nSupport, m_oPlanes.begin()); }

void SupportSlots::Load() {
  Revert();
  m_oVecCombat.clear();
}

tagGMDT_CHUZHAN_CONF SupportSlots::ToLineUp() const {
  tagGMDT_CHUZHAN_CONF lineUp = saved();
  std::ranges::copy(m_oPlanes, lineUp.m_nSupport);
  return lineUp;
}

bool SupportSlots::Holds(Word plane) const { return std::ranges::count(m_oPlanes, plane) > 0; }

void SupportSlots::Toggle(Word plane, int slot) {
  if (const auto held = std::ranges::find(m_oPlanes, plane); held != m_oPlanes.end()) {
    *held = 0;
  } else {
    m_oPlanes[size_t(slot)] = plane;
  }
}

std::vector<Word> SupportSlots::GetCandidates(int slot) const {
  std::vector<Word> planes;
  for (const auto& owned : player().m_oMemberBag.m_oMembers.GetAll()) {
    const Word plane = owned->m_nPlane;
    if (plane != saved().m_nPlane && (plane == (*this)[slot] || !Holds(plane))) planes.push_back(plane);
  }
  std::ranges::stable_sort(planes, std::greater(), [&](Word plane) {
    return std::tuple(plane == (*this)[slot], getCombat(plane), PlaneOf(plane)->m_nQuality,
                      PlaneOf(plane)->m_nLevel);
  });
  return planes;
}

bool SupportSlots::HasRedPoint(int slot) const {
  return IsOpen(slot) && (*this)[slot] == 0 && !GetCandidates(slot).empty();
}

int SupportSlots::getCombat(Word plane) const {
  const auto slot = int(std::ranges::find(saved().m_nSupport, plane) - saved().m_nSupport);
  return slot < kSlots ? GetSlotCombat(slot) : 0;
}

// --- The bonus ---

int SupportSlots::NeedOf(const Master& master, int slot) {
  return std::array{master.Mix1CombatReq, master.Mix2CombatReq, master.Mix3CombatReq,
                    master.Mix4CombatReq, master.Mix5CombatReq, master.Mix6CombatReq}[size_t(slot)];
}

int SupportSlots::FirstLevelWith(int slot) {
  for (const Master& master : g_oTblMixMaster.Rows()) {
    if (slot > 0 && NeedOf(master, slot) != 0) return master.Level;
  }
  return 1;
}

const SupportSlots::Master* SupportSlots::getRightNowMixMasterItem() const {
  const Master* reached = nullptr;
  for (const Master& master : g_oTblMixMaster.Rows()) {
    for (int slot = 0; slot < kPage; ++slot) {
      if (getCombat((*this)[slot]) < NeedOf(master, slot)) return reached ? reached : &master;
    }
    reached = &master;
  }
  return reached;
}

const SupportSlots::Master* SupportSlots::GetNextMaster() const {
  const Master* const now = getRightNowMixMasterItem();
  return now && now != &g_oTblMixMaster.Rows().back() ? now + 1 : now;
}

SupportSlots::Bonus SupportSlots::GetBonus() const {
  const Master* const master = getRightNowMixMasterItem();
  if (!master || std::ranges::count(m_oPlanes, 0) == kSlots) return {};
  double sum = 0;
  for (int slot = 0; slot < kPage; ++slot) sum += GetSlotCombat(slot);
  Bonus bonus{.percent = master->CombatConvert / 100.0};
  for (int i = 0; i < kPage; ++i) {
    const auto* const row = g_oTblMixProp.Get(Byte(i + 1));
    if (!row) continue;
    bonus.values[i] = master->CombatConvert / 10000.0 * sum / 100 * row->PropPerCombat;
    bonus.combat += bonus.values[i] * row->CombatCoe;
  }
  return bonus;
}
