#pragma once
#include "model/properties.h"
#include "net/records/flying_chess.h"
#include "net/records/guild.h"
#include "net/records/rank.h"

// The player's place on the board game, and its last ranking list.
class CGMFlyingChessBag : public tagGMDT_FLYING_CHESS_BAG {
 public:
  void UpdateFlyingChessBag(const tagGMDT_FLYING_CHESS_BAG& bag);
  void UpdateRankInfo(const tagGMDT_RANK_OK& rank) { m_oRank = rank; }
  bool HasIntegrationRP() const;  // a reward for points waits

  tagGMDT_RANK_OK m_oRank;
};

// The player as a member of a guild.
class CGMGuildBag : public tagGMDT_GUILD_BAG {
 public:
  void Reset() { m_nState = 0; }  // in no guild; the rest stays
  void UpdateGuildBag(const tagGMDT_GUILD_BAG& bag) { static_cast<tagGMDT_GUILD_BAG&>(*this) = bag; }
  void GetProps(PropList& out) const;  // of the medals, up to the first that has none
  uint32_t GetCombatPoint() const { return 0; }
};

// What a rank of the endless expedition gives.
class CGMEndlessBattle : public PropSource<CGMEndlessBattle> {
 public:
  explicit CGMEndlessBattle(Byte rank = 0) : m_nEndlessRank(rank) {}
  void GetProps(PropList& out) const;

  Byte m_nEndlessRank;
};
