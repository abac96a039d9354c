#include "features/commander/commanders.h"

#include <algorithm>
#include <tuple>

#include "features/common/growth.h"
#include "features/common/shortcuts.h"
#include "tables/base_tables.h"

namespace commanders {

static CGMLeader& leader() { return player().m_oLeader; }

int PositionCount() {
  constexpr int kMost = 8;  // that the board has
  return std::clamp(GetParamInt32(341), 0, kMost);
}

Word At(int position) {
  const tagGMDT_BATTLEFIELD* const field = leader().GetFieldByPos(Byte(position));
  return field ? field->m_nCommander : Word(0);
}

int PositionOf(Word commander) {
  const tagGMDT_BATTLEFIELD* const field = leader().GetFieldByID(commander);
  return field ? field->m_nPosition : 0;
}

bool IsPositionReached(int position) {
  const auto* const row = g_oTblCommanderPos.Get(Byte(position));
  return row && player().m_nLevel >= row->LevelReq;
}

bool HasPositionToFill() {
  size_t occupied = 0;
  bool vacant = false;
  for (int position = 1; position <= PositionCount(); ++position) {
    occupied += At(position) != 0;
    vacant |= At(position) == 0 && IsPositionReached(position) && leader().GetFieldByPos(Byte(position));
  }
  return vacant && leader().m_oCommanderBag.m_oVecCommander.size() > occupied;
}

std::vector<Word> Listed() {
  std::vector<Word> all;
  for (const auto& row : g_oTblCommander.Rows()) all.push_back(row.ID);
  std::ranges::stable_sort(all, {}, [](Word id) {
    return std::tuple(!leader().GetDriverByID(id), PositionOf(id) == 0, PositionOf(id));
  });
  return all;
}

std::vector<Word> Candidates(int position) {
  std::vector<Word> ids;
  for (const tagGMDT_COMMANDER& owned : leader().m_oCommanderBag.m_oVecCommander) {
    if (owned.m_nCommander == At(position)) {
      ids.insert(ids.begin(), owned.m_nCommander);
    } else if (PositionOf(owned.m_nCommander) == 0) {
      ids.push_back(owned.m_nCommander);
    }
  }
  return ids;
}

tagGMDT_COMMANDER RecordOf(Word commander) {
  const tagGMDT_COMMANDER* const owned = leader().GetDriverByID(commander);
  return owned ? *owned : tagGMDT_COMMANDER{.m_nCommander = commander, .m_nLevel = 1};
}

PropRows PropsOf(const tagGMDT_COMMANDER& commander) {
  PropList props;
  CGMLeader::GetDriverPropByGMDT_COMMANDER(commander, props);
  return PropRowsOf(props);
}

PropRows PropsOfAllPositions() {
  PropList props;
  for (int position = 1; position <= PositionCount(); ++position)
    leader().GetDriverPropByID(At(position), props);
  return PropRowsOf(props);
}

bool IsReached(const CTblCommanderAddtion::CItem& bonus) {
  return bonus.Num <=
         std::ranges::count_if(leader().m_oCommanderBag.m_oVecBattleField, [&](const auto& field) {
           const auto* const row = g_oTblCommander.Get(field.m_nCommander);
           return row && row->Advance >= bonus.Advance;
         });
}

template <class Table, class Row>
static void fill(Track& track, Table& table, Word Row::*step, Word type, Word value) {
  Word highest = 0;
  for (const Row& row : table.Rows()) {
    if (row.Type == type) highest = std::max(highest, row.*step);
  }
  track.value = std::min(value, highest);
  track.top = value >= highest;
  if (const Row* const row = table.Get(type, Word(track.value))) track.cost = FirstCost(row->Cost);
}

Track::Track(const tagGMDT_COMMANDER& commander, int kind) {
  const auto* const row = g_oTblCommander.Get(commander.m_nCommander);
  if (!row) return;
  if (kind == kLevel) {
    fill(*this, g_oTblCommanderLevel, &CTblCommanderLevel::CItem::Level, row->LevelupType,
         commander.m_nLevel);
  } else if (kind == kQuality) {
    fill(*this, g_oTblCommanderQuality, &CTblCommanderQuality::CItem::Quality, row->QualityUpType,
         commander.m_nQuality);
  } else {
    fill(*this, g_oTblCommanderStar, &CTblCommanderStar::CItem::Star, row->StarupType, commander.m_nStar);
  }
}

}  // namespace commanders
