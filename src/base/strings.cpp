/*
 * Trims blanks and cuts text at separator characters.
 */
#include "base/strings.h"

void stringTrim(std::string& text) {
  text.erase(0, text.find_first_not_of(' '));
  // Text of blanks only is empty by now, and npos + 1 wraps to 0, a valid start.
  text.erase(text.find_last_not_of(' ') + 1);
}

void stringSplit(std::string_view text, std::string_view separators, std::vector<std::string>* out) {
  for (size_t at; (at = text.find_first_of(separators)) != text.npos; text.remove_prefix(at + 1))
    out->emplace_back(text.substr(0, at));
  out->emplace_back(text);
}
