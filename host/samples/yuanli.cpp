// YuanLi, with the first units of its tree.
#include "net/packets/yuanli.h"

#include <algorithm>

#include "features/yuanli/skill_tree.h"
#include "features/yuanli/yuan_li_data.h"
#include "host/samples/grants.h"
#include "tables/item_tables.h"
#include "tables/leader_tables.h"

// Works on a copy of the record and adds up its power afresh, so the sum already stored there
// never reaches the answer.
static tagGMDT_YUANLI_BAG yuanLi() {
  tagGMDT_YUANLI_BAG bag = YuanLiData::GetRecord();
  bag.m_nYuanLi = 0;
  for (const auto& unit : g_oTblYuanLi.Rows())
    if (YuanLiData::getActiveState(unit.Part, unit.UnitId)) bag.m_nYuanLi += unit.YuanLi;
  return bag;
}

// The master's is that of the weakest part.
static Word levelWith(const CTblYuanLi::CItem& unit) {
  // Starts above the star levels it is compared with, so that the first part replaces it.
  int level = UINT8_MAX;
  for (Byte part = 1; part <= YuanLiData::kParts; ++part) {
    const int stars = GetYuanLiStarLevel(part);
    // Nothing here marks the unit active before answering, so its own part counts as having at
    // least the unit's star. With that part at 1, a new unit of star 2 and other parts at 3 and 2,
    // the result is 2 instead of 1.
    level = std::min(level, part == unit.Part ? std::max<int>(stars, unit.Star) : stars);
  }
  return Word(level);
}

void yuanLiSamples(SampleServer& server) {
  // Part 1 skips from unit 2 to 5. The 130 is only what the account holds, as yuanLi() recomputes
  // the sum for each bag answer.
  server.account.m_oLeader.m_oYuanLiBag = {
      .m_nLevel = 1, .m_nYuanLi = 130, .m_oVecParts = {{1, {1, 2, 5}}, {2, {1, 2}}, {3, {1}}, {4, {1}}}};
  for (const Word stone : {530, 531, 532, 533, 534}) server.Give(stone, 30);
  server.On([](const tagGMPKG_YUANLI_BAG_REQ&, tagGMPKG_YUANLI_BAG_ACK& answer) {
    answer.m_oYuanLiBag = yuanLi();
  });
  server.Charge([](const tagGMPKG_YUANLI_ACTIVE_REQ& request) {
    return ItemsIn(YuanLiUnitOf(request.m_nPart, request.m_nUnit), &CTblYuanLi::CItem::ActiveItems);
  });
  server.On([](const tagGMPKG_YUANLI_ACTIVE_REQ& request, tagGMPKG_YUANLI_ACTIVE_ACK& answer) {
    const auto* const unit = YuanLiUnitOf(request.m_nPart, request.m_nUnit);
    // An unknown unit has to be refused before levelWith() takes it by reference.
    if (!unit) return Refuse(answer);
    answer.m_oOk = {request.m_nPart, request.m_nUnit, levelWith(*unit)};
  });
  server.On(
      [](const tagGMPKG_YUANLI_MASTER_EFFECT_SHOW_REQ& request,
         tagGMPKG_YUANLI_MASTER_EFFECT_SHOW_ACK& answer) { answer.m_nEffectFlag = request.m_nEffectFlag; });
  server.Charge([](const tagGMPKG_YUANLI_ITEM_DECOMPOSE_REQ& request) {
    return SampleItems{{request.m_nItem, request.m_nCount}};
  });
  server.On(
      [](const tagGMPKG_YUANLI_ITEM_DECOMPOSE_REQ& request, tagGMPKG_YUANLI_ITEM_DECOMPOSE_ACK& answer) {
        const auto* const item = g_oTblItem.Get(request.m_nItem);
        // An item without a table row gains 0. With a Result of 5 and a count of 3 the answer says
        // 15, and Gain() below uses that same number.
        answer.m_nGainCount = Int(item ? item->Result : 0) * request.m_nCount;
        Gain({{kYuanLiScore, answer.m_nGainCount}});
      });
}
