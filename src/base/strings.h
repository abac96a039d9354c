#pragma once
#include <string>
#include <string_view>
#include <vector>

void stringTrim(std::string& text);  // blanks at both ends, nothing else
// Appends the pieces between the separators, each of which is a single character: n of them give n + 1
// pieces, empty ones too.
void stringSplit(std::string_view text, std::string_view separators, std::vector<std::string>* out);
