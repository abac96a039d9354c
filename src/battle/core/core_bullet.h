#pragma once
#include "battle/barrage/pool.h"
#include "battle/core/core_object.h"

enum BulletModel : int { kNoModel = 0, kSpriteModel, kContainerModel, kArmatureModel, kParticleModel };

// A bullet that can be seen. Its life points are the bullet engine's.
class CoreBullet : public CoreObject, public Pooled<CoreBullet, 2000> {
 public:
  CoreBullet(unsigned id, CoreObjType type, unsigned short bulletId, unsigned skillDynamicId);
  void _initAttr() override;
  unsigned HitWithDamage(float damage, int) override;
  void HitOnBody() override;
  virtual void _sendHitEffMsg();
  virtual void createBox(unsigned, BarrageObj*) {}
  bool CheckPtInBox(engine::Vec2 world, float scale) const;

  engine::Vec2 GetMiddle() const;   // in the model's coordinates
  engine::Size GetBoxSize() const;  // without any scale

  bool m_bByContact = false;  // meets the hero by its circle, not by the near-hero test
  float m_fDamageFactor = 0;
  unsigned m_nSkillDynamicId;
  BulletModel m_eModel = kNoModel;

 private:
  bool IsHitEffectDue();
  engine::Vec2 TipOffset() const;
  engine::Size m_oBoxSize;
};
