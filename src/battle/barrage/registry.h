#pragma once
#include <span>
#include <unordered_map>

#include "battle/barrage/pattern.h"

struct UnitStart {
  BS_Vec2 m_oPos;
  unsigned m_nScroll = 0;
  int m_nMonsterId = 0;
  unsigned short m_nTag = 0;
  LayerType m_eLayer = LayerType::Default;
  int m_nZorder = 0;
};

struct UnitScript {
  int id;
  void (*init)(const UnitStart& start);
};
struct HeroScript {
  int id;
  void (*init)(BS_Vec2 pos, int value);
};
struct SkillScript {
  int id;
  void (*init)(BarrageObj* owner, const ExtraParam& extra);
};

// Scripts by number. Each folder of scripts offers its rows at start-up; the rows must outlive the registry.
// Adding a number twice is logged, and the first one stays.
class ScriptRegistry {
 public:
  static ScriptRegistry& Instance();
  void Add(std::span<const Pattern> patterns);
  void Add(std::span<const UnitScript> scripts);
  void Add(std::span<const HeroScript> scripts);
  void Add(std::span<const SkillScript> scripts);

  const Pattern* FindPattern(int id) const;
  const UnitScript* FindUnit(int id) const;
  const HeroScript* FindHero(int id) const;
  const SkillScript* FindSkill(int id) const;
  const std::unordered_map<int, const Pattern*>& GetPatterns() const { return m_mapPattern; }
  const std::unordered_map<int, const UnitScript*>& GetUnits() const { return m_mapUnit; }

 private:
  std::unordered_map<int, const Pattern*> m_mapPattern;
  std::unordered_map<int, const UnitScript*> m_mapUnit;
  std::unordered_map<int, const HeroScript*> m_mapHero;
  std::unordered_map<int, const SkillScript*> m_mapSkill;
};
