/*
 * Answers questions about the commanders' equipment from the player's data and the tables, keeping
 * nothing between calls. The lists of pieces are made in two steps: piecesOf picks pieces and
 * drops those without a table row, and sorted may then read the rows unchecked. The equipment's
 * red points build on the lists, the drivers' on the tables of needs and costs, and
 * CheckRoleEquipRedPoint gathers them into one.
 */
#include "features/role_equip/role_equip_data.h"

#include <algorithm>
#include <utility>

#include "dialogs/dialog_ui_layer.h"
#include "model/player.h"
#include "tables/base_tables.h"
#include "tables/companion_tables.h"
#include "tables/item_tables.h"
#include "ui/item_count.h"

using Pieces = RoleEquipData::Pieces;

static CGMLeader& leader() { return CGMPlayer::GetInstance()->m_oLeader; }
// For pieces that have come through piecesOf: the row is read without a check.
static const CTblRoleEquip::CItem& rowOf(const tagGMDT_ROLEEQUIP& piece) {
  return *g_oTblRoleEquip.Get(piece.m_nEquip);
}

void RoleEquipData::OpenPage(WidgetType page) { OpenDialogAt(kDialogRoleEquip, page); }

// --- Lists ---

template <class Fits>
static Pieces piecesOf(const Pieces& all, Fits fits) {
  Pieces found;
  for (const tagGMDT_ROLEEQUIP& piece : all) {
    const auto* row = g_oTblRoleEquip.Get(piece.m_nEquip);
    if (row && fits(*row)) found.push_back(piece);
  }
  return found;
}

static Pieces sorted(Pieces pieces) {
  // Quality decides and position breaks ties: (4,2), (5,1), (4,7) become (5,1), (4,7), (4,2).
  // Equal pairs stay in bag order.
  std::ranges::stable_sort(pieces, std::greater(), [](const tagGMDT_ROLEEQUIP& piece) {
    return std::pair(rowOf(piece).Quality, rowOf(piece).Pos);
  });
  return pieces;
}

std::optional<tagGMDT_ROLEEQUIP> RoleEquipData::GetOnRoleEquipBySlot(int position) {
  const Pieces worn =
      piecesOf(leader().m_oRoleEquipBag.m_oVecOnEquips, [=](const auto& row) { return row.Pos == position; });
  return worn.empty() ? std::nullopt : std::optional(worn.front());
}

Pieces RoleEquipData::GetOffRoleEquipBySlot(int position) {
  return sorted(piecesOf(leader().m_oRoleEquipBag.m_oVecOffEquips,
                         [=](const auto& row) { return row.Pos == position; }));
}

Pieces RoleEquipData::GetOffEquipsAfterSort() {
  return sorted(piecesOf(leader().m_oRoleEquipBag.m_oVecOffEquips, [](const auto&) { return true; }));
}

Pieces RoleEquipData::GetDecomposeEquipsWithCheck(bool green, bool blue) {
  constexpr int kGreen = 2, kBlue = 3;
  return piecesOf(leader().m_oRoleEquipBag.m_oVecOffEquips, [=](const CTblRoleEquip::CItem& row) {
    // The colour is read from the item table under the piece's number; the Quality in its own row
    // plays no part.
    const auto* item = g_oTblItem.Get(row.EquipID);
    return item && ((green && item->Color == kGreen) || (blue && item->Color == kBlue));
  });
}

static std::vector<Word> itemsOfKind(Byte kind) {
  std::vector<Word> items;
  for (const tagGMDT_ITEM& record : CGMPlayer::GetInstance()->m_oVecItems) {
    if (record.m_nKind != kind || !g_oTblItem.Get(record.m_nItem)) continue;
    // Several records may hold the same item, and it is listed once.
    if (std::ranges::count(items, record.m_nItem) == 0) items.push_back(record.m_nItem);
  }
  // The loop has dropped items without a row, so Get can be read here.
  std::ranges::stable_sort(items, std::greater(), [](Word item) { return g_oTblItem.Get(item)->Quality; });
  return items;
}

std::vector<Word> RoleEquipData::GetMaterialsFromBag() { return itemsOfKind(14); }
std::vector<Word> RoleEquipData::GetGemStonesFromBag() { return itemsOfKind(15); }

// --- Strength ---

std::map<Word, int> RoleEquipData::GetEquipProps(const PropList& props) {
  std::map<Word, int> sums;
  // The sum is clamped before it becomes an int, since converting a double beyond an int's range
  // is undefined. The cutting shows in the result: 1.6 and 1.6 make 2, not 3.
  for (const auto& [prop, value] : props) sums[prop] = int(std::clamp(sums[prop] + value, -2e9, 2e9));
  return sums;
}

uint32_t RoleEquipData::GetTotalCombatPoint() { return uint32_t(leader().GetRoleEquipCombatPoint()); }

const CTblRoleEquipGem::CItem* RoleEquipData::GetGem(int position) {
  const Byte level = leader().GetRoleEquipGemLevel(Word(position));
  return level ? g_oTblRoleEquipGem.Get(level) : nullptr;
}

const CTblRoleEquipQh::CItem* RoleEquipData::GetStrengthening(int position) {
  return g_oTblRoleEquipQh.Get(Word(position), leader().GetRoleEquipQhLevel(Word(position)));
}

// The gem raises the piece's own points, while strengthening adds its points times QhCoe. With
// 1000 points, a gem of 0.25 and a strengthening worth 300 at 0.5 the result is 1000 + 250 + 150 =
// 1400.
int64_t RoleEquipData::GetPieceCombatPoint(const CTblRoleEquip::CItem& piece) {
  const auto* gem = GetGem(piece.Pos);
  const auto* strength = GetStrengthening(piece.Pos);
  const float base = float(GetCombatPointByProp(piece.Prop));
  return int64_t(base + (gem ? float(gem->PropCoe) * base : 0) +
                 (strength ? piece.QhCoe * GetCombatPointByProp(strength->Prop) : 0));
}

bool RoleEquipData::CanCompose(Word material) {
  const auto* row = g_oTblRoleEquipCompose.Get(material);
  return row && int64_t{GetItemCountById(material)} >= row->PieceNum;
}

// --- Red points ---

bool RoleEquipData::CheckRoleEquipRedPoint() {
  const auto* system = g_oTblSystem.Get(kSystemRoleEquip);
  if (!system || system->OpenLevel > CGMPlayer::GetInstance()->m_nLevel) return false;
  for (int position = 1; position <= kRoleEquipPositions; ++position) {
    if (CheckBetterEquipExist(position)) return true;
  }
  return CheckMaterialRedPoint() || CheckGemRedPoint() || DriverActivableRP() || DriverUpRP();
}

bool RoleEquipData::CheckBetterEquipExist(int position) {
  const Pieces spare = GetOffRoleEquipBySlot(position);
  const auto worn = GetOnRoleEquipBySlot(position);
  // The front piece is the best, as the list is sorted. At an empty position any spare piece will
  // do; otherwise equal quality isn't enough.
  return !spare.empty() && (!worn || rowOf(spare.front()).Quality > rowOf(*worn).Quality);
}

bool RoleEquipData::CheckMaterialRedPoint() { return std::ranges::any_of(GetMaterialsFromBag(), CanCompose); }

bool RoleEquipData::CheckGemRedPoint() {
  const std::vector<Word> stones = GetGemStonesFromBag();
  return std::ranges::any_of(leader().m_oRoleEquipBag.m_oVecGemLevel, [&](Byte level) {
    // Level 0 looks for the first gem; at the last level there is no next row and so no point.
    const auto* next = g_oTblRoleEquipGem.Get(Byte(level + 1));
    return next && std::ranges::count(stones, next->ItemID) && GetItemCountById(next->ItemID) >= 3;
  });
}

bool RoleEquipData::DriverActivableRP() {
  return std::ranges::any_of(g_oTblCommander.Rows(), [](const CTblCommander::CItem& row) {
    // ActiveNeed is tested for being empty before its first entry is read; further entries aren't
    // looked at.
    return !leader().GetDriverByID(row.ID) && !row.ActiveNeed.empty() &&
           GetItemCountById(row.ActiveNeed.front().ItemID) >= row.ActiveNeed.front().Count;
  });
}

bool RoleEquipData::DriverUpRP() {
  return std::ranges::any_of(leader().m_oCommanderBag.m_oVecCommander, DriverUpRPById,
                             &tagGMDT_COMMANDER::m_nCommander);
}

// The last step of the table's first type is the end for all types.
template <class Growth, class Row>
static bool canGrow(Growth& table, Word Row::*step, Word type, Word now) {
  const auto rows = table.Rows();
  // Finds the row after which the steps stop rising: in 0, 1, 2, 3, 0, 1, 2 that is the 3. If they
  // rise to the end, the last row counts.
  const auto last = std::ranges::adjacent_find(rows, std::greater_equal(), step);
  const Row* const row = table.Get(type, now);
  // The row is tested first: if there is one the table isn't empty, and back() may be called.
  if (!row || row->Cost.empty() || now >= (last == rows.end() ? rows.back() : *last).*step) return false;
  return CGMPlayer::GetInstance()->GetItemCountByID(row->Cost.front().ItemID) >= row->Cost.front().Count;
}

bool RoleEquipData::DriverUpRPById(Word commander) {
  const auto* row = g_oTblCommander.Get(commander);
  const tagGMDT_COMMANDER* const owned = leader().GetDriverByID(commander);
  if (!row || !owned) return false;
  return canGrow(g_oTblCommanderStar, &CTblCommanderStar::CItem::Star, row->StarupType, owned->m_nStar) ||
         canGrow(g_oTblCommanderLevel, &CTblCommanderLevel::CItem::Level, row->LevelupType,
                 owned->m_nLevel) ||
         canGrow(g_oTblCommanderQuality, &CTblCommanderQuality::CItem::Quality, row->QualityUpType,
                 owned->m_nQuality);
}
