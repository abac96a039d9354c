/*
 * Plays sound effects and one piece of music by mixing them into 16-bit stereo for the host. Calls
 * such as playEffect() and playMusic() do the slow reading and opening first, then put a finished
 * object into the shared state under a short lock. mix() copies those pointers under the same lock
 * and works on its copies, so decoding a file doesn't hold it up. From then on the two sides talk
 * through the atomic paused and over flags. A voice that is over stays listed until the next
 * playEffect() clears it out.
 */
#include "engine/sound.h"

#include <algorithm>
#include <atomic>
#include <cmath>
#include <map>
#include <mutex>
#include <vector>

#include "engine/files.h"
#include "engine/log.h"
#include "engine/sound_data.h"

namespace engine {
namespace {
// Paused voices count too, since only those that are over leave the list.
constexpr size_t mostVoices = 32;

// What the game sets and the mixing thread reads is atomic; the rest never changes or is the mixer's alone.
struct Voice {
  Sound::Id id = -1;
  std::shared_ptr<const SoundClip> clip;
  bool loop = false;
  // Step is how many frames of the clip pass for one frame of output: a 22050 Hz clip at pitch 1
  // has 0.5.
  float step = 1, left = 1, right = 1;
  std::atomic<bool> paused = false, over = false;
  // In frames of the clip, with a fraction.
  double position = 0;  // the mixer's

  void mix(float* out, size_t frames, float volume);
};

struct Music {
  std::shared_ptr<MusicStream> stream;
  std::atomic<bool> paused = false, over = false;
  std::vector<int16_t> piece;  // the mixer's

  void mix(float* out, size_t frames, float volume);
};

// Adds to what is in out, so that voices pile up. Each output sample is read between two
// neighbours: at position 2.5, with 100 and 200 around it, it is 150.
void Voice::mix(float* out, size_t frames, float volume) {
  const size_t length = clip->frames(), channels = size_t(clip->channels);
  const int16_t* samples = clip->samples.data();
  for (size_t i = 0; i < frames; ++i, position += double(step)) {
    // Tested before the samples are touched, so that the index below stays inside the clip.
    if (position >= double(length)) {
      if (!loop) {
        over = true;
        return;
      }
      // The overshoot is kept, or a loop would drift: with 100 frames, 100.4 goes on at 0.4. The
      // length isn't 0 here, because decodeClip() refuses clips without frames.
      position = std::fmod(position, double(length));
    }
    // The last frame blends into the first one when looping, and into itself otherwise.
    const size_t at = size_t(position), next = at + 1 < length ? at + 1 : loop ? 0 : at;
    const float share = float(position - double(at));
    const auto between = [&](size_t channel) {
      const float a = samples[at * channels + channel], b = samples[next * channels + channel];
      return (a + (b - a) * share) * volume;
    };
    out[i * 2] += between(0) * left;
    // For a mono clip this is channel 0 again, so both sides get the same sample.
    out[i * 2 + 1] += between(channels - 1) * right;
  }
}

// A short read marks the end. The object then stays in the state, silent, until stopMusic() or the
// next playMusic().
void Music::mix(float* out, size_t frames, float volume) {
  piece.resize(frames * 2);
  const size_t got = stream->read(piece.data(), frames);
  for (size_t i = 0; i < got * 2; ++i) out[i] += piece[i] * volume;
  if (got < frames) over = true;
}

// Limits to 0..1. NaN fails the comparison and becomes 0.
float share(float value) { return value > 0 ? std::min(value, 1.f) : 0; }
}  // namespace

struct Sound::State {
  std::mutex mutex;  // held for a few pointer copies only, never while decoding or mixing
  std::vector<std::shared_ptr<Voice>> voices;
  std::shared_ptr<Music> music;
  std::map<std::string, std::shared_ptr<const SoundClip>> clips;  // null: known as broken
  Id next = 1;
  std::atomic<float> effectVolume = 1, musicVolume = 1;

  // Guards playing and sum, which keep their storage from one mix() to the next. It is taken
  // before mutex, and no code here takes them the other way round.
  std::mutex mixing;
  std::vector<std::shared_ptr<Voice>> playing;
  std::vector<float> sum;

  std::shared_ptr<const SoundClip> clip(const std::string& path);
  std::shared_ptr<Voice> voice(Id id);
  // The function runs under the lock, so it must not call anything that takes mutex again.
  template <class Function>
  void each(Function function) {
    std::lock_guard lock(mutex);
    for (const auto& voice : voices) function(*voice);
  }
};

// Reads and decodes between two locks. Two threads may therefore decode the same path at once; the
// later result stays in the map and both are usable. Failures are stored as null, so a missing
// file is read and logged once, until unloadEffect() forgets it.
std::shared_ptr<const SoundClip> Sound::State::clip(const std::string& path) {
  {
    std::lock_guard lock(mutex);
    if (const auto known = clips.find(path); known != clips.end()) return known->second;
  }
  const auto bytes = files().read(path);
  if (!bytes) log("Sound %s is missing", path.c_str());
  auto clip = bytes ? decodeClip(*bytes, path) : nullptr;
  std::lock_guard lock(mutex);
  return clips[path] = std::move(clip);
}

// The shared pointer keeps the voice alive after the lock is gone, even if it leaves the list
// meanwhile.
std::shared_ptr<Voice> Sound::State::voice(Id id) {
  std::lock_guard lock(mutex);
  const auto found =
      std::find_if(voices.begin(), voices.end(), [&](const auto& voice) { return voice->id == id; });
  return found == voices.end() ? nullptr : *found;
}

Sound::Sound() : state_(new State) {}
Sound::~Sound() { delete state_; }

// The voice is filled in before it enters the list, so the mixer can't meet a half-made one.
Sound::Id Sound::playEffect(const std::string& path, bool loop, float pitch, float pan, float gain) {
  const auto clip = state_->clip(path);
  if (!clip) return -1;
  const auto voice = std::make_shared<Voice>();
  voice->clip = clip;
  voice->loop = loop;
  // A pitch of 0 or less counts as 1. A 22050 Hz clip at pitch 2 gets 2 * 22050 / 44100 = 1.
  voice->step = (pitch > 0 ? std::clamp(pitch, 0.1f, 10.f) : 1) * float(clip->rate) / rate;
  // Pan only lowers the far side: 0 leaves both full, 0.5 gives left 0.5 and right 1, -1 silences
  // the right.
  voice->left = share(gain) * share(1 - pan);
  voice->right = share(gain) * share(1 + pan);

  std::lock_guard lock(state_->mutex);
  // Must come before the count, or finished voices would take up places.
  std::erase_if(state_->voices, [](const auto& old) { return old->over.load(); });
  if (state_->voices.size() >= mostVoices) return -1;
  voice->id = state_->next;
  // Ids run from 1 to 0x7ffffff0 and then start at 1 again, so they never meet -1 or overflow.
  state_->next = state_->next % 0x7ffffff0 + 1;
  state_->voices.push_back(voice);
  return voice->id;
}

// An unknown or finished id does nothing. A block that is being mixed may still play to its end,
// as the flag is looked at once per block.
void Sound::stopEffect(Id id) {
  if (const auto voice = state_->voice(id)) voice->over = true;
}
void Sound::stopAllEffects() {
  state_->each([](Voice& voice) { voice.over = true; });
}
// Touches the voices listed now; an effect started later plays at once.
void Sound::pauseAllEffects() {
  state_->each([](Voice& voice) { voice.paused = true; });
}
void Sound::resumeAllEffects() {
  state_->each([](Voice& voice) { voice.paused = false; });
}
void Sound::setEffectVolume(float volume) { state_->effectVolume = share(volume); }
float Sound::getEffectVolume() const { return state_->effectVolume; }
void Sound::preloadEffect(const std::string& path) { state_->clip(path); }
// Voices that play the clip hold it themselves and go on. The next use of the path reads the file
// again.
void Sound::unloadEffect(const std::string& path) {
  std::lock_guard lock(state_->mutex);
  state_->clips.erase(path);
}

// The old music stops first, so a file that can't be read leaves silence.
void Sound::playMusic(const std::string& path, bool loop) {
  stopMusic();
  auto bytes = files().read(path);
  if (!bytes) return log("Music %s is missing", path.c_str());
  const auto music = std::make_shared<Music>();
  music->stream = MusicStream::open(std::move(*bytes), path, rate, loop);
  if (!music->stream) return;
  std::lock_guard lock(state_->mutex);
  state_->music = music;
}

void Sound::stopMusic() {
  // Locals end in reverse order, so this must be declared before the lock.
  std::shared_ptr<Music> old;  // freed after the lock
  std::lock_guard lock(state_->mutex);
  old.swap(state_->music);
}
void Sound::pauseMusic() {
  std::lock_guard lock(state_->mutex);
  if (state_->music) state_->music->paused = true;
}
void Sound::resumeMusic() {
  std::lock_guard lock(state_->mutex);
  if (state_->music) state_->music->paused = false;
}
bool Sound::isMusicPlaying() const {
  std::lock_guard lock(state_->mutex);
  return state_->music && !state_->music->over && !state_->music->paused;
}
void Sound::setMusicVolume(float volume) { state_->musicVolume = share(volume); }
float Sound::getMusicVolume() const { return state_->musicVolume; }

// Needs room for frames * 2 samples and overwrites them all, with silence where nothing plays.
void Sound::mix(int16_t* stereo, size_t frames) {
  std::lock_guard alone(state_->mixing);
  std::shared_ptr<Music> music;
  {
    std::lock_guard lock(state_->mutex);
    // These copies keep voices and music alive while they are mixed without the lock.
    state_->playing = state_->voices;
    music = state_->music;
  }
  auto& sum = state_->sum;
  sum.assign(frames * 2, 0);
  for (const auto& voice : state_->playing)
    if (!voice->paused && !voice->over) voice->mix(sum.data(), frames, state_->effectVolume);
  if (music && !music->paused && !music->over) music->mix(sum.data(), frames, state_->musicVolume);
  // The sum is kept in floats and limited only here: 30000 + 10000 becomes 32767 instead of
  // wrapping to a negative number.
  for (size_t i = 0; i < sum.size(); ++i) stereo[i] = int16_t(std::clamp(sum[i], -32768.f, 32767.f));
}

Sound& sound() {
  // Never deleted, so a mixing thread that still runs at exit finds it alive.
  static Sound* const one = new Sound;
  return *one;
}

}  // namespace engine
