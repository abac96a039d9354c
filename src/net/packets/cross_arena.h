/*
 * Defines the messages of two arenas, the one between servers and the one that belongs to an
 * activity. Requests without fields come from EmptyReq, and most answers give OkAck an id and a
 * payload type. The answers written out by hand need extra fields around that payload, or have no
 * such payload. Two of them leave the payload out for a result other than 0, so their layout
 * depends on a value inside the message.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/activity_config.h"
#include "net/records/cross_arena.h"

// The arena between servers.
struct tagGMPKG_CROSS_ARENA_OPEN_REQ : EmptyReq<GMPKG_CROSS_ARENA_OPEN_REQ> {};

struct tagGMPKG_CROSS_ARENA_OPEN_ACK {
  static constexpr Word kId = GMPKG_CROSS_ARENA_OPEN_ACK;
  Int m_nResult{};
  Byte m_nOpenFlag{};
  tagGMDT_CROSS_ARENA_OPEN_OK m_oOk;
  Dword m_nStartTime{}, m_nEndTime{};
  // m_nResult has to be handled in the first group, because the second group tests it. With result
  // 0 the order is result, flag, m_oOk, start, end; with result 5 it is result, flag, start, end.
  // The two times are outside the test and so follow in both cases.
  WIRE(c(r.m_nResult, r.m_nOpenFlag) && (r.m_nResult != 0 || c(r.m_oOk)) && c(r.m_nStartTime, r.m_nEndTime))
};

struct tagGMPKG_CROSS_ARENA_REFRESH_REQ : EmptyReq<GMPKG_CROSS_ARENA_REFRESH_REQ> {};
struct tagGMPKG_CROSS_ARENA_REFRESH_ACK : OkAck<GMPKG_CROSS_ARENA_REFRESH_ACK, tagGMDT_CROSS_ARENA_OPEN_OK> {
};
struct tagGMPKG_CROSS_ARENA_REPORT_REQ : EmptyReq<GMPKG_CROSS_ARENA_REPORT_REQ> {};
struct tagGMPKG_CROSS_ARENA_REPORT_ACK : OkAck<GMPKG_CROSS_ARENA_REPORT_ACK, tagGMDT_CROSS_ARENA_REPORT_OK> {
};
struct tagGMPKG_CROSS_ARENA_RANK_TOP_LIST_REQ : EmptyReq<GMPKG_CROSS_ARENA_RANK_TOP_LIST_REQ> {};
struct tagGMPKG_CROSS_ARENA_RANK_TOP_LIST_ACK
    : OkAck<GMPKG_CROSS_ARENA_RANK_TOP_LIST_ACK, tagGMDT_CROSS_ARENA_RANK_TOP_LIST_OK> {};

// The player to like is named by server and role, while a challenge names its target by server and
// rank.
struct tagGMPKG_CROSS_ARENA_LIKE_REQ {
  static constexpr Word kId = GMPKG_CROSS_ARENA_LIKE_REQ;
  Dword m_nServer{};
  DInt64 m_nRole{};
  WIRE(c(r.m_nServer, r.m_nRole))
};

struct tagGMPKG_CROSS_ARENA_LIKE_ACK : OkAck<GMPKG_CROSS_ARENA_LIKE_ACK, tagGMDT_CROSS_ARENA_LIKE_OK> {};

struct tagGMPKG_CROSS_ARENA_CHALLENGE_REQ {
  static constexpr Word kId = GMPKG_CROSS_ARENA_CHALLENGE_REQ;
  Dword m_nServer{}, m_nRank{};
  WIRE(c(r.m_nServer, r.m_nRank))
};

struct tagGMPKG_CROSS_ARENA_CHALLENGE_ACK {
  static constexpr Word kId = GMPKG_CROSS_ARENA_CHALLENGE_ACK;
  Int m_nResult{};
  Dword m_nValue1{};
  tagGMDT_CROSS_ARENA_CHALLENGE_OK m_oOk;
  // A result other than 0 ends the message after m_nValue1, and m_oOk keeps what it held before.
  WIRE(c(r.m_nResult, r.m_nValue1) && (r.m_nResult != 0 || c(r.m_oOk)))
};

// Challenges without a battle.
struct tagGMPKG_CROSS_ARENA_YJ_CHALLENGE_REQ : EmptyReq<GMPKG_CROSS_ARENA_YJ_CHALLENGE_REQ> {};

struct tagGMPKG_CROSS_ARENA_YJ_CHALLENGE_ACK {
  static constexpr Word kId = GMPKG_CROSS_ARENA_YJ_CHALLENGE_ACK;
  Int m_nResult{};
  Word m_nUsed{};
  Int m_nPoint{};
  WIRE(c(r.m_nResult, r.m_nUsed, r.m_nPoint))
};

struct tagGMPKG_CROSS_ARENA_CHALLENGE_COUNT_BUY_REQ {
  static constexpr Word kId = GMPKG_CROSS_ARENA_CHALLENGE_COUNT_BUY_REQ;
  Word m_nCount{};
  WIRE(c(r.m_nCount))
};

struct tagGMPKG_CROSS_ARENA_CHALLENGE_COUNT_BUY_ACK {
  static constexpr Word kId = GMPKG_CROSS_ARENA_CHALLENGE_COUNT_BUY_ACK;
  Int m_nResult{}, m_nDiamond{};
  Word m_nBought{};
  WIRE(c(r.m_nResult, r.m_nDiamond, r.m_nBought))
};

struct tagGMPKG_CROSS_ARENA_POINTS_CHANGE_NTF {
  static constexpr Word kId = GMPKG_CROSS_ARENA_POINTS_CHANGE_NTF;
  Int m_nValue1{}, m_nPoint{};
  WIRE(c(r.m_nValue1, r.m_nPoint))
};

// The arena of an activity.
struct tagGMPKG_CRAREAN_DATA_REQ {
  static constexpr Word kId = GMPKG_CRAREAN_DATA_REQ;
  Dword m_nValue1{};
  WIRE(c(r.m_nValue1))
};

// Unlike the opening answer above, this one has no test on the result, so the activity and the bag
// are passed on in each case.
struct tagGMPKG_CRAREAN_DATA_ACK {
  static constexpr Word kId = GMPKG_CRAREAN_DATA_ACK;
  Int m_nResult{};
  tagGMDT_ACT m_oActivity;
  tagGMDT_CRARENA_BAG m_oArenaBag;
  WIRE(c(r.m_nResult, r.m_oActivity, r.m_oArenaBag))
};
