// The server's activities, prize draws and leaderboards.
#include "features/activity/activity_state.h"
#include "features/activity/ams_wnd.h"
#include "features/lottery/skin_lottery_data.h"
#include "features/store/ouqi_data.h"
#include "handlers/verbs.h"
#include "net/packets/activity.h"
#include "net/packets/activity_kinds.h"
#include "net/packets/events.h"
#include "net/packets/item.h"
#include "net/packets/rank.h"
#include "net/packets/treasure.h"
#include "ui/global_logic_data.h"
#include "ui/item_got_view.h"

static void ProcGMPKG_AMS_LIST_ACK(tagGMPKG_AMS_LIST_ACK& r) {
  if (r.m_nResult != 0 || !IsHome()) return;
  switch (EventKind(r.m_nListKind)) {
    case EventKind::SecretGold: return HandTo(kDialogSecretGold, r);
    case EventKind::VastTreasure: return HandTo(kDialogVastTreasure, r);
    case EventKind::RedPacket:
      if (auto* const wnd = home().GetDialogByType(kDialogRedPacket)) wnd->ReceiveData(&r);
      return;
    default: return;  // it goes to the window that has asked
  }
}

static void ProcGMPKG_AMS_DATA_ACK(tagGMPKG_AMS_DATA_ACK& r) {
  Accepted(r);
  if (EventKind(r.m_oAct.m_nKind) == EventKind::Festival) HandTo(kDialogFestivalActivity, r);
  Post("RECEIVE_AMS_DATA", r);
}

// Activities have texts of their own for what goes wrong.
static bool ActivityAccepted(const auto& r, int value) {
  if (r.m_nResult != 0) AMSWnd::ShowErr(r.m_nResult, value);
  return r.m_nResult == 0;
}

static void ProcGMPKG_AMS_SKIN_REWARD_ACK(tagGMPKG_AMS_SKIN_REWARD_ACK& r) {
  SkinLotteryData& lottery = *SkinLotteryData::GetInstance();
  if (!Accepted(r) || r.m_nActivity != lottery.getActid()) return;
  lottery.RefreshBaoxiangState(r);
  Post("NC_SKIN_LOTTERY_REWARD", r);
}

static void ProcGMPKG_RANK_ACK(tagGMPKG_RANK_ACK& r) {
  if (!Accepted(r)) return;
  CGMFlyingChessBag& chess = player().m_oFlyingChessBag;
  switch (r.m_oOk.m_nKind) {
    case kStrengthRank:
    case kEndlessRank:
    case kLevelRank:
    case kRechargeRank:
      for (const Dialog_Type wnd : {kDialogAllRank, kDialogActivitiesRank, kDialogActivitiesRankAward})
        HandTo(wnd, r);
      return;
    case kOwnChessRank: chess.m_oRank.m_oOwn = r.m_oOk.m_oOwn; return;
    case kChessRank: chess.UpdateRankInfo(r.m_oOk); break;
  }
  Post("NC_RANK_DATA", r);
}

std::span<const PacketHandler> activityHandlers() {
  static constexpr PacketHandler rows[] = {
      On([](tagGMPKG_AMS_LIST_ACK& r) { ProcGMPKG_AMS_LIST_ACK(r); }),
      On([](tagGMPKG_AMS_DATA_ACK& r) { ProcGMPKG_AMS_DATA_ACK(r); }),
      QuietlyTakes<tagGMPKG_AMS_JOIN_ACK>,
      QuietlyTakes<tagGMPKG_AMS_FEN_ACK>,
      On([](tagGMPKG_AMS_TREASURY_ACK& r) {
        if (ActivityAccepted(r, r.m_nErrValue)) {
          Take(r);
          Post("RECEIVE_TREASURE", r);
        }
      }),
      On([](tagGMPKG_AMS_RANK_ACK& r) {
        Accepted(r);
        Post("RECEIVE_RANK", r);
        HandTo(kDialogFestivalRank, r);
      }),
      On([](tagGMPKG_AMS_ACT_NTF& r) { Post("NC_RECEIVE_AMS_RP_UPDATE", r); }),
      OnlyRefusals<tagGMPKG_AMS_RCG_ACK>,
      On([](tagGMPKG_AMS_RCG_NTF& r) {
        if (!Accepted(r)) return;
        Take(r);
        ItemGotView::ShowWithItemsNoAudio(r.m_oVecItem);
        Post("RECEIVE_AMS_RCG_NTF", r);
      }),
      On([](tagGMPKG_AMS_VAST_ACK& r) {  // who listens still finds the old totals
        if (Accepted(r)) {
          Post("NC_RECEIVE_VAST", r);
          Take(r);
          ItemGotView::ShowWithItems(r.m_oVecItem);
        }
      }),
      On([](tagGMPKG_AMS_TYPE_ACTID_ACK& r) {
        if (Accepted(r)) home().setVecMainCityActIds(r.m_oVecActidList);
        Post("NC_MAIN_CITY_ACTIVITIES");
      }),
      On([](tagGMPKG_AMS_HONGBAO_ACK& r) {
        if (ActivityAccepted(r, r.m_nErrValue)) Take(r);
        Post("NC_AMS_HONGBAO", r);
      }),
      On([](tagGMPKG_AMS_HONGBAO_EXCHANGE_ACK& r) {
        if (ActivityAccepted(r, 0)) {
          Take(r);
          Post("NC_AMS_HONGBAO_EXCHANGE", r);
        }
      }),
      Posts<tagGMPKG_ITEM_REAL_ACK, "NC_AMS_HONGBAO_REAL">,
      On([](tagGMPKG_AMS_INTEGRAL_NTF& r) { Post("NC_RECEIVE_AMS_RANK_NTF", r); }),
      TakesAndPosts<tagGMPKG_AMS_WEEKFUND_ACK, "NC_WEEKFUND_DATA">,
      On([](tagGMPKG_AMS_MONTHFUND_ACTIVE_NTF&) {
        GlobalLogicData::GetInstance()->getMessageWnd()->ShowTextMessage({}, MessageWnd::MonthFund);
      }),
      TakesAndPosts<tagGMPKG_AMS_MONTHFUND_ADD_ACK, "NC_MONTHFUND_ADD">,
      Posts<tagGMPKG_AMS_MONTHFUND_REWARD_ACK, "NC_MONTHFUND_REWARD">,
      On([](tagGMPKG_AMS_OUQI_DATA_ACK& r) {
        if (Accepted(r)) normal_scene_ui::OuqiData::GetInstance()->m_nEndTime = r.m_oAct.m_nEndTime;
      }),
      OnlyRefusals<tagGMPKG_AMS_OUQI_RCG_CHECK_ACK>,
      TakesAndPosts<tagGMPKG_AMS_OUQI_RCG_NTF, "NC_OUQI_RCG_NTF">,
      OnlyRefusals<tagGMPKG_AMS_OUQI_REWARD_ACK>,
      On([](tagGMPKG_AMS_SKIN_LOTTERY_ACK& r) {
        if (!Accepted(r)) return;
        Take(r);
        SkinLotteryData::GetInstance()->RefreshSkinLotteryData(r);
        Post("NC_SKIN_LOTTERY_ACK", r);
      }),
      On([](tagGMPKG_AMS_SKIN_REWARD_ACK& r) { ProcGMPKG_AMS_SKIN_REWARD_ACK(r); }),
      Posts<tagGMPKG_AMS_RANK_REWARD_DATA_ACK, "NC_AMS_RANK_REWARD_DATA_ACK">,
      On([](tagGMPKG_AMS_RANK_REWARD_ACK& r) {
        if (!Accepted(r)) return;
        r.m_nGold = std::clamp<Int64>(r.m_nGold, 0, INT32_MAX);  // the only total of 64 bits
        Take(r);
        Post("NC_AMS_RANK_REWARD_ACK", r);
      }),
      TakesAndPosts<tagGMPKG_AMS_GALAXY_LOTTERY_ACK, "NC_AMS_GALAXY_LOTTERY_ACK">,
      Posts<tagGMPKG_AMS_GALAXY_REWARD_ACK, "NC_AMS_GALAXY_REWARD_ACK">,
      Posts<tagGMPKG_AMS_GALAXY_TASK_ACK, "NC_AMS_GALAXY_TASK_ACK">,
      TakesAndPosts<tagGMPKG_TREASURE_GOLDMINING_REWARD_ACK, "NC_TREASURE_GOLDMINING_REWARD">,
      Hands<tagGMPKG_ZHUANPAN_DATA_ACK, kDialogZhuanpan>,
      QuietlyTakes<tagGMPKG_ZHUANPAN_LOTT_ACK>,
      QuietlyTakes<tagGMPKG_ZHUANPAN_LEJI_ACK>,
      On([](tagGMPKG_RANK_ACK& r) { ProcGMPKG_RANK_ACK(r); }),
      On([](tagGMPKG_RANK_DIANZAN_ACK& r) {
        if (Accepted(r)) {
          player().m_oExtBag.m_oVecDianZanFlags = r.m_oVecFlags;
          Post("NC_DIANZAN", r);
        }
      }),
  };
  return rows;
}
