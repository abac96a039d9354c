// A boss that breathes, spawners along the edges, and flyers on short courses.
#include <algorithm>
#include <iterator>

#include "battle/scripts/units/cycles.h"
#include "battle/scripts/units/flights.h"

namespace {

void timer_cb_301(BarrageObj* o, int slot) {
  // All slots but 0 go to VolleysAndDash. Slot 0 comes every 50 ms and does nothing until
  // HasEntered holds; then it clears the counter and arms slots 10 and 1.
  if (slot != 0) return VolleysAndDash(o, slot);
  if (HasEntered(o)) IntVar(o, 0) = 0, Arm(o, 10, 10, 999999999), Arm(o, 1, 1000);
}
void FlyIn_301(BarrageObj* o) { StartShiftMove(o, {320, 800}, 600); }

void Cross_303(BarrageObj* o) {
  // A unit that starts between 0 and 640 gets no speed here.
  if (GetPosX(o) < 0) Move(o, {400, 0});
  if (GetPosX(o) > 640) Move(o, {-400, 0});
}
void Cross_304(BarrageObj* o) {
  const BS_Vec2 at = GetPos(o);
  // Leaves alone a unit that starts between the side edges or exactly at height 700. The others
  // get one of four angles by corner: {700, 900} gives 45, {-50, 900} gives -45, {700, 500} gives
  // 135 and {-50, 500} gives 225.
  if ((at.x >= 0 && at.x <= 640) || at.y == 700) return;
  const float deg = at.y > 700 ? 45 : 135;
  Move(o, Polar(400, at.x > 640 ? deg : at.y > 700 ? -45 : 225));
}

// --- 305 to 308: leave so many others behind, in groups along an edge, and go ---

template <size_t kPlaces>
struct Draw {  // of places, none of them twice
  int left[kPlaces], count = kPlaces;
  Draw() {
    for (int i = 0; i < count; ++i) left[i] = i;
  }
  // Takes a random one of the places left and closes the gap behind it: from {0, 1, 2, 3} with i =
  // 1 it returns 1 and keeps {0, 2, 3}. The copy still ends at the old count. No more than kPlaces
  // draws are allowed, for at count 0 the remainder would divide by zero.
  int Next() {
    const int i = LooseRand() % count, place = left[i];
    std::copy(left + i + 1, left + count--, left + i);
    return place;
  }
};
// How many come in this group; the last one ends the spawner.
int NextGroup(BarrageObj* o, int full, int size) {
  // Variable 0 counts the units still to come. As long as a full group is left, size of them come;
  // otherwise the remainder comes, slot 0 stops and slot 1 removes the spawner 2000 ms later. For
  // 308, 100 gives eight groups of 12 and then one of 4. Since size is no greater than full, the
  // count does not drop below zero.
  int& rest = IntVar(o, 0);
  const int group = rest >= full ? size : std::max(rest, 0);
  if (rest < full) Arm(o, 1, 2000), Stop(o, 0);
  rest -= group;
  return group;
}

struct EdgeSpawner {
  int id;
  unsigned entry;
  BS_Vec2 first, step;
  void Start(BarrageObj* o) const { IntVar(o, 0) = 50; }
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 1) return Die(o);
    Draw<7> columns;
    int places[6];
    // The test repeats the one in NextGroup, so a size is drawn just when it will be used; both
    // sixes must stay equal. A group has 1 to 6 members, which is what places can hold, and the
    // seven columns leave at least one gap.
    const int group = NextGroup(o, 6, IntVar(o, 0) >= 6 ? Rand(6) + 1 : 0);
    for (int i = 0; i < group; ++i) places[i] = columns.Next();
    for (int i = 0; i < group; ++i) {
      const float less = float(Rand(40));
      // The jitter runs along the edge and is less than 40, half a step, so neighbours stay more
      // than 40 apart. Column 3 of spawner 305 lies at 100 + 3 * 80 = 340 and lands above 300, up
      // to 340.
      const BS_Vec2 jitter = step.x != 0 ? BS_Vec2{less, 0} : BS_Vec2{0, less};
      SummonMonster(first + step * float(places[i]) - jitter, entry);
    }
  }
};
constexpr EdgeSpawner kEdgeSpawners[] = {
    {305, 0, {100, 1336}, {80, 0}}, {306, 1, {-200, 1076}, {0, -80}}, {307, 2, {840, 1076}, {0, -80}}};

void timer_cb_308(BarrageObj* o, int slot) {
  static constexpr BS_Vec2 kPlaces[] = {{-141, 1277}, {-141, 1356}, {-141, 1196}, {781, 1277},
                                        {781, 1356},  {781, 1196},  {-141, 416},  {-141, 496},
                                        {-141, 576},  {781, 416},   {781, 496},   {781, 576}};
  if (slot == 1) return Die(o);
  // A new draw for each group. A full group of 12 fills all the places, so chance changes just
  // their order; it picks the places only for the last 4.
  Draw<std::size(kPlaces)> places;
  for (int left = NextGroup(o, 12, 12); left > 0; --left) SummonMonster(kPlaces[places.Next()], 3);
}
void Begin_308(BarrageObj* o) { IntVar(o, 0) = 100; }

// --- Flyers ---

void FlyIn_309(BarrageObj* o) { Patrol(o, 500, {Here(), {320, 1300, GetPosX(o) > 640 ? 1 : 2}}); }
void timer_cb_311(BarrageObj* o, int slot) {
  // The table arms slot 0 at 1010 ms, just after the sideways flight of 1000 from FlyIn_311. The
  // push lasts 1000 ms until slot 1 ends it.
  if (slot == 0) SetSpeedAcc(o, {0, -400}), ChanceOfNothing(o), Arm(o, 1, 1000);
  if (slot == 1) EndPush(o);
}
void FlyIn_311(BarrageObj* o) { SettleBy(o, {GetPosX(o) > 640 ? -1000.f : 1000.f, 0}, 1000); }
template <int kSide>
void Curve(BarrageObj* o) {
  // kSide mirrors the x of both vectors: -1 gives {-200, -200} and {-50, 100}.
  Move(o, {kSide * 200, -200}, {kSide * 50, 100});
}
void SkipShot(BarrageObj* o, int) { ChanceOfNothing(o); }
void TryShot(BarrageObj* o, int) { ChanceShot(o); }

// clang-format off
constexpr UnitScript kScripts[] = {
    {301, 208, {{0, 50, 9999999}}, {FlyIn_301, OnDead<AllowSkills>, FirstFrame<StartWithBars<5>>}, timer_cb_301},
    {303, 208, {}, {Cross_303}},
    {304, 208, {}, {Cross_304}},
    {kEdgeSpawners, 208, {{0, 600, 99999}}},
    {308, 208, {{0, 600, 99999}}, {Begin_308}, timer_cb_308},
    {309, 213, {}, {FlyIn_309, ArmSoon<0, 500, 300>}, SkipShot},
    {310, 205, {}, {Moving<0, -350>, ArmSoon<0, 500, 500>}, TryShot},
    {311, 208, {{0, 1010}}, {FlyIn_311}, timer_cb_311},
    {312, 208, {}, {Curve<-1>, ArmSoon<0, 500, 300>}, SkipShot},
    {313, 208, {}, {Curve<1>, ArmSoon<0, 500, 300>}, SkipShot},
};
// clang-format on

}  // namespace

std::span<const UnitScript> UnitsSpawners() { return kScripts; }
