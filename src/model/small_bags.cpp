#include "model/small_bags.h"

#include <algorithm>

#include "tables/campaign_tables.h"
#include "tables/explore_tables.h"
#include "tables/guild_tables.h"

void CGMFlyingChessBag::UpdateFlyingChessBag(const tagGMDT_FLYING_CHESS_BAG& bag) {
  static_cast<tagGMDT_FLYING_CHESS_BAG&>(*this) = bag;
}

bool CGMFlyingChessBag::HasIntegrationRP() const {
  return std::ranges::any_of(g_oTblFlyingChessIntegrationReward.Rows(), [this](const auto& row) {
    return m_nPoint >= row.Condition &&
           std::ranges::find(m_oVecExchangedReward, row.ID) == m_oVecExchangedReward.end();
  });
}

void CGMGuildBag::GetProps(PropList& out) const {
  for (const tagGMDT_GUILD_MEDAL& medal : m_oVecGuildMedals) {
    const auto* row = g_oTblGuildHonorLevel.Get(medal.m_nMedal, medal.m_nLevel);
    if (!row) return;
    GetBasicPropValues(row->Prop, out);
  }
}

void CGMEndlessBattle::GetProps(PropList& out) const {
  if (const auto* row = g_oTblEndlessRank.Get(m_nEndlessRank)) GetBasicPropValues(row->Prop, out);
}
