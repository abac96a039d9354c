#include "engine/particles.h"

#include <gmock/gmock.h>

#include <map>
#include <random>

#include "tests/support/picture.h"

namespace engine {
namespace {

using Numbers = std::map<std::string, double>;

struct ParticlesTest : PictureTest {
  ~ParticlesTest() override { Particles::setGlobalRate(1); }

  static std::string plist(Numbers numbers, const std::string& more = "") {
    numbers.insert({{"maxParticles", 20}, {"particleLifespan", 0.5}, {"startParticleSize", 6}});
    std::string rows;
    for (const auto& [key, number] : numbers)
      rows += "<key>" + key + "</key><real>" + std::to_string(number) + "</real>";
    return "<plist><dict>" + rows + more + "</dict></plist>";
  }
  Particles* start(const Numbers& numbers) {
    savePng(filled(8, 8, {}), folder + "dot.png");
    write("p.plist", plist(numbers, "<key>textureFileName</key><string>dot.png</string>"));
    Particles::purge();
    return show(Particles::load("p.plist"), 50, 50);
  }
  void run(float seconds) {
    for (int i = 0; i < int(seconds * 60 + 0.5f); ++i) director().step(1 / 60.f);
  }
  // Where light is: the lit pixels' middle and their number.
  std::pair<Vec2, int> lit() {
    draw();
    Vec2 sum;
    int count = 0;
    for (int i = 0; i < 100 * 100; ++i)
      if (at(i % 100, i / 100).r > 40) {
        sum += {float(i % 100), float(i / 100)};
        ++count;
      }
    return {sum / float(std::max(count, 1)), count};
  }
};

TEST_F(ParticlesTest, FlyAsTheirKindSays) {
  start({{"speed", 60}, {"angle", 90}});
  run(0.5f);
  auto [middle, count] = lit();
  EXPECT_GT(count, 100);
  EXPECT_NEAR(middle.x, 50, 1.5);
  EXPECT_NEAR(middle.y, 65, 3);

  scene->removeAllChildren();
  start({{"gravityx", 200}});
  run(0.5f);
  std::tie(middle, count) = lit();
  EXPECT_GT(middle.x, 53);
  EXPECT_NEAR(middle.y, 50, 1.5);

  scene->removeAllChildren();
  start({{"emitterType", 1},
         {"maxRadius", 30},
         {"minRadius", 30},
         {"angleVariance", 180},
         {"maxParticles", 400}});
  run(0.5f);
  std::tie(middle, count) = lit();
  EXPECT_GT(count, 500);
  EXPECT_LT(at(50, 50).r, 40);  // a ring
}

TEST_F(ParticlesTest, StayWhereTheyWereBornUnlessTheyFollow) {
  Particles* particles = start({{"particleLifespan", 5}, {"maxParticles", 500}});
  run(0.1f);
  particles->stop();
  particles->setPosition(80, 80);
  EXPECT_NEAR(lit().first.x, 50, 1);
  particles->setFollowing(true);
  EXPECT_NEAR(lit().first.x, 80, 1);
}

TEST_F(ParticlesTest, FinishOnceTheLastOneIsGone) {
  Particles* particles = start({{"duration", 0.2}});
  std::vector<Particles*> finished;
  particles->onFinish([&](Particles* which) { finished.push_back(which); });
  run(0.3f);
  EXPECT_FALSE(particles->isEmitting());
  EXPECT_GT(particles->getAlive(), 0u);
  EXPECT_TRUE(finished.empty());
  run(1);
  EXPECT_THAT(finished, testing::ElementsAre(particles));
  particles->start();
  run(1);
  EXPECT_EQ(finished.size(), 2u);
  EXPECT_TRUE(particles->getParent());
}

TEST_F(ParticlesTest, ASystemThatRanDryIsStillToldAndRemoved) {
  const RefPtr<Particles> particles = start({{"duration", 0.1}});
  run(1);
  ASSERT_EQ(particles->getAlive(), 0u);
  Node* parent = nullptr;
  particles->setAutoRemove(true);
  particles->stop();
  particles->onFinish([&](Particles* which) { parent = which->getParent(); });
  run(0.1f);
  EXPECT_EQ(parent, scene.get());
  EXPECT_FALSE(particles->getParent());
}

TEST_F(ParticlesTest, TheGlobalRateThinsEverySystem) {
  Particles* particles = start({{"maxParticles", 100}});
  run(2);
  EXPECT_GE(particles->getAlive(), 90u);
  Particles::setGlobalRate(0.5f);
  run(2);
  EXPECT_LE(particles->getAlive(), 50u);
  EXPECT_GE(particles->getAlive(), 40u);
  Particles::setGlobalRate(0);
  run(2);
  EXPECT_EQ(particles->getAlive(), 0u);
}

// An 8 x 8 white PNG through gzip.
constexpr char embedded[] =
    "H4sIAAAAAAACA+sM8HPn5ZLiYmBg4PX0cAkC0hwgDCIYHqY8DAdSfJ4ujiEVc5J/8LPyTDFk+H7A/uAmE8fdIBWern"
    "4u65wSmgCiRH4DRwAAAA==";

TEST_F(ParticlesTest, ThePictureMayBeInTheFile) {
  write("p.plist", plist({}, std::string("<key>textureImageData</key><string>") + embedded + "</string>"));
  show(Particles::load("p.plist"), 50, 50);
  run(0.3f);
  EXPECT_GT(lit().second, 10);
  EXPECT_TRUE(lines.empty());
}

TEST_F(ParticlesTest, BrokenFilesGiveNothingOrRunWithoutAPicture) {
  EXPECT_FALSE(Particles::load("missing.plist"));
  write("empty.plist", "<plist><dict/></plist>");
  EXPECT_FALSE(Particles::load("empty.plist"));
  write("bare.plist", plist({}, "<key>textureImageData</key><string>H4sIAAAA</string>"));
  EXPECT_EQ(lines.size(), 2u);
  const auto bare = Particles::load("bare.plist");
  ASSERT_TRUE(bare);
  EXPECT_EQ(lines.size(), 3u);
  show(bare, 50, 50);
  run(0.3f);
  EXPECT_EQ(lit().second, 0);
}

TEST_F(ParticlesTest, WildNumbersAreHeldInBounds) {
  std::minstd_rand random(3);
  const double wild[] = {-1e300, -1, 0, 1e-30, 1, 7e9, 1e300};
  const char* const keys[] = {
      "maxParticles", "particleLifespan",  "particleLifespanVariance", "speed",         "angle",
      "emitterType",  "startParticleSize", "finishParticleSize",       "startColorRed", "blendFuncSource",
      "duration",     "maxRadius",         "radialAcceleration",       "gravityx",      "rotationStart"};
  for (int round = 0; round < 60; ++round) {
    Numbers numbers;
    for (const char* key : keys) numbers[key] = wild[random() % std::size(wild)];
    scene->removeAllChildren();
    write("p.plist", plist(numbers));
    Particles::purge();
    if (const auto particles = Particles::load("p.plist")) {
      show(particles, 50, 50);
      run(0.1f);
      draw();
      EXPECT_LE(particles->getAlive(), 10000u);
    }
  }
}

}  // namespace
}  // namespace engine
