// Recharging, its rebates, and stamina.
#include "net/packets/recharge.h"
#include "features/recharge/recharge_wnd.h"
#include "handlers/verbs.h"
#include "platform/sdk_manager.h"

static void ProcGMPKG_RCG_ACK(tagGMPKG_RCG_ACK& r) {
  if (!Accepted(r)) return;
  const tagGMDT_RCG_OK& now = r.m_oOk;
  tagGMDT_RCG_BAG& shown = home().m_oRechargeBag;
  shown.m_nRechargeDiamond = now.m_nRechargeDiamond;
  shown.m_oVecTimeCard = now.m_oVecTimeCard;
  player().m_nVipExp = shown.m_nVipExp = now.m_nVipExp;
  Take(r);
  player().UpdateVipLevel(now.m_nVipLevel);
  player().UpdatePlayerDiamondCZ(now.m_nRechargeDiamond);
  player().m_nVoucher = now.m_nVoucher;
  if (player().m_oVecRcgRecord.empty()) SDKManager::ReportSDKEvent(kSDKFirstRecharge);
  player().UpdateRechargeData(now.m_oRecord);
  if (auto* const wnd = IsHome() ? FindWnd<RechargeWnd>(kDialogRecharge) : nullptr) {
    wnd->SafeUpdateWnd(true);
    wnd->ShowExchangeWnd();
  }
  Post("NC_SYSTEM_RCG", r);
  // The player may have left the recharge window before: another one shows what he has paid for.
  const engine::RefPtr<UIBaseWnd> top = IsHome() ? home().GetTopDialog() : nullptr;
  if (top && top->getDialogType() != kDialogRecharge) top->AskAgain();
}

static void SetStamina(const auto& r) {
  player().m_oStaminaBag.m_nMissedStamina = r.m_nMissedStamina;
  player().UpdatePlayerSp(r.m_nStamina);
}

std::span<const PacketHandler> rechargeHandlers() {
  static constexpr PacketHandler rows[] = {
      On([](tagGMPKG_RCG_BAG_ACK& r) {
        home().m_oRechargeBag = r.m_oRechargeBag;
        player().UpdateRechargeData(r.m_oRechargeBag.m_oVecRcgRecord);
        player().m_nVoucher = r.m_oRechargeBag.m_nVoucher;
        Post("NC_SYSTEM_RCG_BAG", r);
      }),
      On([](tagGMPKG_RCG_ACK& r) { ProcGMPKG_RCG_ACK(r); }),
      On([](tagGMPKG_RCG_HUIKUI_NEW_NTF& r) { player().UpdateRewardBagMyself(r.m_oRebate); }),
      On([](tagGMPKG_RCG_RESET_FIRST_ACK& r) {
        if (Accepted(r)) {
          player().UpdateRechargeData(r.m_oVecRcgRecord);
          Post("NC_SYSTEM_RCG_RESET", r);
        }
      }),
      On([](tagGMPKG_VIP_PACKAGE_GET_ACK& r) {
        if (r.m_nResult != 0) return;
        Take(r);
        home().m_oRechargeBag.m_nVipGifts = r.m_oOk.m_nVipGifts;
      }),
      On([](tagGMPKG_SP_BUY_ACK& r) {
        if (!Accepted(r)) return;
        player().m_oStaminaBag.m_nBought = r.m_oOk.m_nBought;
        Take(r);
        SetStamina(r.m_oOk);
      }),
      On([](tagGMPKG_SP_GETBACK_ACK& r) {
        if (Accepted(r)) {
          Take(r);
          SetStamina(r.m_oOk);
        }
      }),
      On([](tagGMPKG_SP_CHANGE_NTF& r) {
        player().m_oStaminaBag.m_nRecoverTime = r.m_nRecoverTime;
        SetStamina(r);
      }),
  };
  return rows;
}
