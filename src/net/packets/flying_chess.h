/*
 * Defines the messages of the flying chess game: throwing dice, answering the quiz, buying things
 * and dice, and exchanging honor for rewards. A throw brings back the whole bag together with the
 * gains, while the other answers hold only what they touch. Two notices push honor and plain dice
 * on their own. The structs are written out here without the shared shapes.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/records/flying_chess.h"
#include "net/records/item.h"

// A fresh request has face 0, a throw by chance; a chosen face has to be set.
struct tagGMPKG_FLYING_CHESS_GO_REQ {
  static constexpr Word kId = GMPKG_FLYING_CHESS_GO_REQ;
  Byte m_nCount{};
  Byte m_nFace{};  // 0 leaves it to chance
  WIRE(c(r.m_nCount, r.m_nFace))
};

// The single, multiple and encounter results are all in the message, since WIRE tests nothing. A
// reader goes by m_nCount to tell which throw result applies.
struct tagGMPKG_FLYING_CHESS_GO_ACK {
  static constexpr Word kId = GMPKG_FLYING_CHESS_GO_ACK;
  Int m_nResult{};
  tagGMDT_FLYING_CHESS_BAG m_oFlyingChessBag;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  Byte m_nCount{};
  Dword m_nGainPoint{}, m_nGainHonor{};
  tagGMDT_FLYING_CHESS_GO_RESULT m_oGoResult;  // of a single throw
  tagGMDT_FLYING_CHESS_MULTIPLE_GO_RESULT m_oMultipleGoResult;
  tagGMDT_FLYING_CHESS_ENCOUNTER_RESULT m_oEncounterResult;
  WIRE(c(r.m_nResult, r.m_oFlyingChessBag, r.m_oItemChange, r.m_oVecItem, r.m_nCount, r.m_nGainPoint,
         r.m_nGainHonor, r.m_oGoResult, r.m_oMultipleGoResult, r.m_oEncounterResult))
};

// The quiz.
struct tagGMPKG_FLYING_CHESS_PAPER_REQ {
  static constexpr Word kId = GMPKG_FLYING_CHESS_PAPER_REQ;
  Byte m_nAnswer{};
  WIRE(c(r.m_nAnswer))
};

struct tagGMPKG_FLYING_CHESS_PAPER_ACK {
  static constexpr Word kId = GMPKG_FLYING_CHESS_PAPER_ACK;
  Int m_nResult{};
  Byte m_nRightFlag{};
  Word m_nValue1{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nRightFlag, r.m_nValue1, r.m_oItemChange, r.m_oVecItem))
};

// Kind 0, the starting value, is neither chests nor a draw, so it must be set. Dice have a
// separate request with their own numbering of kinds.
struct tagGMPKG_FLYING_CHESS_BUY_REQ {
  static constexpr Word kId = GMPKG_FLYING_CHESS_BUY_REQ;
  Byte m_nKind{};  // 3: chests, 4: a lottery draw
  Byte m_nCount{};
  WIRE(c(r.m_nKind, r.m_nCount))
};

// The kind is repeated from the request, so an answer can be matched to chests or a draw without
// remembering what was asked.
struct tagGMPKG_FLYING_CHESS_BUY_ACK {
  static constexpr Word kId = GMPKG_FLYING_CHESS_BUY_ACK;
  Int m_nResult{};
  Byte m_nKind{};
  Dword m_nValue1{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nKind, r.m_nValue1, r.m_oItemChange, r.m_oVecItem))
};

struct tagGMPKG_FLYING_CHESS_BUY_DICE_REQ {
  static constexpr Word kId = GMPKG_FLYING_CHESS_BUY_DICE_REQ;
  Byte m_nKind{};  // 1: plain dice, 2: remote ones
  Byte m_nCount{};
  WIRE(c(r.m_nKind, r.m_nCount))
};

// Both sorts of dice come back whichever was bought, so a receiver overwrites all four numbers and
// needs no kind.
struct tagGMPKG_FLYING_CHESS_BUY_DICE_ACK {
  static constexpr Word kId = GMPKG_FLYING_CHESS_BUY_DICE_ACK;
  Int m_nResult{};
  Byte m_nDiceBought{};
  Word m_nDice{};
  Byte m_nRemoteDiceBought{};
  Word m_nRemoteDice{};
  WIRE(c(r.m_nResult, r.m_nDiceBought, r.m_nDice, r.m_nRemoteDiceBought, r.m_nRemoteDice))
};

// Several rewards can be exchanged in one request, one id for each.
struct tagGMPKG_FLYING_CHESS_EXCHANGE_REQ {
  static constexpr Word kId = GMPKG_FLYING_CHESS_EXCHANGE_REQ;
  Vec<Byte, 100> m_oVecID;
  WIRE(c(r.m_oVecID))
};

// Holds the ids of this exchange and, apart from them, the list of exchanged rewards, which has
// room for more entries.
struct tagGMPKG_FLYING_CHESS_EXCHANGE_ACK {
  static constexpr Word kId = GMPKG_FLYING_CHESS_EXCHANGE_ACK;
  Int m_nResult{};
  Vec<Byte, 100> m_oVecID;
  Dword m_nHonor{};
  Vec<Byte, 250> m_oVecExchangedReward;
  // The items stand before the item change here, the reverse of the other answers in this game, so
  // their order cannot be copied from those.
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecRewardItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_oVecID, r.m_nHonor, r.m_oVecExchangedReward, r.m_oVecRewardItem, r.m_oItemChange))
};

struct tagGMPKG_FLYING_CHESS_HONOR_NTF {
  static constexpr Word kId = GMPKG_FLYING_CHESS_HONOR_NTF;
  Dword m_nHonor{};
  WIRE(c(r.m_nHonor))
};

// Tells only the plain dice; the number of remote dice is not in this notice.
struct tagGMPKG_FLYING_CHESS_DICE_NTF {
  static constexpr Word kId = GMPKG_FLYING_CHESS_DICE_NTF;
  Word m_nDice{};
  WIRE(c(r.m_nDice))
};
