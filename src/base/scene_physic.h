#pragma once
#include <optional>

#include "base/scene_base.h"
#include "engine/circle_world.h"

// A scene whose bodies are tested for contacts in each of its frames.
class ScenePhysic : public SceneBase {
 public:
  virtual bool InitWithPhysic() {
    m_oWorld.emplace();
    return init();
  }
  engine::CircleWorld* getPhysicsWorld() { return m_oWorld ? &*m_oWorld : nullptr; }
  void update(float dt) override {
    if (m_oWorld) m_oWorld->Step([this](unsigned a, unsigned b) { OnContactBegin(a, b); });
    SceneBase::update(dt);
  }

 protected:
  virtual void OnContactBegin(unsigned /*idA*/, unsigned /*idB*/) {}

 private:
  std::optional<engine::CircleWorld> m_oWorld;
};
