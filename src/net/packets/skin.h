#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/item.h"
#include "net/records/plane.h"

// Dresses.
struct tagGMPKG_DRESS_GET_REQ {
  static constexpr Word kId = GMPKG_DRESS_GET_REQ;
  Word m_nDress{};
  WIRE(c(r.m_nDress))
};

struct tagGMPKG_DRESS_GET_ACK {
  static constexpr Word kId = GMPKG_DRESS_GET_ACK;
  Int m_nResult{};
  tagGMDT_DRESS m_oDress;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_oDress, r.m_oItemChange))
};

struct tagGMPKG_DRESS_UP_REQ {
  static constexpr Word kId = GMPKG_DRESS_UP_REQ;
  Word m_nDress{};
  WIRE(c(r.m_nDress))
};

struct tagGMPKG_DRESS_UP_ACK : tagGMPKG_DRESS_GET_ACK {
  static constexpr Word kId = GMPKG_DRESS_UP_ACK;
};

struct tagGMPKG_DRESS_WEAR_REQ {
  static constexpr Word kId = GMPKG_DRESS_WEAR_REQ;
  Word m_nPlane{};
  Word m_nDress{};  // 0 takes it off
  WIRE(c(r.m_nPlane, r.m_nDress))
};

struct tagGMPKG_DRESS_WEAR_ACK {
  static constexpr Word kId = GMPKG_DRESS_WEAR_ACK;
  Int m_nResult{};
  Word m_nPlane{}, m_nDress{};
  WIRE(c(r.m_nResult, r.m_nPlane, r.m_nDress))
};

// Skins, each for one plane.
template <Word Id>
struct SkinReq {
  static constexpr Word kId = Id;
  Word m_nSkin{};
  WIRE(c(r.m_nSkin))
};

struct tagGMPKG_MEMBER_SKIN_DATA_REQ : EmptyReq<GMPKG_MEMBER_SKIN_DATA_REQ> {};

struct tagGMPKG_MEMBER_SKIN_DATA_ACK {
  static constexpr Word kId = GMPKG_MEMBER_SKIN_DATA_ACK;
  Int m_nResult{};
  tagGMDT_MEMBER_SKIN_BAG m_oPlaneSkinBag;
  WIRE(c(r.m_nResult, r.m_oPlaneSkinBag))
};

struct tagGMPKG_MEMBER_SKIN_ACTIVE_REQ : SkinReq<GMPKG_MEMBER_SKIN_ACTIVE_REQ> {};

struct tagGMPKG_MEMBER_SKIN_ACTIVE_ACK {
  static constexpr Word kId = GMPKG_MEMBER_SKIN_ACTIVE_ACK;
  Int m_nResult{};
  Word m_nSkin{};
  tagGMDT_MEMBER_SKIN_BAG m_oPlaneSkinBag;
  WIRE(c(r.m_nResult, r.m_nSkin, r.m_oPlaneSkinBag))
};

struct tagGMPKG_MEMBER_SKIN_LOAD_REQ {
  static constexpr Word kId = GMPKG_MEMBER_SKIN_LOAD_REQ;
  Word m_nPlane{}, m_nSkin{};
  WIRE(c(r.m_nPlane, r.m_nSkin))
};

struct tagGMPKG_MEMBER_SKIN_LOAD_ACK {
  static constexpr Word kId = GMPKG_MEMBER_SKIN_LOAD_ACK;
  Int m_nResult{};
  tagGMDT_MEMBER m_oPlane;
  WIRE(c(r.m_nResult, r.m_oPlane))
};

struct tagGMPKG_MEMBER_SKIN_UNLOAD_REQ : tagGMPKG_MEMBER_SKIN_LOAD_REQ {
  static constexpr Word kId = GMPKG_MEMBER_SKIN_UNLOAD_REQ;
};

struct tagGMPKG_MEMBER_SKIN_UNLOAD_ACK : tagGMPKG_MEMBER_SKIN_LOAD_ACK {
  static constexpr Word kId = GMPKG_MEMBER_SKIN_UNLOAD_ACK;
};

struct tagGMPKG_MEMBER_SKIN_STARUP_REQ : SkinReq<GMPKG_MEMBER_SKIN_STARUP_REQ> {};

struct tagGMPKG_MEMBER_SKIN_STARUP_ACK {
  static constexpr Word kId = GMPKG_MEMBER_SKIN_STARUP_ACK;
  Int m_nResult{};
  Word m_nSkin{}, m_nStar{};
  WIRE(c(r.m_nResult, r.m_nSkin, r.m_nStar))
};
