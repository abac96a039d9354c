#pragma once
#include <cstdint>
#include <vector>

#include "engine/widget.h"
#include "ui/drag.h"

namespace normal_scene_ui {
class IconObject;
}

// Planes on an arc, the largest in the middle, of which one is selected. More than five go round in a ring.
class CurveScrollView : public engine::Layout {
 public:
  struct STC_LIST_ITEM {
    uint16_t id = 0, quality = 0;
    uint8_t unlocked = 0, redPoint = 0;
  };
  CurveScrollView();
  ~CurveScrollView() override;

  std::vector<STC_LIST_ITEM> m_oVecItem;  // then Reset
  void Reset();
  void Locate() { locate(155); }
  void Locate2() { locate(185); }

  uint16_t GetSelectItem() const { return m_nSelected; }
  void SelectItem(uint16_t id);
  void OnSelect(std::function<void(uint16_t id)> call) { m_pfSelect = std::move(call); }  // another one
  void SelectNextItem() { step(1); }
  void SelectPrevItem() { step(-1); }
  void SetActiveItem(bool redPoint);  // the selected one has been unlocked

  static double CalcEllipseY(float x);  // how far below the arc's ends it is there; 0 beyond them
  void update(float dt) override;
  void UpdateListMove(float dt);  // one step of a throw
  void HandlePressLogic(const engine::Touch& touch) { beginDrag(touch, this); }

 protected:
  using Icon = normal_scene_ui::IconObject;

  void locate(float y);
  const std::vector<engine::RefPtr<Icon>>& GetIcons() const { return m_oVecIcon; }
  void touched(engine::TouchPhase phase, const engine::Touch& touch) override;
  bool childTouched(engine::Widget* child, engine::TouchPhase phase, const engine::Touch& touch) override;

 private:
  void resizeRing();
  void fill(Icon& icon, const STC_LIST_ITEM& item);
  void select(Icon* icon);
  void step(int way);
  bool isScrollable() const { return m_oVecIcon.size() > 5; }
  void place(Icon& icon, float x);
  void MoveChildren(float way);
  void turn(int way);
  void beginDrag(const engine::Touch& touch, engine::Widget* from);
  bool interceptTouchEvent(engine::Widget* from, engine::TouchPhase phase, const engine::Touch& touch);
  Icon* shown(size_t index) const { return m_oVecIcon[(m_nFirst + index) % m_oVecIcon.size()]; }

  std::vector<engine::RefPtr<Icon>> m_oVecIcon;  // one for each item, in a ring
  size_t m_nFirst = 0, m_nShown = 0;             // those on the arc, from the left
  engine::Weak<engine::Widget> m_poSelected;
  uint16_t m_nSelected = 0;
  std::function<void(uint16_t)> m_pfSelect;
  Drag m_oDrag;
  Fling m_oFling;
};
