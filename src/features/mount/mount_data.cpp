/*
 * Keeps which mount, page and bottle the mount windows work on, and answers their questions about
 * the player's mounts. Worn mounts come from the mount bag and spare ones from the item bag, and
 * both are matched with the tables by item number. The red point functions only read this data.
 * The answers at the end change it: putting a mount on swaps the items, and using up a bottle
 * moves the choice to another kind.
 */
#include "features/mount/mount_data.h"

#include <algorithm>
#include <cmath>

#include "features/common/growth.h"
#include "features/common/shortcuts.h"
#include "model/lists.h"
#include "net/packets/mount.h"
#include "tables/companion_tables.h"
#include "tables/item_tables.h"
#include "ui/global_logic_data.h"
#include "ui/item_count.h"
#include "ui/message_wnd.h"

static std::vector<tagGMDT_ITEM>& wornMounts() { return player().m_oMountBag.m_oVecGuaZais; }

MountData::MountData() {
  Listen(this, "NETWORK_DISCONNECT", &MountData::Disconnect);
  Listen(this, "NETWORK_RECONNECT", &MountData::Connect);
}

// Undoes the Listen calls of the constructor, so that no notice reaches a destroyed object.
MountData::~MountData() { KXNotification::GetInstance()->RemoveAllNotifications(this); }

bool MountData::Reset() {
  m_nSelectSlot = 0;
  // The page goes back to the first one, but a position already selected stays; the first worn
  // mount is taken only if there was none.
  m_eAdvanceType = MountAdvancetype::Strengthen;
  // A window may still show the selected position, and its requests name it.
  if (m_nSelectType == 0 && !wornMounts().empty()) setSelectMountData(&wornMounts().front());
  return true;
}

void MountData::Connect(const Notice&) {
  if (UIBaseWnd* const wnd = FindOpenWnd(kDialogRoleEquip)) wnd->UpdateWnd();
}

// --- The mounts ---

tagGMDT_ITEM* MountData::GetWornMount(int position) {
  return tables::firstOf(
      wornMounts(), [](const tagGMDT_ITEM& mount) { return Byte(mount.m_nSlot); }, position);
}

// Whatever is none of the first three positions counts as the fourth.
static int listOf(int position) { return position >= 1 && position <= 3 ? position : 4; }

std::vector<tagGMDT_ITEM*> MountData::GetMountItemsByPos(int position) {
  // The result points into the player's item vector, so use it before items are added or removed.
  std::vector<tagGMDT_ITEM*> mounts;
  for (tagGMDT_ITEM& item : player().m_oVecItems) {
    const auto* const row = item.m_nKind == tagGMDT_ITEM::kMount ? g_oTblGuaZai.Get(item.m_nItem) : nullptr;
    // Both sides go through listOf, so positions 4 and 7 share one list.
    if (row && listOf(row->Position) == listOf(position)) mounts.push_back(&item);
  }
  return mounts;
}

std::vector<Word> MountData::getMountSlotVecById(Word mount) {
  std::vector<Word> slots;
  const auto* const row = g_oTblGuaZai.Get(mount);
  if (!row) return slots;
  for (const tagGMDT_ITEM* spare : GetMountItemsByPos(row->Position)) {
    // Counts spare mounts only; the worn one isn't among them.
    if (spare->m_nItem == mount) slots.push_back(spare->m_nSlot);
  }
  return slots;
}

void MountData::GetProficientList(Proficiencies& achieved, Proficiencies& unachieved) {
  achieved.clear();
  unachieved.clear();
  std::map<Word, Byte> counts;
  player().m_oMountBag.CheckMountAchieve(counts);
  for (const auto& row : g_oTblGuaZaiJingTong.Rows()) {
    int sum = 0;
    // A mount of higher quality counts for the lower demands too. With two mounts of 300 and one
    // of 400, a need for 300 finds 3 and a need for 400 finds 1.
    for (const auto& [quality, count] : counts) sum += quality >= row.NeedQual ? count : 0;
    (sum < row.NeedNum ? unachieved : achieved)[row.ID] = Byte(sum);
  }
}

MountData::ExpBottleType MountData::FirstHeldBottle() {
  // The lowest item number wins, and 0 stands for no bottle at all.
  for (Word bottle = kFirstBottle; bottle < kFirstBottle + kBottleKinds; ++bottle) {
    if (GetItemCountById(bottle) > 0) return bottle;
  }
  return 0;
}

// --- Red points ---

static Word qualityOf(const tagGMDT_ITEM* mount) {
  const auto* const row = g_oTblItem.Get(mount->m_nItem);
  return row ? row->Quality : Word(0);
}

bool MountData::HasBetterMount(int position) {
  const tagGMDT_ITEM* worn = nullptr;
  for (const tagGMDT_ITEM& mount : wornMounts()) {
    if (mount.m_nSlot == position) worn = &mount;
  }
  const auto* const row = worn ? g_oTblGuaZai.Get(worn->m_nItem) : nullptr;
  // Without a worn mount there is no row and so no red point. A spare of equal quality doesn't
  // count as better.
  return row && std::ranges::any_of(GetMountItemsByPos(row->Position), [worn](const tagGMDT_ITEM* spare) {
           return qualityOf(spare) > qualityOf(worn);
         });
}

bool MountData::HasRefineUpdate(Word mount) {
  const auto* const row = g_oTblGuaZai.Get(mount);
  if (!row || row->QualityUpNeed.empty()) return false;
  const tagSTblItemCount& need = row->QualityUpNeed.front();
  // The material has to be a mount itself, and each spare counts as one slot, so a need of 2 takes
  // two slots.
  return g_oTblGuaZai.Get(need.ItemID) && getMountSlotVecById(need.ItemID).size() >= need.Count;
}

bool MountData::HasEvolutionUpdate(Word mount) {
  const auto* const row = g_oTblGuaZai.Get(mount);
  // all_of is true for an empty list, so a mount with nothing to evolve into needs the separate
  // test.
  return row && !row->EvolutionUpNeed.empty() && std::ranges::all_of(row->EvolutionUpNeed, HoldsCost);
}

bool MountData::HasStarUpdate(Word mount) { return std::ranges::count(GuaZaiStarHasRP(), mount) == 1; }

std::vector<Word> MountData::GuaZaiStarHasRP() {
  std::vector<Word> ready;
  for (const tagGMDT_ITEM& mount : wornMounts()) {
    const auto* const row = g_oTblGuaZai.Get(mount.m_nItem);
    const auto* const star =
        row ? g_oTblGuaZaiStarUp.Get(row->StarType, Byte(mount.m_oMount.m_nStar)) : nullptr;
    // Only the first material of the star row is looked at. A mount whose star count has no row is
    // passed over.
    if (star && !star->StarMaterial1.empty() && HoldsCost(star->StarMaterial1.front()))
      ready.push_back(mount.m_nItem);
  }
  return ready;
}

// Without tabCounts it stops at the first recipe that can be paid for. With tabCounts it goes
// through them all, and the answer lies in the counts, the return value being false. If the system
// isn't open, the vector is left untouched.
bool MountData::GuaZaiHeChengHasRP(std::vector<int>* tabCounts) {
  if (!CheckSystemOpen(kSystemMountSynthesis)) return false;
  if (tabCounts) tabCounts->assign(kPositions, 0);
  for (const auto& recipe : g_oTblGuaZaiHeCheng.Rows()) {
    if (!HoldsCost(recipe.Item) || !HoldsCost(recipe.SpecialItem)) continue;
    if (!tabCounts) return true;
    // Tabs count from 1 and the vector from 0; a recipe with a tab outside the range is left out.
    if (recipe.Tab >= 1 && recipe.Tab <= kPositions) ++(*tabCounts)[recipe.Tab - 1u];
  }
  return false;
}

// --- Answers ---

namespace {
// What the proficiencies that have been achieved amount to.
struct Achieved {
  // A snapshot of the player as of now. UpdateMountBag takes one on either side of the change and
  // compares them.
  Achieved() {
    MountData::Proficiencies achieved, unachieved;
    MountData::GetProficientList(achieved, unachieved);
    count = achieved.size();
    PropList list;
    player().m_oMountBag.GetPropsAchieve(list);
    GetBasicPropValuesMap(list, props);
  }

  size_t count = 0;
  PropMap props;
};
}  // namespace

void MountData::UpdateMountBag(const tagGMPKG_GUAZAI_PUTON_ACK& answer) {
  // Must be taken before the bag is updated. It isn't const because looking up a property that is
  // new adds an entry to its map.
  Achieved before;
  player().m_oMountBag.UpdateMountItem(answer.m_oMount);
  // Item 0 means that no mount came back, so the slot it was put on from is emptied. Otherwise the
  // mount taken off moves into that slot. Both rely on m_nSelectSlot still naming the slot of the
  // chosen spare.
  if (answer.m_oBagItem.m_nItem == 0) {
    DropRecord(player().m_oVecItems, &tagGMDT_ITEM::m_nSlot, m_nSelectSlot);
  } else if (tagGMDT_ITEM* const chosen = player().GetItemBySlot(m_nSelectSlot)) {
    *chosen = answer.m_oBagItem;
  }

  const Achieved after;
  // The message appears only if the number of proficiencies reached has grown.
  if (after.count <= before.count) return;
  std::vector<std::string> lines;
  for (const auto& [id, prop] : after.props) {
    // Each side is rounded before the subtraction: from 10.4 to 12.6 shows 13 - 10 = 3. Gains
    // below 1 get no line.
    const int64_t gain = std::llround(prop.m_nValue) - std::llround(before.props[id].m_nValue);
    if (gain >= 1) lines.push_back(GetPropName(id) + Format(" + %d", gain));
  }
  GlobalLogicData::GetInstance()->getMessageWnd()->ShowTextMessage(lines, MessageWnd::Bonus);
}

void MountData::HandleUseExp(const tagGMPKG_GUAZAI_AWAKE_ACK& answer) {
  const auto& changed = answer.m_oItemChange.m_oVecItems;
  // A count of 0 means the bottle just used has run out, so the next kind held is chosen, or 0 if
  // none is.
  if (answer.m_nResult == 0 && !changed.empty() && changed.front().m_nCount == 0)
    m_nBottle = FirstHeldBottle();
}
