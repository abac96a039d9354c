/*
 * Maps script numbers to rows of four kinds; looking up an unknown number gives null. The maps
 * point at the offered rows and do not copy them.
 */
#include "battle/barrage/registry.h"

#include "engine/log.h"

namespace {
template <class Script>
void AddAll(std::unordered_map<int, const Script*>& scripts, std::span<const Script> rows) {
  for (const Script& row : rows)
    if (!scripts.emplace(row.id, &row).second) engine::log("Barrage script %d is registered twice.", row.id);
}

template <class Script>
const Script* Find(const std::unordered_map<int, const Script*>& scripts, int id) {
  const auto it = scripts.find(id);
  return it == scripts.end() ? nullptr : it->second;
}
}  // namespace

ScriptRegistry& ScriptRegistry::Instance() {
  // Made on the first call, so static initialisers elsewhere can already add rows, and never
  // deleted, so it is still there while other statics are destroyed.
  static ScriptRegistry* const instance = new ScriptRegistry;
  return *instance;
}

void ScriptRegistry::Add(std::span<const Pattern> patterns) { AddAll(m_mapPattern, patterns); }
void ScriptRegistry::Add(std::span<const UnitScript> scripts) {
  // One script can serve several ids, so each id gets an entry of its own that pairs the script
  // with that id's member.
  for (const UnitScript& script : scripts)
    for (int i = 0; i < script.ids.m_nCount; ++i)
      if (const int id = script.ids.GetId(i);
          !m_mapUnit.emplace(id, UnitEntry{&script, script.ids.GetMember(i)}).second)
        engine::log("Barrage script %d is registered twice.", id);
}
void ScriptRegistry::Add(std::span<const HeroScript> scripts) { AddAll(m_mapHero, scripts); }
void ScriptRegistry::Add(std::span<const SkillScript> scripts) { AddAll(m_mapSkill, scripts); }

const Pattern* ScriptRegistry::FindPattern(int id) const { return Find(m_mapPattern, id); }
const UnitEntry* ScriptRegistry::FindUnit(int id) const {
  const auto it = m_mapUnit.find(id);
  // Points into the map itself; later additions leave it valid, since a rehash does not move the
  // elements of an unordered_map.
  return it == m_mapUnit.end() ? nullptr : &it->second;
}
const HeroScript* ScriptRegistry::FindHero(int id) const { return Find(m_mapHero, id); }
const SkillScript* ScriptRegistry::FindSkill(int id) const { return Find(m_mapSkill, id); }
