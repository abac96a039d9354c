#pragma once
#include <array>
#include <vector>

#include "net/records/line_up.h"
#include "tables/plane_tables.h"

// The planes that support the flown one, while the player changes them, and their bonus. Slots count from 0.
class SupportSlots {
 public:
  using Master = CTblMixMaster::CItem;
  static constexpr int kSlots = 12, kPage = 6;  // only the first page earns the bonus

  static bool IsOpen(int slot);
  static bool IsShown(int slot);  // those that open late or never are hidden until then

  void Load();    // the saved line-up, without combat points
  void Revert();  // to the saved line-up; the combat points stay
  tagGMDT_CHUZHAN_CONF ToLineUp() const;
  Word operator[](int slot) const { return m_oPlanes[size_t(slot)]; }
  bool Holds(Word plane) const;
  void Toggle(Word plane, int slot);                // out of its slot, or into this one
  std::vector<Word> GetCandidates(int slot) const;  // the slot's own plane, then the free ones
  bool HasRedPoint(int slot) const;

  // --- Combat points: the server's, of the saved line-up ---
  void SetCombats(const Int (&combats)[kSlots]) { m_oVecCombat.assign(combats, combats + kSlots); }
  bool HasCombats() const { return !m_oVecCombat.empty(); }
  int GetSlotCombat(int slot) const { return m_oVecCombat.empty() ? 0 : m_oVecCombat[size_t(slot)]; }
  int getCombat(Word plane) const;

  // --- The bonus ---
  struct Bonus {
    double percent = 0, combat = 0, values[kPage] = {};
  };
  static int NeedOf(const Master& master, int slot);
  static int FirstLevelWith(int slot);             // that asks something of it
  const Master* getRightNowMixMasterItem() const;  // null only without any
  const Master* GetNextMaster() const;             // of the last one, itself
  Bonus GetBonus() const;

 private:
  std::array<Word, kSlots> m_oPlanes{};
  std::vector<int> m_oVecCombat;
};
