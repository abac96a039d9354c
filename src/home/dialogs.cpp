/*
 * Joins the window lists of the folders into one table, sorted by type and built at the first
 * call, so that findDialog can use a binary search.
 */
#include "home/dialogs.h"

#include <algorithm>
#include <vector>

#include "app/global_logic_data.h"
#include "home/reward_item_wnd.h"

std::span<const Dialog> allDialogs() {
  static const std::vector<Dialog> all = [] {
    std::vector<Dialog> all;
    for (const auto& dialogs : {homeDialogs(), platformDialogs()})
      all.insert(all.end(), dialogs.begin(), dialogs.end());
    std::ranges::sort(all, {}, &Dialog::type);
    return all;
  }();
  return all;
}

const Dialog* findDialog(Dialog_Type type) {
  const auto all = allDialogs();
  const auto found = std::ranges::lower_bound(all, type, {}, &Dialog::type);
  // lower_bound stops at the first entry not below the type. For an absent type that is the next
  // higher one, hence the test for equality.
  return found != all.end() && found->type == type ? &*found : nullptr;
}

std::span<const Dialog> homeDialogs() {
  static const Dialog dialogs[] = {
      {kDialogReward,
       [] { return engine::RefPtr<UIBaseWnd>(GlobalLogicData::GetInstance()->getRewardItemWnd()); },
       Dialog::Large, 0, true},
  };
  return dialogs;
}
