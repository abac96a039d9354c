// Units that the core itself starts: the opponent in a duel and the target in the skill editor.
#include <cstdlib>

#include "battle/barrage/skill_ops.h"
#include "battle/battle_data.h"
#include "battle/core/skill_ctrl.h"
#include "battle/core/skill_scripts.h"
#include "battle/core_manager.h"
#include "battle/editor/skill_editor_data.h"
#include "battle/scenario/modes.h"
#include "battle/scene/battle_ui_layer.h"
#include "battle/scripts/units/unit_words.h"
#include "battle/shortcuts.h"
#include "model/member.h"
#include "tables/companion_tables.h"
#include "tables/plane_tables.h"

// --- 10: the other player's plane, with that player's weapon and mounts ---

namespace {
struct Opponent {
  unsigned short weaponSkill, leftSkill = 0, secondSkill = 0;
  const CTblMember::CItem* plane;
  const CTblGuaZai::CItem* pet = nullptr;
  Opponent() {
    const BattleData& data = *BattleData::GetInstance();
    const unsigned short id = data.getArenaBattleMemberID();
    const int weapon = CGMMember::GetWeaponSkillID(id, data.getArenaBattleMemberWeaponID(), nullptr);
    weaponSkill = static_cast<unsigned short>(weapon + 3);
    plane = g_oTblMember.Get(id);
    for (const unsigned short mount : data.getArenaBattleMount()) {
      const auto* row = g_oTblGuaZai.Get(mount);
      if (!row) continue;
      if (row->Position == 1) leftSkill = row->SkillID;
      if (row->Position == 3) secondSkill = row->SkillID;
      if (row->Position == 4) pet = row;
    }
  }
};

int CoolDown(unsigned short skill) {
  const auto* row = BattleSkillCtrl::GetItem(skill, 1);
  return row ? row->ColdDown : 0;
}
void Repeat(BarrageObj* o, int slot, unsigned short skill) {
  if (const int ms = skill != 0 ? CoolDown(skill) : 0; ms > 0) Arm(o, slot, ms, 99999999);
}

void BeginDuel(BarrageObj* o, const Opponent& self) {
  Play(o, "BaoZou_Start", "BaoZou");
  if (self.pet) {
    const unsigned id = GetObjID(o);
    ExtraParam block;
    block.SetInt(0, std::atoi(self.pet->Model.c_str())).SetInt(1, self.pet->SkillID);
    block.SetInt(2, CoolDown(self.pet->SkillID)).SetLevel(1).SetObjID(id).SetTargetID(id);
    MountSkillScript(12, o, block);
  }
  Core().m_bArenaStarted = true;
  Arm(o, 3, 1000);
  Repeat(o, 1, self.weaponSkill);
  Repeat(o, 2, self.secondSkill);
  Repeat(o, 4, self.leftSkill);
}
void timer_cb_10(BarrageObj* o, int slot) {
  const Opponent self;
  switch (slot) {
    case 0: BeginDuel(o, self); break;
    case 1:
      if (self.plane) UseExtraSkill(o, self.weaponSkill, 1, self.plane->SkillCommonBind, 0);
      break;
    case 2:
      if (self.plane) UseExtraSkill(o, self.secondSkill, 1, self.plane->SkillSub2Bind, 0);
      break;
    case 3:
      Sway(o, 120, 10000, kSideways);
      Hud().m_oPauseButton.Show();
      break;
    case 4:
      UseExtraSkill(o, static_cast<unsigned short>(self.leftSkill + 1), 1, {"20"}, 0);
      UseExtraSkill(o, static_cast<unsigned short>(self.leftSkill + 3), 1, {"21"}, 0);
      break;
  }
}
void FlyIn_10(BarrageObj* o) {
  if (BattleArenaMode* arena = Core().GetArena()) arena->setOpponentObj(o);
  SetSpeedAcc(o, BS_Vec2{});
  Settle(o, {320, 170}, 1000);
}
void Enter_10(BarrageObj* o) { Play(o, "putong"); }

// --- 2: a target that uses whatever skills the editor tries out ---

SkillEditorData& Editor() { return *SkillEditorData::GetInstance(); }
void timer_cb_2(BarrageObj* o, int) {
  if (!Editor().NeedPlay()) return;
  for (const STConfigSkill& skill : Editor().getConfigSkill()) {
    const auto id = skill.m_nSkill;
    const int action = skill.m_nAction;
    if (action == -1)
      UseExtraSkill(o, id, 1, skill.m_oVecBind, 0);
    else
      UseExtraSkillWithAction(o, id, 1, skill.m_oVecBind, 0, action);
  }
}
void Pace_2(BarrageObj* o, int event) {
  Move(o, {event == 0 ? 100.f : -100.f, 0});
  SetDisEvt(o, 1 - event, {event == 0 ? 540.f : 100.f, 900}, 20);
}
void Begin_2(BarrageObj* o) {
  Rest(o);
  SetDisEvtHandler(o, Pace_2);
  if (Editor().getMove()) Pace_2(o, 1);
}
void Enter_2(BarrageObj* o) {
  if (const std::string action = Editor().getInitAction(); !action.empty()) Play(o, action.c_str());
}
bool IsEditorOpen() { return Editor().getEnable(); }

// clang-format off
constexpr UnitScript kScripts[] = {
    {2, 1, {{0, 100, 10000000}}, {Placed<320, 900>, Upright, Begin_2, FirstFrame<Enter_2>}, timer_cb_2, IsEditorOpen},
    {10, 208, {{0, 2200}}, {FlyIn_10, Upright, Roaming, FirstFrame<Enter_10>}, timer_cb_10},
};
// clang-format on
}  // namespace

std::span<const UnitScript> duelScripts() { return kScripts; }
