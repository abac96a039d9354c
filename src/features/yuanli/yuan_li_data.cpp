#include "features/yuanli/yuan_li_data.h"

#include <algorithm>

#include "battle/battle_data.h"
#include "features/welfare/gift_offer.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/notification.h"
#include "net/packets/welfare.h"
#include "net/packets/yuanli.h"
#include "tables/leader_tables.h"
#include "tables/picks.h"
#include "ui/error_warning.h"
#include "ui/item_count.h"

using tables::firstOf;

YuanLiData::YuanLiData() {
  SetKind({.yuanLi = true,
           .mainWnd = kDialogYuanLiBossRoot,
           .bossWnd = kDialogYuanLiBoss,
           .sweepWnd = kDialogYuanLiSweep,
           .chestWnd = kDialogYuanLiChest,
           .sweepSystem = kSystemYuanLiTower,
           .chestPriceParam = 329,
           .achievement = 46,
           .resetFlag = tagGMDT_STAT_FLAGS::kYuanLiTower,
           .achievementFlag = tagGMDT_STAT_FLAGS::kAchieve7});
}

// --- The tree ---

tagGMDT_YUANLI_BAG& YuanLiData::GetRecord() { return CGMPlayer::GetInstance()->m_oLeader.m_oYuanLiBag; }

static bool IsHeld(const tagSTblItemCount& cost) { return GetItemCountById(cost.ItemID) >= cost.Count; }

bool YuanLiData::getActiveState(Byte part, Word unit) {
  const auto* const own = firstOf(GetRecord().m_oVecParts, &tagGMDT_YUANLI_PART::m_nPart, part);
  return own && std::ranges::find(own->m_oVecUnits, unit) != own->m_oVecUnits.end();
}

Word YuanLiData::getActiveTrunkCount(Byte part) {
  return Word(std::ranges::count_if(g_oTblYuanLi.Get(part), [part](const auto& row) {
    return row.Trunk == 1 && getActiveState(part, row.UnitId);
  }));
}

bool YuanLiData::CanActiveUnit(Byte part) {
  return std::ranges::any_of(g_oTblYuanLi.Get(part), [part](const auto& row) {
    return IsUnitCanActive(part, row.UnitId, false) && !row.ActiveItems.empty() &&
           std::ranges::all_of(row.ActiveItems, IsHeld);
  });
}

bool YuanLiData::IsPreActive(Byte part, Word unit) {
  const auto* const row = YuanLiUnitOf(part, unit);
  return row && (row->PreUnitId == 0 || getActiveState(part, row->PreUnitId));
}

bool YuanLiData::IsNextTrunkActive(Byte part, Word unit) {
  for (const auto& row : g_oTblYuanLi.Get(part)) {
    if (row.PreUnitId == unit && row.Trunk == 1) return getActiveState(part, row.UnitId);
  }
  return false;
}

bool YuanLiData::IsUnitCanActive(Byte part, Word unit, bool checkCost) {
  if (getActiveState(part, unit) || !IsPreActive(part, unit)) return false;
  const auto& costs = YuanLiUnitOf(part, unit)->ActiveItems;
  return !checkCost || (!costs.empty() && IsHeld(costs.front()));
}

void YuanLiData::GetYuanLiBag(Done done) {
  NetCtrl::GetInstance()->Ask<tagGMPKG_YUANLI_BAG_ACK>(tagGMPKG_YUANLI_BAG_REQ(), [done](const auto& answer) {
    if (answer.m_nResult != 0) return;
    GetRecord() = answer.m_oYuanLiBag;
    if (done) done();
  });
}

void YuanLiData::Activate(Byte part, Word unit, std::function<void(bool)> done) {
  const auto take = [this, done](const tagGMPKG_YUANLI_ACTIVE_ACK& answer) {
    if (answer.m_nResult != 0) return;
    const tagGMDT_YUANLI_ACTIVE_OK& active = answer.m_oOk;
    auto& parts = GetRecord().m_oVecParts;
    auto* own = firstOf(parts, &tagGMDT_YUANLI_PART::m_nPart, active.m_nPart);
    if (!own) own = &parts.emplace_back(tagGMDT_YUANLI_PART{active.m_nPart, {}});
    own->m_oVecUnits.push_back(active.m_nUnit);
    done(std::exchange(GetRecord().m_nLevel, active.m_nLevel) < active.m_nLevel);
    GetYuanLiBag();
  };
  NetCtrl::GetInstance()->Ask<tagGMPKG_YUANLI_ACTIVE_ACK>(tagGMPKG_YUANLI_ACTIVE_REQ{part, unit},
                                                          engine::guarded(this, take));
}

void YuanLiData::SwitchMasterEffect(Done done) {
  const tagGMPKG_YUANLI_MASTER_EFFECT_SHOW_REQ request{GetRecord().m_nEffectFlag != 1};
  NetCtrl::GetInstance()->Ask<tagGMPKG_YUANLI_MASTER_EFFECT_SHOW_ACK>(request, [done](const auto& answer) {
    if (answer.m_nResult != 0) return ErrorWarning(answer.m_nResult);
    GetRecord().m_nEffectFlag = answer.m_nEffectFlag;
    done();
  });
}

// --- The store ---

void YuanLiData::UpdateYuanLiGiftFromSvr(Done done) {
  constexpr Byte limitedGifts = 1;
  const auto take = [this, done](const tagGMPKG_FULI_GIFT_DATA_ACK& answer) {
    if (answer.m_nKind != limitedGifts) return;
    m_oVecGift = answer.m_oVecGift;
    if (done) done();
  };
  NetCtrl::GetInstance()->Ask<tagGMPKG_FULI_GIFT_DATA_ACK>(tagGMPKG_FULI_GIFT_DATA_REQ{limitedGifts},
                                                           engine::guarded(this, take));
}

int YuanLiData::GetGiftsBought(Word gift) const { return TimesBought(m_oVecGift, gift); }

// --- The tower ---

std::optional<TowerFloor> YuanLiData::GetFloor() const {
  return TowerFloor::Of(g_oTblYuanLiTower.Get(GetCurFloor()));
}

size_t YuanLiData::GetFloorCount() const { return g_oTblYuanLiTower.Rows().size(); }

std::optional<int64_t> YuanLiData::GetResetPrice() const {
  const auto* const row = g_oTblYuanLiTowerReset.Get(Word(m_oBag.m_nReset + 1));
  return row ? std::optional<int64_t>(row->Price) : std::nullopt;
}

void YuanLiData::SetUpBattle(BattleData& battle, const TowerFloor& floor) const {
  const auto* const boss = g_oTblBattleYuanLiBoss.Get(GetCurFloor());
  battle.setYuanLiTowerFlag(true);
  battle.setYuanLiTowerFloor(GetCurFloor());
  battle.setBT_YuanLiMonsterLv(floor.bossLevel);
  battle.setAOESkillID(boss ? boss->AoeHitSkill : Word(0));
}

void YuanLiData::OnFloorChanged() { KXNotification::GetInstance()->PostNotification("NC_YUANLI_NEXT_FLOOR"); }
