/*
 * A loading bar that can carry an effect at the end of its filled part.
 */
#include "ui/kx_loading_bar.h"

#include "effects/primitives/construct.h"

using namespace engine;

// Null when the source isn't a loading bar. The copy has no parent yet; placing it is up to the
// caller.
RefPtr<KXLoadingBar> KXLoadingBar::CreateFromLoadingBar(const Ui& source) {
  const auto* const bar = source.As<LoadingBar>();
  if (!bar) return nullptr;
  auto copy = make<KXLoadingBar>();
  copy->copyFrom(*bar);
  return copy;
}

void KXLoadingBar::EnableFlashEffect(bool enabled, const std::string& name) {
  m_bFlash = enabled;
  SetFlashEffect(name);
}

void KXLoadingBar::SetFlashEffect(const std::string& name) {
  // An empty name keeps the current effect.
  if (name.empty()) return;
  if (m_poEffect) m_poEffect->remove();
  m_poEffect = Eff::CreateArmatureWithADD(this, name, true);
}

void KXLoadingBar::updateEffectPosition() {
  const Size size = getContentSize();
  // At 40 percent of a width of 200 the effect stands at 80, on the upper edge.
  if (m_poEffect) m_poEffect->setPosition(getPercent() * size.width / 100, size.height);
}
