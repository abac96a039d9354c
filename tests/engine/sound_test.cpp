#include "engine/sound.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <thread>
#include <vector>

#include "engine/files.h"
#include "support/folder.h"
#include "support/logged.h"

using namespace engine;

namespace {
std::string little(uint32_t value, int width) {
  std::string bytes;
  for (; width-- > 0; value >>= 8) bytes += char(value & 255);
  return bytes;
}

std::string wav(const std::vector<int16_t>& samples, int channels = 1, int rate = Sound::rate) {
  std::string data;
  for (const int16_t sample : samples) data += little(uint16_t(sample), 2);
  return "RIFF" + little(uint32_t(36 + data.size()), 4) + "WAVEfmt " + little(16, 4) + little(1, 2) +
         little(uint32_t(channels), 2) + little(uint32_t(rate), 4) +
         little(uint32_t(rate * channels * 2), 4) + little(uint32_t(channels * 2), 2) + little(16, 2) +
         "data" + little(uint32_t(data.size()), 4) + data;
}

class SoundTest : public testing::Test {
 protected:
  void SetUp() override { files().setSearchPaths({folder.path, SOURCE_DIR "/samples"}); }
  void TearDown() override { files().setSearchPaths({}); }
  std::vector<int16_t> mixed(size_t frames) {
    std::vector<int16_t> out(frames * 2, 77);
    sound.mix(out.data(), frames);
    return out;
  }
  Folder folder;
  Sound sound;
};
using Samples = std::vector<int16_t>;
}  // namespace

TEST_F(SoundTest, EffectsAreMixedWithPitchPanGainAndLoop) {
  folder.write("a.wav", wav({100, 200, 300, 400}));
  folder.write("stereo.wav", wav({1000, -1000, 1000, -1000}, 2));
  EXPECT_EQ(mixed(2), (Samples{0, 0, 0, 0}));

  sound.playEffect("a.wav");
  sound.playEffect("stereo.wav", false, 1, 0, 0.5f);
  EXPECT_EQ(mixed(5), (Samples{600, -400, 700, -300, 300, 300, 400, 400, 0, 0}));
  sound.playEffect("a.wav", false, 2, 1);
  EXPECT_EQ(mixed(3), (Samples{0, 100, 0, 300, 0, 0}));
  sound.playEffect("a.wav", false, 0.5f, -1);
  EXPECT_EQ(mixed(3), (Samples{100, 0, 150, 0, 200, 0}));
  sound.stopAllEffects();

  const Sound::Id looped = sound.playEffect("a.wav", true);
  EXPECT_EQ(mixed(6), (Samples{100, 100, 200, 200, 300, 300, 400, 400, 100, 100, 200, 200}));
  sound.setEffectVolume(0.5f);
  EXPECT_EQ(mixed(1), (Samples{150, 150}));
  sound.stopEffect(looped);
  EXPECT_EQ(mixed(1), (Samples{0, 0}));
}

TEST_F(SoundTest, LoudSoundsAreHeldWithinTheRangeAndVoicesAreLimited) {
  folder.write("loud.wav", wav(Samples(100, -30000)));
  int playing = 0;
  for (int i = 0; i < 100; ++i) playing += sound.playEffect("loud.wav") >= 0;
  EXPECT_EQ(playing, 32);
  EXPECT_EQ(mixed(1), (Samples{-32768, -32768}));
  mixed(200);
  EXPECT_GE(sound.playEffect("loud.wav"), 0);
}

TEST_F(SoundTest, BrokenFilesAreOneLogLineAndSilence) {
  const std::string whole = wav(Samples(50, 1000));
  const std::string broken[] = {"",
                                "RIFF",
                                whole.substr(0, 30),
                                wav({}),
                                wav({1, 2}, 0),
                                wav({1, 2}, 7),
                                wav({1, 2}, 1, 0),
                                std::string(20000, 'x'),
                                std::string(20000, '\xff')};
  int number = 0;
  for (const std::string& bytes : broken) {
    const std::string name = std::to_string(number++);
    folder.write(name, bytes);
    Logged log;
    EXPECT_EQ(sound.playEffect(name), -1) << name;
    EXPECT_EQ(sound.playEffect(name), -1);
    EXPECT_EQ(log.lines.size(), 1u) << name;
    sound.playMusic(name);
    EXPECT_FALSE(sound.isMusicPlaying());
    EXPECT_EQ(log.lines.size(), 2u) << name;
  }
  folder.write("cut.wav", whole.substr(0, whole.size() - 31));
  EXPECT_GE(sound.playEffect("cut.wav"), 0) << "what is there plays";
  EXPECT_EQ(mixed(1), (Samples{1000, 1000}));
}

TEST_F(SoundTest, MusicIsStreamedAndLoops) {
  const auto loudness = [&](size_t frames) {
    int most = 0;
    for (const int16_t sample : mixed(frames)) most = std::max(most, std::abs(int(sample)));
    return most;
  };
  sound.playMusic("audio/music.mp3");
  ASSERT_TRUE(sound.isMusicPlaying());
  for (int second = 0; second < 40; ++second) EXPECT_GT(loudness(Sound::rate), 500) << second;
  sound.pauseMusic();
  EXPECT_EQ(loudness(1000), 0);
  sound.resumeMusic();
  sound.setMusicVolume(0);
  EXPECT_EQ(loudness(1000), 0);
  sound.setMusicVolume(1);

  sound.playMusic("audio/music.mp3", false);
  for (int second = 0; second < 40; ++second) mixed(Sound::rate);
  EXPECT_FALSE(sound.isMusicPlaying());
}

TEST_F(SoundTest, TheGameAndTheMixerRunSideBySide) {
  folder.write("a.wav", wav(Samples(300, 100)));
  std::atomic<bool> done = false;
  std::thread mixer([&] {
    std::vector<int16_t> out(512);
    while (!done) sound.mix(out.data(), 256);
  });
  for (int i = 0; i < 2000; ++i) {
    const Sound::Id id = sound.playEffect("a.wav", i % 3 == 0);
    if (i % 50 == 0) sound.playMusic("audio/music.mp3");
    if (i % 70 == 0) {
      sound.stopAllEffects();
      sound.unloadEffect("a.wav");
    }
    sound.stopEffect(id);
  }
  done = true;
  mixer.join();
}
