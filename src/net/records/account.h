#pragma once
#include "net/wire/fields.h"

// The status flags by their number; not 0 is set, mostly a red point.
struct tagGMDT_STAT_FLAGS {
  enum : Byte {
    kTreasure = 3,
    kSignIn = 4,
    kDaily = 5,
    kAchieve = 6,
    kAchieve2 = 7,
    kAchieve4 = 8,
    kAchieve5 = 9,
    kAchieve6 = 10,
    kAchieve7 = 11,
    kEndless = 12,
    kSevenDays = 13,
    kWelfareGift = 14,
    kFirstRecharge = 15,
    kDailyTask6 = 16,
    kDailyTask27 = 17,
    kBossTower = 18,
    kNuclear = 19,
    kFund = 22,
    kGuildReward = 25,
    kGuild = 26,
    kPatrol = 27,
    kExplore = 28,
    kMainTask = 30,
    kVipBonus = 32,
    kFeedback = 33,
    kBuildTask = 34,
    kMillion = 35,
    kActivity = 36,
    kPrizeWheel = 37,
    kTitle = 38,
    kRepo = 39,
    kTimeTreasure = 40,
    kForever = 41,
    kNewWelfare = 42,
    kYuanLiTower = 43,
    kBattlePass = 44,
    kCrossArena = 45,
    kSkinLottery = 46,
    kActivity6 = 47,
    kActivity4 = 48,
    kActivity7And8 = 49,
    kActivity9And10 = 50,
    kActivity18 = 51
  };
  Byte m_nFlag[52]{};
  WIRE(c(r.m_nFlag))
};

// Guest login data.
struct tagGMDT_BIG_LOGIN_GUEST {
  Str<101> m_strGuestAccount;
  Str<256> m_strBoundleID, m_strAdID, m_strZEMAServerID;
  WIRE(c(r.m_strGuestAccount, r.m_strBoundleID, r.m_strAdID, r.m_strZEMAServerID))
};

// Platform SDK login data.
struct tagGMDT_BIG_LOGIN_ZEMASDK {
  Str<1024> m_strTrelTicket;
  Str<256> m_strBoundleID, m_strAdID, m_strZEMAServerID;
  WIRE(c(r.m_strTrelTicket, r.m_strBoundleID, r.m_strAdID, r.m_strZEMAServerID))
};

// Result of binding a guest account to a platform account.
struct tagGMDT_BIND_ACCOUNT_OK {
  Str<128> m_strToken;
  Dword m_nTime{};
  WIRE(c(r.m_strToken, r.m_nTime))
};

// A created role.
struct tagGMDT_CREATE_ROLE_OK {
  Str<32> m_strRoleName;
  WIRE(c(r.m_strRoleName))
};

// The player's stamina.
struct tagGMDT_SPBAG {
  Word m_nStamina{};
  Word m_nMissedStamina{};  // can still be bought back
  Dword m_nRecoverTime{};   // of the last point
  Byte m_nBought{};
  WIRE(c(r.m_nStamina, r.m_nMissedStamina, r.m_nRecoverTime, r.m_nBought))
};

// One server notice.
struct tagGMDT_NOTICE {
  Dword m_nNotice{};
  Byte m_nKind{};
  Dword m_nOrder{}, m_nValue1{}, m_nValue2{};
  Str<100> m_strTitle;
  Str<4000> m_strBody;
  WIRE(c(r.m_nNotice, r.m_nKind, r.m_nOrder, r.m_nValue1, r.m_nValue2, r.m_strTitle, r.m_strBody))
};

// One parameter of a debug command.
struct tagGMDT_GMCMD_PARAM {
  Str<32> m_strParam;
  WIRE(c(r.m_strParam))
};

// What a level-up brought.
struct tagGMDT_LEVELUP {
  Word m_nOldLevel{}, m_nNewLevel{}, m_nGainStamina{}, m_nStamina{};
  Int m_nGainDiamond{}, m_nDiamond{}, m_nGainGold{}, m_nGold{};
  WIRE(c(r.m_nOldLevel, r.m_nNewLevel, r.m_nGainStamina, r.m_nStamina, r.m_nGainDiamond, r.m_nDiamond,
         r.m_nGainGold, r.m_nGold))
};
