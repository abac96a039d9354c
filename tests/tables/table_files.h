#pragma once
#include <string>
#include <string_view>

#include "tables/port.h"

// Turns a test's text into a table file: "|" stays, a line break becomes CR LF, and all of it UTF-16.
inline std::string utf16(std::string_view text) {
  std::string bytes;
  for (const char c : text) {
    if (c == '\n') bytes.append("\r\0", 2);
    bytes.append({c, '\0'});
  }
  return bytes;
}

// The tables read this text, whatever path they ask for, while it lives.
struct TableText {
  std::string text;
  int reads = 0;
  std::string path;
  explicit TableText(std::string text) : text(std::move(text)) {
    tables::port().readFile = [this](const std::string& asked) {
      ++reads;
      path = asked;
      return utf16(this->text);
    };
  }
  ~TableText() { tables::port() = {}; }
  TableText(const TableText&) = delete;
};
