#pragma once
#include "net/records/item.h"
#include "net/records/leader.h"
#include "net/records/line_up.h"
#include "net/records/mystery.h"
#include "net/records/plane.h"
#include "net/wire/fields.h"

// The short record of another player.
struct tagGMDT_PLAYER_LESSINFO {
  DInt64 m_nRole{};
  Str<32> m_strRoleName;
  Word m_nHead{};
  Byte m_nVipLevel{};
  Word m_nLevel{};
  Int m_nCombat{};
  Str<32> m_strGuildName;
  Byte m_nOnlineFlag{};
  Dword m_nValue1{};
  WIRE(c(r.m_nRole, r.m_strRoleName, r.m_nHead, r.m_nVipLevel, r.m_nLevel, r.m_nCombat, r.m_strGuildName,
         r.m_nOnlineFlag, r.m_nValue1))
};

// Another player's shown plane.
struct tagGMDT_PLAYER_VIEW_DATA {
  Str<32> m_strRoleName;
  Word m_nValue1{};
  tagGMDT_GUAZAI_BAG m_oMountBag;
  tagGMDT_MEMBER m_oPlane;
  tagGMDT_LEADEREQUIP_BAG m_oLeaderEquipBag;
  WIRE(c(r.m_strRoleName, r.m_nValue1, r.m_oMountBag, r.m_oPlane, r.m_oLeaderEquipBag))
};

// Another player's card.
struct tagGMDT_PLAYER_INFO_DATA {
  DInt64 m_nRole{};
  Str<32> m_strRoleName;
  Word m_nHead{};
  Byte m_nValue1{};
  tagGMDT_CHUZHAN_BAG m_oLineUpBag;
  Int m_nCombat{};
  Word m_nLevel{};
  Str<32> m_strGuildName;
  Byte m_nEndlessRank{};
  Int m_nWeekScore{}, m_nProsperity{};
  tagGMDT_MEMBER_BAG m_oPlaneBag;
  tagGMDT_LEADEREQUIP_BAG m_oLeaderEquipBag;
  tagGMDT_ROLEEQUIP_BAG m_oRoleEquipBag;
  tagGMDT_GUAZAI_BAG m_oMountBag;
  tagGMDT_COMMANDER_BAG m_oCommanderBag;
  tagGMDT_MYSTERY_BAG m_oMysteryBag;
  Byte m_nHonorRank{};
  Word m_nTitle{}, m_nYuanLiLevel{};
  Byte m_nYuanLiFlag{};
  WIRE(c(r.m_nRole, r.m_strRoleName, r.m_nHead, r.m_nValue1, r.m_oLineUpBag, r.m_nCombat, r.m_nLevel,
         r.m_strGuildName, r.m_nEndlessRank, r.m_nWeekScore, r.m_nProsperity, r.m_oPlaneBag,
         r.m_oLeaderEquipBag, r.m_oRoleEquipBag, r.m_oMountBag, r.m_oCommanderBag, r.m_oMysteryBag,
         r.m_nHonorRank, r.m_nTitle, r.m_nYuanLiLevel, r.m_nYuanLiFlag))
};
