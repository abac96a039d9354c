#pragma once
#include <functional>
#include <optional>
#include <span>
#include <vector>

#include "base/base_data.h"
#include "base/dialog_type.h"
#include "net/records/tower.h"
#include "tables/campaign_tables.h"

class BattleData;

// What the two towers' tables tell of a floor.
struct TowerFloor {
  static constexpr int kBuffs = 6;
  Word bossLevel = 0, chestPackage = 0;
  int64_t combatNeeded = 0, yuanLiNeeded = 0, chestValue = 0;
  std::span<const uint16_t> buffPrices;  // one for each time that the buff may be drawn again
  TowerBuff buffs[kBuffs];

  TowerBuff GetBuff(int buff) const { return buff >= 1 && buff <= kBuffs ? buffs[buff - 1] : TowerBuff(); }

  template <class Row>
  static std::optional<TowerFloor> Of(const Row* row) {
    if (!row) return {};
    TowerFloor floor;
    floor.bossLevel = row->BossLevel;
    floor.chestPackage = row->BuyPackage;
    floor.combatNeeded = row->CombatPointReq;
    if constexpr (requires { row->YuanLiReq; }) floor.yuanLiNeeded = row->YuanLiReq;
    floor.chestValue = row->ValueOfBuyPackage;
    floor.buffPrices = row->BuffCost;
    for (int i = 0; i < kBuffs; ++i) floor.buffs[i] = TowerBuffOf(*row, i + 1);
    return floor;
  }
};

// Floors of five camps each, searched one after the other: a chest or a battle, the last one the boss. The
// boss tower and the YuanLi tower play alike, with packets and tables of their own.
class Tower : public client_base::BaseData {
 public:
  using Done = std::function<void()>;
  using Items = std::vector<tagGMDT_ITEM_COUNT>;
  using SweptCamps = std::vector<tagGMDT_BOSSTOWER_SAODANG_CAMP>;
  enum Camp { kCleared, kUnexplored, kChest, kMonster };  // what lies before the player
  static constexpr Byte kBossPosition = 5;
  static constexpr const char* kBagNotice = "NC_TOWER_BAG";  // the whole state has come

  struct Kind {
    bool yuanLi;
    Dialog_Type mainWnd, bossWnd, sweepWnd, chestWnd;
    Word sweepSystem, chestPriceParam, achievement;
    Byte resetFlag, achievementFlag;  // the player's red points
  };
  const Kind& GetKind() const { return m_oKind; }

  // --- Questions ---
  Word GetCurFloor() const { return m_oBag.m_nFloor; }  // 0 until the server has told it
  Word GetBestFloor() const { return m_oBag.m_nBestFloor; }
  bool IsCleared() const { return m_oBag.m_nPosition > kBossPosition; }
  bool IsSweepable() const { return m_oBag.m_nFloor <= m_oBag.m_nBestFloor; }
  Camp GetCamp() const;
  Word GetStage() const;  // of the camp; 0 for a chest
  int GetResetsAllowed() const;
  int GetResetsLeft() const;
  bool HasAchievementRedPoint() const;
  virtual std::optional<TowerFloor> GetFloor() const = 0;
  virtual size_t GetFloorCount() const = 0;
  virtual std::optional<int64_t> GetResetPrice() const = 0;  // of the next one

  // --- Requests. A refusal is told to the player; `done` runs only without one. ---
  void UpdateBagFromSvr(Done done);
  void StartSearching(Done done, Done refused = {});
  void OpenChest(std::function<void(const Items&)> done, Done refused = {});
  void RefreshBuff(Done done);
  void StartBattle(Done refused = {});
  void EndBattle();  // it is won
  void QuitBattle(Byte reason);
  void Sweep(std::function<void(const SweptCamps&)> done, Done refused);
  void EnterNextLevel(Done done);
  void ResetAll(Done done);
  void BuyChests(Byte count);

  // What the last battle brought, once.
  std::optional<Items> TakeBattleReward() { return std::exchange(m_oBattleReward, {}); }

  tagGMDT_BOSSTOWER_BAG m_oBag;

 protected:
  void SetKind(const Kind& kind) { m_oKind = kind; }
  virtual void SetUpBattle(BattleData& battle, const TowerFloor& floor) const = 0;  // the mode's own values
  virtual void OnBag() {}
  virtual void OnFloorChanged() {}  // swept, or left for the next

 private:
  template <class Exchange, class Then>
  void Ask(Byte body, Then then, Done refused = {});
  const tagGMDT_BOSSTOWER_CAMP* FindCamp() const;
  void SetBag(const tagGMDT_BOSSTOWER_BAG& bag);
  void MoveOn(const auto& step);
  void BeginBattle(const tagGMDT_BOSSTOWER_START_BATTLE_OK& start);
  void OnBattleEnded(Int result, const tagGMDT_BOSSTOWER_ENDBATTLE_OK& end);

  Kind m_oKind{};
  std::optional<Items> m_oBattleReward;
};
