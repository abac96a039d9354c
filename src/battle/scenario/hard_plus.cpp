#include "battle/scenario/hard_plus.h"

#include <algorithm>

#include "battle/barrage/mgr.h"
#include "battle/barrage/random.h"
#include "battle/battle_data.h"
#include "battle/core_manager.h"
#include "battle/scenario/map_text.h"
#include "battle/scenario/stage.h"
#include "tables/battle_tables.h"
#include "tables/campaign_tables.h"

enum Param : uint16_t { kTriggerSeconds = 28, kSecondWaveSeconds = 29, kPauseMs = 30 };
static double Get(Param param) {
  const auto* row = g_oTblBattleParam.Get(param);
  return row ? row->Value : 0;
}

static bool IsTooHard() {
  const BattleData& data = *BattleData::GetInstance();
  const bool mode = data.getWarBattleFlag() || data.getEliteBattleFlag() || data.getMysteryWarBattleFlag();
  return mode && double(CoreManager::GetInstance()->m_fSuppress) > 1.1;
}

// --- The groups ---

std::vector<std::string> BattleHardPlus::doloadHardData(int& firstWaveCount) {
  std::vector<std::string> groups;
  for (uint8_t id = 1; const auto* row = g_oTblBattleHadrPlus.Get(id); ++id) {
    firstWaveCount += row->LevelHardID == 1;
    groups.push_back(row->GroupDef);
  }
  return groups;
}

int BattleHardPlus::doGenHardGroups(BattleMap* map) {
  int firstWaveCount = 0;
  for (const std::string& group : doloadHardData(firstWaveCount))
    map->groups.push_back(MapText::ToGroup(group));
  return firstWaveCount;
}

void BattleHardPlus::SetContext(BattleMap* map, BattleMapContext* context) {
  m_poMap = map;
  m_poContext = context;
  m_nFirstHardGroup = m_nSecondWaveGroup = unsigned(map->groups.size());
  if (IsTooHard()) m_nSecondWaveGroup += unsigned(doGenHardGroups(map));
}

// --- The waves ---

void BattleHardPlus::update() {
  if (!m_bInBossRoom || !IsTooHard()) return;
  if (m_nRoomFrames == unsigned(std::clamp(Get(kSecondWaveSeconds), 0.0, 1e6)) * 60)
    doTriggerExtraHardGroup(2);
  ++m_nRoomFrames;
}

bool BattleHardPlus::IsHardTriggered() const { return m_nRoomFrames >= Get(kTriggerSeconds) * 60; }

void BattleHardPlus::SetInOutBossroom(bool inside) {
  m_bInBossRoom = inside;
  if (inside) doTriggerExtraHardGroup(1);
}

static LGExpression Only(int kind) {
  LGExpression expression;
  expression.conditions.emplace_back().kind = kind;
  return expression;
}

void BattleHardPlus::doTriggerExtraHardGroup(unsigned char wave) {
  if (!m_poMap || m_poContext->m_nLoop >= m_poMap->loops.size()) return;
  std::vector<LoopGroupDef> groups;
  const unsigned end = wave == 1 ? m_nSecondWaveGroup : unsigned(m_poMap->groups.size());
  for (unsigned i = wave == 1 ? m_nFirstHardGroup : m_nSecondWaveGroup; i < end; ++i)
    groups.push_back({int(i), 0});

  constexpr int track = 3;
  LoopGroupExtraDef& extra = m_poMap->loops[m_poContext->m_nLoop].extra(track);
  extra.type = 0;
  extra.duration = int(std::clamp(Get(kPauseMs), 0.0, 1e9));
  extra.beginCondition = Only(LGCondition::HardTriggered);
  extra.endCondition = Only(LGCondition::OutOfBossRoom);
  extra.groups = groups;
  m_poContext->m_oTrack[track].Start(groups, BarrageMgr::Instance()->GetClock() + 500);
  m_poContext->m_oTrack[track].m_nIndex = RandValue(unsigned(groups.size()));
  m_poContext->m_bActive[track] = m_poContext->m_bEnded[track] = false;
}

// --- The boss's level ---

void BattleHardPlus::TakeDefaultLevel() {
  const auto* row = g_oTblHeroCampaign.Get(BattleData::GetInstance()->getHeroCampaignID());
  if (row) m_nBossLevel = row->DefaultMonsterLv;
}
unsigned short BattleHardPlus::getBossLevel() {
  if (m_nBossLevel == 0) TakeDefaultLevel();
  return m_nBossLevel;
}
void BattleHardPlus::setBossLevel(unsigned short level) {
  if (level == 0) return TakeDefaultLevel();
  m_nBossLevel = level;
}
