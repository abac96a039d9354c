#pragma once
#include <string>
#include <string_view>
#include <vector>

// Little-endian UTF-16 up to the first zero. Halves of a surrogate pair become three bytes each.
std::string UTF16ToUTF8(std::string_view bytes);

// Appends the pieces between separators: empty ones too, but none after a separator at the very end. A tab
// also takes one double quote off each end of a piece.
void SplitString(const char* text, char separator, std::vector<std::string>& pieces);

namespace tables {

// The same pieces in place, quotes untouched.
struct Pieces {
  std::string_view rest;
  char separator;
  bool next(std::string_view& piece) {
    if (rest.empty()) return false;
    const char *const start = rest.data(), *const last = start + rest.size(), *end = start;
    while (end != last && *end != separator) ++end;  // most pieces are too short for a call of find
    piece = {start, end};
    rest = {end + (end != last), last};
    return true;
  }
};

inline std::string_view unquoted(std::string_view cell) {
  if (cell.size() < 2) return cell;
  if (cell.front() == '"') cell.remove_prefix(1);
  if (cell.back() == '"') cell.remove_suffix(1);
  return cell;
}

struct TextLine {
  std::string_view text;
  int number;  // in the file, counted from 1
};
std::vector<TextLine> nonEmptyLines(std::string_view text);  // they end with CR LF

}  // namespace tables
