#include "base/scene_base.h"

#include "engine/widget.h"
#include "net/net_ctrl.h"

GameBaseLayer::GameBaseLayer() { setContentSize(engine::director().getDesignSize()); }

UIBaseLayer::UIBaseLayer() { setContentSize(engine::director().getDesignSize()); }

void UIBaseLayer::AddWidgetCustomized(engine::Widget* widget) { add(widget, widget->getLocalZ()); }

void SceneBase::InitScene() { setUpdating(true); }

void SceneBase::ReleaseScene() {
  PreRelease();
  cancelAll();
}

void SceneBase::update(float dt) {
  static uint64_t pumped = ~uint64_t{0};  // during a fade two scenes step
  if (std::exchange(pumped, engine::director().getFrameCount()) == engine::director().getFrameCount()) return;
  NetCtrl::GetInstance()->Update(dt);
}
