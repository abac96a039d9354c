#include <curl/curl.h>

#include <mutex>
#include <thread>

#include "engine/director.h"
#include "engine/log.h"
#include "net/net_ctrl.h"
#include "net/notification.h"
#include "net/port.h"

namespace {

size_t WriteData(const char* data, size_t size, size_t count, void* body) {
  static_cast<std::string*>(body)->append(data, size * count);
  return size * count;
}

// The body of a 200 answer; empty for everything else.
std::string Fetch(const std::string& url, const std::string& certificates) {
  CURL* const request = curl_easy_init();
  if (!request) return {};
  std::string body;
  curl_easy_setopt(request, CURLOPT_URL, url.c_str());
  curl_easy_setopt(request, CURLOPT_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(request, CURLOPT_WRITEFUNCTION, WriteData);
  curl_easy_setopt(request, CURLOPT_WRITEDATA, &body);
  curl_easy_setopt(request, CURLOPT_CONNECTTIMEOUT, 15L);
  curl_easy_setopt(request, CURLOPT_TIMEOUT, 30L);
  curl_easy_setopt(request, CURLOPT_LOW_SPEED_LIMIT, 1L);
  curl_easy_setopt(request, CURLOPT_LOW_SPEED_TIME, 5L);
  curl_easy_setopt(request, CURLOPT_NOSIGNAL, 1L);
  if (!certificates.empty()) curl_easy_setopt(request, CURLOPT_CAINFO, certificates.c_str());
  long code = 0;
  const bool arrived = curl_easy_perform(request) == CURLE_OK &&
                       curl_easy_getinfo(request, CURLINFO_RESPONSE_CODE, &code) == CURLE_OK && code == 200;
  curl_easy_cleanup(request);
  if (!arrived) return {};
  if (body.empty()) engine::log("content.length()");
  return body;
}

}  // namespace

void NetCtrl::AsyncHttpRequest(const std::string& name, const std::string& url) {
  static std::once_flag prepared;  // before the first thread that uses the library
  std::call_once(prepared, [] { curl_global_init(CURL_GLOBAL_DEFAULT); });
  std::thread([name, url, certificates = net::settings().certificates] {
    std::string body = Fetch(url, certificates);
    if (body.empty()) return;
    engine::director().onMainThread([name, body = std::move(body)]() mutable {
      KXNotification::GetInstance()->PostNotification(name, body.data());
    });
  }).detach();
}
