#include "ui/common_second_confirm.h"

#include "engine/director.h"

using namespace engine;

void CommonSecondConfirm::InitWnd(void*) {
  LoadJsonFile("Common_SecondConfirm.json");
  if (!m_oRoot) return;
  const Size screen = director().getDesignSize();
  setAnchor(0, 0);
  setPosition(0, 0);
  m_oRoot.Get()->setLocalZ(3);
  m_oRoot.Get()->setPosition(screen.width / 2, screen.height / 2);
  const auto mask = make<Layout>();
  mask->setBackground({0, 0, 0, 220});
  mask->setContentSize(screen);
  mask->setTouchEnabled(true);  // whatever lies below gets none
  add(mask);
  FindWidgets({
      {"Button_Read", &CommonSecondConfirm::onRead},
      {"Button_Quit", &CommonSecondConfirm::onQuit},
  });
}

void CommonSecondConfirm::onQuit() { director().end(); }
