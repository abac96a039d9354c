#include "features/activity/rank_service.h"

#include "engine/value.h"
#include "features/common/shortcuts.h"
#include "model/login_data.h"
#include "net/http.h"
#include "platform/sdk_manager.h"
#include "platform/settings/build_settings.h"

using engine::Value;

namespace {
constexpr const char *kAllArrived = "NC_HTTP_AMS_RANK_ALL", *kChannelArrived = "NC_HTTP_AMS_RANK_CHANNEL",
                     *kDayArrived = "NC_HTTP_AMS_RANK_TODAY",
                     *kDayBeforeArrived = "NC_HTTP_AMS_RANK_YESTERDAY";
}  // namespace

AMSWndData::~AMSWndData() { KXNotification::GetInstance()->RemoveAllNotifications(this); }

bool AMSWndData::Init() {
  for (const auto& [name, list] : {std::pair{kAllArrived, "alist"},
                                   {kChannelArrived, "clist"},
                                   {kDayArrived, "tlist"},
                                   {kDayBeforeArrived, "ytlist"}}) {
    KXNotification::GetInstance()->BindNotification(this, name, [this, list = list](const Notice& notice) {
      _parseJsonString(list, &notice.As<char>());
    });
  }
  return true;
}

void AMSWndData::RequestRankList(const std::string& list, const std::string& activity) {
  const auto ask = [&](const char* notice, const char* name, const std::string& extra) {
    NetCtrl::GetInstance()->AsyncHttpRequest(
        notice,
        Format("%s/json.php?_c=sort&_f=%s&actid=%s&server_id=%s&role_id=%llu&num=50%s", webAddresses().ranks,
               name, net::UrlValue(activity), net::UrlValue(LoginData::GetInstance()->getSelectServerID()),
               player().m_nRole, extra));
  };
  if (webAddresses().ranks.empty()) return;
  const Dword now = player().GetCurServerTime();
  if (list == "alist") ask(kAllArrived, "alist", "");
  if (list == "clist") ask(kChannelArrived, "clist", "&channel_id=" + net::UrlValue(SDKManager::getOpId()));
  if (list == "tlist") ask(kDayArrived, "tlist", Format("&time=%u", now));
  if (list == "ytlist") ask(kDayBeforeArrived, "tlist", Format("&time=%u", now - 86400));
}

void AMSWndData::_parseJsonString(std::string list, const std::string& body) {
  const Value answer = engine::parseJson(body, "ranks");
  const Value& data = WebMemberOf(answer, "data");
  if (WebMemberOf(answer, "ret").integer(-1) == -1 || !data) return;
  ServiceRanking& ranking = m_mapRanking[list];
  if (const Value& own = WebMemberOf(data, "my")) {
    ranking.m_oOwn = ReadRankItem(own);
  } else {
    ranking.m_oOwn.m_nRank = -1;
  }
  const Value& entries = WebMemberOf(data, "list");
  if (entries.getKind() != Value::Kind::List) return;
  ranking.m_oVecRank.clear();
  for (const Value& element : entries.list()) {
    if (RankItemData entry = ReadRankItem(element); entry.IsWhole())
      ranking.m_oVecRank.push_back(std::move(entry));
  }
  Post("NC_FESTIVAL_RANK_UPDATE", list);
}
