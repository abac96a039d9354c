#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/item.h"
#include "net/records/mine.h"
#include "net/records/player.h"

template <Word Id>
struct MineItemsAck {
  static constexpr Word kId = Id;
  Int m_nResult{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecShowItem;
  WIRE(c(r.m_nResult, r.m_oVecShowItem))
};

// The player's mine.
struct tagGMPKG_MINE_DATA_REQ : EmptyReq<GMPKG_MINE_DATA_REQ> {};

struct tagGMPKG_MINE_DATA_ACK {
  static constexpr Word kId = GMPKG_MINE_DATA_ACK;
  Int m_nResult{};
  tagGMDT_MINE_BAG m_oMineBag;
  tagGMDT_MINE m_oMine;
  Vec<tagGMDT_MINE_HELP_MEMBER, 30> m_oVecGuildHelpList;
  WIRE(c(r.m_nResult, r.m_oMineBag, r.m_oMine, r.m_oVecGuildHelpList))
};

struct tagGMPKG_MINE_START_REQ : EmptyReq<GMPKG_MINE_START_REQ> {};

struct tagGMPKG_MINE_START_ACK {
  static constexpr Word kId = GMPKG_MINE_START_ACK;
  Int m_nResult{};
  tagGMDT_MINE_BAG m_oMineBag;
  tagGMDT_MINE m_oMine;
  WIRE(c(r.m_nResult, r.m_oMineBag, r.m_oMine))
};

struct tagGMPKG_MINE_END_REQ : EmptyReq<GMPKG_MINE_END_REQ> {};
struct tagGMPKG_MINE_END_ACK : MineItemsAck<GMPKG_MINE_END_ACK> {};

struct tagGMPKG_MINE_UP_REQ {
  static constexpr Word kId = GMPKG_MINE_UP_REQ;
  Byte m_nMode{};  // 1: pays the next price, 2: pays a fixed amount
  WIRE(c(r.m_nMode))
};

struct tagGMPKG_MINE_UP_ACK {
  static constexpr Word kId = GMPKG_MINE_UP_ACK;
  Int m_nResult{};
  tagGMDT_MINE_BAG m_oMineBag;
  WIRE(c(r.m_nResult, r.m_oMineBag))
};

struct tagGMPKG_MINE_HONOR_NTF {
  static constexpr Word kId = GMPKG_MINE_HONOR_NTF;
  Int m_nHonor{};
  WIRE(c(r.m_nHonor))
};

// Other players' mines.
struct tagGMPKG_MINE_LIST_REQ : EmptyReq<GMPKG_MINE_LIST_REQ> {};

struct tagGMPKG_MINE_LIST_ACK {
  static constexpr Word kId = GMPKG_MINE_LIST_ACK;
  Int m_nResult{};
  Vec<tagGMDT_MINE_LIST_MEMBER, 100> m_oVecList;
  WIRE(c(r.m_nResult, r.m_oVecList))
};

struct tagGMPKG_MINE_PLUNDER_REQ {
  static constexpr Word kId = GMPKG_MINE_PLUNDER_REQ;
  Dword m_nServer{};
  DInt64 m_nRole{};
  Str<32> m_strTargetRoleName;
  Int m_nCombat{};
  Byte m_nRobotFlag{}, m_nMine{};
  WIRE(c(r.m_nServer, r.m_nRole, r.m_strTargetRoleName, r.m_nCombat, r.m_nRobotFlag, r.m_nMine))
};

struct tagGMPKG_MINE_PLUNDER_ACK {
  static constexpr Word kId = GMPKG_MINE_PLUNDER_ACK;
  Int m_nResult{};
  Byte m_nOutcome{};
  tagGMDT_MINE_BAG m_oMineBag;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecShowItem;
  WIRE(c(r.m_nResult, r.m_nOutcome, r.m_oMineBag, r.m_oVecShowItem))
};

// Who plundered, and getting it back. A report is named by its time.
struct tagGMPKG_MINE_PLUNDER_LIST_REQ : EmptyReq<GMPKG_MINE_PLUNDER_LIST_REQ> {};

struct tagGMPKG_MINE_PLUNDER_LIST_ACK {
  static constexpr Word kId = GMPKG_MINE_PLUNDER_LIST_ACK;
  Int m_nResult{};
  Vec<tagGMDT_MINE_RECORD, 100> m_oVecRecord;
  WIRE(c(r.m_nResult, r.m_oVecRecord))
};

struct tagGMPKG_MINE_RETAKE_REQ {
  static constexpr Word kId = GMPKG_MINE_RETAKE_REQ;
  Dword m_nTime{};
  Int m_nCombat{};
  WIRE(c(r.m_nTime, r.m_nCombat))
};

struct tagGMPKG_MINE_RETAKE_ACK {
  static constexpr Word kId = GMPKG_MINE_RETAKE_ACK;
  Int m_nResult{};
  Byte m_nOutcome{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecShowItem;
  tagGMDT_MINE_BAG m_oMineBag;
  WIRE(c(r.m_nResult, r.m_nOutcome, r.m_oVecShowItem, r.m_oMineBag))
};

struct tagGMPKG_MINE_RETAKE_LIST_REQ : EmptyReq<GMPKG_MINE_RETAKE_LIST_REQ> {};

struct tagGMPKG_MINE_RETAKE_LIST_ACK {
  static constexpr Word kId = GMPKG_MINE_RETAKE_LIST_ACK;
  Int m_nResult{};
  Vec<tagGMDT_MINE_RETAKE, 100> m_oVecRetakeList;
  WIRE(c(r.m_nResult, r.m_oVecRetakeList))
};

struct tagGMPKG_MINE_RETAKE_REWARD_REQ {
  static constexpr Word kId = GMPKG_MINE_RETAKE_REWARD_REQ;
  Dword m_nTime{};
  WIRE(c(r.m_nTime))
};

struct tagGMPKG_MINE_RETAKE_REWARD_ACK : MineItemsAck<GMPKG_MINE_RETAKE_REWARD_ACK> {};

struct tagGMPKG_MINE_HELP_REQ {
  static constexpr Word kId = GMPKG_MINE_HELP_REQ;
  Dword m_nTime{};
  WIRE(c(r.m_nTime))
};

struct tagGMPKG_MINE_HELP_ACK : ResultAck<GMPKG_MINE_HELP_ACK> {};

struct tagGMPKG_MINE_HELP_RETAKE_REQ {
  static constexpr Word kId = GMPKG_MINE_HELP_RETAKE_REQ;
  Dword m_nTime{}, m_nKey{};
  Int m_nCombat{};
  WIRE(c(r.m_nTime, r.m_nKey, r.m_nCombat))
};

struct tagGMPKG_MINE_HELP_RETAKE_ACK {
  static constexpr Word kId = GMPKG_MINE_HELP_RETAKE_ACK;
  Int m_nResult{};
  Byte m_nOutcome{};
  tagGMDT_MINE_BAG m_oMineBag;
  WIRE(c(r.m_nResult, r.m_nOutcome, r.m_oMineBag))
};
