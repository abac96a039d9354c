#include "features/common/count_choice.h"

#include <algorithm>

#include "engine/widget.h"
#include "features/common/gestures.h"
#include "ui/ui_actions.h"

static void bindStep(const Ui& button, bool repeats, const std::function<void()>& step) {
  if (!button.Tap(step) || !repeats) return;
  const auto release = [button, step](bool ended) {
    if (ended) button.Get()->after(0.1f, step);
  };
  OnHold(button.Get(), button,
         {.delay = 0.5f,
          .interval = 0.066f,
          .press = [] { return true; },
          .repeat = [step](float) { step(); },
          .release = release});
}

std::shared_ptr<const int64_t> ChooseCount(const Ui& layout, CountChoice choice) {
  const auto count = std::make_shared<int64_t>();
  const int64_t most = std::max<int64_t>(choice.most, 0);
  const Ui slider = layout["Slider_Sold_Num"], label = layout["Label_Sold_Num"];
  const auto set = [=](int64_t chosen) {
    *count = chosen;
    label.Text(*count);
    if (choice.show) choice.show(*count);
  };
  const auto take = [=](int64_t wanted) { set(std::min(std::max(wanted, choice.least), most)); };
  const auto moveTo = [=](int64_t wanted) {
    take(wanted);
    slider.Percent(most ? float(*count * 100 / most) : 0);
  };
  const auto stepBy = [=](int step) {
    if (step < 0 && *count < choice.least) return;
    if (choice.slider == CountChoice::IgnoresSteps) return take(*count + step);
    moveTo(*count + step);
  };
  bindStep(layout["Button_Sold_Minus"], choice.repeats, [=] { stepBy(-1); });
  bindStep(layout["Button_Sold_Add"], choice.repeats, [=] { stepBy(1); });
  const Ui all = layout[choice.maxButton];
  all.Tap([=] {
    moveTo(most);
    if (!choice.repeats) return;
    all.Get()->stopAllActions();
    RunButtonTouchEndAction(all.Get());
  });
  if (auto* const bar = slider.Touchable().As<engine::Slider>()) {
    bar->onChange([=](engine::Slider*, int percent) {
      if (choice.slider == CountChoice::Snaps && most > 0) return moveTo(percent * most / 100);
      if (choice.slider == CountChoice::ReachesZero) return set(percent * most / 100);
      take(percent * most / 100);
    });
  }
  moveTo(choice.start);
  return count;
}
