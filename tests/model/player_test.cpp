/*
 * Checks the player's own record: items, planes, clocks, mails, stores, rebates and what follows a
 * level-up. The tests hand server structures to the update methods and read the player's fields
 * back. Several cases turn on time, where the server's clock gives the moment and the device's
 * zone decides which day it belongs to. Objects handed out earlier, such as planes, must outlive a
 * new record, because others may still point at them.
 */
#include "model/player.h"

#include "base/text.h"
#include "features/leader_equip/equip_data.h"
#include "net/packets/daily.h"
#include "net/packets/item.h"
#include "net/packets/leader.h"
#include "support/model.h"
#include "tables/base_tables.h"
#include "tables/shop_tables.h"

namespace {
struct Player : ModelTest {
  using Stacks = std::vector<std::pair<int, int>>;  // slot and count
  Stacks bag() const {
    Stacks stacks;
    for (const tagGMDT_ITEM& item : player.m_oVecItems) stacks.emplace_back(item.m_nSlot, item.m_nCount);
    return stacks;
  }
  // Each entry becomes a stack of item 7, so the tests can speak of slots and counts alone.
  void change(const Stacks& stacks) {
    tagGMDT_ITEM_CHANGE change;
    for (const auto& [slot, count] : stacks) change.m_oVecItems.push_back({Word(slot), 7, 0, Word(count)});
    player.UpdateItemBagByGMDT_ITEM_CHANGE(change);
  }
};

// Entries are applied one after the other. Slot 4 is set to 5 and then removed by 0, slot 3 is
// removed and comes back at the end of the list, and removing the unknown slot 9 does nothing.
TEST_F(Player, ItemsChangeBySlot) {
  change({{4, 2}, {1, 5}, {3, 3}});
  EXPECT_EQ(bag(), (Stacks{{4, 2}, {1, 5}, {3, 3}}));
  change({{4, 5}, {4, 0}, {3, 0}, {3, 5}, {9, 0}});
  EXPECT_EQ(bag(), (Stacks{{1, 5}, {3, 5}}));
}

// Using 7 empties the stack of 5 first and takes the other 2 from the stack of 3. The total is
// checked beforehand: 11 of 10 fails and leaves every stack as it was. A count of 0 is refused as
// well.
TEST_F(Player, ItemsAreUsedFromTheLargestStack) {
  const struct {
    int count;
    bool done;
    Stacks left;
  } cases[] = {{7, true, {{1, 2}, {3, 1}}},
               {10, true, {}},
               {11, false, {{1, 2}, {2, 5}, {3, 3}}},
               {0, false, {{1, 2}, {2, 5}, {3, 3}}}};
  for (const auto& [count, done, left] : cases) {
    // Without this, slots left from the last case would keep their place and the new ones would be
    // added behind them, which changes the order compared below.
    player.m_oVecItems.clear();
    change({{1, 2}, {2, 5}, {3, 3}});
    EXPECT_EQ(player.UseItemByID(7, Word(count)), done) << count;
    EXPECT_EQ(bag(), left) << count;
  }
  // The number is compared in full width; cut to 16 bits it would be 7 and find a stack.
  EXPECT_EQ(player.GetItemByID(65536 + 7), nullptr);
}

TEST_F(Player, TheWholeRecordFillsEverything) {
  tagGMDT_PLAYER record;
  record.m_nLevel = 30;
  record.m_strRoleName = "Ann";
  record.m_nCombat = -1;
  record.m_oStaminaBag.m_nStamina = 77;
  record.m_oLineUpBag.m_oLineUp = {2001, 5, {0, 2002}};
  record.m_oPlaneBag.m_oVecMembers = {{.m_nPlane = 2002, .m_nLevel = 3}, {.m_nPlane = 2001}};
  record.m_oBuildBag.m_oValue.m_nCopper = 12;
  record.m_oItemBag.m_oVecItems = {{1, 900, 0, 4}};
  player.UpdatePlayerDataByGMDT_PLAYER(record);
  EXPECT_EQ(GetStr("") + player.m_strRoleName, "Ann");
  // The record's -1 is read as unsigned here, while g_snCombatPoint keeps the sign.
  EXPECT_EQ(player.GetCombatPoint(), 4294967295u);
  EXPECT_EQ(g_snCombatPoint, -1);
  EXPECT_EQ(player.m_oStaminaBag.m_nStamina, 77);
  EXPECT_EQ(player.m_oBuildingBag.m_oValue.m_nCopper, 12);
  EXPECT_EQ(player.GetItemCountByID(900), 4u);

  // A window may still look at a plane when the next record comes.
  CGMMember* const plane = player.m_oMemberBag.GetMemberByID(2002);
  // 2002 is the second supporting plane, index 1, and its place is the index plus one.
  EXPECT_EQ(plane->getDriveType(), 2);
  plane->m_oVecRelation = {1};
  player.Reset();
  record.m_oPlaneBag.m_oVecMembers.erase(record.m_oPlaneBag.m_oVecMembers.begin());
  player.UpdatePlayerDataByGMDT_PLAYER(record);
  EXPECT_EQ(player.m_oMemberBag.GetMemberByID(2002), nullptr);
  EXPECT_EQ(plane->m_nLevel, 3);
  player.m_oMemberBag.AddNewMemberByGMDT_MEMBER({.m_nPlane = 2002, .m_nLevel = 4});
  // The plane that left is used again for the same number, so a pointer kept by a window becomes
  // current once more. Its relations and its place must be cleared, or they would carry over from
  // its former life.
  EXPECT_EQ(player.m_oMemberBag.GetMemberByID(2002), plane);
  EXPECT_EQ(plane->m_nLevel, 4);
  EXPECT_TRUE(plane->m_oVecRelation.empty());
  EXPECT_EQ(plane->getDriveType(), CGMMember::kNotDeployed);
}

// Going from 11 to 12 crosses the OpenLevel of system 30, which asks for the achievements once.
// The same message again crosses nothing and must not ask a second time.
TEST_F(Player, ANewLevelAsksForWhatItOpens) {
  rows(g_oTblSystem, "SystemID OpenLevel OpenCond", {"30 12 1"});
  player.m_nLevel = 11;
  tagGMDT_LEVELUP up;
  up.m_nNewLevel = 12;
  up.m_nStamina = 90;
  up.m_nDiamond = 5;
  up.m_nGold = 6;
  player.UpdateLevelUpInfo(up);
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_ACHIEVE_DATA_REQ));
  EXPECT_EQ(player.m_nLevel, 12);
  EXPECT_EQ(player.m_oStaminaBag.m_nStamina, 90);
  player.UpdateLevelUpInfo(up);
  EXPECT_THAT(requests.take(), IsEmpty());
}

TEST_F(Player, TheServersClockGoesOn) {
  player.SetServerTime(1'000'000);
  // 30999 milliseconds count as 30 whole seconds.
  engine::clock().advance(30'999);
  EXPECT_EQ(player.GetCurServerTime(), 1'000'030u);
}

TEST_F(Player, DaysAreCountedByTheDevice) {
  constexpr int kDay = 86400, kZone = 8 * 3600;
  // Midnight at UTC+8, which is 16:00 UTC of the day before.
  constexpr Dword midnight = 1'700'000'000 / kDay * kDay - kZone;
  engine::clock().set(1'700'000'000'000, kZone);
  EXPECT_EQ(CGMPlayer::GetDayZeroTime(midnight), midnight);
  EXPECT_EQ(CGMPlayer::GetDayZeroTime(midnight + kDay - 1), midnight);
  // Two minutes apart but on two dates counts as one day. With the arguments the other way round
  // the result is 0 and not a negative or wrapped number.
  EXPECT_EQ(CGMPlayer::DayPass(midnight + 60, midnight - 60), 1);
  EXPECT_EQ(CGMPlayer::DayPass(midnight - 60, midnight + 60), 0);
  EXPECT_EQ(CGMPlayer::DayPass(midnight, midnight), 0);

  // The days left turn at five in the morning. At 04:59 it is still the day before, so 2 becomes
  // 3. An expiry one second before five belongs to the earlier day, so 2 becomes 1. A past expiry
  // gives 0.
  constexpr Dword five = midnight + 5 * 3600;
  const struct {
    Dword now, expire, days;
  } cases[] = {{five, five + 2 * kDay, 2},
               {five - 60, five + 2 * kDay, 3},
               {five, five + 2 * kDay - 1, 1},
               {five, five, 0},
               {five, 5, 0}};
  for (const auto& [now, expire, days] : cases) {
    player.SetServerTime(now);
    EXPECT_EQ(player.GetLeftDayWithExpireTime(expire), days);
  }
}

// Berlin, the night in March that has no hour from 2 to 3.
TEST_F(Player, ADayOf23HoursIsADay) {
  const char* const zone = getenv("TZ");
  // The text is copied because setenv may invalidate what getenv returned. Afterwards the pointer
  // serves only to tell an unset variable from a set one.
  const std::string before = zone ? zone : "";
  setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
  tzset();
  // The clock has to follow the system's zone here, as a fixed offset cannot change during the
  // night.
  engine::clock().useSystem();
  constexpr Dword noon = 1774778400;  // of the Sunday, 2026-03-29
  EXPECT_EQ(CGMPlayer::GetDayZeroTime(noon), 1774738800u);
  // The two midnights are 82800 seconds apart, and 82800 / 86400 rounds down to 0. Plain division
  // would therefore miss this day.
  EXPECT_EQ(CGMPlayer::DayPass(noon + 86400, noon), 1);
  EXPECT_EQ(CGMPlayer::DayPass(noon, noon - 86400), 1);
  zone ? setenv("TZ", before.c_str(), 1) : unsetenv("TZ");
  tzset();
}

TEST_F(Player, MailsAreErasedByTheirNumbers) {
  for (const DInt64 id : {7, 8, 7}) player.PushMailToVector({.m_nMail = id});
  std::vector<DInt64> gone{7, 9, 7};
  // Both 7s leave the list of numbers but only one of the two mails goes, so two remain. 9 matches
  // no mail and stays in the list.
  player.EraseMailsFromVector(gone);
  EXPECT_THAT(gone, ElementsAre(9));
  ASSERT_EQ(player.m_oVecMail.size(), 2u);
  player.EraseMailFromVector(7);
  player.EraseMailFromVector(1);
  EXPECT_EQ(player.m_oVecMail.front().m_nMail, 8u);
}

TEST_F(Player, StoresHaveThreeClocks) {
  const auto store = [&](int type, int time) {
    tagGMPKG_STORE_DATA_ACK answer;
    answer.m_nStore = Byte(type);
    answer.m_nServerTime = Dword(time);
    answer.m_nArenaPoint = time;
    answer.m_oVecItems.resize(3);
    player.UpdateStoreBag(answer);
  };
  // Type 4 sets the arena's clock and points, type 14 the cross arena's clock. 12 and 99 share the
  // general clock, where the later 990 wins. The points stay at 40 although every answer carries
  // some.
  store(4, 40);
  store(14, 140);
  store(12, 120);
  store(99, 990);
  EXPECT_EQ(player.m_nArenaStoreTime, 40u);
  EXPECT_EQ(player.m_nCrossArenaStoreTime, 140u);
  EXPECT_EQ(player.m_nStoreTime, 990u);
  EXPECT_EQ(player.m_oArenaBag.m_nPoint, 40);
  // The size is checked first because reading a missing store with [] would add an empty one.
  EXPECT_EQ(player.m_mapStore.size(), 3u);
  EXPECT_EQ(player.m_mapStore[12].m_oVecItems.size(), 3u);
}

TEST_F(Player, RebatesAreThoseOfTheTable) {
  // The player is made anew once the rows are in place, so the fixture's own reference must not be
  // used below.
  CGMPlayer::SafeDestroy();
  rows(g_oTblHuiKui, "HuiKuiID Target", {"3 1", "- 2", "5 1"});
  CGMPlayer& fresh = *CGMPlayer::GetInstance();
  fresh.UpdateRewardBagMyself({3, 1, 2, 9});
  fresh.UpdateRewardBagMyself({4, 1, 2, 9});
  // The two targets of 3 share one entry. 4 is not in the table, so its update adds nothing.
  ASSERT_EQ(fresh.m_mapRebate.size(), 2u);
  EXPECT_EQ(fresh.m_mapRebate[3].m_nProgress, 9);
  EXPECT_EQ(fresh.m_mapRebate[5].m_nRebate, 5);
}

// Without a selected piece only the gold changes. With one, the embedding follows by itself, using
// the part and position noted beforehand.
TEST_F(Player, WhatIsComposedIsEmbeddedInTheSelectedPiece) {
  tagGMPKG_ITEM_COMPOSE_ACK answer;
  answer.m_oOk.m_nGold = 10;
  player.UpdateEquipComposed(answer);
  EXPECT_EQ(player.m_nGold, 10);
  EXPECT_THAT(requests.take(), IsEmpty());

  rows(g_oTblLeaderEquip, "EquipID Quality Part", {"301 2 6"});
  EquipData::GetInstance()->setLeaderEquipItem(g_oTblLeaderEquip.Get(301, 2));
  EquipData::GetInstance()->setComposeEmbedSlot(6, 4);
  player.UpdateEquipComposed(answer);
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_LEADEREQUIP_EMBED_REQ));
  const auto request = requests.last<tagGMPKG_LEADEREQUIP_EMBED_REQ>();
  EXPECT_EQ(request.m_nPart, 6);
  EXPECT_EQ(request.m_nPosition, 4);
  // The selection lives in a singleton and would otherwise still be there for a later test.
  EquipData::DestroyInstance();
}
}  // namespace
