#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/item.h"
#include "net/records/line_up.h"
#include "net/records/properties.h"

struct tagGMPKG_FULL_BOSS_DATA_REQ : EmptyReq<GMPKG_FULL_BOSS_DATA_REQ> {};

struct tagGMPKG_FULL_BOSS_DATA_ACK {
  static constexpr Word kId = GMPKG_FULL_BOSS_DATA_ACK;
  Int m_nResult{};
  Word m_nUsed{};
  DInt64 m_nTotalDamage{};
  Vec<Word, 100> m_oVecDamageReward;  // taken
  Word m_nSniped{};
  Word m_nSnipeValue{};  // in tenths
  Word m_nGoldInspired{}, m_nGoldBonus{}, m_nDiamondInspired{}, m_nDiamondBonus{};
  WIRE(c(r.m_nResult, r.m_nUsed, r.m_nTotalDamage, r.m_oVecDamageReward, r.m_nSniped, r.m_nSnipeValue,
         r.m_nGoldInspired, r.m_nGoldBonus, r.m_nDiamondInspired, r.m_nDiamondBonus))
};

struct tagGMPKG_FULL_BOSS_ATTACK_START_REQ : EmptyReq<GMPKG_FULL_BOSS_ATTACK_START_REQ> {};

struct tagGMPKG_FULL_BOSS_ATTACK_START_ACK {
  static constexpr Word kId = GMPKG_FULL_BOSS_ATTACK_START_ACK;
  Int m_nResult{};
  Byte m_nDay{};
  Dword m_nStartTime{}, m_nSeed{};
  tagGMDT_CHUZHAN_CONF m_oLineUp;
  tagGMDT_PROP_BAG m_oPropBag;
  WIRE(c(r.m_nResult, r.m_nDay, r.m_nStartTime, r.m_nSeed, r.m_oLineUp, r.m_oPropBag))
};

struct tagGMPKG_FULL_BOSS_ATTACK_END_REQ {
  static constexpr Word kId = GMPKG_FULL_BOSS_ATTACK_END_REQ;
  Vec<Byte, 128> m_oVecDamage;
  Str<128> m_strToken;  // a digest of the result
  WIRE(c(r.m_oVecDamage, r.m_strToken))
};

struct tagGMPKG_FULL_BOSS_ATTACK_END_ACK {
  static constexpr Word kId = GMPKG_FULL_BOSS_ATTACK_END_ACK;
  Int m_nResult{};
  Word m_nUsed{};
  DInt64 m_nDamage{}, m_nTotalDamage{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecBaseRewardItem, m_oVecVipRewardItem, m_oVecDiamondRewardItem,
      m_oVecTotalRewardItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_nUsed, r.m_nDamage, r.m_nTotalDamage, r.m_oVecBaseRewardItem, r.m_oVecVipRewardItem,
         r.m_oVecDiamondRewardItem, r.m_oVecTotalRewardItem, r.m_oItemChange))
};

struct tagGMPKG_FULL_BOSS_ATTACK_QUIT_REQ : EmptyReq<GMPKG_FULL_BOSS_ATTACK_QUIT_REQ> {};
struct tagGMPKG_FULL_BOSS_ATTACK_QUIT_ACK : ResultAck<GMPKG_FULL_BOSS_ATTACK_QUIT_ACK> {};

struct tagGMPKG_FULL_BOSS_REWARD_REQ {
  static constexpr Word kId = GMPKG_FULL_BOSS_REWARD_REQ;
  Vec<Byte, 100> m_oVecID;
  WIRE(c(r.m_oVecID))
};

struct tagGMPKG_FULL_BOSS_REWARD_ACK {
  static constexpr Word kId = GMPKG_FULL_BOSS_REWARD_ACK;
  Int m_nResult{};
  Vec<Word, 100> m_oVecDamageReward;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecRewardItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_oVecDamageReward, r.m_oVecRewardItem, r.m_oItemChange))
};

// Sniping, before the attack begins.
struct tagGMPKG_FULL_BOSS_JUJI_REQ : EmptyReq<GMPKG_FULL_BOSS_JUJI_REQ> {};

struct tagGMPKG_FULL_BOSS_JUJI_ACK {
  static constexpr Word kId = GMPKG_FULL_BOSS_JUJI_ACK;
  Int m_nResult{};
  Word m_nSniped{}, m_nSnipeValue{};
  WIRE(c(r.m_nResult, r.m_nSniped, r.m_nSnipeValue))
};

// Inspiring the attackers.
struct tagGMPKG_FULL_BOSS_QH_REQ {
  static constexpr Word kId = GMPKG_FULL_BOSS_QH_REQ;
  Byte m_nKind{};  // 1: for gold, 2: for diamonds
  WIRE(c(r.m_nKind))
};

struct tagGMPKG_FULL_BOSS_QH_ACK {
  static constexpr Word kId = GMPKG_FULL_BOSS_QH_ACK;
  Int m_nResult{};
  Byte m_nValue1{};
  Word m_nGoldInspired{}, m_nGoldBonus{}, m_nDiamondInspired{}, m_nDiamondBonus{};
  WIRE(c(r.m_nResult, r.m_nValue1, r.m_nGoldInspired, r.m_nGoldBonus, r.m_nDiamondInspired,
         r.m_nDiamondBonus))
};
