// Welfare events, the new player's tasks, titles and the battle pass.
#include "net/packets/welfare.h"
#include "features/pass/zhan_ling_data.h"
#include "features/welfare/fuli_new_data.h"
#include "features/welfare/time_treasure_data.h"
#include "features/welfare/vivo_center_data.h"
#include "handlers/verbs.h"
#include "net/packets/battle_pass.h"
#include "net/packets/events.h"
#include "net/packets/honor.h"
#include "net/packets/phone.h"
#include "net/packets/reward_center.h"
#include "net/packets/task.h"
#include "net/packets/welfare_events.h"
#include "ui/item_got_view.h"

static TimeTreasureData& treasure() { return *TimeTreasureData::GetInstance(); }

// The reward shows at once.
static void TakeAndShow(auto& r, const char* notice) {
  if (!Accepted(r)) return;
  Take(r);
  ItemGotView::ShowWithItems(r.m_oVecItem);
  Post(notice, r);
}

static void ProcGMPKG_REWARD_CENTER_NTF(tagGMPKG_REWARD_CENTER_NTF& r) {
  player().m_nRewardCenterFlag = !r.m_oVecReward.empty();
  if (!IsHome()) return;
  if (auto* const screen = home().getMainUILayer()) screen->updateRewardCenter();
  HandTo(kDialogRewardCenter, r);
}

static void ProcGMPKG_TIME_TREASURE_DATA_ACK(const tagGMPKG_TIME_TREASURE_DATA_ACK& r) {
  if (!Accepted(r)) return;
  treasure().m_nSeconds = r.m_nSeconds;
  treasure().m_nDigsLeft = r.m_nDigsLeft;
  treasure().m_nClaimed = r.m_nClaimed;
  treasure().m_oVecDigPos = r.m_oVecDigPos;
  treasure().m_nSecondsLeft = Int64{treasure().getTblOnlineTime()} - r.m_nSeconds;
}

static void ProcGMPKG_FULI_NEW_DATA_ACK(const tagGMPKG_FULI_NEW_DATA_ACK& r) {
  if (!Accepted(r)) return;
  FuLiNewData& plans = *FuLiNewData::GetInstance();
  plans.m_oGold = r.m_oGold;
  plans.m_oVecNewList = r.m_oVecNewList;
  plans.m_nStage = Dword(r.m_nStage);
}

std::span<const PacketHandler> welfareHandlers() {
  static constexpr PacketHandler rows[] = {
      On([](tagGMPKG_FULI_GIFT_DATA_ACK& r) {
        Accepted(r);
        for (const Dialog_Type wnd :
             {kDialogGalaxyExploreBuyStam, kDialogWelfare, kDialogWelfareStore, kDialogWelfareBuyItem})
          HandTo(wnd, r);
        Post("NC_WELFARE_GIFT_DATA", r);
      }),
      TakesAndPosts<tagGMPKG_FULI_GIFT_BUY_ACK, "NC_WELFARE_BUY_ITEM">,
      Hands<tagGMPKG_FULI_SEVEN_DATA_ACK, kDialogSevenDays>,
      QuietlyTakes<tagGMPKG_FULI_SEVEN_ALL_ACK>,
      QuietlyTakes<tagGMPKG_FULI_SEVEN_CZ_ACK>,
      QuietlyTakes<tagGMPKG_FULI_SEVEN_DARE_ACK>,
      OnlyTakes<tagGMPKG_FULI_SEVEN_BUY_ACK>,
      Hands<tagGMPKG_FULI_CZ_DATA_ACK, kDialogFirstRecharge>,
      QuietlyTakes<tagGMPKG_FULI_CZ_ACK>,
      QuietlyTakes<tagGMPKG_FULI_CZ_BUY_ACK>,
      OnlyRefusals<tagGMPKG_FEEDBACK_DATA_ACK>,
      QuietlyTakes<tagGMPKG_FEEDBACK_GET_ACK>,
      Hands<tagGMPKG_FULI_MILLION_DATA_ACK, kDialogWelfareMillion>,
      TakesAndPosts<tagGMPKG_FULI_MILLION_GET_ACK, "NC_WELFARE_MILLION_GET">,
      Hands<tagGMPKG_XFILE_DATA_ACK, kDialogXFile>,
      QuietlyTakes<tagGMPKG_XFILE_DECRYPTION_ACK>,
      QuietlyTakes<tagGMPKG_XFILE_REWARD_ACK>,
      Hands<tagGMPKG_FUND_DATA_ACK, kDialogFund>,
      QuietlyTakes<tagGMPKG_FUND_BUY_ACK>,
      QuietlyTakes<tagGMPKG_FUND_GET_ACK>,
      On([](tagGMPKG_REWARD_CENTER_NTF& r) { ProcGMPKG_REWARD_CENTER_NTF(r); }),
      QuietlyTakes<tagGMPKG_REWARD_CENTER_GETREWARD_ACK>,
      On([](tagGMPKG_REWARD_CENTER_ALLREWARD_ACK& r) {
        if (!Accepted(r)) return;
        Take(r);
        player().m_nRewardCenterFlag = 0;
        Post("NC_REWARD_CENTER_ONEKEY_GETREWARD", r);
      }),
      On([](tagGMPKG_FULI_VIPBONUS_DATA_ACK& r) {
        if (Accepted(r)) HandTo(kDialogLuxuryWelfare, r);
      }),
      On([](tagGMPKG_FULI_VIPBONUS_CZ_ACK& r) { TakeAndShow(r, "NC_FULI_VIPBONUS_CZ"); }),
      On([](tagGMPKG_FULI_VIPBONUS_VIP_ACK& r) { TakeAndShow(r, "NC_FULI_VIPBONUS_VIP"); }),
      On([](tagGMPKG_NEW_TASK_GET_REWARD_ACK& r) { TakeAndShow(r, "NC_NEWTASK_GETREWARD"); }),
      On([](tagGMPKG_NEW_TASK_NTF& r) {
        player().m_oNewTaskBag = r.m_oNewTaskBag;
        Post("NC_NEWTASK_NTF", r);
      }),
      OnlyTakes<tagGMPKG_GIFT_CARD_REDEEM_ACK>,
      OnlyTakes<tagGMPKG_GIFT_CARD_ACK>,
      OnlyRefusals<tagGMPKG_BIND_PHONE_RANDCODE_ACK>,
      On([](tagGMPKG_BIND_PHONE_ACK& r) {
        if (Accepted(r)) player().m_strPhone = r.m_strPhone;
      }),
      OnlyRefusals<tagGMPKG_FULI_FOREVER_DATA_ACK>,
      OnlyRefusals<tagGMPKG_FULI_FOREVER_DIAMOND_ACK>,
      OnlyRefusals<tagGMPKG_FULI_FOREVER_REWARD_ACK>,
      On([](tagGMPKG_FULI_NEW_DATA_ACK& r) { ProcGMPKG_FULI_NEW_DATA_ACK(r); }),
      OnlyRefusals<tagGMPKG_FULI_NEW_GOLD_OPEN_ACK>,
      OnlyRefusals<tagGMPKG_FULI_NEW_GOLD_GET_ACK>,
      OnlyRefusals<tagGMPKG_FULI_NEW_OPEN_ACK>,
      OnlyRefusals<tagGMPKG_FULI_NEW_GET_ACK>,
      Posts<tagGMPKG_FULI_NEW_GOLD_RCG_NTF, "NC_FULINEW_GOLD_RCG_NTF">,
      Posts<tagGMPKG_FULI_NEW_RCG_NTF, "NC_FULINEW_OTHER_RCG_NTF">,
      On([](tagGMPKG_TIME_TREASURE_DATA_ACK& r) { ProcGMPKG_TIME_TREASURE_DATA_ACK(r); }),
      On([](tagGMPKG_TIME_TREASURE_DIG_ACK& r) {
        if (Accepted(r)) {
          treasure().m_nDigsLeft = r.m_nDigsLeft;
          treasure().m_oVecDigPos = r.m_oVecDigPos;
        }
      }),
      On([](tagGMPKG_TIME_TREASURE_OL_ACK& r) {
        if (Accepted(r)) {
          treasure().m_nSeconds = r.m_nSeconds;
          treasure().m_nClaimed = r.m_nClaimed;
        }
      }),
      OnlyRefusals<tagGMPKG_FULI_CHANNEL_DATA_ACK>,
      On([](tagGMPKG_FULI_CHANNEL_DAYREWARD_ACK& r) {
        if (Accepted(r)) VivoCenterData::GetInstance()->m_nClaimedFlag = r.m_nClaimedFlag;
      }),
      Posts<tagGMPKG_TITLE_DATA_ACK, "NC_CHENGHAO_GET_DATA">,
      On([](tagGMPKG_TITLE_ACTIVATE_ACK& r) {
        if (!Accepted(r)) return;
        player().m_oTitleBag.m_oVecTitleActivated = r.m_oVecTitleActivated;
        player().m_oTitleBag.m_nTitle = r.m_nWornTitle;
        Post("NC_CHENGHAO_ACTIVE", r);
      }),
      On([](tagGMPKG_TITLE_DRESS_ACK& r) {
        if (Accepted(r)) {
          player().m_oTitleBag.m_nTitle = r.m_nWornTitle;
          Post("NC_CHENGHAO_DRESS", r);
        }
      }),
      On([](tagGMPKG_ZHANLING_DATA_ACK& r) {
        if (Accepted(r)) battlePass().SetZhanLingData(r.m_oBattlePassBag);
      }),
      On([](tagGMPKG_ZHANLING_REWARD_ACK& r) {
        if (Accepted(r)) battlePass().GetZhanLingReward(r);
      }),
      On([](tagGMPKG_ZHANLING_REWARD_ALL_ACK& r) {
        if (Accepted(r)) battlePass().UpdateZhanLingData(r);
      }),
      On([](tagGMPKG_ZHANLING_BUY_LEVEL_ACK& r) {
        if (!Accepted(r)) return;
        battlePass().SetZhanLingData(r.m_oBattlePassBag);
        Post("NC_ZHANLING_BUY_LEVEL_ACK", r);
      }),
  };
  return rows;
}
