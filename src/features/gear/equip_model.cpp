#include "features/gear/equip_model.h"

#include <algorithm>
#include <utility>

#include "features/common/prop_rows.h"
#include "features/common/shortcuts.h"
#include "ui/global_logic_data.h"
#include "ui/message_wnd.h"

bool EquipModel::Reset() {
  m_nSelectUnit = 0;
  m_bDetailDirty = true;
  m_bPutRightNow = false;
  m_fnPutCallback = m_fnQualityUpCallback = nullptr;
  m_fnLevelupCallback = nullptr;
  return true;
}

bool EquipModel::SelectWorn() {
  if (GetSelected()) return true;
  if (!home().IsOpen(FindWnd(Kind().facts.rootDialog))) {
    const tagGMDT_CHUZHAN_CONF& lineUp = player().m_oChuZhanBag.m_oLineUp;
    m_nSelectUnit = Kind().IsMystery() ? lineUp.m_nMystery : lineUp.m_nPlane;
  }
  const std::vector<EquipPiece> worn = GetWorn(m_nSelectUnit);
  if (!worn.empty()) m_nSelectEquipPos = EquipType(worn.front().Slot());
  return GetSelected().has_value();
}

void EquipModel::OpenSlot(EquipType slot) {
  m_nSelectEquipPos = slot;
  if (GetSelected()) {
    OpenDialog(Kind().facts.detailDialog);
  } else if (HasCanEquipment(m_nSelectUnit, slot)) {
    OpenEquipSelect();
  } else {
    const int plainPieces = Kind().IsMystery() ? 9000 : 8000;
    home().ShowItemGetwayWnd(Word(plainPieces + 100 * slot));
  }
}

void EquipModel::OpenEquipSelect(Done onPutOn) {
  m_eFilter = kUsablePieces;
  m_fnChosenCallback = std::move(onPutOn);
  OpenDialog(Kind().facts.selectDialog);
}

// --- Lists ---

std::vector<EquipPiece> EquipModel::GetWorn(Word unit) const {
  std::vector<EquipPiece> pieces;
  if (const auto owned = Kind().Unit(unit)) {
    for (const tagGMDT_ITEM& record : owned->worn) pieces.emplace_back(Kind(), record);
  }
  return pieces;
}

std::optional<EquipPiece> EquipModel::GetWorn(Word unit, EquipType slot) const {
  const auto owned = Kind().Unit(unit);
  const auto* record = owned ? tables::firstOf(owned->worn, &tagGMDT_ITEM::m_nSlot, slot) : nullptr;
  if (!record || !Kind().Row(record->m_nItem)) return {};
  return EquipPiece(Kind(), *record);
}

std::vector<EquipPiece> EquipModel::inBag(EquipType slot) const {
  const EquipKind& kind = Kind();
  std::vector<EquipPiece> pieces;
  for (const tagGMDT_ITEM& record : player().m_oVecItems) {
    const auto row = record.m_nKind == kind.facts.itemKind ? kind.Row(record.m_nItem) : std::nullopt;
    if (row && row->position == slot) pieces.emplace_back(kind, record);
  }
  return pieces;
}

std::vector<EquipPiece> EquipModel::GetUsable(EquipType slot) const {
  std::vector<EquipPiece> pieces = inBag(slot);
  std::ranges::stable_sort(pieces, std::greater(), &EquipPiece::CombatPoint);
  return pieces;
}

std::vector<EquipPiece> EquipModel::GetQualityUpUsable(Word unit, EquipType slot) const {
  const auto worn = GetWorn(unit, slot);
  if (!worn || worn->Row().upItems.empty()) return {};
  const Word material = worn->Row().upItems.front().ItemID;
  std::vector<EquipPiece> pieces = inBag(slot);
  std::erase_if(pieces, [=](const EquipPiece& piece) { return piece.Item() != material; });
  std::ranges::stable_sort(pieces, std::greater(),
                           [](const EquipPiece& piece) { return std::pair(piece.Level(), piece.Star()); });
  return pieces;
}

std::vector<EquipPiece> EquipModel::GetSelectList() const {
  return m_eFilter == kUsablePieces ? GetUsable(m_nSelectEquipPos)
                                    : GetQualityUpUsable(m_nSelectUnit, m_nSelectEquipPos);
}

EquipSlot::State EquipModel::offerOf(Word unit, EquipType slot) const {
  if (HasUpgradeEquip(unit, slot)) return EquipSlot::Better;
  if (HasEquipQualityUp(unit, slot)) return EquipSlot::QualityUp;
  if (HasEquipStar(unit, slot)) return EquipSlot::StarUp;
  return HasEquipLevelup(unit, slot) ? EquipSlot::LevelUp : EquipSlot::Worn;
}

EquipSlots EquipModel::GetSlots(Word unit) const {
  EquipSlots slots;
  for (EquipType slot = 1; slot <= kEquipSlots; ++slot) {
    if (const auto piece = GetWorn(unit, slot)) {
      slots[size_t(slot - 1)] = {offerOf(unit, slot), piece->Item()};
    } else if (HasCanEquipment(unit, slot)) {
      slots[size_t(slot - 1)].state = EquipSlot::Fillable;
    }
  }
  return slots;
}

int EquipModel::GetTechLevel(Word unit, EquipTech tech) const {
  const auto owned = Kind().Unit(unit);
  return owned ? *owned->tech[tech] : 0;
}

void EquipModel::SortWorn(Word unit) {
  const auto owned = Kind().Unit(unit);
  if (!owned) return;
  std::stable_partition(owned->worn.begin(), owned->worn.end(), [this](const tagGMDT_ITEM& record) {
    return EquipPiece(Kind(), record).IsRefinable();
  });
}

// --- Red points ---

bool EquipModel::HasUpgradeEquip(Word unit, EquipType slot) const {
  const auto worn = GetWorn(unit, slot);
  return worn && std::ranges::any_of(
                     inBag(slot), [&](const EquipPiece& piece) { return piece.Quality() > worn->Quality(); });
}

bool EquipModel::HasCanEquipment(Word unit, EquipType slot) const {
  return Kind().Unit(unit) && !GetWorn(unit, slot) && !inBag(slot).empty();
}

bool EquipModel::HasEquipLevelup(Word unit, EquipType slot) const {
  const auto worn = GetWorn(unit, slot);
  return worn && worn->Level() < EquipLevelCap();
}

bool EquipModel::HasEquipQualityUp(Word unit, EquipType slot) const {
  const auto worn = GetWorn(unit, slot);
  return worn && worn->IsQualityUpPaid();
}

bool EquipModel::HasEquipStar(Word unit, EquipType slot) const {
  const auto worn = GetWorn(unit, slot);
  return worn && worn->IsStarUpPaid();
}

// --- Requests ---

void EquipModel::RequestEquipPut(bool on, EquipType slot, Word bagSlot, Done done) {
  m_fnPutCallback = std::move(done);
  if (on) return Kind().SendPutOn(m_nSelectUnit, slot, bagSlot);
  Kind().SendPutOff(m_nSelectUnit, slot);
}

void EquipModel::RequestEquipLevelup(std::function<void(bool)> done) {
  m_fnLevelupCallback = std::move(done);
  Kind().SendLevelUp(m_nSelectUnit, m_nSelectEquipPos);
}

void EquipModel::RequestEquipQualityUp(Word unit, EquipType slot, const std::vector<Word>& bagSlots,
                                       Done done) {
  m_fnQualityUpCallback = std::move(done);
  Kind().SendQualityUp(unit, slot, bagSlots);
}

void EquipModel::RequestEquipStarUp(Byte priceOption, Word unit, EquipType slot) {
  Kind().SendStarUp(unit, slot, priceOption);
}

// --- Answers ---

void EquipModel::HandleEquipPutOn(Word unit, const tagGMDT_ITEM& worn, const tagGMDT_ITEM& inBag) {
  std::vector<tagGMDT_ITEM>& bag = player().m_oVecItems;
  if (inBag.m_nItem != 0) {
    PutRecord(bag, &tagGMDT_ITEM::m_nSlot, inBag);
  } else {
    DropRecord(bag, &tagGMDT_ITEM::m_nSlot, inBag.m_nSlot);
  }
  const auto owned = Kind().Unit(unit);
  if (!owned) return;
  DropRecord(owned->worn, &tagGMDT_ITEM::m_nSlot, worn.m_nSlot);
  owned->worn.push_back(worn);
  m_bDetailDirty = true;
  afterPut(unit);
}

void EquipModel::HandleEquipPutOff(Word unit, EquipType slot, const tagGMDT_ITEM& inBag) {
  PutRecord(player().m_oVecItems, &tagGMDT_ITEM::m_nSlot, inBag);
  const auto owned = Kind().Unit(unit);
  if (!owned) return;
  DropRecord(owned->worn, &tagGMDT_ITEM::m_nSlot, slot);
  afterPut(unit);
}

// A developed set that is whole again gets its tech levels back: that is no news.
void EquipModel::afterPut(Word unit) {
  const std::vector<EquipPiece> worn = GetWorn(unit);
  const auto allReach = [&](auto measure, int least) {
    return std::ranges::all_of(
        worn, [=](int value) { return value >= least; }, measure);
  };
  m_bPutRightNow =
      worn.size() == kEquipSlots && (allReach(&EquipPiece::Star, 1) || allReach(&EquipPiece::Quality, 301) ||
                                     allReach(&EquipPiece::Level, 10));
  SortWorn(unit);
  call(m_fnPutCallback);
  RefreshUnitPage();
}

void EquipModel::HandleEquipLevelup(int levelsGained) {
  m_bDetailDirty = true;
  if (const auto done = std::exchange(m_fnLevelupCallback, nullptr)) done(levelsGained > 1);
}

void EquipModel::replaceWorn(Word unit, const tagGMDT_ITEM& piece) {
  const auto owned = Kind().Unit(unit);
  auto* const record = owned ? tables::firstOf(owned->worn, &tagGMDT_ITEM::m_nSlot, piece.m_nSlot) : nullptr;
  if (record) *record = piece;
  m_bDetailDirty = true;
}

void EquipModel::HandleEquipQualityUp(Word unit, const tagGMDT_ITEM& piece) {
  replaceWorn(unit, piece);
  call(m_fnQualityUpCallback);
}

// The experience begins anew with each step.
static int64_t starExpGained(const EquipPiece& before, const EquipPiece& now) {
  if (now.StarExp() >= before.StarExp()) return int64_t{now.StarExp()} - before.StarExp();
  const auto row = before.StarRow();
  return int64_t{now.StarExp()} + (row ? row->singleExp : now.StarExp());
}

void EquipModel::HandleEquipStarUp(Word unit, const tagGMDT_ITEM& piece, bool critical) {
  const std::optional<EquipPiece> before = GetWorn(unit, piece.m_nSlot);
  replaceWorn(unit, piece);
  if (!before) return;
  const EquipPiece now(Kind(), piece);
  if (before->Star() / kStepsPerStar < now.Star() / kStepsPerStar) OpenDialog(Kind().facts.starUpDialog);
  if (critical) {
    GlobalLogicData::GetInstance()->getMessageWnd()->ShowTextMessage(
        {GainText(GetStr(400017), starExpGained(*before, now))}, MessageWnd::Critical);
  }
}

void EquipModel::HandleEquipTechNotify(Word unit, std::array<Byte, kEquipTechs> levels) {
  const bool silent = std::exchange(m_bPutRightNow, false);
  const auto owned = Kind().Unit(unit);
  if (!owned) return;
  std::optional<int> risen;  // the first of them
  for (int tech = 0; tech < kEquipTechs; ++tech) {
    const Byte level = levels[size_t(tech)];
    if (std::exchange(*owned->tech[tech], level) < level && !risen) risen = tech;
  }
  if (silent || !risen) return;
  home().setPlaneUpWndMember(unit);
  home().setPlaneUpWndType(Kind().facts.firstTechPopUp + *risen);
  OpenDialog(kDialogPlaneUp);
}
