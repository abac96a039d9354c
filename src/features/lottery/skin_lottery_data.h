#pragma once
#include <vector>

#include "base/base_data.h"
#include "net/packets/activity.h"

struct tagGMPKG_AMS_SKIN_LOTTERY_ACK;
struct tagGMPKG_AMS_SKIN_REWARD_ACK;

// The lotteries for planes' skins. Draws are earned by recharging and by spending; enough of them in one
// lottery open its chest.
class SkinLotteryData : public client_base::Single<SkinLotteryData> {
 public:
  using Tasks = std::vector<tagGMDT_ACT_CFG>;

  Dword getActid() const { return m_nActid; }
  void setActid(Dword activity) { m_nActid = activity; }

  void SetSkinLotteryData(const tagGMPKG_AMS_DATA_ACK& answer);
  void RefreshSkinLotteryData(const tagGMPKG_AMS_SKIN_LOTTERY_ACK& answer);  // the handler gives the items
  void RefreshBaoxiangState(const tagGMPKG_AMS_SKIN_REWARD_ACK& answer);

  // --- Draws ---
  Dword getDeadline() const { return m_oData.m_oAct.m_nEndTime; }
  int64_t getLotteryDeadline() const {
    return int64_t{getDeadline()} - 7200;
  }  // then only the ranking is left
  Int GetRechargeNum() const { return m_oData.m_nValue2; }
  Int GetCostNum() const { return m_oData.m_nValue3; }
  Int GetTotalJoinedCount() const { return m_oData.m_nValue4; }
  Int GetTotalCount() const { return m_oData.m_nValue5; }
  const Tasks& GetRechargeTask() const { return m_oVecRechargeTask; }  // those not reached first
  const Tasks& GetCostTask() const { return m_oVecCostTask; }

  // --- The lotteries, by their place in the list; empty ones beyond it ---
  size_t GetSkinLotteryCount() const { return operation().m_oVecItemCfg.size(); }
  tagGMDT_ACT_ITEM_CFG GetLottery(size_t index) const;  // its chest holds the items
  tagGMDT_AMS_INDEX GetLotteryState(size_t index) const;
  Word GetSkinIdByIndex(size_t index) const;

  // --- The ranking ---
  const auto& GetRankRewardList() const { return operation().m_oVecRankCfg; }
  Int GetRankLimitScore() const { return operation().m_oRankLimit.m_nMinScore; }
  Int GetRankScoreRuleByIndex(size_t place) const;  // from 0

 private:
  const tagGMDT_ACT_OP_CFG& operation() const { return m_oData.m_oAct.m_oOp; }

  Dword m_nActid = 0;
  tagGMPKG_AMS_DATA_ACK m_oData;
  Tasks m_oVecRechargeTask, m_oVecCostTask;
};
