#include "battle/battle_scene.h"

#include "battle/battle_data.h"
#include "battle/core_manager.h"
#include "battle/editor/skill_editor_data.h"
#include "battle/scene/battle_game_layer.h"
#include "battle/scene/battle_ui_layer.h"
#include "battle/shortcuts.h"
#include "engine/events.h"
#include "engine/log.h"
#include "engine/sound.h"
#include "platform/sdk_manager.h"
#include "ui/common_wnd.h"
#include "ui/global_logic_data.h"
#include "ui/message_wnd.h"
#include "ui/net_message_wnd.h"

using namespace engine;

RefPtr<SceneBase> BattleScene::createScene() {
  const auto scene = make<BattleScene>();
  events().setDelayedTouches(false);
  Data().Scene = scene;
  return scene;
}

void BattleScene::add(Node* child, int z) {
  if (m_poRoot && z != 0) return m_poRoot->add(child, z);
  SceneBase::add(child, z);
}

void BattleScene::AddResult(Node* wnd) {
  SceneBase::add(wnd, 0);
  for (Node* layer : {static_cast<Node*>(m_poDialogLayer), m_poWaitingLayer})
    SceneBase::add(layer, layer->getLocalZ());
}

// --- The layers ---

void BattleScene::InitScene() {
  SceneBase::InitScene();
  const auto root = make<Node>();
  const float height = director().getDesignSize().height;
  if (height > 1280) root->setPosition(0, (height - 1136) * 0.5f);
  add(root);
  m_poRoot = root;
  SkillEditorData::GetInstance()->ResetSkillEditorData();

  const auto field = make<BattleSceneGameLayer>();
  Data().GameLayer = field;
  addLayer(m_poGameLayer, RefPtr<GameBaseLayer>(field), -2);
  const auto hud = make<BattleSceneUILayer>();
  Data().UILayer = hud;
  addLayer(m_poUILayer, RefPtr<UIBaseLayer>(hud), 1);
  AddWindows();

  field->StartBattle(this);
  if (const std::string music = CoreManager::GetStageMusic(); !music.empty()) sound().playMusic(music);
  SDKManager::CloseFloatWindow();
}

void BattleScene::AddWindows() {
  const auto waiting = make<Node>();
  add(waiting, 10);
  m_poWaitingLayer = waiting;
  const auto stories = make<Node>();
  add(stories, 4);
  Data().StoryLayer = stories;
  addLayer(m_poDialogLayer, make<UIBaseLayer>(), 4);
  Data().PopupLayer = m_poDialogLayer;
  GlobalLogicData* const global = GlobalLogicData::GetInstance();
  global->MoveTo(m_poDialogLayer, waiting);
  if (NetMessageWnd* wnd = global->getNetMessageWnd()) wnd->StopEff();
}

void BattleScene::ReleaseScene() {
  SceneBase::ReleaseScene();
  EndBattle();
}

BattleScene::~BattleScene() { EndBattle(); }

void BattleScene::EndBattle() {
  if (Data().Scene != this) return;
  Data().GameLayer = nullptr;
  Data().UILayer = nullptr;
  Data().StoryLayer = Data().PopupLayer = nullptr;
  Data().Scene = nullptr;
  CoreManager::GetInstance()->QuitBattle();
}

// The next scene takes them over.
void BattleScene::PreRelease() {
  const GlobalLogicData* const global = GlobalLogicData::GetInstance();
  if (CommonWnd* wnd = global->getCommonWnd()) wnd->remove();
  if (MessageWnd* wnd = global->getMessageWnd()) wnd->remove();
}

// --- A frame ---

static void LogFrameRate(float dt) {
  constexpr int frames = 300;
  static float seconds = 0;
  static int left = frames;
  seconds += dt;
  if (--left > 0) return;
  log("total_time=%f", seconds);
  log("average FPS=%f", seconds > 0 ? float(frames) / seconds : 0);
  seconds = 0;
  left = frames;
}

void BattleScene::update(float dt) {
  SceneBase::update(dt);
  CoreManager::GetInstance()->update(dt);
  LogFrameRate(dt);
}
