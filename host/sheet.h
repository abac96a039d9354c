/*
 * Plots positions on the battle's field as small pictures in one RGBA image. A Sheet allocates the
 * whole image, and Dot() does all later writing into it. A Cell works out its place from its index
 * and paints its background on construction, so it must exist before anything is drawn there.
 * Cells hold a reference to the sheet, which must outlive them.
 */
#pragma once
#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <string>

#include "battle/barrage/vec2.h"
#include "engine/image.h"

// Small pictures of the battle's field, in rows on one sheet.
constexpr int kWidth = 160, kHeight = 284, kGap = 4, kLabel = 16, kColumns = 16;  // a quarter of the field
using Colour = std::array<uint8_t, 3>;

struct Sheet {
  engine::Image image;
  Sheet(int columns, int rows) {
    image.width = columns * (kWidth + kGap) + kGap;
    image.height = rows * (kHeight + kLabel + kGap) + kGap;
    // Fills with opaque white. Dot() writes three of a pixel's four bytes, so alpha stays 255.
    image.pixels.assign(size_t(image.width) * size_t(image.height) * 4, 255);
  }
  void Dot(int x, int y, Colour colour, int size = 1) {
    for (int i = 0; i < size * size; ++i) {
      const int px = x + i % size, py = y + i / size;
      if (px < 0 || py < 0 || px >= image.width || py >= image.height) continue;
      std::copy(colour.begin(), colour.end(),
                &image.pixels[(size_t(py) * size_t(image.width) + size_t(px)) * 4]);
    }
  }
};

// One numbered picture of the sheet.
struct Cell {
  Sheet& sheet;
  int left, top;
  // Index 17 in 16 columns is column 1 of row 1: left 4 + 164 = 168, top 4 + 304 = 308.
  Cell(Sheet& onto, int index, int columns)
      : sheet(onto),
        left(kGap + index % columns * (kWidth + kGap)),
        top(kGap + index / columns * (kHeight + kLabel + kGap)) {
    for (int i = 0; i < kWidth * kHeight; ++i)
      sheet.Dot(left + i % kWidth, top + kLabel + i / kWidth, {16, 18, 32});
  }
  void Mark(BS_Vec2 at, Colour colour, int size) {
    // The field's y grows upwards and the image's downwards: (320, 150) becomes (80, 246).
    // Rounding down keeps -1 outside, where a plain cast would give 0.
    const int x = int(std::floor(at.x / 4)), y = kHeight - 1 - int(std::floor(at.y / 4));
    // The whole mark must fit, because Dot() clips at the sheet's edges and not at the cell's.
    if (x < 0 || y < 0 || x > kWidth - size || y > kHeight - size) return;
    sheet.Dot(left + x, top + kLabel + y, colour, size);
  }
  void Number(int number) {
    // Each entry is read from bit 14 down, three bits to a row, and a set bit becomes a 2 by 2
    // dot. The number must not be negative, as a minus sign has no entry.
    constexpr uint16_t digits[] = {0x7B6F, 0x2492, 0x73E7, 0x73CF, 0x5BC9,
                                   0x79CF, 0x79EF, 0x7249, 0x7BEF, 0x7BCF};
    const std::string text = std::to_string(number);
    for (size_t n = 0; n < text.size(); ++n)
      for (int bit = 0; bit < 15; ++bit)
        if (digits[text[n] - '0'] >> (14 - bit) & 1)
          sheet.Dot(left + int(n) * 8 + bit % 3 * 2, top + 3 + bit / 3 * 2, {0, 0, 0}, 2);
  }
};
