// The ground goes dark for skills.
#include <utility>

#include "battle/core_manager.h"
#include "battle/scenario/stage_field.h"
#include "engine/action.h"
#include "engine/director.h"

using namespace engine;

void StageField::ShadeForSkill(unsigned ms) {
  // A shade still running from an earlier skill would otherwise go on changing the opacity beside
  // this one. For 1000 ms the whole takes 0.2 + 0.5 + 1 + 0.5 = 2.2 seconds.
  m_poShade->stopAllActions();
  m_poShade->setVisible(true);
  m_poShade->setOpacity(0);
  m_poShade->run(sequence({wait(0.2f), fadeTo(0.5f, 250), wait(float(ms) / 1000), call([this] {
                             if (!CoreManager::GetInstance()->m_bFinalState) m_poShade->run(fadeOut(0.5f));
                           })}));
}

void StageField::BeginFinal() {
  m_bFinal = true;
  m_poShade->stopAllActions();
  m_poShade->setVisible(true);
  m_poShade->setOpacity(220);
  m_poShade->run(sequence({wait(0.5f), fadeTo(3, 200), call([this] {
                             // The pulse between 130 and 200 has no end of its own; it runs until
                             // something stops the shade's actions, as EndFinal does.
                             m_poShade->run(repeat(sequence({fadeTo(0.5f, 130), fadeTo(0.5f, 200)})));
                           })}));
  m_poLayer[2]->run(fadeOut(1));
  ShowSpeedLines();
}

void StageField::EndFinal() {
  // Clearing the flag while testing it makes a second call do nothing.
  if (!std::exchange(m_bFinal, false)) return;
  m_poLayer[2]->run(fadeIn(1));
  m_poShade->stopAllActions();
  m_poShade->run(sequence({fadeOut(1), show(false)}));
}

void StageField::ShowSpeedLines() {
  const Size window = director().getDesignSize();
  // Two pictures, one a screen above the other, fall by one screen height and jump back together.
  // The upper one ends where the lower began, so the lines seem to stream without a gap.
  for (const float height : {0.5f, 1.5f}) {
    const RefPtr<Sprite> lines = make<Sprite>("battlescene/ui/speedline.png");
    const Size size = lines->getContentSize();
    if (size.width > 0 && size.height > 0)
      lines->setScale(window.width / size.width, window.height / size.height);
    const Vec2 place{window.width / 2, window.height * height};
    lines->setPosition(place);
    lines->setOpacity(250);
    m_poGame->add(lines, -4);
    lines->run(repeat(sequence({moveBy(0.1f, {0, -window.height}),
                                call([node = lines.get(), place] { node->setPosition(place); })})));
    // Runs beside the endless fall and takes the node away after 0.4 + 0.7 + 0.3 = 1.4 seconds.
    lines->run(sequence({fadeIn(0.4f), wait(0.7f), fadeOut(0.3f), removeSelf()}));
  }
}
