// The units that the core itself starts: a dying boss's coins and the opponent in a duel.
#include <set>

#include "fight.h"

using Duel = FightTest;

TEST_F(Duel, CoinsOfADyingBossFlyOutOnASpiral) {
  enter();
  // Calls the drop directly on an enemy with no life left. The iterator is taken after the drop,
  // since adding to the list may move its elements.
  const auto drop = [&](int type) {
    CoreEnemy* enemy = monster(type, {320, 700});
    enemy->m_oVecDrop.assign(3, {5, kCoinPickup, 1});
    enemy->m_fBlood = 0;
    core._doDropBattleItems(enemy);
    return barrage.m_oVecPlus.end() - 3;
  };
  // An ordinary monster drops first, to show that its coins use up nothing of the spiral: the
  // boss's still leave at 0, 137 and 274 degrees.
  drop(1);
  const auto coins = drop(5);
  for (int i = 0; i < 3; ++i) {
    const BS_Vec2 speed = GetSpeed(coins[i]), expected = SpeedTransfer(300, float(i * 137 % 360));
    EXPECT_LT(ExactLength(speed - expected), 1) << "coin " << i;
  }
  EXPECT_EQ(core.TakeBurstCoin(), -1);
}

TEST_F(Duel, TheOpponentUsesItsWeaponAndMounts) {
  rows(g_oTblBattleSkill,
       "SkillID SkillLv SkillType SkillPlan TargetType TargetNum FireType Duration ColdDown",
       {"103 1;1 1 1 2 1 0 100 400", "210 1;1 1 1 2 1 0 100 500", "200 1;1 1 1 2 1 0 100 600",
        "201 1;1 1 1 2 1 0 100 0", "203 1;1 1 1 2 1 0 100 0"});
  rows(g_oTblGuaZai, "ID Position SkillID", {"5 1 200", "6 3 210"});
  data.setArenaBattleFlag(true);
  data.setArenaBattleMemberID(1);
  // Mount 5 names skill 200 and mount 6 skill 210. There is no row for 99, and the duel has to go
  // on without it.
  data.setArenaBattleMount({5, 6, 99});
  enter();
  barrage.runSolutionPlus(10, {320, 1000}, 60010, 0);
  EXPECT_TRUE(core.GetArena()->getOpponentObj());
  std::set<int> used;
  for (int i = 0; i < 240; ++i) {
    frames(1);
    // Looks after each frame, so that a skill which runs only for a while is noted too.
    for (unsigned id = 1; id < 100; ++id) used.insert(core.ActiveSkill()->GetSkillIDByDynamicID(id));
  }
  EXPECT_TRUE(core.m_bArenaStarted);
  for (const int skill : {103, 210, 201, 203}) EXPECT_TRUE(used.contains(skill)) << skill;
}
