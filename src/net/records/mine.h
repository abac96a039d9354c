#pragma once
#include "net/records/item.h"
#include "net/wire/fields.h"

// The player's current mining.
struct tagGMDT_MINE {
  Byte m_nMine{};
  Dword m_nEndTime{};  // 0 when none runs
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecReward, m_oVecLuckReward;
  Byte m_nLuckLostFlag{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecPlunderReward;
  WIRE(c(r.m_nMine, r.m_nEndTime, r.m_oVecReward, r.m_oVecLuckReward, r.m_nLuckLostFlag,
         r.m_oVecPlunderReward))
};

// A player card of the mine feature.
struct tagGMDT_MINE_MEMBER {
  Dword m_nServer{};
  DInt64 m_nRole{};
  Str<32> m_strRoleName;
  Int m_nCombat{};
  Word m_nHead{}, m_nTitle{};
  DInt64 m_nValue1{};
  Str<32> m_strGuildName;
  Byte m_nRobotFlag{};
  Word m_nLevel{}, m_nPlane{};
  Vec<Word, 4> m_oVecGuaZaiItemID;
  Word m_nSkin{};
  WIRE(c(r.m_nServer, r.m_nRole, r.m_strRoleName, r.m_nCombat, r.m_nHead, r.m_nTitle, r.m_nValue1,
         r.m_strGuildName, r.m_nRobotFlag, r.m_nLevel, r.m_nPlane, r.m_oVecGuaZaiItemID, r.m_nSkin))
};

// A guild member's request for help against a plunderer.
struct tagGMDT_MINE_HELP_MEMBER {
  Dword m_nTime{};
  DInt64 m_nRole{};
  Str<32> m_strRoleName;
  tagGMDT_MINE_MEMBER m_oPlunderer;
  Byte m_nMine{};
  Dword m_nKey{};  // sent back with the time to retake
  WIRE(c(r.m_nTime, r.m_nRole, r.m_strRoleName, r.m_oPlunderer, r.m_nMine, r.m_nKey))
};

// A mine that can be plundered.
struct tagGMDT_MINE_LIST_MEMBER {
  tagGMDT_MINE_MEMBER m_oOwner;
  Byte m_nMine{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecReward, m_oVecLuckReward;
  WIRE(c(r.m_oOwner, r.m_nMine, r.m_oVecReward, r.m_oVecLuckReward))
};

// One plunder of the player's own mine.
struct tagGMDT_MINE_RECORD {
  Dword m_nTime{};
  tagGMDT_MINE_MEMBER m_oPlunderer;
  Byte m_nMine{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecPlunderItems, m_oVecLuckReward;
  Byte m_nState{};  // 1 open, 2 retaken, 3 repelled
  Byte m_nValue1{};
  WIRE(c(r.m_nTime, r.m_oPlunderer, r.m_nMine, r.m_oVecPlunderItems, r.m_oVecLuckReward, r.m_nState,
         r.m_nValue1))
};

// One retake.
struct tagGMDT_MINE_RETAKE {
  Dword m_nTime{};
  DInt64 m_nRole{};
  Str<32> m_strRoleName;
  Byte m_nMine{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecRetakeItems, m_oVecLuckReward;
  Byte m_nClaimedFlag{};
  WIRE(c(r.m_nTime, r.m_nRole, r.m_strRoleName, r.m_nMine, r.m_oVecRetakeItems, r.m_oVecLuckReward,
         r.m_nClaimedFlag))
};
