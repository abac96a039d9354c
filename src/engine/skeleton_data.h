#pragma once
#include <set>
#include <string>
#include <vector>

#include "engine/ref.h"
#include "engine/renderer.h"

namespace engine {

// What skeletons of one file share.
struct SkeletonData : Ref {
  struct Pose {
    Vec2 at, scale{1, 1};
    float rotation = 0, alpha = 1;
    int picture = -1;
  };
  struct Key {
    float time = 0;
    Pose pose;
  };
  struct Bone {
    std::string name;
    int parent = -1;  // one before it
    bool additive = false;
    Pose rest;
  };
  struct Animation {
    std::string name;
    float seconds = 0;
    bool loops = false;
    std::vector<std::vector<Key>> tracks;  // one for each bone; empty: at rest
  };
  struct Picture {
    RefPtr<Texture> texture;
    Quad quad;  // around the bone's origin
    Size getSize() const { return {quad.topRight.x - quad.topLeft.x, quad.topLeft.y - quad.bottomLeft.y}; }
  };

  std::vector<Bone> bones;  // in the order of drawing
  std::vector<Animation> animations;
  std::vector<Picture> pictures;
  Rect box;
  std::string name;              // for the log
  std::string armature;          // the name that it is made by, if not its file's
  std::set<std::string> missed;  // animations that were asked for and logged
  bool standIn = false;          // has every bone and every animation that is asked for

  int findBone(const std::string& name) const;  // -1: none
  int findAnimation(const std::string& name) const;
  Pose poseAt(const Animation* animation, size_t bone, float time) const;
};

// Null, with one log line, when it can't be read. Pictures are frames of the sheet or files beside the data.
RefPtr<SkeletonData> readSkeleton(const std::string& path, const std::string& sheet, float scale);
RefPtr<SkeletonData> standInSkeleton(const std::string& name);  // null with stand-ins off

}  // namespace engine
