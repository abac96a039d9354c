#pragma once
#include <string>
#include <vector>

#include "effects/primitives/swing.h"
#include "engine/sprite.h"

class EffectSprite2D;

// One more pass over a sprite's picture with a shader of its own.
class Effect2D : public engine::Ref {
 public:
  virtual void setTarget(EffectSprite2D*) {}
  virtual bool init() { return true; }
  virtual void update(float /*dt*/) {}
  virtual void UpdateActionParamList();
  virtual void setUniformFloat(const std::string& name, float value);
  virtual void setUniformVec3(const std::string& name, engine::Vec3 value);
  bool initGLProgramState(const std::string& shader);
  engine::Material* getMaterial() const { return program_; }

 protected:
  engine::RefPtr<engine::Material> program_;
  Swing swing_;
  bool playing_ = false;
};

class EffectOutline : public Effect2D {
 public:
  bool init() override;
};

class EffectAimLighting : public Effect2D {
 public:
  bool init() override;
  using Effect2D::UpdateActionParamList;
  void UpdateActionParamList(float duration, float a, float b);
  void update(float dt) override;
};

class EffectMovingY : public Effect2D {
 public:
  bool init() override;
};

template <class T>
engine::RefPtr<T> createEffect() {
  auto effect = engine::make<T>();
  return effect->init() ? effect : engine::RefPtr<T>();
}

// Effects of an order below 0 are drawn under the sprite, the others over it. Its owner switches its update
// on.
class EffectSprite2D : public engine::Sprite {
 public:
  static engine::RefPtr<EffectSprite2D> create(const std::string& file);  // null without the picture
  void addEffect(Effect2D* effect, int64_t order);
  void setEffect(Effect2D* effect);  // in place of the sprite's own look
  void update(float dt) override;
  void draw(engine::Renderer& renderer) override;

 private:
  struct Entry {
    int64_t order;
    engine::RefPtr<Effect2D> effect;
  };
  std::vector<Entry> effects_;
  engine::RefPtr<Effect2D> main_;
};
