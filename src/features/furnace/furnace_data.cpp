#include "features/furnace/furnace_data.h"

#include <algorithm>
#include <map>
#include <optional>

#include "base/text.h"
#include "features/common/shortcuts.h"
#include "features/gear/equip_piece.h"
#include "model/player.h"
#include "net/packets/commander.h"
#include "net/packets/mount.h"
#include "net/packets/mystery.h"
#include "net/packets/plane.h"
#include "net/packets/plane_equip.h"
#include "tables/companion_tables.h"
#include "tables/item_tables.h"
#include "tables/plane_tables.h"
#include "ui/quality.h"

bool FurnaceData::IsSplit(SmelterPanelType panel) {
  return panel == kEquipSplit || panel == kMountSplit || panel == kMysterySplit;
}

const EquipKind& FurnaceData::KindOf(SmelterPanelType panel) {
  return panel == kMysterySplit || panel == kMysteryRebirth ? EquipKind::Mystery() : EquipKind::Plane();
}

// --- What can go in ---

namespace {

using Entry = std::optional<FurnaceEntry>;

PropList listOf(const PropMap& props) {
  PropList list;
  for (const auto& [id, prop] : props) list.push_back(prop);
  return list;
}

bool splits(std::span<const tagSTblItemCount> parts) { return !parts.empty() && parts.front().ItemID != 0; }

Entry pieceEntry(SmelterPanelType panel, EquipType slot, const tagGMDT_ITEM& record) {
  const EquipKind& kind = FurnaceData::KindOf(panel);
  const auto row = record.m_nKind == kind.facts.itemKind ? kind.Row(record.m_nItem) : std::nullopt;
  if (!row || row->position != slot) return {};
  const EquipPiece piece(kind, record);
  if (FurnaceData::IsSplit(panel) ? !splits(row->splitItems) : piece.IsUntouched()) return {};
  const PropMap props = piece.Props();
  return FurnaceEntry{.id = piece.Slot(),
                      .item = piece.Item(),
                      .quality = piece.Quality(),
                      .color = piece.Color(),
                      .level = piece.Level(),
                      .name = piece.Name(),
                      .steps = row->steps,
                      .props = listOf(props),
                      .combat = GetCombatPointByProp(props),
                      .rebirthPrice = row->rebirthPrice};
}

Entry mountEntry(SmelterPanelType panel, EquipType position, const tagGMDT_ITEM& record) {
  const auto* row = record.m_nKind == tagGMDT_ITEM::kMount ? g_oTblGuaZai.Get(record.m_nItem) : nullptr;
  if (!row || row->Position != position) return {};
  const tagGMDT_GUAZAI& mount = record.m_oMount;
  const bool untouched = row->Quality % 100 == 0 && row->Quality < 500 && mount.m_nLevel == 1 &&
                         mount.m_nStar == 0 && mount.m_nStarExp == 0;
  if (FurnaceData::IsSplit(panel) ? !splits(row->SplitGetItem) : untouched) return {};
  const auto* item = g_oTblItem.Get(record.m_nItem);
  PropList base, all;
  GetBasicPropValues(row->Property, base);
  CGMMountBag::GetPropsByItem(all, record);
  return FurnaceEntry{.id = record.m_nSlot,
                      .item = record.m_nItem,
                      .quality = item ? item->Quality : Word(0),
                      .color = row->Color,
                      .level = mount.m_nLevel,
                      .name = NameWithSteps(row->Name, row->QualityDisplay),
                      .steps = row->Quality ? row->QualityDisplay : "",
                      .props = base,
                      .combat = GetCombatPointByProp(all),
                      .rebirthPrice = row->RebirthCostDiamond};
}

Entry planeEntry(const CGMMember& plane) {
  const auto* row = g_oTblMember.Get(plane.m_nPlane);
  if (!row || plane.m_nPlane == CGMPlayer::GetInstance()->m_oChuZhanBag.m_oLineUp.m_nPlane) return {};
  const bool untouched = plane.m_nQuality <= 100 && plane.m_nExp == 0 && plane.m_nLevel <= row->Level &&
                         plane.m_nStar == row->MemberStar && plane.m_nStarStep == 0;
  if (untouched) return {};
  PropMap props;
  plane.GetMainProps(props);
  return FurnaceEntry{.id = plane.m_nPlane,
                      .item = plane.m_nPlane,
                      .quality = plane.m_nQuality,
                      .name = row->Name,
                      .props = listOf(props),
                      .combat = plane.GetCombatPoint(),
                      .rebirthPrice = row->RebirthCostDiamond};
}

Entry commanderEntry(const tagGMDT_COMMANDER& commander) {
  const auto* row = g_oTblCommander.Get(commander.m_nCommander);
  if (!row || CGMPlayer::GetInstance()->m_oLeader.GetFieldByID(commander.m_nCommander)) return {};
  if (commander.m_nLevel <= 1 && commander.m_nStar == 0 && commander.m_nQuality == 0) return {};
  PropList list;
  PropMap props;
  CGMLeader::GetDriverPropByGMDT_COMMANDER(commander, list);
  GetBasicPropValuesMap(list, props);
  return FurnaceEntry{.id = commander.m_nCommander,
                      .item = commander.m_nCommander,
                      .quality = commander.m_nQuality,
                      .name = row->Name,
                      .props = listOf(props),
                      .combat = CGMLeader::GetDriverCombatPointByGMDT_COMMANDER(commander),
                      .rebirthPrice = row->RebirthCos};
}

}  // namespace

std::vector<FurnaceEntry> FurnaceData::GetEntries(SmelterPanelType panel, EquipType slot) {
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  std::vector<FurnaceEntry> entries;
  const auto add = [&](Entry entry) {
    if (entry) entries.push_back(std::move(*entry));
  };
  if (panel == kPlaneRebirth) {
    for (const auto& plane : player.m_oMemberBag.m_oMembers.GetAll()) add(planeEntry(*plane));
  } else if (panel == kCommanderRebirth) {
    for (const auto& commander : player.m_oLeader.m_oCommanderBag.m_oVecCommander)
      add(commanderEntry(commander));
  } else {
    const auto entryOf = IsForMounts(panel) ? mountEntry : pieceEntry;
    for (const tagGMDT_ITEM& record : player.m_oVecItems) add(entryOf(panel, slot, record));
    std::ranges::stable_sort(entries, {}, &FurnaceEntry::quality);
  }
  return entries;
}

// --- What comes back ---

FurnaceYield FurnaceData::SumUp(SmelterPanelType panel, const Items& returned) {
  FurnaceYield yield;
  for (const tagGMDT_ITEM_COUNT& entry : returned) {
    const bool isPoints = entry.m_nItem == EquipKind::Mystery().facts.money && !IsForUnits(panel);
    if (entry.m_nItem == EquipKind::Plane().facts.money || isPoints) {
      yield.money += entry.m_nCount;
    } else if (auto* same = tables::firstOf(yield.items, &tagGMDT_ITEM_COUNT::m_nItem, entry.m_nItem)) {
      same->m_nCount = Int(int64_t{same->m_nCount} + entry.m_nCount);
    } else if (entry.m_nCount > 0) {
      yield.items.push_back(entry);
    }
  }
  return yield;
}

std::vector<std::string> FurnaceData::FormatInfo(const Items& returned) {
  std::map<Word, int64_t> sums;
  for (const tagGMDT_ITEM_COUNT& entry : returned) sums[entry.m_nItem] += entry.m_nCount;
  std::vector<std::string> lines;
  for (const auto& [item, sum] : sums) {
    const auto* row = g_oTblItem.Get(item);
    if (!row || sum == 0) continue;
    lines.push_back(GetStr(1000196) + GetHtmlColorByQuality(row->Quality) + "]" + row->Name + "*" +
                    std::to_string(sum));
  }
  return lines;
}

// --- Requests and answers ---

namespace {

// Both answer how many requests went out.
template <class Request>
size_t sendAll(const std::vector<Word>& bagSlots, Byte mode) {
  return SendAndWait(Request{bagSlots, mode});
}

template <class Request>
size_t sendEach(const std::vector<Word>& ids, Byte mode) {
  size_t sent = 0;
  for (const Word id : ids) sent += SendAndWait(Request{id, mode});
  return sent;
}

constexpr size_t (*kSend[kSmelterPanels])(const std::vector<Word>&, Byte) = {
    sendAll<tagGMPKG_MEMBER_EQUIP_SPLIT_REQ>,    sendAll<tagGMPKG_MEMBER_EQUIP_REBIRTH_REQ>,
    sendAll<tagGMPKG_GUAZAI_SPLIT_REQ>,          sendAll<tagGMPKG_GUAZAI_REBIRTH_REQ>,
    sendEach<tagGMPKG_MEMBER_REBIRTH_REQ>,       sendAll<tagGMPKG_MYSTERY_EQUIP_SPLIT_REQ>,
    sendAll<tagGMPKG_MYSTERY_EQUIP_REBIRTH_REQ>, sendEach<tagGMPKG_COMMANDER_REBIRTH_REQ>};

}  // namespace

FurnaceData::FurnaceData() { Listen(this, "NETWORK_DISCONNECT", &FurnaceData::Disconnect); }

void FurnaceData::Disconnect(const Notice&) {
  for (auto& awaited : m_oAwaited) awaited.clear();
}

void FurnaceData::Request(SmelterPanelType panel, const std::vector<Word>& ids, bool preview,
                          const Done& done) {
  for (size_t sent = kSend[panel](ids, preview); sent > 0; --sent) m_oAwaited[panel].push_back(done);
}

void FurnaceData::HandleAnswer(SmelterPanelType panel, const Items* returned) {
  if (m_oAwaited[panel].empty()) return;
  const Done done = std::move(m_oAwaited[panel].front());
  m_oAwaited[panel].pop_front();
  if (returned) done(*returned);
}
