/*
 * Plays particle systems and reports when they are over, by a countdown in update. PushEffect adds
 * hidden, stopped particles to a list; StartAction then shows and starts them through play. The
 * end callback of one particle starts the next, and that of the last calls m_funcAllOver, so the
 * order of the list is the order of play.
 */
#include "effects/primitives/particle_nodes.h"

using namespace engine;

namespace Eff {

// --- One system ---

EffParticle::EffParticle(const std::string& path) : m_pSystem(Particles::load(path)) {
  if (m_pSystem) add(m_pSystem);
  setUpdating(true);
}

void EffParticle::Reset() {
  // Without a system the countdown starts at zero, so the next update already reports the end.
  m_fTimer = m_pSystem ? m_pSystem->getLife() : 0;
  m_bTimer = true;
  if (m_pSystem) m_pSystem->start();
}

void EffParticle::Stop() {
  if (m_pSystem) m_pSystem->stop();
}

void EffParticle::update(float dt) {
  constexpr float soon = 0.01f;
  if (!m_bTimer) return;
  const bool endless = m_pSystem && m_pSystem->getDuration() < 0;
  // An endless system skips the countdown and never calls m_funcEnd. For others a rest of up to
  // 0.01 s counts as over, so 0.008 s left ends it now.
  if (!endless && (m_fTimer -= dt) > soon) return;
  // Cleared before the callback, which may call Reset and start a new countdown.
  m_bTimer = false;
  if (endless || !m_funcEnd) return;
  // A copy is called because the callback may replace m_funcEnd through OnEnd, for instance by way
  // of StopAllAction, and would destroy itself while running.
  const auto callback = m_funcEnd;
  callback();
}

// --- Several ---

RefPtr<EffParticleNode> EffParticleNode::createParticleNode() {
  auto node = make<EffParticleNode>();
  node->initParticleNode();
  return node;
}

bool EffParticleNode::initParticleNode() {
  setAnchor(0.5f, 0.5f);
  return true;
}

void EffParticleNode::GivePathFromCase(_EffParticleCase which, std::string& path) {
  path = which == _EffParticleCase::Bong ? "demo/Bong.plist" : "";
}

void EffParticleNode::PushEffect(_EffParticleCase which, Action* action, bool startWithNext) {
  std::string path;
  GivePathFromCase(which, path);
  // A case without a path adds no entry, so later indices move up by one.
  if (path.empty()) return;
  auto particle = make<EffParticle>(path);
  particle->Stop();
  particle->setVisible(false);
  particle->SetStartWithNext(startWithNext);
  particle->SetAction(action);
  add(particle);
  m_vecParticle.push_back(particle);
}

void EffParticleNode::RunActionByVectorID(size_t index) {
  // Leaves before stopAllActions, so a particle without an action lets the node's current one go
  // on.
  if (index >= m_vecParticle.size() || !m_vecParticle[index]->GetAction()) return;
  stopAllActions();
  run(m_vecParticle[index]->GetAction());
}

// Doesn't check the index for its own accesses; both callers make sure that it is in range.
void EffParticleNode::play(size_t index) {
  RunActionByVectorID(index);
  m_vecParticle[index]->setVisible(true);
  m_vecParticle[index]->Reset();
}

void EffParticleNode::StartAction() {
  // An empty list goes this way too and ends at the range check in ContinousPlay, without a call
  // of m_funcAllOver.
  if (m_vecParticle.size() != 1) return ContinousPlay(0);
  play(0);
  m_vecParticle[0]->OnEnd([this] {
    if (const auto over = m_funcAllOver) over();
  });
}

void EffParticleNode::ContinousPlay(size_t index) {
  if (index >= m_vecParticle.size()) return;
  const RefPtr<EffParticle> particle = m_vecParticle[index];
  play(index);
  // Goes on at once instead of waiting for the end. Of three particles with only the first marked,
  // 0 and 1 start in the same call and 2 starts when 1 ends.
  if (particle->IsStartWithNext()) return ContinousPlay(index + 1);
  if (index + 1 < m_vecParticle.size()) return particle->OnEnd([this, index] { ContinousPlay(index + 1); });
  particle->OnEnd([this] {
    setPosition(0, 0);
    setRotation(0);
    if (const auto over = m_funcAllOver) over();
  });
}

void EffParticleNode::StopAllAction() {
  stopAllActions();
  for (const auto& particle : m_vecParticle) {
    particle->Stop();
    particle->setVisible(false);
    // A countdown may still be running; without its callback it can't start the next particle.
    particle->OnEnd({});
  }
}

// --- Properties ---

RefPtr<ParticleAction> ParticleAction::create(float seconds) { return make<ParticleAction>(seconds); }

RefPtr<ParticleAction> ParticleAction::clone() const {
  RefPtr<ParticleAction> copy = create(getDuration());
  copy->m_stProperty = m_stProperty;
  copy->m_vecProperty = m_vecProperty;
  return copy;
}

}  // namespace Eff

void MagicParticle::UpdateByPtcFileAndEmitterName(const std::string&, const std::string&) {}
