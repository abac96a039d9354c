// Records whose bytes are easy to get wrong, checked by hand; the registry test walks all others.
#include <gtest/gtest.h>

#include "net/records/campaign.h"
#include "net/records/leader.h"
#include "net/records/recharge.h"
#include "net/wire/codec.h"

namespace {
template <class T>
int Encode(const T& record, std::vector<signed char>& bytes, int capacity = 8192) {
  bytes.assign(static_cast<size_t>(capacity), 0x55);
  CNetData data;
  data.Prepare(bytes.data(), capacity, 0);
  Writer write(data);
  const bool fits = write(record);
  bytes.resize(static_cast<size_t>(data.GetDataLen()));
  return fits ? data.GetDataLen() : -1;
}

template <class T>
bool Decode(T& record, std::vector<signed char> bytes) {
  CNetData data;
  data.Prepare(bytes.data(), static_cast<int>(bytes.size()), 0);
  Reader read(data);
  return read(record);
}
}  // namespace

TEST(Records, AnItemCarriesOnlyThePartOfItsKind) {
  struct Case {
    Byte kind;
    int length;
  };
  for (const Case& c : {Case{1, 7}, Case{9, 27}, Case{53, 33}, Case{69, 23}}) {
    tagGMDT_ITEM item{.m_nSlot = 1, .m_nItem = 2, .m_nKind = c.kind, .m_nCount = 3}, back;
    item.m_oEquip.m_nRefined = 4;
    item.m_oMount.m_nAwakeExp = 5;
    item.m_oMystery.m_nStarExp = 6;
    std::vector<signed char> bytes;
    EXPECT_EQ(Encode(item, bytes), c.length) << int{c.kind};
    ASSERT_TRUE(Decode(back, bytes));
    EXPECT_EQ(back.m_oEquip.m_nRefined, c.kind == tagGMDT_ITEM::kEquip ? 4 : 0);
    EXPECT_EQ(back.m_oMount.m_nAwakeExp, c.kind == tagGMDT_ITEM::kMount ? 5 : 0);
    EXPECT_EQ(back.m_oMystery.m_nStarExp, c.kind == tagGMDT_ITEM::kMystery ? 6 : 0);
  }
}

TEST(Records, AWonCampaignCarriesItsRewards) {
  tagGMDT_CAMP_RESULT_OK result{.m_nOutcome = 2};
  result.m_oWin.m_nStar = 3;
  std::vector<signed char> bytes;
  EXPECT_EQ(Encode(result, bytes), 5);
  result.m_nOutcome = 1;
  EXPECT_EQ(Encode(result, bytes), 5 + 31);
  result.m_oWin.m_nFirstFlag = 1;
  EXPECT_EQ(Encode(result, bytes), 5 + 31 + 16);
}

TEST(Records, AnEmptyLeaderIsAllCounts) {
  std::vector<signed char> bytes;
  EXPECT_EQ(Encode(tagGMDT_LEADER{}, bytes), 66);
}

TEST(Records, ListsKeepTheirLimitBothWays) {
  std::vector<signed char> bytes;
  tagGMDT_LEADEREQUIP equip, back;
  equip.m_oVecComs.assign(6, 0x0102);
  EXPECT_EQ(Encode(equip, bytes), 26);
  EXPECT_TRUE(Decode(back, bytes));
  EXPECT_EQ(back.m_oVecComs, equip.m_oVecComs);
  bytes[13] = 7;
  bytes.resize(40);
  EXPECT_FALSE(Decode(back, bytes));
  bytes[10] = -1;
  back = {};
  EXPECT_TRUE(Decode(back, bytes)) << "a negative count is an empty list";
  EXPECT_TRUE(back.m_oVecComs.empty());
  equip.m_oVecComs.push_back(1);
  EXPECT_EQ(Encode(equip, bytes), -1);
  EXPECT_EQ(bytes.size(), 10u) << "nothing of the list is written";
}

TEST(Records, AClaimedCountReservesNothing) {
  tagGMDT_ITEM_CHANGE change;
  EXPECT_FALSE(Decode(change, {0, 0, 3, 1, 0, 0, 0}));
  EXPECT_LE(change.m_oVecItems.capacity(), 4u);
}

TEST(Records, StarsShareTheirByte) {
  const tagGMDT_CAMPAIGN point{.m_nStarAndBought = 0x53};
  EXPECT_EQ(point.GetStar(), 3);
  EXPECT_EQ(point.GetBought(), 10);
}
