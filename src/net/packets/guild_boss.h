#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/guild_boss.h"

struct tagGMPKG_GUILD_BOSS_BAG_REQ : EmptyReq<GMPKG_GUILD_BOSS_BAG_REQ> {};

struct tagGMPKG_GUILD_BOSS_BAG_ACK {
  static constexpr Word kId = GMPKG_GUILD_BOSS_BAG_ACK;
  Int m_nResult{};
  tagGMDT_GUILD_BOSS_BAG m_oGuildBossBag;
  WIRE(c(r.m_nResult) && (r.m_nResult != 0 || c(r.m_oGuildBossBag)))
};

// Fields of the state in the order that they have there.
struct tagGMPKG_GUILD_BOSS_START_NTF {
  static constexpr Word kId = GMPKG_GUILD_BOSS_START_NTF;
  Byte m_nUsed{}, m_nValue1{}, m_nBoss{};
  DInt64 m_nDamage{}, m_nRewardDamage{};
  Byte m_nBestReward{};
  Vec<Byte, 10> m_oVecRewardDraw;
  WIRE(c(r.m_nUsed, r.m_nValue1, r.m_nBoss, r.m_nDamage, r.m_nRewardDamage, r.m_nBestReward,
         r.m_oVecRewardDraw))
};

struct tagGMPKG_GUILD_BOSS_CHANLLEGE_REQ : EmptyReq<GMPKG_GUILD_BOSS_CHANLLEGE_REQ> {};
struct tagGMPKG_GUILD_BOSS_CHANLLEGE_ACK
    : OkAck<GMPKG_GUILD_BOSS_CHANLLEGE_ACK, tagGMDT_GUILD_BOSS_CHANLLEGE_OK> {};

struct tagGMPKG_GUILD_BOSS_GET_REWARD_REQ {
  static constexpr Word kId = GMPKG_GUILD_BOSS_GET_REWARD_REQ;
  Vec<Byte, 100> m_oVecID;
  WIRE(c(r.m_oVecID))
};

struct tagGMPKG_GUILD_BOSS_GET_REWARD_ACK
    : OkAck<GMPKG_GUILD_BOSS_GET_REWARD_ACK, tagGMDT_GUILD_BOSS_GET_REWARD_OK> {};
struct tagGMPKG_GUILD_BOSS_PLAYER_RANK_REQ : EmptyReq<GMPKG_GUILD_BOSS_PLAYER_RANK_REQ> {};
struct tagGMPKG_GUILD_BOSS_PLAYER_RANK_ACK
    : OkAck<GMPKG_GUILD_BOSS_PLAYER_RANK_ACK, tagGMDT_GUILD_BOSS_PLAYER_RANK_OK> {};
struct tagGMPKG_GUILD_BOSS_GUILD_RANK_REQ : EmptyReq<GMPKG_GUILD_BOSS_GUILD_RANK_REQ> {};
struct tagGMPKG_GUILD_BOSS_GUILD_RANK_ACK
    : OkAck<GMPKG_GUILD_BOSS_GUILD_RANK_ACK, tagGMDT_GUILD_BOSS_GUILD_RANK_OK> {};

struct tagGMPKG_GUILD_BOSS_BUY_REQ {
  static constexpr Word kId = GMPKG_GUILD_BOSS_BUY_REQ;
  Byte m_nValue1{};
  WIRE(c(r.m_nValue1))
};

struct tagGMPKG_GUILD_BOSS_BUY_ACK : OkAck<GMPKG_GUILD_BOSS_BUY_ACK, tagGMDT_GUILD_BOSS_BUY_OK> {};
