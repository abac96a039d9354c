#include "home/normal_scene.h"

#include "app/global_logic_data.h"
#include "app/guide_data.h"
#include "app/guide_layer.h"
#include "home/dialog_ui_layer.h"
#include "home/normal_scene_data.h"

NormalScene::~NormalScene() { GuideData::GetInstance()->ReleaseGuideLayer(); }

void NormalScene::InitScene() {
  SceneBase::InitScene();
  addLayer(m_poGameLayer, engine::make<GameBaseLayer>(), kGameZ);
  addLayer(m_poUILayer, engine::make<UIBaseLayer>(), kUIZ);
  const auto dialogs = engine::make<NormalSceneDialogUILayer>();
  addLayer(m_poDialogLayer, engine::RefPtr<UIBaseLayer>(dialogs), kDialogZ);
  addLayer(m_poTopLayer, engine::make<UIBaseLayer>(), kTopZ);
  NormalSceneData::GetInstance()->setDialogLayer(dialogs);
  add(GuideData::GetInstance()->GetGuideLayer(), 5);
  const auto waiting = engine::make<engine::Node>();
  add(waiting, 10);
  GlobalLogicData::GetInstance()->MoveTo(m_poTopLayer, waiting);
}

void NormalScene::PreRelease() { NormalSceneData::GetInstance()->Reset(); }

void NormalScene::onEnter() {
  SceneBase::onEnter();
  NormalSceneData::GetInstance()->RestoreDialog();
  GuideData::GetInstance()->StartGuide();
  GuideData::GetInstance()->PrepareGuide();
  NormalSceneData::GetInstance()->optimizeDialog();
}
