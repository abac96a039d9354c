#pragma once
#include <functional>
#include <string>

// Fetches a package of game files on a thread of its own, checks it and unpacks it into its folder. A
// download that broke off goes on where it ended.
struct Package {
  enum Error { NoFile = 1, NoDownload = 4, Broken = 6 };
  struct Delegate {  // on the main thread
    std::function<void(int percent)> onProgress;
    std::function<void(int error)> onEnd;  // 0: all is there
  };

  std::string url, folder;  // the folder ends with "/"
  std::string digest;       // its MD5: hexadecimal, lower case
  size_t size = 0;          // more than that is not taken

  void Fetch(Delegate delegate) const;
  int Unpack() const;           // what is downloaded; an error or 0
  void RemoveUnpacked() const;  // what an unpacking that broke off has left aside
  std::string GetFile() const { return folder + "valdren-update-package.zip"; }
};
