// Somebody to look at the windows with.
#include "host/samples/grants.h"
#include "net/packets/player.h"
#include "net/packets/recharge.h"
#include "tables/shop_tables.h"

static void recoverStamina() {
  constexpr Dword kPoint = 360;
  tagGMDT_SPBAG& own = Account().m_oStaminaBag;
  if (ServerNow() < own.m_nRecoverTime + kPoint) return;
  own.m_nRecoverTime += kPoint;
  const auto* const rights = g_oTblSpVip.Get(Account().m_nVipLevel);
  if (rights && own.m_nStamina < rights->SpLimit) ++own.m_nStamina;
  TellStamina();
}

void accountSamples(SampleServer& server) {
  server.chores.push_back(recoverStamina);
  tagGMDT_PLAYER& account = server.account;
  account.m_nRole = 1;
  account.m_strRoleName = "云雀 Lark";
  account.m_nVipLevel = 3;
  account.m_nExp = 225 * account.m_nLevel;
  account.m_nGold = 865'400;
  account.m_nDiamond = 8'640;
  account.m_nCombat = 125'400;
  account.m_oStaminaBag.m_nStamina = 96;
  account.m_oStaminaBag.m_nRecoverTime = ServerNow() - 160;
  account.m_oLineUpBag.m_oLineUp.m_nPlane = 710;
  account.m_oBuildBag.m_oValue = {.m_nIron = 5200, .m_nCopper = 3100, .m_nCrystal = 870};
  account.m_oBuildBag.m_oBaseBuild.m_nLevel = 6;
  account.m_oBuildBag.m_oResBuild.m_nLevel = 5;
  account.m_oBuildBag.m_oTechBuild.m_nLevel = 4;
  account.m_oBuildBag.m_oEquipBuild.m_nLevel = 3;
}

void TellStamina() {
  const tagGMDT_SPBAG& own = Account().m_oStaminaBag;
  SampleServer::Get().Send(tagGMPKG_SP_CHANGE_NTF{own.m_nStamina, own.m_nMissedStamina, own.m_nRecoverTime});
}

void GainExp(Dword exp) {
  tagGMDT_PLAYER& account = Account();
  tagGMPKG_EXP_CHANGE_NTF notice{Int(exp)};
  const auto* const level = g_oTblLevel.Get(account.m_nLevel);
  account.m_nExp += exp;
  if (level && Dword(account.m_nExp) >= level->Exp) {
    account.m_nExp = 0;
    Gain({{kItemDiamond, 20}, {kItemGold, 5000}});
    notice.m_nLevelUpFlag = 1;
    notice.m_oLevelUp = {account.m_nLevel++,
                         account.m_nLevel,
                         10,
                         account.m_oStaminaBag.m_nStamina += 10,
                         20,
                         account.m_nDiamond,
                         5000,
                         account.m_nGold};
  }
  notice.m_nExp = Int(account.m_nExp);
  SampleServer::Get().Send(notice);
}
