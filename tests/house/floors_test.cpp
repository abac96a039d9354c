// The floors of src/: what may include what.
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <set>
#include <string>
#include <vector>

namespace {
namespace fs = std::filesystem;
const fs::path root = fs::path(SOURCE_DIR) / "src";

// From the ground up. The strict ones include nothing above them, without exception.
const std::vector<std::string> floors = {"platform/settings",
                                         "engine",
                                         "tables",
                                         "net",
                                         "battle/barrage",
                                         "base",
                                         "platform",
                                         "model",
                                         "effects",
                                         "ui",
                                         "dialogs",
                                         "battle",
                                         "features",
                                         "home",
                                         "login",
                                         "handlers",
                                         "app"};
const size_t strictFloors = 6;

size_t floorOf(const std::string& path) {
  size_t found = floors.size(), length = 0;
  for (size_t i = 0; i < floors.size(); ++i)
    if (path.starts_with(floors[i] + "/") && floors[i].size() > length) {
      found = i;
      length = floors[i].size();
    }
  return found;
}

std::vector<std::string> includesOf(const fs::path& file) {
  std::vector<std::string> names;
  std::ifstream in(file);
  for (std::string line; std::getline(in, line);)
    if (line.starts_with("#include \"")) names.push_back(line.substr(10, line.find('"', 10) - 10));
  return names;
}

// Lines of "file header".
std::set<std::string> exceptions() {
  std::set<std::string> lines;
  std::ifstream in(fs::path(SOURCE_DIR) / "tests/house/upward.txt");
  for (std::string line; std::getline(in, line);)
    if (!line.empty() && line[0] != '#') lines.insert(line);
  return lines;
}
}  // namespace

TEST(Floors, NothingIncludesUpwardButWhatIsNamed) {
  std::set<std::string> named = exceptions();
  for (const auto& entry : fs::recursive_directory_iterator(root)) {
    if (!entry.is_regular_file()) continue;
    const std::string file = fs::relative(entry.path(), root).generic_string();
    const size_t own = floorOf(file);
    EXPECT_LT(own, floors.size()) << file << " stands on no floor";
    const bool excusable = own >= strictFloors && file.ends_with(".cpp");
    for (const std::string& name : includesOf(entry.path())) {
      EXPECT_TRUE(fs::exists(root / name)) << file << " includes \"" << name << "\", which is not below src/";
      if (floorOf(name) <= own) continue;
      EXPECT_TRUE(excusable && named.erase(file + " " + name))
          << file << " includes " << name << " from above";
    }
  }
  for (const std::string& line : named) ADD_FAILURE() << "upward.txt no longer needs: " << line;
}
