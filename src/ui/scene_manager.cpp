/*
 * Switches scenes and remembers both the running one and the one asked for. GotoScene releases the
 * old scene, notes the target and sends home and battle through the loading scene, during which
 * m_nType and m_nTarget differ. DirectGotoScene does the actual change and leaves the target
 * alone.
 */
#include "ui/scene_manager.h"

#include "base/scene_base.h"
#include "battle/barrage/random.h"
#include "engine/clock.h"
#include "engine/director.h"
#include "engine/log.h"
#include "engine/particles.h"
#include "ui/global_logic_data.h"
#include "ui/net_message_wnd.h"

using namespace engine;

SceneManager* SceneManager::GetInstance() {
  static SceneManager* const manager = new SceneManager;  // the scene ends with the director
  return manager;
}

void SceneManager::StartUp() {
  g_oRandom = static_cast<uint32_t>(engine::clock().wallMilliseconds());
  GotoScene(kSceneLogin);
}

static bool isScene(int type) {
  // Relies on the scene numbers running without a gap from login to loading.
  if (type >= kSceneLogin && type <= kSceneLoading) return true;
  log("SceneManager: there is no scene %d", type);
  return false;
}

void SceneManager::GotoScene(int type) {
  if (type == m_nType || !isScene(type)) return;
  if (m_poScene) m_poScene->ReleaseScene();
  // Set before the change, so that the new scene can already read it while it is set up.
  m_nTarget = type;
  DirectGotoScene(type == kSceneHome || type == kSceneBattle ? int(kSceneLoading) : type);
  Particles::setGlobalRate(1);
}

bool SceneManager::GotoBattle() {
  if (m_nType != kSceneHome) return false;
  GotoScene(kSceneBattle);  // ends the flights that windows show, and the music
  return true;
}

void SceneManager::DirectGotoScene(int type) {
  if (!isScene(type)) return;
  director().setStatisticsAllowed(type != kSceneLoading);
  m_poScene = makeScene(type);
  // A scene that fails to set up is dropped and the type becomes -1, so asking for the same number
  // again isn't ignored as already running.
  if (m_poScene && !m_poScene->init()) m_poScene = nullptr;
  m_nType = m_poScene ? type : -1;
  if (!m_poScene) return log("SceneManager: scene %d could not be set up", type);
  // Comes after the members are set, so GetScene and GetSceneType already answer for the new scene
  // in here.
  m_poScene->InitScene();
  director().replace(m_poScene, 0.32f);
  if (NetMessageWnd* waiting = GlobalLogicData::GetInstance()->getNetMessageWnd()) waiting->StopEff();
}

void SceneManager::RestartScheduleUpdate() {
  if (!m_poScene) return;
  m_poScene->setUpdating(false);
  m_poScene->setUpdating(true);
}

// Only logs out; the scene and its type stay as they are.
void SceneManager::Destroy() { GlobalLogicData::GetInstance()->LogOut(); }

void SceneManager::Forget() {
  m_poScene = nullptr;
  m_nType = m_nTarget = -1;
}
