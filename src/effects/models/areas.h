/*
 * Declares timed actions for areas of a layer, and the nodes they put there. The mask and the area
 * effect do their work in start and leave update empty, while EffectAction moves its target at
 * each update. A copy or reverse is a new action, so neither the started flag nor a position taken
 * from a target is carried over.
 */
#pragma once
#include "effects/nodes/keep_nodes.h"
#include "engine/action.h"

class RangeMask : public engine::Node {
 public:
  static engine::RefPtr<RangeMask> createMask(engine::Vec2 position, engine::Size size);
};

// Masks its target's area.
class MaskEffect : public engine::Timed {
 public:
  static engine::RefPtr<MaskEffect> create(float seconds, engine::Size size);
  explicit MaskEffect(float seconds) : Timed(seconds) {}
  // The factory ignores its size, as start measures the target, so an empty one will do here.
  engine::RefPtr<MaskEffect> copy() const { return create(getDuration(), {}); }
  engine::RefPtr<MaskEffect> reverse() const { return copy(); }
  void start(engine::Node* target) override;
  void update(float) override {}

 private:
  bool m_bStarted = false;
};

namespace Eff {
// Holds one armature, chosen by initAoe: kinds 0, 1 and 2 each pick one of the Case methods.
class AOENode : public BaseEffNode {
 public:
  static engine::RefPtr<AOENode> createAoe(uint8_t kind);
  bool initAoe(uint8_t kind);
  void aoeEffectCase0() { show("TX_IceKite_Skill_ZD"); }
  void sceneEffectCase0() { show("yun"); }
  void sceneEffectCase1() { show("yun2"); }
  void Stop() override {}

 private:
  void show(const std::string& name);
  engine::RefPtr<engine::Armature> m_pArmature;
};
}  // namespace Eff

// Puts an area effect onto the layer that it runs on.
class AoeAction : public engine::Timed {
 public:
  static engine::RefPtr<AoeAction> create(engine::Vec2 position, engine::Size size, uint8_t kind);
  AoeAction(engine::Vec2 position, uint8_t kind);
  engine::RefPtr<AoeAction> copy() const { return create({}, {}, 0); }  // without its values
  // Has no backward form: it plays the same kind at the same place.
  engine::RefPtr<AoeAction> reverse() const { return create(m_position, {}, m_uKind); }
  void start(engine::Node* layer) override;
  void update(float) override {}

 private:
  engine::Vec2 m_position;
  uint8_t m_uKind;
  bool m_bStarted = false;
};

// Moves its target by an offset, on top of whatever else moves it.
class EffectAction : public engine::Timed {
 public:
  static engine::RefPtr<EffectAction> create(float seconds, engine::Vec2 offset);
  EffectAction(float seconds, engine::Vec2 offset) : Timed(seconds), m_offset(offset) {}
  engine::RefPtr<EffectAction> copy() const { return create(getDuration(), m_offset); }
  engine::RefPtr<EffectAction> reverse() const { return create(getDuration(), -m_offset); }
  void start(engine::Node* target) override;
  void update(float progress) override;

 private:
  // m_start is where the target would stand without this action, m_previous where the last update
  // put it; their difference to the real position shows foreign movement.
  engine::Vec2 m_offset, m_start, m_previous;
};

class ArmatureNode : public engine::Node {
 public:
  void PlayAnimationWithAnimationVector(const std::vector<std::string>&) {}
};
