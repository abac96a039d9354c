#include <gtest/gtest.h>

#include "support/logged.h"

TEST(Log, WritesLinesOfAnyLengthToTheSink) {
  Logged log;
  const std::string longText(5000, 'x');
  engine::log("%d %s", 7, longText.c_str());
  ASSERT_EQ(log.lines.size(), 1u);
  EXPECT_EQ(log.lines[0], "7 " + longText);
}
