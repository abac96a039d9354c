/*
 * Lays out and draws text, either from font glyphs or from a grid of cells in one picture. A label
 * keeps only its text and style; a change drops the layout, and the next measuring or drawing call
 * rebuilds it. Layout splits the text into coloured letters, breaks them into lines and gives each
 * a pen position, all without pixels. Drawing then turns the letters into textured quads for the
 * current pixel density, and sends them in batches that share a texture page. A table of numbered
 * patterns supplies ready colours, outlines and shadows.
 */
#include "engine/label.h"

#include <charconv>
#include <map>
#include <optional>

#include "engine/font.h"
#include "engine/renderer.h"
#include "engine/standins.h"
#include "engine/utf8.h"

namespace engine {
namespace {
struct Letter {
  char32_t code = 0;
  Color color;           // of its run
  bool colored = false;  // else the label's own colour
  float advance = 0;
  Vec2 pen;  // on the base line, from the content's lower left
  bool shown = false;
};
// Letters from `begin` up to, but not including, `end`. The spaces at which a line was wrapped are
// in neither the range nor the width.
struct Line {
  size_t begin, end;
  float width;
};

// Accepts exactly three decimal numbers with commas between and nothing else, not even a space.
// Values above 255 are capped: "300,0,0" gives 255, 0, 0.
std::optional<Color> colorOf(std::string_view numbers) {
  uint8_t parts[3];
  const char* at = numbers.data();
  const char* const end = at + numbers.size();
  for (int i = 0; i < 3; ++i) {
    unsigned value = 0;
    const auto [stop, error] = std::from_chars(at, end, value);
    if (error != std::errc() || (i < 2 ? stop == end || *stop != ',' : stop != end)) return {};
    parts[i] = uint8_t(std::min(value, 255u));
    at = stop + 1;
  }
  return Color{parts[0], parts[1], parts[2]};
}

std::vector<Letter> lettersOf(std::string_view text) {
  // The length of "255,255,255". With the two brackets added it bounds the search for the end, so
  // a stray bracket in a long text costs little.
  constexpr size_t longestTag = 11;
  std::vector<Letter> letters;
  std::optional<Color> run;
  const auto append = [&](std::string_view plain) {
    // Control characters such as tabs and carriage returns are dropped; only the line feed gets
    // through.
    for (const char32_t code : decodeUtf8(plain))
      if (code >= ' ' || code == '\n') letters.push_back({code, run.value_or(Color()), run.has_value()});
  };
  while (!text.empty()) {
    const size_t open = std::min(text.find('['), text.size());
    append(text.substr(0, open));
    text.remove_prefix(open);
    if (text.empty()) break;
    const size_t close = text.substr(0, longestTag + 2).find(']');
    const auto color = close == text.npos ? std::nullopt : colorOf(text.substr(1, close - 1));
    if (color)
      run = color;
    else
      append("[");
    // When it was no tag, only the bracket is consumed and the rest is looked at again: "[[1,2,3]"
    // shows one bracket and then changes the colour.
    text.remove_prefix(color ? close + 1 : 1);
  }
  return letters;
}

// Chinese, Japanese and Korean letters and their punctuation: a line may end between any two.
bool isWide(char32_t code) {
  return (code >= 0x2E80 && code < 0xA000) || (code >= 0xAC00 && code < 0xD7B0) ||
         (code >= 0xF900 && code < 0xFB00) || (code >= 0xFE30 && code < 0xFE50) ||
         (code >= 0xFF00 && code < 0xFFF0) || (code >= 0x20000 && code < 0x40000);
}
bool mayBreak(char32_t before, char32_t after) {
  return before == ' ' || before == '-' || isWide(before) || isWide(after);
}

// Greedy wrapping. With a limit of 40 and 10 per letter, "ab cd" overflows at "d": the line ends
// at the last chance, before "c", and its width of 30 loses the space to become 20. The "c"
// carries 10 over into the next line. A limit of 0 breaks at line feeds only.
std::vector<Line> linesOf(const std::vector<Letter>& letters, float limit) {
  std::vector<Line> lines;
  size_t begin = 0, chance = 0;
  float width = 0, chanceWidth = 0;  // of the line, and up to the last place where it may break
  const auto close = [&](size_t end, size_t next, float size) {
    while (next == end && end > begin && letters[end - 1].code == ' ') size -= letters[--end].advance;
    lines.push_back({begin, end, size});
    begin = chance = next;
    // What stood after the break already belongs to the next line. The floor of 0 absorbs
    // rounding.
    width = std::max(0.f, width - chanceWidth);
    chanceWidth = 0;
  };
  for (size_t i = 0; i < letters.size(); ++i) {
    const Letter& letter = letters[i];
    if (letter.code == '\n') {
      // The whole width is used up, so that the next line starts from 0.
      chanceWidth = width;
      close(i, i + 1, width);
      continue;
    }
    if (i > begin && mayBreak(letters[i - 1].code, letter.code)) {
      chance = i;
      chanceWidth = width;
    }
    // Repeats because the part carried over may still be too wide with this letter added. Spaces
    // may hang over the limit, and a letter that is first in its line stays there however wide it
    // is, which also ends the loop.
    while (limit > 0 && i > begin && letter.code != ' ' && width + letter.advance > limit) {
      // No place to break since the line began: the word is cut before this letter.
      if (chance <= begin) {
        chance = i;
        chanceWidth = width;
      }
      close(chance, chance, chanceWidth);
    }
    width += letter.advance;
  }
  // The last line is added even when empty, so there is at least one line for any text.
  lines.push_back({begin, letters.size(), width});
  return lines;
}

// The part of the free space that lies before the text.
float share(Align align) { return align == Align::Start ? 0 : align == Align::Middle ? 0.5f : 1; }

// NaN and infinities become the least value; a clamp alone would let NaN through.
float sound(float value, float least, float most) {
  return std::isfinite(value) ? std::clamp(value, least, most) : least;
}
}  // namespace

// Built in two steps: the constructor measures and places the letters, and `picture` makes the
// quads once the density is known. `generation` records the fonts it was measured with, so that
// `laid` can tell when it is stale.
struct Label::Laid {
  enum Layer { Shadow, Outline, Face };
  struct Picture {
    RefPtr<Texture> page;
    Quad quad;
    // An index into `letters`, by which drawing finds the colour and whether typing has reached
    // it.
    size_t letter;
    Layer layer;
  };
  std::vector<Letter> letters;
  Size size;
  int lines = 0;
  uint32_t generation = fontGeneration();
  float density = 0;  // pixels per unit that the pictures were made for
  std::vector<Picture> pictures;

  Laid(const std::string& text, const TextStyle& style);
  void place(const std::vector<Line>& all, const TextStyle& style, float ascent, float lineHeight);
  void picture(const TextStyle& style);
  void addLayer(Layer layer, const TextStyle& style);
  Color colorOf(const Picture& picture, const TextStyle& style, Color own, Color tint) const;
};

Label::Laid::Laid(const std::string& text, const TextStyle& style) : letters(lettersOf(text)) {
  Font& font = Font::get(style.font);
  for (Letter& letter : letters)
    if (letter.code != '\n') letter.advance = font.having(letter.code).getAdvance(letter.code) * style.size;
  const std::vector<Line> all = linesOf(letters, style.width);
  // The step is at least 1, since a negative gap could otherwise make it zero or less, and it is
  // divided by below.
  const float lineHeight = font.getLineHeight() * style.size,
              step = std::max(1.f, lineHeight + style.lineGap);
  // With a line height of 20, a gap of 5 and a height of 60, 65 / 25 + 0.5 = 3.1 keeps three
  // lines; a height of 50 gives 2.7 and keeps two. At least one line stays.
  lines = int(all.size());
  if (style.height > 0)  // a line that shows by half stays
    lines = std::clamp(int((style.height + style.lineGap) / step + 0.5f), 1, lines);
  size = {style.width, style.height};
  if (size.width <= 0)
    for (const Line& line : all) size.width = std::max(size.width, line.width);
  if (size.height <= 0 && !letters.empty()) size.height = float(lines - 1) * step + lineHeight;
  place(all, style, font.getAscent() * style.size, lineHeight);
}

void Label::Laid::place(const std::vector<Line>& all, const TextStyle& style, float ascent,
                        float lineHeight) {
  const float step = std::max(1.f, lineHeight + style.lineGap);
  const float height = float(lines - 1) * step + lineHeight;
  // y grows upwards: this is the top of the text block less the ascent, so the first base line.
  // For a box of 100, a block of 40, middle alignment and an ascent of 16 it is 100 - 30 - 16 =
  // 54.
  float y = size.height - (size.height - height) * share(style.vertical) - ascent;
  for (int i = 0; i < lines; ++i, y -= step) {
    float x = (size.width - all[i].width) * share(style.horizontal);
    for (size_t at = all[i].begin; at < all[i].end; ++at) {
      letters[at].pen = {x, y};
      // Letters in lines beyond the height are never reached here and so stay hidden.
      letters[at].shown = letters[at].code != ' ';
      x += letters[at].advance;
    }
  }
}

void Label::Laid::addLayer(Layer layer, const TextStyle& style) {
  Font& font = Font::get(style.font);
  // A share of the font size. The shadow takes the outline too, so it is cast by the outlined
  // shape.
  const float outline = layer == Face ? 0 : style.outlineWidth / style.size;
  const Vec2 offset = layer == Shadow ? style.shadowOffset : Vec2();
  for (size_t i = 0; i < letters.size(); ++i) {
    const Letter& letter = letters[i];
    if (!letter.shown) continue;
    const Glyph glyph =
        font.having(letter.code).getGlyph(letter.code, int(style.size * density + 0.5f), outline);
    if (!glyph.page) continue;
    // Rounds to whole pixels: at density 2, 3.3 becomes 7 / 2 = 3.5. The shadow's offset is added
    // afterwards and keeps its fraction.
    const auto snapped = [this](float place) { return std::round(place * density) / density; };
    const float left = snapped(letter.pen.x) + offset.x + glyph.box.x * style.size;
    const float bottom = snapped(letter.pen.y) + offset.y + glyph.box.y * style.size;
    const float right = left + glyph.box.width * style.size, top = bottom + glyph.box.height * style.size;
    const Size page = glyph.page->getSize();
    // The cell is in pixels of the page; v grows downwards, so the upper corners take the smaller
    // v.
    const float u = glyph.cell.x / page.width, v = glyph.cell.y / page.height;
    const float u2 = u + glyph.cell.width / page.width, v2 = v + glyph.cell.height / page.height;
    const Quad quad{{left, top, 0, {}, u, v},
                    {left, bottom, 0, {}, u, v2},
                    {right, top, 0, {}, u2, v},
                    {right, bottom, 0, {}, u2, v2}};
    pictures.push_back({glyph.page, quad, i, layer});
  }
}

void Label::Laid::picture(const TextStyle& style) {
  const float now = pixelsPerUnit();
  // Only the density needs checking, as a change of text or style discards the whole object.
  if (density == now) return;
  density = now;
  pictures.clear();
  // Layers are added from back to front, and drawing keeps that order.
  if (style.shadow.a) addLayer(Shadow, style);
  if (style.outlineWidth > 0) addLayer(Outline, style);
  addLayer(Face, style);
}

Label::Label(std::string text, TextStyle style) : text_(std::move(text)) {
  setAnchor(0.5f, 0.5f);
  setStyle(std::move(style));
}

// Defined here because `Laid` is complete only in this file, and the unique_ptr needs that to
// delete it.
Label::~Label() = default;

// The reference holds only until the text, the style or the font generation changes; don't keep it
// across such a call.
Label::Laid& Label::laid() const {
  if (!laid_ || laid_->generation != fontGeneration()) laid_ = std::make_unique<Laid>(text_, style_);
  return *laid_;
}

void Label::setText(std::string text) {
  if (text == text_) return;
  text_ = std::move(text);
  laid_.reset();
}

void Label::setStyle(TextStyle style) {
  // The size must stay above 0, as the outline width is divided by it.
  style.size = sound(style.size, 1, 1000);
  style.width = sound(style.width, 0, 100000);
  style.height = sound(style.height, 0, 100000);
  style.lineGap = sound(style.lineGap, -1000, 1000);
  style.outlineWidth = sound(style.outlineWidth, 0, 50);
  style_ = std::move(style);
  laid_.reset();
}

void Label::setFontPatternByTag(int tag) {
  const CFontPattern* pattern = CFontPattern::find(tag);
  if (!pattern) return;
  TextStyle style = style_;
  setColor(pattern->applyTo(style, getColor()));
  setStyle(std::move(style));
}

void Label::setTyping(float secondsPerGlyph, std::function<void()> done) {
  typing_ = std::max(0.f, secondsPerGlyph);
  typed_ = 0;
  typingDone_ = typing_ > 0 ? std::move(done) : nullptr;
  setUpdating(typing_ > 0);
}

void Label::update(float dt) {
  typed_ += dt;
  // Spaces, line feeds and letters cut off by the height count too: 10 letters at 0.05 seconds
  // finish after 0.5.
  if (!isTyping() || typed_ < typing_ * float(laid().letters.size())) return;
  // Taken out first, because `setTyping(0)` clears the member. The call comes last, so that it may
  // start a new typing without having it reset here.
  const auto done = std::move(typingDone_);
  setTyping(0);
  if (done) done();
}

int Label::getLineCount() const { return laid().lines; }
Size Label::getContentSize() const { return laid().size; }

void Label::setContentSize(Size size) {
  TextStyle style = style_;
  style.width = size.width;
  style.height = size.height;
  setStyle(std::move(style));
}

void Label::visit(Renderer& renderer, const Affine& parent, Color tint) {
  // Kept for `draw`, where coloured runs are multiplied by the parents' tint instead of the
  // label's own colour.
  tint_ = tint;
  Node::visit(renderer, parent, tint);
}

// Upright text keeps to whole pixels, and so stays sharp.
static Affine onPixels(Affine place, float density) {
  // A turned or slanted text gains nothing from whole pixels, so it keeps its exact place.
  if (place.b != 0 || place.c != 0) return place;
  place.tx = std::round(place.tx * density) / density;
  place.ty = std::round(place.ty * density) / density;
  return place;
}

Color Label::Laid::colorOf(const Picture& picture, const TextStyle& style, Color own, Color tint) const {
  const Letter& letter = letters[picture.letter];
  Color color = letter.colored ? letter.color * tint : own;
  color.a = 255;
  if (picture.layer == Shadow) color = style.shadow;
  if (picture.layer == Outline) color = style.outline;
  // The label's alpha fades each layer: a shadow of alpha 128 on a label of alpha 128 comes out at
  // 64.
  color.a = uint8_t(color.a * own.a / 255);
  return color;
}

void Label::draw(Renderer& renderer) {
  Laid& laid = this->laid();
  laid.picture(style_);
  // A hair more than the elapsed time, so that a glyph due now shows now.
  const size_t typed = isTyping() ? size_t(typed_ / typing_ + 0.001f) : laid.letters.size();
  const Affine place = onPixels(drawnTransform(), laid.density);
  // Shared by all labels to reuse its memory; `send` leaves it empty for the next one.
  static std::vector<Quad> quads;
  Texture* page = nullptr;
  const auto send = [&] {
    if (!quads.empty())
      renderer.quads(page, quads.data(), quads.size(), place, normalBlend, getMaterial(), getGlobalZ());
    quads.clear();
  };
  for (const Laid::Picture& picture : laid.pictures) {
    // Skips rather than stops: the letters start again from the first in each layer.
    if (picture.letter >= typed) continue;
    // Quads of the old page must go out before `page` changes. Sorting by page would save batches
    // but mix up the layers.
    if (picture.page != page) send();
    page = picture.page;
    Quad& quad = quads.emplace_back(picture.quad);
    // Colours are filled in at drawing time, so a fade or a new colour needs no new layout.
    const Color color = laid.colorOf(picture, style_, drawnColor(), tint_);
    quad.topLeft.color = quad.bottomLeft.color = quad.topRight.color = quad.bottomRight.color = color;
  }
  send();
}

// --- Digits from a picture ---

AtlasText::AtlasText(std::string text, const std::string& picture, int cellWidth, int cellHeight, char first)
    : cellWidth_(std::clamp(cellWidth, 0, 4096)),
      cellHeight_(std::clamp(cellHeight, 0, 4096)),
      first_(first) {
  setAnchor(0.5f, 0.5f);
  if (!picture.empty()) texture_ = digitPicture(picture, cellWidth_, cellHeight_, first);
  setText(std::move(text));
}

AtlasText::~AtlasText() = default;

void AtlasText::setText(std::string text) {
  text_ = std::move(text);
  // One cell for each byte of the text; nothing is decoded as UTF-8.
  setContentSize({float(cellWidth_) * float(text_.size()), float(cellHeight_)});
}

void AtlasText::draw(Renderer& renderer) {
  if (!texture_ || !cellWidth_ || !cellHeight_) return;
  const Size picture = texture_->getSize();
  const int columns = int(picture.width) / cellWidth_, rows = int(picture.height) / cellHeight_;
  std::vector<Quad> quads;
  float x = 0;
  for (const char sign : text_) {
    // Compared as unsigned bytes, so codes above 127 don't turn negative.
    const int cell = uint8_t(sign) - uint8_t(first_);
    // `left` gets the old x and x moves on, before the sign is checked: one without a cell leaves
    // a gap of its width.
    const float left = std::exchange(x, x + float(cellWidth_)), top = float(cellHeight_);
    // Also keeps the division below from a zero: a picture narrower than one cell has no columns,
    // and then every sign is skipped.
    if (cell < 0 || cell >= columns * rows) continue;
    // With 10 columns of 16 pixels, cell 12 lies in column 2, row 1, so it starts at pixel 32.
    const float u = float(cell % columns * cellWidth_) / picture.width,
                v = float(cell / columns * cellHeight_) / picture.height;
    const float u2 = u + float(cellWidth_) / picture.width, v2 = v + float(cellHeight_) / picture.height;
    const Color c = drawnColor();
    quads.push_back(
        {{left, top, 0, c, u, v}, {left, 0, 0, c, u, v2}, {x, top, 0, c, u2, v}, {x, 0, 0, c, u2, v2}});
  }
  if (!quads.empty())
    renderer.quads(texture_, quads.data(), quads.size(), drawnTransform(), normalBlend, getMaterial(),
                   getGlobalZ());
}

// --- Numbered styles ---

static std::map<int, CFontPattern>& patterns() {
  // A shadow in the text's own colour at half strength, half a unit to the right and down.
  const auto shaded = [](uint8_t r, uint8_t g, uint8_t b) {
    return CFontPattern{{r, g, b}, {0, 0, 0, 255}, 0, {r, g, b, 128}, {0.5f, -0.5f}};
  };
  static std::map<int, CFontPattern> patterns = [&] {
    std::map<int, CFontPattern> all;
    // Each tag in the range exists from the start. Alpha 0 keeps the text's colour, unless an
    // entry below replaces it.
    for (int tag = 10000; tag < 10020; ++tag)
      all[tag] = {{0, 0, 0, 0}, {0, 0, 0, 255}, 0, {0, 0, 0, 128}, {0.5f, -0.5f}};
    all[10004] = shaded(230, 63, 5);
    all[10007] = shaded(204, 215, 220);  // by the quality of an item: below 100,
    all[10008] = shaded(45, 255, 129);   // 100,
    all[10009] = shaded(71, 214, 255);   // 200,
    all[10010] = shaded(193, 115, 255);  // 300,
    all[10011] = shaded(255, 170, 7);    // 400,
    all[10018] = shaded(242, 57, 0);     // 500,
    all[10019] = shaded(255, 252, 33);   // 600
    return all;
  }();
  return patterns;
}

// The pointer stays good while other tags are added, as a map doesn't move its entries; adding the
// same tag again changes what it points to.
const CFontPattern* CFontPattern::find(int tag) {
  const auto found = patterns().find(tag);
  return found == patterns().end() ? nullptr : &found->second;
}

void CFontPattern::add(int tag, const CFontPattern& pattern) { patterns()[tag] = pattern; }

// Touches only outline and shadow, leaving font, size and alignment. If the pattern has no colour,
// own (200, 10, 10) with a shadow alpha of 128 gives the shadow (200, 10, 10, 128).
Color CFontPattern::applyTo(TextStyle& style, Color own) const {
  const Color chosen = color.a ? color : own;
  style.outline = outline;
  style.outlineWidth = outlineWidth;
  style.shadow = color.a ? shadow : Color{own.r, own.g, own.b, shadow.a};
  style.shadowOffset = shadowOffset;
  return chosen;
}

}  // namespace engine
