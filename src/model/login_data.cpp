/*
 * Keeps the account, the list of servers and the chosen server, and leads from there to the game
 * server. A list comes as JSON text into setStrServerList(), is taken apart by
 * ProcServerListJson() and, if it holds a usable server, is saved so that UseLastServerList() can
 * bring it back. The choice is kept as an id and looked up in the current list when it is needed,
 * because each good list replaces the entries. Results are left in dirty flags and in the error
 * code, for others to read.
 */
#include "model/login_data.h"

#include <algorithm>
#include <ctime>

#include "base/screen.h"
#include "base/text.h"
#include "engine/clock.h"
#include "engine/files.h"
#include "engine/settings.h"
#include "engine/value.h"
#include "login/login_scene.h"
#include "model/new_point_data.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/port.h"
#include "net/socket_thread.h"
#include "platform/sdk_manager.h"
#include "tables/base_tables.h"

using engine::settings;

// "0" stands both for no choice yet and for no remembered server, so a server with that id would
// not be remembered as the last one.
static constexpr const char *kListSetting = "SERVER_LIST", *kNobody = "0";

static void keep(const std::string& key, const std::string& text) {
  settings().setText(key, text);
  settings().flush();
}

// Only Reset() runs here; the members that Init() clears start from their initializers.
LoginData::LoginData() { Reset(); }
LoginData::~LoginData() = default;

bool LoginData::Init() {
  m_strUserName.clear();
  m_strPassword.clear();
  m_oScene = nullptr;
  m_nExploreCount = 0;
  m_bZiZuanStoreSeen = m_bSdkInited = false;
  return true;
}

// Puts the login back to its start but keeps the account, the server list and the history, so
// getSelectServerID() can at once choose again from them.
bool LoginData::Reset() {
  m_bLoginUIWndDirty = m_bLoginServerWndDirty = true;
  m_strSelectServerID = kNobody;
  m_strRequestExtra.clear();
  m_eError = E_WAIT;
  m_bRequesting = m_bDoneServerList = m_bJumpToBigLogin = false;
  m_nRequestStage = 0;
  return true;
}

void LoginData::setUserName(const std::string& name) {
  // Compared before the name is overwritten; the other way round it would be true for everybody.
  m_bLastUser = name == m_strUserName;
  m_strUserName = name;
}

// --- Servers ---

const LoginData::ServerItem* LoginData::GetServerByID(std::string_view id) const {
  // The pointer leads into m_oVecServer and is good only until the next list is read.
  const auto found = std::find_if(m_oVecServer.begin(), m_oVecServer.end(),
                                  [&](const ServerItem& server) { return server.id == id; });
  return found == m_oVecServer.end() ? nullptr : &*found;
}

// Not const, since it mends the choice: an id that the list lacks gives way to the front of the
// history, else to the first server. The history's id isn't checked against the list, so callers
// must still expect GetServerByID() to find nothing.
std::string LoginData::getSelectServerID() {
  if (!GetServerByID(m_strSelectServerID)) {
    if (!m_oVecHistory.empty())
      m_strSelectServerID = m_oVecHistory.front();
    else if (!m_oVecServer.empty())
      m_strSelectServerID = m_oVecServer.front().id;
  }
  return m_strSelectServerID;
}

void LoginData::setSelectServerID(const std::string& id) {
  m_strSelectServerID = id;
  m_bLoginUIWndDirty = true;
}

std::string LoginData::GetSelectServerName() {
  if (const ServerItem* server = GetServerByID(getSelectServerID())) return server->name;
  if (m_oVecServer.empty()) return GetStr(1000077);
  // Reached when the id taken from the history is not in the list. The first server is then really
  // chosen, so that the name shown and the server connected to are the same.
  setSelectServerID(m_oVecServer.front().id);
  return m_oVecServer.front().name;
}

void LoginData::setStrServerList(const std::string& json) {
  m_strServerList = json;
  // m_eError is written only on failure, so callers set E_SUCCESS beforehand. A list that was read
  // but has no usable server is neither an error nor saved, and m_nRequestStage goes on counting.
  if (!ProcServerListJson(json)) {
    m_bLoginUIWndDirty = true;
    m_eError = E_INVALID_CONTENT;
  } else if (!m_oVecServer.empty()) {  // else all are in maintenance
    SaveServerString(json);
    m_nRequestStage = 0;
  }
}

// Texts that are numbers, and the other way round, count as missing.
static std::string textOf(const engine::Value& value, const char* otherwise) {
  return value.getKind() == engine::Value::Kind::Text ? value.text() : otherwise;
}
static int numberOf(const engine::Value& value, int otherwise) {
  return value.getKind() == engine::Value::Kind::Number ? value.integer() : otherwise;
}

static bool readServer(const engine::Value& json, LoginData::ServerItem& server) {
  constexpr const char* unknown = "unknown";
  const std::string port = textOf(json["socket_port"], unknown);
  server.name = textOf(json["name"], unknown);
  server.host = textOf(json["socket_domain"], unknown);
  server.hostV6 = textOf(json["socket_domain_v6"], unknown);
  server.id = textOf(json["server_id"], unknown);
  server.firstOpenTime = textOf(json["first_opentime"], "0");
  server.status = numberOf(json["status"], -1);
  // Text without digits gives 0, which ConnectToServer() refuses, and "70000" becomes 65535. A
  // missing port drops the whole row, whereas a missing hostV6 stays "unknown" and the row is
  // kept.
  server.port = int(std::clamp(std::strtol(port.c_str(), nullptr, 10), 0l, 65535l));
  return server.name != unknown && server.host != unknown && server.id != unknown && port != unknown;
}

static std::vector<std::string> readHistory(const engine::Value& ids) {
  std::vector<std::string> history;
  for (const engine::Value& id : ids.list()) {
    // Ids may come as texts or as numbers; both end up as text, to be comparable with
    // ServerItem::id. The number 0 and other kinds are left out.
    if (id.getKind() == engine::Value::Kind::Text)
      history.push_back(id.text());
    else if (const int number = numberOf(id, 0))
      history.push_back(std::to_string(number));
  }
  return history;
}

bool LoginData::ProcServerListJson(const std::string& text) {
  const engine::Value json = engine::parseJson(text, "server list");
  const int result = numberOf(json["ret"], -10);
  // Up to here nothing has been touched, so an answer without a numeric "ret", or with -1, leaves
  // the former list and choice in place. A failure further down leaves them empty.
  if (result == -10 || result == -1) return false;
  m_oVecServer.clear();
  m_oVecHistory.clear();
  m_strSelectServerID = kNobody;
  if (json["serverList"].getKind() != engine::Value::Kind::List) return false;
  for (const engine::Value& row : json["serverList"].list())
    if (ServerItem server; readServer(row, server)) m_oVecServer.push_back(std::move(server));

  m_oVecHistory = readHistory(json["userData"]["server"]);
  // The server that ReportSelectServerID() stored for this account goes to the front, without
  // appearing twice: "5" turns 3, 5, 8 into 5, 3, 8, and "9" turns it into 9, 3, 5, 8. The account
  // name must therefore be set before the list is read.
  const std::string last = settings().getText("LOCAL_SERVER_" + m_strUserName, kNobody);
  if (last != kNobody) {
    if (const auto same = std::find(m_oVecHistory.begin(), m_oVecHistory.end(), last);
        same != m_oVecHistory.end())
      m_oVecHistory.erase(same);
    m_oVecHistory.insert(m_oVecHistory.begin(), last);
  }
  return m_bLoginServerWndDirty = true;
}

std::string LoginData::LoadServerString() const { return settings().getText(kListSetting); }
void LoginData::SaveServerString(const std::string& json) { keep(kListSetting, json); }

bool LoginData::UseLastServerList() {
  const std::string last = LoadServerString();
  if (last.empty()) return false;
  // Set first, because setStrServerList() reports only failure and an older error would look like
  // one of this list.
  m_eError = E_SUCCESS;
  setStrServerList(last);
  m_bRequesting = false;
  // Overrides the flag that a failed reading has just set: the window is refreshed only if the old
  // list can be used.
  m_bLoginUIWndDirty = m_eError == E_SUCCESS && !m_oVecServer.empty();
  if (!m_bLoginUIWndDirty) SaveServerString({});  // or it would be tried for ever
  return m_bLoginUIWndDirty;
}

// --- The game server ---

void LoginData::ConnectToServer() {
  // Both checks come before anything is changed, so a refused choice shows no waiting and leaves
  // the present connection alone.
  const ServerItem* const server = GetServerByID(getSelectServerID());
  if (!server) return screen::port().toast("错误的服务器 ID");
  if (server->port == 0) return screen::port().toast(GetStr(1000076));
  net::port().showWaiting(net::kConnecting);
  screen::port().prepareLogin();
  NetCtrl* const connection = NetCtrl::GetInstance();
  connection->m_strHost = server->host;
  connection->m_strHostV6 = server->hostV6;
  connection->m_nPort = server->port;
  connection->m_strAccount = m_strUserName;
  // The connection has its new address and account, and the old one is closed, before the socket
  // thread is started.
  connection->Disconnect();
  NewPointData::GetInstance()->Load(m_strUserName);
  SocketThread::GetInstance()->Start();
}

static std::string opening(int64_t time) {
  // The zone's offset is added by hand and the sum split up as UTC, so the device's own zone plays
  // no part. With an offset of 28800, time 0 becomes 1 January, 08:00.
  const time_t local = time_t(time) + engine::clock().zoneSeconds(time);
  tm parts{};
  gmtime_r(&local, &parts);
  return GetStr(1000079, parts.tm_mon + 1, parts.tm_mday, parts.tm_hour, parts.tm_min);
}

void LoginData::NotifyServerError(int code, uint32_t time) {
  net::port().stopWaiting();
  NetCtrl::GetInstance()->Disconnect();
  const int64_t now = CGMPlayer::GetInstance()->GetCurServerTime();
  if (const ServerItem* server = GetServerByID(getSelectServerID());
      server && server->status == kNotOpenYet) {
    // For a server listed as not open yet, the list's own opening time goes before the code and
    // time that were sent.
    const int64_t opens = std::strtoll(server->firstOpenTime.c_str(), nullptr, 10);
    if (opens > now) return screen::port().toast(opening(opens));
  }
  constexpr int64_t week = 7 * 24 * 3600;
  // The difference is signed and 64 bits wide, so a time already past is shown too. One more than
  // a week ahead gets the general text instead; codes other than 0 and 1 show nothing here.
  if (code == 1 && time - now <= week) return screen::port().toast(opening(time));
  if (code == 0 || code == 1) screen::port().toast(GetStr(1000078));
}

// --- Versions ---

std::string LoginData::getVersion() const {
  const auto* row = g_oTblVersion.Get(1);
  return row ? row->Version : std::string();
}

// Only writes the setting; getVersion() goes on reading the table.
void LoginData::setVersion(const std::string& version) { keep("VERSION_TBL", version); }

std::string LoginData::getDisplayVersion() const {
  constexpr const char* client = "10500";
  return getVersion() +
         Format("(L:%s, P%s, C:%s, S:%d)", KXJniHelper::getLocalVersion(), KXJniHelper::getResVersion(),
                client, NetCtrl::kProtocolVersion) +
         Format("(O:%s, GO:%s)", SDKManager::getOpId(), SDKManager::getGameOpId());
}

void LoginData::UpdateVersion() {
  g_oTblVersion.Reset();
  engine::files().purgeLookups();
  engine::workerFiles().purgeLookups();
  // Comes last, so that the version stored is the one the table gives after its reset and the
  // purged lookups.
  setVersion(getVersion());
}

// --- The login scene ---

void LoginData::SetSceneManager(LoginScene* scene) { m_oScene = scene; }

void LoginData::GotoLayer(int type) {
  // The scene is held weakly and may be gone; then nothing happens, as with types other than these
  // two.
  LoginScene* const scene = m_oScene.get();
  if (scene && type == kShowUpdate) scene->PlayUpdate();
  if (scene && type == kShowLogin) scene->PlayLogin();
}
