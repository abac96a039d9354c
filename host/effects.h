#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/node.h"
#include "host/openers.h"

// An effect for `play --effect NAME`: made anew whenever the last one has left the scene. One that moves goes
// round in a circle.
using MakeEffect = std::function<engine::RefPtr<engine::Node>()>;
struct EffectShow {
  bool moves = false;
  engine::Vec2 at{320, 600};
};
void addEffect(std::vector<Opener>& all, const std::string& name, const std::string& help, MakeEffect make,
               EffectShow show = {});
void loadEffectFiles(uint32_t id);  // what the loading screen reads for it

// Each folder of src/effects offers its own.
void addNodeEffects(std::vector<Opener>& all);
void addModelEffects(std::vector<Opener>& all);
void addPrimitiveEffects(std::vector<Opener>& all);
void addBattleEffects(std::vector<Opener>& all);
