#include "features/leader_equip/equip_data.h"

#include <algorithm>

#include "dialogs/normal_scene_data.h"
#include "model/player.h"
#include "net/packets/leader.h"
#include "ui/item_count.h"

static CGMLeaderEquipBag& bag() { return CGMPlayer::GetInstance()->m_oLeader.m_oLeaderEquipBag; }
static bool holds(const tagSTblItemCount& cost) { return GetItemCountById(cost.ItemID) >= cost.Count; }

bool EquipData::CheckIfEquipOpen() { return !bag().GetAllEquips().empty(); }

CGMLeaderEquip* EquipData::GetPiece(int part) {
  const auto pieces = bag().GetAllEquips();
  return part >= 1 && size_t(part) <= pieces.size() ? &pieces[size_t(part) - 1] : nullptr;
}

const EquipData::Row* EquipData::GetRow(int part) {
  if (const auto* piece = GetPiece(part)) return g_oTblLeaderEquip.Get(piece->m_nEquip, piece->m_nQuality);
  const auto* const open = g_oTblLeaderEquipOpen.Get(Byte(part));
  return open ? g_oTblLeaderEquip.Get(open->EquipID, open->Quality) : nullptr;
}

// --- Modules ---

std::array<Word, EquipData::kModules> EquipData::GetModules(const Row& row) {
  return {row.Module1, row.Module2, row.Module3, row.Module4, row.Module5, row.Module6};
}

Word EquipData::GetGem(const CGMLeaderEquip& piece, size_t slot) {
  return slot < piece.m_oVecComs.size() ? piece.m_oVecComs[slot] : Word(0);
}

bool EquipData::IsFull(const CGMLeaderEquip& piece) {
  return piece.m_oVecComs.size() >= kModules && std::ranges::count(piece.m_oVecComs, 0) == 0;
}

bool EquipData::HasMaterials(Word module) {
  const auto* const recipe = g_oTblCompose.Get(module);
  return recipe && std::ranges::all_of(recipe->Material, holds);
}

bool EquipData::CanCompose(Word module) {
  const auto* const item = g_oTblItem.Get(module);
  return (!item || CGMPlayer::GetInstance()->m_nLevel >= item->LevelReq) && HasMaterials(module);
}

int EquipData::GetValueWith(const tagSTblProp& prop, std::span<const Word> gems) {
  int64_t value = prop.Value;
  for (const Word gem : gems) {
    const auto* const row = g_oTblLeaderEquipCom.Get(gem);
    if (!row) continue;
    for (const tagSTblProp& more : row->Prop) value += more.PropID == prop.PropID ? more.Value : 0;
  }
  return int(value);
}

void EquipData::UpdateLeaderEquipStruct(const tagGMPKG_LEADEREQUIP_COMPOSE_EMBED_ACK& answer) {
  CGMLeaderEquip* const piece = GetPiece(answer.m_oOk.m_nPart);
  if (!piece || answer.m_oOk.m_nPosition >= kModules) return;
  piece->m_oVecComs.resize(kModules);
  piece->m_oVecComs[answer.m_oOk.m_nPosition] = answer.m_oOk.m_nGem;
}

// --- What waits for the player ---

static bool hasWork(const CGMLeaderEquip& piece, const EquipData::Row& row) {
  const auto* const step =
      piece.m_nLevel <= EquipData::kTopLevel ? g_oTblLeaderEquipQH.Get(piece.m_nLevel, row.Part) : nullptr;
  if (step && step->Item.ItemID != 0 && holds(step->Item) && piece.m_nQuality > EquipData::kStrengthenQuality)
    return true;
  if (piece.m_nQuality >= EquipData::kTopQuality) return false;
  const auto modules = EquipData::GetModules(row);
  for (size_t slot = 0; slot < modules.size(); ++slot) {
    if (EquipData::GetGem(piece, slot) == 0 && EquipData::HasMaterials(modules[slot])) return true;
  }
  return EquipData::IsFull(piece);
}

bool EquipData::CheckRedPoint() {
  for (int part = 1; const CGMLeaderEquip* const piece = GetPiece(part); ++part) {
    const auto* const open = g_oTblLeaderEquipOpen.Get(Byte(part));
    if (!open) return false;
    const Row* const row = g_oTblLeaderEquip.Get(open->EquipID, piece->m_nQuality);
    if (row && hasWork(*piece, *row)) return true;
  }
  return false;
}

void EquipData::ShowNewOpenEquipWnd() {
  const Row* const row = CheckIfEquipOpen() ? GetRow(int(bag().GetAllEquips().size())) : nullptr;
  if (!row) return;
  m_nCrtEquipPart = row->Part;
  NormalSceneData::GetInstance()->ShowOpenNewLeaderEquip(row);
}

// --- The selection ---

CGMLeaderEquip* EquipData::getLeaderEquipStruct() const { return bag().GetLeaderEquipByID(m_nEquip); }
void EquipData::setLeaderEquipStruct(const CGMLeaderEquip* piece) { m_nEquip = piece ? piece->m_nEquip : 0; }

const EquipData::Row* EquipData::getLeaderEquipItem() const {
  return g_oTblLeaderEquip.Get(m_nShownEquip, m_nShownQuality);
}

void EquipData::setLeaderEquipItem(const Row* row) {
  m_nShownEquip = row ? row->EquipID : 0;
  m_nShownQuality = row ? row->Quality : 0;
}
