#include "features/arena/cross_arena_data.h"

#include <algorithm>
#include <chrono>
#include <cstdlib>

#include "engine/clock.h"
#include "features/arena/arena_data.h"
#include "features/common/countdown.h"
#include "features/common/shortcuts.h"
#include "model/login_data.h"
#include "net/packets/cross_arena.h"
#include "tables/base_tables.h"
#include "tables/shop_tables.h"

namespace {
enum Param : Word { kFreeChallenges = 330, kFirstStartDay = 335, kSecondStartDay = 336, kTicketPrices = 337 };

Dword now() { return player().GetCurServerTime(); }
}  // namespace

bool CrossArenaData::Init() {
  Listen(this, "NETWORK_RECONNECT", &CrossArenaData::Connect);
  // Not in the page, which the player may have left by then.
  Listen(this, "NC_CROSSARENA_CHALLENGE_ACK", &CrossArenaData::StartBattle);
  return true;
}

void CrossArenaData::Connect(const Notice&) {
  if (const auto handler = m_fnReConnectHandler) handler();  // a copy: it may replace itself
}

// --- Requests ---

void CrossArenaData::RequestBag(bool force, std::function<void(void*)> onData) {
  if (force || !m_bBagLoaded) {
    Send(tagGMPKG_CROSS_ARENA_OPEN_REQ{});
  } else if (onData) {
    onData(&m_oBag);
  } else {
    Post("NC_CROSSARENA_DATA_NTF", m_oBag);
  }
}

void CrossArenaData::RequestRefresh() { Send(tagGMPKG_CROSS_ARENA_REFRESH_REQ{}); }
void CrossArenaData::RequestRank() { Send(tagGMPKG_CROSS_ARENA_RANK_TOP_LIST_REQ{}); }
void CrossArenaData::RequestLike(Dword server, DInt64 role) {
  Send(tagGMPKG_CROSS_ARENA_LIKE_REQ{server, role});
}
void CrossArenaData::RequestFastChallenge() { Send(tagGMPKG_CROSS_ARENA_YJ_CHALLENGE_REQ{}); }

void CrossArenaData::RequestChallenge(Dword server, Dword rank) {
  Send(tagGMPKG_CROSS_ARENA_CHALLENGE_REQ{server, rank});
}

void CrossArenaData::RequestBuyChallengeTicket(Word count) {
  Send(tagGMPKG_CROSS_ARENA_CHALLENGE_COUNT_BUY_REQ{count});
}

// --- Answers ---

void CrossArenaData::Mirror() const {
  tagGMDT_CROSS_ARENA_BAG& summary = player().m_oCrossArenaBag;
  summary.m_nPoint = m_oBag.m_nPoint;
  summary.m_nUsed = m_oBag.m_nUsed;
  summary.m_nBought = m_oBag.m_nBought;
}

void CrossArenaData::TakeBag(const tagGMDT_CROSS_ARENA_OPEN_OK& bag) {
  m_oBag = bag;
  std::ranges::stable_sort(m_oBag.m_oVecArenaList, {}, &tagGMDT_CROSS_ARENA_MEMBER::m_nRank);
  Mirror();
  player().m_oCrossArenaBag.m_nBestRank = bag.m_nBestRank;
  Post("NC_CROSSARENA_DATA_NTF", m_oBag);
}

void CrossArenaData::SetBag(const tagGMPKG_CROSS_ARENA_OPEN_ACK& answer) {
  m_bBagLoaded = true;
  m_bOpen = answer.m_nOpenFlag == 1;
  m_nStartTime = answer.m_nStartTime;
  m_nEndTime = answer.m_nEndTime;
  TakeBag(answer.m_oOk);
}

void CrossArenaData::SetRefresh(const tagGMPKG_CROSS_ARENA_REFRESH_ACK& answer) { TakeBag(answer.m_oOk); }

void CrossArenaData::SetRank(const tagGMPKG_CROSS_ARENA_RANK_TOP_LIST_ACK& answer) {
  m_oTopList = answer.m_oOk;
  player().m_oCrossArenaBag.m_nLiked = m_oTopList.m_nLiked;
  Post("NC_CROSSARENA_RANK_DATA_ACK", m_oTopList);
}

void CrossArenaData::SetLike(tagGMPKG_CROSS_ARENA_LIKE_ACK& answer) {
  player().m_oCrossArenaBag.m_nLiked = answer.m_oOk.m_nLiked;
  Post("NC_CROSSARENA_LIKE_ACK", answer.m_oOk);
}

void CrossArenaData::SetChallenge(tagGMPKG_CROSS_ARENA_CHALLENGE_ACK& answer) {
  const tagGMDT_CROSS_ARENA_CHALLENGE_OK& fight = answer.m_oOk;
  m_bBagLoaded = false;
  m_nPointReward = Int(int64_t{fight.m_nPoint} - m_oBag.m_nPoint - fight.m_nBonusPoint);
  m_bBreachGift = fight.m_nBonusPoint > 0;
  m_nOldRank = fight.m_nOldRank;
  m_nNewRank = fight.m_nRank;
  m_oBag.m_nPoint = fight.m_nPoint;
  m_oBag.m_nUsed = fight.m_nUsed;
  m_oBag.m_nBought = fight.m_nBought;
  Mirror();
  Post("NC_CROSSARENA_CHALLENGE_ACK", answer);
}

void CrossArenaData::StartBattle(const tagGMPKG_CROSS_ARENA_CHALLENGE_ACK& answer) {
  const tagGMDT_CROSS_ARENA_CHALLENGE_OK& fight = answer.m_oOk;
  StartArenaBattle(
      {fight.m_oOpponent, true, fight.m_nOutcome == 1, m_nPointReward, fight.m_nOldRank, fight.m_nRank});
  if (HasCrossArenaBreachGift()) SetPointReward(fight.m_nBonusPoint);  // told after the battle
}

void CrossArenaData::SetFastChallenge(const tagGMPKG_CROSS_ARENA_YJ_CHALLENGE_ACK& answer) {
  m_nPointReward = Int(int64_t{answer.m_nPoint} - m_oBag.m_nPoint);
  m_oBag.m_nPoint = answer.m_nPoint;
  m_oBag.m_nUsed = answer.m_nUsed;
  Mirror();
  Post("NC_CROSSARENA_FAST_CHALLENGE_ACK", m_nPointReward);
}

void CrossArenaData::SetChallengeTicket(const tagGMPKG_CROSS_ARENA_CHALLENGE_COUNT_BUY_ACK& answer) {
  Take(answer);
  player().m_oCrossArenaBag.m_nBought = m_oBag.m_nBought = answer.m_nBought;
  Post("NC_CROSSARENA_BUY_CHALLENGE_TICKET_ACK", m_oBag.m_nBought);
}

void CrossArenaData::SetPoint(const tagGMPKG_CROSS_ARENA_POINTS_CHANGE_NTF& notice) {
  player().m_oCrossArenaBag.m_nPoint = m_oBag.m_nPoint = notice.m_nPoint;
  Post("NC_CROSSARENA_POINT_CHANGE_NTF", m_oBag.m_nPoint);
}

// --- The season ---

// Two begin in each month, at five in the morning.
static Dword nextSeasonStart() {
  using namespace std::chrono;
  const year_month_day today{floor<days>(sys_seconds{seconds{now()}})};
  const int day = int(unsigned(today.day()));
  const int first = int(GetParamDouble(kFirstStartDay)), second = int(GetParamDouble(kSecondStartDay));
  const year_month month = today.year() / today.month() + months{day >= second ? 1 : 0};
  const sys_days date = sys_days{month / 1} + days{(first < day && day < second ? second : first) - 1};
  const int64_t local = sys_seconds{date + hours{5}}.time_since_epoch().count();
  return Dword(local - engine::clock().zoneSeconds(local));
}

bool CrossArenaData::NeedUpdateCrossArenaBag() const {
  return m_bOpen != (m_nStartTime <= now() && now() <= m_nEndTime);
}

Dword CrossArenaData::GetCrossArenaStartTime() const {
  return !m_bOpen && m_nStartTime <= now() && now() > m_nEndTime ? nextSeasonStart() : m_nStartTime;
}

std::string CrossArenaData::GetCrossArenaOpenTime() const {
  constexpr uint32_t kBeginsIn = 70015, kEndsIn = 70016;
  const Dword time = m_bOpen ? m_nEndTime : GetCrossArenaStartTime();
  if (!m_bOpen && now() > m_nEndTime && time < now()) return {};
  const TimeSpan left(SecondsUntil(time));
  return GetStr(m_bOpen ? kEndsIn : kBeginsIn, left.days, left.hours, left.minutes);
}

bool CrossArenaData::HasCrossArenaRedPoint() const {
  return m_bOpen && player().m_oStatFlags.m_nFlag[tagGMDT_STAT_FLAGS::kCrossArena] != 0;
}

// --- Challenges ---

int CrossArenaData::GetFreeChallenges() const {
  return std::max(0, int(GetParamDouble(kFreeChallenges)) - m_oBag.m_nUsed);
}

int CrossArenaData::GetTicketsForSale() const {
  return std::max(0, int(RefreshSteps(Word(GetParamDouble(kTicketPrices)))) - m_oBag.m_nBought);
}

const tagSTblItemCount* CrossArenaData::GetNextTicketCost() const {
  const auto* const row = g_oTblRefresh.Get(Word(GetParamDouble(kTicketPrices)), m_oBag.m_nBought);
  return GetTicketsForSale() > 0 && row && !row->Cost1.empty() ? &row->Cost1.front() : nullptr;
}

int CrossArenaData::GetTicketPrice(Dword count) const {
  Dword price = 0;
  for (Dword i = 0; i < count; ++i) {
    const auto* const row =
        g_oTblRefresh.Get(Word(GetParamDouble(kTicketPrices)), Word(m_oBag.m_nBought + i));
    if (!row) continue;
    for (const tagSTblItemCount& cost : row->Cost1) price += cost.Count;
  }
  return int(price);
}

bool IsOwnEntry(const tagGMDT_CROSS_MEMBER& entry) {
  return entry.m_nRole == player().m_nRole && entry.m_strRoleName == player().m_strRoleName &&
         entry.m_nServer == std::strtoul(LoginData::GetInstance()->getSelectServerID().c_str(), nullptr, 10);
}
