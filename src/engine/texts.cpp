/*
 * Three widgets that show text through an inner node: Text and TextField through a Label,
 * TextAtlas through an AtlasText. The widgets pass strings and styles on to it, take their size
 * from it and draw it themselves, as it is no child of theirs. TextField also keeps the plain text
 * apart from what is shown, and shares one focus among all fields.
 */
#include "engine/utf8.h"
#include "engine/widget.h"

namespace engine {

// --- Text ---

Text::Text(const std::string& text, float size, const std::string& font) {
  TextStyle style;
  style.size = size;
  style.font = font;
  label_ = make<Label>(text, style);
  // The label's lower left corner lies on the widget's origin, where draw puts it.
  label_->setAnchor(0, 0);
}

void Text::setString(const std::string& text) { label_->setText(text); }
const std::string& Text::getString() const { return label_->getText(); }
void Text::setStyle(const TextStyle& style) { label_->setStyle(style); }
const TextStyle& Text::getStyle() const { return label_->getStyle(); }

void Text::setFontSize(float size) {
  // The label takes a style only as a whole, so this and the setters below change a copy and hand
  // it back.
  TextStyle style = getStyle();
  style.size = size;
  setStyle(style);
}

void Text::setWrapWidth(float width) {
  TextStyle style = getStyle();
  style.width = width;
  setStyle(style);
}

void Text::setOutline(Color color, float width) {
  TextStyle style = getStyle();
  style.outline = color;
  style.outlineWidth = width;
  setStyle(style);
}

void Text::setTyping(float secondsPerGlyph, std::function<void()> done) {
  label_->setTyping(secondsPerGlyph, std::move(done));
  // Updates run only while letters are appearing; update switches them off at its first call after
  // the end.
  setUpdating(label_->isTyping());
}

bool Text::isTyping() const { return label_->isTyping(); }

void Text::update(float dt) {
  if (!label_->isTyping()) return setUpdating(false);
  label_->update(dt);
}

void Text::setFontPatternByTag(int tag) {
  const CFontPattern* pattern = CFontPattern::find(tag);
  // An unknown tag leaves the colour, the style and the tag noted before as they were.
  if (!pattern) return;
  pattern_ = tag;
  TextStyle style = getStyle();
  // Must come before setStyle: applyTo fills in the style and answers the colour to go with it.
  setColor(pattern->applyTo(style, getColor()));
  setStyle(style);
}

Size Text::getContentSize() const { return label_->getContentSize(); }
void Text::setContentSize(Size size) { label_->setContentSize(size); }
Node* Text::getRenderNode() { return label_; }

void Text::visit(Renderer& renderer, const Affine& parent, Color tint) {
  // Kept for draw, which isn't given the tint but must pass it to the label apart from the text's
  // own colour.
  tint_ = tint;
  Widget::visit(renderer, parent, tint);
}

// The text's own colour goes to the label, so that runs of another colour don't mix with it.
void Text::draw(Renderer& renderer) {
  label_->setColor(getColor());
  label_->visit(renderer, drawnTransform(), {tint_.r, tint_.g, tint_.b, drawnColor().a});
}

void Text::copyProperties(const Widget& other) {
  if (const auto* text = dynamic_cast<const Text*>(&other)) {
    setString(text->getString());
    setStyle(text->getStyle());
    pattern_ = text->pattern_;
  }
  Widget::copyProperties(other);
}

// --- Number in a picture's digits ---

TextAtlas::TextAtlas(const std::string& text, const std::string& picture, int cellWidth, int cellHeight,
                     char first) {
  setProperty(text, picture, cellWidth, cellHeight, first);
}

void TextAtlas::setProperty(const std::string& text, const std::string& picture, int cellWidth,
                            int cellHeight, char first) {
  text_ = text;
  picture_ = picture;
  cellWidth_ = cellWidth;
  cellHeight_ = cellHeight;
  first_ = first;
  atlas_ = make<AtlasText>(text, picture, cellWidth, cellHeight, first);
  atlas_->setAnchor(0, 0);
  // The inner node is new each time, so it has to be given the anchor and the material again.
  atlas_->setMaterial(getMaterial());
  fit();
}

void TextAtlas::setString(const std::string& text) {
  text_ = text;
  if (atlas_) atlas_->setText(text);
  fit();
}

// The size always follows the digits.
void TextAtlas::fit() {
  // Names Node's version so that the call goes past any override in between.
  if (atlas_) Node::setContentSize(atlas_->getContentSize());
}

Node* TextAtlas::getRenderNode() { return atlas_ ? atlas_.get() : static_cast<Node*>(this); }
void TextAtlas::draw(Renderer& renderer) { drawPart(renderer, atlas_); }

void TextAtlas::copyProperties(const Widget& other) {
  if (const auto* atlas = dynamic_cast<const TextAtlas*>(&other))
    setProperty(atlas->text_, atlas->picture_, atlas->cellWidth_, atlas->cellHeight_, atlas->first_);
  Widget::copyProperties(other);
}

// --- Text field ---

static TextField*& focusedField() {
  // One field at most has the focus. It is returned by reference so that setFocus can change it.
  static TextField* field = nullptr;
  return field;
}
TextField* TextField::focused() { return focusedField(); }

TextField::TextField(const std::string& hint, float size, const std::string& font) : hint_(hint) {
  setTouchEnabled(true);
  TextStyle style;
  style.size = size;
  style.font = font;
  label_ = make<Label>(std::string(), style);
  label_->setAnchor(0, 0.5f);
  show();
}

void TextField::show() {
  // The hint shows only while the field is empty and without focus, at half opacity. A password
  // gets one star per character rather than per byte, so "é" gives one star.
  const bool typing = focused() == this, hinting = text_.empty() && !typing;
  std::string shown = hinting ? hint_ : text_;
  if (password_ && !hinting) shown.assign(decodeUtf8(text_).size(), '*');
  label_->setText(typing ? shown + "|" : shown);
  label_->setOpacity(hinting ? 128 : 255);
  adopt(label_->getContentSize());
}

void TextField::fit() {
  // The label is anchored at its left middle, so half the height centres it. The test covers calls
  // that come before the constructor has made the label.
  if (label_) label_->setPosition(0, getContentSize().height / 2);
}

void TextField::setString(const std::string& text) {
  // The limit counts characters, not bytes, so no character is cut in two: with a limit of 3,
  // "héllo" becomes "hél". Zero or less means no limit.
  const std::u32string codes = decodeUtf8(text);
  text_ = maxLength_ > 0 && codes.size() > size_t(maxLength_)
              ? encodeUtf8(codes.substr(0, size_t(maxLength_)))
              : text;
  show();
}

void TextField::setHint(const std::string& hint) {
  hint_ = hint;
  show();
}

void TextField::setPassword(bool on) {
  password_ = on;
  show();
}

void TextField::setStyle(const TextStyle& style) {
  label_->setStyle(style);
  show();
}

void TextField::insert(const std::string& typed) {
  setString(text_ + typed);
  // Called through a copy, so that the handler may replace itself while it runs. It is called even
  // if the length limit left the text unchanged.
  if (const auto call = edit_) call(this);
}

void TextField::erase() {
  // Takes off a whole character, which may be several bytes. An empty field doesn't report an
  // edit.
  const std::u32string codes = decodeUtf8(text_);
  if (codes.empty()) return;
  setString(encodeUtf8(codes.substr(0, codes.size() - 1)));
  if (const auto call = edit_) call(this);
}

void TextField::setFocus(bool on) {
  TextField*& focus = focusedField();
  if (on == (focus == this)) return;
  // The field that had the focus gives it up first, so its finish handler runs before this field
  // takes over.
  if (on && focus) focus->setFocus(false);
  // Has to precede show, which asks for the focused field to decide on the cursor and the hint.
  focus = on ? this : nullptr;
  show();
  if (const auto call = finish_; call && !on) call(this);
}

void TextField::tapped() {
  // A begin handler takes the place of the focus: the field then waits for someone to call
  // setFocus or setString.
  if (const auto call = begin_) return call(this);
  setFocus(true);
}

void TextField::onExit() {
  // Otherwise focused() would go on naming a field that has left the scene.
  setFocus(false);
  Widget::onExit();
}

Node* TextField::getRenderNode() { return label_; }

void TextField::draw(Renderer& renderer) {
  const Size size = getContentSize();
  renderer.pushClip(drawnTransform().box({0, 0, size.width, size.height}));
  drawPart(renderer, label_);
  renderer.popClip();
}

void TextField::copyProperties(const Widget& other) {
  if (const auto* field = dynamic_cast<const TextField*>(&other)) {
    // Assigned without setString, so nothing is shown half copied; setStyle below refreshes the
    // label once all values are in.
    text_ = field->text_;
    hint_ = field->hint_;
    maxLength_ = field->maxLength_;
    password_ = field->password_;
    begin_ = field->begin_;
    edit_ = field->edit_;
    finish_ = field->finish_;
    setStyle(field->label_->getStyle());
  }
  Widget::copyProperties(other);
}

}  // namespace engine
