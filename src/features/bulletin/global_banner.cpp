#include "features/bulletin/global_banner.h"

#include "engine/action.h"
#include "engine/director.h"
#include "engine/label.h"
#include "engine/sprite.h"
#include "features/common/shortcuts.h"

using namespace engine;

void GlobalBanner::onEnter() {
  Layout::onEnter();
  PurgeWnd();
  setUpdating(true);
}

void GlobalBanner::update(float) {
  if (!getChildren().empty() || m_oQueue.empty() || !IsHome()) return;
  ShowMessage(m_oQueue.front());
  m_oQueue.pop_front();
}

void GlobalBanner::ShowMessage(const std::string& text) {
  const Size screen = director().getDesignSize();
  const auto strip = make<Sprite>("normalscene/common/top_gonggao.png");
  add(strip);
  strip->setAnchor(0, 0);
  strip->setPosition(0, screen.height - 260);

  const auto label = make<Label>(text, TextStyle{.font = "simhei.ttf", .size = 24});
  const float y = strip->getContentSize().height / 2;
  strip->add(label);
  label->setAnchor(0, 0.5f);
  label->setPosition(screen.width + 20, y);
  const auto end = [this] {
    setEnabled(false);
    PurgeWnd();
  };
  label->run(sequence({wait(1.6f), moveTo(15, {-label->getContentSize().width, y}), call(end)}));
  setEnabled(true);
}
