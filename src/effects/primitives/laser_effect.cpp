/*
 * Draws a laser as one picture stacked upwards from the sprite's foot. After create() has loaded
 * the picture, init() prepares a material of its own and begins with a single stack. SetLength()
 * rebuilds the stack and gives the shader the height at which the beam ends.
 * UpdateActionParamList() starts the swinging brightness that update() then passes on, and it is
 * also what puts the material on the sprite.
 */
#include <algorithm>
#include <cmath>

#include "effects/primitives/shader_sprites.h"
#include "effects/primitives/sketch.h"

using namespace engine;

RefPtr<LaserEffect> LaserEffect::create(const std::string& file) {
  auto sprite = make<LaserEffect>();
  if (!sprite->load(file)) return {};
  sprite->init();
  return sprite;
}

bool LaserEffect::init() {
  initGLProgramState("Shaders2D/EffectAimLightingMovingY.fsh");
  setUniformFloat("u_lighting", 1);
  setUniformFloat("u_speed", 1);
  playing_ = false;
  swing_.elapsed = 0;
  setAnchor(0.5f, 0);
  tiles_ = getQuads();
  length_ = getTextureRect().height;
  setUniformFloat("u_offset", end_);
  return true;
}

bool LaserEffect::initGLProgramState(const std::string& shader) {
  program_ = make<Material>(loadProgram(shader));
  return program_->getProgram() != nullptr;
}

void LaserEffect::setUniformFloat(const std::string& name, float value) { program_->setFloat(name, value); }
void LaserEffect::setUniformVec3(const std::string& name, Vec3 value) { program_->setVec3(name, value); }

// The elapsed time carries over, so new parameters do not restart a swing that is under way.
void LaserEffect::UpdateActionParamList(float duration, float a, float b) {
  swing_ = {duration, a, b, swing_.elapsed};
  playing_ = true;
  setMaterial(program_);
}

// Whole pictures are stacked: a length of 250 with a picture 100 high gives ceil(2.5) = 3 tiles,
// raised by 0, 100 and 200. The clamp keeps one tile for a length of zero or less.
void LaserEffect::SetLength(float length) {
  constexpr float most = 1000;
  length_ = length;
  const float height = getTextureRect().height;
  const std::vector<Quad> picture = getQuads();
  if (picture.empty() || !(height > 0)) return;
  const auto count = size_t(std::clamp(std::ceil(length / height), 1.f, most));
  tiles_.assign(count, picture[0]);
  for (size_t i = 0; i < count; ++i)
    for (Vertex* v : {&tiles_[i].topLeft, &tiles_[i].bottomLeft, &tiles_[i].topRight, &tiles_[i].bottomRight})
      v->y += float(i) * height;
  // The end is a world height taken from the present position, so a laser that has moved needs
  // another SetLength().
  const Vec2 world = getParent() ? getParent()->worldPoint(getPosition()) : getPosition();
  end_ = world.y - getAnchor().y * getContentSize().height + length;
  setUniformFloat("u_offset", end_);
}

void LaserEffect::update(float dt) {
  if (playing_) setUniformFloat("u_lighting", swing_.Step(dt));
}

void LaserEffect::DebugDraw(Renderer& renderer) const {
  constexpr float width = 12;
  Eff::Sketch sketch(width);
  sketch.dot(nodePoint({getPosition().x, end_}), width);
  for (const Quad& tile : tiles_) sketch.outline({tile.bottomLeft, tile.bottomRight, tile.topLeft});
  sketch.draw(renderer, drawnTransform(), getGlobalZ());
}

void LaserEffect::draw(Renderer& renderer) {
  if (!getTexture()) return;
  const Color color = drawnColor();
  for (Quad& quad : tiles_)
    quad.topLeft.color = quad.bottomLeft.color = quad.topRight.color = quad.bottomRight.color = color;
  renderer.quads(getTexture(), tiles_.data(), tiles_.size(), drawnTransform(), getBlend(), getMaterial(),
                 getGlobalZ());
}
