// What the battle itself puts on the field: coins, items, ghosts, treasure boxes and warning missiles.
#include "battle/scripts/units/unit_words.h"

namespace {

// --- Pickups. Once they have set out for the hero, they follow it ---

bool IsNear(BarrageObj* o, float reach, float reachInRush) {
  return CalcDistance(o, GetHeroPosition()) <= (CheckHeroInRush() ? reachInRush : reach);
}
void FlyToHero(BarrageObj* o, float slowest, float fastest, float interval = 20) {
  ChaseHero(o, interval, 99999, 10), RandSpeed(o, slowest, fastest), SetCtrlVarBool(o, 0, true);
}
void EndBelow(BarrageObj* o) {
  if (GetPosY(o) < -100) Die(o);
}

// Jumps up and falls back. Those of a dying boss fly out on a spiral, halt and come by themselves.
void timer_cb_5(BarrageObj* o, int slot) {
  const bool flies = GetCtrlVarBool(o, 0);
  switch (slot) {
    case 0:
      if (!flies && IsNear(o, 700, 900)) SetSpeedAcc(o, BS_Vec2{}), FlyToHero(o, 1800, 1910, 60), Stop(o, 0);
      break;
    case 1: EndBelow(o); break;
    case 2: Arm(o, 0, 60, 9999); break;
    case 3: Halt(o), Arm(o, 4, 100); break;
    case 4:
      if (!flies) SetSpeedAcc(o, BS_Vec2{}), FlyToHero(o, 1700, 1810);
      break;
  }
}
void Jump_5(BarrageObj* o) {
  const int x = Rand(200) - 100, y = Rand(50) + 200;
  Move(o, {float(x), float(y)}), RandSpeed(o, 500, 650), SetSpeedAcc(o, {0, -1200});
  const BS_Vec2 speed = GetSpeed(o);
  if ((GetPosX(o) >= 440 && speed.x > 0) || (GetPosX(o) <= 200 && speed.x < 0)) Move(o, {-speed.x, speed.y});
  if (const int coin = Battle().TakeBurstCoin(); coin >= 0) {
    Move(o, Polar(300, float(unsigned(coin) * 137 % 360)), {0, -500}), Arm(o, 3, LooseRand() % 350 + 400);
  } else {
    Arm(o, 2, 600), Arm(o, 1, 500, 999999), SetTurnSlow(o, true);
  }
}

void Scroll(BarrageObj* o) { SetSpeed(o, float(GetSceneSpeed()) * GetSceneScale(), 0); }
void timer_cb_9(BarrageObj* o, int slot) {
  if (slot == 1) return EndBelow(o);
  if (GetCtrlVarBool(o, 0)) return;
  Scroll(o);
  if (IsNear(o, 180, 230)) FlyToHero(o, 1600, 1700), Stop(o, 0);
}

// Bounces about the screen until the hero comes near.
struct Bouncing {
  int id;
  float slowest, fastest;
  void Start(BarrageObj* o) const {
    const int x = Rand(200), y = Rand(200);
    Move(o, {Away(x), Away(y)}, {}), SetAngle(o, 0), SetScreenCollision(o, 100000);
  }
  static float Away(int draw) { return float(draw < 100 ? draw - 250 : draw + 50); }  // 150 to 250 either way
  void operator()(BarrageObj* o, int) const {
    if (!GetCtrlVarBool(o, 0) && IsNear(o, 100, 100)) FlyToHero(o, slowest, fastest);
  }
};
constexpr Bouncing kBouncing[] = {{6, 1600, 1800}, {31, 1200, 1300}};

// A ghost flies to the counter at the left edge and is taken there.
void timer_cb_20(BarrageObj* o, int) {
  if (GetCtrlVarBool(o, 0) || CalcDistance(o, GetHeroPosition()) >= 5000) return;
  const BS_Vec2 counter{80, 220 / Battle().GetHeightFactor()};
  SetSpeed(o, 700, 0), SetSpeedAcc(o, {1000, 1000}), AimAt(o, counter, 10, BarragePathType(3));
  SetCtrlVarBool(o, 0, true), SetDisEvt(o, 0, counter, 30);
}
void Await_20(BarrageObj* o) {
  SetDisEvtHandler(o, [](BarrageObj* ghost, int) {
    if (ghost->m_poCore) Battle().Collect(ghost->m_poCore);
  });
}

// --- Missiles. They wait at the edge where they came in: int variable 5 ---

enum Edge { kNone, kTop, kRight, kBottom, kLeft };

// 25 follows the hero along its edge, and shoots across.
constexpr BS_Vec2 kAcross[] = {{0, 0}, {0, -1}, {-1, 0}, {0, 1}, {1, 0}};
Edge EdgeAt(BS_Vec2 at) {
  if (at.x >= 10 && at.x <= 630) return at.y < 0 ? kBottom : at.y > 1136 ? kTop : kNone;
  if (at.y >= 10 && at.y <= 1126) return at.x < 0 ? kLeft : at.x > 640 ? kRight : kNone;
  return kNone;
}
void FollowHero_25(BarrageObj* o) {
  const BS_Vec2 way = GetHeroPosition() - GetPos(o);
  const bool level = IntVar(o, 5) == kTop || IntVar(o, 5) == kBottom;
  const float distance = level ? way.x : way.y, step = distance > 0 ? 5 : -5;
  if (std::abs(distance) > 10) Jump(o, level ? BS_Vec2{step, 0} : BS_Vec2{0, step});
}
void timer_cb_25(BarrageObj* o, int slot) {
  const BS_Vec2 way = kAcross[IntVar(o, 5)], at = GetPos(o);
  const bool launched = IntVar(o, 3) != 0;
  switch (slot) {
    case 0:
      if (IntVar(o, 5) != kNone) Move(o, way * 1300, way * 1000);
      IntVar(o, 3) = 1, Arm(o, 5, 200);
      break;
    case 1:
      if (way.x * (at.x - 320) > 420 || way.y * (at.y - 568) > 668) Die(o);
      break;
    case 2: Arm(o, 3, 30, 9999); break;
    case 3:
      if (!launched) FollowHero_25(o);
      break;
    case 4:
      if (CheckHeroInRush() && !launched) Stop(o, 0), Stop(o, 4), Arm(o, 0, 10);
      break;
    case 5: StopAlertEff(o); break;
  }
}
void Wait_25(BarrageObj* o) {
  const Edge edge = EdgeAt(GetPos(o));
  if (edge != kNone) SetAngle(o, float(edge - 1) * kPi / 2);
  IntVar(o, 5) = edge, Halt(o), Arm(o, 2, 3600 - 500 * Unit(o)->m_nSpawnTag);
}

// 26 crosses the field from corner to corner.
void timer_cb_26(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: {
      const float deg = GetAngle(o) * 180 / kPi;
      SetSpeed(o, 1300, deg), SetSpeedAcc(o, 1000, deg), Arm(o, 3, 200);
      break;
    }
    case 1:
      if (IntVar(o, 5) > 2 ? GetPosY(o) > 1236 : GetPosY(o) < -100) Die(o);
      break;
    case 2:
      if (CheckHeroInRush()) Stop(o, 2), Stop(o, 0), Arm(o, 0, 10);
      break;
    case 3: StopAlertEff(o); break;
  }
}
void Wait_26(BarrageObj* o) {
  constexpr float kDiagonal = 0.51305791f;  // of the field, from its height
  const BS_Vec2 at = GetPos(o);
  const bool above = at.y > 568;
  Halt(o);
  if (at.x < 0) IntVar(o, 5) = above ? 1 : 4, SetAngle(o, above ? -kDiagonal : kPi + kDiagonal);
  if (at.x >= 640) IntVar(o, 5) = above ? 2 : 3, SetAngle(o, above ? kDiagonal : kPi - kDiagonal);
}

// clang-format off
constexpr UnitScript kScripts[] = {
    {1, 1, {}, {Halt}},
    {5, 0, {}, {Jump_5, Roaming}, timer_cb_5},
    {kBouncing, 0, {{0, 60, 9999}}, {Upright}},
    {9, 208, {{0, 10, 9999999}, {1, 100, 9999999}}, {Rest, Scroll, Roaming}, timer_cb_9},
    {20, 103, {{0, 30, 99999}}, {Halt, Upright, Await_20}, timer_cb_20},
    {25, 101, {{1, 100, 999999}, {0, 3000}, {4, 30, 9999}}, {Wait_25, Upright, Roaming}, timer_cb_25},
    {26, 101, {{1, 100, 999999}, {0, 3000}, {2, 30, 9999}}, {Wait_26, Upright, Roaming}, timer_cb_26},
};
// clang-format on

}  // namespace

std::span<const UnitScript> UnitsPickups() { return kScripts; }
