#include "model/player.h"

#include <cmath>
#include <memory>

#include "base/screen.h"
#include "base/text.h"
#include "engine/clock.h"
#include "model/daily_data.h"
#include "platform/sdk_manager.h"
#include "tables/base_tables.h"
#include "tables/leader_tables.h"
#include "tables/shop_tables.h"

int32_t g_snCombatPoint = 0;
void ClearCombatPointValue() { g_snCombatPoint = 0; }

static std::unique_ptr<CGMPlayer>& instance() {
  static std::unique_ptr<CGMPlayer> player;
  return player;
}

CGMPlayer* CGMPlayer::GetInstance() {
  if (!instance()) instance() = std::make_unique<CGMPlayer>();
  return instance().get();
}

CGMPlayer* CGMPlayer::GetInstNoNew() { return instance().get(); }
void CGMPlayer::SafeDestroy() { instance().reset(); }

CGMPlayer::CGMPlayer() {
  for (const auto rebate : g_oTblHuiKui.Groups()) {
    const Byte id = rebate.front().HuiKuiID;
    m_mapRebate[id].m_nRebate = id;
  }
}

// --- The whole record ---

void CGMPlayer::Reset() {
  m_oLeader.Reset();
  m_oMemberBag.Reset();
  m_oGuildBag.Reset();
  m_nCombat = 0;
  m_oPropBag = {};
  m_bIfJumpToArenaStore = false;
  m_nRewardCenterFlag = 0;
}

void CGMPlayer::UpdatePlayerDataByGMDT_PLAYER(const tagGMDT_PLAYER& player) {
  m_nLevel = player.m_nLevel;  // first: what follows asks for it
  FillBags(player);
  FillValues(player);
  screen::port().showItems();
  screen::port().showDiamonds(m_nDiamond);
  screen::port().showGold(m_nGold);
  screen::port().showStamina();
  g_snCombatPoint = m_nCombat;
}

void CGMPlayer::FillBags(const tagGMDT_PLAYER& player) {
  m_oLeader.UpdateLeader(player.m_oLeader);
  m_oMemberBag.UpdateMemberBag(player.m_oPlaneBag);
  m_oChuZhanBag.UpdateChuZhanBag(player.m_oLineUpBag);
  m_oGuildBag.UpdateGuildBag(player.m_oGuildBag);
  m_oMountBag.UpdateMountBag(player.m_oMountBag);
  m_oDressBag.UpdateBag(player.m_oDressBag);
  m_oMysteryBag.UpdateBag(player.m_oMysteryBag);
  m_oBuildingBag.UpdateBag(player.m_oBuildBag);
  m_oFlyingChessBag.UpdateFlyingChessBag(player.m_oFlyingChessBag);
}

void CGMPlayer::FillValues(const tagGMDT_PLAYER& player) {
  m_nRole = player.m_nRole;
  m_strRoleName = player.m_strRoleName;
  m_nHead = player.m_nHead;
  m_nValue1 = player.m_nValue1;
  m_nVipLevel = player.m_nVipLevel;
  m_nVipExp = player.m_nVipExp;
  m_nExp = player.m_nExp;
  m_nDiamond = player.m_nDiamond;
  m_nRechargeDiamond = player.m_nRechargeDiamond;
  m_nGold = player.m_nGold;
  m_nBattleMode = player.m_nBattleMode;
  m_nCreateTime = player.m_nCreateTime;
  m_nEndlessRank = player.m_nEndlessRank;
  SetCombatPointFromServer(player.m_nCombat);
  m_strPhone = player.m_strPhone;
  m_oPropBag = player.m_oPropBag;
  m_oStatFlags = player.m_oStatFlags;
  m_oStaminaBag = player.m_oStaminaBag;
  m_nItemBagValue = player.m_oItemBag.m_nValue1;
  m_oVecItems = player.m_oItemBag.m_oVecItems;
  m_oArenaBag = player.m_oArenaBag;
  m_oExtBag = player.m_oExtBag;
  m_oHonorBag = player.m_oHonorBag;
  m_oNewTaskBag = player.m_oNewTaskBag;
  m_oMysteryWarBag = player.m_oMysteryWarBag;
  m_oMineBag = player.m_oMineBag;
  m_oTitleBag = player.m_oTitleBag;
  m_oCrossArenaBag = player.m_oCrossArenaBag;
  m_nHonorExchangeFlag = player.m_nHonorExchangeFlag;
}

// --- Totals ---

void CGMPlayer::UpdatePlayerSp(int stamina) {
  m_oStaminaBag.m_nStamina = Word(stamina);
  screen::port().showStamina();
}

void CGMPlayer::UpdatePlayerGold(int gold) {
  screen::port().showGold(gold);  // rolls from the amount that still stands here
  m_nGold = gold;
}

void CGMPlayer::UpdatePlayerDiamond(int diamond) {
  screen::port().showDiamonds(diamond);
  m_nDiamond = diamond;
}

void CGMPlayer::UpdateVipLevel(Byte level) {
  m_nVipLevel = level;
  screen::port().showVipLevel(level);
}

void CGMPlayer::UpdatePetMechaBought() {
  screen::port().showItems();
  screen::port().showDiamonds(m_nDiamond);
  screen::port().showGold(m_nGold);
}

// --- A new level ---

void CGMPlayer::UpdateLevelUpInfo(const tagGMDT_LEVELUP& levelUp) {
  const bool changed = levelUp.m_nNewLevel != m_nLevel;
  screen::port().levelUp(levelUp);
  if (changed) {
    SDKManager::GetInstance()->setRoleLevel(std::to_string(levelUp.m_nNewLevel).c_str());
    SDKManager::GetInstance()->ReportSDKEvent(kSDKLevelUp);
  }
  m_nLevel = levelUp.m_nNewLevel;
  m_oStaminaBag.m_nStamina = levelUp.m_nStamina;
  m_nDiamond = levelUp.m_nDiamond;
  m_nGold = levelUp.m_nGold;
  if (changed) DailyData::GetInstance()->RequestAchieve();  // which the new level may just have opened
  screen::port().askForOpened();
  screen::port().showLevel(m_nLevel);
  screen::port().showDiamonds(m_nDiamond);
  screen::port().showStamina();
  screen::port().showGold(m_nGold);
}

void CGMPlayer::_GetLevelProps(PropList& out) const {
  if (const auto* row = g_oTblLevel.Get(m_nLevel)) GetBasicPropValues(row->Battle_AttributePerLevel, out);
}

// --- The server's clock ---

constexpr int kDay = 86400, kDayStart = 5 * 3600;

void CGMPlayer::SetServerTime(int64_t seconds) {
  m_nServerTime = seconds;
  m_nServerTimeAt = engine::clock().wallSeconds();
}

Dword CGMPlayer::GetCurServerTime() const {
  return Dword(m_nServerTime + engine::clock().wallSeconds() - m_nServerTimeAt);
}

Dword CGMPlayer::GetLeftDayWithExpireTime(Dword expire) const {
  const Dword today = GetDayZeroTime(GetCurServerTime() - kDayStart) + kDayStart;
  return today < expire ? (expire - today) / kDay : 0;
}

Dword CGMPlayer::GetDayZeroTime(Dword time) {
  const auto& clock = engine::clock();
  const int64_t local = int64_t(time) + clock.zoneSeconds(time);
  const int64_t midnight = local - (local % kDay + kDay) % kDay;
  return Dword(midnight -
               clock.zoneSeconds(midnight - clock.zoneSeconds(time)));  // the clocks may change that day
}

int CGMPlayer::DayPass(Dword later, Dword earlier) {
  if (later <= earlier) return 0;
  const int64_t seconds = int64_t(GetDayZeroTime(later)) - GetDayZeroTime(earlier);
  return int((seconds + kDay / 2) / kDay);
}

// --- What is open ---

static std::string refusal(const CTblSystem::CItem& system) {
  if (system.OpenLevel == kNeverOpens) return GetStr(2004057);
  if (system.OpenCond != 1) return GetStr(2004058, system.OpenLevel, system.OpenVIP);
  if (system.OpenVIP == 0) return GetStr(1000509, system.OpenLevel);
  return GetStr(1000508, system.OpenLevel, system.OpenVIP);
}

bool CheckSystemOpen(int system, std::string* reason) {
  const auto* row = g_oTblSystem.Get(static_cast<uint16_t>(system));
  if (!row) {
    if (reason) *reason = GetStr(1000039);
    return false;
  }
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  const bool level = player.m_nLevel >= row->OpenLevel, vip = player.m_nVipLevel >= row->OpenVIP;
  const bool open = row->OpenCond == 1 ? level && vip : level || vip;
  if (!open && reason) *reason = refusal(*row);
  return open;
}
