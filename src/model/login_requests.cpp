// What the login asks of the game's web service.
#include "base/text.h"
#include "engine/log.h"
#include "engine/settings.h"
#include "engine/value.h"
#include "model/login_data.h"
#include "net/http.h"
#include "net/net_ctrl.h"
#include "net/notification.h"
#include "platform/base64.h"
#include "platform/sdk_manager.h"
#include "platform/settings/build_settings.h"

using engine::log;
using net::UrlValue;

// The ticket names the account that the platform knows; without one it is the name itself.
std::string LoginData::GetAccountID() const {
  const std::string ticket = base64_decode(NetCtrl::GetInstance()->m_strTicket);
  // An empty ticket isn't parsed at all. Without an id in it the user name is sent, so the service
  // gets the same account in each of the requests.
  const std::string id =
      ticket.empty() ? "" : engine::parseJson(ticket, "login ticket")["uni_user_id"].text();
  return id.empty() ? m_strUserName : id;
}

// m_bRequesting stays set until OnServerList() has dealt with the answer; the outcome is then in
// m_eError.
void LoginData::RequestServerList() {
  m_bRequesting = true;
  m_eError = E_WAIT;
  std::string url = Format("%s/json.php?_c=Server&_f=plist&opid=%s&userid=%s&ver=%s&gameopid=%s&device=%s",
                           webAddresses().servers, UrlValue(SDKManager::getOpId()), UrlValue(GetAccountID()),
                           UrlValue(getVersion()), UrlValue(SDKManager::getGameOpId()),
                           UrlValue(SDKManager::getDeviceId()));
  // Appended as it stands, so it must bring its own "&". It also takes the place of the debug
  // switch, which is looked at only when it is empty.
  if (!m_strRequestExtra.empty())
    url += m_strRequestExtra;
  else if (engine::settings().getBool("DEBUG_SERVER"))
    url += "&t=1";
  net::HttpRequest(url).SendAsync(engine::guarded(
      this, [this](net::HttpAnswer& answer) { OnServerList(answer.error, answer.status, answer.body); }));
}

// The checks go from the outside in: the status counts only if the transfer worked, and the body
// only if the status is 200.
void LoginData::OnServerList(int error, long status, const std::string& body) {
  if (error) {
    log("can not get file content, error res is %d", error);
    m_eError = E_CONNECT_FAILED;
  } else if (status != 200) {
    log("get content exception, error retCode is %ld", status);
    m_eError = E_DOWNLOAD_FAILED;
  } else if (body.empty()) {
    log("error version file downloaded, check the server file status!");
    m_eError = E_INVALID_CONTENT;
  } else {
    // Must precede the call, which replaces it with E_INVALID_CONTENT when the body can't be read
    // as a list.
    m_eError = E_SUCCESS;
    setStrServerList(body);
  }
  // Done for every outcome, so that a failure ends the request and refreshes the window as well.
  m_bRequesting = false;
  m_bLoginUIWndDirty = true;
}

void LoginData::RequestServerNews() {
  const std::string url =
      Format("%s/json.php?_c=start&_f=slist&opid=%s&ver=%s&userid=%s", webAddresses().servers,
             UrlValue(SDKManager::getOpId()), UrlValue(getVersion()), UrlValue(GetAccountID()));
  net::HttpRequest(url).SendAsync(engine::guarded(this, [this](net::HttpAnswer& answer) {
    // Failure is silent: earlier news stays, and the error code and request flag of the server
    // list are not touched.
    if (answer.error || answer.status != 200 || answer.body.empty()) return;
    m_strServerNews = std::move(answer.body);
    // Posted after the text is stored, so a receiver can already fetch it with getServerNews().
    KXNotification::GetInstance()->PostNotification("NC_SERVER_NEWS", nullptr, 1);
  }));
}

void LoginData::ReportSelectServerID() {
  const std::string server = getSelectServerID();
  // Stored before the request and whatever its outcome, so the next list read for this account has
  // this server at the front of its history.
  engine::settings().setText("LOCAL_SERVER_" + m_strUserName, server);
  engine::settings().flush();
  const std::string url =
      Format("%s/json.php?_c=Server&_f=in&userid=%s&server_id=%s&sign=%s&time=%u", webAddresses().servers,
             UrlValue(GetAccountID()), UrlValue(server), m_strReportToken, m_nTokenTimeStamp);
  // The answer is only logged. The callback captures nothing and so doesn't depend on this object,
  // unlike the other two requests.
  net::HttpRequest(url).SendAsync([](net::HttpAnswer& answer) {
    if (answer.error)
      log("report select server failed, error res is %d", answer.error);
    else if (answer.status != 200)
      log("report select server failed, error retCode is %ld", answer.status);
  });
}
