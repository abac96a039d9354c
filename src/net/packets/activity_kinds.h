/*
 * Lays out the packets of several kinds of activity: paid draws, red packets, funds, a chest tied
 * to recharges, skins and honor exchange. A struct either writes out its kId, its fields and a
 * WIRE expression, or takes them from a request template. WIRE hands the fields to the codec c one
 * after another, so their order and their types are the packet's layout, and changing either
 * changes the wire. Each ack opens with m_nResult, yet no layout here branches on it: a failed ack
 * still carries all the fields after it. Plain numbers start at zero through their {}
 * initialisers.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/activity.h"
#include "net/records/activity_config.h"
#include "net/records/item.h"

// Secret gold.
struct tagGMPKG_AMS_TREASURY_REQ {
  static constexpr Word kId = GMPKG_AMS_TREASURY_REQ;
  Dword m_nActivity{};
  Byte m_nMode{};
  WIRE(c(r.m_nActivity, r.m_nMode))
};

// Holds no m_nActivity, so the receiver has to remember which activity it asked for. The same goes
// for the acks of the vast treasure, the red packets and the week fund.
struct tagGMPKG_AMS_TREASURY_ACK {
  static constexpr Word kId = GMPKG_AMS_TREASURY_ACK;
  Int m_nResult{}, m_nErrValue{};
  Byte m_nValue1{};
  Vec<tagGMDT_AMS_JOIN, 999> m_oVecJoin;
  Int m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  Int m_nScore{};
  WIRE(c(r.m_nResult, r.m_nErrValue, r.m_nValue1, r.m_oVecJoin, r.m_nGold, r.m_nDiamond, r.m_oItemChange,
         r.m_oVecItem, r.m_nScore))
};

// The vast treasure.
struct tagGMPKG_AMS_VAST_REQ {
  static constexpr Word kId = GMPKG_AMS_VAST_REQ;
  Dword m_nActivity{};
  Int m_nCount{};
  WIRE(c(r.m_nActivity, r.m_nCount))
};

// Has no join list, unlike the treasury ack; progress, draws and earnings come as plain counters
// ahead of the gold.
struct tagGMPKG_AMS_VAST_ACK {
  static constexpr Word kId = GMPKG_AMS_VAST_ACK;
  Int m_nResult{}, m_nProgress{}, m_nDrawn{}, m_nEarned{}, m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nProgress, r.m_nDrawn, r.m_nEarned, r.m_nGold, r.m_nDiamond, r.m_oItemChange,
         r.m_oVecItem))
};

// Red packets.
struct tagGMPKG_AMS_HONGBAO_REQ : ActivityReq<GMPKG_AMS_HONGBAO_REQ> {};

// The error value is third here, behind m_nCash, while in the treasury ack it directly follows the
// result. The two look alike but cannot share one layout.
struct tagGMPKG_AMS_HONGBAO_ACK {
  static constexpr Word kId = GMPKG_AMS_HONGBAO_ACK;
  Int m_nResult{}, m_nCash{};
  Int m_nErrValue{};  // for the text of an error
  Vec<tagGMDT_AMS_JOIN, 999> m_oVecJoin;
  Int m_nValue4{}, m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nCash, r.m_nErrValue, r.m_oVecJoin, r.m_nValue4, r.m_nGold, r.m_nDiamond,
         r.m_oItemChange, r.m_oVecItem))
};

struct tagGMPKG_AMS_HONGBAO_EXCHANGE_REQ {
  static constexpr Word kId = GMPKG_AMS_HONGBAO_EXCHANGE_REQ;
  Dword m_nActivity{};
  // A Word, while the skin and honor requests send their index as a Byte. An index of 300 fits
  // here but would be cut short there.
  Word m_nIndex{};
  WIRE(c(r.m_nActivity, r.m_nIndex))
};

struct tagGMPKG_AMS_HONGBAO_EXCHANGE_ACK {
  static constexpr Word kId = GMPKG_AMS_HONGBAO_EXCHANGE_ACK;
  Int m_nResult{}, m_nCash{}, m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  // Comes last, behind the item list; the galaxy task ack ends with the same kind of records.
  Vec<tagGMDT_AMS_EXCHANGE, 999> m_oVecExchange;
  WIRE(c(r.m_nResult, r.m_nCash, r.m_nGold, r.m_nDiamond, r.m_oItemChange, r.m_oVecItem, r.m_oVecExchange))
};

// The funds of a week and of a month.
struct tagGMPKG_AMS_WEEKFUND_REQ {
  static constexpr Word kId = GMPKG_AMS_WEEKFUND_REQ;
  Dword m_nActivity{};
  Byte m_nDay{};
  WIRE(c(r.m_nActivity, r.m_nDay))
};

// Holds a day as its request does, so an answer can be matched to a day but not to an activity.
struct tagGMPKG_AMS_WEEKFUND_ACK {
  static constexpr Word kId = GMPKG_AMS_WEEKFUND_ACK;
  Int m_nResult{};
  Byte m_nDay{};
  Int m_nValue1{};
  Vec<tagGMDT_AMS_JOIN, 999> m_oVecJoin;
  Int m_nValue2{}, m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nDay, r.m_nValue1, r.m_oVecJoin, r.m_nValue2, r.m_nGold, r.m_nDiamond,
         r.m_oItemChange, r.m_oVecItem))
};

// A notice, so it has no result and starts with the activity itself.
struct tagGMPKG_AMS_MONTHFUND_ACTIVE_NTF {
  static constexpr Word kId = GMPKG_AMS_MONTHFUND_ACTIVE_NTF;
  Dword m_nActivity{};
  Int m_nValue1{}, m_nValue2{};
  WIRE(c(r.m_nActivity, r.m_nValue1, r.m_nValue2))
};

struct tagGMPKG_AMS_MONTHFUND_ADD_REQ : ActivityReq<GMPKG_AMS_MONTHFUND_ADD_REQ> {};

struct tagGMPKG_AMS_MONTHFUND_ADD_ACK {
  static constexpr Word kId = GMPKG_AMS_MONTHFUND_ADD_ACK;
  Int m_nResult{};
  Int m_nDays{};      // whose rewards are there
  Int m_nAddCount{};  // days made up for
  Int m_nDiamond{};
  WIRE(c(r.m_nResult, r.m_nDays, r.m_nAddCount, r.m_nDiamond))
};

struct tagGMPKG_AMS_MONTHFUND_REWARD_REQ {
  static constexpr Word kId = GMPKG_AMS_MONTHFUND_REWARD_REQ;
  Dword m_nActivity{};
  Byte m_nDay{};
  WIRE(c(r.m_nActivity, r.m_nDay))
};

// The rewards come as an item list alone. There is no gold, diamond or item change as in the week
// fund's ack, so a handler written for that one finds nothing to read for them here.
struct tagGMPKG_AMS_MONTHFUND_REWARD_ACK {
  static constexpr Word kId = GMPKG_AMS_MONTHFUND_REWARD_ACK;
  Int m_nResult{};
  Byte m_nDay{};
  Vec<tagGMDT_AMS_JOIN, 999> m_oVecJoin;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nDay, r.m_oVecJoin, r.m_oVecItem))
};

// The lucky chest.
struct tagGMPKG_AMS_OUQI_DATA_REQ : ActivityReq<GMPKG_AMS_OUQI_DATA_REQ> {};

// Sends the activity, its join records and the bag in one answer. The bag comes again, as a whole
// record, in the recharge notice and in the reward ack.
struct tagGMPKG_AMS_OUQI_DATA_ACK {
  static constexpr Word kId = GMPKG_AMS_OUQI_DATA_ACK;
  Int m_nResult{};
  tagGMDT_ACT m_oAct;
  Vec<tagGMDT_AMS_JOIN, 999> m_oVecJoin;
  Int m_nValue1{};
  tagGMDT_AMS_OUQI_BAG m_oOuQi;
  WIRE(c(r.m_nResult, r.m_oAct, r.m_oVecJoin, r.m_nValue1, r.m_oOuQi))
};

struct tagGMPKG_AMS_OUQI_RCG_CHECK_REQ : ActivityReq<GMPKG_AMS_OUQI_RCG_CHECK_REQ> {};

// Two fields can turn a purchase down, m_nResult and m_nRecharge, so a caller that looks at the
// result alone can miss a refusal.
struct tagGMPKG_AMS_OUQI_RCG_CHECK_ACK {
  static constexpr Word kId = GMPKG_AMS_OUQI_RCG_CHECK_ACK;
  Int m_nResult{};
  Word m_nRecharge{};        // 0: refused
  Str<256> m_strCustomData;  // goes to the platform with the purchase
  WIRE(c(r.m_nResult, r.m_nRecharge, r.m_strCustomData))
};

// Opens with m_nResult like an ack, unlike the month fund and skin notices, which start straight
// with their data.
struct tagGMPKG_AMS_OUQI_RCG_NTF {
  static constexpr Word kId = GMPKG_AMS_OUQI_RCG_NTF;
  Int m_nResult{};
  Dword m_nValue1{};
  Vec<tagGMDT_AMS_JOIN, 999> m_oVecJoin;
  Int m_nValue2{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  tagGMDT_AMS_OUQI_BAG m_oOuQi;
  WIRE(c(r.m_nResult, r.m_nValue1, r.m_oVecJoin, r.m_nValue2, r.m_oItemChange, r.m_oVecItem, r.m_oOuQi))
};

// Passes 1 as a second template argument, which the arena's empty requests leave out. Dropping it
// would choose the template's default instead.
struct tagGMPKG_AMS_OUQI_REWARD_REQ : EmptyReq<GMPKG_AMS_OUQI_REWARD_REQ, 1> {};

// The bag stands before the items here but after them in the recharge notice, so the two layouts
// must be kept apart.
struct tagGMPKG_AMS_OUQI_REWARD_ACK {
  static constexpr Word kId = GMPKG_AMS_OUQI_REWARD_ACK;
  Int m_nResult{};
  tagGMDT_AMS_OUQI_BAG m_oOuQi;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_oOuQi, r.m_oVecItem))
};

// The skin lottery.
struct tagGMPKG_AMS_SKIN_LOTTERY_REQ {
  static constexpr Word kId = GMPKG_AMS_SKIN_LOTTERY_REQ;
  Dword m_nActivity{};
  Byte m_nIndex{};
  Int m_nCount{};
  WIRE(c(r.m_nActivity, r.m_nIndex, r.m_nCount))
};

// Names the activity and the index behind the result, so an answer can be placed without
// remembering the request. The six counters that follow are all Int: swapping two of them in WIRE
// still compiles and only mixes up their values.
struct tagGMPKG_AMS_SKIN_LOTTERY_ACK {
  static constexpr Word kId = GMPKG_AMS_SKIN_LOTTERY_ACK;
  Int m_nResult{};
  Dword m_nActivity{};
  Byte m_nIndex{};
  Int m_nRecharged{}, m_nSpent{}, m_nDrawn{}, m_nEarned{}, m_nValue1{}, m_nValue2{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  Vec<tagGMDT_AMS_INDEX, 999> m_oVecIndex;
  WIRE(c(r.m_nResult, r.m_nActivity, r.m_nIndex, r.m_nRecharged, r.m_nSpent, r.m_nDrawn, r.m_nEarned,
         r.m_nValue1, r.m_nValue2, r.m_oItemChange, r.m_oVecItem, r.m_oVecIndex))
};

// Like the lottery request but without a count.
struct tagGMPKG_AMS_SKIN_REWARD_REQ {
  static constexpr Word kId = GMPKG_AMS_SKIN_REWARD_REQ;
  Dword m_nActivity{};
  Byte m_nIndex{};
  WIRE(c(r.m_nActivity, r.m_nIndex))
};

struct tagGMPKG_AMS_SKIN_REWARD_ACK {
  static constexpr Word kId = GMPKG_AMS_SKIN_REWARD_ACK;
  Int m_nResult{};
  Dword m_nActivity{};
  Byte m_nIndex{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nActivity, r.m_nIndex, r.m_oVecItem))
};

struct tagGMPKG_AMS_ACT_SKIN_NTF {
  static constexpr Word kId = GMPKG_AMS_ACT_SKIN_NTF;
  Dword m_nValue1{};
  Byte m_nValue2{};
  WIRE(c(r.m_nValue1, r.m_nValue2))
};

// The honor exchange.
struct tagGMPKG_AMS_RANK_REWARD_DATA_REQ : ActivityReq<GMPKG_AMS_RANK_REWARD_DATA_REQ> {};

// The rule variables are sent here and again in the reward ack, so a handler can refresh them
// after an exchange without asking for the data anew.
struct tagGMPKG_AMS_RANK_REWARD_DATA_ACK {
  static constexpr Word kId = GMPKG_AMS_RANK_REWARD_DATA_ACK;
  Int m_nResult{};
  tagGMDT_ACT m_oAct;
  Vec<tagGMDT_AMS_JOIN, 999> m_oVecJoin;
  Vec<tagGMDT_AMS_RULE_VAR, 999> m_oVecRuleVars;
  WIRE(c(r.m_nResult, r.m_oAct, r.m_oVecJoin, r.m_oVecRuleVars))
};

struct tagGMPKG_AMS_RANK_REWARD_REQ {
  static constexpr Word kId = GMPKG_AMS_RANK_REWARD_REQ;
  Dword m_nActivity{};
  Byte m_nIndex{};
  Int m_nCount{};
  WIRE(c(r.m_nActivity, r.m_nIndex, r.m_nCount))
};

struct tagGMPKG_AMS_RANK_REWARD_ACK {
  static constexpr Word kId = GMPKG_AMS_RANK_REWARD_ACK;
  Int m_nResult{};
  Dword m_nActivity{};
  Vec<tagGMDT_AMS_JOIN, 999> m_oVecJoin;
  Int m_nValue1{};
  Byte m_nValue2{};
  Vec<tagGMDT_AMS_RULE_VAR, 999> m_oVecRuleVars;
  // Int64 here, while the other acks of this header that carry gold use Int. Code shared between
  // them has to take the wider type.
  Int64 m_nGold{};
  Int m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nActivity, r.m_oVecJoin, r.m_nValue1, r.m_nValue2, r.m_oVecRuleVars, r.m_nGold,
         r.m_nDiamond, r.m_oItemChange, r.m_oVecItem))
};

// The galaxy treasure.
struct tagGMPKG_AMS_GALAXY_LOTTERY_REQ {
  static constexpr Word kId = GMPKG_AMS_GALAXY_LOTTERY_REQ;
  Dword m_nActivity{};
  Int m_nCount{};
  WIRE(c(r.m_nActivity, r.m_nCount))
};

struct tagGMPKG_AMS_GALAXY_LOTTERY_ACK {
  static constexpr Word kId = GMPKG_AMS_GALAXY_LOTTERY_ACK;
  Int m_nResult{};
  Dword m_nActivity{};
  Int m_nValue1{};
  // A wide field between two Int fields. Narrowing it would shift everything behind it on the
  // wire.
  Int64 m_nValue2{};
  Int m_nValue3{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  // These follow a list of varying length, so they have no fixed offset and are reached only by
  // going through the fields before them in order.
  Int m_nLucky{}, m_nDrawn{};
  WIRE(c(r.m_nResult, r.m_nActivity, r.m_nValue1, r.m_nValue2, r.m_nValue3, r.m_oItemChange, r.m_oVecItem,
         r.m_nLucky, r.m_nDrawn))
};

// Sends the number of draws along with the reward, so both have to be taken from the same entry.
struct tagGMPKG_AMS_GALAXY_REWARD_REQ {
  static constexpr Word kId = GMPKG_AMS_GALAXY_REWARD_REQ;
  Dword m_nActivity{};
  Byte m_nReward{};
  Int m_nTarget{};  // draws it takes
  WIRE(c(r.m_nActivity, r.m_nReward, r.m_nTarget))
};

struct tagGMPKG_AMS_GALAXY_REWARD_ACK {
  static constexpr Word kId = GMPKG_AMS_GALAXY_REWARD_ACK;
  Int m_nResult{};
  Dword m_nActivity{};
  Byte m_nValue1{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  Vec<tagGMDT_AMS_INDEX, 999> m_oVecIndex;
  WIRE(c(r.m_nResult, r.m_nActivity, r.m_nValue1, r.m_oVecItem, r.m_oVecIndex))
};

struct tagGMPKG_AMS_GALAXY_TASK_REQ {
  static constexpr Word kId = GMPKG_AMS_GALAXY_TASK_REQ;
  Dword m_nActivity{};
  Word m_nRule{};
  Int m_nTarget{};
  WIRE(c(r.m_nActivity, r.m_nRule, r.m_nTarget))
};

// Matches the galaxy reward ack up to the item list, then ends in exchange records where that one
// has index records. Only the packet id tells the two tails apart.
struct tagGMPKG_AMS_GALAXY_TASK_ACK {
  static constexpr Word kId = GMPKG_AMS_GALAXY_TASK_ACK;
  Int m_nResult{};
  Dword m_nActivity{};
  Byte m_nValue1{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  Vec<tagGMDT_AMS_EXCHANGE, 999> m_oVecExchange;
  WIRE(c(r.m_nResult, r.m_nActivity, r.m_nValue1, r.m_oVecItem, r.m_oVecExchange))
};
