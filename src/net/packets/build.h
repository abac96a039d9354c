/*
 * Lays out the packets for buildings, their resource, tech and equipment areas, building tasks and
 * weapons. Small request templates carry the one or two numbers that many actions share, and the
 * packet id says which action is meant. Upgrade, speed-up and cancel repeat for the main
 * buildings, the resource area and the tech centre, each with its own record in the ack. Cancel
 * acks derive from the upgrade ack of their area and replace only the id. The acks have no branch
 * on m_nResult, so their records are on the wire after a failure too.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/build.h"
#include "net/records/item.h"

// The buildings: 1 command base, 2 resource area, 3 tech centre, 4 equipment factory.
template <Word Id>
struct BuildReq {
  // Taken from the template argument, so each action is a type of its own although the fields are
  // the same.
  static constexpr Word kId = Id;
  Word m_nBuild{};
  WIRE(c(r.m_nBuild))
};

template <Word Id>
struct BuildSpeedUpReq {
  static constexpr Word kId = Id;
  // A speed-up names a piece of work, while upgrade and cancel name the building or sub-building.
  // The two numbers are not interchangeable.
  Word m_nWork{};
  Word m_nItem{};  // 0 pays with diamonds
  WIRE(c(r.m_nWork, r.m_nItem))
};

// Asks without naming a building; the whole bag travels in tagGMPKG_BUILD_NTF, which has no result
// field.
struct tagGMPKG_BUILD_BAG_REQ : EmptyReq<GMPKG_BUILD_BAG_REQ> {};

struct tagGMPKG_BUILD_NTF {
  static constexpr Word kId = GMPKG_BUILD_NTF;
  tagGMDT_BUILD_BAG m_oBuildBag;
  WIRE(c(r.m_oBuildBag))
};

// Carries only the value record, so a handler updates that part and leaves the rest of the bag as
// it is.
struct tagGMPKG_BUILD_VALUE_NTF {
  static constexpr Word kId = GMPKG_BUILD_VALUE_NTF;
  tagGMDT_BUILD_VALUE m_oValue;
  WIRE(c(r.m_oValue))
};

struct tagGMPKG_BUILD_UPGRADE_REQ : BuildReq<GMPKG_BUILD_UPGRADE_REQ> {};

// Also the parent of the cancel ack: a field added here appears in that packet as well.
struct tagGMPKG_BUILD_UPGRADE_ACK {
  static constexpr Word kId = GMPKG_BUILD_UPGRADE_ACK;
  Int m_nResult{};
  tagGMDT_BUILD_VALUE m_oValue;
  tagGMDT_QUEUE m_oQueue;
  WIRE(c(r.m_nResult, r.m_oValue, r.m_oQueue))
};

struct tagGMPKG_BUILD_SPEEDUP_REQ : BuildSpeedUpReq<GMPKG_BUILD_SPEEDUP_REQ> {};

// A speed-up is paid with diamonds or with an item, so the ack has room for both, whichever was
// used.
struct tagGMPKG_BUILD_SPEEDUP_ACK {
  static constexpr Word kId = GMPKG_BUILD_SPEEDUP_ACK;
  Int m_nResult{};
  tagGMDT_BUILD_VALUE m_oValue;
  tagGMDT_QUEUE m_oQueue;
  Int m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_oValue, r.m_oQueue, r.m_nDiamond, r.m_oItemChange))
};

struct tagGMPKG_BUILD_CANCEL_REQ : BuildReq<GMPKG_BUILD_CANCEL_REQ> {};

struct tagGMPKG_BUILD_CANCEL_ACK : tagGMPKG_BUILD_UPGRADE_ACK {
  // Hides the parent's id. Without this line the cancel ack would carry the id of the upgrade ack.
  static constexpr Word kId = GMPKG_BUILD_CANCEL_ACK;
};

// The resource area.
template <Word Id>
struct SubBuildReq {
  // Serves the tech centre too. The packet id, not m_nSubBuild, says which of the two areas is
  // meant, so sending the wrong type addresses the other area.
  static constexpr Word kId = Id;
  Word m_nSubBuild{};
  WIRE(c(r.m_nSubBuild))
};

struct tagGMPKG_BUILD_RES_UPGRADE_REQ : SubBuildReq<GMPKG_BUILD_RES_UPGRADE_REQ> {};

// Shared by upgrade, cancel and unlock, so a change to these fields changes three packets.
struct tagGMPKG_BUILD_RES_UPGRADE_ACK {
  static constexpr Word kId = GMPKG_BUILD_RES_UPGRADE_ACK;
  Int m_nResult{};
  tagGMDT_BUILD_VALUE m_oValue;
  tagGMDT_RESBUILD m_oResBuild;
  WIRE(c(r.m_nResult, r.m_oValue, r.m_oResBuild))
};

struct tagGMPKG_BUILD_RES_SPEEDUP_REQ : BuildSpeedUpReq<GMPKG_BUILD_RES_SPEEDUP_REQ> {};

// The fields of the resource upgrade ack followed by the two for payment. It repeats them instead
// of deriving, so a change there has to be made here by hand.
struct tagGMPKG_BUILD_RES_SPEEDUP_ACK {
  static constexpr Word kId = GMPKG_BUILD_RES_SPEEDUP_ACK;
  Int m_nResult{};
  tagGMDT_BUILD_VALUE m_oValue;
  tagGMDT_RESBUILD m_oResBuild;
  Int m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_oValue, r.m_oResBuild, r.m_nDiamond, r.m_oItemChange))
};

struct tagGMPKG_BUILD_RES_CANCEL_REQ : SubBuildReq<GMPKG_BUILD_RES_CANCEL_REQ> {};

struct tagGMPKG_BUILD_RES_CANCEL_ACK : tagGMPKG_BUILD_RES_UPGRADE_ACK {
  static constexpr Word kId = GMPKG_BUILD_RES_CANCEL_ACK;
};

struct tagGMPKG_BUILD_RES_UNLOCK_REQ : SubBuildReq<GMPKG_BUILD_RES_UNLOCK_REQ> {};

struct tagGMPKG_BUILD_RES_UNLOCK_ACK : tagGMPKG_BUILD_RES_UPGRADE_ACK {
  // Needed for the same reason as in the cancel acks: the parent's id would otherwise show
  // through.
  static constexpr Word kId = GMPKG_BUILD_RES_UNLOCK_ACK;
};

// The tech centre.
struct tagGMPKG_BUILD_TECH_UPGRADE_REQ : SubBuildReq<GMPKG_BUILD_TECH_UPGRADE_REQ> {};

// Built like the resource upgrade ack but with a tech record in third place, so the two areas need
// separate handlers.
struct tagGMPKG_BUILD_TECH_UPGRADE_ACK {
  static constexpr Word kId = GMPKG_BUILD_TECH_UPGRADE_ACK;
  Int m_nResult{};
  tagGMDT_BUILD_VALUE m_oValue;
  tagGMDT_TECHBUILD m_oTechBuild;
  WIRE(c(r.m_nResult, r.m_oValue, r.m_oTechBuild))
};

struct tagGMPKG_BUILD_TECH_SPEEDUP_REQ : BuildSpeedUpReq<GMPKG_BUILD_TECH_SPEEDUP_REQ> {};

// Follows the resource speed-up ack field by field, apart from the tech record.
struct tagGMPKG_BUILD_TECH_SPEEDUP_ACK {
  static constexpr Word kId = GMPKG_BUILD_TECH_SPEEDUP_ACK;
  Int m_nResult{};
  tagGMDT_BUILD_VALUE m_oValue;
  tagGMDT_TECHBUILD m_oTechBuild;
  Int m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_oValue, r.m_oTechBuild, r.m_nDiamond, r.m_oItemChange))
};

struct tagGMPKG_BUILD_TECH_CANCEL_REQ : SubBuildReq<GMPKG_BUILD_TECH_CANCEL_REQ> {};

struct tagGMPKG_BUILD_TECH_CANCEL_ACK : tagGMPKG_BUILD_TECH_UPGRADE_ACK {
  static constexpr Word kId = GMPKG_BUILD_TECH_CANCEL_ACK;
};

// The equipment factory.
struct tagGMPKG_BUILD_EQUIP_MAKE_REQ {
  static constexpr Word kId = GMPKG_BUILD_EQUIP_MAKE_REQ;
  Word m_nProduct{};
  WIRE(c(r.m_nProduct))
};

// Making a product sends the value record as well as the factory's; the speed-up and collecting
// acks below leave the value record out.
struct tagGMPKG_BUILD_EQUIP_MAKE_ACK {
  static constexpr Word kId = GMPKG_BUILD_EQUIP_MAKE_ACK;
  Int m_nResult{};
  tagGMDT_BUILD_VALUE m_oValue;
  tagGMDT_EQUIPBUILD m_oEquipBuild;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_oValue, r.m_oEquipBuild, r.m_oItemChange))
};

struct tagGMPKG_BUILD_EQUIP_SPEEDUP_REQ : BuildSpeedUpReq<GMPKG_BUILD_EQUIP_SPEEDUP_REQ> {};

// Without m_oValue, unlike the other speed-up acks, so a common handler cannot count on it.
struct tagGMPKG_BUILD_EQUIP_SPEEDUP_ACK {
  static constexpr Word kId = GMPKG_BUILD_EQUIP_SPEEDUP_ACK;
  Int m_nResult{};
  tagGMDT_EQUIPBUILD m_oEquipBuild;
  Int m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_oEquipBuild, r.m_nDiamond, r.m_oItemChange))
};

struct tagGMPKG_BUILD_EQUIP_GET_REQ {
  static constexpr Word kId = GMPKG_BUILD_EQUIP_GET_REQ;
  Word m_nProduct{};
  WIRE(c(r.m_nProduct))
};

// The item change and the list of items are separate fields, and both are sent; there is no
// diamond field, as there is in the reward ack.
struct tagGMPKG_BUILD_EQUIP_GET_ACK {
  static constexpr Word kId = GMPKG_BUILD_EQUIP_GET_ACK;
  Int m_nResult{};
  tagGMDT_EQUIPBUILD m_oEquipBuild;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_oEquipBuild, r.m_oItemChange, r.m_oVecItem))
};

struct tagGMPKG_BUILD_EQUIP_REWARD_GET_REQ {
  static constexpr Word kId = GMPKG_BUILD_EQUIP_REWARD_GET_REQ;
  // A Byte, unlike the product number of the requests above, which is a Word.
  Byte m_nReward{};
  WIRE(c(r.m_nReward))
};

struct tagGMPKG_BUILD_EQUIP_REWARD_GET_ACK {
  static constexpr Word kId = GMPKG_BUILD_EQUIP_REWARD_GET_ACK;
  Int m_nResult{};
  // The reset ack sends a list of the same type in the same place, so one routine can store
  // either.
  Vec<Byte, 4> m_oVecReward;
  Int m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_oVecReward, r.m_nDiamond, r.m_oItemChange, r.m_oVecItem))
};

struct tagGMPKG_BUILD_EQUIP_REWARD_RESET_REQ : EmptyReq<GMPKG_BUILD_EQUIP_REWARD_RESET_REQ> {};

// Has a reset field but no diamond or item change, so nothing in this packet tells what a reset
// cost.
struct tagGMPKG_BUILD_EQUIP_REWARD_RESET_ACK {
  static constexpr Word kId = GMPKG_BUILD_EQUIP_REWARD_RESET_ACK;
  Int m_nResult{};
  Vec<Byte, 4> m_oVecReward;
  Byte m_nReset{};
  WIRE(c(r.m_nResult, r.m_oVecReward, r.m_nReset))
};

// Building tasks.
struct tagGMPKG_BUILD_TASK_DATA_REQ : EmptyReq<GMPKG_BUILD_TASK_DATA_REQ> {};

// The full list of tasks; the reward ack sends back a single one.
struct tagGMPKG_BUILD_TASK_DATA_ACK {
  static constexpr Word kId = GMPKG_BUILD_TASK_DATA_ACK;
  Int m_nResult{};
  Vec<tagGMDT_BUILD_TASK, 99> m_oVecTasks;
  WIRE(c(r.m_nResult, r.m_oVecTasks))
};

struct tagGMPKG_BUILD_TASK_REWARD_REQ {
  static constexpr Word kId = GMPKG_BUILD_TASK_REWARD_REQ;
  Byte m_nTask{};
  WIRE(c(r.m_nTask))
};

struct tagGMPKG_BUILD_TASK_REWARD_ACK {
  static constexpr Word kId = GMPKG_BUILD_TASK_REWARD_ACK;
  Int m_nResult{};
  // Only one task, so the handler has to find and replace its entry in the list it got earlier.
  tagGMDT_BUILD_TASK m_oTask;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_oTask, r.m_oItemChange, r.m_oVecItem))
};

struct tagGMPKG_BUILD_TASK_NTF : FlagNtf<GMPKG_BUILD_TASK_NTF> {};

// The buildings' divine weapons.
template <Word Id>
struct ShenBingAck {
  // Used for activation, level, quality and the placing of stones. Each sends the whole weapon
  // record with its building, so one handler can replace the stored record for all four.
  static constexpr Word kId = Id;
  Int m_nResult{};
  Word m_nBuild{};
  tagGMDT_BUILD_SHENBING m_oShenBing;
  WIRE(c(r.m_nResult, r.m_nBuild, r.m_oShenBing))
};

struct tagGMPKG_BUILD_SHENBING_ACTIVE_REQ : BuildReq<GMPKG_BUILD_SHENBING_ACTIVE_REQ> {};
struct tagGMPKG_BUILD_SHENBING_ACTIVE_ACK : ShenBingAck<GMPKG_BUILD_SHENBING_ACTIVE_ACK> {};
struct tagGMPKG_BUILD_SHENBING_LEVELUP_REQ : BuildReq<GMPKG_BUILD_SHENBING_LEVELUP_REQ> {};
struct tagGMPKG_BUILD_SHENBING_LEVELUP_ACK : ShenBingAck<GMPKG_BUILD_SHENBING_LEVELUP_ACK> {};
struct tagGMPKG_BUILD_SHENBING_QUALITYUP_REQ : BuildReq<GMPKG_BUILD_SHENBING_QUALITYUP_REQ> {};
struct tagGMPKG_BUILD_SHENBING_QUALITYUP_ACK : ShenBingAck<GMPKG_BUILD_SHENBING_QUALITYUP_ACK> {};

// The raw stones in them.
struct tagGMPKG_BUILD_SHENBING_YUANSHI_PUT_REQ {
  // Placing and removing are the same packet: building 2, position 1 and stone 0 empties position
  // 1 of that building's weapon.
  static constexpr Word kId = GMPKG_BUILD_SHENBING_YUANSHI_PUT_REQ;
  Word m_nBuild{};
  Byte m_nPosition{};
  Word m_nYuanShi{};  // 0 takes it out
  WIRE(c(r.m_nBuild, r.m_nPosition, r.m_nYuanShi))
};

struct tagGMPKG_BUILD_SHENBING_YUANSHI_PUT_ACK : ShenBingAck<GMPKG_BUILD_SHENBING_YUANSHI_PUT_ACK> {};

// Names a recipe and no building, so it does not say whose weapon is concerned.
struct tagGMPKG_BUILD_SHENBING_YUANSHI_COM_REQ {
  static constexpr Word kId = GMPKG_BUILD_SHENBING_YUANSHI_COM_REQ;
  Word m_nRecipe{};
  WIRE(c(r.m_nRecipe))
};

// Returns items to show but no weapon record, unlike the ack for placing a stone.
struct tagGMPKG_BUILD_SHENBING_YUANSHI_COM_ACK {
  static constexpr Word kId = GMPKG_BUILD_SHENBING_YUANSHI_COM_ACK;
  Int m_nResult{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecShowItem;
  WIRE(c(r.m_nResult, r.m_oVecShowItem))
};
