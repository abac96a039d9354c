/*
 * Checks the battle's shared data: how properties change on their way through the bag, what a
 * reset clears or keeps, and how the share of crystals is worked out. BattleData is a singleton,
 * so tests start from a reset where old values would matter.
 */
#include "battle.h"
#include "battle/core/battle_result.h"
#include "battle/scene/battle_ui_layer.h"
#include "net/packets/world_boss.h"

TEST(BattleData, PropertiesComeBackShifted) {
  BattleData& data = *BattleData::GetInstance();
  tagGMDT_PROP_BAG bag;
  bag.m_oVecProps = {{5, 100}, {6, 0}, {7, -5}, {22, 100}, {23, -7}};
  data.SetPropBag(bag);
  // Properties 5, 6 and 7 come back 3, 4 and 5 higher; 22 and 23 come back as they were.
  const int expected[] = {103, 4, 0, 100, -7};
  const std::vector<tagGMDT_PROP> props = data.GetPropBag();
  ASSERT_EQ(props.size(), 5u);
  for (size_t i = 0; i < 5; ++i) {
    EXPECT_EQ(props[i].m_nProp, bag.m_oVecProps[i].m_nProp);
    EXPECT_EQ(props[i].m_nValue, expected[i]);
  }
}

TEST(BattleData, WhatBelongsToOneBattleGoes) {
  BattleData& data = *BattleData::GetInstance();
  data.setSeed(7);
  data.setArenaBattleFlag(true);
  data.setArenaBattleMount({1, 2});
  data.setFullBossLeftTime(3);
  data.CrystalsEaten[1] = 4;
  data.ResetBattleData();
  EXPECT_EQ(data.getSeed(), 7u);
  EXPECT_FALSE(data.getArenaBattleFlag());
  EXPECT_TRUE(data.getArenaBattleMount().empty());
  EXPECT_EQ(data.getFullBossLeftTime(), 95);
  EXPECT_EQ(data.CrystalsEaten[1], 0);
}

TEST(BattleData, CrystalShare) {
  BattleData& data = *BattleData::GetInstance();
  data.ResetBattleData();
  EXPECT_EQ(data.GetCrystalShare(), 10000) << "nothing to take";
  // Counted alike, two eaten of three dropped would make 6666, so the kinds can't weigh the same.
  data.CrystalsDropped[0] = 2;
  data.CrystalsDropped[2] = 1;
  data.CrystalsEaten[0] = 1;
  data.CrystalsEaten[1] = 1;
  EXPECT_EQ(data.GetCrystalShare(), 5000);
  // Eating more than was dropped stops at the full 10000.
  data.CrystalsEaten[2] = 9;
  EXPECT_EQ(data.GetCrystalShare(), 10000);
  data.ResetBattleData();
}
