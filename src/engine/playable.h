#pragma once
#include <functional>
#include <string>

namespace engine {

// 0 to 2, as callers count them.
enum class MovementEvent { Start, Complete, LoopComplete };

// Whatever plays animations by name. Every play reports its end, also that of an animation that is missing,
// so that nobody waits for ever.
class Playable {
 public:
  using Listener = std::function<void(MovementEvent, const std::string& name)>;

  virtual ~Playable() = default;
  // Ends what is played now without a word. Times: 0 for ever, below 0 as the animation itself says.
  virtual void play(const std::string& name, int times = -1) = 0;
  // Takes the place of the last one. It may set another one, or end its target, while it runs.
  virtual void onMovement(Listener listener) = 0;
  virtual bool hasAnimation(const std::string& name) const = 0;
};

}  // namespace engine
