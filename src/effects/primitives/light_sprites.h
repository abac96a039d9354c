#pragma once
#include <string>

#include "effects/primitives/sprite_effects.h"
#include "engine/action.h"

// Sprites with a shader effect or two, and lights that pulse by themselves.
namespace Eff {

class Effect : public Effect2D {
 public:
  // False when the file is missing; the sprite then looks as usual.
  bool initGLProgramState(const std::string& shaderPath) { return Effect2D::initGLProgramState(shaderPath); }
  bool initGLProgramState(const char* fragment);
  bool initGLProgramState(const char* vertex, const char* fragment);
};

class EffectBlur : public Effect {
 public:
  // The radius in pixels of the picture, and samples within it, 32 at most. 1 sample: no blur.
  EffectBlur(float radius, float samples);
  void setTarget(EffectSprite2D* sprite) override;
  void setBlurRadius(float radius) { radius_ = radius; }  // both: from the next setTarget on
  void setBlurSampleNum(float samples) { samples_ = samples; }

 private:
  float radius_, samples_;
};

class EffectSprite : public EffectSprite2D {
 public:
  static engine::RefPtr<EffectSprite> create(const std::string& file);  // null without the picture
  void update(float) override {}
};

// Tells its own shader how bright it is: it needs one that has u_opacity, from setEffect or setMaterial.
class OpacitySprite : public EffectSprite {
 public:
  void setOpacityValue(float value) { value_ = value; }
  float getOpacityValue() const { return value_; }
  void draw(engine::Renderer& renderer) override;

 private:
  float value_ = 1;
};

class ShaderOpacity : public engine::Timed {
 public:
  static engine::RefPtr<ShaderOpacity> create(float duration, float from, float to);
  ShaderOpacity(float duration, float from, float to) : Timed(duration), from_(from), delta_(to - from) {}
  engine::RefPtr<ShaderOpacity> copy() const { return create(getDuration(), from_, from_ + delta_); }
  engine::RefPtr<ShaderOpacity> reverse() const { return create(getDuration(), from_ + delta_, from_); }
  void update(float progress) override;

 private:
  float from_, delta_;
};

class BreathLightSprite : public OpacitySprite {
 public:
  // Both null without a picture. The second rests a random while between breaths, drawn from the battle's
  // generator.
  static engine::RefPtr<BreathLightSprite> create(const std::string& file);
  static engine::RefPtr<BreathLightSprite> create(engine::RefPtr<engine::Texture> texture);
  bool initBreathLightSprite(const std::string& file);
  bool initBreathLightSprite(engine::RefPtr<engine::Texture> texture);
};

// A beam that shoots down, flashes and is gone, over and over.
class AimLightingSprite : public OpacitySprite {
 public:
  static engine::RefPtr<AimLightingSprite> create(const std::string& file);  // null without the picture
  bool initAimLightingSprite(const std::string& file);
};

}  // namespace Eff
