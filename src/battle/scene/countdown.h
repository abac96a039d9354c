#pragma once
#include <string>

#include "engine/action.h"

// A sign in the middle of the screen, small and hidden, with an effect around it.
engine::RefPtr<engine::Node> AddCountdownSign(engine::Node* parent, const std::string& name,
                                              const std::string& picture, unsigned effect = 0,
                                              engine::Vec2 effectPlace = {});

// Makes "3", "2", "1" on the node and answers the action that shows each for a second. `grow` makes what a
// number does as it comes.
engine::RefPtr<engine::Action> CountDown(engine::Node* parent, engine::RefPtr<engine::Action> (*grow)());
