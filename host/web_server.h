/*
 * Serves canned HTTP answers from a background thread, one connection at a time. The constructor
 * binds a port and starts the thread; serve() reads a request up to its blank line, and find()
 * records the path and picks the text to send. Callers may change answers or read the requests
 * meanwhile, because both are guarded by mutex_. Destruction raises a flag and waits for the
 * thread.
 */
#pragma once
#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// Answers HTTP requests on the loopback address with fixed texts by the beginning of the path, the longest
// that fits: "200 OK\r\n\r\nbody".
class WebServer {
 public:
  explicit WebServer(std::map<std::string, std::string> answers = {}) : answers_(std::move(answers)) {
    listener_ = ::socket(AF_INET, SOCK_STREAM, 0);
    // Zeroed, so the port is 0 and the system picks a free one; getsockname() then writes the
    // chosen port back here.
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    auto* const raw = reinterpret_cast<sockaddr*>(&address);
    if (::bind(listener_, raw, size) == 0 && ::listen(listener_, 8) == 0)
      ::getsockname(listener_, raw, &size);
    port_ = ntohs(address.sin_port);
    // Started last, as serve() uses the listener at once.
    thread_ = std::thread([this] { serve(); });
  }
  ~WebServer() {
    // The thread must have ended before the listener is closed, since it still polls it.
    ending_ = true;
    thread_.join();
    ::close(listener_);
  }
  void answer(const std::string& path, const std::string& text) {
    std::lock_guard lock(mutex_);
    answers_[path] = text;
  }
  std::vector<std::string> requests() const {  // all so far
    std::lock_guard lock(mutex_);
    return requests_;
  }
  std::string url(const std::string& path) const {
    return "http://127.0.0.1:" + std::to_string(port_) + path;
  }

 private:
  void serve() {
    while (!ending_) {
      pollfd waiting{listener_, POLLIN, 0};
      // The timeout of 5 ms lets an idle loop notice ending_.
      if (::poll(&waiting, 1, 5) <= 0) continue;
      const int client = ::accept(listener_, nullptr, nullptr);
      std::string request;
      char bytes[1024];
      // Headers can arrive in pieces, so the end is sought in everything received so far. A closed
      // or failed connection ends the reading too.
      while (request.find("\r\n\r\n") == std::string::npos) {
        const ssize_t count = ::recv(client, bytes, sizeof bytes, 0);
        if (count <= 0) break;
        request.append(bytes, size_t(count));
      }
      size_t start = request.find(' ') + 1;
      if (request.compare(start, 7, "http://") == 0)  // asked as a proxy
        start = std::min(request.find('/', start + 7), request.size());
      const std::string text = "HTTP/1.0 " + find(request.substr(start, request.find(' ', start) - start));
      // MSG_NOSIGNAL turns a client that has hung up into an error instead of a signal that would
      // end the process.
      [[maybe_unused]] const ssize_t sent = ::send(client, text.data(), text.size(), MSG_NOSIGNAL);
      ::close(client);
    }
  }

  std::string find(const std::string& path) {
    std::lock_guard lock(mutex_);
    // Recorded even when no answer fits.
    requests_.push_back(path);
    std::string best = "404 Not Found\r\n\r\n";
    // For "/a/b/c", "/a" matches first and "/a/b" then replaces it.
    for (const auto& [start, text] : answers_)  // longer ones follow
      if (path.starts_with(start)) best = text;
    return best;
  }

  // Mutable so that the const requests() can lock it.
  mutable std::mutex mutex_;
  std::map<std::string, std::string> answers_;
  std::vector<std::string> requests_;
  int listener_ = -1, port_ = 0;
  std::atomic<bool> ending_{false};
  std::thread thread_;
};
