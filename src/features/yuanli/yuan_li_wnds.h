#pragma once
#include "dialogs/base_widget.h"
#include "ui/text_colors.h"

// A blue name and its bright value.
std::string YuanLiLine(const std::string& name, const std::string& value, const char* color = kPlainText);
