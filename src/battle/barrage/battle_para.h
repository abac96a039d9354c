/*
 * Defines a plain pair of unsigned shorts, zero by default.
 */
#pragma once

struct tagSTblBattlePara {
  unsigned short first = 0, second = 0;
};
