#pragma once
#include <optional>
#include <string>
#include <vector>

// What the web service announces to everybody.
struct LoginNews {
  struct STC_NEWS {
    std::string title, content, start;
  };
  std::vector<STC_NEWS> entries;
  std::string url, caption;  // of the button below them; empty: none
  std::string GetText() const;
};
std::optional<LoginNews> ReadNews(const std::string& json);  // nothing when there is nothing to show
