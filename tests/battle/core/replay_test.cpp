// A battle is decided by its seed and the player's hand alone.
#include <cstring>

#include "battle.h"
#include "battle/barrage/random.h"
#include "battle/barrage/registry.h"
#include "battle/core/core_enemy.h"
#include "battle/core/core_servo.h"
#include "battle/scripts/words.h"
#include "host/headless.h"
#include "host/samples/pack.h"
#include "tables/plane_tables.h"

namespace {
void shootUp(BarrageObj* o, int) {
  Shots(o, 1).Fire(900, 180, {0, 40});
  Die(o);
}
void shootAtHero(BarrageObj* o, int) {
  Shots(o, 1).Fire(400, Aim(o));
  Die(o);
}
constexpr Pattern kShot[] = {{30998, 213, Emitter, shootAtHero, {{0, 10}}},
                             {30999, 213, Emitter, shootUp, {{0, 10}}}};

struct Replay : BattleTest {
  struct Course {
    uint64_t hash = 14695981039346656037u;
    int strikes = 0, hits = 0;
    size_t bullets = 0;
    void add(float value) {
      uint32_t bits;
      std::memcpy(&bits, &value, 4);
      hash = (hash ^ bits) * 1099511628211u;
    }
  };

  Replay() {
    if (!ScriptRegistry::Instance().FindPattern(30999)) ScriptRegistry::Instance().Add(kShot);
    engine::workerFiles().setSearchPaths({folder, SOURCE_DIR "/samples/"});
    useSampleRows();
    const TableRow monster = {{"MonsterType", "1"},       {"Model", "m.png"},       {"ModelSize", "1"},
                              {"Attribute", "1;60|3;50"}, {"CollisionParam", "30"}, {"MonsterSkill", "50;1"},
                              {"SkillBind", "0"},         {"Weight", "10000"},      {"UseMode", "1"},
                              {"Frequency", "700"},       {"AISolution", "10012"},  {"IsAir", "1"}};
    std::vector<TableRow> monsters(3, monster);
    for (size_t i = 0; i < monsters.size(); ++i) monsters[i]["MonsterID"] = std::to_string(i + 1);
    monsters[2]["DiePerform"] = "1";
    fillRows(g_oTblBattleMonster, monsters);
    const TableRow skill = {{"SkillLv", "1;1"}, {"SkillType", "1"}, {"SkillPlan", "3"},     {"FireType", "1"},
                            {"BulletID", "1"},  {"Position", "-1"}, {"AddPercent", "100;1"}};
    TableRow shot = skill, answer = skill;
    shot.insert({{"SkillID", "10"}, {"ColdDown", "200"}, {"BulletPlan", "30999"}});
    answer.insert({{"SkillID", "50"}, {"BulletPlan", "30998"}});
    fillRows(g_oTblBattleSkill, {shot, answer});
    fillRows(g_oTblMember, {{{"MemberID", "7"},
                             {"MemberModel", "plane"},
                             {"SkillCommon", "10"},
                             {"SkillCommonBind", "0"},
                             {"IsAutoCommon", "1"}}});
    CGMPlayer::GetInstance()->m_oChuZhanBag.m_oLineUp.m_nPlane = 7;
  }

  Course fight(uint32_t seed, bool drawn) {
    data.SetPropBag({});
    g_oRandom = seed;
    std::srand(unsigned(drawn));
    Course course;
    start();
    Headless screen(64, 114);
    drawn = drawn && screen;
    for (int frame = 0; frame < 1200; ++frame) {
      if (frame % 20 == 19)
        core.PushEnemy({float(80 + frame * 7 % 480), 1100}, static_cast<unsigned short>(1 + frame / 20 % 3),
                       1, LayerType::Air, 0, 0);
      if (frame == 200) core.TouchBegin({300, 300}, 0);
      if (frame > 200) core.TouchMoved({300 + 200 * std::sin(float(frame) / 50), 300}, 0);
      frames(1);
      if (drawn && frame % 10 == 0) {
        engine::director().draw();
        screen.present();
      }
      note(course);
    }
    core.TouchEnd({}, 0);
    core.QuitBattle();
    return course;
  }

  void note(Course& course) {
    const BarrageMgr& mgr = *BarrageMgr::Instance();
    const auto object = [&](const BarrageObj* o) {
      course.add(o->m_oAttr.Position.x);
      course.add(o->m_oAttr.Position.y);
      course.add(float(o->m_nHp));
    };
    for (const BarrageObj* o : mgr.m_oVecBullet) object(o);
    for (const BarrageObj* o : mgr.m_oVecPlus) object(o);
    for (const auto& [id, enemy] : core.m_mapEnemy) {
      course.add(enemy->m_fBlood);
      course.strikes += enemy->m_fBlood < enemy->m_fLimitBlood;
    }
    if (const CoreHero* hero = core.GetHero()) {
      course.add(hero->m_fBlood);
      course.hits += hero->m_fBlood < hero->m_fLimitBlood;
    }
    course.add(float(g_oRandom % 65536));
    course.bullets = std::max(course.bullets, core.m_mapHeroBullet.size());
  }
};
}  // namespace

TEST_F(Replay, TheSameFromItsSeed) {
  const Course first = fight(5, false);
  EXPECT_GT(first.strikes, 0);
  EXPECT_GT(first.hits, 0);
  EXPECT_GT(first.bullets, 3u);
  EXPECT_EQ(fight(5, false).hash, first.hash) << "something of a battle outlives it";
  EXPECT_NE(fight(6, false).hash, first.hash);
  EXPECT_EQ(fight(5, true).hash, first.hash) << "what is drawn decides something";
}
