/*
 * Declares three kinds of opponent nodes, one drawn from a picture and two built on the bone model
 * base. The picture node and the boss each own a blood node, held by a counted pointer and null
 * until it is set. Callers get a node from its static create function, which hands back a counted
 * reference.
 */
#pragma once
#include "effects/models/base_model.h"
#include "effects/models/blood.h"

namespace Eff {

// A plain picture with a life bar.
class EnemyNode : public BaseModelNode {
 public:
  static engine::RefPtr<EnemyNode> createEnemy(const std::string& picture);  // null without the picture
  bool init(const std::string& picture);
  engine::Size getContentSize() const override;
  void setBlood(float percent) override;
  void RED() override;
  void UNRED() override;

 private:
  engine::RefPtr<BloodNode> m_pBlood;
};

// Everything with a skeleton: bosses, elites, opponents.
class BossNode : public BonesNode {
 public:
  static engine::RefPtr<BossNode> createBossWithArmture(uint8_t kind, const std::string& name, bool blood,
                                                        bool container, bool spine);
  virtual bool init(uint8_t kind, const std::string& name, bool blood, bool container, bool spine);
  void OnDead(std::function<void()> callback) override;
  void setBlood(float percent) override;
  void RED() override;
  void UNRED() override;
  // Has to be overridden, but action codes change nothing on a boss.
  void PlayAction(uint8_t) override {}

 private:
  engine::RefPtr<BloodNode> m_pBlood;
};

// Holds no blood node and leaves setBlood(), RED() and UNRED() to its base class.
class MonsterNode : public BonesNode {
 public:
  static engine::RefPtr<MonsterNode> createMonsterWithArmture(const std::string& name);
  virtual bool init(const std::string& name);
  void OnDead(std::function<void()> callback) override;
  void PlayAction(uint8_t) override {}
  void onFight();
  void toNormal();
};

}  // namespace Eff
