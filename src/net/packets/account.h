#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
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

struct tagGMPKG_BIG_LOGIN_ACK {
  static constexpr Word kId = GMPKG_BIG_LOGIN_ACK;
  Int m_nResult{};  // 51: the server opens later
  Byte m_nValue1{}, m_nValue2{};
  Int m_nValue3{};
  Dword m_nStartTime{};  // when the server opens
  Dword m_nServerTime{};
  Str<128> m_strToken;  // for reports
  Dword m_nTime{};      // of the token
  Byte m_nValue4{};
  WIRE(c(r.m_nResult, r.m_nValue1, r.m_nValue2, r.m_nValue3, r.m_nStartTime, r.m_nServerTime, r.m_strToken,
         r.m_nTime, r.m_nValue4))
};

struct tagGMPKG_LOGOUT_REQ {
  static constexpr Word kId = GMPKG_LOGOUT_REQ;
  Byte m_nUnused{};
  WIRE(c(r.m_nUnused))
};

struct tagGMPKG_LOGOUT_ACK {
  static constexpr Word kId = GMPKG_LOGOUT_ACK;
  Int m_nResult{};
  WIRE(c(r.m_nResult))
};

struct tagGMPKG_KICK_PLAYER_NTF {
  static constexpr Word kId = GMPKG_KICK_PLAYER_NTF;
  Int m_nKind{};
  Str<100> m_strMsg;
  WIRE(c(r.m_nKind, r.m_strMsg))
};

struct tagGMPKG_BIGDATA_PING {
  static constexpr Word kId = GMPKG_BIGDATA_PING;
  Dword m_nValue1{};
  Vec<Dword, 1000000> m_oVecData;
  WIRE(c(r.m_nValue1, r.m_oVecData))
};

struct tagGMPKG_LOG_REQ {
  static constexpr Word kId = GMPKG_LOG_REQ;
  Dword m_nValue1{};
  Byte m_nValue2{};
  Str<4096> m_strLog;
  WIRE(c(r.m_nValue1, r.m_nValue2, r.m_strLog))
};

struct tagGMPKG_LOGIN_ACK {
  static constexpr Word kId = GMPKG_LOGIN_ACK;
  Int m_nResult{};  // 14: locked until the time
  Dword m_nTime{};
  Str<100> m_strMsg;
  WIRE(c(r.m_nResult, r.m_nTime, r.m_strMsg))
};

struct tagGMPKG_SMALL_LOGIN_REQ {
  static constexpr Word kId = GMPKG_SMALL_LOGIN_REQ;
  Dword m_nValue1{};
  Str<101> m_strAccount;
  Vec<Byte, 128> m_oVecToken;
  WIRE(c(r.m_nValue1, r.m_strAccount, r.m_oVecToken))
};

struct tagGMPKG_SMALL_LOGIN_ACK {
  static constexpr Word kId = GMPKG_SMALL_LOGIN_ACK;
  Int m_nResult{}, m_nValue1{};
  WIRE(c(r.m_nResult, r.m_nValue1))
};

// A guest's account becomes the platform's.
struct tagGMPKG_BIND_ACCOUNT_REQ {
  static constexpr Word kId = GMPKG_BIND_ACCOUNT_REQ;
  Str<1024> m_strTrelTicket;
  Str<101> m_strGuestAccount;
  Str<256> m_strBoundleID, m_strAdID, m_strZEMAServerID;
  WIRE(c(r.m_strTrelTicket, r.m_strGuestAccount, r.m_strBoundleID, r.m_strAdID, r.m_strZEMAServerID))
};

struct tagGMPKG_BIND_ACCOUNT_ACK : OkAck<GMPKG_BIND_ACCOUNT_ACK, tagGMDT_BIND_ACCOUNT_OK> {};
