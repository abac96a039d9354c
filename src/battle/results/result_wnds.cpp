/*
 * Lays a result layout over a dark mask of the screen's size; a tap on either one disables the
 * window and leaves the battle with the stored reason.
 */
#include "battle/results/result_wnds.h"

#include "engine/director.h"

void PlainResult::InitWnd(void*) {
  const engine::Size screen = engine::director().getDesignSize();
  const auto mask = engine::make<engine::Layout>();
  mask->setBackground({0, 0, 0, 200});
  mask->setContentSize(screen);
  mask->setPosition(-screen.width / 2, -screen.height / 2);
  add(mask);
  LoadJsonFile(m_pFile);
  for (const Ui& widget : {Ui(mask.get()), m_oRoot}) widget.Tap(this, &PlainResult::OnTap);
}

void PlainResult::OnTap() {
  setEnabled(false);
  OutBattle(m_eReason);
}
