#pragma once
#include <string>
#include <vector>

#include "effects/primitives/swing.h"
#include "engine/sprite.h"
#include "tables/effect_tables.h"

struct EffectParamRange {
  bool enabled = false;
  float from = 0, to = 0, delta = 0;
};
struct ActionEffectParam {
  float duration = 0;
  engine::Vec2 anchor;
  std::string texture;                   // a new picture when it names a png
  std::vector<EffectParamRange> ranges;  // opacity, lighting, scale x and y, rotation, move x and y
};

// A sprite that plays steps from a configuration row. Its owner switches its update on.
class ActionEffect : public engine::Sprite {
 public:
  static engine::RefPtr<ActionEffect> create(const std::string& file);  // null without the picture
  virtual bool init();
  bool initGLProgramState(const std::string& shader);
  bool UpdateActionParamList(CTblEffConf::CItem* row);  // false when it has no step
  void updateAnchorPoint(engine::Vec2 anchor);          // stays where it is on the screen
  void updateAnchorPoint(float x, float y) { updateAnchorPoint({x, y}); }
  virtual void setUniformFloat(const std::string& name, float value);
  void setLoop(bool loop) { loop_ = loop; }
  bool isFinished() const { return finished_; }
  void update(float dt) override;

  float m_fActionSpeed = 0;  // kept, not used

 private:
  void apply(size_t channel, float value);
  void change(const ActionEffectParam& step);
  std::vector<ActionEffectParam> steps_;
  engine::RefPtr<engine::Material> program_;  // the sprite's own while it plays
  float elapsed_ = 0;
  size_t step_ = 0;
  bool playing_ = false, loop_ = true, finished_ = false;
};

// Particles that are action sprites. They draw from the battle's generator.
class FakeParticleSystem : public engine::Node {
 public:
  static engine::RefPtr<FakeParticleSystem> create(const std::string& file);
  bool UpdateActionEffectFile(const std::string& file);
  virtual void setBlendFunc(engine::Blend blend);  // for particles to come
  void setUniformFloat(const std::string& name, float value);
  void UpdateActionSpeed(float speed);
  bool UpdateActionParamList(CTblEffConf::CItem* row);
  bool UpdateFakeParticleParamList(CTblEffConf::CItem* row);  // null: the defaults
  void update(float dt) override;

 private:
  struct Parameters {
    float width = 200, height = 200, spawnRate = 20;
    int32_t mostAlive = 1;
    float leastScale = 1, mostScale = 1;
    engine::Vec2 anchor{0.5f, 0.5f};
    bool facing = false;
    int32_t leastRotation = 0, mostRotation = 0, leastAngle = 0, mostAngle = 0, spread = 0;
    float speed = 50, launchRate = 1;
    int32_t mostFlying = 0;
    bool loops = false;
  };
  struct Particle {
    engine::RefPtr<engine::Node> holder;
    engine::RefPtr<ActionEffect> sprite;
    float angle = 0;  // radians, once it flies
  };
  engine::RefPtr<ActionEffect> makeSprite() const;
  void spawn();
  void launch();
  Parameters set_;
  std::vector<Particle> waiting_, flying_;
  std::string file_;
  CTblEffConf::CItem* row_ = nullptr;
  float lighting_ = 0, speed_ = 0, spawnTimer_ = 0, launchTimer_ = 0;
  bool started_ = false, ownBlend_ = false;
  engine::Blend blend_ = engine::normalBlend;
};

// A beam of any length: its picture over and over, upwards.
class LaserEffect : public engine::Sprite {
 public:
  static engine::RefPtr<LaserEffect> create(const std::string& file);  // null without the picture
  virtual bool init();
  bool initGLProgramState(const std::string& shader);
  void UpdateActionParamList(float duration, float a, float b);
  void SetLength(float length);
  virtual void setUniformFloat(const std::string& name, float value);
  virtual void setUniformVec3(const std::string& name, engine::Vec3 value);
  void update(float dt) override;
  void draw(engine::Renderer& renderer) override;
  void DebugDraw(engine::Renderer& renderer) const;  // its end and its tiles; call it after draw

 private:
  std::vector<engine::Quad> tiles_;
  engine::RefPtr<engine::Material> program_;
  Swing swing_;
  float length_ = 0, end_ = 1136;
  bool playing_ = false;
};
