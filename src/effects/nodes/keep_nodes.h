/*
 * Declares the base for effect nodes that report their end through one stored callback, the kept
 * nodes built on it, and a separate node with two streaks. Deriving classes decide in Stop how
 * they end and, if they are KeepNodes, finish through callBackAndKill.
 */
#pragma once
#include <functional>
#include <string>

#include "engine/node.h"
#include "engine/skeleton.h"
#include "engine/streak.h"

namespace Eff {

class BaseEffNode : public engine::Node {
 public:
  // Holds one callback; a later call replaces the earlier one.
  virtual void onEffectCallBack(std::function<void()> callback) { m_funcEnd = std::move(callback); }
  virtual void Stop() = 0;
  virtual bool init() { return true; }

 protected:
  std::function<void()> m_funcEnd;
};

class EffArmNode : public BaseEffNode {
 public:
  void Stop() override {}
  using BaseEffNode::init;
  virtual bool init(const std::string& name);  // false when there is no such armature

 private:
  engine::RefPtr<engine::Armature> m_pArmature;
};

class KeepNode : public BaseEffNode {
 public:
  void Stop() override {}
  using BaseEffNode::init;
  virtual bool init(float seconds);
  // Called when the timer set by startTime runs out. It does nothing here, so the time has an
  // effect only in classes that override it.
  virtual void timesup(float) {}
  virtual void ForceStop(bool on) { m_bForceStop = on; }
  virtual void callBackAndKill();
  virtual void actionOver() { m_bActionOver = true; }
  virtual void startTime();
  virtual void Start() {}

 protected:
  float m_fDuration = 0;
  // m_bKillOnCallBack decides whether callBackAndKill also removes the node or only tells the
  // owner.
  bool m_bActionOver = false, m_bForceStop = true, m_bKillOnCallBack = true;
};

// A shield with a beginning, a loop and an end. Only Stop ends it.
class ProtectiveCover : public KeepNode {
 public:
  static engine::RefPtr<ProtectiveCover> createProtectiveCover(float seconds, uint8_t type);
  virtual bool initProtectiveCover(float seconds, uint8_t type);
  void protectiveCoverCase0();
  void protectiveCoverCase1();
  void Start() override;
  void Stop() override;
  virtual void SetSize(engine::Size size);

 private:
  void show(const std::string& name);
  // Stays null for a type without a picture, so Start, Stop and SetSize check it.
  engine::RefPtr<engine::Armature> m_pArmature;
};

// Two streaks circling around the middle.
class MotionProtective : public engine::Node {
 public:
  static engine::RefPtr<MotionProtective> createProtective(float radius, const std::string& texture);
  virtual bool initProtective(float radius, const std::string& texture);
  void update(float dt) override;

  // Read again in each update, so a new radius shows in the next frame.
  float m_fRadius = 0;

 private:
  engine::RefPtr<engine::Streak> m_pFirst, m_pSecond;
  float m_fStep = 8, m_fAngle = 0;  // degrees; the step is a frame's
};

}  // namespace Eff
