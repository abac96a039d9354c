#pragma once
#include <functional>
#include <mutex>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

namespace engine {

// Reads whole files along an ordered search path. There are two: files() for the game thread, workerFiles()
// for worker threads. A path with a ".." part is missing to them, and so is an absolute one outside of the
// writable folder and the search path's folders.
class Files {
 public:
  std::optional<std::string> read(const std::string& path);  // bytes after the hook; nothing when missing
  std::string fullPath(const std::string& path);             // empty when missing
  bool exists(const std::string& path) { return !fullPath(path).empty(); }
  void addSearchPath(const std::string& folder, bool inFront = false);
  void setSearchPaths(std::vector<std::string> folders);
  std::vector<std::string> getSearchPaths() const;
  void purgeLookups();  // after files came or went

  // What stands for a folder, or for the folder "assets/" of a zip archive, in a search path; empty when it
  // is neither. From then on both readers find "app.zip/assets/a.png" as they find any file.
  static std::string openAssets(const std::string& path, std::string& fault);

  // Every whole-file read of both readers passes through it: bytes in, bytes out.
  using Hook = std::function<std::string(std::string bytes)>;
  static void setHook(Hook hook);
  static const std::string& writablePath();  // ends with "/"
  static void setWritablePath(std::string folder);

 private:
  mutable std::mutex mutex_;
  std::vector<std::string> folders_;
  std::unordered_map<std::string, std::string> found_;
};

Files& files();
Files& workerFiles();

// A file that code names itself, wherever it lies; through the hook as well.
std::optional<std::string> readFile(const std::string& path);
// Replaces the file in one step: a crash leaves the old or the new one. Refuses a device or a pipe.
bool writeFile(const std::string& path, const std::string& bytes);

}  // namespace engine
