#pragma once
#include "engine/geometry.h"

struct BattleMapContext;

void ShowBossWarning(BattleMapContext& context);           // 3.5 seconds, in the place of a hint
void ShowStageEffect(unsigned effId, engine::Vec2 place);  // over the battle; goes by itself
