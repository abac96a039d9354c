#pragma once
#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "battle/barrage/types.h"
#include "battle/barrage/vec2.h"
#include "engine/geometry.h"
#include "engine/node.h"
struct PatternStart;

// What the bullet engine asks of the battle around it. The defaults answer for a battle without a core:
// nobody owns anything, nothing is drawn, the map stands still. The battle core fills the ports in at its
// start.

struct DrawnBullet {  // what a bullet's node shows
  engine::Vec2 m_oPosition;
  float m_fRotation, m_fScaleX, m_fScaleY;  // degrees; scales without the body's own
  int m_nOpacity;
  bool m_bTurnParticles;
  float m_fParticleRotation;
};

struct EffMgr_MsgHead {
  engine::Vec2 m_oPos;
  int m_nLayer = 1;  // 1: the sky layer
  unsigned short m_nEffID = 0;
  int m_nKind = 1;
  float m_fRotation = 0;
  int m_nZOrder = 0;
  float m_fScale = 1;
};

struct MissileAlert {
  engine::Vec2 m_oPosition;
  float m_fRotation = 0, m_fSeconds = 0;
};

struct ParticleShow {
  std::string m_strPlist;
  engine::Vec2 m_oOffset;
  float m_fDelay = 0, m_fLife = 0;  // seconds; without a life it stays
  int m_nZorder = 0;
  float m_fScale = 1, m_fRotation = 0;
};

struct USESKILLData {
  int nAction = 0;           // a monster's action, from 1; 0: none
  float fParam = 0;          // for the skill's patterns
  unsigned char bySlot = 0;  // the hero's skill slot; 0: none
};

enum CoreObjType : int {
  kNoCore = -1,
  kCoreHero = 0,
  kCoreEnemy = 1,
  kCoreHeroBullet = 3,
  kCoreEnemyBullet = 4,
  kCorePickup = 5,
  kCoreOpponent = 7  // in an arena; an enemy like others for whoever looks it up
};

struct BattlePort {
  virtual ~BattlePort() = default;

  // drawn bullets; a core that draws takes the manager's lists of new and died bullets before each step
  virtual bool DrawsBullets() { return false; }
  virtual void Draw(CoreObject*, const DrawnBullet&) {}
  virtual float GetHeightFactor() { return 1; }
  virtual void NotePatternStart(int, const PatternStart&) {}  // for recorders
  virtual engine::Size GetWindowSize() { return {640, 1136}; }
  virtual void DeliverMessage(const EffMgr_MsgHead&) {}

  // entities, by core id, which is the id of their bullet-engine object
  virtual CoreObject* FindObject(unsigned /*id*/) { return nullptr; }
  virtual BarrageObj* GetBarrageObj(CoreObject*) { return nullptr; }
  virtual unsigned GetCoreID(CoreObject*) { return 0; }
  virtual int GetCoreType(CoreObject*) { return kNoCore; }
  virtual bool IsDead(CoreObject*) { return false; }
  virtual bool IsFakeDead(CoreObject*) { return false; }
  virtual std::pair<float, float> GetBlood(CoreObject*) { return {0, 0}; }  // current and maximum
  virtual bool GetScreenPosition(CoreObject*, engine::Vec2&) { return false; }
  virtual void HoldObject(unsigned /*id*/) {}
  virtual void DoPutEnemyNode(unsigned /*id*/) {}  // gives back what HoldObject took
  virtual int PushEnemy(BS_Vec2 /*pos*/, unsigned /*scroll*/, unsigned short /*monster*/,
                        unsigned short /*level*/, LayerType, unsigned /*script*/, int /*zorder*/) {
    return 0;
  }

  // skills and buffs
  virtual void ClearActiveSkills() {}
  virtual void AddActiveSkill(unsigned short /*skill*/) {}
  virtual unsigned FindSkillsOwner(unsigned /*skill*/) { return 0; }
  virtual unsigned CoreIDFromSkillID(unsigned /*skill*/) { return 0; }
  virtual bool FindSkillBind(BarrageObj*, unsigned /*skill*/, const std::string& /*bind*/, BS_Vec2&) {
    return false;
  }
  virtual bool FindBodyBind(BarrageObj*, CoreObject*, const std::string& /*bind*/, BS_Vec2&) { return false; }
  virtual void UseSkill(unsigned /*owner*/, unsigned char /*slot*/, float /*value*/) {}
  virtual unsigned DoUseSkill(BarrageObj*, unsigned, int, unsigned short, unsigned short,
                              const std::vector<std::string>&, const USESKILLData&, unsigned) {
    return 0;
  }
  virtual void DoTriggerBuff(unsigned /*holder*/, unsigned /*buff*/, unsigned char /*level*/) {}
  virtual int GetSkillCount(unsigned short /*monster*/, unsigned char /*level*/) { return 0; }
  virtual float GetSkillRate(unsigned short /*monster*/, unsigned char /*level*/, int /*skill*/) { return 0; }
  virtual bool GetCanUseSkill() { return true; }
  virtual void SetCanUseSkill(unsigned char /*on*/, bool /*force*/) {}

  // the running battle
  virtual float GetSuppression() { return 1; }
  virtual bool IsWar() { return false; }
  virtual bool IsArena() { return false; }  // against another player: the field is mirrored
  virtual bool IsElite() { return false; }
  virtual bool IsInfinite() { return false; }
  virtual bool IsMysteryWar() { return false; }
  virtual unsigned short GetInfiniteTreasureBox() { return 0; }
  virtual void SetInfiniteTreasureBox(unsigned short /*count*/) {}
  virtual int GetEndlessBoxKind() { return -1; }  // the tier of the player's endless rank
  virtual void DropTreasureBox(BS_Vec2 /*pos*/, unsigned char /*kind*/) {}
  virtual int TakeBurstCoin() { return -1; }  // counts the coins that dying bosses drop; -1: another coin
  virtual void Collect(CoreObject*) {}        // as if the hero had touched it
  virtual void ShakeTheScreen(int /*amplitude*/) {}
  virtual void ShowBossBlood(bool /*show*/) {}

  virtual void PlaySound(const std::string& /*path*/) {}
  virtual void ShowMissileAlert(const MissileAlert&) {}  // armature "yujingquan", PlaceMissileAlert
  virtual void LoadArmature(const std::string& /*picture*/, const std::string& /*sheet*/,
                            const std::string& /*bones*/) {}
  virtual void LoadSkeleton(const std::string& /*data*/, const std::string& /*sheet*/) {}

  // the hero
  virtual CoreObject* GetHero() { return nullptr; }
  virtual bool CheckInRush() { return false; }
  virtual bool HeroIsInCrazy() { return false; }
  virtual bool IsHeroControlled() { return false; }
  virtual std::vector<engine::Vec2> TakeHeroDrags() { return {}; }  // since the last frame; empties the queue
  virtual void SetHeroCanBeHit(bool /*on*/) {}
  virtual void SetHeroCanBeControlled(bool /*on*/) {}
  virtual void SetEnableTail(bool /*on*/) {}
  virtual bool ShowsHeroActions() { return false; }

  // the world boss
  virtual unsigned long long GetFullBossDamage() { return 0; }  // in this fight
  virtual void SetFullBossLeftTime(int /*seconds*/) {}
  virtual void StrikeHeroDown() {}  // HitWithDamage(1, 999), if the hero lives

  // the designers' skill editor; closed in play
  virtual bool IsSkillEditorOpen() { return false; }
  virtual float GetEditorBulletScale(unsigned /*skill*/) { return 1; }
  virtual bool GetArgValueByName(const std::string& /*name*/, float&) { return false; }

  virtual int64_t GetServerTime() { return 0; }

  // effect nodes
  using EffDone = std::function<void(engine::Node*)>;
  virtual engine::RefPtr<engine::Node> CreateEffNodeByID(unsigned /*id*/, EffDone) { return nullptr; }
  virtual void StopEffNodeByID(engine::Node*, unsigned /*id*/, EffDone, bool /*remove*/) {}
  virtual void DoPlayCustomerizedEff(engine::Node*, unsigned short /*id*/, engine::Vec2 /*place*/,
                                     int /*extra*/) {}
  virtual engine::Node* GetEffectLayer(bool /*opponent*/) { return nullptr; }  // true: the opponent's side
  virtual bool AppendBind(unsigned /*id*/, BarrageScript*, const std::string& /*name*/, unsigned /*effect*/) {
    return false;
  }
  virtual bool DelBind(unsigned /*id*/, BarrageScript*, const std::string& /*name*/) { return false; }
  virtual void DelBinds(unsigned /*id*/, BarrageScript*) {}
};

// The map and its variables.
struct ScenePort {
  virtual ~ScenePort() = default;
  virtual BS_Vec2 GroundToSky(BS_Vec2 pos) { return pos; }
  virtual BS_Vec2 SkyToGround(BS_Vec2 pos) { return pos; }
  virtual void PlayEffect(BattleSceneEffectLayer, const std::string& /*name*/) {}
  virtual void SetSpeed(float /*speed*/, unsigned /*seconds*/, bool /*force*/) {}
  virtual unsigned GetSpeed() { return 0; }
  virtual unsigned GetAskedSpeed() { return 0; }  // comes back after a rush
  virtual void SetScale(float /*scale*/, unsigned /*seconds*/) {}
  virtual float GetScale() { return 1; }
  virtual int GetSceneVar(const std::string& /*name*/) { return 0; }
  virtual void SetSceneVar(const std::string& /*name*/, int /*value*/) {}
  virtual void SetGMstData(unsigned /*id*/, const GMstData&) {}
  virtual GMstData GetGMstData(unsigned /*id*/) { return {}; }
  virtual std::pair<int, int> GetSummonMonsterByIndex(unsigned /*index*/) { return {-1, 0}; }
  virtual float GetScrollOffset() { return 0; }
  virtual void SetVisualMask(bool /*on*/, float /*a*/, float /*b*/) {}
  virtual void SetCanBeControl(unsigned char /*on*/) {}
  virtual int GetRushCount() { return 0; }
  virtual engine::Node* GetEffectNode() { return nullptr; }
};

// The drawn body of an entity: animations, bones, hit boxes. Angles in radians.
struct BodyPort {
  virtual ~BodyPort() = default;
  virtual bool QueryAnimationExist(CoreObject*, const std::string& /*name*/) { return false; }
  virtual void PlayAction(CoreObject*, const std::string& /*names*/, const std::string& /*next*/) {}
  virtual void PlayAction(CoreObject*, int /*index*/, int /*next*/) {}
  virtual void PlayActionCustom(CoreObject*, const std::string& /*names*/, unsigned short /*count*/,
                                const std::string& /*next*/) {}
  virtual float GetBoneRotation(CoreObject*, const std::string& /*bone*/) { return 0; }
  virtual void RotateBone(CoreObject*, const std::string& /*bone*/, float /*angle*/) {}
  virtual void ShowParticles(CoreObject*, const ParticleShow&) {}  // by ShowParticlesOn
  virtual unsigned PlayEffOnBone(CoreObject*, unsigned /*effId*/, const std::string& /*bone*/) { return 0; }
  virtual void StopBoneEff(CoreObject*, unsigned /*handle*/) {}
  virtual unsigned PlayEffOnPos(CoreObject*, unsigned /*effId*/, engine::Vec2 /*place*/) { return 0; }
  virtual void StopPosEff(CoreObject*, unsigned /*handle*/) {}
  virtual void StopAlert(CoreObject*) {}
  virtual void ShowPopMessage(CoreObject*, const std::string& /*text*/, engine::Vec2 /*place*/,
                              float /*seconds*/) {}
  virtual void BossFight(CoreObject*) {}
  virtual void BossNormal(CoreObject*) {}

  virtual void OpenAllBoxOfForm(CoreObject*, unsigned char /*form*/) {}
  virtual void CloseAllBox(CoreObject*) {}
  virtual void OpenBoxById(CoreObject*, unsigned char /*id*/) {}
  virtual void CloseBoxById(CoreObject*, unsigned char /*id*/) {}
  virtual int GetTotalBoxCount(CoreObject*) { return 0; }
  virtual int GetActiveBoxCount(CoreObject*) { return -1; }  // -1: not an enemy
  virtual void SetBoxInfo(CoreObject*, const std::vector<std::vector<int>>&) {}
  virtual void SetBoxDamageInfo(CoreObject*, unsigned char /*form*/, unsigned char /*box*/,
                                unsigned /*value*/) {}
  virtual void SetBloodCount(CoreObject*, unsigned char /*count*/) {}  // only bosses have bars
  virtual unsigned char GetCurrentForm(CoreObject*) { return 0; }
};

struct BarragePorts {
  BattlePort* m_poBattle;
  ScenePort* m_poScene;
  BodyPort* m_poBody;
};
extern BarragePorts g_oBarragePorts;
void SetBarragePorts(BattlePort* battle, ScenePort* scene, BodyPort* body);  // null: the defaults
inline BattlePort& Battle() { return *g_oBarragePorts.m_poBattle; }
inline ScenePort& Scene() { return *g_oBarragePorts.m_poScene; }
inline BodyPort& Body() { return *g_oBarragePorts.m_poBody; }
