#include <gtest/gtest.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <map>
#include <thread>

#include "engine/director.h"
#include "net/net_ctrl.h"
#include "net/notification.h"
#include "net/port.h"
#include "platform/settings/build_settings.h"
#include "support/logged.h"
#include "support/web_server.h"

namespace {

// What arrives within the time, by notification name.
std::string Heard(const std::string& url, int milliseconds) {
  std::string heard = "nothing";
  const auto listener = engine::events().listen(
      "NC_HTTP_TEST", [&](void* body, int) { heard = static_cast<const char*>(body); });
  NetCtrl::GetInstance()->AsyncHttpRequest("NC_HTTP_TEST", url);
  for (int i = 0; i < milliseconds && heard == "nothing"; ++i) {
    engine::director().step(0);
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  engine::events().unlisten(listener);
  return heard;
}

}  // namespace

TEST(Http, OnlyA200AnswerWithABodyIsToldOf) {
  Logged log;
  WebServer server({{"/rank", "200 OK\r\n\r\n{\"ret\":0}"},
                    {"/empty", "200 OK\r\n\r\n"},
                    {"/gone", "404 Not Found\r\n\r\nlost"},
                    {"/moved", "302 Found\r\nLocation: /rank\r\n\r\nmoved"}});
  EXPECT_EQ(Heard(server.url("/rank"), 20000), "{\"ret\":0}");
  for (const char* path : {"/empty", "/gone", "/moved"})
    EXPECT_EQ(Heard(server.url(path), 200), "nothing") << path;
  EXPECT_EQ(Heard("file:///etc/hostname", 100), "nothing");
  EXPECT_TRUE(log.has("content.length()"));
}

namespace {

// openssl's own small server, with a certificate that only it knows.
class TlsServer {
 public:
  TlsServer() {
    std::filesystem::create_directory(folder);
    run("openssl req -x509 -newkey ec -pkeyopt ec_paramgen_curve:prime256v1 -nodes -keyout key -out cert "
        "-days 2 "
        "-subj /CN=localhost -addext subjectAltName=DNS:localhost >/dev/null 2>&1 && "
        "printf 'HTTP/1.0 200 OK\\r\\n\\r\\nhello' > file");
    run("(openssl s_server -accept 0 -key key -cert cert -HTTP >log 2>&1 & echo $! > pid)");
    for (int i = 0; i < 3000 && run("grep -q ACCEPT log") != 0; ++i)
      std::this_thread::sleep_for(std::chrono::milliseconds(10));
  }
  ~TlsServer() {
    run("kill $(cat pid)");
    std::filesystem::remove_all(folder);
  }
  std::string certificate() const { return folder + "/cert"; }
  std::string url() const {
    std::ifstream log(folder + "/log");
    std::string line, port;
    while (std::getline(log, line))
      if (line.starts_with("ACCEPT")) port = line.substr(line.rfind(':') + 1);
    return "https://localhost:" + port + "/file";
  }

 private:
  int run(const std::string& command) const {
    return std::system(("cd " + folder + " && " + command).c_str());
  }
  const std::string folder = testing::TempDir() + "tls" + std::to_string(getpid());
};

}  // namespace

TEST(Http, TrustsOnlyKnownAuthorities) {
  if (std::system("command -v openssl >/dev/null") != 0)
    GTEST_SKIP() << "this machine has no openssl command";
  const TlsServer server;
  net::settings().certificates = server.certificate();
  EXPECT_EQ(Heard(server.url(), 30000), "hello");
  net::settings().certificates.clear();
  EXPECT_EQ(Heard(server.url(), 500), "nothing");
}
