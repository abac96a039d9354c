#pragma once
#include "net/packets/ids.h"
#include "net/records/account.h"

struct tagGMPKG_PING {
  static constexpr Word kId = GMPKG_PING;
  Byte m_nUnused{};
  Dword m_nClientTime{};  // milliseconds; the server echoes it
  Dword m_nServerTime{};
  WIRE(c(r.m_nUnused, r.m_nClientTime, r.m_nServerTime))
};

struct tagGMPKG_BIG_LOGIN_REQ {
  static constexpr Word kId = GMPKG_BIG_LOGIN_REQ;
  static constexpr Byte kPlatform = 3, kGuest = 4;
  Dword m_nVersion{};
  Str<32> m_strResVer;
  Str<101> m_strAccount;
  Str<33> m_strPassword;
  Str<200> m_strDeviceID;
  Byte m_nKind{};
  tagGMDT_BIG_LOGIN_GUEST m_oGuest;
  tagGMDT_BIG_LOGIN_ZEMASDK m_oPlatform;
  WIRE(c(r.m_nVersion, r.m_strResVer, r.m_strAccount, r.m_strPassword, r.m_strDeviceID, r.m_nKind) &&
       (r.m_nKind != kGuest || c(r.m_oGuest)) && (r.m_nKind != kPlatform || c(r.m_oPlatform)))
};
