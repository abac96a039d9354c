// Dark hunting and the world boss.
#include <algorithm>
#include <memory>
#include <utility>

#include "features/boss/full_boss_data.h"
#include "features/common/server_clock.h"
#include "features/dark/dark_hunting_data.h"
#include "host/samples/grants.h"
#include "net/packets/dark.h"
#include "tables/base_tables.h"
#include "tables/campaign_tables.h"
#include "tables/picks.h"
#include "tables/rival_tables.h"
#include "tables/shop_tables.h"

static const tagGMDT_DARK_BAG& hunt() { return DarkHuntingData::GetBag(); }
static Word nextBoss() { return hunt().m_nBoss % 3 + 1; }

Int InDarkBag(Word item) {
  const auto* const stack = tables::firstOf(hunt().m_oVecDarkItems, &tagGMDT_ITEM_COUNT::m_nItem, item);
  return stack ? stack->m_nCount : 0;
}

// One after the other of what the boss drops; the table begins with what is certain.
static void draw(auto& ok) {
  ok.m_nDrawn = hunt().m_nDrawn + 1;
  ok.m_nDrawState = ok.m_nDrawn >= 3;
  if constexpr (requires { ok.m_nFought; }) ok.m_nFought = hunt().m_nFought + 1;
  const auto* const boss = DarkHuntingData::GetBoss();
  if (!boss || boss->DropDisplay2.empty()) return;
  const auto [item, count] = boss->DropDisplay2[hunt().m_nDrawn % boss->DropDisplay2.size()];
  ok.m_oVecItemGet = {{item, Int(count)}};
  ok.m_oVecItemChange = {{item, InDarkBag(item) + Int(count)}};
}

static void huntCosts(SampleServer& server) {
  const auto nextDraw = [] {
    return DiamondsIn(DarkHuntingData::GetNextDraw(), &CTblDarkDraw::CItem::Diamond);
  };
  server.Charge([nextDraw](const tagGMPKG_DARK_BATTLE_DRAW_REQ&) { return nextDraw(); });
  server.Charge([nextDraw](const tagGMPKG_DARK_SAODANG_DRAW_REQ&) { return nextDraw(); });
  server.Charge([](const tagGMPKG_DARK_REFRESH_BOSS_REQ&) {
    return DiamondsIn(g_oTblDarkRefresh.Get(Byte(hunt().m_nRefreshed + 1)), &CTblDarkRefresh::CItem::Diamond);
  });
}

// One of each item that it takes.
static void activateTech(Byte tech, tagGMDT_DARK_ACTIVE_TECH_OK& ok) {
  ok.m_nTechLevel = hunt().m_nTechLevel;
  ok.m_nTech = tech;
  const auto* const row =
      tables::firstOf(g_oTblDarkTech.Get(ok.m_nTechLevel), &CTblDarkTech::CItem::ID, tech);
  if (!row) return;
  for (const Word item : row->ActiveItem) ok.m_oVecItemChange.push_back({item, InDarkBag(item) - 1});
}

static void huntSamples(SampleServer& server) {
  huntCosts(server);
  const auto left = std::make_shared<bool>();  // a battle, whose answer the game doesn't read
  server.On([left](const tagGMPKG_DARK_QUIT_BATTLE_REQ&, tagGMPKG_DARK_QUIT_BATTLE_ACK&) { *left = true; });
  server.On([left](const tagGMPKG_DARK_BAG_REQ&, tagGMPKG_DARK_BAG_ACK& answer) {
    answer.m_oDarkBag =
        hunt().m_nBoss ? hunt() : tagGMDT_DARK_BAG{1, {}, {{39001, 1}, {39002, 1}}, 0, 0, 0, 1};
    answer.m_oDarkBag.m_nPoint = SampleServer::Get().Held(kDarkPoints);
    if (!std::exchange(*left, false)) return;
    answer.m_oDarkBag.m_nBoss = nextBoss();
    answer.m_oDarkBag.m_nRefreshed = answer.m_oDarkBag.m_nDrawn = 0;
  });
  server.On([](const tagGMPKG_DARK_REFRESH_BOSS_REQ&, tagGMPKG_DARK_REFRESH_BOSS_ACK& answer) {
    answer.m_oOk.m_nBoss = nextBoss();
    answer.m_oOk.m_nRefreshed = hunt().m_nRefreshed + 1;
  });
  server.On([](const tagGMPKG_DARK_START_BATTLE_REQ&, tagGMPKG_DARK_START_BATTLE_ACK& answer) {
    answer.m_oOk.m_nBoss = hunt().m_nBoss;
    ArmForBattle(answer.m_oOk);
  });
  server.On(
      [](const tagGMPKG_DARK_END_BATTLE_REQ&, tagGMPKG_DARK_END_BATTLE_ACK& answer) { draw(answer.m_oOk); });
  server.On([](const tagGMPKG_DARK_BATTLE_DRAW_REQ&, tagGMPKG_DARK_BATTLE_DRAW_ACK& answer) {
    draw(answer.m_oOk);
  });
  server.On([](const tagGMPKG_DARK_SAODANG_REQ&, tagGMPKG_DARK_SAODANG_ACK& answer) {
    if (!DarkHuntingData::HasHuntLeft()) return Refuse(answer);
    draw(answer.m_oOk);
  });
  server.On([](const tagGMPKG_DARK_SAODANG_DRAW_REQ&, tagGMPKG_DARK_SAODANG_DRAW_ACK& answer) {
    draw(answer.m_oOk);
  });
  server.On([](const tagGMPKG_DARK_SAODANG_QUIT_REQ&, tagGMPKG_DARK_SAODANG_QUIT_ACK& answer) {
    answer.m_nBoss = nextBoss();
  });
  server.On([](const tagGMPKG_DARK_ACTIVE_TECH_REQ& request, tagGMPKG_DARK_ACTIVE_TECH_ACK& answer) {
    activateTech(request.m_nTech, answer.m_oOk);
  });
}

static const tagGMPKG_FULL_BOSS_DATA_ACK& bossState() { return FullBossData::GetInstance()->GetData(); }

// The numbers of the prices stand in parameters.
static void bossCosts(SampleServer& server) {
  server.Charge([](const tagGMPKG_FULL_BOSS_JUJI_REQ&) {
    return RefreshCost(Word(GetParamInt32(292)), bossState().m_nSniped);
  });
  server.Charge([](const tagGMPKG_FULL_BOSS_ATTACK_START_REQ&) {
    return RefreshCost(Word(GetParamInt32(298)), bossState().m_nUsed);
  });
  server.Charge([](const tagGMPKG_FULL_BOSS_QH_REQ& request) {
    constexpr Byte kForGold = 1;
    return request.m_nKind == kForGold
               ? Gold(GetParamInt32(294))
               : RefreshCost(Word(GetParamInt32(293)), bossState().m_nDiamondInspired);
  });
}

static void bossSamples(SampleServer& server) {
  bossCosts(server);
  server.On([](const tagGMPKG_FULL_BOSS_DATA_REQ&, tagGMPKG_FULL_BOSS_DATA_ACK& answer) {
    answer = bossState();
    answer.m_nTotalDamage = std::max<DInt64>(answer.m_nTotalDamage, 64'000);
  });
  server.On([](const tagGMPKG_FULL_BOSS_JUJI_REQ&, tagGMPKG_FULL_BOSS_JUJI_ACK& answer) {
    answer = {0, Word(bossState().m_nSniped + 1), Word(bossState().m_nSnipeValue + 3)};
  });
  server.On([](const tagGMPKG_FULL_BOSS_QH_REQ& request, tagGMPKG_FULL_BOSS_QH_ACK& answer) {
    answer.m_nGoldBonus = bossState().m_nGoldBonus + 5;
    answer.m_nDiamondInspired = bossState().m_nDiamondInspired + (request.m_nKind == 2);
  });
  server.On([](const tagGMPKG_FULL_BOSS_ATTACK_START_REQ&, tagGMPKG_FULL_BOSS_ATTACK_START_ACK& answer) {
    answer.m_nDay = Byte(ServerClock().GetWeekday());
    ArmForBattle(answer, 20000, 900'000);  // a thousandth of each hit counts
  });
  server.On([](const tagGMPKG_FULL_BOSS_ATTACK_END_REQ&, tagGMPKG_FULL_BOSS_ATTACK_END_ACK& answer) {
    answer.m_nUsed = bossState().m_nUsed + 1;
    answer.m_nDamage = FullBossData::GetInstance()->GetDamage() * (100 + bossState().m_nGoldBonus) / 100;
    answer.m_nTotalDamage = bossState().m_nTotalDamage + answer.m_nDamage;
    const auto share = [](int percent) { return Gold(30 * percent); };
    const auto* const rights = g_oTblVipRight.Get(Account().m_nVipLevel);
    const int forVip = rights ? rights->FullBossAttackReward : 0;
    const int inspired = FullBossData::GetInstance()->GetRewardBonus();
    answer.m_oVecBaseRewardItem = share(100);
    answer.m_oVecVipRewardItem = share(forVip);
    answer.m_oVecDiamondRewardItem = share(inspired);
    answer.m_oVecTotalRewardItem = Gain(share(100 + forVip + inspired));
  });
  server.On([](const tagGMPKG_FULL_BOSS_REWARD_REQ& request, tagGMPKG_FULL_BOSS_REWARD_ACK& answer) {
    const auto isTaken = [](Byte reward) { return FullBossData::GetInstance()->IsGetReward(reward); };
    if (request.m_oVecID.empty() || std::ranges::any_of(request.m_oVecID, isTaken)) return Refuse(answer);
    answer.m_oVecDamageReward = bossState().m_oVecDamageReward;
    for (const Byte reward : request.m_oVecID) answer.m_oVecDamageReward.push_back(reward);
    answer.m_oVecRewardItem = GainRewards(g_oTblFullBossReward, request.m_oVecID);
  });
}

void darkSamples(SampleServer& server) {
  huntSamples(server);
  bossSamples(server);
}
