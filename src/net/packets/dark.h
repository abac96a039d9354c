/*
 * Defines the messages of the dark mode: its bag and points, the battle with the draw after it,
 * the same course without a battle, the boss refresh, the shop and the techs. A battle goes from
 * start to end to draw, or is left with the quit request, and the version without a battle has its
 * own draw and quit. Steps that can be refused answer through OkAck, while the notices and the
 * bag, quit and point messages carry bare fields.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/dark.h"
#include "net/records/item.h"

struct tagGMPKG_DARK_BAG_REQ : EmptyReq<GMPKG_DARK_BAG_REQ> {};

// There is no result field, so this answer cannot report a failure by itself.
struct tagGMPKG_DARK_BAG_ACK {
  static constexpr Word kId = GMPKG_DARK_BAG_ACK;
  tagGMDT_DARK_BAG m_oDarkBag;
  WIRE(c(r.m_oDarkBag))
};

struct tagGMPKG_DARK_ITEM_NTF {
  static constexpr Word kId = GMPKG_DARK_ITEM_NTF;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItemChange;
  WIRE(c(r.m_oVecItemChange))
};

struct tagGMPKG_DARK_POINT_NTF {
  static constexpr Word kId = GMPKG_DARK_POINT_NTF;
  Int m_nPoint{};
  WIRE(c(r.m_nPoint))
};

// A battle, and the draw after it.
struct tagGMPKG_DARK_START_BATTLE_REQ : EmptyReq<GMPKG_DARK_START_BATTLE_REQ> {};
struct tagGMPKG_DARK_START_BATTLE_ACK : OkAck<GMPKG_DARK_START_BATTLE_ACK, tagGMDT_DARK_START_BATTLE_OK> {};

// The outcome starts at 0, which is neither won nor lost, so the sender must set it along with the
// token.
struct tagGMPKG_DARK_END_BATTLE_REQ {
  static constexpr Word kId = GMPKG_DARK_END_BATTLE_REQ;
  Byte m_nOutcome{};    // 1: won, 2: lost
  Str<128> m_strToken;  // a digest of the result
  WIRE(c(r.m_nOutcome, r.m_strToken))
};

struct tagGMPKG_DARK_END_BATTLE_ACK : OkAck<GMPKG_DARK_END_BATTLE_ACK, tagGMDT_DARK_END_BATTLE_OK> {};
struct tagGMPKG_DARK_BATTLE_DRAW_REQ : EmptyReq<GMPKG_DARK_BATTLE_DRAW_REQ> {};
struct tagGMPKG_DARK_BATTLE_DRAW_ACK : OkAck<GMPKG_DARK_BATTLE_DRAW_ACK, tagGMDT_DARK_BATTLE_DRAW_OK> {};
struct tagGMPKG_DARK_QUIT_BATTLE_REQ : EmptyReq<GMPKG_DARK_QUIT_BATTLE_REQ> {};

// Carries the boss and two state bytes but no result. The quit without a battle uses the same
// layout through inheritance.
struct tagGMPKG_DARK_QUIT_BATTLE_ACK {
  static constexpr Word kId = GMPKG_DARK_QUIT_BATTLE_ACK;
  Word m_nBoss{};
  Byte m_nRefreshed{}, m_nDrawn{};
  WIRE(c(r.m_nBoss, r.m_nRefreshed, r.m_nDrawn))
};

// The same without a battle.
struct tagGMPKG_DARK_SAODANG_REQ : EmptyReq<GMPKG_DARK_SAODANG_REQ> {};
struct tagGMPKG_DARK_SAODANG_ACK : OkAck<GMPKG_DARK_SAODANG_ACK, tagGMDT_DARK_SAODANG_OK> {};
struct tagGMPKG_DARK_SAODANG_DRAW_REQ : EmptyReq<GMPKG_DARK_SAODANG_DRAW_REQ> {};
struct tagGMPKG_DARK_SAODANG_DRAW_ACK : OkAck<GMPKG_DARK_SAODANG_DRAW_ACK, tagGMDT_DARK_SAODANG_DRAW_OK> {};
struct tagGMPKG_DARK_SAODANG_QUIT_REQ : EmptyReq<GMPKG_DARK_SAODANG_QUIT_REQ> {};

// Fields and WIRE come from the base, so a change to the battle quit answer changes this layout
// too.
struct tagGMPKG_DARK_SAODANG_QUIT_ACK : tagGMPKG_DARK_QUIT_BATTLE_ACK {
  // Hides the id of the base. Without this line the packet would carry the id of the battle quit
  // answer; code that goes through the base type still sees that one.
  static constexpr Word kId = GMPKG_DARK_SAODANG_QUIT_ACK;
};

struct tagGMPKG_DARK_REFRESH_BOSS_REQ : EmptyReq<GMPKG_DARK_REFRESH_BOSS_REQ> {};
struct tagGMPKG_DARK_REFRESH_BOSS_ACK : OkAck<GMPKG_DARK_REFRESH_BOSS_ACK, tagGMDT_DARK_REFRESH_BOSS_OK> {};

struct tagGMPKG_DARK_BUY_ITEM_REQ {
  static constexpr Word kId = GMPKG_DARK_BUY_ITEM_REQ;
  Word m_nItem{};
  WIRE(c(r.m_nItem))
};

struct tagGMPKG_DARK_BUY_ITEM_ACK : OkAck<GMPKG_DARK_BUY_ITEM_ACK, tagGMDT_DARK_BUY_ITEM_OK> {};

// Several kinds of item can be sold at once, each with its count, whereas the buy request names a
// single item and no count.
struct tagGMPKG_DARK_SELL_ITEM_REQ {
  static constexpr Word kId = GMPKG_DARK_SELL_ITEM_REQ;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItems;
  WIRE(c(r.m_oVecItems))
};

struct tagGMPKG_DARK_SELL_ITEM_ACK : OkAck<GMPKG_DARK_SELL_ITEM_ACK, tagGMDT_DARK_SELL_ITEM_OK> {};

struct tagGMPKG_DARK_ACTIVE_TECH_REQ {
  static constexpr Word kId = GMPKG_DARK_ACTIVE_TECH_REQ;
  Byte m_nTech{};
  WIRE(c(r.m_nTech))
};

struct tagGMPKG_DARK_ACTIVE_TECH_ACK : OkAck<GMPKG_DARK_ACTIVE_TECH_ACK, tagGMDT_DARK_ACTIVE_TECH_OK> {};
