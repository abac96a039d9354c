#include "net/http.h"

#include <curl/curl.h>

#include <atomic>
#include <memory>
#include <mutex>
#include <thread>

#include "engine/director.h"
#include "engine/log.h"
#include "net/net_ctrl.h"
#include "net/notification.h"
#include "platform/settings/build_settings.h"

namespace {

std::atomic<int> runningTransfers;

struct Transfer {
  const net::HttpRequest& request;
  CURL* handle;
  std::string& body;
  size_t received = 0;
};

// Error pages don't belong into a file.
size_t Receive(const char* data, size_t size, size_t count, void* context) {
  Transfer& transfer = *static_cast<Transfer*>(context);
  const size_t length = size * count;
  if ((transfer.received += length) > transfer.request.mostBytes) return 0;
  long status = 0;
  curl_easy_getinfo(transfer.handle, CURLINFO_RESPONSE_CODE, &status);
  if (transfer.request.file)
    return status == 200 || status == 206 ? std::fwrite(data, 1, length, transfer.request.file) : length;
  transfer.body.append(data, length);
  return length;
}

int Progress(void* context, curl_off_t total, curl_off_t received, curl_off_t, curl_off_t) {
  static_cast<Transfer*>(context)->request.progress(received, total);
  return 0;
}

void SetUp(CURL* handle, Transfer& transfer) {
  const net::HttpRequest& request = transfer.request;
  curl_easy_setopt(handle, CURLOPT_URL, request.url.c_str());
  curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, Receive);
  curl_easy_setopt(handle, CURLOPT_WRITEDATA, &transfer);
  curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT, request.connectSeconds);
  curl_easy_setopt(handle, CURLOPT_TIMEOUT, request.seconds);
  curl_easy_setopt(handle, CURLOPT_LOW_SPEED_LIMIT, 1L);
  curl_easy_setopt(handle, CURLOPT_LOW_SPEED_TIME, 5L);
  curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
  if (!request.certificates.empty()) curl_easy_setopt(handle, CURLOPT_CAINFO, request.certificates.c_str());
  if (request.resumeAt) curl_easy_setopt(handle, CURLOPT_RESUME_FROM_LARGE, curl_off_t{request.resumeAt});
  if (!request.progress) return;
  curl_easy_setopt(handle, CURLOPT_NOPROGRESS, 0L);
  curl_easy_setopt(handle, CURLOPT_XFERINFOFUNCTION, Progress);
  curl_easy_setopt(handle, CURLOPT_XFERINFODATA, &transfer);
}

}  // namespace

net::HttpRequest::HttpRequest(std::string url) : url(std::move(url)), certificates(settings().certificates) {
  static std::once_flag prepared;  // before the first thread that uses the library
  std::call_once(prepared, [] { curl_global_init(CURL_GLOBAL_DEFAULT); });
}

net::HttpAnswer net::HttpRequest::Send() const {
  HttpAnswer answer;
  CURL* const handle = curl_easy_init();
  if (!handle) {
    engine::log("can not init curl");
    answer.error = CURLE_FAILED_INIT;
    return answer;
  }
  Transfer transfer{*this, handle, answer.body};
  SetUp(handle, transfer);
  answer.error = curl_easy_perform(handle);
  curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &answer.status);
  curl_easy_cleanup(handle);
  return answer;
}

void net::HttpRequest::SendAsync(std::function<void(HttpAnswer&)> done) const {
  // What the function holds isn't for other threads: they only pass it on.
  auto shared = std::make_shared<std::function<void(HttpAnswer&)>>(std::move(done));
  ++runningTransfers;
  std::thread([request = *this, shared = std::move(shared)]() mutable {
    auto answer = std::make_shared<HttpAnswer>(request.Send());
    engine::director().onMainThread([shared = std::move(shared), answer] { (*shared)(*answer); });
    --runningTransfers;
  }).detach();
}

void net::HttpRequest::WaitForAll() {
  while (runningTransfers > 0) std::this_thread::sleep_for(std::chrono::milliseconds(1));
}

std::string net::UrlValue(const std::string& text) {
  std::string escaped;
  for (const unsigned char letter : text) {
    const bool plain = (letter >= '0' && letter <= '9') || (letter >= 'a' && letter <= 'z') ||
                       (letter >= 'A' && letter <= 'Z') ||
                       std::string_view("-._~").find(char(letter)) != std::string::npos;
    constexpr char digits[] = "0123456789ABCDEF";
    if (plain)
      escaped += char(letter);
    else
      escaped += {'%', digits[letter >> 4], digits[letter & 15]};
  }
  return escaped;
}

void NetCtrl::AsyncHttpRequest(const std::string& name, const std::string& url) {
  net::HttpRequest(url).SendAsync([name](net::HttpAnswer& answer) {
    if (answer.error || answer.status != 200) return;
    if (answer.body.empty()) return engine::log("content.length()");
    KXNotification::GetInstance()->PostNotification(name, answer.body.data());
  });
}
