#pragma once
#include "engine/widget.h"
#include "home/main_ui_layer.h"

// When the player's stamina will be back.
class NormalSceneMainUILayer::SPPanel : public engine::Layout {
 public:
  static engine::RefPtr<SPPanel> create() { return engine::make<SPPanel>(); }
  void InitPanel();
  void update(float dt) override;  // once a second while it is shown

 private:
  Ui m_oTimes[2], m_oTexts[3];
};
