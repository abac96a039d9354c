#pragma once
#include <cstdint>
#include <functional>

#include "base/ui.h"
#include "engine/widget.h"

// A list of any length that makes only the rows in view and uses them again.
class KXScrollView : public engine::Layout {
 public:
  enum AnimationType { Still = 0, FromRight = 1, FromLeft = 2, FadeIn = 3, FadeIn2 = 4, Rise = 5 };
  using Create = std::function<engine::RefPtr<engine::Widget>()>;           // an empty row
  using Update = std::function<void(engine::Widget* row, uint64_t index)>;  // fills it

  // In the place of the layout's own scroll view, which goes. Null without one.
  static KXScrollView* createFromScrollView(const Ui& source);

  void setCreateFunc(Create create);
  void setUpdateFunc(Update update);
  void setMoveFunc(std::function<void()> moved);                    // by a finger
  void setLastFunc(std::function<void(uint64_t index)> lastShown);  // time to fetch more
  void setItemCount(uint64_t count);                                // then reloadData
  uint64_t getItemCount() const;
  void reloadData(bool release = false);  // from the start; with `release` rows are made anew
  void refresh();                         // fills the shown rows again, in their places
  void move2Index(uint64_t first);        // for the next reloadData
  void setAnimationType(AnimationType type);
  void setViAndEn(bool on);
  bool isTopBoundary() const;
  bool isBottomBoundary() const;
};
