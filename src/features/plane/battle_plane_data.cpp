#include "features/plane/battle_plane_data.h"

#include <algorithm>
#include <tuple>

#include "features/common/awaited.h"
#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "net/packets/plane.h"
#include "ui/global_logic_data.h"
#include "ui/item_count.h"
#include "ui/message_center.h"

using ListItem = BattlePlaneData::STC_PLANE_LIST_ITEM;

bool BattlePlaneData::Reset() {
  m_eExpBottle = kNoBottle;
  m_bPlaneListDirty = m_bPlaneMainDirty = m_bPlaneAdvanceDirty = true;
  m_fnActiveCallback = m_fnUseExpCallback = m_fnUpgradeCallback = nullptr;
  return EquipModel::Reset();
}

void BattlePlaneData::setSelectPlane(Word plane) {
  m_nSelectUnit = plane;
  m_bPlaneMainDirty = true;
}

void BattlePlaneData::ChooseFirstBottle(ExpBottleType otherwise) {
  const auto held =
      std::ranges::find_if(kExpBottles, [](int bottle) { return GetItemCountById(Word(bottle)); });
  m_eExpBottle = held == std::end(kExpBottles) ? otherwise : *held;
}

// --- The list ---

static void setPrice(ListItem& entry, const CTblMember::CItem& row) {
  const auto set = [&](int64_t need, int64_t have) {
    entry.m_eObtain = BattlePlaneData::Obtain(row.GetType);
    entry.m_nNeed = need;
    entry.m_nHave = have;
  };
  switch (row.GetType) {
    case BattlePlaneData::kByPieces:
      entry.m_nPieceItem = row.GetPieceID;
      return set(row.GetPieceNumber, GetItemCountById(row.GetPieceID));
    case BattlePlaneData::kByGold: return set(row.GetNeedGold, player().m_nGold);
    case BattlePlaneData::kByDiamonds: return set(row.GetNeedDiamond, player().m_nDiamond);
  }
}

static ListItem listItemOf(const CTblMember::CItem& row) {
  const CGMMember* const owned = PlaneOf(row.MemberID);
  const CGMMember plane = owned ? *owned : CGMMember(row.MemberID);
  ListItem entry{.m_nPlane = row.MemberID,
                 .m_nDriveType = plane.getDriveType(),
                 .m_nCombat = int(plane.GetCombatPoint()),
                 .m_nIcon = row.IconID,
                 .m_nQuality = plane.m_nQuality};
  if (!owned) setPrice(entry, row);
  return entry;
}

void BattlePlaneData::UpdatePlaneList() {
  if (!m_bPlaneListDirty) return;
  player().m_oMemberBag.UpdateMemberDriveType();
  m_oVecPlane.clear();
  for (const auto& row : g_oTblMember.Rows()) {
    if (row.GetType != 0) m_oVecPlane.push_back(listItemOf(row));
  }
  std::ranges::stable_sort(m_oVecPlane, {}, [](const ListItem& entry) {
    return std::tuple(entry.m_nDriveType == CGMMember::kNotDeployed, entry.m_nDriveType,
                      entry.m_eObtain != kOwned, entry.m_nHave < entry.m_nNeed, -int64_t{entry.m_nCombat},
                      entry.m_nQuality);
  });
  m_bPlaneListDirty = false;
}

int BattlePlaneData::GetMaxCombat() {
  int most = 0;
  for (const auto& row : g_oTblMember.Rows()) {
    if (row.GetType != 0) most = std::max(most, row.MaxCombat);
  }
  return most;
}

std::vector<Word> BattlePlaneData::GetDresses(Word plane) {
  std::vector<Word> dresses;
  for (const auto& row : g_oTblDress.Rows()) {
    if (row.PlaneID == plane) dresses.push_back(row.ID);
  }
  return dresses;
}

// --- Requests and answers ---

void BattlePlaneData::RequestActivePlane(Word plane, Done done) {
  m_fnActiveCallback = std::move(done);
  SendAndWait(tagGMPKG_MEMBER_ACTIVE_REQ{plane});
}

void BattlePlaneData::HandleActivePlane(Word plane) {
  m_bPlaneListDirty = m_bPlaneMainDirty = true;
  if (auto* entry = tables::firstOf(m_oVecPlane, &ListItem::m_nPlane, plane)) entry->m_eObtain = kOwned;
  call(m_fnActiveCallback);
  if (UIBaseWnd* const hangar = FindWnd(kDialogBattlePlane)) hangar->UpdateWnd();  // the line-up's red point
}

void BattlePlaneData::RequestUseExp(Done done) {
  if (GetItemCountById(Word(m_eExpBottle)) == 0) return;
  m_fnUseExpCallback = std::move(done);
  SendAndWait(tagGMPKG_MEMBER_LEVELUP_REQ{m_nSelectUnit, Word(m_eExpBottle)});
}

void BattlePlaneData::HandleUseExp(const tagGMDT_MEMBER_LEVELUP_OK& answer) {
  const auto& changed = answer.m_oItemChange.m_oVecItems;
  if (!changed.empty() && changed.front().m_nCount == 0) ChooseFirstBottle(kNoBottle);
  call(m_fnUseExpCallback);
}

void BattlePlaneData::RequestUpgrade(Done done) {
  m_fnUpgradeCallback = std::move(done);
  SendAndWait(tagGMPKG_MEMBER_QUALITYUP_REQ{m_nSelectUnit});
}

void BattlePlaneData::RequestMemberCombat() { SendAndWait(tagGMPKG_MEMBER_COMBAT_DATA_REQ()); }

// --- The plane's tech ---

static void tellReformShortage(Word item) {
  if (item == kItemDiamond) return SHOW_DIAMOND_MESSAGE();
  if (item == kItemGold || item == kItemGoldMyriad) return SHOW_GOLD_MESSAGE();
  const auto* plainest = g_oTblMemberTechCost.Get(1);  // all kinds use its material
  home().ShowItemGetwayWnd(plainest && !plainest->Cost.empty() ? plainest->Cost.front().ItemID : item);
}

bool BattlePlaneData::RequestTechReform(Word plane, Byte kind) {
  const auto* row = g_oTblMemberTechCost.Get(kind);
  if (!row) {
    Toast(1000103);
    return false;
  }
  for (const tagSTblItemCount& price : row->Cost) {
    if (GetItemCountById(price.ItemID) >= price.Count) continue;
    tellReformShortage(price.ItemID);
    return false;
  }
  if (IsAwaited(GMPKG_MEMBER_TECH_REFORM_REQ)) return true;  // a second roll would be paid for, and not seen
  using Answer = tagGMPKG_MEMBER_TECH_REFORM_ACK;
  return NetCtrl::GetInstance()->Ask<Answer>(tagGMPKG_MEMBER_TECH_REFORM_REQ{plane, kind},
                                             [plane](Answer& r) {
                                               CGMMember* const owned = PlaneOf(plane);
                                               if (owned && r.m_nResult == 0)
                                                 owned->m_oTech.m_oVecAddProps = r.m_oVecAddProps;
                                               MessageCenter::GetInstance()->PostMessage(kTechReformed, &r);
                                             });
}

void BattlePlaneData::RequestTechReplace(Word plane) {
  if (IsAwaited(GMPKG_MEMBER_TECH_REPLACE_REQ)) return;
  using Answer = tagGMPKG_MEMBER_TECH_REPLACE_ACK;
  NetCtrl::GetInstance()->Ask<Answer>(tagGMPKG_MEMBER_TECH_REPLACE_REQ{plane}, [plane](Answer& r) {
    CGMMember* const owned = PlaneOf(plane);
    if (owned && r.m_nResult == 0) owned->m_oTech = {.m_oVecProps = r.m_oVecProps};
    MessageCenter::GetInstance()->PostMessage(kTechReplaced, &r);
  });
}
