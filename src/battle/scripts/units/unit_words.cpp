/*
 * Builds the longer script words from calls of the script interface. Flying words set speed or
 * route on the object and return at once; the motion then goes on by itself. Animation words first
 * ask which animations the model has, so one script can serve different models.
 */
#include "battle/scripts/units/unit_words.h"

#include <algorithm>

void Leave(BarrageObj* o, BS_Vec2 speed) { Move(o, speed), SkillsOff(o); }
void Leave(BarrageObj* o, BS_Vec2 speed, BS_Vec2 acc) { Move(o, speed, acc), SkillsOff(o); }

void Place(BarrageObj* o, BS_Vec2 point) { SetPosX(o, point.x), SetPosY(o, point.y); }

void AwaitAt(BarrageObj* o, BS_Vec2 point, void (*arrive)(BarrageObj*, int), float radius) {
  SetDisEvtHandler(o, arrive);
  SetDisEvt(o, 0, point, radius);
}

void Follow(BarrageObj* o, const Legs& legs, bool loop) {
  constexpr size_t kMost = 10;
  BS_Vec2 points[kMost];
  BarragePathType bends[kMost];
  // Legs after the tenth are dropped, which keeps both arrays within bounds.
  const size_t count = std::min(legs.size(), kMost);
  for (size_t i = 0; i < count; ++i) {
    const Leg& leg = legs.begin()[i];
    // Here() is known by its x alone and is replaced by the position at the time of this call.
    points[i] = leg.x == Here().x ? GetPos(o) : BS_Vec2{leg.x, leg.y};
    bends[i] = BarragePathType(leg.bend);
  }
  StartRouting(o, int(count), points, bends, loop);
}
void Route(BarrageObj* o, float speed, const Legs& legs) { Cruise(o, speed), Follow(o, legs); }
void Patrol(BarrageObj* o, float speed, const Legs& legs) { Cruise(o, speed), Follow(o, legs, true); }

void Circle(BarrageObj* o, BS_Vec2 centre, float degreesPerSecond) {
  SetCtDelta(o, centre);
  SetAngleSpeed(o, degreesPerSecond);
  SetActionType(o, 1);
}

void Transform(BarrageObj* o) {
  if (!Has(o, "bianxing")) return;
  // "idle" is preferred to "daiji". With neither, PlayKnown plays nothing.
  if (Has(o, "idle"))
    Play(o, "bianxing", "idle");
  else
    PlayKnown(o, "bianxing", "daiji");
}
void TransformTwice(BarrageObj* o) {
  PlayKnown(o, "bianxing", "idle");
  PlayKnown(o, "bianxing", "daiji");
}

void Attack(BarrageObj* o, unsigned short times, Asked asked) {
  // By default only "attack" is checked, although "start" is played after it.
  if (asked != kAskNothing && !Has(o, "attack")) return;
  if (asked == kAskBoth && !Has(o, "start")) return;
  PlayActionCustom(o, "attack", times, "start");
}

void Shield(BarrageObj* o) { DoTriggerProtectiveOnMonster(o, 1, 1); }
void ShieldWith(BarrageObj* o, unsigned effect, const char* bone) {
  Shield(o);
  SetVarHandler(o, 0, PlayEffOnBone(o, effect, bone));
}
