#include "features/arena/arena_data.h"

#include <algorithm>
#include <cmath>

#include "battle/battle_data.h"
#include "features/common/shortcuts.h"
#include "net/packets/arena.h"
#include "net/packets/mode_stores.h"
#include "tables/picks.h"
#include "tables/shop_tables.h"
#include "ui/scene_manager.h"

void ArenaData::SetOpenData(const tagGMDT_ARENA_OPEN_OK& open) {
  ArenaRewardData::GetInstance()->setGMDT_ARENA_OPEN_DATA(open);
  m_nRank = open.m_nRank;
  tagGMDT_ARENA_BAG& bag = player().m_oArenaBag;
  bag.m_nPoint = open.m_nPoint;
  bag.m_nUsed = open.m_nUsed;
  bag.m_nFreeLeft = open.m_nFreeLeft;
  bag.m_nFought = open.m_nWon + open.m_nLost;
  bag.m_nWon = open.m_nWon;
}

void ArenaData::RequestChallenge(Dword rank, bool withTicket) {
  Ask(this, tagGMPKG_ARENA_CHALLENGE_REQ{{rank, withTicket}},
      [this](const tagGMPKG_ARENA_CHALLENGE_ACK& answer) {
        if (answer.m_nResult != 0) return;
        const tagGMDT_ARENA_CHALLENGE_OK& fight = answer.m_oOk;
        TakeChallenge(fight);
        const bool won = fight.m_nOutcome == 1;
        StartArenaBattle({fight.m_oOpponent, false, won, won ? 20 : 10, fight.m_nOldRank, fight.m_nRank});
      });
}

void ArenaData::TakeChallenge(const tagGMDT_ARENA_CHALLENGE_OK& fight) {
  tagGMDT_ARENA_OPEN_OK& open = ArenaRewardData::GetInstance()->GetOpenData();
  m_oVecListBeforeBattle = open.m_oVecArenaList;
  m_oBreach = {fight.m_nBreachReward > 0, fight.m_nFirstBreachFlag == 1, fight.m_nBreachReward};
  m_nOldRank = fight.m_nOldRank;
  m_nRank = fight.m_nRank;
  Dword& best = player().m_oExtBag.m_nBestArenaRank;
  if (best == 0 || m_nRank < best) best = m_nRank;
  player().m_oArenaBag.m_nFought += 1;
  player().m_oArenaBag.m_nWon += fight.m_nOutcome == 1;
  open.m_nPoint = fight.m_nPoint;
  open.m_nUsed = fight.m_nUsed;
  open.m_nLimit = fight.m_nLimit;
  open.m_nFreeLeft = fight.m_nFreeLeft;
}

bool ArenaData::CanSweep(const tagGMDT_ARENA_MEMBER& opponent) const {
  return m_nRank <= kLastSweepingRank && opponent.m_nRank > m_nRank &&
         Dword(opponent.m_nCombat) < player().GetCombatPoint();
}

bool ArenaData::HasRankStoreGoods() const {
  const Dword rank = m_nOldRank ? std::min(m_nRank, m_nOldRank) : m_nRank;
  return std::ranges::any_of(g_oTblRankStore.Get(kAchievementGoods), [rank](const CTblRankStore::CItem& row) {
    return rank < row.NeedRank && !row.Price.empty() &&
           player().m_oArenaBag.m_nPoint >= int64_t{row.Price[0].Count} &&
           !tables::firstOf(player().getAchieveNetData(), &tagGMDT_STORE_RANK_ITEM::m_nGoods, row.ID);
  });
}

int ArenaData::GetFirstBreachPart() const { return int(3600 / (std::pow(double(m_nOldRank), 0.3) + 1)); }

std::vector<size_t> ArenaRewardData::GetRewardDays() const {
  const auto& states = m_oOpen.m_oVecDayRewardGetFlags;
  std::vector<size_t> days;
  for (size_t day = 0; day < std::min(states.size(), m_oOpen.m_oVecRankingHistories.size()); ++day) {
    if (states[day] != kNothing) days.push_back(day);
  }
  return days;
}

bool ArenaRewardData::checkRewardRedPoint() const {
  return std::ranges::count(m_oOpen.m_oVecDayRewardGetFlags, Byte{kWaiting}) > 0;
}

void StartArenaBattle(const ArenaDuel& duel) {
  constexpr Word kArenaStage = 10010;
  if (!SceneManager::GetInstance()->GotoBattle()) return;
  BattleData& battle = *BattleData::GetInstance();
  battle.setCrossArenaFlag(duel.acrossServers);
  battle.setArenaBattleFlag(true);
  battle.setArenaBattleWin(duel.won);
  battle.setArenaBattleMemberID(duel.opponent.m_nPlane);
  battle.setArenaBattleMemberSkinID(duel.opponent.m_nSkin);
  battle.setArenaBattleMemberWeaponID(duel.opponent.m_nWeapon);
  battle.setArenaBattleMount(duel.opponent.m_oVecGuaZaiItemID);
  battle.setArenaBattleCompatPoint(Dword(duel.opponent.m_nCombat));
  battle.setArenaBattleLv(duel.opponent.m_nLevel);
  battle.setArenaBattleName(duel.opponent.m_strRoleName);
  battle.setArenaBattleScore(Word(duel.score));
  battle.setArenaBattleRank1(duel.oldRank);
  battle.setArenaBattleRank2(duel.newRank);
  battle.setCampaignID(kArenaStage);
}
