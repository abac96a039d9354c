#include "features/common/screens.h"

#include <utility>

#include "engine/action.h"
#include "engine/director.h"
#include "engine/layout.h"

using namespace engine;

Ui LoadScreen(const Ui& panel, const std::string& file) {
  const auto screen = panel ? loadLayout(file) : nullptr;
  if (!screen) return {};
  screen->setPosition(0, 0);
  panel.Get()->add(screen);
  return screen.get();
}

static void play(const Ui& screen, RefPtr<Action> action, std::function<void()> done) {
  if (!screen) {
    if (done) done();
    return;
  }
  screen.Get()->stopAllActions();
  screen.Get()->run(sequence({std::move(action), done ? call(std::move(done)) : nullptr}));
}

static Vec2 beside() { return {director().getDesignSize().width, 0}; }

void SlideScreenOut(const Ui& screen, std::function<void()> done) {
  play(screen, ease(Ease::BackIn, moveTo(0.3f, beside())), std::move(done));
}

void SlideScreenIn(const Ui& screen, std::function<void()> done) {
  if (Node* const node = screen.Show().Get()) {
    node->setPosition(beside());
    node->setOpacity(255);
  }
  play(screen, ease(Ease::BackOut, moveTo(0.5f, {0, 0})), std::move(done));
}

void FadeAndSlideScreenIn(const Ui& screen) {
  if (Node* const node = screen.Show().Get()) node->setOpacity(30);
  play(screen, fadeOut(0.1f), [screen] { SlideScreenIn(screen); });
}
