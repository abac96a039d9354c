#include "features/tower/boss_tower_data.h"

#include "battle/battle_data.h"
#include "model/player.h"
#include "tables/battle_tables.h"
#include "tables/shop_tables.h"

BossTowerData::BossTowerData() {
  SetKind({.yuanLi = false,
           .mainWnd = kDialogBossTower,
           .bossWnd = kDialogBossTowerBoss,
           .sweepWnd = kDialogBossTowerSweep,
           .chestWnd = kDialogBossTowerChest,
           .sweepSystem = kSystemTowerSweep,
           .chestPriceParam = 283,
           .achievement = 32,
           .resetFlag = 18,
           .achievementFlag = tagGMDT_STAT_FLAGS::kAchieve6});
}

std::optional<TowerFloor> BossTowerData::GetFloor() const {
  return TowerFloor::Of(g_oTblBossTower.Get(GetCurFloor()));
}

size_t BossTowerData::GetFloorCount() const { return g_oTblBossTower.Rows().size(); }

std::optional<int64_t> BossTowerData::GetResetPrice() const {
  const auto* const row = g_oTblBossTowerReset.Get(Word(m_oBag.m_nReset + 1));
  return row ? std::optional<int64_t>(row->Price) : std::nullopt;
}

void BossTowerData::SetUpBattle(BattleData& battle, const TowerFloor& floor) const {
  const auto* const boss = g_oTblBattleTowerBoss.Get(GetCurFloor());
  battle.setBossTowerFlag(true);
  battle.setBossTowerFloor(GetCurFloor());
  battle.setBT_MonsterLv(floor.bossLevel);
  battle.setAOESkillID(boss ? boss->AoeHitSkill : Word(0));
}

void BossTowerData::OnBag() { CGMPlayer::GetInstance()->m_oExtBag.m_nBestFloor = GetBestFloor(); }
