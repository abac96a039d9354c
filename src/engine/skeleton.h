#pragma once
#include <string>
#include <vector>

#include "engine/node.h"
#include "engine/playable.h"
#include "engine/renderer.h"
#include "engine/skeleton_data.h"

namespace engine {

// A bone's own place, turn and scale come on top of the animation, so that actions can run on it. A node
// shown on it goes with it, in the place of its picture.
class Bone : public Node {
 public:
  void show(Node* display);  // null: its own picture again
  Node* getDisplay() const { return display_; }
  void visit(Renderer& renderer, const Affine& parent, Color tint) override;

 private:
  friend class Skeleton;
  RefPtr<Node> display_;
  bool turn_ = false;  // drawn in its place among the pictures, not with the other children
};

// Pictures on bones that move, see docs/effects.md. Its position places its origin, whatever the anchor.
// Without data it shows nothing.
class Skeleton : public Node, public Playable {
 public:
  explicit Skeleton(RefPtr<SkeletonData> data = {});
  // From a skeleton file and its sheet. Files are read once; the first one to ask for a file sets the scale.
  static RefPtr<SkeletonData> load(const std::string& path, const std::string& sheet, float scale = 1);
  static void purge();  // reads the files anew when next asked; living skeletons keep theirs
  ~Skeleton() override;

  bool isLoaded() const { return data_ != nullptr; }
  void play(const std::string& name, int times = -1) override;
  void play(size_t index, int times = -1);  // one beyond the last ends what is played
  void stop() { playing_ = false; }
  bool isPlaying() const { return playing_; }
  const std::string& getAnimation() const { return name_; }  // played now or last
  void onMovement(Listener listener) override { listener_ = std::move(listener); }
  bool hasAnimation(const std::string& name) const override;
  std::vector<std::string> getAnimations() const;
  bool isLooping(const std::string& name) const;  // by its own setting
  void setSpeed(float speed) { speed_ = speed; }
  void setBlend(Blend blend) {
    blend_ = blend;
    ownBlend_ = true;
  }
  void advance(float dt);

  Bone* getBone(const std::string& name);  // null when there is none
  std::vector<Bone*> getBones();
  bool hasBone(const std::string& name) const;
  // In the skeleton's coordinates: where it is now, or as it stands without an animation.
  bool getBonePosition(const std::string& name, Vec2& position);
  bool getRestPosition(const std::string& name, Vec2& position) const;
  float getPoseRotation(const std::string& name) const;  // of a bone just now, without what its Bone adds

  Rect getBox() const;  // around the pictures without an animation
  Size getContentSize() const override;
  void setAnchor(Vec2) override {}
  void update(float dt) override;
  void draw(Renderer& renderer) override;

 private:
  void begin(int animation, std::string name, int times);
  void tell(MovementEvent event);
  Bone* boneAt(size_t index);
  void place();
  void drawBone(Renderer& renderer, size_t index);
  void flush(Renderer& renderer);

  struct Placed {
    Affine place;
    float alpha = 1;
    int picture = -1;
  };
  RefPtr<SkeletonData> data_;
  std::string name_;
  int animation_ = -1, times_ = 0;
  float time_ = 0, speed_ = 1;
  uint32_t run_ = 0;  // another one with each play
  bool playing_ = false, started_ = false, placed_ = false, ownBlend_ = false;
  Blend blend_ = normalBlend;
  Listener listener_;
  std::vector<Placed> bones_;
  std::vector<RefPtr<Bone>> handles_;  // only of bones that somebody asked for
  std::vector<Quad> quads_;            // waiting to be drawn together
  Texture* texture_ = nullptr;
  Blend waitingBlend_ = normalBlend;
};

// A skeleton made by name from files that were added before.
class Armature : public Skeleton {
 public:
  using Skeleton::Skeleton;
  // A missing picture or sheet is passed over. The armature is called as its data file, without folder,
  // "_ske" and ending, and also as that file says.
  static bool addFiles(const std::string& picture, const std::string& sheet, const std::string& data);
  static bool isKnown(const std::string& name);
  static RefPtr<Armature> create(const std::string& name);  // null, with one log line, when it isn't known
  static void removeFiles();
  // Those that were wanted before anybody had asked for their files: a fault that stand-ins and samples hide.
  static std::vector<std::string> getNeverAdded();
};

// The same files in the second runtime, which lends its displays out again.
class Display : public Skeleton {
 public:
  using Skeleton::Skeleton;
  // Reused: the one display of that name, taken from whoever showed it last.
  static RefPtr<Display> create(const std::string& name, bool reused);
  static void disposeAll();  // empties the pool
  // Quiet, stopped and without a parent; as new, whatever its last owner did to it.
  void recycle();
};

}  // namespace engine
