/*
 * Owns the bullets, units, scripts and hero of a battle and steps them once a frame. After the
 * objects, update() runs the queued starts and spawns, reports the skills that still have bullets,
 * and runs the timers. Starts look their number up in ScriptRegistry and log a miss once. Objects
 * are flagged dead first and deleted later, through the shared list m_oVecGone, and
 * clearScenario() deletes what is left when the battle ends.
 */
#include "battle/barrage/mgr.h"

#include <algorithm>
#include <utility>

#include "battle/barrage/crash_show.h"
#include "battle/barrage/object_ops.h"
#include "battle/barrage/plus.h"
#include "battle/barrage/port.h"
#include "battle/barrage/registry.h"
#include "battle/barrage/script_obj.h"
#include "battle/barrage/timer_schedule.h"
#include "engine/log.h"
#include "tables/records.h"

void BarrageMgr::update() {
  // Without drawing, the lists of new and dead objects are emptied here, or they would grow and
  // the held dead would never be deleted.
  if (!Battle().DrawsBullets()) {
    m_oVecNew.clear();
    ReleaseDied();
  }
  // Emptied here and filled again by MarkActiveSkills in the same frame, so a skill drops out once
  // its last bullet is gone.
  Battle().ClearActiveSkills();
  BarrageObj::StepBullets(m_oVecBullet, m_oVecGone);
  // Has to empty m_oVecGone before the units use it: DeleteGone erases only from the list it is
  // given, and a bullet left over would be deleted while still listed.
  DeleteGone(m_oVecBullet);
  StepAll(m_oVecPlus);
  StepAll(m_oVecScript);
  // A dead hero is not stepped, and m_oHeroPos keeps its last place.
  if (m_poHero && !m_poHero->m_bDead) {
    m_poHero->update();
    m_oHeroPos = m_poHero->m_oAttr.Position;
  }
  RunQueuedStarts();
  RunQueuedSpawns();
  MarkActiveSkills();
  removeDeadObj();
  BSTimerSchedule::Instance()->schedule();
  if (m_nEliminateFrames > 0) {
    --m_nEliminateFrames;
    eliminateAllBulletsOnce();
  }
  m_fClock = float(m_fClock + 1000.0 / kFrequency);
}

void BarrageMgr::update(int heroX, int heroY) {
  update();
  // Set after the step, so it replaces the position that a hero object may have stored and counts
  // from the next step on.
  m_oHeroPos = {float(heroX), float(heroY)};
}

// A dead object that nobody needs any more is deleted when its turn comes.
template <class Object>
void BarrageMgr::StepAll(std::vector<Object*>& objects) {
  for (size_t i = 0; i < objects.size(); ++i) {  // the list may grow
    Object* object = objects[i];
    if (!object->m_bDead)
      object->update();
    else if (!object->m_bHeld)
      m_oVecGone.push_back(object);
  }
  DeleteGone(objects);
}

template <class Object>
void BarrageMgr::DeleteGone(std::vector<Object*>& objects) {
  if (m_oVecGone.empty()) return;
  for (BarrageObj* object : m_oVecGone) object->m_bGone = true;
  // Reads the mark from the objects, so they must still be alive; the deletes follow. Erasing this
  // way keeps the order that the search in FindIn relies on.
  std::erase_if(objects, [](const Object* object) { return object->m_bGone; });
  for (BarrageObj* object : m_oVecGone) {
    // Undoes the count that AddBullet made; units and scripts are not counted.
    if (object->m_nKind == kBulletKind) CountOwner(object->m_nOwner, -1);
    delete object;
  }
  m_oVecGone.clear();
}

void BarrageMgr::AddBullet(BarrageObj* bullet) {
  m_oVecBullet.push_back(bullet);
  CountOwner(bullet->m_nOwner, 1);
}

void BarrageMgr::TakeNew(std::vector<BarrageObj*>& out) {
  out.clear();
  // The swap leaves m_oVecNew empty and hands it the caller's storage for reuse.
  std::swap(out, m_oVecNew);
}

void BarrageMgr::TakeDied(std::vector<BarrageObj*>& out) {
  out = m_oVecDied;
  // Once released, the objects may be deleted by the next update, so the caller must be done with
  // the pointers by then.
  ReleaseDied();
}

void BarrageMgr::ReleaseDied() {
  for (BarrageObj* object : m_oVecDied) object->m_bHeld = false;
  m_oVecDied.clear();
}

// In order of creation, and ids only grow.
template <class Object>
static BarrageObj* FindIn(const std::vector<Object*>& objects, unsigned id) {
  const auto it = std::lower_bound(objects.begin(), objects.end(), id,
                                   [](const Object* object, unsigned id) { return object->m_oAttr.ID < id; });
  // The search stops at the first id not below the wanted one, so it still has to be compared:
  // with ids 3 and 7, asking for 5 finds 7 and answers null.
  return it != objects.end() && (*it)->m_oAttr.ID == id ? *it : nullptr;
}

// May return an object that is dead but not yet deleted; callers that care must look at m_bDead.
BarrageObj* BarrageMgr::FindObject(unsigned id) const {
  if (m_poHero && m_poHero->m_oAttr.ID == id) return m_poHero;
  if (BarrageObj* script = FindIn(m_oVecScript, id)) return script;
  if (BarrageObj* unit = FindIn(m_oVecPlus, id)) return unit;
  return FindIn(m_oVecBullet, id);
}

void BarrageMgr::controlHero(BS_Vec2 offset) {
  if (m_poHero) m_poHero->m_oAttr.Position += offset;
}

// --- Starts ---

// Logged once a battle for each number: patterns ask for their children dozens of times a second.
bool BarrageMgr::IsNewMiss(const char* kind, int id) {
  const std::pair miss{std::string_view(kind), id};
  if (std::find(m_oVecMissed.begin(), m_oVecMissed.end(), miss) != m_oVecMissed.end()) return false;
  m_oVecMissed.push_back(miss);
  return true;
}

void BarrageMgr::RunQueuedStarts() {
  for (size_t i = 0; i < m_oVecSolutionMsg.size(); ++i) {
    // Taken out of the list before it runs, because the pattern may queue more starts and move the
    // storage. Those run in this same loop, as the size is read anew.
    const Solution_Msg msg = std::move(m_oVecSolutionMsg[i]);
    runSolution(msg.m_nId, msg.m_oStart);
  }
  m_oVecSolutionMsg.clear();
}

void BarrageMgr::RunQueuedSpawns() {
  for (size_t i = 0; i < m_oVecSummonMsg.size(); ++i) {
    const SummonMonster_Msg msg = m_oVecSummonMsg[i];
    Battle().PushEnemy(msg.m_oPos, unsigned(ToInt(msg.m_fScroll)), msg.m_nMonsterId, msg.m_nTag, msg.m_eLayer,
                       0, 0);
  }
  m_oVecSummonMsg.clear();
}

void BarrageMgr::runSolution(int id, const PatternStart& start) {
  // Noted before the lookup, so unknown numbers are noted too.
  Battle().NotePatternStart(id, start);
  if (const Pattern* pattern = ScriptRegistry::Instance().FindPattern(id))
    StartPattern(*pattern, start);
  else if (IsNewMiss("pattern", id))
    engine::log("Barrage Solution %d does not exist.", id);
}

void BarrageMgr::runSolution(int id, BS_Vec2 pos, std::string spec, unsigned owner, float value,
                             BarrageObj* parent, unsigned char level,
                             const std::vector<tagSTblBattlePara>& paras) {
  ExtraParam extra;
  extra.SetLevel(level).SetParas(paras);
  runSolution(id, {pos, std::move(spec), owner, {}, std::move(extra), value, parent});
}

void BarrageMgr::runSolution(int id, BS_Vec2 pos, std::string spec, unsigned owner) {
  runSolution(id, {pos, std::move(spec), owner, {}, {}, 0, nullptr});
}

void BarrageMgr::runSolutionPlus(int id, BS_Vec2 pos, unsigned scroll, int monsterId, unsigned short tag,
                                 LayerType layer, int zorder) {
  if (const UnitEntry* entry = ScriptRegistry::Instance().FindUnit(id))
    StartUnit(*entry, {pos, scroll, monsterId, tag, layer, zorder});
  else if (IsNewMiss("unit", id))
    engine::log("Barrage Solution-plus  %d does not exist.", id);
}

void BarrageMgr::runSolutionPlus(int id, BS_Vec2 pos, int monsterId, unsigned short tag) {
  runSolutionPlus(id, pos, 0, monsterId, tag, LayerType::Default, 0);
}

void BarrageMgr::runSolutionForHero(int id, BS_Vec2 pos, int value) {
  if (const HeroScript* script = ScriptRegistry::Instance().FindHero(id))
    script->init(pos, value);
  else if (IsNewMiss("hero", id))
    engine::log("Barrage Solution-hero %d does not exists.", id);
}

void BarrageMgr::MountSkillScript(int id, BarrageObj* owner, const ExtraParam& extra) {
  if (const SkillScript* script = ScriptRegistry::Instance().FindSkill(id))
    script->init(owner, extra);
  else if (IsNewMiss("skill", id))
    engine::log("Barrage Solution-script %d does not exists.", id);
}

void BarrageMgr::CrashDeposit(BarrageObjPlus* unit, unsigned char kind) {
  // Comes first, since the show then sets its own handler, timers and speed, which a later reset
  // could undo. A kind outside 1 to 5 gets the reset alone.
  unit->ResetState();
  StartCrashShow(unit, kind);
}

// --- Skills with bullets in flight ---

void BarrageMgr::CountOwner(unsigned owner, int change) {
  // Owners are counted by their low 16 bits, so 65537 counts as 1. Adding and removing cut alike,
  // which keeps the sums matched.
  const auto id = static_cast<unsigned short>(owner);
  auto it =
      std::find_if(m_oVecOwner.rbegin(), m_oVecOwner.rend(), [id](OwnerCount c) { return c.owner == id; });
  if (it == m_oVecOwner.rend()) return m_oVecOwner.push_back({id, change});
  it->bullets += change;
}

void BarrageMgr::MarkActiveSkills() {
  // Zero counts are dropped here rather than in CountOwner, so an owner whose last bullet goes and
  // who fires again within the frame keeps its entry.
  std::erase_if(m_oVecOwner, [](OwnerCount count) { return count.bullets == 0; });
  for (OwnerCount count : m_oVecOwner) Battle().AddActiveSkill(count.owner);
}

// --- Clearing ---

template <class Match>
void BarrageMgr::Kill(Match match) {
  // Only asks the bullets to die; they stay listed until a later step deletes them, so the index
  // remains valid.
  for (size_t i = 0; i < m_oVecBullet.size(); ++i)
    if (BarrageObj* bullet = m_oVecBullet[i]; !bullet->m_bDead && match(bullet)) SetSelfMurder(bullet, true);
}

static bool IsOwnedBy(const BarrageObj* bullet, const BarrageObj* owner) {
  // A bullet's m_nOwner names a skill, and the battle tells whose skill it is. A null owner
  // matches nothing, so without a hero no bullet is spared as the hero's.
  return owner && Battle().FindSkillsOwner(bullet->m_nOwner) == owner->m_oAttr.ID;
}

// Clears again on each of the next 180 frames, 3 s at 60 a second, so bullets fired meanwhile go
// too. A second call starts the count afresh.
void BarrageMgr::eliminateAllBullets() { m_nEliminateFrames = 180; }

void BarrageMgr::eliminateAllBulletsOnce() {
  Kill([this](BarrageObj* bullet) { return !bullet->m_bNoBody && !IsOwnedBy(bullet, m_poHero); });
}

void BarrageMgr::eliminateHeroBullets() {
  // Takes bullets with m_bNoBody as well, unlike eliminateAllBulletsOnce.
  if (m_poHero) Kill([this](BarrageObj* bullet) { return IsOwnedBy(bullet, m_poHero); });
}

void BarrageMgr::eliminateOwnersBullets(const std::vector<unsigned>& owners, bool force) {
  Kill([&](BarrageObj* bullet) {
    // Without force, bullets with m_bNoBody survive even if their owner is listed.
    return (force || !bullet->m_bNoBody) &&
           std::find(owners.begin(), owners.end(), Battle().FindSkillsOwner(bullet->m_nOwner)) !=
               owners.end();
  });
}

void BarrageMgr::removeDeadObj() {
  // Repeats every frame while the dead hero is kept, which also catches bullets that its skills
  // fire after its death.
  if (m_poHero && m_poHero->m_bDead) eliminateHeroBullets();
}

// --- The end of a battle ---

template <class Object>
void BarrageMgr::DeleteAll(std::vector<Object*>& objects) {
  // The list is emptied before the first delete, so a destructor that reaches back into the
  // manager finds no half-deleted objects in it.
  const std::vector<Object*> all = std::exchange(objects, {});
  for (Object* object : all) delete object;
}

void BarrageMgr::clearScenario() {
  // Timers go first, so none is left that refers to an object deleted below. The new and died
  // lists only borrow their pointers and are cleared without deleting.
  BSTimerSchedule::Instance()->deleteAllTimer();
  m_oVecNew.clear();
  m_oVecDied.clear();
  DeleteAll(m_oVecBullet);
  DeleteAll(m_oVecPlus);
  DeleteAll(m_oVecScript);
  delete std::exchange(m_poHero, nullptr);
  m_oVecOwner.clear();
  m_oVecSolutionMsg.clear();  // or they would run in the next battle
  m_oVecSummonMsg.clear();
  m_oVecMissed.clear();
  m_nEliminateFrames = 0;
  m_fClock = 0;
}
