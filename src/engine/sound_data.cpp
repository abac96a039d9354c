/*
 * Turns the bytes of WAV and MP3 files into 16-bit samples. Effects are decoded whole by
 * decodeClip(), which picks the format by the first bytes and keeps the file's own rate and
 * channels. Music stays compressed in memory, and MusicStream decodes it bit by bit as it is read,
 * converted to stereo at the asked rate. Both use the same wrapper around mpg123, which must have
 * read something before it can tell the format.
 */
#include "engine/sound_data.h"

#include <mpg123.h>

#include <cstring>
#include <string_view>

#include "engine/log.h"

namespace engine {
namespace {
constexpr size_t longestEffect = 60;  // seconds; what is longer is music and cut here

struct Close {
  void operator()(mpg123_handle* handle) const { mpg123_delete(handle); }
};
using Handle = std::unique_ptr<mpg123_handle, Close>;

// Feeds an MP3 held in memory through its decoder, piece by piece.
class Mp3 {
 public:
  // A rate of 0 keeps the file's rate and channels; a positive one forces that rate and stereo.
  // The bytes are only viewed, so they must outlive this object and stay in place.
  Mp3(std::string_view bytes, int rate) : bytes_(bytes), handle_(mpg123_new(nullptr, nullptr)) {
    if (!handle_) return;
    mpg123_param(handle_.get(), MPG123_ADD_FLAGS, MPG123_QUIET | (rate > 0 ? MPG123_FORCE_STEREO : 0), 0);
    // Bounds the search for the next frame, so that data that is no MP3 fails early.
    mpg123_param(handle_.get(), MPG123_RESYNC_LIMIT, 4096, 0);
    if (rate > 0) mpg123_param(handle_.get(), MPG123_FORCE_RATE, rate, 0);
    // Clears the formats allowed by default, then admits only signed 16-bit ones, because the
    // callers read into int16_t.
    mpg123_format_none(handle_.get());
    for (const long possible : {8000, 11025, 12000, 16000, 22050, 24000, 32000, 44100, 48000})
      mpg123_format(handle_.get(), possible, MPG123_MONO | MPG123_STEREO, MPG123_ENC_SIGNED_16);
    restart();
  }

  // Goes back to the first byte and keeps the settings. If that fails the handle is dropped, and
  // read() then answers 0.
  void restart() {
    fed_ = 0;
    if (mpg123_open_feed(handle_.get()) != MPG123_OK) handle_.reset();
  }

  // Answers the bytes that were decoded; 0 at the end or when the rest is broken.
  size_t read(void* out, size_t size) {
    size_t all = 0;
    while (handle_ && all < size) {
      size_t done = 0;
      const int result =
          mpg123_read(handle_.get(), static_cast<unsigned char*>(out) + all, size - all, &done);
      // Counted before the result is judged, since bytes can come along with a request for more
      // input.
      all += done;
      // A new format is only an announcement, so reading goes on. The end, an error or having
      // nothing left to feed stops it.
      if (result == MPG123_NEED_MORE ? !feed() : result != MPG123_OK && result != MPG123_NEW_FORMAT) break;
    }
    return all;
  }

  bool format(int& rate, int& channels) {
    long found = 0;
    int encoding = 0;
    if (!handle_ || mpg123_getformat(handle_.get(), &found, &channels, &encoding) != MPG123_OK) return false;
    rate = int(found);
    return rate > 0 && (channels == 1 || channels == 2);
  }

 private:
  // Hands over the next 16384 bytes at most; false once all are fed.
  bool feed() {
    const std::string_view next = bytes_.substr(fed_, 16384);
    fed_ += next.size();
    return !next.empty() && mpg123_feed(handle_.get(), reinterpret_cast<const unsigned char*>(next.data()),
                                        next.size()) == MPG123_OK;
  }

  std::string_view bytes_;
  size_t fed_ = 0;
  Handle handle_;
};

bool decodeMp3(std::string_view bytes, SoundClip& clip) {
  Mp3 mp3(bytes, 0);
  std::vector<int16_t> piece(32768);
  // The rate isn't known yet, so the first limit is one piece. After it the limit becomes 60
  // seconds: 60 * 44100 * 2 = 5292000 samples for 44100 Hz stereo. Pieces are added whole, so a
  // clip can pass it by less than one piece.
  size_t limit = piece.size();
  while (clip.samples.size() < limit) {
    const size_t count = mp3.read(piece.data(), piece.size() * 2) / 2;
    clip.samples.insert(clip.samples.end(), piece.begin(), piece.begin() + ptrdiff_t(count));
    // A piece that isn't full means the end.
    if (count < piece.size() || !mp3.format(clip.rate, clip.channels)) break;
    limit = longestEffect * size_t(clip.rate * clip.channels);
  }
  // A clip shorter than one piece gets its rate and channels only here. This must precede
  // frames(), which divides by the channels.
  return mp3.format(clip.rate, clip.channels) && clip.frames() > 0;
}

// Starts with the highest byte: 44 AC gives AC, then AC44, which is 44100.
uint32_t wavNumber(std::string_view bytes, size_t at, int width) {  // little-endian; 0 beyond the end
  uint32_t value = 0;
  for (int i = width; i-- > 0;)
    value = value << 8 | (at + size_t(i) < bytes.size() ? uint8_t(bytes[at + size_t(i)]) : 0);
  return value;
}

// Chunks follow the 12-byte header, each with 4 bytes of name and 4 of size. Bodies are padded to
// an even length, so one of 5 bytes is passed by 8 + 5 + 1 = 14. A size that runs past the end
// gives what is there; an absent chunk gives an empty view.
std::string_view chunk(std::string_view wav, std::string_view name) {
  for (size_t at = 12; at + 8 <= wav.size();) {
    const size_t size = wavNumber(wav, at + 4, 4);
    if (wav.substr(at, 4) == name) return wav.substr(at + 8, size);
    at += 8 + size + size % 2;
  }
  return {};
}

bool decodeWav(std::string_view wav, SoundClip& clip) {
  const std::string_view format = chunk(wav, "fmt "), data = chunk(wav, "data");
  const uint32_t kind = wavNumber(format, 0, 2), bits = wavNumber(format, 14, 2);
  clip.channels = int(wavNumber(format, 2, 2));
  clip.rate = int(wavNumber(format, 4, 4));
  // Without a format chunk all its numbers read as 0 and fail here.
  if ((kind != 1 && kind != 0xfffe) || (bits != 8 && bits != 16)) return false;
  // Must come before the channels are used as a divisor below.
  if (clip.channels < 1 || clip.channels > 2 || clip.rate < 1000 || clip.rate > 192000) return false;
  const size_t width = bits / 8, most = longestEffect * size_t(clip.rate * clip.channels);
  // Cut to 60 seconds and rounded down to whole frames: 7 stereo samples become 6.
  clip.samples.resize(std::min(data.size() / width, most) / size_t(clip.channels) * size_t(clip.channels));
  // Samples of 8 bits are unsigned around 128, so 0 becomes -32768 and 255 becomes 32512.
  for (size_t i = 0; i < clip.samples.size(); ++i)
    clip.samples[i] =
        bits == 16 ? int16_t(wavNumber(data, i * 2, 2)) : int16_t((uint8_t(data[i]) - 128) * 256);
  return clip.frames() > 0;
}

bool isWav(std::string_view bytes) {
  return bytes.starts_with("RIFF") && bytes.size() > 12 && bytes.substr(8, 4) == "WAVE";
}

bool decode(std::string_view bytes, SoundClip& clip) {
  return isWav(bytes) ? decodeWav(bytes, clip) : decodeMp3(bytes, clip);
}
}  // namespace

// A clip that fails halfway is thrown away with what it had gathered.
std::shared_ptr<const SoundClip> decodeClip(const std::string& bytes, const std::string& name) {
  auto clip = std::make_shared<SoundClip>();
  if (decode(bytes, *clip)) return clip;
  log("Sound %s can't be read: it is no WAV of 8 or 16 bits and no MP3", name.c_str());
  return nullptr;
}

// The order of the members matters: mp3 views bytes, so bytes must be built first and destroyed
// last. Moving or changing the string would leave that view dangling.
struct MusicStream::Decoder {
  Decoder(std::string file, int rate, bool again) : bytes(std::move(file)), mp3(bytes, rate), loop(again) {}
  std::string bytes;
  Mp3 mp3;
  bool loop;
};

// Defined here because unique_ptr needs the complete Decoder to delete it.
MusicStream::MusicStream() = default;
MusicStream::~MusicStream() = default;

// Decodes one stereo frame as a test, then restarts so that the frame is heard as well.
std::shared_ptr<MusicStream> MusicStream::open(std::string bytes, const std::string& name, int rate,
                                               bool loop) {
  const std::shared_ptr<MusicStream> stream(new MusicStream);
  stream->decoder_ = std::make_unique<Decoder>(std::move(bytes), rate, loop);
  int16_t first[2];
  if (stream->decoder_->mp3.read(first, sizeof first) == sizeof first) {
    stream->decoder_->mp3.restart();
    return stream;
  }
  log("Music %s can't be read: it is no MP3", name.c_str());
  return nullptr;
}

// A frame is 4 bytes, two samples of 2. A looping stream fills the block across its seam: with
// 1000 frames asked and 300 left, it takes 300, restarts and asks for 700.
size_t MusicStream::read(int16_t* stereo, size_t frames) {
  size_t done = 0;
  for (bool fresh = false; done < frames;) {
    const size_t got = decoder_->mp3.read(stereo + done * 2, (frames - done) * 4) / 4;
    done += got;
    // Nothing read right after a restart means there is nothing to loop over; without this test
    // the loop would never end.
    if (done == frames || !decoder_->loop || (fresh && got == 0)) break;
    decoder_->mp3.restart();
    fresh = true;
  }
  return done;
}

}  // namespace engine
