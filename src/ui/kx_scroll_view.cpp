#include "ui/kx_scroll_view.h"

#include "engine/action.h"
#include "engine/log.h"

using namespace engine;

KXScrollView* KXScrollView::createFromScrollView(const Ui& source) {
  auto* const old = source.As<Widget>();
  Node* const parent = old ? old->getParent() : nullptr;
  if (!parent) return nullptr;
  const auto list = make<KXScrollView>();
  const auto* const view = dynamic_cast<const ScrollView*>(old);
  list->setHorizontal(view && view->getDirection() == ScrollView::Direction::Horizontal);
  list->setContentSize(old->getContentSize());
  list->setAnchor(old->getAnchor());
  list->setPosition(old->getPosition());
  list->setTag(old->getTag());
  list->setStandIn(old->isStandIn());
  parent->add(list, old->getLocalZ());
  old->remove();
  return list;
}

KXScrollView::KXScrollView() : m_poInner(make<Layout>()) {
  setName("KXScrollView");
  setClipping(true);
  m_poInner->setName("_innerContainer");
  add(m_poInner, 1, 1);
  setUpdating(true);
}

void KXScrollView::setContentSize(Size size) {
  Layout::setContentSize(size);
  m_poInner->setContentSize(size);
}

void KXScrollView::setEnabled(bool enabled) {
  Layout::setEnabled(enabled);
  setUpdating(enabled);
  if (!enabled) stepEntry(100);  // nobody would go on with it
}

void KXScrollView::setAnimationType(AnimationType type) {
  stepEntry(100);
  m_nAnimation = type;
}

void KXScrollView::setViAndEn(bool on) {
  setVisible(on);
  setEnabled(on);
}

// --- Places ---

float KXScrollView::getLength() const {
  const Size size = getContentSize();
  return m_bHorizontal ? size.width : size.height;
}

// Never 0, or a list of empty rows would show them all.
float KXScrollView::getLength(const Widget& row) const {
  const Size size = row.getContentSize();
  return std::max(1.f, m_bHorizontal ? size.width : size.height);
}

float KXScrollView::getTail() const {
  float tail = m_fHead;
  for (const Row& row : m_oVecRows) tail += getLength(*row);
  return tail;
}

float KXScrollView::getExcess() const {
  if (m_oVecRows.empty()) return 0;
  if (m_nFirst == 0 && m_fHead > 0) return -m_fHead;
  const float gap = getLength() - getTail();
  if (!isBottomBoundary() || gap <= 0) return 0;
  return m_nFirst == 0 ? std::min(gap, -m_fHead) : gap;  // a short list rests at its beginning
}

void KXScrollView::placeRows() {
  float place = m_fHead;
  for (size_t i = 0; i < m_oVecRows.size(); ++i) {
    Widget& row = *m_oVecRows[i];
    const float length = getLength(row);
    const uint64_t order = m_nFirst + i - m_nEntryFirst;
    const float shift = order < m_nEntering ? showEntry(row, order, m_fEntryTime) : 0;
    if (m_bHorizontal)
      row.setPositionX(place + row.getAnchor().x * length);
    else
      row.setPositionY(getLength() - place - shift - length * (1 - row.getAnchor().y));
    place += length;
  }
}

// --- Rows ---

KXScrollView::Row KXScrollView::getWidget() {
  if (m_oVecPool.empty()) {
    const Create create = m_pfCreate;
    return create ? create() : nullptr;
  }
  const Row row = m_oVecPool.back();
  m_oVecPool.pop_back();
  return row;
}

// Its callbacks may do anything to the list.
void KXScrollView::initWidget(const Row& row, uint64_t index) {
  m_poInner->add(row, int(index));
  if (const Update update = m_pfUpdate) update(row, index);
  row->setVisible(true);
  if (const auto last = m_pfLast; last && !m_oVecRows.empty()) last(getEndIndex() - 1);
}

bool KXScrollView::addToTail() {
  const uint64_t start = m_nStart < m_nItemCount ? m_nStart : 0;
  const uint64_t index = m_oVecRows.empty() ? start : getEndIndex();
  const Row row = index < m_nItemCount ? getWidget() : nullptr;
  if (!row) return false;
  if (m_oVecRows.empty()) {
    m_nFirst = index;
    m_fHead = 0;
  }
  m_oVecRows.push_back(row);
  initWidget(row, index);
  return !m_oVecRows.empty() && m_oVecRows.back() == row;
}

bool KXScrollView::addToHead() {
  const Row row = m_oVecRows.empty() || m_nFirst == 0 ? nullptr : getWidget();
  if (!row) return false;
  m_oVecRows.insert(m_oVecRows.begin(), row);
  initWidget(row, --m_nFirst);
  if (m_oVecRows.empty() || m_oVecRows.front() != row) return false;
  m_fHead -= getLength(*row);
  return true;
}

void KXScrollView::dropRow(const Row& row) {
  if (m_nEntering) showEntry(*row, 0, 100);
  m_oVecPool.push_back(row);
  m_poInner->removeChild(row);
}

void KXScrollView::removeHead() {
  const Row row = m_oVecRows.front();
  m_fHead += getLength(*row);
  ++m_nFirst;
  m_oVecRows.erase(m_oVecRows.begin());
  dropRow(row);
}

void KXScrollView::removeTail() {
  const Row row = m_oVecRows.back();
  m_oVecRows.pop_back();
  dropRow(row);
}

// Those out of view, as long as the others fill the list.
void KXScrollView::removeSurplus() {
  while (!m_oVecRows.empty() && getEndIndex() > m_nItemCount) removeTail();
  const auto spare = [this](const Row& row) { return getTail() - m_fHead - getLength(*row) >= getLength(); };
  while (!m_oVecRows.empty() && m_fHead + getLength(*m_oVecRows.front()) < 0 && spare(m_oVecRows.front()))
    removeHead();
  while (!m_oVecRows.empty() && getTail() - getLength(*m_oVecRows.back()) > getLength() &&
         spare(m_oVecRows.back()))
    removeTail();
}

void KXScrollView::refreshList() {
  removeSurplus();
  while (getTail() < getLength() && addToTail()) removeSurplus();
  while (m_fHead > 0 && addToHead()) removeSurplus();
  if (!m_bFilled) fillFirst();
  placeRows();
}

void KXScrollView::fillFirst() {
  m_bFilled = true;
  rest();
  m_nEntryFirst = m_nFirst;
  m_nEntering = m_nAnimation == Still || m_bHorizontal ? 0 : m_oVecRows.size();
  m_fEntryTime = 0;
}

// A list that began too near its end, or whose rows became fewer, moves to where it may rest.
void KXScrollView::rest() {
  for (int tries = 0; tries < 3 && getExcess() != 0; ++tries) {
    m_fHead += getExcess();
    refreshList();
  }
}

void KXScrollView::refresh() {
  removeSurplus();
  const Update update = m_pfUpdate;
  for (size_t i = 0; update && i < m_oVecRows.size(); ++i) update(Row(m_oVecRows[i]), m_nFirst + i);
}

void KXScrollView::reloadData(bool release) {
  stopAutoScrollChildren();
  while (!m_oVecRows.empty()) removeTail();
  if (release) m_oVecPool.clear();
  m_bFilled = false;
  m_nEntering = 0;
}

// --- The rows' coming ---

// A function of the time alone, so that a row may go at any moment. Answers how far below its place it is.
float KXScrollView::showEntry(Widget& row, uint64_t order, float time) const {
  const auto progress = [&](float seconds) {
    return std::clamp((time - 0.05f * float(order)) / seconds, 0.f, 1.f);
  };
  const auto comeFrom = [&](float x) {
    const float home = row.getAnchor().x * row.getContentSize().width;
    row.setPositionX(home + x * (1 - eased(Ease::BackOut, progress(0.24f))));
  };
  if (m_nAnimation == FromRight) comeFrom(getContentSize().width);
  if (m_nAnimation == FromLeft) comeFrom(-row.getContentSize().width);
  if (m_nAnimation == FadeIn || m_nAnimation == FadeIn2) row.setOpacity(uint8_t(255 * progress(0.36f)));
  if (m_nAnimation != Rise) return 0;
  return 1.5f * getLength(row) * (1 - eased(Ease::BackOut, std::min(1.f, time / kRiseTime)));
}

void KXScrollView::stepEntry(float dt) {
  if (!m_nEntering) return;
  m_fEntryTime += dt;
  placeRows();
  if (m_fEntryTime > 0.36f + 0.05f * float(m_nEntering)) m_nEntering = 0;
}

// --- Motion ---

void KXScrollView::update(float dt) {
  Layout::update(dt);
  stepEntry(dt);
  if (isLocked()) return;
  refreshList();
  m_oDrag.Step(dt);
  if (m_oDrag.IsLost()) handleEndedLogic(m_oDrag.GetPlace());
  stepMotion(dt);
}

void KXScrollView::stepMotion(float dt) {
  if (m_oDrag.IsHeld()) return;
  if (!m_oFling.IsRunning()) return rest();
  const float way = m_oFling.Step(dt), excess = getExcess();
  if (m_bBouncing) {
    const float step = std::min(std::abs(way), std::abs(excess));
    if (step < 0.1f) {
      log("delta = %f", double(excess));
      return stopAutoScrollChildren();
    }
    m_fHead += excess < 0 ? -step : step;
    return refreshList();
  }
  if (way != 0 && scrollChildren(way)) return;
  stopAutoScrollChildren();
  checkBounce();
}

void KXScrollView::stopAutoScrollChildren() {
  m_oFling.Stop();
  m_bBouncing = false;
}

// The speed lasts for the whole way back, however small the list is.
bool KXScrollView::checkBounce() {
  const float way = std::abs(getExcess());
  if (way < 0.1f) return false;
  const float usual = std::min((getLength() / 3 - 20) / 0.2f, Fling::kMost);
  m_oFling.Start(std::max(usual, std::sqrt(2 * Fling::kFriction * way) + 20));
  m_bBouncing = true;
  return true;
}

// By a finger or a throw: a third of the list's length beyond its ends, and never wholly out of view. Answers
// whether it moved.
bool KXScrollView::scrollChildren(float way) {
  if (m_oVecRows.empty()) return false;
  const float before = m_fHead;
  const uint64_t first = m_nFirst;
  m_fHead += way;
  refreshList();
  const float excess = getExcess(), room = std::min(getLength() / 3, (getTail() - m_fHead) / 2);
  if (std::abs(excess) > room) {
    m_fHead += excess < 0 ? excess + room : excess - room;
    refreshList();
  }
  return m_nFirst != first || std::abs(m_fHead - before) >= 0.1f;
}

// --- Touches ---

void KXScrollView::touched(TouchPhase phase, const Touch& touch) {
  const RefPtr<KXScrollView> held(this);
  interceptTouchEvent(this, phase, touch);
  Layout::touched(phase, touch);
}

bool KXScrollView::childTouched(Widget* child, TouchPhase phase, const Touch& touch) {
  return interceptTouchEvent(child, phase, touch);
}

bool KXScrollView::interceptTouchEvent(Widget* from, TouchPhase phase, const Touch& touch) {
  if (phase == TouchPhase::Began) {
    if (isEnabled() && !isLocked() && m_oDrag.Begin(touch, from, from == this)) stopAutoScrollChildren();
    return false;
  }
  const bool moves = m_oDrag.Moves(touch);
  if (phase != TouchPhase::Moved) {
    if (m_oDrag.IsHeldBy(touch)) handleEndedLogic(touch.position);
  } else if (moves) {
    scrollChildren(along(touch.position - touch.previous));
    if (const auto moved = m_pfMove) moved();
  }
  return moves;
}

void KXScrollView::handleEndedLogic(Vec2 place) {
  const float speed = along(m_oDrag.End(place));
  if (!checkBounce()) m_oFling.Start(std::clamp(speed, -Fling::kMost, Fling::kMost));
}
