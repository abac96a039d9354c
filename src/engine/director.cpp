#include "engine/director.h"

#include <algorithm>
#include <cstdio>

#include "engine/events.h"
#include "engine/label.h"
#include "engine/renderer.h"

namespace engine {

Director& director() {
  static Director* const director = new Director;  // outlives every static that holds a node
  return *director;
}

Scene::Scene() { setContentSize(director().getDesignSize()); }

// --- Scenes ---

void Director::change(std::function<void()> function) {
  if (stepping_) return changes_.push_back(std::move(function));
  function();
}

void Director::leave(Scene* scene) {
  if (!scene) return;
  keep(scene);
  if (scene->isRunning()) scene->exit();
  scene->quiet();
}

void Director::endFade() { leave(std::exchange(leaving_, nullptr)); }

void Director::run(Scene* scene) {
  change([this, scene = RefPtr(scene)] {
    endFade();
    for (const auto& old : std::exchange(scenes_, {})) leave(old);
    scenes_.push_back(scene);
    scene->enter();
  });
}

void Director::push(Scene* scene) {
  change([this, scene = RefPtr(scene)] {
    endFade();
    if (!scenes_.empty()) scenes_.back()->exit();
    scenes_.push_back(scene);
    scene->enter();
  });
}

static const Node* sceneOf(const Node* node) {
  while (node && node->getParent()) node = node->getParent();
  return node;
}

bool Director::isLeaving(const Node* node) const { return leaving_ && sceneOf(node) == leaving_.get(); }

void Director::pop(const Node* inScene) {
  change([this, own = Weak<const Node>(sceneOf(inScene))] {
    const auto found = std::ranges::find(scenes_, own.get(), &RefPtr<Scene>::get);
    if (found == scenes_.end()) return;
    endFade();
    const RefPtr<Scene> scene = *found;
    scenes_.erase(found);
    leave(scene);
    if (!scenes_.empty() && !scenes_.back()->isRunning()) scenes_.back()->enter();
  });
}

void Director::replace(Scene* scene, float fadeSeconds) {
  change([this, scene = RefPtr(scene), fadeSeconds] {
    endFade();
    if (!scenes_.empty()) {
      leaving_ = scenes_.back();
      scenes_.pop_back();
    }
    for (const auto& below : std::exchange(scenes_, {})) leave(below);
    scenes_.push_back(scene);
    scene->enter();
    fade_ = fadeSeconds;
    fadeTime_ = 0;
    if (fade_ <= 0) endFade();
  });
}

Scene* Director::getScene() const { return scenes_.empty() ? nullptr : scenes_.back().get(); }

// --- Frames ---

void Director::onMainThread(std::function<void()> function) {
  std::lock_guard lock(mutex_);
  posted_.push_back(std::move(function));
}

void Director::runPosted() {
  std::vector<std::function<void()>> posted;
  {
    std::lock_guard lock(mutex_);
    posted.swap(posted_);
  }
  for (const auto& function : posted) function();
}

void Director::stepNodes(float dt) {
  for (size_t i = 0, count = awake_.size(); i < count; ++i) {
    Node* const node = awake_[i];
    if (!node || node->paused_) continue;
    const RefPtr<Node> held(node);
    node->advance(dt);
  }
  size_t kept = 0;
  for (Node* node : awake_) {
    if (!node) continue;
    const bool idle = !node->updating_ && (!node->activity_ || node->isIdle());
    node->awakeIndex_ = idle ? -1 : int(kept);
    if (!idle) awake_[kept++] = node;
  }
  awake_.resize(kept);
}

void Director::step(float dt) {
  ++frames_;
  if (dt > 0) rate_ += (1 / dt - rate_) * 0.1f;
  stepping_ = true;
  events().frame();
  runPosted();
  if (!paused_) stepNodes(dt);
  stepping_ = false;
  if (leaving_ && (fadeTime_ += dt) >= fade_) endFade();
  for (const auto& function : std::exchange(changes_, {})) function();
  while (!kept_.empty()) std::exchange(kept_, {});  // what goes may let go of more
}

void Director::draw() {
  Renderer& out = renderer();
  out.begin(design_, getViewport());
  const bool oldShows = leaving_ && fadeTime_ * 2 < fade_;
  if (Scene* scene = oldShows ? leaving_.get() : getScene()) scene->visit(out, {}, {});
  if (leaving_) drawFade();
  if (showsStatistics()) drawStatistics();
  out.end();
}

void Director::drawFade() {
  const float share = fade_ > 0 ? fadeTime_ / fade_ : 1;
  const Color black{0, 0, 0, uint8_t(255 * std::max(0.f, 1 - std::abs(2 * share - 1)))};
  const float w = design_.width, h = design_.height;
  const Quad whole{{0, h, 0, black}, {0, 0, 0, black}, {w, h, 0, black}, {w, 0, 0, black}};
  renderer().quads(nullptr, &whole, 1, {}, normalBlend, nullptr, 1e6f);
}

std::string Director::getStatisticsText() {
  char text[256];
  std::string lines;
  const auto add = [&](const char* format, auto... values) {
    std::snprintf(text, sizeof text, format, values...);
    lines += text;
  };
  add("%.1f fps, %zu calls, %zu quads\n", rate_, renderer().getDrawCalls(), renderer().getQuadCount());
  if (memory_) {
    const auto mega = [](uint64_t bytes) { return unsigned(bytes >> 20); };
    uint64_t available = 0, total = 0;
    memory_(available, total);
    const uint64_t used = total - std::min(available, total);
    if (!memoryBase_) memoryBase_ = used - std::min<uint64_t>(used, 40 << 20);
    const uint64_t ours = used - std::min(memoryBase_, used);
    memoryPeak_ = std::max(memoryPeak_, ours);
    add("mem use:\t%um/%um\nmem peak:\t%um\n", mega(ours), mega(available), mega(memoryPeak_));
  }
  add("Recv: %u B\nSend: %u B\nPing: %u ms", unsigned(received_), unsigned(sent_), ping_);
  return note_.empty() ? lines : lines + "\n" + note_;
}

void Director::drawStatistics() {
  if (!statisticsNode_) statisticsNode_ = make<Label>();
  static_cast<Label*>(statisticsNode_.get())->setText(getStatisticsText());
  statisticsNode_->setPosition(10, 10);
  statisticsNode_->setGlobalZ(2e6f);
  statisticsNode_->visit(renderer(), {}, {});
}

// --- Screen ---

void Director::setFrameSize(Size pixels) { frame_ = pixels; }

void Director::setDesignSize(Size units, Fit fit) {
  design_ = units;
  fit_ = fit;
}

Rect Director::getViewport() const {
  const float x = frame_.width / design_.width, y = frame_.height / design_.height;
  const float scale = fit_ == Fit::ShowAll ? std::min(x, y) : std::max(x, y);
  const Size size = design_ * scale;
  return {(frame_.width - size.width) / 2, (frame_.height - size.height) / 2, size.width, size.height};
}

Vec2 Director::fromFrame(Vec2 pixels) const {
  const Rect view = getViewport();
  return {(pixels.x - view.x) * design_.width / view.width,
          (frame_.height - pixels.y - view.y) * design_.height / view.height};
}

void Director::reset() {
  endFade();
  while (!scenes_.empty()) {
    leave(scenes_.back());
    scenes_.pop_back();
  }
  changes_.clear();
  runPosted();
  while (!kept_.empty()) std::exchange(kept_, {});
  statisticsNode_ = nullptr;
  events().clear();
  paused_ = ended_ = false;
}

}  // namespace engine
