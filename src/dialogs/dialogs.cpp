#include "dialogs/dialogs.h"

#include <algorithm>
#include <vector>

#include "dialogs/template_dialog.h"
#include "engine/log.h"
#include "features/feature.h"
#include "home/setting_wnd.h"
#include "ui/global_logic_data.h"
#include "ui/reward_item_wnd.h"

static std::vector<Dialog> knownDialogs() {
  using enum Dialog::Kind;
#define DIALOG(type, name, wnd, system, kind) {type, wnd, system, kind},
  return {
#include "base/dialog_types.def"
  };
#undef DIALOG
}

static auto* findIn(auto& all, Dialog_Type type) {
  const auto found = std::ranges::lower_bound(all, type, {}, &Dialog::type);
  return found != all.end() && found->type == type ? &*found : nullptr;
}

std::span<const Dialog> allDialogs() {
  static const std::vector<Dialog> all = [] {
    std::vector<Dialog> all = knownDialogs();
    std::vector lists{homeDialogs(), platformDialogs()};
    for (const Feature& feature : allFeatures()) lists.push_back(feature.dialogs);
    for (const auto& wnds : lists) {
      for (const DialogWnd& wnd : wnds) {
        Dialog* const dialog = findIn(all, wnd.type);
        if (!dialog || dialog->make) engine::log("Dialog %d is unknown or there twice", wnd.type);
        if (dialog) dialog->make = wnd.make;
      }
    }
    return all;
  }();
  return all;
}

const Dialog* findDialog(Dialog_Type type) {
  const auto all = allDialogs();
  return findIn(all, type);
}

std::span<const DialogWnd> homeDialogs() {
  static constexpr DialogWnd dialogs[] = {
      {kDialogReward,
       [] { return engine::RefPtr<UIBaseWnd>(GlobalLogicData::GetInstance()->getRewardItemWnd()); }},
      {kDialogSetting, makeWnd<SettingWnd>},
      {kDialogTemplate, makeWnd<TemplateDialog>},
  };
  return dialogs;
}
