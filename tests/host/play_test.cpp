// The desktop program as a whole, without a display.
#include <gmock/gmock.h>

#include <algorithm>
#include <cstdio>
#include <set>

#include "engine/files.h"
#include "engine/image.h"
#include "support/folder.h"

using testing::HasSubstr;

namespace {
struct Ended {
  int code = -1;
  std::string text;
};

// Leaks are the other tests' business: looking for them at the end of a program with a driver's threads can
// crash.
Ended play(const std::string& arguments, const std::string& screen = "--headless") {
  Ended ended;
  const std::string command =
      "env -u DISPLAY -u WAYLAND_DISPLAY -u SDL_VIDEODRIVER ASAN_OPTIONS=detect_leaks=0 " PLAY " " + screen +
      " " + arguments + " 2>&1";
  FILE* const program = popen(command.c_str(), "r");
  char piece[1000];
  while (size_t size = fread(piece, 1, sizeof piece, program)) ended.text.append(piece, size);
  ended.code = WEXITSTATUS(pclose(program));
  return ended;
}
}  // namespace

TEST(Play, TellsWhatIsWrongAndWhatThereIs) {
  const struct {
    const char *arguments, *text;
    int code, mostLines = 1;
  } cases[] = {{"--help", "drag to steer", 0, 40},
               {"--scene '?'", "--scene sample", 0, 40},
               {"--scene nowhere", "--scene ? lists", 2},
               {"--size 3", "--size takes WxH", 2},
               {"--castle 3", "no option --castle", 2},
               {"--frames", "needs something", 2},
               {"sample", "What is sample?", 2},
               {"--tap 3@", "--tap takes X,Y@", 2},
               {"--assets /no/such/folder", "No assets in /no/such/folder", 2}};
  for (const auto& [arguments, text, code, mostLines] : cases) {
    const Ended ended = play(arguments);
    EXPECT_EQ(ended.code, code) << arguments;
    EXPECT_THAT(ended.text, HasSubstr(text)) << arguments;
    EXPECT_LE(std::ranges::count(ended.text, '\n'), mostLines) << ended.text;
  }
}

TEST(Play, SaysSoWhenThereIsNoDisplay) {
  const Folder folder;
  const std::string picture = folder.path + "a.png";
  const Ended ended = play("--scene sample --size 64x114 --picture " + picture, "");
  EXPECT_EQ(ended.code, 0);
  EXPECT_EQ(ended.text, "There is no display. Drew 180 frames without a window: " + picture + "\n");
}

// The only line it writes is its last one: every file of the sample pack was found and understood.
TEST(Play, DrawsTheSampleSceneWithoutAComplaint) {
  const Folder folder;
  const std::string picture = folder.path + "a.png";
  const Ended ended =
      play("--scene sample --size 320x568 --frames 90 --tap 50,200@20 --tap 250,534@40 --picture " + picture);
  EXPECT_EQ(ended.code, 0);
  EXPECT_EQ(ended.text, "Drew 90 frames without a window: " + picture + "\n");
  const engine::Image image = engine::decodeImage(engine::readFile(picture).value_or(""), picture);
  ASSERT_EQ(image.width, 320);
  ASSERT_EQ(image.height, 568);
  std::set<uint32_t> colors;
  for (size_t i = 0; i + 4 <= image.pixels.size(); i += 4)
    colors.insert(uint32_t(image.pixels[i] << 16 | image.pixels[i + 1] << 8 | image.pixels[i + 2]));
  EXPECT_GT(colors.size(), 5000u);
}
