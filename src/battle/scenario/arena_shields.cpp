/*
 * Draws two mirrored sets of three shield sprites and keeps them flickering until one set breaks.
 * The constructor fills m_poPart before it starts the loops; from then on ShieldBlink is called
 * again by the end of the action it has run. Break clears a flag in m_bUp, which the loops still
 * running read at their next turn.
 */
#include "battle/scenario/arena_shields.h"

#include "battle/barrage/random.h"
#include "battle/core_manager.h"
#include "engine/action.h"
#include "engine/director.h"

using namespace engine;

ArenaShields::ArenaShields(Node* field) {
  // Indexed by Part, so the rows have to keep the enum's order.
  constexpr struct {
    const char* file;
    float distance;  // from the edge
  } parts[] = {{"battlescene/ui/shield.png", 160},
               {"battlescene/ui/shield_front.png", 260},
               {"battlescene/ui/shield_inner.png", 230}};
  const Size window = director().getDesignSize();
  for (const Set set : {Top, Bottom})
    for (int part = Outer; part <= Inner; ++part) {
      const RefPtr<Sprite> sprite = make<Sprite>(parts[part].file);
      const float y = parts[part].distance;
      sprite->setPosition(window.width / 2, set == Top ? window.height - y : y);
      if (set == Top) sprite->setRotation(180);
      field->add(sprite, 100);
      m_poPart[set][part] = sprite;
    }
  for (unsigned char part = 0; part < 4; ++part) ShieldBlink(part);
  for (const auto& set : m_poPart) set[Outer]->run(repeat(sequence({fadeOut(1), fadeIn(1)})));
}

ArenaShields::~ArenaShields() {
  // The blink callbacks hold a bare this, and the field still has the sprites.
  for (const auto& set : m_poPart)
    for (const auto& part : set) part->stopAllActions();
}

// Parts: the front ones, top and bottom, then the inner ones.
void ArenaShields::ShieldBlink(unsigned char part) {
  const unsigned a = RandValue(4);
  const unsigned b = RandValue(99) + 1;
  const unsigned c = b >= 50 ? RandValue(95) : RandValue(5);
  if (!m_bUp[Top] || !m_bUp[Bottom] || CoreManager::GetInstance()->GetGameResult() != 0) return;
  // Part 3 gives m_poPart[1][Inner], the bottom inner sprite.
  Sprite* const sprite = m_poPart[part % 2][part < 2 ? Front : Inner];
  const float fade = float(a + 1) / 40;
  const RefPtr<Action> again = call([this, part] { ShieldBlink(part); });
  sprite->stopAllActions();
  // At full opacity it fades out; otherwise it fades in and waits, with c = 10 for 15 / 300 =
  // 0.05.
  if (sprite->getOpacity() == 255)
    sprite->run(sequence({fadeOut(fade), again}));
  else
    sprite->run(sequence({fadeIn(fade), wait(float(c + 5) / 300), again}));
}

void ArenaShields::Break(Set set) {
  // The other set's blink loops end at their next turn; those sprites keep the opacity they have
  // then.
  m_bUp[set] = false;
  for (const auto& part : m_poPart[set]) {
    part->stopAllActions();
    part->run(fadeOut(0.5f));
  }
}
