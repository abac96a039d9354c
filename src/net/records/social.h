#pragma once
#include "net/wire/fields.h"

// The player's chat counters.
struct tagGMDT_CHAT {
  Vec<Dword, 3> m_oVecTodayChatCount, m_oVecRecentChatTime;
  WIRE(c(r.m_oVecTodayChatCount, r.m_oVecRecentChatTime))
};

// One chat message.
struct tagGMDT_CHAT_MSG {
  Str<256> m_strMsg;
  Str<32> m_strSpeakerRoleName;
  Word m_nLevel{};
  DInt64 m_nRole{};
  Byte m_nValue1{}, m_nInstructorFlag{};
  Dword m_nSequence{};
  WIRE(c(r.m_strMsg, r.m_strSpeakerRoleName, r.m_nLevel, r.m_nRole, r.m_nValue1, r.m_nInstructorFlag,
         r.m_nSequence))
};

// One friend, or one request for friendship.
struct tagGMDT_FRIEND_REQ {
  DInt64 m_nRole{};
  Str<32> m_strPlayerName;
  Word m_nHead{};
  Dword m_nTime{};  // of the request or the gift; with the role it names the gift
  Byte m_nVipLevel{};
  Word m_nLevel{};
  Int m_nCombat{};
  Str<32> m_strGuildName;
  Byte m_nOnlineFlag{};
  Dword m_nValue1{};
  WIRE(c(r.m_nRole, r.m_strPlayerName, r.m_nHead, r.m_nTime, r.m_nVipLevel, r.m_nLevel, r.m_nCombat,
         r.m_strGuildName, r.m_nOnlineFlag, r.m_nValue1))
};

// A friend to whom the player has given stamina.
struct tagGMDT_FRIEND_GIVE_SP {
  DInt64 m_nRole{};
  Dword m_nTime{};
  WIRE(c(r.m_nRole, r.m_nTime))
};

// The player's stamina gifts between friends.
struct tagGMDT_FRIEND_BAG {
  Word m_nGiven{}, m_nClaimed{};
  Vec<tagGMDT_FRIEND_GIVE_SP, 100> m_oVecGiveSps;
  WIRE(c(r.m_nGiven, r.m_nClaimed, r.m_oVecGiveSps))
};

// One attachment of a mail.
struct tagGMDT_MAIL_ATTACHMENT {
  Word m_nItem{};
  Int m_nCount{};
  WIRE(c(r.m_nItem, r.m_nCount))
};

// A mail summary.
struct tagGMDT_MAIL_LESSINFO {
  DInt64 m_nValue1{};
  Byte m_nValue2{};
  Str<50> m_strSubject;
  Word m_nValue3{};
  DInt64 m_nValue4{};
  Dword m_nValue5{};
  Byte m_nValue6{}, m_nValue7{};
  WIRE(c(r.m_nValue1, r.m_nValue2, r.m_strSubject, r.m_nValue3, r.m_nValue4, r.m_nValue5, r.m_nValue6,
         r.m_nValue7))
};

// One mail.
struct tagGMDT_MAIL {
  DInt64 m_nMail{};
  Byte m_nValue1{};
  Str<50> m_strSubject;
  Word m_nValue2{};
  DInt64 m_nSender{};  // its low 16 bits are the table's key
  Str<600> m_strContent;
  Dword m_nTime{};
  Vec<tagGMDT_MAIL_ATTACHMENT, 50> m_oVecAttachments;
  Byte m_nReadFlag{};
  WIRE(c(r.m_nMail, r.m_nValue1, r.m_strSubject, r.m_nValue2, r.m_nSender, r.m_strContent, r.m_nTime,
         r.m_oVecAttachments, r.m_nReadFlag))
};
