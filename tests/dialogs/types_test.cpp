#include <gtest/gtest.h>

#include <algorithm>
#include <functional>
#include <iterator>

#include "dialogs/dialogs.h"

// Windows are looked up by halving, and of two with one number, or two pages, one would hide the other.
TEST(DialogTypes, StandInTheOrderOfTheirNumbers) {
  EXPECT_EQ(std::ranges::adjacent_find(allDialogs(), std::greater_equal<>(), &Dialog::type),
            allDialogs().end());
}

TEST(PageTypes, StandInTheOrderOfTheirNumbers) {
  static constexpr int pages[] = {
#define PAGE(name, type, make) type,
#include "dialogs/page_types.def"
#undef PAGE
  };
  EXPECT_EQ(std::ranges::adjacent_find(pages, std::greater_equal<>()), std::end(pages));
}
