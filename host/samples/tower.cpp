// Both towers: before the boss of their second floor, with three passed before.
#include "net/packets/tower.h"
#include "features/tower/boss_tower_data.h"
#include "features/yuanli/yuan_li_data.h"
#include "host/samples/grants.h"
#include "tables/base_tables.h"
#include "tables/shop_tables.h"

namespace {
tagGMDT_BOSSTOWER_BAG atFloor(Word floor) {
  return {.m_nBestFloor = 3,
          .m_nFloor = floor,
          .m_nPosition = 1,
          .m_oVecCamps = {{0, 0}, {0, 301}, {0, 0}, {0, 0}, {0, 302}}};
}

tagGMDT_BOSSTOWER_BAG beforeBoss() {
  tagGMDT_BOSSTOWER_BAG bag = atFloor(2);
  bag.m_nPosition = Tower::kBossPosition;
  bag.m_nBuff = 2;
  for (tagGMDT_BOSSTOWER_CAMP& camp : bag.m_oVecCamps) camp.m_nState = 1;
  return bag;
}

// The chests' prices begin anew on each floor.
tagGMDT_BOSSTOWER_BAG stateOf(const Tower& tower) {
  tagGMDT_BOSSTOWER_BAG bag = tower.GetCurFloor() ? tower.m_oBag : beforeBoss();
  if (!tower.IsCleared()) bag.m_nBought = 0;
  return bag;
}

SampleItems buffPrice(const Tower& tower) {
  const auto floor = tower.GetFloor();
  const size_t made = tower.m_oBag.m_nRefreshed;
  return floor && made < floor->buffPrices.size() ? Diamonds(floor->buffPrices[made]) : SampleItems();
}

// The first of the day is free.
SampleItems resetPrice(const Tower& tower) {
  return tower.m_oBag.m_nReset == 0 ? SampleItems() : Diamonds(tower.GetResetPrice().value_or(0));
}

SampleItems chestPrice(const Tower& tower, int count) {
  return RefreshCost(Word(GetParamInt32(tower.GetKind().chestPriceParam)), tower.m_oBag.m_nBought, count);
}

void sellChests(const Tower& tower, int count, auto& answer) {
  const Word prices = Word(GetParamInt32(tower.GetKind().chestPriceParam));
  if (tower.m_oBag.m_nBought + count > int(RefreshSteps(prices))) return Refuse(answer);
  answer.m_nBought = tower.m_oBag.m_nBought + count;
  answer.m_oVecRewardItem = Gain({{1007, count}});
}

void sweep(const Tower& tower, auto& step) {
  for (Byte camp = tower.m_oBag.m_nPosition; camp <= Tower::kBossPosition; ++camp)
    step.m_oVecCamps.push_back({camp, GainLoot()});
  step.m_nPosition = Tower::kBossPosition + 1;
}

void leaveCamp(const Tower& tower, auto& step) {
  step.m_nPosition = Byte(tower.m_oBag.m_nPosition + 1);
  step.m_oVecRewardItem = GainLoot();
}
}  // namespace

#define CHARGE(Packet, ...) \
  server.Charge([]([[maybe_unused]] const Packet##_REQ& request) -> SampleItems { return __VA_ARGS__; })
#define ON(Packet, ...) \
  server.On([]([[maybe_unused]] const Packet##_REQ& request, Packet##_ACK& answer) { __VA_ARGS__; })

// The towers' packets differ in their names only.
#define ANSWER_TOWER(P, tower)                                                                              \
  CHARGE(P##_REFRESH_BUFF, buffPrice(tower));                                                               \
  CHARGE(P##_RESET, resetPrice(tower));                                                                     \
  CHARGE(P##_MTBOX_BUY, chestPrice(tower, request.m_nCount));                                               \
  ON(P##_BAG, static_cast<tagGMDT_BOSSTOWER_BAG&>(answer.m_oTowerBag) = stateOf(tower));                    \
  ON(P##_EXPLORE, answer.m_oOk.m_nPosition = tower.m_oBag.m_nPosition, answer.m_oOk.m_nState = 1,           \
     answer.m_oOk.m_nBuff = 2);                                                                             \
  ON(P##_GETREWARD, leaveCamp(tower, answer.m_oOk));                                                        \
  ON(P##_ENDBATTLE, leaveCamp(tower, answer.m_oOk));                                                        \
  ON(P##_START_BATTLE, ArmForBattle(answer.m_oOk));                                                         \
  ON(P##_REFRESH_BUFF, answer.m_oOk.m_nBuff = Byte(tower.m_oBag.m_nBuff % TowerFloor::kBuffs + 1),          \
     answer.m_oOk.m_nRefreshed = Byte(tower.m_oBag.m_nRefreshed + 1));                                      \
  ON(P##_SAODANG, sweep(tower, answer.m_oOk));                                                              \
  ON(P##_NEXTFLOOR, answer.m_oOk.m_nFloor = Word(tower.GetCurFloor() + 1), answer.m_oOk.m_nPosition = 1,    \
     answer.m_oOk.m_oVecCamps = atFloor(1).m_oVecCamps);                                                    \
  ON(P##_RESET, answer.m_oOk.m_nReset = Byte(tower.m_oBag.m_nReset + 1), answer.m_oOk.m_oBag = atFloor(1)); \
  ON(P##_MTBOX_BUY, sellChests(tower, request.m_nCount, answer))

void towerSamples(SampleServer& server) {
  ANSWER_TOWER(tagGMPKG_BOSSTOWER, (*BossTowerData::GetInstance()));
  ANSWER_TOWER(tagGMPKG_YUANLITOWER, (*YuanLiData::GetInstance()));
}
