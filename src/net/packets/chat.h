/*
 * Lays out the chat packets: sending and receiving messages, opening and closing a channel, and
 * the list of banned players. Sending and opening are answered with a result, while messages
 * arrive as notices with a sequence number.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/player_view.h"
#include "net/records/social.h"

// The channel is 1 for the world, 2 for the guild, 3 for one player.
struct tagGMPKG_CHAT_REQ {
  static constexpr Word kId = GMPKG_CHAT_REQ;
  Byte m_nChannel{};
  // On the wire for every channel, though only channel 3 is for a single player.
  Str<32> m_strTargetName;
  Str<256> m_strMsg;
  WIRE(c(r.m_nChannel, r.m_strTargetName, r.m_strMsg))
};

struct tagGMPKG_CHAT_ACK {
  static constexpr Word kId = GMPKG_CHAT_ACK;
  Int m_nResult{};
  Str<32> m_strTargetName;
  Int m_nValue1{};
  WIRE(c(r.m_nResult, r.m_strTargetName, r.m_nValue1))
};

struct tagGMPKG_CHAT_NTF {
  static constexpr Word kId = GMPKG_CHAT_NTF;
  Byte m_nChannel{};
  Str<32> m_strSpeakerName;
  Word m_nLevel{};
  Str<256> m_strMsg;
  Byte m_nValue1{}, m_nInstructorFlag{};
  Dword m_nSequence{};
  WIRE(c(r.m_nChannel, r.m_strSpeakerName, r.m_nLevel, r.m_strMsg, r.m_nValue1, r.m_nInstructorFlag,
         r.m_nSequence))
};

struct tagGMPKG_CHAT_OPEN_REQ {
  static constexpr Word kId = GMPKG_CHAT_OPEN_REQ;
  Byte m_nChannel{};
  WIRE(c(r.m_nChannel))
};

struct tagGMPKG_CHAT_OPEN_ACK {
  static constexpr Word kId = GMPKG_CHAT_OPEN_ACK;
  Int m_nResult{};
  Byte m_nChannel{};
  // Opening a channel brings a list of messages at once; later ones come singly through
  // tagGMPKG_CHAT_NTF.
  Vec<tagGMDT_CHAT_MSG, 30> m_oVecMsgs;
  WIRE(c(r.m_nResult, r.m_nChannel, r.m_oVecMsgs))
};

struct tagGMPKG_CHAT_CLOSE_RPT {
  static constexpr Word kId = GMPKG_CHAT_CLOSE_RPT;
  Byte m_nChannel{};
  WIRE(c(r.m_nChannel))
};

struct tagGMPKG_CHAT_BAN_REQ {
  static constexpr Word kId = GMPKG_CHAT_BAN_REQ;
  // A ban goes by role id, but the chat notice has only the speaker's name, so the id must come
  // from elsewhere.
  DInt64 m_nRole{};
  Byte m_nBanFlag{};  // 0: lifts the ban
  WIRE(c(r.m_nRole, r.m_nBanFlag))
};

struct tagGMPKG_CHAT_BAN_ACK {
  static constexpr Word kId = GMPKG_CHAT_BAN_ACK;
  Int m_nResult{};
  // Bare role ids, while the ban list ack sends a player record for each entry.
  Vec<DInt64, 100> m_oVecBanLists;
  WIRE(c(r.m_nResult, r.m_oVecBanLists))
};

// The second argument 1 replaces the template's default.
struct tagGMPKG_CHAT_BAN_LIST_REQ : EmptyReq<GMPKG_CHAT_BAN_LIST_REQ, 1> {};

struct tagGMPKG_CHAT_BAN_LIST_ACK {
  static constexpr Word kId = GMPKG_CHAT_BAN_LIST_ACK;
  Int m_nResult{};
  Vec<tagGMDT_PLAYER_LESSINFO, 100> m_oVecBanLists;
  WIRE(c(r.m_nResult, r.m_oVecBanLists))
};
