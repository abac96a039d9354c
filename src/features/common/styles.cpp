#include "features/common/styles.h"

#include <algorithm>

#include "base/text.h"
#include "engine/action.h"
#include "engine/particles.h"
#include "features/common/growth.h"
#include "features/common/prop_rows.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "ui/shader_effects.h"

using namespace engine;

std::string PropText(uint16_t prop, int64_t value, const char* nameColor) {
  return PropRowText({GetPropName(prop), value, prop}, nameColor);
}

const tagSTblItemCount* FirstShort(Costs costs) {
  const auto found = std::ranges::find_if_not(costs, HoldsCost);
  return found == costs.end() ? nullptr : &*found;
}

ItemObject* ShowMaterial(const Ui& panel, uint16_t item) {
  ItemObject* const icon = ShowItem(panel, item);
  if (icon) icon->SetGetwayFlag(true);
  return icon;
}

// --- Buttons ---

void SetButtonLook(const Ui& button, const char* color, uint32_t text) {
  SetButtonColor(button.Text(GetStr(text)), color);
}

void ShowReady(const Ui& button, bool ready) {
  RedPointOf(button).Show(ready);
  if (ready) {
    RunLiuGuangEffect(button, 30, 0.7f, 1.1f, true, false);
  } else {
    StopLiuGuangEffect(button);
  }
}

void ShowWhileHeld(const Ui& button, const Ui& help) {
  help.Hide();
  auto* const widget = button.Touchable().As<Widget>();
  if (!widget) return;
  widget->onTouch([help](Widget*, TouchPhase phase) {
    help.Show(phase == TouchPhase::Began || phase == TouchPhase::Moved);
  });
}

// --- Pictures ---

Ui PutPicture(const Ui& panel, const std::string& path) {
  constexpr int kPictureTag = 1987;
  if (!panel) return {};
  if (!panel.Tagged(kPictureTag)) panel.Get()->add(make<ImageView>(), 0, kPictureTag);
  Node* const picture = panel.Tagged(kPictureTag).Image(path).Get();
  const Size room = panel.Get()->getContentSize(), size = picture->getContentSize();
  picture->setPosition(panel.Get()->getCenter());
  if (size.width > 0 && size.height > 0)
    picture->setScale(std::min(room.width / size.width, room.height / size.height));
  return picture;
}

void FloatForEver(const Ui& picture) {
  const auto drift = [](float by) { return ease(Ease::SineInOut, moveBy(2, {0, by})); };
  if (picture) picture.Get()->run(repeat(sequence({drift(15), drift(-15)})));
}

void AddArtifactGlow(const Ui& widget) {
  constexpr int kGlowTag = 1988;
  const auto glow =
      widget && !widget.Tagged(kGlowTag) ? Particles::load("particle/Plist/shenqi.plist") : nullptr;
  if (!glow) return;
  glow->setScale(1.5f);
  glow->setPosition(widget.Get()->getCenter() - Vec2{0, 60});
  widget.Get()->add(glow, 10, kGlowTag);
}
