#pragma once
#include "engine/ref.h"
#include "net/port.h"

class SceneBase;

// Decides which of the five scenes runs.
class SceneManager {
 public:
  static SceneManager* GetInstance();
  void StartUp();
  void GotoScene(int type);        // home and battle by way of the loading scene
  void DirectGotoScene(int type);  // at once
  // For the answer that starts a battle, which then fills in the battle's data. False: the player has left
  // the home scene meanwhile, and nothing starts.
  [[nodiscard]] bool GotoBattle();
  void RestartScheduleUpdate();
  void Destroy();

  int GetSceneType() const { return m_nType; }  // -1: none
  int GetTargetType() const { return m_nTarget; }
  SceneBase* GetScene() const { return m_poScene; }
  void Forget();  // as before the start; for tests

 private:
  engine::RefPtr<SceneBase> m_poScene;
  int m_nType = -1, m_nTarget = -1;
};

// Makes the scene of that number; null for an unknown one.
engine::RefPtr<SceneBase> makeScene(int type);
