/*
 * Runs a particle effect out of ordinary sprites, each inside a holder node that carries its
 * place, scale and rotation. Particles are spawned into a waiting list, launched from there into a
 * flying list, and dropped from either once their sprite has finished. Nothing happens in update
 * until UpdateFakeParticleParamList has been called for the first time. The setters reach the
 * waiting sprites and, through stored values, later ones; those in flight keep what they had.
 */
#include <algorithm>
#include <cmath>

#include "battle/barrage/random.h"
#include "effects/primitives/shader_sprites.h"
#include "tables/cells.h"

using namespace engine;

// As unsigned numbers: from a negative one up it is always the upper end, without a draw.
static int32_t RandRange(int32_t low, int32_t high) {
  const auto from = uint32_t(low), to = uint32_t(high);
  return from < to ? int32_t(from + RandValue(to - from)) : high;
}

// Negative numbers and NaN give 0, and the cap keeps the conversion within range, which would
// otherwise be undefined.
static unsigned whole(float value) { return value > 0 ? unsigned(std::min(value, 1e9f)) : 0; }
static int32_t percent(float value) { return int32_t(std::clamp(value * 100, -1e9f, 1e9f)); }
// Without a rate the interval is infinite, so no timer ever gets past it and nothing is spawned or
// launched.
static float interval(float rate) { return rate > 0 ? 1 / rate : INFINITY; }

RefPtr<FakeParticleSystem> FakeParticleSystem::create(const std::string& file) {
  auto system = make<FakeParticleSystem>();
  system->file_ = file;
  return system;
}

bool FakeParticleSystem::UpdateActionEffectFile(const std::string& file) {
  file_ = file;
  const RefPtr<SpriteFrame> frame = textures().frame(file);
  for (const Particle& particle : waiting_) particle.sprite->setFrame(frame);
  return true;
}

// Reaches just the sprites made from now on; the flag tells makeSprite to replace the blend they
// come with.
void FakeParticleSystem::setBlendFunc(Blend blend) {
  blend_ = blend;
  ownBlend_ = true;
}

void FakeParticleSystem::setUniformFloat(const std::string& name, float value) {
  for (const Particle& particle : waiting_) particle.sprite->setUniformFloat(name, value);
  lighting_ = value;
}

void FakeParticleSystem::UpdateActionSpeed(float speed) {
  for (const Particle& particle : waiting_) particle.sprite->m_fActionSpeed = speed;
  speed_ = speed;
}

bool FakeParticleSystem::UpdateActionParamList(CTblEffConf::CItem* row) {
  for (const Particle& particle : waiting_) particle.sprite->UpdateActionParamList(row);
  // The pointer is kept for later sprites, so the row must outlive this system.
  row_ = row;
  return true;
}

bool FakeParticleSystem::UpdateFakeParticleParamList(CTblEffConf::CItem* row) {
  set_ = {};
  size_t next = 0;
  // Values are taken by position, so the order of the reads below is the table's format. A missing
  // one still uses up its position and leaves the default. A switch is cut to a whole number
  // first: 0.5 counts as off.
  const auto read = [&](auto& value) {
    const size_t i = next++;
    if (!row || i >= row->ConfItemList.size()) return;
    const double number = std::clamp(tables::toDouble(row->ConfItemList[i].Value), -1e9, 1e9);
    if constexpr (std::is_same_v<decltype(value), bool&>) {
      value = int32_t(number) > 0;
    } else {
      value = std::remove_reference_t<decltype(value)>(number);
    }
  };
  read(set_.width);
  read(set_.height);
  read(set_.spawnRate);
  read(set_.mostAlive);
  read(set_.leastScale);
  read(set_.mostScale);
  read(set_.anchor.x);
  read(set_.anchor.y);
  read(set_.facing);
  read(set_.leastRotation);
  read(set_.mostRotation);
  read(set_.leastAngle);
  read(set_.mostAngle);
  read(set_.spread);
  read(set_.speed);
  read(set_.launchRate);
  read(set_.mostFlying);
  read(set_.loops);
  // Just the first call clears the children and starts the updates; later ones change the settings
  // under living particles and reset both timers.
  if (!std::exchange(started_, true)) {
    removeAllChildren();
    waiting_.clear();
    setUpdating(true);
  }
  spawnTimer_ = launchTimer_ = 0;
  return true;
}

// Without a picture it shows nothing and draws as many numbers.
RefPtr<ActionEffect> FakeParticleSystem::makeSprite() const {
  RefPtr<ActionEffect> sprite = ActionEffect::create(file_);
  if (!sprite) {
    sprite = make<ActionEffect>();
    sprite->init();
  }
  if (lighting_ != 0) sprite->setUniformFloat("u_lighting", lighting_);
  sprite->m_fActionSpeed = speed_;
  sprite->UpdateActionParamList(row_);
  sprite->setUpdating(true);
  sprite->setLoop(set_.loops);
  if (ownBlend_) sprite->setBlend(blend_);
  return sprite;
}

void FakeParticleSystem::spawn() {
  const Particle particle{make<Node>(), makeSprite(), 0};
  add(particle.holder);
  particle.holder->add(particle.sprite);
  const unsigned x = RandValue(whole(set_.width)), y = RandValue(whole(set_.height));
  // Centred on the system: with a width of 200, a draw of 0 lands at -100.
  particle.holder->setPosition(float(x) - set_.width / 2, float(y) - set_.height / 2);
  const int32_t low = percent(set_.leastScale), high = percent(set_.mostScale);
  // Scales are drawn in whole percent. Equal bounds take no draw: 1 and 1 give 100 / 100 = 1.
  particle.holder->setScale(float(low == high ? low : RandRange(low, high + 1)) / 100);
  // A facing particle gets its rotation in launch, when its heading is known.
  if (!set_.facing) particle.holder->setRotation(float(RandRange(set_.leastRotation, set_.mostRotation)));
  particle.holder->setAnchor(set_.anchor);
  waiting_.push_back(particle);
}

void FakeParticleSystem::launch() {
  // The one waiting longest goes first. The list must not be empty, which update checks.
  Particle particle = waiting_.front();
  waiting_.erase(waiting_.begin());
  const int32_t heading = RandRange(set_.leastAngle, set_.mostAngle + 1);
  const auto angle = float(heading + int32_t(RandValue(unsigned(set_.spread) + 1)));
  // Kept in radians for the sine and cosine in update, while the holder's rotation takes the
  // degrees.
  particle.angle = angle * 0.017453292f;
  if (set_.facing) particle.holder->setRotation(angle);
  flying_.push_back(particle);
}

void FakeParticleSystem::update(float dt) {
  if (!started_) return;
  // Signed, so that a negative limit from the table compares as below zero and not as a huge
  // number.
  const auto alive = [this] { return int64_t(waiting_.size() + flying_.size()); };
  if (alive() < set_.mostAlive) {
    spawnTimer_ += dt;
    // What is left of the timer carries over: at a rate of 10 a step of 0.25 spawns two and keeps
    // 0.05. While the limit is reached the timer stands still.
    for (; spawnTimer_ > interval(set_.spawnRate) && alive() < set_.mostAlive;
         spawnTimer_ -= interval(set_.spawnRate))
      spawn();
  }
  const auto mayLaunch = [this] { return int64_t(flying_.size()) < set_.mostFlying; };
  if (mayLaunch()) {
    launchTimer_ += dt;
    for (; !waiting_.empty() && mayLaunch() && launchTimer_ > interval(set_.launchRate);
         launchTimer_ -= interval(set_.launchRate))
      launch();
  }
  // Takes the holder out of the scene as well, so the node goes together with its list entry.
  const auto over = [](const Particle& particle) {
    if (!particle.sprite->isFinished()) return false;
    particle.holder->remove();
    return true;
  };
  std::erase_if(waiting_, over);
  std::erase_if(flying_, over);
  for (const Particle& particle : flying_)
    particle.holder->setPosition(particle.holder->getPosition() +
                                 Vec2{std::cos(particle.angle), std::sin(particle.angle)} *
                                     (set_.speed * dt));
}
