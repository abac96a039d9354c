/*
 * Loads a popup's layout and lays a dark, touchable sheet of screen size behind it.
 */
#include "login/login_popup.h"

#include "engine/director.h"

using namespace engine;

bool LoginPopUp::Load(const std::string& layout) {
  LoadJsonFile(layout);
  if (!m_oRoot) return false;
  const auto mask = make<Layout>();
  mask->setBackground({0, 0, 0, 220});
  mask->setContentSize(director().getDesignSize());
  mask->setAnchor(0.5f, 0.5f);
  mask->setTouchEnabled(true);
  // Below the window's own widgets, which would otherwise be covered.
  add(mask, -1);
  return true;
}

void LoginAgeWnd::InitWnd(void*) {
  if (Load("Login_Age.json")) FindWidgets({{"Button_Close", &LoginAgeWnd::OnClose}});
}
