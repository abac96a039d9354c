#pragma once
#include "base/scene_base.h"

// The home screen.
class NormalScene : public SceneBase {
 public:
  ~NormalScene() override;
  void InitScene() override;
  void PreRelease() override;
  void ReleaseScene() override;
  void onEnter() override;
  void update(float dt) override;

 private:
  void sendRequests();
  void showLayoutErrors();
  void showServerClock(float dt);

  void (*m_pfRequests)() = nullptr;  // with which it begins, until they are sent
  float m_fClock = 0;
};

// The phone's back key: closes what is on top, at last the game.
void OnBackKey();
