// How the hero enters.
#include <algorithm>

#include "battle/battle_data.h"
#include "battle/core/core_hero.h"
#include "battle/core/skill_scripts.h"
#include "battle/core_manager.h"
#include "battle/editor/skill_editor_data.h"
#include "battle/scenario/modes.h"
#include "battle/scenario/scenario.h"
#include "battle/shortcuts.h"

static void TransformHero(BarrageObj* hero) { HeroPlayAction(hero, "", "bianxing_1", "putong"); }

// --- 0: into a real battle. It shoots up, falls back a little and is there. ---

static constexpr BS_Vec2 kTop{320, 700};

static void hero_disevt_cb_0(BarrageObj* hero, int index) {
  if (index != 0) return;
  SetSpeed(hero, BS_Vec2{0, -800});
  SetSpeedAcc(hero, BS_Vec2{});
  SetEnableTail(hero, false);
  Arm(hero, 0, Battle().IsArena() ? 620 : 520);
}

static void Arrive(BarrageObj* hero) {
  const BattleData& battle = *BattleData::GetInstance();
  SetSpeed(hero, BS_Vec2{});
  SetCanBeAttacked(hero, true);
  Core().SummonPet();
  if (battle.getArenaBattleFlag() || battle.getCorpsBattleFlag()) {
    Arm(hero, 1, 2000 + LooseRand() % 100);
    Core().GetScenario()->EstablishShield();
  } else {
    SetCanBeControlled(hero, true, false);
  }
  if (!HeroIsInCrazy()) TransformHero(hero);
}

// Nobody steers it in a duel: it sways, always in rage.
static void StartDuel(BarrageObj* hero) {
  if (Core().GetGameResult() != kNoResult) return;
  StartHarmonic(hero, 80, 6000 + unsigned(LooseRand()) % 200, 3);
  g_byBigCrazy = 1;
  Every(hero, 2, 3800);
  if (Core().GetArena()) Core().GetArena()->setStartAttack(true);
}

static void hero_timer_cb_0(BarrageObj* hero, int slot) {
  if (slot == 0) Arrive(hero);
  if (slot == 1) StartDuel(hero);
  if (slot != 2) return;
  if (GetUseSkill())
    g_byBigCrazy = 1;
  else
    DelAllTimer(hero);
}

static void SolutionHero0_init(BS_Vec2 pos, int value) {
  BarrageObjHero* hero = InitSolutionHero(104, pos, value);
  SetTimerHandler(hero, hero_timer_cb_0);
  SetPosX(hero, 320);
  SetPosY(hero, -200);
  const BS_Vec2 way = kTop - GetPos(hero);
  SetSpeed(hero, way);
  RandSpeed(hero, 1200, 1201);
  SetSpeedAcc(hero, way * -0.35f);
  SetDisEvtHandler(hero, hero_disevt_cb_0);
  SetDisEvt(hero, 0, kTop, 50);
  SetCtrlVarBool(hero, 0, GetUseSkill());
  hero->m_fnDeferred = [hero] { SetEnableTail(hero, true); };
  PlayAudioEffect("audio/battle/effect/hero_appear.mp3");
}

// --- 1: a preview. It glides from one point to another, slower and slower. ---

static BS_Vec2 FieldPoint(engine::Vec2 shown) { return {shown.x, shown.y / Core().GetScale()}; }

static void Glide(BarrageObj* hero) {
  const BS_Vec2 target = FieldPoint(Core().m_oOutSide.m_oSecond), at = GetPos(hero);
  const float side = IntVar(hero, 0) == 1 ? 1 : -1;  // the same to the right and to the left
  const float left = (target.x - at.x) * side, speed = GetSpeed(hero).x * side;
  constexpr float least = 10;
  if (left <= 0) {
    SetSpeed(hero, BS_Vec2{});
    SetSpeedAcc(hero, BS_Vec2{});
    SetPosX(hero, target.x);
    SetPosY(hero, target.y);
    DelTimer(hero, 0);
    Arm(hero, 1, 50);
  } else if (speed > least) {
    SetSpeedAcc(hero, BS_Vec2{-0.8f * speed * speed / left * side, GetSpeedAcc(hero).y});
  } else {
    SetSpeedAcc(hero, BS_Vec2{});
    SetSpeed(hero, BS_Vec2{least * side, GetSpeed(hero).y});
  }
}

static void hero_timer_cb_1(BarrageObj* hero, int slot) {
  if (slot == 0) Glide(hero);
  if (slot == 1) SetUseSkill(1);
  if (slot == 2) Core().SummonPet();
}

static void SolutionHero1_init(BS_Vec2 pos, int value) {
  const CoreManager::OutSideData& shown = Core().m_oOutSide;
  const BS_Vec2 start = FieldPoint(shown.m_oFirst), target = FieldPoint(shown.m_oSecond);
  BarrageObjHero* hero = InitSolutionHero(0, pos, value);
  SetSpeed(hero, BS_Vec2{});
  SetTimerHandler(hero, hero_timer_cb_1);
  SetPosX(hero, start.x);
  SetPosY(hero, start.y);
  if (start.x != target.x) {
    IntVar(hero, 0) = start.x < target.x ? 1 : 2;
    SetSpeed(hero, BS_Vec2{(target.x - start.x) * 1000 / float(std::max(shown.m_nFlightMs, 1u)), 0});
    Every(hero, 0, 1);
    SetUseSkill(0);
  }
  hero->m_fnDeferred = [hero] {
    TransformHero(hero);
    Arm(hero, 2, 50);
  };
}

// --- 2: in the skill editor. It fires what is tried out, again and again. ---

static void hero_timer_cb_2(BarrageObj* hero, int slot) {
  const auto& tried = SkillEditorData::GetInstance()->getConfigSkill();
  if (size_t(slot) >= tried.size()) return;
  const STConfigSkill& skill = tried[size_t(slot)];
  UseExtraSkill(hero, skill.m_nSkill, 1, skill.m_oVecBind, 0);
  Arm(hero, slot, skill.m_nIntervalMs);
}

static void SolutionHero2_init(BS_Vec2 pos, int value) {
  BarrageObjHero* hero = InitSolutionHero(0, pos, value);
  SetTimerHandler(hero, hero_timer_cb_2);
  SetPosX(hero, 320);
  SetPosY(hero, 100);
  SetSpeed(hero, BS_Vec2{});
  const auto& tried = SkillEditorData::GetInstance()->getConfigSkill();
  const int count = std::min(int(tried.size()), BarrageObj::kTimers);
  for (int i = 0; i < count; ++i) Arm(hero, i, tried[size_t(i)].m_nIntervalMs);
}

std::span<const HeroScript> heroScripts() {
  static constexpr HeroScript rows[] = {
      {0, SolutionHero0_init}, {1, SolutionHero1_init}, {2, SolutionHero2_init}};
  return rows;
}
