#include "features/common/button_glow.h"

#include "effects/primitives/spiner.h"
#include "engine/skeleton.h"
#include "ui/showcase.h"

ButtonGlow::ButtonGlow(const Ui& button, engine::Vec2 lightScale, engine::Vec2 sparkScale, bool sparksLoop) {
  if (!button) return;
  if (auto* const light = PlayArmature(button.Get(), "chuzhantexiaoguang", {.loop = true})) {
    light->setScale(lightScale.x, lightScale.y);
    m_oLight = light;
  }
  const engine::Vec2 raised{0, button.Get()->getContentSize().height / 4};
  if (auto* const sparks =
          PlayArmature(button.Get(), "chuzhantexiaolizi", {.loop = true, .offset = raised})) {
    sparks->setScale(sparkScale.x, sparkScale.y);
    if (!sparksLoop) sparks->play(size_t{0});
    m_oSparks = sparks;
  }
}

void ButtonGlow::Show(bool on) const {
  m_oLight.Show(on);
  m_oSparks.Show(on);
}

void AddClaimGlow(engine::Node& cell) {
  const std::string file = "uieffect/biankuang/eff_feijiuibiankuang";
  const auto glow = Spiner::createWithFile(file + ".json", file + ".atlas", 1);
  glow->setPosition(cell.getCenter());
  cell.add(glow, 10);
  glow->play(size_t{0}, 0);
}
