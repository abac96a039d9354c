#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/player_view.h"
#include "net/records/social.h"

struct tagGMPKG_FRIEND_LIST_REQ : EmptyReq<GMPKG_FRIEND_LIST_REQ> {};

struct tagGMPKG_FRIEND_LIST_ACK {
  static constexpr Word kId = GMPKG_FRIEND_LIST_ACK;
  Int m_nResult{};
  Vec<tagGMDT_PLAYER_LESSINFO, 50> m_oVecFriends;
  tagGMDT_FRIEND_BAG m_oFriendBag;
  WIRE(c(r.m_nResult, r.m_oVecFriends, r.m_oFriendBag))
};

struct tagGMPKG_FRIEND_SEARCH_REQ : RoleNameReq<GMPKG_FRIEND_SEARCH_REQ> {};

struct tagGMPKG_FRIEND_SEARCH_ACK {
  static constexpr Word kId = GMPKG_FRIEND_SEARCH_ACK;
  Int m_nResult{};
  tagGMDT_PLAYER_LESSINFO m_oPlayer;
  Byte m_nState{};  // of the friendship
  WIRE(c(r.m_nResult) && (r.m_nResult != 0 || c(r.m_oPlayer)) && c(r.m_nState))
};

struct tagGMPKG_FRIEND_RECOMMEND_REQ : EmptyReq<GMPKG_FRIEND_RECOMMEND_REQ> {};

struct tagGMPKG_FRIEND_RECOMMEND_ACK {
  static constexpr Word kId = GMPKG_FRIEND_RECOMMEND_ACK;
  Int m_nResult{};
  Vec<tagGMDT_PLAYER_LESSINFO, 5> m_oVecRecommendList;
  WIRE(c(r.m_nResult, r.m_oVecRecommendList))
};

// Requests for friendship, and its end.
struct tagGMPKG_FRIEND_ADD_REQ : RoleNameReq<GMPKG_FRIEND_ADD_REQ> {};
struct tagGMPKG_FRIEND_ADD_ACK : ResultAck<GMPKG_FRIEND_ADD_ACK> {};

struct tagGMPKG_FRIEND_ADD_NTF {
  static constexpr Word kId = GMPKG_FRIEND_ADD_NTF;
  Vec<tagGMDT_FRIEND_REQ, 20> m_oVecFriendReqs;
  WIRE(c(r.m_oVecFriendReqs))
};

struct tagGMPKG_FRIEND_REQS_REQ : EmptyReq<GMPKG_FRIEND_REQS_REQ> {};

struct tagGMPKG_FRIEND_REQS_ACK {
  static constexpr Word kId = GMPKG_FRIEND_REQS_ACK;
  Int m_nResult{};
  Vec<tagGMDT_FRIEND_REQ, 20> m_oVecFriendReqs;
  WIRE(c(r.m_nResult, r.m_oVecFriendReqs))
};

struct tagGMPKG_FRIEND_ACCEPT_REQ : RoleNameReq<GMPKG_FRIEND_ACCEPT_REQ> {};
struct tagGMPKG_FRIEND_ACCEPT_ACK : ResultAck<GMPKG_FRIEND_ACCEPT_ACK> {};

struct tagGMPKG_FRIEND_ACCEPT_NTF {
  static constexpr Word kId = GMPKG_FRIEND_ACCEPT_NTF;
  Str<32> m_strRoleName;
  Word m_nValue1{};
  WIRE(c(r.m_strRoleName, r.m_nValue1))
};

struct tagGMPKG_FRIEND_REFUSE_REQ : RoleNameReq<GMPKG_FRIEND_REFUSE_REQ> {};
struct tagGMPKG_FRIEND_REFUSE_ACK : ResultAck<GMPKG_FRIEND_REFUSE_ACK> {};
struct tagGMPKG_FRIEND_DEL_REQ : RoleNameReq<GMPKG_FRIEND_DEL_REQ> {};
struct tagGMPKG_FRIEND_DEL_ACK : ResultAck<GMPKG_FRIEND_DEL_ACK> {};

struct tagGMPKG_FRIEND_DEL_NTF {
  static constexpr Word kId = GMPKG_FRIEND_DEL_NTF;
  Str<32> m_strRoleName;
  Word m_nValue1{};
  WIRE(c(r.m_strRoleName, r.m_nValue1))
};

// Stamina as a gift: given, waiting, taken.
struct tagGMPKG_FRIEND_GIVESP_REQ {
  static constexpr Word kId = GMPKG_FRIEND_GIVESP_REQ;
  DInt64 m_nRole{};
  Str<32> m_strRoleName;
  WIRE(c(r.m_nRole, r.m_strRoleName))
};

struct tagGMPKG_FRIEND_GIVESP_ACK {
  static constexpr Word kId = GMPKG_FRIEND_GIVESP_ACK;
  Int m_nResult{};
  tagGMDT_FRIEND_BAG m_oFriendBag;
  WIRE(c(r.m_nResult, r.m_oFriendBag))
};

struct tagGMPKG_FRIEND_RECESP_LIST_REQ : EmptyReq<GMPKG_FRIEND_RECESP_LIST_REQ> {};

struct tagGMPKG_FRIEND_RECESP_LIST_ACK {
  static constexpr Word kId = GMPKG_FRIEND_RECESP_LIST_ACK;
  Int m_nResult{};
  Vec<tagGMDT_FRIEND_REQ, 50> m_oVecReceSps;
  WIRE(c(r.m_nResult, r.m_oVecReceSps))
};

struct tagGMPKG_FRIEND_RECESP_REQ {
  static constexpr Word kId = GMPKG_FRIEND_RECESP_REQ;
  DInt64 m_nRole{};
  Dword m_nTime{};
  WIRE(c(r.m_nRole, r.m_nTime))
};

struct tagGMPKG_FRIEND_RECESP_ACK {
  static constexpr Word kId = GMPKG_FRIEND_RECESP_ACK;
  Int m_nResult{};
  DInt64 m_nRole{};
  Dword m_nTime{};
  Word m_nClaimed{};  // today
  WIRE(c(r.m_nResult, r.m_nRole, r.m_nTime, r.m_nClaimed))
};
