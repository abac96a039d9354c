#pragma once
#include <string>
#include <vector>

// The lines of a log that tell of an asset, a row or an answer that isn't as it should be.
inline std::vector<std::string> complaintsIn(const std::vector<std::string>& lines) {
  std::vector<std::string> complaints;
  for (const std::string& line : lines) {
    for (const char* words : {"missing", "no such", "no animation", "no row", "can't", "can not", "unknown",
                              "fail", "Warning", "Not Success", "sample row"}) {
      if (line.find(words) != line.npos) complaints.push_back(line);
    }
  }
  return complaints;
}
