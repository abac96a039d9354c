/*
 * Defines the messages for patrols, where planes are sent out on tasks, and for exploring the
 * galaxy by area. A patrol is started, may be sped up, and is ended to collect its items; these
 * answers bring the whole patrol bag, so a receiver replaces its copy instead of patching it.
 * Exploring works on a chosen area and yields either values or items, with further requests for
 * the progress reward, the gems and the chests. Notices report recovery, chests and flags without
 * a request.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/exploration.h"
#include "net/records/item.h"
#include "net/records/plane.h"

// Patrols.
struct tagGMPKG_PATROL_DATA_REQ : EmptyReq<GMPKG_PATROL_DATA_REQ> {};

struct tagGMPKG_PATROL_DATA_ACK {
  static constexpr Word kId = GMPKG_PATROL_DATA_ACK;
  Int m_nResult{};
  tagGMDT_PATROL_BAG m_oPatrolBag;
  WIRE(c(r.m_nResult, r.m_oPatrolBag))
};

// A start needs both the task and the plane. The later requests for speeding up and ending name
// the task alone.
struct tagGMPKG_PATROL_START_REQ {
  static constexpr Word kId = GMPKG_PATROL_START_REQ;
  Word m_nTask{}, m_nPlane{};
  WIRE(c(r.m_nTask, r.m_nPlane))
};

// Besides the bag, the patrol state of the plane sent out comes back, with m_nPlane telling which
// plane it belongs to.
struct tagGMPKG_PATROL_START_ACK {
  static constexpr Word kId = GMPKG_PATROL_START_ACK;
  Int m_nResult{};
  tagGMDT_PATROL_BAG m_oPatrolBag;
  Word m_nPlane{};
  tagGMDT_MEMBER_PATROL m_oPatrol;
  WIRE(c(r.m_nResult, r.m_oPatrolBag, r.m_nPlane, r.m_oPatrol))
};

struct tagGMPKG_PATROL_SPEEDUP_REQ {
  static constexpr Word kId = GMPKG_PATROL_SPEEDUP_REQ;
  Word m_nTask{};
  WIRE(c(r.m_nTask))
};

struct tagGMPKG_PATROL_SPEEDUP_ACK {
  static constexpr Word kId = GMPKG_PATROL_SPEEDUP_ACK;
  Int m_nResult{};
  tagGMDT_PATROL_BAG m_oPatrolBag;
  Int m_nDiamond{};
  WIRE(c(r.m_nResult, r.m_oPatrolBag, r.m_nDiamond))
};

struct tagGMPKG_PATROL_END_REQ {
  static constexpr Word kId = GMPKG_PATROL_END_REQ;
  Word m_nTask{};
  Byte m_nFlag{};  // 1 from the row's main button, 0 from its collect button
  WIRE(c(r.m_nTask, r.m_nFlag))
};

// The plane comes back as a full tagGMDT_MEMBER here, where the start answer has only its patrol
// part. The extra item has its own field after the list, so code that shows the gains must read
// both.
struct tagGMPKG_PATROL_END_ACK {
  static constexpr Word kId = GMPKG_PATROL_END_ACK;
  Int m_nResult{};
  tagGMDT_PATROL_BAG m_oPatrolBag;
  tagGMDT_MEMBER m_oPlane;
  Int m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  tagGMDT_ITEM_COUNT m_oExtraItem;
  WIRE(c(r.m_nResult, r.m_oPatrolBag, r.m_oPlane, r.m_nDiamond, r.m_oItemChange, r.m_oVecItem,
         r.m_oExtraItem))
};

struct tagGMPKG_PATROL_REFRESH_REQ : EmptyReq<GMPKG_PATROL_REFRESH_REQ> {};

// Gold, diamonds and the item change are all present, so one layout serves whichever way the
// refresh was paid for.
struct tagGMPKG_PATROL_REFRESH_ACK {
  static constexpr Word kId = GMPKG_PATROL_REFRESH_ACK;
  Int m_nResult{};
  tagGMDT_PATROL_BAG m_oPatrolBag;
  Int m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_oPatrolBag, r.m_nGold, r.m_nDiamond, r.m_oItemChange))
};

struct tagGMPKG_PATROL_BUYSP_REQ : PlaneReq<GMPKG_PATROL_BUYSP_REQ> {};

// The bag is not included; only the plane named by m_nPlane and the number bought are to be
// updated.
struct tagGMPKG_PATROL_BUYSP_ACK {
  static constexpr Word kId = GMPKG_PATROL_BUYSP_ACK;
  Int m_nResult{}, m_nDiamond{};
  Word m_nPlane{};
  tagGMDT_MEMBER_PATROL m_oPatrol;
  Byte m_nBought{};
  WIRE(c(r.m_nResult, r.m_nDiamond, r.m_nPlane, r.m_oPatrol, r.m_nBought))
};

// Has the same pair of plane and patrol state as the start and buy answers, so one update routine
// can serve them.
struct tagGMPKG_PATROL_MEMBER_RECOVER_NTF {
  static constexpr Word kId = GMPKG_PATROL_MEMBER_RECOVER_NTF;
  Word m_nPlane{};
  tagGMDT_MEMBER_PATROL m_oPatrol;
  WIRE(c(r.m_nPlane, r.m_oPatrol))
};

struct tagGMPKG_PATROL_FLAG_NTF : FlagNtf<GMPKG_PATROL_FLAG_NTF> {};

// The exploration of the galaxy.
struct tagGMPKG_EXPLORE_DATA_REQ : EmptyReq<GMPKG_EXPLORE_DATA_REQ> {};

struct tagGMPKG_EXPLORE_DATA_ACK {
  static constexpr Word kId = GMPKG_EXPLORE_DATA_ACK;
  Int m_nResult{};
  tagGMDT_EXPLORE_BAG m_oExploreBag;
  WIRE(c(r.m_nResult, r.m_oExploreBag))
};

struct tagGMPKG_EXPLORE_SELECT_AREA_REQ {
  static constexpr Word kId = GMPKG_EXPLORE_SELECT_AREA_REQ;
  Byte m_nArea{};
  WIRE(c(r.m_nArea))
};

// Choosing an area is answered with the whole bag of that layout, so it can be handled like a
// fresh load. Fields and WIRE are inherited and change along with the data answer.
struct tagGMPKG_EXPLORE_SELECT_AREA_ACK : tagGMPKG_EXPLORE_DATA_ACK {
  // Hides the inherited id; without it this answer would share the id of the data answer.
  static constexpr Word kId = GMPKG_EXPLORE_SELECT_AREA_ACK;
};

struct tagGMPKG_EXPLORE_REQ : EmptyReq<GMPKG_EXPLORE_REQ> {};

// The reward is one of two kinds, told by m_nRewardKind. Both members exist in memory, but at most
// one of them is in the message.
struct tagGMPKG_EXPLORE_ACK {
  static constexpr Word kId = GMPKG_EXPLORE_ACK;
  Int m_nResult{};
  tagGMDT_EXPLORE_BAG m_oExploreBag;
  // These name the kinds that the WIRE expression tests as plain 1 and 2, so the numbers in both
  // places must change together.
  static constexpr Byte kValues = 1, kItems = 2;
  Byte m_nRewardKind{};
  tagGMDT_EXPLORE_REWARD_VALUE m_oRewardValue;
  tagGMDT_EXPLORE_REWARD_ITEM m_oRewardItem;
  // The kind must come before the two tests that read it. With kind 2 the first test is true at
  // once and skips the values, and the second lets the items through; with kind 0 both are skipped
  // and the message ends after the kind. A skipped member keeps its old content, so check the kind
  // before reading it.
  WIRE(c(r.m_nResult, r.m_oExploreBag, r.m_nRewardKind) && (r.m_nRewardKind != 1 || c(r.m_oRewardValue)) &&
       (r.m_nRewardKind != 2 || c(r.m_oRewardItem)))
};

struct tagGMPKG_EXPLORE_REWARD_REQ : EmptyReq<GMPKG_EXPLORE_REWARD_REQ> {};

// Brings the progress in place of the explore bag, so the rest of the bag stays as last received.
struct tagGMPKG_EXPLORE_REWARD_ACK {
  static constexpr Word kId = GMPKG_EXPLORE_REWARD_ACK;
  Int m_nResult{};
  Word m_nProgress{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nProgress, r.m_oItemChange, r.m_oVecItem))
};

struct tagGMPKG_EXPLORE_GEM_REQ : EmptyReq<GMPKG_EXPLORE_GEM_REQ> {};

struct tagGMPKG_EXPLORE_GEM_ACK {
  static constexpr Word kId = GMPKG_EXPLORE_GEM_ACK;
  Int m_nResult{};
  Word m_nGemSearched{};
  Int m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nGemSearched, r.m_nDiamond, r.m_oItemChange, r.m_oVecItem))
};

struct tagGMPKG_EXPLORE_OPEN_REQ {
  static constexpr Word kId = GMPKG_EXPLORE_OPEN_REQ;
  Byte m_nChest{};
  WIRE(c(r.m_nChest))
};

// The chests come back after one is opened, in the same list type that the chest notice carries,
// so both can feed the same update.
struct tagGMPKG_EXPLORE_OPEN_ACK {
  static constexpr Word kId = GMPKG_EXPLORE_OPEN_ACK;
  Int m_nResult{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  Vec<tagGMDT_EXPLORE_CHEST, 6> m_oVecChest;
  WIRE(c(r.m_nResult, r.m_oItemChange, r.m_oVecItem, r.m_oVecChest))
};

struct tagGMPKG_EXPLORE_CHEST_NTF {
  static constexpr Word kId = GMPKG_EXPLORE_CHEST_NTF;
  Vec<tagGMDT_EXPLORE_CHEST, 6> m_oVecChest;
  WIRE(c(r.m_oVecChest))
};

struct tagGMPKG_EXPLORE_FLAG_NTF : FlagNtf<GMPKG_EXPLORE_FLAG_NTF> {};
