#pragma once
#include "features/tower/tower.h"
#include "net/records/leader.h"
#include "net/records/rewards.h"

// The four parts of the tree; 0 before one is chosen.
enum E_YUNLI_STATE : int { kYuanLiNone, kYuanLiDongLi, kYuanLiJiSheng, kYuanLiShuangYi, kYuanLiWeiQi };

// The leader's YuanLi: a tree of units in four parts, and the tower that pays for them.
class YuanLiData : public client_base::Single<YuanLiData, Tower> {
 public:
  static constexpr Byte kParts = 4;
  YuanLiData();

  // --- The tree. What is active stands in the player's record. ---
  static tagGMDT_YUANLI_BAG& GetRecord();
  static Int GetValue() { return GetRecord().m_nYuanLi; }  // the strength that the tower asks for
  static Int GetScore() { return GetRecord().m_nScore; }   // the store's money
  static bool getActiveState(Byte part, Word unit);
  static Word getActiveTrunkCount(Byte part);
  static bool CanActive(int part) { return part >= 1 && part <= kParts && CanActiveUnit(Byte(part)); }
  static bool CanActiveUnit(Byte part);  // any, at its price
  static bool IsPreActive(Byte part, Word unit);
  static bool IsNextTrunkActive(Byte part, Word unit);
  static bool IsUnitCanActive(Byte part, Word unit, bool checkCost);
  E_YUNLI_STATE getYuanLiState() const { return m_eState; }  // the part that the pages show
  void setYuanLiState(E_YUNLI_STATE state) { m_eState = state; }

  void GetYuanLiBag(Done done = {});
  void Activate(Byte part, Word unit, std::function<void(bool newMasterLevel)> done);
  void SwitchMasterEffect(Done done);

  // --- The store ---
  void UpdateYuanLiGiftFromSvr(Done done);
  int GetGiftsBought(Word gift) const;  // today

  // --- The tower ---
  std::optional<TowerFloor> GetFloor() const override;
  size_t GetFloorCount() const override;
  std::optional<int64_t> GetResetPrice() const override;

 private:
  void SetUpBattle(BattleData& battle, const TowerFloor& floor) const override;
  void OnFloorChanged() override;

  E_YUNLI_STATE m_eState = kYuanLiNone;
  std::vector<tagGMDT_FULI_GIFT> m_oVecGift;
};
