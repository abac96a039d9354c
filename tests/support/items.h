#pragma once
#include "support/game.h"
#include "tables/item_tables.h"

// A game with a few items, and the sample layouts of the common widgets.
struct ItemTest : GameTest {
  static constexpr uint16_t kScrews = 1001, kPieces = 1002;

  ItemTest() {
    engine::files().addSearchPath(SOURCE_DIR "/samples/layout/");
    engine::purgeLayouts();
    fill(g_oTblItem,
         std::string(
             "ItemID\tName\tType\tQuality\tColor\tIcon\tBound\tEquipType\tLevel\tLevelReq\tOverlap\t"
             "OwnLimit\tLifeType\tLife\tResult\tUseEffect\tAudio\tSellType\tSellPrice\tUnitPrice\tOutput\t"
             "ItemOutput\tItemDesc\r\n-") +
             row("2\tGold\t1\t100\t2\t1") + row("1001\tScrews\t1\t250\t3\t7") +
             row("1002\tPieces\t30\t0\t1\t9"));
    fill(g_oTblItemType,
         "TypeID\tTypeName\tBtnName\tIsAttr\tIsFightScore\tTipsTypeName\tBagTypeName\tIconTypeName\r\n-"
         "\r\n1\tThing\t\t0\t0\t\t\tCommon_Icon_Shape_Item"
         "\r\n30\tPiece\t\t0\t0\t\t\tCommon_Icon_Shape_Material");
  }
  static void own(uint16_t item, uint16_t count) {
    tagGMDT_ITEM record;
    record.m_nItem = item;
    record.m_nCount = count;
    CGMPlayer::GetInstance()->m_oVecItems.push_back(record);
  }

 private:
  static std::string row(const std::string& start) { return "\r\n" + start + std::string(17, '\t'); }
};
