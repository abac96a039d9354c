/*
 * Defines the messages about the player: creating and renaming the role, the full state on entry
 * and at the change of day, properties and combat points, views of other players, and changes of
 * money, VIP and experience. Three layouts are conditional: the two views of other players depend
 * on the result code, and the experience change on its level-up flag. The other WIRE lists here
 * are fixed.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/account.h"
#include "net/records/player.h"
#include "net/records/player_view.h"
#include "net/records/properties.h"

// Creating the role.
struct tagGMPKG_CREATE_ROLE_NTF {
  static constexpr Word kId = GMPKG_CREATE_ROLE_NTF;
  Int m_nValue1{};
  WIRE(c(r.m_nValue1))
};

struct tagGMPKG_CREATE_ROLE_REQ {
  static constexpr Word kId = GMPKG_CREATE_ROLE_REQ;
  Word m_nGender{};
  Byte m_nRandomBit{};
  // Starts at 2001 rather than 0, and goes out as such unless the caller sets it.
  Word m_nValue1 = 2001;
  Str<32> m_strRoleName;
  WIRE(c(r.m_nGender, r.m_nRandomBit, r.m_nValue1, r.m_strRoleName))
};

struct tagGMPKG_CREATE_ROLE_ACK : OkAck<GMPKG_CREATE_ROLE_ACK, tagGMDT_CREATE_ROLE_OK> {};
struct tagGMPKG_ROLE_RENAME_REQ : RoleNameReq<GMPKG_ROLE_RENAME_REQ> {};

struct tagGMPKG_ROLE_RENAME_ACK {
  static constexpr Word kId = GMPKG_ROLE_RENAME_ACK;
  Int m_nResult{};
  Str<32> m_strRoleName;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_strRoleName, r.m_oItemChange))
};

// The whole player, on entering the game and at the change of day.
struct tagGMPKG_ENTERGAME_NTF {
  static constexpr Word kId = GMPKG_ENTERGAME_NTF;
  Dword m_nServerTime{};
  tagGMDT_PLAYER m_oPlayer;
  WIRE(c(r.m_nServerTime, r.m_oPlayer))
};

// Unlike on entering, the player comes first and the server time last, after six values of mixed
// width, so the two cannot share a layout.
struct tagGMPKG_DAY_PASS_NTF {
  static constexpr Word kId = GMPKG_DAY_PASS_NTF;
  tagGMDT_PLAYER m_oPlayer;
  Word m_nValue1{};
  Byte m_nValue2{};
  Word m_nValue3{}, m_nValue4{}, m_nValue5{};
  Byte m_nValue6{};
  Dword m_nServerTime{};
  WIRE(c(r.m_oPlayer, r.m_nValue1, r.m_nValue2, r.m_nValue3, r.m_nValue4, r.m_nValue5, r.m_nValue6,
         r.m_nServerTime))
};

struct tagGMPKG_STAT_FLAGS_REQ : EmptyReq<GMPKG_STAT_FLAGS_REQ> {};

struct tagGMPKG_STAT_FLAGS_NTF {
  static constexpr Word kId = GMPKG_STAT_FLAGS_NTF;
  tagGMDT_STAT_FLAGS m_oStatFlags;
  WIRE(c(r.m_oStatFlags))
};

struct tagGMPKG_CLIENT_EVENT_RPT {
  static constexpr Word kId = GMPKG_CLIENT_EVENT_RPT;
  Word m_nKind{};       // 2: home entered, 3: notices closed, 4: gave up waiting
  // Three slots travel whatever the number of open requests; {} leaves the unused ones at 0.
  Int m_nRequest[3]{};  // the first ones still unanswered
  WIRE(c(r.m_nKind, r.m_nRequest))
};

struct tagGMPKG_PLAYER_PROP_REQ : EmptyReq<GMPKG_PLAYER_PROP_REQ> {};

struct tagGMPKG_PLAYER_PROP_ACK {
  static constexpr Word kId = GMPKG_PLAYER_PROP_ACK;
  Int m_nValue1{};
  tagGMDT_PROP_BAG m_oPropBag;
  WIRE(c(r.m_nValue1, r.m_oPropBag))
};

// The same layout as the reply, an Int and a property bag, but the Int is named as the combat
// value here.
struct tagGMPKG_PLAYER_PROP_NTF {
  static constexpr Word kId = GMPKG_PLAYER_PROP_NTF;
  Int m_nCombat{};
  tagGMDT_PROP_BAG m_oPropBag;
  WIRE(c(r.m_nCombat, r.m_oPropBag))
};

struct tagGMPKG_COMBAT_POINT_REQ : EmptyReq<GMPKG_COMBAT_POINT_REQ> {};

struct tagGMPKG_COMBAT_POINT_ACK {
  static constexpr Word kId = GMPKG_COMBAT_POINT_ACK;
  Int m_nCombat{};
  WIRE(c(r.m_nCombat))
};

// Same layout as the reply; the separate id tells the notice from an answer.
struct tagGMPKG_COMBAT_POINT_NTF {
  static constexpr Word kId = GMPKG_COMBAT_POINT_NTF;
  Int m_nCombat{};
  WIRE(c(r.m_nCombat))
};

// Other players.
struct tagGMPKG_VIEW_PLAYER_REQ : RoleNameReq<GMPKG_VIEW_PLAYER_REQ> {};

struct tagGMPKG_VIEW_PLAYER_ACK {
  static constexpr Word kId = GMPKG_VIEW_PLAYER_ACK;
  Int m_nResult{};
  tagGMDT_PLAYER_VIEW_DATA m_oView;
  // Result 0 is followed by the view; with another code, 7 for example, the != 0 test is true and
  // the record ends there.
  WIRE(c(r.m_nResult) && (r.m_nResult != 0 || c(r.m_oView)))
};

struct tagGMPKG_PLAYER_INFO_PANEL_REQ : RoleNameReq<GMPKG_PLAYER_INFO_PANEL_REQ> {};

struct tagGMPKG_PLAYER_INFO_PANEL_ACK {
  static constexpr Word kId = GMPKG_PLAYER_INFO_PANEL_ACK;
  Int m_nResult{};
  tagGMDT_PLAYER_INFO_DATA m_oInfo;
  Byte m_nValue1{};
  // The parentheses keep m_nValue1 outside the choice: for result 0 the order is result, info,
  // byte, and for result 7 it is result, byte. If coding the result fails, && stops before either.
  WIRE(c(r.m_nResult) && (r.m_nResult != 0 || c(r.m_oInfo)) && c(r.m_nValue1))
};

// Money and levels.
struct tagGMPKG_DIAMON_CZ_NTF {
  static constexpr Word kId = GMPKG_DIAMON_CZ_NTF;
  Byte m_nValue1{};
  Int m_nValue2{};
  WIRE(c(r.m_nValue1, r.m_nValue2))
};

struct tagGMPKG_DIAMOND_CHANGE_NTF {
  static constexpr Word kId = GMPKG_DIAMOND_CHANGE_NTF;
  Int m_nValue1{}, m_nDiamond{};
  WIRE(c(r.m_nValue1, r.m_nDiamond))
};

struct tagGMPKG_GOLD_CHANGE_NTF {
  static constexpr Word kId = GMPKG_GOLD_CHANGE_NTF;
  Int m_nValue1{}, m_nGold{};
  WIRE(c(r.m_nValue1, r.m_nGold))
};

struct tagGMPKG_VIP_CHANGE_NTF {
  static constexpr Word kId = GMPKG_VIP_CHANGE_NTF;
  Byte m_nVipLevel{};
  Word m_nValue1{}, m_nValue2{}, m_nValue3{}, m_nValue4{};
  WIRE(c(r.m_nVipLevel, r.m_nValue1, r.m_nValue2, r.m_nValue3, r.m_nValue4))
};

struct tagGMPKG_VIPEXP_CHANGE_NTF {
  static constexpr Word kId = GMPKG_VIPEXP_CHANGE_NTF;
  Byte m_nVipLevel{};
  Dword m_nVipExp{};
  WIRE(c(r.m_nVipLevel, r.m_nVipExp))
};

struct tagGMPKG_EXP_CHANGE_NTF {
  static constexpr Word kId = GMPKG_EXP_CHANGE_NTF;
  Int m_nValue1{}, m_nExp{};
  Byte m_nLevelUpFlag{};
  tagGMDT_LEVELUP m_oLevelUp;
  // m_oLevelUp goes along when the flag is exactly 1: flag 0 or 2 makes the != 1 test true and
  // skips it. The flag must be coded before this test, since a reader decides from the value just
  // received.
  WIRE(c(r.m_nValue1, r.m_nExp, r.m_nLevelUpFlag) && (r.m_nLevelUpFlag != 1 || c(r.m_oLevelUp)))
};
