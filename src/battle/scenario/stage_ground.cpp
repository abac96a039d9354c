/*
 * Scrolls the ground and glides speed and scale towards their targets. _initGroundMap lays three
 * tiles and sets the first times of the group tracks; each _updateGroundMap then lowers the tile
 * edges by the current speed and, once the lowest upper edge falls below 0, swaps that tile for a
 * new one on top. A scheduled loop change waits for such a swap. Speeds are kept per frame but
 * asked for and told per second, at 60 frames.
 */
#include <algorithm>
#include <cmath>

#include "battle/scenario/stage.h"

void BattleMapContext::ShowHint(engine::RefPtr<engine::Node> hint, int frames) {
  ClearHint();
  m_poHint = std::move(hint);
  m_nHintFrames = frames;
}
void BattleMapContext::ClearHint() {
  if (m_poHint) m_poHint->remove();
  m_poHint = nullptr;
}

void Stage::Glide::Step() {
  if (std::abs(now - target) < 1e-7f) return;
  const bool below = now < target;
  now += step;
  // Which side counts as overshoot depends on the start, so both directions land exactly on the
  // target: from 0 to 1 with a step of 0.4 it goes 0.4, 0.8, 1.
  if (below ? now > target : now < target) {
    now = target;
    step = 0;
  }
}

// --- Speed and scale ---

static unsigned WholeSpeed(float speed) { return unsigned(std::clamp(speed, 0.f, 1e9f)); }
unsigned Stage::GetSpeed() const { return WholeSpeed(m_oSpeed.target * 60); }
unsigned Stage::GetAskedSpeed() const { return WholeSpeed(m_fPendingSpeed); }

void Stage::SetSpeed(float speed, unsigned seconds, bool force) {
  if (!force) {
    // An unforced speed is remembered even in a rush, and EndRush glides back to it. A forced one
    // leaves no record.
    m_fPendingSpeed = speed;
    m_nPendingSeconds = seconds;
    if (IsInRush()) return;
  }
  m_oSpeed.To(speed / 60, float(seconds) * 60);
}

void Stage::SetScale(float scale, unsigned seconds) { m_oScale.To(scale, float(seconds) * 60); }

void Stage::StartRush(unsigned ms, float speed) {
  m_oSpeed.To(speed / 60, 60);
  m_nRushCount = int(float(ms) / (1000.f / 60));
}
void Stage::EndRush() { m_oSpeed.To(m_fPendingSpeed / 60, float(m_nPendingSeconds) * 60); }
void Stage::Halt(float frames) { m_oSpeed.To(0, frames); }

// --- The ground ---

void Stage::_initGroundMap() {
  BattleMapContext& c = m_oContext;
  c = {};
  m_bLoopChange = false;
  const MapLoop& loop = m_oMap.loops[0];
  m_oSpeed = Glide(float(loop.speed) / 60);
  m_oScale = Glide(loop.scale);
  m_fPendingSpeed = m_oSpeed.now * 60;
  m_nPendingSeconds = 1;
  m_nRushCount = -1;

  unsigned tiles[3] = {loop.mapTemplates[0]};
  _getFixedMonsOfTemplate(tiles[0], 0);
  tiles[1] = _getNextTemplateId();
  _getFixedMonsOfTemplate(tiles[1], float(HeightOf(tiles[0])));
  tiles[2] = _getNextTemplateId();
  int bottom = 0;
  for (int i = 0; i < 3; ++i) {
    const int height = HeightOf(tiles[i]);
    m_oHost.AddTile(tiles[i], float(bottom + height / 2));
    bottom += height;
    c.m_fTop[i] = float(bottom);
  }

  c.m_nLoop = 0;
  _doInitGroups(true);
  c.m_nTaken = 1;
  const float now = m_oHost.GetClock();
  const GroupContext& main = c.m_oTrack[0];
  const int wait = main.m_oVecGroup.empty() ? 0 : _getGroupInitInterval(main.m_oVecGroup[0].groupId);
  // A first group without a wait of its own gets 3000 ms, in place of the shorter pause that
  // _doInitGroups has just set.
  c.m_oTrack[0].m_fNextTime = now + float(wait ? wait : 3000);
  for (int track = 1; track <= 3; ++track) c.m_oTrack[track].m_fNextTime = now + 3000;
}

void Stage::_updateGroundMap() {
  m_oSpeed.Step();
  // Also in the frame after its last one, unless somebody has set the count back.
  if (m_nRushCount >= 0 && --m_nRushCount <= 0) m_oHost.StopRush();
  m_oScale.Step();

  BattleMapContext& c = m_oContext;
  for (float& top : c.m_fTop) top -= m_oSpeed.now;
  c.m_fOffset -= m_oSpeed.now;
  c.m_fDistance += m_oSpeed.now;
  if (c.m_fTop[0] >= 0) return;

  if (m_bLoopChange) EnterNextLoop();
  m_oHost.DropTile();
  c.m_fTop[0] = c.m_fTop[1];
  c.m_fTop[1] = c.m_fTop[2];
  const unsigned tile = _getNextTemplateId();
  _getFixedMonsOfTemplate(tile, c.m_fDistance + c.m_fTop[1]);
  const int height = HeightOf(tile);
  // Edges count from the screen, tiles from the moving layer, so the offset is taken out: with
  // tiles 1136 high and an offset of -1140, the centre is 2268 + 1140 + 568 = 3976.
  m_oHost.AddTile(tile, c.m_fTop[1] - c.m_fOffset + float(height / 2));
  c.m_fTop[2] = c.m_fTop[1] + float(height);
}

void Stage::EnterNextLoop() {
  m_bLoopChange = false;
  SetSpeed(m_fNextSpeed * 60, 1, false);
  m_oScale.To(m_fNextScale, 120);
  _doInitGroups(false);
  // Must run before the edges shift, while m_fTop[0] is still that of the leaving tile: an edge at
  // -4 starts the new loop at a distance of 4.
  m_oContext.m_fDistance = -m_oContext.m_fTop[0];
}
