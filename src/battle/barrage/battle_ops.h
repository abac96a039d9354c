/*
 * Gives scripts free functions for the battle around an object: map, hero, skills, animations, hit
 * boxes, effects, summons and motion. The inline ones pass straight on to Scene(), Battle() or the
 * object, or write one of its fields, and on the way some convert units, reorder arguments or
 * leave one unread. Those that go through the object pointer do not test it, so it must not be
 * null. Several operations come in pairs of start and stop, and the effects that return a handle
 * need it again to be stopped.
 */
#pragma once
#include <string>
#include <vector>

#include "battle/barrage/plus.h"
#include "battle/barrage/port.h"

// The script interface, second half: the battle around the object. On an object without the entity, model or
// hero that an operation needs, it does nothing and answers 0, false or (0, 0). Armature names are not used.

// --- The map ---
inline void PlaySceneEffect(BattleSceneEffectLayer layer, const std::string& name) {
  Scene().PlayEffect(layer, name);
}
// Integer division turns the milliseconds into whole seconds: 2500 becomes 2, and anything under
// 1000 becomes 0.
inline void SetSceneSpeed(float speed, unsigned ms) { Scene().SetSpeed(speed, ms / 1000, false); }
inline unsigned GetSceneSpeed() { return Scene().GetSpeed(); }  // in a rush that of the rush
// Kept apart from GetSceneSpeed, whose answer changes during a rush.
inline unsigned GetAskedSceneSpeed() { return Scene().GetAskedSpeed(); }
// Takes seconds, while SetSceneSpeed takes milliseconds; mixing them up is off by a factor of
// 1000.
inline void SetSceneScale(float scale, unsigned seconds) { Scene().SetScale(scale, seconds); }
inline float GetSceneScale() { return Scene().GetScale(); }
inline int GetSceneValue(const std::string& name) { return Scene().GetSceneVar(name); }
inline void SetSceneValue(const std::string& name, int value) { Scene().SetSceneVar(name, value); }
inline void SetGMstData(unsigned id, const GMstData& data) { Scene().SetGMstData(id, data); }
// Returned by value, so to change a record read it, edit it and hand it back through SetGMstData.
inline GMstData GetGMstData(unsigned id) { return Scene().GetGMstData(id); }
inline void EnableVisualMask(float a, float b) { Scene().SetVisualMask(true, a, b); }
// The numbers 0.3 and 0 go along with the off switch, whatever EnableVisualMask was given before.
inline void DisableVisualMask() { Scene().SetVisualMask(false, 0.3f, 0); }

// --- The battle and its hero ---
inline void ShakeTheScreen(int amplitude) { Battle().ShakeTheScreen(amplitude); }
inline bool CheckHeroInRush() { return Battle().CheckInRush(); }
inline bool HeroIsInCrazy() { return Battle().HeroIsInCrazy(); }
inline void ShowBossBlood(bool show) { Battle().ShowBossBlood(show); }
// A number rather than a bool here, handed on as it is, while GetUseSkill answers a plain bool.
inline void SetUseSkill(unsigned char on) { Battle().SetCanUseSkill(on, false); }
inline bool GetUseSkill() { return Battle().GetCanUseSkill(); }
// The object is not read: the flag goes to the battle's hero, whichever unit a script passes. Any
// number but 0 counts as on.
inline void SetCanBeAttacked(BarrageObj*, unsigned char on) { Battle().SetHeroCanBeHit(on != 0); }
void SetCanBeControlled(BarrageObj* hero, unsigned char on, bool force);
// Acts on the battle as a whole; the object is not read here either.
inline void SetEnableTail(BarrageObj*, bool on) { Battle().SetEnableTail(on); }

// --- Skills and buffs of a unit ---
void DoUseSkill(BarrageObj* unit, int slot, float value);
// The action names come by value, so the function has a list of its own and the caller's stays as
// it was.
void UseExtraSkill(BarrageObj* unit, unsigned short skillId, unsigned char level,
                   std::vector<std::string> actions, float value);
void UseExtraSkillWithAction(BarrageObj* unit, unsigned short skillId, unsigned char level,
                             std::vector<std::string> actions, float value, int extra);
void TurnOffAutoSkill(BarrageObj* unit);
void TurnOnAutoSkill(BarrageObj* unit);
void DoTriggerProtectiveOnMonster(BarrageObj* unit, unsigned char level, unsigned char second);

// --- Layer, size, drawing order ---
void LiftOff(BarrageObj* unit);
// Needs a BarrageObjPlus, while SetSkyPosition takes the base type; a script that holds only a
// BarrageObj can set the position but not ask for it here.
inline BS_Vec2 GetSkyPosition(BarrageObjPlus* unit) { return unit->ConvertToSky(); }
void SetSkyPosition(BarrageObj* unit, BS_Vec2 pos);
unsigned GetMAXHeight(BarrageObj* unit);
unsigned GetMAXWidth(BarrageObj* unit);
// Only stores the number; no redraw or sorting is asked for at this point.
inline void InitRelativeZorder(BarrageObjPlus* unit, int z) { unit->m_nRelativeZorder = z; }
inline void EnableShadow(BarrageObjPlus* unit, bool on) { unit->m_bShadow = on; }

// --- Animations and bones; degrees ---
bool QueryAnimationExist(BarrageObj* o, const std::string& name);
void PlayAction(BarrageObj* o, const std::string& armature, const std::string& names);
void PlayAction(BarrageObj* o, const std::string& armature, const std::string& names,
                const std::string& next);
// The type of the third argument picks the overload: a string plays by name, an int by index. The
// same holds for the forms with four arguments, where a string pair means names and a follow-up,
// and an int pair an index and a parameter.
void PlayAction(BarrageObj* o, const std::string& armature, int index);
void PlayAction(BarrageObj* o, const std::string& armature, int index, int param);
void PlayActionCustom(BarrageObj* o, const std::string& name, unsigned short count, const std::string& next);
void HeroPlayAction(BarrageObj* hero, const std::string& armature, const std::string& names,
                    const std::string& next);
float GetBoneRotation(BarrageObj* o, const std::string& armature, const std::string& bone);
float GetBoneABRotation(BarrageObj* o, const std::string& armature, const std::string& bone);
void RotateBone(BarrageObj* o, const std::string& armature, const std::string& bone, float degrees);
// The time is a float here, unlike the unsigned milliseconds of most other operations.
void RotateBoneToAngle(BarrageObj* unit, const std::string& armature, const std::string& bone, float degrees,
                       float ms);
BS_Vec2 GetBonePosition(BarrageObj* o, const std::string& armature, const std::string& bone);

// --- Hit boxes and blood ---
void OpenAllBox(BarrageObj* o, unsigned char form);
void CloseAllBox(BarrageObj* o);
void OpenBoxById(BarrageObj* o, unsigned char id);
void CloseBoxById(BarrageObj* o, unsigned char id);
int GetTotalBoxCount(BarrageObj* o);
void SetBoxInfo(BarrageObj* o, const std::vector<std::vector<int>>& boxes);
void SetBoxDamageInfo(BarrageObj* o, int form, int box, int value);
// A plain function pointer, so a lambda with captures does not fit and any state must live on the
// object. There is one handler per object: a second call replaces the first, and null clears it.
inline void SetBoxDestroyHandler(BarrageObj* o, void (*handler)(BarrageObj*, int box)) {
  o->m_fnBoxDestroyHandler = handler;
}
// Stored apart from the destroy handler, so setting one leaves the other alone.
inline void SetBoxDamageHandler(BarrageObj* o, void (*handler)(BarrageObj*, int box)) {
  o->m_fnBoxDamageHandler = handler;
}
void SetBloodCount(BarrageObj* o, unsigned char count);
unsigned char GetCurrentForm(BarrageObj* o);
float GetBloodPercent(BarrageObj* o);
void SetOnDeadHandler(BarrageObj* unit, void (*handler)(BarrageObj*));

// --- Effects and sounds ---
void PlayGlobalEffect(BarrageObj* o, unsigned effId);
// Keep the result: StopBoneEff takes a handle, not the effect id. PlayEffOnPos pairs with
// StopPosEff in the same way, so do not mix the two kinds.
unsigned PlayEffOnBone(BarrageObj* o, unsigned effId, const std::string& bone);
void StopBoneEff(BarrageObj* o, unsigned handle);
unsigned PlayEffOnPos(BarrageObj* o, unsigned effId, engine::Vec2 pos);
void StopPosEff(BarrageObj* o, unsigned handle);
void StopAlertEff(BarrageObj* o);
void PlayAudioEffect(const std::string& path);
void PlayMissileAlert(unsigned char edge, int pos, unsigned ms);  // edges: 0 top, 1 right, 2 bottom, 3 left
// Offsets differ in type: engine::Vec2 here and in PlayEffOnPos, BS_Vec2 in ShowParticleEffect.
void ShowEnemyPopMessage(BarrageObjPlus* unit, const std::string& text, float ms, engine::Vec2 offset);
void ShowParticleEffect(BarrageObj* o, const std::string& plist, BS_Vec2 offset, float delayMs, float lifeMs,
                        unsigned short z, float scale, float rotation, bool fixed);
// Has no effect; scripts may call it freely.
inline void ScreenFreg() {}

// --- Summons, drops, bullets ---
void SummonMonster(BS_Vec2 pos, unsigned index);
// Takes a monster id, while SummonMonster takes an index; the two numbers are not interchangeable.
void SummonMonsterMaunal(BS_Vec2 pos, unsigned monsterId);
void DropProtectiveItem(BarrageObj* unit);
void DropCureItem(BarrageObj* unit);
void DropGoldItem(BarrageObj* unit, int count);
void DropTreasureBox(BarrageObj* unit);
void EliminateAllBullets();
void EliminateAllBulletsOnce();

// --- Motion of units ---
inline void ShiftToStandby(BarrageObj* o, BS_Vec2 target, unsigned ms, unsigned short overshoot) {
  o->ShiftToStandby(target, ms, overshoot);
}
// Setting the phase to 0 is the whole stop. The position is not touched, so the object is neither
// sent back nor moved on to its target by this call.
inline void StopShiftToStandby(BarrageObj* o) { o->m_nStandbyPhase = 0; }
void HoverLikeBreathe(BarrageObj* unit, unsigned short amplitude, unsigned short ms);
void HoverStop(BarrageObj* unit);
inline bool BattleAlgIsDone(BarrageObj* o) { return o->BattleAlgIsDone(); }
inline void StartHarmonic(BarrageObj* o, float amplitude, unsigned periodMs, unsigned char mode) {
  o->StartHarmonic(amplitude, periodMs, mode);
}
inline void StopHarmonic(BarrageObj* o) { o->StopHarmonic(); }
// The target is a height only; the call has no say over x.
inline void EnterBattleAsSin(BarrageObj* o, float targetY, unsigned speed, unsigned char halfWaves) {
  o->StartEnterBattleAsSin(targetY, speed, halfWaves);
}
inline void StartShiftMove(BarrageObj* o, BS_Vec2 target, float speed) { o->StartShiftMove(target, speed); }
// The script gives the height first and the speed second, the method wants them the other way
// round. Both pass through ToInt, so fractions are lost, and the height ends up unsigned: it must
// not be negative, or it would wrap to a huge number.
inline void EnterBattleAsArc(BarrageObj* o, float turnY, float speed, unsigned char right) {
  o->EnterBattleAsArc(float(ToInt(speed)), unsigned(ToInt(turnY)), right);
}
inline void EnterBattleAsCircle(BarrageObj* o, BS_Vec2 centre, unsigned radius, float speed) {
  o->EnterBattleAsCircle(centre, radius, speed);
}
inline void StartArmHero(BarrageObj* o) { o->StartArmHero(); }
inline void StopArmHero(BarrageObj* o) { o->StopArmHero(); }
inline void LeaveBattle(BarrageObj* o, BS_Vec2 target) { o->LeaveBattle(target); }
// As with the box handlers, arrive is a plain function and cannot carry captures; it gets the
// object and a number.
inline void StartAlgRouting(BarrageObj* o, const std::vector<BS_Vec2>& points, unsigned char mode,
                            unsigned holdMs, unsigned speed, void (*arrive)(BarrageObj*, unsigned)) {
  o->StartAlgRouting(points, mode, holdMs, speed, arrive);
}
inline void StopAlgRouting(BarrageObj* o) { o->StopAlgRouting(); }
// Both names are taken by value and moved on, so a temporary string is not copied a second time.
inline void SetAsTank(BarrageObj* o, std::string gunBone, std::string baseBone) {
  o->SetAsTank(std::move(gunBone), std::move(baseBone));
}
// The unnamed int is not read and 0 is passed in its place, so scripts may give any number there.
// Ask IsTankMoveDone for the end of the move.
inline void TankMove(BarrageObj* o, BS_Vec2 target, int, unsigned speed, float finalAngle) {
  o->TankMove(target, 0, speed, finalAngle);
}
inline bool IsTankMoveDone(BarrageObj* o) { return o->IsTankMoveDone(); }
void StartMuzzleAim(BarrageObj* unit, const std::string& bone, float range);
void StopMuzzleAim(BarrageObj* unit);
