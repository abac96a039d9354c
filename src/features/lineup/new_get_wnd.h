#pragma once
#include <string>

#include "base/ui.h"
#include "engine/widget.h"

// Presents what the player has just got, in the tip window. Its sound lasts as long as it does.
class NewGetWnd : public engine::Layout {
 public:
  NewGetWnd();
  ~NewGetWnd() override;
  void SetMember(uint16_t plane);
  void SetCommander(uint16_t commander);
  void SetMystery(uint16_t mystery);
  bool Show();

 private:
  void SetTexts(const std::string& name, const char* headline);

  Ui m_oModel;
  int m_nSound = -1;
  bool m_bCommander = false;
};
