#include "features/pass/zhan_ling_data.h"

#include <algorithm>
#include <set>

#include "features/common/awaited.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/notification.h"
#include "net/packets/battle_pass.h"
#include "tables/picks.h"

static void request(const auto& packet, const NetCtrl::Answer& onAnswer = {}) {
  if (CheckSystemOpen(kSystemZhanLing)) NetCtrl::GetInstance()->Send(packet, onAnswer);
}

void ZhanLingData::RequestZhanLingData() { request(tagGMPKG_ZHANLING_DATA_REQ{}, NetCtrl::JustWait); }
void ZhanLingData::RequestZhanLingReward(Word level, ZhanLingType tier) {
  request(tagGMPKG_ZHANLING_REWARD_REQ{level, tier});
}
void ZhanLingData::RequestRewardAll() { request(tagGMPKG_ZHANLING_REWARD_ALL_REQ{}); }
void ZhanLingData::RequestZhanLingBuyLevel(Word count) {
  if (!IsAwaited(GMPKG_ZHANLING_BUY_LEVEL_REQ)) request(tagGMPKG_ZHANLING_BUY_LEVEL_REQ{count});
}

// --- Answers ---

static void post(const char* name, void* data) {
  KXNotification::GetInstance()->PostNotification(name, data);
}

void ZhanLingData::SetZhanLingData(const tagGMDT_ZHANLING_BAG& bag) {
  m_oBag = bag;
  post("NC_ZHANLING_DATA_ACK", &m_oBag);
}

void ZhanLingData::GetZhanLingReward(tagGMPKG_ZHANLING_REWARD_ACK& answer) {
  auto& states = m_oBag.m_oVecRewards;
  states.resize(std::max(states.size(), GetSeason().size()));
  if (answer.m_nLevel >= 1 && answer.m_nLevel <= states.size()) states[answer.m_nLevel - 1] = answer.m_nState;
  post("NC_ZHANLING_REWARD_ACK", &answer);
}

void ZhanLingData::UpdateZhanLingData(tagGMPKG_ZHANLING_REWARD_ALL_ACK& answer) {
  m_oBag.m_oVecRewards = answer.m_oVecRewards;
  post("NC_ZHANLING_REWARD_ALL_ACK", &answer);
}

const tagGMDT_ZHANLING_TASK* ZhanLingData::GetZLTaskById(Word task) const {
  return tables::firstOf(m_oBag.m_oVecTask, &tagGMDT_ZHANLING_TASK::m_nTask, task);
}

// --- Levels ---

std::span<const ZhanLingData::Level> ZhanLingData::GetLevelsAhead() const {
  const auto season = GetSeason();
  return season.subspan(std::min<size_t>(m_oBag.m_nLevel, season.size()));
}

// The total at which the level was reached.
Dword ZhanLingData::GetExpOfLevel() const {
  const size_t reached = GetSeason().size() - GetLevelsAhead().size();
  return reached ? Dword(GetSeason()[reached - 1].Exp) : 0;
}

Dword ZhanLingData::GetZhanLingCurExp() const {
  return m_oBag.m_nExp - std::min(m_oBag.m_nExp, GetExpOfLevel());
}

Dword ZhanLingData::GetZhanLingLvExp() const {
  constexpr Dword kAtLastLevel = 9999;
  const auto ahead = GetLevelsAhead();
  return ahead.empty() ? kAtLastLevel : Dword(ahead.front().Exp) - GetExpOfLevel();
}

uint64_t ZhanLingData::calculateTotalCost(size_t count) const {
  const auto ahead = GetLevelsAhead();
  uint64_t cost = 0;
  for (const Level& level : ahead.first(count == 0 ? ahead.size() : std::min(count, ahead.size())))
    cost += Dword(level.BuyLeveDiamondlCost);
  return cost;
}

Word ZhanLingData::GetAffordableLevels() const {
  int64_t left = CGMPlayer::GetInstance()->m_nDiamond;
  Word count = 0;
  for (const Level& level : GetLevelsAhead()) {
    left -= Dword(level.BuyLeveDiamondlCost);
    if (left < 0) break;
    ++count;
  }
  return count;
}

// --- Rewards ---

const std::vector<tagSTblItemCount>& ZhanLingData::GetRewards(const Level& level, ZhanLingType tier) {
  return tier == kOrdinaryReward ? level.OrdinaryReward
         : tier == kFlyReward    ? level.FlyReward
                                 : level.TrumpReward;
}

bool ZhanLingData::IsOpen(Word level, ZhanLingType tier) const {
  return m_oBag.m_nLevel >= level && m_oBag.m_nGrade >= tier;
}

bool ZhanLingData::IsTaken(Word level, ZhanLingType tier) const {
  return level >= 1 && level <= m_oBag.m_oVecRewards.size() && (m_oBag.m_oVecRewards[level - 1] >> tier & 1);
}

std::vector<Word> ZhanLingData::GetPreviewListByType(ZhanLingType tier) const {
  std::set<Word> items;
  for (const Level& level : GetSeason()) {
    for (const tagSTblItemCount& reward : GetRewards(level, tier)) items.insert(reward.ItemID);
  }
  return {items.begin(), items.end()};
}
