#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/guild.h"
#include "net/records/item.h"

template <Word Id>
struct NamesGuild {
  static constexpr Word kId = Id;
  Str<32> m_strGuildName;
  WIRE(c(r.m_strGuildName))
};

template <Word Id>
struct NamesCandidate {
  static constexpr Word kId = Id;
  Str<32> m_strCandidateRoleName;
  WIRE(c(r.m_strCandidateRoleName))
};

// Founding, finding and joining.
struct tagGMPKG_GUILD_CREATE_REQ : NamesGuild<GMPKG_GUILD_CREATE_REQ> {};

struct tagGMPKG_GUILD_CREATE_ACK {
  static constexpr Word kId = GMPKG_GUILD_CREATE_ACK;
  Str<32> m_strGuildName;
  Int m_nResult{};
  DInt64 m_nGuild{};
  WIRE(c(r.m_strGuildName, r.m_nResult) && (r.m_nResult != 0 || c(r.m_nGuild)))
};

struct tagGMPKG_GUILD_SEARCH_REQ : NamesGuild<GMPKG_GUILD_SEARCH_REQ> {};

struct tagGMPKG_GUILD_SEARCH_ACK {
  static constexpr Word kId = GMPKG_GUILD_SEARCH_ACK;
  Int m_nResult{};  // 948: none of that name
  tagGMDT_GUILD_INFO m_oGuildInfo;
  WIRE(c(r.m_nResult) && (r.m_nResult != 0 || c(r.m_oGuildInfo)))
};

struct tagGMPKG_GUILD_LIST_REQ {
  static constexpr Word kId = GMPKG_GUILD_LIST_REQ;
  Word m_nPage{};
  WIRE(c(r.m_nPage))
};

struct tagGMPKG_GUILD_LIST_ACK {
  static constexpr Word kId = GMPKG_GUILD_LIST_ACK;
  Int m_nResult{};
  Word m_nPage{}, m_nPageCount{};
  Vec<tagGMDT_GUILD_INFO, 6> m_oVecGuilds;
  WIRE(c(r.m_nResult, r.m_nPage, r.m_nPageCount, r.m_oVecGuilds))
};

// Recommended guilds.
struct tagGMPKG_GUILD_LIST_RAN_REQ : EmptyReq<GMPKG_GUILD_LIST_RAN_REQ, 2> {};

struct tagGMPKG_GUILD_LIST_RAN_ACK {
  static constexpr Word kId = GMPKG_GUILD_LIST_RAN_ACK;
  Int m_nResult{};
  Byte m_nValue1{};
  Vec<tagGMDT_GUILD_INFO, 6> m_oVecGuilds;
  WIRE(c(r.m_nResult, r.m_nValue1, r.m_oVecGuilds))
};

struct tagGMPKG_GUILD_APPLY_REQ {
  static constexpr Word kId = GMPKG_GUILD_APPLY_REQ;
  DInt64 m_nGuild{};
  WIRE(c(r.m_nGuild))
};

struct tagGMPKG_GUILD_APPLY_ACK {
  static constexpr Word kId = GMPKG_GUILD_APPLY_ACK;
  DInt64 m_nGuild{};
  Int m_nResult{};  // 978: a member at once
  WIRE(c(r.m_nGuild, r.m_nResult))
};

struct tagGMPKG_GUILD_APPLY_NTF : NamesCandidate<GMPKG_GUILD_APPLY_NTF> {};
struct tagGMPKG_GUILD_REQ_LIST_REQ : EmptyReq<GMPKG_GUILD_REQ_LIST_REQ> {};

struct tagGMPKG_GUILD_REQ_LIST_ACK {
  static constexpr Word kId = GMPKG_GUILD_REQ_LIST_ACK;
  Int m_nResult{};
  Vec<tagGMDT_GUILD_LIST_REQ, 50> m_oVecGuildReqs;
  WIRE(c(r.m_nResult, r.m_oVecGuildReqs))
};

struct tagGMPKG_GUILD_ACCEPT_REQ : NamesCandidate<GMPKG_GUILD_ACCEPT_REQ> {};
struct tagGMPKG_GUILD_ACCEPT_ACK : ResultAck<GMPKG_GUILD_ACCEPT_ACK> {};
struct tagGMPKG_GUILD_ACCEPT_NTF : NamesGuild<GMPKG_GUILD_ACCEPT_NTF> {};
struct tagGMPKG_GUILD_REFUSE_REQ : NamesCandidate<GMPKG_GUILD_REFUSE_REQ> {};
struct tagGMPKG_GUILD_REFUSE_ACK : ResultAck<GMPKG_GUILD_REFUSE_ACK> {};
struct tagGMPKG_GUILD_REFUSE_NTF : NamesGuild<GMPKG_GUILD_REFUSE_NTF> {};

// Only players of that level may join.
struct tagGMPKG_GUILD_SETLIMIT_REQ {
  static constexpr Word kId = GMPKG_GUILD_SETLIMIT_REQ;
  Byte m_nLimitFlag{}, m_nLimitLevel{};
  WIRE(c(r.m_nLimitFlag, r.m_nLimitLevel))
};

struct tagGMPKG_GUILD_SETLIMIT_ACK {
  static constexpr Word kId = GMPKG_GUILD_SETLIMIT_ACK;
  Int m_nResult{};
  Byte m_nLimitFlag{}, m_nLimitLevel{};
  WIRE(c(r.m_nResult, r.m_nLimitFlag, r.m_nLimitLevel))
};

// What the guild is and does.
struct tagGMPKG_GUILD_INFO_REQ : EmptyReq<GMPKG_GUILD_INFO_REQ> {};

struct tagGMPKG_GUILD_INFO_ACK {
  static constexpr Word kId = GMPKG_GUILD_INFO_ACK;
  Int m_nResult{};
  tagGMDT_GUILD_INFO m_oGuildInfo;
  Dword m_nExp{};
  Str<255> m_strAnnouncement;
  WIRE(c(r.m_nResult) && (r.m_nResult != 0 || c(r.m_oGuildInfo, r.m_nExp)) && c(r.m_strAnnouncement))
};

struct tagGMPKG_GUILD_EDIT_ANNOUNCEMENT_REQ {
  static constexpr Word kId = GMPKG_GUILD_EDIT_ANNOUNCEMENT_REQ;
  Str<255> m_strAnnouncement;
  WIRE(c(r.m_strAnnouncement))
};

struct tagGMPKG_GUILD_EDIT_ANNOUNCEMENT_ACK {
  static constexpr Word kId = GMPKG_GUILD_EDIT_ANNOUNCEMENT_ACK;
  Int m_nResult{};
  Str<255> m_strAnnouncement;
  WIRE(c(r.m_nResult, r.m_strAnnouncement))
};

struct tagGMPKG_GUILD_NEWS_REQ : EmptyReq<GMPKG_GUILD_NEWS_REQ> {};

struct tagGMPKG_GUILD_NEWS_ACK {
  static constexpr Word kId = GMPKG_GUILD_NEWS_ACK;
  Vec<tagGMDT_GUILD_MSG, 20> m_oVecMsgHistory;
  Int m_nResult{};
  WIRE(c(r.m_oVecMsgHistory, r.m_nResult))
};

struct tagGMPKG_GUILD_BUBBLE_REQ : EmptyReq<GMPKG_GUILD_BUBBLE_REQ> {};

struct tagGMPKG_GUILD_BUBBLE_ACK {
  static constexpr Word kId = GMPKG_GUILD_BUBBLE_ACK;
  Int m_nResult{};
  Vec<tagGMDT_GUILD_BUBBLE, 10> m_oVecGuildBubbles;
  WIRE(c(r.m_nResult, r.m_oVecGuildBubbles))
};

struct tagGMPKG_GUILD_BUBBLE_RECEIVED_RPT : EmptyReq<GMPKG_GUILD_BUBBLE_RECEIVED_RPT> {};
struct tagGMPKG_GUILD_ENDLESS_RANKING_REQ : EmptyReq<GMPKG_GUILD_ENDLESS_RANKING_REQ> {};
struct tagGMPKG_GUILD_ENDLESS_RANKING_ACK
    : OkAck<GMPKG_GUILD_ENDLESS_RANKING_ACK, tagGMDT_GUILD_ENDLESS_RANKING_OK> {};
struct tagGMPKG_GUILD_ENDLESS_RANKING_LIKE_REQ : RoleNameReq<GMPKG_GUILD_ENDLESS_RANKING_LIKE_REQ> {};

struct tagGMPKG_GUILD_ENDLESS_RANKING_LIKE_ACK {
  static constexpr Word kId = GMPKG_GUILD_ENDLESS_RANKING_LIKE_ACK;
  Int m_nResult{};
  Word m_nLiked{};
  Byte m_nPower{};  // of the endless expedition: a like brings a point
  WIRE(c(r.m_nResult, r.m_nLiked, r.m_nPower))
};

// Its members. A promoted member is the captain's deputy.
struct tagGMPKG_GUILD_MEMBER_LIST_REQ : EmptyReq<GMPKG_GUILD_MEMBER_LIST_REQ> {};

struct tagGMPKG_GUILD_MEMBER_LIST_ACK {
  static constexpr Word kId = GMPKG_GUILD_MEMBER_LIST_ACK;
  Int m_nResult{};
  Vec<tagGMDT_GUILD_LIST_MEMBER, 99> m_oVecGuildMembers;
  WIRE(c(r.m_nResult, r.m_oVecGuildMembers))
};

struct tagGMPKG_GUILD_FIRE_REQ : NamesCandidate<GMPKG_GUILD_FIRE_REQ> {};
struct tagGMPKG_GUILD_FIRE_ACK : ResultAck<GMPKG_GUILD_FIRE_ACK> {};
struct tagGMPKG_GUILD_FIRE_NTF : NamesGuild<GMPKG_GUILD_FIRE_NTF> {};
struct tagGMPKG_GUILD_NOMINATE_REQ : NamesCandidate<GMPKG_GUILD_NOMINATE_REQ> {};
struct tagGMPKG_GUILD_NOMINATE_ACK : ResultAck<GMPKG_GUILD_NOMINATE_ACK> {};
struct tagGMPKG_GUILD_NOMINATE_NTF : NamesGuild<GMPKG_GUILD_NOMINATE_NTF> {};
struct tagGMPKG_GUILD_RELIEVE_REQ : NamesCandidate<GMPKG_GUILD_RELIEVE_REQ> {};
struct tagGMPKG_GUILD_RELIEVE_ACK : ResultAck<GMPKG_GUILD_RELIEVE_ACK> {};
struct tagGMPKG_GUILD_RELIEVE_NTF : NamesGuild<GMPKG_GUILD_RELIEVE_NTF> {};

struct tagGMPKG_GUILD_TRANSFER_CAPTAIN_REQ {
  static constexpr Word kId = GMPKG_GUILD_TRANSFER_CAPTAIN_REQ;
  Str<32> m_strRolename;
  WIRE(c(r.m_strRolename))
};

struct tagGMPKG_GUILD_TRANSFER_CAPTAIN_ACK : ResultAck<GMPKG_GUILD_TRANSFER_CAPTAIN_ACK> {};

struct tagGMPKG_GUILD_TRANSFER_CAPTAIN_NTF {
  static constexpr Word kId = GMPKG_GUILD_TRANSFER_CAPTAIN_NTF;
  Str<32> m_strOldCaptainRolename;
  WIRE(c(r.m_strOldCaptainRolename))
};

// The player claims the captaincy.
struct tagGMPKG_GUILD_GET_CAPTAIN_REQ : EmptyReq<GMPKG_GUILD_GET_CAPTAIN_REQ> {};
struct tagGMPKG_GUILD_GET_CAPTAIN_ACK : ResultAck<GMPKG_GUILD_GET_CAPTAIN_ACK> {};
struct tagGMPKG_GUILD_QUIT_REQ : EmptyReq<GMPKG_GUILD_QUIT_REQ> {};

struct tagGMPKG_GUILD_QUIT_ACK {
  static constexpr Word kId = GMPKG_GUILD_QUIT_ACK;
  Str<32> m_strGuildName;
  Int m_nResult{};
  Dword m_nValue1{};
  WIRE(c(r.m_strGuildName, r.m_nResult) && (r.m_nResult != 0 || c(r.m_nValue1)))
};

struct tagGMPKG_GUILD_DISMISS_REQ : EmptyReq<GMPKG_GUILD_DISMISS_REQ> {};

struct tagGMPKG_GUILD_DISMISS_ACK {
  static constexpr Word kId = GMPKG_GUILD_DISMISS_ACK;
  Str<32> m_strGuildName;
  Int m_nResult{};
  WIRE(c(r.m_strGuildName, r.m_nResult))
};

// Contributions, and what they buy.
struct tagGMPKG_GUILD_CONTRIBUTE_REQ {
  static constexpr Word kId = GMPKG_GUILD_CONTRIBUTE_REQ;
  Word m_nItem{};
  WIRE(c(r.m_nItem))
};

struct tagGMPKG_GUILD_CONTRIBUTE_ACK {
  static constexpr Word kId = GMPKG_GUILD_CONTRIBUTE_ACK;
  Int m_nResult{}, m_nContribution{}, m_nTotalContribution{};
  WIRE(c(r.m_nResult, r.m_nContribution, r.m_nTotalContribution))
};

// The week's contribution starts again at 0.
struct tagGMPKG_GUILD_MEMBER_WEEKLY_REFRESH_NTF {
  static constexpr Word kId = GMPKG_GUILD_MEMBER_WEEKLY_REFRESH_NTF;
  Byte m_nUnused{};
  WIRE(c(r.m_nUnused))
};

struct tagGMPKG_GUILD_ACTIVE_MEDAL_REQ {
  static constexpr Word kId = GMPKG_GUILD_ACTIVE_MEDAL_REQ;
  Word m_nMedal{};
  WIRE(c(r.m_nMedal))
};

struct tagGMPKG_GUILD_ACTIVE_MEDAL_ACK : OkAck<GMPKG_GUILD_ACTIVE_MEDAL_ACK, tagGMDT_GUILD_ACTIVE_MEDAL_OK> {
};

struct tagGMPKG_GUILD_UPGRADE_MEDAL_REQ {
  static constexpr Word kId = GMPKG_GUILD_UPGRADE_MEDAL_REQ;
  Word m_nMedal{};
  WIRE(c(r.m_nMedal))
};

struct tagGMPKG_GUILD_UPGRADE_MEDAL_ACK
    : OkAck<GMPKG_GUILD_UPGRADE_MEDAL_ACK, tagGMDT_GUILD_UPGRADE_MEDAL_OK> {};

// The red packet.
struct tagGMPKG_GUILD_LUCKY_DRAW_REQ : EmptyReq<GMPKG_GUILD_LUCKY_DRAW_REQ> {};

struct tagGMPKG_GUILD_LUCKY_DRAW_ACK {
  static constexpr Word kId = GMPKG_GUILD_LUCKY_DRAW_ACK;
  Int m_nResult{};
  Byte m_nRedPacketDrawn{};
  Int m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 10> m_oVecShowItems;
  WIRE(c(r.m_nResult, r.m_nRedPacketDrawn, r.m_nDiamond, r.m_oItemChange, r.m_oVecShowItems))
};
