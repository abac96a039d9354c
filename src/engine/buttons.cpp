#include "engine/pictures.h"
#include "engine/standins.h"
#include "engine/widget.h"

namespace engine {
// --- Image ---

ImageView::ImageView(const std::string& path) : sprite_(make<Sprite>()) {
  if (!path.empty()) setTexture(path);
}

void ImageView::setTexture(const std::string& path) {
  path_ = path;
  if (path.empty())
    sprite_->setTexture(nullptr);
  else
    sprite_->load(isStandIn() ? standInFor(path) : path);
  if (patch_.width > 0) sprite_->setNinePatch(patch_);
  adopt(sprite_->isLoaded() ? sprite_->getContentSize() : Size());
}

void ImageView::setNinePatch(const Rect& middle) {
  patch_ = middle;
  sprite_->setNinePatch(middle);
  fit();
}

void ImageView::setFlip(bool x, bool y) { sprite_->setFlip(x, y); }
void ImageView::setBlend(Blend blend) { sprite_->setBlend(blend); }
Node* ImageView::getRenderNode() { return sprite_; }
void ImageView::draw(Renderer& renderer) { drawPart(renderer, sprite_); }
void ImageView::fit() { stretch(sprite_, getContentSize()); }

void ImageView::copyProperties(const Widget& other) {
  if (const auto* image = dynamic_cast<const ImageView*>(&other)) {
    patch_ = image->patch_;
    setTexture(image->path_);
    setFlip(image->sprite_->isFlippedX(), image->sprite_->isFlippedY());
    setBlend(image->sprite_->getBlend());
  }
  Widget::copyProperties(other);
}

// --- Button ---

Button::Button(const std::string& normal, const std::string& pressed, const std::string& disabled) {
  setTouchEnabled(true);
  setTextures(normal, pressed, disabled);
}

void Button::setTextures(const std::string& normal, const std::string& pressed, const std::string& disabled) {
  paths_[0] = normal;
  paths_[1] = pressed;
  paths_[2] = disabled;
  show();
}

void Button::show() {
  const std::string& state = !isEnabled() ? paths_[2] : down_ ? paths_[1] : paths_[0];
  sprite_ = picture(orElse(state, paths_[0]), patch_);
  sprite_->setMaterial(getMaterial());
  adopt(sprite_->isLoaded() ? sprite_->getContentSize() : Size());
}

void Button::fit() {
  stretch(sprite_, getContentSize());
  const float scale = down_ ? 1 + pressedScale_ : 1;
  if (sprite_) sprite_->setScale(scale);
  if (title_) {
    title_->setPosition(getCenter());
    title_->setScale(scale);
  }
}

void Button::press(bool down) {
  down_ = down;
  if (paths_[1].empty()) {
    fit();
  } else {
    show();
  }
}

void Button::setEnabled(bool enabled) {
  const bool changed = enabled != isEnabled();
  Widget::setEnabled(enabled);
  if (changed && !paths_[2].empty()) show();
}

void Button::setNinePatch(const Rect& middle) {
  patch_ = middle;
  show();
}

void Button::setTitle(const std::string& title) {
  if (!title_) title_ = make<Text>();
  title_->setString(title);
  fit();
}

const std::string& Button::getTitle() const {
  static const std::string none;
  return title_ ? title_->getString() : none;
}

void Button::setMaterial(Material* material) {
  Widget::setMaterial(material);
  if (title_) title_->setMaterial(material);
}

Node* Button::getRenderNode() { return sprite_; }

void Button::draw(Renderer& renderer) {
  drawPart(renderer, sprite_);
  drawPart(renderer, title_);
}

void Button::copyProperties(const Widget& other) {
  if (const auto* button = dynamic_cast<const Button*>(&other)) {
    std::copy(std::begin(button->paths_), std::end(button->paths_), paths_);
    patch_ = button->patch_;
    pressedScale_ = button->pressedScale_;
    title_ = button->title_ ? dynamic_cast<Text*>(button->title_->clone().get()) : nullptr;
    show();
  }
  Widget::copyProperties(other);
}

// --- Check box ---

CheckBox::CheckBox(const std::string& background, const std::string& cross) {
  setTouchEnabled(true);
  setTextures(background, cross);
}

void CheckBox::setTextures(const std::string& background, const std::string& cross,
                           const std::string& pressed, const std::string& disabledBackground,
                           const std::string& disabledCross) {
  paths_[0] = background;
  paths_[1] = cross;
  paths_[2] = pressed;
  paths_[3] = disabledBackground;
  paths_[4] = disabledCross;
  show();
}

void CheckBox::show() {
  const std::string& state = !isEnabled() ? paths_[3] : down_ ? paths_[2] : paths_[0];
  back_ = picture(orElse(state, paths_[0]));
  cross_ = picture(isEnabled() ? paths_[1] : orElse(paths_[4], paths_[1]));
  back_->setMaterial(getMaterial());
  cross_->setMaterial(getMaterial());
  adopt(back_->isLoaded() ? back_->getContentSize() : Size());
}

void CheckBox::fit() {
  const bool covers = cross_ && cross_->isLoaded() && cross_->getContentSize() == back_->getContentSize();
  if (covers) stretch(cross_, getContentSize());
  stretch(back_, getContentSize());
  if (cross_) cross_->setPosition(getCenter());
}

void CheckBox::setSelected(bool selected) { selected_ = selected; }

void CheckBox::tapped() {
  selected_ = !selected_;
  if (const auto call = change_) call(this, selected_);
}

void CheckBox::press(bool down) {
  down_ = down;
  if (!paths_[2].empty()) show();
}

void CheckBox::setEnabled(bool enabled) {
  const bool changed = enabled != isEnabled();
  Widget::setEnabled(enabled);
  if (changed) show();
}

void CheckBox::setMaterial(Material* material) {
  Widget::setMaterial(material);
  cross_->setMaterial(material);
}

Node* CheckBox::getRenderNode() { return back_; }

void CheckBox::draw(Renderer& renderer) {
  drawPart(renderer, back_);
  if (selected_) drawPart(renderer, cross_);
}

void CheckBox::copyProperties(const Widget& other) {
  if (const auto* box = dynamic_cast<const CheckBox*>(&other)) {
    std::copy(std::begin(box->paths_), std::end(box->paths_), paths_);
    selected_ = box->selected_;
    change_ = box->change_;
    show();
  }
  Widget::copyProperties(other);
}

}  // namespace engine
