#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/leader.h"
#include "net/records/leader_results.h"
#include "net/records/line_up.h"

struct tagGMPKG_LEADER_SEL_ICON_REQ {
  static constexpr Word kId = GMPKG_LEADER_SEL_ICON_REQ;
  Word m_nHead{};
  WIRE(c(r.m_nHead))
};

struct tagGMPKG_LEADER_SEL_ICON_ACK {
  static constexpr Word kId = GMPKG_LEADER_SEL_ICON_ACK;
  Int m_nResult{};
  Word m_nHead{};
  WIRE(c(r.m_nResult, r.m_nHead))
};

// The line-up.
struct tagGMPKG_SAVE_CHUZHAN_CONF_REQ {
  static constexpr Word kId = GMPKG_SAVE_CHUZHAN_CONF_REQ;
  tagGMDT_CHUZHAN_CONF m_oLineUp;
  WIRE(c(r.m_oLineUp))
};

struct tagGMPKG_SAVE_CHUZHAN_CONF_ACK {
  static constexpr Word kId = GMPKG_SAVE_CHUZHAN_CONF_ACK;
  Int m_nResult{};
  tagGMDT_CHUZHAN_CONF m_oLineUp;
  WIRE(c(r.m_nResult) && (r.m_nResult != 0 || c(r.m_oLineUp)))
};

struct tagGMPKG_CHUZHAN_MIX_LEVELUP_REQ : EmptyReq<GMPKG_CHUZHAN_MIX_LEVELUP_REQ> {};
struct tagGMPKG_CHUZHAN_MIX_LEVELUP_ACK
    : OkAck<GMPKG_CHUZHAN_MIX_LEVELUP_ACK, tagGMDT_CHUZHAN_MIX_LEVELUP_OK> {};

struct tagGMPKG_CHUZHAN_MIX_LEVEL_NTF {
  static constexpr Word kId = GMPKG_CHUZHAN_MIX_LEVEL_NTF;
  Byte m_nLevel{};
  WIRE(c(r.m_nLevel))
};

struct tagGMPKG_CHUZHAN_DATA_REQ : EmptyReq<GMPKG_CHUZHAN_DATA_REQ> {};

struct tagGMPKG_CHUZHAN_DATA_ACK {
  static constexpr Word kId = GMPKG_CHUZHAN_DATA_ACK;
  Byte m_nValue1{};
  Int m_nCombat[12]{};  // of the support slots
  WIRE(c(r.m_nValue1, r.m_nCombat))
};

// The leader's equipment: upgraded, strengthened, opened, put on, set with gems.
struct tagGMPKG_LEADEREQUIP_SHENGJI_REQ {
  static constexpr Word kId = GMPKG_LEADEREQUIP_SHENGJI_REQ;
  Byte m_nPart{};
  WIRE(c(r.m_nPart))
};

struct tagGMPKG_LEADEREQUIP_SHENGJI_ACK {
  static constexpr Word kId = GMPKG_LEADEREQUIP_SHENGJI_ACK;
  Int m_nResult{};
  tagGMDT_LEADEREQUIP m_oLeaderEquip;
  WIRE(c(r.m_nResult) && (r.m_nResult != 0 || c(r.m_oLeaderEquip)))
};

struct tagGMPKG_LEADEREQUIP_QIANGHUA_REQ {
  static constexpr Word kId = GMPKG_LEADEREQUIP_QIANGHUA_REQ;
  Byte m_nPart{};
  WIRE(c(r.m_nPart))
};

struct tagGMPKG_LEADEREQUIP_QIANGHUA_ACK
    : OkAck<GMPKG_LEADEREQUIP_QIANGHUA_ACK, tagGMDT_LEADEREQUIP_QIANGHUA_OK> {};

struct tagGMPKG_LEADEREQUIP_OPEN_NTF {
  static constexpr Word kId = GMPKG_LEADEREQUIP_OPEN_NTF;
  Vec<tagGMDT_LEADEREQUIP, 10> m_oVecEquips;
  WIRE(c(r.m_oVecEquips))
};

struct tagGMPKG_LEADEREQUIP_PUTON_REQ {
  static constexpr Word kId = GMPKG_LEADEREQUIP_PUTON_REQ;
  Word m_nSlot{};
  WIRE(c(r.m_nSlot))
};

struct tagGMPKG_LEADEREQUIP_PUTON_ACK : OkAck<GMPKG_LEADEREQUIP_PUTON_ACK, tagGMDT_LEADEREQUIP_PUTON_OK> {};

struct tagGMPKG_LEADEREQUIP_EXPIRE_NTF {
  static constexpr Word kId = GMPKG_LEADEREQUIP_EXPIRE_NTF;
  Word m_nValue1{};
  WIRE(c(r.m_nValue1))
};

struct tagGMPKG_LEADEREQUIP_EMBED_REQ {
  static constexpr Word kId = GMPKG_LEADEREQUIP_EMBED_REQ;
  Byte m_nPart{}, m_nPosition{};
  WIRE(c(r.m_nPart, r.m_nPosition))
};

struct tagGMPKG_LEADEREQUIP_EMBED_ACK : OkAck<GMPKG_LEADEREQUIP_EMBED_ACK, tagGMDT_LEADEREQUIP_EMBED_OK> {};

struct tagGMPKG_LEADEREQUIP_COMPOSE_EMBED_REQ {
  static constexpr Word kId = GMPKG_LEADEREQUIP_COMPOSE_EMBED_REQ;
  Byte m_nPart{}, m_nPosition{};
  WIRE(c(r.m_nPart, r.m_nPosition))
};

struct tagGMPKG_LEADEREQUIP_COMPOSE_EMBED_ACK
    : OkAck<GMPKG_LEADEREQUIP_COMPOSE_EMBED_ACK, tagGMDT_LEADEREQUIP_COMPOSE_EMBED_OK> {};
