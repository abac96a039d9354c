#pragma once
#include "base/scene_base.h"
#include "base/ui.h"

// The tutor's box with a text of the game, taking no touches.
Ui GetGuideJsonWidget(engine::Node* parent, uint32_t text, engine::Vec2 place);

// The lesson that is due, over the battle that stands still.
class BattleGuideLayer : public UIBaseLayer {
 public:
  void InitLayer() override;

 private:
  void ShowGuideTools();
  void ShowGuideHit();
  void ShowGuideSkill();
  void BringSkillButton();
  void SkillClick();
  void AwaitTap(std::function<void()> then);
  void CloseGuide();

  bool m_bClosed = false;
};
