#pragma once
#include "base/scene_base.h"

// The field that the battle is played on, and the player's hand over it.
class BattleSceneGameLayer : public GameBaseLayer {
 public:
  ~BattleSceneGameLayer() override;
  void InitLayer() override { setUpdating(true); }
  void StartBattle(SceneBase* scene);
  void GoHome() { m_bGoHome = true; }  // in the next frame that is played: windows over the battle go first
  void update(float dt) override;

 private:
  void _registerTouchHandler();
  uint32_t m_nTouches = 0;
  bool m_bGoHome = false;
};
