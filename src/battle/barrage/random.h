#pragma once
#include <cstdint>
#include <cstdlib>

// One stream for the whole game. The number and the order of its draws decide a battle: never add or drop
// one.
extern uint32_t g_oRandom;

uint32_t RandDraw();             // 31 bits
unsigned RandValue(unsigned n);  // 0 to n - 1; no draw for n = 0
inline float RandUnit() { return float(RandValue(1000)) / 1000; }

// For what the main stream must not be shifted by: when things drop, random routes, frenzy. A battle gives it
// a stream of its own, so that it replays whatever is drawn meanwhile; else it is the C library's.
int LooseRand();
void StartLooseRand(uint32_t seed);
void StopLooseRand();

inline float LooseShare() { return float(std::rand() / 2147483647.0); }  // 0 to 1, for looks only
