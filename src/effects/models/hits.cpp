/*
 * Shows a short burst at the place of a hit and clears it away by itself. The action builds a
 * HurtNode when it starts on a layer, and init() looks the type up in a table and loads an
 * armature, particles or neither. onHurt() then plays what was loaded, so it must come after
 * init(). The pieces end separately, and the node removes itself with the last of them.
 */
#include "effects/models/hits.h"

#include <cstdlib>

#include "effects/callbacks.h"

using namespace engine;

namespace {

// How a hit looks. Some vary by chance: the scale by so many tenths, the turn all round.
struct Hit {
  const char *armature, *particles;
  float scale = 1;
  int tenths = 0;
  bool turned = false, additive = false;
};
// The hit type is the index into this table, so moving a row changes what existing callers see.
// Type 9, for example, is the "Tx_Mz" row.
constexpr Hit hits[] = {
    {"jinzhong", "battleeffect/onHurt.plist"},
    {"TX_shouji1", nullptr},
    {"tx_daodan_shouji_1", nullptr},
    {nullptr, "battleparticle/tx_df_fhd_sj_1_1.plist"},
    {"tx_guai_die", nullptr},
    {"tx_zidan_xiaoshi_1", nullptr, 0.5f},
    {"tx_boss_die_1", nullptr},
    {"tx_cujg_shouji1", nullptr},
    {"tx_xi_jiguang_sj", nullptr, 1, 0, false, true},
    {"Tx_Mz", nullptr, 0.3f, 2, false, true},
    {"tx_jnchongzhi_1", nullptr},
    {"TX_shouji_2", nullptr, 0.6f, 0, false, true},
    {"tx_ill_shouji_1", nullptr},
    {nullptr, "battleparticle/Lz_Tx_Mingzhong.plist", 1, 0, false, true},
    {nullptr, "battleeffect/explode_bian_1.plist"},
    {"baozha", nullptr},
    {"Tx_Mzs", nullptr, 0.3f, 3, true, true},
    {"TX_DDSJ", nullptr, 1.5f, 2, true},
};

}  // namespace

bool HurtNode::init(Vec2 position, Size size, int type) {
  constexpr float seconds = 0.8f, particleSize = 10, particleSpeed = 100;
  m_point = position;
  m_size = size;
  // An unknown type still succeeds but leaves both pieces null, and onHurt() then removes the node
  // at once.
  if (type < 0 || size_t(type) >= std::size(hits)) return true;
  const Hit& hit = hits[type];
  if (hit.armature) m_pArmature = Armature::create(hit.armature);
  if (m_pArmature) {
    if (hit.turned) m_pArmature->setRotation(float(std::rand() % 360));
    // With a scale of 0.3 and 3 tenths the result is 0.3, 0.4 or 0.5. Zero tenths must skip the
    // remainder, which would divide by zero.
    m_pArmature->setScale(hit.scale + (hit.tenths ? float(std::rand() % hit.tenths) / 10 : 0));
    if (hit.additive) m_pArmature->setBlend(additiveBlend);
    add(m_pArmature, 1, std::string("armature"));
  }
  if (hit.particles) m_pParticle = Particles::load(hit.particles);
  if (m_pParticle) {
    if (hit.additive) m_pParticle->setBlend(additiveBlend);
    m_pParticle->setStart({255, 0, 0}, particleSize);
    m_pParticle->setSpeed(particleSpeed);
    m_pParticle->setDuration(seconds);
    m_pParticle->stop();
    add(m_pParticle, 1, std::string("particle"));
  }
  return true;
}

void HurtNode::onHurt() {
  if (m_pArmature) {
    m_pArmature->setVisible(true);
    m_pArmature->setSpeed(Eff::animationSpeed);
    m_pArmature->play(size_t(0), 1);
    m_pArmature->onMovement([this](MovementEvent event, const std::string&) {
      if (event != MovementEvent::Start) end(m_pArmature);
    });
  }
  if (m_pParticle) {
    m_pParticle->start();
    m_pParticle->onFinish([this](Particles*) { end(m_pParticle); });
  }
  if (!m_pArmature && !m_pParticle) remove();
}

template <class Piece>
void HurtNode::end(RefPtr<Piece>& piece) {
  // Removing the pieces and then the node can drop the last outside reference, so this one keeps
  // the members valid until the function returns.
  const RefPtr<HurtNode> keep(this);
  // The member is cleared before the removal, so a repeated end event finds null and removes
  // nothing twice.
  if (const RefPtr<Piece> ended = std::exchange(piece, nullptr)) ended->remove();
  if (!m_pArmature && !m_pParticle) remove();
}

// --- The action ---

RefPtr<FireHurt> FireHurt::create(Vec2 position, Size size, int type) {
  return make<FireHurt>(position, size, type);
}

FireHurt::FireHurt(Vec2 position, Size size, int type)
    : Timed(1), m_position(position), m_size(size), m_nType(type) {}

void FireHurt::start(Node* layer) {
  Timed::start(layer);
  // Starting the same action again shows no second burst.
  if (std::exchange(m_bStarted, true)) return;
  auto hurt = make<HurtNode>();
  hurt->init(m_position, m_size, m_nType);
  layer->add(hurt, 10);
  hurt->setPosition(layer->nodePoint(m_position));
  hurt->onHurt();
}
