// The endless expedition.
#include "net/packets/endless.h"
#include "features/endless/endless_battle_data.h"
#include "handlers/verbs.h"
#include "model/guild_data.h"
#include "model/lists.h"

static void SetPower(Byte power, Dword recoverTime) {
  endless().m_oBag.m_nPower = power;
  endless().m_oBag.m_nRecoverTime = recoverTime;
}

static void TakeChallenge(const auto& answer) {
  if (!Accepted(answer)) return;
  endless().m_oBag.m_oChallenge = answer.m_oOk.m_oChallenge;
  Take(answer);
}

static void ProcGMPKG_ENDLESS_STATUS_NTF(const tagGMPKG_ENDLESS_STATUS_NTF& r) {
  EndlessBattleData& endless = *EndlessBattleData::GetInstence();
  PutRecord(endless.m_oBag.m_oVecStatus, &tagGMDT_ENDLESS_STATUS::m_nStatus, r.m_oStatus);
  endless.setRankUpDirty(true);
}

std::span<const PacketHandler> endlessHandlers() {
  static constexpr PacketHandler rows[] = {
      On([](tagGMPKG_ENDLESS_BAG_ACK& r) {
        endless().SaveEndlessBag(r);
        GuildData::GetInstance()->setGuildRankWndDirty(true);
        Post("NC_ENDLESS_BAG_DATA", r);
      }),
      On([](tagGMPKG_ENDLESS_RANKUP_ACK& r) { endless().handlePromotionEvent(r); }),
      On([](tagGMPKG_ENDLESS_POWERPOINT_NTF& r) { SetPower(r.m_nPower, r.m_nRecoverTime); }),
      On([](tagGMPKG_ENDLESS_STARTBATTLE_ACK& r) {
        if (r.m_nResult == 0) player().SetGMDT_PROP_BAG(r.m_oOk.m_oPropBag);
        endless().handleChallengeEvent(r);
      }),
      OnlyTakes<tagGMPKG_ENDLESS_ENDBATTLE_ACK>,
      On([](tagGMPKG_ENDLESS_BUYBLESS_ACK& r) {
        if (!Accepted(r)) return;
        Take(r);
        endless().m_oBag.m_nBlessing = r.m_oOk.m_nBlessing;
        endless().setRankUpDirty(true);
      }),
      On([](tagGMPKG_ENDLESS_BUYSTATUS_ACK& r) {
        if (!Accepted(r)) return;
        Take(r);
        PutRecord(endless().m_oBag.m_oVecStatus, &tagGMDT_ENDLESS_STATUS::m_nStatus, r.m_oOk.m_oStatus);
        endless().setRankUpDirty(true);
      }),
      OnlyRefusals<tagGMPKG_ENDLESS_USESTATUS_ACK>,
      On([](tagGMPKG_ENDLESS_BUY_POWERPOINT_ACK& r) {
        if (!Accepted(r)) return;
        SetPower(r.m_oOk.m_nPower, r.m_oOk.m_nRecoverTime);
        endless().m_oBag.m_nPowerBought = r.m_oOk.m_nPowerBought;
        Take(r);
      }),
      On([](tagGMPKG_ENDLESS_CHAN_GETTASK_ACK& r) { TakeChallenge(r); }),
      On([](tagGMPKG_ENDLESS_CHAN_GETREWARD_ACK& r) { TakeChallenge(r); }),
      On([](tagGMPKG_ENDLESS_CHAN_REFRESH_TASK_ACK& r) {
        if (!Accepted(r)) return;
        Take(r);
        endless().m_oBag.m_oChallenge.m_nTarget = r.m_oOk.m_nTarget;
      }),
      On([](tagGMPKG_ENDLESS_STATUS_NTF& r) { ProcGMPKG_ENDLESS_STATUS_NTF(r); }),
      On([](tagGMPKG_ENDLESS_QHUP_ACK& r) {
        if (Accepted(r)) {
          Take(r);
          EndlessBattleData::GetInstence()->m_oBag.m_oQiangHua = r.m_oQiangHua;
        }
      }),
  };
  return rows;
}
