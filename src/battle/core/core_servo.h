#pragma once
#include <memory>

class BattleGuider;
class CoreObject;

// What happens around kills: drops, streaks, the boss room.
class BattleCoreServo {
 public:
  BattleCoreServo();
  ~BattleCoreServo();
  void update();
  void Kill(CoreObject* entity);
  void SetInBossRoom(bool in, bool flag, float musicDelay);
  bool IsInBossRoom() const { return m_bInBossRoom; }
  BattleGuider& GetGuider() const { return *m_poGuider; }

  bool m_bFinalSkill = false;  // the plane has one: energy and spirits may drop

 private:
  bool m_bInBossRoom = false;
  std::unique_ptr<BattleGuider> m_poGuider;
};

void BattleAudioResourcePreload();
void BattleAudioResourceUnload();
