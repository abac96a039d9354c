#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/action.h"
#include "engine/particles.h"

namespace Eff {

enum class _EffParticleCase { Bong };

// A particle system that tells when one particle's life has passed since its start.
class EffParticle : public engine::Node {
 public:
  explicit EffParticle(const std::string& path);
  void Reset();
  void Stop();
  void SetAction(engine::Action* action) { m_pAction = action; }
  engine::Action* GetAction() const { return m_pAction; }
  void SetStartWithNext(bool on) { m_bStartWithNext = on; }
  bool IsStartWithNext() const { return m_bStartWithNext; }
  void OnEnd(std::function<void()> callback) { m_funcEnd = std::move(callback); }
  void update(float dt) override;

 private:
  engine::RefPtr<engine::Action> m_pAction;
  engine::RefPtr<engine::Particles> m_pSystem;  // null when the file is missing: its end comes at once
  bool m_bTimer = true, m_bStartWithNext = false;
  float m_fTimer = 0;
  std::function<void()> m_funcEnd;
};

// Plays its particles one after the other.
class EffParticleNode : public engine::Node {
 public:
  static engine::RefPtr<EffParticleNode> createParticleNode();
  bool initParticleNode();
  void GivePathFromCase(_EffParticleCase which, std::string& path);
  void PushEffect(_EffParticleCase which, engine::Action* action, bool startWithNext);
  void StartAction();
  void ContinousPlay(size_t index);
  void RunActionByVectorID(size_t index);
  void StopAllAction();
  void OnAllParticleRunOver(std::function<void()> callback) { m_funcAllOver = std::move(callback); }
  void CleanVector() { m_vecParticle.clear(); }

 private:
  void play(size_t index);
  std::vector<engine::RefPtr<EffParticle>> m_vecParticle;
  std::function<void()> m_funcAllOver;
};

struct _EffParticlePropertyStruct {
  engine::Vec2 Position, Gravity, Variance;
  float StartColor[4]{}, StartColorVariance[4]{}, EndColor[4]{}, EndColorVariance[4]{};
  float Life{}, Speed{}, Angle{}, StartSize{}, EndSize{}, Rate{};
};
enum class _EffParticlePropertyIDX {};

// Carries properties of particles and changes nothing.
class ParticleAction : public engine::Timed {
 public:
  static engine::RefPtr<ParticleAction> create(float seconds);
  explicit ParticleAction(float seconds) : Timed(seconds) {}
  void doModify() {}
  void update(float) override {}
  engine::RefPtr<ParticleAction> clone() const;

 private:
  _EffParticlePropertyStruct m_stProperty;
  std::vector<_EffParticlePropertyIDX> m_vecProperty;
};

}  // namespace Eff

// Stands for ".ptc" particles, which nothing here reads: it shows nothing.
class MagicParticle : public engine::Node {
 public:
  void UpdateByPtcFileAndEmitterName(const std::string& path, const std::string& emitter);
};
