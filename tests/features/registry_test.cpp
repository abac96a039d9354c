#include "features/feature.h"

#include <gtest/gtest.h>

#include <set>

TEST(Features, OfferEachWindowAndPageOnce) {
  std::set<int> dialogs, pages;
  for (const Feature& feature : allFeatures()) {
    for (const DialogWnd& wnd : feature.dialogs) {
      EXPECT_TRUE(findDialog(wnd.type) && dialogs.insert(wnd.type).second) << "dialog " << wnd.type;
    }
    for (const auto& page : feature.pages)
      EXPECT_TRUE(pages.insert(page.type).second) << "page " << page.type;
  }
}

TEST(Features, LeaveNoDialogWithoutItsWindow) {
  for (const Dialog& dialog : allDialogs()) EXPECT_TRUE(dialog.make || !*dialog.wnd) << dialog.wnd;
}
