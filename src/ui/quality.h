#pragma once
#include <cstdint>
#include <string>

#include "base/ui.h"

// A quality's hundreds are its band; colours are numbered 1 to 7.
engine::Color GetColorByQuality(uint16_t quality);
engine::Color GetColorByColor(uint8_t color);
std::string GetHtmlColorByQuality(uint16_t quality);  // for the colour runs of texts: "66,199,254"
std::string GetHtmlColorByColor(uint8_t color);
void SetTextNameColor(const Ui& label, uint8_t color);
std::string GetElementByID(uint8_t grade);  // the badge of a plane's grade
std::string GetQualityNameByQuality(uint16_t quality);
