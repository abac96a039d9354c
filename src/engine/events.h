#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/geometry.h"
#include "engine/ref.h"

namespace engine {

class Node;

enum class TouchPhase { Began, Moved, Ended, Cancelled };  // 0 to 3, as windows count them

struct Touch {
  int id = 0;
  TouchPhase phase = TouchPhase::Began;
  Vec2 position, previous, start;  // design units, from the lower left
  float force = 0;
};

// Whoever answers true to `began` gets the rest of that touch. A swallowing one also keeps it from all later
// ones.
struct TouchListener : Ref {
  std::function<bool(const Touch&)> began;
  std::function<void(const Touch&)> moved, ended, cancelled;
  bool swallows = false;
  bool enabled = true;
};

// Touches and named events. Listeners may be added and removed while one of them runs.
class Events {
 public:
  using Handle = uint32_t;  // 0 is none

  // In the order in which the nodes are drawn, topmost first; only while the node is on the running scene.
  Handle listenTouch(Node* node, RefPtr<TouchListener> listener);
  // By number: below 0 before all nodes, above 0 after them; smaller first.
  Handle listenTouch(int priority, RefPtr<TouchListener> listener);
  // Named events are told at once, in the order of listening.
  Handle listen(std::string_view name, std::function<void(void* data, int32_t value)> function);
  void unlisten(Handle handle);
  void post(std::string_view name, void* data = nullptr, int32_t value = 0);

  void setTouchEnabled(bool on) { touchEnabled_ = on; }  // all touches of the game
  bool isTouchEnabled() const { return touchEnabled_; }
  // Off: touches are told as they come in. On: at the start of the next frame.
  void setDelayedTouches(bool on) { delayed_ = on; }

  void touch(const Touch& touch);  // from the host
  void cancelTouches();            // ends every touch in progress as cancelled
  void endWithoutTaps();           // the touches in progress go on, but end as cancelled
  void frame();                    // tells the delayed touches
  void clear();

 private:
  struct TouchEntry {
    Handle handle;
    Weak<Node> node;
    bool onNode;
    int priority;
    RefPtr<TouchListener> listener;
  };
  struct Claim {
    int touch;
    Handle handle;
    Weak<Node> node;
    RefPtr<TouchListener> listener;
    bool taps = true;
  };
  struct Named {
    Handle handle;
    std::function<void(void*, int32_t)> function;
  };
  void deliver(const Touch& touch);
  void begin(const Touch& touch);
  std::vector<TouchEntry> inOrder();
  bool holds(Handle handle) const;

  std::vector<TouchEntry> touches_;
  std::vector<Claim> claims_;
  std::unordered_map<std::string, std::vector<Named>> named_;
  std::unordered_map<Handle, std::string> names_;
  std::vector<Touch> waiting_;
  std::unordered_map<int, Touch> last_;
  Handle next_ = 1;
  bool touchEnabled_ = true, delayed_ = false;
};

Events& events();

}  // namespace engine
