#include "features/mine/mine_data.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <utility>

#include "battle/battle_data.h"
#include "features/building/building_shen_bing_data.h"
#include "features/common/countdown.h"
#include "features/common/server_clock.h"
#include "features/common/shortcuts.h"
#include "model/login_data.h"
#include "net/packets/mine.h"
#include "tables/base_tables.h"
#include "tables/build_tables.h"
#include "tables/picks.h"
#include "tables/rival_tables.h"
#include "ui/item_got_view.h"
#include "ui/scene_manager.h"

static constexpr Word kOpenParam = 305, kDoubleParam = 307, kMiningParam = 310, kPlunderParam = 311,
                      kEnergyParam = 313;
static constexpr Word kFightStage = 10010;

bool MineData::Init() {
  KXNotification::GetInstance()->BindNotification(this, "NC_HTTP_MINE_RANK", [this](const Notice& body) {
    ParseJson(static_cast<const char*>(body.data), "NC_MINE_SHOW_RANK");
  });
  return true;
}

void MineData::ParseJson(const char* body, const std::string& notice) {
  if (m_oRank.Read(body, "integral", WebRank::Always))
    KXNotification::GetInstance()->PostNotification(notice);
}

// --- Rules ---

static int param(int id) { return int(GetParamDouble(Word(id))); }

// What the divine weapon of a building adds.
static int bonusOf(int building) {
  const auto& [weapon, level, quality, stones] = BuildingShenBingData::getShenBingDataByType(building);
  const auto* const row = weapon && level ? g_oTblShenBingLevel.Get(weapon, level) : nullptr;
  return row ? row->Effect : 0;
}

unsigned MineData::getMineLucky() {
  const unsigned tenThousands = player().GetCombatPoint() / 10'000;
  return unsigned(bonusOf(kResBuild)) + unsigned(std::sqrt(tenThousands) * 150);
}

int MineData::getMiningTotalTimes() { return param(kMiningParam) + bonusOf(kBaseBuild); }
int MineData::getMinePlunderTimes() { return param(kPlunderParam) + bonusOf(kEquipBuild); }
int MineData::getMinePlunderMaxEnergy() { return param(kEnergyParam) + bonusOf(kTechBuild); }

MineData::Hours MineData::GetOpenHours() { return {param(kOpenParam), param(kOpenParam + 1)}; }
MineData::Hours MineData::GetDoubleHours() { return {param(kDoubleParam), param(kDoubleParam + 1)}; }

bool MineData::Hours::IsNow() const {
  const ServerClock clock;
  const int now = clock.GetHour() * 100 + clock.GetMinute();
  return first <= now && now <= last;
}

int MineData::getEnergyCost(Dword distance) {
  const auto* const row = MineEnergyOf(distance);
  return row ? int(row->CostEnergy) : 0;
}

int MineData::GetEnergyCostOf(const tagGMDT_MINE_MEMBER& target) {
  return getEnergyCost(Dword(std::abs(int64_t{GetOwnServer()} - target.m_nServer)));
}

Dword MineData::GetOwnServer() {
  return Dword(std::strtoul(LoginData::GetInstance()->getSelectServerID().c_str(), nullptr, 10));
}

Dword MineData::GetServerOf(const tagGMDT_MINE_MEMBER& target) {
  return target.m_nRobotFlag == 1 ? GetOwnServer() : target.m_nServer;
}

// The ten thousands tell the region.
std::string MineData::getServerNameByServerId(Dword server) {
  if (server == 10090 || server == 10091) return GetStr(4000408);
  const Dword thousands = server / 1000;
  const bool named = thousands >= 50 && thousands <= 90 && thousands % 10 == 0;
  return GetStr(named ? 4000405 + thousands / 10 : 4000409) + std::to_string(server % 10'000) +
         GetStr(4000416);
}

// --- The player's own mine ---

std::string MineData::GetBuildingMineTime() const {
  if (m_oMine.m_nEndTime == 0 || m_oMine.m_nEndTime < player().GetCurServerTime()) return {};
  return ClockText(SecondsUntil(m_oMine.m_nEndTime));
}

static MineData::Items yieldOf(const tagGMDT_MINE& mine, const MineData::Items& losses) {
  MineData::Items items;
  if (!mine.m_nLuckLostFlag) items = mine.m_oVecLuckReward;
  for (const auto& [item, count] : mine.m_oVecReward) {
    const auto* const lost = tables::firstOf(losses, &tagGMDT_ITEM_COUNT::m_nItem, item);
    if (item != 0) items.push_back({item, Int(int64_t{count} - (lost ? lost->m_nCount : 0))});
  }
  return items;
}

MineData::Items MineData::getTotalReward() const { return yieldOf(m_oMine, {}); }
MineData::Items MineData::getReward() const { return yieldOf(m_oMine, m_oMine.m_oVecPlunderReward); }

// --- Fights: the answer tells who wins, and the battle only shows it ---

template <class Ack, class Request>
void MineData::AskForFight(const Request& request) {
  Ask(this, request, [this](const Ack& answer) {
    if (answer.m_nResult != 0) return;
    if constexpr (requires { answer.m_oVecShowItem; }) m_oVecFightShowItem = answer.m_oVecShowItem;
    gotoBattle(answer.m_nOutcome == 1, answer.m_oMineBag);
    player().m_oMineBag = answer.m_oMineBag;
  });
}

void MineData::StartFight() {
  const tagGMDT_MINE_MEMBER& target = m_oFight.m_oTarget;
  switch (m_oFight.m_nPlunderType) {
    case Plunder:
      return AskForFight<tagGMPKG_MINE_PLUNDER_ACK>(
          tagGMPKG_MINE_PLUNDER_REQ{GetServerOf(target), target.m_nRole, target.m_strRoleName,
                                    target.m_nCombat, target.m_nRobotFlag, m_oFight.m_byTargetMineType});
    case Retake:
      return AskForFight<tagGMPKG_MINE_RETAKE_ACK>(
          tagGMPKG_MINE_RETAKE_REQ{m_oFight.m_dwRetakeID, target.m_nCombat});
    case HelpRetake:
      return AskForFight<tagGMPKG_MINE_HELP_RETAKE_ACK>(
          tagGMPKG_MINE_HELP_RETAKE_REQ{m_oFight.m_dwHelpID, m_oFight.m_dwHelpExtraID, target.m_nCombat});
  }
}

void MineData::gotoBattle(bool won, const tagGMDT_MINE_BAG& bag) {
  const tagGMDT_MINE_BAG& before = player().m_oMineBag;
  const tagGMDT_MINE_MEMBER& target = m_oFight.m_oTarget;
  if (!SceneManager::GetInstance()->GotoBattle()) return;
  m_bBattleShown = false;
  BattleData& battle = *BattleData::GetInstance();
  battle.setArenaBattleFlag(true);
  battle.setArenaBattleWin(won);
  battle.setArenaBattleMemberID(target.m_nPlane);
  battle.setArenaBattleMemberWeaponID(0);
  battle.setArenaBattleMemberSkinID(target.m_nSkin);
  battle.setArenaBattleMount(target.m_oVecGuaZaiItemID);
  battle.setArenaBattleCompatPoint(Dword(target.m_nCombat));
  battle.setArenaBattleLv(target.m_nLevel);
  battle.setArenaBattleName(target.m_strRoleName);
  battle.setArenaBattleScore(won ? 20 : 10);
  battle.setMinePlunderFlag(true);
  battle.setMinePlunderType(m_oFight.m_nPlunderType);
  battle.setMinePlunderIntegral(Dword(bag.m_nPoint) - Dword(before.m_nPoint));
  battle.setMinePlunderHonor(Dword(bag.m_nHonor) - Dword(before.m_nHonor));
  battle.setCampaignID(kFightStage);
}

void MineData::ShowFightItems() {
  if (!std::exchange(m_bBattleShown, false) || m_oVecFightShowItem.empty()) return;
  ItemGotView::ShowWithItems(std::exchange(m_oVecFightShowItem, {}));
}

// --- Reports ---

void MineData::RequestRecords(std::function<void()> done) {
  Ask(this, tagGMPKG_MINE_PLUNDER_LIST_REQ{}, [this, done](const tagGMPKG_MINE_PLUNDER_LIST_ACK& answer) {
    if (answer.m_nResult != 0) return;
    m_oVecPlunderRecord = answer.m_oVecRecord;
    done();
  });
}

void MineData::RequestRetakeRewards(std::function<void()> done) {
  Ask(this, tagGMPKG_MINE_RETAKE_LIST_REQ{}, [this, done](const tagGMPKG_MINE_RETAKE_LIST_ACK& answer) {
    if (answer.m_nResult != 0) return;
    m_oVecRetakeRecord = answer.m_oVecRetakeList;
    done();
  });
}

bool MineData::IsToday(Dword time) {
  constexpr Dword kDayStart = 5 * 3600;
  return CGMPlayer::DayPass(player().GetCurServerTime() - kDayStart, time - kDayStart) == 0;
}

bool MineData::HasRecordToRetake() const {
  return std::ranges::any_of(m_oVecPlunderRecord, [](const auto& record) {
    return record.m_nState == Open && IsToday(record.m_nTime);
  });
}

bool MineData::HasRetakeRewardOfToday() const {
  return std::ranges::any_of(m_oVecRetakeRecord, [](const auto& reward) {
    return !reward.m_nClaimedFlag && IsToday(reward.m_nTime);
  });
}

bool MineData::HasReportRedPoint() const {
  return HasRecordToRetake() || std::ranges::any_of(m_oVecRetakeRecord, [](const auto& reward) {
           return !reward.m_nClaimedFlag && player().GetLeftDayWithExpireTime(reward.m_nTime) == 0;
         });
}
