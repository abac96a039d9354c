#pragma once
#include <functional>

#include "base/ui_base_wnd.h"
#include "features/common/row_list.h"
#include "features/tower/tower.h"

// The windows that both towers have.

// A floor's boss, and the buff for the battle, which can be drawn again for diamonds.
class TowerBossWnd : public UIBaseWnd {
 public:
  TowerBossWnd(Tower* tower, const char* file) : m_poTower(tower), m_pFile(file) {}
  void InitWnd(void* param) override;
  void UpdateWnd() override;
  static int GetSpinSteps(int from, int to);  // some three rounds

 protected:
  virtual bool RequireForFight(const TowerFloor& floor) const;  // false: the player is told what he lacks
  static void ShowNeeded(const Ui& label, int64_t needed, int64_t own);
  static bool Require(bool met, uint32_t otherwise);
  engine::RefPtr<Tower> m_poTower;

 private:
  void OnBag();
  void ShowBuff(int buff);
  void ShowBuffText(const Ui (&lines)[3], int buff) const;
  void OnClose();
  void handleChujiButtonTouched();
  void OnRefresh();
  void handleInfoButtonTouched(int index);
  void runningBuffEff(int index, int steps);

  const char* m_pFile;
  Ui m_oLines[3], m_oIcons[TowerFloor::kBuffs], m_oMarker;
  bool m_bSpinning = false;
};

// Sweeps the floor as it opens, and then floor after floor up to the player's best.
class TowerSweepWnd : public UIBaseWnd {
 public:
  explicit TowerSweepWnd(Tower* tower);
  void InitWnd(void* param) override;
  void RequestData(std::function<void()> onDone) override;
  void UpdateWnd() override;

 protected:
  virtual void OnClose();

 private:
  void handleNextButtonTouched();

  engine::RefPtr<Tower> m_poTower;
  std::optional<Tower::SweptCamps> m_oSwept;  // not shown yet
  RowList m_oList;
  bool m_bSliding = false;
};

// Chests to buy after a floor, each dearer than the last.
class TowerChestWnd : public UIBaseWnd {
 public:
  explicit TowerChestWnd(Tower* tower) : m_poTower(tower) {}
  void InitWnd(void* param) override;
  void UpdateWnd() override;

 protected:
  virtual Tower::Done AfterNextFloor() const { return {}; }

 private:
  Word GetPriceKind() const;
  int GetBought() const;
  void OnBuyMany();
  void OnNextFloor();

  engine::RefPtr<Tower> m_poTower;
};

// The next reward for floors passed, on the layout kTowerAchievementLayout. Asks the server each time.
class TowerAchievement : public engine::Ref {
 public:
  TowerAchievement(Tower* tower, const Ui& root, std::function<void()> onShown = {});
  void UpdateWnd();

 private:
  void Show() const;
  void handleGetButtonTouched();

  engine::RefPtr<Tower> m_poTower;
  Ui m_oRoot;
  std::function<void()> m_pfShown;
};
constexpr const char* kTowerAchievementLayout = "Normal_Starcraft_Discovery_Treasure.json";
