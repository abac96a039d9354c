#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/account.h"

// The bulletin.
struct tagGMPKG_NOTICE_REQ : EmptyReq<GMPKG_NOTICE_REQ> {};

struct tagGMPKG_NOTICE_ACK {
  static constexpr Word kId = GMPKG_NOTICE_ACK;
  Vec<tagGMDT_NOTICE, 100> m_oVecNotice;
  WIRE(c(r.m_oVecNotice))
};

// The scrolling messages.
struct tagGMPKG_NOTICE_SCROLL_REQ : EmptyReq<GMPKG_NOTICE_SCROLL_REQ> {};

struct tagGMPKG_NOTICE_SCROLL_ACK {
  static constexpr Word kId = GMPKG_NOTICE_SCROLL_ACK;
  Vec<tagGMDT_NOTICE, 100> m_oVecNotice;
  WIRE(c(r.m_oVecNotice))
};

struct tagGMPKG_NOTICE_SCROLL_NTF {
  static constexpr Word kId = GMPKG_NOTICE_SCROLL_NTF;
  Str<4000> m_strMsg;
  WIRE(c(r.m_strMsg))
};

// The scrolling messages have changed: ask for them again.
struct tagGMPKG_NOTICE_CHANGE_NTF : FlagNtf<GMPKG_NOTICE_CHANGE_NTF> {};

// The words of a developer's command.
struct tagGMPKG_GMCMD_REQ {
  static constexpr Word kId = GMPKG_GMCMD_REQ;
  Vec<tagGMDT_GMCMD_PARAM, 5> m_oVecParams;
  WIRE(c(r.m_oVecParams))
};
