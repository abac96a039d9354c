#pragma once

// The colours of runs within a text: Format("[%s]%d", kRedText, held).
inline constexpr const char* kBlueText = "66,199,254";
inline constexpr const char* kGreenText = "45,255,129";
inline constexpr const char* kRedText = "230,63,5";
inline constexpr const char* kPlainText = "220,245,255";
inline constexpr const char* kOrangeText = "255,170,7";
inline constexpr const char* kLabelText = "71,214,255";
inline constexpr const char* kGoldText = "255,222,153";
inline constexpr const char* kWhiteText = "255,255,255";
