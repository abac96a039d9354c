/*
 * Tests the core's own objects, above all enemies, through life, buffs, hit boxes and death, and
 * the reading of monster rows. A barrage unit is made first, a frame lets the core take it up, and
 * the checks then work on the core's enemy directly, with calls for hits and buffs in place of
 * real bullets. State in the shared singletons, such as the UI layer that the boss test sets, has
 * to be in place before the hits.
 */
#include "battle.h"
#include "battle/core/buff_ctrl.h"
#include "battle/core/core_boss.h"
#include "battle/core/core_bullet.h"
#include "battle/core/monster_ctrl.h"
#include "battle/scene/battle_ui_layer.h"
#include "features/boss/full_boss_data.h"

struct Entity : BattleTest {
  Entity() {
    start();
    // Type 6 makes its bearer invincible. Two buffs have it, so that one can be taken away while
    // the other still holds.
    fillRows(g_oTblBattleBuff, {{{"BuffID", "1"}, {"BuffLv", "1;9"}},
                                {{"BuffID", "2"}, {"BuffLv", "1;9"}, {"BuffType", "6"}},
                                {{"BuffID", "3"}, {"BuffLv", "1;9"}, {"BuffType", "6"}}});
  }
  CoreEnemy* enemy(int monster = 2) {
    const BarrageObj* made = unit(monster, {320, 800});
    frames(1);
    return find<CoreEnemy>(made);
  }
};

TEST_F(Entity, LifeFollowsItsLimit) {
  CoreEnemy* one = enemy();
  ASSERT_TRUE(one);
  EXPECT_EQ(one->GetBlood(), 1000);
  one->m_fBlood = 500;
  // Attribute 1 is the limit of life, which goes from 1000 to 1300 here and then down to 300.
  one->m_oAttr.Add(1, 300);
  one->RefreshBloodLimit();
  EXPECT_EQ(one->GetBlood(), 800) << "a higher limit brings as much life";
  one->m_oAttr.Add(1, -1000);
  one->RefreshBloodLimit();
  EXPECT_EQ(one->GetBlood(), 300) << "a lower one only caps it";
  one->AddBlood(1000);
  EXPECT_EQ(one->GetBlood(), 300);
  // More than 32 bits can hold, so the limit can't pass through an int on its way.
  one->m_oAttr.Set(1, 5e9f);
  one->RefreshBloodLimit();
  EXPECT_EQ(one->GetLimitBlood(), 5e9f);
}

TEST_F(Entity, StrongerBuffsReplaceWeakerOnes) {
  CoreEnemy* one = enemy();
  EXPECT_TRUE(one->AddBuffToMyself(1, 3, 10));
  EXPECT_FALSE(one->AddBuffToMyself(1, 2, 11));
  // The same level is enough to replace: 12 pushes out 10, while level 2 was refused.
  EXPECT_TRUE(one->AddBuffToMyself(1, 3, 12));
  EXPECT_TRUE(one->IsBuffReplaced(10));
  EXPECT_FALSE(one->IsBuffReplaced(12));
  // Nine more buffs make ten with 12. The next one is the eleventh and pushes out the oldest,
  // which is 12.
  for (unsigned short other = 50; other < 59; ++other) one->AddBuffToMyself(other, 1, other);
  EXPECT_FALSE(one->IsBuffReplaced(12));
  one->AddBuffToMyself(60, 1, 60);
  EXPECT_TRUE(one->IsBuffReplaced(12)) << "ten at most";
}

TEST_F(Entity, InvincibleUntilEverySourceIsGone) {
  CoreEnemy* one = enemy();
  one->AddBuffToMyself(2, 1, 1);
  one->AddBuffToMyself(3, 1, 2);
  EXPECT_EQ(one->HitWithDamage(100, -1), 0u);
  one->KillBuff(1);
  EXPECT_TRUE(one->getInvincible());
  one->KillBuff(2);
  EXPECT_EQ(one->HitWithDamage(100, -1), 100u);
}

// Kept outside the test so that the handlers can count without capturing anything. The test clears
// them before use.
static int g_nDestroyed, g_nDamaged;

TEST_F(Entity, HitBoxesTakeTheirShare) {
  CoreEnemy* one = enemy();
  g_nDestroyed = g_nDamaged = 0;
  SetBoxDestroyHandler(one->m_poBarrage, [](BarrageObj*, int) { ++g_nDestroyed; });
  SetBoxDamageHandler(one->m_poBarrage, [](BarrageObj*, int) { ++g_nDamaged; });
  one->SetBoxDamageInfo(0, 0, 50);
  EXPECT_EQ(one->HitWithDamage(60, 0), 60u);
  EXPECT_EQ(g_nDamaged, 1);
  one->SetBoxInfo({{2}});  // two percent of 1000
  // The box has 20 points of life, two percent of 1000, and takes no more than that from a hit of
  // 50. With the 60 before, 920 are left.
  EXPECT_EQ(one->HitWithDamage(50, 0), 20u);
  EXPECT_EQ(g_nDestroyed, 1);
  EXPECT_EQ(one->HitWithDamage(50, 0), 0u) << "no box is left";
  EXPECT_EQ(one->GetActiveBoxCount(), 0u);
  EXPECT_EQ(one->GetBlood(), 920);
  one->SetBoxInfo({{40}, {60}});
  one->OpenAllBoxOfForm(1);
  EXPECT_EQ(one->HitWithDamage(50, 0), 50u) << "without a box file every form has the default box";
}

TEST_F(Entity, PointsInPolygons) {
  const std::vector<engine::Vec2> diamond = {{0, -10}, {10, 0}, {0, 10}, {-10, 0}};
  EXPECT_TRUE(PtInAnyRect({1, 1}, diamond));
  // Inside the square around the diamond but outside its edges, so a check of the bounds alone
  // would get it wrong.
  EXPECT_FALSE(PtInAnyRect({8, 8}, diamond));
  EXPECT_FALSE(PtInAnyRect({-11, 1}, diamond));
}

TEST_F(Entity, BossesLoseBarAfterBar) {
  const auto hud = engine::make<BattleSceneUILayer>();
  data.UILayer = hud;
  auto* boss = dynamic_cast<CoreEnemyBoss*>(enemy(5));
  ASSERT_TRUE(boss);
  boss->SetBloodCount(10);
  // Ten bars of 100 each. A hit stops at 150, which uses up the first bar and half of the second.
  EXPECT_EQ(boss->HitWithDamage(5000, 0), 150u) << "never more than its share in one hit";
  EXPECT_EQ(boss->m_nUsedBars, 1);
  EXPECT_EQ(boss->m_fBarLeft, 50);
  boss->HitWithDamage(5000, 0);
  EXPECT_EQ(boss->m_nUsedBars, 2) << "one bar a hit";
  // The two hits before came to 300, three whole bars, but only two were counted. Even a hit of 1
  // brings the count up to date.
  boss->HitWithDamage(1, 0);
  EXPECT_EQ(boss->m_nUsedBars, 3);
  for (int i = 0; i < 5; ++i) boss->HitWithDamage(5000, 0);
  EXPECT_TRUE(boss->GetFakeDead());
  // The shared data outlives the test, while the layer doesn't.
  data.UILayer = nullptr;
}

TEST_F(Entity, SmallHitsOnTheWorldBossAddUp) {
  CoreEnemy* boss = enemy(5);
  data.setFullBossFlag(true);
  FullBossData::GetInstance()->ClearDamage();
  // A hit of 900 counts as 0.9, so the fractions have to be kept: rounded down hit by hit, the sum
  // would stay zero.
  for (int i = 0; i < 1000; ++i) boss->HitWithDamage(900, 0);
  EXPECT_NEAR(double(FullBossData::GetInstance()->GetDamage()), 900, 1);
}

TEST_F(Entity, DeadOnceOnly) {
  CoreEnemy* one = enemy(1);
  // The id is kept apart, because the object can't be asked for it once it is released.
  const unsigned id = one->m_nId;
  core.HoldObject(id);
  one->HitWithDamage(5000, 0);
  EXPECT_EQ(one->HitWithDamage(5000, 0), 0u);
  frames(3);
  EXPECT_EQ(core.FindObject(id), one) << "held";
  EXPECT_FALSE(one->m_poBarrage);
  // Ends the hold, and only now does the core let the dead enemy go.
  core.DoPutEnemyNode(id);
  EXPECT_FALSE(core.FindObject(id));
  EXPECT_FALSE(BarrageMgr::Instance()->FindObject(id));
}

TEST(Monsters, SkillActions) {
  struct Case {
    const char* text;
    SkillActionDef action;
  };
  const Case cases[] = {{"atk:a1,a2(1.5),a3,a4", {"atk", "a1", "a2", "a3", "a4", 1.5f}},
                        {" atk : a1 , a2(2), a3, a4", {"atk", "a1", "a2", " a3", " a4", 2}},
                        {"a1,a2", {"", "a1", "a2", "", "", 0}},
                        {"null", {}}};
  for (const Case& c : cases) {
    fillRows(g_oTblBattleMonster, {{{"MonsterID", "9"}, {"Action", c.text}}});
    const SkillActionDef got = BattleMonsterCtrl::GetSkillAction(9, 1, 5);
    EXPECT_EQ(got.m_strPrefix, c.action.m_strPrefix) << c.text;
    EXPECT_EQ(got.m_strNames, c.action.m_strNames) << c.text;
    EXPECT_EQ(got.m_strThird, c.action.m_strThird) << c.text;
    EXPECT_EQ(got.m_strFourth, c.action.m_strFourth) << c.text;
    EXPECT_EQ(got.m_strFifth, c.action.m_strFifth) << c.text;
    EXPECT_EQ(got.m_fTime, c.action.m_fTime) << c.text;
  }
  g_oTblBattleMonster.Reset();
}

TEST_F(Entity, LevelMonstersTakeTheirValuesFromTheLevel) {
  fillRows(g_oTblBattleLevelMonster,
           {{{"ID", "3"}, {"Level", "20"}, {"Attribute2", "1;4000|3;10"}, {"CollisionParam1", "600"}}});
  fillRows(g_oTblBattleMonster, {{{"MonsterID", "8"},
                                  {"MonsterType", "2"},
                                  {"LevelMonsterID", "3"},
                                  {"Attribute", "1;5000|77;5"},
                                  {"CollisionParam", "20000"},
                                  {"ModelSize", "1"}}});
  // The monster's own values are shares of the level's in ten-thousandths: 5000 of 4000 makes 2000
  // life, and 20000 of 600 makes 1200 damage. Attribute 77 isn't in the level's row, so the
  // monster doesn't get it.
  const BarrageObj* made = unit(8, {320, 800}, 20);
  frames(1);
  const auto* one = find<CoreEnemy>(made);
  ASSERT_TRUE(one);
  EXPECT_EQ(one->GetLimitBlood(), 2000) << "half of the level's";
  EXPECT_FALSE(one->m_oAttr.Has(77));
  EXPECT_EQ(BattleMonsterCtrl::GetCollisionDamage(8, 20), 1200u);
}
