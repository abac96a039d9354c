#pragma once
#include <string>

#include "features/arena/arena_frame.h"

// The arena between servers while its season lasts: opponents, and the top list.
class CrossArenaWnd : public ArenaFrame {
 public:
  void InitWnd(void* param) override;
  void Enter(bool opened) override;
  static std::string GetServerNameByServerId(int server);
};
