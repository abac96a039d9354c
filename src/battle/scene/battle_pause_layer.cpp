/*
 * Builds the scene that lies over a halted battle: a picture of the battle under a dark sheet, and
 * on top a guide lesson, the revive window or the pause window. scene() sets the flags and calls
 * InitLayer, which chooses among the three; the picture follows after onEnter. For a revival or a
 * lesson the shared message windows are hung on this scene, and ReturnWindows puts them back on
 * the battle's popup layer.
 */
#include "battle/scene/battle_pause_layer.h"

#include "battle/battle_data.h"
#include "battle/battle_net_ctrl.h"
#include "battle/core_manager.h"
#include "battle/scene/guide_lessons.h"
#include "battle/scene/pause_wnds.h"
#include "engine/renderer.h"
#include "engine/sprite.h"
#include "ui/common_wnd.h"
#include "ui/global_logic_data.h"
#include "ui/net_message_wnd.h"

using namespace engine;

static void BorrowWindows(Node* scene) {
  const GlobalLogicData* const global = GlobalLogicData::GetInstance();
  if (NetMessageWnd* wnd = global->getNetMessageWnd()) scene->add(wnd, 999999);
  if (CommonWnd* wnd = global->getCommonWnd()) {
    scene->add(wnd, 999998);
    wnd->InitWnd(nullptr);
  }
}

void BattlePauseLayer::ReturnWindows() {
  UIBaseLayer* const layer = BattleData::GetInstance()->PopupLayer;
  const GlobalLogicData* const global = GlobalLogicData::GetInstance();
  if (!layer) return;
  if (NetMessageWnd* wnd = global->getNetMessageWnd()) layer->add(wnd, 110);
  if (CommonWnd* wnd = global->getCommonWnd()) layer->add(wnd, 100);
}

RefPtr<engine::Scene> BattlePauseLayer::scene(Texture*, bool revive, bool guide) {
  const auto scene = make<SceneBase>();
  scene->InitScene();
  const auto layer = make<BattlePauseLayer>();
  layer->m_bRevive = revive;
  layer->m_bGuide = guide;
  // The layer needs its flags and its parent before InitLayer, which reads the flags and hangs the
  // lesson on the parent.
  scene->add(layer, 1);
  layer->InitLayer();
  layer->setUpdating(true);
  if (revive || guide) BorrowWindows(scene);
  return scene;
}

void BattlePauseLayer::InitLayer() {
  // A guide wins if both flags are set.
  if (m_bGuide) {
    const auto lesson = make<BattleGuideLayer>();
    lesson->InitLayer();
    getParent()->add(lesson, 2);
  } else if (m_bRevive) {
    ShowReviveDialog(true);
  } else {
    ShowPauseDialog(true);
  }
}

template <class Wnd>
static void ShowWnd(BattlePauseLayer* layer, Weak<Wnd>& slot, bool show) {
  // The window is made on first use and again if it has died meanwhile. If init fails the slot
  // stays empty, and the next call tries anew.
  if (!slot) {
    const auto wnd = make<Wnd>();
    if (!wnd->init()) return;
    wnd->InitWnd(layer);
    wnd->setDisplayKind(1);
    layer->AddWidgetCustomized(wnd);
    slot = wnd.get();
  }
  slot->setEnabled(show);
  if (show) slot->UpdateWnd();
}
void BattlePauseLayer::ShowPauseDialog(bool show) { ShowWnd(this, m_oPause, show); }
void BattlePauseLayer::ShowReviveDialog(bool show) { ShowWnd(this, m_oRevive, show); }

// --- The battle behind it, as it was left, in the dark ---

void BattlePauseLayer::onEnter() {
  UIBaseLayer::onEnter();
  after(
      0, [this] { ShowBattle(); }, "picture");
}

void BattlePauseLayer::ShowBattle() {
  const Size window = director().getDesignSize();
  SceneBase* const battle = BattleData::GetInstance()->Scene;
  if (battle && renderer().hasContext()) {
    const auto picture = make<Sprite>(drawToTexture(battle, window)->getTexture());
    picture->setPosition(getCenter());
    // Scaled by width alone, which keeps the picture's proportions.
    picture->setScale(window.width / picture->getContentSize().width);
    getParent()->add(picture);
  }
  // Added after the picture so that it lies over it. Without a battle scene or a drawing context
  // it is the whole backdrop.
  getParent()->add(make<ColorLayer>(Color{0, 0, 0, 180}, window));
}

void BattlePauseLayer::update(float dt) {
  CoreManager* const core = CoreManager::GetInstance();
  // Keeps the battle's connection served while this scene is up; the battle itself is not advanced
  // here.
  if (core->IsReal() && core->GetNet()) core->GetNet()->update(dt);
}
