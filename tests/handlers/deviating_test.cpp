// What differs from "test the result, take items and money, post".
#include "base/text.h"
#include "dialogs/pop_data.h"
#include "features/chat/chat_data.h"
#include "features/endless/endless_battle_data.h"
#include "features/friends/friends_data.h"
#include "features/mount/mount_data.h"
#include "handler_test.h"
#include "net/packets/build.h"
#include "net/packets/campaign.h"
#include "net/packets/chat.h"
#include "net/packets/commander.h"
#include "net/packets/daily.h"
#include "net/packets/dark.h"
#include "net/packets/endless.h"
#include "net/packets/friend.h"
#include "net/packets/guild.h"
#include "net/packets/item.h"
#include "net/packets/ladder.h"
#include "net/packets/mount.h"
#include "net/packets/plane.h"
#include "net/packets/plane_equip.h"
#include "net/packets/plane_weapon.h"
#include "net/packets/player.h"
#include "net/packets/rank.h"
#include "net/packets/recharge.h"
#include "net/packets/store.h"
#include "net/packets/treasure.h"
#include "net/packets/welfare.h"

namespace {
struct Case {
  const char* name;
  void (*arrives)(HandlerTest& t);  // with the state before
  std::string (*look)(HandlerTest& t);
  const char *changed, *posted, *toast = "";
  friend void PrintTo(const Case& c, std::ostream* out) { *out << c.name; }
};

std::string all(const auto&... values) {
  std::ostringstream text;
  ((text << values << " "), ...);
  return text.str();
}
std::string wealth(HandlerTest& t) { return all(t.player.m_nGold, t.player.m_nDiamond, t.items()); }
std::string combat(HandlerTest& t) { return all(t.player.GetCombatPoint(), g_snCombatPoint); }
std::string guild(HandlerTest& t) {
  const CGMGuildBag& bag = t.player.m_oGuildBag;
  return all(int(bag.m_nState), int(bag.m_nPosition), bag.m_nContribution, bag.m_oVecGuildMedals.size());
}
std::string chat(HandlerTest&) {
  const ChatData& chat = *ChatData::GetInstance();
  return all(chat.GetChatMsg(1).size(), chat.GetChatMsg(2).size(), chat.GetPrivateMsg().size(),
             chat.HasUnseenPrivateMsg(), chat.HasUnread(1), chat.HasUnread(2));
}
template <Byte kChannel>
void talk(HandlerTest& t) {
  t.arrive<tagGMPKG_CHAT_NTF>([](auto& r) {
    r.m_nChannel = kChannel;
    r.m_strSpeakerName = "Bob";
    r.m_strMsg = "%s";
    r.m_nSequence = 9;
  });
}
template <Int kResult>
void findGuild(HandlerTest& t) {
  GuildData::GetInstance()->setSearchList({{}, {}}, true);
  t.arrive<tagGMPKG_GUILD_SEARCH_ACK>([](auto& r) { r.m_nResult = kResult; });
}
std::string found(HandlerTest&) { return all(GuildData::GetInstance()->getSearchList().size()); }
template <Byte kKind>
void draw(HandlerTest& t) {
  t.arrive<tagGMPKG_TREASURE_MINING_ACK>([](auto& r) {
    r.m_nKind = kKind;
    r.m_nGold = 8;
    r.m_nDiamond = 9;
    r.m_oItemChange = HandlerTest::change(6);
  });
}
std::string drawn(HandlerTest& t) {
  return wealth(t) + all(t.player.m_oLeader.m_oDarkBag.m_oVecDarkItems.size());
}
template <Byte kStore>
void restock(HandlerTest& t) {
  t.arrive<tagGMPKG_STORE_REFRESH_ACK>([](auto& r) {
    r.m_nStore = kStore;
    r.m_nGold = 8;
    r.m_nDiamond = 9;
    r.m_oVecItems = {{}, {}};
  });
}
std::string stocked(HandlerTest& t) {
  size_t goods = 0;
  for (const auto& [type, store] : t.player.m_mapStore) goods += store.m_oVecItems.size();
  return all(t.player.m_nGold, goods);
}
template <class Answer, Int kResult>
void refuse(HandlerTest& t) {
  t.arrive<Answer>([](auto& r) { r.m_nResult = kResult; });
}

const Case kCases[] = {
    {"ATakenNameIsTold",
     [](HandlerTest& t) {
       t.arrive<tagGMPKG_ROLE_RENAME_ACK>([](auto& r) {
         r.m_nResult = 66;
         r.m_strRoleName = "Bob";
       });
     },
     [](HandlerTest& t) { return t.player.m_strRoleName; }, "Ann", "", "taken"},
    {"ARoleThatCannotBeIsNotToldTwice", refuse<tagGMPKG_CREATE_ROLE_ACK, 5>, wealth, "1 1 5 ", ""},
    {"TheSumOfTheStrengthIsKeptForTheNextGain",
     [](HandlerTest& t) {
       g_snCombatPoint = 500;
       t.arrive<tagGMPKG_COMBAT_POINT_NTF>([](auto& r) { r.m_nCombat = 300; });
     },
     combat, "300 300 ", "NC_COMBAT_POINT_NOTIFY+ "},
    {"AnAskedForStrengthIsNoGain",
     [](HandlerTest& t) {
       g_snCombatPoint = 500;
       t.arrive<tagGMPKG_COMBAT_POINT_ACK>([](auto& r) { r.m_nCombat = 700; });
     },
     combat, "700 500 ", ""},
    {"ItemsChangeOnlyWhenTheNoticeSaysSo",
     [](HandlerTest& t) {
       t.arrive<tagGMPKG_BAG_ITEM_CHANGE_NTF>([](auto& r) { r.m_oItemChange = HandlerTest::change(9); });
     },
     wealth, "1 1 5 ", ""},
    {"OutsideOfHomeAVipLevelWaits",
     [](HandlerTest& t) { t.arrive<tagGMPKG_VIP_CHANGE_NTF>([](auto& r) { r.m_nVipLevel = 4; }); },
     [](HandlerTest& t) { return all(int(t.player.m_nVipLevel)); }, "0 ", ""},
    {"ItComesWithItsExperience",
     [](HandlerTest& t) {
       t.arrive<tagGMPKG_VIPEXP_CHANGE_NTF>([](auto& r) {
         r.m_nVipLevel = 4;
         r.m_nVipExp = 70;
       });
     },
     [](HandlerTest& t) { return all(int(t.player.m_nVipLevel), t.player.m_nVipExp); }, "4 70 ", ""},
    {"ARefusedLevelFreesTheButton", refuse<tagGMPKG_MEMBER_LEVELUP_ACK, 5>, wealth, "1 1 5 ",
     "PALEN_QUALITY_ERR ", "error 5"},
    {"ARefusedStarIsTheWindowsToTell", refuse<tagGMPKG_MEMBER_EQUIP_STARUP_ACK, 5>, wealth, "1 1 5 ", ""},
    {"OfTwoEqualSpecialitiesTheFirstIsRaised",
     [](HandlerTest& t) {
       t.player.m_oMemberBag.GetMemberByID(HandlerTest::kPlane)->m_oVecSpecial = {{4, 1, 1}, {4, 1, 1}};
       t.arrive<tagGMPKG_MEMBER_SPECIAL_QUALITYUP_ACK>([](auto& r) {
         r.m_nPlane = HandlerTest::kPlane;
         r.m_nSpecial = 4;
         r.m_nQuality = 6;
       });
     },
     [](HandlerTest& t) {
       const auto& list = t.player.m_oMemberBag.GetMemberByID(HandlerTest::kPlane)->m_oVecSpecial;
       return all(list[0].m_nLevel, list[0].m_nQuality, list[1].m_nQuality);
     },
     "1 6 1 ", "PLANE_SPECIAL_QUALITYUP+ "},
    {"OnlyTheMountsPartIsReplaced",
     [](HandlerTest& t) {
       t.player.m_oMountBag.m_oVecGuaZais = {HandlerTest::item(2, 1)};
       MountData::GetInstance()->setSelectMountData(nullptr);
       t.arrive<tagGMPKG_GUAZAI_AWAKEUP_ACK>(
           [](auto& r) { r.m_oMount = {.m_nSlot = 2, .m_oMount = {.m_nAwakeLevel = 3}}; });
     },
     [](HandlerTest&) {
       const tagGMDT_ITEM& mount = *MountData::GetWornMount(2);
       return all(mount.m_nSlot, mount.m_oMount.m_nAwakeLevel);
     },
     "2 3 ", "NC_GUAIZAI_AWAKEUP+ "},
    {"ASweepPassesOverPlanesThatAreNotThere",
     [](HandlerTest& t) {
       t.arrive<tagGMPKG_CAMP_SAODANG_ACK>([](auto& r) {
         r.m_oOk.m_nStamina = 40;
         r.m_oOk.m_nGold = 8;
         r.m_oOk.m_oVecMemberExp = {{99, 1, 50, 1}, {HandlerTest::kPlane, 1, 3, 77}};
       });
     },
     [](HandlerTest& t) {
       const CGMMember& plane = *t.player.m_oMemberBag.GetMemberByID(HandlerTest::kPlane);
       return all(t.player.m_oStaminaBag.m_nStamina, t.player.m_nGold, plane.m_nLevel, plane.m_nExp);
     },
     "40 8 3 77 ", "NC_QUICKBATTLE_NORMAL_SWEEP+ "},
    {"AVictoryRaisesThePlanesWithoutItsWindow",
     [](HandlerTest& t) {
       t.arrive<tagGMPKG_CAMP_RESULT_ACK>([](auto& r) {
         r.m_oOk.m_nOutcome = 1;
         r.m_oOk.m_oWin.m_oVecMemberExp = {{99, 1, 50, 1}, {HandlerTest::kPlane, 1, 3, 77}};
       });
     },
     [](HandlerTest& t) {
       const CGMMember& plane = *t.player.m_oMemberBag.GetMemberByID(HandlerTest::kPlane);
       return all(plane.m_nLevel, plane.m_nExp);
     },
     "3 77 ", ""},
    {"ARefusedExpeditionLeavesTheStrength",
     [](HandlerTest& t) {
       t.player.SetGMDT_PROP_BAG({.m_oVecProps = {{}, {}}});
       refuse<tagGMPKG_ENDLESS_STARTBATTLE_ACK, 5>(t);
     },
     [](HandlerTest& t) { return all(t.player.GetGMDT_PROP_BAG().m_oVecProps.size()); }, "2 ", "", "error 5"},
    {"RecordsOfDarkHuntingStayApart", draw<7>, drawn, "8 9 5 1 ", ""},
    {"TenDrawsAreShownByTheirWindow", draw<3>, drawn, "8 9 6 0 ", "NC_TREASURE_SHILIANCHOU+ "},
    {"MountsAreForged", draw<8>, drawn, "8 9 6 0 ", "NC_GUAZAI_DAZAO+ "},
    {"MostStoresKeepTheirGoods", restock<13>, stocked, "8 2 ", ""},
    {"OneStoreHasThemInItsWindow", restock<14>, stocked, "8 0 ", ""},
    {"ARebateIsNeverLost",
     [](HandlerTest& t) {
       t.player.m_mapRebate[2] = {.m_nRebate = 2};
       t.arrive<tagGMPKG_RCG_HUIKUI_NEW_NTF>([](auto& r) { r.m_oRebate = {2, 0, 1, 60}; });
     },
     [](HandlerTest& t) { return all(t.player.m_mapRebate[2].m_nProgress); }, "60 ", ""},
    {"SignInSpeaksOnlyAtHome", refuse<tagGMPKG_SIGNIN_DATA_ACK, 5>, wealth, "1 1 5 ", ""},
    {"ChattingTooFastIsTold", refuse<tagGMPKG_CHAT_ACK, 901>, chat, "0 0 0 0 0 0 ", "", "slowly"},
    {"TheWorldSpeaks", talk<1>, chat, "1 0 0 0 1 0 ", ""},
    {"TheGuildSpeaks", talk<2>, chat, "0 1 0 0 0 1 ", ""},
    {"AFriendSpeaks", talk<3>, chat, "0 0 1 1 0 0 ", ""},
    {"NobodySpeaks", talk<4>, chat, "0 0 0 0 0 0 ", ""},
    {"AnEmptyHistoryEmptiesTheList",
     [](HandlerTest& t) {
       talk<2>(t);
       t.arrive<tagGMPKG_CHAT_OPEN_ACK>([](auto& r) { r.m_nChannel = 2; });
     },
     chat, "0 0 0 0 0 1 ", ""},
    {"ARepeatedRequestIsTold", refuse<tagGMPKG_FRIEND_ADD_ACK, 927>, wealth, "1 1 5 ", "", "asked"},
    {"FriendsLearnWhatChanged", refuse<tagGMPKG_FRIEND_DEL_ACK, 0>, wealth, "1 1 5 ",
     "NC_FRIEND_DATA_REFRESH:2 "},
    {"RequestsComeEvenWithAnError",
     [](HandlerTest& t) {
       t.arrive<tagGMPKG_FRIEND_REQS_ACK>([](auto& r) {
         r.m_nResult = 5;
         r.m_oVecFriendReqs = {{}};
       });
     },
     [](HandlerTest&) {
       return all(FriendsData::GetInstance()->m_oVecFriendReqs.size(),
                  PopData::GetInstance()->GetQueue().size());
     },
     "1 0 ", "", "error 5"},
    {"NoGuildOfThatName", findGuild<948>, found, "0 ", ""},
    {"AFailedSearchKeepsTheList", findGuild<5>, found, "2 ", "", "error 5"},
    {"TheGuildOfThatName", findGuild<0>, found, "1 ", ""},
    {"AnApplicationWaits", refuse<tagGMPKG_GUILD_APPLY_ACK, 0>, guild, "0 0 0 0 ", ""},
    {"OrIsTakenAtOnce", refuse<tagGMPKG_GUILD_APPLY_ACK, 978>, guild, "1 3 0 0 ", ""},
    {"NobodyIsPromotedWithoutAGuild",
     [](HandlerTest& t) { t.arrive<tagGMPKG_GUILD_NOMINATE_NTF>([](auto&) {}); }, guild, "0 0 0 0 ", ""},
    {"AMedalThatIsNotThereStillCosts",
     [](HandlerTest& t) {
       t.arrive<tagGMPKG_GUILD_UPGRADE_MEDAL_ACK>([](auto& r) {
         r.m_oOk.m_nMedal = 4;
         r.m_oOk.m_nContribution = 30;
       });
     },
     guild, "0 0 30 0 ", ""},
    {"ARefusedLimitIsShownAsItWas",
     [](HandlerTest& t) {
       GuildData::GetInstance()->setGuildAuditDirty(false);
       refuse<tagGMPKG_GUILD_SETLIMIT_ACK, 5>(t);
     },
     [](HandlerTest&) { return all(GuildData::GetInstance()->getGuildAuditDirty()); }, "1 ", "", "error 5"},
    {"LikesBringPower",
     [](HandlerTest& t) {
       t.arrive<tagGMPKG_GUILD_ENDLESS_RANKING_LIKE_ACK>([](auto& r) {
         r.m_nLiked = 3;
         r.m_nPower = 8;
       });
     },
     [](HandlerTest& t) {
       return all(int(EndlessBattleData::GetInstence()->m_oBag.m_nPower), t.player.m_oGuildBag.m_nLiked);
     },
     "8 3 ", ""},
    {"OneAchievementHasNoFlag",
     [](HandlerTest& t) {
       t.arrive<tagGMPKG_ACHIEVE_NTF>([](auto& r) {
         r.m_nKind = 3;
         r.m_nFlag = 1;
       });
       t.arrive<tagGMPKG_ACHIEVE_NTF>([](auto& r) {
         r.m_nKind = 9;
         r.m_nFlag = 1;
       });
     },
     [](HandlerTest& t) {
       return all(std::ranges::count(t.player.m_oStatFlags.m_nFlag, 1),
                  int(t.player.m_oStatFlags.m_nFlag[6]));
     },
     "1 1 ", ""},
    {"ARefusedListStillGoesRound", refuse<tagGMPKG_FULI_GIFT_DATA_ACK, 5>, wealth, "1 1 5 ",
     "NC_WELFARE_GIFT_DATA+ ", "error 5"},
    {"ThePlayersOwnRankIsKept",
     [](HandlerTest& t) {
       t.arrive<tagGMPKG_RANK_ACK>([](auto& r) { r.m_oOk = {9, {.m_nRank = 4}, {{}}}; });
     },
     [](HandlerTest& t) {
       const tagGMDT_RANK_OK& rank = t.player.m_oFlyingChessBag.m_oRank;
       return all(rank.m_oOwn.m_nRank, rank.m_oVecMembers.size());
     },
     "4 0 ", ""},
    {"AStarThatAddsAPropertyIsNoGain",
     [](HandlerTest& t) {
       t.arrive<tagGMPKG_COMMANDER_STARUP_ACK>([](auto& r) { r.m_oCommander = {3, 1, 1, 2}; });
     },
     [](HandlerTest& t) { return all(t.player.m_oLeader.GetDriverByID(3)->m_nStar); }, "2 ",
     "NC_DRIVER_INFO_UPDATE:4 "},
    {"WeaponsAreKeptWithoutTheirWindow",
     [](HandlerTest& t) {
       t.arrive<tagGMPKG_MEMBER_WEAPON_LEVELUP_ACK>([](auto& r) {
         r.m_oPlane.m_nPlane = HandlerTest::kPlane;
         r.m_oPlane.m_oVecWeapon = {{8, 2, 1}};
       });
     },
     [](HandlerTest& t) {
       return all(t.player.m_oMemberBag.GetMemberByID(HandlerTest::kPlane)->m_oVecWeapon.size());
     },
     "1 ", "NC_MEMBER_WEAPON_LEVELUP+ "},
    {"ABossOfTheLadderAsksForItsChests",
     [](HandlerTest& t) {
       t.rows(g_oTblSystem, "SystemID", {"49"});
       t.arrive<tagGMPKG_WAR_END_ACK>([](auto& r) { r.m_nPosition = 9; });
     },
     [](HandlerTest& t) { return all(t.requests.take().size()); }, "1 ", ""},
    {"OtherPositionsDoNot",
     [](HandlerTest& t) {
       t.rows(g_oTblSystem, "SystemID", {"49"});
       t.arrive<tagGMPKG_WAR_END_ACK>([](auto& r) { r.m_nPosition = 8; });
     },
     [](HandlerTest& t) { return all(t.requests.take().size()); }, "0 ", ""},
    {"ASweepForABossThatIsGoneEnds", refuse<tagGMPKG_DARK_SAODANG_ACK, 1901>,
     [](HandlerTest& t) { return all(t.requests.take() == std::vector<Word>{GMPKG_DARK_SAODANG_QUIT_REQ}); },
     "1 ", "RECEIVE_DARKHUNTING_SAODANG+ ", "gone"},
    {"AnUnknownStatusIsAdded",
     [](HandlerTest& t) {
       EndlessBattleData::GetInstence()->m_oBag.m_oVecStatus = {{1, 5}};
       t.arrive<tagGMPKG_ENDLESS_STATUS_NTF>([](auto& r) { r.m_oStatus = {2, 6}; });
       t.arrive<tagGMPKG_ENDLESS_STATUS_NTF>([](auto& r) { r.m_oStatus = {1, 7}; });
     },
     [](HandlerTest&) {
       const auto& list = EndlessBattleData::GetInstence()->m_oBag.m_oVecStatus;
       return all(list.size(), list[0].m_nCount, list[1].m_nCount);
     },
     "2 7 6 ", ""},
    {"WithoutAVipLevelBuildersAreBusy", refuse<tagGMPKG_BUILD_UPGRADE_ACK, 2504>, wealth, "1 1 5 ", "",
     "builders"},
};

struct Deviating : HandlerTest, testing::WithParamInterface<Case> {
  Deviating() {
    fill(g_oTblString,
         "ID\tReadme\tStringDesc\r\n-\r\n1000038\t-\terror %d\r\n4000218\t-\ttaken\r\n1000019\t-\tslowly\r\n"
         "1000107\t-\tasked\r\n4000146\t-\tgone\r\n1001025\t-\tbuilders");
    for (const char* name :
         {"NC_PLAYER_RENAME", "NC_COMBAT_POINT_NOTIFY", "PALEN_QUALITY_ERR", "PLANE_SPECIAL_QUALITYUP",
          "NC_GUAIZAI_AWAKEUP", "NC_GUAIZAI_AWAKE", "NC_QUICKBATTLE_NORMAL_SWEEP", "NC_TREASURE_SHILIANCHOU",
          "NC_GUAZAI_DAZAO", "NC_FRIEND_DATA_REFRESH", "NC_FRIEND_REQS", "NC_WELFARE_GIFT_DATA",
          "NC_RANK_DATA", "NC_DRIVER_INFO_UPDATE", "NC_MEMBER_WEAPON_LEVELUP", "RECEIVE_DARKHUNTING_SAODANG",
          "NC_BUILDING_UPDATE"})
      listen(name);
    MessageWnd::CenterMessage("");
  }
  ~Deviating() override {
    ChatData::DestroyInstance();
    FriendsData::DestroyInstance();
    PopData::DestroyInstance();
    EndlessBattleData::DestroyInstance();
    MountData::DestroyInstance();
    ClearCombatPointValue();
  }
};

TEST_P(Deviating, Handler) {
  GetParam().arrives(*this);
  EXPECT_EQ(GetParam().look(*this), GetParam().changed);
  EXPECT_EQ(heard, GetParam().posted);
  EXPECT_EQ(toast(), GetParam().toast);
}
INSTANTIATE_TEST_SUITE_P(Handlers, Deviating, testing::ValuesIn(kCases),
                         [](const auto& info) { return info.param.name; });
}  // namespace
