// Dark hunting and the world boss.
#include <algorithm>

#include "features/boss/full_boss_data.h"
#include "features/common/server_clock.h"
#include "features/dark/dark_hunting_data.h"
#include "host/samples/grants.h"
#include "net/packets/dark.h"

static const tagGMDT_DARK_BAG& hunt() { return DarkHuntingData::GetBag(); }
static Word nextBoss() { return hunt().m_nBoss % 3 + 1; }

static void draw(auto& ok) {
  ok.m_nDrawn = hunt().m_nDrawn + 1;
  ok.m_nDrawState = ok.m_nDrawn >= 3;
  ok.m_oVecItemGet = ok.m_oVecItemChange = {{Word(39000 + nextBoss()), 1}};
  if constexpr (requires { ok.m_nFought; }) ok.m_nFought = hunt().m_nFought + 1;
}

static void huntSamples(SampleServer& server) {
  server.On([](const tagGMPKG_DARK_BAG_REQ&, tagGMPKG_DARK_BAG_ACK& answer) {
    answer.m_oDarkBag =
        hunt().m_nBoss ? hunt() : tagGMDT_DARK_BAG{1, {}, {{39001, 1}, {39002, 1}}, 300, 0, 0, 1};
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
  server.On([](const tagGMPKG_DARK_SAODANG_REQ&, tagGMPKG_DARK_SAODANG_ACK& answer) { draw(answer.m_oOk); });
  server.On([](const tagGMPKG_DARK_SAODANG_DRAW_REQ&, tagGMPKG_DARK_SAODANG_DRAW_ACK& answer) {
    draw(answer.m_oOk);
  });
  server.On([](const tagGMPKG_DARK_SAODANG_QUIT_REQ&, tagGMPKG_DARK_SAODANG_QUIT_ACK& answer) {
    answer.m_nBoss = nextBoss();
  });
  server.On([](const tagGMPKG_DARK_ACTIVE_TECH_REQ& request, tagGMPKG_DARK_ACTIVE_TECH_ACK& answer) {
    answer.m_oOk = {.m_nTechLevel = hunt().m_nTechLevel, .m_nTech = request.m_nTech};
  });
}

static const tagGMPKG_FULL_BOSS_DATA_ACK& bossState() { return FullBossData::GetInstance()->GetData(); }

static void bossSamples(SampleServer& server) {
  server.On([](const tagGMPKG_FULL_BOSS_DATA_REQ&, tagGMPKG_FULL_BOSS_DATA_ACK& answer) {
    answer = bossState();
    answer.m_nTotalDamage = std::max<DInt64>(answer.m_nTotalDamage, 64'000);
  });
  server.On([](const tagGMPKG_FULL_BOSS_JUJI_REQ&, tagGMPKG_FULL_BOSS_JUJI_ACK& answer) {
    answer = {0, Word(bossState().m_nSniped + 1), Word(bossState().m_nSnipeValue + 3)};
  });
  server.On([](const tagGMPKG_FULL_BOSS_QH_REQ& request, tagGMPKG_FULL_BOSS_QH_ACK& answer) {
    request.m_nKind == 2 ? Pay(kItemDiamond, 20) : Pay(kItemGold, 5000);
    answer.m_nGoldBonus = bossState().m_nGoldBonus + 5;
    answer.m_nDiamondInspired = bossState().m_nDiamondInspired + (request.m_nKind == 2);
  });
  server.On([](const tagGMPKG_FULL_BOSS_ATTACK_START_REQ&, tagGMPKG_FULL_BOSS_ATTACK_START_ACK& answer) {
    answer.m_nDay = Byte(ServerClock().GetWeekday());
    ArmForBattle(answer);
  });
  server.On([](const tagGMPKG_FULL_BOSS_ATTACK_END_REQ&, tagGMPKG_FULL_BOSS_ATTACK_END_ACK& answer) {
    answer.m_nUsed = bossState().m_nUsed + 1;
    answer.m_nDamage = FullBossData::GetInstance()->GetDamage();
    answer.m_nTotalDamage = bossState().m_nTotalDamage + answer.m_nDamage;
    answer.m_oVecTotalRewardItem = answer.m_oVecBaseRewardItem = Gain({{1, 3000}, {1003, 4}});
  });
  server.On([](const tagGMPKG_FULL_BOSS_REWARD_REQ& request, tagGMPKG_FULL_BOSS_REWARD_ACK& answer) {
    answer.m_oVecDamageReward = bossState().m_oVecDamageReward;
    for (const Byte reward : request.m_oVecID) answer.m_oVecDamageReward.push_back(reward);
    answer.m_oVecRewardItem = Gain({{1003, 5}});
  });
}

void darkSamples(SampleServer& server) {
  huntSamples(server);
  bossSamples(server);
}
