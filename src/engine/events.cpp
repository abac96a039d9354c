#include "engine/events.h"

#include <algorithm>

#include "engine/director.h"
#include "engine/node.h"

namespace engine {

Events& events() {
  static Events events;
  return events;
}

Events::Handle Events::listenTouch(Node* node, RefPtr<TouchListener> listener) {
  touches_.push_back({next_, node, true, 0, std::move(listener)});
  return next_++;
}

Events::Handle Events::listenTouch(int priority, RefPtr<TouchListener> listener) {
  touches_.push_back({next_, nullptr, false, priority, std::move(listener)});
  return next_++;
}

Events::Handle Events::listen(std::string_view name, std::function<void(void*, int32_t)> function) {
  named_[std::string(name)].push_back({next_, std::move(function)});
  names_.emplace(next_, name);
  return next_++;
}

void Events::unlisten(Handle handle) {
  if (const auto name = names_.find(handle); name != names_.end()) {
    std::erase_if(named_[name->second], [handle](const Named& entry) { return entry.handle == handle; });
    names_.erase(name);
    return;
  }
  std::erase_if(touches_, [handle](const TouchEntry& entry) { return entry.handle == handle; });
  std::erase_if(claims_, [handle](const Claim& claim) { return claim.handle == handle; });
}

void Events::post(std::string_view name, void* data, int32_t value) {
  const auto found = named_.find(std::string(name));
  if (found == named_.end()) return;
  for (const Named& entry : std::vector(found->second))
    if (names_.contains(entry.handle)) entry.function(data, value);
}

// Handles go on: whoever still has one from before must not end another's listener with it.
void Events::clear() {
  const Handle next = next_;
  *this = Events();
  next_ = next;
}

// --- Touches ---

namespace {
// The node's path through the sorted tree: its place in the drawing order among those of its global z.
std::vector<float> drawingOrder(const Node* node) {
  std::vector<float> path;
  for (; node->getParent(); node = node->getParent()) {
    const auto& siblings = node->getParent()->getChildren();
    const auto place = std::find(siblings.begin(), siblings.end(), node) - siblings.begin();
    // A parent is drawn after its children of negative z and before the others.
    path.push_back(node->getLocalZ() < 0 ? float(place) - float(siblings.size()) : float(place) + 1);
  }
  std::reverse(path.begin(), path.end());
  return path;
}
bool isDrawnBefore(const std::vector<float>& a, const std::vector<float>& b) {
  const size_t common = std::min(a.size(), b.size());
  for (size_t i = 0; i < common; ++i)
    if (a[i] != b[i]) return a[i] < b[i];
  if (a.size() == b.size()) return false;
  return a.size() < b.size() ? b[common] > 0 : a[common] < 0;
}
}  // namespace

std::vector<Events::TouchEntry> Events::inOrder() {
  std::erase_if(touches_, [](const TouchEntry& entry) { return entry.onNode && !entry.node; });
  struct Placed {
    TouchEntry entry;
    std::vector<float> path;
  };
  std::vector<Placed> all;
  for (const TouchEntry& entry : touches_) {
    if (!entry.listener->enabled || (entry.onNode && !entry.node->isRunning())) continue;
    if (director().isLeaving(entry.node.get())) continue;
    all.push_back({entry, entry.onNode ? drawingOrder(entry.node.get()) : std::vector<float>{}});
  }
  std::stable_sort(all.begin(), all.end(), [](const Placed& a, const Placed& b) {
    if (a.entry.priority != b.entry.priority) return a.entry.priority < b.entry.priority;
    if (!a.entry.onNode || !b.entry.onNode) return false;
    const float za = a.entry.node->getGlobalZ(), zb = b.entry.node->getGlobalZ();
    return za != zb ? za > zb : isDrawnBefore(b.path, a.path);
  });
  std::vector<TouchEntry> entries;
  for (Placed& placed : all) entries.push_back(std::move(placed.entry));
  return entries;
}

bool Events::holds(Handle handle) const {
  return std::any_of(touches_.begin(), touches_.end(),
                     [handle](const TouchEntry& entry) { return entry.handle == handle; });
}

void Events::begin(const Touch& touch) {
  for (const TouchEntry& entry : inOrder()) {
    const auto began = entry.listener->began;
    if (!holds(entry.handle) || !began || !began(touch)) continue;
    if (holds(entry.handle)) claims_.push_back({touch.id, entry.handle, entry.node, entry.listener});
    if (entry.listener->swallows) return;
  }
}

void Events::deliver(const Touch& touch) {
  if (touch.phase == TouchPhase::Began) {
    if (touchEnabled_) begin(touch);
    return;
  }
  const std::vector<Claim> claims = claims_;
  if (touch.phase != TouchPhase::Moved)
    std::erase_if(claims_, [&](const Claim& claim) { return claim.touch == touch.id; });
  for (const Claim& claim : claims) {
    if (claim.touch != touch.id || !holds(claim.handle)) continue;
    const TouchListener& listener = *claim.listener;
    Touch told = touch;
    if (told.phase == TouchPhase::Ended && (!claim.taps || director().isLeaving(claim.node.get())))
      told.phase = TouchPhase::Cancelled;
    const auto call = told.phase == TouchPhase::Moved   ? listener.moved
                      : told.phase == TouchPhase::Ended ? listener.ended
                                                        : listener.cancelled;
    if (call) call(told);
  }
}

void Events::touch(const Touch& raw) {
  Touch touch = raw;
  const auto last = last_.find(touch.id);
  const bool known = touch.phase != TouchPhase::Began && last != last_.end();
  touch.previous = known ? last->second.position : touch.position;
  touch.start = known ? last->second.start : touch.position;
  last_[touch.id] = touch;
  if (touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled) last_.erase(touch.id);
  if (delayed_) {
    waiting_.push_back(touch);
  } else {
    deliver(touch);
  }
}

void Events::frame() {
  for (const Touch& touch : std::exchange(waiting_, {})) deliver(touch);
}

void Events::cancelTouches() {
  frame();
  for (auto [id, touch] : std::exchange(last_, {})) {
    touch.phase = TouchPhase::Cancelled;
    deliver(touch);
  }
}

void Events::endWithoutTaps() {
  for (Claim& claim : claims_) claim.taps = false;
}

}  // namespace engine
