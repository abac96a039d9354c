#include "features/boss/full_boss_data.h"

#include <algorithm>

#include "battle/battle_data.h"
#include "features/common/server_clock.h"
#include "features/common/shortcuts.h"
#include "tables/base_tables.h"
#include "tables/campaign_tables.h"
#include "ui/scene_manager.h"

static constexpr Word kRewardBonusParam = 295;
static constexpr int kSnipeHour = 6, kOpenHour = 9, kAttackHour = 14, kLastHour = 22;

bool FullBossData::Init() {
  const auto bind = [this](const char* answer, const char* notice) {
    KXNotification::GetInstance()->BindNotification(this, answer, [this, notice](const Notice& body) {
      ParseJson(static_cast<const char*>(body.data), notice);
    });
  };
  bind("NC_HTTP_FULL_BOSS_RANK", "NC_FULL_BOSS_SHOW_RANK");
  bind("NC_HTTP_FULL_BOSS_REWARD", "NC_FULL_BOSS_SHOW_REWARD");
  return true;
}

// --- The schedule ---

bool FullBossData::IsOpen() const {
  const ServerClock now;
  const int day = now.GetWeekday();
  return CheckSystemOpen(kSystemFullBoss) && (day == 2 || day == 4 || day == 6) && now.GetHour() >= kOpenHour;
}

FullBossData::Phase FullBossData::GetPhase() {
  const int hour = ServerClock().GetHour();
  if (hour < kSnipeHour || hour > kLastHour) return Gone;
  return hour < kAttackHour ? Sniping : Attack;
}

Dword FullBossData::GetSecondsLeft() {
  const Phase phase = GetPhase();
  if (phase == Gone) return 0;
  const int end = (phase == Sniping ? kAttackHour : kLastHour) * ServerClock::kHour;
  return Dword(std::max(end - ServerClock().GetSecondOfDay(), 0));
}

void FullBossData::RequestBag() {
  if (IsOpen()) SendAndWait(tagGMPKG_FULL_BOSS_DATA_REQ{});
}

int FullBossData::GetRewardBonus() const {
  return m_oBag.m_nDiamondInspired * GetParamInt32(kRewardBonusParam);
}

// --- An attack ---

void FullBossData::StartBattle(const tagGMPKG_FULL_BOSS_ATTACK_START_ACK& answer) {
  m_nSeed = answer.m_nSeed;
  m_nStartTime = answer.m_nStartTime;
  const auto* const row = g_oTblFullBoss.Get(answer.m_nDay);
  if (!row) return;
  if (!SceneManager::GetInstance()->GotoBattle()) return;
  BattleData::GetInstance()->setCampaignID(row->CampaignID);
  BattleData::GetInstance()->setFullBossFlag(true);
  ClearDamage();
}

std::vector<Byte> FullBossData::GetDamageBytes() const {
  std::vector<Byte> bytes;
  for (int shift = 0; shift < 64; shift += 8) bytes.push_back(Byte(m_nDamage >> shift));
  return bytes;
}

// --- Rewards and ranks ---

bool FullBossData::IsGetReward(Word reward) const {
  return std::ranges::count(m_oBag.m_oVecDamageReward, reward) != 0;
}

FullBossData::RewardState FullBossData::GetRewardState(Byte reward) const {
  if (IsGetReward(reward)) return Taken;
  const auto* const row = g_oTblFullBossReward.Get(reward);
  return row && row->DamageReq <= double(m_oBag.m_nTotalDamage) ? Claimable : Locked;
}

std::vector<Byte> FullBossData::GetRewards(RewardState state) const {
  std::vector<Byte> rewards;
  for (const auto& row : g_oTblFullBossReward.Rows()) {
    if (GetRewardState(row.ID) == state) rewards.push_back(row.ID);
  }
  return rewards;
}

void FullBossData::ParseJson(const char* body, const std::string& notice) {
  if (m_oRank.Read(body, "damage", WebRank::OnlyRanked))
    KXNotification::GetInstance()->PostNotification(notice);
}
