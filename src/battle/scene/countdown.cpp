/*
 * Makes the signs of a countdown and the action that plays them. CountDown creates its three
 * numbers at once, hidden, and answers one sequence that shows, sounds and removes them in turn;
 * nothing happens until the caller runs it.
 */
#include "battle/scene/countdown.h"

#include "effects/nodes/factory.h"
#include "engine/director.h"
#include "engine/skeleton.h"
#include "engine/sound.h"
#include "engine/sprite.h"

using namespace engine;

RefPtr<Sprite> AddSign(Node* parent, const char* name, const char* picture, Vec2 place) {
  const auto sign = make<Sprite>(picture);
  sign->setPosition(place);
  sign->setVisible(false);
  parent->add(sign, 0, name);
  return sign;
}

void AddGlow(Node* sign, uint32_t effect, Vec2 place) {
  const RefPtr<Node> glow = CreateEffNodeByID(effect);
  // An effect that can't be made costs only the glow; the sign stays.
  if (!glow) return;
  if (auto* skeleton = dynamic_cast<Skeleton*>(glow.get())) skeleton->setBlend(additiveBlend);
  glow->setPosition(place);
  sign->add(glow);
}

RefPtr<Action> CountDown(Node* parent, RefPtr<Action> (*grow)()) {
  static constexpr std::pair<const char*, const char*> numbers[] = {
      {"ArenaThree", "battlescene/ui/arena_text_3.png"},
      {"ArenaTwo", "battlescene/ui/arena_text_2.png"},
      {"ArenaOne", "battlescene/ui/arena_text_1.png"}};
  const Size window = director().getDesignSize();
  // Half a second of rest, then one per number: they appear at 0.5, 1.5 and 2.5, and the sequence
  // ends at 3.5 seconds. Callers time what follows by this.
  Actions steps{wait(0.5f)};
  for (const auto& [name, picture] : numbers) {
    const RefPtr<Node> number = AddSign(parent, name, picture, {window.width / 2, window.height / 2});
    number->setScale(0.2f);
    AddGlow(number, 627, {70, 70});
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
