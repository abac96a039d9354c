#pragma once
#include <functional>
#include <string>
#include <vector>

#include "base/base_data.h"
#include "features/common/web_rank.h"
#include "net/records/mine.h"

struct tagGMDT_MINE_BAG;

// The base's mine, and the fights about the mines of others. Points, honour and energy are the player's.
class MineData : public client_base::Single<MineData> {
 public:
  using Items = std::vector<tagGMDT_ITEM_COUNT>;
  using RankItemData = WebRank::RankItemData;
  enum PlunderType : Byte { Plunder = 0, Retake = 1, HelpRetake = 2 };
  enum RecordState : Byte { Open = 1, Retaken = 2, Repelled = 3 };
  static constexpr Word kHonorItem = 50;
  static constexpr Byte kTopMine = 4;

  // The fight that the player is about to confirm.
  struct Fight {
    PlunderType m_nPlunderType = Plunder;
    Byte m_byTargetMineType = 0;
    tagGMDT_MINE_MEMBER m_oTarget;
    Items m_oVecTargetReward, m_oVecTargetLuckReward;
    Dword m_dwRetakeID = 0, m_dwHelpID = 0, m_dwHelpExtraID = 0;
  };
  struct Hours {  // as hour * 100 + minute, both ends included
    int first = 0, last = 0;
    bool IsNow() const;
  };

  bool Init() override;

  // --- Rules ---
  static unsigned getMineLucky();
  static int getMiningTotalTimes();
  static int getMinePlunderTimes();
  static int getMinePlunderMaxEnergy();
  static Hours GetOpenHours();
  static Hours GetDoubleHours();
  static bool checkOpenTime() { return GetOpenHours().IsNow(); }
  static bool isDoubleTime() { return GetDoubleHours().IsNow(); }
  static int getEnergyCost(Dword distance);
  static int GetEnergyCostOf(const tagGMDT_MINE_MEMBER& target);
  static int getCombatIntegral(PlunderType type) { return type == Plunder ? 10 : 3; }

  static Dword GetServerOf(const tagGMDT_MINE_MEMBER& target);  // a robot is at home on every server
  static Dword GetOwnServer();
  static std::string getServerNameByServerId(Dword server);

  // --- The player's own mine ---
  std::string GetBuildingMineTime() const;  // what is left, 01:02:05; empty when idle
  bool hasLuckyItem() const { return !m_oMine.m_nLuckLostFlag && !m_oMine.m_oVecLuckReward.empty(); }
  Items getTotalReward() const;  // what luck has brought comes first
  Items getReward() const;       // the same, less what was plundered

  // --- Fights ---
  void StartFight();
  void ShowFightItems();  // once, when their battle is over

  // --- Reports ---
  void RequestRecords(std::function<void()> done);  // not called after a refusal
  void RequestRetakeRewards(std::function<void()> done);
  static bool IsToday(Dword time);  // days begin at 5 in the morning
  bool HasRecordToRetake() const;
  bool HasRetakeRewardOfToday() const;
  bool HasReportRedPoint() const;

  void RequestRank(const std::string& notice) { WebRank::Request("mineList", notice); }
  void ParseJson(const char* body, const std::string& notice);

  tagGMDT_MINE m_oMine;
  Fight m_oFight;
  bool m_bBattleShown = false;  // by the battle's result window
  std::vector<tagGMDT_MINE_RECORD> m_oVecPlunderRecord;
  std::vector<tagGMDT_MINE_RETAKE> m_oVecRetakeRecord;
  WebRank m_oRank;

 private:
  template <class Ack, class Request>
  void AskForFight(const Request& request);
  void gotoBattle(bool won, const tagGMDT_MINE_BAG& bag);

  Items m_oVecFightShowItem;
};
