#pragma once
#include <map>
#include <set>
#include <string>
#include <vector>

#include "battle/barrage/types.h"
#include "battle/barrage/vec2.h"
#include "battle/scenario/battle_map.h"
#include "engine/node.h"

// One of the four tracks that send monster groups.
struct GroupContext {
  std::vector<LoopGroupDef> m_oVecGroup;
  unsigned m_nIndex = 0, m_nMonster = 0;
  float m_fNextTime = -1;  // of the bullet engine's clock, ms; -1: waits or has ended
  bool m_bWaitKill = false;
  std::vector<unsigned> m_oVecAlive;
  void Start(std::vector<LoopGroupDef> groups, float time);  // from the first monster of the first group
};

// How far the battle has come on its map. The modes read it and feed the main track.
struct BattleMapContext {
  unsigned m_nLoop = 0, m_nPosition = 0;  // the latter in the loop's list of tiles
  int m_nTaken = 0;                       // tiles of this loop; -1: the next one's first has been laid
  float m_fTop[3] = {};                   // upper edges of the three tiles laid out, on the screen
  bool m_bLoopBreak = false;
  unsigned m_nNextLoop = 0, m_nNextPosition = 0;
  float m_fOffset = 0;       // of the ground; sinks
  GroupContext m_oTrack[4];  // the main one, then the extra ones
  bool m_bActive[4] = {}, m_bEnded[4] = {};
  float m_fDistance = 0;  // in this loop
  unsigned m_nGroupsKilled[4] = {};
  std::map<std::string, int> m_mapKill;      // by tag
  std::map<unsigned, std::string> m_mapTag;  // of live enemies
  std::vector<FixedMonster> m_oVecPending;   // the last is the next; y counts from the loop's begin

  engine::RefPtr<engine::Node> m_poHint;  // while it is shown, no group comes
  int m_nHintFrames = 0;
  void ShowHint(engine::RefPtr<engine::Node> hint, int frames);
  void ClearHint();
};

// An enemy as a stage sends it.
struct StageEnemy {
  BS_Vec2 place;
  unsigned scroll;  // of the ground, for those on it
  int classId, level;
  LayerType layer;
  int ai, zOrder;
};

// What a stage asks of the battle around it and of its ground as it is drawn.
struct StageHost {
  virtual ~StageHost() = default;
  virtual float GetClock() { return 0; }  // ms
  virtual bool IsNoMonster() { return true; }
  virtual unsigned PushEnemy(const StageEnemy&) { return 0; }  // its id; 0: none came
  virtual void GroupKilled() {}                                // of the main track
  virtual void StopRush() {}

  virtual void AddTile(unsigned /*tile*/, float /*center*/) {}  // on the ground, above the others
  virtual void DropTile() {}                                    // the lowest
  virtual void ShowTransition(const std::string& /*file*/, float /*y*/) {}

  virtual int IsInBossRoom() { return -1; }  // -1: nobody knows
  virtual bool IsHardTriggered() { return false; }
  virtual bool IsStoryRunning() { return false; }
  virtual void AllowSkills(bool) {}
  virtual void ShowHint(const HintDef&) {}
  virtual uint8_t PlayEffect(int /*layer*/, const std::string& /*name*/) { return 0; }
  virtual bool StopEffect(uint8_t) { return false; }  // false: it doesn't play
  virtual void StopEffects() {}
  virtual bool Pass() { return true; }  // false: the battle has another result already
  virtual void BeginStory(uint16_t) {}
  virtual void BeginPet(const SummonPetDef&) {}
  virtual void EndPet() {}
};

// The rules of a stage: how it scrolls, what it sends, and what happens when. Stepped once a frame.
class Stage {
 public:
  explicit Stage(StageHost& host) : m_oHost(host) {}
  BattleMap m_oMap;
  BattleMapContext m_oContext;
  void _initGroundMap();  // lays the first tiles; the map has no fault

  // --- Scrolling (stage_ground.cpp). Speeds are for a second, and kept for a frame. ---
  void _updateGroundMap();
  unsigned GetSpeed() const;
  unsigned GetAskedSpeed() const;                            // the last one, but by a rush
  void SetSpeed(float speed, unsigned seconds, bool force);  // waits for a rush to end, unless forced
  void SetScale(float scale, unsigned seconds);
  float GetScale() const { return m_oScale.now; }
  void StartRush(unsigned ms, float speed);
  void EndRush();           // the speed asked for last comes back
  void Halt(float frames);  // in that time
  bool IsInRush() const { return m_nRushCount > 0; }
  int m_nRushCount = -1;  // frames; -1: none

  // --- Tiles and what stands on them (stage_tiles.cpp) ---
  unsigned _getNextTemplateId();
  std::string _findTransition(unsigned char from, unsigned char to) const;
  void _getFixedMonsOfTemplate(unsigned tile, float offset);
  void _getFixedMonsOfNextLoop(unsigned tile);
  void _reSortFixedMons();
  void _updateFixedMons();  // one a frame at most

  // --- Groups (stage_groups.cpp) ---
  void _doInitGroups(bool keepLoop);
  void _updateGroups();  // all tracks
  void Delay(float ms);  // holds the schedule still
  void NotifyKill(unsigned id);
  int _getGroupInitInterval(int group) const;

  // --- Events (stage_events.cpp) ---
  void _checkExpressions();
  bool _doCalculateExpression__(const LGCondition& condition);
  bool _doCalculateExpression(const LGExpression& expression);
  void StoryEnded(uint16_t story) { m_setStoryDone.insert(story); }
  std::map<std::string, int> m_mapVar;
  int GetSceneVar(const std::string& name) const;

 private:
  struct Glide {  // a value on its way to another one
    float now, step = 0, target;
    explicit Glide(float value = 0) : now(value), target(value) {}
    // at once without frames
    void To(float to, float frames) {
      target = to;
      step = (to - now) / frames;
    }
    void Step();
  };
  MapLoop& Loop() { return m_oMap.loops[m_oContext.m_nLoop]; }
  int HeightOf(unsigned tile) const { return m_oMap.templates[tile].height; }
  void EnterNextLoop();
  unsigned ScheduleNextLoop();
  void Queue(const FixedMonster& monster, float offset);
  unsigned _createFixedMonster(const FixedMonster& monster, float above);

  void _updateGroups(GroupContext& track, int number);
  void GroupKilled(GroupContext& track, int number, float now);
  void SpawnNext(GroupContext& track, int number, float now);
  void EndGroup(GroupContext& track, int number, float now);
  unsigned _createGroupMonster(const GroupMonster& monster, int track);
  unsigned NextOf(const GroupContext& track, int number);
  float StartOf(const GroupContext& track, float now);
  void Tag(unsigned id, const std::string& tag);

  bool Fires(LGExpression& condition);
  void _checkLoopBreak();
  void _checkSpeedChange();
  void _checkScaleChange();
  void _checkCanUseSkill();
  void _checkHint();
  void _checkSceneEff();
  void _checkGamePass();
  void _checkTimer();
  void _checkGroupExtra(int track);
  void _checkStoryDoneEvent();
  void _checkSummonPet();
  void StepEffect(SceneEffDef& effect);

  StageHost& m_oHost;
  Glide m_oSpeed, m_oScale{1};
  float m_fPendingSpeed = 0;
  unsigned m_nPendingSeconds = 1;
  float m_fNextSpeed = 0, m_fNextScale = 0;
  bool m_bLoopChange = false;
  bool m_bSpawned = false;        // a group's monster has come in this battle
  bool m_bNoFastForward = false;  // this wait isn't cut short
  std::set<uint16_t> m_setStoryDone;
};
