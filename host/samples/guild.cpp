// The player is an officer of a small guild. Who leaves it finds four others.
#include <algorithm>
#include <memory>

#include "base/text.h"
#include "features/common/drop_lists.h"
#include "features/endless/endless_battle_data.h"
#include "host/samples/grants.h"
#include "host/samples/pilots.h"
#include "model/guild_data.h"
#include "net/packets/guild.h"
#include "net/packets/guild_boss.h"
#include "tables/base_tables.h"
#include "tables/guild_tables.h"
#include "tables/picks.h"

namespace {
constexpr int kMembers = 7, kGuilds = std::size(SamplePilot::kGuilds);

tagGMDT_GUILD_BAG& membership() { return player().m_oGuildBag; }

tagGMDT_GUILD_INFO guildInfo(int number) {
  tagGMDT_GUILD_INFO info;
  info.m_nGuild = DInt64(number + 1);
  info.m_strGuildName = SamplePilot::kGuilds[number];
  info.m_nLevel = Word(4 - number);
  info.m_nMemberCount = kMembers + 1;
  info.m_nActiveValue = 900;
  info.m_strCaptainName = SamplePilot(number).name;
  info.m_nLimitFlag = 1;
  info.m_nLimitLevel = 30;
  return info;
}

// The player's own, with the others in it and those who would like to be.
struct OwnGuild : tagGMPKG_GUILD_INFO_ACK {
  Vec<tagGMDT_GUILD_LIST_MEMBER, 99> members;
  Vec<tagGMDT_GUILD_LIST_REQ, 50> applicants;

  void Join(int number) {
    m_oGuildInfo = guildInfo(number);
    m_nExp = 1300u * m_oGuildInfo.m_nLevel;
    members.clear();
    applicants.clear();
    for (int i = 0; i < kMembers; ++i) {
      auto& member = SamplePilot(i).AddTo(members);
      member.m_nPosition = i == number ? GuildData::kCaptain : GuildData::kMember;
      member.m_nWeekContribution = 700 - 90 * i;
      member.m_nLastOnlineTime = HoursAgo(7 * i);
    }
  }
  void Promote(const std::string& name, Byte position) {
    for (auto& member : members) {
      if (member.m_strRoleName == name) member.m_nPosition = position;
    }
  }
};
using SharedGuild = std::shared_ptr<OwnGuild>;

void drop(auto& people, const std::string& name) {
  std::erase_if(people, [&name](const auto& person) { return person.m_strRoleName == name; });
}

void lists(SampleServer& server, const SharedGuild& own) {
  const auto all = [](auto& answer) {
    for (int i = 0; i < kGuilds; ++i) answer.m_oVecGuilds.push_back(guildInfo(i));
  };
  server.On([all](const tagGMPKG_GUILD_LIST_REQ&, tagGMPKG_GUILD_LIST_ACK& answer) {
    answer.m_nPage = answer.m_nPageCount = 1;
    all(answer);
  });
  server.On([all](const tagGMPKG_GUILD_LIST_RAN_REQ&, tagGMPKG_GUILD_LIST_RAN_ACK& answer) { all(answer); });
  server.On([](const tagGMPKG_GUILD_SEARCH_REQ& request, tagGMPKG_GUILD_SEARCH_ACK& answer) {
    constexpr Int kNoneFound = 948;
    answer.m_nResult = kNoneFound;
    for (int i = 0; i < kGuilds; ++i) {
      if (guildInfo(i).m_strGuildName.find(request.m_strGuildName) != std::string::npos)
        answer = {0, guildInfo(i)};
    }
  });
  server.On([own](const tagGMPKG_GUILD_APPLY_REQ& request, tagGMPKG_GUILD_APPLY_ACK& answer) {
    constexpr Int kMemberAtOnce = 978;
    if (request.m_nGuild < 1 || request.m_nGuild > kGuilds) return Refuse(answer);
    own->Join(int(request.m_nGuild) - 1);
    answer.m_nResult = kMemberAtOnce;
  });
  server.On([](const tagGMPKG_GUILD_NEWS_REQ&, tagGMPKG_GUILD_NEWS_ACK& answer) {
    for (int i = 1; i < kMembers; ++i)
      answer.m_oVecMsgHistory.push_back(
          {HoursAgo(9 * (kMembers - i)), SamplePilot(i).name + " 加入 has joined"});
  });
  server.On([own](const tagGMPKG_GUILD_ENDLESS_RANKING_REQ&, tagGMPKG_GUILD_ENDLESS_RANKING_ACK& answer) {
    answer.m_oOk = {own->m_oGuildInfo.m_strGuildName, own->m_oGuildInfo.m_nLevel, 3, {}};
    for (const auto& member : own->members)
      SamplePilot::Named(member.m_strRoleName).AddTo(answer.m_oOk.m_oVecGuildMembers).m_nEndlessRank = 1;
  });
  server.On(
      [](const tagGMPKG_GUILD_ENDLESS_RANKING_LIKE_REQ&, tagGMPKG_GUILD_ENDLESS_RANKING_LIKE_ACK& answer) {
        answer.m_nLiked = Word(membership().m_nLiked + 1);
        answer.m_nPower = Byte(endless().m_oBag.m_nPower + 1);
      });
}

void people(SampleServer& server, const SharedGuild& own) {
  server.On([own](const tagGMPKG_GUILD_MEMBER_LIST_REQ&, tagGMPKG_GUILD_MEMBER_LIST_ACK& answer) {
    const CGMPlayer& self = player();
    answer.m_oVecGuildMembers = own->members;
    answer.m_oVecGuildMembers.push_back(
        {self.m_strRoleName, membership().m_nPosition, self.m_nLevel, 320, 1});
  });
  server.On([own](const tagGMPKG_GUILD_REQ_LIST_REQ&, tagGMPKG_GUILD_REQ_LIST_ACK& answer) {
    answer.m_oVecGuildReqs = own->applicants;
  });
  server.On([own](const tagGMPKG_GUILD_ACCEPT_REQ& request, tagGMPKG_GUILD_ACCEPT_ACK&) {
    drop(own->applicants, request.m_strCandidateRoleName);
    SamplePilot::Named(request.m_strCandidateRoleName).AddTo(own->members).m_nPosition = GuildData::kMember;
  });
  server.On([own](const tagGMPKG_GUILD_REFUSE_REQ& request, tagGMPKG_GUILD_REFUSE_ACK&) {
    drop(own->applicants, request.m_strCandidateRoleName);
  });
  server.On([own](const tagGMPKG_GUILD_FIRE_REQ& request, tagGMPKG_GUILD_FIRE_ACK&) {
    drop(own->members, request.m_strCandidateRoleName);
  });
  server.On([own](const tagGMPKG_GUILD_NOMINATE_REQ& request, tagGMPKG_GUILD_NOMINATE_ACK&) {
    own->Promote(request.m_strCandidateRoleName, GuildData::kOfficer);
  });
  server.On([own](const tagGMPKG_GUILD_RELIEVE_REQ& request, tagGMPKG_GUILD_RELIEVE_ACK&) {
    own->Promote(request.m_strCandidateRoleName, GuildData::kMember);
  });
  server.On([own](const tagGMPKG_GUILD_TRANSFER_CAPTAIN_REQ& request, tagGMPKG_GUILD_TRANSFER_CAPTAIN_ACK&) {
    own->Promote(request.m_strRolename, GuildData::kCaptain);
  });
  server.On([own](const tagGMPKG_GUILD_GET_CAPTAIN_REQ&, tagGMPKG_GUILD_GET_CAPTAIN_ACK&) {
    for (auto& member : own->members) {
      if (member.m_nPosition == GuildData::kCaptain) member.m_nPosition = GuildData::kMember;
    }
  });
}

// Of an owned medal's next level, or of the first.
const CTblGuildHonorLevel::CItem* medalCost(Word medal) {
  const auto* const owned =
      tables::firstOf(membership().m_oVecGuildMedals, &tagGMDT_GUILD_MEDAL::m_nMedal, medal);
  return g_oTblGuildHonorLevel.Get(medal, owned ? owned->m_nLevel : Word(1));
}

void costs(SampleServer& server) {
  const auto goldFor = [](Word medal) {
    const auto* const row = medalCost(medal);
    return row ? Gold(row->Gold) : SampleItems();
  };
  server.Charge(
      [goldFor](const tagGMPKG_GUILD_ACTIVE_MEDAL_REQ& request) { return goldFor(request.m_nMedal); });
  server.Charge(
      [goldFor](const tagGMPKG_GUILD_UPGRADE_MEDAL_REQ& request) { return goldFor(request.m_nMedal); });
  server.Charge([](const tagGMPKG_GUILD_CONTRIBUTE_REQ& request) {
    const auto* const gift = g_oTblGuildHonorItem.Get(request.m_nItem);
    return gift ? SampleItems{{gift->ItemID, 1}} : SampleItems();
  });
  server.Charge([](const tagGMPKG_GUILD_LUCKY_DRAW_REQ&) {
    return DiamondsIn(g_oTblGuildRedBag.Get(Byte(membership().m_nRedPacketDrawn + 1)),
                      &CTblGuildRedBag::CItem::Price);
  });
  server.Charge([](const tagGMPKG_GUILD_CREATE_REQ&) {
    constexpr Word kPriceParam = 160;
    return Diamonds(GetParamInt32(kPriceParam));
  });
}

void deeds(SampleServer& server, const SharedGuild& own) {
  costs(server);
  own->Join(0);
  own->m_oGuildInfo.m_nLimitFlag = 0;  // these have to ask
  for (int i = kMembers; i < kMembers + 3; ++i) SamplePilot(i).AddTo(own->applicants);
  own->m_strAnnouncement = "每晚八点打首领 The boss at eight, every evening";
  server.Send<tagGMPKG_GUILD_INFO_ACK>(*own);  // without a login nobody asks for it
  server.On([own](const tagGMPKG_GUILD_INFO_REQ&, tagGMPKG_GUILD_INFO_ACK& answer) { answer = *own; });
  server.On([own](const tagGMPKG_GUILD_CREATE_REQ& request, tagGMPKG_GUILD_CREATE_ACK& answer) {
    *own = {};
    own->m_oGuildInfo = {.m_nGuild = 1, .m_strGuildName = request.m_strGuildName, .m_nLevel = 1};
    answer = {request.m_strGuildName, 0, 1};
  });
  server.On([own](const tagGMPKG_GUILD_EDIT_ANNOUNCEMENT_REQ& request,
                  tagGMPKG_GUILD_EDIT_ANNOUNCEMENT_ACK& answer) {
    answer.m_strAnnouncement = own->m_strAnnouncement = request.m_strAnnouncement;
  });
  server.On([own](const tagGMPKG_GUILD_SETLIMIT_REQ& request, tagGMPKG_GUILD_SETLIMIT_ACK& answer) {
    answer = {0, request.m_nLimitFlag, request.m_nLimitLevel};
    own->m_oGuildInfo.m_nLimitFlag = request.m_nLimitFlag;
    own->m_oGuildInfo.m_nLimitLevel = request.m_nLimitLevel;
  });
  server.On([own](const tagGMPKG_GUILD_CONTRIBUTE_REQ& request, tagGMPKG_GUILD_CONTRIBUTE_ACK& answer) {
    const auto* const gift = g_oTblGuildHonorItem.Get(request.m_nItem);
    if (!gift) return Refuse(answer);
    own->m_nExp += gift->GuildExp;
    answer.m_nContribution = membership().m_nContribution + Int(gift->ContributionValue);
    answer.m_nTotalContribution = membership().m_nTotalContribution + Int(gift->ContributionValue);
  });
  const auto raise = [](Word medal, auto& answer) {
    tagGMDT_GUILD_ACTIVE_MEDAL_OK& ok = answer.m_oOk;
    ok.m_nMedal = medal;
    ok.m_nLevel = 1;
    for (const tagGMDT_GUILD_MEDAL& owned : membership().m_oVecGuildMedals) {
      if (owned.m_nMedal == medal) ok.m_nLevel += owned.m_nLevel;
    }
    const auto* const reached = g_oTblGuildHonorLevel.Get(medal, ok.m_nLevel);
    ok.m_nContribution = membership().m_nContribution - Int(reached ? reached->Contribution : 0);
    if (!reached || ok.m_nContribution < 0) Refuse(answer);
  };
  server.On([raise](const tagGMPKG_GUILD_ACTIVE_MEDAL_REQ& request, tagGMPKG_GUILD_ACTIVE_MEDAL_ACK& answer) {
    raise(request.m_nMedal, answer);
  });
  server.On([raise](const tagGMPKG_GUILD_UPGRADE_MEDAL_REQ& request,
                    tagGMPKG_GUILD_UPGRADE_MEDAL_ACK& answer) { raise(request.m_nMedal, answer); });
  server.On([](const tagGMPKG_GUILD_LUCKY_DRAW_REQ&, tagGMPKG_GUILD_LUCKY_DRAW_ACK& answer) {
    answer.m_nRedPacketDrawn = membership().m_nRedPacketDrawn + 1;
    const auto* const packet = g_oTblGuildRedBag.Get(Byte(answer.m_nRedPacketDrawn));
    SampleItems won = ItemsIn(packet, &CTblGuildRedBag::CItem::Item);
    const ItemCounts lots = AllGroupItems(packet ? packet->PackageID : Word(0));
    if (!lots.empty()) won.push_back(lots[answer.m_nRedPacketDrawn % lots.size()]);
    answer.m_oVecShowItems = Gain(won);
  });
}

void guildBoss(SampleServer& server) {
  const auto bag = std::make_shared<tagGMDT_GUILD_BOSS_BAG>();
  bag->m_nBoss = 1;
  bag->m_nDamage = bag->m_nGuildDamage = 1'800'000;
  bag->m_nRewardDamage = 120'000;
  bag->m_nBestReward = 1;
  for (int i = 0; i < 4; ++i) bag->m_oVecEvent.push_back({SamplePilot(i).name, 1, SamplePilot(i).combat * 2});
  server.On([bag](const tagGMPKG_GUILD_BOSS_BAG_REQ&, tagGMPKG_GUILD_BOSS_BAG_ACK& answer) {
    answer.m_oGuildBossBag = *bag;
  });
  // So many are free.
  server.Charge([bag](const tagGMPKG_GUILD_BOSS_CHANLLEGE_REQ&) {
    constexpr Word kFreeParam = 164;
    const int paid = bag->m_nUsed - GetParamInt32(kFreeParam) + 1;
    return paid > 0 ? DiamondsIn(g_oTblGuildBossBuy.Get(Byte(paid)), &CTblGuildBossBuy::CItem::DiamondCost)
                    : SampleItems();
  });
  server.On([bag](const tagGMPKG_GUILD_BOSS_CHANLLEGE_REQ&, tagGMPKG_GUILD_BOSS_CHANLLEGE_ACK& answer) {
    constexpr Int kDamage = 250'000;
    ++bag->m_nUsed;
    bag->m_nDamage += kDamage;
    answer.m_oOk = {1, 5'000'000 - bag->m_nDamage, kDamage, 0, *bag};
  });
  server.On(
      [bag](const tagGMPKG_GUILD_BOSS_GET_REWARD_REQ& request, tagGMPKG_GUILD_BOSS_GET_REWARD_ACK& answer) {
        if (request.m_oVecID.empty()) return Refuse(answer);
        CBitFlag claimed(bag->m_oVecRewardDraw);
        for (const auto id : request.m_oVecID) claimed.Set(Word(id - 1), true);
        bag->m_oVecRewardDraw = claimed.GetBytes();
        answer.m_oOk.m_oVecID = request.m_oVecID;
        answer.m_oOk.m_oVecRewardItem = GainRewards(g_oTblGuildBossReward, request.m_oVecID);
      });
  server.On([](const tagGMPKG_GUILD_BOSS_PLAYER_RANK_REQ&, tagGMPKG_GUILD_BOSS_PLAYER_RANK_ACK& answer) {
    answer.m_oOk.m_nRank = 8;
    answer.m_oOk.m_nDamage = 120'000;
    for (int i = 0; i < kMembers; ++i)
      SamplePilot(i).AddTo(answer.m_oOk.m_oVecMembers).m_nDamage = DInt64(360'000 - 30'000 * i);
  });
  server.On([](const tagGMPKG_GUILD_BOSS_GUILD_RANK_REQ&, tagGMPKG_GUILD_BOSS_GUILD_RANK_ACK& answer) {
    for (int i = 0; i < kGuilds; ++i) {
      answer.m_oOk.m_oVecGuilds.push_back(
          {SamplePilot::kGuilds[i], Word(4 - i), kMembers + 1, DInt64(1'800'000 / (i + 1))});
    }
    answer.m_oOk.m_nRank = 1;
    answer.m_oOk.m_oOwn = answer.m_oOk.m_oVecGuilds.front();
  });
}
}  // namespace

void guildSamples(SampleServer& server) {
  tagGMDT_GUILD_BAG& bag = server.account.m_oGuildBag;
  bag.m_nGuild = 1;
  bag.m_nState = 1;
  bag.m_nPosition = GuildData::kOfficer;
  bag.m_nContribution = 860;
  bag.m_nTotalContribution = 2400;
  bag.m_oVecGuildMedals = {{1, 1}};
  const auto own = std::make_shared<OwnGuild>();
  lists(server, own);
  people(server, own);
  deeds(server, own);
  guildBoss(server);
}
