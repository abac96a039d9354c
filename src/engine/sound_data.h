#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine {

// A decoded effect, in its own rate and channels.
struct SoundClip {
  int rate = 44100, channels = 1;
  std::vector<int16_t> samples;
  size_t frames() const { return samples.size() / size_t(channels); }
};

// WAV (8 or 16 bits) or MP3, told by its bytes. Null, with one log line, when it can't be read.
std::shared_ptr<const SoundClip> decodeClip(const std::string& bytes, const std::string& name);

// Music, decoded from its file's bytes while it plays, in the asked rate and in stereo. One thread at a time.
class MusicStream {
 public:
  static std::shared_ptr<MusicStream> open(std::string bytes, const std::string& name, int rate, bool loop);
  ~MusicStream();
  size_t read(int16_t* stereo, size_t frames);  // fewer than asked: it has ended

 private:
  struct Decoder;
  MusicStream();
  std::unique_ptr<Decoder> decoder_;
};

}  // namespace engine
