// What darkens the field: the hero's final skill, and the strikes of the towers' and the guild's bosses.
#include "battle/core/core_boss.h"
#include "effects/models/base_model.h"
#include "engine/skeleton.h"
#include "fight.h"
#include "tables/effect_tables.h"

namespace {
// The rows are in place before a test starts its battle. Boss 1 has a life of 2000 and boss 2 one
// of 1000, the second number of Attribute.
struct GreatSkills : FightTest {
  GreatSkills() {
    rows(g_oTblEffNode, "ID ClassType ResPath ActionParam",
         {"634 2 shine.xml ;0", "639 2 shine.xml ;0", "649 2 strike.xml ;0", "650 2 warning.xml ;0"});
    rows(g_oTblBattleMonster, "MonsterID MonsterType Classname Model ModelSize Attribute HitBones HitEffect",
         {"1 5 towerboss boss 1 1;2000 body 501", "2 5 corpsboss boss 1 1;1000 body 501"});
    rows(g_oTblBattleSkill,
         "SkillID SkillLv SkillType SkillPlan TargetType TargetNum FireType Range AddValue",
         {"60 1;1 1 1 2 1 1 2000 100;300", "405 1;1 1 1 2 1 1 2000 100;1"});
  }
  // Opacity of the first colour layer on the map: 0 while it is hidden, -1 if there is none. A
  // test that expects 0 therefore also demands that the layer exists.
  int darkness() {
    for (const auto& child : core.GetScenario()->GetMapLayer()->getChildren())
      if (dynamic_cast<engine::ColorLayer*>(child.get())) return child->isVisible() ? child->getOpacity() : 0;
    return -1;
  }
};
}  // namespace

TEST_F(GreatSkills, TheFinalOneChangesThePlaneUntilItsEnergyIsSpent) {
  Eff::BaseModelNode* const plane = enter()->GetBaseModel();
  plane->CreateFinalModel("giant");
  core.FinalSkill();
  EXPECT_FALSE(core.m_bFinalState) << "not before the energy is full";
  core.MP_Increase(10000);
  core.FinalSkill();
  frames(240);
  EXPECT_TRUE(plane->GetFinalModel()->isVisible());
  EXPECT_FALSE(plane->GetBindModel()->isVisible());
  EXPECT_GE(darkness(), 130);
  // Waits for the energy to run out, a minute at most; the 300 frames after it are for the change
  // back.
  for (int i = 0; i < 60 * 60 && core.m_bFinalState; ++i) frames(1);
  frames(300);
  EXPECT_FALSE(plane->GetFinalModel()->isVisible());
  EXPECT_TRUE(plane->GetBindModel()->isVisible());
  EXPECT_EQ(darkness(), 0);
}

TEST_F(GreatSkills, ARevivedHeroFliesInTheLight) {
  CoreHero* const hero = enter();
  hero->GetBaseModel()->CreateFinalModel("giant");
  core.MP_Increase(10000);
  core.FinalSkill();
  frames(240);
  // The hero dies while the field is still dark, so nothing but the roll-back and the revival can
  // bring the light back.
  fall(hero);
  core.RollBackFinalState();  // its energy runs out just then: the giant can't show its end
  revive();
  EXPECT_EQ(darkness(), 0);
}

TEST_F(GreatSkills, ATowersBossStrikesBackAtItsThresholds) {
  rows(g_oTblBattleTowerBoss, "Level Attribute AoeHitSkill AoeTiming", {"3 3;50 60 0.8"});
  data.setBossTowerFlag(true);
  data.setBT_MonsterLv(3);
  const CoreHero* const hero = enter();
  CoreEnemy* const boss = monster(1, {320, 900});
  core.HoldObject(boss->m_nId);
  // A frame takes 300 at most: the second hit counts for 100.
  EXPECT_EQ(boss->HitWithDamage(200, 0) + boss->HitWithDamage(200, 0), 300u) << "its share of a frame";
  frames(1);
  // From 1700 down to 1500 of 2000, or from 0.85 to 0.75, which passes the AoeTiming of 0.8. The
  // boss then can't be hurt until its strike with skill 60 has cost the hero 300.
  boss->HitWithDamage(200, 0);
  frames(1);
  EXPECT_FALSE(core.GetCanUseSkill());
  EXPECT_EQ(boss->HitWithDamage(200, 0), 0u);
  int darkest = 0;
  for (int i = 0; i < 420; ++i) {
    frames(1);
    darkest = std::max(darkest, darkness());
  }
  EXPECT_EQ(darkest, 250);
  EXPECT_EQ(hero->GetBlood(), 700);
  EXPECT_TRUE(core.GetCanUseSkill());
  // The 1500 left take five frames at 300 each, however hard the hits are.
  for (int i = 0; i < 5; ++i) {
    boss->HitWithDamage(1000, 0);
    frames(1);
  }
  EXPECT_TRUE(boss->GetFakeDead());
}

TEST_F(GreatSkills, TheGuildsBossEndsAsTheServerSaid) {
  // Both outcomes in turn; QuitBattle() at the end makes room for the next enter().
  for (const bool dies : {true, false}) {
    data.setCorpsBattleFlag(true);
    data.setCorpsBossDead(dies);
    data.setCorpsDamage(80000);
    CoreHero* const hero = enter();
    CoreEnemy* const boss = monster(2, {320, 900});
    core.HoldObject(boss->m_nId);
    // The 5 passed in don't matter here, and what is returned doesn't lower the boss's life
    // either: it is still full after 500 frames. The flag set above alone decides who falls at the
    // end.
    EXPECT_NEAR(boss->HitWithDamage(5, 0), 107, 7);
    frames(500);
    EXPECT_EQ(boss->GetBlood(), 1000);
    frames(130);
    EXPECT_EQ(boss->GetFakeDead(), dies);
    EXPECT_EQ(hero->GetFakeDead(), !dies);
    core.QuitBattle();
  }
}
