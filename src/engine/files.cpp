#include "engine/files.h"

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <memory>

#include "engine/archive.h"
#include "engine/log.h"

namespace engine {
namespace {
struct Shared {
  std::mutex mutex;
  std::shared_ptr<const Files::Hook> hook;
  std::string writable = "./";
  std::unordered_map<std::string, Archive::Entry> packed;  // by path; their archives stay in memory for good
};
Shared& shared() {
  static Shared* const one = new Shared;  // outlives worker threads at the program's end
  return *one;
}

std::string plainPath(const std::string& path) { return std::filesystem::path(path).lexically_normal(); }

std::optional<Archive::Entry> packedFile(const std::string& path) {
  std::lock_guard lock(shared().mutex);
  if (shared().packed.empty()) return {};
  const auto found = shared().packed.find(plainPath(path));
  return found == shared().packed.end() ? std::nullopt : std::optional(found->second);
}

bool isFile(const std::string& path) {
  struct stat about;
  return packedFile(path) || (::stat(path.c_str(), &about) == 0 && S_ISREG(about.st_mode));
}

// Only what is read takes memory. Empty on failure.
std::string_view mapFile(const std::string& path, size_t size) {
  const int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
  if (file < 0) return {};
  const void* const start = ::mmap(nullptr, size, PROT_READ, MAP_PRIVATE, file, 0);
  ::close(file);
  return start == MAP_FAILED ? std::string_view() : std::string_view(static_cast<const char*>(start), size);
}

bool addPackedFiles(const std::string& path, std::string_view bytes, std::string& fault) {
  const std::optional<Archive> archive = Archive::open(bytes, fault);
  if (!archive) return false;
  bool any = false;
  std::lock_guard lock(shared().mutex);
  for (const Archive::Entry& entry : archive->getEntries()) {
    if (!entry.name.starts_with("assets/") || entry.name.ends_with('/')) continue;
    shared().packed[plainPath(path + "/" + entry.name)] = entry;
    any = true;
  }
  if (!any) fault = "no folder assets/ in the archive";
  return any;
}

std::string asFolder(std::string path) {
  if (!path.empty() && path.back() != '/') path += '/';
  return path;
}

// Names come from tables, layouts and downloads too: none may climb out of its folder.
bool climbs(const std::string& path) {
  if (path.find('\0') != path.npos) return true;
  return ("/" + path + "/").find("/../") != std::string::npos;
}

std::optional<std::string> readWhole(const std::string& path) {
  if (const auto entry = packedFile(path)) {
    std::optional<std::string> bytes = Archive::read(*entry);
    if (!bytes) log("%s is damaged", path.c_str());
    return bytes;
  }
  const std::unique_ptr<FILE, int (*)(FILE*)> file(std::fopen(path.c_str(), "rb"), std::fclose);
  struct stat about;
  if (!file || ::fstat(::fileno(file.get()), &about) != 0 || !S_ISREG(about.st_mode)) return {};
  std::string bytes(size_t(about.st_size), '\0');
  bytes.resize(std::fread(bytes.data(), 1, bytes.size(), file.get()));
  if (std::ferror(file.get())) return {};
  return bytes;
}

bool writeAll(int file, const std::string& bytes) {
  for (size_t done = 0; done < bytes.size();) {
    const ssize_t written = ::write(file, bytes.data() + done, bytes.size() - done);
    if (written <= 0) return false;
    done += size_t(written);
  }
  return ::fsync(file) == 0;
}
}  // namespace

std::string Files::fullPath(const std::string& path) {
  if (path.empty() || climbs(path)) return {};
  std::lock_guard lock(mutex_);
  if (path[0] == '/') {
    bool allowed = path.starts_with(writablePath());
    for (const std::string& folder : folders_)
      allowed = allowed || (!folder.empty() && path.starts_with(folder));
    return allowed && isFile(path) ? path : std::string();
  }
  if (const auto known = found_.find(path); known != found_.end()) return known->second;
  for (const std::string& folder : folders_)
    if (isFile(folder + path)) return found_[path] = folder + path;
  return {};
}

std::optional<std::string> Files::read(const std::string& path) {
  const std::string full = fullPath(path);
  return full.empty() ? std::nullopt : readFile(full);
}

void Files::addSearchPath(const std::string& folder, bool inFront) {
  std::lock_guard lock(mutex_);
  folders_.insert(inFront ? folders_.begin() : folders_.end(), asFolder(folder));
  found_.clear();
}

void Files::setSearchPaths(std::vector<std::string> folders) {
  for (std::string& folder : folders) folder = asFolder(std::move(folder));
  std::lock_guard lock(mutex_);
  folders_ = std::move(folders);
  found_.clear();
}

std::vector<std::string> Files::getSearchPaths() const {
  std::lock_guard lock(mutex_);
  return folders_;
}

void Files::purgeLookups() {
  std::lock_guard lock(mutex_);
  found_.clear();
}

std::string Files::openAssets(const std::string& path, std::string& fault) {
  struct stat about;
  if (::stat(path.c_str(), &about) != 0) {
    fault = std::strerror(errno);
    return {};
  }
  if (S_ISDIR(about.st_mode)) return asFolder(path);
  const std::string_view bytes = mapFile(path, size_t(about.st_size));
  if (addPackedFiles(path, bytes, fault)) return path + "/assets/";
  if (!bytes.empty()) ::munmap(const_cast<char*>(bytes.data()), bytes.size());
  return {};
}

void Files::setHook(Hook hook) {
  std::lock_guard lock(shared().mutex);
  shared().hook = hook ? std::make_shared<const Hook>(std::move(hook)) : nullptr;
}

const std::string& Files::writablePath() { return shared().writable; }

void Files::setWritablePath(std::string folder) { shared().writable = asFolder(std::move(folder)); }

Files& files() {
  static Files* const one = new Files;
  return *one;
}

Files& workerFiles() {
  static Files* const one = new Files;
  return *one;
}

std::optional<std::string> readFile(const std::string& path) {
  std::optional<std::string> bytes = readWhole(path);
  std::shared_ptr<const Files::Hook> hook;
  {
    std::lock_guard lock(shared().mutex);
    hook = shared().hook;
  }
  if (bytes && hook) bytes = (*hook)(std::move(*bytes));
  return bytes;
}

bool writeFile(const std::string& path, const std::string& bytes) {
  static std::mutex* const one = new std::mutex;
  std::lock_guard lock(*one);
  std::error_code ignored;
  if (const auto folder = std::filesystem::path(path).parent_path(); !folder.empty())
    std::filesystem::create_directories(folder, ignored);
  // A link leads to its file. A device or a pipe is none to replace.
  std::error_code lost;
  const std::string place =
      std::filesystem::is_symlink(path, ignored) ? std::filesystem::canonical(path, lost).string() : path;
  const auto there = std::filesystem::status(place, ignored);
  const bool fits = !lost && (!std::filesystem::exists(there) || std::filesystem::is_regular_file(there));
  const std::string fresh = place + ".new";
  const int file = fits ? ::open(fresh.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644) : -1;
  const bool written = file >= 0 && writeAll(file, bytes);
  if (file >= 0) ::close(file);
  if (written && std::rename(fresh.c_str(), place.c_str()) == 0) return true;
  if (file >= 0) ::unlink(fresh.c_str());
  log("%s could not be written", path.c_str());
  return false;
}

}  // namespace engine
