/*
 * Defines the messages for gift codes, the secret files and the prize wheel. The secret files and
 * the wheel share a pattern: a data request loads the progress, an empty request makes one draw,
 * and a third request claims a reward for the progress reached. Draw and claim answers repeat the
 * counters they change, so a receiver can overwrite its copy and need not count for itself. Order
 * matters in the item lists of the draws, where the first entry is the drawn one.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/item.h"
#include "net/records/rewards.h"

// Gift codes.
template <Word Id>
struct GiftCodeReq {
  static constexpr Word kId = Id;
  // The code goes as text in both requests, so only the id tells redeeming from the other gift
  // card request.
  Str<100> m_strCode;
  WIRE(c(r.m_strCode))
};

struct tagGMPKG_GIFT_CARD_REDEEM_REQ : GiftCodeReq<GMPKG_GIFT_CARD_REDEEM_REQ> {};
struct tagGMPKG_GIFT_CARD_REDEEM_ACK : OkAck<GMPKG_GIFT_CARD_REDEEM_ACK, tagGMDT_GIFT_CARD_REDEEM_OK> {};
struct tagGMPKG_GIFT_CARD_REQ : GiftCodeReq<GMPKG_GIFT_CARD_REQ> {};
struct tagGMPKG_GIFT_CARD_ACK : OkAck<GMPKG_GIFT_CARD_ACK, tagGMDT_GIFT_CARD_OK> {};

// The secret files. Rewards are named by the decryptions they ask for.
struct tagGMPKG_XFILE_DATA_REQ : EmptyReq<GMPKG_XFILE_DATA_REQ> {};

// The rewards taken are listed by their number of decryptions, the same value that a claim sends
// in m_nTarget, not by their place in the list.
struct tagGMPKG_XFILE_DATA_ACK {
  static constexpr Word kId = GMPKG_XFILE_DATA_ACK;
  Int m_nResult{};
  Byte m_nFile{};
  Int m_nDecrypted{};
  Vec<Int, 3> m_oVecDecryReward;  // taken
  Vec<tagGMDT_XFILE_LUCKY, 2> m_oVecLuckyList;
  WIRE(c(r.m_nResult, r.m_nFile, r.m_nDecrypted, r.m_oVecDecryReward, r.m_oVecLuckyList))
};

struct tagGMPKG_XFILE_DECRYPTION_REQ : EmptyReq<GMPKG_XFILE_DECRYPTION_REQ> {};

// The rewards taken are absent, because a draw does not claim any; a receiver keeps the list it
// has.
struct tagGMPKG_XFILE_DECRYPTION_ACK {
  static constexpr Word kId = GMPKG_XFILE_DECRYPTION_ACK;
  Int m_nResult{};
  Byte m_nFile{};
  Int m_nDecrypted{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;  // the one drawn comes first
  Vec<tagGMDT_XFILE_LUCKY, 2> m_oVecLuckyList;
  WIRE(c(r.m_nResult, r.m_nFile, r.m_nDecrypted, r.m_oItemChange, r.m_oVecItem, r.m_oVecLuckyList))
};

struct tagGMPKG_XFILE_REWARD_REQ {
  static constexpr Word kId = GMPKG_XFILE_REWARD_REQ;
  Int m_nTarget{};
  WIRE(c(r.m_nTarget))
};

// The fullest of the three answers: it has the fields of the data answer with the item change and
// the items placed before the lucky list.
struct tagGMPKG_XFILE_REWARD_ACK {
  static constexpr Word kId = GMPKG_XFILE_REWARD_ACK;
  Int m_nResult{};
  Byte m_nFile{};
  Int m_nDecrypted{};
  Vec<Int, 3> m_oVecDecryReward;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  Vec<tagGMDT_XFILE_LUCKY, 2> m_oVecLuckyList;
  WIRE(c(r.m_nResult, r.m_nFile, r.m_nDecrypted, r.m_oVecDecryReward, r.m_oItemChange, r.m_oVecItem,
         r.m_oVecLuckyList))
};

// The prize wheel.
struct tagGMPKG_ZHUANPAN_DATA_REQ : EmptyReq<GMPKG_ZHUANPAN_DATA_REQ> {};

// Loads the whole state of the wheel. The recharged sum and the unlock value are found only here,
// so refreshing them takes another data request.
struct tagGMPKG_ZHUANPAN_DATA_ACK {
  static constexpr Word kId = GMPKG_ZHUANPAN_DATA_ACK;
  Int m_nResult{};
  Word m_nDrawn{};
  Int m_nRecharged{};  // today
  Word m_nTotalDrawn{};
  Vec<Byte, 10> m_oVecLeJiReward;  // taken
  Int m_nUnlockValue{};
  WIRE(c(r.m_nResult, r.m_nDrawn, r.m_nRecharged, r.m_nTotalDrawn, r.m_oVecLeJiReward, r.m_nUnlockValue))
};

struct tagGMPKG_ZHUANPAN_LOTT_REQ : EmptyReq<GMPKG_ZHUANPAN_LOTT_REQ> {};

// Both counters come back after a draw. The order of m_oVecItem must be kept up to the display,
// since sorting it would make the wheel stop at the wrong prize.
struct tagGMPKG_ZHUANPAN_LOTT_ACK {
  static constexpr Word kId = GMPKG_ZHUANPAN_LOTT_ACK;
  Int m_nResult{};
  Word m_nDrawn{}, m_nTotalDrawn{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;  // the first tells where the wheel stops
  WIRE(c(r.m_nResult, r.m_nDrawn, r.m_nTotalDrawn, r.m_oItemChange, r.m_oVecItem))
};

struct tagGMPKG_ZHUANPAN_LEJI_REQ {
  static constexpr Word kId = GMPKG_ZHUANPAN_LEJI_REQ;
  Byte m_nReward{};
  WIRE(c(r.m_nReward))
};

// Brings the total and the rewards taken, but not m_nDrawn, which a claim leaves out.
struct tagGMPKG_ZHUANPAN_LEJI_ACK {
  static constexpr Word kId = GMPKG_ZHUANPAN_LEJI_ACK;
  Int m_nResult{};
  Word m_nTotalDrawn{};
  Vec<Byte, 10> m_oVecLeJiReward;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nTotalDrawn, r.m_oVecLeJiReward, r.m_oItemChange, r.m_oVecItem))
};

struct tagGMPKG_ZHUANPAN_NTF : FlagNtf<GMPKG_ZHUANPAN_NTF> {};
