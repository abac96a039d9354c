#pragma once
#include "net/records/item.h"
#include "net/records/line_up.h"
#include "net/records/properties.h"
#include "net/wire/fields.h"

// One camp of a floor.
struct tagGMDT_BOSSTOWER_CAMP {
  Byte m_nState{};  // 0 while unexplored
  Word m_nStage{};  // 0 for a camp without a battle
  Word m_nValue1{};
  WIRE(c(r.m_nState, r.m_nStage, r.m_nValue1))
};

// The player's tower state.
struct tagGMDT_BOSSTOWER_BAG {
  Word m_nBestFloor{};
  Byte m_nValue1{};
  Word m_nFloor{}, m_nValue2{};
  Byte m_nReset{};
  Byte m_nPosition{};  // of the camp, from 1; 6 when the floor is finished
  Byte m_nBuff{}, m_nRefreshed{};
  Int m_nBought{};  // chests
  Vec<tagGMDT_BOSSTOWER_CAMP, 5> m_oVecCamps;
  WIRE(c(r.m_nBestFloor, r.m_nValue1, r.m_nFloor, r.m_nValue2, r.m_nReset, r.m_nPosition, r.m_nBuff,
         r.m_nRefreshed, r.m_nBought, r.m_oVecCamps))
};

// One step of exploring a floor.
struct tagGMDT_BOSSTOWER_EXPLORE_OK {
  Byte m_nPosition{}, m_nState{}, m_nRefreshed{}, m_nBuff{};
  WIRE(c(r.m_nPosition, r.m_nState, r.m_nRefreshed, r.m_nBuff))
};

// The buff rerolled.
struct tagGMDT_BOSSTOWER_REFRESH_BUFF_OK {
  Byte m_nBuff{}, m_nRefreshed{};
  Int m_nDiamond{};
  WIRE(c(r.m_nBuff, r.m_nRefreshed, r.m_nDiamond))
};

// A tower battle starts.
struct tagGMDT_BOSSTOWER_START_BATTLE_OK {
  Byte m_nValue1{};
  Dword m_nSeed{};
  tagGMDT_CHUZHAN_CONF m_oLineUp;
  tagGMDT_PROP_BAG m_oPropBag;
  WIRE(c(r.m_nValue1, r.m_nSeed, r.m_oLineUp, r.m_oPropBag))
};

// The result of a won tower battle.
struct tagGMDT_BOSSTOWER_ENDBATTLE_OK {
  Byte m_nPosition{}, m_nBuff{}, m_nRefreshed{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecRewardItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nPosition, r.m_nBuff, r.m_nRefreshed, r.m_oVecRewardItem, r.m_oItemChange))
};

// The sweep rewards of one camp.
struct tagGMDT_BOSSTOWER_SAODANG_CAMP {
  Byte m_nCamp{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecRewardItem;
  WIRE(c(r.m_nCamp, r.m_oVecRewardItem))
};

// The sweep of the camps still ahead on a floor.
struct tagGMDT_BOSSTOWER_SAODANG_OK {
  Byte m_nPosition{}, m_nBuff{}, m_nRefreshed{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_BOSSTOWER_SAODANG_CAMP, 5> m_oVecCamps;
  WIRE(c(r.m_nPosition, r.m_nBuff, r.m_nRefreshed, r.m_oItemChange, r.m_oVecCamps))
};

// The reward taken at an explored camp without a battle.
struct tagGMDT_BOSSTOWER_GETREWARD_OK : tagGMDT_BOSSTOWER_ENDBATTLE_OK {};

// The move to the next floor.
struct tagGMDT_BOSSTOWER_NEXTFLOOR_OK {
  Word m_nFloor{};
  Byte m_nPosition{}, m_nBuff{}, m_nRefreshed{};
  Vec<tagGMDT_BOSSTOWER_CAMP, 5> m_oVecCamps;
  WIRE(c(r.m_nFloor, r.m_nPosition, r.m_nBuff, r.m_nRefreshed, r.m_oVecCamps))
};

// The tower reset.
struct tagGMDT_BOSSTOWER_RESET_OK {
  Byte m_nReset{};
  Int m_nDiamond{};
  tagGMDT_BOSSTOWER_BAG m_oBag;
  WIRE(c(r.m_nReset, r.m_nDiamond, r.m_oBag))
};

struct tagGMDT_BOSSTOWER_UNLOCK_OK {
  Word m_nValue1{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nValue1, r.m_oItemChange))
};

struct tagGMDT_YUANLITOWER_CAMP : tagGMDT_BOSSTOWER_CAMP {};

struct tagGMDT_YUANLITOWER_BAG : tagGMDT_BOSSTOWER_BAG {};

struct tagGMDT_YUANLITOWER_EXPLORE_OK : tagGMDT_BOSSTOWER_EXPLORE_OK {};

struct tagGMDT_YUANLITOWER_REFRESH_BUFF_OK : tagGMDT_BOSSTOWER_REFRESH_BUFF_OK {};

struct tagGMDT_YUANLITOWER_START_BATTLE_OK : tagGMDT_BOSSTOWER_START_BATTLE_OK {};

struct tagGMDT_YUANLITOWER_ENDBATTLE_OK : tagGMDT_BOSSTOWER_ENDBATTLE_OK {};

struct tagGMDT_YUANLITOWER_SAODANG_CAMP : tagGMDT_BOSSTOWER_SAODANG_CAMP {};

struct tagGMDT_YUANLITOWER_SAODANG_OK : tagGMDT_BOSSTOWER_SAODANG_OK {};

struct tagGMDT_YUANLITOWER_GETREWARD_OK : tagGMDT_BOSSTOWER_ENDBATTLE_OK {};

struct tagGMDT_YUANLITOWER_NEXTFLOOR_OK : tagGMDT_BOSSTOWER_NEXTFLOOR_OK {};

struct tagGMDT_YUANLITOWER_RESET_OK : tagGMDT_BOSSTOWER_RESET_OK {};

struct tagGMDT_YUANLITOWER_UNLOCK_OK : tagGMDT_BOSSTOWER_UNLOCK_OK {};
