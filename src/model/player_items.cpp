// What the account holds: items, equipment answers, mails, stores and recharge records.
#include <algorithm>
#include <functional>

#include "base/screen.h"
#include "features/leader_equip/equip_data.h"
#include "model/lists.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/packets/item.h"
#include "net/packets/leader.h"
#include "tables/leader_tables.h"

using tables::firstOf;

// --- The bag: one entry for each slot in use, in the order in which they came ---

void CGMPlayer::UpdateItemBagByGMDT_ITEM_CHANGE(const tagGMDT_ITEM_CHANGE& change) {
  for (const tagGMDT_ITEM& item : change.m_oVecItems) {
    if (item.m_nCount) {
      PutRecord(m_oVecItems, &tagGMDT_ITEM::m_nSlot, item);
    } else {
      DropRecord(m_oVecItems, &tagGMDT_ITEM::m_nSlot, item.m_nSlot);
    }
  }
  screen::port().showItems();
}

void CGMPlayer::UpdateItem(const tagGMDT_ITEM& item) {
  if (tagGMDT_ITEM* held = GetItemBySlot(item.m_nSlot)) *held = item;
}

tagGMDT_ITEM* CGMPlayer::GetItemBySlot(Word slot) {
  return firstOf(m_oVecItems, &tagGMDT_ITEM::m_nSlot, slot);
}
tagGMDT_ITEM* CGMPlayer::GetItemByID(unsigned item) {
  return firstOf(m_oVecItems, &tagGMDT_ITEM::m_nItem, item);
}

uint32_t CGMPlayer::GetItemCountByID(Word item) const {
  uint32_t count = 0;
  for (const tagGMDT_ITEM& held : m_oVecItems) {
    if (held.m_nItem == item) count += held.m_nCount;
  }
  return count;
}

bool CGMPlayer::UseItemByID(Word item, Word count) {
  if (item == 0 || count == 0 || GetItemCountByID(item) < count) return false;
  std::vector<tagGMDT_ITEM*> stacks;
  for (tagGMDT_ITEM& held : m_oVecItems) {
    if (held.m_nItem == item) stacks.push_back(&held);
  }
  std::ranges::sort(stacks, std::greater(), &tagGMDT_ITEM::m_nCount);
  for (tagGMDT_ITEM* stack : stacks) {
    const Word taken = std::min(stack->m_nCount, count);
    stack->m_nCount = Word(stack->m_nCount - taken);
    count = Word(count - taken);
  }
  std::erase_if(m_oVecItems, [item](const auto& held) { return held.m_nItem == item && held.m_nCount == 0; });
  return true;
}

static bool callsForOpening(const tagGMDT_ITEM& item) { return item.m_nKind == 50 || item.m_nKind == 51; }

bool CGMPlayer::CheckBagRedPoint(const std::vector<tagGMDT_ITEM*>& items) {
  return std::ranges::any_of(items, [](const tagGMDT_ITEM* item) { return callsForOpening(*item); });
}
bool CGMPlayer::CheckBagRedPoint(const std::vector<tagGMDT_ITEM>& items) {
  return std::ranges::any_of(items, callsForOpening);
}

// --- The leader ---

void CGMPlayer::UpdateLeaderIcon(Word icon) {
  if (const auto* row = g_oTblLeaderIcon.Get(icon)) m_oLeader.m_nHead = row->IconResID;
}

void CGMPlayer::UpdateLeaderEquipByGMDT_LEADEREQUIP(const tagGMDT_LEADEREQUIP& equip) {
  m_oLeader.UpdateEquipBagByGMDT_LEADEREQUIP(equip);
}

void CGMPlayer::UpdateLeaderEquipPutOn(const tagGMDT_LEADEREQUIP& equip, const tagGMDT_ITEM&) {
  UpdateLeaderEquipByGMDT_LEADEREQUIP(equip);
  EquipData::GetInstance()->setLeaderEquipStruct(
      m_oLeader.m_oLeaderEquipBag.GetLeaderEquipByID(equip.m_nEquip));
}

void CGMPlayer::UpdateLeaderEquipUpgrade(const tagGMPKG_LEADEREQUIP_SHENGJI_ACK& answer) {
  UpdateLeaderEquipByGMDT_LEADEREQUIP(answer.m_oLeaderEquip);
  screen::port().refreshPage(kDialogLeaderEquip);
}

void CGMPlayer::UpdateLeaderEmbedded(const tagGMPKG_LEADEREQUIP_EMBED_ACK& answer) {
  UpdateItemBagByGMDT_ITEM_CHANGE(answer.m_oOk.m_oItemChange);
}

void CGMPlayer::UpdateEquipComposed(const tagGMPKG_ITEM_COMPOSE_ACK& answer) {
  UpdateItemBagByGMDT_ITEM_CHANGE(answer.m_oOk.m_oItemChange);
  UpdatePlayerGold(answer.m_oOk.m_nGold);
  UpdatePlayerDiamond(answer.m_oOk.m_nDiamond);
  // What was composed goes straight into the piece that the player looks at.
  const EquipData& equip = *EquipData::GetInstance();
  const auto* row = equip.getLeaderEquipItem();
  if (!row) return;
  tagGMPKG_LEADEREQUIP_EMBED_REQ request;
  request.m_nPart = row->Part;
  request.m_nPosition = equip.getComposeEmbedSlot();
  NetCtrl::GetInstance()->Send(request);
}

// --- Mails ---

void CGMPlayer::EraseMailFromVector(DInt64 mail) {
  const auto found = std::ranges::find(m_oVecMail, mail, &tagGMDT_MAIL::m_nMail);
  if (found != m_oVecMail.end()) m_oVecMail.erase(found);
}

void CGMPlayer::EraseMailsFromVector(std::vector<DInt64>& mails) {
  std::erase_if(m_oVecMail, [&](const tagGMDT_MAIL& mail) { return std::erase(mails, mail.m_nMail) > 0; });
}

// --- Stores and recharging ---

void CGMPlayer::UpdateStoreBag(const tagGMPKG_STORE_DATA_ACK& answer) {
  constexpr Byte kKept[] = {kStoreWelfare, kStoreArena,     kStorePlanes,      kStoreTower,
                            kStoreNebula,  kStoreSkyLadder, kStoreFlyingChess, kStoreMysteryWar,
                            kStoreMine,    kStoreCrossArena};
  const Byte store = answer.m_nStore;
  if (std::ranges::find(kKept, store) != std::end(kKept)) m_mapStore[store] = answer;
  if (store == kStoreArena) m_oArenaBag.m_nPoint = answer.m_nArenaPoint;
  if (store == kStorePlanes) m_nPieceCrystal = answer.m_nCrystal;
  StoreClock(store) = answer.m_nServerTime;
}

Dword& CGMPlayer::StoreClock(Byte store) {
  if (store == kStoreArena) return m_nArenaStoreTime;
  return store == kStoreCrossArena ? m_nCrossArenaStoreTime : m_nStoreTime;
}

void CGMPlayer::UpdateRechargeData(const tagGMDT_RCG_RECORD& record) {
  PutRecord(m_oVecRcgRecord, &tagGMDT_RCG_RECORD::m_nRecharge, record);
}

void CGMPlayer::UpdateRewardBagMyself(const tagGMDT_RCG_HUIKUI& rebate) {
  const auto held = m_mapRebate.find(rebate.m_nRebate);
  if (held != m_mapRebate.end()) held->second = rebate;
}
