#pragma once
#include "engine/action.h"
#include "engine/node.h"
#include "engine/particles.h"
#include "engine/skeleton.h"

class FixedPointNode : public engine::Node {
 protected:
  engine::Vec2 m_point;
  engine::Size m_size;
};

// The burst of a hit. It goes when its armature and its particles have ended.
class HurtNode : public FixedPointNode {
 public:
  bool init(engine::Vec2 position, engine::Size size, int type);
  void onHurt();

 private:
  template <class Piece>
  void end(engine::RefPtr<Piece>& piece);
  engine::RefPtr<engine::Armature> m_pArmature;
  engine::RefPtr<engine::Particles> m_pParticle;
};

// Puts a hit onto the layer that it runs on.
class FireHurt : public engine::Timed {
 public:
  static engine::RefPtr<FireHurt> create(engine::Vec2 position, engine::Size size, int type);
  FireHurt(engine::Vec2 position, engine::Size size, int type);
  engine::RefPtr<FireHurt> copy() const { return create({}, {}, 0); }  // without its values
  engine::RefPtr<FireHurt> reverse() const { return create(m_position, m_size, m_nType); }
  void start(engine::Node* layer) override;
  void update(float) override {}

 private:
  engine::Vec2 m_position;
  engine::Size m_size;
  int m_nType;
  bool m_bStarted = false;
};
