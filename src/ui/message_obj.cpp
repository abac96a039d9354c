#include "ui/message_obj.h"

#include <algorithm>

#include "engine/action.h"
#include "engine/label.h"

using namespace engine;

MessageObj::~MessageObj() = default;

void MessageObj::ShowMessage(Node* node, const std::string& text) {
  if (!node) return;
  const RefPtr<MessageObj> held(this);
  if (getParent() != node) moveTo(node);
  show(text);
  setVisible(true);
}

void MessageObj::moveTo(Node* node) {
  m_oWaiting.clear();
  remove();
  for (Line& line : m_oLines) reset(line);
  node->add(this);
  setPosition(node->getCenter());
}

void MessageObj::reset(Line& line) {
  if (!line.label) {
    TextStyle style;
    style.font = "simhei.ttf";
    style.size = 20;
    line.label = make<Label>("", style);
    add(line.label);
  }
  line.busy = false;
  line.label->stopAllActions();
  line.label->setPosition(0, 0);
  line.label->setOpacity(255);
  line.label->setVisible(false);
}

// Lines that have not set off yet are given room.
void MessageObj::show(const std::string& text) {
  const auto idle = std::ranges::find(m_oLines, false, &Line::busy);
  if (idle == std::end(m_oLines)) return m_oWaiting.push_back(text);
  const auto before = std::ranges::count_if(
      m_oLines, [](const Line& line) { return line.busy && line.label->getPosition().y == 0; });
  Label* const label = idle->label;
  idle->busy = true;
  label->setText(text);
  label->setVisible(before == 0);
  label->run(sequence({wait(0.2f * float(before)), engine::show(true), engine::moveTo(1.6f, {0, 150}),
                       fadeOut(0.15f), call([this, idle] { onRisen(*idle); })}));
}

void MessageObj::onRisen(Line& line) {
  reset(line);
  if (!m_oWaiting.empty()) {
    const std::string next = std::move(m_oWaiting.front());
    m_oWaiting.pop_front();
    show(next);
  } else if (std::ranges::none_of(m_oLines, &Line::busy)) {
    setVisible(false);
    remove();
  }
}
