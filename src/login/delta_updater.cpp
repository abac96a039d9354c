/*
 * Asks the update service for a package list, downloads the listed package and keeps error,
 * message and progress for a caller to poll. DownloadResPackageList has to succeed before
 * DownloadPackage has anything to fetch. Text answers go through Fetch, which tries again on
 * failure; packages go through Package, whose results arrive in onProgress, onError and onSuccess.
 * Those three keep the state, including which of two download addresses is next. After
 * CleanUpdater, answers still on their way are dropped.
 */
#include "login/delta_updater.h"

#include <algorithm>
#include <filesystem>

#include "base/text.h"
#include "engine/files.h"
#include "engine/log.h"
#include "engine/settings.h"
#include "engine/value.h"
#include "login/package.h"
#include "model/login_data.h"
#include "net/http.h"
#include "platform/sdk_manager.h"
#include "platform/settings/build_settings.h"
#include "ui/common_wnd.h"

using engine::log;

DeltaUpdater::DeltaUpdater() : m_strFolder(engine::Files::writablePath() + "package/") {
  std::error_code ignored;
  // Made only for its paths: with it, the package file and the unpacked files of an earlier run
  // are removed. Errors are ignored, since there may be nothing to remove.
  const Package last{{}, m_strFolder, {}, 0};
  std::filesystem::remove(last.GetFile(), ignored);
  last.RemoveUnpacked();
}

// --- Single answers ---

// As the other end of the line wants it.
static std::string withNewLines(std::string text) {
  StringReplace(text, "\r\n", "\n");
  return text;
}

// The number of tries includes the first, so 2 means one repetition. The callback gets an empty
// text if no address is set or the last try fails, and is not called at all once m_bListening is
// false.
void DeltaUpdater::Fetch(const std::string& path, int tries, std::function<void(const std::string&)> done) {
  const std::string test = engine::settings().getBool("DEBUG_UPDATE") ? "&t=1" : "";
  if (webAddresses().updates.empty()) return done({});
  auto answered = [this, path, tries, done = std::move(done)](net::HttpAnswer& answer) {
    if (!m_bListening) return;
    const bool good = !answer.error && answer.status == 200;
    if (!good) {
      log("can not get file content, error code is %d, status %ld", answer.error, answer.status);
      onError(answer.error ? kTransferFailed : kBadAnswer);
      // Leaves before the callback, which must hear only of the last try.
      if (tries > 1) return Fetch(path, tries - 1, done);
    }
    done(good ? withNewLines(std::move(answer.body)) : std::string());
  };
  net::HttpRequest(webAddresses().updates + path + test)
      .SendAsync(engine::guarded(this, std::move(answered)));
}

void DeltaUpdater::DownloadAndroidUpdateFile(const std::string& suffix,
                                             std::function<void(const std::string&)> done) {
  Fetch(suffix, 2, std::move(done));
}

// --- The list of packages ---

void DeltaUpdater::InitVersionUrl() { m_oPackages.clear(); }

// List and size are emptied first, so that a failed request leaves nothing of an earlier one to
// download.
void DeltaUpdater::DownloadResPackageList(std::function<void(bool)> done) {
  InitVersionUrl();
  m_nPackageSize = 0;
  const std::string path =
      Format("/json.php?_c=patch&_f=ios&ver=%s&opid=%s&device=%s",
             net::UrlValue(engine::settings().getText("VERSION_TBL")), net::UrlValue(SDKManager::getOpId()),
             net::UrlValue(SDKManager::getDeviceId()));
  Fetch(path, 2, [this, done = std::move(done)](const std::string& text) { done(ReadManifest(text)); });
}

bool DeltaUpdater::Fail(int error) {
  m_nLastError = error;
  return false;
}

// True only if a package was listed. An "up" of 0 means there is nothing to fetch and sets no
// error, 1 with a text opens the upgrade dialog, and 2 needs a complete package entry. Anything
// else, such as 1 without a text, ends as kBadManifest.
bool DeltaUpdater::ReadManifest(const std::string& text) {
  using Kind = engine::Value::Kind;
  const engine::Value json = text.empty() ? engine::Value() : engine::parseJson(text, "package list");
  if (!json) return false;
  if (json["ret"].integer(-1) != 0) return Fail(kRefused);
  const engine::Value &data = json["data"], &package = data["res"];
  const int kind = json["up"].integer(-1);
  if (kind == 0) return false;
  if (kind == 1 && data["upgrade"].getKind() == Kind::Text) {
    ShowUpgradeNextVersionDialog(data["upgrade"].text());
    return false;
  }
  const bool whole = package["md5"].getKind() == Kind::Text && package["file"].getKind() == Kind::Text &&
                     package["size"].getKind() == Kind::Number;
  if (kind != 2 || !whole) return Fail(kBadManifest);
  const int size = std::max(package["size"].integer(), 0);
  m_oPackages.push_back({package["file"].text(), package["md5"].text(), size});
  // Whole KiB, but at least 1: 5000 bytes give 4, and 300 bytes would give 0 and are raised to 1.
  m_nPackageSize = std::max(size / 1024, 1);
  return true;
}

// --- Packages ---

bool DeltaUpdater::DownloadPackage() {
  // A second call during a download starts nothing and still reports success.
  if (m_bDownloading) return true;
  if (m_oPackages.empty() || m_oPackages.front().file.empty()) return false;
  const Listed& next = m_oPackages.front();
  const Package package{webAddresses().packages[m_nAddress] + next.file, m_strFolder, next.digest,
                        size_t(next.size)};
  std::error_code ignored;
  std::filesystem::create_directories(m_strFolder, ignored);
  // Compared before m_strCurrent is overwritten. If the same file is asked for again, what is
  // already there stays for Package::Fetch.
  if (next.file != m_strCurrent)
    std::filesystem::remove(package.GetFile(), ignored);  // a part of another one
  m_strCurrent = next.file;
  m_bDownloading = true;
  // Wraps a member so that m_bListening is read when the answer comes, not when the download
  // starts; CleanUpdater therefore silences a running download too.
  const auto heard = [this](void (DeltaUpdater::*tell)(int)) {
    return engine::guarded(this, [this, tell](int value) {
      if (m_bListening) (this->*tell)(value);
    });
  };
  const auto ended = [this](int error) {
    if (m_bListening) {
      if (error) {
        onError(error);
      } else {
        onSuccess(0);
      }
    }
  };
  package.Fetch({heard(&DeltaUpdater::onProgress), engine::guarded(this, ended)});
  return true;
}

// Codes without a row, such as kBadAnswer, keep the message that was there. kPackageFailed is
// handled apart: the first time it shows 1000051, switches to the second address and stays the
// last error. If the second address fails too, it shows 1000050 and the last error becomes
// kBadManifest.
void DeltaUpdater::onError(int code) {
  static constexpr std::pair<int, uint32_t> messages[] = {
      {1, 1000052}, {kTransferFailed, 1000048}, {kNewAppVersion, 1000047}, {kPackageBroken, 1000053}};
  for (const auto& [error, text] : messages)
    if (error == code) m_strMessage = GetStr(text);
  m_nLastError = code;
  m_bDownloading = false;
  if (code != kPackageFailed) return;
  m_strMessage = GetStr(m_nAddress == 0 ? 1000051 : 1000050);
  // Has to look at the address before the next line sets it, or the first failure would already
  // count as the second.
  if (m_nAddress == 1) m_nLastError = kBadManifest;
  m_nAddress = 1;
}

void DeltaUpdater::onProgress(int percent) {
  // A negative value leaves progress and message as they were.
  if (percent < 0) return;
  m_nProgress = percent;
  m_strMessage = GetStr(1000055);
}

void DeltaUpdater::onSuccess(int code) {
  if (code == 0) {
    m_strMessage = GetStr(1000056);
    // Takes the finished package off the list, so GetDownloadingFile and DownloadPackage go on to
    // the next one, if any.
    if (!m_oPackages.empty()) m_oPackages.pop_front();
  }
  LoginData::GetInstance()->UpdateVersion();
  // The next package starts at the first address again.
  m_nLastError = m_nAddress = 0;
  m_bDownloading = false;
}

// Compares nothing itself: it has LoginData update the version, clears the last error and answers
// true.
bool DeltaUpdater::CheckWholePackageUpdate() {
  LoginData::GetInstance()->UpdateVersion();
  m_nLastError = 0;
  return true;
}

void DeltaUpdater::ShowUpgradeNextVersionDialog(const std::string& url) {
  // Records the error before the dialog opens, so a caller polling GetLastError sees
  // kNewAppVersion.
  onError(kNewAppVersion);
  CommonWnd::ShowMessage({.text = GetStr(1000058),
                          .type = CommonMessage::YesOnly,
                          .onConfirm =
                              [url] {
                                SDKManager::OpenUrl(url);
                                CommonWnd::Get()->setEnabled(true);  // there is no way on but this one
                              },
                          .confirmCaption = GetStr(1000057)});
}

void DeltaUpdater::ResetVersion() {
  m_strMessage.clear();
  std::error_code ignored;
  std::filesystem::remove_all(m_strFolder, ignored);
  log("KXDebug: ResetVersion Path = %s", m_strFolder.c_str());
  // Remembered lookups could still point into the folder just deleted, so both file objects have
  // to forget them. DownloadPackage creates the folder again when needed.
  engine::files().purgeLookups();
  engine::workerFiles().purgeLookups();
}
