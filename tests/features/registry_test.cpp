#include <gtest/gtest.h>

#include <algorithm>
#include <functional>

#include "dialogs/dialogs.h"

// They are looked up by halving, and two with one number would hide each other.
TEST(DialogTypes, StandInTheOrderOfTheirNumbers) {
  EXPECT_EQ(std::ranges::adjacent_find(allDialogs(), std::greater_equal<>(), &Dialog::type),
            allDialogs().end());
}
