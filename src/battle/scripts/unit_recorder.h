/*
 * Runs one unit script frame by frame and logs what it asks for. The class is itself the battle,
 * stage and body port, so what a script calls through them ends as an Event stamped with the
 * current frame, or as state that a later query reads back. The constructor sets up ports, hero
 * and unit; the owner then calls Step once per frame and reads the events and public fields.
 * Manager, ports and random seed are shared by the whole process, so let one recorder live at a
 * time.
 */
#pragma once
#include <algorithm>
#include <cstdio>
#include <map>
#include <string>
#include <utility>
#include <vector>

#include "battle/barrage/mgr.h"
#include "battle/barrage/object_ops.h"
#include "battle/barrage/plus.h"
#include "battle/barrage/port.h"
#include "battle/barrage/registry.h"
#include "battle/scripts/scripts.h"

// For tests and the viewer: one unit alone in a battle without a core, and what its script does with it. Its
// model has every animation, and its blood runs out slowly.
class UnitRecorder : BattlePort, ScenePort, BodyPort {
 public:
  struct Event {
    int m_nFrame;
    std::string m_strWhat;
  };

  // If the script yields no unit, the constructor returns early and the log stays usable, but
  // GetUnit has nothing to find. The hero is placed first, so that the unit's script finds him
  // from its start.
  explicit UnitRecorder(int script, BS_Vec2 at = {320, 1150}) {
    AddScripts();
    SetBarragePorts(this, this, this);
    mgr.clearScenario();
    g_oRandom = 1;
    mgr.m_oHeroPos = {320, 150};
    BarrageObj* hero = InitSolutionHero(0, mgr.m_oHeroPos, 0);
    // The :: is needed because the member SetSpeed of the stage port hides the free function.
    SetPosX(hero, 320), SetPosY(hero, 150), ::SetSpeed(hero, BS_Vec2{});
    mgr.runSolutionPlus(script, at, 0, 1, 0, LayerType::Air, 0);
    if (mgr.m_oVecPlus.empty()) return;
    BarrageObjPlus* unit = mgr.m_oVecPlus.back();
    m_nUnit = unit->m_oAttr.ID;
    unit->m_poCore = reinterpret_cast<CoreObject*>(this);  // only handed back
    unit->m_bHeld = true;
  }
  // The field is emptied while the ports still point here; then they are taken away, as they would
  // otherwise dangle.
  ~UnitRecorder() override {
    mgr.clearScenario();
    SetBarragePorts(nullptr, nullptr, nullptr);
  }

  // Looks the unit up by id each time, since the manager may have removed it; callers must expect
  // null.
  BarrageObjPlus* GetUnit() const { return static_cast<BarrageObjPlus*>(mgr.FindObject(m_nUnit)); }
  bool IsAlive() const { return GetUnit() && !GetUnit()->m_bDead; }
  // Compares the beginning only, so "summons 3" also counts "summons 30 at ...", and an empty
  // string counts every event.
  int Count(const std::string& what) const {  // events that begin so
    return int(std::count_if(m_oEvents.begin(), m_oEvents.end(),
                             [&](const Event& event) { return event.m_strWhat.rfind(what, 0) == 0; }));
  }
  void Step() {
    // True in the 300th step, the 600th and so on. The clearing comes before the update, so
    // scripts read 0 in that same frame.
    if (m_nFrame++ % 300 == 299 && m_bStageAnswers) m_mapVar.clear();  // the stage answers
    mgr.update();
    BarrageObjPlus* unit = GetUnit();
    if (!unit) return;
    m_oLast = unit->ConvertToSky();
    // exchange stores the new state and returns the old one, so only a change is noted.
    if (std::exchange(m_bFiring, unit->m_bAutoSkill) != unit->m_bAutoSkill)
      Note(m_bFiring ? "skills on" : "skills off");
    // m_bHeld is taken back at the first sight of death, which makes this branch run once. "dead"
    // is noted first, so that it stands before the events that the callback causes.
    if (unit->m_bDead && std::exchange(unit->m_bHeld, false)) {
      Note("dead");
      if (unit->m_fnOnDead) unit->m_fnOnDead(unit);
    }
  }

  BarrageMgr& mgr = *BarrageMgr::Instance();
  std::vector<Event> m_oEvents;
  int m_nFrame = 0;
  BS_Vec2 m_oLast;  // where the unit was last
  // Blood follows from the frame number, not from hits: half is left at frame 1800 and none from
  // 3600 on.
  float m_fBloodPerFrame = 1 / 3600.f;
  bool m_bCanBeHit = true;
  bool m_bStageAnswers = true;  // sets its variables back every five seconds
  unsigned long long m_nFullBossDamage = 0;
  unsigned m_nMapSpeed = 0, m_nRushSpeed = 0;  // the latter 0: no rush

 private:
  // Text beyond 159 characters is cut off. A call without values picks the plain overload below,
  // where a % is not read as a format.
  template <class... Values>
  void Note(const char* format, Values... values) {
    char text[160];
    std::snprintf(text, sizeof text, format, values...);
    m_oEvents.push_back({m_nFrame, text});
  }
  void Note(const char* text) { m_oEvents.push_back({m_nFrame, text}); }

  // the battle
  int GetCoreType(CoreObject*) override { return kCoreEnemy; }
  std::pair<float, float> GetBlood(CoreObject*) override {
    return {std::max(0.f, 1 - float(m_nFrame) * m_fBloodPerFrame), 1};
  }
  void UseSkill(unsigned, unsigned char slot, float) override { Note("skill %d", slot); }
  void DoTriggerBuff(unsigned, unsigned buff, unsigned char) override { Note("buff %u", buff); }
  void ShowBossBlood(bool show) override { Note(show ? "boss bar shown" : "boss bar hidden"); }
  unsigned long long GetFullBossDamage() override { return m_nFullBossDamage; }
  void StrikeHeroDown() override { Note("strikes the hero down"); }
  void DeliverMessage(const EffMgr_MsgHead& msg) override { Note("effect %d", msg.m_nEffID); }
  void ShowMissileAlert(const MissileAlert&) override { Note("missile alert"); }
  int PushEnemy(BS_Vec2 at, unsigned, unsigned short monster, unsigned short, LayerType, unsigned,
                int) override {
    if (monster == 60000)
      Note("coin");
    else
      Note("summons %d at %.0f %.0f", monster, double(at.x), double(at.y));
    return 0;
  }

  // the stage: the monsters of its summon list are numbered like their entries
  std::pair<int, int> GetSummonMonsterByIndex(unsigned entry) override { return {int(entry), 0}; }
  // A rush hides the map speed here, while GetAskedSpeed still reports it and SetSpeed still
  // changes it.
  unsigned GetSpeed() override { return m_nRushSpeed ? m_nRushSpeed : m_nMapSpeed; }
  unsigned GetAskedSpeed() override { return m_nMapSpeed; }
  void SetSpeed(float speed, unsigned, bool) override { m_nMapSpeed = unsigned(speed); }
  // Reading a variable that was not set creates it as 0.
  int GetSceneVar(const std::string& name) override { return m_mapVar[name]; }
  void SetSceneVar(const std::string& name, int value) override {
    m_mapVar[name] = value;
    Note("%s = %d", name.c_str(), value);
  }

  // the body
  bool QueryAnimationExist(CoreObject*, const std::string&) override { return true; }
  void PlayAction(CoreObject*, const std::string& names, const std::string& next) override {
    Note("plays %s%s%s", names.c_str(), next.empty() ? "" : ", then ", next.c_str());
  }
  void PlayActionCustom(CoreObject*, const std::string& name, unsigned short times,
                        const std::string& next) override {
    Note("plays %s %d times, then %s", name.c_str(), times, next.c_str());
  }
  // Every effect gets the same handle, 1, so handles can't tell effects apart.
  unsigned PlayEffOnBone(CoreObject*, unsigned effect, const std::string& bone) override {
    Note("effect %u on %s", effect, bone.c_str());
    return 1;
  }
  void ShowParticles(CoreObject*, const ParticleShow& show) override {
    Note("particles %s", show.m_strPlist.c_str());
  }
  float GetBoneRotation(CoreObject*, const std::string& bone) override { return m_mapBone[bone]; }
  void RotateBone(CoreObject*, const std::string& bone, float radians) override { m_mapBone[bone] = radians; }
  void SetBloodCount(CoreObject*, unsigned char count) override { Note("%d blood bars", count); }
  // Also sets the form that GetCurrentForm reports; OpenBoxById leaves the form as it was.
  void OpenAllBoxOfForm(CoreObject*, unsigned char form) override {
    m_bCanBeHit = true;
    m_nForm = form;
    Note("opens form %d", form);
  }
  void OpenBoxById(CoreObject*, unsigned char id) override {
    m_bCanBeHit = true;
    Note("opens box %d", id);
  }
  unsigned char GetCurrentForm(CoreObject*) override { return m_nForm; }
  void CloseAllBox(CoreObject*) override {
    m_bCanBeHit = false;
    Note("closes its boxes");
  }

  unsigned m_nUnit = 0;
  bool m_bFiring = false;
  unsigned char m_nForm = 0;
  std::map<std::string, int> m_mapVar;
  std::map<std::string, float> m_mapBone;
};
