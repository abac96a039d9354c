#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/node.h"

namespace engine {

enum class Align { Start, Middle, End };  // left or top, centred, right or bottom

struct TextStyle {
  std::string font;  // a file on the search path; empty: the default font below
  float size = 20;
  float width = 0;   // wraps there; 0: no wrapping
  float height = 0;  // cuts there; 0: as high as the text
  Align horizontal = Align::Start, vertical = Align::Start;
  float lineGap = 0;
  Color outline{0, 0, 0, 255};
  float outlineWidth = 0;
  Color shadow{0, 0, 0, 0};
  Vec2 shadowOffset;
};

// The numbered text styles: a colour, with an outline or a shadow where one is set.
struct CFontPattern {
  Color color;  // alpha 0: the text keeps its own, and the shadow takes that one
  Color outline{0, 0, 0, 255};
  float outlineWidth = 0;
  Color shadow{0, 0, 0, 0};
  Vec2 shadowOffset;
  static const CFontPattern* find(int tag);
  static void add(int tag, const CFontPattern& pattern);
  // The style in this pattern; the colour to give to the text comes back.
  Color applyTo(TextStyle& style, Color own) const;
};

// Text from a TrueType font, with colour runs: "[66,199,254]3[220,245,255]/5" changes the colour from there
// on. Its anchor is its middle. Measuring needs no graphics context.
class Label : public Node {
 public:
  explicit Label(std::string text = {}, TextStyle style = {});
  ~Label() override;
  void setText(std::string text);
  void setText(int64_t number) { setText(std::to_string(number)); }
  const std::string& getText() const { return text_; }
  const TextStyle& getStyle() const { return style_; }
  void setStyle(TextStyle style);
  void setFontPatternByTag(int tag);  // an unknown one changes nothing
  // Shows one more glyph at each interval, then calls `done`; 0 stops it and shows all, without the call.
  void setTyping(float secondsPerGlyph, std::function<void()> done = {});
  bool isTyping() const { return typing_ > 0; }
  int getLineCount() const;
  Size getContentSize() const override;
  void setContentSize(Size size) override;  // the width to wrap at and the height to cut at
  void update(float dt) override;
  void visit(Renderer& renderer, const Affine& parent, Color tint) override;
  void draw(Renderer& renderer) override;

  // For labels that name no font, or one that is missing. The font comes with the app or the system.
  static void setDefaultFont(std::string path);
  static void useDefaultFontFor(std::string path);  // that it is missing is known, and not logged

 private:
  struct Laid;  // the letters in their places, and their pictures
  Laid& laid() const;
  std::string text_;
  TextStyle style_;
  mutable std::unique_ptr<Laid> laid_;
  float typing_ = 0, typed_ = 0;
  std::function<void()> typingDone_;
  Color tint_;  // the parents' share, for runs with a colour of their own
};

// Digits and signs cut from one picture, in the order of their codes from `first` on.
class AtlasText : public Node {
 public:
  AtlasText(std::string text, const std::string& picture, int cellWidth, int cellHeight, char first = '0');
  ~AtlasText() override;
  void setText(std::string text);
  const std::string& getText() const { return text_; }
  void draw(Renderer& renderer) override;

 private:
  std::string text_;
  RefPtr<class Texture> texture_;
  int cellWidth_, cellHeight_;
  char first_;
};

void purgeFonts();

}  // namespace engine
