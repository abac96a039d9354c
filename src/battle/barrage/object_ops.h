/*
 * Gives scripts a flat set of free functions over one object, so that they need not call its
 * methods themselves. Most inline ones forward to a method or read and write a single field. A
 * plain field write has no further effect: values worked out from it earlier, such as the polar
 * radius, stay as they were. Functions that need steering or script variables make those blocks on
 * first use. Angles come in two units, so look at the parameter names.
 */
#pragma once
#include <algorithm>
#include <string>
#include <vector>

#include "battle/barrage/angles.h"
#include "battle/barrage/obj.h"
#include "battle/barrage/random.h"
#include "battle/barrage/sub_attr.h"

// The script interface, first half: what scripts do with one object.

// --- Making objects ---
BarrageObj* InitSolution(int attrId, int body, BS_Vec2 pos, std::string spec, unsigned owner,
                         const ObjSubAttr& sub, const ExtraParam& extra,
                         BarrageObj* parent);  // body 0: an emitter
// Makes a new unit and records its id as the manager's last plus id. LayerType::Default asks for
// the monster's own layer, and spawnScroll is kept for ground units alone.
BarrageObjPlus* InitSolutionPlus(int attrId, BS_Vec2 pos, unsigned spawnScroll, int monsterId,
                                 unsigned short spawnTag, LayerType layer, int relativeZorder);
// Reuses the manager's hero if there is one, so pointer and id stay the same from call to call.
BarrageObjHero* InitSolutionHero(int attrId, BS_Vec2 pos, int id);
// Fills sub from an attribute row, so that a script can change a few values and pass it on to
// InitSolution or CallSolution.
bool GetSubAttr(unsigned attrId, ObjSubAttr& sub);

// --- Queued starts: they run after all objects have been stepped ---
void CallSolution(int id, BS_Vec2 pos, std::string spec, unsigned owner, const ObjSubAttr& sub,
                  const ExtraParam& extra, float value = 0);
// sub and extra can each be left out without the other, which default arguments couldn't offer;
// hence the short forms.
inline void CallSolution(int id, BS_Vec2 pos, std::string spec, unsigned owner) {
  CallSolution(id, pos, std::move(spec), owner, ObjSubAttr{}, ExtraParam{});
}
inline void CallSolution(int id, BS_Vec2 pos, std::string spec, unsigned owner, const ObjSubAttr& sub) {
  CallSolution(id, pos, std::move(spec), owner, sub, ExtraParam{});
}
inline void CallSolution(int id, BS_Vec2 pos, std::string spec, unsigned owner, const ExtraParam& extra) {
  CallSolution(id, pos, std::move(spec), owner, ObjSubAttr{}, extra);
}

// --- Specifications: root(child,child,...):bind ---
std::string getBindPos(std::string& spec);  // cuts the bind name off
// Reads the leading digits and stops at the first other character, so it works before or after the
// bind name is cut off. No digits give 0.
int getRootBulletId(const std::string& spec);

// --- Timers and distance events ---
inline void SetTimer(BarrageObj* o, int slot, int ms, long count, bool forever) {
  // slot runs from 0 to 29, and arming it again overwrites it. ms counts from the manager's
  // present clock. count is stored in 16 bits, so 65536 arrives as 0.
  o->SetTimer(slot, ms, count, forever);
}
inline void DelTimer(BarrageObj* o, int slot) { o->DelTimer(slot); }
inline void DelAllTimer(BarrageObj* o) { o->DelAllTimer(); }
inline void SetTimerHandler(BarrageObj* o, void (*handler)(BarrageObj*, int slot)) {
  // One handler serves all slots of the object and is told which one by number. Replacing it
  // leaves the armed timers as they are.
  o->m_fnTimerHandler = handler;
}
inline void SetDisEvt(BarrageObj* o, int index, BS_Vec2 point, float radius) {
  // index runs from 0 to 9: bit 10 of the same mask belongs to the route, and using it would
  // overwrite the route's event.
  o->SetDisEvt(index, point, radius);
}
inline void DelDisEvt(BarrageObj* o, int index) { o->DelDisEvt(index); }
// The route's own event survives this; BreakRouting is the call for routes.
inline void DelAllDisEvt(BarrageObj* o) { o->DelAllDisEvt(); }
inline void SetDisEvtHandler(BarrageObj* o, void (*handler)(BarrageObj*, int index)) {
  // Steering() makes the block and marks the object as having programs, so even setting a null
  // handler takes a bullet off the short flying path.
  o->Steering().m_fnDisEvtHandler = handler;
}

// --- Motion programs ---
inline void AimAt(BarrageObj* o, BS_Vec2 target, float delay, BarragePathType type) {
  o->AimAt(target, delay, type);
}
inline void ChaseHero(BarrageObj* o, float intervalMs, float durationMs, float delay) {
  o->ChaseHero(intervalMs, durationMs, delay);
}
inline void StartRouting(BarrageObj* o, int n, const BS_Vec2* points, const BarragePathType* types,
                         bool loop) {
  o->StartRouting(n, points, types, loop);
}
inline void StartAutoRouting(BarrageObj* o, BS_Vec2 min, BS_Vec2 max, unsigned timeMs, unsigned short speed,
                             void (*callback)(BarrageObj*, unsigned)) {
  o->StartAutoRouting(min, max, timeMs, speed, callback);
}
inline void BreakRouting(BarrageObj* o) { o->BreakRouting(); }
inline void ChangeTransparency(BarrageObj* o, float from, float to, float ms, int count) {
  o->ChangeTransparency(from, to, ms, count);
}
inline void ChaseForMissile(BarrageObj* o, BS_Vec2 target, float durationMs, float delay, float turn) {
  o->ChaseForMissile(target, durationMs, delay, turn);
}
inline void ChangeOrientation(BarrageObj* o, BS_Vec2 dir, int ms) { o->ChangeOrientation(dir, ms); }
inline void RandPos(BarrageObj* o, BS_Vec2 a, BS_Vec2 b) { o->RandPos(a, b); }
// lo and hi are lengths, not components: the direction stays, and an object at rest is sent along
// x. RandAcc does the same for the acceleration.
inline void RandSpeed(BarrageObj* o, float lo, float hi) { o->RandSpeed(lo, hi); }
inline void RandAngSpeed(BarrageObj* o, float lo, float hi) { o->RandAngSpeed(lo, hi); }
inline void RandAcc(BarrageObj* o, float lo, float hi) { o->RandAcc(lo, hi); }
// n above 0 allows that many bounces, 0 or less switches them off. Either way a curved leg ends,
// which SetCircleCollision doesn't do.
inline void SetScreenCollision(BarrageObj* o, int n) { o->SetScreenCollision(n); }
inline void SetCircleCollision(BarrageObj* o, int n) { o->SetCircleCollision(n); }
inline float CalcDistance(BarrageObj* o, BS_Vec2 p) { return o->CalcDistance(p); }
// Takes degrees, while SetAngle takes radians.
inline void SetSpeed(BarrageObj* o, float speed, float degrees) { o->SetSpeed(speed, degrees); }
inline void SetSpeedAcc(BarrageObj* o, float acc, float degrees) { o->SetSpeedAcc(acc, degrees); }

// --- Others ---
BS_Vec2 GetHeroPosition();        // far below the field while there is no hero
bool GetHeroSide(BarrageObj* o);  // the hero is to the left of the object's course
// Looked up through the skill id on each call, and null when the battle core finds no owner, so
// test the answer.
BarrageObj* GetOwnerObj(BarrageObj* o);
BS_Vec2 GetBindPosition(BarrageObj* o);
// from may be null. A distance equal to range still counts, and the result is in order of
// creation, not of distance.
std::vector<BarrageObjPlus*> RandEnemy(BarrageObj* self, int range, int count, const BS_Vec2* from);

// --- The object's own values ---
inline BS_Vec2 GetPos(BarrageObj* o) { return o->m_oAttr.Position; }
inline BS_Vec2 GetSelfPosition(BarrageObj* o) { return o->m_oAttr.Position; }
inline float GetPosX(BarrageObj* o) { return o->m_oAttr.Position.x; }
inline float GetPosY(BarrageObj* o) { return o->m_oAttr.Position.y; }
// Polar radius and angle aren't renewed by this; SetActionType(o, 1) takes them from the new
// position.
inline void SetPosX(BarrageObj* o, float x) { o->m_oAttr.Position.x = x; }
inline void SetPosY(BarrageObj* o, float y) { o->m_oAttr.Position.y = y; }
inline unsigned GetObjID(BarrageObj* o) { return o->m_oAttr.ID; }
inline unsigned GetOwner(BarrageObj* o) { return o->m_nOwner; }
// Not a plain read: an angle still waiting to be taken from the velocity is settled first. Reading
// m_oAttr.Angle directly could give an old value.
inline float GetAngle(BarrageObj* o) { return o->GetAngle(); }
// Also cancels a waiting angle, which would otherwise replace this one at the next read.
inline void SetAngle(BarrageObj* o, float radians) { o->SetAngle(radians); }
inline BS_Vec2 GetSpeed(BarrageObj* o) { return o->m_oAttr.Speed; }
// Settles a waiting angle from the old velocity before that is overwritten, so don't replace this
// with a plain write to Speed.
inline void SetSpeed(BarrageObj* o, BS_Vec2 speed) { o->SetSpeed(speed); }
inline BS_Vec2 GetSpeedAcc(BarrageObj* o) { return o->m_oAttr.Speed_acc; }
inline void SetSpeedAcc(BarrageObj* o, BS_Vec2 acc) { o->m_oAttr.Speed_acc = acc; }
inline float GetAngleSpeed(BarrageObj* o) { return o->m_oAttr.Omega; }
// Degrees per second, unlike StartAutoRotation, which takes radians.
inline void SetAngleSpeed(BarrageObj* o, float degreesPerSecond) { o->m_oAttr.Omega = degreesPerSecond; }
inline BS_Vec2 GetCtDelta(BarrageObj* o) { return o->m_oAttr.Ct_delta; }
inline void SetCtDelta(BarrageObj* o, BS_Vec2 centre) { o->m_oAttr.Ct_delta = centre; }
inline BS_Vec2 GetCtSpeed(BarrageObj* o) { return o->m_oAttr.Ct_speed; }
// SetActionType with a type other than 1 clears the centre's speed and acceleration, so set them
// after such a call.
inline void SetCtSpeed(BarrageObj* o, BS_Vec2 speed) { o->m_oAttr.Ct_speed = speed; }
inline BS_Vec2 GetCtSpeedAcc(BarrageObj* o) { return o->m_oAttr.Ct_speed_acc; }
inline void SetCtSpeedAcc(BarrageObj* o, BS_Vec2 acc) { o->m_oAttr.Ct_speed_acc = acc; }
inline float GetRDelta(BarrageObj* o) { return o->m_oAttr.Delta_r; }
inline void SetRDelta(BarrageObj* o, float perSecond) { o->m_oAttr.Delta_r = perSecond; }
inline float GetTransparency(BarrageObj* o) { return o->m_oAttr.Alpha; }
inline void SetTransparency(BarrageObj* o, float alpha) { o->m_oAttr.Alpha = alpha; }
// The smaller axis stands for the whole: (1, 2) reads as 1. SetScale makes both equal but doesn't
// end a scaling in progress.
inline float GetScale(BarrageObj* o) { return std::min(o->m_fScaleX, o->m_fScaleY); }
inline void SetScale(BarrageObj* o, float scale) { o->m_fScaleX = o->m_fScaleY = scale; }
inline void SetActionType(BarrageObj* o, int type) { o->SetActionType(type); }  // 1 last: it reads the centre

// --- What scripts keep in their object; indexes are the caller's to keep in range ---
inline bool GetCtrlVarBool(BarrageObj* o, int i) { return o->m_poVars && o->m_poVars->m_bCtrlVar[i]; }
inline void SetCtrlVarBool(BarrageObj* o, int i, bool value) { o->Vars().m_bCtrlVar[i] = value; }
inline int GetCtrlVarInt(BarrageObj* o, int i) { return o->m_poVars ? o->m_poVars->m_nCtrlVar[i] : 0; }
inline void SetCtrlVarInt(BarrageObj* o, int i, int value) { o->Vars().m_nCtrlVar[i] = value; }
inline float GetCtrlVarFloat(BarrageObj* o, int i) { return o->m_poVars ? o->m_poVars->m_fCtrlVar[i] : 0; }
inline void SetCtrlVarFloat(BarrageObj* o, int i, float value) { o->Vars().m_fCtrlVar[i] = value; }
inline unsigned GetVarHandler(BarrageObj* o, int i) {
  // This array is longer than the others: indexes run from 0 to 49.
  return o->m_poVars ? o->m_poVars->m_nVarHandler[i] : 0;
}
inline void SetVarHandler(BarrageObj* o, int i, unsigned value) { o->Vars().m_nVarHandler[i] = value; }
inline int GetIntParam(BarrageObj* o, int i) { return o->m_oExtra.GetInt(i); }
inline float GetFloatParam(BarrageObj* o, int i) { return o->m_oExtra.GetFloat(i); }

// --- Switches ---
inline void EnableAutoAngle(BarrageObj* o, bool on) { o->m_bAutoAngle = on; }
inline void SetTurnSlow(BarrageObj* o, bool on) { o->m_bTurnSlow = on; }
inline void InvalidOutCheck(BarrageObj* o, bool on) { o->m_bNoOutCheck = on; }
inline void SetTrackBind(BarrageObj* o, bool on) { o->m_bTrackBind = on; }
inline void ZorderPlusOne(BarrageObj* o) { o->m_bZorderPlusOne = true; }
void StartAutoRotation(BarrageObj* o, float radPerSecond, unsigned ms);
// Rate and remaining frames stay behind, which is harmless because StartAutoRotation sets both
// again.
inline void StopAutoRotation(BarrageObj* o) { o->m_bAutoRotation = false; }
// ms has 16 bits: 70000 would arrive as 4464, so 65535 is the longest time.
void BarrageScaleTo(BarrageObj* o, float scale, unsigned short ms);
void BarrageScaleToX(BarrageObj* o, float scale, unsigned short ms);  // leaves the step of the other axis
// Shares its frame count with the x axis: starting y for 20 frames while x has 60 left cuts x to
// 20 as well.
void BarrageScaleToY(BarrageObj* o, float scale, unsigned short ms);
void SetSelfMurder(BarrageObj* o, bool effect);  // only marks it: the rest of its step still runs
