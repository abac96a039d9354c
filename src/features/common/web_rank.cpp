#include "features/common/web_rank.h"

#include <algorithm>
#include <cctype>

#include "base/format.h"
#include "engine/value.h"
#include "model/login_data.h"
#include "model/player.h"
#include "net/http.h"
#include "net/net_ctrl.h"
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

const engine::Value& WebMemberOf(const engine::Value& object, std::string_view key) {
  static const engine::Value nothing;
  const auto lower = [](unsigned char letter) { return std::tolower(letter); };
  for (const auto& [name, value] : object.dictionary()) {
    if (std::ranges::equal(name, key, {}, lower, lower)) return value;
  }
  return nothing;
}

RankItemData ReadRankItem(const engine::Value& entry, const char* valueKey) {
  const auto text = [&](const char* key, const char* otherwise = kUnknown) {
    const engine::Value& member = WebMemberOf(entry, key);
    const bool taken = *valueKey ? bool(member) : member.getKind() == engine::Value::Kind::Text;
    return taken ? member.text() : otherwise;
  };
  return {.m_strServerId = text("server_id"),
          .m_strServerName = text("server_name"),
          .m_strHead = text("icon", "40000"),
          .m_strRoleId = text("role_id"),
          .m_strRoleName = text("role_name"),
          .m_strLevel = text("level"),
          .m_strTitle = text("title"),
          .m_strCombat = text("combat"),
          .m_strValue = text(valueKey, "0"),
          .m_nScore = WebMemberOf(entry, "integral").integer(),
          .m_nDayScore = WebMemberOf(entry, "today_integral").integer(),
          .m_nRank = WebMemberOf(entry, "rank").integer()};
}

bool RankItemData::IsWhole() const {
  return m_strServerId != kUnknown && m_strServerName != kUnknown && m_strRoleId != kUnknown &&
         m_strRoleName != kUnknown;
}

bool WebRank::Read(const char* json, const char* valueKey, OwnTexts ownTexts) {
  using Kind = engine::Value::Kind;
  const engine::Value answer = engine::parseJson(json ? json : "", "ranking");
  const engine::Value& data = answer["data"];
  if (answer["ret"].integer(-1) == -1 || data.getKind() != Kind::Dictionary) return false;
  const RankItemData own = ReadRankItem(data["my"], valueKey);
  if (data["my"] && (own.m_nRank > 0 || ownTexts == Always)) m_oOwn = own;
  m_oOwn.m_nRank = std::max(own.m_nRank, 0);
  if (data["list"].getKind() != Kind::List) return false;
  m_oVecRows.clear();
  for (const engine::Value& entry : data["list"].list()) {
    if (const RankItemData row = ReadRankItem(entry, valueKey); row.m_nRank >= 0 && row.IsWhole())
      m_oVecRows.push_back(row);
  }
  return true;
}
