/*
 * Defines the messages of the nuclear battle mode: its state, the start, end and quitting of a
 * battle, rewards and the rank list. Each struct pairs a packet id with its fields, either written
 * out with WIRE or taken from a shape in shapes.h, and nuclear.cpp lists them for the registry.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/nuclear.h"

struct tagGMPKG_NUCLEAR_BAG_REQ : EmptyReq<GMPKG_NUCLEAR_BAG_REQ> {};

struct tagGMPKG_NUCLEAR_BAG_ACK {
  static constexpr Word kId = GMPKG_NUCLEAR_BAG_ACK;
  Int m_nResult{};
  tagGMDT_NUCLEAR_BAG m_oNuclearBag;
  // The bag travels on success alone: result 0 goes on to c(r.m_oNuclearBag), while result 5 makes
  // the != 0 test true and ends the record after the Int.
  WIRE(c(r.m_nResult) && (r.m_nResult != 0 || c(r.m_oNuclearBag)))
};

struct tagGMPKG_NUCLEAR_START_BATTLE_REQ : EmptyReq<GMPKG_NUCLEAR_START_BATTLE_REQ> {};
struct tagGMPKG_NUCLEAR_START_BATTLE_ACK
    : OkAck<GMPKG_NUCLEAR_START_BATTLE_ACK, tagGMDT_NUCLEAR_START_BATTLE_OK> {};

struct tagGMPKG_NUCLEAR_END_BATTLE_REQ {
  static constexpr Word kId = GMPKG_NUCLEAR_END_BATTLE_REQ;
  Int m_nScore{};
  Str<128> m_strToken;  // a digest of the result
  WIRE(c(r.m_nScore, r.m_strToken))
};

struct tagGMPKG_NUCLEAR_END_BATTLE_ACK : OkAck<GMPKG_NUCLEAR_END_BATTLE_ACK, tagGMDT_NUCLEAR_END_BATTLE_OK> {
};

struct tagGMPKG_NUCLEAR_QUIT_BATTLE_REQ {
  static constexpr Word kId = GMPKG_NUCLEAR_QUIT_BATTLE_REQ;
  Byte m_nMode{};  // 0: given up, 3: after a refused result
  WIRE(c(r.m_nMode))
};

struct tagGMPKG_NUCLEAR_QUIT_BATTLE_ACK : ResultAck<GMPKG_NUCLEAR_QUIT_BATTLE_ACK> {};

struct tagGMPKG_NUCLEAR_GET_REWARD_REQ {
  static constexpr Word kId = GMPKG_NUCLEAR_GET_REWARD_REQ;
  Vec<Byte, 100> m_oVecID;
  WIRE(c(r.m_oVecID))
};

struct tagGMPKG_NUCLEAR_GET_REWARD_ACK : OkAck<GMPKG_NUCLEAR_GET_REWARD_ACK, tagGMDT_NUCLEAR_GET_REWARD_OK> {
};
struct tagGMPKG_NUCLEAR_GET_RANKLIST_REQ : EmptyReq<GMPKG_NUCLEAR_GET_RANKLIST_REQ> {};

struct tagGMPKG_NUCLEAR_GET_RANKLIST_ACK {
  static constexpr Word kId = GMPKG_NUCLEAR_GET_RANKLIST_ACK;
  Int m_nResult{};
  Vec<tagGMDT_NUCLEAR_RANK_MEMBER, 10> m_oVecMembers;
  // No test on the result here: the list follows even a failure code.
  WIRE(c(r.m_nResult, r.m_oVecMembers))
};

struct tagGMPKG_NUCLEAR_NTF : FlagNtf<GMPKG_NUCLEAR_NTF> {};
