// The lotteries, the funds and the recharge window.
#include <algorithm>
#include <memory>

#include "features/common/drop_lists.h"
#include "host/samples/grants.h"
#include "model/lists.h"
#include "net/packets/dark.h"
#include "net/packets/events.h"
#include "net/packets/recharge.h"
#include "net/packets/reward_center.h"
#include "net/packets/treasure.h"
#include "tables/shop_tables.h"
#include "tables/welfare_tables.h"

namespace {
struct Draws {
  Byte mined = 0;
  Vec<Byte, 50> chests;  // claimed, of the mine's
  Vec<Byte, 10> wheelChests;
  Word spun = 0;
  int prizes = 0;
  tagGMDT_FUND funds[4];

  SampleItems Next(Word package, int count) {
    const ItemCounts pool = PackageItems(package);
    SampleItems won;
    while (!pool.empty() && std::ssize(won) < count) won.push_back(pool[size_t(++prizes * 3) % pool.size()]);
    return won;
  }
};

// Beyond the last row its price stays.
SampleItems priceOfMining(size_t mined) {
  const auto prices = g_oTblTreasureGold.Rows();
  return prices.empty() ? SampleItems() : Diamonds(prices[std::min(mined, prices.size() - 1)].Diamond);
}

// Keys, where the player has them, else diamonds.
SampleItems priceOfDraw(Byte kind) {
  const auto* const row = g_oTblTreasure.Get(kind);
  const SampleItems keys = ItemsIn(row, &CTblTreasure::CItem::CostItem);
  const bool held = !keys.empty() && SampleServer::Get().Held(keys[0].m_nItem) >= keys[0].m_nCount;
  return held || !row || row->Cost == 0 ? keys : Diamonds(row->Cost);
}

SampleItems drawDark(Int count) {
  tagGMPKG_DARK_ITEM_NTF notice;
  SampleItems won;
  for (Int kind = 0; kind < std::min(count, 3); ++kind) {
    const auto item = Word(39001 + kind);
    won.push_back({item, (count + 2 - kind) / 3});
    notice.m_oVecItemChange.push_back({item, InDarkBag(item) + won.back().m_nCount});
  }
  SampleServer::Get().Send(notice);
  return won;
}

void addLotteryDraws(SampleServer& server, const std::shared_ptr<Draws>& draws) {
  server.On([draws](const tagGMPKG_TREASURE_DATA_REQ&, tagGMPKG_TREASURE_DATA_ACK& answer) {
    answer = {0, draws->mined, draws->chests, 1};
  });
  server.Charge([draws](const tagGMPKG_TREASURE_MINING_REQ& request) {
    return request.m_nKind == kGoldMining ? priceOfMining(draws->mined) : priceOfDraw(request.m_nKind);
  });
  server.On([draws](const tagGMPKG_TREASURE_MINING_REQ& request, tagGMPKG_TREASURE_MINING_ACK& answer) {
    answer.m_nKind = request.m_nKind;
    if (request.m_nKind == kGoldMining) {
      answer.m_nDrawn = ++draws->mined;
      answer.m_oVecItem = Gain({{kItemGoldMyriad, 1}});
    } else if (request.m_nKind == kDarkDraw || request.m_nKind == kTenDarkDraws) {
      answer.m_oVecItem = drawDark(request.m_nKind == kDarkDraw ? 1 : 10);
    } else if (const auto* const row = g_oTblTreasure.Get(request.m_nKind)) {
      answer.m_oVecItem = Gain(draws->Next(row->FirstPackageID, request.m_nKind % 2 ? 10 : 1));
    }
  });
  server.On([draws](const tagGMPKG_TREASURE_GOLDMINING_REWARD_REQ& request,
                    tagGMPKG_TREASURE_GOLDMINING_REWARD_ACK& answer) {
    draws->chests.push_back(request.m_nChest);
    answer.m_oVecGoldMiningRewards = draws->chests;
    Gain(g_oTblTreasureGoldReward.Get(request.m_nChest), &CTblTreasureGoldReward::CItem::Item);
  });
  server.On([draws](const tagGMPKG_ZHUANPAN_DATA_REQ&, tagGMPKG_ZHUANPAN_DATA_ACK& answer) {
    answer = {0, draws->spun, 60, draws->spun, draws->wheelChests, 150};
  });
  server.On([draws](const tagGMPKG_ZHUANPAN_LOTT_REQ&, tagGMPKG_ZHUANPAN_LOTT_ACK& answer) {
    const auto* const wheel = PrizeWheelAfter(draws->spun);
    if (!wheel) return Refuse(answer);
    answer.m_nDrawn = answer.m_nTotalDrawn = ++draws->spun;
    answer.m_oVecItem = Gain(draws->Next(wheel->PackageID, 1));
  });
  server.On([draws](const tagGMPKG_ZHUANPAN_LEJI_REQ& request, tagGMPKG_ZHUANPAN_LEJI_ACK& answer) {
    draws->wheelChests.push_back(request.m_nReward);
    answer = {0,
              draws->spun,
              draws->wheelChests,
              {},
              Gain(g_oTblZhuanPanLeJi.Get(request.m_nReward), &CTblZhuanPanLeJi::CItem::Reward)};
  });
}

void addFunds(SampleServer& server, const std::shared_ptr<Draws>& draws) {
  server.On([draws](const tagGMPKG_FUND_DATA_REQ&, tagGMPKG_FUND_DATA_ACK& answer) {
    for (const tagGMDT_FUND& fund : draws->funds) answer.m_oVecFundList.push_back(fund);
    answer.m_nEndlessRank = player().m_nEndlessRank;
  });
  server.Charge([](const tagGMPKG_FUND_BUY_REQ& request) {
    const auto steps = g_oTblFund.Get(request.m_nFund);
    return steps.empty() ? SampleItems() : Diamonds(steps[0].Cost);
  });
  server.On([draws](const tagGMPKG_FUND_BUY_REQ& request, tagGMPKG_FUND_BUY_ACK& answer) {
    constexpr Int kRechargeFirst = 1701;
    const auto steps = g_oTblFund.Get(request.m_nFund);
    if (steps.empty() || Account().m_nRechargeDiamond < int64_t(steps[0].BuyCond)) {
      answer.m_nResult = kRechargeFirst;
      return;
    }
    draws->funds[request.m_nFund % 4] = {request.m_nFund, 1};
  });
  server.On([draws](const tagGMPKG_FUND_GET_REQ& request, tagGMPKG_FUND_GET_ACK& answer) {
    tagGMDT_FUND& fund = draws->funds[request.m_nFund % 4];
    if (!fund.m_nBoughtFlag) return Refuse(answer);
    fund.m_oVecRewardFlag.push_back(request.m_nIndex);
    answer.m_oVecRewardFlag = fund.m_oVecRewardFlag;
    const auto steps = g_oTblFund.Get(request.m_nFund);
    if (request.m_nIndex < steps.size()) Gain({{kItemDiamond, Int(steps[request.m_nIndex].Reward)}});
  });
}

// The host's Java side hands a purchase to the server as this request.
void addRecharge(SampleServer& server) {
  constexpr Byte kFirstDouble = 1, kTimeCard = 2;  // a label and a type
  constexpr Word kWeekCard = 1;
  const auto bag = std::make_shared<tagGMDT_RCG_BAG>();
  server.account.m_nVipExp = 300;
  server.On([bag](const tagGMPKG_RCG_BAG_REQ&, tagGMPKG_RCG_BAG_ACK& answer) {
    answer.m_oRechargeBag = *bag;
    answer.m_oRechargeBag.m_nVipExp = Account().m_nVipExp;
  });
  server.On([&server, bag](const tagGMPKG_RCG_REQ& request, tagGMPKG_RCG_ACK& answer) {
    const auto* const offer = g_oTblRecharge.Get(request.m_nRecharge);
    if (!offer) return Refuse(answer);
    const bool doubled =
        offer->Label == kFirstDouble &&
        !tables::firstOf(bag->m_oVecRcgRecord, &tagGMDT_RCG_RECORD::m_nRecharge, request.m_nRecharge);
    if (std::ranges::none_of(server.offers, [offer](const auto& sells) { return sells(offer->ID); })) {
      Gain({{kItemDiamond, Int(offer->Diamond) * (doubled ? 2 : 1)}});
      if (offer->Type == kTimeCard)
        PutRecord(bag->m_oVecTimeCard, &tagGMDT_RCG_TIMECARD::m_nRecharge,
                  {offer->ID, ServerNow() + (offer->ID == kWeekCard ? 7 : 30) * 86400u});
    }
    answer.m_oOk.m_nVipLevel = Account().m_nVipLevel;
    answer.m_oOk.m_nVipExp = Account().m_nVipExp += offer->Diamond;
    answer.m_oOk.m_nRechargeDiamond = bag->m_nRechargeDiamond = Account().m_nRechargeDiamond +=
        Int(offer->Diamond);
    answer.m_oOk.m_nVoucher = bag->m_nVoucher += Int(offer->Diamond / 10);
    answer.m_oOk.m_oVecTimeCard = bag->m_oVecTimeCard;
    answer.m_oOk.m_oRecord = {offer->ID, 1};
    PutRecord(bag->m_oVecRcgRecord, &tagGMDT_RCG_RECORD::m_nRecharge, answer.m_oOk.m_oRecord);
  });
  server.Charge([](const tagGMPKG_RCG_RESET_FIRST_REQ&) {
    constexpr Word kResetCard = 5501;  // nobody has one
    return SampleItems{{kResetCard, 1}};
  });
  server.On([bag](const tagGMPKG_VOUCHER_EXCHANGE_REQ& request, tagGMPKG_VOUCHER_EXCHANGE_ACK& answer) {
    if (request.m_nCount < 1 || request.m_nCount > bag->m_nVoucher) return Refuse(answer);
    Gain({{kItemDiamond, request.m_nCount}});
    answer.m_nVoucher = bag->m_nVoucher -= request.m_nCount;
  });
  server.On([bag](const tagGMPKG_VIP_PACKAGE_GET_REQ& request, tagGMPKG_VIP_PACKAGE_GET_ACK& answer) {
    answer.m_oOk.m_nVipGifts = bag->m_nVipGifts |= 1u << request.m_nVipLevel % 32;
    answer.m_oOk.m_oVecItem = Gain(g_oTblVipRight.Get(request.m_nVipLevel), &CTblVipRight::CItem::Item);
  });
}
}  // namespace

void lotterySamples(SampleServer& server) {
  const auto draws = std::make_shared<Draws>();
  addLotteryDraws(server, draws);
  addFunds(server, draws);
  addRecharge(server);
}
