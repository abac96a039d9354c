#pragma once
#include <cstdint>

// One stream for the whole game. The number and the order of its draws decide a battle: never add or drop
// one.
extern uint32_t g_oRandom;

uint32_t RandDraw();             // 31 bits
unsigned RandValue(unsigned n);  // 0 to n - 1; no draw for n = 0
inline float RandUnit() { return float(RandValue(1000)) / 1000; }

// The C library's place, for what only looks: coins, random routes, frenzy. Tests may seed it.
int LooseRand();
inline float LooseShare() { return float(LooseRand() / 2147483647.0); }  // 0 to 1
