#pragma once
#include <cstdint>
#include <string>

namespace engine {

// Effects and one piece of music. The host takes the mixed sound from mix(), on a thread of its own.
class Sound {
 public:
  using Id = int;  // -1: nothing plays
  Id playEffect(const std::string& path, bool loop = false, float pitch = 1, float pan = 0, float gain = 1);
  void stopEffect(Id id);
  void stopAllEffects();
  void pauseAllEffects();
  void resumeAllEffects();
  void setEffectVolume(float volume);
  float getEffectVolume() const;
  void preloadEffect(const std::string& path);
  void unloadEffect(const std::string& path);

  void playMusic(const std::string& path, bool loop = true);
  void stopMusic();
  void pauseMusic();
  void resumeMusic();
  bool isMusicPlaying() const;
  void setMusicVolume(float volume);
  float getMusicVolume() const;

  static constexpr int rate = 44100;
  void mix(int16_t* stereo, size_t frames);

  Sound();
  ~Sound();

 private:
  struct State;
  State* state_;
};

Sound& sound();

}  // namespace engine
