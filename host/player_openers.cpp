// Somebody to look at the windows with, as long as there is no server.
#include "host/openers.h"
#include "model/player.h"
#include "platform/login_data.h"

void makeSamplePlayer() {
  CGMPlayer& player = *CGMPlayer::GetInstance();
  LoginData::GetInstance()->m_bNewLogin = false;  // which would ask for another player
  if (!player.m_strRoleName.empty()) return;
  player.m_strRoleName = "云雀 Lark";
  player.m_nLevel = 32, player.m_nVipLevel = 3, player.m_nExp = 18'000;
  player.m_nGold = 2'345'678, player.m_nDiamond = 8'640;
  player.m_oStaminaBag.m_nStamina = 96;
  player.m_oStaminaBag.m_nRecoverTime = player.GetCurServerTime() - 160;
  player.SetCombatPointFromServer(125'400);
  player.m_oChuZhanBag.m_oLineUp.m_nPlane = 710;
  player.m_oBuildingBag.m_oValue = {.m_nIron = 5200, .m_nCopper = 3100, .m_nCrystal = 870};
  player.m_oBuildingBag.m_oBaseBuild.m_nLevel = 6;
  player.m_oBuildingBag.m_oResBuild.m_nLevel = 5;
  player.m_oBuildingBag.m_oTechBuild.m_nLevel = 4;
  player.m_oBuildingBag.m_oEquipBuild.m_nLevel = 3;
}
