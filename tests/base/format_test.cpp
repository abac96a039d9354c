#include "base/format.h"

#include <gtest/gtest.h>

TEST(Format, PrintsWhatFitsAndLeavesTheRest) {
  const struct {
    std::string made, expected;
  } cases[] = {
      {Format("%d/%d", 3, 10), "3/10"},
      {Format("%s(%d)", "full", -5), "full(-5)"},
      {Format("%02d:%5.1f|%-4s|%%", 7, 2.25, "ab"), "07:  2.2|ab  |%"},
      {Format("%u %x", uint16_t(65535), int8_t(-1)), "65535 ff"},
      {Format("%lld", int64_t{1} << 40), "1099511627776"},
      {Format("%s %d", 5, 6), "%s 6"},  // no text: stays
      {Format("%d %n %s", 1, 2, "x"), "1 %n x"},
      {Format("%d %d", 1), "1 %d"},  // no argument: stays
      {Format("100%"), "100%"},
      {Format("%999999999d", 1).substr(0, 3), "   "},
      {Format(""), ""},
  };
  for (const auto& [made, expected] : cases) EXPECT_EQ(made, expected);
}
