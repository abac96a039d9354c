#pragma once
#include <functional>

#include "engine/widget.h"

// The one dark layer below the top window. It takes every touch that the window leaves.
class ModalMask {
 public:
  engine::Layout* GetWidget();  // made at first use
  void Show(int z);
  void Hide();
  void SetOpacity(uint8_t opacity);

  // A window over all dialogs (common dialog, tip) opens and closes: the mask covers the dialogs meanwhile
  // and then goes back below the top one.
  void OpenAboveDialogs();
  void CloseAboveDialogs();

  void OnTouch(std::function<void()> call) { m_pfTouch = std::move(call); }

 private:
  void touched();
  engine::RefPtr<engine::Layout> m_poMask;
  std::function<void()> m_pfTouch;
  int m_nSavedZ = 0;
};
