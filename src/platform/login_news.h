#pragma once
#include <optional>
#include <string>
#include <vector>

// What the web service announces to everybody.
struct LoginNews {
  struct Entry {
    std::string title, content, start;
  };
  std::vector<Entry> entries;
  std::string url, caption;  // of the button below them; empty: none
  std::string GetText() const;
};
std::optional<LoginNews> ReadNews(const std::string& json);  // nothing when there is nothing to show
