#include "features/nuclear/nuclear_crisis_data.h"

#include <algorithm>
#include <utility>

#include "battle/battle_data.h"
#include "battle/battle_net_ctrl.h"
#include "battle/core_manager.h"
#include "battle/results/after_battle.h"
#include "engine/log.h"
#include "features/common/shortcuts.h"
#include "net/packets/nuclear.h"
#include "tables/campaign_tables.h"
#include "ui/scene_manager.h"

static constexpr Word kStage = 10005;
static constexpr Int kResultRejected = 400;
static constexpr Byte kQuitNormally = 0, kQuitRefused = 3;

void NuclearCrisisData::UpdateBagFromSvr(std::function<void(bool)> done) {
  const auto take = [this, done](const tagGMPKG_NUCLEAR_BAG_ACK& answer) {
    if (answer.m_nResult != 0) return done(false);
    const tagGMDT_NUCLEAR_BAG& bag = answer.m_oNuclearBag;
    m_byFreeCount = bag.m_nFreeUsed;
    m_wBuyCount = bag.m_nBoughtUsed;
    m_iFirstScore = bag.m_nFirstScore;
    m_iSecondScore = bag.m_nSecondScore;
    m_byRewardLevel = bag.m_nBestReward;
    m_oVecRewardDraw = bag.m_oVecRewardDraw;
    done(true);
  };
  Ask(this, tagGMPKG_NUCLEAR_BAG_REQ{}, take);
}

bool NuclearCrisisData::CheckBattleRedPoint() const {
  return player().m_oStatFlags.m_nFlag[tagGMDT_STAT_FLAGS::kNuclear] != 0;
}

NuclearCrisisData::Attempts NuclearCrisisData::GetAttempts() const {
  const auto* const row = g_oTblNuclear.Get(player().m_nVipLevel);
  if (!row) return {};
  if (m_byFreeCount < row->FreeCount) return {false, row->FreeCount - m_byFreeCount, row->FreeCount};
  return {true, std::max(row->BuyCount - Byte(m_wBuyCount), 0), row->BuyCount};
}

// --- The battle ---

void NuclearCrisisData::StartBattle() {
  Ask(this, tagGMPKG_NUCLEAR_START_BATTLE_REQ{}, [this](const tagGMPKG_NUCLEAR_START_BATTLE_ACK& answer) {
    if (answer.m_nResult == 0) BeginBattle(answer.m_oOk);
  });
}

void NuclearCrisisData::BeginBattle(const tagGMDT_NUCLEAR_START_BATTLE_OK& ok) {
  m_byFreeCount = ok.m_nFreeUsed;
  m_wBuyCount = ok.m_nBoughtUsed;
  player().UpdateVipLevel(ok.m_nVipLevel);
  if (!SceneManager::GetInstance()->GotoBattle()) return;
  m_dwBattleMark = ok.m_nBattleMark;
  BattleData& battle = *BattleData::GetInstance();
  battle.setSeed(ok.m_nSeed);
  battle.setNuclearCrisisFlag(true);
  battle.SetPropBag(ok.m_oPropBag);
  battle.setCampaignID(kStage);
}

void NuclearCrisisData::EndBattle(int score, std::string token, std::function<void()> done) {
  BattleNetCtrl* const net = CoreManager::GetInstance()->GetNet();
  if (!net) return;
  const auto take = [this, done](void* record) {
    const auto& answer = *static_cast<tagGMPKG_NUCLEAR_END_BATTLE_ACK*>(record);
    if (answer.m_nResult != 0) return OnResultRefused(answer.m_nResult);
    TakeScores(answer.m_oOk);
    if (done) done();
  };
  net->TrySend(tagGMPKG_NUCLEAR_END_BATTLE_REQ{score, std::move(token)}, engine::guarded(this, take));
}

void NuclearCrisisData::TakeScores(const tagGMDT_NUCLEAR_END_BATTLE_OK& ok) {
  m_byRewardLevel = ok.m_nBestReward;
  m_iFirstScore = ok.m_nFirstScore;
  m_iSecondScore = ok.m_nSecondScore;
  Int& best = player().m_oExtBag.m_nBestNuclearScore;
  best = std::max(best, ok.m_nFirstScore);
}

void NuclearCrisisData::OnResultRefused(Int result) {
  if (result == kResultRejected)
    return AfterBattle::TellAndLeave(1000563, engine::guarded(this, [this] { QuitBattle(kQuitNormally); }));
  engine::log("Battle Over Net Callback Not Success .Error Code is : %d", result);
  QuitBattle(kQuitRefused);
}

void NuclearCrisisData::QuitBattle(Byte reason) {
  Send(tagGMPKG_NUCLEAR_QUIT_BATTLE_REQ{reason});
  AfterBattle::GoHome();
}

// --- Honours ---

NuclearCrisisData::RewardStatus NuclearCrisisData::getRewardItemStatus(Byte reward) const {
  if (m_byRewardLevel < reward) return Locked;
  return reward != 0 && CBitFlag(m_oVecRewardDraw).IsSet(Word(reward - 1)) ? Claimed : Claimable;
}

std::vector<Byte> NuclearCrisisData::GetShownRewards() const {
  constexpr int kLockedShown = 3;
  std::vector<Byte> rewards;
  int locked = 0;
  for (const auto& row : g_oTblNuclearReward.Rows()) {
    if (getRewardItemStatus(row.ID) != Locked || ++locked <= kLockedShown) rewards.push_back(row.ID);
  }
  std::ranges::stable_sort(rewards, {}, [this](Byte reward) { return getRewardItemStatus(reward); });
  return rewards;
}

void NuclearCrisisData::MarkClaimed(const std::vector<Byte>& rewards) {
  CBitFlag claimed(m_oVecRewardDraw);
  for (const Byte reward : rewards) {
    if (reward != 0) claimed.Set(Word(reward - 1), true);
  }
  m_oVecRewardDraw = claimed.GetBytes();
}
