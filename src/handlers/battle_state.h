#pragma once
#include "battle/core_manager.h"

// A battle of the player's own. The planes that windows show in flight are none.
inline bool IsFighting() {
  const CoreManager& manager = *CoreManager::GetInstance();
  return manager.IsRunning() && manager.IsReal();
}
