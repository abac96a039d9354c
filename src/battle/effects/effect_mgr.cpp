/*
 * Plays queued effect messages on the sky or ground layer and then drops them. The kind of a
 * message chooses between the topmost look and one just below the sender's z-order, and the
 * hundreds of its id choose the player: 7xx is a composite sequence, whose number is the rest, so
 * 706 plays sequence 6.
 */
#include "battle/effects/effect_mgr.h"

#include "battle/core/play_effect.h"
#include "battle/effects/sequence.h"
#include "effects/models/hits.h"

static bool IsFireHurt(int id) { return id / 100 == 5; }
static bool IsCustomized(int id) { return id / 100 == 7; }

void BattleEffMgr::update() {
  // The index and the fresh size let messages that are delivered during play run in the same pass;
  // an iterator could dangle once push_back moves the storage.
  for (size_t i = 0; i < m_oVecMessage.size(); ++i) {
    const EffMgr_MsgHead message = m_oVecMessage[i];  // playing may deliver more
    if (message.m_nKind == 1) PlayOnTop(message);
    if (message.m_nKind == 2) PlayBelow(message);
  }
  m_oVecMessage.clear();
}

void BattleEffMgr::PlayOnTop(const EffMgr_MsgHead& message) {
  engine::Node* const layer = message.m_nLayer == 1 ? m_poSky : m_poGround;
  const uint16_t id = message.m_nEffID;
  if (!layer) return;
  if (IsFireHurt(id)) {
    layer->run(FireHurt::create(message.m_oPos, {}, id % 100));
  } else if (IsCustomized(id)) {
    DoPlayCustomerizedEff(layer, id, message.m_oPos, 0);
  } else if (const auto effect = PlayEffOnce(layer, id, message.m_oPos, 100)) {
    effect->setScale(5);
  }
}

// Below whatever left it.
void BattleEffMgr::PlayBelow(const EffMgr_MsgHead& message) {
  const uint16_t id = message.m_nEffID;
  const int z = message.m_nZOrder - 1;
  if (IsCustomized(id)) {
    DoPlayCustomerizedEff(m_poGround, id, message.m_oPos, z);
  } else if (const auto effect = PlayEffOnce(m_poGround, id, message.m_oPos, z)) {
    effect->setRotation(message.m_fRotation);
  }
}

void BattleEffMgr::DoPlayCustomerizedEff(engine::Node* layer, uint16_t id, engine::Vec2 place, int z) {
  if (layer) PlaySequence(layer, id % 100, place, z);
}
