#pragma once

#include "features/common/paged_wnd.h"
#include "features/common/prop_rows.h"
#include "features/plane/battle_plane_data.h"
#include "tables/plane_tables.h"

class CGMMember;

// The hangar's windows and pages, and what they share.

namespace hangar {

inline BattlePlaneData& Planes() { return *BattlePlaneData::GetInstance(); }
inline Word Selected() { return Planes().getSelectPlane(); }
CGMMember* SelectedPlane();  // null unless it is owned

void Push(int page);
void ShowHead(const Ui& top, const CGMMember& plane);  // name, level and grade
size_t StarsOf(const CGMMember& plane);
bool CheckCondition(const CTblRelation::CItem& relation);  // never while the selected plane isn't owned

// --- Small layouts over the pages ---

void ShowDetailAttributePanel(Word plane);

// Pieces for the next quality, bought with crystals.
class PiecePurchase {
 public:
  void Open(const CTblMemberQuality::CItem& quality);
  void OnBought();

 private:
  void ShowCounts() const;

  Ui m_oLayout;
  tagSTblItemCount m_oNeed;
};

}  // namespace hangar
