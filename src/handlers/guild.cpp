// The guild and its boss.
#include "net/packets/guild.h"
#include "dialogs/pop_data.h"
#include "features/endless/endless_battle_data.h"
#include "handlers/verbs.h"
#include "model/guild_data.h"
#include "net/net_ctrl.h"
#include "net/packets/guild_boss.h"

static GuildData& guild() { return *GuildData::GetInstance(); }
static CGMGuildBag& membership() { return player().m_oGuildBag; }

constexpr Byte kJoined = 1, kLeft = 2;  // the membership's states

// --- Finding and joining ---

static void ShowFound(std::vector<tagGMDT_GUILD_INFO> guilds, int page = 1, int pages = 1) {
  guild().setCurSearchPage(page);
  guild().setMaxSearchPage(pages);
  guild().setSearchList(std::move(guilds), true);
}

static void ProcGMPKG_GUILD_SEARCH_ACK(const tagGMPKG_GUILD_SEARCH_ACK& r) {
  constexpr Int kNoneFound = 948;
  if (r.m_nResult == kNoneFound) return ShowFound({});
  if (Accepted(r)) ShowFound({r.m_oGuildInfo});
}

static void ProcGMPKG_GUILD_APPLY_ACK(const tagGMPKG_GUILD_APPLY_ACK& r) {
  constexpr Int kMemberAtOnce = 978;
  if (r.m_nResult != kMemberAtOnce) {
    Accepted(r);  // then the application waits
    return;
  }
  guild().RequestGuildInfo();
  membership().m_nState = kJoined;
  membership().m_nPosition = GuildData::kMember;
  guild().setGuildSearchDirty(true);
}

static void ProcGMPKG_GUILD_SETLIMIT_ACK(const tagGMPKG_GUILD_SETLIMIT_ACK& r) {
  if (Accepted(r)) {
    guild().m_oGuildInfo.m_nLimitFlag = r.m_nLimitFlag;
    guild().m_oGuildInfo.m_nLimitLevel = r.m_nLimitLevel;
  }
  guild().setGuildAuditDirty(true);  // also puts a refused switch back
}

// --- Posts ---

static void SetPosition(GuildData::EGuildRole position) {
  membership().m_nPosition = position;
  guild().setGuildSearchDirty(true);
  guild().setGuildMainDirty(true);
}

static void PassCaptaincy(bool own) {
  membership().m_nPosition = own ? GuildData::kCaptain : GuildData::kMember;
  guild().TriggerTansferNotify(own);
  guild().setGuildMainDirty(true);
}

static void Leave() {
  guild().setIsInGuild(false);
  membership().m_nState = kLeft;
  guild().setGuildMainDirty(true);
  if (auto* const wnd = IsHome() ? FindWnd(kDialogGuild) : nullptr) wnd->UpdateWnd();
}

// --- Medals ---

static void PayMedal(const auto& r) {
  membership().m_nContribution = r.m_oOk.m_nContribution;
  Take(r);
}

static void ProcGMPKG_GUILD_ACTIVE_MEDAL_ACK(const tagGMPKG_GUILD_ACTIVE_MEDAL_ACK& r) {
  if (!Accepted(r)) return;
  membership().m_oVecGuildMedals.push_back({r.m_oOk.m_nMedal, r.m_oOk.m_nLevel});
  if (auto* const medal = guild().GetMedalActTypeByID(r.m_oOk.m_nMedal)) medal->m_eState = GuildData::kOwned;
  PayMedal(r);
}

static void ProcGMPKG_GUILD_UPGRADE_MEDAL_ACK(const tagGMPKG_GUILD_UPGRADE_MEDAL_ACK& r) {
  if (!Accepted(r)) return;
  auto* const medal =
      tables::firstOf(membership().m_oVecGuildMedals, &tagGMDT_GUILD_MEDAL::m_nMedal, r.m_oOk.m_nMedal);
  if (medal) medal->m_nLevel = r.m_oOk.m_nLevel;
  PayMedal(r);
}

// --- The boss ---

static void ProcGMPKG_GUILD_BOSS_PLAYER_RANK_ACK(const tagGMPKG_GUILD_BOSS_PLAYER_RANK_ACK& r) {
  if (!Accepted(r)) return;
  guild().m_oVecBossPlayerRank = r.m_oOk.m_oVecMembers;
  guild().m_nBossOwnPlayerRank = r.m_oOk.m_nRank;
  guild().m_nBossOwnDamage = r.m_oOk.m_nDamage;
}

static void ProcGMPKG_GUILD_BOSS_GUILD_RANK_ACK(const tagGMPKG_GUILD_BOSS_GUILD_RANK_ACK& r) {
  if (!Accepted(r)) return;
  guild().m_oVecBossGuildRank = r.m_oOk.m_oVecGuilds;
  guild().m_oBossOwnGuild = r.m_oOk.m_oOwn;
  guild().m_nBossOwnGuildRank = r.m_oOk.m_nRank;
  guild().m_oGuildBossBag.m_nGuildDamage = r.m_oOk.m_oOwn.m_nDamage;
}

std::span<const PacketHandler> guildHandlers() {
  static constexpr PacketHandler rows[] = {
      On([](tagGMPKG_GUILD_CREATE_ACK& r) {
        if (!Accepted(r)) return;
        membership().m_nGuild = r.m_nGuild;
        membership().m_nState = kJoined;
        membership().m_nPosition = GuildData::kCaptain;
      }),
      On([](tagGMPKG_GUILD_SEARCH_ACK& r) { ProcGMPKG_GUILD_SEARCH_ACK(r); }),
      On([](tagGMPKG_GUILD_APPLY_ACK& r) { ProcGMPKG_GUILD_APPLY_ACK(r); }),
      OnlyRefusals<tagGMPKG_GUILD_EDIT_ANNOUNCEMENT_ACK>,
      On([](tagGMPKG_GUILD_ACCEPT_ACK& r) {
        if (Accepted(r)) guild().RequestGuildReqList();
      }),
      On([](tagGMPKG_GUILD_ACCEPT_NTF&) { AskAlsoInBattle([] { guild().TriggerAcceptNotify(); }); }),
      On([](tagGMPKG_GUILD_REFUSE_ACK& r) {
        if (Accepted(r)) guild().RequestGuildReqList();
      }),
      On([](tagGMPKG_GUILD_SETLIMIT_ACK& r) { ProcGMPKG_GUILD_SETLIMIT_ACK(r); }),
      On([](tagGMPKG_GUILD_CONTRIBUTE_ACK& r) {
        if (Accepted(r)) {
          guild().RequestGuildInfo();
          membership().m_nContribution = r.m_nContribution;
          membership().m_nTotalContribution = r.m_nTotalContribution;
        }
        Post("NC_GUILD_CONTRIBUTE", r);
      }),
      On([](tagGMPKG_GUILD_FIRE_ACK& r) {
        if (Accepted(r)) guild().RequestGuildMember();
      }),
      On([](tagGMPKG_GUILD_FIRE_NTF&) {
        SetPosition(GuildData::kNoRole);
        Leave();
      }),
      On([](tagGMPKG_GUILD_NOMINATE_ACK& r) {
        if (Accepted(r)) guild().RequestGuildMember();
      }),
      On([](tagGMPKG_GUILD_NOMINATE_NTF& r) {
        if (!r.m_strGuildName.empty()) SetPosition(GuildData::kOfficer);
      }),
      On([](tagGMPKG_GUILD_RELIEVE_ACK& r) {
        if (Accepted(r)) guild().RequestGuildMember();
      }),
      On([](tagGMPKG_GUILD_RELIEVE_NTF& r) {
        if (!r.m_strGuildName.empty()) SetPosition(GuildData::kMember);
      }),
      On([](tagGMPKG_GUILD_DISMISS_ACK& r) {
        if (Accepted(r)) Leave();
      }),
      On([](tagGMPKG_GUILD_NEWS_ACK& r) {
        if (Accepted(r)) guild().setGuildNews(r.m_oVecMsgHistory);
      }),
      On([](tagGMPKG_GUILD_ACTIVE_MEDAL_ACK& r) { ProcGMPKG_GUILD_ACTIVE_MEDAL_ACK(r); }),
      On([](tagGMPKG_GUILD_UPGRADE_MEDAL_ACK& r) { ProcGMPKG_GUILD_UPGRADE_MEDAL_ACK(r); }),
      On([](tagGMPKG_GUILD_INFO_ACK& r) {
        if (!Accepted(r)) return;
        guild().setGuildExp(r.m_nExp);
        guild().setGuildAnnouncement(r.m_strAnnouncement);
        guild().setGuildInfo(r.m_oGuildInfo);
      }),
      On([](tagGMPKG_GUILD_REQ_LIST_ACK& r) {
        if (Accepted(r)) guild().setGuildReqList(r.m_oVecGuildReqs);
      }),
      On([](tagGMPKG_GUILD_MEMBER_LIST_ACK& r) {
        if (Accepted(r)) guild().setGuildMemberList(r.m_oVecGuildMembers);
      }),
      On([](tagGMPKG_GUILD_MEMBER_WEEKLY_REFRESH_NTF&) { membership().m_nWeekContribution = 0; }),
      On([](tagGMPKG_GUILD_QUIT_ACK& r) {
        if (Accepted(r)) Leave();
      }),
      On([](tagGMPKG_GUILD_BUBBLE_ACK& r) {
        if (r.m_nResult != 0) return;  // nobody asked for them
        PopData::GetInstance()->UpdateGuildPopData(r.m_oVecGuildBubbles);
        NetCtrl::GetInstance()->Send(tagGMPKG_GUILD_BUBBLE_RECEIVED_RPT{});
      }),
      On([](tagGMPKG_GUILD_ENDLESS_RANKING_LIKE_ACK& r) {  // a like given brings a power point
        if (!Accepted(r)) return;
        EndlessBattleData::GetInstence()->m_oBag.m_nPower = r.m_nPower;
        membership().m_nLiked = r.m_nLiked;
      }),
      On([](tagGMPKG_GUILD_LIST_RAN_ACK& r) {
        if (Accepted(r)) ShowFound(r.m_oVecGuilds);
      }),
      On([](tagGMPKG_GUILD_LUCKY_DRAW_ACK& r) {
        if (!Accepted(r)) return;
        Take(r);
        membership().m_nRedPacketDrawn = r.m_nRedPacketDrawn;
        Post("NC_GUILD_RED_POCKET_UPDATE");
      }),
      On([](tagGMPKG_GUILD_TRANSFER_CAPTAIN_ACK& r) {
        if (Accepted(r)) PassCaptaincy(false);
      }),
      On([](tagGMPKG_GUILD_TRANSFER_CAPTAIN_NTF&) { PassCaptaincy(true); }),
      On([](tagGMPKG_GUILD_GET_CAPTAIN_ACK& r) {
        if (Accepted(r)) PassCaptaincy(true);
      }),
      On([](tagGMPKG_GUILD_LIST_ACK& r) {
        if (Accepted(r)) ShowFound(r.m_oVecGuilds, r.m_nPage, r.m_nPageCount);
      }),

      On([](tagGMPKG_GUILD_BOSS_BAG_ACK& r) {
        if (Accepted(r)) {
          guild().m_oGuildBossBag = r.m_oGuildBossBag;
          guild().setGuildBossDirty(true);
        }
      }),
      On([](tagGMPKG_GUILD_BOSS_CHANLLEGE_ACK& r) {
        if (!Accepted(r)) return;
        Take(r);
        guild().m_oGuildBossBag = r.m_oOk.m_oGuildBossBag;
      }),
      TakesAndPosts<tagGMPKG_GUILD_BOSS_GET_REWARD_ACK, "NC_GUILD_BOSS_REWARD">,
      On([](tagGMPKG_GUILD_BOSS_PLAYER_RANK_ACK& r) { ProcGMPKG_GUILD_BOSS_PLAYER_RANK_ACK(r); }),
      On([](tagGMPKG_GUILD_BOSS_GUILD_RANK_ACK& r) { ProcGMPKG_GUILD_BOSS_GUILD_RANK_ACK(r); }),
      OnlyRefusals<tagGMPKG_GUILD_BOSS_BUY_ACK>,
  };
  return rows;
}
