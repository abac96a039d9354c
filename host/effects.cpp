/*
 * Turns a function that makes an effect into an opener that shows it in a scene of its own. The
 * four groups register theirs through addEffect, and nothing is built until the opener is called.
 * The scene's update then makes the node, places it and replaces it once it has lost its parent.
 */
#include "host/effects.h"

#include <cmath>

#include "engine/director.h"
#include "engine/label.h"
#include "engine/sprite.h"

using namespace engine;

void addEffectOpeners(std::vector<Opener>& all) {
  addNodeEffects(all);
  addModelEffects(all);
  addPrimitiveEffects(all);
  addBattleEffects(all);
}

namespace {

class EffectScene : public Scene {
 public:
  EffectScene(const std::string& name, MakeEffect make, EffectShow show)
      : make_(std::move(make)), show_(show) {
    const auto title = engine::make<Label>("effect " + name, TextStyle{});
    title->setPosition(getContentSize().width / 2, 60);
    add(engine::make<ColorLayer>(Color{24, 32, 56}, getContentSize()));
    add(title);
    setUpdating(true);
  }
  void update(float dt) override {
    constexpr float rest = 0.5f, radius = 150, turn = 3;
    time_ += dt;
    // The pause counts down only while no effect is on show, because the && skips the subtraction
    // otherwise. rest_ begins at 0, so the first effect comes with the first update and later ones
    // after half a second.
    if ((!effect_ || !effect_->getParent()) && (rest_ -= dt) <= 0) {
      rest_ = rest;
      effect_ = make_();
      add(effect_);
      if (effect_) effect_->setPosition(show_.at);
    }
    // At 3 radians a second a round takes about 2.1 seconds.
    if (effect_ && show_.moves)
      effect_->setPosition(show_.at + Vec2{std::cos(time_ * turn), std::sin(time_ * turn)} * radius);
  }

 private:
  MakeEffect make_;
  EffectShow show_;
  RefPtr<Node> effect_;
  float rest_ = 0, time_ = 0;
};

}  // namespace

void addEffect(std::vector<Opener>& all, const std::string& name, const std::string& help, MakeEffect make,
               EffectShow show) {
  all.push_back(
      {"effect", name, help, [=] { director().run(engine::make<EffectScene>(name, make, show)); }, true});
}
