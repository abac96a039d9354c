#pragma once
#include <cstddef>
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

// The calls that a phone's system, or a host in its place, makes into the game (docs/app.md). All but sound()
// come from one thread at a time, on which the OpenGL ES context is current: the game's main thread. A call
// before the start or after the end is logged and does nothing.
#pragma GCC visibility push(default)
namespace door {

struct Start {
  std::vector<std::string>
      assets;  // searched in this order: folders, or zip archives with a folder "assets/"
  std::string writable;
  int width = 0, height = 0;      // of the surface, in pixels
  std::function<void()> opening;  // in place of the first scene, for a host that opens something else
};
bool start(const Start& start);  // once in a process; one that has failed may be tried again
void end();

void resize(int width, int height);
void contextLost();         // with all that was in it; a new one is current
bool frame(float seconds);  // steps by that time and draws; false when the game wants to end

enum class Touch { Began, Moved, Ended, Cancelled };
void touch(int finger, Touch phase, float x, float y, float force = 0);  // pixels from the upper left
enum class Key { Back, Enter, Erase };
void key(Key key);
void text(const std::string& typed);  // UTF-8, for the field that has the focus

void background();
void foreground();

// From any thread, at any time: left and right by turns, silence while the game doesn't run.
inline constexpr int kSoundRate = 44100;
void sound(int16_t* stereo, size_t frames);

}  // namespace door
#pragma GCC visibility pop
