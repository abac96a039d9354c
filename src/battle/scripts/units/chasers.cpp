// Veils, chasers, swooping passers and units that show up anywhere.
#include "battle/scripts/units/unit_families.h"

namespace {

// The order of -10 is common to its callers; they differ only in the shadow, which 10300 keeps and
// 10302 and 10303 lose.
void DrawBehind(BarrageObj* o, bool shadow) {
  EnableShadow(Unit(o), shadow), InitRelativeZorder(Unit(o), -10);
}

// Sinks, growing and fading.
struct Drifting {
  // The unit fades from alpha to alpha2, then to alpha3, then to 0, and sinks at fall first and at
  // fall2 from slot 1 on. 10300 goes 0.5, 0.4, 0.6, 0.
  int id;
  float alpha;
  int fall;
  float alpha2, scale;
  // Duration of the growth to scale only; the fade beside it has a fixed 1000 ms.
  unsigned short ms;
  int fall2;
  float alpha3;
  // ms2 is the length of the second fade and wait the time until the last one. Keep wait the
  // longer, as in 1000 and 6070, so that alpha3 is reached before the fade to 0 starts from it.
  int ms2, wait;
  // Sets the value from which the fade in slot 0 starts, so the unit doesn't jump in brightness
  // when that slot comes.
  void Start(BarrageObj* o) const { SetTransparency(o, alpha); }
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0:
        Move(o, {0, float(-fall)}), Fade(o, alpha, alpha2, 1000);
        BarrageScaleTo(o, scale, ms), Arm(o, 1, 3070);
        break;
      case 1: Move(o, {0, float(-fall2)}), Fade(o, alpha2, alpha3, float(ms2)), Arm(o, 2, wait); break;
      case 2: Move(o, {0, float(-fall2)}), Fade(o, alpha3, 0, 3000); break;
    }
  }
};
constexpr Drifting kDrifting[] = {{10300, 0.5f, 120, 0.4f, 1.5f, 2000, 100, 0.6f, 1000, 6070},
                                  {10301, 0.1f, 130, 0.3f, 1.2f, 3000, 120, 0.5f, 3000, 5070}};
void Enter_10300(BarrageObj* o) { CloseAllBox(o), DrawBehind(o, true); }

bool IsNearHero(BarrageObj* o) { return CalcDistance(o, GetHeroPosition()) < 100; }
// Ticks every 3 ms and does nothing until the hero is closer than 100; before that the unit keeps
// the course it has.
void timer_cb_10302(BarrageObj* o, int) {
  if (IsNearHero(o)) ChaseHero(o, 1, 50, 50);
}
void Enter_10302(BarrageObj* o) { CloseAllBox(o), DrawBehind(o, false); }

struct Swooping {
  int id, side, ms, bottom;
  // Starts at slot 4, as the row in kScripts says, and goes on to 0, 1 and 2. The sideways speed
  // drops from 440 to 120 to none, while the fall stays at 300 throughout.
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 4: Move(o, {float(side * 440), -300}), Arm(o, 0, 500); break;
      case 0: Move(o, {float(side * 120), -300}), Arm(o, 1, ms); break;
      case 1: Move(o, {0, -300}), Arm(o, 2, 10, 9999999); break;
      case 2:
        // Ends the 10 ms ticks before the unit dies, so that this slot is not run for it again.
        if (GetPosY(o) < float(bottom)) Stop(o, 2), Die(o);
        break;
    }
  }
};
constexpr Swooping kSwooping[] = {{10303, 1, 970, -100}, {10304, -1, 990, -50}};
void Enter_10303(BarrageObj* o) { DrawBehind(o, false); }

// The order is a template argument so that the function fits among the set-up words of a row,
// which take only the unit. 10305 enters at -11 and calls it again with -9 when it begins to grow.
template <int kOrder>
void Ordered(BarrageObj* o) {
  InitRelativeZorder(Unit(o), kOrder);
}
void timer_cb_10305(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Ordered<-9>(o), BarrageScaleTo(o, 1, 600), Move(o, {0, 200}), Arm(o, 1, 700); break;
    case 1: Halt(o), Arm(o, 2, 1600), Play(o, "start", "attack_2"); break;
    case 2: PlayGlobalEffect(o, 702), Skill(o, 1), Skill(o, 2), Arm(o, 4, 200); break;
    case 4: Die(o); break;
  }
}
void timer_cb_10306(BarrageObj* o, int slot) {
  switch (slot) {
    // The unit goes 100 ms after its fade has ended, so it is never seen to vanish at once.
    case 0: FadeOut(o, 700), Move(o, {0, -100}), Arm(o, 1, 800); break;
    case 1: Die(o); break;
  }
}

// Beats like a heart.
void timer_cb_10308(BarrageObj* o, int slot) {
  // Each wait is 100 ms longer than the scaling it follows, so every change is complete before the
  // next begins. Slot 6 goes back to 1, not 0, and a full beat takes 2600 ms.
  switch (slot) {
    case 0: Halt(o), Arm(o, 1, 200); break;
    case 1: BarrageScaleTo(o, 1.1f, 800), Arm(o, 2, 900); break;
    case 2: BarrageScaleTo(o, 1, 500), Arm(o, 3, 600); break;
    case 3: BarrageScaleTo(o, 1.05f, 200), Arm(o, 4, 300); break;
    case 4: BarrageScaleTo(o, 0.95f, 200), Arm(o, 5, 300); break;
    case 5: BarrageScaleTo(o, 1.05f, 100), Arm(o, 6, 200); break;
    case 6: BarrageScaleTo(o, 1, 200), Arm(o, 1, 300); break;
  }
}
void timer_cb_10309(BarrageObj* o, int) {
  // Stopping slot 0 makes this a single shot; the row would otherwise tick every 10 ms and fire
  // again each time. Exactly half the blood is not yet enough.
  if (GetBloodPercent(o) < 0.5f) Skill(o, 1), Stop(o, 0);
}

// --- Anywhere in the upper field ---

BS_Vec2 DrawPlace(int bottom, int height) {
  // For Anywhere this gives x from 50 to 579 and y from 700 to 1099.
  const int y = bottom + Rand(height), x = 50 + Rand(530);
  return {float(x), float(y)};
}
void Anywhere(BarrageObj* o) { SetSkyPosition(o, DrawPlace(700, 400)); }
void AnywhereHigh(BarrageObj* o) { Place(o, DrawPlace(900, 200)); }

void timer_cb_10310(BarrageObj* o, int slot) {
  switch (slot) {
    // Always heads across the middle: from x = 200 it goes right, from 320 or more it goes left.
    case 0: Move(o, {GetPosX(o) < 320 ? 250.f : -250.f, -1300}), Arm(o, 1, 4000); break;
    case 1: Die(o); break;
  }
}
void timer_cb_10311(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Move(o, {250, -200}, {0, -1300}), ChaseHero(o, 1, 1, 50), Arm(o, 3, 5000); break;
    case 3: Die(o); break;
  }
}

// Fades out and sends others in waves; the last wave is its end.
struct Wave {
  // Time until the next wave; 0 marks the last one.
  int count, ms;
};
struct Summoner {
  int id;
  // The list only refers to its waves, which live as long as the table entry itself, so entries
  // belong in static tables like the one below.
  std::initializer_list<Wave> waves;
  void operator()(BarrageObj* o, int slot) const {
    // Slot is used as an index without a check. It stays in range because a wave with ms 0 arms
    // nothing, so every list must end with one.
    const Wave& wave = waves.begin()[slot];
    if (slot == 0) FadeOut(o, 500);
    for (int i = 0; i < wave.count; ++i) Summon(o, 3);
    // The last wave still sends its units before the summoner dies: 10312 sends five in all, the
    // fifth on its way out, while the closing wave of 10313 is empty.
    wave.ms > 0 ? Arm(o, slot + 1, wave.ms) : Die(o);
  }
};
constexpr Summoner kSummoners[] = {{10312, {{1, 300}, {1, 300}, {1, 400}, {1, 1000}, {1, 0}}},
                                   {10313, {{2, 1000}, {3, 1000}, {0, 0}}},
                                   {10314, {{2, 800}, {2, 800}, {2, 1200}, {0, 0}}}};

// clang-format off
constexpr UnitScript kScripts[] = {
    {kDrifting, 208, {{0, 500}}, {Moving<0, -150>, Upright, FirstFrame<Enter_10300>}},
    {10302, 208, {{0, 3, 99999}}, {FirstFrame<Enter_10302>}, timer_cb_10302},
    {kSwooping, 208, {{4, 1000}}, {Roaming, Upright, FirstFrame<Enter_10303>}},
    {10305, 208, {{0, 600}}, {Moving<0, -100>, Ordered<-11>, Upright, FadingIn<500>, Shadowless, Scaled<50>}, timer_cb_10305},
    {10306, 208, {{0, 400}}, {Moving<0, -100>, Ordered<-10>, FadingIn<300>, Shadowless}, timer_cb_10306},
    {10308, 208, {{0, 20}}, {Turned<0>}, timer_cb_10308},
    {10309, 208, {{0, 10, 9999999}}, {Upright, Shadowless}, timer_cb_10309},
    {10310, 208, {{0, 500}}, {Anywhere, FadingIn<400>}, timer_cb_10310},
    {10311, 208, {{0, 600}}, {AnywhereHigh, FadingIn<400>}, timer_cb_10311},
    {kSummoners, 208, {{0, 2500}}, {Anywhere, FadingIn<400>}},
};

}  // namespace

std::span<const UnitScript> UnitsChasers() { return kScripts; }
