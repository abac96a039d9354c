#pragma once
#include <utility>

#include "battle/barrage/random.h"

// Who is hurt shows red for three frames, and then not again for a few more.
class RedFlash {
 public:
  // Once a frame. `hurt` stays set until the flash for it begins. The model may be null.
  void Step(bool& hurt, auto* model) {
    if (m_nLock > 0) {
      --m_nLock;
      if (m_nRedFrames-- == 1 && model) model->UNRED();
    } else if (std::exchange(hurt, false)) {
      m_nRedFrames = 3;
      m_nLock = 8 + LooseRand() % 5;
      if (model) model->RED();
    }
  }

 private:
  int m_nRedFrames = 0, m_nLock = 0;
};
