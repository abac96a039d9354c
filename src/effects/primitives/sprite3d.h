/*
 * Describes 3D models with named clips, and a sprite that plays those clips and can draw shader
 * passes around the model. A manager maps a name to a model file and that file to its data; the
 * sprite keeps a plain pointer to such data. Effects hang on the sprite in two ways: outlines sit
 * in a list, each with an order, and a single main effect takes the place of the body.
 */
#pragma once
#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "effects/primitives/own_drawing.h"
#include "engine/model.h"

namespace tinyxml2 {
class XMLElement;
}

// Frames of a model file's time.
struct Spriter3DAnimationData {
  std::string name;
  float from = 0, duration = 0, speed = 1, fps = 30;
};
struct Spriter3DData {
  std::string name, texture, model;
  // A std::map sorts by key, so an index follows the names and not the order of the list: "run"
  // added before "attack" still has index 1, and a new clip shifts the index of those sorted
  // behind it.
  std::map<std::string, Spriter3DAnimationData> animations;  // their index is their place in here
};

// The models that are known, each from a list of its animations.
class Spriter3DDataManager {
 public:
  static Spriter3DDataManager* GetInstance();
  void AsyLoadAllMessage(const std::string& model, const std::string& texture, const std::string& list);
  void LoadAnimationMessage(const std::string& list, Spriter3DData* data);
  void GetAnimationByXML(const tinyxml2::XMLElement* arm, Spriter3DData* data);
  Spriter3DData* GetDataByName(const std::string& name);  // null, with a log line, when unknown
  std::vector<std::string> GetAllAnimationsNameBySpriterName(const std::string& name);
  std::vector<std::string> GetAllanimationsNameByRespath(const std::string& path);

 private:
  // A std::map never moves its entries, so a pointer to one stays good while others are added;
  // erasing an entry would leave its holders with a dangling pointer.
  std::map<std::string, Spriter3DData> byFile_;
  std::map<std::string, std::string> fileByName_;
  std::set<std::string> missing_;  // logged once
};

engine::TimedPtr CreateAnimation(const std::string& model, float start, float seconds, float speed);

enum class EffS3DMovementType { Start, End };

class EffectSprite3D;

// A pass of its own around the model.
class Effect3D : public engine::Ref {
 public:
  virtual void draw(engine::Renderer& renderer, const engine::Affine& transform) = 0;
  virtual void setTarget(EffectSprite3D* target) = 0;
};

// The model's far side, grown by a shader. Nothing shows when the shader's files are missing.
class Effect3DOutline : public Effect3D {
 public:
  static engine::RefPtr<Effect3DOutline> create();
  static engine::RefPtr<engine::Program> getOrCreateProgram(bool skinned);
  void setOutlineColor(engine::Vec3 color) { color_ = color; }
  void setOutlineWidth(float width) { width_ = width; }  // a share of the model's size
  void setTarget(EffectSprite3D* target) override;
  void draw(engine::Renderer& renderer, const engine::Affine& transform) override;

 private:
  static constexpr const char* _vertShaderFile = "3dtest/OutLine.vert";
  static constexpr const char* _fragShaderFile = "3dtest/OutLine.frag";
  static constexpr const char* _vertSkinnedShaderFile = "3dtest/SkinnedOutline.vert";
  // Both variants share one fragment shader, so a change to that file shows on skinned and
  // unskinned models alike.
  static constexpr const char* _fragSkinnedShaderFile = _fragShaderFile;
  void paint(const EffectSprite3D& target, const Eff::Matrix& matrix);
  void drawElements(const EffectSprite3D& target, unsigned program);
  engine::Vec3 color_{1, 1, 1};
  float width_ = 1;
  // Weak, because the sprite's list holds the effect by a counted reference; a counted one back
  // would form a cycle that keeps both alive.
  engine::Weak<EffectSprite3D> target_;
  engine::RefPtr<engine::Material> material_;
  Eff::GLBuffer corners_, faces_{Eff::GLBuffer::Indices};
  bool warned_ = false;
};

class EffectSprite3D : public engine::Model {
 public:
  static engine::RefPtr<EffectSprite3D> createWithSprite3dName(const std::string& name);  // null when unknown
  static engine::RefPtr<EffectSprite3D> create(const std::string& model);
  static engine::RefPtr<EffectSprite3D> createFromObjFileAndTexture(const std::string& model,
                                                                    const std::string& texture);
  bool initWithSpriterName(const std::string& name);
  engine::TimedPtr getAnimate3DByName(const std::string& name);
  engine::RefPtr<engine::Action> getActionWithAnimate3DByName(const std::string& name);
  // Below 0: for ever; 0: once.
  void playAnimateByType(engine::Action* action, int repeat);
  void PlayAnimationWithName(const std::string& name, int repeat);
  // The index is unsigned: a negative number passed here turns into a huge one, unlike in the
  // vector of int below.
  void PlayAnimationWithIndex(size_t index, int repeat);
  void PlayAnimationWithIndexsVector(const std::vector<int>& indices, int repeat);
  void PlayAnimationsWithVector(const std::vector<std::string>& names, int repeat);
  void OnListenToAnimation(std::function<void(const std::string&, EffS3DMovementType)> callback);
  // Takes outlines only; another kind of Effect3D has to go through setEffect3D.
  void addEffect(Effect3DOutline* effect, int64_t order);
  bool hasEffects() const { return !effects_.empty(); }
  void setEffect3D(Effect3D* effect);  // in place of the body; its target is the caller's to set
  void draw(engine::Renderer& renderer) override;

  bool m_bListenAnimation = false;

 private:
  struct Entry {
    int64_t order;
    engine::RefPtr<Effect3DOutline> effect;
  };
  EffectSprite3D();
  std::vector<Entry> effects_;
  engine::RefPtr<Effect3D> main_;
  std::map<std::string, engine::TimedPtr> actions_;
  // Not owned and not counted, so the data has to outlive the sprite.
  Spriter3DData* data_ = nullptr;
  std::function<void(const std::string&, EffS3DMovementType)> callback_;
};
