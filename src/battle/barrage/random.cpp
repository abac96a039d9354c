#include "battle/barrage/random.h"

#include <cstdlib>

uint32_t g_oRandom = 1;

static uint32_t NextBits(uint32_t mask) {
  g_oRandom = g_oRandom * 1103515245u + 12345u;
  return g_oRandom >> 16 & mask;
}

uint32_t RandDraw() {
  const uint32_t high = NextBits(0x7FF), middle = NextBits(0x3FF), low = NextBits(0x3FF);
  return high << 20 | middle << 10 | low;
}

unsigned RandValue(unsigned n) { return n ? RandDraw() % n : 0; }

int LooseRand() { return std::rand(); }
