#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>

#include "battle/barrage/port.h"

class ArenaShields;
class BattleHardPlus;
class BattleInfiniteMode;
class BattleNuclearCrisisMode;
class Spiner;
class Stage;
class StageField;
struct BattleMap;
struct BattleMapContext;
struct StageHost;

enum GameResult_t : int { kNoResult = 0, kWon = 1, kLost = 2, kLeaving = 3 };  // the last: won, flying out

// Plays the stage: scrolls its map, sends its waves, decides the battle.
class BattleScenarioCtrl {
 public:
  using NodeDone = std::function<void(engine::Node*)>;

  explicit BattleScenarioCtrl(unsigned short mapId);
  ~BattleScenarioCtrl();
  void update();
  // Adds the map's file to the map. The modes may be null.
  static void DoLoadMap(unsigned mapId, BattleMap& map, BattleInfiniteMode* endless,
                        BattleNuclearCrisisMode* nuclear);

  // --- The result ---
  GameResult_t GetGameResult() const { return m_eResult; }
  void SetGameResult(GameResult_t result);           // settles the battle once
  void ResetGameResult() { m_eResult = kNoResult; }  // after a revive
  void NotifyKill(unsigned id);
  void SendBossKillMsg(BS_Vec2 place);

  // --- For the formation editor, which tries out a group ---
  void RefreshNewGroup();
  void RefreshNewMonster();  // all units go

  // --- The map ---
  BS_Vec2 GroundToSky(BS_Vec2 place) const;
  BS_Vec2 SkyToGround(BS_Vec2 place) const;
  float GetSceneScale() const;
  void SetScale(float scale, unsigned seconds);
  unsigned GetSpeed() const;
  unsigned GetAskedSpeed() const;
  void SetSpeed(float speed, unsigned seconds, bool force);
  float GetScrollOffset() const;
  bool ShowShadow() const;
  engine::Node* GetLayer(BattleSceneEffectLayer layer) const;
  engine::Node* GetMapLayer() const;  // the ground that scrolls; null in previews
  BattleMapContext* GetMapContext();
  unsigned char PlayEffect(BattleSceneEffectLayer layer, const std::string& name);
  void SetVisualMask(bool on, float radius, float seconds);
  void SetSceneVar(const std::string& name, int value);
  int GetSceneVar(const std::string& name) const;
  void SetGMstData(unsigned id, GMstData data);
  GMstData GetGMstData(unsigned id) const;
  std::pair<int, int> GetSummonMonsterByIndex(unsigned index) const;  // monster, or -1, and level

  // --- Rush, shields, the final skill ---
  void StartRush(unsigned ms, float speed, NodeDone onStop1, NodeDone onStop2, engine::Node* node1,
                 engine::Node* node2);
  void doStopRush();
  void EstablishShield();
  void BreakShieldOfAttacker();
  void BreakShieldOfDefender();
  void EnterFinalStatus(bool on);
  void MaskOnSkill(unsigned ms);

  int getRushCount() const;  // frames; -1: none
  void setRushCount(int count);
  unsigned short getRushGroup() const { return m_nRushGroup; }
  void setRushGroup(unsigned short group) { m_nRushGroup = group; }
  bool getCanUseSkill() const { return m_bCanUseSkill; }
  void setCanUseSkill(bool on) { m_bCanUseSkill = on; }
  unsigned char getCanBeControl() const { return m_nCanBeControl; }
  void setCanBeControl(unsigned char on) { m_nCanBeControl = on; }
  unsigned getRushSkillID() const { return m_nRushSkillId; }
  void setRushSkillID(unsigned id) { m_nRushSkillId = id; }

  // Null in previews.
  BattleInfiniteMode* GetInfiniteMode() const { return m_poInfinite.get(); }
  BattleNuclearCrisisMode* GetNuclearMode() const { return m_poNuclear.get(); }
  BattleHardPlus* GetHardPlus() const { return m_poHardPlus.get(); }

 private:
  struct Host;
  bool EnterHero();  // true in the first frame
  void StartVictory();
  void StepVictory();
  void LeaveStage();
  void OfferRevive();
  void ShowFinalModel();

  GameResult_t m_eResult = kNoResult;
  bool m_bHeroEntered = false;
  std::unique_ptr<StageHost> m_poHost;
  std::unique_ptr<Stage> m_poStage;
  std::unique_ptr<StageField> m_poField;  // null in previews
  bool m_bPlays = false;                  // there is a map that can be played
  bool m_bRefused = false;                // there is none: the battle only leads home
  std::map<unsigned, GMstData> m_mapGMst;

  engine::RefPtr<Spiner> m_poVictory;
  int m_nPassFrames = 0, m_nLeaveFrames = 0;
  std::unique_ptr<ArenaShields> m_poShields;
  NodeDone m_fnRushStop[2];
  engine::RefPtr<engine::Node> m_poRushNode[2];
  unsigned short m_nRushGroup = 0;
  bool m_bCanUseSkill = true;
  unsigned char m_nCanBeControl = 0;
  unsigned m_nRushSkillId = 0;

  std::unique_ptr<BattleInfiniteMode> m_poInfinite;
  std::unique_ptr<BattleNuclearCrisisMode> m_poNuclear;
  std::unique_ptr<BattleHardPlus> m_poHardPlus;
};
