#include <csignal>
#include <cstdio>

#include "app/native_interface.h"
#include "net/dispatch.h"
#include "net/net_ctrl.h"
#include "net/packets/account.h"
#include "platform/crash_report.h"
#include "platform/sdk_manager.h"
#include "platform/settings/build_settings.h"
#include "support/game.h"
#include "ui/net_message_wnd.h"

namespace {
// Plays the Java side and writes down what it is asked for.
struct Bridge : GameTest {
  KXJniHelper& helper = *KXJniHelper::getInstance();
  std::vector<std::string> calls;

  // Installs or replaces one Java method that gives a fixed answer. A call is noted as its name
  // and arguments with a space before each, so an empty argument shows as a trailing space. The
  // method keeps a pointer to this fixture until GameTest's destructor clears the table.
  void play(const std::string& name, const std::string& answer = "") {
    java::methods()[name] = [this, name, answer](const std::vector<std::string>& arguments) {
      std::string call = name;
      for (const std::string& argument : arguments) call += " " + argument;
      calls.push_back(call);
      return answer;
    };
  }
  // The helper is a singleton that outlives the test, while these callbacks may refer to variables
  // of the test body.
  ~Bridge() override {
    helper._pfBindAccountCallback = nullptr;
    helper._pfZheDieChangeCallback = nullptr;
  }
};

TEST_F(Bridge, MissingMethodsGiveNothing) {
  webAddresses().privacy = "https://example.org/privacy";
  EXPECT_EQ(SDKManager::getUserId(), "");
  EXPECT_FALSE(SDKManager::IsWifi());
  // Without a Java method the address falls back to the configured one; once the method answers,
  // its answer wins.
  EXPECT_EQ(SDKManager::getPrivacyUrl(), "https://example.org/privacy");
  EXPECT_EQ(SDKManager::getThreeSDKUrl(), "");
  play("getPrivacyUrl", "https://example.org/own");
  EXPECT_EQ(SDKManager::getPrivacyUrl(), "https://example.org/own");
  // GameTest doesn't reset this global, so a left-over address would reach the next test.
  webAddresses().privacy.clear();
}

TEST_F(Bridge, EventsReachTheirMethods) {
  for (const char* name : {"onGameCheckVersionEnd", "onEnterGame", "onLevelUp", "showShare", "openURL"})
    play(name);
  // Five events give four calls: the first recharge asks nothing of Java. The empty address below
  // makes no call either, although openURL is there to record one.
  for (const SDKEvent event :
       {kSDKCheckVersionGood, kSDKCheckVersionBad, kSDKEnterGame, kSDKLevelUp, kSDKFirstRecharge})
    SDKManager::ReportSDKEvent(event);
  KXJniHelper::showShare("1", "2", "3", "4", "5", "6", "7", "8");
  SDKManager::OpenUrl("");
  EXPECT_EQ(calls, (std::vector<std::string>{"onGameCheckVersionEnd 1", "onGameCheckVersionEnd ",
                                             "onEnterGame", "onLevelUp", "showShare 1 2 3 4 5 6 7 8"}));
}

TEST_F(Bridge, OnlyAZeroMeansThatThePlatformIsReady) {
  for (const auto& [text, ready] : std::initializer_list<std::pair<const char*, bool>>{
           {"0", true}, {"00", false}, {"1", false}, {"", false}, {"true", false}}) {
    // Starts from the opposite value, so a callback that changed nothing would fail in every case.
    LoginData::GetInstance()->setSdkInited(!ready);
    NativeInterface::InitedCallback2(text);
    step(0.1f);
    EXPECT_EQ(LoginData::GetInstance()->getSdkInited(), ready) << text;
  }
}

TEST_F(Bridge, APlatformLoginGivesNameAndTicketAndNobodyLogsThem) {
  play("getUid", "player7");
  play("getTrelTicket", "secret-ticket");
  play("getLogoutWithLoginFlag", "1");
  SDKManager::setGuestLogin(true);
  NativeInterface::LoginSuccess();
  step(0.1f);
  EXPECT_EQ(LoginData::GetInstance()->getUserName(), "player7");
  EXPECT_EQ(NetCtrl::GetInstance()->m_strTicket, "secret-ticket");
  EXPECT_FALSE(SDKManager::isGuestLogin());
  // GameTest's log sink collects these lines, from the start of the game to this point.
  for (const std::string& line : lines) EXPECT_EQ(line.find("secret"), line.npos) << line;

  play("getLogoutWithLoginFlag", "");
  NativeInterface::LoginSuccess();
  step(0.1f);
  EXPECT_EQ(LoginData::GetInstance()->getUserName(), "") << "the platform wants nobody logged in";
}

TEST_F(Bridge, BindingAnAccountTakesOneLogin) {
  play("getUid", "player7");
  play("getLogoutWithLoginFlag", "1");
  play("Login");
  LoginData::GetInstance()->setUserName("guest1");
  int logins = 0;
  // The fixture's destructor doesn't restore this callback, so the usual one is kept and put back
  // at the end. The counter refers to a local variable.
  const auto usual = std::exchange(helper._pfLoginCallback, [&](const std::string&) { ++logins; });
  KXJniHelper::touristsLogin({});
  // The first success belongs to the binding and is no login, so the count stays 0. That ends the
  // waiting, and the second success is an ordinary login.
  for (const int expected : {0, 1}) {
    NativeInterface::LoginSuccess();
    step(0.1f);
    EXPECT_EQ(logins, expected);
  }
  EXPECT_EQ(LoginData::GetInstance()->getUserName(), "guest1") << "until the server agrees";
  // An answer with a result of 5 keeps the guest's name; one with the default result puts the
  // platform's name into both the login data and the network control.
  tagGMPKG_BIND_ACCOUNT_ACK refused, bound;
  refused.m_nResult = 5;
  ProcGameServerProto(refused.kId, &refused);
  EXPECT_EQ(LoginData::GetInstance()->getUserName(), "guest1");
  ProcGameServerProto(bound.kId, &bound);
  EXPECT_EQ(LoginData::GetInstance()->getUserName(), "player7");
  EXPECT_EQ(NetCtrl::GetInstance()->m_strAccount, "player7");
  KXJniHelper::touristsLogin({});
  // The failure ends the binding. Both calls wait for the same step and must run in their order,
  // or the success would be taken for the binding again.
  NativeInterface::LoginFailed();
  NativeInterface::LoginSuccess();
  step(0.1f);
  EXPECT_EQ(logins, 2) << "a binding that failed is over";
  helper._pfLoginCallback = usual;
}

TEST_F(Bridge, GuestsAreThoseOfOneChannelUntilTheyLogIn) {
  EXPECT_FALSE(SDKManager::isGuestLogin());
  play("getOpId", "1018");
  EXPECT_TRUE(SDKManager::isGuestLogin());
  // An explicit setting outweighs the channel that getOpId reports.
  SDKManager::setGuestLogin(false);
  EXPECT_FALSE(SDKManager::isGuestLogin());
  play("getPhoneId", "message digest");
  // The account is "guest" followed by the MD5 of the phone id, here one of the reference texts
  // from the digest tests.
  EXPECT_EQ(SDKManager::getGuestAccount(), "guestf96b697d7cb7938d525a2f31aaf161d0");
}

TEST_F(Bridge, CallsFromOtherThreadsWaitForTheMainOne) {
  std::vector<int> sizes;
  SDKManager::setZheDieChangeCallback([&](int width, int height) { sizes = {width, height}; });
  // Joining first shows that the callback was held back, not just late: the other thread is done
  // and the sizes are still empty.
  std::thread([] { NativeInterface::ZheDieChangeCallback(1080, 2340); }).join();
  EXPECT_TRUE(sizes.empty());
  step(0.1f);
  EXPECT_EQ(sizes, (std::vector{1080, 2340}));
}

TEST_F(Bridge, TheEditBoxAnswersOnce) {
  play("openAndroidEditText");
  int answers = 0;
  KXJniHelper::openAndroidEditText([&](const std::string& text) { answers += text == "typed"; }, "old",
                                   "hint");
  // The first answer uses up the callback, so a repeated one from Java finds nobody waiting.
  for (int i = 0; i < 2; ++i) NativeInterface::InputDone("typed");
  step(0.1f);
  EXPECT_EQ(answers, 1);
  EXPECT_EQ(calls, std::vector<std::string>{"openAndroidEditText old hint"});
}

TEST(Crash, IsToldBeforeItTakesItsCourse) {
  // This style starts the test program anew for the child instead of only forking, which matters
  // because the process has other threads by now.
  GTEST_FLAG_SET(death_test_style, "threadsafe");
  const auto crash = [] {
    // The child has to die of SIGABRT itself, so the default action must be what remains after the
    // report. Installing the report twice may not change that.
    std::signal(SIGABRT, SIG_DFL);
    java::methods()["OnNativeProcessCrashed"] = [](const auto&) {
      std::fputs("told\n", stderr);
      return "";
    };
    InitCrashReport();
    InitCrashReport();
    std::abort();
  };
  EXPECT_EXIT(crash(), testing::KilledBySignal(SIGABRT), "told");
}

TEST(Crash, ABrokenPipeIsNone) {
  GTEST_FLAG_SET(death_test_style, "threadsafe");
  const auto breakPipe = [] {
    // An inherited "ignore" would let the test pass by itself. By default SIGPIPE kills the
    // process, so reaching exit(0) shows that InitCrashReport changed it, and exit(1) would show
    // that it was reported as a crash.
    std::signal(SIGPIPE, SIG_DFL);
    java::methods()["OnNativeProcessCrashed"] = [](const auto&) {
      std::exit(1);
      return "";
    };
    InitCrashReport();
    std::raise(SIGPIPE);
    std::exit(0);
  };
  EXPECT_EXIT(breakPipe(), testing::ExitedWithCode(0), "");
}
}  // namespace
