/*
 * Puts a battle together for the tests: rows for the monster and bullet tables, a scene with a
 * field on it, and a running core. A test calls start() first, then makes units and bullets
 * through the barrage solutions, which are pinned where they are put. find() leads from a barrage
 * object to its counterpart in the core by the id they share. The core is a singleton that
 * outlives the test, so the destructor quits the battle.
 */
#pragma once
#include "base/scene_base.h"
#include "battle/barrage/battle_ops.h"
#include "battle/barrage/mgr.h"
#include "battle/barrage/object_ops.h"
#include "battle/battle_data.h"
#include "battle/core/core_hero.h"
#include "battle/core_manager.h"
#include "battle/scenario/scenario.h"
#include "support/game.h"
#include "support/table_rows.h"
#include "tables/battle_tables.h"

// A battle without a stage, on a scene of the field's own size. Monsters: 1 to 6, whose types are their
// numbers, with 1000 life points. Monster 7 is a level monster. Bullet 1 hurts on touch, bullet 2 by contact.
struct BattleTest : GameTest {
  explicit BattleTest(engine::Size screen = {640, 1136}) : GameTest(screen) {
    std::vector<TableRow> monsters;
    // Only the first character is compared, so 5 and 6 become bosses and 1 to 4 have an empty
    // class.
    for (const char* id : {"1", "2", "3", "4", "5", "6"})
      monsters.push_back({{"MonsterID", id},
                          {"MonsterName", "Monster"},
                          {"MonsterType", id},
                          {"Classname", id[0] >= '5' ? "boss" : ""},
                          {"Model", "m.png"},
                          {"ModelSize", "1"},
                          {"Attribute", "1;1000|3;50"},
                          {"CollisionParam", "30"},
                          {"IsAir", "1"}});
    fillRows(g_oTblBattleMonster, monsters);
    fillRows(g_oTblBattleBlt, {{{"BulletID", "1"},
                                {"Model", "b.png"},
                                {"ModelSize", "1"},
                                {"MonsterHP", "10"},
                                {"InheritPercent", "1"},
                                {"BoxSize", "20;20"}},
                               {{"BulletID", "2"},
                                {"Model", "b.png"},
                                {"ModelSize", "1"},
                                {"MonsterHP", "10"},
                                {"InheritPercent", "1"},
                                {"BoxSize", "20;20"},
                                {"IsCollide", "1"}}});
  }
  ~BattleTest() override { core.QuitBattle(); }

  void start(bool real = true) {
    scene = engine::make<SceneBase>();
    engine::director().run(scene);
    field = engine::make<engine::Node>();
    scene->add(field);
    engine::director().step(0);
    core.StartBattle(scene, field, real);
  }
  // Scene and core advance by the same sixtieth of a second, the scene first.
  void frames(int count) {
    while (count-- > 0) {
      engine::director().step(1 / 60.f);
      core.update(1 / 60.f);
    }
  }
  // There are no attribute tables: whatever is made stands still at its place.
  template <class T>
  static T* still(T* object, BS_Vec2 place) {
    object->m_oAttr.Position = place;
    object->m_oAttr.Speed = object->m_oAttr.Speed_acc = {};
    return object;
  }
  // The core is asked for the unit only after a frame has passed, as Entity::enemy() does.
  BarrageObjPlus* unit(int monster, BS_Vec2 place, unsigned short level = 0) {
    BarrageObjPlus* made = InitSolutionPlus(1, place, 0, monster, level, LayerType::Air, 0);
    return still(made, place);
  }
  // The one that the scenario brings in, without its entry.
  BarrageObjHero* hero(BS_Vec2 place) {
    // The scenario needs a frame to bring the hero in, so start() must have run before.
    frames(1);
    BarrageObjHero* made = BarrageMgr::Instance()->m_poHero;
    // Timers and events left from the entry could still move the hero away from its place.
    made->DelAllTimer();
    made->DelAllDisEvt();
    return still(made, place);
  }
  // The speed has to be set after still(), which clears it.
  BarrageObj* bullet(int row, BS_Vec2 place, BS_Vec2 speed = {}) {
    BarrageObj* made = InitSolution(1, 1, place, std::to_string(row), 0, {}, {}, nullptr);
    still(made, place)->SetSpeed(speed);
    return made;
  }
  // Gives null when the core's object is of another type than T.
  template <class T>
  T* find(const BarrageObj* object) {
    return dynamic_cast<T*>(core.FindObject(object->m_oAttr.ID));
  }

  CoreManager& core = *CoreManager::GetInstance();
  BattleData& data = *BattleData::GetInstance();
  engine::RefPtr<SceneBase> scene;
  engine::RefPtr<engine::Node> field;
};
