#pragma once
#include "net/wire/fields.h"

// Bodies that many packets share: struct tagGMPKG_DAILY_DATA_REQ : EmptyReq<GMPKG_DAILY_DATA_REQ> {};

// A request without content: one byte that nobody reads. A few are sent as 1 or 2.
template <Word Id, Byte Sent = 0>
struct EmptyReq {
  static constexpr Word kId = Id;
  Byte m_nUnused = Sent;
  WIRE(c(r.m_nUnused))
};

// A request that names a player.
template <Word Id>
struct RoleNameReq {
  static constexpr Word kId = Id;
  Str<32> m_strRoleName;
  WIRE(c(r.m_strRoleName))
};

template <Word Id>
struct PlaneReq {
  static constexpr Word kId = Id;
  Word m_nPlane{};
  WIRE(c(r.m_nPlane))
};

template <Word Id>
struct ActivityReq {
  static constexpr Word kId = Id;
  Dword m_nActivity{};
  WIRE(c(r.m_nActivity))
};

template <Word Id>
struct ResultAck {
  static constexpr Word kId = Id;
  Int m_nResult{};
  WIRE(c(r.m_nResult))
};

// An answer that ends behind any other result than 0.
template <Word Id, class Ok>
struct OkAck {
  static constexpr Word kId = Id;
  Int m_nResult{};
  Ok m_oOk;
  WIRE(c(r.m_nResult) && (r.m_nResult != 0 || c(r.m_oOk)))
};

// A red point, or another thing that is there or not.
template <Word Id>
struct FlagNtf {
  static constexpr Word kId = Id;
  Byte m_nFlag{};
  WIRE(c(r.m_nFlag))
};
