/*
 * Keeps the tree of nodes and runs its life: entering and leaving, placement, drawing order,
 * timers and actions. A parent holds references to its children, and a child points back without
 * one. Sorting by z waits until the order is needed. A running node with work takes a slot in the
 * director's awake_ list, and advance() runs its actions, then its timers, then update().
 * Callbacks may change the lists meanwhile, so timers and actions that end are marked or emptied
 * first and swept out after the loop.
 */
#include "engine/node.h"

#include <algorithm>
#include <cmath>
#include <cstring>

#include "engine/action.h"
#include "engine/director.h"
#include "engine/renderer.h"

namespace engine {

struct Timer {
  std::string key;
  std::function<void(float)> call;
  // left counts down to the next call; since adds up the time from the last one and is what the
  // callback gets.
  float interval, left, since = 0;
  // Negative means endless; 0 means done or cancelled, to be swept out by fireTimers().
  int times;
};

// Made for the first timer or action. Timers are shared so that one outlives its own callback even
// if the list is cleared; a stopped action leaves null until stepActions() sweeps.
struct Node::Activity {
  std::vector<std::shared_ptr<Timer>> timers;
  std::vector<RefPtr<Action>> actions;
};

Node::Node() = default;

Node::~Node() {
  if (activity_) {
    // Otherwise the last such reference to go would delete the node a second time.
    retain();  // callbacks at the actions' ends may take references
    stopAllActions();
  }
  for (const auto& child : children_) child->parent_ = nullptr;
  // Emptied, not erased, as the other nodes know their slots by index.
  if (awakeIndex_ >= 0) director().awake_[awakeIndex_] = nullptr;
}

// --- Tree ---

void Node::add(Node* child, int z) {
  if (!child || child == this) return;
  // The former parent may hold the last reference, which detach() lets go.
  const RefPtr<Node> held(child);
  if (child->parent_) child->parent_->detach(child);
  child->parent_ = this;
  child->localZ_ = z;
  unsorted_ |= !children_.empty() && children_.back()->localZ_ > z;
  children_.push_back(held);
  // Between two running parents neither happens: the child moves without onExit() and onEnter(),
  // and its timers and actions go on.
  if (running_ && !child->running_) child->enter();
  if (!running_ && child->running_) child->exit();
}

void Node::add(Node* child, int z, int tag) {
  if (child) child->setTag(tag);
  add(child, z);
}

void Node::add(Node* child, int z, std::string name) {
  if (child) child->setName(std::move(name));
  add(child, z);
}

// A battle's field has thousands of children and loses dozens a frame: the rest close up as plain bytes.
void Node::detach(Node* child) {
  child->parent_ = nullptr;
  const auto found = std::ranges::find(children_, child, &RefPtr<Node>::get);
  if (found == children_.end()) return;
  // Moving out leaves null in the slot that gets overwritten. The child is released on return,
  // when the list is whole again.
  const RefPtr<Node> leaving = std::move(*found);
  const auto behind = size_t(children_.end() - found) - 1;
  // A B C D without B becomes A C D D, with one counted reference behind both D. The last slot is
  // then set to null without running its destructor; otherwise pop_back() would release D once too
  // often.
  std::memmove(static_cast<void*>(&*found), &*found + 1, behind * sizeof(RefPtr<Node>));
  std::construct_at(&children_.back());  // its bytes stand one place further ahead now
  children_.pop_back();
}

void Node::remove() {
  if (parent_) parent_->removeChild(this);
}

void Node::removeChild(Node* child) {
  if (!child || child->parent_ != this) return;
  director().keep(child);
  if (child->running_) child->exit();
  // onExit() may have removed or moved the child already.
  if (child->parent_ == this) detach(child);
  // Removal ends the timers and actions of the whole branch, unlike a move by add().
  child->quiet();
}

void Node::removeAllChildren() {
  for (const auto& child : std::vector(children_)) removeChild(child);
}

void Node::quiet() {
  if (activity_) {
    stopAllActions();
    activity_->timers.clear();
  }
  // By index, because callbacks of ending actions may change children_.
  for (size_t i = 0; i < children_.size(); ++i) children_[i]->quiet();
}

void Node::sortChildren() const {
  if (!std::exchange(unsorted_, false)) return;
  const auto lower = [](const auto& a, const auto& b) { return a->localZ_ < b->localZ_; };
  // For z 0 1 5 2 1 the ordered part is 0 1 5; the rest becomes 1 2, and merging gives 0 1 1 2 5.
  // The steps are stable, so equal z keep their order.
  const auto rest = std::is_sorted_until(children_.begin(), children_.end(), lower);  // mostly the newest few
  std::stable_sort(rest, children_.end(), lower);
  std::inplace_merge(children_.begin(), rest, children_.end(), lower);
}

const std::vector<RefPtr<Node>>& Node::getChildren() const {
  sortChildren();
  return children_;
}

void Node::setLocalZ(int z) {
  localZ_ = z;
  if (parent_) parent_->unsorted_ = true;
}

namespace {
template <class Matches>
Node* search(const Node* root, const Matches& matches, bool deep) {
  // A child is tried before its own children, and those before its next sibling. The root itself
  // isn't tried.
  for (const auto& child : root->getChildren()) {
    if (matches(child.get())) return child;
    if (!deep) continue;
    if (Node* found = search(child.get(), matches, true)) return found;
  }
  return nullptr;
}
auto named(std::string_view name) {
  return [name](const Node* node) { return node->getName() == name; };
}
auto tagged(int tag) {
  return [tag](const Node* node) { return node->getTag() == tag; };
}
}  // namespace

Node* Node::look(std::string_view name, const std::type_info& kind, bool deep) const {
  Node* found = search(getHolder(), named(name), deep);
  return found ? found : findMissing(name, kind);
}
Node* Node::findByTag(int tag) const { return search(this, tagged(tag), true); }
Node* Node::childByTag(int tag) const { return search(getHolder(), tagged(tag), false); }

void Node::enter() {
  running_ = true;
  // Timers and actions given before the node was running couldn't wake it then.
  if (updating_ || activity_) wake();
  onEnter();
  // onEnter() or a child may take this node out again, hence the check of running_ each time.
  // Children added in onEnter() have entered through add() already and are skipped.
  for (size_t i = 0; running_ && i < children_.size(); ++i) {
    const RefPtr<Node> child = children_[i];
    if (!child->running_) child->enter();
  }
}

void Node::exit() {
  for (const auto& child : std::vector(children_))
    if (child->running_) child->exit();
  running_ = false;
  // Timers and actions stay in activity_, so enter() can take them up again.
  if (awakeIndex_ >= 0) director().awake_[std::exchange(awakeIndex_, -1)] = nullptr;
  onExit();
}

// --- Place and look ---

void Node::setPosition(Vec2 position) { position_ = position; }
// Position, anchor and size aren't part of turned_, so they don't make it stale.
void Node::setAnchor(Vec2 anchor) { anchor_ = anchor; }
void Node::setContentSize(Size size) { size_ = size; }

Vec2 Node::getCenter() const {
  const Size size = getContentSize();
  return {size.width / 2, size.height / 2};
}

Rect Node::getBoundingBox() const {
  const Size size = getContentSize();
  return toParent().box({0, 0, size.width, size.height});
}

void Node::setScale(float x, float y) {
  turnedStale_ |= x != scale_.x || y != scale_.y;
  scale_ = {x, y};
}

void Node::setSkew(Vec2 degrees) {
  skew_ = degrees;
  turnedStale_ = true;
}

void Node::setRotationSkew(Vec2 degrees) {
  rotationSkew_ = degrees;
  turnedStale_ = true;
}

void Node::setRotation(float degrees) { setRotation3D({rotation_.x, rotation_.y, degrees}); }

void Node::setRotation3D(Vec3 degrees) {
  turnedStale_ |= degrees.x != rotation_.x || degrees.y != rotation_.y || degrees.z != rotation_.z;
  rotation_ = degrees;
}

void Node::setColor(Color color) { color_ = {color.r, color.g, color.b, color_.a}; }

Affine Node::toParent() const {
  if (std::exchange(turnedStale_, false)) {
    const float x = radians(rotation_.x), y = radians(rotation_.y);
    // Each axis has its own angle, so rotationSkew_ can turn them apart; equal parts make a plain
    // rotation.
    const float ofX = radians(-rotation_.z - rotationSkew_.y), ofY = radians(-rotation_.z - rotationSkew_.x);
    const Affine turn{std::cos(ofX), std::sin(ofX), -std::sin(ofY), std::cos(ofY)};
    const Affine tilt{std::cos(y), 0, std::sin(x) * std::sin(y), std::cos(x)};
    const Affine slant{1, std::tan(radians(skew_.y)), std::tan(radians(skew_.x)), 1};
    turned_ = turn * tilt * slant * Affine{scale_.x, 0, 0, scale_.y};
  }
  const Size size = getAnchoredSize();
  // Puts the anchor on the position: with size 100 x 40, anchor {0.5, 0.5}, scale 2 and position
  // {300, 200}, the origin is {300 - 100, 200 - 40} = {200, 160}.
  const Vec2 origin = getPosition() - turned_ * Vec2{anchor_.x * size.width, anchor_.y * size.height};
  Affine whole = turned_;
  whole.tx = origin.x;
  whole.ty = origin.y;
  return whole;
}

Affine Node::toWorld() const {
  Affine whole = toParent();
  // Uses the parents as they are now, whereas world_ dates from the last visit().
  for (const Node* node = parent_; node; node = node->parent_) whole = node->toParent() * whole;
  return whole;
}

namespace {
Color passedOn(Color drawn, bool opacity, bool color) {
  if (!color) drawn.r = drawn.g = drawn.b = 255;
  if (!opacity) drawn.a = 255;
  return drawn;
}

// Thousands of bullets don't fit into the cache.
void prefetch(const Node* node) {
  // Reaches 128 bytes past Node, where a subclass has its members. A prefetch is a hint and
  // doesn't fault on addresses beyond the object.
  for (size_t at = 0; at < sizeof(Node) + 128; at += 64)
    __builtin_prefetch(reinterpret_cast<const char*>(node) + at);
}
}  // namespace

Color Node::getDisplayedColor() const {
  if (!parent_) return color_;
  return color_ * passedOn(parent_->getDisplayedColor(), parent_->cascadeOpacity_, parent_->cascadeColor_);
}

void Node::visit(Renderer& renderer, const Affine& parent, Color tint) {
  if (!visible_) return;
  sortChildren();
  world_ = parent * toParent();
  drawn_ = color_ * tint;
  const Color below = passedOn(drawn_, cascadeOpacity_, cascadeColor_);
  size_t i = 0;
  // Children with z below 0 are drawn under this node, the others over it.
  for (; i < children_.size() && children_[i]->localZ_ < 0; ++i) children_[i]->visit(renderer, world_, below);
  draw(renderer);
  for (constexpr size_t ahead = 6; i < children_.size(); ++i) {
    if (i + ahead < children_.size()) prefetch(children_[i + ahead]);
    children_[i]->visit(renderer, world_, below);
  }
}

Material* Node::getMaterial() const { return material_; }
void Node::setMaterial(Material* material) { material_ = material; }

// --- Time ---

Node::Activity& Node::activity() {
  if (!activity_) activity_ = std::make_unique<Activity>();
  wake();
  return *activity_;
}

void Node::wake() {
  if (!running_ || awakeIndex_ >= 0) return;
  awakeIndex_ = int(director().awake_.size());
  director().awake_.push_back(this);
}

void Node::setUpdating(bool on) {
  updating_ = on;
  if (on) wake();
}

void Node::every(float seconds, std::function<void(float)> call, std::string key, int times, float delay) {
  if (!key.empty()) cancel(key);
  // A negative delay puts the first call one interval away; 0 makes it due at the next
  // fireTimers().
  const float first = delay < 0 ? seconds : delay;
  activity().timers.push_back(
      std::make_shared<Timer>(Timer{std::move(key), std::move(call), seconds, first, 0, times}));
}

void Node::after(float seconds, std::function<void()> call, std::string key) {
  every(
      seconds, [call = std::move(call)](float) { call(); }, std::move(key), 1);
}

bool Node::isScheduled(std::string_view key) const {
  return activity_ && std::any_of(activity_->timers.begin(), activity_->timers.end(),
                                  [key](const auto& timer) { return timer->times && timer->key == key; });
}

void Node::cancel(std::string_view key) {
  if (!activity_) return;
  // Just marked, as this may run in a callback while fireTimers() goes over the list.
  for (const auto& timer : activity_->timers)
    if (timer->key == key) timer->times = 0;
}

void Node::cancelAll() {
  updating_ = false;
  if (!activity_) return;
  for (const auto& timer : activity_->timers) timer->times = 0;
}

Action* Node::run(Action* action, int tag) {
  if (!action) return nullptr;
  const RefPtr<Action> held(action);
  // An action has one target at a time, so it ends there as unfinished first; held keeps it alive
  // meanwhile.
  if (Node* before = action->getTarget()) before->stop(action);
  if (tag != noTag) action->setTag(tag);
  activity().actions.push_back(held);
  action->start(this);
  return action;
}

Action* Node::getAction(int tag) const {
  if (activity_)
    for (const auto& action : activity_->actions)
      if (action && action->getTag() == tag) return action;
  return nullptr;
}

void Node::stop(Action* action) {
  if (!activity_ || !action) return;
  for (auto& held : activity_->actions) {
    if (held != action) continue;
    // The slot is empty before end() runs, so a callback that stops the same action again finds
    // nothing. The loop must not go on afterwards, as the callback may have changed the list.
    const RefPtr<Action> ending = std::exchange(held, nullptr);
    return ending->end(false);
  }
}

void Node::stopByTag(int tag) {
  while (Action* action = getAction(tag)) stop(action);
}

void Node::stopAllActions() {
  if (!activity_) return;
  // The count is taken first, so actions started by the callbacks go on.
  for (size_t i = 0, count = activity_->actions.size(); i < count; ++i)
    if (const RefPtr<Action> ending = std::exchange(activity_->actions[i], nullptr)) ending->end(false);
}

size_t Node::runningActions() const {
  return activity_ ? activity_->actions.size() -
                         std::count(activity_->actions.begin(), activity_->actions.end(), nullptr)
                   : 0;
}

void Node::fireTimers(float dt) {
  auto& timers = activity_->timers;
  // Timers added by callbacks wait for the next round; the second bound is there because quiet()
  // may clear the list.
  for (size_t i = 0, count = timers.size(); i < std::min(count, timers.size()); ++i) {
    const std::shared_ptr<Timer> timer = timers[i];
    timer->left -= dt;
    timer->since += dt;
    // Makes up for missed calls: interval 0.1, left 0.1 and dt 0.35 give three calls, with 0.35, 0
    // and 0, and leave 0.05.
    while (timer->times && timer->left <= 0) {
      if (timer->times > 0) --timer->times;
      timer->left += timer->interval;
      timer->call(std::exchange(timer->since, 0));
      // An endless timer with interval 0 would never leave the loop, so it gets one call a round.
      if (timer->interval <= 0) {
        timer->left = 0;
        break;
      }
    }
  }
  std::erase_if(timers, [](const auto& timer) { return !timer->times; });
}

void Node::stepActions(float dt) {
  auto& actions = activity_->actions;
  for (size_t i = 0, count = actions.size(); i < count; ++i) {
    const RefPtr<Action> action = actions[i];
    // A negative result means unfinished. If the slot has changed, the action was stopped during
    // its step and has had its end() already.
    if (!action || action->step(dt) < 0 || actions[i] != action) continue;
    actions[i] = nullptr;
    action->end(true);
  }
  std::erase(actions, nullptr);
}

bool Node::isIdle() const { return activity_->timers.empty() && activity_->actions.empty(); }

void Node::advance(float dt) {
  if (activity_) {
    stepActions(dt);
    fireTimers(dt);
  }
  // Checked again, as an action or a timer may have removed the node.
  if (updating_ && running_) update(dt);
}

}  // namespace engine
