/*
 * Declares what a skill script works with: its creation and end, its owner, its effects, and the
 * owner's binds and skills. A script comes from InitSkillScript and is ended by
 * DeMountSkillScript; effects are reached in between by the keys that Script_PlayEffect answers.
 */
#pragma once
#include <string>
#include <vector>

#include "battle/barrage/script_obj.h"

// What skill scripts are written with, beside the other operations.
void MountSkillScript(int id, BarrageObj* owner, const ExtraParam& extra);
BarrageScript* InitSkillScript(BarrageObj* owner, const ExtraParam& extra);
CoreObject* GetScriptOwner(BarrageScript* script);
// Falls back to the middle of the field, so a caller can't tell a missing owner from one that
// stands there.
BS_Vec2 Script_OwnersPos(BarrageScript* script);
void DeMountSkillScript(BarrageScript* script);

// Effects, by the key that playing one answers; a key that the script doesn't hold does nothing.
unsigned Script_PlayEffect(BarrageScript* script, unsigned effId, bool onBattleLayer, int zorder);
void Script_StopEffect(BarrageScript* script, unsigned key);
void Script_RegisterEffCB(BarrageScript* script, BarrageScript::EffCB callback);
void Script_SetEffPosition(BarrageScript* script, unsigned key, BS_Vec2 pos, bool scaled);
void Script_SetEffRotation(BarrageScript* script, unsigned key, float degrees);
bool Script_GetEffPosition(BarrageScript* script, unsigned key, BS_Vec2& out);
bool Script_GetEffRoation(BarrageScript* script, unsigned key, float& out);
// Null for an unknown key. The pointer is borrowed from the script's map, so don't keep it past
// the effect's stop.
engine::Node* Script_EFFNode(BarrageScript* script, unsigned key);

bool Script_AppendBind(BarrageScript* script, const std::string& name, unsigned value);
bool Script_DelBind(BarrageScript* script, const std::string& name);
unsigned Script_UseSkill(BarrageScript* script, unsigned short skill, unsigned char level,
                         std::vector<std::string> actions, float value);
inline ExtraParam Script_GetExtraParams(BarrageScript* script) { return script->m_oScriptExtra; }
