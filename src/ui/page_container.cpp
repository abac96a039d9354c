#include "ui/page_container.h"

#include <algorithm>

#include "engine/action.h"

using namespace engine;

static constexpr float kFlight = 0.5f;

bool PageContainer::init() {
  setAnchor(0, 0);
  setPosition(0, 0);
  return true;
}

Vec2 PageContainer::waitingPlace(int side) const {
  return {float(side) * (float(m_nPageInterval) + getContentSize().width), 0};
}

// --- The list ---

void PageContainer::AddPage(Layout* page) {
  if (!ContainPage(page)) InsertPage(page, GetPageCount());
}

void PageContainer::InsertPage(Layout* page, int index) {
  if (!page) return;
  index = std::clamp(index, 0, GetPageCount());
  m_oVecPage.insert(m_oVecPage.begin() + index, page);
  add(page);
  const bool only = GetPageCount() == 1;
  page->setPosition(only ? Vec2() : waitingPlace(m_nCurPage < index ? 1 : -1));
  page->setVisible(only);
}

bool PageContainer::ContainPage(const Layout* page) const {
  return std::ranges::find(m_oVecPage, page) != m_oVecPage.end();
}

Layout* PageContainer::GetPage(int index) const {
  return index >= 0 && index < GetPageCount() ? m_oVecPage[size_t(index)].get() : nullptr;
}

void PageContainer::ShowPage(int index) {
  Layout* const page = GetPage(index);
  if (!page) return;
  page->setPosition(0, 0);
  page->setVisible(true);
}

void PageContainer::RemovePage(Layout* page) {
  const auto found = std::ranges::find(m_oVecPage, page, &RefPtr<Layout>::get);
  RemovePage(int(found - m_oVecPage.begin()));
}

void PageContainer::RemovePage(int index) {
  if (!GetPage(index)) return;
  m_oVecPage.erase(m_oVecPage.begin() + index);
  m_nCurPage = std::clamp(GetPageCount() - 1, 0, m_nCurPage);
}

void PageContainer::ClearPage() {
  for (const auto& page : m_oVecPage) page->remove();
  m_oVecPage.clear();
  m_nCurPage = 0;
}

// --- Flights ---

void PageContainer::fly(Layout* page, FlyType type, int side) {
  if (!page || (type != kFlyIn && type != kFlyOut)) return;
  page->stopAllActions();  // of an earlier flight
  if (type == kFlyIn) {
    page->setScale(0.1f);
    page->setVisible(true);
    page->run(together({moveTo(kFlight, {0, 0}), scaleTo(kFlight, 1)}));
  } else {
    page->run(
        together({sequence({moveTo(kFlight, waitingPlace(side)), show(false)}), scaleTo(kFlight, 0.1f)}));
  }
}

void PageContainer::turn(int by) {
  if (!GetPage(m_nCurPage + by)) return;
  m_bBusy = true;
  after(
      kFlight, [this] { m_bBusy = false; }, "flight");
  fly(GetCurPage(), kFlyOut, -by);
  m_nCurPage += by;
  fly(GetCurPage(), kFlyIn, by);
}

void PageContainer::NextPage() { turn(1); }
void PageContainer::PrevPage() { turn(-1); }

void PageContainer::ScrollToPage(int index) {
  if (!canGoTo(index)) return;
  while (m_nCurPage != index) turn(index > m_nCurPage ? 1 : -1);
}

void PageContainer::JumpToPage(int index) {
  if (!canGoTo(index)) return;
  const int by = index > m_nCurPage ? 1 : -1;
  for (; m_nCurPage != index; m_nCurPage += by) {
    GetCurPage()->stopAllActions();
    GetCurPage()->setPosition(waitingPlace(-by));
  }
  GetCurPage()->stopAllActions();
  GetCurPage()->setScale(1);
  ShowPage(index);
}
