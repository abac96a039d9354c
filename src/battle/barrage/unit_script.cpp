#include "battle/barrage/unit_script.h"

#include "battle/barrage/object_ops.h"
#include "battle/barrage/plus.h"

const void* GetMember(BarrageObj* unit) { return static_cast<BarrageObjPlus*>(unit)->m_poMember; }

BarrageObjPlus* StartUnit(const UnitEntry& entry, const UnitStart& start) {
  const UnitScript& script = *entry.m_poScript;
  if (script.row == UnitScript::kNoUnit || (script.when && !script.when())) return nullptr;
  const UnitFamily* family = script.ids.m_poFamily;
  const int row = family ? family->row(entry.m_poMember, script.row) : script.row;
  BarrageObjPlus* unit = InitSolutionPlus(row, start.m_oPos, start.m_nScroll, start.m_nMonsterId,
                                          start.m_nTag, start.m_eLayer, start.m_nZorder);
  unit->m_poMember = entry.m_poMember;
  SetTimerHandler(unit, family ? family->on : script.on);
  for (const auto setup : script.setup) setup(unit);
  if (family) family->start(entry.m_poMember, unit);
  ArmTimers(unit, script.timers);
  return unit;
}
