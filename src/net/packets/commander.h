/*
 * Defines the messages that activate, raise and rebirth commanders and place them in battle
 * positions. A struct ties a packet id in kId to a WIRE expression, and the order of fields there
 * is the layout, so sender and receiver must change it together. The activate and upgrade messages
 * differ only in their ids and share two templates, while the others spell out their own fields.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/records/item.h"
#include "net/records/leader.h"

template <Word Id>
struct CommanderReq {
  static constexpr Word kId = Id;
  Word m_nCommander{};
  WIRE(c(r.m_nCommander))
};

// WIRE has no test on m_nResult, so the commander and the item change are passed on whatever the
// result is. A reader should look at the result before using them.
template <Word Id>
struct CommanderAck {
  static constexpr Word kId = Id;
  Int m_nResult{};
  tagGMDT_COMMANDER m_oCommander;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_oCommander, r.m_oItemChange))
};

struct tagGMPKG_COMMANDER_ACTIVE_REQ : CommanderReq<GMPKG_COMMANDER_ACTIVE_REQ> {};
struct tagGMPKG_COMMANDER_ACTIVE_ACK : CommanderAck<GMPKG_COMMANDER_ACTIVE_ACK> {};
struct tagGMPKG_COMMANDER_LEVELUP_REQ : CommanderReq<GMPKG_COMMANDER_LEVELUP_REQ> {};
struct tagGMPKG_COMMANDER_LEVELUP_ACK : CommanderAck<GMPKG_COMMANDER_LEVELUP_ACK> {};
struct tagGMPKG_COMMANDER_QUALITYUP_REQ : CommanderReq<GMPKG_COMMANDER_QUALITYUP_REQ> {};
struct tagGMPKG_COMMANDER_QUALITYUP_ACK : CommanderAck<GMPKG_COMMANDER_QUALITYUP_ACK> {};
struct tagGMPKG_COMMANDER_STARUP_REQ : CommanderReq<GMPKG_COMMANDER_STARUP_REQ> {};
struct tagGMPKG_COMMANDER_STARUP_ACK : CommanderAck<GMPKG_COMMANDER_STARUP_ACK> {};

// A fresh request has mode 0, which is not the preview. A caller who only wants to see what would
// come back must set 1.
struct tagGMPKG_COMMANDER_REBIRTH_REQ {
  static constexpr Word kId = GMPKG_COMMANDER_REBIRTH_REQ;
  Word m_nCommander{};
  Byte m_nMode{};  // 1: only tells what would come back
  WIRE(c(r.m_nCommander, r.m_nMode))
};

struct tagGMPKG_COMMANDER_REBIRTH_ACK {
  static constexpr Word kId = GMPKG_COMMANDER_REBIRTH_ACK;
  Int m_nResult{};
  Word m_nCommander{};
  Byte m_nMode{};
  tagGMDT_COMMANDER_BAG m_oCommanderBag;
  Int m_nGold{}, m_nDiamond{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecGetItems;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_nCommander, r.m_nMode, r.m_oCommanderBag, r.m_nGold, r.m_nDiamond, r.m_oVecGetItems,
         r.m_oItemChange))
};

// Positions in battle.
struct tagGMPKG_COMMANDER_BATTLEFIELD_ACTIVE_REQ {
  static constexpr Word kId = GMPKG_COMMANDER_BATTLEFIELD_ACTIVE_REQ;
  Byte m_nPosition{};
  WIRE(c(r.m_nPosition))
};

struct tagGMPKG_COMMANDER_BATTLEFIELD_ACTIVE_ACK {
  static constexpr Word kId = GMPKG_COMMANDER_BATTLEFIELD_ACTIVE_ACK;
  Int m_nResult{};
  tagGMDT_BATTLEFIELD m_oBattleField;
  WIRE(c(r.m_nResult, r.m_oBattleField))
};

// Both fields start at 0, and commander 0 empties the position, so a request with the commander
// left unset clears position m_nPosition.
struct tagGMPKG_COMMANDER_BATTLEFIELD_PUTON_REQ {
  static constexpr Word kId = GMPKG_COMMANDER_BATTLEFIELD_PUTON_REQ;
  Byte m_nPosition{};
  Word m_nCommander{};  // 0 empties it
  WIRE(c(r.m_nPosition, r.m_nCommander))
};

struct tagGMPKG_COMMANDER_BATTLEFIELD_PUTON_ACK {
  static constexpr Word kId = GMPKG_COMMANDER_BATTLEFIELD_PUTON_ACK;
  Int m_nResult{};
  Byte m_nPosition{};
  tagGMDT_BATTLEFIELD m_oBattleField;
  Word m_nHead{};
  WIRE(c(r.m_nResult, r.m_nPosition, r.m_oBattleField, r.m_nHead))
};
