/*
 * Draws from two separate streams: a linear congruential one kept in g_oRandom, and a loose one
 * that is xorshift once seeded.
 */
#include "battle/barrage/random.h"

#include <cstdlib>

uint32_t g_oRandom = 1;

static uint32_t NextBits(uint32_t mask) {
  g_oRandom = g_oRandom * 1103515245u + 12345u;
  return g_oRandom >> 16 & mask;
}

uint32_t RandDraw() {
  // Three steps of the stream, in this order, give 11, 10 and 10 bits.
  const uint32_t high = NextBits(0x7FF), middle = NextBits(0x3FF), low = NextBits(0x3FF);
  return high << 20 | middle << 10 | low;
}

unsigned RandValue(unsigned n) { return n ? RandDraw() % n : 0; }

static uint32_t g_nLoose = 0;  // 0: the C library draws

// The lowest bit is forced on because 0 means the C library: seed 0 becomes 1, seed 6 becomes 7.
void StartLooseRand(uint32_t seed) { g_nLoose = seed | 1; }
void StopLooseRand() { g_nLoose = 0; }

int LooseRand() {
  if (g_nLoose == 0) return std::rand();
  g_nLoose ^= g_nLoose << 13;
  g_nLoose ^= g_nLoose >> 17;
  g_nLoose ^= g_nLoose << 5;
  return int(g_nLoose >> 1);
}
