#pragma once
#include "net/records/item.h"
#include "net/records/line_up.h"
#include "net/records/properties.h"
#include "net/wire/fields.h"

// One check point of a chapter.
struct tagGMDT_CAMPAIGN {
  Byte m_nStarAndBought{};
  Byte m_nUsed{};
  WIRE(c(r.m_nStarAndBought, r.m_nUsed))
  int GetStar() const { return m_nStarAndBought & 7; }
  int GetBought() const { return m_nStarAndBought >> 3 & 15; }
};

// One chapter of the campaign.
struct tagGMDT_CHAPTER {
  Byte m_nChapter{};
  Vec<Byte, 1000> m_oVecRewardDraw;
  Vec<tagGMDT_CAMPAIGN, 100> m_oVecCampaign;
  WIRE(c(r.m_nChapter, r.m_oVecRewardDraw, r.m_oVecCampaign))
};

// The chapters of one chapter type.
struct tagGMDT_SUB_CAMP_BAG {
  Vec<tagGMDT_CHAPTER, 100> m_oVecChapter;
  WIRE(c(r.m_oVecChapter))
};

// The start of a campaign stage.
struct tagGMDT_CAMP_BEGIN_OK {
  Dword m_nSeed{};
  tagGMDT_CHUZHAN_CONF m_oLineUp;
  tagGMDT_PROP_BAG m_oPropBag;
  WIRE(c(r.m_nSeed, r.m_oLineUp, r.m_oPropBag))
};

// The victory report of a campaign battle.
struct tagGMDT_CAMP_WIN_REQ {
  Word m_nRate{};  // ten-thousandths of the coins picked up
  Byte m_nUnused{};
  WIRE(c(r.m_nRate, r.m_nUnused))
};

// A paid revive during a campaign battle.
struct tagGMDT_CAMP_REVIVE_OK {
  Byte m_nValue1{};
  Int m_nDiamond{};
  WIRE(c(r.m_nValue1, r.m_nDiamond))
};

// Experience of one plane of the line-up.
struct tagGMDT_MEMBER_EXP_REWARD {
  Word m_nPlane{};
  Int m_nGainExp{};
  Word m_nLevel{};
  Int m_nExp{};
  WIRE(c(r.m_nPlane, r.m_nGainExp, r.m_nLevel, r.m_nExp))
};

// The first-clear bonus of a stage.
struct tagGMDT_CAMP_FIRST_REWARD {
  Int m_nGainExp{}, m_nValue1{}, m_nValue2{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecRewardItem;
  WIRE(c(r.m_nGainExp, r.m_nValue1, r.m_nValue2, r.m_oVecRewardItem))
};

// The rewards of a won campaign battle.
struct tagGMDT_CAMP_RESULT_WIN {
  Byte m_nStar{};
  Int m_nValue1{}, m_nGainExp{}, m_nGainGold{}, m_nGainDiamond{};
  Byte m_nUsed{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecRewardItem;
  Byte m_nFirstFlag{};
  tagGMDT_CAMP_FIRST_REWARD m_oFirstReward;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecDrawItem;
  Vec<tagGMDT_MEMBER_EXP_REWARD, 30> m_oVecMemberExp;
  WIRE(c(r.m_nStar, r.m_nValue1, r.m_nGainExp, r.m_nGainGold, r.m_nGainDiamond, r.m_nUsed, r.m_oVecRewardItem,
         r.m_nFirstFlag) &&
       (r.m_nFirstFlag != 1 || c(r.m_oFirstReward)) && c(r.m_oVecDrawItem, r.m_oVecMemberExp))
};

// The answer to a campaign result.
struct tagGMDT_CAMP_RESULT_OK {
  Byte m_nOutcome{}, m_nChapterKind{}, m_nChapter{};
  Word m_nStage{};
  tagGMDT_CAMP_RESULT_WIN m_oWin;
  WIRE(c(r.m_nOutcome, r.m_nChapterKind, r.m_nChapter, r.m_nStage) && (r.m_nOutcome != 1 || c(r.m_oWin)))
};

// One card of the after-battle card draw.
struct tagGMDT_CAMP_DRAWREWARD_OK {
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  Byte m_nDrawn{};
  Int m_nGold{}, m_nDiamond{};
  WIRE(c(r.m_oVecItem, r.m_nDrawn, r.m_nGold, r.m_nDiamond))
};

// Extra plays of a stage bought.
struct tagGMDT_CAMP_BUYCOUNT_OK {
  Byte m_nChapterKind{}, m_nChapter{};
  Word m_nStage{};
  tagGMDT_CAMPAIGN m_oCampaign;
  Int m_nDiamond{};
  WIRE(c(r.m_nChapterKind, r.m_nChapter, r.m_nStage, r.m_oCampaign, r.m_nDiamond))
};

// A chapter chest opened.
struct tagGMDT_CAMP_CHAPTER_REWARD_OK {
  Byte m_nChapterKind{}, m_nChapter{};
  Word m_nChest{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nChapterKind, r.m_nChapter, r.m_nChest, r.m_oVecItem))
};

// The result of sweeping a stage.
struct tagGMDT_CAMP_SAODANG_OK {
  Byte m_nChapterKind{}, m_nChapter{};
  Word m_nStage{};
  Int m_nGainExp{}, m_nGainGold{}, m_nValue1{}, m_nGold{}, m_nDiamond{};
  Word m_nStamina{}, m_nValue2{};
  Byte m_nUsed{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecRewardItem, m_oVecDrawItem;
  Vec<tagGMDT_MEMBER_EXP_REWARD, 30> m_oVecMemberExp;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nChapterKind, r.m_nChapter, r.m_nStage, r.m_nGainExp, r.m_nGainGold, r.m_nValue1, r.m_nGold,
         r.m_nDiamond, r.m_nStamina, r.m_nValue2, r.m_nUsed, r.m_oVecRewardItem, r.m_oVecDrawItem,
         r.m_oVecMemberExp, r.m_oItemChange))
};

// The card draw after a sweep.
struct tagGMDT_CAMP_SAODANG_DRAW_OK {
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  Byte m_nDrawn{};
  Int m_nValue1{}, m_nValue2{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_oVecItem, r.m_nDrawn, r.m_nValue1, r.m_nValue2, r.m_oItemChange))
};
