/*
 * Plays the death show of a unit with one callback and two timers. StartCrashShow picks a table
 * row, installs its callback and starts slots 0 and 1. Kinds 1 to 3 turn and shrink the unit on
 * slot 0 and end at slot 1; kinds 4 and 5 repeat a sound on slot 1 and end at slot 0.
 */
#include "battle/barrage/crash_show.h"

#include "battle/barrage/battle_ops.h"
#include "battle/barrage/object_ops.h"

namespace {

// Turns and shrinks until its time is over or it is too small.
void Tumble(BarrageObj* self, int slot, float turn) {
  if (slot > 1) return;
  if (slot == 0) {
    SetAngle(self, GetAngle(self) + turn);
    const float scale = GetScale(self) - 0.0032f;
    // At scene scale 1 the limit is 0.6, and from about 1.33 up it stays at 0.8. From scale 1 down
    // to 0.6 takes 125 steps, about 2 s at 16 ms, so the 1500 ms timer of kind 1 ends that show
    // first.
    if (scale >= std::min(0.6 * GetSceneScale(), 0.8)) return SetScale(self, scale);
  }
  PlayGlobalEffect(self, 702);
  SetSelfMurder(self, false);
}

void crash_show_cb_1(BarrageObj* self, int slot) { Tumble(self, slot, 0.2010619f); }
void crash_show_cb_2(BarrageObj* self, int slot) { Tumble(self, slot, 0.05026548f); }
void crash_show_cb_3(BarrageObj* self, int slot) { Tumble(self, slot, 0.01884955f); }

void Burst(BarrageObj* self, int slot, const char* sound) {
  if (slot == 1) PlayAudioEffect(sound);
  if (slot != 0) return;
  PlayAudioEffect("audio/battle/effect/explode_boss.mp3");
  SetSelfMurder(self, false);
}

void crash_show_cb_4(BarrageObj* self, int slot) {
  Burst(self, slot, "audio/battle/effect/explode_captain.mp3");
}
void crash_show_cb_5(BarrageObj* self, int slot) {
  Burst(self, slot, "audio/battle/effect/explode_elite.mp3");
}

struct CrashShow {
  void (*on)(BarrageObj*, int slot);
  BS_Vec2 speed, acc;
  bool autoAngle;
  int ms0, count0, ms1, count1;
};
// Row 0 is kind 1. In kind 4 the tenth sound falls at 3000 ms and the end at 3400; in kind 5 the
// fourth at 1200 and the end at 1600. A longer sound run would be cut off by the end.
constexpr CrashShow crashshow_init[] = {
    {crash_show_cb_1, {80, 150}, {0, -250}, false, 16, 10000, 1500, 1},
    {crash_show_cb_2, {}, {}, false, 16, 10000, 2000, 1},
    {crash_show_cb_3, {}, {}, false, 16, 1500, 2000, 1},
    {crash_show_cb_4, {}, {}, true, 3400, 1, 300, 10},
    {crash_show_cb_5, {}, {}, true, 1600, 1, 300, 4},
};
}  // namespace

void StartCrashShow(BarrageObj* unit, int kind) {
  if (kind < 1 || kind > int(std::size(crashshow_init))) return;
  const CrashShow& show = crashshow_init[kind - 1];
  SetTimerHandler(unit, show.on);
  SetSpeed(unit, show.speed);
  SetSpeedAcc(unit, show.acc);
  // Tumble sets the angle itself, so its rows switch the automatic one off.
  if (!show.autoAngle) EnableAutoAngle(unit, false);
  SetTimer(unit, 0, show.ms0, show.count0, false);
  SetTimer(unit, 1, show.ms1, show.count1, false);
}
