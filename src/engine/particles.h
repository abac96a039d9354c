#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/node.h"
#include "engine/renderer.h"

namespace engine {

// A particle system described by a property list, see docs/drawing.md. It starts by itself.
class Particles : public Node {
 public:
  static RefPtr<Particles> load(const std::string& plistPath);         // null when it can't be read
  static RefPtr<Particles> smoke(int count, float size, float speed);  // endless, upwards, without a file
  static void purge();                                                 // reads the files anew when next asked
  ~Particles() override;

  void start();  // from the beginning
  void stop();   // no new particles; the living ones play out
  bool isEmitting() const { return emitting_; }
  size_t getAlive() const;
  float getDuration() const;  // below 0: endless
  void setDuration(float seconds);
  float getLife() const;
  void setBlend(Blend blend);
  void setStart(Color color, float size);  // of particles to come
  void setSpeed(float speed);
  void setFollowing(bool withNode);  // particles move with the node instead of staying where they were born
  // Called once for each start, when the system has stopped and the last particle is gone. Set on a system
  // that ran dry before, it is called in the next frame.
  void onFinish(std::function<void(Particles*)> done) {
    finish_ = std::move(done);
    told_ = false;
  }
  void setAutoRemove(bool on) {
    autoRemove_ = on;
  }  // after the callback; a dry system goes in the next frame
  void update(float dt) override;
  void draw(Renderer& renderer) override;

  // Multiplies the greatest number of living particles of every system.
  static void setGlobalRate(float rate);
  static float getGlobalRate();

 private:
  struct Emitter;
  struct Particle;
  static Emitter read(const std::string& path);
  static Emitter standIn(const std::string& path);
  static std::map<std::string, Emitter>& known();
  explicit Particles(const Emitter& emitter);
  void emit(float dt);
  void spawn();
  void move(Particle& particle, float dt) const;
  void finish();

  std::unique_ptr<Emitter> emitter_;
  std::vector<Particle> particles_;
  std::vector<Quad> quads_;
  float elapsed_ = 0, owed_ = 0;  // seconds; the second since the last birth
  bool emitting_ = true, autoRemove_ = false, told_ = false;
  std::function<void(Particles*)> finish_;
};

}  // namespace engine
