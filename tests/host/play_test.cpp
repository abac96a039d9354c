// The desktop program as a whole, without a display.
#include <gmock/gmock.h>

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <set>
#include <sstream>

#include "engine/files.h"
#include "engine/image.h"
#include "support/complaints.h"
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
  const Folder home;  // each is a first start
  const std::string command = "cd " + home.path +
                              " && XDG_DATA_HOME=. env -u DISPLAY -u WAYLAND_DISPLAY -u SDL_VIDEODRIVER "
                              "ASAN_OPTIONS=detect_leaks=0 " PLAY " " +
                              screen + " " + arguments + " 2>&1";
  FILE* const program = popen(command.c_str(), "r");
  char piece[1000];
  while (size_t size = fread(piece, 1, sizeof piece, program)) ended.text.append(piece, size);
  ended.code = WEXITSTATUS(pclose(program));
  return ended;
}

std::vector<std::string> linesOf(std::istream&& text) {
  std::vector<std::string> lines;
  for (std::string line; std::getline(text, line);) lines.push_back(line);
  return lines;
}

engine::Image pictureIn(const std::string& path) {
  return engine::decodeImage(engine::readFile(path).value_or(""), path);
}

double likeness(const engine::Image& one, const engine::Image& other) {
  size_t alike = 0;
  for (size_t i = 0; i < std::min(one.pixels.size(), other.pixels.size()); ++i)
    alike += std::abs(one.pixels[i] - other.pixels[i]) < 8;
  return double(alike) / double(one.pixels.size());
}
}  // namespace

TEST(Play, TellsWhatIsWrongAndWhatThereIs) {
  const struct {
    const char *arguments, *text;
    int code, mostLines = 1;
  } cases[] = {{"--help", "drag to steer", 0, 40},
               {"-h", "drag to steer", 0, 40},
               {"--scene '?'", "--scene sample", 0, 40},
               {"--scene nowhere", "--scene '?' lists", 2},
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
  const engine::Image image = pictureIn(picture);
  ASSERT_EQ(image.width, 320);
  ASSERT_EQ(image.height, 568);
  std::set<uint32_t> colors;
  for (size_t i = 0; i + 4 <= image.pixels.size(); i += 4)
    colors.insert(uint32_t(image.pixels[i] << 16 | image.pixels[i + 1] << 8 | image.pixels[i + 2]));
  EXPECT_GT(colors.size(), 5000u);
}

TEST(Play, EveryCommandOfTheReadmeWorks) {
  const Folder folder;
  int commands = 0;
  for (const std::string& line : linesOf(std::ifstream(SOURCE_DIR "/README.md"))) {
    if (!line.starts_with("    ./run")) continue;
    std::string options = line.substr(9, line.find("  ", 9) - 9);
    if (options.find("--picture") == options.npos) options += " --picture " + folder.path + "a.png";
    const Ended ended = play(options, "");
    EXPECT_EQ(ended.code, 0) << line;
    EXPECT_THAT(complaintsIn(linesOf(std::istringstream(ended.text))), testing::IsEmpty()) << line;
    ++commands;
  }
  EXPECT_GE(commands, 5);
}

// Plain ./run, at a quarter of the size. It ends on the campaign's map.
TEST(Play, FromAFirstStartToAWonStageAndHome) {
  const struct {
    int x, y, frame;
  } taps[] = {
      {440, 873, 20},   {66, 971, 150},   {170, 829, 170},   // terms, login
      {564, 432, 240},  {320, 870, 260},                     // its news, on
      {320, 1040, 360}, {532, 385, 560},                     // name, an offer
      {470, 1090, 600}, {88, 788, 760},   {505, 836, 830},   // campaign, first stage, fight
      {320, 900, 3800}, {320, 900, 3900},                    // victory
      {120, 440, 4060}, {320, 440, 4160}, {320, 900, 4320},  // two cards, on
  };
  const Folder folder;
  std::string options =
      "--size 160x284 --frames 4700 --tap 30,150:130,150@660 --picture " + folder.path + "end.png";
  for (const auto& [x, y, frame] : taps)
    options += " --tap " + std::to_string(x / 4) + "," + std::to_string(y / 4) + "@" + std::to_string(frame);
  const Ended ended = play(options);
  EXPECT_THAT(ended.text, HasSubstr("result code is 1"));
  EXPECT_THAT(complaintsIn(linesOf(std::istringstream(ended.text))), testing::IsEmpty());
  play("--size 160x284 --frames 120 --dialog 15 --picture " + folder.path + "map.png");
  EXPECT_GT(likeness(pictureIn(folder.path + "end.png"), pictureIn(folder.path + "map.png")), 0.85);
}
