#pragma once
#include "features/tower/tower.h"

class BossTowerData : public client_base::Single<BossTowerData, Tower> {
 public:
  BossTowerData();
  std::optional<TowerFloor> GetFloor() const override;
  size_t GetFloorCount() const override;
  std::optional<int64_t> GetResetPrice() const override;

 private:
  void SetUpBattle(BattleData& battle, const TowerFloor& floor) const override;
  void OnBag() override;
};
