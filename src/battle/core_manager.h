#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "battle/barrage/port.h"
#include "engine/circle_world.h"
#include "engine/ref.h"
#include "net/records/item.h"

class BarrageObjHero;
class BattleArenaMode;
class BattleBuffCtrl;
class BattleCollision;
class BattleCoreServo;
class BattleEffMgr;
class BattleMonsterCtrl;
class BattleNetCtrl;
class BattleScenarioCtrl;
class BattleSkillCtrl;
class BattleStory;
class CoreBullet;
class CoreEntity;
class CoreHero;
class SceneBase;
struct body_line;
struct SkillRESMsg;
struct STC_MOUNT_INFO;
struct tagSTblBattleAttrValue;
enum BulletModel : int;

struct LazerCollisionResult {
  unsigned m_nId = 0;
  int m_nKind = kNoCore;  // of what the beam met
  engine::Vec2 m_oPoint;
  unsigned short m_nLength = 0;  // up to there, or the whole
};

// Runs the battle, from the start to the end of one: owns its controllers and entities and steps them in a
// fixed order. Also runs the battles in windows that only show a plane.
class CoreManager {
 public:
  using Objects = std::map<unsigned, CoreObject*>;  // by id

  // The plane of a battle that is only looked at.
  struct OutSideData {
    int m_nPlane = 0, m_nSkin = 0, m_nMystery = 0;
    Word m_nWeaponLevel = 0;
    bool m_bShowFinal = false;  // the final skill at once
    bool m_bPlaneOnly = false;  // neither mystery nor mounts
    engine::Vec2 m_oFirst, m_oSecond;
    unsigned m_nFlightMs = 0;  // from the one to the other
    bool m_bUseItems = false;  // the mounts are those of the list
    std::vector<tagGMDT_ITEM> m_oVecItems;
  };

  static CoreManager* GetInstance();
  void StartBattle(SceneBase* scene, engine::Node* gameNode, bool real);
  void update(float dt);
  void QuitBattle();   // also when none runs
  void PauseBattle();  // when the game goes to the background

  bool IsRunning() const { return m_bRunning; }
  bool IsReal() const { return m_bReal; }
  float GetScale() const { return m_fScale; }  // from the field's height to the screen's
  SceneBase* GetScene() const { return m_poScene.get(); }
  engine::Node* GetGameNode() const { return m_poGameNode; }
  engine::Vec2 Drawn(BS_Vec2 place) const { return {place.x, place.y * m_fScale}; }
  engine::Vec2 DrawnSky(const BarrageObjPlus& unit) const;  // where the model of a unit in the air stands
  engine::Node* FieldOf(const CoreObject* object) const;    // the layer whose places are its field's

  // --- Controllers: there while a battle runs. Inside one, callers needn't ask for null, but for the arena
  // mode, which only a duel has. ---
  BattleSkillCtrl* ActiveSkill() const { return m_poSkill.get(); }
  BattleBuffCtrl* GetBuff() const { return m_poBuff.get(); }
  BattleCollision* GetCollision() const { return m_poCollision.get(); }
  BattleCoreServo* GetServo() const { return m_poServo.get(); }
  BattleArenaMode* GetArena() const { return m_poArena.get(); }
  BattleNetCtrl* GetNet() const { return m_poNet.get(); }
  BattleScenarioCtrl* GetScenario() const { return m_poScenario.get(); }
  BattleEffMgr* GetEffMgr() const { return m_poEffMgr.get(); }
  int GetGameResult() const;  // 0: none yet

  // --- Entities, by the ids of their bullet-engine objects (mirror.cpp) ---
  CoreHero* GetHero() const { return m_poHero; }        // null before it enters and once it is gone for good
  engine::Vec2 GetHeroPoint() const;                    // where it can be hit, on the game node
  engine::Vec2 GetHitBone() const;                      // from its model
  CoreObject* FindObject(unsigned id) const;            // null: none
  int FindObject(unsigned id, CoreObject*& out) const;  // where it stands: the opponent as an enemy
  void HoldObject(unsigned id);      // whoever keeps an id over frames and needs its entity
  void DoPutEnemyNode(unsigned id);  // gives that back
  unsigned CoreIDFromSkillID(unsigned skillDynamicId) const;  // who gets the credit
  unsigned FindSkillsOwner(unsigned skillDynamicId) const;
  unsigned PushEnemy(BS_Vec2 pos, unsigned scroll, unsigned short monsterId, unsigned short level,
                     LayerType layer, unsigned script, int zorder);
  unsigned PushEnemy(BS_Vec2 pos, unsigned short monsterId, unsigned short level, LayerType layer,
                     unsigned script, int zorder) {
    return PushEnemy(pos, 0, monsterId, level, layer, script, zorder);
  }
  void AddHero(unsigned script, BS_Vec2 pos, unsigned short value);
  void ClearHeroPointer();  // ends the hero's bullets; the pointer stays
  bool IsNoMonster() const;
  engine::RefPtr<engine::Node> DoCreateModel(const std::string& file, bool bullet, bool heroes,
                                             BulletModel* kind);
  static std::string GetShadowFile(const std::string& model);
  void DoAttributeApply(CoreObject* object, const std::vector<tagSTblBattleAttrValue>& values, bool remove,
                        bool refreshLife = true);
  Objects m_mapEnemy, m_mapMarkedBullet, m_mapEnemyBullet, m_mapHeroBullet, m_mapSpecial;
  engine::CircleWorld m_oBodies;

  // --- The player's hand (control.cpp) ---
  bool TouchBegin(engine::Vec2 point, float force);
  void TouchMoved(engine::Vec2 point, float force);
  void TouchEnd(engine::Vec2 point, float force);
  void CheckForceToManualSkill(float force);
  void controlHero(engine::Vec2 delta);
  bool IsTouching() const { return m_bTouching; }

  // --- Skills (skills.cpp). Slots: see CoreHero ---
  void UseSkill(unsigned ownerId, unsigned char slot, float value);
  void ManualSkill();
  void FinalSkill();
  void ThunderSkill();
  void RollBackFinalState();
  void MP_Increase(unsigned short amount);
  void HP_Increas();
  bool GetCanUseSkill() const { return m_bCanUseSkill; }
  bool MayUseSkills() const;  // nor is it the battle's first second
  void SetCanUseSkill(unsigned char on, bool force);
  void TriggerSkillScript(unsigned script);
  void StartRush(unsigned ms, float speed, unsigned short group);
  bool CheckInRush() const;
  void StartCountingDown(unsigned ms);
  void StartThunderCountingDown(unsigned ms);
  void SendRESMsg(const SkillRESMsg& message);
  void DeliverMessage(const EffMgr_MsgHead& message);

  // --- Where skills start and lasers end (bind_points.cpp) ---
  bool GetRealBindPosition(BarrageObj* script, CoreObject* object, const std::string& bind, BS_Vec2& out);
  LazerCollisionResult LazerCollisionPoint(BarrageObj* script, CoreObject* shooter, const std::string& bind,
                                           unsigned short, int length);
  LazerCollisionResult RazerCollisionPoint(BarrageObj* script, CoreObject* shooter, const std::string& bind,
                                           unsigned short width, bool down);

  // --- Drops, pets, stories, the scene (services.cpp) ---
  void DoPrepareDropItems(CoreEntity* enemy);
  void _doDropBattleItems(CoreObject* enemy);
  int TakeBurstCoin() { return m_nCoinDrops != 0 ? m_nBurstCoins++ : -1; }  // -1: of no boss
  void _doPopCoins(CoreObject* at);
  void _doPopWeaponUp(CoreObject* at, bool rage);
  void _doPopMPInc(CoreObject* at);
  void _doPopCure(CoreObject* at);
  void _doPopProtective(CoreObject* at);
  void _doPopGhost(CoreObject* at);
  void PopGhostWhenBaoji(CoreObject* at) { _doPopGhost(at); }
  void PumpToolsOnHeroDie();
  void DropTreasureBox(BS_Vec2 pos, unsigned char value);
  void SummonPet();
  void SummonPet(const STC_MOUNT_INFO* mount);
  void SummonLittlePet(unsigned short member, float damageFactor);
  void StoryBegin(unsigned short story, std::function<void(BattleStory*)> done);
  void StoryEnd(unsigned short story);
  bool IsStoryRunning() const { return m_poStory != nullptr; }
  void ShakeTheScreen(int amplitude);
  static std::string GetStageMusic();  // empty: the stage names none
  void DoRollbackMusic();
  unsigned short GetLevelMonsterLv();

  // --- Too strong a stage ---
  bool CalcSuppressedCor(unsigned required, unsigned char kind, unsigned char index);  // true: too strong
  float m_fSuppress = 1, m_fSuppress2 = 1;  // divides the hero's damage; multiplies what it takes
  float m_fCombatRatio = 1;                 // the player's strength over the stage's, from 1

  void SetYuanLiConfig(bool isExplicit, bool enabled, unsigned char element);
  void EnableFinalSkillIcon(bool on);
  void EnableSkillIcon(bool on);
  void EnableThunderIcon(bool on);

  OutSideData m_oOutSide;
  engine::Node* m_poArenaLayer = nullptr;  // turned about: the opponent's bullets and effects
  bool m_bArenaStarted = false;
  bool m_bPaused = false;
  bool m_bHeroPresent = false;
  bool m_bFinalState = false;  // the final skill runs
  struct Pet {
    bool m_bSummoned = false;
    unsigned short m_nSkill = 0;
    float m_fDamageFactor = 1;
  };
  Pet m_oPet, m_oLittlePet;
  unsigned m_nHitEffectTime[5] = {};  // by weapon type: when a bullet last showed a hit

 private:
  struct Countdown {
    bool m_bOn = false;
    int m_nLeft = 0;  // ms
  };
  CoreManager();
  ~CoreManager();
  void Reset();
  unsigned short PrepareStage();
  void ResetEnergy();
  void ShowEnergy();
  void StepControllers(float dt);
  void CollisionBegin(unsigned idA, unsigned idB);
  void DeleteDiscarded();
  void selfUpdate();
  void StepManualCountdown();
  void StepFinalSkill();
  void StepSkillLock();
  void WatchLoad(float dt);
  void DeleteEntities();
  void DeleteControllers();
  void LockSkills(bool usable);  // at once, with the lock and the hero's fire

  void updateBarrage();
  void updateBarragePlus();
  void updateBarrageHero();
  void newBarrage(BarrageObj* bullet);
  void AddBulletBody(const CoreBullet& bullet);
  void TestNearHero(Objects& bullets);
  void adjustBarrage(CoreBullet* bullet, engine::Vec2 hero);
  void newBarragePlus(BarrageObjPlus* unit);
  void adjustBarragePlus(BarrageObjPlus* unit, CoreObject* object);
  void TakeOff(BarrageObjPlus* unit, CoreObject* object);
  void newBarrageHero(BarrageObjHero* barrage);
  void ShowHero(BarrageObjHero* barrage);
  void adjustBarrageHero(BarrageObjHero* barrage);
  void HandleKill(CoreObject* enemy);
  void HandleUnitDeath(BarrageObjPlus* unit);
  void EndWithoutEntity(BarrageObjPlus* unit);
  void RemoveBullet(unsigned id);
  void Discard(CoreObject* object);  // lives until the frame's end

  void UseHeroSkill(unsigned char slot, float value);
  void UseMonsterSkill(const CoreObject& monster, unsigned char slot, float value);
  void UseSideWeapon(unsigned char slot, float value);
  BS_Vec2 FromWorld(const CoreObject* object, engine::Vec2 world) const;
  std::vector<body_line> OutlinesAgainst(const CoreObject* shooter) const;

  bool m_bRunning = false, m_bReal = false;
  bool m_bInFrame = false, m_bQuitWanted = false;
  engine::Weak<SceneBase> m_poScene;
  engine::RefPtr<engine::Node> m_poGameNode;
  float m_fScale = 1;
  std::unique_ptr<BattleSkillCtrl> m_poSkill;
  std::unique_ptr<BattleBuffCtrl> m_poBuff;
  std::unique_ptr<BattleCollision> m_poCollision;
  std::unique_ptr<BattleCoreServo> m_poServo;
  std::unique_ptr<BattleArenaMode> m_poArena;
  std::unique_ptr<BattleNetCtrl> m_poNet;
  std::unique_ptr<BattleScenarioCtrl> m_poScenario;
  std::unique_ptr<BattleEffMgr> m_poEffMgr;
  std::unique_ptr<BattleStory> m_poStory, m_poEndedStory;
  bool m_bStoryShield = false;  // the hero is out of harm's way
  CoreHero* m_poHero = nullptr;
  std::vector<CoreObject*> m_oVecDiscarded;
  std::vector<BarrageObj*> m_oVecTaken;
  int m_nEnergy = 0;  // of the final skill, 10000: full
  bool m_bEnergyBlinks = false;
  bool m_bCanUseSkill = true;
  int m_nLockFrames = 0, m_nInvincibleFrames = 0;
  Countdown m_oManual, m_oThunder;
  bool m_bTouching = false;
  engine::Vec2 m_oLastTouch;
  bool m_bShaking = false;
  struct {
    bool m_bExplicit = false, m_bEnabled = false;
    unsigned char m_nElement = 0;
  } m_oYuanLi;
  unsigned short m_nLevelMonsterLv = 0;
  int m_nCoinDrops = 0;  // of the boss that is just dying
  int m_nBurstCoins = 0;
  float m_fLoadTime = 0;
};
