// Reads the headers themselves: a member left out of its field list would silently stay 0.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <string>
#include <vector>

namespace {
// The m_ names of a text; only those within c(...) when the text is a field list.
std::vector<std::string> Members(const std::string& text, bool fieldList) {
  std::vector<std::string> names;
  bool inCall = !fieldList;
  for (size_t i = 0; i < text.size(); ++i) {
    if (fieldList && text.compare(i, 2, "c(") == 0) inCall = true;
    if (fieldList && text[i] == ')') inCall = false;
    if (text.compare(i, 2, "m_") != 0) continue;
    size_t end = i;
    while (end < text.size() && (isalnum(text[end]) || text[end] == '_')) ++end;
    if (inCall) names.push_back(text.substr(i, end - i));
    i = end - 1;
  }
  return names;
}

int CheckHeader(const std::filesystem::path& file) {
  std::ifstream in(file);
  std::string name, members, list;
  int records = 0;
  for (std::string line; std::getline(in, line);) {
    line.resize(std::min(line.size(), line.find("//")));
    if (line.starts_with("struct ")) {
      name = line.substr(7, line.find_first_of(" ;:", 7) - 7);
      members.clear();
      list.clear();
    } else if (!list.empty() || line.starts_with("  WIRE(")) {
      list += line + " ";
    } else {
      members += line + " ";
    }
    if (line != "};" || list.empty()) continue;
    EXPECT_EQ(Members(members, false), Members(list, true)) << name;
    ++records;
    list.clear();
  }
  return records;
}
}  // namespace

TEST(Records, FieldListsNameEveryMemberOnceAndInOrder) {
  int records = 0;
  for (const char* folder : {"records", "packets"})
    for (const auto& file : std::filesystem::directory_iterator(SOURCE_DIR "/src/net/" + std::string(folder)))
      if (file.path().extension() == ".h") records += CheckHeader(file.path());
  EXPECT_GE(records, 4);
}
