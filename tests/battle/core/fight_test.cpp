// Skills, buffs and drops in a running battle.
#include "fight.h"

#include "battle/barrage/skill_ops.h"
#include "tables/effect_tables.h"

namespace {
constexpr const char* kSkill =
    "SkillID SkillLv SkillType SkillPlan TargetType TargetNum FireType Duration Delay HoldTime Frequency "
    "Range "
    "AddPercent AddValue BreakType BreakParam StrSkill StrSkillLv StrSkillRate StrBuffID StrBuffLv "
    "StrBuffRate";
struct Fight : FightTest {
  // Root ids of the living pick-ups, in the order of the list of units. Enemies are in that list
  // too and are left out by their lower ids.
  std::vector<int> pickups() const {
    std::vector<int> ids;
    for (const BarrageObjPlus* unit : barrage.m_oVecPlus)
      if (unit->m_nRootId >= kCoinPickup && !unit->m_bDead) ids.push_back(int(unit->m_nRootId));
    return ids;
  }
  // What the object loses in each of so many frames.
  std::vector<int> losses(const CoreObject* object, int count) {
    // The object is read after each frame, so it has to outlive them all. A frame without a change
    // leaves no entry, which makes the size the number of hits; a gain would show as a negative
    // number.
    std::vector<int> hits;
    for (int i = 0; i < count; ++i) {
      const float before = object->GetBlood();
      frames(1);
      if (object->GetBlood() != before) hits.push_back(int(before - object->GetBlood()));
    }
    return hits;
  }
  BattleSkillCtrl& skills() { return *core.ActiveSkill(); }
  BattleBuffCtrl& buffs() { return *core.GetBuff(); }
};
}  // namespace

TEST_F(Fight, ASkillCastsSettlesAndEnds) {
  // Row 10 casts for 500 ms, waits for 200 and then holds for 1000, with a hit of 70 each 300 ms.
  // Row 11 has FireType 1, which makes its Duration of 9999 irrelevant. Row 12 has TargetType 1
  // and so works on its owner, as a gain.
  rows(g_oTblBattleSkill, kSkill,
       {"10 1;1 1 1 2 3 0 500 200 1000 300 900 - 100;70 0 - 0;0 0 0 0 0 0",
        "11 1;1 1 1 2 1 1 9999 0 0 300 900 - 100;70 0 - 0;0 0 0 0 0 0",
        "12 1;1 1 2 1 1 1 0 0 0 0 900 - 100;40 0 - 0;0 0 0 0 0 0"});
  CoreHero* hero = enter();
  CoreEnemy* enemy = monster(1, {320, 700});
  ASSERT_TRUE(hero && enemy);
  const unsigned id = skills().DoUseSkill(nullptr, hero->m_nId, -1, 10, 1, {"0"});
  EXPECT_EQ(skills().GetSkillIDByDynamicID(id), 10);
  EXPECT_EQ(skills().FindOwner(id, true), hero->m_nId);
  EXPECT_TRUE(losses(enemy, 40).empty());  // cast and delay: 700 ms
  // 65 frames are about 1083 ms and cover the whole hold; whether three or four hits fit depends
  // on how the last one falls at its edge.
  EXPECT_THAT(losses(enemy, 65), testing::SizeIs(testing::AllOf(testing::Ge(3u), testing::Le(4u))));
  // By now 110 frames have passed, about 1830 ms, more than the 1700 of cast, delay and hold
  // together.
  frames(5);
  EXPECT_FALSE(skills().FindNode(id));

  skills().DoUseSkill(nullptr, hero->m_nId, -1, 11, 1, {"0"});  // at once, without a cast
  EXPECT_THAT(losses(enemy, 1), ElementsAre(70));
  // Far below the limit, so that the gain of 40 isn't cut off.
  hero->m_fBlood = 100;
  skills().DoUseSkill(nullptr, hero->m_nId, -1, 12, 1, {"0"});
  frames(1);
  EXPECT_FLOAT_EQ(hero->GetBlood(), 140);
  EXPECT_EQ(skills().DoUseSkill(nullptr, hero->m_nId, -1, 99, 1, {"0"}), 0u);  // no such skill
  EXPECT_EQ(skills().DoUseSkill(nullptr, 123456, -1, 10, 1, {"0"}), 0u);       // nor such an owner
}

TEST_F(Fight, SkillsFollowFromOthers) {
  // StrSkill names the skill that follows and where it starts: 11;0 stays with the one who used
  // skill 10, 12;1 starts at the one who was hit. Row 10 also gives its owner buff 20. The test
  // counts on a rate of 10000 being certain.
  rows(g_oTblBattleSkill, kSkill,
       {"10 1;1 1 1 2 1 1 0 0 0 0 900 - 100;70 0 - 11;0 1 10000 20 1 10000",
        "11 1;1 1 1 2 1 1 0 0 0 0 900 - 100;5 0 - 12;1 1 10000 0 0 0",
        "12 1;1 1 1 1 1 1 0 0 0 0 900 - 100;1 0 - 0;0 0 0 0 0 0"});
  // BuffType 1 changes an attribute: 3;25 adds 25 to number 3 for 500 ms.
  rows(g_oTblBattleBuff, "BuffID BuffLv Duration BuffType BuffAttrValue", {"20 1;1 500 1 3;25"});
  CoreHero* hero = enter();
  CoreEnemy* enemy = monster(1, {320, 700});
  ASSERT_TRUE(hero && enemy);
  const float attack = hero->m_oAttr[3];
  const unsigned id = skills().DoUseSkill(nullptr, hero->m_nId, -1, 10, 1, {"0"});
  frames(1);
  // 70 from skill 10 and 5 from skill 11, both within the one frame.
  EXPECT_FLOAT_EQ(enemy->GetBlood(), 1000 - 75);
  EXPECT_FLOAT_EQ(hero->m_oAttr[3], attack + 25);  // as long as the buff lasts
  // Dynamic ids are given out one after another, so the two skills that follow have the next two.
  EXPECT_EQ(skills().GetSkillIDByDynamicID(id + 1), 11);
  const SkillNode* onHit = skills().FindNode(id + 2);
  ASSERT_TRUE(onHit);
  EXPECT_EQ(onHit->wnSkillId, 12);
  EXPECT_EQ(onHit->wnOwnerId, enemy->m_nId);  // it starts at the victim, for the one who struck
  EXPECT_EQ(onHit->wnSecondId, hero->m_nId);
  // 40 frames are about 667 ms, which outlasts the buff's 500.
  frames(40);
  EXPECT_FLOAT_EQ(hero->m_oAttr[3], attack);
}

TEST_F(Fight, HitsBreakCasts) {
  // A cast of a whole minute, with BreakType and BreakParam left open: within this test it can't
  // end by itself, so a missing node means that it was broken.
  const auto cast = [](int id, const char* broken) {
    return std::to_string(id) + " 1;1 1 1 2 1 0 60000 0 0 0 900 - 100;1 " + broken + " 0;0 0 0 0 0 0";
  };
  // BreakType 2 goes by the skill that hits: ALL takes skill 30 as well, 5;30 names it, 5;31
  // doesn't. BreakType 3 adds up the damage: two hits of 70 make 140, which reaches 100 but not
  // 150. BreakType 0 holds out.
  rows(g_oTblBattleSkill, kSkill,
       {cast(10, "2 ALL"), cast(11, "2 5;30"), cast(12, "2 5;31"), cast(13, "3 100"), cast(14, "3 150"),
        cast(15, "0 -"), "30 1;1 1 1 2 9 1 0 0 0 0 9000 - 100;70 0 - 0;0 0 0 0 0 0"});
  CoreHero* hero = enter();
  CoreEnemy* enemy = monster(1, {320, 700});
  ASSERT_TRUE(hero && enemy);
  std::map<int, unsigned> casts;
  for (int skill = 10; skill <= 15; ++skill)
    casts[skill] =
        skills().DoUseSkill(nullptr, enemy->m_nId, -1, static_cast<unsigned short>(skill), 1, {"0"});
  // One hit isn't enough: its 70 stay below the 100 of skill 13.
  for (int hits = 0; hits < 2; ++hits) {
    skills().DoUseSkill(nullptr, hero->m_nId, -1, 30, 1, {"0"});
    frames(2);
  }
  for (const auto& [skill, id] : casts)
    EXPECT_EQ(!skills().FindNode(id), skill == 10 || skill == 11 || skill == 13) << skill;
}

TEST_F(Fight, BuffsSettleBreakAndTrigger) {
  rows(g_oTblBattleSkill, kSkill, {"30 1;1 1 1 2 9 1 0 0 0 0 9000 - 100;70 0 - 0;0 0 0 0 0 0"});
  // BreakParam is a kind and an amount: 1;2 ends a buff at the second hit, 2;200 once the damage
  // taken reaches 200, and 0;0 leaves it to Duration. Buff 4 reacts to hits and brings buff 5 at
  // level 1, as its StrEvent 2;5;1 says.
  rows(g_oTblBattleBuff,
       "BuffID BuffLv Duration BreakParam Frequency BuffType StrCondition StrRate StrEvent StrCD AddValue",
       {"1 1;1 3000 0;0 1000 2 - 0 0;0;0 0 40", "2 1;1 60000 1;2 0 9 - 0 0;0;0 0 0",
        "3 1;1 60000 2;200 0 9 - 0 0;0;0 0 0", "4 1;1 60000 0;0 0 4 3 10000 2;5;1 0 0",
        "5 1;1 60000 0;0 0 9 - 0 0;0;0 0 0"});
  CoreHero* hero = enter();
  CoreEnemy* enemy = monster(1, {320, 700});
  ASSERT_TRUE(hero && enemy);
  const unsigned id = buffs().DoTriggerBuff(0, enemy->m_nId, 1, 1, hero->m_nId);
  ASSERT_NE(id, 0u);
  // With 3000 ms and a Frequency of 1000, the ticks at 1000 and 2000 cost 40 each. 200 frames are
  // about 3333 ms, long enough to show that none comes at 3000.
  EXPECT_THAT(losses(enemy, 200), ElementsAre(40, 40));  // not at its start, and not when it has run out
  unsigned short buff = 0;
  unsigned char level = 0;
  EXPECT_FALSE(buffs().DoQueryBuff(id, buff, level));

  const unsigned counted = buffs().DoTriggerBuff(0, enemy->m_nId, 2, 1);
  const unsigned worn = buffs().DoTriggerBuff(0, enemy->m_nId, 3, 1);
  buffs().DoTriggerBuff(0, enemy->m_nId, 4, 1);
  frames(2);
  // Buffs 2, 3 and 4; buff 5 has to wait for a hit.
  EXPECT_EQ(enemy->m_oVecBuff.size(), 3u);
  // The damage adds up to 70, 140 and 210, so the counted buff goes with the second hit and the
  // worn one with the third, which passes 200.
  for (int hit = 1; hit <= 3; ++hit) {
    skills().DoUseSkill(nullptr, hero->m_nId, -1, 30, 1, {"0"});
    frames(3);
    EXPECT_EQ(buffs().DoQueryBuff(counted, buff, level), hit < 2);
    EXPECT_EQ(buffs().DoQueryBuff(worn, buff, level), hit < 3);
    EXPECT_EQ(enemy->m_oVecBuff.back().m_nBuff, 5);  // fired by the hit
  }
}

// Whoever is still needed stays findable, whoever isn't goes.
TEST_F(Fight, TheDeadStayAsLongAsTheyAreHeld) {
  rows(g_oTblBattleSkill, kSkill, {"10 1;1 1 1 2 1 0 600 0 0 0 900 - 100;70 0 - 0;0 0 0 0 0 0"});
  enter();
  CoreEnemy* enemy = monster(1, {320, 700});
  ASSERT_TRUE(enemy);
  // Kept apart from the object, which may be gone after the frames below; from there on it is
  // looked up by id alone.
  const unsigned id = enemy->m_nId;
  skills().DoUseSkill(nullptr, id, -1, 10, 1, {"0"});
  enemy->m_poBarrage->SetDead();
  // The cast takes 600 ms, about 36 frames: after 5 of them the skill still needs its owner, after
  // 65 it no longer does.
  frames(5);
  EXPECT_TRUE(core.FindObject(id));
  frames(60);
  EXPECT_FALSE(core.FindObject(id));
}

TEST_F(Fight, HeroBulletsStrikeTheFirstEnemy) {
  rows(g_oTblBattleSkill, kSkill, {"100 1;1 1 3 2 1 1 0 0 0 0 900 - 100;70 0 - 0;0 0 0 0 0 0"});
  // InheritPercent is a bullet's share of the skill's 70: 35 for row 9, all of it for row 8.
  // MonsterHP is what the bullet itself can take, 60 for row 8.
  rows(g_oTblBattleBlt, "BulletID Model ModelSize MonsterHP InheritPercent IsThrough CanBeAttack",
       {"9 shot.png 1 1 0.5 1 0", "8 ball.png 1 60 1 1 0"});
  CoreHero* hero = enter();
  CoreEnemy *first = monster(1, {320, 900}), *second = monster(1, {320, 900});
  ASSERT_TRUE(hero && first && second);
  BattleCollision& collision = *core.GetCollision();
  // Puts a resting bullet together by hand: the barrage object has the place and the life, the
  // CoreBullet the side and the skill, and the two share one id. It ends up in the map of its
  // side, since Collision is given ids and not objects.
  const auto shoot = [&](CoreObjType type, unsigned short bullet, unsigned owner) {
    const unsigned skill = skills().DoUseSkill(nullptr, owner, -1, 100, 1, {"0"});
    BarrageObj* object = InitSolution(0, 1, {50, 50}, std::to_string(bullet), skill, {}, {}, nullptr);
    SetSpeed(object, BS_Vec2{});
    auto* body = new CoreBullet(object->m_oAttr.ID, type, bullet, skill);
    body->SetModel(engine::make<engine::Node>());
    body->Link(object);
    object->m_nHp = int(body->GetBlood());
    (type == kCoreHeroBullet ? core.m_mapHeroBullet : core.m_mapEnemyBullet).emplace(body->m_nId, body);
    return body;
  };
  CoreBullet* bullet = shoot(kCoreHeroBullet, 9, hero->m_nId);
  collision.Collision(bullet->m_nId, 0, first->m_nId, 0);
  EXPECT_FLOAT_EQ(first->GetBlood(), 1000 - 35);
  EXPECT_TRUE(bullet->getDead());
  // The first bullet died of its hit, so the clash of bullets needs a new one.
  CoreBullet *shot = shoot(kCoreHeroBullet, 9, hero->m_nId), *ball = shoot(kCoreEnemyBullet, 8, first->m_nId);
  collision.Collision(ball->m_nId, 0, shot->m_nId, 0);
  EXPECT_TRUE(shot->getDead());
  // 60 less the 35 of the shot.
  EXPECT_EQ(ball->m_poBarrage->m_nHp, 25);
  collision.Collision(ball->m_nId, 0, hero->m_nId, 0);
  EXPECT_TRUE(ball->getDead());
  EXPECT_FLOAT_EQ(hero->GetBlood(), 930);
  EXPECT_THAT(skills().GetResults(), testing::SizeIs(2));
}

// Found by the frame itself: bullets, bodies, pick-ups.
TEST_F(Fight, WhoTouchesWhom) {
  rows(g_oTblBattleSkill, kSkill, {"40 1;1 1 3 2 1 1 0 0 0 0 900 - 100;70 0 - 0;0 0 0 0 0 0"});
  CoreHero* hero = enter();
  ASSERT_TRUE(hero);
  const BS_Vec2 here = hero->m_poBarrage->m_oAttr.Position;
  const unsigned skill = skills().DoUseSkill(nullptr, hero->m_nId, -1, 40, 1, {"0"});
  BarrageObj* shot = InitSolution(0, 1, {100, 700}, "1", skill, {}, {}, nullptr);
  still(shot, {100, 700});
  // Two stand where the shot is, to see which of them it takes, and one is out of its reach.
  CoreEnemy *first = monster(1, {100, 700}), *second = monster(1, {100, 700}), *far = monster(1, {500, 900});
  frames(3);
  EXPECT_LT(first->GetBlood(), 1000);  // one a frame: the one that came first
  EXPECT_EQ(second->GetBlood(), 1000);
  EXPECT_EQ(far->GetBlood(), 1000);
  // Out of the way before the hero's own contacts are tried.
  shot->SetDead();

  BarrageObjPlus* ground = InitSolutionPlus(0, here, 0, 2, 0, LayerType::Ground, 0);
  still(ground, here);
  frames(3);
  EXPECT_EQ(hero->GetBlood(), 1000);  // it passes over what stands on the ground
  monster(2, here);
  // The monster stays on top of the hero but costs its 30 once, as a hit hero can't be hurt again
  // for about a second.
  frames(3);
  EXPECT_EQ(hero->GetBlood(), 970);

  // One of each kind lies within reach and one beyond: the reach ends between 15 and 25 for a cure
  // and between 75 and 85 for a coin. What pickups() still finds are the two farther ones.
  for (const float off : {15.f, 25.f}) unit(kCurePickup, here + BS_Vec2{off, 0});
  for (const float off : {75.f, 85.f}) unit(kCoinPickup, here + BS_Vec2{off, 0}, 1);
  frames(3);
  // From 970 the cure fills up to the limit of 1000 and no further.
  EXPECT_EQ(hero->GetBlood(), 1000);
  EXPECT_THAT(pickups(), testing::UnorderedElementsAre(kCurePickup, kCoinPickup));
}

TEST_F(Fight, ScaledBulletsHitAsTheirBoxIsTuned) {
  // A box 40 wide reaches 20 to each side: 40 at ModelSize 2 and 10 at 0.5. The cases try row 1 at
  // 40 and 50, row 2 at 6 and 11.
  rows(g_oTblBattleBlt, "BulletID Model ModelSize MonsterHP IsThrough BoxSize",
       {"1 large 2 1 1 40;40", "2 small 0.5 1 1 40;40"});
  const struct {
    int row;
    float away;
    bool hits;
  } cases[] = {{1, 40, true}, {1, 50, false}, {2, 6, true}, {2, 11, false}};
  enter();
  const engine::Vec2 hero = core.GetHeroPoint();
  for (const auto& [row, away, hits] : cases) {
    // Only the id is kept, because a bullet that hits is gone afterwards; not finding it is the
    // sign of a hit.
    const unsigned id = bullet(row, {hero.x + away, hero.y})->m_oAttr.ID;
    frames(4);
    BarrageObj* const left = barrage.FindObject(id);
    EXPECT_EQ(!left, hits) << row << " at " << away;
    // A bullet that missed must not be there to hit in the next case.
    if (left) left->SetDead();
  }
}

TEST_F(Fight, AreaSkillsOfTowersCanBeResisted) {
  rows(g_oTblBattleSkill, kSkill, {"60 1;1 1 1 2 1 1 0 0 0 0 9000 - 100;70 0 - 0;0 0 0 0 0 0"});
  const CoreHero* hero = enter();
  const CoreEnemy* enemy = monster(6, {320, 900});
  ASSERT_TRUE(hero && enemy);
  data.setBossTowerFlag(true);
  data.setAOESkillID(60);
  data.setAOEResistNum(2);
  // Each use of skill 60 takes one from the resist number while there is any: 2, 1, 0. So two uses
  // cost nothing and the third is the first to cost 70.
  for (const float left : {1000.f, 1000.f, 930.f}) {
    skills().DoUseSkill(nullptr, enemy->m_nId, -1, 60, 1, {"0"});
    frames(70);
    EXPECT_EQ(hero->GetBlood(), left);
  }
  EXPECT_EQ(data.getAOEResistNum(), 0);
}

TEST_F(Fight, LasersHoldTheirTarget) {
  // Held for 1000 ms with a hit each 400: those at 0, 400 and 800 fall into the 59 frames counted
  // below. Both enemies are within the range of 900, but the beam ends at the nearer one.
  rows(g_oTblBattleSkill, kSkill, {"50 1;1 1 4 2 1 1 0 0 1000 400 0|900 - 100;70 0 - 0;0 0 0 0 0 0"});
  const CoreHero* hero = enter();
  ASSERT_TRUE(hero);
  const BS_Vec2 here = hero->m_poBarrage->m_oAttr.Position;
  CoreEnemy *near = monster(1, here + BS_Vec2{0, 300}), *behind = monster(1, here + BS_Vec2{0, 500});
  const unsigned id = skills().DoUseSkill(nullptr, hero->m_nId, -1, 50, 1, {"0"});
  EXPECT_THAT(losses(near, 59), testing::SizeIs(3));
  EXPECT_EQ(behind->GetBlood(), 1000);
  frames(5);
  EXPECT_FALSE(skills().FindNode(id));
}

// Its beams come anew for each bind name; none outlives the skill.
TEST_F(Fight, EffectsOfASkillEndWithIt) {
  rows(g_oTblEffNode, "ID ClassType ResPath ActionParam", {"601 2 flash.xml ;0", "602 2 beam.xml ;0"});
  rows(
      g_oTblBattleSkill,
      "SkillID SkillLv SkillType SkillPlan TargetType TargetNum FireType HoldTime Frequency Range FireEffect "
      "PathEffect Position",
      {"50 1;1 1 4 2 1 1 1000 400 0|900 601 602 -1"});
  const CoreHero* hero = enter();
  ASSERT_TRUE(hero);
  const auto effects = [&] { return hero->GetModel()->getChildren().size(); };
  const size_t before = effects();
  // Two bind names, hence two nodes more on the hero's model. After 50 frames the hold of 1000 ms
  // still runs; after 200 it is long over.
  skills().DoUseSkill(nullptr, hero->m_nId, -1, 50, 1, {"0", "0"});
  frames(50);
  EXPECT_EQ(effects(), before + 2);
  frames(150);
  EXPECT_EQ(effects(), before);
}

// --- Drops ---

TEST_F(Fight, DropsFollowTheirClocks) {
  enter();
  // Kills through the servo and returns what this one kill dropped. No frame runs between the two
  // looks at pickups(), so the older ones are unchanged at the front and can be cut off by their
  // number.
  const auto kill = [&](int id) {
    CoreEnemy* enemy = monster(id, {320, 700});
    const size_t before = pickups().size();
    enemy->m_fBlood = 0;
    core.GetServo()->Kill(enemy);
    // Kill() has just been called by hand, so the death is marked as dealt with before the frames
    // go on.
    enemy->m_bKillHandled = true;
    enemy->m_poBarrage->SetDead();
    std::vector<int> all = pickups();
    all.erase(all.begin(), all.begin() + long(before));
    return all;
  };
  kill(1);  // the first one may drop a set of three
  while (barrage.GetClock() < 4100) frames(1);
  EXPECT_TRUE(kill(4).empty());  // elites neither drop nor reset the clocks
  EXPECT_THAT(kill(1), ElementsAre(kWeaponPickup));
  EXPECT_TRUE(kill(3).empty());
  while (barrage.GetClock() < 11200) frames(1);
  EXPECT_THAT(kill(5), IsEmpty());  // a boss sets them back
  // An ordinary enemy right after the boss finds the clocks set back and leaves nothing; some 17
  // seconds later the same kind drops again.
  EXPECT_THAT(kill(1), IsEmpty());
  while (barrage.GetClock() < 28300) frames(1);
  EXPECT_THAT(kill(2 - 1), ElementsAre(kWeaponPickup));
}

// --- Scripts ---

TEST_F(Fight, EverySkillScriptRunsItsCourse) {
  CoreHero* hero = enter();
  ASSERT_TRUE(hero);
  CoreEnemy* enemy = monster(1, {320, 900});
  core.m_oPet.m_bSummoned = core.m_oLittlePet.m_bSummoned = true;
  const unsigned unit = enemy->m_nId;
  core.GetScenario()->SetGMstData(unit, {1, 0, {}});
  const size_t before = barrage.m_oVecScript.size();
  // Each mount has to add exactly one script to the list, so after script id there are id + 1 more
  // than before.
  for (int id = 0; id <= 12; ++id) {
    ExtraParam extra;
    extra.SetObjID(unit).SetTargetID(unit).SetLevel(1).SetInt(0, 203).SetInt(1, 600).SetInt(2, 300);
    extra.SetInt(3, 200).SetInt(4, 100).SetFloat(0, 1);
    MountSkillScript(id, enemy->m_poBarrage, extra);
    ASSERT_EQ(barrage.m_oVecScript.size(), before + size_t(id) + 1) << id;
  }
  frames(300);
  // Now the other way round from the first 300 frames: nobody summoned, the unit's data changed
  // and the battle won. Under these conditions each script has to come to its end and leave the
  // list as it was.
  core.m_oPet.m_bSummoned = core.m_oLittlePet.m_bSummoned = false;
  core.GetScenario()->SetGMstData(unit, {1, 1, {}});
  core.GetScenario()->SetGameResult(kWon);
  frames(600);
  EXPECT_EQ(barrage.m_oVecScript.size(), before);
}
