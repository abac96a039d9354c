#include "engine/skeleton_data.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/files.h"
#include "engine/layout.h"
#include "engine/log.h"
#include "engine/sprite.h"
#include "engine/standins.h"
#include "engine/value.h"

namespace engine {
namespace {

constexpr size_t mostBones = 1000;

float number(const Value& value, float otherwise) {
  // The limits keep absurd numbers in a file from upsetting later sums.
  return value ? float(std::clamp(value.number(otherwise), -1e6, 1e6)) : otherwise;
}
// A single number stands for both.
Vec2 pair(const Value& value, Vec2 otherwise) {
  // A missing value also comes this way and leaves both numbers as they were.
  if (value.getKind() != Value::Kind::List) return {number(value, otherwise.x), number(value, otherwise.y)};
  return {number(value[size_t(0)], otherwise.x), number(value[size_t(1)], otherwise.y)};
}

// Good for one file, as it fills and hands out a single data object. It keeps a reference to the
// path, which has to outlive it.
class Reader {
 public:
  Reader(const std::string& path, float scale)
      : path_(path), folder_(path.substr(0, path.rfind('/') + 1)), scale_(scale) {}

  RefPtr<SkeletonData> read(const Value& file) {
    const Value::List& bones = file["bones"].list();
    if (bones.empty() || bones.size() > mostBones) {
      log("%s: a skeleton has 1 to %zu bones", path_.c_str(), mostBones);
      return {};
    }
    data_->name = path_;
    data_->armature = file["name"].text();
    for (const Value& bone : bones) readBone(bone);
    for (const Value& animation : file["animations"].list()) readAnimation(animation);
    measure();
    return data_;
  }

 private:
  // What is missing stays as it was.
  SkeletonData::Pose readPose(const Value& value, SkeletonData::Pose before) {
    // The earlier place is already scaled, so it goes back to file units before a missing
    // coordinate is taken from it. At scale 2, with 10, 20 before and only a new x of 8, 5, 10
    // becomes 8, 10 and is stored as 16, 20.
    if (const Value& at = value["at"]) before.at = pair(at, before.at / scale_) * scale_;
    before.scale = pair(value["scale"], before.scale);
    before.rotation = number(value["rotation"], before.rotation);
    before.alpha = std::clamp(number(value["alpha"], before.alpha), 0.f, 1.f);
    if (const Value& name = value["picture"]) before.picture = picture(name.text());
    return before;
  }

  void readBone(const Value& value) {
    SkeletonData::Bone bone;
    bone.name = value["name"].text();
    // Set before the pose is read, because picture() shifts the corners by it.
    anchor_ = pair(value["anchor"], {0.5f, 0.5f});
    bone.rest = readPose(value, {});
    bone.additive = value["additive"].flag();
    if (const Value& parent = value["parent"]) {
      // This bone isn't in the list yet, so only earlier ones are found and a bone can't be its
      // own parent. With an unknown parent it stands as a root.
      bone.parent = data_->findBone(parent.text());
      if (bone.parent < 0) log("%s: %s has no parent before it", path_.c_str(), bone.name.c_str());
    }
    // Kept beside the bones, index for index, for pictures that keys name later.
    anchors_.push_back(anchor_);
    data_->bones.push_back(std::move(bone));
  }

  void readAnimation(const Value& value) {
    SkeletonData::Animation animation;
    animation.name = value["name"].text();
    animation.seconds = std::max(number(value["seconds"], 0), 0.f);
    animation.loops = value["loop"].flag();
    // A bone without keys has an empty track, which poseAt answers with the rest pose.
    animation.tracks.resize(data_->bones.size());
    for (const auto& [name, keys] : value["keys"].dictionary()) {
      const int bone = data_->findBone(name);
      if (bone >= 0) {
        animation.tracks[size_t(bone)] = readKeys(keys.list(), size_t(bone));
      } else {
        log("%s: %s moves %s, which is missing", path_.c_str(), animation.name.c_str(), name.c_str());
      }
    }
    data_->animations.push_back(std::move(animation));
  }

  // Each key starts from the one before, the first from the rest pose. If one key sets a rotation
  // of 30 and the next only a place, the next has 30 too.
  std::vector<SkeletonData::Key> readKeys(const Value::List& list, size_t bone) {
    std::vector<SkeletonData::Key> keys;
    SkeletonData::Pose pose = data_->bones[bone].rest;
    anchor_ = anchors_[bone];
    for (const Value& entry : list) {
      pose = readPose(entry, pose);
      // A time can't go back: 0.5 followed by 0.2 is stored as 0.5 twice.
      keys.push_back({std::max(number(entry["time"], 0), keys.empty() ? 0 : keys.back().time), pose});
    }
    return keys;
  }

  int picture(const std::string& name) {
    if (name.empty()) return -1;
    // The anchor is part of the key because it is worked into the corners; one picture with two
    // anchors needs two entries.
    const std::string key = name + "@" + std::to_string(anchor_.x) + "," + std::to_string(anchor_.y);
    // The index is the one that the push below will fill.
    const auto [place, fresh] = pictures_.emplace(key, int(data_->pictures.size()));
    if (!fresh) return place->second;
    Sprite sprite;
    // A frame of a loaded sheet goes first, then a file in the skeleton's folder, then the name as
    // it stands.
    sprite.load(textures().frame(name) || !files().exists(folder_ + name) ? name : folder_ + name);
    const auto& quads = sprite.getQuads();
    // Nothing was pushed, so the reserved index is replaced by -1, and later requests for the name
    // get no picture either.
    if (quads.empty()) return place->second = -1;
    SkeletonData::Picture picture{sprite.getTexture(), quads[0]};
    const Size size = sprite.getContentSize();
    for (Vertex* v : {&picture.quad.topLeft, &picture.quad.bottomLeft, &picture.quad.topRight,
                      &picture.quad.bottomRight}) {
      // Makes the anchor the origin: at width 100, anchor 0.5 and scale 2, an x of 100 becomes
      // (100 - 50) * 2 = 100 and 0 becomes -100.
      v->x = (v->x - size.width * anchor_.x) * scale_;
      v->y = (v->y - size.height * anchor_.y) * scale_;
    }
    data_->pictures.push_back(picture);
    return place->second;
  }

  void measure() {
    std::vector<Affine> places;
    // Starting from zeros, the box contains the origin even if no picture reaches it.
    float left = 0, right = 0, bottom = 0, top = 0;
    for (const SkeletonData::Bone& bone : data_->bones) {
      // The same matrix as the player makes for a pose, so the box fits what is drawn at rest.
      const float turn = radians(-bone.rest.rotation), c = std::cos(turn), s = std::sin(turn);
      const Affine own{c * bone.rest.scale.x, s * bone.rest.scale.x, -s * bone.rest.scale.y,
                       c * bone.rest.scale.y, bone.rest.at.x,        bone.rest.at.y};
      places.push_back(bone.parent < 0 ? own : places[size_t(bone.parent)] * own);
      if (bone.rest.picture < 0) continue;
      const Quad& q = data_->pictures[size_t(bone.rest.picture)].quad;
      for (const Vertex* v : {&q.topLeft, &q.bottomLeft, &q.topRight, &q.bottomRight}) {
        const Vec2 p = places.back() * Vec2{v->x, v->y};
        left = std::min(left, p.x);
        right = std::max(right, p.x);
        bottom = std::min(bottom, p.y);
        top = std::max(top, p.y);
      }
    }
    data_->box = {left, bottom, right - left, top - bottom};
  }

  const std::string& path_;
  std::string folder_;
  float scale_;
  Vec2 anchor_;
  std::vector<Vec2> anchors_;
  std::map<std::string, int> pictures_;
  RefPtr<SkeletonData> data_ = make<SkeletonData>();
};

}  // namespace

// The first of several equal names wins.
template <class List>
static int indexOf(const List& list, const std::string& name) {
  for (size_t i = 0; i < list.size(); ++i)
    if (list[i].name == name) return int(i);
  return -1;
}

int SkeletonData::findBone(const std::string& name) const { return standIn ? 0 : indexOf(bones, name); }
int SkeletonData::findAnimation(const std::string& name) const {
  return standIn ? 0 : indexOf(animations, name);
}

SkeletonData::Pose SkeletonData::poseAt(const Animation* animation, size_t bone, float time) const {
  if (!animation || animation->tracks[bone].empty()) return bones[bone].rest;
  const std::vector<Key>& keys = animation->tracks[bone];
  size_t next = 0;
  while (next < keys.size() && keys[next].time <= time) ++next;
  // Before the first key its pose holds, and after the last key that one's.
  if (next == 0) return keys[0].pose;
  const Key& from = keys[next - 1];
  if (next == keys.size()) return from.pose;
  const Key& to = keys[next];
  // The search left from.time <= time < to.time, so this doesn't divide by zero even when keys
  // share a time. From 0.2 to 0.6, a time of 0.3 gives 0.25.
  const float share = (time - from.time) / (to.time - from.time);
  const auto mix = [share](float a, float b) { return a + (b - a) * share; };
  return {{mix(from.pose.at.x, to.pose.at.x), mix(from.pose.at.y, to.pose.at.y)},
          {mix(from.pose.scale.x, to.pose.scale.x), mix(from.pose.scale.y, to.pose.scale.y)},
          mix(from.pose.rotation, to.pose.rotation),
          mix(from.pose.alpha, to.pose.alpha),
          from.pose.picture};
}

RefPtr<SkeletonData> readSkeleton(const std::string& path, const std::string& sheet, float scale) {
  const auto bytes = files().read(path);
  if (!bytes) {
    if (RefPtr<SkeletonData> data = standInSkeleton(path)) return data;
    log("%s: missing", path.c_str());
    return {};
  }
  // The sheet has to be loaded before the bones are read, as they look up their pictures among its
  // frames.
  if (files().exists(sheet)) textures().loadSheet(sheet);
  const Value file = parseJson(*bytes, path);
  // A scale of 0 or less counts as 1, since readPose divides by it.
  return file ? Reader(path, scale > 0 ? scale : 1).read(file) : RefPtr<SkeletonData>();
}

// A labelled shape that breathes for a second, whatever it is asked to play.
RefPtr<SkeletonData> standInSkeleton(const std::string& name) {
  if (!hasStandIns()) return {};
  const Image image = standInPicture(name);
  auto data = make<SkeletonData>();
  const float w = float(image.width) / 2, h = float(image.height) / 2;
  // Centred on the origin, like the corners of the picture below.
  data->box = {-w, -h, 2 * w, 2 * h};
  data->pictures.push_back(
      {make<Texture>(image),
       {{-w, h, 0, {}, 0, 0}, {-w, -h, 0, {}, 0, 1}, {w, h, 0, {}, 1, 0}, {w, -h, 0, {}, 1, 1}}});
  SkeletonData::Pose rest;
  rest.picture = 0;
  SkeletonData::Pose wide = rest;
  wide.scale = {1.15f, 1.15f};
  data->bones.push_back({"root", -1, false, rest});
  // Grows until 0.2 and is back at 0.4. It doesn't loop by itself, so it ends and tells Complete
  // unless more times are asked for.
  data->animations.push_back({"start", 0.4f, false, {{{0, rest}, {0.2f, wide}, {0.4f, rest}}}});
  // Makes the name searches answer 0, and lets addFiles put real data in its place.
  data->standIn = true;
  return data;
}

}  // namespace engine
