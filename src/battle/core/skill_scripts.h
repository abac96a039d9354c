#pragma once
#include <span>

#include "battle/barrage/battle_ops.h"
#include "battle/barrage/mgr.h"
#include "battle/barrage/object_ops.h"
#include "battle/barrage/registry.h"
#include "battle/barrage/skill_ops.h"
#include "battle/scripts/words.h"

// What skill scripts share: effects that they keep in their handler slots.

inline BarrageScript* Script(BarrageObj* o) { return static_cast<BarrageScript*>(o); }
inline void Every(BarrageObj* o, int slot, int ms) { SetTimer(o, slot, ms, 1, true); }

// On the sky layer unless told otherwise; the place is the battle field's.
inline void Show(BarrageScript* script, int slot, unsigned effId, int zorder, BS_Vec2 at) {
  const unsigned key = Script_PlayEffect(script, effId, true, zorder);
  SetVarHandler(script, slot, key);
  Script_SetEffPosition(script, key, at, true);
}
inline void Move(BarrageScript* script, int slot, BS_Vec2 at) {
  Script_SetEffPosition(script, GetVarHandler(script, slot), at, true);
}
inline void Hide(BarrageScript* script, int slot) { Script_StopEffect(script, GetVarHandler(script, slot)); }
inline engine::Node* Shown(BarrageScript* script, int slot) {
  return Script_EFFNode(script, GetVarHandler(script, slot));
}
inline BarrageScript* FindScript(unsigned id) {  // for callbacks, which may come after its end
  return dynamic_cast<BarrageScript*>(BarrageMgr::Instance()->FindObject(id));
}

std::span<const HeroScript> heroScripts();
std::span<const SkillScript> petScripts();
std::span<const SkillScript> strikeScripts();
std::span<const SkillScript> trailScripts();
std::span<const UnitScript> duelScripts();
