/*
 * Loads a life bar and moves its shown value towards the target at each update, which starts only
 * after the layout has loaded.
 */
#include "effects/models/blood.h"

#include <algorithm>

#include "engine/layout.h"

using namespace engine;

namespace Eff {

void BloodNode::initWithJason(const std::string& layout) {
  if (m_pLayout) return;
  m_pLayout = loadLayout(layout);
  if (!m_pLayout) return;
  m_pBar = m_pLayout->find<LoadingBar>("ProgressBar_Monster_Lifebar");
  if (m_pBar) m_pBar->setPercent(m_fShown);
  m_pLayout->setVisible(false);
  m_pLayout->setAnchor(0.5f, 0.5f);
  add(m_pLayout);
  setUpdating(true);
}

void BloodNode::update(float) {
  constexpr float drain = 2, refill = 1, whole = 99, empty = 0.1f;
  const float before = m_fShown;
  // From 100 to 97.5 it shows 98, then 97.5; from 50 to 51.5 it shows 51, then 51.5.
  m_fShown = std::clamp(m_fTarget, m_fShown - drain, m_fShown + refill);
  if (m_fShown != before && m_pBar) m_pBar->setPercent(m_fShown);
  // Follows the target, not the shown value.
  if (m_fTarget < whole) m_pLayout->setVisible(m_fTarget >= empty);
}

}  // namespace Eff
