// The floors of src/: what may include what.
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <string>
#include <vector>

namespace {
namespace fs = std::filesystem;
const fs::path root = fs::path(SOURCE_DIR) / "src";

// From the ground up. Strict floors include nothing above them; of the others only the headers are held to that.
const std::vector<std::string> floors = {
    "platform/settings", "engine", "tables", "net",  "battle/barrage", "base",     "model",
    "effects",           "battle", "app",    "home", "features",       "platform", "handlers"};
const size_t strictFloors = 5;

size_t floorOf(const std::string& path) {
  size_t found = floors.size(), length = 0;
  for (size_t i = 0; i < floors.size(); ++i)
    if (path.starts_with(floors[i] + "/") && floors[i].size() > length) found = i, length = floors[i].size();
  return found;
}

std::vector<std::string> includesOf(const fs::path& file) {
  std::vector<std::string> names;
  std::ifstream in(file);
  for (std::string line; std::getline(in, line);)
    if (line.starts_with("#include \"")) names.push_back(line.substr(10, line.find('"', 10) - 10));
  return names;
}
}  // namespace

TEST(Floors, NothingIncludesUpward) {
  for (const auto& entry : fs::recursive_directory_iterator(root)) {
    if (!entry.is_regular_file()) continue;
    const std::string file = fs::relative(entry.path(), root).generic_string();
    const size_t own = floorOf(file);
    EXPECT_LT(own, floors.size()) << file << " stands on no floor";
    if (own >= strictFloors && entry.path().extension() != ".h") continue;
    for (const std::string& name : includesOf(entry.path())) {
      EXPECT_TRUE(fs::exists(root / name)) << file << " includes \"" << name << "\", which is not below src/";
      EXPECT_LE(floorOf(name), own) << file << " includes " << name << " from above";
    }
  }
}
