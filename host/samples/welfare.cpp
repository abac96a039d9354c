// The welfare events, each with something to claim.
#include <algorithm>
#include <memory>
#include <set>
#include <utility>

#include "features/common/drop_lists.h"
#include "features/welfare/fuli_new_data.h"
#include "features/welfare/gift_offer.h"
#include "host/samples/grants.h"
#include "model/lists.h"
#include "net/packets/daily.h"
#include "net/packets/events.h"
#include "net/packets/phone.h"
#include "net/packets/reward_center.h"
#include "net/packets/treasure.h"
#include "net/packets/welfare.h"
#include "net/packets/welfare_events.h"
#include "tables/shop_tables.h"
#include "tables/welfare_tables.h"

namespace {
Dword in(Dword seconds) { return ServerNow() + seconds; }
const Vec<tagGMDT_ITEM_COUNT, 999> kGain = {{1003, 5}, {3, 20}};

void addSignIn(SampleServer& server) {
  const auto days = std::make_shared<Vec<Byte, 7>>(Vec<Byte, 7>{1, 1, 0, 1, 0, 0, 0});
  constexpr Int kToday = 4;  // from 0
  server.On([days](const tagGMPKG_SIGNIN_DATA_REQ&, tagGMPKG_SIGNIN_DATA_ACK& answer) {
    answer = {0, kToday, 1, *days};
  });
  server.Charge([](const tagGMPKG_SIGNIN_REQ& request) {
    const auto* const day = g_oTblSignin.Get(1, request.m_nDay);
    return day && request.m_nDay <= kToday ? Gold(day->GoldCost) : SampleItems();
  });
  const auto isNew = [days](Byte day, Byte mark) {
    Byte& marks = (*days)[(day + 6u) % 7];
    return (std::exchange(marks, marks | mark) & mark) == 0;
  };
  server.On([isNew](const tagGMPKG_SIGNIN_REQ& request, tagGMPKG_SIGNIN_ACK& answer) {
    if (!isNew(request.m_nDay, 1)) return Refuse(answer);
    answer.m_oVecItem = Gain(g_oTblSignin.Get(1, request.m_nDay), &CTblSignin::CItem::Reward);
  });
  server.On([days, isNew](const tagGMPKG_SIGNIN_HEAP_REQ& request, tagGMPKG_SIGNIN_HEAP_ACK& answer) {
    const auto signedIn = std::ranges::count_if(*days, [](Byte marks) { return (marks & 1) != 0; });
    if (signedIn < request.m_nDay || !isNew(request.m_nDay, 2)) return Refuse(answer);
    answer.m_oVecItem = Gain(g_oTblSignin.Get(1, request.m_nDay), &CTblSignin::CItem::HeapReward);
  });
}

SampleItems giftPrice(const tagGMPKG_FULI_GIFT_BUY_REQ& request, int bought) {
  constexpr Byte kForYuanLi = 4;
  if (request.m_nKind == kVipGifts)
    return DiamondsIn(g_oTblFuLiGiftVIP.Get(request.m_nGift), &CTblFuLiGiftVIP::CItem::Cost);
  const GiftOffer offer(request.m_nGift, bought);
  const Int price = Int(offer.Price(request.m_nCount));
  return {{offer.row.ShowType == kForYuanLi ? Word(kYuanLiScore) : Word(kItemDiamond), price}};
}

void addGifts(SampleServer& server) {
  const auto bought = std::make_shared<std::map<Byte, std::map<Byte, Byte>>>();  // by kind and gift
  const auto listOf = [bought](Byte kind) {
    Vec<tagGMDT_FULI_GIFT, 100> gifts;
    for (const auto& [gift, count] : (*bought)[kind]) gifts.push_back({gift, count});
    return gifts;
  };
  server.On([listOf](const tagGMPKG_FULI_GIFT_DATA_REQ& request, tagGMPKG_FULI_GIFT_DATA_ACK& answer) {
    answer = {0, request.m_nKind, listOf(request.m_nKind)};
  });
  server.Charge([bought](const tagGMPKG_FULI_GIFT_BUY_REQ& request) {
    return giftPrice(request, (*bought)[request.m_nKind][request.m_nGift]);
  });
  server.On([bought, listOf](const tagGMPKG_FULI_GIFT_BUY_REQ& request, tagGMPKG_FULI_GIFT_BUY_ACK& answer) {
    Byte& count = (*bought)[request.m_nKind][request.m_nGift];
    if (request.m_nKind == kLimitedGifts && GiftOffer(request.m_nGift, count).left < request.m_nCount)
      return Refuse(answer);
    count += request.m_nCount;
    answer.m_nKind = request.m_nKind;
    answer.m_oVecGift = listOf(request.m_nKind);
    if (request.m_nKind == kVipGifts) {
      answer.m_oVecItem = Gain(g_oTblFuLiGiftVIP.Get(request.m_nGift), &CTblFuLiGiftVIP::CItem::Items);
    } else if (const auto* const gift = g_oTblFuLiGiftLimit.Get(request.m_nGift)) {
      answer.m_oVecItem = Gain(ItemsOf(gift->Items, request.m_nCount));
    }
  });
  const auto bundles = std::make_shared<tagGMPKG_FULI_CZ_DATA_ACK>();
  server.On(
      [bundles](const tagGMPKG_FULI_CZ_DATA_REQ&, tagGMPKG_FULI_CZ_DATA_ACK& answer) { answer = *bundles; });
  server.On([bundles](const tagGMPKG_FULI_CZ_REQ&, tagGMPKG_FULI_CZ_ACK& answer) {
    constexpr Byte kFirstRecharge = 99;
    if (std::exchange(bundles->m_nClaimedFlag, 1)) return Refuse(answer);
    answer.m_oVecItem = Gain(g_oTblFuLiCZ.Get(kFirstRecharge), &CTblFuLiCZ::CItem::Items);
  });
  server.Charge([](const tagGMPKG_FULI_CZ_BUY_REQ& request) {
    return DiamondsIn(g_oTblFuLiCZ.Get(request.m_nGift), &CTblFuLiCZ::CItem::Cost);
  });
  server.On([bundles](const tagGMPKG_FULI_CZ_BUY_REQ& request, tagGMPKG_FULI_CZ_BUY_ACK& answer) {
    bundles->m_oVecDaily.push_back(request.m_nGift);
    answer.m_oVecItem = Gain(g_oTblFuLiCZ.Get(request.m_nGift), &CTblFuLiCZ::CItem::Items);
    answer.m_oVecDaily = bundles->m_oVecDaily;
  });
}

void addSevenDays(SampleServer& server) {
  const auto days = std::make_shared<std::map<Byte, tagGMPKG_FULI_SEVEN_DATA_ACK>>();
  server.On([days](const tagGMPKG_FULI_SEVEN_DATA_REQ& request, tagGMPKG_FULI_SEVEN_DATA_ACK& answer) {
    answer = (*days)[request.m_nDay];
    answer.m_nEvent = 1;
    answer.m_nEndTime = in(300'000);
    answer.m_nRecharged = Account().m_nRechargeDiamond;
    answer.m_nDay = 4;
  });
  server.On([days](const tagGMPKG_FULI_SEVEN_ALL_REQ& request, tagGMPKG_FULI_SEVEN_ALL_ACK& answer) {
    (*days)[request.m_nDay].m_nClaimedFlag = 1;
    answer.m_oVecItem = Gain(g_oTblFuLiSeven.Get(1, request.m_nDay), &CTblFuLiSeven::CItem::All);
  });
  server.On([days](const tagGMPKG_FULI_SEVEN_CZ_REQ& request, tagGMPKG_FULI_SEVEN_CZ_ACK& answer) {
    const auto* const day = g_oTblFuLiSeven.Get(1, request.m_nDay);
    Byte& step = (*days)[request.m_nDay].m_nRechargeStep;
    if (!day || step >= day->CZ.size()) return Refuse(answer);
    answer.m_oVecItem = Gain(PackageItems(day->CZ[step++].PackageID));
  });
  server.Charge([](const tagGMPKG_FULI_SEVEN_BUY_REQ& request) {
    return DiamondsIn(g_oTblFuLiSeven.Get(1, request.m_nDay), &CTblFuLiSeven::CItem::Price);
  });
  server.On([days](const tagGMPKG_FULI_SEVEN_BUY_REQ& request, tagGMPKG_FULI_SEVEN_BUY_ACK& answer) {
    (*days)[request.m_nDay].m_nBoughtFlag = 1;
    answer.m_oVecItem = Gain(g_oTblFuLiSeven.Get(1, request.m_nDay), &CTblFuLiSeven::CItem::BuyItem);
  });
  server.On([days](const tagGMPKG_FULI_SEVEN_DARE_REQ& request, tagGMPKG_FULI_SEVEN_DARE_ACK& answer) {
    const auto* const day = g_oTblFuLiSeven.Get(1, request.m_nDay);
    Byte& step = (*days)[request.m_nDay].m_nChallengeStep;
    if (!day || step >= day->List.size()) return Refuse(answer);
    Gain(Diamonds(day->List[step++].Amount));
  });
}

enum DailyDraw : Byte { kOnce = 2, kTenTimes = 3 };  // rows of the costs
constexpr Byte kFreeDraws = 3;
constexpr Word kLotteryBoard = 4802;

SampleItems costOf(DailyDraw draw) {
  constexpr Byte kInDiamonds = 2;
  const auto* const cost = g_oTblLotteryCost.Get(draw);
  if (!cost) return {};
  return cost->Type == kInDiamonds ? Diamonds(cost->Cost) : Gold(cost->Cost);
}

void addLotteries(SampleServer& server) {
  const auto freeUsed = std::make_shared<Byte>(Byte(1));
  const auto drawOne = [drawn = std::make_shared<size_t>()]() -> tagGMDT_ITEM_COUNT {
    const ItemCounts board = DropGroupItems(kLotteryBoard);
    return board.empty() ? tagGMDT_ITEM_COUNT() : board[(*drawn += 5) % board.size()];
  };
  server.On([&server, freeUsed](const tagGMPKG_LOTTERY_DATA_REQ&, tagGMPKG_LOTTERY_DATA_ACK& answer) {
    answer = {0, kLotteryBoard, *freeUsed, server.today.m_nActive, in(5000), in(0)};
  });
  server.Charge([freeUsed](const tagGMPKG_LOTTERY_REQ&) {
    return *freeUsed < kFreeDraws ? SampleItems() : costOf(kOnce);
  });
  server.Charge([](const tagGMPKG_LOTTERY_TEN_REQ&) { return costOf(kTenTimes); });
  server.On([freeUsed, drawOne](const tagGMPKG_LOTTERY_REQ&, tagGMPKG_LOTTERY_ACK& answer) {
    answer.m_nFreeUsed = *freeUsed = std::min<Byte>(*freeUsed + 1, kFreeDraws);
    answer.m_oVecItem = Gain({drawOne()});
  });
  server.On([drawOne](const tagGMPKG_LOTTERY_TEN_REQ&, tagGMPKG_LOTTERY_TEN_ACK& answer) {
    for (int i = 0; i < 10; ++i) answer.m_oVecItem.push_back(drawOne());
    Gain(answer.m_oVecItem);
  });
  const auto file = std::make_shared<tagGMPKG_XFILE_DATA_ACK>(
      tagGMPKG_XFILE_DATA_ACK{0, 1, 18, {}, {{"猎隼 Falcon", 3, 500}}});
  constexpr Word kFileItem = 214;
  server.Give(kFileItem, 200);
  server.On([file](const tagGMPKG_XFILE_DATA_REQ&, tagGMPKG_XFILE_DATA_ACK& answer) { answer = *file; });
  server.Charge([file](const tagGMPKG_XFILE_DECRYPTION_REQ&) {
    const auto* const row = g_oTblXFile.Get(file->m_nFile);
    return row ? SampleItems{{kFileItem, Int(row->FileCost)}} : SampleItems();
  });
  server.On([file](const tagGMPKG_XFILE_DECRYPTION_REQ&, tagGMPKG_XFILE_DECRYPTION_ACK& answer) {
    const auto* const row = g_oTblXFile.Get(answer.m_nFile = file->m_nFile);
    if (!row || row->Drop.empty()) return Refuse(answer);
    answer.m_nDecrypted = ++file->m_nDecrypted;
    const tagSTblItemProb& prize = row->Drop[size_t(answer.m_nDecrypted) * 4 % row->Drop.size()];
    answer.m_oVecItem = Gain({{prize.ItemID, Int(prize.Count)}});
  });
  server.On([file](const tagGMPKG_XFILE_REWARD_REQ& request, tagGMPKG_XFILE_REWARD_ACK& answer) {
    file->m_oVecDecryReward.push_back(request.m_nTarget);
    answer = {0,
              1,
              file->m_nDecrypted,
              file->m_oVecDecryReward,
              {},
              Gain(g_oTblXFileReward.Get(Byte(request.m_nTarget)), &CTblXFileReward::CItem::Reward)};
  });
}

void addTimeTreasure(SampleServer& server) {
  const auto state =
      std::make_shared<tagGMPKG_TIME_TREASURE_DATA_ACK>(tagGMPKG_TIME_TREASURE_DATA_ACK{0, 0, 3});
  const auto since = std::make_shared<Dword>(ServerNow() - 300);  // the present step counts from then on
  server.On([state, since](const tagGMPKG_TIME_TREASURE_DATA_REQ&, tagGMPKG_TIME_TREASURE_DATA_ACK& answer) {
    answer = *state;
    answer.m_nSeconds = ServerNow() - *since;
  });
  server.On([state, since](const tagGMPKG_TIME_TREASURE_OL_REQ&, tagGMPKG_TIME_TREASURE_OL_ACK& answer) {
    const auto* const step = g_oTblTimeOnline.Get(Byte(state->m_nClaimed + 1));
    if (!step || ServerNow() - *since < step->OnlineTime * 60u) return Refuse(answer);
    *since = ServerNow();
    answer = {0, 0, ++state->m_nClaimed, Gain(ItemsOf(step->Reward))};
  });
  server.On([state](const tagGMPKG_TIME_TREASURE_DIG_REQ& request, tagGMPKG_TIME_TREASURE_DIG_ACK& answer) {
    const ItemCounts prizes = PackageItems(PackageOfParam(320));
    if (prizes.empty()) return Refuse(answer);
    Byte spot = Byte(std::max<int>(request.m_nPosition, 0));
    while (tables::firstOf(state->m_oVecDigPos, &tagGMDT_TIME_TREASURE::m_nPosition, spot)) ++spot;
    const auto& [item, count] = prizes[state->m_nDigsLeft % prizes.size()];
    state->m_oVecDigPos.push_back({spot, item, count});
    answer = {0, --state->m_nDigsLeft, state->m_oVecDigPos, spot, Gain({{item, count}})};
  });
}

// The day's bonuses of the VIP level: one for a recharge, one for free.
void addVipBonuses(SampleServer& server) {
  const auto day = std::make_shared<tagGMPKG_FULI_VIPBONUS_DATA_ACK>();
  server.On([day](const tagGMPKG_FULI_VIPBONUS_DATA_REQ&, tagGMPKG_FULI_VIPBONUS_DATA_ACK& answer) {
    answer = *day;
    answer.m_nRechargedFlag = !player().m_oVecRcgRecord.empty();
  });
  const auto claim = [](Byte& claimed, auto bonus, auto& answer) {
    if (std::exchange(claimed, 1)) return Refuse(answer);
    answer.m_oVecItem = Gain(g_oTblVipBonus.Get(Byte(Account().m_nVipLevel)), bonus);
  };
  server.On([day, claim](const tagGMPKG_FULI_VIPBONUS_CZ_REQ&, tagGMPKG_FULI_VIPBONUS_CZ_ACK& answer) {
    claim(day->m_nClaimedFlag, &CTblVipBonus::CItem::CZItem, answer);
  });
  server.On([day, claim](const tagGMPKG_FULI_VIPBONUS_VIP_REQ&, tagGMPKG_FULI_VIPBONUS_VIP_ACK& answer) {
    claim(day->m_nVipClaimedFlag, &CTblVipBonus::CItem::BonusItem, answer);
  });
}

// The day's chests, each with a product of its own.
void addChests(SampleServer& server) {
  constexpr Word kGoldProduct = 911;
  const auto day = std::make_shared<tagGMPKG_FULI_NEW_DATA_ACK>();
  server.On([day](const tagGMPKG_FULI_NEW_DATA_REQ&, tagGMPKG_FULI_NEW_DATA_ACK& answer) { answer = *day; });
  server.On([day](const tagGMPKG_FULI_NEW_GOLD_OPEN_REQ&, tagGMPKG_FULI_NEW_GOLD_OPEN_ACK& answer) {
    answer.m_oGold = day->m_oGold = {1, 0, 0, 52'000, kGoldProduct};
  });
  server.On([day](const tagGMPKG_FULI_NEW_GOLD_GET_REQ&, tagGMPKG_FULI_NEW_GOLD_GET_ACK& answer) {
    if (std::exchange(day->m_oGold.m_nClaimedFlag, 1)) return Refuse(answer);
    answer = {0, day->m_oGold, Gain({{1, day->m_oGold.m_nCount}})};
  });
  server.On([day](const tagGMPKG_FULI_NEW_OPEN_REQ& request, tagGMPKG_FULI_NEW_OPEN_ACK& answer) {
    answer.m_oTrack = {request.m_nKind, 1, 0, 0, kGain, Word(kGoldProduct + request.m_nKind), 10};
    PutRecord(day->m_oVecNewList, &tagGMDT_FULI_NEW::m_nKind, answer.m_oTrack);
  });
  server.On([day](const tagGMPKG_FULI_NEW_GET_REQ& request, tagGMPKG_FULI_NEW_GET_ACK& answer) {
    auto* const chest = tables::firstOf(day->m_oVecNewList, &tagGMDT_FULI_NEW::m_nKind, request.m_nKind);
    if (!chest || std::exchange(chest->m_nClaimedFlag, 1)) return Refuse(answer);
    answer = {0, *chest, Gain(kGain)};
  });
  server.offers.push_back([&server, day](Word recharge) {
    const int kind = recharge - kGoldProduct;
    const FuLiNewData::Chest chest = FuLiNewData::GetInstance()->GetChest(kind);
    if (chest.recharge != recharge) return false;
    SampleItems won = chest.items;
    for (tagGMDT_ITEM_COUNT& item : won) item.m_nCount *= chest.scale;
    Gain(won);
    if (kind == FuLiNewData::kGoldChest) {
      day->m_oGold.m_nBoughtFlag = 1;
      server.Send(tagGMPKG_FULI_NEW_GOLD_RCG_NTF{0, day->m_oGold, won});
    } else if (auto* const plan = tables::firstOf(day->m_oVecNewList, &tagGMDT_FULI_NEW::m_nKind, kind)) {
      plan->m_nBoughtFlag = 1;
      server.Send(tagGMPKG_FULI_NEW_RCG_NTF{0, *plan, won});
    }
    return true;
  });
}

// The first one is active from the start, the others from the recharge that they ask for.
void addCards(SampleServer& server) {
  const auto claimed = std::make_shared<std::set<Byte>>();
  const auto active = [claimed] {
    Vec<tagGMDT_FOREVER, 3> cards;
    for (const auto& card : g_oTblFuLiForever.Rows()) {
      const auto& bought = player().m_oVecRcgRecord;
      const bool paid = tables::firstOf(bought, &tagGMDT_RCG_RECORD::m_nRecharge, card.RechargeID);
      if (card.ID == 1 || (paid && Account().m_nVipLevel >= card.VIP))
        cards.push_back({card.ID, 1, claimed->contains(card.ID)});
    }
    return cards;
  };
  server.On([active](const tagGMPKG_FULI_FOREVER_DATA_REQ&, tagGMPKG_FULI_FOREVER_DATA_ACK& answer) {
    answer.m_oVecForever = active();
  });
  server.On([claimed, active](const tagGMPKG_FULI_FOREVER_DIAMOND_REQ& request,
                              tagGMPKG_FULI_FOREVER_DIAMOND_ACK& answer) {
    const auto* const card = g_oTblFuLiForever.Get(request.m_nCard);
    if (!card || !claimed->insert(card->ID).second) return Refuse(answer);
    answer.m_oVecForever = active();
    Gain(Diamonds(card->Diamond));
  });
}

void addRewards(SampleServer& server) {
  server.account.m_nRechargeDiamond = 60;
  using Reward = tagGMDT_REWARD_CENTER_REWARD_INFO;
  const auto waiting = std::make_shared<std::vector<Reward>>(
      std::vector<Reward>{{1, 1, 0, 12, {{3, 50}, {1003, 2}}}, {2, 2, 0, 3, {{1, 9000}}}});
  server.On([waiting](const tagGMPKG_REWARD_CENTER_REQ&, tagGMPKG_REWARD_CENTER_NTF& answer) {
    answer.m_oVecReward = *waiting;
  });
  server.On([waiting](const tagGMPKG_REWARD_CENTER_GETREWARD_REQ& request,
                      tagGMPKG_REWARD_CENTER_GETREWARD_ACK& answer) {
    const auto reward = std::ranges::find(*waiting, request.m_nReward, &Reward::m_nReward);
    if (reward == waiting->end()) return Refuse(answer);
    answer.m_oOk = {request.m_nReward, Gain(reward->m_oVecItems)};
    waiting->erase(reward);
  });
  server.On(
      [waiting](const tagGMPKG_REWARD_CENTER_ALLREWARD_REQ&, tagGMPKG_REWARD_CENTER_ALLREWARD_ACK& answer) {
        if (waiting->empty()) return Refuse(answer);
        for (const Reward& reward : std::exchange(*waiting, {})) {
          for (const auto& item : Gain(reward.m_oVecItems)) answer.m_oVecItems.push_back(item);
        }
      });
  const auto rebate = std::make_shared<Byte>(Byte(1));  // its stage; there is no second one
  server.On([rebate](const tagGMPKG_FEEDBACK_GET_REQ&, tagGMPKG_FEEDBACK_GET_ACK& answer) {
    const auto* const stage = tables::firstOf(g_oTblFeedBack.Get(1), &CTblFeedBack::CItem::ID, *rebate);
    if (!stage) return Refuse(answer);
    answer.m_oFeedBack = {1, ++*rebate};
    answer.m_oVecItem = Gain(PackageItems(stage->PackageID));
  });
  server.On([](const tagGMPKG_BIND_PHONE_REQ& request, tagGMPKG_BIND_PHONE_ACK& answer) {
    answer = {0, request.m_strPhone, Gain(AllGroupItems(PackageOfParam(318)))};
  });
  server.On([](const tagGMPKG_GIFT_CARD_REQ&, tagGMPKG_GIFT_CARD_ACK& answer) {
    answer.m_oOk.m_nOutcome = 1;  // there is no such code
  });
  server.On([](const tagGMPKG_FULI_CHANNEL_DAYREWARD_REQ&, tagGMPKG_FULI_CHANNEL_DAYREWARD_ACK& answer) {
    answer = {0, 1, Gain(FirstGroupItems(PackageOfParam(328)))};
  });
  server.On([rebate](const tagGMPKG_FEEDBACK_DATA_REQ&, tagGMPKG_FEEDBACK_DATA_ACK& answer) {
    answer.m_oFeedBack = {1, *rebate, 0, 30, in(9000)};
  });
  const auto million = std::make_shared<tagGMPKG_FULI_MILLION_DATA_ACK>(tagGMPKG_FULI_MILLION_DATA_ACK{0, 4});
  server.On([million](const tagGMPKG_FULI_MILLION_DATA_REQ&, tagGMPKG_FULI_MILLION_DATA_ACK& answer) {
    answer = *million;
  });
  server.On([million](const tagGMPKG_FULI_MILLION_GET_REQ& request, tagGMPKG_FULI_MILLION_GET_ACK& answer) {
    const auto* const row = g_oTblFuLiMillion.Get(request.m_nReward);
    if (!row || row->Dariy > million->m_nProgress) return Refuse(answer);
    (request.m_nVipFlag ? million->m_oVecVIPGot : million->m_oVecGot).push_back(request.m_nReward);
    answer = {0, million->m_oVecGot, million->m_oVecVIPGot};
    answer.m_oVecItem =
        Gain(row, request.m_nVipFlag ? &CTblFuLiMillion::CItem::VIPItem : &CTblFuLiMillion::CItem::Item);
  });
}
}  // namespace

void welfareSamples(SampleServer& server) {
  for (const auto add : {addSignIn, addGifts, addSevenDays, addLotteries, addTimeTreasure, addVipBonuses,
                         addChests, addCards, addRewards})
    add(server);
}
