#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/geometry.h"
#include "engine/ref.h"

namespace engine {

class Action;
class Material;
class Renderer;

// A thing in a scene. Angles are degrees, clockwise; y points up; the anchor is a share of the content size
// and is the point that the position places. A parent owns its children.
class Node : public Ref {
 public:
  static constexpr int noTag = -1;
  static constexpr int forever = -1;

  Node();
  ~Node() override;

  // --- Tree ---
  // A child of another node moves over with its timers and actions.
  virtual void add(Node* child, int z = 0);
  void add(Node* child, int z, int tag);
  void add(Node* child, int z, std::string name);
  // Ends the timers and actions below it, too. The node lives to the frame's end at least.
  void remove();
  virtual void removeChild(Node* child);
  virtual void removeAllChildren();
  Node* getParent() const { return parent_; }
  const std::vector<RefPtr<Node>>& getChildren() const;  // by z, then as they came
  Node* find(std::string_view name) const { return look(name, typeid(Node), true); }  // below it, depth first
  Node* findByTag(int tag) const;
  Node* child(std::string_view name) const {
    return look(name, typeid(Node), false);
  }  // direct children only
  Node* childByTag(int tag) const;
  template <class T>
  T* find(std::string_view name) const {
    return dynamic_cast<T*>(look(name, typeid(T), true));
  }
  template <class T>
  T* child(std::string_view name) const {
    return dynamic_cast<T*>(look(name, typeid(T), false));
  }

  const std::string& getName() const { return name_; }
  void setName(std::string name) { name_ = std::move(name); }
  int getTag() const { return tag_; }
  void setTag(int tag) { tag_ = tag; }
  Ref* getUserObject() const { return userObject_; }
  void setUserObject(Ref* object) { userObject_ = object; }

  int getLocalZ() const { return localZ_; }
  void setLocalZ(int z);
  float getGlobalZ() const { return globalZ_; }  // other than 0: drawn and touched by this order alone
  void setGlobalZ(float z) { globalZ_ = z; }

  // --- Place and look ---
  virtual Vec2 getPosition() const { return position_; }
  virtual void setPosition(Vec2 position);
  void setPosition(float x, float y) { setPosition(Vec2{x, y}); }
  void setPositionX(float x) { setPosition(Vec2{x, getPosition().y}); }
  void setPositionY(float y) { setPosition(Vec2{getPosition().x, y}); }
  Vec2 getAnchor() const { return anchor_; }
  virtual void setAnchor(Vec2 anchor);
  void setAnchor(float x, float y) { setAnchor(Vec2{x, y}); }
  virtual Size getContentSize() const { return size_; }
  virtual void setContentSize(Size size);
  Vec2 getCenter() const;       // of the content, in the node's own coordinates
  Rect getBoundingBox() const;  // in the parent's coordinates
  float getScaleX() const { return scale_.x; }
  float getScaleY() const { return scale_.y; }
  float getScale() const { return scale_.x; }
  void setScaleX(float scale) { setScale(scale, scale_.y); }
  void setScaleY(float scale) { setScale(scale_.x, scale); }
  void setScale(float scale) { setScale(scale, scale); }
  virtual void setScale(float x, float y);
  Vec2 getSkew() const { return skew_; }
  void setSkew(Vec2 degrees);
  // Turns the y axis by x and the x axis by y degrees more: equal ones are a rotation, 180 alone mirrors.
  void setRotationSkew(Vec2 degrees);
  float getRotation() const { return rotation_.z; }
  virtual void setRotation(float degrees);
  Vec3 getRotation3D() const { return rotation_; }
  void setRotation3D(Vec3 degrees);  // about x and y: seen from the front, without perspective

  bool isVisible() const { return visible_; }
  virtual void setVisible(bool visible) { visible_ = visible; }
  uint8_t getOpacity() const { return color_.a; }
  virtual void setOpacity(uint8_t opacity) { color_.a = opacity; }
  Color getColor() const { return color_; }
  virtual void setColor(Color color);  // keeps the opacity
  void setCascade(bool opacity, bool color) {
    cascadeOpacity_ = opacity;
    cascadeColor_ = color;
  }
  Color getDisplayedColor() const;  // with the parents' share

  Affine toParent() const;  // from the node's coordinates to its parent's
  Affine toWorld() const;
  Vec2 worldPoint(Vec2 own) const { return toWorld() * own; }
  Vec2 nodePoint(Vec2 world) const { return toWorld().inverse() * world; }

  // --- Time: all of it rests while the node is not on the running scene or is paused ---
  void setUpdating(bool on);  // calls update(dt) every frame
  // Calls every so many seconds (0: every frame), first after `delay` (below 0: after one interval). A second
  // one under the same key takes the first one's place.
  void every(float seconds, std::function<void(float)> call, std::string key = {}, int times = forever,
             float delay = -1);
  void after(float seconds, std::function<void()> call, std::string key = {});
  bool isScheduled(std::string_view key) const;
  void cancel(std::string_view key);
  void cancelAll();  // every timer, and the per-frame step
  Action* run(Action* action, int tag = noTag);
  Action* getAction(int tag) const;
  void stop(Action* action);
  void stopByTag(int tag);
  void stopAllActions();
  size_t runningActions() const;
  void pause() { paused_ = true; }  // timers and actions of this node alone
  void resume() { paused_ = false; }
  bool isRunning() const { return running_; }

  // --- Hooks ---
  virtual void onEnter() {}  // has come onto the running scene
  virtual void onExit() {}
  virtual void update(float /*dt*/) {}
  virtual void draw(Renderer&) {}
  // Draws the node with its children. Override to draw them differently, as clipping does.
  virtual void visit(Renderer& renderer, const Affine& parent, Color tint);

  // Shader and uniforms in place of the standard ones; null gives those back.
  Material* getMaterial() const;
  virtual void setMaterial(Material* material);

 protected:
  const Affine& drawnTransform() const { return world_; }  // valid within draw
  Color drawnColor() const { return drawn_; }
  void sortChildren() const;
  // What the anchor is a share of; some nodes tell the size of what they hold as their own.
  virtual Size getAnchoredSize() const { return getContentSize(); }
  // The node whose children count as this one's: a scroll view's are in its content.
  virtual const Node* getHolder() const { return this; }
  // Asked for a name that nobody has, with the kind that the caller expects: stand-ins grow here.
  virtual Node* findMissing(std::string_view /*name*/, const std::type_info& /*kind*/) const {
    return nullptr;
  }

 private:
  friend class Director;
  Node* look(std::string_view name, const std::type_info& kind, bool deep) const;
  struct Activity;  // timers and actions: most nodes have none
  Activity& activity();
  void wake();
  void enter();
  void exit();
  void quiet();  // ends timers and actions, here and below
  bool isIdle() const;
  void advance(float dt);
  void fireTimers(float dt);
  void stepActions(float dt);
  void detach(Node* child);

  Node* parent_ = nullptr;
  mutable std::vector<RefPtr<Node>> children_;
  std::string name_;
  int tag_ = noTag;
  int localZ_ = 0;
  float globalZ_ = 0;
  Vec2 position_, anchor_, scale_{1, 1}, skew_, rotationSkew_;
  Size size_;
  Vec3 rotation_;
  Color color_, drawn_;
  mutable Affine turned_;  // without the translation
  Affine world_;
  mutable bool turnedStale_ = false, unsorted_ = false;
  bool visible_ = true, cascadeOpacity_ = true, cascadeColor_ = true;
  bool running_ = false, paused_ = false, updating_ = false;
  int awakeIndex_ = -1;  // in the director's list
  RefPtr<Ref> userObject_;
  RefPtr<Material> material_;
  std::unique_ptr<Activity> activity_;
};

}  // namespace engine
