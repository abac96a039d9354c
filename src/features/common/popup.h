#pragma once
#include <functional>

#include "base/ui.h"

// A layout that opens over its own window, outside of the dialog stack. The window is dimmed meanwhile.
class Popup : public engine::Node {
 public:
  explicit Popup(const std::string& file);
  virtual void Open();
  void Close();
  bool IsOpen() const { return m_bOpen; }
  std::function<void()> m_pfClosed;

 protected:
  Ui m_oRoot;

 private:
  void Dim(float from, float to);

  Ui m_oDimmer;
  bool m_bOpen = false;
};

// Hidden, above all else of the window.
template <class T, class... Arguments>
T* AddPopup(engine::Node* wnd, Arguments&&... arguments) {
  const auto popup = engine::make<T>(std::forward<Arguments>(arguments)...);
  wnd->add(popup.get(), 1);
  return popup.get();
}
