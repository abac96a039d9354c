#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/item.h"
#include "net/records/player.h"
#include "net/records/rewards.h"

// The main tasks: lines of steps, and a ladder of rewards for the progress.
struct tagGMPKG_MAINTASK_DATA_REQ : EmptyReq<GMPKG_MAINTASK_DATA_REQ> {};

struct tagGMPKG_MAINTASK_DATA_ACK {
  static constexpr Word kId = GMPKG_MAINTASK_DATA_ACK;
  Int m_nResult{};
  Byte m_nRewardStep{};
  Word m_nProgress{};
  Vec<tagGMDT_MAINTASK, 500> m_oVecMainTask;  // the last steps done
  WIRE(c(r.m_nResult, r.m_nRewardStep, r.m_nProgress, r.m_oVecMainTask))
};

struct tagGMPKG_MAINTASK_GET_REQ {
  static constexpr Word kId = GMPKG_MAINTASK_GET_REQ;
  Byte m_nKind{};
  Word m_nStep{};
  WIRE(c(r.m_nKind, r.m_nStep))
};

struct tagGMPKG_MAINTASK_GET_ACK {
  static constexpr Word kId = GMPKG_MAINTASK_GET_ACK;
  Int m_nResult{};
  Word m_nProgress{};
  Vec<tagGMDT_MAINTASK, 500> m_oVecMainTask;  // the steps paid out
  Int m_nValue1{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Byte m_nValue2{};
  Word m_nValue3{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nProgress, r.m_oVecMainTask, r.m_nValue1, r.m_oItemChange, r.m_nValue2, r.m_nValue3,
         r.m_oVecItem))
};

struct tagGMPKG_MAINTASK_REWARD_REQ : EmptyReq<GMPKG_MAINTASK_REWARD_REQ> {};

struct tagGMPKG_MAINTASK_REWARD_ACK {
  static constexpr Word kId = GMPKG_MAINTASK_REWARD_ACK;
  Int m_nResult{};
  Byte m_nRewardStep{};
  Word m_nProgress{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nRewardStep, r.m_nProgress, r.m_oItemChange, r.m_oVecItem))
};

struct tagGMPKG_MAINTASK_FLAG_NTF : FlagNtf<GMPKG_MAINTASK_FLAG_NTF> {};

// The new player's tasks.
struct tagGMPKG_NEW_TASK_GET_REWARD_REQ {
  static constexpr Word kId = GMPKG_NEW_TASK_GET_REWARD_REQ;
  Word m_nTask{};
  WIRE(c(r.m_nTask))
};

struct tagGMPKG_NEW_TASK_GET_REWARD_ACK {
  static constexpr Word kId = GMPKG_NEW_TASK_GET_REWARD_ACK;
  Int m_nResult{};
  tagGMDT_NEW_TASK_BAG m_oNewTaskBag;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_oNewTaskBag, r.m_oItemChange, r.m_oVecItem))
};

struct tagGMPKG_NEW_TASK_NTF {
  static constexpr Word kId = GMPKG_NEW_TASK_NTF;
  tagGMDT_NEW_TASK_BAG m_oNewTaskBag;
  WIRE(c(r.m_oNewTaskBag))
};
