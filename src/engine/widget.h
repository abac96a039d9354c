#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/events.h"
#include "engine/label.h"
#include "engine/sprite.h"

namespace engine {

// A node of the interface: takes touches, can be switched off and greyed, comes from a layout file or from
// code. Its anchor is its middle unless set. Its own picture and text are no children: those are the layout's
// and the code's.
class Widget : public Node {
 public:
  using TouchCall = std::function<void(Widget*, TouchPhase)>;

  Widget();
  virtual bool init() { return true; }    // for classes that build themselves after construction
  virtual void setEnabled(bool enabled);  // an enabled one may still be untouchable
  bool isEnabled() const { return enabled_; }
  virtual void setTouchEnabled(bool on);
  bool isTouchEnabled() const { return touchable_; }
  void setSwallowTouches(bool on);  // on at first
  bool isHighlighted() const { return pressed_; }
  virtual void setGray(bool gray);  // a look only: apart from enabled. Off also takes any other shader away
  bool isGray() const { return gray_; }

  void onTouch(TouchCall call) {
    touch_ = std::move(call);
  }                                        // one listener; a new one takes the old one's place
  void onTap(std::function<void()> call);  // the touch ended on the widget
  void click();                            // as if touched and let go, wherever it is
  virtual bool hits(Vec2 world) const;

  void onFrame(std::function<void(float)> call);  // every frame, besides update; empty stops it

  // What shows the widget's own picture or text, for shaders and looks. It is no child: actions belong to the
  // widget.
  virtual Node* getRenderNode() { return this; }

  // A deep copy with its listeners, outside of any tree. Children that are no widgets and user data stay
  // behind.
  RefPtr<Widget> clone() const;
  // Takes over the other's properties, listeners and children, keeping its own class.
  void copyFrom(const Widget& other);

  const std::string& getLayoutFile() const { return file_; }  // on the root of a layout
  void setLayoutFile(std::string path) { file_ = std::move(path); }
  int getUserNumber() const { return userNumber_; }
  void setUserNumber(int number) { userNumber_ = number; }

  bool isStandIn() const { return standIn_; }
  void setStandIn(bool on) { standIn_ = on; }

  void setContentSize(Size size) override;
  void setMaterial(Material* material) override;
  void onEnter() override;
  void onExit() override;

 protected:
  Node* findMissing(std::string_view name, const std::type_info& kind) const override;
  virtual RefPtr<Widget> createClone() const { return make<Widget>(); }
  virtual void copyProperties(const Widget& other);
  virtual void copyChildren(const Widget& other);
  virtual void press(bool /*down*/) {}  // shows whether a finger is on it
  virtual void touched(TouchPhase phase, const Touch& touch);
  virtual void tapped() {}  // after the listener has heard of the touch's end
  // Told of touches on widgets below this one, as scrolling lists need; true takes the touch away from the
  // child.
  virtual bool childTouched(Widget* /*child*/, TouchPhase, const Touch&) { return false; }
  void cancelTouch();

  virtual void fit() {}      // places the own pictures after a change of size
  void adopt(Size natural);  // the picture's size, unless one was set
  void drawPart(Renderer& renderer, Node* part);

  static constexpr int noFinger = -1;

 private:
  bool accept(const Touch& touch);
  bool isReached(Vec2 world) const;
  void follow(const Touch& touch);
  bool isTaken(TouchPhase phase, const Touch& touch);
  void highlight(bool down);
  void tell(TouchPhase phase);
  void listen();

  bool enabled_ = true, touchable_ = false, gray_ = false, pressed_ = false, swallows_ = true, sized_ = false;
  int finger_ = noFinger;
  bool taken_ = false;  // by a list above: the rest of the touch is that one's
  TouchCall touch_;
  RefPtr<TouchListener> listener_;
  Events::Handle handle_ = 0;
  std::string file_;
  int userNumber_ = 0;
  bool standIn_ = false;  // for a layout that is missing: grows the widgets that it is asked for
};

// Places its children in a row when asked to; may have a background and clip what sticks out. Anchor (0, 0).
class Layout : public Widget {
 public:
  enum class Flow { Free, Vertical, Horizontal };
  Layout();
  void setBackground(Color color);  // its alpha is the background's opacity
  void setBackgroundOpacity(uint8_t opacity);
  uint8_t getBackgroundOpacity() const { return background_.a; }
  void setBackgroundImage(const std::string& path, const Rect& ninePatch = {});
  void setClipping(bool on) { clipping_ = on; }
  bool isClipping() const { return clipping_; }
  virtual void setFlow(Flow flow, float gap = 0);
  Flow getFlow() const { return flow_; }
  float getGap() const { return gap_; }
  virtual void arrange();  // now; else before the next drawing
  bool isArranged() const { return !unarranged_; }
  void add(Node* child, int z = 0) override;
  using Node::add;
  void removeChild(Node* child) override;
  void setContentSize(Size size) override;
  void setGray(bool gray) override;  // with the widgets in it
  Node* getRenderNode() override;
  void visit(Renderer& renderer, const Affine& parent, Color tint) override;
  void draw(Renderer& renderer) override;

 protected:
  RefPtr<Widget> createClone() const override { return make<Layout>(); }
  void copyProperties(const Widget& other) override;
  void fit() override;

 private:
  Color background_{0, 0, 0, 0};
  RefPtr<Sprite> image_;
  std::string imagePath_;
  Rect imagePatch_;
  bool clipping_ = false, unarranged_ = false;
  Flow flow_ = Flow::Free;
  float gap_ = 0;
};

class ImageView : public Widget {
 public:
  explicit ImageView(const std::string& path = {});
  void setTexture(const std::string& path);  // a missing file shows nothing
  const std::string& getTexturePath() const { return path_; }
  void setNinePatch(const Rect& middle);
  void setFlip(bool x, bool y);
  void setBlend(Blend blend);
  // A content size that is set stretches the picture; without one the widget takes the picture's.
  Node* getRenderNode() override;
  Sprite* getSprite() const { return sprite_; }
  void draw(Renderer& renderer) override;

 protected:
  RefPtr<Widget> createClone() const override { return make<ImageView>(); }
  void copyProperties(const Widget& other) override;
  void fit() override;

 private:
  std::string path_;
  RefPtr<Sprite> sprite_;
  Rect patch_;
};

class Text : public Widget {
 public:
  explicit Text(const std::string& text = {}, float size = 20, const std::string& font = {});
  void setString(const std::string& text);  // may carry colour runs, see Label
  void setString(int64_t number) { setString(std::to_string(number)); }
  const std::string& getString() const;
  void setStyle(const TextStyle& style);
  const TextStyle& getStyle() const;
  void setFontSize(float size);
  void setWrapWidth(float width);  // 0: one line a paragraph
  void setOutline(Color color, float width);
  void setTyping(float secondsPerGlyph, std::function<void()> done = {});  // see Label
  bool isTyping() const;
  void setFontPatternByTag(int tag);  // a numbered style of CFontPattern; an unknown one changes nothing
  int getFontPattern() const { return pattern_; }
  Size getContentSize() const override;  // the text's, in each direction that none is set for
  void setContentSize(Size size) override;
  Node* getRenderNode() override;
  void update(float dt) override;
  void visit(Renderer& renderer, const Affine& parent, Color tint) override;
  void draw(Renderer& renderer) override;

 protected:
  RefPtr<Widget> createClone() const override { return make<Text>(); }
  void copyProperties(const Widget& other) override;

 private:
  RefPtr<Label> label_;
  int pattern_ = 0;
  Color tint_;
};

// A number in a picture's digits.
class TextAtlas : public Widget {
 public:
  TextAtlas() = default;
  TextAtlas(const std::string& text, const std::string& picture, int cellWidth, int cellHeight,
            char first = '0');
  void setProperty(const std::string& text, const std::string& picture, int cellWidth, int cellHeight,
                   char first);
  void setString(const std::string& text);
  void setString(int64_t number) { setString(std::to_string(number)); }
  const std::string& getString() const { return text_; }
  Node* getRenderNode() override;
  void draw(Renderer& renderer) override;

 protected:
  void fit() override;
  RefPtr<Widget> createClone() const override { return make<TextAtlas>(); }
  void copyProperties(const Widget& other) override;

 private:
  std::string text_, picture_;
  int cellWidth_ = 0, cellHeight_ = 0;
  char first_ = '0';
  RefPtr<AtlasText> atlas_;
};

class Button : public Widget {
 public:
  explicit Button(const std::string& normal = {}, const std::string& pressed = {},
                  const std::string& disabled = {});
  void setTextures(const std::string& normal, const std::string& pressed = {},
                   const std::string& disabled = {});
  void setNormalTexture(const std::string& normal) { setTextures(normal, paths_[1], paths_[2]); }
  const std::string& getNormalTexture() const { return paths_[0]; }
  void setNinePatch(const Rect& middle);
  void setTitle(const std::string& title);
  const std::string& getTitle() const;
  Text* getTitleText() const { return title_; }                 // null before the first title
  void setPressedScale(float share) { pressedScale_ = share; }  // grows by this share under a finger
  void setEnabled(bool enabled) override;
  void setMaterial(Material* material) override;
  Node* getRenderNode() override;
  void draw(Renderer& renderer) override;

 protected:
  RefPtr<Widget> createClone() const override { return make<Button>(); }
  void copyProperties(const Widget& other) override;
  void press(bool down) override;
  void fit() override;

 private:
  void show();
  std::string paths_[3];
  RefPtr<Sprite> sprite_;
  RefPtr<Text> title_;
  Rect patch_;
  float pressedScale_ = 0;
  bool down_ = false;
};

class CheckBox : public Widget {
 public:
  explicit CheckBox(const std::string& background = {}, const std::string& cross = {});
  void setTextures(const std::string& background, const std::string& cross, const std::string& pressed = {},
                   const std::string& disabledBackground = {}, const std::string& disabledCross = {});
  void setSelected(bool selected);  // silent
  bool isSelected() const { return selected_; }
  // Only the player's taps: "selected" (true) and "unselected" (false).
  void onChange(std::function<void(CheckBox*, bool selected)> call) { change_ = std::move(call); }
  void setEnabled(bool enabled) override;
  void setMaterial(Material* material) override;
  Node* getRenderNode() override;
  void draw(Renderer& renderer) override;

 protected:
  RefPtr<Widget> createClone() const override { return make<CheckBox>(); }
  void copyProperties(const Widget& other) override;
  void press(bool down) override;
  void tapped() override;
  void fit() override;

 private:
  void show();
  std::string paths_[5];
  RefPtr<Sprite> back_, cross_;
  bool selected_ = false, down_ = false;
  std::function<void(CheckBox*, bool)> change_;
};

class Slider : public Widget {
 public:
  explicit Slider(const std::string& bar = {}, const std::string& filled = {}, const std::string& ball = {});
  void setTextures(const std::string& bar, const std::string& filled, const std::string& ball,
                   const std::string& ballPressed = {}, const std::string& ballDisabled = {});
  void setPercent(int percent);  // held within 0 to 100; silent
  int getPercent() const { return percent_; }
  void onChange(std::function<void(Slider*, int percent)> call) {
    change_ = std::move(call);
  }  // by the player
  void setEnabled(bool enabled) override;
  void setMaterial(Material* material) override;
  bool hits(Vec2 world) const override;
  Node* getRenderNode() override;
  void draw(Renderer& renderer) override;

 protected:
  RefPtr<Widget> createClone() const override { return make<Slider>(); }
  void copyProperties(const Widget& other) override;
  void press(bool down) override;
  void touched(TouchPhase phase, const Touch& touch) override;
  void fit() override;

 private:
  void show();
  void slideTo(Vec2 world);
  std::string paths_[5];
  RefPtr<Sprite> bar_, filled_, ball_;
  int percent_ = 0;
  bool down_ = false;
  std::function<void(Slider*, int)> change_;
};

class LoadingBar : public Widget {
 public:
  enum class From { Left, Right };
  explicit LoadingBar(const std::string& picture = {}, float percent = 100);
  void setTexture(const std::string& path);
  void setPercent(float percent);  // held within 0 to 100
  float getPercent() const { return percent_; }
  void setDirection(From from);
  void setNinePatch(
      const Rect& middle);  // stretches the picture to the part that is filled; else that part shows
  Node* getRenderNode() override;
  void draw(Renderer& renderer) override;

 protected:
  RefPtr<Widget> createClone() const override { return make<LoadingBar>(); }
  void copyProperties(const Widget& other) override;
  void fit() override;

 private:
  std::string path_;
  RefPtr<Sprite> sprite_;
  float percent_ = 100;
  From from_ = From::Left;
  Rect patch_;
};

// A picture that fills clockwise from the top, as timers do.
class RadialBar : public Widget {
 public:
  explicit RadialBar(const std::string& picture = {}, float percent = 100);
  ~RadialBar() override;
  void setTexture(const std::string& path);
  void setPercent(float percent);
  float getPercent() const { return percent_; }
  void setReversed(bool reversed) { reversed_ = reversed; }
  void draw(Renderer& renderer) override;

 protected:
  RefPtr<Widget> createClone() const override { return make<RadialBar>(); }
  void copyProperties(const Widget& other) override;

 private:
  RefPtr<class Texture> texture_;
  std::string path_;
  float percent_ = 100;
  bool reversed_ = false;
};

// Shows part of a larger content that the finger moves. Children are placed in the content.
class ScrollView : public Layout {
 public:
  enum class Direction { None, Vertical, Horizontal, Both };
  ScrollView();
  Layout* getInner() const { return inner_; }
  Size getInnerSize() const;
  void setInnerSize(Size size);  // at least the view's own
  virtual void setDirection(Direction direction) { direction_ = direction; }
  Direction getDirection() const { return direction_; }
  void setBounce(bool on) { bounce_ = on; }
  void setInertia(bool on) { inertia_ = on; }
  // 0 is the top or the left, 100 the other end.
  void scrollToPercent(float x, float y, float seconds = 0);
  Vec2 getScrolledPercent() const;
  void stopScrolling();
  void add(Node* child, int z = 0) override;
  using Node::add;
  void removeChild(Node* child) override;
  void removeAllChildren() override;
  void setContentSize(Size size) override;
  void setFlow(Flow flow, float gap = 0) override;  // of the content, which then grows with its children
  void update(float dt) override;
  void onExit() override;

 protected:
  const Node* getHolder() const override { return inner_; }
  RefPtr<Widget> createClone() const override { return make<ScrollView>(); }
  void copyProperties(const Widget& other) override;
  void copyChildren(const Widget& other) override;
  void touched(TouchPhase phase, const Touch& touch) override;
  bool childTouched(Widget* child, TouchPhase phase, const Touch& touch) override;

 private:
  bool drag(TouchPhase phase, const Touch& touch);  // true while the finger moves the content
  void moveTo(Vec2 place);
  void glide(float dt);
  Vec2 along(Vec2 offset) const;  // its share in the directions that scroll
  Vec2 clamped(Vec2 place) const;
  RefPtr<Layout> inner_;
  Direction direction_ = Direction::Vertical;
  bool bounce_ = true, inertia_ = true, dragging_ = false;
  int finger_ = noFinger;
  Vec2 speed_, travelled_, last_;  // units a second; since the last frame; the finger's last place
  Vec2 from_, target_;             // of a timed scroll
  float seconds_ = 0, elapsed_ = 0;
};

// A scroll view whose rows follow each other, downwards or (horizontal) to the right. Its children are its
// rows.
class ListView : public ScrollView {
 public:
  ListView();
  void setDirection(Direction direction) override;
  void setModel(RefPtr<Widget> row) { model_ = std::move(row); }
  void push(RefPtr<Widget> row);
  Widget* pushModel();  // a copy of the model
  void insert(RefPtr<Widget> row, int index);
  int getRowCount() const;
  Widget* getRow(int index) const;
  void setGap(float gap);
  void refresh();  // now, after rows changed their size; else new rows are placed before the next drawing

 protected:
  RefPtr<Widget> createClone() const override { return make<ListView>(); }
  void copyProperties(const Widget& other) override;

 private:
  RefPtr<Widget> model_;
};

// Text that the player types, through the host's keyboard.
class TextField : public Widget {
 public:
  explicit TextField(const std::string& hint = {}, float size = 20, const std::string& font = {});
  void setString(const std::string& text);
  const std::string& getString() const { return text_; }
  void setHint(const std::string& hint);
  const std::string& getHint() const { return hint_; }
  void setMaxLength(int glyphs) { maxLength_ = glyphs; }  // 0: any
  void setPassword(bool on);
  void onTouchBegin(std::function<void(TextField*)> call) {
    begin_ = std::move(call);
  }  // in place of the keyboard
  void onEdit(std::function<void(TextField*)> call) { edit_ = std::move(call); }
  void onFinish(std::function<void(TextField*)> call) { finish_ = std::move(call); }  // the focus has gone
  void insert(const std::string& typed);                                              // from the host
  void erase();                                                                       // the last letter
  static TextField* focused();  // the host shows its keyboard while there is one
  void setFocus(bool on);
  Label* getLabel() const { return label_; }
  void setStyle(const TextStyle& style);
  Node* getRenderNode() override;
  void onExit() override;
  void draw(Renderer& renderer) override;

 protected:
  RefPtr<Widget> createClone() const override { return make<TextField>(); }
  void copyProperties(const Widget& other) override;
  void tapped() override;
  void fit() override;

 private:
  void show();
  std::string text_, hint_;
  int maxLength_ = 0;
  bool password_ = false;
  RefPtr<Label> label_;
  std::function<void(TextField*)> begin_, edit_, finish_;
};

}  // namespace engine
