#include "model/guild_data.h"

#include <algorithm>
#include <map>
#include <tuple>

#include "base/text.h"
#include "model/player.h"
#include "net/notification.h"
#include "tables/base_tables.h"
#include "tables/guild_tables.h"

using tables::firstOf;

static CGMGuildBag& ownBag() { return CGMPlayer::GetInstance()->m_oGuildBag; }

bool GuildData::Init() {
  std::map<Word, ActiveType> states;
  for (const auto& row : g_oTblGuildHonor.Rows()) states[row.ID] = ActiveType(row.OpenType);
  for (const tagGMDT_GUILD_MEDAL& medal : ownBag().m_oVecGuildMedals) states[medal.m_nMedal] = kOwned;
  for (const auto& [medal, state] : states) m_oVecMedalActive.push_back({medal, state});
  return true;
}

// --- The guild ---

void GuildData::setGuildExp(Dword exp) {
  m_nGuildExp = exp;
  m_bGuildMainDirty = true;
}
void GuildData::setGuildAnnouncement(const std::string& text) {
  m_strGuildAnnouncement = text;
  m_bGuildMainDirty = true;
}
void GuildData::setGuildNews(const std::vector<tagGMDT_GUILD_MSG>& news) {
  m_oVecGuildNews = news;
  m_bGuildNewsDirty = true;
}
void GuildData::setGuildReqList(const std::vector<tagGMDT_GUILD_LIST_REQ>& applications) {
  m_oVecGuildReq = applications;
  m_bGuildAuditDirty = true;
}
void GuildData::setSearchList(std::vector<tagGMDT_GUILD_INFO> list, bool) {
  m_oVecSearch.swap(list);
  m_bGuildSearchDirty = true;
}

void GuildData::setGuildMemberList(const std::vector<tagGMDT_GUILD_LIST_MEMBER>& members) {
  m_oVecGuildMember = members;
  std::ranges::stable_sort(m_oVecGuildMember, {}, [](const tagGMDT_GUILD_LIST_MEMBER& member) {
    return std::tuple(-member.m_nOnlineFlag, member.m_nPosition, -int64_t{member.m_nWeekContribution},
                      -member.m_nLevel);
  });
  m_bGuildMainDirty = true;
}

void GuildData::setGuildInfo(const tagGMDT_GUILD_INFO& info) {
  m_oGuildInfo = info;
  m_bGuildMainDirty = m_bGuildRankWndDirty = true;
  if (!m_bIsInGuild) KXNotification::GetInstance()->PostNotification("NC_GUILD_JOINED");
  m_bIsInGuild = true;
}

void GuildData::TriggerAcceptNotify() {
  RequestGuildInfo();
  ownBag().m_nState = 1;
  ownBag().m_nPosition = kMember;
}

void GuildData::TriggerTansferNotify(bool ownCaptaincy) {
  for (tagGMDT_GUILD_LIST_MEMBER& member : m_oVecGuildMember) {
    if (member.m_nPosition == kCaptain) member.m_nPosition = kMember;
    if (ownCaptaincy && member.m_strRoleName == CGMPlayer::GetInstance()->m_strRoleName) {
      member.m_nPosition = kCaptain;
    }
  }
}

// --- Medals ---

GuildData::STC_MEDAL_ACTIVE* GuildData::GetMedalActTypeByID(Word medal) {
  return firstOf(m_oVecMedalActive, &STC_MEDAL_ACTIVE::m_nMedal, medal);
}

void GuildData::UpdateAllActiveType() {
  for (STC_MEDAL_ACTIVE& medal : m_oVecMedalActive) {
    if (firstOf(ownBag().m_oVecGuildMedals, &tagGMDT_GUILD_MEDAL::m_nMedal, medal.m_nMedal))
      medal.m_eState = kOwned;  // also if the answer to its activation was lost
    const auto* const row = g_oTblGuildHonor.Get(medal.m_nMedal);
    if (!row) continue;
    const bool opens =
        medal.m_eState == kOpensAtOnce ||
        (medal.m_eState == kOpensByLevel && row->Ucat1 <= CGMPlayer::GetInstance()->m_nLevel) ||
        (medal.m_eState == kOpensByContribution && row->Ucat1 <= ownBag().m_nTotalContribution);
    if (opens) medal.m_eState = kReady;
  }
  std::ranges::stable_sort(m_oVecMedalActive, {}, &STC_MEDAL_ACTIVE::m_eState);
}

// Looks no further than to the first medal that the tables don't know.
bool GuildData::GetMetalRPState() const {
  const CGMGuildBag& bag = ownBag();
  for (const auto& [medal, state] : m_oVecMedalActive) {
    const auto* const owned = firstOf(bag.m_oVecGuildMedals, &tagGMDT_GUILD_MEDAL::m_nMedal, medal);
    const Word level = owned ? owned->m_nLevel : Word(0);
    const auto* const row = g_oTblGuildHonorLevel.Get(medal, std::max<Word>(level, 1));
    if (!g_oTblGuildHonor.Get(medal) || !row) return false;
    const bool open = state == kOwned || state == kReady;
    if (open && g_oTblGuildHonorLevel.Get(medal, Word(level + 1)) &&
        int(row->Contribution) <= bag.m_nContribution) {
      return true;
    }
  }
  return false;
}

// --- The guild boss, and the red points ---

bool GuildData::CheckGuildBossAllowTime() const {
  const Dword time = CGMPlayer::GetInstance()->GetCurServerTime() + 8 * 3600;
  const int second = int(time % 86400);
  return GetParamInt32(162) <= second && second < GetParamInt32(163);
}

int GuildData::getRewardItemStatus(Byte tier) const {
  if (tier > m_oGuildBossBag.m_nBestReward) return 1;
  return CBitFlag(m_oGuildBossBag.m_oVecRewardDraw).IsSet(Word(tier - 1)) ? 2 : 0;
}

bool GuildData::CheckRewardRedPointWithGuildBossBagData() const {
  return std::ranges::any_of(g_oTblGuildBossReward.Rows(),
                             [this](const auto& row) { return getRewardItemStatus(row.ID) == 0; });
}

// Between two bosses only the server knows.
bool GuildData::HasBossReward() const {
  if (m_oGuildBossBag.m_nBoss) return CheckRewardRedPointWithGuildBossBagData();
  return CGMPlayer::GetInstance()->m_oStatFlags.m_nFlag[tagGMDT_STAT_FLAGS::kGuildReward] != 0;
}

bool GuildData::CheckRewardRedPoint() const { return CheckSystemOpen(kSystemGuild) && HasBossReward(); }

bool GuildData::HasRedPoint() const {
  if (ownBag().m_nState != 1) return false;
  if (ownBag().m_nRedPacketDrawn == 0) return true;
  const bool challenge = CGMPlayer::GetInstance()->m_oStatFlags.m_nFlag[tagGMDT_STAT_FLAGS::kGuild] != 0;
  return (challenge && CheckGuildBossAllowTime()) || HasBossReward();
}
