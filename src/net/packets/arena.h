/*
 * Lays out the arena packets: opening, reports, ranking, likes, battles, bought tries and daily
 * rewards. Many take their whole layout from a shape template, which is given the packet id and,
 * for an ack, the record that goes with a success. The daily reward ack is written out by hand, as
 * its day and rank stand between the result and that record.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/arena.h"

struct tagGMPKG_ARENA_OPEN_REQ : EmptyReq<GMPKG_ARENA_OPEN_REQ> {};
struct tagGMPKG_ARENA_OPEN_ACK : OkAck<GMPKG_ARENA_OPEN_ACK, tagGMDT_ARENA_OPEN_OK> {};
struct tagGMPKG_ARENA_REPORT_REQ : EmptyReq<GMPKG_ARENA_REPORT_REQ> {};
struct tagGMPKG_ARENA_REPORT_ACK : OkAck<GMPKG_ARENA_REPORT_ACK, tagGMDT_ARENA_REPORT_OK> {};
struct tagGMPKG_ARENA_RANK_TOP_LIST_REQ : EmptyReq<GMPKG_ARENA_RANK_TOP_LIST_REQ> {};
struct tagGMPKG_ARENA_RANK_TOP_LIST_ACK
    : OkAck<GMPKG_ARENA_RANK_TOP_LIST_ACK, tagGMDT_ARENA_RANK_TOP_LIST_OK> {};

struct tagGMPKG_ARENA_LIKE_REQ {
  static constexpr Word kId = GMPKG_ARENA_LIKE_REQ;
  Str<32> m_strBeLikedRolename;
  WIRE(c(r.m_strBeLikedRolename))
};

struct tagGMPKG_ARENA_LIKE_ACK : OkAck<GMPKG_ARENA_LIKE_ACK, tagGMDT_ARENA_LIKE_OK> {};

// A battle with an opponent of the list, or its result at once.
template <Word Id>
struct ArenaOpponentReq {
  // The id is the template argument, so the two requests built on this share their fields and
  // still are distinct packets.
  static constexpr Word kId = Id;
  Dword m_nRank{};
  Byte m_nTicketFlag{};  // 1: pays with a ticket
  WIRE(c(r.m_nRank, r.m_nTicketFlag))
};

struct tagGMPKG_ARENA_CHALLENGE_REQ : ArenaOpponentReq<GMPKG_ARENA_CHALLENGE_REQ> {};
struct tagGMPKG_ARENA_CHALLENGE_ACK : OkAck<GMPKG_ARENA_CHALLENGE_ACK, tagGMDT_ARENA_CHALLENGE_OK> {};
struct tagGMPKG_ARENA_SAODANG_REQ : ArenaOpponentReq<GMPKG_ARENA_SAODANG_REQ> {};
struct tagGMPKG_ARENA_SAODANG_ACK : OkAck<GMPKG_ARENA_SAODANG_ACK, tagGMDT_ARENA_SAODANG_OK> {};

struct tagGMPKG_ARENA_CHALLENGE_COUNT_BUY_REQ {
  static constexpr Word kId = GMPKG_ARENA_CHALLENGE_COUNT_BUY_REQ;
  Byte m_nValue1{};
  Word m_nValue2{};
  WIRE(c(r.m_nValue1, r.m_nValue2))
};

struct tagGMPKG_ARENA_CHALLENGE_COUNT_BUY_ACK
    : OkAck<GMPKG_ARENA_CHALLENGE_COUNT_BUY_ACK, tagGMDT_ARENA_CHALLENGE_COUNT_BUY_OK> {};

struct tagGMPKG_ARENA_POINTS_CHANGE_NTF {
  static constexpr Word kId = GMPKG_ARENA_POINTS_CHANGE_NTF;
  Int m_nValue1{}, m_nPoint{};
  WIRE(c(r.m_nValue1, r.m_nPoint))
};

struct tagGMPKG_ARENA_DAY_REWARD_REQ {
  static constexpr Word kId = GMPKG_ARENA_DAY_REWARD_REQ;
  Byte m_nDay{};
  Dword m_nRank{};  // of that day
  WIRE(c(r.m_nDay, r.m_nRank))
};

struct tagGMPKG_ARENA_DAY_REWARD_ACK {
  static constexpr Word kId = GMPKG_ARENA_DAY_REWARD_ACK;
  Int m_nResult{};
  Byte m_nDay{};
  Dword m_nRank{};
  tagGMDT_ARENA_DAY_REWARD_OK m_oOk;
  // The day and rank go over the wire whatever the result, and m_oOk only for result 0. With
  // result 5 the test 5 != 0 holds and the record is skipped. The result has to be handled left of
  // the &&, or a reader would test a value not yet read.
  WIRE(c(r.m_nResult, r.m_nDay, r.m_nRank) && (r.m_nResult != 0 || c(r.m_oOk)))
};
