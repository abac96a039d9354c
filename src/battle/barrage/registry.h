#pragma once
#include <span>
#include <unordered_map>

#include "battle/barrage/pattern.h"
#include "battle/barrage/unit_script.h"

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
  const UnitEntry* FindUnit(int id) const;
  const HeroScript* FindHero(int id) const;
  const SkillScript* FindSkill(int id) const;
  const std::unordered_map<int, const Pattern*>& GetPatterns() const { return m_mapPattern; }
  const std::unordered_map<int, UnitEntry>& GetUnits() const { return m_mapUnit; }

 private:
  std::unordered_map<int, const Pattern*> m_mapPattern;
  std::unordered_map<int, UnitEntry> m_mapUnit;
  std::unordered_map<int, const HeroScript*> m_mapHero;
  std::unordered_map<int, const SkillScript*> m_mapSkill;
};
