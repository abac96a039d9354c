#pragma once
#include "net/wire/fields.h"

// One step of a move.
struct tagGMDT_FLYING_CHESS_POS {
  Byte m_nPlayer{};    // 0 to 3
  Byte m_nPosition{};  // 0 is home, up to 50 the common track, above it the home stretch
  WIRE(c(r.m_nPlayer, r.m_nPosition))
};

// The result of one dice move.
struct tagGMDT_FLYING_CHESS_GO_RESULT {
  Word m_nCell{};
  Byte m_nMultiple{}, m_nFace{}, m_nSuccessFlag{};
  Vec<tagGMDT_FLYING_CHESS_POS, 56> m_oVecPathReport;
  WIRE(c(r.m_nCell, r.m_nMultiple, r.m_nFace, r.m_nSuccessFlag, r.m_oVecPathReport))
};

// What a throw brought that won the race.
struct tagGMDT_FLYING_CHESS_ENCOUNTER_RESULT {
  Dword m_nGainPoint{}, m_nGainHonor{}, m_nWinFlag{};
  WIRE(c(r.m_nGainPoint, r.m_nGainHonor, r.m_nWinFlag))
};

// What a multiple move met.
struct tagGMDT_FLYING_CHESS_MULTIPLE_GO_RESULT {
  Vec<Byte, 56> m_oVecChestID, m_oVecLotteryID;
  WIRE(c(r.m_oVecChestID, r.m_oVecLotteryID))
};

// The player's board-game state.
struct tagGMDT_FLYING_CHESS_BAG {
  Vec<Byte, 4> m_oVecPos;
  Vec<Byte, 250> m_oVecExchangedReward;
  Byte m_nDiceBought{};
  Word m_nDice{};
  Dword m_nPoint{}, m_nHonor{};
  Byte m_nRemoteDiceBought{};
  Word m_nRemoteDice{};
  Dword m_nProgress{};
  WIRE(c(r.m_oVecPos, r.m_oVecExchangedReward, r.m_nDiceBought, r.m_nDice, r.m_nPoint, r.m_nHonor,
         r.m_nRemoteDiceBought, r.m_nRemoteDice, r.m_nProgress))
};
