#include "features/common/web_rank.h"

#include <algorithm>

#include "base/format.h"
#include "engine/value.h"
#include "model/player.h"
#include "net/http.h"
#include "net/net_ctrl.h"
#include "platform/login_data.h"
#include "platform/settings/build_settings.h"

static constexpr int kRowsAsked = 200;
static constexpr const char* kUnknown = "unknown";

void WebRank::Request(const char* list, const std::string& notice) {
  if (webAddresses().ranks.empty()) return;
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  NetCtrl::GetInstance()->AsyncHttpRequest(
      notice,
      Format("%s/json.php?_c=sort&_f=%s&time=%lu&server_id=%s&role_id=%llu&num=%d", webAddresses().ranks,
             list, player.GetCurServerTime(), net::UrlValue(LoginData::GetInstance()->getSelectServerID()),
             player.m_nRole, kRowsAsked));
}

static WebRank::RankItemData readRow(const engine::Value& row, const char* valueKey) {
  const auto text = [&](const char* key, const char* otherwise = kUnknown) {
    return row[key].getKind() == engine::Value::Kind::Text ? row[key].text() : otherwise;
  };
  return {text("server_id"), text("server_name"), text("icon", "40000"),
          text("role_id"),   text("role_name"),   text("level"),
          text("combat"),    text(valueKey, "0"), row["rank"].integer()};
}

static bool isWhole(const WebRank::RankItemData& row) {
  return row.m_nRank >= 0 && row.m_strServer != kUnknown && row.m_strServerName != kUnknown &&
         row.m_strRole != kUnknown && row.m_strRoleName != kUnknown;
}

bool WebRank::Read(const char* json, const char* valueKey, OwnTexts ownTexts) {
  using Kind = engine::Value::Kind;
  const engine::Value answer = engine::parseJson(json ? json : "", "ranking");
  const engine::Value& data = answer["data"];
  if (answer["ret"].integer(-1) == -1 || data.getKind() != Kind::Dictionary) return false;
  const RankItemData own = readRow(data["my"], valueKey);
  if (data["my"] && (own.m_nRank > 0 || ownTexts == Always)) m_oOwn = own;
  m_oOwn.m_nRank = std::max(own.m_nRank, 0);
  if (data["list"].getKind() != Kind::List) return false;
  m_oVecRows.clear();
  for (const engine::Value& entry : data["list"].list()) {
    if (const RankItemData row = readRow(entry, valueKey); isWhole(row)) m_oVecRows.push_back(row);
  }
  return true;
}
