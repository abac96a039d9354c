/*
 * Takes DeltaUpdater through manifest, download and unpacking against a local web server, then
 * checks how UpdateWnd steers the same work. A manifest has to be listed before a package can be
 * fetched. Each helper starts an asynchronous request and runs the game until its callback or
 * state reports the end, so the tests read as if the calls were blocking. The packages are built
 * in memory and announced with a digest that a test can get wrong on purpose.
 */
#include "base/md5.h"
#include "engine/widget.h"
#include "login/delta_updater.h"
#include "login/login_scene.h"
#include "login/login_ui_wnd.h"
#include "login/update_wnd.h"
#include "platform/settings/build_settings.h"
#include "support/archives.h"
#include "support/game.h"
#include "support/web_server.h"

using namespace engine;

namespace {
struct Update : GameTest {
  WebServer web;
  RefPtr<DeltaUpdater> updater = make<DeltaUpdater>();
  const std::string package = zip({{"data/version.tbl", "new"}});

  Update() {
    webAddresses().updates = web.url("");
    webAddresses().packages[0] = web.url("/first/");
    webAddresses().packages[1] = web.url("/second/");
  }
  // Resets the addresses as a whole, since they are global and the web server ends with the
  // fixture.
  ~Update() override { webAddresses() = {}; }

  static std::string manifest(const std::string& up, const std::string& data) {
    return "200 OK\r\n\r\n{\"ret\":0,\"up\":" + up + ",\"data\":" + data + "}";
  }
  bool list(const std::string& answer) {
    web.answer("/json.php", answer);
    // Three states: -1 until the callback comes, then 0 or 1. The callback writes to this local
    // variable, so the function must not return before it has been called.
    int listed = -1;
    updater->DownloadResPackageList([&](bool is) { listed = is; });
    EXPECT_TRUE(until([&] { return listed >= 0; }));
    return listed > 0;
  }
  // The size is the real one, but the digest is up to the caller, so a package can be announced
  // that doesn't match its bytes.
  bool listPackage(const std::string& digest) {
    return list(manifest("2", R"({"res":{"md5":")" + digest + R"(","size":)" +
                                  std::to_string(package.size()) + R"(,"file":"p.zip"}})"));
  }
  int fetch() {
    EXPECT_TRUE(updater->DownloadPackage());
    EXPECT_TRUE(until([&] { return !updater->IsDownloading(); }));
    return updater->GetLastError();
  }
};

TEST_F(Update, ReadsWhatThereIsToFetch) {
  const struct {
    const char *up, *data;
    int error, size;
  } cases[] = {
      {"0", "{}", 0, 0},
      {"2", R"({"res":{"md5":"a","size":500,"file":"p"}})", 0, 1},
      {"2", R"({"res":{"md5":"a","size":2047,"file":"p"}})", 0, 1},
      {"2", R"({"res":{"md5":"a","size":2048,"file":"p"}})", 0, 2},
      {"2", R"({"res":{"size":2048,"file":"p"}})", 8, 0},
      {"1", "{}", 8, 0},
      {"3", "{}", 8, 0},
  };
  for (const auto& [up, data, error, size] : cases) {
    // A new updater for each case, so that no error or size is carried over from the one before.
    updater = make<DeltaUpdater>();
    EXPECT_EQ(list(manifest(up, data)), size > 0) << data;
    EXPECT_EQ(updater->GetLastError(), error) << data;
    EXPECT_EQ(updater->GetPackageSize(), size) << data;
  }
  EXPECT_FALSE(list("200 OK\r\n\r\n{\"ret\":1}"));
  EXPECT_EQ(updater->GetLastError(), 9);
}

TEST_F(Update, PutsAPackageBeforeTheFilesOfTheApp) {
  web.answer("/first/p.zip", "200 OK\r\n\r\n" + package);
  ASSERT_TRUE(listPackage(Md5(package)));
  EXPECT_EQ(fetch(), 0);
  EXPECT_EQ(files().read("data/version.tbl"), "new");
  EXPECT_FALSE(updater->DownloadPackage()) << "nothing is left";
  // The package is what supplied the file, so after the reset it can't be found any more.
  updater->ResetVersion();
  EXPECT_FALSE(files().exists("data/version.tbl"));
}

TEST_F(Update, TriesTheSecondAddressAndRefusesWhatWasNotAnnounced) {
  // The three fetches build on one another. While neither address answers, they end in
  // kPackageFailed and then kBadManifest. Once the second address delivers, the digest differs
  // from the announced one, so the package is refused and its file stays out of reach.
  ASSERT_TRUE(listPackage(Md5("something else")));
  EXPECT_EQ(fetch(), DeltaUpdater::kPackageFailed);
  EXPECT_EQ(fetch(), DeltaUpdater::kBadManifest);
  web.answer("/second/p.zip", "200 OK\r\n\r\n" + package);
  EXPECT_EQ(fetch(), DeltaUpdater::kPackageBroken);
  EXPECT_FALSE(files().exists("data/version.tbl"));
}

TEST_F(Update, AsksForTheVersionTwiceAtMost) {
  const auto ask = [&](const std::string& answer) {
    web.answer("/check", answer);
    const size_t before = web.requests().size();
    // An empty text is a valid answer, so a different word has to mark that nothing was heard yet.
    std::string text = "none";
    updater->DownloadAndroidUpdateFile("/check?v=1", [&](const std::string& heard) { text = heard; });
    EXPECT_TRUE(until([&] { return text != "none"; }));
    return text + " " + std::to_string(web.requests().size() - before);
  };
  // The number is the count of requests. CR LF becomes a single line break, and an empty body
  // counts as an answer. Only the 404 is tried again, and its body is not passed on.
  EXPECT_EQ(ask("200 OK\r\n\r\na\r\nb"), "a\nb 1");
  EXPECT_EQ(ask("200 OK\r\n\r\n"), " 1");
  EXPECT_EQ(ask("404 Gone\r\n\r\nlost"), " 2");
  settings().setBool("DEBUG_UPDATE", true);
  ask("200 OK\r\n\r\n");
  EXPECT_EQ(web.requests().back(), "/check?v=1&t=1");
}

// The window's way: the Java side updates the app, or the files must fit it.
TEST_F(Update, TheLoginWaitsForIt) {
  // The Java methods below read these by reference, so changing one in mid-test changes their next
  // answer.
  bool finished = false, fits = false;
  std::string handled;
  java::methods()["GetCheckVersionUrlSuffix"] = [](const auto&) { return "/check"; };
  java::methods()["HandleCheckVersionResult"] = [&](const auto& texts) {
    handled = texts[0];
    return "";
  };
  java::methods()["GetUpdateFinished"] = [&](const auto&) { return finished ? "1" : ""; };
  java::methods()["CompareVersionCode"] = [&](const auto&) { return fits ? "1" : ""; };
  auto* const scene = dynamic_cast<LoginScene*>(SceneManager::GetInstance()->GetScene());
  // Asks for the current window each time, because the scene replaces it. -1 means that another
  // window is shown.
  const auto state = [&] {
    auto* const wnd = dynamic_cast<UpdateWnd*>(scene->GetCurrentWnd());
    return wnd ? int(wnd->GetState()) : -1;
  };
  LoginData::GetInstance()->GotoLayer(LoginData::kShowUpdate);
  ASSERT_TRUE(until([&] { return state() == UpdateWnd::E_US_WAITING; }))
      << "no answer, and the files don't fit";
  web.answer("/check", "200 OK\r\n\r\nnew app");
  scene->find<Button>("Button_Tips_Confirm")->click();
  ASSERT_TRUE(until([&] { return state() == UpdateWnd::E_US_UPDATE_DELTA; }));
  EXPECT_EQ(handled, "new app");
  // A second passes without a change, as the Java side hasn't reported the end yet.
  step(1);
  EXPECT_EQ(state(), UpdateWnd::E_US_UPDATE_DELTA);
  finished = true;
  step(0.5f);
  EXPECT_TRUE(dynamic_cast<LoginUIWnd*>(scene->GetCurrentWnd()));
}
}  // namespace
