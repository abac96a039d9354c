#include "model/daily_data.h"

#include "engine/log.h"
#include "engine/settings.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/notification.h"
#include "net/packets/daily.h"
#include "tables/base_tables.h"

bool DailyData::Init() {
  KXNotification::GetInstance()->BindNotification(this, "NETWORK_DISCONNECT", &DailyData::Disconnect);
  KXNotification::GetInstance()->BindNotification(this, "NETWORK_RECONNECT", &DailyData::Connect);
  return Reset();
}

bool DailyData::Reset() {
  m_oVecActiveReward.clear();
  m_bQuitFromDailyReward = false;
  m_nActiveValue = 0;
  m_nServerTime = 0;
  m_mapDaily.clear();
  m_mapAchieve.clear();
  return true;
}

void DailyData::Disconnect(const Notice&) {
  engine::log("KXDebug: DailyData receive disconnect msg");
  Reset();
}

void DailyData::Connect(const Notice&) {
  engine::log("KXDebug: DailyData receive connect msg");
  RequestDaily();
  RequestAchieve();
}

// --- Requests ---

void DailyData::RequestDaily() { NetCtrl::GetInstance()->Send(tagGMPKG_DAILY_DATA_REQ{}, NetCtrl::JustWait); }

void DailyData::RequestDataToShow(std::function<void()> onData) {
  const auto onAnswer = [this, onData](const tagGMPKG_DAILY_DATA_ACK& answer) {
    if (answer.m_nResult || !onData) return;
    UpdateDailyStatus(answer.m_oVecDaily);
    onData();
  };
  NetCtrl::GetInstance()->Ask<tagGMPKG_DAILY_DATA_ACK>(tagGMPKG_DAILY_DATA_REQ{},
                                                       engine::guarded(this, onAnswer));
}

void DailyData::RequestAchieve() {
  const auto* const system = g_oTblSystem.Get(kSystemAchieve);
  if (system && CGMPlayer::GetInstance()->m_nLevel < system->OpenLevel) return;
  NetCtrl::GetInstance()->Send(tagGMPKG_ACHIEVE_DATA_REQ{});
}

void DailyData::RequestShare() { NetCtrl::GetInstance()->Send(tagGMPKG_DAILY_SHARE_REQ{}); }

// The items of an answer that grants them.
template <class Ack>
static auto itemsTo(DailyData::Items onItems) {
  return [onItems = std::move(onItems)](const Ack& answer) {
    if (answer.m_nResult == 0 && onItems) onItems(answer.m_oVecItem);
  };
}

void DailyData::RequestDailyDrawByID(Word task, Items onItems) {
  RequestAllDailyDrawByID(task, itemsTo<tagGMPKG_DAILY_REWARD_ACK>(std::move(onItems)));
}

void DailyData::RequestAllDailyDrawByID(Word task,
                                        std::function<void(const tagGMPKG_DAILY_REWARD_ACK&)> onAnswer) {
  tagGMPKG_DAILY_REWARD_REQ request;
  request.m_nTask = task;
  NetCtrl::GetInstance()->Ask<tagGMPKG_DAILY_REWARD_ACK>(request, [onAnswer](const auto& answer) {
    if (onAnswer) onAnswer(answer);
  });
}

void DailyData::RequestAchieveDrawByID(AchieveType achieve, Items onItems) {
  tagGMPKG_ACHIEVE_REWARD_REQ request;
  request.m_nAchieve = achieve;
  const auto onAnswer = [this, onItems](const tagGMPKG_ACHIEVE_REWARD_ACK& answer) {
    if (answer.m_nResult || !onItems) return;
    m_bIsUpdateByReward = true;
    onItems(answer.m_oVecItem);
  };
  NetCtrl::GetInstance()->Ask<tagGMPKG_ACHIEVE_REWARD_ACK>(request, engine::guarded(this, onAnswer));
}

void DailyData::RequestDrawChestByIdx(int index, Items onItems) {
  tagGMPKG_DAILY_ACTIVE_REWARD_REQ request;
  request.m_nChest = GetDailyActiveByID(index);
  NetCtrl::GetInstance()->Ask<tagGMPKG_DAILY_ACTIVE_REWARD_ACK>(
      request, itemsTo<tagGMPKG_DAILY_ACTIVE_REWARD_ACK>(std::move(onItems)));
}

// --- What the server tells ---

void DailyData::UpdateDailyStatus(const std::vector<tagGMDT_DAILY>& tasks) {
  m_mapDaily.clear();
  for (const tagGMDT_DAILY& task : tasks) m_mapDaily[task.m_nTask] = task;
  m_bDailyMainDirty = m_bDailyDataDirty = true;
}

void DailyData::setAchieveStatus(const std::vector<tagGMDT_ACHIEVE>& achieves) {
  constexpr Word kNotShown = 44;
  m_mapAchieve.clear();
  for (const tagGMDT_ACHIEVE& achieve : achieves) {
    if (achieve.m_nAchieve != kNotShown) m_mapAchieve[achieve.m_nAchieve] = achieve;
  }
  m_bAchieveDataDirty = m_bDailyMainDirty = true;
  GetAchievementIDs();
}

void DailyData::UpdateAchieveStatus(const tagGMDT_ACHIEVE& achieve) {
  m_mapAchieve[achieve.m_nAchieve] = achieve;
  m_bAchieveDataDirty = m_bDailyMainDirty = true;
}

void DailyData::UpdateDayPassNtf() {
  m_mapDaily.clear();
  m_mapAchieve.clear();
  RequestDaily();
  RequestAchieve();
  engine::settings().setInt("IgnoreMemberStoreComposeTip", 0);  // the plane shop may tip again
}
