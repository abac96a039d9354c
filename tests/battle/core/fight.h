/*
 * Sets up a battle with the player's plane in it, for the tests of skills, buffs, drops and the
 * hero. The constructor fills the table and the bags that the battle reads, so a test adds its own
 * rows before enter(), which starts the battle and gives the hero time to fly in. fall() and
 * revive() then take the hero through death and back, and monster() puts enemies on the field.
 */
#pragma once
#include "battle.h"
#include "battle/barrage/random.h"
#include "battle/barrage/registry.h"
#include "battle/core/buff_ctrl.h"
#include "battle/core/collision.h"
#include "battle/core/core_servo.h"
#include "battle/core/pickups.h"
#include "battle/scenario/modes.h"
#include "support/model.h"
#include "tables/companion_tables.h"
#include "tables/plane_tables.h"

// A battle with the player's plane in it. Its shots are the skills 100 to 103.
struct FightTest : BattleTest {
  CGMPlayer& player = *CGMPlayer::GetInstance();
  BarrageMgr& barrage = *BarrageMgr::Instance();

  FightTest() {
    g_oRandom = 1;
    data.SetPropBag({});
    static constexpr UnitScript drops[] = {{6, 0}, {20, 0}};
    for (const UnitScript& drop : drops)
      if (!ScriptRegistry::Instance().FindUnit(drop.ids.m_nFirst)) ScriptRegistry::Instance().Add({&drop, 1});
    rows(g_oTblMember, "MemberID SkillCommon SkillCommonBind IsAutoCommon MemberModel", {"1 100 0 1 plane"});
    player.m_oChuZhanBag.m_oLineUp.m_nPlane = 1;
  }
  static void rows(tables::TableBase& table, const std::string& names,
                   const std::vector<std::string>& cells) {
    ModelTest::rows(table, names, cells);
  }
  // In its place, ready to be hit and to use skills.
  CoreHero* enter() {
    start();
    frames(180);
    return core.GetHero();
  }
  void fall(CoreHero* hero) {
    hero->HitWithDamage(1e6f, CoreHero::kForced);
    for (int i = 0; i < 600 && core.GetGameResult() == kNoResult; ++i) frames(1);
    ASSERT_TRUE(hero->getDead());
  }
  void revive() {
    if (engine::director().getScene() != scene) engine::director().pop(engine::director().getScene());
    // The result goes first: with the old one still set, the next fall() would not wait for
    // anything.
    core.GetScenario()->ResetGameResult();
    core.AddHero(0, {}, 0);
    frames(180);
  }
  CoreEnemy* monster(int id, BS_Vec2 place) {
    BarrageObjPlus* made = unit(id, place);
    made->m_bEntered = true;
    frames(1);
    return find<CoreEnemy>(made);
  }
};
