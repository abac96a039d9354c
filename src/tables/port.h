#pragma once
#include <functional>
#include <string>

namespace tables {

// What the tables need from above; the app fills it in at start-up.
struct Port {
  // A file's plain bytes, empty when there is none. Also called by the worker that reads tables again.
  std::function<std::string(const std::string& path)> readFile = [](const std::string&) {
    return std::string();
  };
};
Port& port();

}  // namespace tables
