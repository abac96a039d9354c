#include "features/nebula/nebula_mine_data.h"

#include <algorithm>

#include "engine/log.h"
#include "features/common/shortcuts.h"
#include "net/packets/nebula.h"
#include "tables/rival_tables.h"
#include "tables/shop_tables.h"
#include "ui/item_count.h"
#include "ui/item_got_view.h"

std::span<const tagSTblItemCount> NebulaMineData::GetResources() {
  const auto* const row = g_oTblNebulaMine.Get(1);
  if (!row) return {};
  return std::span(row->ItemsReq).first(std::min(row->ItemsReq.size(), kResources));
}

bool NebulaMineData::HasResources() {
  return g_oTblNebulaMine.Get(1) && std::ranges::all_of(GetResources(), [](const auto& need) {
           return GetItemCountById(need.ItemID) >= need.Count;
         });
}

int NebulaMineData::GetEnergyLimit() {
  const auto* const row = g_oTblSpVip.Get(player().m_nVipLevel);
  return row ? row->NebulaEnergyLimit : 0;
}

// A robot has one of seven faces, by the digits of its combat point.
Word NebulaMineData::GetPortrait(const Target& target) {
  if (target.m_nRobotFlag != 1) return target.m_nHead;
  int digits = 0;
  for (Int rest = target.m_nCombat; rest > 0; rest /= 10) digits += rest % 10;
  return Word(40000 + 10 * (digits % 7));
}

// The handlers of these answers take items and money, and tell no refusal.
template <class Ack, class Request, class Apply>
void NebulaMineData::AskFor(const Request& request, Apply apply, Done done) {
  Ask(this, request, [apply, done](const Ack& answer) {
    if (!Accepted(answer)) return;
    apply(answer.m_oOk);
    if (done) done();
  });
}

void NebulaMineData::UpdateBagFromSvr(Done done) {
  const auto take = [this, done](const tagGMPKG_NEBULA_BAG_ACK& answer) {
    m_oBag = answer.m_oNebulaBag;
    Post("NC_NEBULA_ENERGY_NTF");
    if (done) done();
  };
  Ask(this, tagGMPKG_NEBULA_BAG_REQ{}, take);
}

static void gain(const auto& ok) { ItemGotView::ShowWithItems(ok.m_oVecGetItems); }

void NebulaMineData::ActiveDiamond(Done done, Byte times) {
  AskFor<tagGMPKG_NEBULA_MINE_ACK>(tagGMPKG_NEBULA_MINE_REQ{times}, gain<tagGMDT_NEBULA_MINE_OK>, done);
}

void NebulaMineData::ExploitTreasureBox(int chest, Done done) {
  AskFor<tagGMPKG_NEBULA_OPENCHEST_ACK>(tagGMPKG_NEBULA_OPENCHEST_REQ{Byte(chest)},
                                        gain<tagGMDT_NEBULA_OPENCHEST_OK>, done);
}

// --- Robbing ---

void NebulaMineData::RequestUserToRob(Byte kind, Done done) {
  m_nLastKind = kind;
  const auto take = [this, kind](const auto& ok) { m_mapRobList[kind] = ok.m_oRobList.m_oVecRobList; };
  AskFor<tagGMPKG_NEBULA_ROB_LIST_ACK>(tagGMPKG_NEBULA_ROB_LIST_REQ{kind}, take, done);
}

void NebulaMineData::RefreshRobList(Byte kind, Done done) {
  const auto take = [this](const tagGMDT_NEBULA_ROB_LIST_REFRESH_OK& ok) { TakeList(ok.m_oRobList); };
  AskFor<tagGMPKG_NEBULA_ROB_LIST_REFRESH_ACK>(tagGMPKG_NEBULA_ROB_LIST_REFRESH_REQ{kind}, take, done);
}

void NebulaMineData::RequestRob(Byte kind, Byte times, const Target& target, Done done) {
  const std::vector<Target>& list = GetRobList(kind);
  const auto index = std::ranges::find(list, target.m_strRoleName, &Target::m_strRoleName) - list.begin();
  const auto take = [this, direct = target.m_nGrade == kEasyGrade](const auto& ok) {
    TakeRobbery(ok, direct);
  };
  AskFor<tagGMPKG_NEBULA_ROB_ACK>(tagGMPKG_NEBULA_ROB_REQ{kind, Byte(index), times}, take, done);
}

void NebulaMineData::TakeRobbery(const tagGMDT_NEBULA_ROB_OK& ok, bool direct) {
  constexpr Byte kRobbed = 1;
  m_bRobAnswered |= !direct;
  m_oBag.m_nEnergy = ok.m_nEnergy;
  if (ok.m_nOutcome == kRobbed) {
    m_oReward = {ok.m_nItem, ok.m_nCount};
    engine::log("[nebula] reward item-id = %d", ok.m_nItem);
    TakeList(ok.m_oRobList);
  } else if (!direct) {
    Toast(2002454);
  }
}
