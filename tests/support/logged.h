#pragma once
#include <algorithm>
#include <string>
#include <vector>

#include "engine/log.h"

// Collects the developer log while it lives.
struct Logged {
  std::vector<std::string> lines;
  Logged() {
    engine::setLogSink([this](const std::string& line) { lines.push_back(line); });
  }
  ~Logged() { engine::setLogSink({}); }
  bool has(const std::string& part) const {
    return std::any_of(lines.begin(), lines.end(),
                       [&](const std::string& line) { return line.find(part) != std::string::npos; });
  }
};
