/*
 * Defines the messages for weapons: activating, raising and equipping them, and breaking their
 * pieces for honor. Activation, level-up and quality-up share WeaponReq and WeaponAck and differ
 * by id alone. Equipping and the piece messages have layouts of their own. Where a weapon changes,
 * the reply brings a whole plane record rather than the single values that changed.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/item.h"
#include "net/records/plane.h"

template <Word Id>
struct WeaponReq {
  static constexpr Word kId = Id;
  Word m_nWeapon{};
  WIRE(c(r.m_nWeapon))
};

// The plane record comes before the item change, and both follow the result code with no test on
// it, so they take their place in a failed reply too.
template <Word Id>
struct WeaponAck {
  static constexpr Word kId = Id;
  Int m_nResult{};
  tagGMDT_MEMBER m_oPlane;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_oPlane, r.m_oItemChange))
};

struct tagGMPKG_MEMBER_WEAPON_ACTIVE_REQ : WeaponReq<GMPKG_MEMBER_WEAPON_ACTIVE_REQ> {};
struct tagGMPKG_MEMBER_WEAPON_ACTIVE_ACK : WeaponAck<GMPKG_MEMBER_WEAPON_ACTIVE_ACK> {};
struct tagGMPKG_MEMBER_WEAPON_LEVELUP_REQ : WeaponReq<GMPKG_MEMBER_WEAPON_LEVELUP_REQ> {};
struct tagGMPKG_MEMBER_WEAPON_LEVELUP_ACK : WeaponAck<GMPKG_MEMBER_WEAPON_LEVELUP_ACK> {};
struct tagGMPKG_MEMBER_WEAPON_QUALITYUP_REQ : WeaponReq<GMPKG_MEMBER_WEAPON_QUALITYUP_REQ> {};
struct tagGMPKG_MEMBER_WEAPON_QUALITYUP_ACK : WeaponAck<GMPKG_MEMBER_WEAPON_QUALITYUP_ACK> {};

struct tagGMPKG_MEMBER_WEAPON_EQUIP_REQ {
  static constexpr Word kId = GMPKG_MEMBER_WEAPON_EQUIP_REQ;
  Word m_nWeapon{};
  Byte m_nEquipFlag{};  // 0: takes it off
  WIRE(c(r.m_nWeapon, r.m_nEquipFlag))
};

// Not a WeaponAck: equipping sends no item change.
struct tagGMPKG_MEMBER_WEAPON_EQUIP_ACK {
  static constexpr Word kId = GMPKG_MEMBER_WEAPON_EQUIP_ACK;
  Int m_nResult{};
  tagGMDT_MEMBER m_oPlane;
  WIRE(c(r.m_nResult, r.m_oPlane))
};

// Pieces of weapons, broken for honor.
struct tagGMPKG_MEMBER_WEAPON_PIECE_DATA_REQ : EmptyReq<GMPKG_MEMBER_WEAPON_PIECE_DATA_REQ, 1> {};

struct tagGMPKG_MEMBER_WEAPON_PIECE_DATA_ACK {
  static constexpr Word kId = GMPKG_MEMBER_WEAPON_PIECE_DATA_ACK;
  Int m_nResult{}, m_nValue1{};
  Vec<tagGMDT_ITEM_COUNT, 99> m_oVecMemberWeaponPiece;
  WIRE(c(r.m_nResult, r.m_nValue1, r.m_oVecMemberWeaponPiece))
};

struct tagGMPKG_MEMBER_WEAPON_PIECE_BREAK_REQ {
  static constexpr Word kId = GMPKG_MEMBER_WEAPON_PIECE_BREAK_REQ;
  Word m_nItem{};
  Int m_nCount{};
  WIRE(c(r.m_nItem, r.m_nCount))
};

struct tagGMPKG_MEMBER_WEAPON_PIECE_BREAK_ACK {
  static constexpr Word kId = GMPKG_MEMBER_WEAPON_PIECE_BREAK_ACK;
  Int m_nResult{}, m_nHonor{}, m_nValue1{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 99> m_oVecMemberWeaponPiece;
  // m_nHonor stands before m_nValue1 here, while in the data reply m_nValue1 follows the result
  // directly.
  WIRE(c(r.m_nResult, r.m_nHonor, r.m_nValue1, r.m_oItemChange, r.m_oVecMemberWeaponPiece))
};

// m_nCrystal is also a field of the replies in plane_piece.h; here it travels alone.
struct tagGMPKG_MEMBER_PIECE_CRYSTAL_NTF {
  static constexpr Word kId = GMPKG_MEMBER_PIECE_CRYSTAL_NTF;
  Int m_nCrystal{};
  WIRE(c(r.m_nCrystal))
};
