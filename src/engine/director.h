#pragma once
#include <cstdint>
#include <functional>
#include <mutex>
#include <string>
#include <vector>

#include "engine/node.h"

namespace engine {

class Scene : public Node {
 public:
  Scene();
};

enum class Fit { ShowAll, FillScreen };  // the whole design area with bars, or the whole screen without

// The frame loop: scenes, steps, drawing. Everything here belongs to the main thread but onMainThread.
class Director {
 public:
  // --- Scenes. All changes take place between two frames. ---
  void run(Scene* scene);  // ends every other one
  void push(Scene* scene);
  void pop(const Node* inScene);  // the scene that holds the node, unless that has ended
  // Ends every other one, the top one after a fade in which it is drawn and stepped, but takes no touches.
  void replace(Scene* scene, float fadeSeconds = 0);
  Scene* getScene() const;  // the top one; during a fade the new one
  bool isFading() const { return leaving_ != nullptr; }
  bool isLeaving(const Node* node) const;  // in the scene that fades out

  // --- Frames ---
  void step(float dt);  // touches, functions from other threads, timers, actions, updates
  void draw();
  void setFrameInterval(float seconds) { interval_ = seconds; }  // unread: the host paces the frames
  void pause() { paused_ = true; }
  void resume() { paused_ = false; }
  bool isPaused() const { return paused_; }
  void end() { ended_ = true; }  // the host leaves its loop after this frame
  bool hasEnded() const { return ended_; }
  float getFrameRate() const { return rate_; }  // measured
  uint64_t getFrameCount() const { return frames_; }

  void onMainThread(std::function<void()> function);   // from any thread; runs in the next step
  void keep(Ref* object) { kept_.push_back(object); }  // at least to the end of this frame

  // --- Screen ---
  void setFrameSize(Size pixels);
  Size getFrameSize() const { return frame_; }
  void setDesignSize(Size units, Fit fit);
  Size getDesignSize() const { return design_; }
  Vec2 fromFrame(Vec2 pixels) const;  // pixels from the upper left to design units
  Rect getViewport() const;           // in pixels, from the lower left
  bool isTablet() const { return tablet_; }
  void setTablet(bool tablet) { tablet_ = tablet; }

  // --- Frame statistics: drawn when both switches are on ---
  void setStatistics(bool on) { statistics_ = on; }
  void setStatisticsAllowed(bool on) { statisticsAllowed_ = on; }
  bool showsStatistics() const { return statistics_ && statisticsAllowed_; }
  using MemoryProbe = std::function<void(uint64_t& available, uint64_t& total)>;
  void setMemoryProbe(MemoryProbe probe) { memory_ = std::move(probe); }
  void setTraffic(uint64_t received, uint64_t sent) {
    received_ = received;
    sent_ = sent;
  }
  void setPing(uint32_t milliseconds) { ping_ = milliseconds; }
  void setStatisticsNote(std::string note) { note_ = std::move(note); }  // their last line
  std::string getStatisticsText();

  void reset();  // as at the start of the program: no scene, no listeners, no waiting functions

 private:
  friend class Node;
  void change(std::function<void()> function);
  void leave(Scene* scene);
  void endFade();
  void runPosted();
  void stepNodes(float dt);
  void drawFade();
  void drawStatistics();

  std::vector<RefPtr<Scene>> scenes_;
  std::vector<std::function<void()>> changes_;
  RefPtr<Scene> leaving_;
  float fade_ = 0, fadeTime_ = 0;
  std::vector<Node*> awake_;  // nodes with timers, actions or an update
  std::vector<RefPtr<Ref>> kept_;
  std::mutex mutex_;
  std::vector<std::function<void()>> posted_;
  Size frame_{640, 960}, design_{640, 960};
  Fit fit_ = Fit::ShowAll;
  float interval_ = 1 / 60.f, rate_ = 60;
  uint64_t frames_ = 0, received_ = 0, sent_ = 0, memoryBase_ = 0, memoryPeak_ = 0;
  uint32_t ping_ = 0;
  std::string note_;
  bool stepping_ = false, paused_ = false, ended_ = false, tablet_ = false, statistics_ = false,
       statisticsAllowed_ = false;
  MemoryProbe memory_;
  RefPtr<Node> statisticsNode_;
};

Director& director();

}  // namespace engine
