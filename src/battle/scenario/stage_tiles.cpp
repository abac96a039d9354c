/*
 * Chooses the next ground tile and brings in the monsters that are fixed to tiles. When a loop is
 * used up, ScheduleNextLoop only notes the next one and returns its first tile; the switch itself
 * follows when the ground next drops a tile. Monsters of a chosen tile go into one sorted pending
 * list, from which _updateFixedMons takes at most one a call, as soon as the scroll distance has
 * come near enough.
 */
#include <algorithm>

#include "battle/scenario/stage.h"

static constexpr float kFieldHeight = 1136;
static constexpr float kAhead = 500;  // above the screen, where fixed monsters come to life

unsigned Stage::_getNextTemplateId() {
  BattleMapContext& c = m_oContext;
  MapLoop& loop = Loop();
  if (c.m_nPosition + 1 < loop.mapTemplates.size()) {
    ++c.m_nTaken;
    return loop.mapTemplates[++c.m_nPosition];
  }
  // Counts down in the loop itself, once at the end of each pass: a count of 2 plays the tiles
  // twice. A count that starts at 0 never breaks the loop here.
  if (loop.loopCount > 0 && --loop.loopCount == 0) c.m_bLoopBreak = true;
  // The last loop goes on until the battle is decided.
  if (c.m_bLoopBreak && c.m_nLoop + 1 < m_oMap.loops.size()) return ScheduleNextLoop();
  c.m_nPosition = 0;
  ++c.m_nTaken;
  return loop.mapTemplates[0];
}

unsigned Stage::ScheduleNextLoop() {
  BattleMapContext& c = m_oContext;
  c.m_bLoopBreak = false;
  c.m_nNextLoop = c.m_nLoop + 1;
  c.m_nNextPosition = 0;
  // Makes _getFixedMonsOfTemplate skip this tile, whose monsters are queued below instead.
  // _doInitGroups sets the count back to 0 when the loop is entered.
  c.m_nTaken = -1;
  const MapLoop& next = m_oMap.loops[c.m_nNextLoop];
  m_fNextSpeed = float(next.speed) / 60;
  m_fNextScale = next.scale;
  m_bLoopChange = true;
  const std::string transition =
      _findTransition(static_cast<unsigned char>(c.m_nLoop), static_cast<unsigned char>(c.m_nNextLoop));
  if (!transition.empty()) m_oHost.ShowTransition(transition, c.m_fTop[0] - c.m_fOffset);
  const unsigned tile = next.mapTemplates[0];
  _getFixedMonsOfNextLoop(tile);
  return tile;
}

std::string Stage::_findTransition(unsigned char from, unsigned char to) const {
  const auto found = std::ranges::find_if(m_oMap.transitions, [&](const TransitionDef& transition) {
    return transition.fromLoop == from && transition.toLoop == to;
  });
  return found == m_oMap.transitions.end() ? "" : found->effect;
}

// --- Fixed monsters ---

void Stage::_getFixedMonsOfTemplate(unsigned tile, float offset) {
  const BattleMapContext& c = m_oContext;
  const std::vector<uint32_t>& tiles = Loop().mapTemplates;
  int showing = -1;  // how often this loop has had the tile before
  // Replays the tiles taken so far, going round the list: for tiles 4 and 7 with m_nTaken at 2 it
  // sees 4, 7, 4, so tile 4 is in showing 1, its second. A monster with occurrence -1 comes in
  // every showing.
  for (int i = 0; i <= c.m_nTaken; ++i) showing += tiles[size_t(i) % tiles.size()] == tile;
  if (c.m_nTaken < 0) return;
  for (const FixedMonster& monster : m_oMap.templates[tile].fixedMonsters)
    if (monster.showUp.loopIndex == c.m_nLoop &&
        (monster.showUp.occurrence == showing || monster.showUp.occurrence == -1))
      Queue(monster, offset);
  _reSortFixedMons();
}

void Stage::_getFixedMonsOfNextLoop(unsigned tile) {
  for (const FixedMonster& monster : m_oMap.templates[tile].fixedMonsters)
    if (monster.showUp.loopIndex == m_oContext.m_nNextLoop &&
        (monster.showUp.occurrence == 0 || monster.showUp.occurrence == -1))
      Queue(monster, 0);
  _reSortFixedMons();
}

void Stage::Queue(const FixedMonster& monster, float offset) {
  m_oContext.m_oVecPending.push_back(monster);
  m_oContext.m_oVecPending.back().y += offset;
}

// Sorts backwards, so that the monster due first, of the lowest loop and then the lowest y, stands
// at the end and can be popped cheaply.
void Stage::_reSortFixedMons() {
  std::ranges::stable_sort(m_oContext.m_oVecPending, [](const FixedMonster& a, const FixedMonster& b) {
    if (a.showUp.loopIndex != b.showUp.loopIndex) return a.showUp.loopIndex > b.showUp.loopIndex;
    return a.y > b.y;
  });
}

void Stage::_updateFixedMons() {
  BattleMapContext& c = m_oContext;
  std::vector<FixedMonster>& pending = c.m_oVecPending;
  while (!pending.empty() && pending.back().showUp.loopIndex < c.m_nLoop) pending.pop_back();
  if (pending.empty()) return;
  // A copy, since the shift below must not be added to the pending entry again in each call.
  FixedMonster next = pending.back();
  // Those of the next loop count from the edge where it will begin.
  if (next.showUp.loopIndex != c.m_nLoop) next.y += c.m_fDistance + c.m_fTop[0];
  // Height over the upper screen edge. At a distance of 1000, a monster at y 2600 is 464 above it
  // and comes now; one at 2700 is 564 above and waits.
  const float above = next.y - (c.m_fDistance + kFieldHeight);
  if (above > kAhead) return;
  pending.pop_back();
  _createFixedMonster(next, above);
}

unsigned Stage::_createFixedMonster(const FixedMonster& monster, float above) {
  const BattleMapContext& c = m_oContext;
  StageEnemy enemy{{monster.x, monster.y - c.m_fDistance},
                   0,
                   monster.classId,
                   monster.level,
                   LayerType(monster.layer),
                   monster.ai,
                   monster.zOrder};
  // Air monsters get a place on the screen. Ground monsters get their height above the screen plus
  // the scroll of the ground: an offset of -1000 gives 1136 + 1000 = 2136.
  if (enemy.layer == LayerType::Ground) {
    enemy.place.y = above;
    enemy.scroll = unsigned(std::clamp(kFieldHeight - c.m_fOffset, 0.f, 4e9f));
  } else if (enemy.layer != LayerType::Air) {
    // The caller has already taken the monster off the list, so one on another layer is dropped
    // for good.
    return 0;
  }
  const unsigned id = m_oHost.PushEnemy(enemy);
  Tag(id, monster.tag);
  return id;
}
