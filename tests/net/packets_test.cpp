// Bodies whose parts come and go with an earlier field, or don't although the answer is a refusal.
#include <gtest/gtest.h>

#include "net/made_up.h"
#include "net/packets/registry.h"

namespace {
const PacketCodec* Find(int id) {
  for (auto block : PacketBlocks())
    for (const PacketCodec& codec : block())
      if (codec.id == id) return &codec;
  return nullptr;
}

struct Case {
  int id;
  WireBody body;
};

const Case kWhole[] = {
    {GMPKG_PLAYER_INFO_PANEL_ACK, {0, 0, 0, 15, 7}},
    {GMPKG_EXP_CHANGE_NTF, {0, 0, 0, 1, 0, 0, 0, 2, 0}},
    {GMPKG_BAG_ITEM_CHANGE_NTF, {0, 0, 0, 1, 1}},
    {GMPKG_BAG_ITEM_CHANGE_NTF, {0, 0, 0, 0, 0, 0, 0, 0, 0}},
    {GMPKG_AMS_TYPE_ACTID_ACK, {0, 0, 0, 0, 0, 0, 0, 1, 18, 0, 0, 1, 2}},
    {GMPKG_CAMP_RESULT_REQ, {2}},
    {GMPKG_CAMP_RESULT_REQ, {1, 39, 16, 0}},
    {GMPKG_CAMP_REVIVE_ACK, {2, 0, 0, 0, 9}},
    {GMPKG_CAMP_REVIVE_ACK, {2, 0, 0, 0, 0, 1, 0, 0, 0, 5}},
    {GMPKG_ENDLESS_ENDBATTLE_ACK, {0, 0, 0, 1, 0, 0, 0, 3}},
    {GMPKG_FRIEND_SEARCH_ACK, {0, 0, 0, 1, 3}},
    {GMPKG_MAIL_GET_LIST_ACK, {0, 0, 0, 0, 0, 0, 0, 9}},
    {GMPKG_MAIL_READ_ACK, {1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 9}},
    {GMPKG_GUILD_CREATE_ACK, {0, 0, 0, 1, 'A', 0, 0, 0, 5}},
    {GMPKG_GUILD_INFO_ACK, {0, 0, 0, 1, 0, 0, 0, 1, 'A'}},
    {GMPKG_GUILD_NEWS_ACK, {0, 0, 0, 0, 0, 0, 0, 7}},
    {GMPKG_ARENA_DAY_REWARD_ACK, {0, 0, 0, 1, 3, 0, 0, 0, 9}},
    {GMPKG_NEBULA_BAG_ACK, {0, 9, 1}},
    {GMPKG_HEROCAMP_END_ACK, {0, 0, 0, 0, 2, 0, 5}},
    {GMPKG_RANK_ACK, {0, 0, 0, 1, 0, 0, 0, 1, 7}},
    {GMPKG_MYSTERY_EQUIP_QUALITYUP_REQ, {0, 5, 0, 2, 0, 0, 0, 2, 0, 7, 0, 9}},
    {GMPKG_EXPLORE_ACK, {0, 0, 0, 1, 2, 0, 3, 0, 4, 0, 0, 0, 5, 0, 0, 0, 6, 0, 7, 0, 0, 0, 0, 3}},
    {GMPKG_EXPLORE_ACK, {0, 0, 0, 0, 2, 0, 3, 0, 4, 0, 0, 0, 5, 0, 0, 0, 6, 0, 7,
                         0, 0, 0, 0, 1, 4, 0, 0, 0, 1, 0, 0, 0, 2, 0, 0, 0, 3}},
    {GMPKG_EXPLORE_ACK, {0, 0, 0, 0, 2, 0, 3, 0, 4, 0, 0, 0, 5, 0, 0, 0, 6, 0, 7,
                         0, 0, 0, 0, 2, 0, 0, 0, 0, 0, 0, 0, 1, 0, 8, 0, 0, 0, 9}},
    {GMPKG_CROSS_ARENA_OPEN_ACK, {0, 0, 0, 1, 1, 0, 0, 0, 2, 0, 0, 0, 3}},
    {GMPKG_CROSS_ARENA_CHALLENGE_ACK, {0, 0, 0, 1, 0, 0, 0, 2}},
};

const Case kCutOff[] = {
    {GMPKG_MEMBER_TECH_REFORM_ACK, {0, 0, 0, 1}}, {GMPKG_ENDLESS_QHUP_ACK, {0, 0, 0, 1}},
    {GMPKG_VOUCHER_EXCHANGE_ACK, {0, 0, 0, 1}},   {GMPKG_STORE_DATA_ACK, {0, 0, 0, 1}},
    {GMPKG_GUILD_SETLIMIT_ACK, {0, 0, 0, 1}},     {GMPKG_ROLEEQUIP_GEM_COMTEN_ACK, {0, 0, 0, 1}},
    {GMPKG_COMMANDER_LEVELUP_ACK, {0, 0, 0, 1}},  {GMPKG_YUANLITOWER_MTBOX_BUY_ACK, {0, 0, 0, 1}},
};
}  // namespace

TEST(Packets, PartsComeWithTheirCondition) {
  for (auto [id, body] : kWhole) {
    const int length = static_cast<int>(body.size());
    const Trip trip(*Find(id), body, length);
    EXPECT_EQ(trip.result, 1) << PacketName(static_cast<unsigned short>(id));
    EXPECT_EQ(trip.back, body) << PacketName(static_cast<unsigned short>(id));
    EXPECT_EQ(Trip(*Find(id), body, length - 1).result, -1) << PacketName(static_cast<unsigned short>(id));
  }
  for (auto [id, body] : kCutOff)
    EXPECT_EQ(Trip(*Find(id), body, static_cast<int>(body.size())).result, -1)
        << PacketName(static_cast<unsigned short>(id)) << " carries its whole body with every result";
}
