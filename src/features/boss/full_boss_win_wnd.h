#pragma once
#include "battle/results/after_battle.h"

struct tagGMPKG_FULL_BOSS_ATTACK_END_ACK;

namespace normal_scene_ui {

// What an attack on the world boss has done and earned. A tap leaves the battle.
class FullBossWinWnd : public AfterBattle {
 public:
  void InitWnd(void*) override;
  void UpdateByEndAck(const tagGMPKG_FULL_BOSS_ATTACK_END_ACK& answer);
};

}  // namespace normal_scene_ui
