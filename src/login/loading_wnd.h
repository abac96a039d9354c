#pragma once
#include "base/scene_base.h"
#include "base/ui_base_wnd.h"

// Between two scenes: frees what the last one used, makes ready what the next one needs and goes on to it.
// Its steps follow each other frame by frame, so that the screen keeps moving.
class LoadingWnd : public UIBaseWnd {
 public:
  static engine::RefPtr<SceneBase> CreateScene();
  bool init() override;
  void update(float dt) override;

 private:
  using Step = void (LoadingWnd::*)();
  void Begin();
  void Rest() {}
  void PurgeWindows();
  void PurgePictures();
  void Build();
  void Prepare();
  void Load();
  void Finish();

  void ShowTip();
  void ShowPercent();

  Step m_pfStep = &LoadingWnd::Begin;
  Ui m_oPercent, m_oBar, m_oLight;
  size_t m_nLoaded = 0;
  int m_nSound = -1;
};
