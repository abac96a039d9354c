#include "host/samples/services.h"

#include <functional>

#include "app/native_interface.h"
#include "base/format.h"
#include "base/screen.h"
#include "engine/settings.h"
#include "host/samples/pilots.h"
#include "model/create_char_data.h"
#include "net/packets/account.h"
#include "net/packets/player.h"
#include "net/packets/recharge.h"
#include "platform/java.h"
#include "platform/settings/build_settings.h"

namespace {

constexpr const char *kAccount = "DesktopAccount", *kRole = "DesktopRole", *kHead = "DesktopHead";

// Whoever comes gets the sample account; only its name and face outlast the program.
void admit(SampleServer& server, const std::function<void()>& updateRankings) {
  const auto setName = [&server, updateRankings](const std::string& name) {
    engine::settings().setText(kRole, name);
    server.account.m_strRoleName = name;
    updateRankings();
  };
  server.On([&server, setName](const tagGMPKG_BIG_LOGIN_REQ&) {
    server.Send(tagGMPKG_BIG_LOGIN_ACK{});
    server.account.m_nHead = Word(engine::settings().getInt(kHead, 0));
    const std::string name = engine::settings().getText(kRole);
    if (name.empty()) return server.Send(tagGMPKG_CREATE_ROLE_NTF{});
    setName(name);
    server.SendAccount();
  });
  server.On([&server, setName](const tagGMPKG_CREATE_ROLE_REQ& request) {
    constexpr Word captain = 0, pilot = 5;
    server.account.m_nHead = request.m_nGender == CreateCharData::kSecondFigure ? pilot : captain;
    engine::settings().setInt(kHead, server.account.m_nHead);
    setName(request.m_strRoleName);
    tagGMPKG_CREATE_ROLE_ACK answer;
    answer.m_oOk.m_strRoleName = request.m_strRoleName;
    server.Send(answer);
    server.SendAccount();
  });
  server.On([setName](const tagGMPKG_ROLE_RENAME_REQ& request, tagGMPKG_ROLE_RENAME_ACK& answer) {
    setName(answer.m_strRoleName = request.m_strRoleName);
  });
}

std::string serverList(int port) {
  static constexpr std::pair<const char*, int> servers[] = {{"天狼星 Sirius", 2},
                                                            {"织女星 Vega", 3},
                                                            {"北极星 Polaris", 1},
                                                            {"大角星 Arcturus", 1},
                                                            {"心宿二 Antares", 5}};
  std::string list;
  int id = 0;
  for (const auto& [name, status] : servers) {
    ++id;
    list += std::string(id > 1 ? "," : "") + R"({"name":")" + name +
            R"(","socket_domain":"127.0.0.1","socket_port":")" + std::to_string(port) + R"(","server_id":")" +
            std::to_string(id) + R"(","status":)" + std::to_string(status) + "}";
  }
  return "200 OK\r\n\r\n{\"ret\":0,\"serverList\":[" + list + R"(],"userData":{"server":["1"]}})";
}

constexpr const char* kNews =
    "200 OK\r\n\r\n"
    R"({"ret":0,"data":[{"type":2,"title":"欢迎，机长！ Welcome, captain!","content":"新的星区已经开放，舰队正在集结。\nA new sector is open, and the fleet is gathering.",
"starttime":1700000000}]})";

// Every ranking across servers is the same, with the player in the fourth place; a day's has its points.
std::string ranking(bool day) {
  const auto entry = [day](int rank) {
    SamplePilot pilot = rank == 4 ? SamplePilot::Own() : SamplePilot(rank - 1);
    std::erase_if(pilot.name, [](char letter) { return letter == '"' || letter == '\\'; });  // it's JSON
    return Format(
        R"({"rank":%d,"server_id":"%d","server_name":"S%d","role_id":"%d","role_name":"%s","icon":"%d",)"
        R"("level":"%d","combat":"%d","title":"0","integral":"%d","today_integral":%d,"damage":"%d"})",
        rank, 1 + rank % 3, 1 + rank % 3, pilot.role, pilot.name, pilot.head, pilot.level, pilot.combat,
        (day ? 180 : 1280) / rank, 180 / rank, 256'000 / rank);
  };
  std::string list = entry(1);
  for (int rank = 2; rank <= SamplePilot::kCount; ++rank) list += "," + entry(rank);
  return "200 OK\r\n\r\n{\"ret\":0,\"data\":{\"my\":" + entry(4) + ",\"list\":[" + list + "]}}";
}

void answerRankings(WebServer& web) {
  web.answer("/json.php?_c=sort", ranking(false));
  web.answer("/json.php?_c=sort&_f=tlist", ranking(true));
}

}  // namespace

SampleServices::SampleServices(Word level)
    : server(engine::make<SampleServer>(level)),
      web({{"/json.php?_c=Server&_f=plist", serverList(server->Listen())},
           {"/json.php?_c=Server&_f=in", "200 OK\r\n\r\n{}"},
           {"/json.php?_c=start", kNews}}) {
  answerRankings(web);
  admit(*server, [this] { answerRankings(web); });
  webAddresses().servers = webAddresses().ranks = web.url("");
  webAddresses().filing = webAddresses().personalInfo = "https://example.org/data";
}

SampleServices::~SampleServices() { webAddresses() = {}; }

void SampleServices::Enter() { server->Enter(); }

void SampleServices::PlayJava() {
  using Texts = std::vector<std::string>;
  const auto answer = [](const char* name, const std::string& text) {
    java::methods()[name] = [text](const Texts&) { return text; };
  };
  answer("getOpId", "1018");  // the channel that lets guests in
  answer("getPhoneId", "desktop");
  answer("getLocalVersion", "1.0");
  answer("getResVersion", "1.0");
  answer("CompareVersionCode", "1");
  answer("getLogoutWithLoginFlag", "1");
  answer("setMultiTouchesFlagEnable", "");
  answer("getAgreementUrl", "https://example.org/terms");
  answer("getPrivacyUrl", "https://example.org/privacy");
  answer("getThreeSDKUrl", "https://example.org/partners");
  answer("isLauncherFromVivoGameCenter", "1");
  java::methods()["getUid"] = [](const Texts&) { return engine::settings().getText(kAccount); };
  java::methods()["Init"] = [](const Texts&) {
    NativeInterface::InitedCallback(true);
    return "";
  };
  java::methods()["Login"] = [](const Texts&) {
    engine::settings().setText(kAccount, "captain");
    NativeInterface::LoginSuccess();
    return "";
  };
  java::methods()["logout"] = [](const Texts&) {
    engine::settings().remove(kAccount);
    NativeInterface::LogoutSuccess();
    return "";
  };
  java::methods()["openURL"] = [](const Texts& texts) {  // for want of a browser
    screen::port().toast(texts[0]);
    return "";
  };
  java::methods()["pay"] = [](const Texts& texts) {
    Send(tagGMPKG_RCG_REQ{Word(std::atoi(texts[0].c_str())), texts[3]});
    return "";
  };
}
