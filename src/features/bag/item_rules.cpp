/*
 * Holds the bag's rules apart from its windows: the slots that a tab lists, an item's strength,
 * its price, and whether a leader's piece may be put on. The functions change nothing of the
 * player's and answer from the tables and his present items, so a result is out of date once the
 * bag changes. Strength comes straight from a table row for the leader's pieces, and from the
 * item's own state for equipment that can grow.
 */
#include "features/bag/item_rules.h"

#include <algorithm>
#include <tuple>

#include "base/text.h"
#include "model/member_equip.h"
#include "model/player.h"
#include "tables/companion_tables.h"
#include "tables/leader_tables.h"

static constexpr Word kBaseQuality = 12;  // of a piece of the leader's equipment that is put on from the bag

bool IsBox(Byte type) { return type == 50 || type == 51 || (type >= 72 && type <= 74); }

// A type names its tab by the tab's text.
std::vector<Word> GetBagSlots(int tab) {
  std::vector<std::string> names;
  // The order must match BagTab, as the position found is the tab's number. A name not in the list
  // gives 5, which is no tab. kBagWhole has no special case: it too lists just the types that
  // carry its text.
  for (const uint32_t text : {1000377, 1000379, 1000380, 2004069, 1000381}) names.push_back(GetStr(text));
  std::vector<std::pair<const CTblItem::CItem*, Word>> items;
  for (const tagGMDT_ITEM& item : CGMPlayer::GetInstance()->m_oVecItems) {
    const auto* const row = g_oTblItem.Get(item.m_nItem);
    const auto* const type = row ? g_oTblItemType.Get(row->Type) : nullptr;
    if (type && std::ranges::find(names, type->BagTypeName) - names.begin() == tab)
      items.emplace_back(row, item.m_nSlot);
  }
  // Everything is sorted downwards; type and slot are negated to put the smaller first. Of two
  // equal items, slot 3 comes before slot 7, since -3 is greater than -7. The slot makes the order
  // definite.
  std::ranges::sort(items, std::greater(), [](const auto& item) {
    const auto& row = *item.first;
    return std::tuple(row.Quality, row.Level, -row.Type, row.ItemID, -item.second);
  });
  std::vector<Word> slots;
  for (const auto& item : items) slots.push_back(item.second);
  return slots;
}

// --- Strength ---

static void takeProps(ItemStrength& strength, const auto* row) {
  if (!row) return;
  strength.props = row->Prop;
  strength.combat = GetCombatPointByProp(row->Prop);
}

// Builds a temporary piece from the item and its state, and lets it work out the properties and
// combat points. Stars are stored in tenths: 35 shows 3.
template <class Equip>
static ItemStrength wornStrength(const tagGMDT_ITEM& item, const auto& state) {
  Equip equip(item.m_nItem);
  equip.SetLevel(state.m_nLevel);
  equip.SetGMDT_ITEM(&item);
  PropMap props;
  equip.GetPropsMap(props);
  ItemStrength strength{
      .combat = equip.GetCombatPoint(), .level = state.m_nLevel, .stars = state.m_nStar / 10};
  for (const auto& [id, prop] : props) strength.props.push_back({id, int32_t(prop.m_nValue)});
  return strength;
}

ItemStrength GetItemStrength(const tagGMDT_ITEM& item, const CTblItem::CItem& row) {
  // The table's level stands unless wornStrength returns its own result with the item's level.
  ItemStrength strength{.level = row.Level};
  switch (row.Type) {
    case kTypeLeaderEquip: takeProps(strength, g_oTblLeaderEquip.Get(row.ItemID, kBaseQuality)); break;
    case kTypeLeaderModule: takeProps(strength, g_oTblLeaderEquipCom.Get(row.ItemID)); break;
    case tagGMDT_ITEM::kEquip: return wornStrength<CGMMemberEquip>(item, item.m_oEquip);
    case tagGMDT_ITEM::kMystery: return wornStrength<CGMMysteryEquip>(item, item.m_oMystery);
    case tagGMDT_ITEM::kMount: {
      if (const auto* mount = g_oTblGuaZai.Get(row.ItemID)) strength.props = mount->Property;
      // A second list, for the combat points alone: these follow the item's own state, while the
      // properties shown are those of the table.
      PropList props;
      CGMMountBag::GetPropsByItem(props, item);
      strength.combat = GetCombatPointByProp(props);
      strength.stars = Byte(item.m_oMount.m_nStar);
      break;
    }
    default: break;
  }
  return strength;
}

// A plane's equipment gives back what was spent on it.
int64_t GetSellPrice(const tagGMDT_ITEM& item, const CTblItem::CItem& row) {
  // A price of 100 and a worth of 2500 give 2600. m_oEquip is read for this type alone.
  return int64_t{row.SellPrice} + (row.Type == tagGMDT_ITEM::kEquip ? item.m_oEquip.m_nWorth : 0);
}

// Only in place of a piece that has come as far.
bool MayPutOnLeaderEquip(Word item) {
  const auto* const fresh = g_oTblLeaderEquip.Get(item, kBaseQuality);
  // Stays false if nothing is worn on that part or the item has no row. A worn quality of 11
  // refuses the new piece, 12 lets it in.
  bool may = false;
  for (const CGMLeaderEquip& piece : CGMPlayer::GetInstance()->m_oLeader.m_oLeaderEquipBag.GetAllEquips()) {
    const auto* const worn = g_oTblLeaderEquip.Get(piece.m_nEquip, piece.m_nQuality);
    if (fresh && worn && worn->Part == fresh->Part) may = piece.m_nQuality >= kBaseQuality;
  }
  return may;
}
