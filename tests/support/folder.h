#pragma once
#include <filesystem>
#include <fstream>
#include <string>

// A folder of its own for one test, removed with everything in it.
struct Folder {
  std::string path;
  Folder() {
    std::string name = std::filesystem::temp_directory_path() / "game-test-XXXXXX";
    path = std::string(mkdtemp(name.data())) + "/";
  }
  ~Folder() {
    std::error_code ignored;
    std::filesystem::remove_all(path, ignored);
  }
  std::string write(const std::string& name, const std::string& bytes) const {
    std::filesystem::create_directories(std::filesystem::path(path + name).parent_path());
    std::ofstream(path + name, std::ios::binary) << bytes;
    return path + name;
  }
};
