#pragma once

class BarrageObj;
class BarrageObjPlus;
class BarrageObjHero;
class BarrageScript;
class CoreObject;  // the battle core's drawn object; the engine only hands it back through its port

enum class LayerType : int { Default, Air, Ground };
enum class BarragePathType : int {
  Straight,
  BothLeft,
  BothRight,
  LeftRight,
  RightLeft
};  // 1 to 4: cubic curves
enum class EffCBType : int { Reported, Stopped };
enum class BattleSceneEffectLayer : int { Bottom, Middle, Top };

enum ObjKind : int { kHeroKind = 0, kUnitKind = 1, kBulletKind = 2, kPickupKind = 5, kScriptKind = 6 };

// What a script keeps with the scenario under an object's id.
struct GMstData {
  unsigned char m_bPresent = 0;
  int m_nState = 0;
  int m_nValue[4] = {};
};
