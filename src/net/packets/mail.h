#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/social.h"

struct tagGMPKG_MAIL_GET_LIST_REQ : EmptyReq<GMPKG_MAIL_GET_LIST_REQ> {};

struct tagGMPKG_MAIL_GET_LIST_ACK {
  static constexpr Word kId = GMPKG_MAIL_GET_LIST_ACK;
  Vec<tagGMDT_MAIL, 1000> m_oVecMailList;
  Int m_nResult{};
  WIRE(c(r.m_oVecMailList, r.m_nResult))
};

struct tagGMPKG_MAIL_READ_REQ {
  static constexpr Word kId = GMPKG_MAIL_READ_REQ;
  DInt64 m_nMail{};
  WIRE(c(r.m_nMail))
};

struct tagGMPKG_MAIL_READ_ACK {
  static constexpr Word kId = GMPKG_MAIL_READ_ACK;
  DInt64 m_nMail{};
  Int m_nResult{};
  WIRE(c(r.m_nMail, r.m_nResult))
};

struct tagGMPKG_MAIL_RECEIVE_NTF {
  static constexpr Word kId = GMPKG_MAIL_RECEIVE_NTF;
  tagGMDT_MAIL m_oMail;
  WIRE(c(r.m_oMail))
};

struct tagGMPKG_MAIL_DEL_NTF {
  static constexpr Word kId = GMPKG_MAIL_DEL_NTF;
  Vec<DInt64, 1000> m_oVecMailID;
  WIRE(c(r.m_oVecMailID))
};
