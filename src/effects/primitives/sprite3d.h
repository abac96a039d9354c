#pragma once
#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/model.h"

// Frames of a model file's time.
struct Spriter3DAnimationData {
  std::string name;
  float from = 0, duration = 0, speed = 1, fps = 30;
};
struct Spriter3DData {
  std::string name, texture, model;
  std::map<std::string, Spriter3DAnimationData> animations;  // their index is their place in here
};

// The models that are known, each from a list of its animations.
class Spriter3DDataManager {
 public:
  static Spriter3DDataManager* GetInstance();
  void AsyLoadAllMessage(const std::string& model, const std::string& texture, const std::string& list);
  void LoadAnimationMessage(const std::string& list, Spriter3DData* data);
  Spriter3DData* GetDataByName(const std::string& name);  // null, with a log line, when unknown
  std::vector<std::string> GetAllAnimationsNameBySpriterName(const std::string& name);
  std::vector<std::string> GetAllanimationsNameByRespath(const std::string& path);

 private:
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
  virtual void draw(engine::Renderer& renderer) = 0;
  virtual void setTarget(EffectSprite3D* target) = 0;
};

class Effect3DOutline : public Effect3D {
 public:
  static engine::RefPtr<Effect3DOutline> create();
  void setOutlineColor(engine::Vec3 color) { color_ = color; }
  void setOutlineWidth(float width) { width_ = width; }  // a share of the model's size
  void setTarget(EffectSprite3D* target) override { target_ = target; }
  void draw(engine::Renderer& renderer) override;

 private:
  engine::Vec3 color_{1, 1, 1};
  float width_ = 1;
  EffectSprite3D* target_ = nullptr;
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
  void PlayAnimationWithIndex(size_t index, int repeat);
  void PlayAnimationWithIndexsVector(const std::vector<int>& indices, int repeat);
  void PlayAnimationsWithVector(const std::vector<std::string>& names, int repeat);
  void OnListenToAnimation(std::function<void(const std::string&, EffS3DMovementType)> callback);
  void addEffect(Effect3DOutline* effect, int64_t order);
  void setEffect3D(Effect3D* effect);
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
  Spriter3DData* data_ = nullptr;
  std::function<void(const std::string&, EffS3DMovementType)> callback_;
};
