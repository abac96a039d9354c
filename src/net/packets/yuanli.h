#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/leader.h"

struct tagGMPKG_YUANLI_BAG_REQ : EmptyReq<GMPKG_YUANLI_BAG_REQ> {};

struct tagGMPKG_YUANLI_BAG_ACK {
  static constexpr Word kId = GMPKG_YUANLI_BAG_ACK;
  Int m_nResult{};
  tagGMDT_YUANLI_BAG m_oYuanLiBag;
  WIRE(c(r.m_nResult) && (r.m_nResult != 0 || c(r.m_oYuanLiBag)))
};

struct tagGMPKG_YUANLI_ACTIVE_REQ {
  static constexpr Word kId = GMPKG_YUANLI_ACTIVE_REQ;
  Byte m_nPart{};
  Word m_nUnit{};
  WIRE(c(r.m_nPart, r.m_nUnit))
};

struct tagGMPKG_YUANLI_ACTIVE_ACK : OkAck<GMPKG_YUANLI_ACTIVE_ACK, tagGMDT_YUANLI_ACTIVE_OK> {};

struct tagGMPKG_YUANLI_ITEM_DECOMPOSE_REQ {
  static constexpr Word kId = GMPKG_YUANLI_ITEM_DECOMPOSE_REQ;
  Word m_nItem{};
  Int m_nCount{};
  WIRE(c(r.m_nItem, r.m_nCount))
};

struct tagGMPKG_YUANLI_ITEM_DECOMPOSE_ACK {
  static constexpr Word kId = GMPKG_YUANLI_ITEM_DECOMPOSE_ACK;
  Int m_nResult{};
  Int m_nGainCount{};  // of item 529
  WIRE(c(r.m_nResult, r.m_nGainCount))
};

struct tagGMPKG_YUANLI_SCORE_CHANGE_NTF {
  static constexpr Word kId = GMPKG_YUANLI_SCORE_CHANGE_NTF;
  Int m_nValue1{}, m_nScore{};
  WIRE(c(r.m_nValue1, r.m_nScore))
};

struct tagGMPKG_YUANLI_MASTER_EFFECT_SHOW_REQ {
  static constexpr Word kId = GMPKG_YUANLI_MASTER_EFFECT_SHOW_REQ;
  Byte m_nEffectFlag{};
  WIRE(c(r.m_nEffectFlag))
};

struct tagGMPKG_YUANLI_MASTER_EFFECT_SHOW_ACK {
  static constexpr Word kId = GMPKG_YUANLI_MASTER_EFFECT_SHOW_ACK;
  Int m_nResult{};
  Byte m_nEffectFlag{};
  WIRE(c(r.m_nResult, r.m_nEffectFlag))
};
