#include "dialogs/dialogs.h"

#include <algorithm>

#include "base/systems.h"
#include "base/ui_base_wnd.h"

#define DIALOG(type, name, wnd, make, system, kind) engine::RefPtr<UIBaseWnd> make();
#include "base/dialog_types.def"
#undef DIALOG

std::span<const Dialog> allDialogs() {
  using enum Dialog::Kind;
#define DIALOG(type, name, wnd, make, system, kind) {type, wnd, make, system, kind},
  static constexpr Dialog all[] = {
#include "base/dialog_types.def"
  };
#undef DIALOG
  return all;
}

const Dialog* findDialog(Dialog_Type type) {
  const auto all = allDialogs();
  const auto found = std::ranges::lower_bound(all, type, {}, &Dialog::type);
  return found != all.end() && found->type == type ? &*found : nullptr;
}

// Only the gate of the pets is left.
engine::RefPtr<UIBaseWnd> makeNothing() { return {}; }
