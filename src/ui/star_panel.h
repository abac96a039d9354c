#pragma once
#include "base/ui.h"
#include "engine/widget.h"

// The three stars below a stage that is passed.
class StarPanel : public engine::Layout {
 public:
  static engine::RefPtr<StarPanel> CreateInstance();
  void InitPanel();
  void SetStarInfo(uint8_t stars);  // only empties them: a new panel is full
  void SetStarSize(bool) { setScale(0.8f); }

 private:
  Ui m_oStars[3];
};
