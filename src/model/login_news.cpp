#include "model/login_news.h"

#include "base/text.h"
#include "engine/value.h"

// Some texts come with their line ends written out.
static std::string textOf(const engine::Value& value) {
  std::string text = value.text();
  StringReplace(text, "\\n", "\n");
  return text;
}

// The first page of the web ends the list: it is what the button opens, if nothing else is.
std::optional<LoginNews> ReadNews(const std::string& text) {
  constexpr int kPage = 1;
  const engine::Value json = engine::parseJson(text, "server news");
  if (json["ret"].integer(-10) != 0) return {};
  LoginNews news;
  for (const engine::Value& entry : json["data"].list()) {
    if (entry["type"].integer(-1) == kPage) {
      if (news.url.empty()) news.url = entry["content"].text();
      break;
    }
    news.entries.push_back({textOf(entry["title"]), textOf(entry["content"]),
                            GetTimeString(time_t(entry["starttime"].number()))});
    if (news.url.empty()) news.url = entry["btn_url"].text();
    if (news.caption.empty()) news.caption = entry["btn_name"].text();
  }
  if (news.entries.empty()) return {};
  return news;
}

std::string LoginNews::GetText() const {
  std::string text;
  for (const STC_NEWS& entry : entries) {
    if (!entry.title.empty()) text += entry.title + "\n";
    text += entry.content + "\n";
    if (!entry.start.empty()) text += entry.start + "\n";
  }
  return text;
}
