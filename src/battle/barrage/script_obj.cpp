/*
 * Gives back the script's hold on its owner when it is destroyed.
 */
#include "battle/barrage/script_obj.h"

#include "battle/barrage/port.h"

BarrageScript::~BarrageScript() {
  if (m_nScriptOwner) Battle().DoPutEnemyNode(m_nScriptOwner);
}
