/*
 * Turns qualities, colour numbers and grades into colours, badge paths and names by looking them
 * up in fixed tables. A quality is divided by 100 to find its entry, while colour numbers and
 * grades count from 1 and are shifted down by one. Each lookup checks or caps its index first, and
 * what it gives for a number out of range differs from function to function.
 */
#include "ui/quality.h"

#include <algorithm>
#include <iterator>

#include "base/text.h"

using engine::Color;

// Entry of the quality's band; what lies above the last one counts as that.
template <class T, size_t size>
static const T& ofBand(const T (&table)[size], uint16_t quality) {
  // Quality 250 gives entry 2; in a table of seven, 900 would give entry 9 and is capped to 6.
  return table[std::min<size_t>(quality / 100u, size - 1)];
}

Color GetColorByQuality(uint16_t quality) {
  static constexpr Color colors[] = {{255, 255, 255}, {72, 255, 0}, {71, 166, 254}, {217, 156, 253},
                                     {254, 204, 71},  {255, 0, 0},  {255, 241, 0}};
  return ofBand(colors, quality);
}

Color GetColorByColor(uint8_t color) {
  // Colour 3 becomes quality 200 and so the third colour; 0 and everything from 6 up are red.
  return color >= 1 && color <= 5 ? GetColorByQuality(uint16_t((color - 1) * 100)) : Color{255, 0, 0};
}

static const char* const runColors[] = {"220,245,255", "45,255,129", "66,199,254", "193,115,255",
                                        "255,170,7",   "230,63,5",   "255,252,33"};

// Bands from 5 up share the sixth text, so the seventh is reached only through colour number 7.
std::string GetHtmlColorByQuality(uint16_t quality) { return runColors[std::min(quality / 100, 5)]; }
std::string GetHtmlColorByColor(uint8_t color) {
  // A number outside 1 to 7 gives an empty string, not a default colour.
  return color >= 1 && color <= std::size(runColors) ? runColors[color - 1] : "";
}

void SetTextNameColor(const Ui& label, uint8_t color) {
  static constexpr Color colors[] = {{204, 215, 220}, {45, 255, 129}, {71, 214, 255}, {193, 115, 255},
                                     {254, 204, 71},  {255, 0, 0},    {255, 241, 0}};
  // With a number out of range the label keeps the colour it has.
  if (color >= 1 && color <= std::size(colors)) label.Color(colors[color - 1]);
}

std::string GetElementByID(uint8_t grade) {
  static constexpr const char* badges[] = {
      "normalscene/common/common_qualityD.png",   "normalscene/common/common_qualityC.png",
      "normalscene/common/common_qualityB.png",   "normalscene/common/common_qualityA.png",
      "normalscene/common/common_qualityS.png",   "normalscene/common/common_qualitySS.png",
      "normalscene/common/common_qualitySSS.png", "normalscene/common/common_qualitySP.png",
  };
  // Grades outside 1 to 8 get the first badge.
  return badges[grade >= 1 && grade <= std::size(badges) ? grade - 1 : 0];
}

std::string GetQualityNameByQuality(uint16_t quality) {
  static constexpr uint32_t texts[] = {4000083, 4000084, 4000085, 4000086, 4000087, 4000302, 4000081};
  if (quality >= 600) return GetStr(texts[6]);
  // The remainder goes along as the text's argument: 203 takes the third text with 3. Quality 0
  // has a text of its own.
  return GetStr(quality ? ofBand(texts, quality) : 2000464, quality % 100);
}
