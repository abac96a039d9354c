#include "features/common/growth.h"

#include <algorithm>

#include "effects/primitives/tweens.h"
#include "engine/sound.h"
#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "ui/global_logic_data.h"
#include "ui/item_count.h"
#include "ui/showcase.h"
#include "ui/text_colors.h"

using namespace engine;

// --- Costs ---

const tagSTblItemCount* FirstCost(const std::vector<tagSTblItemCount>& costs) {
  return costs.empty() ? nullptr : &costs.front();
}

bool HoldsCost(const tagSTblItemCount& cost) { return GetItemCountById(cost.ItemID) >= cost.Count; }

bool CheckCost(const tagSTblItemCount& cost) {
  if (!HoldsCost(cost)) home().ShowItemGetwayWnd(cost.ItemID);
  return HoldsCost(cost);
}

bool CheckCosts(const std::vector<tagSTblItemCount>& costs) { return std::ranges::all_of(costs, CheckCost); }

std::string CostText(const tagSTblItemCount& cost) {
  return HeldOfNeeded(GetItemCountById(cost.ItemID), cost.Count);
}

std::string BlueCostText(const tagSTblItemCount& cost, bool shortened) {
  const auto text = [shortened](int64_t count) {
    return shortened ? AutoUnitScale(count) : std::to_string(count);
  };
  return Format("[%s]%s[%s]/%s", HoldsCost(cost) ? kBlueText : kRedText, text(GetItemCountById(cost.ItemID)),
                kPlainText, text(cost.Count));
}

static constexpr int kIconTag = 198751;

ItemObject* KeptItem(const Ui& panel) { return panel.Tagged(kIconTag).As<ItemObject>(); }

ItemObject* KeepItem(const Ui& panel, uint16_t item, ItemObject::ItemObjectType type) {
  auto* icon = KeptItem(panel);
  if (!icon) icon = ItemObject::PutInto(panel, type);
  if (!icon) return nullptr;
  icon->setTag(kIconTag);
  icon->UpdateItemByItemId(item);
  return icon;
}

void RemoveItem(const Ui& panel) {
  if (const Ui icon = panel.Tagged(kIconTag)) icon.Get()->remove();
}

// --- Gates ---

bool PassesGate(int system) {
  std::string reason;
  if (CheckSystemOpen(system, &reason)) return true;
  Toast(reason);
  return false;
}

void OpenGated(int system, Dialog_Type type, int number) {
  if (PassesGate(system)) OpenDialogAt(type, number);
}

// --- Marks ---

void BlinkSlowly(const Ui& widget) {
  if (!widget) return;
  widget.Get()->stopAllActions();
  widget.Get()->run(repeat(sequence({fadeOut(1), fadeIn(1)})));
}

void FlashIcon(const Ui& icon) {
  PlaySpine(icon.Get(), "uieffect/tong_yong/eff_fangxingtongyongtexiao", 1.18f);
}

void ShowGrowthMark(const Ui& image, GrowthMark mark) {
  if (!image.Show(mark != GrowthMark::None)) return;
  image.Get()->stopAllActions();
  image.Get()->setOpacity(255);
  image.Get()->setLocalZ(10);  // above the slot's icon
  image.Image(mark == GrowthMark::Arrow ? "normalscene/plane/shengji_arrow.png"
                                        : "normalscene/common/common_new_information.png");
  if (mark == GrowthMark::Arrow) BlinkSlowly(image);
}

void SetButtonColor(const Ui& button, const char* color) {
  if (auto* const widget = button.As<Button>())
    widget->setTextures(Format("common/common_button_%s.png", color),
                        Format("common/common_button_%s_click.png", color));
}

void SetQualityPattern(const Ui& label, uint16_t quality) {
  static constexpr int patterns[] = {10007, 10008, 10009, 10010, 10011, 10018, 10019};
  const size_t band = quality / 100u;
  if (auto* const text = label.As<Text>())
    text->setFontPatternByTag(patterns[band < std::size(patterns) ? band : 0]);
}

// --- Bars ---

static TimedPtr easedBar(float seconds, float rate, float from, float to,
                         std::function<void(float)> onStep = {}) {
  return ease(Ease::Out, Eff::LoadingBarAction::create(seconds, from, to, std::move(onStep)), rate);
}

void Eff::LoadingActionStyleEaseout(Node* bar, float seconds, float rate, float from, float to,
                                    std::function<void(float)> onStep) {
  if (bar) bar->run(easedBar(seconds, rate, from, to, std::move(onStep)));
}

void EaseBarTo(const Ui& widget, float percent, float seconds) {
  auto* const bar = widget.As<LoadingBar>();
  if (!bar) return;
  bar->stopAllActions();
  Eff::LoadingActionStyleEaseout(bar, seconds, 2, bar->getPercent(), percent);
}

void GrowBarTo(const Ui& widget, float percent) {
  if (auto* const bar = widget.As<LoadingBar>()) GrowBarTo(widget, percent, bar->getPercent() >= percent);
}

void GrowBarTo(const Ui& widget, float percent, bool wraps) {
  constexpr float kSeconds = 0.48f;
  auto* const bar = widget.As<LoadingBar>();
  if (!bar) return;
  bar->stopAllActions();
  const float from = bar->getPercent(), way = 100 - from + percent;
  if (!wraps || way <= 0) return Eff::LoadingActionStyleEaseout(bar, kSeconds, 2, from, percent);
  bar->run(sequence({Eff::LoadingBarAction::create((100 - from) * kSeconds / way, from, 100),
                     easedBar(percent * kSeconds / way, 2, 0, percent)}));
}

// --- Stars ---

void FadingStars::BindCopies(const Ui& widget, float gap) {
  const RefPtr<Widget> model = widget.Hide().As<Widget>();
  if (!model) return;
  m_oParent = model->getParent();
  m_pfMake = [model, gap](size_t index) {
    const auto star = model->clone();
    star->setVisible(true);
    star->setPositionX(model->getPosition().x + float(index) * (model->getContentSize().width + gap));
    return star;
  };
}

void FadingStars::BindMedals(const Ui& panel) {
  constexpr float kScale = 0.8f;
  m_oParent = panel;
  m_pfMake = [](size_t index) {
    const auto star = make<ImageView>("normalscene/plane/plane_icon_stars.png");
    star->setAnchor(0, 0);
    star->setScale(kScale);
    star->setPosition(float(index) * star->getContentSize().width * kScale, 0);
    return star;
  };
}

static constexpr float kStarFade = 0.16f;

void FadingStars::Add(float delay) {
  const RefPtr<Node> star = m_pfMake(m_oVecStar.size());
  m_oParent.Get()->add(star);
  star->setOpacity(0);
  star->run(sequence({wait(delay), fadeIn(kStarFade)}));
  m_oVecStar.emplace_back(star.get());
}

void FadingStars::Show(size_t count) {
  constexpr size_t kMost = 50;  // far more than any screen holds
  count = std::min(count, kMost);
  if (!m_oParent || count == m_oVecStar.size()) return;
  for (float delay = 0; m_oVecStar.size() > count; delay += kStarFade / 2) {
    if (Node* const star = m_oVecStar.back().Get()) {
      star->stopAllActions();
      star->run(sequence({wait(delay), fadeOut(kStarFade / 2), removeSelf()}));
    }
    m_oVecStar.pop_back();
  }
  for (const Ui& star : m_oVecStar) {
    if (!star) continue;
    star.Get()->stopAllActions();
    star.Get()->run(fadeIn(kStarFade));
  }
  for (float delay = 0; m_oVecStar.size() < count; delay += kStarFade) Add(delay);
}

void PlayEffectSound(const char* name) { sound().playEffect(Format("audio/effect/%s.mp3", name)); }

void ShowBanner(const std::vector<std::string>& lines, MessageWnd::MessageType type) {
  GlobalLogicData::GetInstance()->getMessageWnd()->ShowTextMessage(lines, type);
}
