#pragma once
#include "net/records/account.h"
#include "net/records/build.h"
#include "net/records/flying_chess.h"
#include "net/records/guild.h"
#include "net/records/honor.h"
#include "net/records/item.h"
#include "net/records/leader.h"
#include "net/records/line_up.h"
#include "net/records/mystery.h"
#include "net/records/plane.h"
#include "net/records/properties.h"
#include "net/records/social.h"
#include "net/wire/fields.h"

// The player's server-arena state.
struct tagGMDT_ARENA_BAG {
  Int m_nPoint{};
  Word m_nUsed{}, m_nFreeLeft{}, m_nLiked{};
  Dword m_nFought{}, m_nWon{};
  WIRE(c(r.m_nPoint, r.m_nUsed, r.m_nFreeLeft, r.m_nLiked, r.m_nFought, r.m_nWon))
};

// Further account values.
struct tagGMDT_EXT_BAG {
  Dword m_nBestArenaRank{};  // 0 for none
  Int m_nBestNuclearScore{};
  Word m_nBestFloor{};
  Byte m_nGiftState{};
  Dword m_nFirstTime{};  // the account first opened the game
  Vec<Byte, 50> m_oVecDianZanFlags;
  WIRE(c(r.m_nBestArenaRank, r.m_nBestNuclearScore, r.m_nBestFloor, r.m_nGiftState, r.m_nFirstTime,
         r.m_oVecDianZanFlags))
};

// The new-player task in progress.
struct tagGMDT_NEW_TASK_BAG {
  Word m_nTask{};
  Int m_nProgress{};
  WIRE(c(r.m_nTask, r.m_nProgress))
};

// The player's mine state.
struct tagGMDT_MINE_BAG {
  Int m_nPoint{}, m_nHonor{}, m_nEnergy{};
  Byte m_nMined{}, m_nPlundered{};
  Word m_nValue1{};
  Byte m_nMine{};
  Word m_nUpgraded{};
  Int m_nExp{};
  WIRE(c(r.m_nPoint, r.m_nHonor, r.m_nEnergy, r.m_nMined, r.m_nPlundered, r.m_nValue1, r.m_nMine,
         r.m_nUpgraded, r.m_nExp))
};

// The player's cross-server arena counters.
struct tagGMDT_CROSS_ARENA_BAG {
  Int m_nPoint{};
  Word m_nUsed{}, m_nBought{}, m_nLiked{};
  Dword m_nBestRank{};
  WIRE(c(r.m_nPoint, r.m_nUsed, r.m_nBought, r.m_nLiked, r.m_nBestRank))
};

// The whole account.
struct tagGMDT_PLAYER {
  DInt64 m_nRole{};
  Str<32> m_strRoleName;
  Word m_nHead{};
  Byte m_nValue1{}, m_nVipLevel{};
  Dword m_nVipExp{};
  Word m_nLevel{};
  Dword m_nExp{};
  Int m_nDiamond{}, m_nRechargeDiamond{}, m_nGold{};
  Byte m_nBattleMode{};  // of a battle the server still holds open, 0 for none
  Dword m_nCreateTime{};
  Byte m_nEndlessRank{}, m_nValue2{};
  Int m_nCombat{};
  Str<12> m_strPhone;
  tagGMDT_PROP_BAG m_oPropBag;
  tagGMDT_STAT_FLAGS m_oStatFlags;
  tagGMDT_SPBAG m_oStaminaBag;
  tagGMDT_LEADER m_oLeader;
  tagGMDT_MEMBER_BAG m_oPlaneBag;
  tagGMDT_GUAZAI_BAG m_oMountBag;
  tagGMDT_CHUZHAN_BAG m_oLineUpBag;
  tagGMDT_ITEM_BAG m_oItemBag;
  tagGMDT_CHAT m_oChat;
  tagGMDT_GUILD_BAG m_oGuildBag;
  tagGMDT_ARENA_BAG m_oArenaBag;
  tagGMDT_EXT_BAG m_oExtBag;
  tagGMDT_MYSTERY_BAG m_oMysteryBag;
  tagGMDT_DRESS_BAG m_oDressBag;
  tagGMDT_HONOR_BAG m_oHonorBag;
  tagGMDT_BUILD_BAG m_oBuildBag;
  tagGMDT_NEW_TASK_BAG m_oNewTaskBag;
  tagGMDT_FLYING_CHESS_BAG m_oFlyingChessBag;
  tagGMDT_MYSTERY_WAR_BAG m_oMysteryWarBag;
  tagGMDT_MINE_BAG m_oMineBag;
  tagGMDT_TITLE_BAG m_oTitleBag;
  tagGMDT_CROSS_ARENA_BAG m_oCrossArenaBag;
  tagGMDT_MEMBER_SKIN_BAG m_oPlaneSkinBag;
  Byte m_nHonorExchangeFlag{};
  WIRE(c(r.m_nRole, r.m_strRoleName, r.m_nHead, r.m_nValue1, r.m_nVipLevel, r.m_nVipExp, r.m_nLevel, r.m_nExp,
         r.m_nDiamond, r.m_nRechargeDiamond, r.m_nGold, r.m_nBattleMode, r.m_nCreateTime, r.m_nEndlessRank,
         r.m_nValue2, r.m_nCombat, r.m_strPhone, r.m_oPropBag, r.m_oStatFlags, r.m_oStaminaBag, r.m_oLeader,
         r.m_oPlaneBag, r.m_oMountBag, r.m_oLineUpBag, r.m_oItemBag, r.m_oChat, r.m_oGuildBag, r.m_oArenaBag,
         r.m_oExtBag, r.m_oMysteryBag, r.m_oDressBag, r.m_oHonorBag, r.m_oBuildBag, r.m_oNewTaskBag,
         r.m_oFlyingChessBag, r.m_oMysteryWarBag, r.m_oMineBag, r.m_oTitleBag, r.m_oCrossArenaBag,
         r.m_oPlaneSkinBag, r.m_nHonorExchangeFlag))
};
