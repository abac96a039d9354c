/*
 * Lays icons out along an arc and, when there are more than five, scrolls them by drag or throw.
 * Reset must follow a change of m_oVecItem: it matches the icons to the items and adds them all.
 * The icons form a ring of which m_nFirst and m_nShown mark the stretch on the arc, and turn
 * shifts that stretch after a move. Touches on the view and on its icons meet in
 * interceptTouchEvent; update then plays out the throw.
 */
#include "ui/curve_scroll_view.h"

#include "engine/director.h"
#include "ui/icon_object.h"

using namespace engine;

static constexpr float kHalfWidth = 520, kHeight = 196, kDepth = 98;

static float screenWidth() { return director().getDesignSize().width; }
static float visibleWidth() { return std::floor(screenWidth() - 120); }
static float gap() { return visibleWidth() / 4; }

CurveScrollView::CurveScrollView() {
  setContentSize({2 * kHalfWidth, kHeight});
  setUpdating(true);
}
CurveScrollView::~CurveScrollView() = default;

void CurveScrollView::locate(float y) { setPosition((screenWidth() - 2 * kHalfWidth) / 2, y); }

double CurveScrollView::CalcEllipseY(float x) {
  // The factor is (98 / 520) squared, so it must change with kDepth or kHalfWidth. The middle
  // gives 98, 260 to the side about 84.9, and max keeps the root from a negative number beyond the
  // ends.
  const float square = x * x;
  return std::sqrt(std::max(0.0, double(kDepth) * kDepth - square * 0.03551775147928994));
}

// The arc has no place beyond its ends: an icon waits there unseen.
void CurveScrollView::place(Icon& icon, float x) {
  const auto depth = float(CalcEllipseY(x - kHalfWidth));
  icon.setPosition(x, kHeight - depth);
  icon.setScale(depth * 0.9f / kDepth);
  icon.setVisible(depth > 0);
}

// --- Items ---

void CurveScrollView::Reset() {
  m_oFling.Stop();
  for (const auto& icon : m_oVecIcon) icon->remove();
  resizeRing();
  m_nFirst = 0;
  m_nShown = m_oVecIcon.size();
  // Forgetting the last selection makes the select below report the first item even if its icon
  // was the selected one before.
  m_poSelected = nullptr;
  // Centres up to five icons: three start one gap left of the middle. More than five start like
  // five, and the rest stand further to the right.
  const float left = kHalfWidth - gap() * float(std::min<size_t>(m_nShown, 5) - 1) / 2;
  for (size_t i = 0; i < m_nShown; ++i) {
    fill(*m_oVecIcon[i], m_oVecItem[i]);
    add(m_oVecIcon[i]);
    place(*m_oVecIcon[i], left + gap() * float(i));
  }
  if (m_nShown) select(m_oVecIcon[0]);
}

void CurveScrollView::resizeRing() {
  while (m_oVecIcon.size() > m_oVecItem.size()) m_oVecIcon.pop_back();
  while (m_oVecIcon.size() < m_oVecItem.size()) {
    const auto icon = Icon::createWithType(Icon::Plane);
    icon->setAnchor(0.5f, 0.5f);
    icon->setTouchEnabled(true);
    icon->onTap(guarded(this, [this, icon = icon.get()] { select(icon); }));
    m_oVecIcon.push_back(icon);
  }
}

void CurveScrollView::fill(Icon& icon, const STC_LIST_ITEM& item) {
  icon.setMemberID(item.id);
  icon.setSelected(false);
  // The tag keeps the real quality while a locked icon shows 1; SetActiveItem reads it back.
  icon.setTag(item.quality);
  icon.setQuality(item.unlocked ? item.quality : 1);
  icon.setLocked(!item.unlocked);
  icon.setRedPoint(item.redPoint != 0);
}

// --- Selection ---

void CurveScrollView::select(Icon* icon) {
  m_nSelected = icon->getMemberID();
  if (m_poSelected.get() == icon) return;
  if (auto* const last = static_cast<Icon*>(m_poSelected.get())) last->setSelected(false);
  m_poSelected = icon;
  icon->setSelected(true);
  if (m_pfSelect) m_pfSelect(m_nSelected);
}

void CurveScrollView::SelectItem(uint16_t id) {
  for (const auto& icon : m_oVecIcon) {
    if (icon->getMemberID() == id) return select(icon);
  }
}

void CurveScrollView::step(int way) {
  const size_t count = m_oVecIcon.size();
  const auto selected = std::find(m_oVecIcon.begin(), m_oVecIcon.end(), m_poSelected.get());
  if (count < 2 || selected == m_oVecIcon.end()) return;
  // Adding count keeps a step back from falling below zero: from 0 of 6, (0 + 6 - 1) % 6 is 5.
  select(m_oVecIcon[(size_t(selected - m_oVecIcon.begin()) + count + size_t(way)) % count]);
  if (isScrollable()) m_oFling.Start(way > 0 ? -500 : 500);
}

void CurveScrollView::SetActiveItem(bool redPoint) {
  auto* const icon = static_cast<Icon*>(m_poSelected.get());
  if (!icon) return;
  icon->setRedPoint(redPoint);
  icon->setLocked(false);
  icon->setQuality(uint16_t(icon->getTag()));
}

// --- Motion ---

// Icons that have left the screen at one end come in again at the other.
void CurveScrollView::MoveChildren(float way) {
  for (size_t i = 0; i < m_nShown; ++i) place(*shown(i), shown(i)->getPosition().x + way);
  if (way > 0) {
    turn(-1);
  } else {
    turn(1);
  }
}

// way is 1 when the icons moved left and room opens at the right, -1 for the other side. end(true)
// is the icon at the end where new ones enter, end(false) the one where old ones leave.
void CurveScrollView::turn(int way) {
  const float side = float(way), edge = screenWidth() / 2 + shown(0)->getContentSize().width / 2;
  const auto end = [&](bool front) { return shown(front == (way > 0) ? m_nShown - 1 : 0); };
  const auto offset = [&](bool front) { return (end(front)->getPosition().x - kHalfWidth) * side; };
  const auto drop = [&] {
    end(false)->remove();
    if (way > 0) m_nFirst = (m_nFirst + 1) % m_oVecIcon.size();
    --m_nShown;
  };
  while (m_nShown > 1 && offset(false) < -edge) drop();
  while (offset(true) < visibleWidth() / 2) {
    // Taken before the ring shifts, since end(true) then names the new icon. When the whole ring
    // is on the arc, an icon must leave at the back before it can enter at the front.
    const float x = end(true)->getPosition().x + gap() * side;
    if (m_nShown == m_oVecIcon.size()) drop();
    if (way < 0) m_nFirst = (m_nFirst + m_oVecIcon.size() - 1) % m_oVecIcon.size();
    ++m_nShown;
    add(end(true));
    place(*end(true), x);
  }
}

void CurveScrollView::update(float dt) {
  Layout::update(dt);
  m_oDrag.Step(dt);
  if (m_oDrag.IsLost()) m_oDrag.End(m_oDrag.GetPlace());
  UpdateListMove(dt);
}

void CurveScrollView::UpdateListMove(float dt) {
  // step can start a throw while a finger holds the list; the finger goes first.
  if (!m_oDrag.IsHeld() && m_oFling.IsRunning()) MoveChildren(m_oFling.Step(dt));
}

void CurveScrollView::touched(TouchPhase phase, const Touch& touch) {
  const RefPtr<CurveScrollView> held(this);
  interceptTouchEvent(this, phase, touch);
  Layout::touched(phase, touch);
}

bool CurveScrollView::childTouched(Widget* child, TouchPhase phase, const Touch& touch) {
  return interceptTouchEvent(child, phase, touch);
}

void CurveScrollView::beginDrag(const Touch& touch, Widget* from) {
  if (m_oDrag.Begin(touch, from, from == this)) m_oFling.Stop();
}

bool CurveScrollView::interceptTouchEvent(Widget* from, TouchPhase phase, const Touch& touch) {
  if (!isScrollable()) return false;
  if (phase == TouchPhase::Began) {
    beginDrag(touch, from);
    return false;
  }
  const bool moves = m_oDrag.Moves(touch);
  if (phase == TouchPhase::Moved) {
    if (moves) MoveChildren(touch.position.x - touch.previous.x);
  } else if (m_oDrag.IsHeldBy(touch)) {
    // The speed is the mean of the whole drag: 300 units in 0.2 s give 1500, cut to 1000.
    m_oFling.Start(std::clamp(m_oDrag.End(touch.position).x, -Fling::kMost, Fling::kMost));
  }
  return moves;
}
