// Skill scripts: the companions that fly and fire beside a plane.
#include <algorithm>

#include "battle/core/skill_scripts.h"
#include "battle/core_manager.h"
#include "battle/scenario/modes.h"
#include "battle/scenario/scenario.h"
#include "battle/shortcuts.h"

// --- 5 and 12: the hero's pet, the opponent's. Two wings, one on each side. ---

namespace {
enum PetSlot { kFire, kBegin, kWings, kFollow, kLeave };
enum PetVar { kFires = 0, kGone = 1 };  // bool variables; int ones: the skill and its level
constexpr BS_Vec2 kLeftWing{-140, 70}, kRightWing{140, 70};

struct HerosPet {
  static BS_Vec2 Plane() { return GetHeroPosition(); }
  static bool IsOver() { return !Core().m_oPet.m_bSummoned || Core().GetGameResult() == kLost; }
};
struct OpponentsPet {
  static BS_Vec2 Plane() {
    const BattleArenaMode* arena = Core().GetArena();
    BarrageObj* opponent = arena ? arena->getOpponentObj() : nullptr;
    return opponent ? GetPos(opponent) : GetHeroPosition();
  }
  static bool IsOver() { return Core().GetGameResult() == kWon; }
};

void PlaceWings(BarrageScript* pet) {
  Move(pet, 0, GetPos(pet) + kLeftWing);
  Move(pet, 1, GetPos(pet) + kRightWing);
}

void FireWings(BarrageScript* pet) {
  if (!GetCtrlVarBool(pet, kFires) || !GetUseSkill()) return;
  const auto skill = static_cast<unsigned short>(IntVar(pet, 0));
  const auto level = static_cast<unsigned char>(IntVar(pet, 1));
  Script_UseSkill(pet, skill, level, {"pet_fire_left"}, 0);
  Script_UseSkill(pet, static_cast<unsigned short>(skill + 1), level, {"pet_fire_right"}, 0);
}

void Follow(BarrageScript* pet, BS_Vec2 plane) {
  const BS_Vec2 way = plane - GetPos(pet);
  const float distance = ExactLength(way);
  if (distance > 5)
    SetSpeed(pet, std::min(distance * 10, 1200.f), ExactHeading(way));
  else
    SetSpeed(pet, BS_Vec2{});
}

void LeavePlane(BarrageScript* pet) {
  Hide(pet, 0);
  Hide(pet, 1);
  Script_DelBind(pet, "pet_fire_left");
  Script_DelBind(pet, "pet_fire_right");
  DeMountSkillScript(pet);
}

template <class Pet>
void pet_timer_cb(BarrageObj* o, int slot) {
  BarrageScript* pet = Script(o);
  if (slot == kFire) FireWings(pet);
  if (slot == kBegin) {
    Every(pet, kFollow, 100);
    SetCtrlVarBool(pet, kFires, true);
  }
  if (slot == kFollow) Follow(pet, Pet::Plane());
  if (slot == kLeave) LeavePlane(pet);
  if (slot != kWings) return;
  PlaceWings(pet);
  if (GetCtrlVarBool(pet, kGone) || !Pet::IsOver()) return;
  SetCtrlVarBool(pet, kGone, true);
  DelTimer(pet, kFollow);
  Arm(pet, kLeave, 100);
  SetCtrlVarBool(pet, kFires, false);
}

template <class Pet>
void SkillScriptPet_init(BarrageObj* owner, const ExtraParam& extra) {
  BarrageScript* pet = InitSkillScript(owner, extra);
  SetTimerHandler(pet, pet_timer_cb<Pet>);
  const bool real = Core().IsReal();
  const BS_Vec2 plane = Pet::Plane(), start = real ? BS_Vec2{320, -200} : plane;
  SetPosX(pet, start.x);
  SetPosY(pet, start.y);
  Show(pet, 0, unsigned(extra.GetInt(0)), 100, start + kLeftWing);
  Show(pet, 1, unsigned(extra.GetInt(0)), 100, start + kRightWing);
  if (engine::Node* left = Shown(pet, 0)) left->setRotation3D({0, 180, 0});
  Script_AppendBind(pet, "pet_fire_left", GetVarHandler(pet, 0));
  Script_AppendBind(pet, "pet_fire_right", GetVarHandler(pet, 1));
  IntVar(pet, 0) = extra.GetInt(1);
  IntVar(pet, 1) = extra.GetLevel();
  Every(pet, kFire, extra.GetInt(2));
  Arm(pet, kBegin, 1100);
  if (!real) return;
  ShiftToStandby(pet, plane, 900, 40);
  Every(pet, kWings, 20);
}
}  // namespace

// --- 3: the small pet. It wanders about near the hero. ---

static constexpr const char* kLittleBind = "pet_fire_0";

// It stays near its home point, which follows the hero now and then.
static void MoveHome(BarrageScript* pet) {
  const BS_Vec2 hero = GetHeroPosition();
  const float near = 150 + float(LooseRand() % 70);
  const bool moves = LooseRand() % 10 > 3;
  if (ExactLength(hero - GetPos(pet)) <= near || !moves) return;
  const BS_Vec2 home = hero.y < 0 ? BS_Vec2{320, 600} : BS_Vec2{hero.x, std::min(hero.y, 600.f)};
  IntVar(pet, 2) = int(std::clamp(home.x, 100.f, 540.f));
  IntVar(pet, 3) = int(std::clamp(home.y, 100.f, 1036.f));
}

static float Inside(float value, float least, float most) {
  return value < least ? value + 200 : value > most ? value - 200 : value;
}

static void Wander(BarrageScript* pet) {
  MoveHome(pet);
  const float length = 170 + float(LooseRand() % 80), heading = float(LooseRand() % 360);
  const BS_Vec2 target =
      BS_Vec2{float(IntVar(pet, 2)), float(IntVar(pet, 3))} + SpeedTransfer(length, heading);
  const unsigned ms = 800 + unsigned(LooseRand()) % 400;
  ShiftToStandby(pet, {Inside(target.x, 80, 560), Inside(target.y, 80, 1056)}, ms, 40);
  Arm(pet, 2, 1300 + LooseRand() % 1000);
  SetCtrlVarBool(pet, 0, true);
}

static void FlyOff(BarrageScript* pet) {
  SetCtrlVarBool(pet, 1, true);
  SetSpeed(pet, BS_Vec2{0, 300});
  SetSpeedAcc(pet, BS_Vec2{0, 500});
  DelTimer(pet, 1);
  DelTimer(pet, 2);
  StopShiftToStandby(pet);
  Every(pet, 3, 200);
}

static void skill_timer_cb_3(BarrageObj* o, int slot) {
  BarrageScript* pet = Script(o);
  const bool gone = GetCtrlVarBool(pet, 1);
  if (slot == 0) {
    if (!gone && (!Core().m_oLittlePet.m_bSummoned || Core().GetGameResult() == kLeaving)) FlyOff(pet);
    Move(pet, 0, GetPos(pet));
  }
  if (slot == 1 && GetUseSkill() && GetCtrlVarBool(pet, 0))
    Script_UseSkill(pet, static_cast<unsigned short>(IntVar(pet, 0)),
                    static_cast<unsigned char>(IntVar(pet, 1)), {kLittleBind}, 0);
  if (slot == 2 && !gone) Wander(pet);
  if (slot == 3 && GetPosY(pet) > 1336) {
    Hide(pet, 0);
    DeMountSkillScript(pet);
  }
}

static void SkillScript3_init(BarrageObj* owner, const ExtraParam& extra) {
  BarrageScript* pet = InitSkillScript(owner, extra);
  SetTimerHandler(pet, skill_timer_cb_3);
  const BS_Vec2 start{-200, 600};
  SetPosX(pet, start.x);
  SetPosY(pet, start.y);
  Show(pet, 0, unsigned(extra.GetInt(0)), 5, start);
  Script_AppendBind(pet, kLittleBind, GetVarHandler(pet, 0));
  IntVar(pet, 0) = extra.GetInt(1);
  IntVar(pet, 1) = extra.GetLevel();
  IntVar(pet, 2) = 320;
  IntVar(pet, 3) = 600;
  Every(pet, 0, 10);
  Every(pet, 1, extra.GetInt(2));
  Arm(pet, 2, 2000);
  ShiftToStandby(pet, {320, 500}, 1200, 40);
}

std::span<const SkillScript> petScripts() {
  static constexpr SkillScript rows[] = {
      {3, SkillScript3_init}, {5, SkillScriptPet_init<HerosPet>}, {12, SkillScriptPet_init<OpponentsPet>}};
  return rows;
}
