// The campaign, played up to its second chapter; the hero campaign; stamina.
#include <array>
#include <memory>

#include "base/text.h"
#include "battle/battle_data.h"
#include "features/campaign/hero_campaign_data.h"
#include "host/samples/grants.h"
#include "model/campaign_data.h"
#include "tables/picks.h"

#include "net/packets/campaign.h"
#include "net/packets/recharge.h"
#include "net/packets/task.h"
#include "tables/shop_tables.h"

namespace {
constexpr Byte kWon = 1;
constexpr Word kFirstStage = 1;  // the tutorial's: nobody loses it
const SampleItems kCards = {{1007, 1}, {1002, 3}, {1004, 1}, {1001, 8}, {1008, 1}, {1003, 2}};

HeroCampaignData& heroes() { return *HeroCampaignData::GetInstance(); }
tagGMDT_SPBAG& stamina() { return Account().m_oStaminaBag; }

// What the stage's window shows it may bring.
SampleItems oneOfEach(const std::vector<uint16_t>& shown) {
  SampleItems items;
  for (const Word item : shown) items.push_back({item, 1});
  return items;
}

Word spendStamina(int cost) { return stamina().m_nStamina = Word(std::max(stamina().m_nStamina - cost, 0)); }

struct Progress {
  std::map<Byte, tagGMDT_SUB_CAMP_BAG> kinds = {
      {CampaignData::kNormal,
       {{{1, {1}, {{3}, {3}, {3}, {2}, {3}, {3}, {1}, {3}, {2}, {3}}}, {2, {}, {{3}, {3}, {2}, {0}}}}}},
      {CampaignData::kElite, {{{1, {}, {{3}, {2}, {0}}}}}}};
  tagGMPKG_CAMP_BEGIN_REQ fought;
  Byte drawn = 0;

  tagGMDT_CHAPTER* chapterOf(const auto& request) {
    return tables::firstOf(kinds[request.m_nChapterKind].m_oVecChapter, &tagGMDT_CHAPTER::m_nChapter,
                           request.m_nChapter);
  }
  // Null: that stage isn't open.
  tagGMDT_CAMPAIGN* stageOf(const auto& request) {
    const auto rows = g_oTblChapter.Get(request.m_nChapterKind);
    tagGMDT_CHAPTER* const chapter = chapterOf(request);
    if (!chapter || chapter->m_nChapter > rows.size() || !g_oTblCampaign.Get(request.m_nStage))
      return nullptr;
    const auto& stages = rows[chapter->m_nChapter - 1u].Campaigns;
    const auto index = size_t(std::ranges::find(stages, request.m_nStage) - stages.begin());
    return index < chapter->m_oVecCampaign.size() ? &chapter->m_oVecCampaign[index] : nullptr;
  }

  void openNext() {
    const Byte kind = fought.m_nChapterKind, number = fought.m_nChapter;
    const auto rows = g_oTblChapter.Get(kind);
    auto& opened = chapterOf(fought)->m_oVecCampaign;
    if (const auto& stages = rows[number - 1u].Campaigns; opened.size() < stages.size()) {
      SampleServer::Get().Send(tagGMPKG_CAMP_CAMPACTIVE_NTF{kind, number, stages[opened.size()], {}});
      opened.emplace_back();
    } else if (number < rows.size()) {
      kinds[kind].m_oVecChapter.push_back({Byte(number + 1), {}, {{0}}});
      SampleServer::Get().Send(tagGMPKG_CAMP_CHAPTERACTIVE_NTF{kind, kinds[kind].m_oVecChapter.back()});
    }
  }

  void win(tagGMDT_CAMP_RESULT_WIN& win) {
    tagGMDT_CAMPAIGN* const stage = stageOf(fought);
    if (!stage) return;
    const auto& row = *g_oTblCampaign.Get(fought.m_nStage);
    const tagGMDT_MEMBER& plane = Account().m_oPlaneBag.m_oVecMembers.front();
    win.m_nFirstFlag = stage->GetStar() == 0;
    stage->m_nStarAndBought |= win.m_nStar = 3;
    win.m_nUsed = ++stage->m_nUsed;
    win.m_nGainExp = Int(row.RewardExp);
    win.m_nGainGold = Int(row.RewardGold);
    win.m_oVecRewardItem = Gain(oneOfEach(row.RewardDiaplay));
    win.m_oVecDrawItem = kCards;
    win.m_oVecMemberExp = {
        {plane.m_nPlane, 0, CGMMember(plane.m_nPlane).m_nLevel, Int(CGMMember(plane.m_nPlane).m_nExp)}};
    Gain({{kItemGold, win.m_nGainGold}});
    GainExp(row.RewardExp);
    if (win.m_nFirstFlag) {
      win.m_oFirstReward.m_oVecRewardItem = Gain(oneOfEach(row.FirstRewardDiaplay));
      openNext();
    }
    spendStamina(row.SPCost);
    TellStamina();
  }
};

void answerCampaign(SampleServer& server) {
  const auto own = std::make_shared<Progress>();
  if (server.account.m_nLevel == 1) own->kinds = {{CampaignData::kNormal, {{{1, {}, {{0}}}}}}};
  for (const auto& [kind, chapters] : own->kinds)  // without a login nobody asks for them
    server.Send(tagGMPKG_CAMP_BAG_ACK{kind, chapters});
  server.On([own](const tagGMPKG_CAMP_BAG_REQ& request, tagGMPKG_CAMP_BAG_ACK& answer) {
    answer = {request.m_nChapterKind, own->kinds[request.m_nChapterKind]};
  });
  server.On([own](const tagGMPKG_CAMP_BEGIN_REQ& request, tagGMPKG_CAMP_BEGIN_ACK& answer) {
    if (request.m_nStage == kFirstStage)
      ArmForBattle(answer.m_oOk, 100'000, 2700);
    else
      ArmForBattle(answer.m_oOk);
    own->fought = request;
    own->drawn = 0;
  });
  server.On([&server, own](const tagGMPKG_CAMP_RESULT_REQ& request, tagGMPKG_CAMP_RESULT_ACK& answer) {
    constexpr Word kFlights = 2;
    tagGMDT_NEW_TASK_BAG& task = server.account.m_oNewTaskBag;
    task.m_nProgress += task.m_nTask == kFlights;
    server.Send(tagGMPKG_NEW_TASK_NTF{task});
    answer.m_oOk = {
        request.m_nOutcome, own->fought.m_nChapterKind, own->fought.m_nChapter, own->fought.m_nStage, {}};
    if (request.m_nOutcome == kWon) own->win(answer.m_oOk.m_oWin);
  });
  const auto draw = [own](auto& ok) {
    ok.m_oVecItem = Gain({kCards[own->drawn % kCards.size()]});
    ok.m_nDrawn = ++own->drawn;
  };
  server.On([draw](const tagGMPKG_CAMP_DRAWREWARD_REQ&, tagGMPKG_CAMP_DRAWREWARD_ACK& answer) {
    draw(answer.m_oOk);
  });
  server.On([draw](const tagGMPKG_CAMP_SAODANG_DRAW_REQ&, tagGMPKG_CAMP_SAODANG_DRAW_ACK& answer) {
    draw(answer.m_oOk);
  });
  server.On([own](const tagGMPKG_CAMP_CHAPTER_REWARD_REQ& request, tagGMPKG_CAMP_CHAPTER_REWARD_ACK& answer) {
    tagGMDT_CHAPTER* const chapter = own->chapterOf(request);
    if (!chapter) return Refuse(answer);
    const auto rows = g_oTblChapter.Get(request.m_nChapterKind);
    constexpr auto kChests =
        std::array{&CTblChapter::CItem::Chest1, &CTblChapter::CItem::Chest2, &CTblChapter::CItem::Chest3};
    if (request.m_nChapter > rows.size() || request.m_nChest >= kChests.size()) return Refuse(answer);
    CBitFlag drawn(chapter->m_oVecRewardDraw);
    drawn.Set(request.m_nChest, true);
    chapter->m_oVecRewardDraw = drawn.GetBytes();
    answer.m_oOk = {request.m_nChapterKind, request.m_nChapter, request.m_nChest,
                    Gain(&rows[request.m_nChapter - 1u], kChests[request.m_nChest])};
  });
  server.Charge([own](const tagGMPKG_CAMP_BUYCOUNT_REQ& request) {
    const tagGMDT_CAMPAIGN* const stage = own->stageOf(request);
    return stage ? DiamondsIn(g_oTblCampBuy.Get(Byte(stage->GetBought() + 1)), &CTblCampBuy::CItem::Diamond)
                 : SampleItems();
  });
  server.On([own](const tagGMPKG_CAMP_BUYCOUNT_REQ& request, tagGMPKG_CAMP_BUYCOUNT_ACK& answer) {
    constexpr int oneBought = 1 << 3;
    tagGMDT_CAMPAIGN* const stage = own->stageOf(request);
    if (!stage) return Refuse(answer);
    *stage = {Byte(stage->m_nStarAndBought + oneBought)};
    answer.m_oOk = {request.m_nChapterKind, request.m_nChapter, request.m_nStage, *stage};
  });
  server.On([own](const tagGMPKG_CAMP_SAODANG_REQ& request, tagGMPKG_CAMP_SAODANG_ACK& answer) {
    tagGMDT_CAMPAIGN* const stage = own->stageOf(request);
    if (!stage) return Refuse(answer);
    const auto& row = *g_oTblCampaign.Get(request.m_nStage);
    answer.m_oOk = {request.m_nChapterKind, request.m_nChapter, request.m_nStage, Int(row.RewardExp),
                    Int(row.RewardGold)};
    answer.m_oOk.m_nStamina = spendStamina(row.SPCost);
    answer.m_oOk.m_nUsed = ++stage->m_nUsed;
    answer.m_oOk.m_oVecRewardItem = Gain(oneOfEach(row.RewardDiaplay));
    Gain({{kItemGold, Int(row.RewardGold)}});
    GainExp(row.RewardExp);
  });
}

void answerRevive(SampleServer& server) {
  server.Charge([](const tagGMPKG_CAMP_REVIVE_REQ& request) {
    const BattleData& battle = *BattleData::GetInstance();
    const bool alwaysPaid =
        battle.getInfiniteBattleFlag() || battle.getDarkBattleFlag() || battle.getFullBossFlag();
    return Diamonds(Account().m_nLevel > 14 || alwaysPaid ? 20 * request.m_nRevive : 0);
  });
  server.On([](const tagGMPKG_CAMP_REVIVE_REQ& request, tagGMPKG_CAMP_REVIVE_ACK& answer) {
    answer.m_nRevive = request.m_nRevive;
  });
}

// A play is paid and rewarded.
void playHeroStage(Word stage, auto& play) {
  const auto* const row = g_oTblHeroCampaign.Get(stage);
  const auto* const record = heroes().getHeroCampInfoByID(stage);
  if (!row) return;
  play.m_nUsed = Byte(record ? record->m_nUsed + 1 : 1);
  play.m_nStamina = Word(heroes().getBag().m_nStamina - row->HeroSP);
  play.m_nGainGold = Int(row->RewardGold);
  Gain({{kItemGold, play.m_nGainGold}});
  play.m_oVecRewardItem = Gain(oneOfEach(row->RewardDiaplay));
}

const CTblHeroSpBuy::CItem* nextHeroStamina() {
  return g_oTblHeroSpBuy.Get(Byte(heroes().getBag().m_nBought + 1));
}

const CTblHeroChest::CItem* heroChest(Word camp) {
  const auto* const stage = g_oTblHeroCampaign.Get(Byte(camp));
  return stage ? g_oTblHeroChest.Get(stage->HeroChestID) : nullptr;
}

void heroCosts(SampleServer& server) {
  server.Charge([](const tagGMPKG_HEROCHEST_OPEN_REQ& request) {
    const auto* const chest = heroChest(request.m_nCamp);
    return chest ? SampleItems{{chest->CostItemID, Int(chest->CostItemCount)}} : SampleItems();
  });
  server.Charge([](const tagGMPKG_HEROCAMP_BUYCOUNT_REQ& request) {
    const auto* const record = heroes().getHeroCampInfoByID(request.m_nCamp);
    return DiamondsIn(g_oTblHeroCampBuy.Get(Byte(record ? record->m_nBought + 1 : 1)),
                      &CTblHeroCampBuy::CItem::Diamond);
  });
  server.Charge([](const tagGMPKG_HEROCAMP_BUYSP_REQ&) {
    return DiamondsIn(nextHeroStamina(), &CTblHeroSpBuy::CItem::DiamondCost);
  });
}

void answerHeroCampaign(SampleServer& server) {
  heroCosts(server);
  static const tagGMDT_HEROCAMP_BAG kBag = {35, 0, 4, {{1}, {2, 1}, {3}, {4}}};
  server.Send(tagGMPKG_HEROCAMP_ACTIVE_NTF{kBag});
  server.On([](const tagGMPKG_HEROCAMP_BAG_REQ&, tagGMPKG_HEROCAMP_BAG_ACK& answer) {
    answer.m_oHeroCampBag = heroes().getBag().m_oVecCamps.empty() ? kBag : heroes().getBag();
  });
  const auto fought = std::make_shared<Word>();
  server.On([fought](const tagGMPKG_HEROCAMP_BEGIN_REQ& request, tagGMPKG_HEROCAMP_BEGIN_ACK& answer) {
    answer.m_oOk.m_nCamp = *fought = request.m_nCamp;
    ArmForBattle(answer.m_oOk);
  });
  server.On([fought](const tagGMPKG_HEROCAMP_END_REQ& request, tagGMPKG_HEROCAMP_END_ACK& answer) {
    answer.m_oOk = {request.m_nOutcome, *fought, {}};
    if (request.m_nOutcome == kWon) playHeroStage(*fought, answer.m_oOk.m_oWin);
  });
  server.On([](const tagGMPKG_HEROCAMP_SAODANG_REQ& request, tagGMPKG_HEROCAMP_SAODANG_ACK& answer) {
    answer.m_oOk.m_nCamp = request.m_nCamp;
    playHeroStage(request.m_nCamp, answer.m_oOk);
  });
  server.On([](const tagGMPKG_HEROCHEST_OPEN_REQ& request, tagGMPKG_HEROCHEST_OPEN_ACK& answer) {
    answer.m_oOk.m_nCamp = request.m_nCamp;
    answer.m_oOk.m_oVecRewardItem = Gain(heroChest(request.m_nCamp), &CTblHeroChest::CItem::PackageDiaplay);
  });
  server.On([](const tagGMPKG_HEROCAMP_BUYCOUNT_REQ& request, tagGMPKG_HEROCAMP_BUYCOUNT_ACK& answer) {
    const auto* const record = heroes().getHeroCampInfoByID(request.m_nCamp);
    answer.m_oOk = {request.m_nCamp, Byte(record ? record->m_nBought + 1 : 1), 0};
  });
  server.On([](const tagGMPKG_HEROCAMP_BUYSP_REQ&, tagGMPKG_HEROCAMP_BUYSP_ACK& answer) {
    const auto* const offer = nextHeroStamina();
    if (!offer) return Refuse(answer);
    const tagGMDT_HEROCAMP_BAG& bag = heroes().getBag();
    answer.m_oOk = {Word(bag.m_nStamina + offer->GetSp), Byte(bag.m_nBought + 1)};
  });
}

void answerStamina(SampleServer& server) {
  server.account.m_oStaminaBag.m_nMissedStamina = 48;
  const auto next = [] { return g_oTblSpBuy.Get(Byte(stamina().m_nBought + 1)); };
  server.Charge(
      [next](const tagGMPKG_SP_BUY_REQ&) { return DiamondsIn(next(), &CTblSpBuy::CItem::DiamondCost); });
  server.On([next](const tagGMPKG_SP_BUY_REQ&, tagGMPKG_SP_BUY_ACK& answer) {
    if (!next()) return Refuse(answer);
    stamina().m_nStamina += next()->GetSp;
    answer.m_oOk = {stamina().m_nStamina, stamina().m_nMissedStamina, ++stamina().m_nBought};
  });
  constexpr Byte kForGold = 1;
  server.Charge([](const tagGMPKG_SP_GETBACK_REQ& request) {
    const auto* const offer = g_oTblSpGetBack.Get(stamina().m_nMissedStamina);
    if (!offer) return SampleItems();
    return request.m_nPriceKind == kForGold ? Gold(offer->GoldCost) : Diamonds(offer->DiamondCost);
  });
  server.On([](const tagGMPKG_SP_GETBACK_REQ& request, tagGMPKG_SP_GETBACK_ACK& answer) {
    const auto* const offer = g_oTblSpGetBack.Get(std::exchange(stamina().m_nMissedStamina, 0));
    if (offer) stamina().m_nStamina += request.m_nPriceKind == kForGold ? offer->GoldGet : offer->DiamondGet;
    answer.m_oOk.m_nStamina = stamina().m_nStamina;
  });
}
}  // namespace

void campaignSamples(SampleServer& server) {
  server.Give(1001, 40);

  answerCampaign(server);
  answerRevive(server);
  answerHeroCampaign(server);
  answerStamina(server);
}
