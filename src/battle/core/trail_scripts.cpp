// Skill scripts that units mount: what they leave behind, what surrounds them.
#include "battle/core/core_object.h"
#include "battle/core/skill_ctrl.h"
#include "battle/core/skill_scripts.h"
#include "battle/core_manager.h"
#include "battle/shortcuts.h"
#include "effects/nodes/animation.h"
#include "engine/action.h"
#include "engine/skeleton.h"

static BarrageObjPlus* UnitOf(BarrageScript* script) {
  return dynamic_cast<BarrageObjPlus*>(BarrageMgr::Instance()->FindObject(script->m_oScriptExtra.GetObjID()));
}

// A unit tells its scripts by the scenario's record how far it is.
namespace {
enum class Phase { Absent, Active, Finished };
Phase PhaseOf(BarrageScript* script) {
  const GMstData data = GetGMstData(script->m_oScriptExtra.GetObjID());
  return !data.m_bPresent ? Phase::Absent : data.m_nState == 0 ? Phase::Active : Phase::Finished;
}
}  // namespace

static void FadeAway(BarrageScript* script, unsigned key, float seconds) {
  engine::Node* node = Script_EFFNode(script, key);
  if (!node) return;
  node->run(engine::sequence({engine::fadeOut(seconds), engine::call([id = GetObjID(script), key] {
                                if (BarrageScript* owner = FindScript(id)) Script_StopEffect(owner, key);
                              })}));
}

// --- 6: a ring of eight lights, one lit at a time ---

static void ShowLight(BarrageScript* script, int lit) {
  for (int i = 0; i < 8; ++i)
    if (engine::Node* light = Shown(script, i)) light->setOpacity(i == lit ? 100 : 0);
}

static void skill_timer_cb_6(BarrageObj* o, int slot) {
  BarrageScript* script = Script(o);
  if (slot == 0) ShowLight(script, IntVar(script, 0)++ % 8);
  if (slot != 1) return;
  for (int i = 0; i < 8; ++i) Hide(script, i);
  DeMountSkillScript(script);
}

static void SkillScript6_init(BarrageObj* owner, const ExtraParam& extra) {
  BarrageScript* script = InitSkillScript(owner, extra);
  SetTimerHandler(script, skill_timer_cb_6);
  const CoreObject* target = Core().FindObject(extra.GetTargetID());
  const BS_Vec2 centre = target ? target->GetSkyPosition() : Script_OwnersPos(script);
  const float r = float(extra.GetInt(0)), h = r * 1.41f * 0.5f;
  const BS_Vec2 places[] = {{0, r}, {h, h}, {r, 0}, {h, -h}, {0, -r}, {-h, -h}, {-r, 0}, {-h, h}};
  for (int i = 0; i < 8; ++i) Show(script, i, 203, 100, centre + places[i]);
  IntVar(script, 0) = LooseRand() % 8;
  ShowLight(script, 8);
  const int ms = extra.GetInt(1);
  if (ms >= 110) Arm(script, 0, 110, ms / 110);
  Arm(script, 1, ms);
}

// --- 7 and 10: a trail that fades ---

namespace {
struct Trail {
  unsigned effect;
  float scale;
};
constexpr Trail kThin{203, 1}, kWide{205, 2};

void EndTrailWithUnit(BarrageScript* script) {
  const BarrageObjPlus* unit = UnitOf(script);
  const bool left = !unit || (unit->m_poVars && unit->m_poVars->m_bCtrlVar[0]);
  if (!left && PhaseOf(script) != Phase::Finished) return;
  DelAllTimer(script);
  Arm(script, 3, 800);
}

template <const Trail& kind>
void trail_timer_cb(BarrageObj* o, int slot) {
  BarrageScript* script = Script(o);
  if (slot == 0) EndTrailWithUnit(script);
  if (slot == 1) {
    if (const BarrageObjPlus* unit = UnitOf(script)) Keep(script, 0, unit->ConvertToSky());
    Arm(script, 2, 50);
  }
  if (slot == 2) {
    Show(script, 0, kind.effect, -1, Kept(script, 0));
    if (engine::Node* mark = Shown(script, 0)) {
      mark->setOpacity(160);
      mark->setScale(kind.scale);
    }
    FadeAway(script, GetVarHandler(script, 0), 0.7f);
  }
  if (slot == 3) DeMountSkillScript(script);
}

template <const Trail& kind>
void SkillScriptTrail_init(BarrageObj* owner, const ExtraParam& extra) {
  BarrageScript* script = InitSkillScript(owner, extra);
  SetTimerHandler(script, trail_timer_cb<kind>);
  Every(script, 0, 200);
  Every(script, 1, 100);
}
}  // namespace

// --- 8: footprints on the ground ---

static void NextFootprint(BarrageScript* script) {
  const BarrageObjPlus* unit = UnitOf(script);
  if (!unit) return;
  const BS_Vec2 at = unit->m_oAttr.Position, speed = unit->m_oAttr.Speed;
  Keep(script, 0, {at.x, at.y + unit->m_fSpawnScroll});
  FloatVar(script, 0) = ExactHeading(speed);
  const float v = ExactLength(speed);
  if (v <= 3) return Arm(script, 1, 50);
  Arm(script, 2, 10);
  const int ms = int(6000 / v);
  Arm(script, 1, ms < 20 ? 30 : ms);
}

static void ShowFootprint(BarrageScript* script) {
  const unsigned key = Script_PlayEffect(script, 204, false, IntVar(script, 5));
  Script_SetEffPosition(script, key, Kept(script, 0), false);
  Script_SetEffRotation(script, key, FloatVar(script, 0) + 180);
  engine::Node* print = Script_EFFNode(script, key);
  if (!print) return;
  print->setOpacity(230);
  print->setScale(0.8f);
  FadeAway(script, key, 2.7f);
}

static void skill_timer_cb_8(BarrageObj* o, int slot) {
  BarrageScript* script = Script(o);
  if (slot == 3) return DeMountSkillScript(script);
  const Phase phase = UnitOf(script) ? PhaseOf(script) : Phase::Finished;
  if (phase != Phase::Active) {
    DelAllTimer(script);
    Arm(script, 3, 3000);
  }
  if (phase == Phase::Finished) return;
  if (slot == 1) NextFootprint(script);
  if (slot == 2) ShowFootprint(script);
}

static void SkillScript8_init(BarrageObj* owner, const ExtraParam& extra) {
  BarrageScript* script = InitSkillScript(owner, extra);
  SetTimerHandler(script, skill_timer_cb_8);
  const BarrageObjPlus* unit = UnitOf(script);
  IntVar(script, 5) = (unit ? unit->m_nRelativeZorder : 0) - 1;
  Every(script, 0, 200);
  Arm(script, 1, 150);
}

// --- 9: a column that strikes whoever is below it ---

namespace {
enum ColumnSlot { kAttack, kAttackEnd, kStrike, kKeepPlace, kEnd };

engine::Armature* ColumnOf(BarrageScript* script) {
  return dynamic_cast<engine::Armature*>(Shown(script, 0));
}

void PlaceColumn(BarrageScript* script) {
  const BarrageObjPlus* unit = UnitOf(script);
  if (!unit) return;
  const BS_Vec2 off{float(script->m_oScriptExtra.GetInt(0)), float(script->m_oScriptExtra.GetInt(1))};
  const BS_Vec2 at = unit->ConvertToSky() + off;
  SetPosX(script, at.x);
  SetPosY(script, at.y);
  Move(script, 0, at);
}

void StrikeHero(BarrageScript* script) {
  const BS_Vec2 hero = GetHeroPosition(), at = GetPos(script);
  const bool below = hero.y >= 0 && hero.y <= at.y - 10;
  if (!below || std::fabs(hero.x - at.x) > float(IntVar(script, 3)) / 2) return;
  if (Core().ActiveSkill()->FindNode(GetVarHandler(script, 4))) return;  // it still strikes
  SetVarHandler(script, 4, Script_UseSkill(script, 121, 1, {"0"}, 0));
  SetCtrlVarBool(script, 5, true);
}

void EndAttack(BarrageScript* script) {
  const auto end = [id = GetObjID(script)] {
    BarrageScript* running = FindScript(id);
    if (running && PhaseOf(running) == Phase::Active) Arm(running, kEnd, 20);
  };
  engine::Armature* column = ColumnOf(script);
  if (!column) return end();
  Eff::PlayAnimationOnceWithName(
      column, "attack_end", [end](engine::Skeleton*, engine::MovementEvent, const std::string&) { end(); },
      true);
}

void EndColumn(BarrageScript* script) {
  if (GetCtrlVarBool(script, 5)) Core().ActiveSkill()->DoStopSkill(GetVarHandler(script, 4));
  Hide(script, 0);
  DeMountSkillScript(script);
}

void skill_timer_cb_9(BarrageObj* o, int slot) {
  BarrageScript* script = Script(o);
  if (slot == kEnd) return EndColumn(script);
  if (!UnitOf(script) || PhaseOf(script) != Phase::Active) {
    DelAllTimer(script);
    return Arm(script, kEnd, 100);
  }
  if (slot == kKeepPlace) PlaceColumn(script);
  if (slot == kStrike) StrikeHero(script);
  if (slot == kAttackEnd) EndAttack(script);
  if (slot != kAttack) return;
  if (engine::Armature* column = ColumnOf(script)) column->play("attack");
  const int ms = IntVar(script, 0);
  Arm(script, kAttackEnd, ms);
  if (ms >= 10) Arm(script, kStrike, 10, ms / 10);
}
}  // namespace

static void SkillScript9_init(BarrageObj* owner, const ExtraParam& extra) {
  BarrageScript* script = InitSkillScript(owner, extra);
  SetTimerHandler(script, skill_timer_cb_9);
  Show(script, 0, 623, 100, GetPos(script));
  PlaceColumn(script);
  if (engine::Node* column = Shown(script, 0)) column->setScale(extra.GetFloat(0));
  if (engine::Armature* column = ColumnOf(script))
    Eff::PlayAnimationMixWithNames1(column, "start", "idle", {}, true);
  IntVar(script, 0) = extra.GetInt(3);
  IntVar(script, 3) = extra.GetInt(4);
  Every(script, kKeepPlace, 20);
  if (PhaseOf(script) == Phase::Active) Arm(script, kAttack, extra.GetInt(2));
}

std::span<const SkillScript> trailScripts() {
  static constexpr SkillScript rows[] = {{6, SkillScript6_init},
                                         {7, SkillScriptTrail_init<kThin>},
                                         {8, SkillScript8_init},
                                         {9, SkillScript9_init},
                                         {10, SkillScriptTrail_init<kWide>}};
  return rows;
}
