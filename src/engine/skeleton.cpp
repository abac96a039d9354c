/*
 * Plays animations on shared skeleton data and draws the bones' pictures. A step moves the time
 * and tells the listener; the places of the bones are worked out later, when drawing or a question
 * needs them. Bone nodes are made only for those who ask, and add their own transform to the pose.
 * Drawing goes through the bones in order and gathers pictures of one texture and blend, which are
 * sent out before anything else is drawn between them. The rest finds skeletons by name and lends
 * displays from a pool.
 */
#include "engine/skeleton.h"

#include <cmath>
#include <map>
#include <unordered_set>

#include "engine/files.h"
#include "engine/log.h"

namespace engine {

// --- Bones ---

void Bone::show(Node* display) {
  // Showing the same node again mustn't take it out and add it anew.
  if (display == display_) return;
  if (display_) display_->remove();
  display_ = display;
  if (display) add(display);
}

void Bone::visit(Renderer& renderer, const Affine& parent, Color tint) {
  // Bones are children of the skeleton, so the usual walk reaches them too. Only Skeleton::draw
  // sets turn_, which keeps a display from being drawn twice or out of order.
  if (turn_) Node::visit(renderer, parent, tint);
}

// --- Playing ---

using DataByName = std::map<std::string, RefPtr<SkeletonData>>;
static DataByName& skeletons() {
  static auto* const all = new DataByName;
  return *all;
}

Skeleton::Skeleton(RefPtr<SkeletonData> data) : data_(std::move(data)) {
  // One place for each bone of the data. Without data the list is empty and the loops over it do
  // nothing.
  if (data_) bones_.resize(data_->bones.size());
  setUpdating(true);
}

Skeleton::~Skeleton() = default;

// Only the path is the key, so sheet and scale don't matter once it is known. A failed read is
// remembered as null until purge.
RefPtr<SkeletonData> Skeleton::load(const std::string& path, const std::string& sheet, float scale) {
  const auto found = skeletons().find(path);
  return found != skeletons().end() ? found->second : skeletons()[path] = readSkeleton(path, sheet, scale);
}

void Skeleton::purge() { skeletons().clear(); }

// An unknown animation is begun all the same, as -1: it has no length, so the next step tells
// Start and Complete and whoever waits for the end isn't left hanging. Of times, 0 means without
// end, and a negative number takes the animation's own setting, 0 for a loop and 1 otherwise.
void Skeleton::begin(int animation, std::string name, int times) {
  if (animation < 0 && data_ && data_->missed.insert(name).second)
    log("%s: no animation %s", data_->name.c_str(), name.c_str());
  ++run_;
  animation_ = animation;
  name_ = std::move(name);
  times_ = times >= 0 ? times : animation >= 0 && data_->animations[size_t(animation)].loops ? 0 : 1;
  time_ = 0;
  playing_ = true;
  started_ = placed_ = false;
}

void Skeleton::play(const std::string& name, int times) {
  begin(data_ ? data_->findAnimation(name) : -1, name, times);
}

void Skeleton::play(size_t index, int times) {
  const bool exists = data_ && index < data_->animations.size();
  begin(exists ? int(index) : -1, exists ? data_->animations[index].name : std::string(), times);
}

bool Skeleton::hasAnimation(const std::string& name) const {
  return data_ && data_->findAnimation(name) >= 0;
}

std::vector<std::string> Skeleton::getAnimations() const {
  std::vector<std::string> names;
  if (data_)
    for (const auto& animation : data_->animations) names.push_back(animation.name);
  return names;
}

bool Skeleton::isLooping(const std::string& name) const {
  return hasAnimation(name) && data_->animations[size_t(data_->findAnimation(name))].loops;
}

void Skeleton::tell(MovementEvent event) {
  if (!listener_) return;
  // Copies, because the listener may set another listener or play something else, which replaces
  // both members while they are in use.
  const Listener listener = listener_;
  const std::string name = name_;
  listener(event, name);
}

void Skeleton::update(float dt) { advance(dt); }

// A loop is told once a step, however short it is.
void Skeleton::advance(float dt) {
  if (!playing_) return;
  // The listener may drop the last reference to this skeleton in the middle of the step.
  const RefPtr<Skeleton> keep(this);
  if (!std::exchange(started_, true)) {
    const uint32_t run = run_;
    tell(MovementEvent::Start);
    // The Start listener may have stopped this or played something else; this step's time mustn't
    // count for the new animation.
    if (run != run_ || !playing_) return;
  }
  time_ += dt * speed_;
  placed_ = false;
  const float length = animation_ < 0 ? 0 : data_->animations[size_t(animation_)].seconds;
  if (time_ < length) return;
  if (times_ == 1 || length <= 0) {
    // Resting at the full length keeps the last pose in view.
    time_ = length;
    playing_ = false;
    return tell(MovementEvent::Complete);
  }
  // 0 isn't counted down and so goes on without end. A step of 2.5 over a length of 1 lands at 0.5
  // and uses up one time, not two.
  if (times_ > 1) --times_;
  time_ = std::fmod(time_, length);
  // Told last, when time and count are settled, so the listener may start something new.
  tell(MovementEvent::LoopComplete);
}

// --- Bones in place ---

Bone* Skeleton::boneAt(size_t index) {
  handles_.resize(data_->bones.size());
  RefPtr<Bone>& bone = handles_[index];
  if (!bone) {
    bone = make<Bone>();
    bone->setName(data_->bones[index].name);
    const int picture = data_->bones[index].rest.picture;
    if (picture >= 0) bone->setContentSize(data_->pictures[size_t(picture)].getSize());
  }
  // Somebody may have removed the bone from the skeleton, so it is put back.
  if (bone->getParent() != this) add(bone);
  return bone;
}

bool Skeleton::hasBone(const std::string& name) const { return data_ && data_->findBone(name) >= 0; }

Bone* Skeleton::getBone(const std::string& name) {
  return hasBone(name) ? boneAt(size_t(data_->findBone(name))) : nullptr;
}

std::vector<Bone*> Skeleton::getBones() {
  std::vector<Bone*> all;
  for (size_t i = 0; i < bones_.size(); ++i) all.push_back(boneAt(i));
  return all;
}

// Positions and turns of pose and node are added, scales multiplied. Angles are degrees turned the
// other way round than in mathematics, hence the minus: a turn of 90 at scale 1 gives c = 0 and s
// = -1, so the matrix begins 0, -1, 1, 0.
static Affine placeOf(const SkeletonData::Pose& pose, const Bone* extra) {
  Vec2 at = pose.at, scale = pose.scale;
  float turn = pose.rotation;
  if (extra) {
    at += extra->getPosition();
    turn += extra->getRotation();
    scale = {scale.x * extra->getScaleX(), scale.y * extra->getScaleY()};
  }
  const float c = turn == 0 ? 1 : std::cos(radians(-turn)), s = turn == 0 ? 0 : std::sin(radians(-turn));
  return {c * scale.x, s * scale.x, -s * scale.y, c * scale.y, at.x, at.y};
}

void Skeleton::place() {
  // Without bone nodes the result holds until time moves or another play begins. With them the
  // flag is left false, since a node can be moved without the skeleton hearing of it.
  if (std::exchange(placed_, handles_.empty())) return;
  const auto* animation = animation_ < 0 ? nullptr : &data_->animations[size_t(animation_)];
  for (size_t i = 0; i < bones_.size(); ++i) {
    const SkeletonData::Pose pose = data_->poseAt(animation, i, time_);
    const int parent = data_->bones[i].parent;
    const Affine own = placeOf(pose, handles_.empty() ? nullptr : handles_[i].get());
    if (parent < 0) {
      bones_[i] = {own, pose.alpha, pose.picture};
    } else {
      // The reader accepts only parents that stand earlier in the list, so this one is already
      // placed in the same pass.
      const Placed& above = bones_[size_t(parent)];
      bones_[i] = {above.place * own, above.alpha * pose.alpha, pose.picture};
    }
  }
}

bool Skeleton::getBonePosition(const std::string& name, Vec2& position) {
  if (!hasBone(name)) return false;
  // The last drawing may be older than the time now, so the places are brought up to date first.
  place();
  const Affine& place = bones_[size_t(data_->findBone(name))].place;
  position = {place.tx, place.ty};
  return true;
}

bool Skeleton::getRestPosition(const std::string& name, Vec2& position) const {
  if (hasBone(name)) position = data_->bones[size_t(data_->findBone(name))].rest.at;
  return hasBone(name);
}

// This is the bone's turn within its parent; the turns of the parents aren't added.
float Skeleton::getPoseRotation(const std::string& name) const {
  if (!hasBone(name)) return 0;
  const auto* animation = animation_ < 0 ? nullptr : &data_->animations[size_t(animation_)];
  return data_->poseAt(animation, size_t(data_->findBone(name)), time_).rotation;
}

Rect Skeleton::getBox() const { return data_ ? data_->box : Rect(); }
Size Skeleton::getContentSize() const { return {getBox().width, getBox().height}; }

// --- Drawing: neighbours of one texture go out together ---

void Skeleton::flush(Renderer& renderer) {
  if (!quads_.empty())
    renderer.quads(texture_, quads_.data(), quads_.size(), drawnTransform(), waitingBlend_, getMaterial(),
                   getGlobalZ());
  quads_.clear();
}

void Skeleton::drawBone(Renderer& renderer, size_t index) {
  const Placed& bone = bones_[index];
  const SkeletonData::Picture& picture = data_->pictures[size_t(bone.picture)];
  const Blend blend = ownBlend_ ? blend_ : data_->bones[index].additive ? additiveBlend : normalBlend;
  // Must come before the two members change, as flush draws the waiting quads with them.
  if (picture.texture != texture_ || !(blend == waitingBlend_)) flush(renderer);
  texture_ = picture.texture;
  waitingBlend_ = blend;
  Color color = drawnColor();
  // Cut, not rounded: 255 at a bone alpha of 0.5 gives 127.
  color.a = uint8_t(float(color.a) * bone.alpha);
  // A copy, since the picture is shared by all skeletons of this data.
  Quad quad = picture.quad;
  for (Vertex* v : {&quad.topLeft, &quad.bottomLeft, &quad.topRight, &quad.bottomRight}) {
    const Vec2 p = bone.place * Vec2{v->x, v->y};
    v->x = p.x;
    v->y = p.y;
    v->color = color;
  }
  quads_.push_back(quad);
}

void Skeleton::draw(Renderer& renderer) {
  place();
  for (size_t i = 0; i < bones_.size(); ++i) {
    Bone* const bone = handles_.empty() ? nullptr : handles_[i].get();
    // Hides only this bone's picture or display; bones below it have entries of their own and are
    // still drawn.
    if (bone && !bone->isVisible()) continue;
    // A display that has since moved to another parent no longer counts, and the bone shows its
    // picture again.
    if (bone && bone->getDisplay() && bone->getDisplay()->getParent() == bone) {
      // Pictures of earlier bones have to be out before the display, or they would cover it.
      flush(renderer);
      bone->turn_ = true;
      // The place already holds the node's own transform, and visit applies that again, so its
      // inverse takes it out once.
      bone->visit(renderer, drawnTransform() * bones_[i].place * bone->toParent().inverse(), drawnColor());
      bone->turn_ = false;
    } else if (bones_[i].picture >= 0 && bones_[i].alpha > 0) {
      drawBone(renderer, i);
    }
  }
  flush(renderer);
}

// --- By name ---

static DataByName& armatures() {
  static auto* const all = new DataByName;
  return *all;
}

// Of the armatures that weren't added: true for those whose files were asked for and are missing.
static std::map<std::string, bool>& absent() {
  static auto* const all = new std::map<std::string, bool>;
  return *all;
}

// "fx/boom_ske.xml" gives "boom". Without a slash, npos + 1 is 0 and the name starts at the front;
// a dot in a folder, as in "a.b/boom", isn't taken for the ending.
static std::string nameOfFile(const std::string& path) {
  const size_t from = path.rfind('/') + 1, dot = path.rfind('.');
  std::string name = path.substr(from, dot == std::string::npos || dot < from ? dot : dot - from);
  if (name.ends_with("_ske")) name.resize(name.size() - 4);
  return name;
}

bool Armature::addFiles(const std::string& picture, const std::string& sheet, const std::string& data) {
  const std::string name = nameOfFile(data);
  const auto found = armatures().find(name);
  if (found != armatures().end() && !(found->second && found->second->standIn))
    return found->second != nullptr;
  if (!files().exists(data)) {
    // An entry that is already there stays, so a name wanted earlier keeps its false.
    absent().try_emplace(name, true);
    return false;
  }
  if (files().exists(sheet)) textures().loadSheet(sheet, files().exists(picture) ? picture : std::string());
  const RefPtr<SkeletonData> read = armatures()[name] = readSkeleton(data, {}, 1);
  // The same data under its second name, replacing whatever had that name.
  if (read && !read->armature.empty()) armatures()[read->armature] = read;
  return read != nullptr;
}

std::vector<std::string> Armature::getNeverAdded() {
  std::vector<std::string> names;
  for (const auto& [name, asked] : absent()) {
    if (!asked) names.push_back(name);
  }
  return names;
}

static RefPtr<SkeletonData> armature(const std::string& name) {
  const auto found = armatures().find(name);
  if (found != armatures().end() && found->second) return found->second;
  absent().try_emplace(name, false);
  const std::string file = name + ".xml";
  const RefPtr<SkeletonData> data = files().exists(file) ? readSkeleton(file, {}, 1) : standInSkeleton(name);
  // Null isn't stored, so a later call looks again.
  if (data) armatures()[name] = data;
  return data;
}

bool Armature::isKnown(const std::string& name) { return armature(name) != nullptr; }

// Logs each name that is missing once.
template <class T>
static RefPtr<T> createByName(const std::string& name) {
  // Each T has a set of its own, so Armature and Display may both log the same name.
  static auto* const missing = new std::unordered_set<std::string>;
  if (const auto data = armature(name)) return make<T>(data);
  if (missing->insert(name).second) log("%s: no such armature", name.c_str());
  return {};
}

RefPtr<Armature> Armature::create(const std::string& name) { return createByName<Armature>(name); }

// Living armatures keep their data, and the pool of displays isn't touched.
void Armature::removeFiles() {
  armatures().clear();
  absent().clear();
}

static std::map<std::string, RefPtr<Display>>& pool() {
  static auto* const all = new std::map<std::string, RefPtr<Display>>;
  return *all;
}

void Display::recycle() {
  onMovement({});
  stop();
  setVisible(true);
  setOpacity(255);
  setScale(1);
  // Comes last, as the parent may hold the last reference.
  remove();
}

RefPtr<Display> Display::create(const std::string& name, bool reused) {
  if (!reused) return createByName<Display>(name);
  const auto found = pool().find(name);
  if (found == pool().end()) {
    RefPtr<Display> fresh = createByName<Display>(name);
    // Only what was found is pooled, so an unknown name is tried again next time.
    if (fresh) pool()[name] = fresh;
    return fresh;
  }
  found->second->recycle();
  return found->second;
}

void Display::disposeAll() {
  // Clearing the pool alone would leave displays on screen, held by their parents.
  for (const auto& [name, display] : pool()) display->recycle();
  pool().clear();
}

}  // namespace engine
