/*
 * Brings a package of files into its folder in stages: download, checksum, unpacking into a side
 * folder, moving into place. Fetch runs all of it on a detached thread and sends progress and the
 * final result to the main thread. The stages return 0 or an error, and a later one runs only if
 * those before it succeeded. The partial download stays on disk after a failed transfer, so the
 * next Fetch appends to it.
 */
#include "login/package.h"

#include <algorithm>
#include <filesystem>
#include <memory>
#include <thread>
#include <vector>

#include "base/md5.h"
#include "engine/archive.h"
#include "engine/director.h"
#include "engine/files.h"
#include "engine/log.h"
#include "net/http.h"

using engine::log;

namespace {

// The side folder lies within the target folder, so moveIn can rename the files rather than copy
// them.
constexpr const char *kAside = ".unpacked/", *kVersionTable = "data/version.tbl";

using Told = std::shared_ptr<Package::Delegate>;

// Percents are told once each.
std::function<void(int64_t, int64_t)> counter(const Told& delegate, int64_t resume) {
  return [delegate, resume, last = -1](int64_t received, int64_t total) mutable {
    // The total covers just the part still to come, so the resumed bytes are added on both sides.
    // With 300 on disk, 100 received and 700 expected this gives 400 * 100 / 1000 = 40. Before the
    // first byte it is 0.
    const int percent = received > 0 && total > 0 ? int((resume + received) * 100 / (resume + total)) : 0;
    if (percent == last) return;
    last = percent;
    log("downloading... %d%%, total:%lld, now:%lld", percent, (long long)total, (long long)received);
    engine::director().onMainThread([delegate, percent] { delegate->onProgress(percent); });
  };
}

int download(const Package& package, net::HttpRequest& request, const Told& delegate) {
  // Append mode creates a missing file and keeps the bytes of an earlier attempt. The pointer
  // closes the file on every return.
  const std::unique_ptr<std::FILE, int (*)(std::FILE*)> file(std::fopen(package.GetFile().c_str(), "ab"),
                                                             std::fclose);
  if (!file) {
    log("can not create file %s", package.GetFile().c_str());
    return Package::NoFile;
  }
  // Where a file opened for appending first stands isn't fixed by the standard, so seek before
  // asking for the position.
  std::fseek(file.get(), 0, SEEK_END);
  request.file = file.get();
  request.resumeAt = std::ftell(file.get());
  request.progress = counter(delegate, request.resumeAt);
  const net::HttpAnswer answer = request.Send();
  constexpr long part = 206, nothingLeft = 416;
  // 416 means that no bytes are left to send, as when the whole file is already there. Unpack
  // still checks the digest.
  const bool whole = answer.status == 200 || answer.status == part || answer.status == nothingLeft;
  // A server that can't go on from there sends all again, which doesn't belong behind the first part.
  const bool doubled = answer.status == 200 && request.resumeAt > 0;
  // Flushing brings out write errors, such as a full disk, that buffering would hide.
  const bool written = std::fflush(file.get()) == 0;
  if (doubled) {
    std::error_code error;
    std::filesystem::resize_file(package.GetFile(), 0, error);
    // The file is now empty, so the nested call resumes at 0, can't be doubled and won't recurse
    // again.
    if (!error) return download(package, request, delegate);
  }
  if (answer.error || !whole || doubled || !written) {
    log("error when download package");
    return Package::NoDownload;
  }
  log("succeed downloading package %s", package.GetFile().c_str());
  return 0;
}

bool unpackAside(const engine::Archive& archive, const std::string& folder, std::vector<std::string>& names) {
  for (const engine::Archive::Entry& entry : archive.getEntries()) {
    if (entry.name.ends_with('/')) continue;  // folders come with their files
    const auto content = engine::Archive::read(entry);
    if (!content || !engine::writeFile(folder + kAside + entry.name, *content)) {
      log("can not unpack %s", entry.name.c_str());
      return false;
    }
    names.push_back(entry.name);
  }
  return true;
}

// The version comes last: if this breaks off, the package is fetched again.
bool moveIn(const std::string& folder, std::vector<std::string> names) {
  // False sorts before true, so the version table lands behind every other name, whatever its
  // spelling.
  std::ranges::sort(names, {}, [](const std::string& name) {
    return std::pair(name == kVersionTable, std::string_view(name));
  });
  // An entry listed twice was written to one file. A second rename would find it gone and fail the
  // whole move.
  names.erase(std::unique(names.begin(), names.end()), names.end());
  // Stops at the first failure; files moved before it stay where they are.
  return std::ranges::all_of(names, [&folder](const std::string& name) {
    const std::filesystem::path place = folder + name;
    std::error_code error;
    std::filesystem::create_directories(place.parent_path(), error);
    std::filesystem::rename(folder + kAside + name, place, error);
    if (error) log("can not put %s in its place", name.c_str());
    return !error;
  });
}

}  // namespace

void Package::Fetch(Delegate delegate) const {
  auto told = std::make_shared<Delegate>(std::move(delegate));
  net::HttpRequest request(url);
  request.connectSeconds = 30;
  request.seconds = 3000;
  request.mostBytes = size;
  // The thread works on a copy, so the Package may be destroyed as soon as Fetch returns.
  std::thread([package = *this, request, told = std::move(told)]() mutable {
    int error = download(package, request, told);
    // The progress function holds the delegate too. Letting go of it here leaves the last
    // reference to the main thread.
    request.progress = nullptr;
    if (!error) error = package.Unpack();
    engine::director().onMainThread([told = std::move(told), error] { told->onEnd(error); });
  }).detach();
}

void Package::RemoveUnpacked() const {
  std::error_code ignored;
  std::filesystem::remove_all(folder + kAside, ignored);
}

// No file is in force before all of them are read and written.
int Package::Unpack() const {
  const std::string bytes = engine::readFile(GetFile()).value_or("");
  std::error_code ignored;
  // The file goes before it is checked. A broken one left behind would be resumed by the next
  // Fetch and stay broken.
  if (!std::filesystem::remove(GetFile(), ignored))
    log("can not remove downloaded zip file %s", GetFile().c_str());
  // A package without an announced digest is refused as well.
  if (digest.empty() || Md5(bytes) != digest) {
    log("the package differs from what was announced");
    return Broken;
  }
  std::string fault;
  const auto archive = engine::Archive::open(bytes, fault);
  if (!archive) {
    log("can not open downloaded zip file: %s", fault.c_str());
    return Broken;
  }
  log("start uncompressing");
  std::vector<std::string> names;
  // moveIn isn't reached unless every entry was written to the side folder.
  const bool unpacked = unpackAside(*archive, folder, names) && moveIn(folder, names);
  RemoveUnpacked();
  if (!unpacked) return Broken;
  log("end uncompressing");
  return 0;
}
