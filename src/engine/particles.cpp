/*
 * Reads particle effects from plist files and runs them as nodes. The description of an effect is
 * kept by path, and each node gets a copy, so its setters leave other nodes alone. An update ages
 * the particles, drops the dead, emits new ones, moves them all and finishes once emission has
 * stopped and none is left. Drawing turns each particle into one textured quad.
 */
#include "engine/particles.h"

#include <algorithm>
#include <cstdlib>

#include "engine/files.h"
#include "engine/layout.h"
#include "engine/log.h"
#include "engine/standins.h"
#include "engine/texture.h"
#include "engine/value.h"
#include "engine/zip.h"

namespace engine {
namespace {

constexpr int mostParticles = 10000;
// Shared by all effects; emit multiplies the greatest number of particles by it.
float globalRate = 1;

struct Range {
  float middle = 0, variance = 0;
  float draw() const {
    // Runs evenly from -1 to 1, so a middle of 90 with a variance of 40 gives 50 to 130.
    const float share = float(rand()) / (float(RAND_MAX) / 2) - 1;
    return middle + variance * share;
  }
};

struct Channels {
  float v[4];
  Channels operator+(const Channels& o) const {
    return {v[0] + o.v[0], v[1] + o.v[1], v[2] + o.v[2], v[3] + o.v[3]};
  }
  Channels operator*(float k) const { return {v[0] * k, v[1] * k, v[2] * k, v[3] * k}; }
};

struct ColorRange {
  Range channels[4];
  Channels draw() const {
    Channels c;
    // The variance can carry a channel outside 0 to 1.
    for (int i = 0; i < 4; ++i) c.v[i] = std::clamp(channels[i].draw(), 0.f, 1.f);
    return c;
  }
};

// What changes evenly over a particle's life.
template <class T>
struct Ramp {
  T now{}, perSecond{};
  void set(const T& from, const T& to, float seconds) {
    now = from;
    // From 40 to 30 in half a second is -20 per second. The seconds must not be 0, which spawn
    // sees to.
    perSecond = (to + from * -1) * (1 / seconds);
  }
  void advance(float dt) { now = now + perSecond * dt; }
};

Color toColor(const Channels& c) {
  // A new particle moves in the update that makes it without ageing, so a ramp can run slightly
  // past its end; the clamp catches that.
  const auto byte = [](float share) { return uint8_t(std::clamp(share, 0.f, 1.f) * 255 + 0.5f); };
  return {byte(c.v[0]), byte(c.v[1]), byte(c.v[2]), byte(c.v[3])};
}

std::string fromBase64(std::string_view text) {
  std::string bytes;
  uint32_t bits = 0;
  int count = 0;
  for (const char c : text) {
    static constexpr std::string_view digits =
        "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
    const size_t digit = digits.find(c);
    if (digit == std::string_view::npos) continue;  // line breaks and the end's padding
    bits = bits << 6 | uint32_t(digit);
    // Each digit brings six bits, and a byte leaves once eight are waiting. Four digits give three
    // bytes, with 4, 2 and then 0 bits left over.
    if ((count += 6) >= 8) bytes += char(bits >> (count -= 8));
  }
  return bytes;
}

RefPtr<Texture> readTexture(const Value& plist, const std::string& path) {
  // A picture inside the plist wins over a file name. If it can't be decoded the texture is null,
  // without a try at the name.
  if (std::string bytes = fromBase64(plist["textureImageData"].text()); !bytes.empty()) {
    // These two bytes open gzip data.
    if (bytes.starts_with("\x1f\x8b")) bytes = unzip(bytes, 4 << 20);
    Image image = decodeImage(bytes, path);
    return image ? make<Texture>(std::move(image)) : nullptr;
  }
  const std::string name = plist["textureFileName"].text();
  // Looks beside the plist first: "fx/fire.plist" and "fire.png" give "fx/fire.png". Without a
  // slash, rfind's npos plus 1 is 0 and the folder is empty.
  const std::string beside = path.substr(0, path.rfind('/') + 1) + name;
  return textures().load(files().exists(beside) ? beside : name);
}

// Pictures here don't carry their alpha, whatever the file's maker thought.
Blend readBlend(const Value& plist) {
  const auto factor = [&](const char* key, int otherwise) {
    const int number = plist[key].integer(otherwise);
    // Takes GL_ZERO, GL_ONE and the factors from GL_SRC_COLOR to GL_ONE_MINUS_DST_COLOR; other
    // numbers fall back to the default.
    return unsigned(number == 0 || number == 1 || (number >= 0x300 && number <= 0x307) ? number : otherwise);
  };
  const Blend blend{factor("blendFuncSource", 0x302), factor("blendFuncDestination", 0x303)};
  // GL_ONE would add the colour of transparent pixels at full strength, so GL_SRC_ALPHA replaces
  // it.
  return {blend.source == 1 ? 0x302 : blend.source, blend.destination};
}

}  // namespace

struct Particles::Emitter {
  // An emitter that isn't good makes load return null.
  bool good = false, radial = false, following = false;
  int most = 0;
  // Below 0, emission goes on until stop.
  float duration = -1;
  RefPtr<Texture> texture;
  Blend blend = normalBlend;
  Vec2 gravity, place;
  Range life, x, y, angle, speed, outward, sideways;  // degrees, counter-clockwise from the right
  Range startRadius, endRadius, turn;
  Range startSize, endSize, startSpin, endSpin;
  ColorRange startColor, endColor;
};

struct Particles::Particle {
  // Seconds left, counted down by update.
  float life;
  Vec2 born;  // the node's place in the world at that time
  Vec2 place, start, speed;
  // In radians, unlike the emitter's degrees. Radial particles use angle, turn and radius; the
  // others use speed, outward and sideways.
  float outward, sideways, angle, turn;
  Ramp<float> radius, size, spin;
  Ramp<Channels> color;
};

// A short burst of small shapes with its name.
Particles::Emitter Particles::standIn(const std::string& path) {
  Emitter e;
  e.good = hasStandIns();
  if (!e.good) return e;
  // Six particles that live 0.6 seconds come 0.1 seconds apart, in any direction.
  e.most = 6;
  e.duration = 0.6f;
  e.texture = make<Texture>(standInPicture(path));
  e.life = {0.6f, 0};
  e.angle = {0, 180};
  e.speed = {90, 40};
  e.startSize = {40, 0};
  e.endSize = {30, 0};
  for (ColorRange* const color : {&e.startColor, &e.endColor})
    for (Range& channel : color->channels) channel = {1, 0};
  // Alpha ends at 0, so the shapes fade out.
  e.endColor.channels[3] = {};
  return e;
}

Particles::Emitter Particles::read(const std::string& path) {
  const Value plist = loadPlist(path);
  if (!plist) return standIn(path);
  Emitter e;
  const auto number = [&](const std::string& key, double otherwise = 0) {
    return float(std::clamp(plist[key].number(otherwise), -1e6, 1e6));
  };
  const auto range = [&](const std::string& key, const std::string& variance = {}) {
    // Most variances are named after their key; the two accelerations pass a name of their own.
    return Range{number(key), number(variance.empty() ? key + "Variance" : variance)};
  };
  const auto color = [&](const std::string& key) {
    ColorRange c;
    const char* const names[] = {"Red", "Green", "Blue", "Alpha"};
    for (int i = 0; i < 4; ++i)
      c.channels[i] = {number(key + names[i], 1), number(key + "Variance" + names[i])};
    return c;
  };
  e.most = int(std::clamp(number("maxParticles"), 0.f, float(mostParticles)));
  // Returned while good is still false, so the effect counts as failed.
  if (!e.most) {
    log("Particles %s: maxParticles is missing", path.c_str());
    return e;
  }
  e.duration = number("duration", -1);
  e.radial = plist["emitterType"].integer() == 1;
  e.following = plist["following"].flag();
  e.gravity = {number("gravityx"), number("gravityy")};
  e.life = range("particleLifespan");
  e.x = {number("sourcePositionx"), number("sourcePositionVariancex")};
  e.y = {number("sourcePositiony"), number("sourcePositionVariancey")};
  e.angle = range("angle");
  e.speed = range("speed");
  e.outward = range("radialAcceleration", "radialAccelVariance");
  e.sideways = range("tangentialAcceleration", "tangentialAccelVariance");
  e.startRadius = range("maxRadius");
  e.endRadius = range("minRadius");
  e.turn = range("rotatePerSecond");
  e.startSize = range("startParticleSize");
  // The -1 for a missing key tells spawn to keep the starting size.
  e.endSize = {number("finishParticleSize", -1), number("finishParticleSizeVariance")};
  e.startSpin = range("rotationStart");
  e.endSpin = range("rotationEnd");
  e.startColor = color("startColor");
  e.endColor = color("finishColor");
  e.texture = readTexture(plist, path);
  e.blend = readBlend(plist);
  e.good = true;
  return e;
}

// Battles start the same few effects again and again.
std::map<std::string, Particles::Emitter>& Particles::known() {
  // Never deleted, so static destruction doesn't release the textures at exit; purge lets go of
  // them.
  static auto& all = *new std::map<std::string, Emitter>;
  return all;
}

RefPtr<Particles> Particles::load(const std::string& plistPath) {
  auto& all = known();
  auto found = all.find(plistPath);
  // Failures are kept as well: a bad file is read once until purge.
  if (found == all.end()) found = all.emplace(plistPath, read(plistPath)).first;
  return found->second.good ? RefPtr<Particles>(new Particles(found->second)) : nullptr;
}

RefPtr<Particles> Particles::smoke(int count, float size, float speed) {
  constexpr int side = 32;
  Image puff{side, side, std::vector<uint8_t>(side * side * 4, 255)};
  for (int i = 0; i < side * side; ++i) {
    const Vec2 away{float(i % side) * 2 / side - 1, float(i / side) * 2 / side - 1};
    // Alpha falls with the square of the distance: 120 in the middle, 90 halfway out and 0 from
    // the rim on.
    puff.pixels[size_t(i) * 4 + 3] = uint8_t(std::max(0.f, 1 - away.dot(away)) * 120);
  }
  Emitter e;
  e.most = std::clamp(count, 1, mostParticles);
  e.texture = make<Texture>(std::move(puff));
  e.life = {1.2f, 0.3f};
  e.x = {0, size / 4};
  e.angle = {90, 8};
  e.speed = {speed, speed / 4};
  e.startSize = {size, size / 4};
  e.endSize = {size * 2, 0};
  for (int i = 0; i < 3; ++i) e.startColor.channels[i] = e.endColor.channels[i] = {0.7f, 0.1f};
  // The end colour's alpha keeps its default of 0, so the smoke thins out to nothing.
  e.startColor.channels[3] = {0.8f, 0.1f};
  return RefPtr<Particles>(new Particles(e));
}

void Particles::purge() { known().clear(); }

Particles::Particles(const Emitter& emitter) : emitter_(std::make_unique<Emitter>(emitter)) {
  setUpdating(true);
}
Particles::~Particles() = default;

void Particles::start() {
  particles_.clear();
  // owed_ is emission time not yet turned into particles.
  elapsed_ = owed_ = 0;
  emitting_ = true;
  // Lets the finish callback be called again for this run.
  told_ = false;
}

// Living particles play on to their end; update calls finish after the last one.
void Particles::stop() { emitting_ = false; }
size_t Particles::getAlive() const { return particles_.size(); }
float Particles::getDuration() const { return emitter_->duration; }
void Particles::setDuration(float seconds) { emitter_->duration = seconds; }
float Particles::getLife() const { return emitter_->life.middle; }
void Particles::setBlend(Blend blend) { emitter_->blend = blend; }
void Particles::setSpeed(float speed) { emitter_->speed.middle = speed; }
void Particles::setStart(Color color, float size) {
  const uint8_t parts[] = {color.r, color.g, color.b, color.a};
  for (int i = 0; i < 4; ++i) emitter_->startColor.channels[i].middle = float(parts[i]) / 255;
  emitter_->startSize.middle = size;
}
void Particles::setFollowing(bool withNode) { emitter_->following = withNode; }
void Particles::setGlobalRate(float rate) { globalRate = std::max(rate, 0.f); }
float Particles::getGlobalRate() { return globalRate; }

void Particles::spawn() {
  const Emitter& e = *emitter_;
  Particle p{};
  // The ramps below divide by the life, so it has to be drawn first and stay above 0.
  p.life = std::max(e.life.draw(), 0.01f);
  p.born = worldPoint({});
  p.place = p.start = {e.x.draw(), e.y.draw()};
  p.color.set(e.startColor.draw(), e.endColor.draw(), p.life);
  const float size = std::max(e.startSize.draw(), 0.f);
  p.size.set(size, e.endSize.middle < 0 ? size : std::max(e.endSize.draw(), 0.f),
             p.life);  // below 0: as at first
  const float spin = e.startSpin.draw();
  p.spin.set(spin, e.endSpin.draw(), p.life);
  p.angle = radians(e.angle.draw());
  if (e.radial) {
    const float radius = e.startRadius.draw();
    p.radius.set(radius, e.endRadius.draw(), p.life);
    p.turn = radians(e.turn.draw());
  } else {
    p.speed = Vec2{std::cos(p.angle), std::sin(p.angle)} * e.speed.draw();
    p.outward = e.outward.draw();
    p.sideways = e.sideways.draw();
  }
  particles_.push_back(p);
}

void Particles::emit(float dt) {
  // The global rate changes both how many may live at once and how quickly they come.
  const size_t most = size_t(std::min(float(emitter_->most) * globalRate, float(mostParticles)));
  if (most) {
    // One life spread over all places: 2 seconds and 100 particles make 0.02 seconds. A frame of
    // 0.05 then spawns two and owes 0.01.
    const float interval = std::max(emitter_->life.middle, 0.01f) / float(most);
    for (owed_ += dt; owed_ >= interval && particles_.size() < most; owed_ -= interval) spawn();
    // While every place is taken the debt would grow and come out as a burst later; one interval
    // is the most that is kept.
    owed_ = std::min(owed_, interval);
  }
  elapsed_ += dt;
  // Checked after spawning, so even a duration of 0 gets one update of emission.
  if (emitter_->duration >= 0 && elapsed_ >= emitter_->duration) stop();
}

void Particles::move(Particle& p, float dt) const {
  if (emitter_->radial) {
    p.angle += p.turn * dt;
    p.radius.advance(dt);
    p.place = p.start + Vec2{std::cos(p.angle), std::sin(p.angle)} * p.radius.now;
  } else {
    const float distance = p.place.length();
    // Outward means away from the node's origin, not from the particle's start. Exactly on the
    // origin there is no direction, and only gravity acts.
    const Vec2 out = distance > 0 ? p.place / distance : Vec2();
    // The sideways push is at a right angle to it, counter-clockwise.
    p.speed += (out * p.outward + Vec2{-out.y, out.x} * p.sideways + emitter_->gravity) * dt;
    p.place += p.speed * dt;
  }
  p.color.advance(dt);
  p.size.advance(dt);
  p.spin.advance(dt);
}

void Particles::update(float dt) {
  // Ageing comes first so that the dead free their places before emit counts them.
  for (Particle& p : particles_) p.life -= dt;
  std::erase_if(particles_, [](const Particle& p) { return p.life <= 0; });
  if (emitting_) emit(dt);
  for (Particle& p : particles_) move(p, dt);
  if (!emitting_ && particles_.empty()) finish();
}

void Particles::finish() {
  // Keeps the node alive if the callback or remove gives up the last other reference.
  const RefPtr<Particles> self = this;
  // Marked before the call, so a start within the callback can clear it for the next run.
  if (!std::exchange(told_, true))
    if (const auto call = finish_) call(this);
  if (autoRemove_ && !emitting_) remove();  // the callback may have started it again
}

void Particles::draw(Renderer& renderer) {
  if (!emitter_->texture || particles_.empty()) return;
  // Takes world points into the node's coordinates, to cancel the node's movement since birth.
  // Born at x 100 with the node now at 150, a particle shifts by -50 and stays where it was.
  const Affine back = drawnTransform().inverse();
  quads_.clear();
  for (const Particle& p : particles_) {
    const Vec2 middle = emitter_->following ? p.place : p.place + back * p.born;
    // Spin is clockwise, while sine and cosine turn counter-clockwise.
    const float half = p.size.now / 2, angle = -radians(p.spin.now);
    // The half edges x and y are at right angles, so the corners are sums and differences of the
    // two.
    const Vec2 x = Vec2{std::cos(angle), std::sin(angle)} * half, y{-x.y, x.x};
    const Color c = toColor(p.color.now) * drawnColor();
    const auto corner = [&](Vec2 at, float u, float v) { return Vertex{at.x, at.y, 0, c, u, v}; };
    quads_.push_back({corner(middle - x + y, 0, 0), corner(middle - x - y, 0, 1),
                      corner(middle + x + y, 1, 0), corner(middle + x - y, 1, 1)});
  }
  renderer.quads(emitter_->texture, quads_.data(), quads_.size(), drawnTransform(), emitter_->blend,
                 getMaterial(), getGlobalZ());
}

}  // namespace engine
