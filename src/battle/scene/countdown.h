#pragma once
#include "engine/action.h"
#include "engine/sprite.h"

engine::RefPtr<engine::Sprite> AddSign(engine::Node* parent, const char* name, const char* picture,
                                       engine::Vec2 place);  // hidden
void AddGlow(engine::Node* sign, uint32_t effect, engine::Vec2 place);

// Makes "3", "2", "1" on the node and answers the action that shows each for a second. `grow` makes what a
// number does as it comes.
engine::RefPtr<engine::Action> CountDown(engine::Node* parent, engine::RefPtr<engine::Action> (*grow)());
