#include "features/chess/chess_rules.h"

#include <algorithm>

#include "features/common/rank_rows.h"
#include "features/common/shortcuts.h"
#include "tables/explore_tables.h"
#include "tables/shop_tables.h"

// Each colour enters the ring a quarter further on, and leaves it for a home stretch of its own.
std::string ChessCellName(int color, int position) {
  static constexpr const char* colors[kChessColors] = {"green", "red", "yellow", "blue"};
  constexpr int kRing = 52, kLastOnRing = 50, kGoal = 56;
  if (color < 0 || color >= kChessColors || position < 0 || position > kGoal) return {};
  if (position == 0) return Format("Panel_pos_%s_0", colors[color]);
  if (position > kLastOnRing) return Format("Panel_pos_%s_%u", colors[color], 100 + position);
  return Format("Panel_pos_%u", (position - 1 + color * kRing / kChessColors) % kRing + 1);
}

int64_t GetBuyChestCost(Word prices, uint32_t count) {
  int64_t cost = 0;
  for (uint32_t chest = 1; chest <= count; ++chest) {
    const auto* const row = g_oTblRefresh.Get(prices, Word(chest));
    if (!row) continue;
    for (const tagSTblItemCount& price : row->Cost1) cost += price.Count;
  }
  return cost;
}

int64_t GetBuyDiceCost(uint32_t count) {
  return SpBuyTotal(&CTblSpBuy::CItem::BuyDiceDiamondCost, chessBag().m_nDiceBought, count);
}

uint32_t GetDicePurchasesLeft() {
  const auto* const rights = g_oTblVipRight.Get(player().m_nVipLevel);
  return rights ? uint32_t(std::max(rights->FlyingChessStep - chessBag().m_nDiceBought, 0)) : 0;
}

std::string ChessRankText() {
  return RankText(chessBag().m_nPoint ? int64_t{chessBag().m_oRank.m_oOwn.m_nRank} + 1 : 0);
}

bool IsChessRewardClaimed(Byte reward) {
  return std::ranges::count(chessBag().m_oVecExchangedReward, reward) != 0;
}

std::vector<Byte> GetChessRewards() {
  std::vector<Byte> rewards;
  for (const auto& row : g_oTblFlyingChessIntegrationReward.Rows()) rewards.push_back(row.ID);
  std::ranges::stable_sort(rewards, {}, IsChessRewardClaimed);
  return rewards;
}

std::vector<Byte> GetClaimableChessRewards() {
  std::vector<Byte> rewards;
  for (const auto& row : g_oTblFlyingChessIntegrationReward.Rows()) {
    if (row.Condition <= chessBag().m_nPoint && !IsChessRewardClaimed(row.ID)) rewards.push_back(row.ID);
  }
  return rewards;
}
