#pragma once
#include <cstdint>
#include <cstdio>
#include <functional>
#include <string>

namespace net {

struct HttpAnswer {
  int error = 0;  // of the transfer, as libcurl numbers it; 0: an answer came
  long status = 0;
  std::string body;
};

// One GET request over http or https. Made on the main thread, sent by a worker.
struct HttpRequest {
  explicit HttpRequest(std::string url);

  HttpAnswer Send() const;  // waits for the answer
  // The same on a thread of its own; `done` is called on the main thread.
  void SendAsync(std::function<void(HttpAnswer& answer)> done) const;
  static void WaitForAll();  // until the next frame would bring every answer; for tests

  std::string url, certificates;
  long connectSeconds = 15, seconds = 30;
  size_t mostBytes = 16 << 20;  // of the body; a longer one is an error
  // For downloads: the body is appended to the file, from that byte on.
  std::FILE* file = nullptr;
  int64_t resumeAt = 0;
  std::function<void(int64_t received, int64_t total)> progress;  // on the worker's thread
};

// As a value within an address, whatever it holds.
std::string UrlValue(const std::string& text);

}  // namespace net
