#pragma once
#include <deque>
#include <functional>
#include <string>

#include "engine/ref.h"

// The client of the update service: asks which version of the app there is, and keeps the game's files up to
// date between two versions of the app. Everything answers later, on the main thread.
class DeltaUpdater : public engine::Ref {
 public:
  enum Error {
    kTransferFailed = 2,
    kBadAnswer = 3,
    kPackageFailed = 4,
    kNewAppVersion = 5,
    kPackageBroken = 6,
    kBadManifest = 8,
    kRefused = 9,
  };

  DeltaUpdater();

  // The service's answer, which only the Java side understands; empty when there is none after a second try.
  void DownloadAndroidUpdateFile(const std::string& suffix,
                                 std::function<void(const std::string& text)> done);

  // --- Packages ---
  void DownloadResPackageList(std::function<void(bool listed)> done);
  bool DownloadPackage();  // the first one listed
  bool CheckWholePackageUpdate();
  void ShowUpgradeNextVersionDialog(const std::string& url);
  void ResetVersion();  // back to the files that came with the app
  void InitVersionUrl();
  std::string GetDownloadingFile() const { return m_oPackages.empty() ? "" : m_oPackages.front().file; }
  int GetPackageSize() const { return m_nPackageSize; }  // in KiB

  int GetLastError() const { return m_nLastError; }
  std::string GetMessage() const { return m_strMessage; }  // for the player
  int GetProgress() const { return m_nProgress; }
  bool IsDownloading() const { return m_bDownloading; }
  void CleanUpdater() { m_bListening = false; }  // hears of nothing that still runs
  void UseFirstAddress() { m_nAddress = 0; }

  void onError(int code);
  void onProgress(int percent);
  void onSuccess(int code);

 private:
  struct Listed {
    std::string file, digest;
    int size;  // in bytes
  };
  void Fetch(const std::string& path, int tries, std::function<void(const std::string&)> done);
  bool ReadManifest(const std::string& text);
  bool Fail(int error);

  std::deque<Listed> m_oPackages;
  std::string m_strFolder, m_strCurrent, m_strMessage;
  int m_nProgress = 0, m_nLastError = 0, m_nPackageSize = 0, m_nAddress = 0;
  bool m_bDownloading = false, m_bListening = true;
};
