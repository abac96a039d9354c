// The campaign, played up to its second chapter; the hero campaign; stamina.
#include <memory>

#include "features/campaign/hero_campaign_data.h"
#include "features/common/shortcuts.h"
#include "host/samples/fights.h"
#include "model/campaign_data.h"

#include "net/packets/campaign.h"
#include "net/packets/item.h"
#include "net/packets/player.h"
#include "net/packets/recharge.h"
#include "tables/shop_tables.h"

namespace {
using Items = std::vector<tagGMDT_ITEM_COUNT>;
constexpr Byte kWon = 1;
const Items kCards = {{1007, 1}, {1002, 3}, {1004, 1}, {1001, 8}, {1008, 1}, {1003, 2}};

CampaignData& campaign() { return *CampaignData::GetInstance(); }
HeroCampaignData& heroes() { return *HeroCampaignData::GetInstance(); }
const tagGMDT_SPBAG& stamina() { return player().m_oStaminaBag; }

void give(SampleServer& server, const Items& items) {
  tagGMPKG_BAG_ITEM_CHANGE_NTF notice{.m_nApplyFlag = 1};
  for (const auto& item : items) {
    if (item.m_nItem > 1000) SampleServer::Change(notice.m_oItemChange, item.m_nItem, item.m_nCount);
  }
  server.Send(notice);
}

tagGMDT_SUB_CAMP_BAG chaptersOf(Byte kind) {
  if (kind == CampaignData::kElite) return {{{1, {}, {{3}, {2}, {0}}}}};
  if (kind != CampaignData::kNormal) return {};
  return {{{1, {1}, {{3}, {3}, {3}, {2}, {3}, {3}, {1}, {3}, {2}, {3}}}, {2, {}, {{3}, {3}, {2}, {0}}}}};
}

// The battle is that of the selected stage.
void openNextStage(SampleServer& server, Byte kind, Byte chapter) {
  const auto rows = g_oTblChapter.Get(kind);
  const size_t played = campaign().getSelectCheckPoint();
  if (const auto& stages = rows[chapter - 1u].Campaigns; played < stages.size())
    server.Send(tagGMPKG_CAMP_CAMPACTIVE_NTF{kind, chapter, stages[played], {}});
  else if (chapter < rows.size())
    server.Send(tagGMPKG_CAMP_CHAPTERACTIVE_NTF{kind, {Byte(chapter + 1), {}, {{0}}}});
}

void winStage(SampleServer& server, tagGMDT_CAMP_RESULT_OK& result) {
  const auto* const row = g_oTblCampaign.Get(result.m_nStage);
  const tagGMDT_CAMPAIGN* const record = campaign().GetSelectCampaign();
  if (!row || !record) return;
  tagGMDT_CAMP_RESULT_WIN& win = result.m_oWin;
  win.m_nStar = 3;
  win.m_nUsed = Byte(record->m_nUsed + 1);
  win.m_nGainExp = Int(row->RewardExp), win.m_nGainGold = Int(row->RewardGold);
  win.m_oVecRewardItem = {{1001, 4}, {1002, 2}};
  win.m_oVecDrawItem = kCards;
  if (const CGMMember* plane =
          player().m_oMemberBag.GetMemberByID(server.account.m_oLineUpBag.m_oLineUp.m_nPlane))
    win.m_oVecMemberExp = {
        {server.account.m_oLineUpBag.m_oLineUp.m_nPlane, 0, plane->m_nLevel, Int(plane->m_nExp)}};
  if ((win.m_nFirstFlag = record->GetStar() == 0)) {
    win.m_oFirstReward.m_oVecRewardItem = {{1007, 1}};
    give(server, win.m_oFirstReward.m_oVecRewardItem);
    openNextStage(server, result.m_nChapterKind, result.m_nChapter);
  }
  give(server, win.m_oVecRewardItem);
  server.Send(tagGMPKG_GOLD_CHANGE_NTF{win.m_nGainGold, Int(player().m_nGold + row->RewardGold)});
  server.Send(tagGMPKG_SP_CHANGE_NTF{Word(stamina().m_nStamina - row->SPCost), stamina().m_nMissedStamina,
                                     stamina().m_nRecoverTime});
}

void answerCampaign(SampleServer& server) {
  const auto drawn = std::make_shared<Byte>();
  server.On([](const tagGMPKG_CAMP_BAG_REQ& request, tagGMPKG_CAMP_BAG_ACK& answer) {
    answer = {request.m_nChapterKind, chaptersOf(request.m_nChapterKind)};
  });
  server.On([drawn](const tagGMPKG_CAMP_BEGIN_REQ&, tagGMPKG_CAMP_BEGIN_ACK& answer) {
    ArmForBattle(answer.m_oOk);
    *drawn = 0;
  });
  server.On([&server](const tagGMPKG_CAMP_RESULT_REQ& request, tagGMPKG_CAMP_RESULT_ACK& answer) {
    answer.m_oOk = {request.m_nOutcome,
                    Byte(campaign().getChapterType()),
                    Byte(campaign().getSelectChapter()),
                    campaign().GetSelectCampaignID(),
                    {}};
    if (request.m_nOutcome == kWon) winStage(server, answer.m_oOk);
  });
  server.On([&server, drawn](const tagGMPKG_CAMP_DRAWREWARD_REQ&, tagGMPKG_CAMP_DRAWREWARD_ACK& answer) {
    give(server, answer.m_oOk.m_oVecItem = {kCards[*drawn % kCards.size()]});
    answer.m_oOk.m_nDrawn = ++*drawn;
  });
  server.On(
      [&server](const tagGMPKG_CAMP_CHAPTER_REWARD_REQ& request, tagGMPKG_CAMP_CHAPTER_REWARD_ACK& answer) {
        answer.m_oOk = {request.m_nChapterKind, request.m_nChapter, request.m_nChest, {{1002, 5}, {1004, 2}}};
        give(server, answer.m_oOk.m_oVecItem);
      });
  server.On([](const tagGMPKG_CAMP_BUYCOUNT_REQ& request, tagGMPKG_CAMP_BUYCOUNT_ACK& answer) {
    constexpr int oneBought = 1 << 3;
    const tagGMDT_CAMPAIGN* const record = campaign().GetSelectCampaign();
    answer.m_oOk = {request.m_nChapterKind,
                    request.m_nChapter,
                    request.m_nStage,
                    {Byte(record ? record->m_nStarAndBought + oneBought : 0)},
                    answer.m_oOk.m_nDiamond - 20};
  });
  server.On([](const tagGMPKG_CAMP_SAODANG_REQ& request, tagGMPKG_CAMP_SAODANG_ACK& answer) {
    const auto* const row = g_oTblCampaign.Get(request.m_nStage);
    const tagGMDT_CAMPAIGN* const record = campaign().GetSelectCampaign();
    if (!row || !record) return;
    tagGMDT_CAMP_SAODANG_OK& sweep = answer.m_oOk;
    sweep.m_nChapterKind = request.m_nChapterKind, sweep.m_nChapter = request.m_nChapter;
    sweep.m_nStage = request.m_nStage;
    sweep.m_nGainExp = Int(row->RewardExp);
    sweep.m_nGold += sweep.m_nGainGold = Int(row->RewardGold);
    sweep.m_nStamina = Word(stamina().m_nStamina - row->SPCost);
    sweep.m_nUsed = Byte(record->m_nUsed + 1);
    GiveLoot(sweep);
  });
}

// A play of the selected stage is paid and rewarded.
void playHeroStage(auto& play) {
  const auto* const row = heroes().GetSelectRow();
  const auto* const record = heroes().getHeroCampInfoByID(heroes().getSelectCampID());
  play.m_nUsed = Byte(record ? record->m_nUsed + 1 : 1);
  play.m_nStamina = Word(heroes().getBag().m_nStamina - (row ? row->HeroSP : 0));
  GiveLoot(play);
}

void answerHeroCampaign(SampleServer& server) {
  static const tagGMDT_HEROCAMP_BAG kBag = {35, 0, 4, {{1}, {2, 1}, {3}, {4}}};
  server.Send(tagGMPKG_HEROCAMP_ACTIVE_NTF{kBag});
  server.On([](const tagGMPKG_HEROCAMP_BAG_REQ&, tagGMPKG_HEROCAMP_BAG_ACK& answer) {
    answer.m_oHeroCampBag = kBag;
  });
  server.On([](const tagGMPKG_HEROCAMP_BEGIN_REQ& request, tagGMPKG_HEROCAMP_BEGIN_ACK& answer) {
    answer.m_oOk.m_nCamp = request.m_nCamp;
    ArmForBattle(answer.m_oOk);
  });
  server.On([](const tagGMPKG_HEROCAMP_END_REQ& request, tagGMPKG_HEROCAMP_END_ACK& answer) {
    answer.m_oOk = {request.m_nOutcome, Word(heroes().getSelectCampID()), {}};
    playHeroStage(answer.m_oOk.m_oWin);
  });
  server.On([](const tagGMPKG_HEROCAMP_SAODANG_REQ& request, tagGMPKG_HEROCAMP_SAODANG_ACK& answer) {
    answer.m_oOk.m_nCamp = request.m_nCamp;
    playHeroStage(answer.m_oOk);
  });
  server.On([](const tagGMPKG_HEROCHEST_OPEN_REQ& request, tagGMPKG_HEROCHEST_OPEN_ACK& answer) {
    answer.m_oOk.m_nCamp = request.m_nCamp;
    GiveLoot(answer.m_oOk);
  });
  server.On([](const tagGMPKG_HEROCAMP_BUYCOUNT_REQ& request, tagGMPKG_HEROCAMP_BUYCOUNT_ACK& answer) {
    const auto* const record = heroes().getHeroCampInfoByID(request.m_nCamp);
    answer.m_oOk = {request.m_nCamp, Byte(record ? record->m_nBought + 1 : 1), 0,
                    answer.m_oOk.m_nDiamond - 30};
  });
  server.On([](const tagGMPKG_HEROCAMP_BUYSP_REQ&, tagGMPKG_HEROCAMP_BUYSP_ACK& answer) {
    const tagGMDT_HEROCAMP_BAG& bag = heroes().getBag();
    answer.m_oOk = {Word(bag.m_nStamina + 20), Byte(bag.m_nBought + 1), answer.m_oOk.m_nDiamond - 40};
  });
}

void answerStamina(SampleServer& server) {
  server.account.m_oStaminaBag.m_nMissedStamina = 48;
  server.On([](const tagGMPKG_SP_BUY_REQ&, tagGMPKG_SP_BUY_ACK& answer) {
    answer.m_oOk = {Word(stamina().m_nStamina + 60), stamina().m_nMissedStamina,
                    Byte(stamina().m_nBought + 1), answer.m_oOk.m_nDiamond - 50};
  });
  server.On([](const tagGMPKG_SP_GETBACK_REQ&, tagGMPKG_SP_GETBACK_ACK& answer) {
    answer.m_oOk.m_nStamina = Word(stamina().m_nStamina + stamina().m_nMissedStamina);
  });
}
}  // namespace

void campaignSamples(SampleServer& server) {
  server.Give(1001, 40);
  for (const Byte kind :
       {CampaignData::kNormal, CampaignData::kElite})  // without a login nobody asks for them
    server.Send(tagGMPKG_CAMP_BAG_ACK{kind, chaptersOf(kind)});
  answerCampaign(server);
  answerHeroCampaign(server);
  answerStamina(server);
}
