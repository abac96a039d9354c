#include "features/common/shortcuts.h"
#include "features/tower/boss_tower_data.h"
#include "features/tower/boss_tower_wnd.h"
#include "features/tower/tower_wnds.h"

namespace {

struct BossTowerBossWnd : TowerBossWnd {
  BossTowerBossWnd() : TowerBossWnd(BossTowerData::GetInstance(), "Normal_Starcraft_Discovery_Boss.json") {}
};

// Closing it leads on to the next floor.
struct BossTowerSweepWnd : TowerSweepWnd {
  BossTowerSweepWnd() : TowerSweepWnd(BossTowerData::GetInstance()) {}
  void OnClose() override {
    TowerSweepWnd::OnClose();
    if (auto* wnd = FindWnd<BossTowerWnd>(kDialogBossTower)) wnd->OnNextFloor();
  }
};

struct BossTowerChestWnd : TowerChestWnd {
  BossTowerChestWnd() : TowerChestWnd(BossTowerData::GetInstance()) {}
  Tower::Done AfterNextFloor() const override {
    return [] {
      if (auto* wnd = dynamic_cast<BossTowerWnd*>(OpenDialog(kDialogBossTower))) wnd->enterSpecifiedFloor();
    };
  }
};

}  // namespace

engine::RefPtr<UIBaseWnd> makeBossTowerBossWnd() { return engine::make<BossTowerBossWnd>(); }
engine::RefPtr<UIBaseWnd> makeBossTowerSweepWnd() { return engine::make<BossTowerSweepWnd>(); }
engine::RefPtr<UIBaseWnd> makeBossTowerChestWnd() { return engine::make<BossTowerChestWnd>(); }
