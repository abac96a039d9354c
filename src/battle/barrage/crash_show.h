#pragma once

class BarrageObj;

// The death show of a unit, kinds 1 to 5; other kinds have none.
void StartCrashShow(BarrageObj* unit, int kind);
