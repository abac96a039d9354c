#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <string>

#include "effects/callbacks.h"
#include "engine/geometry.h"
#include "engine/node.h"
#include "engine/shader.h"
#include "engine/skeleton.h"

class EffContainer;
class Spiner;

namespace Eff {

constexpr uint32_t noTag = UINT32_MAX;

// The effect that the next PlayEffect plays.
struct EffParam {
  uint16_t EffID = 0;
  uint32_t Active = 0;  // 0: nothing to play
  float Duration = 0;
  engine::Rect Area;
  engine::Vec2 Point;
  float SkillValue = 0, LaserLength = 0;
  uint8_t Kind = 0;  // 4: a laser
  std::string BoneName;
};

// What shows a unit of a battle, with the effects on it. Effects go by tags, which are never used twice.
// Without a bound model everything answers neutrally.
class BaseModelNode : public engine::Node {
 public:
  BaseModelNode();
  ~BaseModelNode() override;
  virtual uint32_t PlayEffect(const std::function<void()>& unused = {});
  virtual void StopEffectByIndex(uint32_t tag);
  virtual void OnDead(std::function<void()> callback) { m_funcDead = std::move(callback); }
  virtual uint32_t AddChild(engine::Node* node) { return AddChild(node, 0); }
  virtual uint32_t AddChild(engine::Node* node, int z);
  virtual void IsDead();  // runs the death callback
  virtual bool QueryAnimationExist(const std::string& name);
  virtual void PlayAnimationWithNamesAndCount(const std::string& name, uint16_t count,
                                              const std::string& end);
  virtual void PlayAnimationWithNames(const std::string& name);
  virtual void PlayAnimationWithNames(const std::string& first, const MovementCallback& callback,
                                      const std::string& next);
  virtual void PlayAnimationWithNames(const std::string& first, const MovementCallback& callback,
                                      const std::string& next, float delay, const std::string& third,
                                      const std::string& fourth);
  virtual void PlayEffContainerAction(int action);
  virtual void PlayEffContainerAction(int action, const MovementCallback& callback, int next);
  virtual void PlayEffContainerAction(int action, const MovementCallback& callback, int next, float delay,
                                      int action2, int next2);
  virtual void RotateBone(const std::string& bone, float angle);  // radians, against its parent
  virtual float GetBoneRotation(const std::string& bone);
  virtual bool IsBoneExist(const std::string& bone);
  virtual void setBlood(float /*percent*/) {}
  virtual bool getIsHero() const { return m_bHero; }
  virtual void setIsHero(bool hero) { m_bHero = hero; }
  virtual void RED() {}  // a hit flash begins, and ends
  virtual void UNRED() {}
  virtual EffParam* GetEffParam();  // fill it in after this
  virtual void InitEffParam();      // keeps kind and bone
  virtual engine::Size GetBindModelContentSize();
  virtual engine::Vec2 GetBindModelPosition();

  void setAnchor(engine::Vec2) override {}  // the position places the origin
  bool InitBaseModelNode();
  engine::Node* GetBindModel() const { return m_pBindModel; }
  engine::Node* GetEffect(uint32_t tag) const;                   // null once it is gone
  engine::Node* GetFinalModel() const { return m_pFinalModel; }  // of the hero's ultimate state; may be null
  void CreateFinalModel(std::string name);

  // --- Nothing in the game calls these ---
  virtual void StopAllEffects() {}
  virtual void OnHit(const std::function<void()>&) {}
  virtual void OnListenEffects() {}
  virtual bool ChangeToGridNode(engine::Node* grid);
  virtual bool ChangeToMotionStreak(engine::Node*) { return true; }
  virtual float GetBindModelPositionX() { return GetBindModelPosition().x; }
  virtual float GetBindModelPositionY() { return GetBindModelPosition().y; }
  void InitModelNode(engine::Node* model) { m_pBindModel = model; }

 protected:
  struct Effect {
    engine::Weak<engine::Node> node;
    uint32_t effId = 0;
    enum { Plain, Table, Layer } kind = Plain;
  };
  uint32_t AddEffect(engine::Node* node, int z, uint32_t effId, decltype(Effect::kind) kind);
  void show(engine::Node* model);
  engine::Vec2 laserStart();
  void flash(float brightness);        // of an armature; 1: as usual
  engine::Armature* armature() const;  // null when the model is of another kind
  Spiner* spiner() const;
  engine::Display* display() const;

  bool m_bHero = false, m_bRed = false, m_bPooled = false;
  uint32_t m_uTag = 0, m_uGrid = 0;
  std::map<uint32_t, Effect> m_mapEffect;
  EffParam m_stEffParam;
  std::function<void()> m_funcDead;
  engine::RefPtr<engine::Node> m_pBindModel, m_pFinalModel;
  engine::RefPtr<EffContainer> m_pContainer;
  engine::RefPtr<engine::Material> m_pFlash;
  uint16_t m_uPlayCount = 0;
};

class BonesNode : public BaseModelNode {
 public:
  virtual void PlayAction(uint8_t code) = 0;
  virtual void OnListenActions(const MovementCallback&) {}
  virtual bool GetRealBindPosition(std::string bone, engine::Vec2& world);
  virtual uint32_t PlayEffOnBone(uint32_t effId, const std::string& bone);
  virtual void StopBoneEff(uint32_t tag) { StopEffectByIndex(tag); }
  virtual uint32_t PlayEffOnPos(uint32_t effId, engine::Vec2 point);
  virtual void StopPosEff(uint32_t tag) { StopEffectByIndex(tag); }

  bool initWithArmature(const std::string& name, bool container, bool spine, bool pooled);
  void RecycleDragonbone();  // before the model is dropped
};

}  // namespace Eff
