/*
 * Creates and ends skill scripts, and passes their binds and skill use on to the battle core. A
 * script knows its owner by id, with 0 for none, and the core object is looked up again when it is
 * needed, so an owner that has gone shows as null. Without an owner id the bind calls answer false
 * and using a skill answers 0.
 */
#include "battle/barrage/skill_ops.h"

#include "battle/barrage/battle_ops.h"
#include "battle/barrage/mgr.h"
#include "battle/barrage/object_ops.h"

void MountSkillScript(int id, BarrageObj* owner, const ExtraParam& extra) {
  BarrageMgr::Instance()->MountSkillScript(id, owner, extra);
}

BarrageScript* InitSkillScript(BarrageObj* owner, const ExtraParam& extra) {
  BarrageMgr* mgr = BarrageMgr::Instance();
  BarrageScript* script = new BarrageScript;
  script->m_oAttr.ID = mgr->GetNextBarrageObjectID();
  script->m_oAttr.Position = {320, 500};
  script->m_nKind = kScriptKind;
  script->m_oScriptExtra = extra;
  mgr->SetLastPlusAllocatedID(script->m_oAttr.ID);
  // An owner that the core doesn't know leaves the script without one, just as null does.
  if (owner && Battle().FindObject(owner->m_oAttr.ID)) {
    script->m_nScriptOwner = owner->m_oAttr.ID;
    Battle().HoldObject(script->m_nScriptOwner);
  }
  mgr->m_oVecScript.push_back(script);
  InvalidOutCheck(script, true);
  return script;
}

CoreObject* GetScriptOwner(BarrageScript* script) {
  return script->m_nScriptOwner ? Battle().FindObject(script->m_nScriptOwner) : nullptr;
}

BS_Vec2 Script_OwnersPos(BarrageScript* script) {
  // The middle of the 640 by 1136 field, answered when the owner is missing, feigns death or has
  // no barrage object.
  constexpr BS_Vec2 centre{320, 568};
  CoreObject* owner = GetScriptOwner(script);
  BarrageObj* body = owner && !Battle().IsFakeDead(owner) ? Battle().GetBarrageObj(owner) : nullptr;
  return body ? GetPos(body) : centre;
}

void DeMountSkillScript(BarrageScript* script) {
  // Before the script is ended, since the core is given its pointer to tell whose binds to delete.
  if (script->m_nScriptOwner) Battle().DelBinds(script->m_nScriptOwner, script);
  SetSelfMurder(script, false);
}

// --- Bind points and skills of the owner ---

bool Script_AppendBind(BarrageScript* script, const std::string& name, unsigned value) {
  return script->m_nScriptOwner && Battle().AppendBind(script->m_nScriptOwner, script, name, value);
}

bool Script_DelBind(BarrageScript* script, const std::string& name) {
  return script->m_nScriptOwner && Battle().DelBind(script->m_nScriptOwner, script, name);
}

unsigned Script_UseSkill(BarrageScript* script, unsigned short skill, unsigned char level,
                         std::vector<std::string> actions, float value) {
  if (!script->m_nScriptOwner) return 0;
  return Battle().DoUseSkill(script, script->m_nScriptOwner, -1, skill, level, actions, {0, value}, ~0u);
}
