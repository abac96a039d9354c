/*
 * Sends the monster groups of the current loop on four tracks: track 0 is the main one, 1 to 3 are
 * extras that stay idle until they are marked active. A track either has a time for its next
 * monster or waits until its living monsters are gone. SpawnNext sends one monster a call and
 * hands over to EndGroup after the last; NotifyKill empties the lists of the living, which lets
 * _updateGroups go on to GroupKilled.
 */
#include <cmath>

#include "battle/barrage/random.h"
#include "battle/scenario/stage.h"

static constexpr float kWait = 500;  // ms, where the map names none

// The list comes as a copy and is moved from, so the map keeps its own.
void GroupContext::Start(std::vector<LoopGroupDef> groups, float time) {
  *this = {};
  m_oVecGroup = std::move(groups);
  m_fNextTime = time;
}

// An index outside the map yields an empty group, which SpawnNext ends at once without a monster.
static const GroupDef& GroupOf(const BattleMap& map, int group) {
  static const GroupDef none;
  return group >= 0 && size_t(group) < map.groups.size() ? map.groups[size_t(group)] : none;
}

int Stage::_getGroupInitInterval(int group) const { return GroupOf(m_oMap, group).startInterval; }

void Stage::_doInitGroups(bool keepLoop) {
  BattleMapContext& c = m_oContext;
  if (!keepLoop) {
    c.m_nLoop = c.m_nNextLoop;
    c.m_nPosition = c.m_nNextPosition;
  }
  // Start also forgets the living monsters of the old loop, so no track waits for them. Their tags
  // stay, and their kills still count.
  c.m_nTaken = 0;
  const float now = m_oHost.GetClock();
  MapLoop& loop = Loop();
  c.m_oTrack[0].Start(loop.groups, 0);
  const int wait = loop.groups.empty() ? 0 : _getGroupInitInterval(loop.groups[0].groupId);
  c.m_oTrack[0].m_fNextTime = now + (wait ? float(wait) : kWait);
  for (int i = 1; i <= 3; ++i) {
    const LoopGroupExtraDef& extra = loop.extra(i);
    c.m_oTrack[i].Start(extra.groups, now + kWait);
    if (extra.type == 0) c.m_oTrack[i].m_nIndex = RandValue(unsigned(extra.groups.size()));
    c.m_bActive[i] = c.m_bEnded[i] = false;
  }
  m_bNoFastForward = false;
  c.m_nGroupsKilled[0] = c.m_nGroupsKilled[1] = 0;
  c.ClearHint();
  m_oHost.StopEffects();
}

// -1 means that no time is set. It must stay exactly that, or a waiting track would seem to have
// one.
void Stage::Delay(float ms) {
  for (GroupContext& track : m_oContext.m_oTrack)
    if (track.m_fNextTime != -1) track.m_fNextTime += ms;
}

void Stage::_updateGroups() {
  for (int i = 0; i <= 3; ++i) _updateGroups(m_oContext.m_oTrack[i], i);
}

void Stage::_updateGroups(GroupContext& track, int number) {
  if (number == 0 ? track.m_oVecGroup.empty() : !m_oContext.m_bActive[number]) return;
  const float now = std::trunc(m_oHost.GetClock());
  if (track.m_bWaitKill && track.m_oVecAlive.empty()) return GroupKilled(track, number, now);
  if (track.m_oVecGroup.empty() || track.m_fNextTime < 0) return;
  // With the field empty, the main track need not sit out its pause. This comes after the check
  // for negative times, so it can't skip a wait for kills or restart a finished track.
  if (number == 0 && m_bSpawned && !m_bNoFastForward && m_oHost.IsNoMonster()) track.m_fNextTime = now;
  if (std::trunc(track.m_fNextTime) <= now) SpawnNext(track, number, now);
}

// When the group at the track's place may begin.
float Stage::StartOf(const GroupContext& track, float now) {
  const int wait = _getGroupInitInterval(track.m_oVecGroup[track.m_nIndex].groupId);
  if (wait == 0) return now + kWait;
  // A pause named by the map is kept in full; only the default one may be cut short by an empty
  // field.
  m_bNoFastForward = true;
  return now + float(wait);
}

void Stage::GroupKilled(GroupContext& track, int number, float now) {
  if (track.m_nIndex < track.m_oVecGroup.size())
    track.m_fNextTime = number == 0 ? StartOf(track, now) : now + float(Loop().extra(number).duration);
  track.m_bWaitKill = false;
  ++m_oContext.m_nGroupsKilled[number];
  if (number == 0) m_oHost.GroupKilled();
}

void Stage::SpawnNext(GroupContext& track, int number, float now) {
  if (track.m_nIndex >= track.m_oVecGroup.size()) return;
  m_bSpawned = true;
  // Has to come before EndGroup, where StartOf may forbid the fast forward again for the next
  // group.
  if (number == 0) m_bNoFastForward = false;
  const GroupDef& group = GroupOf(m_oMap, track.m_oVecGroup[track.m_nIndex].groupId);
  const unsigned i = track.m_nMonster++;
  if (i < group.monsters.size()) _createGroupMonster(group.monsters[i], number);
  if (i + 1 >= group.monsters.size()) return EndGroup(track, number, now);
  const bool known = i < group.intervals.size();
  // Interval i follows monster i: with intervals of 200 and 300, three monsters come at 0, 200 and
  // 500 ms. Without an interval the next one is due in the next update.
  track.m_fNextTime = now + float(known ? group.intervals[i] : 0);
  // The flag only forbids the fast forward; the interval still counts as milliseconds. Both lists
  // are read with the same index and need the same length.
  if (number == 0 && known && group.intervalIsPercent[i]) m_bNoFastForward = true;
}

unsigned Stage::NextOf(const GroupContext& track, int number) {
  // The main track may step past its last group, which ends it. Extras draw at random for type 0,
  // where a group may repeat, or else go round: 0, 1, 2, 0 for three groups.
  if (number == 0) return track.m_nIndex + 1;
  const unsigned count = unsigned(track.m_oVecGroup.size());
  return Loop().extra(number).type == 0 ? RandValue(count) : (track.m_nIndex + 1) % count;
}

void Stage::EndGroup(GroupContext& track, int number, float now) {
  const int mark = track.m_oVecGroup[track.m_nIndex].mark;
  // Mark 2 keeps the place, so the same group comes again once it is killed. Mark 1 goes on
  // without waiting for kills; other marks wait.
  if (mark != 2) track.m_nIndex = NextOf(track, number);
  const bool more = track.m_nIndex < track.m_oVecGroup.size();
  if (more) track.m_nMonster = 0;
  if (mark != 1) {
    track.m_fNextTime = -1;
    track.m_bWaitKill = true;
  } else if (number == 0) {
    track.m_oVecAlive.clear();
    track.m_fNextTime = more ? StartOf(track, now) : -1;
  }
}

// --- Their monsters ---

unsigned Stage::_createGroupMonster(const GroupMonster& m, int track) {
  const unsigned id = m_oHost.PushEnemy({{m.x, m.y}, 0, m.classId, m.level, LayerType::Air, m.ai, 0});
  Tag(id, m.tag);
  // An id of 0 is not listed, as no kill would ever take it off and the group would wait for good.
  if (id != 0) m_oContext.m_oTrack[track].m_oVecAlive.push_back(id);
  return id;
}

void Stage::Tag(unsigned id, const std::string& tag) {
  if (id != 0 && !tag.empty()) m_oContext.m_mapTag[id] = tag;
}

void Stage::NotifyKill(unsigned id) {
  BattleMapContext& c = m_oContext;
  for (GroupContext& track : c.m_oTrack) std::erase(track.m_oVecAlive, id);
  const auto tag = c.m_mapTag.find(id);
  if (tag == c.m_mapTag.end()) return;
  ++c.m_mapKill[tag->second];
  // With the entry gone, a second notice for the same id can't count the tag twice.
  c.m_mapTag.erase(tag);
}
