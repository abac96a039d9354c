#pragma once
#include <memory>
#include <string>
#include <unordered_map>

#include "engine/geometry.h"
#include "engine/image.h"
#include "engine/texture.h"

struct FT_FaceRec_;

namespace engine {

// A glyph's picture on one of the pages that all fonts share. Lengths are shares of the font size.
struct Glyph {
  RefPtr<Texture> page;  // null when there is nothing to draw
  Rect cell;             // in the page, from its upper left
  Rect box;              // around the picture, from the pen's place on the base line
};

// One typeface. Lengths are shares of the font size.
class Font {
 public:
  // From the search path, or else the default; never null, though it may be empty.
  static Font& get(const std::string& path);
  // The font itself, or the first one of the system that has the letter.
  Font& having(char32_t code);
  float getAdvance(char32_t code);
  float getAscent() const { return ascent_; }
  float getLineHeight() const { return lineHeight_; }
  const Glyph& getGlyph(char32_t code, int pixels, float outline);
  // The coverage of one letter, white on nothing, for pictures made without a renderer.
  Image render(char32_t code, int pixels, float outline, Rect& box);
  // One of its own, apart from those that the main thread uses.
  static std::unique_ptr<Font> openSystemFont();

  ~Font();

 private:
  friend struct Fonts;
  bool open(const std::string& path);
  bool openSystem(const std::string& path);
  void measure();
  std::string bytes_;
  FT_FaceRec_* face_ = nullptr;
  float ascent_ = 0.9f, lineHeight_ = 1.2f;
  std::unordered_map<char32_t, float> advances_;
  std::unordered_map<uint64_t, Glyph> glyphs_;
};

// How many pixels one design unit takes on this screen, in half steps, so that text stays sharp.
float pixelsPerUnit();
// Counts the changes of the default font; what was measured before one is stale.
uint32_t fontGeneration();

}  // namespace engine
