#pragma once
#include "base/scene_base.h"

class BattlePauseWnd;
class BattleReviveWnd;
namespace engine {
class Texture;
}

// Lies over a battle that stands still, in a scene of its own: the pause, the offer of a revive, or a lesson
// of the tutorial. The connection goes on.
class BattlePauseLayer : public UIBaseLayer {
 public:
  static engine::RefPtr<engine::Scene> scene(engine::Texture* unused, bool revive, bool guide);
  static void ReturnWindows();  // those of the whole game, which a revive and a lesson borrow
  void InitLayer() override;
  void onEnter() override;
  void update(float dt) override;
  void ShowPauseDialog(bool show);
  void ShowReviveDialog(bool show);

 private:
  void ShowBattle();
  bool m_bRevive = false, m_bGuide = false;
  engine::Weak<BattlePauseWnd> m_oPause;
  engine::Weak<BattleReviveWnd> m_oRevive;
};
