#include <cmath>

#include "engine/pictures.h"
#include "engine/widget.h"

namespace engine {

// Only the picture's part between two shares of its width, also when it lies turned on its sheet.
static void showPart(Sprite* sprite, const std::string& path, float from, float to) {
  if (!sprite->isLoaded()) return;
  const auto whole = textures().frame(path);
  if (!whole) {
    const Size size = sprite->getTexture()->getSize();
    return sprite->setTextureRect({size.width * from, 0, size.width * (to - from), size.height});
  }
  SpriteFrame part = *whole;
  (part.rotated ? part.rect.y : part.rect.x) += part.rect.width * from;
  part.rect.width *= to - from;
  part.offset = {};
  part.size = {part.rect.width, part.rect.height};
  sprite->setFrame(&part);
}

// --- Progress bar ---

LoadingBar::LoadingBar(const std::string& picture, float percent) : sprite_(make<Sprite>()) {
  if (!picture.empty()) setTexture(picture);
  setPercent(percent);
}

void LoadingBar::setTexture(const std::string& path) {
  path_ = path;
  if (path.empty())
    sprite_->setTexture(nullptr);
  else
    sprite_->load(path);
  if (patch_.width > 0) sprite_->setNinePatch(patch_);
  adopt(sprite_->isLoaded() ? sprite_->getContentSize() : Size());
}

void LoadingBar::setPercent(float percent) {
  percent_ = std::isfinite(percent) ? std::clamp(percent, 0.f, 100.f) : 0;
  fit();
}

void LoadingBar::setDirection(From from) {
  from_ = from;
  fit();
}

void LoadingBar::setNinePatch(const Rect& middle) {
  patch_ = middle;
  setTexture(std::string(path_));
}

void LoadingBar::fit() {
  const Size size = getContentSize();
  const float share = percent_ / 100, width = size.width * share;
  const bool left = from_ == From::Left;
  if (patch_.width <= 0) showPart(sprite_, path_, left ? 0 : 1 - share, left ? share : 1);
  sprite_->setContentSize({width, size.height});
  sprite_->setPosition(left ? width / 2 : size.width - width / 2, size.height / 2);
}

Node* LoadingBar::getRenderNode() { return sprite_; }

void LoadingBar::draw(Renderer& renderer) {
  if (percent_ > 0) drawPart(renderer, sprite_);
}

void LoadingBar::copyProperties(const Widget& other) {
  if (const auto* bar = dynamic_cast<const LoadingBar*>(&other)) {
    percent_ = bar->percent_;
    from_ = bar->from_;
    patch_ = bar->patch_;
    setTexture(bar->path_);
  }
  Widget::copyProperties(other);
}

// --- Slider ---

Slider::Slider(const std::string& bar, const std::string& filled, const std::string& ball) {
  setTouchEnabled(true);
  setTextures(bar, filled, ball);
}

void Slider::setTextures(const std::string& bar, const std::string& filled, const std::string& ball,
                         const std::string& ballPressed, const std::string& ballDisabled) {
  paths_[0] = bar;
  paths_[1] = filled;
  paths_[2] = ball;
  paths_[3] = ballPressed;
  paths_[4] = ballDisabled;
  bar_ = picture(bar);
  filled_ = picture(filled);
  show();
  adopt(bar_->isLoaded() ? bar_->getContentSize() : Size());
}

void Slider::show() {
  ball_ = picture(orElse(!isEnabled() ? paths_[4] : down_ ? paths_[3] : paths_[2], paths_[2]));
  for (Sprite* part : {bar_.get(), filled_.get(), ball_.get()}) part->setMaterial(getMaterial());
  fit();
}

void Slider::fit() {
  if (!ball_) return;
  const Size size = getContentSize();
  const float share = float(percent_) / 100;
  stretch(bar_, size);
  showPart(filled_, paths_[1], 0, share);
  stretch(filled_, {size.width * share, size.height});
  ball_->setPosition(size.width * share, size.height / 2);
}

void Slider::setPercent(int percent) {
  percent_ = std::clamp(percent, 0, 100);
  fit();
}

bool Slider::hits(Vec2 world) const {
  return Widget::hits(world) || ball_->getBoundingBox().contains(nodePoint(world));
}

void Slider::slideTo(Vec2 world) {
  const float width = getContentSize().width;
  if (width <= 0) return;
  const int before = percent_;
  setPercent(int(std::lround(std::clamp(nodePoint(world).x / width, 0.f, 1.f) * 100)));
  if (percent_ == before) return;
  if (const auto call = change_) call(this, percent_);
}

void Slider::touched(TouchPhase phase, const Touch& touch) {
  if (phase != TouchPhase::Cancelled) slideTo(touch.position);
  Widget::touched(phase, touch);
}

void Slider::press(bool down) {
  down_ = down;
  if (!paths_[3].empty()) show();
}

void Slider::setEnabled(bool enabled) {
  const bool changed = enabled != isEnabled();
  Widget::setEnabled(enabled);
  if (changed) show();
}

void Slider::setMaterial(Material* material) {
  Node::setMaterial(material);
  for (Sprite* part : {bar_.get(), filled_.get(), ball_.get()}) part->setMaterial(material);
}

Node* Slider::getRenderNode() { return bar_; }

void Slider::draw(Renderer& renderer) {
  drawPart(renderer, bar_);
  if (percent_ > 0) drawPart(renderer, filled_);
  drawPart(renderer, ball_);
}

void Slider::copyProperties(const Widget& other) {
  if (const auto* slider = dynamic_cast<const Slider*>(&other)) {
    const auto& paths = slider->paths_;
    setTextures(paths[0], paths[1], paths[2], paths[3], paths[4]);
    percent_ = slider->percent_;
    change_ = slider->change_;
  }
  Widget::copyProperties(other);
}

// --- Radial bar ---

RadialBar::RadialBar(const std::string& picture, float percent) {
  if (!picture.empty()) setTexture(picture);
  setPercent(percent);
}

RadialBar::~RadialBar() = default;

void RadialBar::setTexture(const std::string& path) {
  path_ = path;
  texture_ = path.empty() ? nullptr : textures().load(path);
  adopt(texture_ ? texture_->getSize() : Size());
}

void RadialBar::setPercent(float percent) {
  percent_ = std::isfinite(percent) ? std::clamp(percent, 0.f, 100.f) : 0;
}

void RadialBar::draw(Renderer& renderer) {
  if (!texture_ || percent_ <= 0) return;
  const Size size = getContentSize();
  const Color color = drawnColor();
  std::vector<Vertex> vertices;
  const auto corner = [&](float x, float y) {  // from the middle, each within -1 to 1
    if (reversed_) x = -x;
    vertices.push_back(
        {(1 + x) / 2 * size.width, (1 + y) / 2 * size.height, 0, color, (1 + x) / 2, (1 - y) / 2});
  };
  corner(0, 0);
  corner(0, 1);
  const float end = percent_ / 100 * 8;  // in eighths of the turn: the corners lie at 1, 3, 5 and 7
  const float corners[][2] = {{1, 1}, {1, -1}, {-1, -1}, {-1, 1}};
  for (int i = 0; i < 4 && float(2 * i + 1) < end; ++i) corner(corners[i][0], corners[i][1]);
  const float x = std::sin(end * pi / 4), y = std::cos(end * pi / 4),
              reach = std::max(std::abs(x), std::abs(y));
  corner(x / reach, y / reach);
  std::vector<uint16_t> indices;
  for (uint16_t i = 2; i < vertices.size(); ++i) indices.insert(indices.end(), {0, uint16_t(i - 1), i});
  renderer.triangles(texture_, vertices.data(), vertices.size(), indices.data(), indices.size(),
                     drawnTransform(), normalBlend, getMaterial(), getGlobalZ());
}

void RadialBar::copyProperties(const Widget& other) {
  if (const auto* bar = dynamic_cast<const RadialBar*>(&other)) {
    setTexture(bar->path_);
    percent_ = bar->percent_;
    reversed_ = bar->reversed_;
  }
  Widget::copyProperties(other);
}

}  // namespace engine
