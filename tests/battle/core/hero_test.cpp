/*
 * Follows the hero from its entry to its death: when it can be hit, how much a hit costs in each
 * mode, how its skills take turns, and what outfit and pick-ups do to it. Tests set tables, bags
 * and mode flags before enter(), because the hero is built from them when the battle starts. Later
 * changes to the hero, the core or the global weapon level act on the running battle and often
 * need a frame to show.
 */
#include "fight.h"

namespace {
struct Hero : FightTest {};
}  // namespace

TEST_F(Hero, EntersAndIsThenThePlayers) {
  start();
  frames(30);
  ASSERT_TRUE(core.GetHero());
  // Half a second in it is still flying to its place, and a hit returns 0.
  EXPECT_FALSE(core.GetHero()->m_bCanBeAttacked);
  EXPECT_EQ(core.GetHero()->HitWithDamage(10, 0), 0u);
  frames(120);
  EXPECT_TRUE(core.GetHero()->m_bCanBeAttacked);
  EXPECT_TRUE(core.GetHero()->m_bCanBeControlled);
  const BS_Vec2 place = core.GetHero()->m_poBarrage->m_oAttr.Position;
  EXPECT_EQ(place.x, 320);
  EXPECT_GT(place.y, 100);
  EXPECT_LT(place.y, 600);
}

TEST_F(Hero, HitsFollowTheMode) {
  rows(g_oTblBattleParam, "ParamID Value", {"5 0.1"});
  CoreHero* hero = enter();
  ASSERT_TRUE(hero);
  // Makes the hits independent of each other: waits until the hero can be hurt again and fills its
  // life up before the blow. HitWithDamage() returns what the hit really cost.
  const auto hit = [&](float damage, int kind = 0) {
    while (hero->getInvincible()) frames(1);
    hero->m_fBlood = 1000;
    return hero->HitWithDamage(damage, kind);
  };
  EXPECT_EQ(hero->GetLimitBlood(), 1000);
  EXPECT_EQ(hit(0), 0u);
  EXPECT_EQ(hit(150), 150u);
  EXPECT_FLOAT_EQ(hero->GetBlood(), 850);
  EXPECT_EQ(hero->HitWithDamage(150, 0), 0u);  // nothing hits it for a second
  // The border lies at about 60 frames, so it is looked at just before and just after.
  frames(58);
  EXPECT_TRUE(hero->getInvincible());
  frames(4);
  EXPECT_FALSE(hero->getInvincible());

  data.setStoryBattleFlag(true);
  // Row 5 of the table holds 0.1, a tenth of the limit of 1000, so 400 comes down to 100.
  hero->m_nLastAttacker = 5;  // its row caps the damage
  EXPECT_EQ(hit(400), 100u);
  data.setStoryBattleFlag(false);
  // Doubles what comes in: 150 becomes 300.
  core.m_fSuppress2 = 2;
  EXPECT_EQ(hit(150), 300u);
  core.m_fSuppress2 = 1;
  hero->m_bDamageLock = true;
  EXPECT_EQ(hit(150), 0u);
  // A forced hit gets past the lock, which is also how fall() can kill.
  EXPECT_EQ(hit(1, CoreHero::kForced), 1u);
  hero->m_bDamageLock = false;
  data.setFullBossFlag(true);
  // The mode puts 200 on top of the 1 passed in.
  EXPECT_EQ(hit(1), 201u);
  data.setFullBossFlag(false);
  data.setBossTowerFlag(true);  // there an invincible hero is hurt as well, but not made so twice
  EXPECT_EQ(hit(100), 100u);
  EXPECT_EQ(hero->HitWithDamage(100, 0), 100u);
  frames(62);
  EXPECT_FALSE(hero->getInvincible());
}

TEST_F(Hero, DiesOnceAndLosesTheBattle) {
  CoreHero* hero = enter();
  ASSERT_TRUE(hero);
  hero->m_fBlood = 70;
  // It returns the life that was left and not the 500; once the hero has fallen, a further hit
  // returns 0.
  EXPECT_EQ(hero->HitWithDamage(500, 0), 70u);
  EXPECT_TRUE(hero->GetFakeDead());
  EXPECT_EQ(hero->HitWithDamage(500, 0), 0u);
  for (int i = 0; i < 600 && core.GetGameResult() == kNoResult; ++i) frames(1);
  EXPECT_EQ(core.GetGameResult(), kLost);
}

TEST_F(Hero, SubSkillsGoByTheirColdDowns) {
  CoreHero* hero = enter();
  ASSERT_TRUE(hero);
  // The last use lies 100 seconds back, so each cold-down has run out at the start and the choice
  // depends on the rules alone.
  const float now = barrage.GetClock();
  const auto skill = [&](float coldDown, bool isPublic) {
    return CoreHero::SkillCD{
        .m_bActive = true, .m_fColdDown = coldDown, .m_bPublic = isPublic, .m_fLastUse = now - 1e5f};
  };
  hero->m_oVecSkillCD = {skill(8000, false), skill(12000, true), skill(12000, true), skill(500, false)};
  hero->m_oVecSkillCD[3].m_bBusy = true;
  std::vector<int> order;
  for (int i = 0; i < 130; ++i) {
    const std::vector<CoreHero::SkillCD> before = hero->m_oVecSkillCD;
    frames(1);
    // The slot and the frame of a use go into one number: 2120 is slot 2 in frame 120. Slot 3 is
    // left out, as being busy changes its last use without a cast.
    for (int s = 0; s < 3; ++s)
      if (hero->m_oVecSkillCD[s].m_fLastUse != before[s].m_fLastUse) order.push_back(s * 1000 + i);
  }
  ASSERT_EQ(order.size(), 3u);
  EXPECT_EQ(order[0], 1000);                          // the rarest first, the lower slot of equal ones
  EXPECT_EQ(order[1], 1);                             // one a frame
  EXPECT_NEAR(order[2], 2000 + 120, 2);               // two seconds after another public one
  EXPECT_GT(hero->m_oVecSkillCD[3].m_fLastUse, now);  // a busy one waits a whole cold-down more
}

TEST_F(Hero, TheFourthWeaponLevelMakesStrong) {
  CoreHero* hero = enter();
  ASSERT_TRUE(hero);
  g_byWeaponLevel = 4;
  // One frame turns level 4 into strength and puts the level back to 3. The strength ends between
  // 201 and 221 frames later.
  frames(1);
  EXPECT_TRUE(hero->m_bStrong);
  EXPECT_EQ(g_byWeaponLevel, 3);
  frames(200);
  EXPECT_TRUE(hero->m_bStrong);
  frames(20);
  EXPECT_FALSE(hero->m_bStrong);
  g_byBigCrazy = 1;  // a rage lasts five seconds
  frames(290);
  EXPECT_TRUE(hero->m_bStrong && hero->m_bStrongByRage);
  frames(20);
  EXPECT_FALSE(hero->m_bStrong);
}

TEST_F(Hero, ThePlanesOutfit) {
  // Each mount goes by its Position: 1 gives the pet's skill and model, 2 the manual skill with
  // its cold-down of 9000, and 3 a skill that runs by itself.
  rows(g_oTblGuaZai, "ID Position SkillID Model", {"51 1 300 wing", "52 2 310 -", "53 3 320 -"});
  rows(g_oTblMystery, "ID SkillID FinalModel", {"7 330 robot"});
  rows(g_oTblBattleSkill, "SkillID SkillLv SkillType ColdDown PublicCD FormulaPara2Value",
       {"300 1;1 1 700 0 -", "301 1;1 1 400 0 -", "310 1;1 1 9000 0 -", "320 1;1 1 5000 1 -",
        "330 1;1 1 100 0 0;8000;0"});
  for (const Word item : {51, 52, 53}) player.m_oMountBag.m_oVecGuaZais.push_back({.m_nItem = item});
  player.m_oChuZhanBag.m_oLineUp.m_nMystery = 7;
  const CoreHero* hero = enter();
  ASSERT_TRUE(hero);
  // The plane's own shot, the manual skill, the final one and the mount of position 3; the pet's
  // skill 300 is kept in m_nPetSkill instead.
  EXPECT_THAT(hero->m_oPlane.m_oVecSkill, ElementsAre(100, 310, 330, 320));
  EXPECT_EQ(hero->m_oPlane.m_strPetModel, "wing");
  EXPECT_EQ(hero->m_oPlane.m_strFinalModel, "robot");
  EXPECT_EQ(hero->m_fManualColdDown, 9000);
  EXPECT_EQ(hero->m_nPetSkill, 300);
  ASSERT_EQ(hero->m_oVecSkillCD.size(), 2u);
  EXPECT_TRUE(hero->m_oVecSkillCD[1].m_bPublic);
  // 1250 a second for the 8000 ms in row 330 come to 10000.
  EXPECT_EQ(MP_CONSUME, 1250);
  EXPECT_TRUE(core.GetServo()->m_bFinalSkill);
  const struct {
    int skill, type;
  } weapons[] = {{100, 1}, {103, 1}, {104, 0}, {310, 5}, {330, 1}, {320, 2}, {301, 3}, {302, 4}, {304, 0}};
  // The shots 100 to 103 and the final skill 330 share type 1; 104 and 304 lie just past their
  // groups and get 0.
  for (const auto& [skill, type] : weapons)
    EXPECT_EQ(core.GetCollision()->GetWeaponType(static_cast<unsigned short>(skill)), type) << skill;
}

TEST_F(Hero, APassiveMountWorksFromTheStart) {
  rows(g_oTblGuaZai, "ID Position SkillID", {"53 3 320"});
  // SkillType 2 is passive: nobody uses skill 320, yet its buff 7 adds 50 to attribute 3.
  rows(g_oTblBattleSkill, "SkillID SkillLv SkillType StrBuffID StrBuffLv StrBuffRate",
       {"320 1;1 2 7 1 10000"});
  rows(g_oTblBattleBuff, "BuffID BuffLv Duration BuffType BuffAttrValue", {"7 1;1 600000 1 3;50"});
  player.m_oMountBag.m_oVecGuaZais.push_back({.m_nItem = 53});
  data.SetPropBag({.m_oVecProps = {{1, 1000}, {3, 100}, {4, 20}}});
  const auto props = data.GetPropBag();
  // Five points of life for each point of the third property: 1000 + 5 * 20 is 1100. The values
  // are read back from the bag and not taken from the line above.
  const int life = props[0].m_nValue + 5 * props[2].m_nValue, attack = props[1].m_nValue;
  CoreHero* const hero = enter();
  ASSERT_TRUE(hero);
  // The second pass shows that a revival neither loses the buff nor adds it twice. The same hero
  // object goes on after revive().
  for (const char* when : {"at first", "revived"}) {
    EXPECT_EQ(hero->m_oAttr[3], attack + 50) << when;
    EXPECT_EQ(hero->GetLimitBlood(), life) << when;
    fall(hero);
    revive();
  }
}

TEST_F(Hero, PickUpsGiveWhatTheySay) {
  CoreHero* hero = enter();
  ASSERT_TRUE(hero);
  // Makes the unit and its pick-up and lets the hero touch it directly, without a collision. The
  // pick-up then goes into the core's map, which has to be empty again two frames after the last
  // one.
  const auto take = [&](const char* kind, int id, unsigned char value = 0) {
    BarrageObjPlus* unit = InitSolutionPlus(0, {1, 1}, 0, id, value, LayerType::Air, 0);
    CoreObject* pickup = CoreSpecialFactory::createSpecial(kind, "x.png", unit);
    ASSERT_TRUE(pickup) << kind;
    pickup->HitOnBody();
    EXPECT_TRUE(pickup->getDead());
    core.m_mapSpecial.emplace(pickup->m_nId, pickup);
  };
  g_byWeaponLevel = 2;
  take("weaponup", kWeaponPickup);
  EXPECT_EQ(g_byWeaponLevel, 3);
  // Level 5 is already beyond what a pick-up gives, so it stays as it is.
  g_byWeaponLevel = 5;
  take("weaponup", kWeaponPickup);
  EXPECT_EQ(g_byWeaponLevel, 5);
  take("weaponup", kRagePickup);
  EXPECT_EQ(g_byBigCrazy, 1);
  for (const int kind : {1, 4, 4, 6}) take("coins", kCoinPickup, static_cast<unsigned char>(kind));
  // Of the four coins, three land in the first count of those eaten, but two in the first of those
  // dropped.
  EXPECT_THAT(data.CrystalsDropped, ElementsAre(2, 0, 1));
  EXPECT_THAT(data.CrystalsEaten, ElementsAre(3, 0, 1));
  take("treasurebox", 60009);
  EXPECT_EQ(data.getInfiniteTreasureBoxGet(), 1u);
  take("missile", kMissilePickup, 1);
  // The missile takes 400 of 1000, and the cure then gives back 300.
  EXPECT_FLOAT_EQ(hero->GetBlood(), 600);
  take("cure", kCurePickup);
  EXPECT_FLOAT_EQ(hero->GetBlood(), 900);
  frames(2);
  EXPECT_TRUE(core.m_mapSpecial.empty());
  BarrageObjPlus* unit = InitSolutionPlus(0, {1, 1}, 0, 60004, 0, LayerType::Air, 0);
  // The kind has to match to the letter, capitals included; otherwise there is no pick-up.
  EXPECT_FALSE(CoreSpecialFactory::createSpecial("Cure", "x.png", unit));
  EXPECT_FALSE(CoreSpecialFactory::createSpecial("coin", "x.png", unit));
}

// A window shows the plane: it glides in and goes through its weapons.
TEST_F(Hero, PreviewsShowAllWeapons) {
  rows(g_oTblBattleSkill, "SkillID SkillLv SkillType SkillPlan FireType ColdDown",
       {"100 1;1 1 6 1 200", "101 1;1 1 6 1 200", "102 1;1 1 6 1 200", "103 1;1 1 6 1 200",
        "104 1;1 1 6 1 200"});
  // Cleared first, so that nothing from an earlier preview remains.
  core.m_oOutSide = {};
  core.m_oOutSide.m_nPlane = 1;
  core.m_oOutSide.m_oFirst = {100, 300};
  core.m_oOutSide.m_oSecond = {400, 300};
  core.m_oOutSide.m_nFlightMs = 500;
  start(false);
  frames(3);
  const CoreHero* hero = core.GetHero();
  ASSERT_TRUE(hero);
  EXPECT_FALSE(core.GetCanUseSkill());
  float last = 0;
  // The flight should take 500 ms, about 30 frames; the bound of 2000 merely keeps a stuck plane
  // from hanging the test.
  for (int i = 0; i < 2000 && hero->m_poBarrage->m_oAttr.Position.x < 400; ++i) {
    EXPECT_GE(hero->m_poBarrage->m_oAttr.Position.x, last);
    last = hero->m_poBarrage->m_oAttr.Position.x;
    frames(1);
  }
  frames(6);
  // Exactly the second point: the plane must not glide past it.
  EXPECT_EQ(hero->m_poBarrage->m_oAttr.Position.x, 400);
  EXPECT_TRUE(core.GetCanUseSkill());
  std::set<int> levels;
  for (int i = 0; i < 700; ++i) {
    frames(1);
    levels.insert(g_byWeaponLevel);
  }
  // Row 104 exists too, yet the preview stays within the levels 1 to 4.
  EXPECT_THAT(levels, ElementsAre(1, 2, 3, 4));
}

// In a duel it flies by itself, always in rage.
TEST_F(Hero, ADuelStartsByItself) {
  data.setArenaBattleFlag(true);
  CoreHero* hero = enter();
  ASSERT_TRUE(hero && core.GetArena());
  EXPECT_FALSE(hero->m_bCanBeControlled);
  frames(120);
  EXPECT_TRUE(core.GetArena()->getStartAttack());
  EXPECT_TRUE(hero->m_bStrong);
  // Ten seconds, twice as long as a single rage lasts.
  frames(600);
  EXPECT_TRUE(hero->m_bStrong);
}
