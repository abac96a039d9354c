/*
 * Reads the nested cells of the effect tables, lists the tables for registration, and finds or
 * adds rows. CTblEffContainer finds rows by name through an index that is built at the first
 * lookup and also owns the added rows, so Get, _AddItem and ByName go through names(), and Reset
 * drops both. CTblPlane_W looks among its file's rows first and then in a map of added ones.
 */
#include "tables/effect_tables.h"

#include <utility>

#include "engine/log.h"
#include "tables/define.h"
#include "tables/picks.h"
#include "tables/registry.h"

using tables::Pieces;

// The general fieldsOf knows records and vectors of them, not a deque; without this EffItemList
// would count as a plain column with 0 fields.
template <>
constexpr uint8_t tables::fieldsOf<EffItems> = tables::fieldsOf<tagSTblEffContainerItem>;

bool readCell(std::string_view cell, EffItems& items) {
  std::vector<tagSTblEffContainerItem> list;
  const bool good = tables::readCell(cell, list);
  // Whatever list holds is moved, even when good is false.
  std::ranges::move(list, std::back_inserter(items));
  return good;
}

// Lists of records by ";", themselves in a list by "|". A bad record drops its list, and "0" is none: the
// numbers of the lists after it move up.
bool readCell(std::string_view cell, EffActionLists& lists) {
  std::string_view text, piece;
  // An empty text ends the reading, so A||B gives only A, while A|0|B gives A and B as lists 0 and
  // 1.
  for (Pieces texts{cell, '|'}; texts.next(text) && !text.empty();) {
    if (text == "0") continue;
    std::vector<tagSTblEffActionItem> list;
    bool good = true;
    for (Pieces pieces{text, ';'}; good && pieces.next(piece);) {
      good = !piece.empty() && tables::readCell(piece, list.emplace_back());
    }
    if (good) lists.push_back(std::move(list));
  }
  return true;
}

// Groups by "|": an EffID, then its records, all by ";". A later group of the same EffID takes the place of
// an earlier one, and a bad record ends its group.
bool readCell(std::string_view cell, EffTypeConfs& groups) {
  std::string_view text, piece;
  for (Pieces texts{cell, '|'}; texts.next(text) && !text.empty();) {
    Pieces pieces{text, ';'};
    pieces.next(piece);
    const auto effId = static_cast<uint32_t>(tables::toInteger(piece));
    if (!effId) continue;
    auto& group = groups[effId];
    // operator[] has already made the group, so a bad first record leaves it empty, not missing.
    group.clear();
    for (tagSTblEffTypeConfMapItem record; pieces.next(piece) && !piece.empty(); group.push_back(record)) {
      // Clears what the record before left in the fields.
      record = {};
      if (!tables::readCell(piece, record)) break;
    }
  }
  return true;
}

std::span<const tables::Entry> tables::effectTables() {
  static const Entry entries[] = {
      {0, g_oTblEffConf, 3}, {0, g_oTblEffContainer, 9}, {0, g_oTblEffNode, 5}, {0, g_oTblPlane, 8}};
  return entries;
}

CTblEffContainer::Names& CTblEffContainer::names() {
  if (index_) return index_->names;
  index_ = new Index;
  for (const CItem& row : Rows()) {
    // emplace keeps the first row of a name. A second one is logged and ends the indexing, so the
    // index holds the rows before it.
    if (index_->names.emplace(row.EffIndex, const_cast<CItem*>(&row)).second) continue;
    engine::log("%s: EffIndex: %s stands twice", file.path, row.EffIndex.c_str());
    break;
  }
  return index_->names;
}

void CTblEffContainer::Reset() {
  // The index goes first, as it points into the rows; the null left behind makes the next lookup
  // build it anew.
  delete std::exchange(index_, nullptr);
  TypedTable::Reset();
}

CTblEffContainer::CItem* CTblEffContainer::Get(const std::string& name) {
  const auto found = names().find(name);
  return found == names().end() ? nullptr : found->second;
}

bool CTblEffContainer::_AddItem(const std::string& name, const CItem* row) {
  CItem*& place = names()[name];
  if (place) return false;
  // A deque's emplace_back moves no earlier element, so pointers that Get gave before stay good
  // until Reset.
  place = &index_->added.emplace_back(*row);
  return true;
}

tagSTblEffContainerItem* GetSTblEffContainerItemByEffID(CTblEffContainer::CItem* row, uint32_t effId) {
  return tables::firstOf(row->EffItemList, &tagSTblEffContainerItem::EffID, effId);
}

tagSTblEffConfMapItem* GetSTblEffConfMapItemByEffID(CTblEffContainer::CItem* row, uint32_t effId) {
  return tables::firstOf(row->EffConfList, &tagSTblEffConfMapItem::EffID, effId);
}

tagSTblEffConfMapItem* GetActionSTblEffConfMapItemByEffID(CTblEffContainer::CItem* row, uint32_t effId) {
  return tables::firstOf(row->KeyActionEffConfList, &tagSTblEffConfMapItem::EffID, effId);
}

std::vector<tagSTblEffTypeConfMapItem>* GetVecSTblEffTypeConfMapItemByEffID(CTblEffContainer::CItem* row,
                                                                            uint32_t effId) {
  const auto found = row->EffTypeConfList.find(effId);
  return found == row->EffTypeConfList.end() ? nullptr : &found->second;
}

tagSTblEffTypeConfMapItem* GetSTblEffTypeConfMapItemByEffIDAndEffType(CTblEffContainer::CItem* row,
                                                                      uint32_t effId, uint16_t type) {
  // The map finds the group, then the first record of the type is taken; either step may end in
  // null.
  auto* const group = GetVecSTblEffTypeConfMapItemByEffID(row, effId);
  return group ? tables::firstOf(*group, &tagSTblEffTypeConfMapItem::EffType, type) : nullptr;
}

const CTblPlane_W::CItem* CTblPlane_W::Get(uint16_t plane) {
  if (const CItem* row = Table::Get(plane)) return row;
  if (!added_) return nullptr;
  const auto found = added_->find(plane);
  return found == added_->end() ? nullptr : &found->second;
}

bool CTblPlane_W::AddItem(uint16_t plane, const CItem* row) {
  if (Get(plane)) return false;
  // A pointer filled on demand lets g_oTblPlane be constinit, which a std::map member would not.
  if (!added_) added_ = new std::map<uint16_t, CItem>;
  return added_->emplace(plane, *row).second;
}
