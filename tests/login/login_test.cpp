/*
 * Follows the login from the text of a server list to a guest entering the game, with local web
 * and game servers in place of the real ones. The list tests feed JSON straight into LoginData,
 * and the later ones let it fetch the same JSON over HTTP and wait for the outcome with until().
 * Addresses, Java methods and LoginData are shared state, so each test sets what it needs before
 * the first request. The last tests cover the grouping of servers and the reading of news, which
 * need no game.
 */
#include "dialogs/dialog_ui_layer.h"
#include "engine/widget.h"
#include "login/login_permission_wnd.h"
#include "login/login_scene.h"
#include "login/login_server_wnd.h"
#include "login/login_ui_wnd.h"
#include "model/login_news.h"
#include "net/net_ctrl.h"
#include "platform/sdk_manager.h"
#include "platform/settings/build_settings.h"
#include "support/game.h"
#include "support/game_server.h"
#include "support/web_server.h"
#include "tables/base_tables.h"
#include "ui/common_wnd.h"
#include "ui/message_wnd.h"

using namespace engine;

namespace {
// One entry of the list. Port and id are sent as strings and the status as a number. The values go
// in unescaped, so they must not contain quotes.
std::string server(const std::string& id, const std::string& name, int port = 1, int status = 1) {
  return R"({"name":")" + name + R"(","socket_domain":"127.0.0.1","socket_port":")" + std::to_string(port) +
         R"(","server_id":")" + id + R"(","status":)" + std::to_string(status) + "}";
}
// Both arguments are pasted in as raw JSON, so the caller writes the commas between entries and
// the quotes around ids.
std::string list(const std::string& servers, const std::string& history = "") {
  return R"({"ret":0,"serverList":[)" + servers + R"(],"userData":{"server":[)" + history + "]}}";
}

struct Login : GameTest {
  LoginData& login = *LoginData::GetInstance();
  // The addresses are global and would otherwise still point to a web server that ended with its
  // test.
  ~Login() override {
    webAddresses().servers.clear();
    webAddresses().updates.clear();
  }
};

TEST_F(Login, ReadsAListOfServersAndWhereThePlayerWas) {
  // The key ends in the user's name, so this entry counts only for ann. It has to be there before
  // the list is read.
  settings().setText("LOCAL_SERVER_ann", "7");
  login.setUserName("ann");
  // The history becomes 7, 12: the locally stored id comes first, 0 is dropped, and the second 7
  // isn't repeated. The first of them selects Venus. The entry that has only a name is left out.
  login.setStrServerList(
      list(server("12", "Mars") + "," + server("7", "Venus") + R"(,{"name":"half"})", R"(0,"12",7)"));
  ASSERT_EQ(login.GetServerList().size(), 2u);
  EXPECT_EQ(login.GetServerList()[0].hostV6, "unknown");
  EXPECT_EQ(login.GetHistory(), (std::vector<std::string>{"7", "12"}));
  EXPECT_EQ(login.GetSelectServerName(), "Venus");
  const std::string good = login.LoadServerString();
  EXPECT_FALSE(good.empty());

  // A bad answer sets the error but touches neither the servers in memory nor the text stored for
  // next time.
  for (const char* bad : {"", "{", "{}", R"({"ret":-1})"}) {
    login.setStrServerList(bad);
    EXPECT_EQ(login.getErrorCode(), LoginData::E_INVALID_CONTENT) << bad;
    EXPECT_EQ(login.GetServerList().size(), 2u) << bad;
    EXPECT_EQ(login.LoadServerString(), good) << bad;
  }
  login.setStrServerList(R"({"ret":0})");
  EXPECT_TRUE(login.GetServerList().empty());
  // Set by hand, so that the next check sees only what the empty list does to the code.
  login.setErrorCode(LoginData::E_SUCCESS);
  login.setStrServerList(list(""));
  EXPECT_EQ(login.getErrorCode(), LoginData::E_SUCCESS) << "an empty list is one, too";
}

TEST_F(Login, AsksTheServiceWithoutLettingValuesChangeTheQuestion) {
  WebServer web({{"/json.php?_c=Server&_f=plist", "200 OK\r\n\r\n" + list(server("1", "Mars"))}});
  webAddresses().servers = web.url("");
  // Contains the characters that would end or split a parameter. Unescaped, x=1 would become a
  // parameter of its own and # would cut off the rest.
  java::methods()["getOpId"] = [](const auto&) { return "10&x=1 #"; };
  login.setUserName("ann");
  login.RequestServerList();
  EXPECT_EQ(login.getErrorCode(), LoginData::E_WAIT);
  ASSERT_TRUE(until([&] { return !login.getIsRequesting(); }));
  EXPECT_EQ(login.getErrorCode(), LoginData::E_SUCCESS);
  EXPECT_EQ(web.requests().back(),
            "/json.php?_c=Server&_f=plist&opid=10%26x%3D1%20%23&userid=ann&ver=&gameopid=&device=");
  settings().setBool("DEBUG_SERVER", true);
  // With DEBUG_SERVER on, t=1 is added only if there is no extra text. An extra takes its place
  // directly after device=.
  for (const auto& [extra, end] : {std::pair{"", "&t=1"}, {"&t=2", "device=&t=2"}}) {
    login.setRequestExtra(extra);
    login.RequestServerList();
    ASSERT_TRUE(until([&] { return !login.getIsRequesting(); }));
    EXPECT_TRUE(web.requests().back().ends_with(end)) << web.requests().back();
  }
}

TEST_F(Login, TellsWhenAServerOpens) {
  // The first row is the text without a time, the second the format that takes month, day, hour
  // and minute.
  fill(g_oTblString, "ID\tReadme\tStringDesc\r\n-\r\n1000078\t-\tclosed\r\n1000079\t-\t%d/%d %02d:%02d");
  constexpr uint32_t now = 1'700'000'000, day = 86400;  // the 14th of November, 22:13
  const auto said = [&](int code, uint32_t time) {
    login.NotifyServerError(code, time);
    return GlobalLogicData::GetInstance()
        ->getMessageWnd()
        ->find<Text>("Label_Wrong_Message_Hint")
        ->getString();
  };
  CGMPlayer::GetInstance()->SetServerTime(now);
  EXPECT_EQ(said(0, 0), "closed");
  // Six days ahead is still shown as a date, 14 + 6 = 20. Two seconds beyond seven days it is not,
  // and the plain text appears.
  EXPECT_EQ(said(1, now + 6 * day), "11/20 22:13");
  EXPECT_EQ(said(1, now + 7 * day + 2), "closed");
  // 1700086400 is now plus one day. The next call passes no time, so the 15th can only come from
  // this list.
  login.setStrServerList(R"({"ret":0,"serverList":[{"name":"Mars","socket_domain":"h","socket_port":"1",
    "server_id":"1","status":7,"first_opentime":"1700086400"}]})");
  EXPECT_EQ(said(0, 0), "11/15 22:13");
}

// From the terms to the chosen server and through its door.
TEST_F(Login, LeadsANewPlayerIntoTheGame) {
  GameServer game;
  bool guest = false;
  game.on<tagGMPKG_BIG_LOGIN_REQ>([&](const tagGMPKG_BIG_LOGIN_REQ& request) {
    guest = request.m_nKind == request.kGuest && request.m_strPassword.empty();
    ++game.logins;
  });
  // The game server must exist by now, because its port goes into the list that the player will
  // choose from.
  WebServer web(
      {{"/json.php?_c=Server&_f=plist", "200 OK\r\n\r\n" + list(server("1", "Mars", game.port()))}});
  webAddresses().servers = web.url("");
  java::methods()["getOpId"] = [](const auto&) { return "1018"; };
  java::methods()["getPhoneId"] = [](const auto&) { return "phone"; };
  // With "1" the files count as fitting the app, so the way leads on to the login window.
  java::methods()["CompareVersionCode"] = [](const auto&) { return "1"; };
  java::methods()["Init"] = [](const auto&) { return ""; };

  auto* const scene = dynamic_cast<LoginScene*>(SceneManager::GetInstance()->GetScene());
  ASSERT_TRUE(scene);
  EXPECT_FALSE(scene->GetCurrentWnd()) << "first the terms";
  scene->find<Button>("Button_Confirm")->click();
  ASSERT_TRUE(until([&] { return dynamic_cast<LoginUIWnd*>(scene->GetCurrentWnd()); }));
  auto* const wnd = dynamic_cast<LoginUIWnd*>(scene->GetCurrentWnd());
  EXPECT_EQ(wnd->GetPanelType(), LoginUIWnd::E_LOGIN);
  wnd->OnGuestLoginClick();
  ASSERT_TRUE(until([&] { return wnd->GetPanelType() == LoginUIWnd::E_SELECT_SERVER; }));
  step(0.05f);
  EXPECT_EQ(wnd->find<Text>("Label_Name")->getString(), "Mars");

  wnd->OnGoClick();
  EXPECT_FALSE(NetCtrl::GetInstance()->IsLinkUp()) << "the terms aren't accepted";
  // The same click on Go did nothing before this tick. The tick is also stored in the settings.
  wnd->find<CheckBox>("CheckBox_Privacy")->click();
  EXPECT_TRUE(settings().getBool("PRIVACY_PERMISSION"));
  wnd->OnGoClick();
  EXPECT_TRUE(until([&] { return game.logins == 1; }));
  EXPECT_TRUE(guest);
  EXPECT_TRUE(login.m_bNewLogin);
  // NetCtrl outlives this test, so the link is closed before the local game server goes away.
  NetCtrl::GetInstance()->Disconnect();
}

TEST_F(Login, AtHomeTheTermsAreOnlyToBeRead) {
  goHome();
  OpenDialog(212);
  step(1);
  UIBaseWnd* const wnd = NormalSceneData::GetInstance()->GetDialogByType(212);
  ASSERT_TRUE(wnd);
  EXPECT_FALSE(wnd->find("Button_Confirm")->isVisible());
  EXPECT_FALSE(wnd->find("Button_Refuse")->isVisible());
  wnd->find<Button>("Button_Close")->click();
  step(1);
  EXPECT_FALSE(NormalSceneData::GetInstance()->GetTopDialog());
}

TEST_F(Login, WithoutAListThePlayerIsAskedAfterTheSecondTry) {
  // It has no answers yet, so every request for the list fails at first.
  WebServer web;
  webAddresses().servers = web.url("");
  login.GotoLayer(LoginData::kShowLogin);
  login.setUserName("ann");
  login.setLoginUIWndDirty(true);
  ASSERT_TRUE(until([&] { return CommonWnd::Get()->isVisible(); }));
  EXPECT_EQ(web.requests().size(), 2u);
  // Two more seconds bring no third request: after two tries it is the player's turn.
  step(2);
  EXPECT_EQ(web.requests().size(), 2u);
  web.answer("/json.php", "200 OK\r\n\r\n" + list(server("1", "Mars")));
  CommonWnd::Get()->find<Button>("Button_Tips_Confirm")->click();
  EXPECT_TRUE(until([&] { return login.GetServerList().size() == 1; })) << "asking again must help";
}

TEST_F(Login, ABrokenListOfLastTimeIsForgotten) {
  login.SaveServerString("{");
  // Using the broken text fails and also erases it, so the next start doesn't stumble over it
  // again.
  EXPECT_FALSE(login.UseLastServerList());
  EXPECT_EQ(login.LoadServerString(), "");
  login.SaveServerString(list(server("1", "Mars")));
  EXPECT_TRUE(login.UseLastServerList());
}

TEST(ServerGroups, PutWhatIsOverIntoTheFirst) {
  // Groups hold 50 servers, and the first takes the remainder: 120 gives 20, 50, 50, so the second
  // starts at 20. Two servers share a row, rounded up, as in 21 servers and 11 rows. With a single
  // group, GetFirst(1) is the end of the list.
  const struct {
    size_t servers, groups, first, rows, secondAt;
  } cases[] = {{120, 3, 20, 10, 20}, {21, 1, 21, 11, 21}, {100, 2, 50, 25, 50}, {0, 0, 0, 0, 0}};
  for (const auto& [servers, groups, first, rows, secondAt] : cases) {
    SCOPED_TRACE(servers);
    const ServerGroups all{servers};
    EXPECT_EQ(all.GetCount(), groups);
    EXPECT_EQ(all.GetSize(0), first);
    EXPECT_EQ(all.GetRows(0), rows);
    EXPECT_EQ(all.GetFirst(1), secondAt);
  }
  // Numbers fall from group to group: with three groups the first ends at 3 * 50 = 150, although
  // it holds only 20 servers, and the last at 50.
  EXPECT_EQ(ServerGroups{120}.GetLastNumber(0), 150u);
  EXPECT_EQ(ServerGroups{120}.GetLastNumber(2), 50u);
}

TEST(News, EndAtTheFirstPage) {
  // The entry of type 1 ends the reading, so Three is not taken. The address comes from the first
  // entry, and the caption from the second because the first has none. The content holds a
  // backslash and an n, which must turn into a line break.
  const auto news = ReadNews(R"({"ret":0,"data":[
    {"type":2,"title":"One","content":"a\\nb","btn_url":"https://example.org/1"},
    {"type":3,"content":"Two","btn_url":"https://example.org/2","btn_name":"Look"},
    {"type":1,"content":"https://example.org/page"},{"type":2,"title":"Three"}]})");
  ASSERT_TRUE(news);
  EXPECT_EQ(news->entries.size(), 2u);
  EXPECT_EQ(news->url, "https://example.org/1");
  EXPECT_EQ(news->caption, "Look");
  EXPECT_TRUE(news->GetText().starts_with("One\na\nb\n")) << news->GetText();
  for (const char* none :
       {"", "[]", R"({"ret":1,"data":[{"type":2}]})", R"({"ret":0,"data":[{"type":1,"content":"x"}]})"})
    EXPECT_FALSE(ReadNews(none)) << none;
}
}  // namespace
