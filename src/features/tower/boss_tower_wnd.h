#pragma once
#include <vector>

#include "base/ui_base_wnd.h"

class AchievePartBossTower;
struct tagGMDT_ITEM_COUNT;

// A floor of the boss tower, with the radar that finds its camps.
class BossTowerWnd : public UIBaseWnd {
 public:
  BossTowerWnd() { setIsPreLoadWnd(true); }
  void InitWnd(void* param) override;
  void RequestData(std::function<void()> onDone) override;
  void UpdateWnd() override { m_bRedraw = true; }
  void Enter(bool opened) override;
  void AskAgain() override;
  void Leave(bool closed) override;
  void update(float dt) override;

  void OnNextFloor();
  void enterSpecifiedFloor();  // the floor slides out, and in again as another

 private:
  enum Doing { kNothing, kSearching, kFighting };
  void Redraw();
  void ShowCamps();
  void ShowRadar(bool on);
  void ShowRaderPoint();
  void ShowBox(bool on);
  void ShowReward(const std::vector<tagGMDT_ITEM_COUNT>& items);

  bool IsBusy() const { return m_nBusyFrames > 0 || m_eDoing == kSearching; }
  void Do(Doing doing);
  void OnSearchArea();
  void SearchNextBattle();
  void OnBack();
  void OnReset();
  void OnSweep();

  Ui m_oFloor, m_oMonsters[4], m_oSearchArea, m_oHint, m_oRadar, m_oBeam, m_oFound, m_oResetPoint, m_oBox;
  engine::Vec2 m_oFloorPlace;
  AchievePartBossTower* m_poAchievements = nullptr;  // a child
  Doing m_eDoing = kNothing;
  int m_nBusyFrames = 0, m_nFramesToDot = 0;
  bool m_bRedraw = false, m_bChestShown = false;
};
