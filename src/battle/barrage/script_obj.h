#pragma once
#include <map>

#include "battle/barrage/plus.h"
#include "engine/node.h"

struct _script_effMeta {
  engine::RefPtr<engine::Node> m_poNode;
  unsigned m_nEffId = 0;
  bool m_bStopping = false;
};

// A skill script, mounted invisibly on an entity of the battle core.
class BarrageScript : public BarrageObjPlus {
 public:
  using EffCB = std::function<void(BarrageScript*, unsigned key, EffCBType)>;
  BarrageScript() { m_bAir = true; }
  ~BarrageScript() override;

  unsigned m_nScriptOwner = 0;  // core id of the entity; the script holds one reference on it
  std::map<unsigned, _script_effMeta> m_mapEff;
  unsigned m_nNextEffKey = 100;
  EffCB m_fnEffCB;
  ExtraParam m_oScriptExtra;
};
