#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "battle/barrage/plus.h"
#include "battle/barrage/port.h"
#include "battle/core/attributes.h"
#include "effects/callbacks.h"
#include "engine/sprite.h"

namespace Eff {
class BaseModelNode;
class BonesNode;
}  // namespace Eff

// Turns from radians to degrees, as everything that is drawn in a battle does.
inline constexpr float kCorePi = 3.1415925f;
inline float ToDegrees(float radians) { return radians * 180 / kCorePi; }

// How many hold a battle object. The core itself is the first.
class ReferenceCnt {
 public:
  virtual ~ReferenceCnt() = default;
  int m_nReference = 1;
};

struct body_line {  // an outline
  unsigned m_nId;
  CoreObjType m_eType;
  std::vector<engine::Vec2> m_oVecPoint;
};

// What a battle knows of a thing that the bullet engine moves: life, attributes, how it is drawn.
class CoreObject : public ReferenceCnt {
 public:
  CoreObject(unsigned id, CoreObjType type, unsigned short configId);
  ~CoreObject() override;
  CoreObject(const CoreObject&) = delete;
  CoreObject& operator=(const CoreObject&) = delete;

  virtual void setDead(unsigned char dead);
  virtual void update() {}
  virtual void CreateBox() {}
  virtual void _initAttr() { m_oAttr.SetDefaults(); }
  virtual unsigned HitWithDamage(float /*damage*/, int /*box*/) { return 0; }  // what it took
  virtual void AddBlood(int blood);
  virtual void HitOnBody() {}
  virtual float GetBlood() const { return m_fBlood; }
  virtual void IncreaseBlood(float blood);
  virtual float GetLimitBlood() const { return m_fLimitBlood; }
  virtual void SetFakeDead(unsigned char dead) { m_bFakeDead = dead != 0; }
  virtual void SetModel(engine::Node* model) { m_poModel = model; }

  engine::Node* GetModel() const { return m_poModel; }
  Eff::BaseModelNode* GetBaseModel() const;  // null when the model is of another kind
  Eff::BonesNode* GetBonesModel() const;
  bool getDead() const { return !m_poBarrage || m_poBarrage->m_bDead; }
  bool GetFakeDead();  // dying or gone; once true it stays so
  void StopMove();
  bool AppendBodyLines(std::vector<body_line>& out) const;
  BarrageObjPlus* GetUnit() const;  // null for bullets
  engine::Size GetModelSize() const;
  BS_Vec2 GetSkyPosition() const;  // of a unit on the ground, too
  void Link(BarrageObj* barrage);  // both ways; a unit's object then waits to be let go of
  void TakeModelAway();            // off its parent, and forgotten
  void Unlink();                   // the bullet engine may delete its object now

  CoreAttributes m_oAttr;
  unsigned short m_nLevel = 0;  // as the damage rules read it
  unsigned char m_nElement = 0;
  bool m_bSpecial = false;
  unsigned m_nLastHitEffect = 0;  // ms
  const unsigned m_nId;
  const CoreObjType m_eType;
  const unsigned short m_nConfigId;  // monster, bullet or pick-up
  float m_fBlood = 0, m_fLimitBlood = 0;
  float m_fModelScale = 1;
  BarrageObj* m_poBarrage = nullptr;
  bool m_bFakeDead = false;
  bool m_bKillHandled = false;  // its drops and the kill

 protected:
  engine::RefPtr<engine::Node> m_poModel;
};

struct MonsterDropItem {
  unsigned short m_nScript, m_nPickup;
  unsigned char m_nValue;  // of coins their kind
};

struct BuffEntityNode {
  unsigned m_nInstance;
  unsigned short m_nBuff;
  unsigned char m_nLevel, m_nKind;
  bool m_bReplaced;
};

// A plane or a monster: with effects, buffs and a shadow.
class CoreEntity : public CoreObject {
 public:
  CoreEntity(unsigned id, CoreObjType type, unsigned short configId, unsigned short level);
  ~CoreEntity() override;
  void setDead(unsigned char dead) override;
  void SetFakeDead(unsigned char dead) override;

  // Effects by their numbers. The answered index stops one; -1: none plays.
  virtual void SkillFire(const std::string& bind, unsigned effId, unsigned, const EffNodeCallback& done);
  virtual void SkillKeep(const std::string& bind, unsigned effId, unsigned ms);
  virtual unsigned SkillPath(const std::string& bind, unsigned effId, unsigned ms);
  virtual unsigned BuffEffect(unsigned effId, unsigned ms);
  virtual void StopEffectByIndex(unsigned index);

  virtual void EnableInvincible(bool on) { m_bInvincible = on; }
  virtual bool getInvincible() const { return m_bInvincible; }
  virtual void setInvincible(bool on) { m_bInvincible = on; }
  void IncInvincibleCnt();  // each source of invincibility counts
  void DecInvincibleCnt();

  bool AddBuffToMyself(unsigned short buff, unsigned char level, unsigned instance);  // false: refused
  void KillBuff(unsigned instance);
  bool IsBuffReplaced(unsigned instance) const;

  engine::Vec2 GetScreenPosition() const;
  void RefreshBloodLimit();
  double BloodLimit() const;  // by the attributes, before it is cut to a whole number
  void SetShadow(engine::RefPtr<engine::Sprite> shadow);
  void SetShadowPosition(engine::Vec2 place);
  void RemoveShadow();
  engine::Sprite* GetShadow() const { return m_poShadow; }

  // Effects of skill scripts that skills may fire from.
  bool AppendBind(const BarrageScript* script, const std::string& name, unsigned effect);  // false: taken
  bool DelBind(const BarrageScript* script, const std::string& name);  // false: the script never had one
  void DelBinds(const BarrageScript* script);
  const unsigned* FindBind(const BarrageScript* script, const std::string& name) const;

  unsigned short m_nEntityLevel;
  bool m_bAir = false;
  unsigned m_nPathSkill = 0, m_nPathSkillLevel = 0;  // of the next SkillPath
  std::vector<MonsterDropItem> m_oVecDrop;
  std::vector<BuffEntityNode> m_oVecBuff;  // oldest first
  int m_nShieldBuffs = 0;                  // live ones of kind 5: hits look different

 protected:
  void TellDeath();  // to the buffs, and ends the bullets of whoever is strong enough

 private:
  std::map<const BarrageScript*, std::map<std::string, unsigned>> m_mapBind;
  engine::RefPtr<engine::Sprite> m_poShadow;
  float m_fShadowScale = 1;
  bool m_bInvincible = false;
  int m_nInvincible = 0;
};
