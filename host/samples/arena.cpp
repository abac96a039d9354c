// Both arenas. The player beats whoever is weaker, and takes the better rank.
#include <memory>
#include <utility>

#include "features/arena/cross_arena_data.h"
#include "host/samples/grants.h"
#include "host/samples/pilots.h"
#include "net/packets/arena.h"
#include "net/packets/cross_arena.h"
#include "tables/base_tables.h"
#include "tables/rival_tables.h"

namespace {
constexpr Word kDailyFights = 20, kFreeFights = 5, kDailyLikes = 5, kArenaTicket = 213;

struct Standing {
  ModeMoney money;
  Dword rank = 9;
  Word used = 0, won = 0, bought = 0, liked = 0;
  Dword refreshed = 0;
  Byte rewardTaken = 0;

  Int points() const { return SampleServer::Get().Held(money); }

  SamplePilot at(Dword place) const {
    SamplePilot pilot(int(place + SamplePilot::kCount - 1) % SamplePilot::kCount);
    const CGMPlayer& self = player();
    if (place == rank) {
      pilot.role = self.m_nRole;
      pilot.name = self.m_strRoleName;
      pilot.level = self.m_nLevel;
    }
    return pilot;
  }

  void tell(auto& ok) const {
    ok.m_nRank = rank;
    ok.m_nPoint = points();
    ok.m_nUsed = used;
    if constexpr (requires { ok.m_nWon; }) ok.m_nWon = won, ok.m_nLost = used - won;
    if constexpr (requires { ok.m_nBought; }) {
      ok.m_nBought = bought;
    } else {
      ok.m_nLimit = kDailyFights;
      ok.m_nFreeLeft = used < kFreeFights ? kFreeFights - used : 0;
    }
  }

  // Tells the new total, and returns what the caller has to add.
  SampleItems fight(Dword place, auto& ok) {
    const bool wins = at(place).combat < 150'000;
    const int gained = wins ? 20 : 10;
    if constexpr (requires { ok.m_oOpponent; }) at(place).Into(ok.m_oOpponent);
    ok.m_nOldRank = rank;
    ok.m_nOutcome = wins;
    if (wins) rank = std::min(rank, place);
    won += wins;
    ++used;
    tell(ok);
    ok.m_nPoint += gained;
    return {{money, gained}};
  }

  void list(auto& members) const {
    for (Dword place = 1; place <= SamplePilot::kCount; ++place) at(place).AddTo(members).m_nRank = place;
  }
  void listAcross(auto& members, Dword first, Dword last) const {
    for (Dword place = first; place <= last; ++place) {
      tagGMDT_CROSS_ARENA_MEMBER& member = members.emplace_back();
      member.m_nRank = place;
      member.m_nLikes = 90 / place;
      at(place).Into(member.m_oPlayer).m_nServer = 10001 + place % 3;
      member.m_oPlayer.m_strServerName = "S" + std::to_string(1 + place % 3);
    }
  }
  // Five of the others, at first the nearest; a refresh brings the next ones.
  void openAcross(tagGMDT_CROSS_ARENA_OPEN_OK& ok) const {
    constexpr Dword kShown = 5, kOthers = SamplePilot::kCount - 1;
    tell(ok);
    ok.m_nBestRank = rank;
    for (Dword i = 0; i < kShown; ++i) {
      const Dword other = (rank + kOthers - kShown + kShown * refreshed + i) % kOthers + 1;
      const Dword place = other + (other >= rank);
      listAcross(ok.m_oVecArenaList, place, place);
    }
  }
};

void addReports(auto& reports) {
  for (int i = 0; i < 4; ++i) {
    auto& report = SamplePilot(5 + i).AddTo(reports);
    report.m_nOutcome = i % 2;
    report.m_nKind = i % 2 ? 1 : 2;
    report.m_nTime = HoursAgo(30 - 9 * i);
    report.m_nRank = i % 2 ? 9 : 12;
    report.m_nOldRank = i % 2 ? 12 : 9;
    if constexpr (requires { report.m_strServerName; }) report.m_strServerName = "S2";
  }
}

void ownServer(SampleServer& server) {
  const auto own = std::make_shared<Standing>(Standing{kArenaPoints});
  const auto ticket = [own] {
    return own->used < kFreeFights ? SampleItems() : SampleItems{{kArenaTicket, 1}};
  };
  server.account.m_oArenaBag.m_nFreeLeft = kFreeFights;
  server.Give(kArenaTicket, 8);
  server.Charge([ticket](const tagGMPKG_ARENA_CHALLENGE_REQ&) { return ticket(); });
  server.Charge([ticket](const tagGMPKG_ARENA_SAODANG_REQ&) { return ticket(); });
  server.On([own](const tagGMPKG_ARENA_OPEN_REQ&, tagGMPKG_ARENA_OPEN_ACK& answer) {
    own->tell(answer.m_oOk);
    own->list(answer.m_oOk.m_oVecArenaList);
    answer.m_oOk.m_oVecRankingHistories = {12, 40};
    answer.m_oOk.m_oVecDayRewardGetFlags = {own->rewardTaken, 1};
  });
  server.On([own](const tagGMPKG_ARENA_CHALLENGE_REQ& request, tagGMPKG_ARENA_CHALLENGE_ACK& answer) {
    CountTask(kDuelTask);
    Gain(own->fight(request.m_nRank, answer.m_oOk));
  });
  server.On([own](const tagGMPKG_ARENA_SAODANG_REQ& request, tagGMPKG_ARENA_SAODANG_ACK& answer) {
    if (own->used >= kDailyFights) return Refuse(answer);
    tagGMDT_ARENA_CHALLENGE_OK fight;
    Gain(own->fight(request.m_nRank, fight));
    answer.m_oOk.m_nPoint = fight.m_nPoint;
  });
  server.On([own](const tagGMPKG_ARENA_RANK_TOP_LIST_REQ&, tagGMPKG_ARENA_RANK_TOP_LIST_ACK& answer) {
    answer.m_oOk = {own->rank, own->points(), 17, own->liked, kDailyLikes, {}};
    own->list(answer.m_oOk.m_oVecArenaList);
  });
  server.On([own](const tagGMPKG_ARENA_LIKE_REQ&, tagGMPKG_ARENA_LIKE_ACK& answer) {
    answer.m_oOk = {++own->liked, kDailyLikes, 1000};
    Gain({{kItemGold, 1000}});
  });
  server.On([own](const tagGMPKG_ARENA_DAY_REWARD_REQ& request, tagGMPKG_ARENA_DAY_REWARD_ACK& answer) {
    const auto* const range = ArenaRewardOf(request.m_nRank);
    if (!range || std::exchange(own->rewardTaken, 1)) return Refuse(answer);
    answer.m_nDay = request.m_nDay;
    answer.m_nRank = request.m_nRank;
    answer.m_oOk.m_oVecRewardItem = Gain(ItemsOf(range->DayReward));
  });
  server.On([](const tagGMPKG_ARENA_REPORT_REQ&, tagGMPKG_ARENA_REPORT_ACK& answer) {
    addReports(answer.m_oOk.m_oVecReportList);
  });
}

void costsAcross(SampleServer& server) {
  const auto ticket = [] {
    return crossArena().GetFreeChallenges() > 0 ? SampleItems() : SampleItems{{CrossArenaData::kTicket, 1}};
  };
  server.Charge([ticket](const tagGMPKG_CROSS_ARENA_CHALLENGE_REQ&) { return ticket(); });
  server.Charge([ticket](const tagGMPKG_CROSS_ARENA_YJ_CHALLENGE_REQ&) { return ticket(); });
  server.Charge([](const tagGMPKG_CROSS_ARENA_CHALLENGE_COUNT_BUY_REQ& request) {
    return Diamonds(crossArena().GetTicketPrice(request.m_nCount));
  });
  // An item, while the player has one.
  server.Charge([](const tagGMPKG_CROSS_ARENA_REFRESH_REQ&) {
    constexpr Word kItemParam = 332, kPriceParam = 333;
    const auto item = Word(GetParamInt32(kItemParam));
    return SampleServer::Get().Held(item) ? SampleItems{{item, 1}} : Diamonds(GetParamInt32(kPriceParam));
  });
}

void acrossServers(SampleServer& server) {
  const auto own = std::make_shared<Standing>(Standing{kCrossArenaPoints});
  costsAcross(server);
  server.On([own](const tagGMPKG_CROSS_ARENA_OPEN_REQ&, tagGMPKG_CROSS_ARENA_OPEN_ACK& answer) {
    answer.m_nOpenFlag = 1;
    answer.m_nStartTime = HoursAgo(48);
    answer.m_nEndTime = HoursAgo(-200);
    own->openAcross(answer.m_oOk);
  });
  server.On([own](const tagGMPKG_CROSS_ARENA_REFRESH_REQ&, tagGMPKG_CROSS_ARENA_REFRESH_ACK& answer) {
    ++own->refreshed;
    own->openAcross(answer.m_oOk);
  });
  // The window shows by how much the answer raises the points: their notice comes after it.
  server.On([&server, own](const tagGMPKG_CROSS_ARENA_CHALLENGE_REQ& request) {
    tagGMPKG_CROSS_ARENA_CHALLENGE_ACK answer;
    const SampleItems gained = own->fight(request.m_nRank, answer.m_oOk);
    server.Send(answer);
    Gain(gained);
  });
  server.On([&server, own](const tagGMPKG_CROSS_ARENA_YJ_CHALLENGE_REQ&) {
    server.Send(tagGMPKG_CROSS_ARENA_YJ_CHALLENGE_ACK{0, ++own->used, own->points() + 20});
    Gain({{own->money, 20}});
  });
  server.On([own](const tagGMPKG_CROSS_ARENA_CHALLENGE_COUNT_BUY_REQ& request,
                  tagGMPKG_CROSS_ARENA_CHALLENGE_COUNT_BUY_ACK& answer) {
    answer.m_nBought = own->bought += request.m_nCount;
    Gain({{CrossArenaData::kTicket, request.m_nCount}});
  });
  server.On(
      [own](const tagGMPKG_CROSS_ARENA_RANK_TOP_LIST_REQ&, tagGMPKG_CROSS_ARENA_RANK_TOP_LIST_ACK& answer) {
        answer.m_oOk.m_nRank = own->rank;
        answer.m_oOk.m_nLiked = own->liked;
        own->listAcross(answer.m_oOk.m_oVecArenaList, 1, SamplePilot::kCount);
      });
  server.On([own](const tagGMPKG_CROSS_ARENA_LIKE_REQ&, tagGMPKG_CROSS_ARENA_LIKE_ACK& answer) {
    answer.m_oOk.m_nLiked = ++own->liked;
    answer.m_oOk.m_oVecReward = Gain({{1, 2000}});
  });
  server.On([](const tagGMPKG_CROSS_ARENA_REPORT_REQ&, tagGMPKG_CROSS_ARENA_REPORT_ACK& answer) {
    addReports(answer.m_oOk.m_oVecReportList);
  });
}
}  // namespace

void arenaSamples(SampleServer& server) {
  ownServer(server);
  acrossServers(server);
}
