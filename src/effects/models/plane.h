/*
 * Declares the plane and the pet that flies with it. The plane owns the pet, its markers and the
 * movers through counted pointers, and passes action codes on to the pet. Movement is spread over
 * steps: DoSetPosition() sets a goal and update() works towards it.
 */
#pragma once
#include "effects/models/base_model.h"
#include "effects/primitives/position_changer.h"

namespace Eff {

// Two mirrored wings beside a plane.
class PetNode : public BonesNode {
 public:
  static engine::RefPtr<PetNode> createPet(const std::string& name);
  bool initPet(const std::string& name);
  // The pet has no death of its own; the plane hides it in its OnDead().
  void OnDead(std::function<void()>) override {}
  void PlayAction(uint8_t code) override;
  engine::Armature* GetLeftWing() const { return m_pLeft; }
  engine::Armature* GetRightWing() const { return m_pRight; }

 private:
  engine::RefPtr<engine::Armature> m_pLeft, m_pRight;
};

class PlaneNode : public BonesNode {
 public:
  static engine::RefPtr<PlaneNode> createPlaneWithArmature(const std::string& model, const std::string& pet);
  // The aura of an element. Without the explicit flag it is the leader's.
  static void createYuanLiArmature(engine::Node* model, bool isExplicit, bool enabled, uint8_t level);
  virtual bool init(const std::string& model, const std::string& pet);
  virtual void ToLeft();
  virtual void ToRight();
  virtual void ToCenter() {}
  virtual engine::Vec2 GetHitBonePos();
  void PlayEatEff();
  void DoSetPosition(engine::Vec2 target);  // every step
  void DoSetPositionWithPet(engine::Vec2 target);
  PetNode* GetPet() const { return m_pPet; }
  engine::Node* GetFire() const;  // of its engine; null without one

  engine::Size getContentSize() const override;
  void update(float dt) override;
  void OnDead(std::function<void()> callback) override;
  void RED() override;
  void UNRED() override;
  void PlayAction(uint8_t code) override;
  bool GetRealBindPosition(std::string bone, engine::Vec2& world) override;

 private:
  void addMarkers();
  // Taken from the last step in update(); until the first one, 60 is assumed.
  float m_fFrameRate = 60;
  // Set and cleared by PlayAction(). While it is on, the pet doesn't trail.
  bool m_bRage = false;
  engine::RefPtr<PetNode> m_pPet;
  engine::RefPtr<engine::Armature> m_pFire, m_pHitPoint;
  engine::RefPtr<engine::Node> m_pAura;
  // The pet's mover is null when there is no pet.
  engine::RefPtr<PositionChangeData> m_pPetMover, m_pPlaneMover;
};

}  // namespace Eff
