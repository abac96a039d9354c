#pragma once
#include <array>
#include <vector>

#include "base/base_data.h"
#include "net/records/rewards.h"
#include "tables/item_tables.h"
#include "tables/leader_tables.h"

class CGMLeaderEquip;
struct tagGMPKG_LEADEREQUIP_COMPOSE_EMBED_ACK;

// The leader's equipment: its rules, and what its windows have selected. A part counts from 1.
class EquipData : public client_base::Single<EquipData> {
 public:
  using Row = CTblLeaderEquip::CItem;
  static constexpr size_t kModules = 6;
  static constexpr Word kTopLevel = 30, kStrengthenQuality = 300, kTopQuality = 512;

  static bool CheckIfEquipOpen();  // from the first piece on
  static bool CheckRedPoint();
  static CGMLeaderEquip* GetPiece(int part);  // null until the part is opened
  static const Row* GetRow(int part);         // of its piece, or of the one that it will open with

  // --- Modules ---
  static std::array<Word, kModules> GetModules(const Row& row);
  static Word GetGem(const CGMLeaderEquip& piece, size_t slot);  // 0: the slot is empty
  static bool IsFull(const CGMLeaderEquip& piece);
  static bool HasMaterials(Word module);
  static bool CanCompose(Word module);  // and the player has the level for it
  // What a property of the piece comes to with these gems in it.
  static int GetValueWith(const tagSTblProp& prop, std::span<const Word> gems);
  void UpdateLeaderEquipStruct(const tagGMPKG_LEADEREQUIP_COMPOSE_EMBED_ACK& answer);  // a gem was made

  // --- A part that is new ---
  bool getHasNewEquipOpend() const { return m_bHasNewEquipOpend; }
  void setHasNewEquipOpend(bool has) { m_bHasNewEquipOpend = has; }
  void ShowNewOpenEquipWnd();

  // --- The selection ---
  int getCrtEquipPart() const { return m_nCrtEquipPart; }
  void setCrtEquipPart(int part) { m_nCrtEquipPart = part; }  // its window opens on it
  CGMLeaderEquip* getLeaderEquipStruct() const;
  void setLeaderEquipStruct(const CGMLeaderEquip* piece);
  const Row* getLeaderEquipItem() const;  // as the window last showed it
  void setLeaderEquipItem(const Row* row);
  Byte getComposeEmbedSlot() const { return m_nComposeEmbedSlot; }
  int getComposePart() const { return m_nComposePart; }
  void setComposeEmbedSlot(int part, Byte slot) {
    m_nComposePart = part;
    m_nComposeEmbedSlot = slot;
  }
  const CTblCompose::CItem* getTblComposeItem() const { return g_oTblCompose.Get(m_wComposeModuleID); }
  const CTblItem::CItem* getTblCollectItem() const { return g_oTblItem.Get(m_wCollectItemID); }
  void setGifts(const std::vector<tagGMDT_FULI_GIFT>& gifts) { m_oVecFuLiGift = gifts; }  // bought today

  Word m_wComposeModuleID = 0;
  Word m_wCollectItemID = 0;  // the material whose stages are listed

 private:
  Word m_nEquip = 0, m_nShownEquip = 0, m_nShownQuality = 0;
  Byte m_nComposeEmbedSlot = 0;
  bool m_bHasNewEquipOpend = false;
  int m_nCrtEquipPart = 1, m_nComposePart = 1;
  std::vector<tagGMDT_FULI_GIFT> m_oVecFuLiGift;
};
