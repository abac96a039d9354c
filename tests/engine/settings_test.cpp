#include "engine/settings.h"

#include <gtest/gtest.h>

#include "engine/files.h"
#include "support/folder.h"
#include "support/logged.h"

using namespace engine;

class SettingsTest : public testing::Test {
 protected:
  void SetUp() override { Files::setWritablePath(folder.path); }
  void TearDown() override { Files::setWritablePath("."); }
  Folder folder;
};

TEST_F(SettingsTest, ValuesOutliveTheProgram) {
  {
    Settings first;
    EXPECT_TRUE(first.getBool("SoundSwitch", true));
    first.setBool("SoundSwitch", false);
    first.setInt("level", -7);
    first.setText("name", "飞机 \"1\"\n");
    first.setText("gone", "x");
    first.remove("gone");
    first.flush();
  }
  const Settings second;
  EXPECT_FALSE(second.getBool("SoundSwitch", true));
  EXPECT_EQ(second.getInt("level"), -7);
  EXPECT_EQ(second.getText("name"), "飞机 \"1\"\n");
  EXPECT_FALSE(second.has("gone"));
  EXPECT_EQ(second.getInt("name", 5), 5);
}

TEST_F(SettingsTest, ABrokenFileGivesDefaultsAndCanBeWrittenAnew) {
  for (const std::string bytes : {"", "{\"a\": \"1", "[1]", "{\"a\": 1, \"b\": {}}"}) {
    folder.write("settings.json", bytes);
    Logged log;
    Settings settings;
    EXPECT_EQ(settings.getInt("a", 4), 4) << bytes;
    EXPECT_LE(log.lines.size(), 1u);
    settings.setInt("a", 2);
    settings.flush();
    settings.reload();
    EXPECT_EQ(settings.getInt("a"), 2);
  }
}
