// The campaign and the hero campaign.
#include "net/packets/campaign.h"
#include "battle/battle_data.h"
#include "features/campaign/hero_campaign_data.h"
#include "handlers/verbs.h"
#include "model/campaign_data.h"
#include "net/packets/hero_campaign.h"
#include "ui/global_logic_data.h"

static HeroCampaignData& heroes() { return *HeroCampaignData::GetInstance(); }

static void ProcGMPKG_CAMP_BAG_ACK(const tagGMPKG_CAMP_BAG_ACK& r) {
  switch (r.m_nChapterKind) {
    case CampaignData::kNormal: return campaign().UpdateCampaignBag(r.m_oCampBag);
    case CampaignData::kElite: return campaign().UpdateJingYingCampaignBag(r.m_oCampBag);
    case CampaignData::kDifficult: return campaign().UpdateDifficultCampaignBag(r.m_oCampBag);
  }
}

// The battle that comes next has its seed and its strength from the server.
static void BeginBattle(const auto& begin) {
  BattleData::GetInstance()->SetPropBag(begin.m_oPropBag);
  BattleData::GetInstance()->setSeed(begin.m_nSeed);
  player().SetGMDT_PROP_BAG(begin.m_oPropBag);
}

static void RaisePlanes(const std::vector<tagGMDT_MEMBER_EXP_REWARD>& gains) {
  for (const tagGMDT_MEMBER_EXP_REWARD& gain : gains) {
    if (CGMMember* const plane = PlaneOf(gain.m_nPlane)) {
      plane->UpdateLevel(gain.m_nLevel);
      plane->UpdateExp(Dword(gain.m_nExp));
    }
  }
}

static void ProcGMPKG_CAMP_RESULT_ACK(tagGMPKG_CAMP_RESULT_ACK& r) {
  if (!Accepted(r) || r.m_oOk.m_nOutcome != 1) return;
  campaign().UpdateCampResult(r);
  RaisePlanes(r.m_oOk.m_oWin.m_oVecMemberExp);
}

static void ProcGMPKG_CAMP_SAODANG_ACK(tagGMPKG_CAMP_SAODANG_ACK& r) {
  if (!Accepted(r)) return;
  const tagGMDT_CAMP_SAODANG_OK& sweep = r.m_oOk;
  campaign().setQuickBattleData(sweep);
  campaign().UpdateCampResult(sweep.m_nChapterKind, sweep.m_nChapter, sweep.m_nStage, sweep.m_nUsed);
  campaign().setCampaignPrepareWndDataDirty(true);
  Take(r);
  player().m_oStaminaBag.m_nStamina = sweep.m_nStamina;
  RaisePlanes(r.m_oOk.m_oVecMemberExp);
  home().NotifyActionChanged();
  Post("NC_QUICKBATTLE_NORMAL_SWEEP", r);
}

static void ProcGMPKG_HEROCAMP_BUYSP_ACK(const tagGMPKG_HEROCAMP_BUYSP_ACK& r) {
  if (!Accepted(r)) return;
  heroes().UpdateCampBuySP(r);
  Toast(1000105);
  home().CloseDialog(kDialogHeroCampBuySP);
  Post(HeroCampaignData::kChanged);
}

std::span<const PacketHandler> campaignHandlers() {
  static constexpr PacketHandler rows[] = {
      On([](tagGMPKG_CAMP_BAG_ACK& r) {
        ProcGMPKG_CAMP_BAG_ACK(r);
        Post("NC_CAMP_BAG");
      }),
      On([](tagGMPKG_CAMP_BEGIN_ACK& r) {
        if (Accepted(r)) BeginBattle(r.m_oOk);
      }),
      On([](tagGMPKG_CAMP_RESULT_ACK& r) { ProcGMPKG_CAMP_RESULT_ACK(r); }),
      On([](tagGMPKG_CAMP_DRAWREWARD_ACK& r) {
        if (!Accepted(r)) return;
        Take(r);
        if (IsHome()) GlobalLogicData::GetInstance()->getMessageWnd()->PushMessage(r.m_oOk.m_oVecItem);
      }),
      On([](tagGMPKG_CAMP_CAMPACTIVE_NTF& r) { campaign().UpdateCampaignByGMPKG_CAMP_CAMPACTIVE_NTF(r); }),
      On([](tagGMPKG_CAMP_CHAPTERACTIVE_NTF& r) {
        campaign().UpdateChapterByGMPKG_CAMP_CHAPTERACTIVE_NTF(r);
      }),
      On([](tagGMPKG_CAMP_BUYCOUNT_ACK& r) {
        if (Accepted(r)) {
          Take(r);
          campaign().UpdateGMPKG_CAMP_BUYCOUNT_ACK(r);
        }
      }),
      On([](tagGMPKG_CAMP_CHAPTER_REWARD_ACK& r) {
        if (Accepted(r)) campaign().UpdateGMPKG_CAMP_CHAPTER_REWARD_ACK(r);
      }),
      On([](tagGMPKG_CAMP_SAODANG_ACK& r) { ProcGMPKG_CAMP_SAODANG_ACK(r); }),
      On([](tagGMPKG_CAMP_SAODANG_DRAW_ACK& r) {
        if (Accepted(r)) {
          campaign().setQuickBattleDrawData(r.m_oOk);
          TakeItems(r.m_oOk);
        }
      }),
      OnlyTakes<tagGMPKG_CAMP_REVIVE_ACK>,

      On([](tagGMPKG_HEROCAMP_BEGIN_ACK& r) {
        if (Accepted(r)) BeginBattle(r.m_oOk);
      }),
      On([](tagGMPKG_HEROCAMP_END_ACK& r) {
        if (Accepted(r)) heroes().UpdateCampResult(r);
      }),
      On([](tagGMPKG_HEROCAMP_SAODANG_ACK& r) {
        if (!Accepted(r)) return;
        heroes().UpdateCampQuickBattleResult(r);
        Take(r);
        Post(HeroCampaignData::kChanged);
        Post("NC_QUICKBATTLE_HERO_SWEEP", r);
      }),
      OnlyTakes<tagGMPKG_HEROCHEST_OPEN_ACK>,
      On([](tagGMPKG_HEROCAMP_BUYCOUNT_ACK& r) {
        if (Accepted(r)) heroes().UpdateCampBuy(r);
      }),
      On([](tagGMPKG_HEROCAMP_BUYSP_ACK& r) { ProcGMPKG_HEROCAMP_BUYSP_ACK(r); }),
      On([](tagGMPKG_HEROCAMP_SPCHANGE_NTF& r) {
        heroes().UpdateCampSPNtf(r);
        Post(HeroCampaignData::kChanged);
      }),
      On([](tagGMPKG_HEROCAMP_ACTIVE_NTF& r) { heroes().UpdateCampActNtf(r); }),
  };
  return rows;
}
