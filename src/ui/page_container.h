#pragma once
#include <vector>

#include "engine/widget.h"

// Shows one of its pages; the others wait beside it. A flight takes half a second.
class PageContainer : public engine::Layout {
 public:
  enum FlyType { kFlyIn = 0, kFlyOut = 1 };

  bool init() override;
  void AddPage(engine::Layout* page);
  void InsertPage(engine::Layout* page, int index);
  bool ContainPage(const engine::Layout* page) const;
  int GetPageCount() const { return int(m_oVecPage.size()); }
  engine::Layout* GetPage(int index) const;  // null outside of the list
  engine::Layout* GetCurPage() const { return GetPage(m_nCurPage); }
  void ShowPage(int index);
  void RemovePage(engine::Layout* page);  // from the list; it stays a child
  void RemovePage(int index);
  void ClearPage();
  void NextPage();
  void PrevPage();
  void ScrollToPage(int index);  // through all between
  void JumpToPage(int index);
  void SetPageInterval(int interval) { m_nPageInterval = interval; }
  bool IsBusy() const { return m_bBusy; }  // asked before another flight; none is refused

  void PlayFlyLeftEffect(engine::Layout* page, FlyType type) { fly(page, type, -1); }
  void PlayFlyRightEffect(engine::Layout* page, FlyType type) { fly(page, type, 1); }

 private:
  engine::Vec2 waitingPlace(int side) const;  // -1 left, 1 right
  void fly(engine::Layout* page, FlyType type, int side);
  void turn(int by);
  bool canGoTo(int index) const { return GetPage(index) && index != m_nCurPage; }

  std::vector<engine::RefPtr<engine::Layout>> m_oVecPage;
  int m_nPageInterval = 100, m_nCurPage = 0;
  bool m_bBusy = false;
};
