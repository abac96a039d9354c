#include "engine/widget.h"

#include "engine/standins.h"

namespace engine {

Widget::Widget() { setAnchor(0.5f, 0.5f); }

void Widget::setEnabled(bool enabled) {
  enabled_ = enabled;
  if (!enabled) cancelTouch();
}

void Widget::setTouchEnabled(bool on) {
  touchable_ = on;
  if (!on) cancelTouch();
  if (isRunning()) listen();
}

void Widget::setSwallowTouches(bool on) {
  swallows_ = on;
  if (listener_) listener_->swallows = on;
}

void Widget::setGray(bool gray) {
  gray_ = gray;
  setMaterial(gray ? make<Material>(greyProgram()).get() : nullptr);
}

void Widget::setMaterial(Material* material) {
  Node::setMaterial(material);
  if (Node* shown = getRenderNode(); shown != this) shown->setMaterial(material);
}

void Widget::setContentSize(Size size) {
  sized_ = true;
  Node::setContentSize(size);
  fit();
}

void Widget::adopt(Size natural) {
  if (!sized_ && natural.width > 0) Node::setContentSize(natural);
  fit();
}

void Widget::drawPart(Renderer& renderer, Node* part) {
  if (part) part->visit(renderer, drawnTransform(), drawnColor());
}

void Widget::onFrame(std::function<void(float)> call) {
  static const std::string key = "widget frame";
  cancel(key);
  if (call) every(0, std::move(call), key);
}

// --- Touches ---

void Widget::onEnter() {
  if (standIn_ && !file_.empty()) nestStandIn(*this);
  listen();
}

void Widget::onExit() {
  finger_ = noFinger;
  highlight(false);
  events().unlisten(std::exchange(handle_, 0));
}

void Widget::listen() {
  if (!touchable_) return events().unlisten(std::exchange(handle_, 0));
  if (handle_) return;
  if (!listener_) {
    const Weak<Widget> self(this);
    const auto follow = [self](const Touch& touch) {
      if (self) self->follow(touch);
    };
    listener_ = make<TouchListener>();
    listener_->began = [self](const Touch& touch) { return self && self->accept(touch); };
    listener_->moved = listener_->ended = listener_->cancelled = follow;
  }
  listener_->swallows = swallows_;
  handle_ = events().listenTouch(this, listener_);
}

bool Widget::hits(Vec2 world) const {
  const Size size = getContentSize();
  return Rect{0, 0, size.width, size.height}.contains(nodePoint(world));
}

// Neither hidden nor cut off there by what it lies in.
bool Widget::isReached(Vec2 world) const {
  for (const Node* node = this; node; node = node->getParent()) {
    if (!node->isVisible()) return false;
    const auto* layout = node == this ? nullptr : dynamic_cast<const Layout*>(node);
    if (layout && layout->isClipping() && !layout->hits(world)) return false;
  }
  return true;
}

bool Widget::accept(const Touch& touch) {
  if (!enabled_ || !touchable_ || !hits(touch.position) || !isReached(touch.position)) return false;
  if (finger_ != noFinger) return true;  // a second finger changes nothing
  finger_ = touch.id;
  taken_ = false;
  follow(touch);
  return true;
}

void Widget::follow(const Touch& touch) {
  if (touch.id != finger_) return;
  const RefPtr<Widget> held(this);
  const TouchPhase phase = touch.phase;
  const bool over = phase == TouchPhase::Ended || phase == TouchPhase::Cancelled;
  const bool taken = isTaken(phase, touch);
  if (over) finger_ = noFinger;
  if (taken_) return;
  taken_ = taken;
  touched(taken ? TouchPhase::Cancelled : phase, touch);
}

bool Widget::isTaken(TouchPhase phase, const Touch& touch) {
  bool taken = false;
  for (RefPtr<Node> node = getParent(); node; node = node->getParent())
    if (auto* above = dynamic_cast<Widget*>(node.get())) taken |= above->childTouched(this, phase, touch);
  return taken;
}

void Widget::highlight(bool down) {
  if (std::exchange(pressed_, down) != down) press(down);
}

void Widget::tell(TouchPhase phase) {
  if (const TouchCall call = touch_) call(this, phase);
}

void Widget::touched(TouchPhase phase, const Touch& touch) {
  const bool inside = phase != TouchPhase::Cancelled && hits(touch.position);
  if (phase == TouchPhase::Began || phase == TouchPhase::Moved) {
    highlight(inside);
    return tell(phase);
  }
  highlight(false);
  tell(inside ? TouchPhase::Ended : TouchPhase::Cancelled);
  if (inside) tapped();
}

void Widget::cancelTouch() {
  if (std::exchange(finger_, noFinger) == noFinger) return;
  const RefPtr<Widget> held(this);
  highlight(false);
  if (!taken_) tell(TouchPhase::Cancelled);
}

void Widget::onTap(std::function<void()> call) {
  touch_ = nullptr;
  if (!call) return;
  touch_ = [call = std::move(call)](Widget*, TouchPhase phase) {
    if (phase == TouchPhase::Ended) call();
  };
}

void Widget::click() {
  const RefPtr<Widget> held(this);
  highlight(true);
  tell(TouchPhase::Began);
  highlight(false);
  tell(TouchPhase::Ended);
  tapped();
}

// --- Copies ---

RefPtr<Widget> Widget::clone() const {
  RefPtr<Widget> copy = createClone();
  copy->copyProperties(*this);
  copy->copyChildren(*this);
  return copy;
}

void Widget::copyFrom(const Widget& other) {
  const RefPtr<const Widget> held(&other);
  if (&other == this) return;
  removeAllChildren();
  copyProperties(other);
  copyChildren(other);
}

void Widget::copyProperties(const Widget& other) {
  setName(other.getName());
  setTag(other.getTag());
  setLocalZ(other.getLocalZ());
  setGlobalZ(other.getGlobalZ());
  setPosition(other.getPosition());
  setAnchor(other.getAnchor());
  setScale(other.getScaleX(), other.getScaleY());
  setSkew(other.getSkew());
  setRotation3D(other.getRotation3D());
  setColor(other.getColor());
  setOpacity(other.getOpacity());
  setVisible(other.isVisible());
  sized_ = other.sized_;
  Node::setContentSize(other.Node::getContentSize());
  swallows_ = other.swallows_;
  touch_ = other.touch_;
  file_ = other.file_;
  userNumber_ = other.userNumber_;
  standIn_ = other.standIn_;
  setEnabled(other.enabled_);
  setTouchEnabled(other.touchable_);
  gray_ = other.gray_;
  setMaterial(other.getMaterial());
  fit();
}

void Widget::copyChildren(const Widget& other) {
  for (const auto& child : other.getChildren())
    if (const auto* widget = dynamic_cast<const Widget*>(child.get()))
      add(widget->clone(), widget->getLocalZ());
}

// --- Layout ---

Layout::Layout() { setAnchor(0, 0); }

void Layout::setBackground(Color color) { background_ = color; }
void Layout::setBackgroundOpacity(uint8_t opacity) { background_.a = opacity; }

void Layout::setBackgroundImage(const std::string& path, const Rect& ninePatch) {
  imagePath_ = path;
  imagePatch_ = ninePatch;
  image_ = path.empty() ? nullptr : make<Sprite>(path);
  if (image_ && ninePatch.width > 0) image_->setNinePatch(ninePatch);
  if (image_) image_->setMaterial(getMaterial());
  fit();
}

Node* Layout::getRenderNode() { return image_ ? image_.get() : static_cast<Node*>(this); }

void Layout::fit() {
  if (!image_) return;
  image_->setContentSize(getContentSize());
  image_->setPosition(getCenter());
}

void Layout::setFlow(Flow flow, float gap) {
  flow_ = flow;
  gap_ = gap;
  unarranged_ = true;
}

void Layout::arrange() {
  unarranged_ = false;
  if (flow_ == Flow::Free) return;
  float x = 0, y = getContentSize().height;
  for (const auto& child : getChildren()) {
    if (!child->isVisible()) continue;
    const Rect box = child->getBoundingBox();
    const bool down = flow_ == Flow::Vertical;
    const Vec2 corner{x, (down ? y : getContentSize().height) - box.height};
    child->setPosition(child->getPosition() + corner - Vec2{box.x, box.y});
    if (down)
      y -= box.height + gap_;
    else
      x += box.width + gap_;
  }
}

void Layout::add(Node* child, int z) {
  Node::add(child, z);
  unarranged_ = true;
}

void Layout::removeChild(Node* child) {
  Node::removeChild(child);
  unarranged_ = true;
}

void Layout::setContentSize(Size size) {
  Widget::setContentSize(size);
  unarranged_ = true;
}

void Layout::setGray(bool gray) {
  Widget::setGray(gray);
  for (const auto& child : getChildren())
    if (auto* widget = dynamic_cast<Widget*>(child.get())) widget->setGray(gray);
}

void Layout::visit(Renderer& renderer, const Affine& parent, Color tint) {
  if (!isVisible()) return;
  if (unarranged_) arrange();
  if (!clipping_) return Node::visit(renderer, parent, tint);
  const Size size = getContentSize();
  renderer.pushClip((parent * toParent()).box({0, 0, size.width, size.height}));
  Node::visit(renderer, parent, tint);
  renderer.popClip();
}

void Layout::draw(Renderer& renderer) {
  if (background_.a) {
    const Size size = getContentSize();
    const Color color = background_ * drawnColor();
    const Quad quad{{0, size.height, 0, color, 0, 0},
                    {0, 0, 0, color, 0, 1},
                    {size.width, size.height, 0, color, 1, 0},
                    {size.width, 0, 0, color, 1, 1}};
    renderer.quads(nullptr, &quad, 1, drawnTransform(), normalBlend, getMaterial(), getGlobalZ());
  }
  drawPart(renderer, image_);
}

void Layout::copyProperties(const Widget& other) {
  if (const auto* layout = dynamic_cast<const Layout*>(&other)) {
    background_ = layout->background_;
    clipping_ = layout->clipping_;
    flow_ = layout->flow_;
    gap_ = layout->gap_;
    unarranged_ = true;
    setBackgroundImage(layout->imagePath_, layout->imagePatch_);
  }
  Widget::copyProperties(other);
}

}  // namespace engine
