#pragma once
#include <cstdint>
#include <functional>
#include <vector>

#include "base/ui.h"
#include "engine/widget.h"
#include "ui/drag.h"

// A list of any length that makes only the rows in view and uses them again. Its rows need no touches of
// their own to be dragged by: any widget in them that takes touches will do.
class KXScrollView : public engine::Layout {
 public:
  enum AnimationType { Still = 0, FromRight = 1, FromLeft = 2, FadeIn = 3, FadeIn2 = 4, Rise = 5 };
  using Create = std::function<engine::RefPtr<engine::Widget>()>;           // an empty row
  using Update = std::function<void(engine::Widget* row, uint64_t index)>;  // fills it

  // In the place of the layout's own scroll view, which goes. Null without one.
  static KXScrollView* createFromScrollView(const Ui& source);
  KXScrollView();

  void setCreateFunc(Create create) { m_pfCreate = std::move(create); }
  void setUpdateFunc(Update update) { m_pfUpdate = std::move(update); }
  void setMoveFunc(std::function<void()> moved) { m_pfMove = std::move(moved); }  // by a finger
  // Called with the last row that is shown whenever one more is: time to fetch more.
  void setLastFunc(std::function<void(uint64_t index)> lastShown) { m_pfLast = std::move(lastShown); }
  void setItemCount(uint64_t count) { m_nItemCount = count; }  // then reloadData
  uint64_t getItemCount() const { return m_nItemCount; }
  void reloadData(bool release = false);                 // from the start; with `release` rows are made anew
  void refresh();                                        // fills the shown rows again, in their places
  void move2Index(uint64_t first) { m_nStart = first; }  // for every reloadData from now on
  void setAnimationType(AnimationType type);             // of the rows' coming after reloadData
  void setHorizontal(bool on) { m_bHorizontal = on; }
  void setViAndEn(bool on);
  bool isTopBoundary() const { return !m_oVecRows.empty() && m_nFirst == 0; }
  bool isBottomBoundary() const { return !m_oVecRows.empty() && getEndIndex() >= m_nItemCount; }

  void refreshList();             // adds and takes away rows, as every frame does
  void stopAutoScrollChildren();  // where it is
  bool checkBounce();             // goes back to its end if it was pulled beyond; false if it wasn't

  void setEnabled(bool enabled) override;
  void setContentSize(engine::Size size) override;
  void update(float dt) override;

 protected:
  void touched(engine::TouchPhase phase, const engine::Touch& touch) override;
  bool childTouched(engine::Widget* child, engine::TouchPhase phase, const engine::Touch& touch) override;

 private:
  using Row = engine::RefPtr<engine::Widget>;

  // Places are counted along the list, from where it begins: its top or its left.
  float getLength() const;
  float getLength(const engine::Widget& row) const;
  float getTail() const;    // where the last shown row ends
  float getExcess() const;  // the way back to where the list may rest
  uint64_t getEndIndex() const { return m_nFirst + m_oVecRows.size(); }
  void placeRows();

  Row getWidget();
  void initWidget(const Row& row, uint64_t index);
  bool addToTail();
  bool addToHead();
  void removeHead();
  void removeTail();
  void dropRow(const Row& row);
  void removeSurplus();
  void fillFirst();
  void rest();

  bool isLocked() const { return m_nAnimation == Rise && m_nEntering && m_fEntryTime < kRiseTime; }
  float showEntry(engine::Widget& row, uint64_t order, float time) const;
  void stepEntry(float dt);

  bool scrollChildren(float way);
  void stepMotion(float dt);
  bool interceptTouchEvent(engine::Widget* from, engine::TouchPhase phase, const engine::Touch& touch);
  void handleEndedLogic(engine::Vec2 place);
  float along(engine::Vec2 way) const { return m_bHorizontal ? way.x : -way.y; }

  static constexpr float kRiseTime = 0.3f;

  Create m_pfCreate;
  Update m_pfUpdate;
  std::function<void()> m_pfMove;
  std::function<void(uint64_t)> m_pfLast;
  engine::RefPtr<engine::Layout> m_poInner;
  std::vector<Row> m_oVecPool, m_oVecRows;  // not in use; shown, one after the other
  uint64_t m_nItemCount = 0, m_nStart = 0;
  uint64_t m_nFirst = 0;  // index and place of the first shown row
  float m_fHead = 0;
  bool m_bHorizontal = false;

  AnimationType m_nAnimation = Still;
  bool m_bFilled = false;
  uint64_t m_nEntryFirst = 0, m_nEntering = 0;  // the rows that are coming in
  float m_fEntryTime = 0;

  Drag m_oDrag;
  Fling m_oFling;
  bool m_bBouncing = false;
};
