#include <gtest/gtest.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <map>
#include <thread>

#include "engine/director.h"
#include "net/net_ctrl.h"
#include "net/notification.h"
#include "net/port.h"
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

TEST(Http, TrustsOnlyKnownAuthorities) {
  if (std::system("command -v openssl >/dev/null") != 0)
    GTEST_SKIP() << "this machine has no openssl command";
  const std::string folder = testing::TempDir() + "tls" + std::to_string(getpid());
  std::filesystem::create_directory(folder);
  const std::string port = std::to_string(20000 + getpid() % 20000);
  const std::string start = "cd " + folder +
                            " && openssl req -x509 -newkey rsa:2048 -nodes -keyout key -out cert -days 2 "
                            "-subj /CN=localhost -addext subjectAltName=DNS:localhost >/dev/null 2>&1 && "
                            "(openssl s_server -accept " +
                            port + " -key key -cert cert -HTTP >/dev/null 2>&1 & echo $! > pid)";
  ASSERT_EQ(std::system(start.c_str()), 0);
  const std::string answers = "cd " + folder + " && printf 'HTTP/1.0 200 OK\\r\\n\\r\\nhello' > file";
  ASSERT_EQ(std::system(answers.c_str()), 0);
  const std::string url = "https://localhost:" + port + "/file";
  net::settings().certificates = folder + "/cert";
  std::string trusted = "nothing";
  for (int i = 0; i < 100 && trusted == "nothing"; ++i) trusted = Heard(url, 100);  // until the server is up
  net::settings().certificates.clear();
  EXPECT_EQ(trusted, "hello");
  EXPECT_EQ(Heard(url, 500), "nothing");
  [[maybe_unused]] const int ended = std::system(("kill $(cat " + folder + "/pid)").c_str());
  std::filesystem::remove_all(folder);
}
