/*
 * Fires the patterns 301 to 333, among them rings that turn about a point before they leave and
 * mines that stop and burst. An emitter often fires bullets of a neighbouring row and sends a
 * point along in a PointBlock, which gives the bullets of one figure a common centre. The bullet's
 * setup then starts its motion, and its timer changes that motion later. Rows with an empty timer
 * list depend on their setup, which either sets the whole course or arms the first slot itself.
 * Some emitters compute the number of the bullet's row from the slot, so the numbering matters.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// The side is a template argument, so that Single<1> and Single<-1> can each be given to
// SwingingStream as a plain function, one the mirror of the other.
template <int kSide>
void Single(BarrageObj* o, int deg) {
  Shots(o, 1).Fire(800, kSide * deg);
}

void pattern_timer_cb_306(BarrageObj* o, int) {
  Shots(o, 307, 0, 300).Ring(6, 400);
  if (Last(o, 0, 3)) Die(o);
}

// Rings that swing out, in and out again about the emitter.
void pattern_timer_cb_308(BarrageObj* o, int slot) {
  // The row calls slot 1 three times. Each call draws an angle and arms slot 0, which fires the
  // ring with it 10 later, so the three rings differ in their start angle.
  if (slot == 1) {
    IntVar(o, 3) = LooseRand() % 360;
    return Arm(o, 0, 10);
  }
  Circling(o, 309).LaunchRing(12, 10, IntVar(o, 3));
  if (Last(o, 0, 3)) Die(o);
}
// The setup begins with 300, slot 0 turns it to -300 and slot 1 back to 300. The three spells last
// 800 each, and slot 2 leaves the orbit after 2400 in all.
void pattern_timer_cb_309(BarrageObj* o, int slot) {
  if (slot == 2) return LeaveOrbit(o);
  SetRDelta(o, slot == 0 ? -300 : 300);
  Arm(o, slot + 1, 800);
}
void setup_309(BarrageObj* o, const PatternStart&) {
  Spin(o, 4 * kPi);
  SetRDelta(o, 300);
  Orbit(o, GivenPoint(o), 180);
}

// A star of eight that grows as it falls.
void pattern_timer_cb_310(BarrageObj* o, int) {
  // Six points lie at radius 30 and two at 51.96, which is 30 times the root of three; 138.56 is
  // 80 times the same. Speed and radius thus keep one ratio, and the star holds its shape while it
  // grows. The shared {0, -300} moves it as a whole.
  Shots shots(o, 1);
  const auto point = [&shots](float speed, float radius, int deg) {
    shots.Fire(Polar(speed, deg) + BS_Vec2{0, -300}, Polar(radius, deg));
  };
  for (const int deg : {0, 180}) point(80, 30, deg);
  for (const int deg : {90, 270}) point(138.56f, 51.96f, deg);
  for (const int deg : {60, 120, 240, 300}) point(80, 30, deg);
  Die(o);
}

// Triangles within triangles, which whirl and fly off downward. Across and down are drawn apart.
void pattern_timer_cb_311(BarrageObj* o, int) {
  // Two separate draws, so x and y need not belong to one angle: remainders of 0 and 60 take x
  // from 60 degrees and y from 0. Both triangles carry the same pair as ints 3 and 4, and the
  // inner one is turned by 60.
  const float x = Polar(400, 60 - LooseRand() % 120).x;
  const float y = Polar(400, 60 - LooseRand() % 120).y;
  Shots(o, 312)
      .With(PointBlock(GetPos(o)).SetInt(3, ToInt(x)).SetInt(4, ToInt(y)))
      .LaunchRing(3, 50)
      .LaunchRing(3, 25, 60);
  if (Last(o, 0, 10)) Die(o);
}

// Rings at the top of the screen that turn on the spot and then set off.
void TurningRingAt(BarrageObj* o, int pattern, float x, float radius) {
  // The same point places the ring and goes along in the block, so the bullets turn about their
  // own ring's centre and not about the emitter.
  const BS_Vec2 centre{x, 950};
  Shots(o, pattern).From(centre).With(PointBlock(centre)).LaunchRing(12, radius);
}
void pattern_timer_cb_313(BarrageObj* o, int slot) {
  TurningRingAt(o, 314 + slot, slot == 0 ? 150 : 490, 50);
  slot == 0 ? Arm(o, 1, 100) : Die(o);
}
// Slot 0 fires 317 at x 220 and 318 at 420; slot 1 fires 319 at 120 and 320 at 520. The rows 317
// to 320 must keep their order, or the sides get the wrong send-off.
void pattern_timer_cb_316(BarrageObj* o, int slot) {
  const float aside = slot == 0 ? 100 : 200;
  TurningRingAt(o, 317 + 2 * slot, 320 - aside, 80);
  TurningRingAt(o, 318 + 2 * slot, 320 + aside, 80);
  slot == 0 ? Arm(o, 1, 100) : Die(o);
}
// Rows that leave bounces out get 0, and SetCircleCollision is then not called. Only 314 and 315
// ask for a bounce.
struct SendOff {
  int speed, degrees, bounces = 0;
  void operator()(BarrageObj* o, int) const {
    SetCtSpeed(o, Polar(speed, degrees));
    if (bounces > 0) SetCircleCollision(o, bounces);
  }
};

// The comma runs its left side first, so the ring is fired before the emitter ends.
void pattern_timer_cb_324(BarrageObj* o, int) { Shots(o, 1).Ring(6, 350, IntVar(o, 0)), Die(o); }
void setup_325(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, {0, -150});
  ChaseHero(o, 100, 2000, 10);
}

// A mine that stops somewhere on its way down and bursts.
void pattern_timer_cb_326(BarrageObj* o, int slot) {
  if (slot == 1) return Split<1, 300, 45, 135, 225, 315>(o, slot);
  SetSpeed(o, BS_Vec2{});
  Arm(o, 1, 1000);
}
// The row has no timers, so this Arm is what gets slot 0 called. Without it the mine would keep
// its falling speed and not burst.
void setup_326(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, {0, -200});
  Arm(o, 0, 1000 + Rand(3000));
}

void pattern_timer_cb_327(BarrageObj* o, int) {
  Shots(o, 1).Twins(450, -20, {-50, 0}).Twins(450, 20, {-50, 0});
  if (Last(o, 0, 20)) Die(o);
}
// Bullets start at 1000, and their own row, 329, runs ChangeSpeed<400> after 200.
void pattern_timer_cb_328(BarrageObj* o, int) {
  Shots shots(o, 329);
  for (int deg = 0; deg < 360; deg += 30) shots.Twins(1000, deg, {-100, 0});
  if (Last(o, 0, 4)) Die(o);
}
void pattern_timer_cb_330(BarrageObj* o, int) {
  Shots shots(o, 1);
  for (int deg = -40; deg <= 40; deg += 40) shots.Twins(600, deg, {-150, -100});
  if (Last(o, 0, 30)) Die(o);
}

// Starts at 150, 140 and 130 aside, first on the left and then on the right. Launch gets a place
// only; the course comes from the setup of 332.
void AimedFromSide(BarrageObj* o, int run, int n) {
  const float x = 150 - 10 * n;
  Shots(o, 332).Launch({run == 0 ? -x : x, -100});
}

// The bullet is the mine 334, whose row stands in the table that Patterns334To361 returns.
void pattern_timer_cb_333(BarrageObj* o, int) {
  const float x = 150 - Rand(300);
  Shots(o, 334).Launch({x, 0});
}

// clang-format off
constexpr Pattern kFrom301[] = {
    {301, 213, Emitter, SwingingStream<Single<1>>, {{0, 80, 20}}},
    {302, 213, Emitter, SwingingStream<Single<-1>>, {{0, 80, 20}}},
    {303, 300, Emitter, As<FallingV{.speed = 500, .spacing = 50}>,
     {{0, 50, 1}, {1, 150, 1}, {2, 250, 1}, {3, 350, 1}, {4, 175, 1}}, KeepStart<0>},
    {304, 300, Emitter, As<Fountain{.pattern = 305, .x = -50, .y = 100, .times = 3}>, {{0, 250, 3}}},
    {305, 300, Bullet, Fall<400>, {{0, 1000, 1}}},
    {306, 0, Emitter, pattern_timer_cb_306, {{0, 1000, 3}}},
    {307, 300, Bullet, nullptr, {}, As<Chasing{.interval = 500, .duration = 1, .delay = 50}>},
    {308, 300, Emitter, pattern_timer_cb_308, {{1, 400, 3}}},
    {309, 213, Bullet, pattern_timer_cb_309, {{0, 800, 1}}, setup_309},
    {310, 213, Emitter, pattern_timer_cb_310, {{0, 10, 1}}},
    {311, 213, Emitter, pattern_timer_cb_311, {{0, 300, 10}}},
    {312, 213, Bullet, BounceCircle, {{0, 10, 1}}, CircleOn},
    {313, 213, Emitter, pattern_timer_cb_313, {{0, 10, 1}}},
    {314, 213, Bullet, As<SendOff{.speed = 600, .degrees = -20, .bounces = 1}>, {{0, 500, 1}}, TurnOnTheSpot<-480>},
    {315, 213, Bullet, As<SendOff{.speed = 600, .degrees = 20, .bounces = 1}>, {{0, 500, 1}}, TurnOnTheSpot<480>},
    {316, 213, Emitter, pattern_timer_cb_316, {{0, 10, 1}}},
    {317, 213, Bullet, As<SendOff{.speed = 800, .degrees = -15}>, {{0, 500, 1}}, TurnOnTheSpot<-480>},
    {318, 213, Bullet, As<SendOff{.speed = 800, .degrees = 15}>, {{0, 500, 1}}, TurnOnTheSpot<480>},
    {319, 213, Bullet, As<SendOff{.speed = 800, .degrees = -45}>, {{0, 500, 1}}, TurnOnTheSpot<-480>},
    {320, 213, Bullet, As<SendOff{.speed = 800, .degrees = 45}>, {{0, 500, 1}}, TurnOnTheSpot<480>},
    {321, 213, Emitter, As<StarHeaps{.pattern = 322, .ways = 6}>, {{0, 10, 1}}},
    {322, 213, Bullet, As<LeaveAsStar{.speed = 350, .ways = 6, .half = false}>, {{0, 1000, 1}}},
    {323, 213, Bullet, As<LeaveAsStar{.speed = 350, .ways = 6, .half = true}>, {{0, 1000, 1}}},
    {324, 213, Emitter, pattern_timer_cb_324, {{0, 10, 1}}, As<KeepDraw{.sides = 360}>},
    {325, 213, Bullet, Throb, {{0, 100, 1}}, setup_325},
    {326, 213, Bullet, pattern_timer_cb_326, {}, setup_326},
    {327, 213, Emitter, pattern_timer_cb_327, {{0, 100, 20}}},
    {328, 213, Emitter, pattern_timer_cb_328, {{0, 400, 4}}},
    {329, 213, Bullet, ChangeSpeed<400>, {{0, 200, 1}}},
    {330, 213, Emitter, pattern_timer_cb_330, {{0, 100, 30}}},
    {331, 213, Emitter, As<Runs<AimedFromSide>{.runs = 2, .shots = 3, .ms = 20, .pause = 400}>, {{0, 20, 3}}},
    {332, 213, Bullet, nullptr, {}, FlyAtHero<-800>},
    {333, 213, Emitter, pattern_timer_cb_333, {{0, 100, 10}}},
};

}  // namespace

std::span<const Pattern> Patterns301To333() { return kFrom301; }
