#pragma once
#include "battle/barrage/skill_ops.h"
#include "battle/scripts/units/unit_words.h"

// Rounds that several big units fly, as parts of their timer handlers, and the skill scripts that follow
// them.

// A mounted skill script goes on until the unit's record tells it that the unit is dead.
inline void NoteState(BarrageObj* o, int state) { SetGMstData(GetObjID(o), {.m_nState = state}); }
inline void NoteAlive(BarrageObj* o) { NoteState(o, 0); }
inline void NoteDead(BarrageObj* o) { NoteState(o, 1); }
inline void EndPatrol(BarrageObj* o) {
  StopAlgRouting(o), StopHarmonic(o);
}  // with the sway of its last halt
void Mount(BarrageObj* o, int script, ExtraParam block = {});

template <int kCount>
void StartWithBars(BarrageObj* o) {  // of blood, for a first frame
  SetBloodCount(o, kCount), CloseAllBox(o), Play(o, "start");
}

// Comes in on an arc from below and opens up at its post.
template <int kTurnY, int kRight>
void RiseOnArc(BarrageObj* o) {
  Upright(o), EnterBattleAsArc(o, kTurnY, 1000, kRight);
}
bool HasEntered(BarrageObj* o);  // the wait for it, every so often in slot 0, is over

// Fires its skills in 16 seconds, climbs, sways there and comes back, over and over.
void ClimbAndReturn(BarrageObj* o, int slot);

// Slots 1 to 7: a volley, two heavier ones and a dash down. Slot 10 breathes, and its count also ends the
// first volley after one shot.
void VolleysAndDash(BarrageObj* o, int slot);
void LiftOffAndFight(BarrageObj* o, int slot);  // the same, once the stage's "var0" is 1: watched in slot 8

// Two phases of skills in turn: slots 2 and 3, then, below half its blood, a rage that shakes the screen.
void Alternate(BarrageObj* o, int slot);
void EnterRage(BarrageObj* o);
