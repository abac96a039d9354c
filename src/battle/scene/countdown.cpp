#include "battle/scene/countdown.h"

#include "effects/nodes/factory.h"
#include "engine/director.h"
#include "engine/skeleton.h"
#include "engine/sound.h"
#include "engine/sprite.h"

using namespace engine;

RefPtr<Node> AddCountdownSign(Node* parent, const std::string& name, const std::string& picture,
                              unsigned effect, Vec2 effectPlace) {
  const auto sign = make<Sprite>(picture);
  const Size window = director().getDesignSize();
  sign->setPosition(window.width / 2, window.height / 2);
  sign->setScale(0.2f);
  sign->setVisible(false);
  parent->add(sign, 0, name);
  if (const RefPtr<Node> glow = effect ? CreateEffNodeByID(effect) : nullptr) {
    glow->setPosition(effectPlace);
    if (auto* drawn = dynamic_cast<Skeleton*>(glow.get())) drawn->setBlend(additiveBlend);
    sign->add(glow);
  }
  return sign;
}

RefPtr<Action> CountDown(Node* parent, RefPtr<Action> (*grow)()) {
  static constexpr std::pair<const char*, const char*> numbers[] = {
      {"ArenaThree", "battlescene/ui/arena_text_3.png"},
      {"ArenaTwo", "battlescene/ui/arena_text_2.png"},
      {"ArenaOne", "battlescene/ui/arena_text_1.png"}};
  Actions steps{wait(0.5f)};
  for (const auto& [name, picture] : numbers) {
    const RefPtr<Node> number = AddCountdownSign(parent, name, picture, 627, {70, 70});
    steps.push_back(call([number, grow] {
      number->setVisible(true);
      sound().playEffect("audio/effect/pause.mp3");
      number->run(grow());
    }));
    steps.push_back(wait(1));
    steps.push_back(call([number] { number->remove(); }));
  }
  return sequence(std::move(steps));
}
