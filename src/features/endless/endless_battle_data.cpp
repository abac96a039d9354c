#include "features/endless/endless_battle_data.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

#include "battle/battle_data.h"
#include "features/common/shortcuts.h"
#include "net/packets/endless.h"
#include "tables/base_tables.h"
#include "ui/item_count.h"
#include "ui/scene_manager.h"

namespace {
enum Param : Word {
  kMostPower = 37,
  kMostBoxes = 170,
  kTaskMinutes = 220,
  kTicketItem = 221,
  kTickets = 222
};
}  // namespace

std::string EndlessChestPicture(int tier) {
  return Format("normalscene/common/common_treasure_%d.png", tier);
}

// --- Requests ---

void EndlessBattleData::getBaseViewNeedReqWithCallBack(Done then) {
  m_pfBaseView = std::move(then);
  NetCtrl::GetInstance()->Send(tagGMPKG_ENDLESS_BAG_REQ(), NetCtrl::JustWait);
}

void EndlessBattleData::getEndlessStateBuy(Byte status, Done done) {
  Ask(this, tagGMPKG_ENDLESS_BUYSTATUS_REQ{status}, [done](const tagGMPKG_ENDLESS_BUYSTATUS_ACK& answer) {
    if (answer.m_nResult == 0 && done) done();
  });
}

void EndlessBattleData::getBlessBuy(Done done) {
  Ask(this, tagGMPKG_ENDLESS_BUYBLESS_REQ(), [done](const tagGMPKG_ENDLESS_BUYBLESS_ACK& answer) {
    if (answer.m_nResult == 0 && done) done();
  });
}

// --- What the server tells ---

void EndlessBattleData::SaveEndlessBag(const tagGMPKG_ENDLESS_BAG_ACK& answer) {
  m_oBag = answer.m_oEndlessBag;
  player().m_nEndlessRank = m_oBag.m_nEndlessRank;
  if (const Done then = m_pfBaseView) then();
}

void EndlessBattleData::handlePromotionEvent(const tagGMPKG_ENDLESS_RANKUP_ACK& answer) {
  if (answer.m_nResult != 0) return ErrorWarning(answer.m_nResult);
  m_oBag.m_nEndlessRank = player().m_nEndlessRank = answer.m_oOk.m_nEndlessRank;
  m_oBag.m_nRankProgress = answer.m_oOk.m_nRankProgress;
  m_bRankUpDirty = true;
}

void EndlessBattleData::handleChallengeEvent(const tagGMPKG_ENDLESS_STARTBATTLE_ACK& answer) {
  if (answer.m_nResult != 0) return ErrorWarning(answer.m_nResult);
  if (!SceneManager::GetInstance()->GotoBattle()) return;
  BeginBattle(answer.m_oOk);
}

void EndlessBattleData::BeginBattle(const tagGMDT_ENDLESS_STARTBATTLE_OK& start) const {
  constexpr int firstStage = 10000, stages = 3;
  BattleData& battle = *BattleData::GetInstance();
  battle.SetPropBag(start.m_oPropBag);
  battle.setInfiniteBattleFlag(true);
  battle.setInfiniteGrading(m_oBag.m_nEndlessRank);
  battle.setInfiniteDropUp(float(EndlessDropUp(m_oBag.m_nPower)));
  const auto boxes = Word(std::clamp<double>(GetParamDouble(kMostBoxes), 0, m_oBag.m_nPower));
  battle.setInfiniteTreasureBox(boxes);
  battle.setInfiniteMaxTreasureBox(boxes);

  std::vector<Byte> states;
  for (const tagGMDT_ENDLESS_STATUS& state : start.m_oVecBattleStatus) states.push_back(state.m_nStatus);
  if (start.m_nBlessing != 0) states.push_back(start.m_nBlessing);
  battle.setInfiniteBlessID(start.m_nBlessing);
  battle.setInfiniteStatus(std::move(states));
  battle.setInfiniteBomb(GetStatusCount(kBomb));
  battle.setSeed(start.m_nSeed);
  battle.setInfiniteTaskScore(start.m_nTaskFlag != 0 ? m_oBag.m_oChallenge.m_nTarget : 0);
  battle.setCampaignID(Word(firstStage + std::rand() % stages));
}

// --- Power points and states ---

const CTblVipRight::CItem* EndlessBattleData::getVipRightDataNow() {
  return g_oTblVipRight.Get(player().m_nVipLevel);
}

int EndlessBattleData::GetMostPower() { return int(GetParamDouble(kMostPower)); }

int64_t EndlessBattleData::GetSecondsToPower() const {
  const auto* const rights = getVipRightDataNow();
  const int64_t due = int64_t(m_oBag.m_nRecoverTime) + (rights ? rights->EndlessPowerPointInterval : 0);
  return std::max<int64_t>(due - player().GetCurServerTime(), 0);
}

Word EndlessBattleData::GetStatusCount(Byte status) const {
  const auto* const held = tables::firstOf(m_oBag.m_oVecStatus, &tagGMDT_ENDLESS_STATUS::m_nStatus, status);
  return held ? held->m_nCount : Word(0);
}

// --- Ranks ---

const EndlessBattleData::Rank* EndlessBattleData::GetNextRank() const {
  const auto ranks = g_oTblEndlessRank.Rows();
  if (ranks.empty()) return nullptr;
  return tables::firstAtLeast(ranks, &Rank::RankID,
                              std::max(m_oBag.m_nEndlessRank, ranks.front().RankID) + 1);
}

bool EndlessBattleData::IsAssessed() const {
  const Rank* const next = GetNextRank();
  return next && m_oBag.m_nRankProgress >= next->ScoreCount;
}

bool EndlessBattleData::HasLevelForNextRank() const {
  const Rank* const next = GetNextRank();
  return next && player().m_nLevel >= next->LevelReq;
}

int EndlessBattleData::GetStrengthPercent() const {
  const Rank* const rank = g_oTblEndlessRank.Get(m_oBag.m_oQiangHua.m_nLevel);
  const int64_t percent = rank ? tables::percentOf(m_oBag.m_oQiangHua.m_nExp, rank->UpNeedExp) : 0;
  return int(std::clamp<int64_t>(percent, 0, 100));
}

static std::vector<tagSTblProp> FullStrengthOf(const EndlessBattleData::Rank& rank) {
  const int64_t steps = rank.SingleCost.Count ? rank.UpNeedExp / rank.SingleCost.Count : 0;
  std::vector<tagSTblProp> props = rank.LevelUpProp;
  for (tagSTblProp& prop : props) prop.Value = Int(prop.Value * steps);
  return props;
}

// The server tells only the sum over all ranks.
std::vector<tagSTblProp> EndlessBattleData::GetStrengthOf(const Rank& rank) const {
  const tagGMDT_ENDLESS_QH& strength = m_oBag.m_oQiangHua;
  if (rank.RankID > strength.m_nLevel) return {};
  if (rank.RankID < strength.m_nLevel) return FullStrengthOf(rank);
  std::vector<tagSTblProp> props;
  for (const tagGMDT_PROP& added : strength.m_oVecAddProps) props.push_back({added.m_nProp, added.m_nValue});
  for (const Rank& lower : g_oTblEndlessRank.Rows()) {
    if (lower.RankID >= rank.RankID) break;
    if (lower.DuanWei != rank.DuanWei) continue;
    for (const tagSTblProp& full : FullStrengthOf(lower)) {
      if (auto* prop = tables::firstOf(props, &tagSTblProp::PropID, full.PropID))
        prop->Value = Int(int64_t(prop->Value) - full.Value);
    }
  }
  return props;
}

// --- The task ---

int64_t EndlessBattleData::GetTaskSeconds() const {
  const auto end = int64_t(m_oBag.m_oChallenge.m_nStartTime + 60 * GetParamDouble(kTaskMinutes));
  return end - player().GetCurServerTime();
}

EndlessBattleData::TaskState EndlessBattleData::GetTaskState() const {
  if (m_oBag.m_oChallenge.m_nTask == 0) return kNoTask;
  if (m_oBag.m_oChallenge.m_nDoneFlag != 0) return kTaskDone;
  return GetTaskSeconds() > 0 ? kTaskRunning : kTaskExpired;
}

tagSTblItemCount EndlessBattleData::GetTaskTickets() {
  if (!g_oTblParam.Get(kTicketItem) || !g_oTblParam.Get(kTickets)) return {};
  return {Word(GetParamInt32(kTicketItem)), Dword(GetParamInt32(kTickets))};
}

bool EndlessBattleData::HasTaskRedPoint() const {
  const tagGMDT_ENDLESS_CHANLLEGE& task = m_oBag.m_oChallenge;
  const auto [ticket, needed] = GetTaskTickets();
  const bool firstOfTheDay = task.m_nTask == 0 && task.m_nFirstRewardFlag == 0;
  return task.m_nDoneFlag != 0 || (firstOfTheDay && ticket != 0 && GetItemCountById(ticket) >= needed);
}
