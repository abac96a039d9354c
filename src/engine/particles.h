#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/node.h"
#include "engine/renderer.h"

namespace engine {

// A particle system described by a property list.
class Particles : public Node {
 public:
  static RefPtr<Particles> load(const std::string& plistPath);  // null when it can't be read
  ~Particles() override;

  void start();  // from the beginning
  void stop();   // no new particles; the living ones play out
  bool isEmitting() const { return emitting_; }
  size_t getAlive() const;
  float getDuration() const;  // below 0: endless
  void setDuration(float seconds);
  float getLife() const;
  void setBlend(Blend blend);
  void setFollowing(bool withNode);  // particles move with the node instead of staying where they were born
  // Called once, when the system has stopped and the last particle is gone. A system that ran dry counts too.
  void onFinish(std::function<void(Particles*)> done) { finish_ = std::move(done); }
  void setAutoRemove(bool on) { autoRemove_ = on; }
  void update(float dt) override;
  void draw(Renderer& renderer) override;

  // Multiplies the greatest number of living particles of every system.
  static void setGlobalRate(float rate);
  static float getGlobalRate();

 private:
  struct Emitter;
  struct Swarm;
  Particles();
  std::unique_ptr<Emitter> emitter_;
  std::unique_ptr<Swarm> swarm_;
  bool emitting_ = false, autoRemove_ = false;
  std::function<void(Particles*)> finish_;
};

}  // namespace engine
