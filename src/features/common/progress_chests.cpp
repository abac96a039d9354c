#include "features/common/progress_chests.h"

#include <algorithm>

#include "effects/primitives/tweens.h"
#include "engine/particles.h"
#include "engine/widget.h"

void ShowProgressChest(const Ui& image, size_t grade, ChestState state) {
  static constexpr const char *kGrades[] = {"silver", "gold", "diamond"},
                              *kStates[] = {"", "_open_fill", "_open"};
  image.Image(Format("normalscene/checkpoint/%s_treasure%s.png", kGrades[std::min<size_t>(grade, 2)],
                     kStates[size_t(state)]));
}

void ShowChestGlow(const Ui& image, bool on) {
  constexpr int kGlowTag = 7001;
  const Ui shown = image.Tagged(kGlowTag).Show(on);
  if (!on || shown || !image) return;
  const auto glow = engine::Particles::load("particle/campaign/lizi_0.plist");
  if (!glow) return;
  glow->setPosition(image.Get()->getCenter());
  image.Get()->add(glow.get(), 0, kGlowTag);
}

void SlideBarTo(const Ui& bar, float percent) {
  auto* const widget = bar.As<engine::LoadingBar>();
  if (!widget) return;
  widget->stopAllActions();
  widget->run(Eff::LoadingBarAction::create(0.2f, widget->getPercent(), percent));
}
