#pragma once
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "battle/barrage/extra_param.h"
#include "battle/barrage/pattern.h"
#include "battle/barrage/sub_attr.h"
#include "battle/barrage/types.h"
#include "battle/barrage/vec2.h"

struct Solution_Msg {
  int m_nId;
  PatternStart m_oStart;
};

struct SummonMonster_Msg {
  BS_Vec2 m_oPos;
  float m_fScroll = 0;
  unsigned short m_nMonsterId = 0;
  unsigned char m_nTag = 0;
  LayerType m_eLayer = LayerType::Default;
};

// Owns every live object and steps them once per battle frame. Handlers may create, kill and queue while it
// does.
class BarrageMgr {
 public:
  static BarrageMgr* Instance() { return _instance ? _instance : _instance = new BarrageMgr; }

  void update();
  void update(int heroX, int heroY);
  void clearScenario();  // the end of a battle

  void runSolution(int id, const PatternStart& start);
  void runSolution(int id, BS_Vec2 pos, std::string spec, unsigned owner, float value, BarrageObj* parent,
                   unsigned char level, const std::vector<tagSTblBattlePara>& paras);
  void runSolution(int id, BS_Vec2 pos, std::string spec, unsigned owner);
  void runSolutionPlus(int id, BS_Vec2 pos, unsigned scroll, int monsterId, unsigned short tag,
                       LayerType layer, int zorder);
  void runSolutionPlus(int id, BS_Vec2 pos, int monsterId, unsigned short tag);
  void runSolutionForHero(int id, BS_Vec2 pos, int value);
  void MountSkillScript(int id, BarrageObj* owner, const ExtraParam& extra);
  void CrashDeposit(BarrageObjPlus* unit, unsigned char kind);

  void eliminateAllBullets();  // for the next 180 frames
  void eliminateAllBulletsOnce();
  void doEliminateAllBullets() { eliminateAllBulletsOnce(); }
  void eliminateHeroBullets();
  void eliminateOwnersBullets(const std::vector<unsigned>& owners, bool force);
  void removeDeadObj();

  unsigned GetNextBarrageObjectID() { return ++m_nObjectId; }
  unsigned GetLastPlusAllocatedID() const { return m_nLastPlusId; }
  void SetLastPlusAllocatedID(unsigned id) { m_nLastPlusId = id; }
  void controlHero(BS_Vec2 offset);
  float GetClock() const { return m_fClock; }

  BarrageObj* FindObject(unsigned id) const;  // null once it is gone
  bool IsNewMiss(const char* kind, int id);   // true once a battle: for the log

  // The battle core takes these before each step. Died objects stay until they have been taken.
  void TakeNew(std::vector<BarrageObj*>& out);
  void TakeDied(std::vector<BarrageObj*>& out);

  std::vector<BarrageObj*> m_oVecNew, m_oVecDied;
  void AddBullet(BarrageObj* bullet);

  std::vector<BarrageObj*> m_oVecBullet;  // these three in order of creation, which is the order of their ids
  std::vector<BarrageObjPlus*> m_oVecPlus;
  std::vector<BarrageScript*> m_oVecScript;
  BarrageObjHero* m_poHero = nullptr;
  std::vector<Solution_Msg> m_oVecSolutionMsg;
  std::vector<SummonMonster_Msg> m_oVecSummonMsg;
  BS_Vec2 m_oHeroPos;

 private:
  static inline BarrageMgr* _instance = nullptr;
  template <class Object>
  void StepAll(std::vector<Object*>& objects);
  template <class Object>
  void DeleteGone(std::vector<Object*>& objects);
  template <class Object>
  void DeleteAll(std::vector<Object*>& objects);
  template <class Match>
  void Kill(Match match);
  void RunQueuedStarts();
  void RunQueuedSpawns();
  void MarkActiveSkills();
  void ReleaseDied();
  void CountOwner(unsigned owner, int change);

  unsigned m_nObjectId = 1, m_nLastPlusId = 0;
  float m_fClock = 0;
  int m_nEliminateFrames = 0;
  std::vector<BarrageObj*> m_oVecGone;
  std::vector<std::pair<std::string_view, int>> m_oVecMissed;
  struct OwnerCount {
    unsigned short owner;
    int bullets;
  };
  std::vector<OwnerCount> m_oVecOwner;  // how many objects of the bullet list each skill has
};
