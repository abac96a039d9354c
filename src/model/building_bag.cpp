/*
 * Keeps the player's four buildings and the main queue in step with the server's records and
 * answers questions about them. A full bag replaces everything and posts a notification, while a
 * single queue record changes the main queue and is then passed on to the building it names. The
 * time left is worked out from the building's queue id, the main queue and the server's clock.
 */
#include "model/building_bag.h"

#include "base/format.h"
#include "model/lists.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/notification.h"
#include "net/packets/build.h"
#include "tables/build_tables.h"

using tables::firstOf;

// Leaves the map untouched when the table has no row for this type and level.
void CGMBuildBaseBag::GetProps(PropMap& map) const {
  const auto* row = g_oTblBuild.Get(m_eType, GetLevel());
  if (!row) return;
  PropList props;
  GetBasicPropValues(row->Prop, props);
  GetBasicPropValuesMap(props, map);
}

uint32_t CGMBuildBaseBag::GetBoom() const {
  const auto* row = g_oTblBuild.Get(m_eType, GetLevel());
  return row ? row->Boom : 0;
}

// Looks at the front entry alone, so the result belongs to the first in the list, not necessarily
// to the earliest to end.
static Dword endOfFirst(const auto& queues) { return queues.empty() ? 0 : queues.front().m_nEndTime; }

Dword CGMBuildingResourceBag::GetQueueFinishTime() const { return endOfFirst(m_oVecSubQueue); }
Dword CGMBuildingTechBag::GetQueueFinishTime() const { return endOfFirst(m_oVecSubQueue); }
Dword CGMBuildingEquipBag::GetQueueFinishTime() const { return endOfFirst(m_oVecSubQueue); }

const tagGMDT_QUEUE* CGMBuildingResourceBag::GetGMDT_QUEUEByID(Word queue) const {
  return firstOf(m_oVecSubQueue, &tagGMDT_QUEUE::m_nQueue, queue);
}
const tagGMDT_BUILD* CGMBuildingResourceBag::GetGMDT_BUILDByID(Word subBuild) const {
  return firstOf(m_oVecSubBuild, &tagGMDT_BUILD::m_nSubBuild, subBuild);
}
const tagGMDT_QUEUE* CGMBuildingTechBag::GetSubGMDT_QUEUEByID(Word queue) const {
  return firstOf(m_oVecSubQueue, &tagGMDT_QUEUE::m_nQueue, queue);
}
const tagGMDT_BUILD* CGMBuildingTechBag::GetSubGMDT_BUILDByID(Word subBuild) const {
  return firstOf(m_oVecSubBuild, &tagGMDT_BUILD::m_nSubBuild, subBuild);
}
const tagGMDT_EQUIPQUEUE* CGMBuildingEquipBag::GetSubGMDT_EQUIPQUEUEByID(Word product) const {
  return firstOf(m_oVecSubQueue, &tagGMDT_EQUIPQUEUE::m_nProduct, product);
}

bool CGMBuildingEquipBag::IsExistedReward(Byte step) const {
  return std::ranges::find(m_oVecReward, step) != m_oVecReward.end();
}

// Compares counts, not steps: with three rewards at this level, three taken entries are enough. A
// level without rewards answers false.
bool CGMBuildingEquipBag::IsGetAllReward() const {
  const auto rewards = BuildEquipRewardsOf(m_nLevel);
  return !rewards.empty() && m_oVecReward.size() >= rewards.size();
}

void CGMBuildingEquipBag::UpdateDayPassNtf() {
  m_oVecReward.clear();
  m_nReset = 0;
}

// --- CGMBuildingBag ---

void CGMBuildingBag::UpdateBag(const tagGMDT_BUILD_BAG& bag) {
  m_oValue = bag.m_oValue;
  m_oVecMainQueue = bag.m_oVecMainQueue;
  m_oBaseBuild.SetBag(bag.m_oBaseBuild);
  m_oResBuild.SetBag(bag.m_oResBuild);
  m_oTechBuild.SetBag(bag.m_oTechBuild);
  m_oEquipBuild.SetBag(bag.m_oEquipBuild);
  // Posted after the assignments, so a listener that reads the bag finds the new records.
  KXNotification::GetInstance()->PostNotification("NC_BUILDING_UPDATE");
}

void CGMBuildingBag::UpdateQueueByGMDT_QUEUE(const tagGMDT_QUEUE& queue) {
  // An end time of 0 means the entry is over.
  if (queue.m_nEndTime == 0 && GetQueueByID(queue.m_nQueue)) {
    DropRecord(m_oVecMainQueue, &tagGMDT_QUEUE::m_nQueue, queue.m_nQueue);
  } else {
    PutRecord(m_oVecMainQueue, &tagGMDT_QUEUE::m_nQueue, queue);
  }
  // The building gets the record even when the main queue has just dropped it, since that is how
  // it goes idle and learns its new level.
  if (auto* building = GetBagByType(queue.m_nBuild)) building->UpdateSelfQueue(queue);
}

void CGMBuildingBag::UpdateShengBingByType(const tagGMDT_BUILD_SHENBING& weapon, Word type) {
  if (auto* building = GetBagByType(type)) building->SetShenBing(weapon);
}

const tagGMDT_QUEUE* CGMBuildingBag::GetQueueByID(Word queue) const {
  return firstOf(m_oVecMainQueue, &tagGMDT_QUEUE::m_nQueue, queue);
}

// Points to a member of this bag, so the pointer outlasts UpdateBag, which changes the building in
// place.
CGMBuildBaseBag* CGMBuildingBag::GetBagByType(int type) {
  switch (type) {
    case kBaseBuild: return &m_oBaseBuild;
    case kResBuild: return &m_oResBuild;
    case kTechBuild: return &m_oTechBuild;
    case kEquipBuild: return &m_oEquipBuild;
    default: return nullptr;
  }
}

std::string CGMBuildingBag::GetBuildingTimeByType(int type) {
  const CGMBuildBaseBag* const building = GetBagByType(type);
  if (!building) return {};
  const tagGMDT_QUEUE* const queue = GetQueueByID(building->GetQueneID());
  // An entry in the main queue wins. Without one, the time is that of the first thing made in the
  // building.
  const Dword end = queue ? queue->m_nEndTime : building->GetQueueFinishTime();
  const Dword now = CGMPlayer::GetInstance()->GetCurServerTime();
  // An end time equal to now still passes and shows 00:00:00.
  if (end == 0 || end < now) return {};
  const Dword left = end - now;
  // 3725 seconds give 01:02:05: 3725 / 3600 is 1, 62 % 60 is 2 and 3725 % 60 is 5. Hours don't
  // roll over into days.
  return Format("%02d:%02d:%02d", left / 3600, left / 60 % 60, left % 60);
}

void CGMBuildingBag::RequestBag() {
  NetCtrl::GetInstance()->Send(tagGMPKG_BUILD_BAG_REQ{}, NetCtrl::JustWait);
}
