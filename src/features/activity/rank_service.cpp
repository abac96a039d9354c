#include "features/activity/rank_service.h"

#include <algorithm>
#include <cctype>
#include <string_view>

#include "engine/value.h"
#include "features/common/shortcuts.h"
#include "net/http.h"
#include "platform/login_data.h"
#include "platform/sdk_manager.h"
#include "platform/settings/build_settings.h"

using engine::Value;

namespace {
constexpr const char *kAllArrived = "NC_HTTP_AMS_RANK_ALL", *kChannelArrived = "NC_HTTP_AMS_RANK_CHANNEL",
                     *kDayArrived = "NC_HTTP_AMS_RANK_TODAY",
                     *kDayBeforeArrived = "NC_HTTP_AMS_RANK_YESTERDAY";
const Value kNothing;

// Keys may come in any letter case.
const Value& memberOf(const Value& object, std::string_view key) {
  const auto lower = [](unsigned char letter) { return std::tolower(letter); };
  for (const auto& [name, value] : object.dictionary()) {
    if (std::ranges::equal(name, key, {}, lower, lower)) return value;
  }
  return kNothing;
}

std::string textOf(const Value& object, std::string_view key, const char* otherwise = "unknown") {
  const Value& member = memberOf(object, key);
  return member.getKind() == Value::Kind::Text ? member.text() : otherwise;
}

RankItemData readEntry(const Value& entry) {
  return {.m_strServerId = textOf(entry, "server_id"),
          .m_strServerName = textOf(entry, "server_name"),
          .m_strHead = textOf(entry, "icon", "40000"),
          .m_strRoleId = textOf(entry, "role_id"),
          .m_strRoleName = textOf(entry, "role_name"),
          .m_strLevel = textOf(entry, "level"),
          .m_strTitle = textOf(entry, "title"),
          .m_strCombat = textOf(entry, "combat"),
          .m_nScore = memberOf(entry, "integral").integer(),
          .m_nDayScore = memberOf(entry, "today_integral").integer(),
          .m_nRank = memberOf(entry, "rank").integer()};
}

bool isWhole(const RankItemData& entry) {
  return entry.m_strServerId != "unknown" && entry.m_strServerName != "unknown" &&
         entry.m_strRoleId != "unknown" && entry.m_strRoleName != "unknown";
}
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
  const Value& data = memberOf(answer, "data");
  if (memberOf(answer, "ret").integer(-1) == -1 || !data) return;
  ServiceRanking& ranking = m_mapRanking[list];
  if (const Value& own = memberOf(data, "my")) {
    ranking.m_oOwn = readEntry(own);
  } else {
    ranking.m_oOwn.m_nRank = -1;
  }
  const Value& entries = memberOf(data, "list");
  if (entries.getKind() != Value::Kind::List) return;
  ranking.m_oVecRank.clear();
  for (const Value& element : entries.list()) {
    if (RankItemData entry = readEntry(element); isWhole(entry))
      ranking.m_oVecRank.push_back(std::move(entry));
  }
  Post("NC_FESTIVAL_RANK_UPDATE", list);
}
