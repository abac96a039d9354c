// The course of chosen battles, bit for bit. Where a change is meant, take the new numbers from battle_hash.
#include "battle_hash.h"

#include <filesystem>
#include <fstream>
#include <set>

#include "battle/scripts/scripts.h"
#include "fixture.h"

struct PinnedCourse {
  int pattern;
  uint64_t hash;
  // GoogleTest finds PrintTo by argument lookup and so names a failing case by its pattern instead
  // of its raw bytes.
  friend void PrintTo(const PinnedCourse& course, std::ostream* out) { *out << course.pattern; }
};
class Courses : public testing::TestWithParam<PinnedCourse> {};

TEST_P(Courses, StayAsTheyWere) {
  AddScripts();
  const uint64_t hash = BattleHash::OfPattern(GetParam().pattern);
  EXPECT_EQ(hash, GetParam().hash) << "0x" << std::hex << hash;
  // Another battle goes between two runs of the pattern. The second run is held against the first,
  // not against the pinned number, so leftovers show even while that number is out of date.
  BattleHash::OfPattern(46);
  EXPECT_EQ(BattleHash::OfPattern(GetParam().pattern), hash)
      << "something is left over from the battle before";
}

INSTANTIATE_TEST_SUITE_P(
    Patterns, Courses,
    testing::Values(PinnedCourse{4, 0x5acdc7c43c11dd98}, PinnedCourse{46, 0xd3bb4946200aa520},
                    PinnedCourse{66, 0xefb62a9ee238c711}, PinnedCourse{227, 0x2395e40331a7e89e},
                    PinnedCourse{243, 0xb93e8f119b6401f0}, PinnedCourse{262, 0xc3b9a7fda26c2308},
                    PinnedCourse{10040, 0xba72d5a188fcfb14}, PinnedCourse{10168, 0x18c00afa3af07890},
                    PinnedCourse{20063, 0x106be59cf26dcd6a}, PinnedCourse{30387, 0xbf577b18e5e406d7},
                    PinnedCourse{40157, 0xa17279922fcad014}, PinnedCourse{40550, 0x169bddd3a4cf9bb9}));

// Their last bits differ from one C library to the next.
static std::string ForeignCall(const std::string& line) {
  static const std::set<std::string> foreign = {"sin",   "cos",   "tan",   "asin", "acos",  "atan", "atan2",
                                                "pow",   "exp",   "hypot", "sinf", "cosf",  "tanf", "asinf",
                                                "acosf", "atanf", "powf",  "expf", "atan2f"};
  // Takes the identifier that ends at each opening bracket. For "std::sin(a)" that gives "sin",
  // while "MySin(a)" gives the whole "MySin" and passes; "if (" gives an empty name.
  for (size_t open = line.find('('); open != line.npos; open = line.find('(', open + 1)) {
    size_t start = open;
    while (start > 0 && (std::isalnum(static_cast<unsigned char>(line[start - 1])) || line[start - 1] == '_'))
      --start;
    // Only the first such call of a line is reported.
    if (const std::string name = line.substr(start, open - start); foreign.contains(name)) return name;
  }
  return {};
}

TEST(Angles, AreTheEnginesOwn) {
  for (const char* folder : {"barrage", "scripts"})
    for (const auto& file :
         std::filesystem::recursive_directory_iterator(SOURCE_DIR "/src/battle/" + std::string(folder))) {
      // Files are read line by line as plain text, so a call fails the test even inside a comment.
      std::ifstream in(file.path());
      for (std::string line; std::getline(in, line);)
        EXPECT_EQ(ForeignCall(line), "") << file.path() << ": " << line;
    }
}
