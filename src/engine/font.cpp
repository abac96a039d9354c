#include "engine/font.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <memory>
#include <vector>

#include "engine/director.h"
#include "engine/files.h"
#include "engine/label.h"
#include "engine/log.h"

namespace engine {
namespace {
constexpr int pageSize = 1024, mostPages = 12, largestGlyph = 240;

// Where phones and Debian keep a font with Chinese letters.
constexpr const char* systemFonts[] = {
    "/system/fonts/NotoSansCJK-Regular.ttc",
    "/system/fonts/NotoSansSC-Regular.otf",
    "/system/fonts/DroidSansFallback.ttf",
    "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc",
    "/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc",
    "/system/fonts/Roboto-Regular.ttf",
    "/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf",
};

// Glyphs stand on it in rows, each as high as its highest one.
struct Page {
  RefPtr<Texture> texture;
  int x = 1, y = 1, rowHeight = 0;

  bool place(int width, int height, int& left, int& top) {
    if (x + width + 1 > pageSize) {
      x = 1;
      y += std::exchange(rowHeight, 0) + 1;
    }
    if (x + width + 1 > pageSize || y + height + 1 > pageSize) return false;
    left = x;
    top = y;
    x += width + 1;
    rowHeight = std::max(rowHeight, height);
    return true;
  }
};

Image coverage(const FT_Bitmap& bitmap) {
  Image image{int(bitmap.width), int(bitmap.rows), {}};
  image.pixels.assign(size_t(image.width) * image.height * 4, 255);
  for (int y = 0; y < image.height; ++y)
    for (int x = 0; x < image.width; ++x)
      image.pixels[(size_t(y) * image.width + x) * 4 + 3] = bitmap.buffer[y * bitmap.pitch + x];
  return image;
}
}  // namespace

struct Fonts {
  FT_Library library = nullptr;
  std::unordered_map<std::string, std::unique_ptr<Font>> byPath;
  std::vector<std::unique_ptr<Font>> system;
  size_t systemTried = 0;
  std::string standard, knownMissing;
  std::vector<Page> pages;
  uint32_t generation = 0;

  Fonts() { FT_Init_FreeType(&library); }

  Font* nextSystemFont() {
    while (systemTried < std::size(systemFonts)) {
      auto font = std::make_unique<Font>();
      if (!font->openSystem(systemFonts[systemTried++])) continue;
      system.push_back(std::move(font));
      return system.back().get();
    }
    return nullptr;
  }
  Font* systemFont(size_t index) { return index < system.size() ? system[index].get() : nextSystemFont(); }

  Font& standardFont() {
    if (!standard.empty()) return Font::get(standard);
    if (Font* font = systemFont(0)) return *font;
    static Font empty;
    return empty;
  }

  void forgetGlyphs() {  // labels keep the pages that they show
    pages.clear();
    for (auto& [path, font] : byPath)
      if (font) font->glyphs_.clear();
    for (auto& font : system) font->glyphs_.clear();
  }

  RefPtr<Texture> store(const Image& image, Rect& cell) {
    int left = 0, top = 0;
    if (pages.empty() || !pages.back().place(image.width, image.height, left, top)) {
      Image blank{pageSize, pageSize, std::vector<uint8_t>(size_t(pageSize) * pageSize * 4)};
      pages.push_back({make<Texture>(std::move(blank))});
      if (!pages.back().place(image.width, image.height, left, top)) return {};
    }
    pages.back().texture->change(left, top, image);
    cell = {float(left), float(top), float(image.width), float(image.height)};
    return pages.back().texture;
  }
};

static Fonts& fonts() {
  static Fonts* const fonts = new Fonts;  // labels may go after every static object
  return *fonts;
}

Font& Font::get(const std::string& path) {
  if (path.empty()) return fonts().standardFont();
  const auto [place, isNew] = fonts().byPath.try_emplace(path);
  if (isNew) {
    auto font = std::make_unique<Font>();
    if (font->open(path))
      fonts().byPath[path] = std::move(font);
    else if (path != fonts().knownMissing)
      log("font %s: missing or unreadable, another one takes its place", path.c_str());
  }
  if (Font* font = fonts().byPath[path].get()) return *font;
  Font* substitute = path == fonts().standard ? fonts().systemFont(0) : &fonts().standardFont();
  static Font empty;
  return substitute ? *substitute : empty;
}

Font::~Font() {
  if (face_) FT_Done_Face(face_);
}

bool Font::open(const std::string& path) {
  auto bytes = files().read(path);
  if (!bytes) return false;
  bytes_ = std::move(*bytes);
  const auto* data = reinterpret_cast<const FT_Byte*>(bytes_.data());
  if (FT_New_Memory_Face(fonts().library, data, FT_Long(bytes_.size()), 0, &face_)) face_ = nullptr;
  measure();
  return face_;
}

bool Font::openSystem(const std::string& path) {
  if (FT_New_Face(fonts().library, path.c_str(), 0, &face_)) face_ = nullptr;
  measure();
  return face_;
}

void Font::measure() {
  if (!face_) return;
  if (!FT_IS_SCALABLE(face_) || !face_->units_per_EM || face_->height <= 0) {
    FT_Done_Face(std::exchange(face_, nullptr));
    return;
  }
  const float em = face_->units_per_EM;
  lineHeight_ = std::clamp(face_->height / em, 0.5f, 3.f);
  ascent_ = std::clamp(face_->ascender / em, 0.f, lineHeight_);
}

std::unique_ptr<Font> Font::openSystemFont() {
  auto font = std::make_unique<Font>();
  for (const char* path : systemFonts)
    if (font->openSystem(path)) break;
  return font;
}

Font& Font::having(char32_t code) {
  if (!face_ || FT_Get_Char_Index(face_, code)) return *this;
  for (size_t i = 0; Font* font = fonts().systemFont(i); ++i)
    if (FT_Get_Char_Index(font->face_, code)) return *font;
  return *this;
}

float Font::getAdvance(char32_t code) {
  if (const auto known = advances_.find(code); known != advances_.end()) return known->second;
  float advance = code < 0x2E80 ? 0.5f : 1;
  if (face_ && !FT_Load_Char(face_, code, FT_LOAD_NO_SCALE))
    advance = float(face_->glyph->metrics.horiAdvance) / float(face_->units_per_EM);
  return advances_[code] = std::clamp(advance, 0.f, 4.f);
}

Image Font::render(char32_t code, int pixels, float outline, Rect& box) {
  if (!face_ || FT_Set_Pixel_Sizes(face_, 0, FT_UInt(pixels)) ||
      FT_Load_Char(face_, code, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP))
    return {};
  FT_Glyph glyph = nullptr;
  if (FT_Get_Glyph(face_->glyph, &glyph)) return {};
  FT_Stroker stroker = nullptr;
  if (outline > 0 && !FT_Stroker_New(fonts().library, &stroker)) {
    const auto radius = FT_Fixed(outline * float(pixels) * 64);
    FT_Stroker_Set(stroker, radius, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
    FT_Stroker_Done(stroker);
  }
  Image image;
  if (!FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true)) {
    const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(glyph);
    image = coverage(drawn->bitmap);
    const float unit = 1 / float(pixels);
    box = Rect{float(drawn->left) * unit, float(drawn->top - image.height) * unit, float(image.width) * unit,
               float(image.height) * unit};
  }
  FT_Done_Glyph(glyph);
  return image;
}

const Glyph& Font::getGlyph(char32_t code, int pixels, float outline) {
  pixels = std::clamp(pixels, 4, largestGlyph);
  const auto thickness = uint64_t(std::clamp(outline, 0.f, 0.5f) * 1000);
  const uint64_t key = uint64_t(code) | uint64_t(pixels) << 24 | thickness << 40;
  if (const auto known = glyphs_.find(key); known != glyphs_.end()) return known->second;
  if (fonts().pages.size() > mostPages) fonts().forgetGlyphs();
  Glyph glyph;
  const Image image = render(code, pixels, float(thickness) / 1000, glyph.box);
  if (image) glyph.page = fonts().store(image, glyph.cell);
  return glyphs_[key] = std::move(glyph);
}

float pixelsPerUnit() {
  const float share = director().getViewport().width / std::max(1.f, director().getDesignSize().width);
  // Glyphs that are shrunk afterwards lose their thin strokes.
  return share < 1 ? std::max(share, 0.25f) : std::min(std::ceil(share * 2) / 2, 3.f);
}

uint32_t fontGeneration() { return fonts().generation; }

void Label::useDefaultFontFor(std::string path) { fonts().knownMissing = std::move(path); }

void Label::setDefaultFont(std::string path) {
  fonts().standard = std::move(path);
  ++fonts().generation;
}

void purgeFonts() {
  fonts().forgetGlyphs();
  fonts().byPath.clear();
  ++fonts().generation;
}

}  // namespace engine
