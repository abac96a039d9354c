/*
 * Defines the messages of the endless mode: loading its bag, ranking up, fighting, buying power
 * points, blessings and statuses, the challenge task and the strengthening. A battle opens with
 * the start request, reports its figures in the end request and is closed by the quit request,
 * which tells how it went. Simple answers come from the shared shapes, and those with extra fields
 * are written out. The notices let power points and statuses change without a request.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/endless.h"

struct tagGMPKG_ENDLESS_BAG_REQ : EmptyReq<GMPKG_ENDLESS_BAG_REQ> {};

// The bag is the whole message. With no result field, a receiver cannot read a failure from it.
struct tagGMPKG_ENDLESS_BAG_ACK {
  static constexpr Word kId = GMPKG_ENDLESS_BAG_ACK;
  tagGMDT_ENDLESS_BAG m_oEndlessBag;
  WIRE(c(r.m_oEndlessBag))
};

struct tagGMPKG_ENDLESS_FLAG_NTF : FlagNtf<GMPKG_ENDLESS_FLAG_NTF> {};
struct tagGMPKG_ENDLESS_RANKUP_REQ : EmptyReq<GMPKG_ENDLESS_RANKUP_REQ> {};
struct tagGMPKG_ENDLESS_RANKUP_ACK : OkAck<GMPKG_ENDLESS_RANKUP_ACK, tagGMDT_ENDLESS_RANKUP_OK> {};

// A battle.
struct tagGMPKG_ENDLESS_STARTBATTLE_REQ : EmptyReq<GMPKG_ENDLESS_STARTBATTLE_REQ> {};
struct tagGMPKG_ENDLESS_STARTBATTLE_ACK
    : OkAck<GMPKG_ENDLESS_STARTBATTLE_ACK, tagGMDT_ENDLESS_STARTBATTLE_OK> {};

// The token is a digest of the figures, so it has to be made after score, round and box count have
// their final values.
struct tagGMPKG_ENDLESS_ENDBATTLE_REQ {
  static constexpr Word kId = GMPKG_ENDLESS_ENDBATTLE_REQ;
  Int m_nScore{}, m_nBigRound{};
  Byte m_nBoxCount{};
  Str<128> m_strToken;  // a digest of the figures
  WIRE(c(r.m_nScore, r.m_nBigRound, r.m_nBoxCount, r.m_strToken))
};

struct tagGMPKG_ENDLESS_ENDBATTLE_ACK {
  static constexpr Word kId = GMPKG_ENDLESS_ENDBATTLE_ACK;
  Int m_nResult{}, m_nValue1{};
  tagGMDT_ENDLESS_ENDBATTLE_OK m_oOk;
  // The test reads m_nResult after the first group has handled it, so that order must stay. With
  // result 0 the right side of the || runs and m_oOk follows; with result 7 the message ends after
  // m_nValue1 and m_oOk is left as it was.
  WIRE(c(r.m_nResult, r.m_nValue1) && (r.m_nResult != 0 || c(r.m_oOk)))
};

// Mode 0 is both the starting value and the code for a victory, so a defeat or a surrender must be
// set explicitly or it is reported as a win.
struct tagGMPKG_ENDLESS_QUITBATTLE_REQ {
  static constexpr Word kId = GMPKG_ENDLESS_QUITBATTLE_REQ;
  Byte m_nMode{};  // 0: after a victory, 1: after a defeat, 2: given up
  WIRE(c(r.m_nMode))
};

struct tagGMPKG_ENDLESS_QUITBATTLE_ACK : ResultAck<GMPKG_ENDLESS_QUITBATTLE_ACK> {};

// Power points, the blessing and the statuses.
struct tagGMPKG_ENDLESS_POWERPOINT_NTF {
  // The power and the recovery time travel together, which lets a receiver replace both at once.
  static constexpr Word kId = GMPKG_ENDLESS_POWERPOINT_NTF;
  Byte m_nPower{};
  Dword m_nRecoverTime{};  // of the last point
  WIRE(c(r.m_nPower, r.m_nRecoverTime))
};

struct tagGMPKG_ENDLESS_BUY_POWERPOINT_REQ : EmptyReq<GMPKG_ENDLESS_BUY_POWERPOINT_REQ> {};
struct tagGMPKG_ENDLESS_BUY_POWERPOINT_ACK
    : OkAck<GMPKG_ENDLESS_BUY_POWERPOINT_ACK, tagGMDT_ENDLESS_BUY_POWERPOINT_OK> {};
struct tagGMPKG_ENDLESS_BUYBLESS_REQ : EmptyReq<GMPKG_ENDLESS_BUYBLESS_REQ> {};
struct tagGMPKG_ENDLESS_BUYBLESS_ACK : OkAck<GMPKG_ENDLESS_BUYBLESS_ACK, tagGMDT_ENDLESS_BUYBLESS_OK> {};

struct tagGMPKG_ENDLESS_BUYSTATUS_REQ {
  static constexpr Word kId = GMPKG_ENDLESS_BUYSTATUS_REQ;
  Byte m_nStatus{};
  WIRE(c(r.m_nStatus))
};

struct tagGMPKG_ENDLESS_BUYSTATUS_ACK : OkAck<GMPKG_ENDLESS_BUYSTATUS_ACK, tagGMDT_ENDLESS_BUYSTATUS_OK> {};

// Has the same layout as the buy request, so only the packet id tells using a status from buying
// one.
struct tagGMPKG_ENDLESS_USESTATUS_REQ {
  static constexpr Word kId = GMPKG_ENDLESS_USESTATUS_REQ;
  Byte m_nStatus{};
  WIRE(c(r.m_nStatus))
};

struct tagGMPKG_ENDLESS_USESTATUS_ACK : OkAck<GMPKG_ENDLESS_USESTATUS_ACK, tagGMDT_ENDLESS_USESTATUS_OK> {};

// Carries one status, not a list, so several changes need several notices.
struct tagGMPKG_ENDLESS_STATUS_NTF {
  static constexpr Word kId = GMPKG_ENDLESS_STATUS_NTF;
  tagGMDT_ENDLESS_STATUS m_oStatus;
  WIRE(c(r.m_oStatus))
};

// The challenge task and the strengthening.
struct tagGMPKG_ENDLESS_CHAN_GETTASK_REQ : EmptyReq<GMPKG_ENDLESS_CHAN_GETTASK_REQ> {};
struct tagGMPKG_ENDLESS_CHAN_GETTASK_ACK
    : OkAck<GMPKG_ENDLESS_CHAN_GETTASK_ACK, tagGMDT_ENDLESS_CHAN_GETTASK_OK> {};
struct tagGMPKG_ENDLESS_CHAN_GETREWARD_REQ : EmptyReq<GMPKG_ENDLESS_CHAN_GETREWARD_REQ> {};
struct tagGMPKG_ENDLESS_CHAN_GETREWARD_ACK
    : OkAck<GMPKG_ENDLESS_CHAN_GETREWARD_ACK, tagGMDT_ENDLESS_CHAN_GETREWARD_OK> {};
struct tagGMPKG_ENDLESS_CHAN_REFRESH_TASK_REQ : EmptyReq<GMPKG_ENDLESS_CHAN_REFRESH_TASK_REQ> {};
struct tagGMPKG_ENDLESS_CHAN_REFRESH_TASK_ACK
    : OkAck<GMPKG_ENDLESS_CHAN_REFRESH_TASK_ACK, tagGMDT_ENDLESS_CHAN_REFRESH_TASK_OK> {};
struct tagGMPKG_ENDLESS_QHUP_REQ : EmptyReq<GMPKG_ENDLESS_QHUP_REQ> {};

// Does not use OkAck, as the item change and the strengthening stand side by side and are passed
// on whatever the result is.
struct tagGMPKG_ENDLESS_QHUP_ACK {
  static constexpr Word kId = GMPKG_ENDLESS_QHUP_ACK;
  Int m_nResult{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  tagGMDT_ENDLESS_QH m_oQiangHua;
  WIRE(c(r.m_nResult, r.m_oItemChange, r.m_oQiangHua))
};
