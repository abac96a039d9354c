/*
 * Plays a row of timed steps on a sprite, each moving up to seven channels such as opacity, scale
 * or position from one value to another. UpdateActionParamList turns the row's cells into steps
 * and starts the first; update then advances the current step, applies its enabled channels and
 * goes on to the next, starting over while loop_ is set.
 */
#include <algorithm>
#include <limits>

#include "effects/primitives/shader_sprites.h"
#include "tables/cells.h"

using namespace engine;

namespace {

enum Channel { Opacity, Lighting, ScaleX, ScaleY, Rotation, MoveX, MoveY, Channels };
// 4 + 7 * 3 = 25 cells: duration, two for the anchor, texture, then a switch, a start and an end
// for each channel in the order of Channel.
constexpr size_t stepSize = 4 + Channels * 3;  // cells of a step

// The caller must make sure that a full step of cells follows; nothing is checked here.
ActionEffectParam readStep(const tagSTblEffConfItem* cell) {
  const auto number = [&](size_t i) { return float(tables::toDouble(cell[i].Value)); };
  ActionEffectParam step{number(0), {number(1), number(2)}, cell[3].Value, {}};
  for (size_t i = 4; i < stepSize; i += 3) {
    EffectParamRange range;
    range.enabled = int32_t(tables::toInteger(cell[i].Value)) > 0;
    if (range.enabled) range = {true, number(i + 1), number(i + 2), number(i + 2) - number(i + 1)};
    step.ranges.push_back(range);
  }
  return step;
}

}  // namespace

RefPtr<ActionEffect> ActionEffect::create(const std::string& file) {
  auto sprite = make<ActionEffect>();
  if (!sprite->load(file)) return {};
  sprite->init();
  return sprite;
}

bool ActionEffect::init() {
  initGLProgramState("Shaders2D/ActionEffect.fsh");
  setUniformFloat("u_lighting", 1);
  steps_.clear();
  elapsed_ = 0;
  step_ = 0;
  playing_ = finished_ = false;
  loop_ = true;
  return true;
}

bool ActionEffect::initGLProgramState(const std::string& shader) {
  program_ = make<Material>(loadProgram(shader));
  return program_->getProgram() != nullptr;
}

void ActionEffect::setUniformFloat(const std::string& name, float value) {
  if (program_) program_->setFloat(name, value);
}

void ActionEffect::updateAnchorPoint(Vec2 anchor) {
  const Vec2 way = anchor - getAnchor();
  const Size size = getContentSize();
  // Moves the sprite with its anchor so that the picture stays in place: at 100 by 40, going from
  // anchor 0.5, 0.5 to 0, 0 shifts the position by -50, -20.
  const Vec2 position = getPosition() + Vec2{way.x * size.width, way.y * size.height};
  setAnchor(anchor);
  setPosition(position);
}

// A step without duration cuts the row off for all who read it later.
bool ActionEffect::UpdateActionParamList(CTblEffConf::CItem* row) {
  if (!row) return false;
  steps_.clear();
  auto& cells = row->ConfItemList;
  // Reads whole steps only; 60 cells give two steps and the last 10 are ignored.
  for (size_t k = 0; cells.size() >= k + stepSize; k += stepSize) {
    ActionEffectParam step = readStep(&cells[k]);
    // Written as a negation so that a duration that isn't a number ends the list too.
    if (!(step.duration > 0)) {
      cells.resize(k);
      break;
    }
    steps_.push_back(std::move(step));
  }
  if (steps_.empty()) return false;
  step_ = 0;
  playing_ = true;
  setMaterial(program_);
  change(steps_[0]);
  for (size_t i = Opacity; i <= ScaleY; ++i)
    if (steps_[0].ranges[i].enabled) apply(i, 0);
  return true;
}

void ActionEffect::apply(size_t channel, float value) {
  switch (channel) {
    case Opacity: setOpacity(uint8_t(int64_t(value))); break;
    case Lighting: setUniformFloat("u_lighting", value); break;
    case ScaleX: setScaleX(value); break;
    case ScaleY: setScaleY(value); break;
    case Rotation: setRotation(value); break;
    // Adds to the current position in each update, while the other channels set their value
    // outright.
    case MoveX: setPositionX(getPosition().x + value); break;
    case MoveY: setPositionY(getPosition().y + value); break;
  }
}

void ActionEffect::change(const ActionEffectParam& step) {
  if (step.texture.find("png") != std::string::npos)
    if (const RefPtr<Texture> texture = textures().load(step.texture)) setTexture(texture);
  if (!(step.anchor == getAnchor())) updateAnchorPoint(step.anchor);
}

void ActionEffect::update(float dt) {
  if (!playing_ || finished_ || steps_.empty()) return;
  const ActionEffectParam& step = steps_[step_];
  elapsed_ += dt;
  const float share = elapsed_ / std::max(step.duration, std::numeric_limits<float>::epsilon());
  // With a duration of 2 and 0.5 elapsed this is 0.25, so a channel from 100 to 200 stands at 125.
  const float progress = share < 1 ? std::max(share, 0.f) : 1;
  for (size_t i = 0; i < Channels; ++i)
    if (step.ranges[i].enabled) apply(i, step.ranges[i].from + progress * step.ranges[i].delta);
  if (progress < 1) return;
  // Time beyond the step's end is dropped, not carried into the next step.
  elapsed_ = 0;
  const size_t before = step_;
  step_ = (step_ + 1) % steps_.size();
  if (step_ == 0 && !loop_) {
    finished_ = true;
  } else if (step_ != before) {
    change(steps_[step_]);
  }
}
