// Skill scripts: lights and bombardments that fire skills.
#include <string>

#include "base/format.h"
#include "battle/core/skill_scripts.h"
#include "battle/core_manager.h"
#include "battle/shortcuts.h"
#include "engine/action.h"
#include "tables/records.h"

// --- 0: a light that sweeps from side to side and fires once ---

static void skill_timer_cb_0(BarrageObj* o, int slot) {
  BarrageScript* script = Script(o);
  if (slot == 1) {
    int& x = IntVar(script, 0);
    x += GetCtrlVarBool(script, 0) ? 10 : -10;
    if (x >= 400) SetCtrlVarBool(script, 0, false);
    if (x <= 200) SetCtrlVarBool(script, 0, true);
    Move(script, 0, {float(x), 500});
  }
  if (slot == 2) Script_UseSkill(script, 213, 1, {"dynamic_bind_1"}, 0);
  if (slot != 0) return;
  Hide(script, 0);
  DeMountSkillScript(script);
}

static void SkillScript0_init(BarrageObj* owner, const ExtraParam& extra) {
  BarrageScript* script = InitSkillScript(owner, extra);
  SetTimerHandler(script, skill_timer_cb_0);
  Show(script, 0, 507, 100, {200, 500});
  Script_AppendBind(script, "dynamic_bind_1", GetVarHandler(script, 0));
  IntVar(script, 0) = 200;
  SetCtrlVarBool(script, 0, true);
  Arm(script, 0, 5000);
  Arm(script, 1, 30, 9999);
  Arm(script, 2, 2000);
}

// --- 1: four lights that spread into a row, fire together and burst ---

static constexpr int kLights = 4, kBursts = 4;  // slots 0 to 3 and 4 to 7

static void skill_effect_cb_1(BarrageScript* script, unsigned key, EffCBType type) {
  for (int slot = kBursts; slot < kBursts + kLights; ++slot) {
    if (GetVarHandler(script, slot) != key) continue;
    if (type == EffCBType::Reported) return Script_StopEffect(script, key);
    if (++IntVar(script, 0) == kLights) DeMountSkillScript(script);
    return;
  }
}

static void FireLights(BarrageScript* script) {
  const std::vector<tagSTblBattlePara>& paras = script->m_oScriptExtra.GetParas();
  std::vector<std::string> binds;
  for (int i = 0; i < kLights; ++i) binds.push_back(Format("dynamic_bind_%d", i));
  if (!paras.empty())
    Script_UseSkill(script, static_cast<unsigned short>(paras[0].Value1), script->m_oScriptExtra.GetLevel(),
                    binds, 0);
}

static void skill_timer_cb_1(BarrageObj* o, int slot) {
  BarrageScript* script = Script(o);
  if (slot == 0) Arm(script, 1, 100, 15);
  if (slot == 1) FireLights(script);
  if (slot == 2) {
    for (int i = 0; i < kLights; ++i) {
      BS_Vec2 at;
      Script_GetEffPosition(script, GetVarHandler(script, i), at);
      Show(script, kBursts + i, 506, 100, at);
    }
    Arm(script, 3, 500);
  }
  if (slot != 3) return;
  for (int i = 0; i < kLights; ++i) Hide(script, i);
  if (!Shown(script, kBursts) && IntVar(script, 0) == 0) DeMountSkillScript(script);  // nothing will report
}

static void SkillScript1_init(BarrageObj* owner, const ExtraParam& extra) {
  static constexpr BS_Vec2 bends[] = {{270, 533.33f}, {295, 466.67f}, {345, 466.67f}, {370, 533.33f}};
  BarrageScript* script = InitSkillScript(owner, extra);
  Script_RegisterEffCB(script, skill_effect_cb_1);
  SetTimerHandler(script, skill_timer_cb_1);
  for (int i = 0; i < kLights; ++i) {
    Show(script, i, 509, 100, {320, 600});
    Script_AppendBind(script, Format("dynamic_bind_%d", i), GetVarHandler(script, i));
    const engine::Vec2 bend = Core().Drawn(bends[i]), end = Core().Drawn({170 + 100 * float(i), 400});
    if (engine::Node* light = Shown(script, i)) light->run(engine::bezierTo(0.7f, bend, bend, end));
  }
  Arm(script, 0, 1500);
  Arm(script, 2, 4500);
}

// --- 2: a light on the hero ---

static void skill_timer_cb_2(BarrageObj* o, int slot) {
  BarrageScript* script = Script(o);
  if (slot == 1) Move(script, 0, GetHeroPosition());
  if (slot != 0) return;
  Hide(script, 0);
  DeMountSkillScript(script);
}

static void SkillScript2_init(BarrageObj* owner, const ExtraParam& extra) {
  BarrageScript* script = InitSkillScript(owner, extra);
  SetTimerHandler(script, skill_timer_cb_2);
  Show(script, 0, 507, 100, GetHeroPosition());
  Arm(script, 0, 5000);
  Arm(script, 1, 30, 9999);
}

// --- 4 and 11: a bombardment from below to above. Three planes fly ahead, rows of explosions follow. ---

namespace {
struct Bombardment {
  unsigned short firstSkill;
  bool turned;                // its planes
  unsigned short clearSkill;  // used whenever bullets are cleared; 0: none
};
constexpr Bombardment kSweep{40000, true, 0}, kThunder{40030, false, 40054};
struct Plane {
  int slot;
  float scale;
  BS_Vec2 off;
};
constexpr Plane kPlanes[] = {{49, 1.1f, {}}, {48, 0.8f, {-200, -150}}, {47, 0.8f, {200, -150}}};
constexpr int kRow = 5, kRows = 8;

void ExplodeRow(BarrageScript* script) {
  const int row = IntVar(script, 0)++;
  for (int i = 0; i < kRow && row < kRows; ++i)
    Show(script, kRow * row + i, 705, 100, {20 + 150 * float(i), 150 * float(row) + 43});
  PlayAudioEffect("audio/battle/effect/explode_boss.mp3");
  if (IntVar(script, 0) != 7) return;
  Arm(script, 1, 3000);
  Arm(script, 2, 200);
}

template <const Bombardment& kind>
void bombardment_timer_cb(BarrageObj* o, int slot) {
  BarrageScript* script = Script(o);
  switch (slot) {
    case 0: return ExplodeRow(script);
    case 1:
      for (int i = 0; i < kRow * kRows; ++i) Hide(script, i);
      for (const Plane& plane : kPlanes) Hide(script, plane.slot);
      DelTimer(script, 3);
      return DeMountSkillScript(script);
    case 2: return PlayAudioEffect("audio/battle/effect/explode_elite.mp3");
    case 3:
      for (const Plane& plane : kPlanes) Move(script, plane.slot, GetPos(script) + plane.off);
      return;
    case 4:
      Arm(script, 0, 300, 8);
      Arm(script, 5, 400, 6);
      return;
    case 5:
      for (int i = 0; i < 4; ++i)
        Script_UseSkill(script, static_cast<unsigned short>(kind.firstSkill + IntVar(script, 8)++), 1, {"0"},
                        0);
      return;
    case 6:
      EliminateAllBullets();
      if (kind.clearSkill) Script_UseSkill(script, kind.clearSkill, 1, {"0"}, 0);
  }
}

template <const Bombardment& kind>
void SkillScriptBombardment_init(BarrageObj* owner, const ExtraParam& extra) {
  BarrageScript* script = InitSkillScript(owner, extra);
  SetTimerHandler(script, bombardment_timer_cb<kind>);
  SetPosX(script, 320);
  SetPosY(script, -300);
  SetSpeed(script, BS_Vec2{0, 600});
  SetSpeedAcc(script, BS_Vec2{});
  for (const Plane& plane : kPlanes) {
    Show(script, plane.slot, 619, 100, GetPos(script) + plane.off);
    engine::Node* node = Shown(script, plane.slot);
    if (node) node->setScale(plane.scale);
    if (node && kind.turned) node->setRotation(180);
  }
  EliminateAllBullets();
  Every(script, 3, 50);
  Arm(script, 4, 500);
  Arm(script, 6, 1000, 2);
}
}  // namespace

std::span<const SkillScript> strikeScripts() {
  static constexpr SkillScript rows[] = {{0, SkillScript0_init},
                                         {1, SkillScript1_init},
                                         {2, SkillScript2_init},
                                         {4, SkillScriptBombardment_init<kSweep>},
                                         {11, SkillScriptBombardment_init<kThunder>}};
  return rows;
}
