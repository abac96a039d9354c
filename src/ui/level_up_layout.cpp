#include "ui/level_up_layout.h"

#include "engine/action.h"
#include "engine/director.h"
#include "engine/layout.h"

using namespace engine;

void CommonLevelUpLayout::InitLayout() {
  const Size screen = director().getDesignSize();
  setAnchor(0.5f, 0.5f);
  setPosition(screen.width / 2, screen.height / 2);
  setTouchEnabled(false);
}

Ui CommonLevelUpLayout::load(LevelUpType type) {
  const auto layout = loadLayout(type == Title ? "Upgrade.json" : "Normal_WingMan_Root.json");
  if (!layout) return {};
  layout->setTouchEnabled(false);
  layout->setAnchor(0.5f, 0.5f);
  layout->setPosition(0, 0);
  add(layout);
  if (type != Title) return layout.get();
  m_oTitle = Ui(layout.get())["Image_Tips_Title"];
  if (m_oTitle) m_oTitlePlace = m_oTitle.Get()->getPosition();
  return layout.get();
}

void CommonLevelUpLayout::ShowCommonLevelUp(LevelUpType type, std::function<void()> done) {
  m_pfDone = std::move(done);
  stopAllActions();
  setOpacity(0);
  run(fadeIn(0.1f));
  if (type < Title || type > WingMan2) return;
  for (const Ui& layout : m_oLayouts) layout.Hide();
  Ui& layout = m_oLayouts[type];
  if (!layout) layout = load(type);
  layout.Show();
  if (type == Title) playTitle();
}

// The title rises, larger, and falls back.
void CommonLevelUpLayout::playTitle() {
  Node* const title = m_oTitle.Get();
  if (!title) return close();  // or the caller would wait for ever
  title->stopAllActions();
  title->setPosition(m_oTitlePlace);
  title->setScale(1);
  title->setOpacity(0);
  title->run(sequence({
      together({fadeIn(0.3f), scaleTo(0.3f, 1.5f), moveBy(0.3f, Vec2{0, 40})}),
      together({ease(Ease::In, scaleTo(0.3f, 1), 0.3f), ease(Ease::In, moveBy(0.3f, Vec2{0, -40}), 0.3f)}),
      wait(0.15f),
      fadeOut(0.3f),
      call([this] { close(); }),
  }));
}

void CommonLevelUpLayout::close() {
  run(sequence({fadeOut(0.15f), call([this] {
                  if (const auto done = std::exchange(m_pfDone, nullptr)) done();
                })}));
}
